/*
 * Lists the buffs as cards in a panel with arrows and owns the one tooltip that the cards share.
 * Each refresh builds the card data again and gives the window along as tooltip manager, so a card
 * can call showBuffTooltip and hideBuffTooltip. The caller may name a kind of buff, to which the
 * list scrolls and whose card it selects.
 */
using engine.core.managers.buffs;
using larkmoor.businesslogic.buffs.controllers;
using larkmoor.businesslogic.buffs.views.icons;

namespace larkmoor.businesslogic.buffs.views;

/// <summary>All buffs there are, with what they do, and whether one is at work.</summary>
public sealed class BuffListWindow : UIWindow, IBuffTooltipManager
{
    private const int BUFFS_PER_PAGE = 4;
    private const int BUFF_ROWS = 1;

    private static readonly Vec2 BUFF_ICON_SIZE = new(172, 261);
    private static readonly Vec2 BUFF_LIST_OFFSET = new(0, 0);

    [Element] private readonly IZephObject CloseButton = null!;
    [Element] private readonly ITextFieldZephObject WindowTitleLabel = null!;
    [Element] private readonly ITextFieldZephObject Hint = null!;
    [Element] private readonly IZephObject BuffsAnchor = null!;
    [Element] private readonly IZephObject LeftArrowButton = null!;
    [Element] private readonly IZephObject RightArrowButton = null!;
    [Element] private readonly IZephObject LeftArrowBackground = null!;
    [Element] private readonly IZephObject RightArrowBackground = null!;
    [Element] private readonly IZephObject OkButton = null!;
    [Element("BuffTooltip")] private readonly BuffTooltipView _buffTooltip = null!;

    private InfiniteScrollablePanelBase _listPanel = null!;
    /// <summary>
    /// The kind still to be scrolled to, or null when there is none.
    /// </summary>
    private string? _accentOnBuffType;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        // The tooltip takes no mouse events, so it can't come between the pointer and the card,
        // whose mouse-out would hide it again.
        _buffTooltip.movie!.mouseEnabled = false;
        ButtonHelper.setupSilentButton(CloseButton, closeWindowHandler);
        ButtonHelper.setupButton(OkButton, closeWindowHandler, GameContext.text["btnGood"]);
        WindowTitleLabel.text = GameContext.text["buffs"];
        Hint.text = GameContext.text["buffsHint"];
        _listPanel = new(this, typeof(BuffListItemIcon), Orientation.Horizontal, new Table(BUFF_ROWS, BUFFS_PER_PAGE), BUFFS_PER_PAGE, BUFF_LIST_OFFSET, BUFF_ICON_SIZE);
        _listPanel.attachPanel(BuffsAnchor);
        _listPanel.attachArrows(LeftArrowButton, RightArrowButton);
        _listPanel.attachArrowsBackgrounds(LeftArrowBackground, RightArrowBackground);
        hideBuffTooltip();
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // Opening without the parameter keeps a wish that hasn't been fulfilled yet.
        _accentOnBuffType = parameters?.GetValueOrDefault("accentOnBuffType") as string ?? _accentOnBuffType;
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // Buffs disabled on the current social network are left out, so the list may be shorter
        // than the manager's.
        List<BuffItemIconData> buffs =
        [
            .. from buff in LarkmoorBuffManager.instance.buffItems.Values
               where !SocialNetworksHelper.isDisabledOnNetworks(buff.buffMeta?.disabledOnNetworks)
               select new BuffItemIconData(buff, this),
        ];
        _listPanel.reloadPanelData(buffs);
        _listPanel.refreshPageContent();
        // If the wanted kind isn't in the list, the wish stays for a later refresh.
        if (_accentOnBuffType is null || buffs.Find(data => data.buffItem.buffTypeName == _accentOnBuffType) is not { } wanted)
            return;
        // The wish is cleared only when the panel calls back, even if it has no icon to give.
        // Later refreshes then leave the player's page alone.
        _listPanel.scrollAtData(wanted, icon =>
        {
            icon?.setSelected(true);
            _accentOnBuffType = null;
        });
    }

    public void showBuffTooltip(Vec3 worldPosition, BuffItemBase buff)
    {
        // Placed and filled before it becomes visible, so the last buff doesn't show at the new
        // place.
        _buffTooltip.setWorldPosition(worldPosition.x, worldPosition.y, worldPosition.z);
        _buffTooltip.setup(buff);
        _buffTooltip.active = true;
    }

    public void hideBuffTooltip() => _buffTooltip.active = false;

    protected override void onWindowClosing()
    {
        base.onWindowClosing();
        // Once the list has been open, the HUD's notice about buffs is taken away.
        UIContext.currentTopHUD?.hideBuffsNotificationIcon();
    }
}
