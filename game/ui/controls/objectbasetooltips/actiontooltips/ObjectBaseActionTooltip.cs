namespace larkmoor.ui.controls.objectbasetooltips.actiontooltips;

/// <summary>A panel over a map object that offers something to press. It springs open under the finger.</summary>
public abstract class ObjectBaseActionTooltip : ObjectBaseTooltip
{
    /// <summary>What the counters take of the screen, from its upper edge.</summary>
    private const float TOP_BAR = 84;

    /// <summary>What the buttons take, from its lower edge.</summary>
    private const float BOTTOM_BAR = 112;

    /// <summary>The middle of every round button at a side lies within it.</summary>
    private const float SIDE_BAR = 100;

    /// <summary>A panel that reaches less far to a side meets no button there.</summary>
    private const float WIDEST_BUTTON = 160;

    /// <summary>What stays free between a panel and the screen's edge.</summary>
    private const float RIM = 8;

    /// <summary>So far beyond the edge an object's foot may lie while one still sees and taps it.</summary>
    private const float HALF_HOUSE = 120;

    /// <summary>Nothing that one has to read or press may lie below it.</summary>
    protected static float lowestFree => -GameContext.resolutionProvider.screenScaleHeight * 0.5f + BOTTOM_BAR;

    protected override IZephObject parent => UIContext.actionTooltips;

    /// <summary>
    /// A row of buttons stands above the object, but never under the bar at the top of the screen. Where the object itself is
    /// that high up, the whole panel comes down with the row.
    /// </summary>
    /// <param name="row">The buttons.</param>
    /// <param name="x">Wanted place over the object's foot.</param>
    /// <param name="y">Wanted place over the object's foot.</param>
    /// <param name="reach">From the row's place to its upper edge.</param>
    protected void placeRow(IZephObject row, float x, float y, float reach)
    {
        float edge = GameContext.resolutionProvider.screenScaleHeight * 0.5f;
        float room = edge - TOP_BAR - reach - view.y;
        if (view.y < edge)
        {
            y = Math.Min(y, Math.Max(room, 0));
            view.y += Math.Min(room, 0);
        }
        row.setPosition(x, y, 0);
    }

    /// <summary>Beside the screen's edge the whole panel moves inwards, if it must.</summary>
    /// <param name="width">Of the whole panel.</param>
    /// <param name="bottom">Its lower edge over the object's foot.</param>
    /// <param name="top">Its upper edge over the object's foot.</param>
    /// <returns>How far to the right of its object the panel stands.</returns>
    protected float moveInwards(float width, float bottom, float top)
    {
        float foot = view.x;
        view.x = nearestInSight(foot, width, view.y + bottom, view.y + top);
        return view.x - foot;
    }

    /// <summary>Where something must stand so that the screen's edge doesn't cut it off, nor a button there cover it. Mostly that is where it wants to.</summary>
    protected static float nearestInSight(float x, float width, float bottom, float top)
    {
        float side = GameContext.resolutionProvider.screenScaleWidth * 0.5f, half = width * 0.5f;
        if (Math.Abs(x) >= side + HALF_HOUSE)
            return x;
        float left = half - roomAt(-1), right = roomAt(1) - half;
        return left < right ? Math.Clamp(x, left, right) : (left + right) * 0.5f;

        float roomAt(int sign) => sign * x + half < side - WIDEST_BUTTON ? side : seenOf(UIContext.gui)
            .Select(part => (part, at: UIContext.gui.globalToLocal(part.getWorldPosition())))
            .Where(it => sign * it.at.x > side - SIDE_BAR && it.at.y + it.part.height * 0.5f > bottom + RIM && it.at.y - it.part.height * 0.5f < top)
            .Select(it => sign * it.at.x - it.part.width * 0.5f)
            .Append(side - RIM).Min();
    }

    /// <summary>Pictures and texts, and not what only holds them together.</summary>
    private static IEnumerable<IZephObject> seenOf(IZephObject part) =>
        !part.active ? [] : part.children.Count > 0 ? part.children.SelectMany(seenOf) : part.width > 0 ? [part] : [];

    protected override void startTooltipAnimation()
    {
        if (UIContext.currentBottomHUD is { unfolded: { } strip } bar && seenOf(rootView!).Any(part => meets(part, strip)))
            bar.fold(); // what he has asked for now would lie behind it
        springOpen();
    }

    private static bool meets(IZephObject part, IZephObject other)
    {
        var (x, y, _) = UIContext.gui.globalToLocal(part.getWorldPosition()) - UIContext.gui.globalToLocal(other.getWorldPosition());
        return Math.Abs(x) * 2 < part.width + other.width && Math.Abs(y) * 2 < part.height + other.height;
    }
}
