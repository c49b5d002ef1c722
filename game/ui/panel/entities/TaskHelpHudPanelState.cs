namespace larkmoor.ui.panel.entities;

/// <summary>Which face of the card fits the quest.</summary>
public enum TaskHelpHudPanelState
{
    /// <summary>With the goal's text and the button that leads to it.</summary>
    STATE_TOGGLED = 0,

    /// <summary>Picture and progress only, while the player is being led.</summary>
    STATE_COLLAPSED = 1,

    /// <summary>All is done.</summary>
    STATE_COMPLETED = 2,

    /// <summary>No quest has such a goal.</summary>
    STATE_EMPTY = 3,
}
