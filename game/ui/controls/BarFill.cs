namespace larkmoor.ui.controls;

/// <summary>A bar that grows from its left end.</summary>
public static class BarFill
{
    /// <summary>Its rounded ends need so much room.</summary>
    private const float SHORTEST = 14;

    /// <param name="part">From 0 to 1.</param>
    public static void fillTo(this IZephObject bar, float fullWidth, float part)
    {
        bar.active = part > 0;
        bar.width = Math.Max(fullWidth * Math.Clamp(part, 0, 1), SHORTEST);
    }
}
