/*
 * Fits and shows the tab's text on refresh, and on a click either selects the tab or, if it is
 * locked, tells the reason in a dialog.
 */
namespace larkmoor.ui.controls.tabs;

/// <summary>A tab that a click opens, or that says why it can't.</summary>
public class LarkmoorWindowSimpleTabIcon : WindowSimpleTabIcon
{
    public override void onRefresh()
    {
        resizeContent();
        showText();
        if (TabDataEntity is null)
            Log.w("No data passed to WindowTabIcon.", LogTag.UI);
    }

    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        // The tab's own message goes before the text under lockedTextKey. A tab without data
        // counts as not locked.
        if (TabDataEntity is { locked: true } tab)
            (GameContext.windowsManager.windowProvider as LarkmoorWindowProvider)?.showDidozoDialogWindow(tab.getLockedMessage?.Invoke() ?? GameContext.text[tab.lockedTextKey]);
        else
            selectWithSound();
    }
}
