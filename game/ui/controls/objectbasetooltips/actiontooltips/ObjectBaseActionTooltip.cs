namespace larkmoor.ui.controls.objectbasetooltips.actiontooltips;

/// <summary>A panel over a map object that offers something to press. It springs open under the finger.</summary>
public abstract class ObjectBaseActionTooltip : ObjectBaseTooltip
{
    /// <summary>What the counters take of the screen, from its upper edge.</summary>
    private const float TOP_BAR = 84;

    /// <summary>What the buttons take, from its lower edge.</summary>
    private const float BOTTOM_BAR = 112;

    /// <summary>What the round buttons take at each side, where there are some.</summary>
    private const float SIDE_BAR = 100;

    /// <summary>Between a panel and the edge of the screen.</summary>
    private const float RIM = 8;

    /// <summary>From an object's foot to the end of what stands below it.</summary>
    private const float BELOW_FOOT = 120;

    /// <summary>So far beyond the edge an object's foot may lie while one still sees and taps it.</summary>
    private const float HALF_HOUSE = 120;

    /// <summary>Nothing that one has to read or press may lie below it.</summary>
    protected static float lowestFree => -GameContext.resolutionProvider.screenScaleHeight * 0.5f + BOTTOM_BAR;

    protected override IZephObject parent => UIContext.actionTooltips;

    /// <summary>
    /// A row of buttons stands above the object, but never under the bar at the top of the screen. Where the object itself is
    /// that high up, the whole panel comes down with the row. Beside the edge it moves
    /// inwards, so far that it is neither cut off nor under a button.
    /// </summary>
    /// <param name="row">The buttons.</param>
    /// <param name="x">Wanted place over the object's foot.</param>
    /// <param name="y">Wanted place over the object's foot.</param>
    /// <param name="reach">From the row's place to its upper edge.</param>
    /// <param name="width">Of the whole panel.</param>
    /// <returns>How far to the right of its object the panel stands.</returns>
    protected float placeRow(IZephObject row, float x, float y, float reach, float width)
    {
        var screen = GameContext.resolutionProvider;
        float edge = screen.screenScaleHeight * 0.5f;
        float room = edge - TOP_BAR - reach - view.y;
        if (view.y < edge)
        {
            y = Math.Min(y, Math.Max(room, 0));
            view.y += Math.Min(room, 0);
        }
        row.setPosition(x, y, 0);
        float side = screen.screenScaleWidth * 0.5f, foot = view.x;
        if (Math.Abs(foot) < side + HALF_HOUSE)
        {
            view.x = within(side - RIM);
            if (Math.Abs(view.x) + width * 0.5f > side - SIDE_BAR && isUnder(UIContext.gui, width * 0.5f, Math.Max(view.y - BELOW_FOOT, lowestFree), view.y + y + reach))
                view.x = within(side - SIDE_BAR);
        }
        return view.x - foot;

        float within(float edge)
        {
            float furthest = Math.Max(edge - width * 0.5f, 0);
            return Math.Clamp(foot, -furthest, furthest);
        }
    }

    /// <summary>Whether a button at a side of the screen lies over the panel. Those above and below have room of their own.</summary>
    private bool isUnder(IZephObject part, float halfWidth, float low, float high)
    {
        if (!part.active)
            return false;
        if (part.children.Count > 0)
            return part.children.Any(child => isUnder(child, halfWidth, low, high));
        var (x, y, _) = parent.globalToLocal(part.getWorldPosition());
        float halfHeight = part.height * 0.5f;
        bool isAtSide = y > lowestFree && y < GameContext.resolutionProvider.screenScaleHeight * 0.5f - TOP_BAR;
        return isAtSide && part.width > 0 && halfHeight > 0
            && Math.Abs(x - view.x) < halfWidth + part.width * 0.5f && y + halfHeight > low && y - halfHeight < high;
    }

    protected override void startTooltipAnimation() => springOpen();
}
