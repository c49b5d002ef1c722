using engine.core.analytics;
using engine.core.ui.windows.tutorial;
using engine.core.world.camera3d;

namespace larkmoor.tutor.steps.start;

/// <summary>The farm is the player's.</summary>
public sealed class TutorStartStep19YearWindow : GuidedStep
{
    public override string id => "tutor_start_step19_year_window";

    public override void onExecute() => complete();

    public override void complete()
    {
        stage.strike();
        GameContext.world.controller.zoomOut(CameraDragStrategy.AllowDrag);
        base.complete();
        GameActionProcessor.instance.actionsQueue.enqueueAction(Command.SAVE_GAME);
        UIContext.currentTopHUD?.accentOnQuestBookButton(false);
        LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.ToolsHelpWindow, new() { ["type"] = ToolsHelpWindowType.CHOP_OBJECTS_TYPE });
        Analytics.baseTutorialComplete();
    }
}
