namespace engine.core.ui.controls.popuptext;

/// <summary>A text beside the pointer while that rests on an object.</summary>
public abstract class PopupText
{
    public virtual bool isDisplayed => false;

    public virtual void attachPopup(IZephObject? container)
    {
    }

    public virtual void destroy()
    {
    }
}
