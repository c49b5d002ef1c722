namespace engine.core.ui.utils;

/// <summary>What can't be had or done just now lies in the dark.</summary>
public static class Shade
{
    private const uint NOT_READY = 0xDCDCDC;

    public static void shade(this IZephObject view, bool isDark, uint color)
    {
        if (isDark)
            view.applyColorFilter(color);
        else
            view.removeColorFilter();
    }

    /// <summary>Grey is a button that does nothing yet, or will only say what is still missing. Those of wood are at work.</summary>
    public static void showReady(this IZephObject button, bool isReady)
    {
        button.shade(!isReady, NOT_READY);
        if (isReady)
            (button as IImageZephObject)?.deleteGreyFilter();
        else
            (button as IImageZephObject)?.applyGreyFilter();
    }
}
