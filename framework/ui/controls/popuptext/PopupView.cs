namespace engine.core.ui.controls.popuptext;

/// <summary>
/// How a popup looks: a root that the popup moves, and a background that fits the content and tells the size. It is there
/// once its layout has arrived.
/// </summary>
public abstract class PopupView
{
    public IZephObject view { get; protected set; } = null!;
    public IZephObject? backView { get; protected set; }
    public bool isInitialized => backView != null;
}
