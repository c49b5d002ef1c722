using engine.core.ui.controls.pointarrow;
using larkmoor.businesslogic.building.views;
using larkmoor.businesslogic.tutor.controllers;
using larkmoor.gameobjects.objects;

namespace larkmoor.tutor.steps.start;

/// <summary>The old farmhouse, its window, and the button in it.</summary>
public abstract class FarmhouseStep(string stepID, string speech, string? speechInWindow) : GuidedStep
{
    /// <summary>All that the window tells stays in sight.</summary>
    private const float OVER_THE_TITLE = 276;

    public static BuildingBase? farmhouse => find("farmhouse_building1") as BuildingBase;

    public override string id => stepID;
    public override bool canExecute => farmhouse != null;

    public override void onExecute()
    {
        stage.set(Bars.Level);
        stage.follow(farmhouse);
        walk(farmer, 14, 29, 270);
        until(() => farmhouse == null, 0.6f);
        when(() => open<BuildingWindow>(LarkmoorWindowProvider.BuildingWindow) != null, () =>
        {
            var window = open<BuildingWindow>(LarkmoorWindowProvider.BuildingWindow)!;
            var button = window.loadedView.findChildByName("ButtonComplete")!;
            stage.allowOnly(() => window.view, () => button);
            stage.pointAt(() => button, AlignPointArrow.Left);
            stage.onClick(button, onPressed);
            if (speechInWindow != null)
                speak(speechInWindow, Align.MiddleCenter, OVER_THE_TITLE);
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
