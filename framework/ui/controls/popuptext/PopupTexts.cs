namespace engine.core.ui.controls.popuptext;

/// <summary>The popup texts of a window or an icon, one for each of its controls.</summary>
internal sealed class PopupTexts
{
    private readonly Dictionary<IZephObject, PopupText> _popups = new(ReferenceEqualityComparer.Instance);

    public bool isDisplayed(IZephObject control) => _popups.TryGetValue(control, out var popup) && popup.isDisplayed;

    public void showAtOnce(IZephObject control)
    {
        if (_popups.TryGetValue(control, out var popup))
            popup.showAtOnce();
    }

    /// <summary>Windows say anew what their controls are at every refresh, also while somebody reads it.</summary>
    public void set(IZephObject control, PopupText popup)
    {
        popup.attachPopup(UIContext.popups);
        if (_popups.TryGetValue(control, out var former))
            popup.replace(former);
        _popups[control] = popup;
    }

    public void reset(IZephObject control)
    {
        if (_popups.Remove(control, out var popup))
            popup.destroy();
    }

    public void destroy()
    {
        foreach (var popup in _popups.Values)
            popup.destroy();
        _popups.Clear();
    }
}
