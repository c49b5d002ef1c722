/*
 * Carries what the pages with cards have in common: a horizontal endless list, its arrows and
 * their backgrounds. A subclass names its element prefix, icon type and layout in the constructor,
 * then calls show from onRefresh with its cards.
 */
using larkmoor.businesslogic.seasonpass.controllers;

namespace larkmoor.businesslogic.seasonpass.views.parts;

/// <summary>A page with a row of cards. Behind its arrows there is gold for who has the golden pass.</summary>
public abstract class SeasonPassListWindowPart : WindowPart
{
    private readonly InfiniteScrollablePanelBase _list;
    private readonly IZephObject[] _plain, _golden;

    /// <param name="page">What the names of its elements begin with.</param>
    protected SeasonPassListWindowPart(UIWindow parent, IZephObject movie, string page, Type icon, Table table, Vec2 cell, bool isCentred) : base(parent, movie)
    {
        _list = new(parent, icon, Orientation.Horizontal, table, table.itemsPerTable, new Vec2(0, 0), cell, centerByOrientation: isCentred, onScroll: _ => hideTooltip());
        _list.attachPanel(element("Anchor"));
        _list.attachArrows(element("LeftArrow"), element("RightArrow"));
        _plain = [element("LeftArrowBackground"), element("RightArrowBackground")];
        _golden = [element("LeftArrowGoldenBackground"), element("RightArrowGoldenBackground")];

        // Joins the page's prefix to the name, so "Rewards" and "LeftArrow" give
        // "RewardsListLeftArrow". A missing element stops the construction with an error that
        // names it.
        IZephObject element(string name) => movie.findChildByName($"{page}List{name}") ?? throw new KeyNotFoundException($"{parent.windowName} has no \"{page}List{name}\".");
    }

    protected override bool needSubscribeForParentRefresh => false;

    protected SeasonPassWindow? window => parent as SeasonPassWindow;

    private void hideTooltip() => window?.hideTooltip();

    protected void scrollTo(int index) => _list.scrollAtDataIndex(index);

    protected void show(IReadOnlyList<object?> cards)
    {
        // All four go off first, as the pass may have turned golden since the last show and the
        // other pair would stay visible.
        foreach (var background in _plain.Concat(_golden))
            background.active = false;
        var backgrounds = LarkmoorSeasonPassManager.instance.isGoldSeasonPass ? _golden : _plain;
        _list.attachArrowsBackgrounds(backgrounds[0], backgrounds[1]);
        _list.reloadPanelData(cards);
        _list.refreshPageContent();
    }
}
