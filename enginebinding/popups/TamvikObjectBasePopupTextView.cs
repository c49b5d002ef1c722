/*
 * Shows a header and a description on a background sized to fit them. The layout loads on its own
 * time, so the descriptor may come before or after it; both paths call fit(), which does nothing
 * until all three parts are there. fit() sets the texts first, then measures them, and sizes the
 * background last from the result.
 */
using engine.core.ui;
using engine.core.ui.controls.popuptext;
using engine.core.ui.utils;

namespace tamvikwrapper.popups;

/// <summary>A header over a description. Its origin is the upper left corner.</summary>
public sealed class TamvikObjectBasePopupTextView : ObjectBasePopupTextView
{
    private const float WIDTH = 300;
    private const float LEAST_WIDTH = 116;
    private const float BOTTOM = 25;

    private ObjectBasePopupDescriptor _descriptor;

    public TamvikObjectBasePopupTextView()
    {
        view = PopupLayout.makeRoot("ObjectBasePopupViewRoot");
        PopupLayout.load(view, "ObjectBasePopupView", "windows/ObjectBasePopupTextView.json", loaded =>
        {
            textHeader = loaded.getChild<ITextFieldZephObject>("TextFieldHeader");
            textDescription = loaded.getChild<ITextFieldZephObject>("TextFieldDescription");
            backView = loaded.getChild("hud_tooltip_bg");
            foreach (var text in (ITextFieldZephObject[])[textHeader!, textDescription!])
                UIAlignHelper.changeTextAlignForPersianLanguage(text, Align.MiddleRight);
            // Places each part by its upper left corner, with y growing upwards, so a part further
            // down has a negative y. The height in fit() counts on this.
            foreach (var part in (IZephObject[])[textHeader!, textDescription!, backView!])
                PopupLayout.elementOf(part).Pivot = new(0, 1);
            var description = PopupLayout.elementOf(textDescription!);
            (description.MinSize, description.Layout) = (new(LEAST_WIDTH, 0), Layout.Fitting);
            fit();
        });
    }

    public override void setDescriptor(ObjectBasePopupDescriptor descriptor)
    {
        if (_descriptor == descriptor)
            return;
        _descriptor = descriptor;
        fit();
    }

    private void fit()
    {
        if (backView == null || textHeader == null || textDescription == null)
            return;
        textHeader.text = _descriptor.headerText?.TrimEnd() ?? "";
        textDescription.text = _descriptor.descText ?? "";
        // As wide as what it says, up to where lines are broken.
        var description = PopupLayout.elementOf(textDescription);
        // The width of the last text has to go first, or it could wrap the new one while it is
        // measured.
        description.PreferredWidth = null;
        // The wider text decides, plus 1 to spare. Widths of 80 and 150 give 151, 40 and 60 give
        // the least 116, and 500 gives 300, where the description wraps.
        description.PreferredWidth = Math.Clamp(Math.Max(PopupLayout.naturalWidth(textHeader), PopupLayout.naturalWidth(textDescription)) + 1, LEAST_WIDTH, WIDTH);
        textHeader.width = description.PreferredWidth.Value;
        // The left margin is repeated on the right: x = 12 and a width of 200 give 224.
        backView.width = textDescription.x + textDescription.width + textDescription.x;
        // Subtracting the negative y adds the room above the description: y = -40 and a height of
        // 60 give 60 + 40 + 25 = 125.
        backView.height = textDescription.height - textDescription.y + BOTTOM;
    }
}
