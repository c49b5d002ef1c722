namespace engine.core.ui.utils;

/// <summary>What can't be had or done just now lies in the dark.</summary>
public static class Shade
{
    public static void shade(this IZephObject view, bool isDark, uint color)
    {
        if (isDark)
            view.applyColorFilter(color);
        else
            view.removeColorFilter();
    }
}
