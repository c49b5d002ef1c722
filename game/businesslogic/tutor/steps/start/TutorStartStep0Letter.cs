/*
 * Opens the tutorial with a letter: it reports the start to analytics, puts the truck on the road,
 * centers the camera on the lumbermill and prepares the letter window in advance. The otherwise
 * case shows the window and hands it complete as its onComplete callback, so the letter itself
 * ends the step. release closes it.
 */
namespace larkmoor.tutor.steps.start;

/// <summary>A letter that explains nothing and makes one curious.</summary>
public sealed class TutorStartStep0Letter : GuidedStep
{
    /// <summary>
    /// Step 1 sets the truck on this same tile again before it drives off.
    /// </summary>
    public static readonly Vec2 START_TRACK_POSITION = new(1, 6);

    private const int ALONG_THE_ROAD = 90;

    public override string id => "tutor_step0_letter";

    public override void onExecute()
    {
        engine.core.analytics.Analytics.baseTutorialBegin();
        stage.set(Bars.None);
        places?.createTruck(START_TRACK_POSITION);
        places?.car?.setRotation(ALONG_THE_ROAD);
        GameContext.world.controller.camera.centerCameraOnObject(find("lumbermill_building1"), 0);
        GameContext.windowsManager.preinitWindow(LarkmoorWindowProvider.LetterWindow); // the farm is still loading, and there should be no wait after that
        // An empty case, so that the letter isn't shown while the loader window is still open.
        when(() => GameContext.windowsManager.hasOpenedWindow(LarkmoorWindowProvider.LoaderWindow), () => { });
        otherwise(() => LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.LetterWindow, new() { ["onComplete"] = (Action)complete }));
    }

    public override void release()
    {
        base.release();
        GameContext.windowsManager.closeAllOfType(LarkmoorWindowProvider.LetterWindow);
    }
}
