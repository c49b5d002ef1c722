using larkmoor.managers.location;

namespace larkmoor.ui;

/// <summary>The interface of the farm: which bars are on screen at home, on a neighbour's farm, on an island and in the park.</summary>
public class LarkmoorUIContext : UIContext
{
    public static LarkmoorUIContext instance => GameRoot.single<LarkmoorUIContext>();

    // The park has bars of its own.
    public static HUDPanel? firClickerBottom { get => instance._firClickerBottom; set => instance._firClickerBottom = value; }
    public static HUDPanel? firClickerTop { get => instance._firClickerTop; set => instance._firClickerTop = value; }
    public static HUDPanel? firClickerRight { get => instance._firClickerRight; set => instance._firClickerRight = value; }

    private HUDPanel? _firClickerBottom;
    private HUDPanel? _firClickerTop;
    private HUDPanel? _firClickerRight;

    private HUDPanel?[] parkPanels => [_firClickerBottom, _firClickerTop, _firClickerRight];
    public static bool isInPark => GameContext.gameManager?.locationManager.currentLocation == LarkmoorGameLocations.FIR_TREE_LOCATION;

    /// <summary>For windows that are dressed more warmly in the park.</summary>
    public static string layoutOf(string windowName) => $"windows/{(isInPark ? "Park" : "")}{windowName}.json";

    /// <summary>Behind windows of the park it is a winter night.</summary>
    public override string shadowPicture => isInPark ? "park_win_shadow" : base.shadowPicture;

    public override void initHUDPanels()
    {
        var provider = LarkmoorWindowProvider.instance;
        _firClickerBottom = provider.createBottomFirClickerHUDPanel();
        _firClickerTop = provider.createTopFirClickerHUDPanel();
        _firClickerRight = provider.createRightFirClickerHUDPanel();
        foreach (var panel in parkPanels)
            gui.addChild(panel!.view);
        foreach (var panel in parkPanels)
        {
            panel!.load();
            panel.view.active = false;
        }
        base.initHUDPanels();
    }

    /// <summary>Chooses the bars of the place. Whoever travels there shows them.</summary>
    public override void updateGuiOnChangeLocation(GameUser user)
    {
        currentBottomHUD?.view.active = false;
        currentTopHUD?.view.active = false;
        (currentBottomHUD, currentTopHUD, currentRightPanel) = GameContext.gameManager.locationManager.inHomeLocation
            ? (user.isPlayer ? home : friend, top, right)
            : isInPark ? (firClickerBottom, firClickerTop, firClickerRight) : (location, top, right);
        foreach (var panel in (ReadOnlySpan<HUDPanel?>)[currentBottomHUD, currentTopHUD, currentRightPanel, left, taskHelpHudPanel])
            panel?.updateGuiOnChangeLocation();
        rearrangeGuiPanel();
    }

    /// <summary>Popups look different in the park, so those that are kept for later don't outlive the way there or back.</summary>
    public override void updatePopupOnChangeLocation(int newLocationId)
    {
        if (isInPark || newLocationId == LarkmoorGameLocations.FIR_TREE_LOCATION_ID)
            GameContext.popupsController.clearCaches();
    }

    public override void disableEnableHud()
    {
        base.disableEnableHud();
        foreach (var panel in parkPanels)
            panel?.view.alpha = hudDisable ? 0 : 1;
    }
}
