namespace engine.core.ui.controls.popuptext;

/// <summary>A bubble with one text.</summary>
public abstract class PopupTextView : PopupView
{
    public ITextFieldZephObject? textView { get; protected set; }

    public abstract void setText(string? text);
}
