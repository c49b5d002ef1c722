/*
 * Announces a quest at its beginning or end, notes on closing which of the two was seen, and leads
 * on to the quest or its map after a beginning.
 */
namespace larkmoor.businesslogic.tasks.views;

/// <summary>A great quest begins or ends.</summary>
public sealed class PromoTaskWindow() : PromoWindow<TaskBase>("task")
{
    private bool isOver => subject is { isTaskCompleted: true } or { canCompleteTask: true };

    protected override TaskBase find(TaskBase announced) => GameContext.gameManager.taskManager?.getTaskById(announced.taskId) ?? announced;

    protected override void announce(TaskBase subject) =>
        announce(subject.promoWindowTitle, subject.promoDescHeader, subject.promoDesc, subject.illustrationPath, subject.taskDescriptionCharacterIcon);

    protected override void refresh(TaskBase subject)
    {
        if (subject.isNewTask)
            begin();
        else if (isOver)
            end(subject.promoFinalDesc);
    }

    protected override void onWindowClosing()
    {
        base.onWindowClosing();
        subject?.isStartPromoActivated = true;
        // Keeps what was set before: closing at the beginning leaves an earlier true alone, and
        // sets it if the quest is over by then.
        subject?.isFinalPromoActivated |= isOver;
    }

    protected override void play()
    {
        // Closes first, then opens the next window; subject can still be read because the base
        // keeps _announced.
        base.play();
        if (isOver)
            return;
        if (subject is { hasNotTaskGroup: true })
            subject.openTaskWindow();
        else
            subject?.openMapWindow();
    }
}
