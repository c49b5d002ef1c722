namespace larkmoor.ui.windows;

/// <summary>A window as large as the screen, in a frame whose four pieces meet in the middle.</summary>
public abstract class FramedWindow : UIWindow
{
    [Element] private readonly IZephObject TopLeftBackground = null!;
    [Element] private readonly IZephObject TopRightBackground = null!;
    [Element] private readonly IZephObject BottomLeftBackground = null!;
    [Element] private readonly IZephObject BottomRightBackground = null!;

    /// <summary>Puts up the frame. What else keeps to an edge of the screen is pinned to it.</summary>
    /// <param name="air">How much room its pictures have around what is painted on them.</param>
    protected ScreenFrame frame(float air = 0) => screenFrame.around(TopLeftBackground, TopRightBackground, BottomLeftBackground, BottomRightBackground, air);
}
