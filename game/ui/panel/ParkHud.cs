namespace larkmoor.ui.panel;

/// <summary>What both bars of the winter park do with their buttons.</summary>
internal sealed class ParkHud(HUDPanel panel)
{
    public HudButtons buttons { get; } = new(panel);

    public void open(IZephObject button, string? hintKey, string window) => buttons.addWindow(button, hintKey, Align.LowerLeft, window);

    /// <summary>Leads to the shelf of a currency.</summary>
    public void shop(IZephObject button, string hintKey, string department) =>
        buttons.addWindow(button, hintKey, Align.LowerLeft, LarkmoorWindowProvider.FirUniversalShopWindow, () => new() { ["department"] = department });

    public void hint(IZephObject element, Func<string> getText) => buttons.addHint(element, getText, Align.LowerLeft);
}
