using engine.core.managers.taskmanager;

namespace engine.core.managers.dialogs;

/// <summary>
/// Talks between the characters of the story, one after another. Features start them, the server remembers which are to come
/// and which are over, and each is shown when nothing else keeps the player busy.
/// </summary>
public abstract class DialogManager : StateManager, IReloadable
{
    public const string DIALOG_WINDOW_NAME = "AvatarMessageWindow";
    public const string INFO_NOT_READED_DIALOG_ATTR = "nrd";
    public const string INFO_WAIT_FOR_START_DIALOGS_ATTR = "wfs";
    public const string INFO_COMPLETED_DIALOGS_ATTR = "cpd";

    private static readonly string[] BEFORE_IT = ["LoaderWindow", TaskWindowNames.PROMO_TASK_WINDOW_NAME, DIALOG_WINDOW_NAME];
    private const long PROGRESS_DELAY = 500;

    internal static readonly CommandRow[] commands =
    [
        new(Command.START_DIALOG, action => manager.processLocalStartDialog(action)) { staysOnStop = true, changes = ["dialogs_data"] },
        new(Command.COMPLETE_DIALOG, action => manager.processLocalCompleteDialog(action))
        {
            waitsIf = action => NumberHelper.BoolParse(action.urlVars["withSync"] ?? ""), progressDelay = PROGRESS_DELAY,
        },
    ];

    private readonly List<DialogBaseItem> _waitingDialogs = [];
    private readonly List<int> _completedDialogs = [];
    private DialogBaseItem? _activeDialog;

    /// <summary>Talks wait for that: whoever comes back hears of them from the server.</summary>
    private static bool isAtHome => GameContext.gameManager?.userManager?.sceneOwner is not { isPlayer: false };

    private static DialogManager manager => GameContext.gameManager.dialogManager;

    /// <summary>From the first bubble to the end of a chain of talks. Meanwhile the interface stays away.</summary>
    public bool currentDialogInProgress { get; private set; }

    protected override string elementName => "dialogs_data";

    /// <summary>The class of what characters say, made from a text and the character's item.</summary>
    public abstract Type messageClassType { get; }

    public AvatarMessageBase createMessage(string text, ItemMeta? character) => (AvatarMessageBase)Activator.CreateInstance(messageClassType, text, character)!;

    public bool isStarted(int dialogID) => _activeDialog?.id == dialogID;
    public bool isWaitForStart(int dialogID) => _waitingDialogs.Exists(dialog => dialog.id == dialogID);
    public bool isDialogCompleted(int dialogID) => _completedDialogs.Contains(dialogID);

    public void startDialog(int dialogID) => enqueue(Command.START_DIALOG, dialogID);

    public void resetActiveDialog() => _activeDialog = null;

    public void onReload()
    {
        resetActiveDialog();
        currentDialogInProgress = false;
    }

    private static void enqueue(string command, int dialogID, bool? withSync = null)
    {
        var parameters = new URLVariables("itemID", dialogID.ToString(CultureInfo.InvariantCulture));
        if (withSync != null)
            parameters["withSync"] = withSync.ToString();
        GameActionProcessor.instance.actionsQueue.enqueueAction(command, parameters);
    }

    private static int idIn(GameAction action) => action.urlVars.getInt("itemID");

    // ---- what the server knows ----

    protected override void read(Json json)
    {
        if (isAtHome && !json[INFO_NOT_READED_DIALOG_ATTR].isNull && json.getInt(INFO_NOT_READED_DIALOG_ATTR) is var told && !isStarted(told) && DialogBaseItem.find(told) is { } next)
        {
            _activeDialog = next;
            showActiveDialogWindow();
        }
        if (json[INFO_WAIT_FOR_START_DIALOGS_ATTR] is { isNull: false } waiting)
        {
            _waitingDialogs.Clear();
            _waitingDialogs.AddRange(waiting.Select(id => DialogBaseItem.find(id.asInt())).OfType<DialogBaseItem>());
        }
        if (json[INFO_COMPLETED_DIALOGS_ATTR] is { isNull: false } completed)
        {
            _completedDialogs.Clear();
            _completedDialogs.AddRange(completed.Select(id => id.asInt()));
        }
    }

    // ---- the commands ----

    private void processLocalStartDialog(GameAction action)
    {
        if (GameContext.gameManager.cheatManager?.disabledDialogsMode == true || DialogBaseItem.find(idIn(action)) is not { } dialog || isStarted(dialog.id))
        {
            action.skip();
        }
        else if (_activeDialog != null)
        {
            if (!isWaitForStart(dialog.id))
                _waitingDialogs.Add(dialog);
        }
        else
        {
            _activeDialog = dialog;
            showWhenReady();
        }
    }

    /// <summary>The next one comes from the server.</summary>
    private void processLocalCompleteDialog(GameAction action)
    {
        if (_activeDialog is not { } dialog || dialog.id != idIn(action))
        {
            action.skip();
            return;
        }
        bool isNew = !isDialogCompleted(dialog.id);
        _completedDialogs.Add(dialog.id);
        _activeDialog = null;
        // A talk may come again; what it gives is given once.
        if (isNew && dialog.meta.rewards.has("complete"))
            GameContext.gameManager.rewardManager.processActionRewards(dialog.meta, dialog.meta.rewards, "complete", action);
        GameContext.gameManager.locationManager.tryShowCompleteWindowByNextLocationId(dialog.meta.showCompleteWindowByNextLocationId);
    }

    // ---- the window ----

    private void showWhenReady() => GameContext.gameManager.readyManager.tryProcessTask(Command.START_DIALOG, 0, _ => showActiveDialogWindow());

    /// <summary>Now, or when the farm can be seen and the characters have ended what they are saying.</summary>
    private void showActiveDialogWindow()
    {
        GameEventManager.instance.OnWindowClosed -= onWindowClosed;
        if (!isAtHome)
            resetActiveDialog();
        if (_activeDialog is not { } dialog || GameContext.windowsManager is not { } windows)
            return;
        if (BEFORE_IT.Any(name => windows.getOpenedWindowInstance(name) != null))
            GameEventManager.instance.OnWindowClosed += onWindowClosed;
        else
            showDialogWindow(dialog);
    }

    private void onWindowClosed(WindowEventArgs args, UIWindow window)
    {
        if (BEFORE_IT.Contains(args.windowName))
            showActiveDialogWindow();
    }

    private void showDialogWindow(DialogBaseItem dialog)
    {
        currentDialogInProgress = true;
        GameContext.windowsManager.windowProvider.showWindow(DIALOG_WINDOW_NAME, new ParametersCollection
        {
            ["dialogID"] = dialog.id,
            ["messages"] = dialog.messages,
            ["completeCallback"] = (Action<int>)completeDialog,
            ["breakOffCallback"] = (Action<int>)breakOffDialog,
            ["mode"] = dialog.isBig ? DialogMode.MODE_IMPORTANT_MES : DialogMode.MODE_DIALOG,
        });
    }

    /// <summary>Whoever closes the window has heard enough. A scene or a lesson has closed it for him, and he hears it afterwards.</summary>
    private void breakOffDialog(int dialogID)
    {
        if (GameContext.gameManager.readyManager.isGameReady)
        {
            completeDialog(dialogID);
            return;
        }
        currentDialogInProgress = false;
        showWhenReady();
    }

    private void completeDialog(int dialogID)
    {
        if (_activeDialog is not { } dialog || dialog.id != dialogID)
            return;
        currentDialogInProgress = dialog.meta.completeDialog > 0;
        enqueue(Command.COMPLETE_DIALOG, dialogID, currentDialogInProgress);
        if (GameContext.gameManager.taskManager is { } tasks && tasks.getTaskById(dialog.meta.taskIdForDialog) is { } task)
            tasks.openAfterDialog(task);
    }
}
