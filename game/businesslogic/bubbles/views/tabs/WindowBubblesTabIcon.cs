using larkmoor.ui.controls.tabs;

namespace larkmoor.businesslogic.bubbles.views.tabs;

/// <summary>A tab of the game's help.</summary>
public sealed class WindowBubblesTabIcon : LarkmoorWindowSimpleTabIcon
{
    public override string resourceClass => "WindowBubblesTabIcon";
}
