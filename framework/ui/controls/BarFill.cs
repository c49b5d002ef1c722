namespace engine.core.ui.controls;

/// <summary>A bar that grows from its left end.</summary>
public static class BarFill
{
    /// <param name="part">From 0 to 1.</param>
    public static void fillTo(this IZephObject bar, float fullWidth, float part)
    {
        bar.active = part > 0;
        bar.width = lengthOf(bar, fullWidth * Math.Clamp(part, 0, 1));
    }

    /// <summary>Its ends are round, with air around them. A shorter bar than a drop would squeeze both, and stand beside its track.</summary>
    public static float lengthOf(IZephObject bar, float length) => length > 0 ? Math.Max(length, bar.height) : 0;
}
