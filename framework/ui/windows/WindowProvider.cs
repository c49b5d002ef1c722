using engine.core.managers.dialogs;

namespace engine.core.ui.windows;

/// <summary>The front door for windows: by name, with parameters.</summary>
public abstract class WindowProvider
{
    private const string DIALOG_WINDOW = "AvatarMessageWindow";

    protected Dictionary<string, Func<UIWindow>> windowCreators { get; } = [];

    public abstract HUDPanel createTopHUDPanel();
    public abstract HUDPanel createBottomHomeHUDPanel();
    public abstract HUDPanel createBottomFriendHUDPanel();
    public abstract HUDPanel createBottomLocationHUDPanel();
    public abstract HUDPanel createLeftHUDPanel();
    public abstract HUDPanel createRightHUDPanel();
    public abstract HUDPanel createTaskHelpHudPanel();

    /// <summary>What is built while the game loads.</summary>
    public abstract List<string> preloadingWindowNamesList { get; }

    /// <summary>What asks something, tells how something has ended or belongs to a scene of its own. Once swept away, it is over.</summary>
    public virtual List<string> passingWindows { get; } = [];

    /// <summary>What can't wait until a trip is over: what covers it, and what the player has to read, to take or to answer.</summary>
    public virtual List<string> windowsForTheWay { get; } = [];

    /// <summary>For windows that come from outside the game, such as those of tools.</summary>
    public void register(string name, Func<UIWindow> make) => windowCreators[name] = make;

    public bool has(string name) => windowCreators.ContainsKey(name);

    /// <summary>A new window, or none for an unknown name.</summary>
    public UIWindow? GetInstanceByName(string name) => windowCreators.GetValueOrDefault(name)?.Invoke();

    public void showWindow(string windowName, ParametersCollection? wndParams = null) =>
        GameEventManager.instance.dispatchOpenWindow(new WindowEventArgs(windowName, wndParams));

    /// <summary>Closes every open window of that name.</summary>
    public void closeWindow(string windowName) => GameEventManager.instance.dispatchCloseWindow(new WindowEventArgs(windowName));

    public void showMessageWindow(ParametersCollection messageWndParams) => showWindow("MessageWindow", messageWndParams);

    // ---- characters that talk ----

    public void showCharacterDialogWindow(int characterId, string text, Action? onClose = null) =>
        showCharacterDialogWindow(characterId, [text], onClose);

    public void showCharacterDialogWindow(int characterId, List<string> messageList, Action? onClose = null)
    {
        var character = ObjectManager.getMetaById(characterId);
        showDialogWindow(0, messageList.ConvertAll(text => GameContext.gameManager.dialogManager.createMessage(text, character)), onClose);
    }

    /// <summary>Does nothing while somebody talks already.</summary>
    public void showDialogWindow(int dialogID, List<AvatarMessageBase>? messages, Action? onClose = null, Action? onContinue = null)
    {
        if (messages is null || GameContext.windowsManager.getOpenedWindowInstance(DIALOG_WINDOW) != null)
            return;
        bool isTalk = messages.Count > 1;
        showWindow(DIALOG_WINDOW, new ParametersCollection
        {
            ["dialogID"] = dialogID,
            ["messages"] = messages,
            ["mode"] = isTalk ? DialogMode.MODE_DIALOG : DialogMode.MODE_IMPORTANT_MES,
            ["continueCallback"] = isTalk ? onContinue : null,
            ["closeCallback"] = onClose,
        });
    }
}
