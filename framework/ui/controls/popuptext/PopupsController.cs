namespace engine.core.ui.controls.popuptext;

/// <summary>Makes popups, and knows the one popup text and popup button list that show at a time.</summary>
public abstract class PopupsController
{
    public abstract PopupText creatPopupText(IZephObject? overObject, string text, Align align, float showDelay);
    public abstract PopupText creatPopupText(IZephObject? overObject, Func<string>? getText, Align align, bool autoUpdate, float showDelay);

    /// <summary>Forgets the views of popups that are kept for the next ones.</summary>
    public virtual void clearCaches()
    {
    }

    /// <summary>Hides the popup texts that are shown now.</summary>
    public virtual void hideActive()
    {
    }
}
