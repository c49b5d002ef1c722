/*
 * Shows the figures of the bubbles game in a horizontal panel, one to a page, with arrows to turn.
 * The constructor builds the panel once, and each refresh loads the figures from the game
 * manager's configuration again.
 */
using larkmoor.businesslogic.bubbles.controllers;
using larkmoor.businesslogic.bubbles.views.icons;

namespace larkmoor.businesslogic.bubbles.views.parts;

/// <summary>The figures, each on a page of its own.</summary>
public sealed class BubblesCombWindPart : WindowPart
{
    private static readonly Vec2 FIGURE = new(588, 520), SPACING = new(0, 40);

    [Element("RightArrowCombWin")] private readonly IZephObject _rightArrow = null!;
    [Element("LeftArrowCombWin")] private readonly IZephObject _leftArrow = null!;
    [Element("CombAnchor")] private readonly IZephObject _combAnchor = null!;

    private readonly InfiniteScrollablePanelBase _combPanel;

    public BubblesCombWindPart(UIWindow parent, IZephObject movie) : base(parent, movie)
    {
        // One row, one column and a step of one, so an arrow moves on by exactly one figure.
        _combPanel = new InfiniteScrollablePanelBase(parent, typeof(BubblesCombIcon), Orientation.Horizontal, new Table(1, 1), 1, SPACING, FIGURE, centerByOrientation: true);
        _combPanel.attachPanel(_combAnchor);
        _combPanel.attachArrows(_leftArrow, _rightArrow);
    }

    public override void onRefresh()
    {
        _combPanel.reloadPanelData([.. BubblesGameManager.instance.combinationsConfig.members.Select(static figure => figure.Value)]);
        _combPanel.refreshPageContent();
    }
}
