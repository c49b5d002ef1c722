/*
 * Draws a bonus of a VIP level as a row with a description and an amount. VipLevelItem prepares
 * the row's data, and onRefresh turns it into texts, colours and separating lines; data of another
 * type leaves these as they were.
 */
using larkmoor.businesslogic.vip.models;

namespace larkmoor.businesslogic.vip.views.icons;

/// <summary>Something that a level makes larger, and by how much.</summary>
public sealed class VipAdvantageItemIcon : GameItemIconBase
{
    private const string ACTIVE_DESC_COLOR = "#C74A5B";
    private const string ACTIVE_COUNT_COLOR = "#FF8400";
    private const string LOCKED_COLOR = "#B9A186";
    private const int LAST_LINE = 2;

    [Element("description_text")] private readonly ITextFieldZephObject _description = null!;
    [Element("count_text")] private readonly ITextFieldZephObject _count = null!;
    [Element("top_grey_line")] private readonly IZephObject _topLine = null!;
    [Element("bottom_grey_line")] private readonly IZephObject _bottomLine = null!;

    protected override void initResourcesIcon() =>
        UIAlignHelper.swapObjectsPositionsForPersianLanguage(_count, _description, new Vec2(-60, 0), new Vec2(-60, 0));

    public override void onRefresh()
    {
        if (IconDataEntity is VipLevelItem.VipMastery advantage)
        {
            _description.color = advantage.active ? ACTIVE_DESC_COLOR : LOCKED_COLOR;
            _count.color = advantage.active ? ACTIVE_COUNT_COLOR : LOCKED_COLOR;
            // The record carries a text key, not the words themselves, so it has to be looked up
            // here.
            _description.text = GameContext.text[advantage.text];
            _count.text = $"+{advantage.value}";
            _topLine.active = iconIndex == 0;
            // Neighbouring rows share a line: row 0 shows both of its lines, row 1 just the lower
            // one and row 2 neither.
            _bottomLine.active = iconIndex != LAST_LINE;
        }
        base.onRefresh();
    }
}
