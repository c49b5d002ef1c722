namespace larkmoor.ui.panel;

/// <summary>The buttons of one bar: what each one does and says. One whose feature isn't there stays hidden, whoever wants to show it.</summary>
internal sealed class HudButtons(HUDPanel panel)
{
    /// <summary>Around the text, and around the plaque for its shadow.</summary>
    private const float PLAQUE_MARGIN = 20;

    private readonly Dictionary<IZephObject, FeatureButton> _features = [];

    private sealed class FeatureButton(IZephObject? badge, HudButton? feature)
    {
        public readonly IZephObject? badge = badge;
        public readonly HudButton? feature = feature;

        /// <summary>The panel has room for it now.</summary>
        public bool isWanted = true;
    }

    public void add(IZephObject button, string? hintKey, Align corner, Action onClick)
    {
        ButtonHelper.setupButton(button, onClick);
        if (hintKey != null)
            addHint(button, GameContext.text[hintKey], corner);
    }

    public void addWindow(IZephObject button, string? hintKey, Align corner, string windowName, Func<ParametersCollection?>? parameters = null) =>
        add(button, hintKey, corner, () => LarkmoorWindowProvider.instance.showWindow(windowName, parameters?.Invoke()));

    // ---- features ----

    /// <summary>Gives a button to the feature that it is named for. Tells whether there is one.</summary>
    /// <param name="badge">The red badge that counts its news, if it has one.</param>
    public bool addFeature(IZephObject button, Align corner, IZephObject? badge = null)
    {
        var feature = GameFeatures.instance.buttonAt(button.name);
        _features[button] = new FeatureButton(badge, feature);
        badge?.active = false;
        if (feature != null)
        {
            add(button, feature.hint, corner, feature.open);
            if (feature.label != null)
                label(button, GameContext.text[feature.label]);
        }
        refresh(button);
        return feature != null;
    }

    /// <summary>What the panel has to say about a feature's button. The feature decides with it.</summary>
    public void show(IZephObject button, bool isWanted)
    {
        _features[button].isWanted = isWanted;
        refresh(button);
    }

    /// <summary>Shows what is open to the player by now, and what is new in it.</summary>
    public void refresh()
    {
        foreach (var button in _features.Keys)
            refresh(button);
    }

    private void refresh(IZephObject button)
    {
        var it = _features[button];
        button.active = it is { isWanted: true, feature.isOpen: true };
        if (it is { badge: { } badge, feature: { } feature } && (feature.news ?? (object?)feature.sign) != null)
            showText(badge, !button.active ? null : feature.news?.Invoke() is > 0 and var count ? text(count) : feature.sign?.Invoke());
    }

    /// <summary>A badge that counts nothing stays away.</summary>
    public static void showCount(IZephObject badge, int count) => showText(badge, count > 0 ? text(count) : null);

    private static void showText(IZephObject badge, string? shown)
    {
        badge.active = shown != null;
        findText(badge)?.text = shown ?? "";
    }

    private static string text(int count) => count.ToString(CultureInfo.InvariantCulture);

    private static ITextFieldZephObject? findText(IZephObject element) =>
        element.children.Select(child => child as ITextFieldZephObject ?? findText(child)).FirstOrDefault(text => text != null);

    /// <summary>The button behind which an item is kept.</summary>
    public IZephObject? dropTarget(string itemName) =>
        _features.FirstOrDefault(pair => pair.Key.active && pair.Value.feature!.takes.Contains(itemName)).Key;

    // ---- texts ----

    /// <summary>Writes under a round button. The plaque grows when a text takes two lines.</summary>
    public static void label(IZephObject button, string text)
    {
        ButtonHelper.setupButtonLabel(button, text);
        if (button.findChildByName("Plaque") is not { } plaque || button.findChildByName(ButtonHelper.DEFAULT_LABEL_NAME_FIELD) is not { } field)
            return;
        plaque.height = Math.Max(plaque.height, field.boundsMaxSize.y + PLAQUE_MARGIN);
        field.onMouseOver += static _ => { }; // so that it takes the pointer where it hangs out below the button
    }

    public void addHint(IZephObject element, string text, Align corner) =>
        GameContext.popupsController?.creatPopupText(element, text, corner, 0).attachPopup(panel.view);

    public void addHint(IZephObject element, Func<string> getText, Align corner, bool autoUpdate = false) =>
        GameContext.popupsController?.creatPopupText(element, getText, corner, autoUpdate, 0).attachPopup(panel.view);
}
