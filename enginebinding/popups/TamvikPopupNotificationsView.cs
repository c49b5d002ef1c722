/*
 * Shows a short message in a given colour, with a ground behind it when it holds words. setText
 * and setColor store their value and call update(), which writes both to the field together;
 * before the layout has come it returns early, and the load callback applies what was stored.
 */
using engine.core.ui.controls.popupnotifications;
using engine.core.ui.utils;

namespace tamvikwrapper.popups;

/// <summary>A text with a rim around its letters in the colour of the message. Words lie on a quiet ground, or one couldn't read them over a farm, and so does "+ 3" below a counter.</summary>
public sealed class TamvikPopupNotificationsView : PopupNotificationsView
{
    private const float RIM = 0.7f;
    private const float LINE = 30;
    private const float GROUND = 6;

    private static readonly Layout FITTING = PopupLayout.around(Flow.Row, 16, 3, 16, 3);

    private ITextFieldZephObject? _textView;
    private Picture? _ground;
    private string _text = "";
    private uint _color = 0xFF0000;

    public TamvikPopupNotificationsView() =>
        PopupLayout.load(view, "PopupNotificationsView", "windows/PopupNotifications.json", loaded =>
        {
            _textView = loaded.getChild<ITextFieldZephObject>("TextField");
            PopupLayout.elementOf(_textView!).Layout = Layout.Fitting;
            // A layout without "Ground", or with something there that is no Picture, leaves this
            // null, and the steps on it are skipped.
            _ground = loaded.findChildByName("Ground")?.rawData as Picture;
            _ground?.Layout = FITTING;
            update();
        });

    public override bool isInitialized => _textView != null;
    public override float width => _textView == null ? 0 : PopupLayout.naturalWidth(_textView);

    /// <summary>
    /// Never less than 36, even before loading: 6 + 30. A text 50 high gives 56.
    /// </summary>
    public override float height => GROUND + (_textView == null ? LINE : Math.Max(LINE, PopupLayout.naturalHeight(_textView)));

    public override void setText(string? text)
    {
        // Null keeps the last text; an empty string clears it.
        if (text == null)
            return;
        _text = text;
        update();
    }

    public override void setColor(uint color)
    {
        _color = color;
        update();
    }

    private void update()
    {
        if (_textView is not { textFormat: { } format })
            return;
        // The mask drops everything above the lower 24 bits, and X6 fills up with zeros:
        // 0xFF0000FF becomes #0000FF.
        format.outline = new EffectStyle(RIM, RIM, $"#{_color & 0xFFFFFF:X6}");
        _textView.textFormat = format;
        _textView.text = _text;
        // One letter or space is enough: "+ 3" gets the ground for its spaces, "+3" doesn't.
        _ground?.Shown = _text.Any(static sign => char.IsLetter(sign) || sign == ' ');
    }
}
