/*
 * Writes one advantage of a loyalty level as a description and a bonus. onRefresh picks the text
 * key and the bonus format by masteryName, then colours both fields by whether the level is
 * locked. LoyaltyLevelItemIcon makes the entities and places these icons in its panel.
 */
using larkmoor.businesslogic.shipment.models;

namespace larkmoor.businesslogic.shipment.views.icons;

/// <summary>One thing that a friendship brings.</summary>
public sealed class LoyaltyAdvantageItemIcon : GameItemIconBase
{
    public const string TEXT_COLOR_NORMAL = "#9F462E";
    public const string TEXT_COLOR_LOCKED = "#B9A186";

    public static readonly Vec2 FIRST_OBJECT_OFFSETX_FOR_PERSIAN = new(-40, 0);
    public static readonly Vec2 SECOND_OBJECT_OFFSETX_FOR_PERSIAN = new(-70, 0);

    [Element] private readonly ITextFieldZephObject TextDescription = null!;
    [Element] private readonly ITextFieldZephObject TextBonus = null!;

    public override string resourceClass => "ShipmentFactionAdvantageIcon";
    private FactionLevelAdvantageData? advantage => IconDataEntity as FactionLevelAdvantageData;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        UIAlignHelper.swapObjectsPositionsForPersianLanguage(TextDescription, TextBonus, FIRST_OBJECT_OFFSETX_FOR_PERSIAN, SECOND_OBJECT_OFFSETX_FOR_PERSIAN);
    }

    public override void onRefresh()
    {
        if (advantage is { } shown)
        {
            // An "order_type" of type 2 and count 3 reads "loyaltyBonus2TypeDesc" and shows "+3";
            // "coins" with 10 shows "+10%". The decline penalty gets no plus, so a minus in its
            // count shows as it is. An unknown name gives an empty key, which blanks both fields
            // without a text lookup.
            var (key, bonus) = shown.masteryName switch
            {
                "order_type" => ($"loyaltyBonus{shown.type}TypeDesc", $"+{shown.count}"),
                "coins" => ("loyaltyBonusCoinsDesc", $"+{shown.count}%"),
                "exp" => ("loyaltyBonusExpDesc", $"+{shown.count}%"),
                "decline_penalty" => ("loyaltyDeclinePenaltyDesc", $"{shown.count}%"),
                _ => ("", ""),
            };
            (TextDescription.text, TextBonus.text) = (key == "" ? "" : GameContext.text[key], bonus);
            TextDescription.color = TextBonus.color = shown.isLocked ? TEXT_COLOR_LOCKED : TEXT_COLOR_NORMAL;
        }
        base.onRefresh();
    }
}
