namespace engine.core.ui.controls.popuptext;

/// <summary>A bubble that says what a map object is.</summary>
public abstract class ObjectBasePopupTextView : PopupView
{
    public ITextFieldZephObject? textHeader { get; protected set; }
    public ITextFieldZephObject? textDescription { get; protected set; }

    public abstract void setDescriptor(ObjectBasePopupDescriptor descriptor);
}
