namespace larkmoor.ui.panel;

/// <summary>Has no layout: whoever hides or shows the HUD panel by panel finds one at the left, too.</summary>
public sealed class GuiLeftPanel() : HUDPanel("GuiLeftPanel")
{
    public override string? guiPath => null;

    protected override void initPanel()
    {
    }
}
