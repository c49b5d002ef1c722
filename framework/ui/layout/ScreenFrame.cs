using engine.core.managers.seasons;

namespace engine.core.ui.layout;

/// <summary>
/// What a window has along the edges of the screen, whatever the screen's shape: a frame of four pieces that meet in the middle, and
/// elements that keep to a corner or an edge. Pieces of a season that isn't running are missing, and passed over.
/// </summary>
/// <param name="layout">The window's, as large as the screen that it was drawn for.</param>
public sealed class ScreenFrame(IZephObject layout)
{
    private readonly List<Place> _places = [];
    private readonly List<IZephObject> _trims = [];

    private readonly record struct Place(
        IZephObject element, ElementHorizontalPosition side, ElementVerticalPosition edge, float x, float y, bool isStretched = false);

    /// <summary>Keeps an element as far from the edges as the layout has it.</summary>
    public ScreenFrame pin(IZephObject? element, ElementHorizontalPosition side, ElementVerticalPosition edge) => pin(
        element, side, edge,
        side == ElementHorizontalPosition.LeftCorner
            ? UiLayoutHelper.calculateElementLeftPadding(element, layout) : UiLayoutHelper.calculateElementRightPadding(element, layout),
        edge == ElementVerticalPosition.TopCorner
            ? UiLayoutHelper.calculateElementTopPadding(element, layout) : UiLayoutHelper.calculateElementBottomPadding(element, layout));

    /// <param name="x">How far from its side; what the edge cuts off is less than 0.</param>
    /// <param name="y">How far from its edge.</param>
    public ScreenFrame pin(IZephObject? element, ElementHorizontalPosition side, ElementVerticalPosition edge, float x, float y)
    {
        if (element != null)
            _places.Add(new(element, side, edge, x, y));
        return this;
    }

    /// <summary>What the layout wears in the running seasons. The names of such elements end with the corner or edge that they keep to.</summary>
    public ScreenFrame dress() => dress(layout);

    /// <param name="wardrobe">Where what a season hangs up lies among other things, some of them in front of it.</param>
    public ScreenFrame dress(IZephObject wardrobe)
    {
        foreach (var trim in wardrobe.children)
        {
            if (trim.name.EndsWith("Season", StringComparison.Ordinal))
                dress(trim);
            else if (trim.name.Contains("Season", StringComparison.Ordinal))
                pinTrim(trim);
        }
        return this;
    }

    /// <summary>Names that speak of neither edge belong to the window's own frame, and stay there.</summary>
    private void pinTrim(IZephObject trim)
    {
        _trims.Add(trim);
        bool isTop = trim.name.Contains("Top", StringComparison.Ordinal);
        if (!isTop && !trim.name.Contains("Bottom", StringComparison.Ordinal))
            return;
        bool isItem = trim.name.Contains("Item", StringComparison.Ordinal);
        var side = trim.name.Contains("Left", StringComparison.Ordinal) || (isItem && trim.x < 0) ? ElementHorizontalPosition.LeftCorner
            : trim.name.Contains("Right", StringComparison.Ordinal) || isItem ? ElementHorizontalPosition.RightCorner : ElementHorizontalPosition.NotChange;
        var edge = isTop ? ElementVerticalPosition.TopCorner : ElementVerticalPosition.BottomCorner;
        if (isItem)
            pin(trim, side, edge);
        else
            pin(trim, side, edge, 0, 0);
    }

    /// <summary>The four pieces of a frame around the whole screen.</summary>
    /// <param name="air">How much room a picture has around what is painted on it.</param>
    public ScreenFrame around(IZephObject leftUp, IZephObject rightUp, IZephObject leftDown, IZephObject rightDown, float air = 0)
    {
        _places.Add(new(leftUp, ElementHorizontalPosition.LeftCorner, ElementVerticalPosition.TopCorner, -air, -air, true));
        _places.Add(new(rightUp, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner, -air, -air, true));
        _places.Add(new(leftDown, ElementHorizontalPosition.LeftCorner, ElementVerticalPosition.BottomCorner, -air, -air, true));
        _places.Add(new(rightDown, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.BottomCorner, -air, -air, true));
        return this;
    }

    /// <summary>Whenever the window comes up, and when the screen changes its shape.</summary>
    public void align()
    {
        foreach (var trim in _trims)
            trim.active = SeasonsManager.isShown(trim.name);
        foreach (var place in _places)
        {
            UiLayoutHelper.alignElementPosition(place.element, place.side, place.edge, place.x, place.y, useFixedSizePaddings: true);
            if (place.isStretched)
                UiLayoutHelper.stretchHorizontallyToParentCenter(place.element);
        }
    }
}
