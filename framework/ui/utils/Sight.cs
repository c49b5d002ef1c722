namespace engine.core.ui.utils;

public static class Sight
{
    /// <summary>Whether it is shown, with all in which it lies.</summary>
    public static bool isInSight(this IZephObject element)
    {
        for (IZephObject? shown = element; shown != null; shown = shown.parent)
        {
            if (!shown.active)
                return false;
        }
        return true;
    }
}
