/*
 * Holds what the travel windows share: picture and description of the place, the cargo bar, and
 * the way from a click to the departure. Subclasses supply the cargo bar and button, which
 * initWindowResources wires up, and say in loadCargo and go what a click does. initBeforeShow
 * takes the place from the parameters and keeps it in openedForLocation, on which the later steps
 * depend. A click on the start button passes through onGoClick, which turns away closed places
 * before go is called.
 */
using larkmoor.businesslogic.boat.controllers;

namespace larkmoor.managers.location.views;

/// <summary>What one should know before a trip: where it goes, what it asks for, and what lies in the hold.</summary>
public abstract class TravelWindow : UIWindow
{
    [Element] private readonly PictureSlot LocationImageAnchor = null!;
    [Element] private readonly IZephObject RequiredmaterialsView = null!;
    [Element("RequiredmaterialsView/TextView")] private readonly ITextFieldZephObject _materialsText = null!;
    [Element] private readonly IZephObject ButtonCloseView = null!;
    [Element("")] protected readonly Story _story = null!;
    [Element] private readonly IZephObject ButtonGoActive = null!;

    private ProgressBarBase _progressBarCargo = null!;

    protected static LarkmoorLocationManager places => LarkmoorGameManager.instance.places;
    protected static LarkmoorWindowProvider windows => LarkmoorWindowProvider.instance;
    protected static BoatManager boat => LarkmoorGameManager.instance.boatManager;

    protected Location? openedForLocation { get; private set; }
    protected abstract IZephObject cargoBar { get; }
    protected abstract IZephObject cargoButton { get; }
    protected virtual int descriptionSize => 22;

    protected override void initWindowResources()
    {
        _materialsText.text = GameContext.text["lw_RequiredMaterials"];
        ButtonHelper.setupButton(RequiredmaterialsView, openCargo);
        ButtonHelper.setupButton(ButtonCloseView, closeWindowHandler);
        ButtonHelper.setupButton(ButtonGoActive, onGoClick, GameContext.text["btnStartExpedition"]);
        // Bar and button come from the subclass, so its elements must be bound before this method
        // runs.
        ButtonHelper.setupButton(cargoButton, loadCargo, GameContext.text["lw_btnLoadCargo"]);
        _progressBarCargo = new ProgressBarBase(cargoBar);
        setTooltip(cargoBar, GameContext.text["lw_progressCargoTip"], Align.UpperLeft);
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        GameContext.windowsManager.preinitWindow(LarkmoorWindowProvider.FarmFriendLoaderWindow); // or the farm would be seen again before he is at sea
        if (parameters?.GetValueOrDefault("location") is not Location location)
        {
            // Forgetting the place also means that the next showing with one tells its story
            // afresh.
            openedForLocation = null;
            return;
        }
        // Picture and story are still those of this place, so they aren't loaded and written
        // again.
        if (location == openedForLocation)
            return;
        openedForLocation = location;
        _story.tell(descriptionSize, (location.description, location.descriptionText));
        LocationImageAnchor.show(ResourcePaths.getItemBundleSpecificUrl(location.iconName));
    }

    /// <summary>
    /// The weight loses its fraction: 12.9 counts as 12 on the bar.
    /// </summary>
    protected override void onRefreshWindow() => _progressBarCargo.updateProgress((int)boat.storageCurrentWeight, boat.storageMaxCapacity);

    protected void openCargo()
    {
        // This window is given the id of the place, where the other travel windows get the
        // Location itself.
        if (openedForLocation != null)
            windows.showWindow(LarkmoorWindowProvider.LoadedProductsBoatWindow, new ParametersCollection { ["location"] = openedForLocation.id });
    }

    protected abstract void loadCargo();
    /// <summary>
    /// May be reached with openedForLocation null, since the check in onGoClick stops closed places
    /// but not a missing one.
    /// </summary>
    protected abstract void go();

    /// <summary>The window may have been open for longer than the place was.</summary>
    protected void onGoClick()
    {
        // Either reason is enough: the place itself is closed, or the event it requires is not in
        // its time.
        if (openedForLocation is { isLocationClosed: true } or { isRequiredEventEmptyOrInTime: false })
            windows.showDidozoDialogWindow(GameContext.text["locationClosedMsg"]);
        else
            go();
    }
}
