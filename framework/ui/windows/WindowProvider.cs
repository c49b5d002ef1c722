using engine.core.ui.panel.bases;
using engine.core.ui.windows.bases;

namespace engine.core.ui.windows;

/// <summary>The front door for windows: by name, with parameters.</summary>
public abstract class WindowProvider
{
    protected Dictionary<string, Func<UIWindow>> windowCreators { get; } = [];

    public abstract HUDPanel createTopHUDPanel();
    public abstract HUDPanel createBottomHomeHUDPanel();
    public abstract HUDPanel createBottomFriendHUDPanel();
    public abstract HUDPanel createBottomLocationHUDPanel();
    public abstract HUDPanel createLeftHUDPanel();
    public abstract HUDPanel createRightHUDPanel();
    public abstract HUDPanel createTaskHelpHudPanel();
    public abstract List<string> preloadingWindowNamesList { get; }

    /// <summary>A new window, or none for an unknown name.</summary>
    public UIWindow? GetInstanceByName(string name) => windowCreators.GetValueOrDefault(name)?.Invoke();

    public void showWindow(string windowName, ParametersCollection? wndParams = null)
    {
    }

    public void closeWindow(string windowName)
    {
    }
}
