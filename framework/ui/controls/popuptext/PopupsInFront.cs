namespace engine.core.ui.controls.popuptext;

/// <summary>The popups that were opened by a click, the last one of each kind.</summary>
public sealed class PopupsInFront
{
    private readonly Dictionary<Type, IClickPopup> _active = [];

    public static PopupsInFront instance => GameRoot.single<PopupsInFront>();

    /// <summary>Takes the place of the popup of its kind that was opened before.</summary>
    public void open(Type kind, IClickPopup popup)
    {
        hide(kind);
        _active[kind] = popup;
    }

    public void hide(Type kind) => _active.GetValueOrDefault(kind)?.hide();

    /// <returns>Whether there was any to see.</returns>
    public bool closeShown()
    {
        bool isAnyShown = _active.Values.Any(popup => popup.isDisplayed);
        hideAll();
        return isAnyShown;
    }

    public void hideAll()
    {
        foreach (var popup in _active.Values.ToArray())
            popup.hide();
    }

    /// <summary>A click on a control is for its own popup; all others close.</summary>
    public void hideForClickOn(IZephObject clicked)
    {
        if (_active.Count == 0)
            return;
        foreach (var popup in _active.Values.ToArray())
        {
            if (popup.clickObject != clicked)
                popup.hide();
        }
    }
}
