/*
 * Fills the page of advantages with the manager's data, two rows of two cards at a time. The
 * constructor gives the base the element prefix and the layout; each refresh fetches the data anew
 * and passes it to show.
 */
using larkmoor.businesslogic.seasonpass.controllers;
using larkmoor.businesslogic.seasonpass.views.icons;

namespace larkmoor.businesslogic.seasonpass.views.parts;

/// <summary>What speaks for the golden pass.</summary>
public sealed class SeasonPassAdvantagesWindowPart : SeasonPassListWindowPart
{
    private static readonly Vec2 ADVANTAGES_LIST_ICON_SIZE = new(520, 193);

    [Element] private readonly ITextFieldZephObject AttentionText = null!;

    public SeasonPassAdvantagesWindowPart(UIWindow parent, IZephObject movie)
        : base(parent, movie, "Advantages", typeof(SeasonPassAdvantageItemIcon), new Table(2, 2), ADVANTAGES_LIST_ICON_SIZE, isCentred: true) =>
        AttentionText.text = GameContext.text["advantagesAttentionText"];

    public override void onRefresh() => show(LarkmoorSeasonPassManager.instance.getAdvantagesData());
}
