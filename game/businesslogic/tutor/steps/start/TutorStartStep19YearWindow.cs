using engine.core.analytics;
using engine.core.events.args;
using engine.core.ui.windows.tutorial;
using engine.core.world.camera3d;

namespace larkmoor.tutor.steps.start;

/// <summary>The farm is the player's.</summary>
public sealed class TutorStartStep19YearWindow : GuidedStep
{
    public override string id => "tutor_start_step19_year_window";

    private static bool isHudReady => UIContext.currentTopHUD is not { isInitialized: false } && UIContext.home is not { isInitialized: false };

    /// <summary>At once, unless the game has just been loaded.</summary>
    public override void onExecute()
    {
        if (isHudReady)
            complete();
        else
            until(() => isHudReady);
    }

    public override void complete()
    {
        stage.strike();
        GameContext.world.controller.zoomOut(CameraDragStrategy.AllowDrag);
        base.complete();
        UIContext.currentTopHUD?.accentOnQuestBookButton(false);
        LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.ToolsHelpWindow, new() { ["type"] = ToolsHelpWindowType.CHOP_OBJECTS_TYPE });
        GameEventManager.instance.OnWindowClosed += onWindowClosed;
        stage.finallyDo(stopWaiting); // the window may go without ever having been seen
        Analytics.baseTutorialComplete();
    }

    /// <summary>Only now he can see where it goes on.</summary>
    private static void onWindowClosed(WindowEventArgs args, UIWindow window)
    {
        if (args.windowName != LarkmoorWindowProvider.ToolsHelpWindow)
            return;
        stopWaiting();
        UIContext.currentTopHUD?.accentOnQuestBookButton(true);
    }

    private static void stopWaiting() => GameEventManager.instance.OnWindowClosed -= onWindowClosed;
}
