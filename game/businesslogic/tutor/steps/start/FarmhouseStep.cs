using larkmoor.businesslogic.building.views;

namespace larkmoor.tutor.steps.start;

/// <summary>The old farmhouse, its window, and the button in it.</summary>
public abstract class FarmhouseStep(string stepID, string speech, string? speechInWindow) : GuidedStep
{
    /// <summary>All that the window tells stays in sight.</summary>
    private const float WOOD_ENDS = 196;
    private const float BELOW_THE_MIDDLE = -86;

    /// <summary>The walls still fade when the house stands.</summary>
    public static BuildingBase? farmhouse => find("farmhouse_building1") is BuildingBase { inProcessRemoving: false } walls ? walls : null;
    private static BuildingWindow? window => open<BuildingWindow>(LarkmoorWindowProvider.BuildingWindow);

    /// <summary>Seconds for which the player looks at what has become of the house before anybody speaks.</summary>
    protected virtual float look => 0.6f;
    protected virtual bool isBuilt => farmhouse == null;

    public override string id => stepID;
    public override bool canExecute => farmhouse != null;

    public override void onExecute()
    {
        stage.set(Bars.Level);
        stage.follow(farmhouse, zoom: TutorStage.CLOSE);
        walk(farmer, 14, 29, 270);
        until(() => isBuilt, look);
        when(() => window is { allIconsAreInited: false }, () =>
        {
            var unfinished = window!;
            unfinished.deactivate(null);
            stage.finallyDo(unfinished.activate);
        });
        when(() => window != null, () =>
        {
            var shown = window!;
            var button = shown.loadedView.findChildByName("ButtonComplete")!;
            stage.allowOnly(() => shown.view, () => button);
            stage.pointAt(() => button, AlignPointArrow.Left);
            stage.onClick(button, onPressed);
            if (speechInWindow != null)
                speak(speechInWindow, Align.MiddleCenter, BELOW_THE_MIDDLE, shiftX: WOOD_ENDS);
        });
        otherwise(() =>
        {
            stage.mark(farmhouse);
            speak(speech);
        });
    }

    protected virtual void onPressed()
    {
    }
}
