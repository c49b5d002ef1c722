/*
 * Puts a clickable icon straight into the game's UI scene instead of the window's own tree, so
 * whoever made it has to call leave to take it down again.
 */
namespace engine.core.ui.windows.bases;

/// <summary>The button in the corner of a window that writes to the support about it.</summary>
public class BugReportButtonIcon(string windowName, float alignmentIconY, float alignmentIconX) : GameItemIconBase
{
    public const float ICON_X = 610;
    public const float ICON_Y = -250;

    private IZephObject? container;

    /// <summary>The button stands in its place.</summary>
    public event Action? onInitIcon;

    protected override void initResourcesIcon()
    {
        if (loadedView?.findChildByName("BugReportButton") is { } button)
            ButtonHelper.setupButton(button, ask);
        // The container doubles as the mark that the view is attached: a repeated call only places
        // it and reports again.
        if (container is null)
        {
            container = UIContext.gameUIScene;
            container.addChild(view);
            view.active = true;
        }
        (view.x, view.y) = (alignmentIconX, alignmentIconY);
        onInitIcon?.Invoke();
    }

    public void leave()
    {
        container?.removeChild(view);
        container = null;
        // Listeners are dropped too, so one that wants to hear of a later placing must subscribe
        // again.
        onInitIcon = null;
    }

    private void ask()
    {
        var texts = GameContext.text;
        MessageBoxUtil.showAsk(
            texts["descriptionBugReportBtn"], texts["btnOk"], () => GameContext.apiManager.platform.openSupportCenterFromWindow(windowName),
            texts["btnCancel"]);
    }
}
