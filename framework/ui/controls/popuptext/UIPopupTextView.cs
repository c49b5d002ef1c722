namespace engine.core.ui.controls.popuptext;

/// <summary>A bubble with a title and a description, or with a description alone.</summary>
public abstract class UIPopupTextView : PopupView
{
    public IZephObject? backgroundView => backView;
    public ITextFieldZephObject? titleTextView { get; protected set; }
    public ITextFieldZephObject? descriptionTextView { get; protected set; }

    public abstract void setText(string? title, string? description);
}
