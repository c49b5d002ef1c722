/*
 * Sets a view's width, height or both from the screen size, at once and again on every resize.
 */
namespace engine.core.ui.panel;

/// <summary>Keeps a list as wide or as high as the screen.</summary>
internal static class FullScreenFit
{
    public static void keep(IZephObject view, bool byX, bool byY, int paddingX, int paddingY, Action onChanged)
    {
        if (!byX && !byY)
            return;
        fit();
        GameContext.resolutionProvider.onResize += onResize;

        void onResize()
        {
            // The subscription ends here, at the first resize after the view's destruction.
            if (view.destroyed)
            {
                GameContext.resolutionProvider.onResize -= onResize;
                return;
            }
            fit();
            // Comes after the fit, because the list's rebinding reads the new width for its
            // arrows.
            onChanged();
        }

        void fit()
        {
            if (byX)
                view.width = GameContext.resolutionProvider.screenScaleWidth - 2 * paddingX;
            if (byY)
                view.height = GameContext.resolutionProvider.screenScaleHeight - 2 * paddingY;
        }
    }
}
