namespace larkmoor.ui.panel.entities;

/// <summary>Where the card stands: low on the screen, or under the energy while a drawer is open there.</summary>
public enum TaskHelpHudPanelAlign
{
    ALIGN_BOTTOM_CENTER = 0,
    ALIGN_TOP_CENTER = 1,
}
