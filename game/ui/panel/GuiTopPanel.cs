using larkmoor.businesslogic.users.models;

namespace larkmoor.ui.panel;

/// <summary>The bar at the top: what the player owns, and the buttons of many features beside it.</summary>
public sealed partial class GuiTopPanel : HUDPanel, ITopPanelResourceDropTarget, IParentPanel
{
    private const float MARGIN = 6;
    private const float LEFT_COLUMN_MARGIN = 2;

    [Element] private readonly IZephObject pnlLeft = null!;
    [Element] private readonly IZephObject pnlMiddle = null!;
    [Element] private readonly IZephObject pnlRight = null!;

    private readonly HudButtons _buttons;

    public GuiTopPanel() : base("GuiTopPanel") => _buttons = new HudButtons(this);

    public event Action? executeWhenRemoveFromScene { add { } remove { } }
    public event Action? executeWhenAddToScene { add { } remove { } }

    public override string guiPath => "windows/GuiPanelTop.json";
    public bool isActive => isInitialized;
    public IZephObject? resourceView => resView;

    public IZephObject coinsMovie => _coinsIcon;
    public IZephObject goldMovie => _goldIcon;
    public IZephObject expMovie => _levelStar;
    public IZephObject energyMovie => _energyIcon;
    public IZephObject vipMovie => _vipIcon;
    public override Vec3 endPointDropBuff => _buffsAnchor.getScreenCoords();

    /// <summary>None while the counter is off the screen.</summary>
    public override IZephObject? dropTarget(string itemName) => !isInitialized ? null : itemName switch
    {
        "coins" when _coinsPanelVisible => _coinsIcon,
        "gold" when _goldPanelVisible => _goldIcon,
        "energy" when _energyPanelVisible => _energyIcon,
        "exp" or "level" => _levelStar,
        "vip_exp" or "vip_level" => _vipIcon,
        _ => _buttons.dropTarget(itemName),
    };

    private static LarkmoorGameManager managers => LarkmoorGameManager.instance;
    private static bool isOwnFarm => managers.userManager is { } users && users.sceneOwner == users.player;

    protected override void initPanel()
    {
        isInitialized = true;
        initCounters();
        measureColumn();
        rearrangeGuiPanel();
        explainCounters();
        initButtons();
        updateGuiPanelsOnAction(); // the farm may be there already, and nothing more come of it for a while
        resetPanelVisibilities();
        resView!.active = true;
    }

    public override void rearrangeGuiPanel()
    {
        if (!isInitialized)
            return;
        UiLayoutHelper.alignElementPosition(pnlMiddle, ElementHorizontalPosition.Center, ElementVerticalPosition.TopCorner, 0, MARGIN, true);
        UiLayoutHelper.alignElementPosition(
            pnlRight, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner, MARGIN + UiLayoutHelper.rightSafeScreenShift, MARGIN, true);
        UiLayoutHelper.alignElementPosition(
            pnlLeft, ElementHorizontalPosition.LeftCorner, ElementVerticalPosition.TopCorner, MARGIN + UiLayoutHelper.leftSafeScreenShift,
            LEFT_COLUMN_MARGIN, true);
        arrangeColumn();
    }

    /// <summary>What still flies to a counter isn't in it yet, so that the number rises when the icon arrives.</summary>
    public override void updateGuiPanelsOnAction()
    {
        if (!isInitialized || managers.userManager?.player is not { level: not GameUser.UNINITIALIZED } player)
            return; // nobody gains what the farm brings along when it arrives
        updateExp(player.exp - (managers.levelUpManager is { isLevelReached: true } ? 0 : inFlight("exp")), player.level); // at the last level it adds nothing any more
        updatePremiumCurrency(player.premium);
        updateCoins(player.game_coins - inFlight("coins"));
        updateVip();
        updateEnergy(managers.energyManager.energy - inFlight("energy"), managers.energyManager.maxEnergy);
        updateWarmPanel(managers.warmManager.warm - inFlight("warm"), managers.warmManager.maxWarm);
        refreshTasksIcon();
        refreshDailyIcon();
        updateBuffsPanel();
        _buttons.refresh();
        showBuffGroup();
        refreshWarmIcon();
        refreshMoneyButtons();
        arrangeColumn();
    }

    private void updateVip()
    {
        if (_vipControl is null || managers.userManager.player is not LarkmoorGameUser player)
            return;
        _vipControl.update(player.vipExp - inFlight("vip_exp"), player.vipLevel);
        _vipIcon.active = player.vipExp > 0 || player.vipLevel > 0; // an empty hat says nothing to a beginner
    }

    private static long inFlight(string item) => managers.dropManager?.getCurrentDropCount(item) ?? 0;
}
