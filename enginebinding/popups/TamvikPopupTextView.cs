using engine.core.ui.controls.popuptext;

namespace tamvikwrapper.popups;

/// <summary>A bubble that is as large as its text. A long text wraps.</summary>
public class TamvikPopupTextView : PopupTextView
{
    private static readonly Layout FITTING = PopupLayout.around(Flow.Row, 13, 13, 13, 18);

    private readonly int _maxWidth;
    private string? _text;

    public TamvikPopupTextView(string popupUrl, int maxWidth)
    {
        _maxWidth = maxWidth;
        view = PopupLayout.makeRoot("PopupViewRoot");
        PopupLayout.load(view, "PopupView", popupUrl, loaded =>
        {
            textView = loaded.getChild<ITextFieldZephObject>("TextField");
            backView = loaded.getChild("back");
            PopupLayout.elementOf(backView!).Layout = FITTING;
            fit();
        });
    }

    /// <summary>An unchanged text costs nothing, so it may come in every frame.</summary>
    public override void setText(string? text)
    {
        if (_text == text)
            return;
        _text = text;
        fit();
    }

    private void fit()
    {
        if (textView == null || backView == null)
            return;
        textView.text = _text ?? "";
        PopupLayout.elementOf(backView).PreferredWidth = PopupLayout.naturalWidth(textView) >= _maxWidth ? _maxWidth + 2 * PopupLayout.AIR : null;
    }
}
