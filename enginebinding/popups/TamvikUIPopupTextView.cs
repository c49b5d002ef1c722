/*
 * Shows either a title over a description or, when the title is null or empty, the description in
 * a centred field of its own. Texts may be set before the layout has loaded; setText and the load
 * callback both end in fit(), which chooses the fields, fills them and limits the width of the
 * background if a text is too wide.
 */
using engine.core.ui.controls.popuptext;

namespace tamvikwrapper.popups;

/// <summary>A bubble with a title over a description, or a wider one with the description alone in its middle.</summary>
public sealed class TamvikUIPopupTextView : UIPopupTextView
{
    private const int MAX_WIDTH1 = 450;
    private const int MAX_WIDTH2 = 700;

    private static readonly Layout FITTING = PopupLayout.around(Flow.Column, 20, 20, 20, 20);

    private ITextFieldZephObject? _centeredDescriptionTextView;
    private string? _titleText;
    private string? _descriptionText;

    public TamvikUIPopupTextView(string popupUrl)
    {
        view = PopupLayout.makeRoot("PopupViewRoot");
        PopupLayout.load(view, "UIPopupTextView", popupUrl, loaded =>
        {
            titleTextView = loaded.getChild<ITextFieldZephObject>("TitleText");
            descriptionTextView = loaded.getChild<ITextFieldZephObject>("DescriptionText");
            _centeredDescriptionTextView = loaded.getChild<ITextFieldZephObject>("CenteredDescriptionText");
            backView = loaded.getChild("Background");
            PopupLayout.elementOf(backView!).Layout = FITTING;
            fit();
        });
    }

    public override void setText(string? title, string? description)
    {
        // A first call with two nulls stops here too, as it equals the initial state; the load
        // callback runs fit() all the same.
        if (_titleText == title && _descriptionText == description)
            return;
        (_titleText, _descriptionText) = (title, description);
        fit();
    }

    private void fit()
    {
        // Assigned after the three text fields, so once it is there they are too.
        if (backView == null)
            return;
        bool hasTitle = !string.IsNullOrEmpty(_titleText);
        int greatest = hasTitle ? MAX_WIDTH1 : MAX_WIDTH2;
        // Must be | and not ||, because each show() also switches and fills its field; || would
        // skip the remaining fields after the first long text.
        bool isLong = show(titleTextView!, _titleText, hasTitle) | show(descriptionTextView!, _descriptionText, hasTitle)
            | show(_centeredDescriptionTextView!, _descriptionText, !hasTitle);
        // A long text with a title gives 450 + 16 = 466, without one 700 + 16 = 716. Null removes
        // an earlier limit, so that a short text after a long one shrinks the bubble again.
        PopupLayout.elementOf(backView).PreferredWidth = isLong ? greatest + 2 * PopupLayout.AIR : null;

        bool show(ITextFieldZephObject field, string? text, bool isShown)
        {
            field.activeInHierarchy = isShown;
            // A hidden field keeps its old text, which must not count towards the width.
            if (!isShown)
                return false;
            field.text = text ?? "";
            return PopupLayout.naturalWidth(field) >= greatest;
        }
    }
}
