namespace engine.core.ui.managers;

/// <summary>The picture beside the pointer that tells what a click will do.</summary>
public class CursorManager
{
    public static CursorManager instance => GameRoot.single<CursorManager>();

    /// <param name="type">A name of the cursor table, or none to take the picture away.</param>
    /// <param name="offsetX">From the pointer, in units of the interface.</param>
    /// <param name="offsetY">Likewise.</param>
    public virtual void setActionCursor(string? type, float offsetX = 0, float offsetY = 0)
    {
    }
}
