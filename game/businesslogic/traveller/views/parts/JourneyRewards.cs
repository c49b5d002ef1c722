namespace larkmoor.businesslogic.traveller.views.parts;

/// <summary>A row of rewards with its arrows, as all windows of the traveller have one.</summary>
internal sealed class JourneyRewards
{
    private readonly InfiniteScrollablePanelBase _list;

    /// <param name="inView">How many there are room for.</param>
    /// <param name="arrows">The left one, the right one, and what lies under each.</param>
    /// <param name="underArrows">How much of that is seen.</param>
    public JourneyRewards(UIWindow window, Type icon, int inView, Vec2 cell, IZephObject anchor, IZephObject[] arrows, float underArrows = 1)
    {
        _list = new(window, icon, Orientation.Horizontal, new Table(1, inView), 1, new Vec2(0, 0), cell, centerByOrientation: true);
        _list.attachPanel(anchor);
        _list.attachArrows(arrows[0], arrows[1]);
        _list.attachArrowsBackgrounds(arrows[2], arrows[3], underArrows, underArrows);
    }

    /// <param name="of">The journey, or the order, that brings them.</param>
    public void show(IReadOnlyList<object?> rewards, object of)
    {
        _list.reloadPanelData(rewards, of);
        _list.refreshPageContent();
    }

    public void toBeginning() => _list.resetPage();
}
