namespace engine.core.ui.controls.popupnotifications;

/// <summary>How one floating notification looks.</summary>
public abstract class PopupNotificationsView
{
    public IZephObject? view { get; protected set; }
    public abstract void setText(string? text);
    public abstract void setColor(uint color);
}
