using engine.core.ui.panel.bases;

namespace larkmoor.ui.panel;

/// <summary>The buttons of one bar: what each one does and says. One that has nothing to open stays hidden, whoever wants to show it.</summary>
internal sealed class HudButtons(HUDPanel panel)
{
    /// <summary>Around the text, and around the plaque for its shadow.</summary>
    private const float PLAQUE_MARGIN = 20;

    private readonly HashSet<IZephObject> _useless = [];

    public void add(IZephObject? button, string? hintKey, Align corner, Action? onClick)
    {
        if (button is null)
            return;
        if (onClick is null)
        {
            _useless.Add(button);
            button.active = false;
            return;
        }
        ButtonHelper.setupButton(button, (_, _, _) => onClick());
        if (hintKey != null)
            addHint(button, GameContext.text[hintKey], corner);
    }

    public void addWindow(IZephObject? button, string? hintKey, Align corner, string windowName, Func<ParametersCollection?>? parameters = null) =>
        add(button, hintKey, corner, LarkmoorWindowProvider.instance.has(windowName)
            ? () => LarkmoorWindowProvider.instance.showWindow(windowName, parameters?.Invoke())
            : null);

    /// <summary>Writes under a round button. The plaque grows when a text takes two lines.</summary>
    public static void label(IZephObject button, string text)
    {
        ButtonHelper.setupButtonLabel(button, text);
        if (button.findChildByName("Plaque") is { } plaque && button.findChildByName(ButtonHelper.DEFAULT_LABEL_NAME_FIELD) is { } field)
            plaque.height = Math.Max(plaque.height, field.boundsMaxSize.y + PLAQUE_MARGIN);
    }

    public bool isUseful(IZephObject button) => !_useless.Contains(button);

    public void show(IZephObject button, bool visible) => button.active = visible && isUseful(button);

    public void addHint(IZephObject element, string text, Align corner) =>
        GameContext.popupsController?.creatPopupText(element, text, corner, 0).attachPopup(panel.view);

    public void addHint(IZephObject element, Func<string> getText, Align corner, bool autoUpdate = false) =>
        GameContext.popupsController?.creatPopupText(element, getText, corner, autoUpdate, 0).attachPopup(panel.view);
}
