using engine.core.ui.controls.popupnotifications;
using engine.core.ui.utils;

namespace tamvikwrapper.popups;

/// <summary>A text without a background; a rim around its letters in the colour of the message.</summary>
public sealed class TamvikPopupNotificationsView : PopupNotificationsView
{
    private const float RIM = 0.7f;

    private ITextFieldZephObject? _textView;
    private string _text = "";
    private uint _color = 0xFF0000;

    public TamvikPopupNotificationsView() =>
        PopupLayout.load(view, "PopupNotificationsView", "windows/PopupNotifications.json", loaded =>
        {
            _textView = loaded.getChild<ITextFieldZephObject>("TextField");
            PopupLayout.elementOf(_textView!).Layout = Layout.Fitting;
            update();
        });

    public override bool isInitialized => _textView != null;
    public override float width => _textView == null ? 0 : PopupLayout.naturalWidth(_textView);

    public override void setText(string? text)
    {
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
        format.outline = new EffectStyle(RIM, RIM, $"#{_color & 0xFFFFFF:X6}");
        _textView.textFormat = format;
        _textView.text = _text;
    }
}
