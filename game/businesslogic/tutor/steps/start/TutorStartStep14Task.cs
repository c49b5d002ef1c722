/*
 * Leads the player from the book icon to the first quest in the list and on to the complete button
 * of the task window. The cases are set up from the last of these stages back to the first, since
 * the list may still be open behind the task window. The step ends when the task window has been
 * seen and closed again.
 */
using larkmoor.businesslogic.tasks.views;

namespace larkmoor.tutor.steps.start;

/// <summary>The book in which stands what there is to do.</summary>
public sealed class TutorStartStep14Task : GuidedStep
{
    /// <summary>
    /// Without this the step would be over at once, because no task window is open at the start
    /// either.
    /// </summary>
    private bool _hasRead;

    private static TaskWindow? quest => open<TaskWindow>(LarkmoorWindowProvider.TaskWindow);
    private static TasksListWindow? list => open<TasksListWindow>(LarkmoorWindowProvider.TasksListWindow);
    private static IZephObject? book => UIContext.top?.view.findChildByName("hud_quest_book_icon");

    public override string id => "tutor_step14_task";
    public override bool canExecute => TutorStartStep15Bed.quest is { isActiveTask: true };

    public override void onExecute()
    {
        _hasRead = false;
        stage.set(Bars.Top);
        walk(supplier, 26, 31, 45); // whoever comes back on another day hasn't met him yet, and the camera would look for him at sea
        until(() => _hasRead && quest == null);
        when(() => quest != null, () =>
        {
            _hasRead = true;
            stage.follow(supplier);
            // Kept in a local, so that the arrow and the permitted button belong to the window
            // this case began with, while the list below is looked up anew each time.
            var window = quest!;
            window.ButtonComplete.enable = true;
            stage.allowOnly(() => window.view, () => window.ButtonComplete);
            stage.pointAt(() => window.ButtonComplete, AlignPointArrow.Left);
        });
        when(() => list != null, () =>
        {
            stage.allowOnly(() => list?.view, () => list?.firstQuest?.view);
            stage.pointAt(() => list?.firstQuest?.loadedView?.findChildByName("CharacterIconAnchor"), AlignPointArrow.Right, 20);
        });
        otherwise(() =>
        {
            stage.accept();
            stage.allowOnly(() => UIContext.top?.view, () => book);
            stage.pointAt(() => book, AlignPointArrow.Right, 20);
            speak("TutorTaskStep1");
        });
    }

    public override void complete()
    {
        // The until looks only at the task window, so the list can still be open here.
        GameContext.windowsManager.closeAllOfType(LarkmoorWindowProvider.TasksListWindow);
        base.complete();
    }
}
