/*
 * Has the player collect the reward of the bed task once it can be completed. If no task window is
 * open the quest opens its own, and then only the complete button is allowed and pointed at. The
 * step shares its quest with step 15.
 */
using larkmoor.businesslogic.tasks.views;

namespace larkmoor.tutor.steps.start;

/// <summary>Done is done, and somebody says thank you.</summary>
public sealed class TutorStartStep16Finish : GuidedStep
{
    private static TaskWindow? window => open<TaskWindow>(LarkmoorWindowProvider.TaskWindow);

    public override string id => "tutor_step16_finish";
    public override bool canExecute => TutorStartStep15Bed.quest is { canCompleteTask: true };

    public override void onExecute()
    {
        stage.set(Bars.None);
        // Both are needed: the task may be settled while its window is still open, and the next
        // step should not begin under it.
        until(() => TutorStartStep15Bed.quest is not { canCompleteTask: true } && window == null, 0.5f);
        when(() => window != null, () =>
        {
            // Whatever still hung in the queue must not keep the thanks waiting.
            GameActionProcessor.instance.initCommandsQueue(new LarkmoorActionsQueue { enable = true });
            var shown = window!;
            shown.ButtonComplete.enable = true;
            stage.allowOnly(() => shown.view, () => shown.ButtonComplete);
            stage.pointAt(() => shown.ButtonComplete, AlignPointArrow.Left);
        });
        otherwise(() => TutorStartStep15Bed.quest?.openTaskWindow());
    }
}
