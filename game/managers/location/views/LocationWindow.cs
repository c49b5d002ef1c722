/*
 * Adds food to the travel window: a trip begins here if enough of it is loaded for the chosen
 * place. Cargo, description and the check for closed places come from TravelWindow, whose
 * onGoClick ends in go. The food window gets onFoodChanged as a callback, and through it a change
 * of food refreshes the bar, the warning and the choice of button.
 */
namespace larkmoor.managers.location.views;

/// <summary>A trip with food for the way. Without enough of it nobody sets sail.</summary>
public sealed class LocationWindow : TravelWindow
{
    [Element] private readonly Plate NotEnoughFoodIcon = null!;
    [Element] private readonly IZephObject ButtonLoadCargo = null!;
    [Element] private readonly IZephObject ButtonLoadFood = null!;
    [Element] private readonly IZephObject ProgressBarCargo = null!;
    [Element] private readonly IZephObject ProgressBarFood = null!;
    [Element] private readonly IZephObject ButtonGo = null!;
    [Element("ButtonGoActive")] private readonly IZephObject _activeButton = null!;

    private ProgressBarBase _progressBarFood = null!;

    protected override IZephObject cargoBar => ProgressBarCargo;
    protected override IZephObject cargoButton => ButtonLoadCargo;

    /// <summary>
    /// Without a chosen place the answer is no, so go can't set sail for nowhere.
    /// </summary>
    private bool isEnough => openedForLocation != null && places.isEnoughFoodToTrip(openedForLocation);

    protected override void initWindowResources()
    {
        base.initWindowResources();
        _progressBarFood = new ProgressBarBase(ProgressBarFood);
        setTooltip(ProgressBarFood, GameContext.text["lw_notEnoughFoodTip"]);
        setTooltip(NotEnoughFoodIcon.view, GameContext.text["lw_notEnoughFoodTip"]);
        ButtonHelper.setupButton(NotEnoughFoodIcon.view, tellWhatIsMissing);
        // Wired to the same handler as its active twin, so that a click on it still gets an
        // answer: go then tells what is missing.
        ButtonHelper.setupButton(ButtonGo, onGoClick, GameContext.text["btnStartExpedition"]);
        ButtonGo.showReady(false);
        ButtonHelper.setupButton(ButtonLoadFood, loadFood, GameContext.text["lw_btnLoadFood"]);
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // With no place there is no need to measure the food against, so bar, warning and buttons
        // stay as they were.
        if (openedForLocation is not { } target)
            return;
        _progressBarFood.updateProgress(places.currentLoad, target.needCalories);
        NotEnoughFoodIcon.show(isEnough ? null : "!");
        // The two buttons exclude each other: this one shows while food is short, the active one
        // as soon as there is enough.
        ButtonGo.active = !isEnough;
        _activeButton.active = isEnough;
    }

    public void onFoodChanged() => refreshWindow();

    private void loadFood() => windows.showWindow(
        LarkmoorWindowProvider.LocationFoodWindow, new ParametersCollection { ["location"] = openedForLocation, ["onFoodProgress"] = (Action)onFoodChanged });

    protected override void loadCargo() => openCargo();

    protected override void go()
    {
        // Checked again here, because the button for a short supply leads to this method too.
        if (isEnough)
            places.viewPlayerLocation(openedForLocation);
        else
            tellWhatIsMissing();
    }

    private static void tellWhatIsMissing() => windows.showDidozoDialogWindow(GameContext.text["lw_notEnoughFoodTip"]);
}
