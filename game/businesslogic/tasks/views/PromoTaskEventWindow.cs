namespace larkmoor.businesslogic.tasks.views;

/// <summary>A campaign can begin, or has ended. It goes on when the player has closed the window.</summary>
public sealed class PromoTaskEventWindow() : PromoWindow<TaskEventBase>("taskEvent")
{
    protected override void announce(TaskEventBase subject) =>
        announce(subject.eventTitle, subject.eventDescHeader, subject.eventDesc, subject.illustrationPath, subject.taskDescriptionCharacterIcon);

    protected override void refresh(TaskEventBase subject)
    {
        if (subject.isWaitToStart)
            begin();
        else if (subject.isWaitForFinish)
            end(subject.eventFinalText);
    }

    protected override void play()
    {
        subject?.showMapWhenBegun();
        base.play();
    }

    /// <summary>A beginning greets the player again. An end pays, and doesn't wait.</summary>
    protected override void onNeverShown()
    {
        if (parameters?.Get<TaskEventBase?>("taskEvent", null) is { isWaitToStart: false } ended)
            ended.onClosePromoWindow();
    }

    protected override void onWindowRemoveFromScene()
    {
        base.onWindowRemoveFromScene();
        subject?.onClosePromoWindow();
    }
}
