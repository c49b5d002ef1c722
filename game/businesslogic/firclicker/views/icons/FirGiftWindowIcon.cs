/*
 * Shows a kind of gift box with its stock, its level and its possible contents, and lets the
 * player open or improve it. The cell's data is the box's ItemMeta, and its id is the key for all
 * that is asked of the storage and the park manager. onRefresh chooses between the open and
 * improve buttons, loads the rewards of the present level and has updateGiftLevel fill the bar.
 * Texts for the pointer and the help window are made when asked for, from the same live values.
 */
using larkmoor.businesslogic.firclicker.controllers;
using larkmoor.businesslogic.firclicker.models;
using larkmoor.ui.controls;

namespace larkmoor.businesslogic.firclicker.views.icons;

/// <summary>A kind of gift box: how many there are, how good its ribbon is by now, and what may be in it.</summary>
public sealed class FirGiftWindowIcon : GameItemIconBase
{
    private static readonly Vec2 REWARD_CELL = new(76, 105);

    [Element] private readonly ITextFieldZephObject giftName = null!;
    [Element] private readonly PictureSlot iconAnchor = null!;
    [Element] private readonly ITextFieldZephObject giftQuantity = null!;
    [Element] private readonly IZephObject indicator = null!;
    [Element] private readonly ITextFieldZephObject indicatorText = null!;
    [Element] private readonly IZephObject helpPopupAnchor = null!;
    [Element("helpPopupAnchor/questionMark")] private readonly ITextFieldZephObject questionMark = null!;
    [Element] private readonly ITextFieldZephObject uiMayContainText = null!;
    [Element] private readonly IZephObject openGiftButton = null!;
    [Element] private readonly IZephObject improveButton = null!;
    [Element] private readonly IZephObject rewardsPanelAnchor = null!;

    private ScrollablePanelBase _giftRewardsPanel = null!;
    private float _indicatorStartWidth;

    /// <summary>
    /// The cast holds only for an ItemMeta, while itemID allows for other data and gives null.
    /// </summary>
    private ItemMeta _giftMeta => (ItemMeta)IconDataEntity!;
    private int id => _giftMeta.id;

    public override int? itemID => (IconDataEntity as ItemMeta)?.id;
    public bool isGiftAtStorage => count > 0;
    protected override PictureSlot picture => iconAnchor;

    private long count => GameContext.gameManager.storageManager.getItemQuantity(id);
    private static FirClickerManager park => FirClickerManager.instance;
    private bool isAtTop => park.isRealTimeMaxLevel(id);

    protected override void initResourcesIcon()
    {
        // Measured before the bar is first filled, because every later fill is given this as its
        // full width.
        _indicatorStartWidth = indicator.width;
        questionMark.text = "?";
        uiMayContainText.text = GameContext.text["firGiftWndRewardPanelDesc"];
        ButtonHelper.setupButton(openGiftButton, onOpenGiftButtonClick, GameContext.text["btnOpen"]);
        ButtonHelper.setupButton(improveButton, () => park.upgradeGift(id), GameContext.text["btnImprove"]);
        ButtonHelper.setupButton(helpPopupAnchor, () => LarkmoorWindowProvider.instance.showVovurazurDialogWindow(popupHelpText()));
        _giftRewardsPanel = new ScrollablePanelBase(this, new Table(2, 4));
        _giftRewardsPanel.place<FirGiftRewardIcon>(rewardsPanelAnchor, REWARD_CELL);
        setTooltip(iconAnchor.view, () => $"{_giftMeta.description}\n{_giftMeta.descriptionText}", align: Align.LowerLeft);
        setTooltip(indicatorText, popupIndicatorText, align: Align.LowerLeft);
    }

    public override void onRefresh()
    {
        iconAnchor.show(_giftMeta);
        giftName.text = _giftMeta.description ?? "";
        giftQuantity.text = $"{count}";
        improveButton.active = park.isReadyForImprove(id);
        // The two buttons take turns: while an improvement is ready, the box cannot be opened from
        // here.
        openGiftButton.active = !improveButton.active;
        openGiftButton.enable = isGiftAtStorage;
        openGiftButton.shade(!isGiftAtStorage, FirCardIcon.LOCKED);
        // An empty stock greys the picture only while the open button shows, so a box that is
        // ready to improve keeps its colours even at 0.
        iconAnchor.grey = openGiftButton.active && !isGiftAtStorage;
        // The contents depend on the level, so they are built anew at each refresh.
        _giftRewardsPanel.reloadPanelData(FirGiftsRewardsIconData.of(_giftMeta, park.realTimeGiftLevel(id)));
        _giftRewardsPanel.refreshPageContent();
        updateGiftLevel();
        base.onRefresh();
    }

    private void updateGiftLevel()
    {
        int level = park.realTimeGiftLevel(id);
        // Experience is counted in total, not per level, so the bar covers the stretch between two
        // thresholds: from 100 to 300, a total of 150 gives 50 / 200, a quarter.
        long before = park.giftExpForLevel(id, level - 1), next = park.giftExpForLevel(id, level);
        // At the top, or when the next threshold is not above the last, the bar is full, which
        // also keeps a zero out of the division. Without the cast to float, whole-number division
        // would give 0 for each unfinished level.
        indicator.fillTo(_indicatorStartWidth, isAtTop || next <= before ? 1 : (float)(park.getGiftExp(id) - before) / (next - before));
        // Levels count from 0 inside and from 1 for the player.
        indicatorText.text = $"{GameContext.text["level"]} {level + 1}";
    }

    // ---- what it says ----

    private string popupIndicatorText() => isAtTop
        ? GameContext.text["msgMaxLevel"]
        : StringHelper.TryFormat(GameContext.text["page_k_from_n"], $"{park.getGiftExp(id)}", $"{nextTotal}");

    /// <summary>
    /// Tells what is still missing, where the tooltip gives both totals: with 150 of 300 it says
    /// 150. It does not go below 0 when the experience has run past the threshold.
    /// </summary>
    private string popupHelpText() => isAtTop
        ? GameContext.text["msgMaxLevel"]
        : StringHelper.TryFormat(GameContext.text["helpFCGiftWindowItem"], $"{Math.Max(nextTotal - park.getGiftExp(id), 0)}");

    /// <summary>
    /// The total experience at which the present level ends.
    /// </summary>
    private int nextTotal => park.giftExpForLevel(id, park.realTimeGiftLevel(id));

    /// <summary>Its contents come out of the cells in which they were promised.</summary>
    private void onOpenGiftButtonClick()
    {
        // Asked again at the press, since count is read live and the button was set at the last
        // refresh.
        if (isGiftAtStorage)
            park.openFirBox(id, _giftRewardsPanel.completeVisualParams());
    }
}
