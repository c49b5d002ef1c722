namespace engine.core.ui.controls.popuptext;

/// <summary>How the popup text of a map object looks.</summary>
public abstract class ObjectBasePopupTextView
{
    public IZephObject? view { get; protected set; }
    public ITextFieldZephObject? textHeader { get; protected set; }
    public ITextFieldZephObject? textDescription { get; protected set; }
    public IZephObject? backView { get; protected set; }
}
