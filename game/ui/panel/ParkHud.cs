namespace larkmoor.ui.panel;

/// <summary>What both bars of the winter park do with their buttons. One whose window isn't there stays away by itself.</summary>
internal sealed class ParkHud(HUDPanel panel)
{
    /// <summary>Whether something on the order board can be handed in, and whether something on it is new.</summary>
    public static Func<(bool isDone, bool isNew)> board { get; set; } = static () => (false, false);

    public HudButtons buttons { get; } = new(panel);

    public static bool isThere(string window) => GameFeatures.instance.windows.ContainsKey(window);

    public void open(IZephObject button, string? hintKey, string window, Action? way = null)
    {
        button.active = isThere(window);
        buttons.add(button, hintKey, Align.LowerLeft, way ?? (() => LarkmoorWindowProvider.instance.showWindow(window)));
    }

    /// <summary>Leads to the shelf of a currency.</summary>
    public void shop(IZephObject button, string hintKey, string department) => open(button, hintKey, LarkmoorWindowProvider.FirUniversalShopWindow, () =>
        LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.FirUniversalShopWindow, new ParametersCollection { ["department"] = department }));

    public void hint(IZephObject element, Func<string> getText) => buttons.addHint(element, getText, Align.LowerLeft);
}
