/*
 * Shows a row of reward icons with a title, a description and a button that closes the window. The
 * caller hands the list over as the parameter "additionalRewards"; initBeforeShow keeps it and
 * onRefreshWindow fills the panel with it. No clock runs here: OrderWindow closes this window when
 * the time for the rewards is up.
 */
using larkmoor.businesslogic.orders.models;
using larkmoor.businesslogic.orders.views.icons;

namespace larkmoor.businesslogic.orders.views;

/// <summary>What an order brings besides to who is quick.</summary>
public sealed class AdditionalRewardWindow : UIWindow
{
    private const int IN_VIEW = 2;

    private static readonly Vec2 CELL = new(130, 70);

    [Element("white_progress_bar_bg")] private readonly IZephObject AdditionalRewardBackground = null!;
    [Element] private readonly ITextFieldZephObject WindowTitle = null!;
    [Element] private readonly ITextFieldZephObject DescriptionText = null!;
    [Element("green_button_big")] private readonly IZephObject ButtonOk = null!;

    private InfiniteScrollablePanelBase _additionalRewardPanel = null!;
    private List<OrderRewardsInfo> _additionalRewards = [];

    protected override void initWindowResources()
    {
        ButtonHelper.setupButton(ButtonOk, closeWindowHandler, GameContext.text["btnGood"]);
        _additionalRewardPanel = new(
            this, typeof(OrderDetailRewardItemIcon), Orientation.Horizontal, new Table(1, IN_VIEW), IN_VIEW, new Vec2(0, 0), CELL, centerByOrientation: true);
        _additionalRewardPanel.attachPanel(AdditionalRewardBackground);
        // The row stays put: it is IN_VIEW cells of 130 wide, so 260 in all.
        _additionalRewardPanel.scrollEnabled = false;
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // Null parameters or a value of another type give an empty list, so that onRefreshWindow
        // has no null to deal with.
        _additionalRewards = parameters?["additionalRewards"] as List<OrderRewardsInfo> ?? [];
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        WindowTitle.text = GameContext.text["additionalRewardTitle"];
        DescriptionText.text = GameContext.text["additionalRewardDescription"];
        _additionalRewardPanel.reloadPanelData(_additionalRewards);
        _additionalRewardPanel.refreshPageContent();
    }
}
