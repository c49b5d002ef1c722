/*
 * Draws one loyalty level with its title, a lock and a list of its advantages. The status of the
 * FactionLevelData decides whether it is locked, and that one answer sets the lock picture, the
 * title colour and the flag given to each advantage. initResourcesIcon must have built the panel
 * before onRefresh fills it.
 */
using larkmoor.businesslogic.shipment.models;

namespace larkmoor.businesslogic.shipment.views.icons;

/// <summary>A level of friendship, and what it brings.</summary>
public sealed class LoyaltyLevelItemIcon : GameItemIconBase
{
    public const string TEXT_COLOR_NORMAL = "#5F3E2E";
    public const string TEXT_COLOR_LOCKED = "#B9A186";

    private const int ROWS = 3;

    private static readonly Vec2 CELL = new(340, 76);
    private static readonly Vec2 CORRECTION = new(0, 70);

    [Element] private readonly IZephObject IconLock = null!;
    [Element] private readonly IZephObject PanelAnchor = null!;
    [Element] private readonly ITextFieldZephObject TextLevel = null!;

    private ScrollablePanelBase _advantages = null!;

    public override string resourceClass => "ShipmentFactionLevelIcon";
    private FactionLevelData? level => IconDataEntity as FactionLevelData;

    /// <summary>
    /// Without a level the status is null, so this and the two tests below it are all false.
    /// </summary>
    public bool isLocked => level?.status == FactionLevelStatus.NEXT_LEVEL_STATUS;
    public bool isCurrent => level?.status == FactionLevelStatus.CURRENT_LEVEL_STATUS;
    public bool isPrevious => level?.status == FactionLevelStatus.PREVIOUS_LEVEL_STATUS;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        // Three rows in one column, so three advantages fit on a page.
        _advantages = new ScrollablePanelBase(this, new Table(ROWS, 1), ROWS);
        _advantages.place<LoyaltyAdvantageItemIcon>(PanelAnchor, CELL, CORRECTION);
    }

    public override void onRefresh()
    {
        if (level is { } shown)
        {
            IconLock.active = isLocked;
            _advantages.reloadPanelData(advantagesOf(shown));
            _advantages.refreshPageContent();
            TextLevel.text = StringHelper.TryFormat(GameContext.text["loyaltyWindowLevelTitle"], $"{shown.count}");
            TextLevel.color = isLocked ? TEXT_COLOR_LOCKED : TEXT_COLOR_NORMAL;
        }
        base.onRefresh();
    }

    /// <summary>
    /// Turns the members of the "mastery" config into entities, leaving out those marked
    /// "invisible". The member's name becomes the masteryName by which LoyaltyAdvantageItemIcon
    /// picks its text. The lock state is copied into each entity, so a changed status shows after
    /// the next refresh, which builds the list anew.
    /// </summary>
    private List<FactionLevelAdvantageData> advantagesOf(FactionLevelData shown) =>
    [
        .. shown.config["mastery"].members.Where(mastery => !mastery.Value.getBool("invisible"))
            .Select(mastery => new FactionLevelAdvantageData(mastery.Key, mastery.Value.getInt("type"), mastery.Value.getInt("count"), isLocked)),
    ];
}
