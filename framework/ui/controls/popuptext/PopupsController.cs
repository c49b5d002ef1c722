namespace engine.core.ui.controls.popuptext;

/// <summary>The one popup text and popup button list that show at a time.</summary>
public abstract class PopupsController
{
    /// <summary>Hides the popup texts that are shown now.</summary>
    public virtual void hideActive()
    {
    }
}
