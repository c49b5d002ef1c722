namespace engine.core.ui.controls.popupnotifications;

/// <summary>Short texts that rise from a point of the screen and fade.</summary>
public static class PopupNotifications
{
    public static void CreateAndShow(string text, float x, float y, IZephObject parent, uint color, float time)
    {
    }

    /// <summary>Takes the place of the one that is shown.</summary>
    public static void CreateAndShowSingle(string text, float x, float y, IZephObject parent, uint color, float time)
    {
    }
}
