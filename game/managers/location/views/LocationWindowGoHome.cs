namespace larkmoor.managers.location.views;

/// <summary>A trip for which nobody packs food: to a place that was chosen on the map, and home.</summary>
public sealed class LocationWindowGoHome : TravelWindow
{
    [Element] private readonly IZephObject LoadProgressBack = null!;
    [Element("LoadProgressBack/ProgressBarCargo")] private readonly IZephObject ProgressBarCargo = null!;
    [Element("LoadProgressBack/ButtonLoadCargo")] private readonly IZephObject ButtonLoadCargo = null!;

    public override string windowName => LarkmoorWindowProvider.LocationWindowGoHome;
    protected override IZephObject cargoBar => ProgressBarCargo;
    protected override IZephObject cargoButton => ButtonLoadCargo;
    protected override int descriptionSize => GameContext.text.isPersianLanguage ? 16 : base.descriptionSize;

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        if (openedForLocation != null)
            LoadProgressBack.active = !GameContext.gameManager.storageManager.commonStorageEnabled;
    }

    protected override void loadCargo() => windows.showWindow(LarkmoorWindowProvider.LoadGoodsWindow);

    protected override void onGoClick() => places.viewPlayerLocation(openedForLocation);
}
