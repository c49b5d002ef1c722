namespace engine.core.ui.controls.popupnotifications;

/// <summary>How one floating notification looks. Texts that come before its layout wait for it.</summary>
public abstract class PopupNotificationsView() : UIEntity("PopupNotificationsViewRoot")
{
    public abstract bool isInitialized { get; }

    /// <summary>Of the text; 0 until it is there.</summary>
    public abstract float width { get; }

    /// <summary>Of the text and the ground that it may lie on.</summary>
    public abstract float height { get; }

    public abstract void setText(string? text);

    /// <param name="color">0xRRGGBB, of the rim around the letters.</param>
    public abstract void setColor(uint color);
}
