/*
 * Shows one quest by its id and pays it out when the window goes. initBeforeShow takes over the id
 * from the parameters and resets what belongs to the quest; each refresh reads the quest anew,
 * closes the window if it has failed or come too late, and notices when it becomes completable.
 * _couldComplete and _soundPlayed keep that moment from being celebrated twice. Every button that
 * closes the window ends in onWindowRemoveFromScene, where a completable quest is completed and
 * the id is cleared.
 */
using engine.core.managers.taskmanager;
using larkmoor.businesslogic.tasks.views.icons;
using larkmoor.ui;

namespace larkmoor.businesslogic.tasks.views;

/// <summary>One quest: who asks, what is to be done and what it brings. Whoever closes the window of a finished quest takes the rewards.</summary>
public sealed class TaskWindow : UIWindow
{
    /// <summary>
    /// The quest with this id gets no offer of a film.
    /// </summary>
    private const int FIRST_QUEST = 1;
    private const int REWARDS_IN_VIEW = 2;
    private const float CHARACTER_WIDTH = 290;
    private const float CHARACTER_HEIGHT = 630;
    private const float CUSTOMER_HEIGHT = 490;

    /// <summary>Long figures stand so low that their feet are out of sight.</summary>
    private const float CHARACTER_SINKS = 0.2f;
    private const float BONUS_SIZE = 140;
    private const float PERSIAN_LAYOUT_FACTOR = 0.8f;

    /// <summary>What the words tell of is heard when the fanfare is over, and the music makes room for it.</summary>
    private const float TOLD_AFTER = 1.8f;
    private const float MUSIC_LISTENS = 0.2f;

    private const int GOALS_ROWS_COUNT = 3;
    private const int GOAL_COLUMNS_IN_ROW = 1;

    private static readonly Vec2 GOAL_CELL = new(517, 154);
    private static readonly Vec2 GOALS_CORRECTION = new(3, 120);
    private static readonly Vec2 REWARD_CELL = new(137, 55);
    private static readonly Vec2 VIDEO_ICON = new(130, 114);

    [Element] private readonly IZephObject CloseButton = null!;
    [Element("TaskGoalsContainer/TitleLabel")] private readonly ITextFieldZephObject _title = null!;
    [Element("TaskGoalsContainer/GoalsListAnchor")] private readonly IZephObject _goalsAnchor = null!;
    [Element("TaskGoalsContainer/OkButton")] private readonly IZephObject _okButton = null!;
    [Element] private readonly SpeechBubble TaskTooltip = null!;
    [Element] private readonly ITextFieldZephObject TaskDescriptionText = null!;
    [Element] private readonly IZephObject TaskCharacterAnchor = null!;
    [Element] private readonly IZephObject RepeatDialogButton = null!;
    [Element("TaskRewardsContainer/RewardsTitle")] private readonly ITextFieldZephObject _rewardsTitle = null!;
    [Element("TaskRewardsContainer/LeftArrow")] private readonly IZephObject _rewardsLeft = null!;
    [Element("TaskRewardsContainer/RightArrow")] private readonly IZephObject _rewardsRight = null!;
    [Element("TaskRewardsContainer/RewardsListAnchor")] private readonly IZephObject _rewardsAnchor = null!;
    [Element] private readonly IZephObject AdditionalRewardPanel = null!;
    [Element("AdditionalRewardPanel/AdditionalRewardTitleText")] private readonly ITextFieldZephObject _bonusTitle = null!;
    [Element("AdditionalRewardPanel/AdditionalRewardAnchor")] private readonly IZephObject _bonusAnchor = null!;
    [Element("AdditionalRewardPanel/VideoButton")] private readonly IZephObject _videoButton = null!;
    [Element("AdditionalRewardPanel/VideoButton/VideoIcon")] private readonly IZephObject _videoIcon = null!;

    private ScrollablePanelBase _goals = null!;
    private InfiniteScrollablePanelBase _rewards = null!;
    private ImageItem? _character;
    private ImageItem? _bonus;
    /// <summary>
    /// -1 stands for no quest. The quest itself isn't kept, only looked up by this id.
    /// </summary>
    private int _taskId = -1;
    /// <summary>
    /// Whether the window has already taken notice that the quest can be completed. It is set back
    /// when another quest is shown.
    /// </summary>
    private bool _couldComplete;
    private bool _soundPlayed;
    /// <summary>
    /// False once the film's callback has come, so that later refreshes don't offer it again;
    /// paying out a quest allows it again.
    /// </summary>
    private bool _bonusAllowed = true;

    public override string resourcePath => LarkmoorUIContext.layoutOf(windowName);
    public override bool needHideOtherWindowsOnShow => true;
    public bool hasData => _taskId != -1;
    public IZephObject ButtonClose => CloseButton;
    public IZephObject ButtonComplete => _okButton;

    /// <summary>The quest may be gone while its window is open.</summary>
    private TaskBase? task => windowManager.getTaskById(_taskId);
    public static TaskManager windowManager => GameContext.gameManager.taskManager!;
    private static bool knowsTheGame => GameContext.gameManager.tutorManager.isCompletedBaseTutor;

    protected override void initWindowResources()
    {
        ButtonHelper.setupSilentButton(CloseButton, closeWindowHandler);
        ButtonHelper.setupButton(_okButton, agree, GameContext.text["btnGood"]);
        ButtonHelper.setupButton(
            RepeatDialogButton, () => GameContext.gameManager.dialogManager.startDialog(task?.taskData.startDialog ?? 0), GameContext.text["repeatDialogButtonText"]);
        // Both callbacks hide the offer, so it goes away whichever of them is called.
        ButtonHelper.setupButton(
            _videoButton, () => GameContext.gameManager.rewardedVideoManager?.viewAd(FilmFor.QUEST, hideBonus, hideBonus), GameContext.text["btnVideoAd"]);
        _rewardsTitle.text = GameContext.text["UIRewadWord"];
        _bonusTitle.text = GameContext.text["uiBonusUpper"];
        GameContext.gameManager.seasonsManager.loadVideoIcon(null, VIDEO_ICON.x, VIDEO_ICON.y, _videoIcon);

        screenFrame.pin(CloseButton, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner, 12, 12).dress();
        _goals = new ScrollablePanelBase(this, new Table(GOALS_ROWS_COUNT, GOAL_COLUMNS_IN_ROW));
        _goals.place<TaskGoalItemIcon>(_goalsAnchor, GOAL_CELL, GOALS_CORRECTION);
        _rewards = new(
            this, typeof(TaskRewardItemIcon), Orientation.Horizontal, new Table(1, REWARDS_IN_VIEW), 1, new Vec2(0, 0), REWARD_CELL, centerByOrientation: true);
        _rewards.attachArrows(_rewardsLeft, _rewardsRight);
        _rewards.attachPanel(_rewardsAnchor);
        // A width of 500 becomes 400, and the shift is half of what was lost, 50.
        float width = TaskDescriptionText.width, narrow = width * PERSIAN_LAYOUT_FACTOR;
        UIAlignHelper.changeObjectSizeForPersianLanguage(TaskDescriptionText, TaskDescriptionText.height, narrow);
        UIAlignHelper.swapObjectPositionForPersianLanguage(TaskDescriptionText, (width - narrow) / 2);
    }

    // ---- which quest ----

    /// <summary>Unless the quest is done: its reward may be what has brought the new level.</summary>
    public override Action? wayBack
    {
        get
        {
            // Copied, because _taskId may be -1 or another quest's by the time the action runs.
            int id = _taskId;
            return () =>
            {
                if (GameContext.gameManager.taskManager?.getTaskById(id) is { isActiveTask: true } quest)
                    quest.openTaskWindow();
            };
        }
    }

    protected override void initBeforeShow()
    {
        // Until the base tutorial is completed the player can't use this button.
        _okButton.enable = knowsTheGame;
        int asked = parameters?.Get("task_id", -1) ?? -1;
        if (!isOpened || asked != _taskId)
            TaskTooltip.hide(); // it grows anew
        // The same quest shown again keeps its state: no second fanfare and no new figure. A quest
        // that was paid out doesn't end here, since its id was cleared.
        if (asked == _taskId)
            return;
        // Must come before playCompleted below, which would stay silent after an earlier quest.
        _soundPlayed = false;
        _taskId = asked;
        // PromoTaskWindow takes a quest with this flag for a beginning, so from here on it isn't
        // one.
        task?.isNewTask = false;
        showCharacter();
        // Noted before the first refresh, which would otherwise take a quest that was completable
        // from the start for one that has just become so.
        _couldComplete = task?.canCompleteTask == true;
        if (_couldComplete)
            playCompleted();
        base.initBeforeShow();
    }

    private void showCharacter()
    {
        // Without a character of its own the quest counts as the supplier's, which matters for the
        // size and height chosen here.
        var who = task?.character ?? GameContext.charactersHelper.taskSupplier;
        bool isCustomer = !string.IsNullOrEmpty(who?.customerGroup);
        // A customer's picture is shorter and stands at 0. Others sink by a fifth: an anchor 600
        // high goes to -120.
        TaskCharacterAnchor.y = isCustomer ? 0 : -CHARACTER_SINKS * TaskCharacterAnchor.height;
        _character = ImageItem.CreateIfNeedAndOldDestroy(
            _character, task?.taskDescriptionCharacterIcon, CHARACTER_WIDTH, isCustomer ? CUSTOMER_HEIGHT : CHARACTER_HEIGHT, TaskCharacterAnchor);
    }

    // ---- what it says now ----

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // Asked first, since everything below needs the quest.
        if (task is not { } quest)
        {
            showNothing();
            return;
        }
        // Leaves before the goals are marked as tracked and before anything is drawn.
        if (quest.isFailedTask || isTooLate(quest))
        {
            closeWindow();
            return;
        }
        quest.setCompletedTaskGoalsAsTracked();
        UIContext.currentTopHUD?.refreshTasksIcon();
        // Read once, so that text, button, bonus and fanfare agree within one refresh.
        bool canComplete = quest.canCompleteTask;
        // Two of three goals done reads "(2/3)" behind the title.
        _title.text = $"{quest.taskTitle} ({quest.completnessTask}/{quest.goalsCount})";
        TaskDescriptionText.text = canComplete ? quest.finishText : quest.descriptionTaskText;
        _rewards.reloadPanelData(quest.rewardTaskItems.getPositiveRewardsArray(), quest.taskId);
        _rewards.refreshPageContent();
        _goals.reloadPanelData(quest.getVisibleTaskGoals(), quest.taskId);
        _goals.refreshPageContent();
        ButtonHelper.setupButtonLabel(_okButton, GameContext.text[canComplete ? "btnComplete" : "btnGood"]);
        RepeatDialogButton.active = quest.taskData.startDialog != 0;
        showBonus(quest, canComplete);
        // True just at the change from not completable to completable; becomeCompletable sets the
        // flag, so the next refresh passes by.
        if (canComplete && !_couldComplete)
            becomeCompletable();
    }

    /// <summary>Its campaign is over. What only has to be handed in still counts.</summary>
    private static bool isTooLate(TaskBase quest) =>
        !quest.canCompleteTask && GameContext.gameManager.taskEventManager?.getEventByName(quest.taskData.activeOnEvent) is { isWaitForFinish: true };

    /// <summary>The quest has been taken back while the player was reading.</summary>
    private void showNothing()
    {
        // Empties what a former refresh may have filled, so no goals or rewards of the vanished
        // quest remain.
        _title.text = TaskDescriptionText.text = "";
        _rewards.reloadPanelData([]);
        _goals.reloadPanelData([]);
        _goals.refreshPageContent();
        ButtonHelper.setupButtonLabel(_okButton, GameContext.text["btnGood"]);
        RepeatDialogButton.active = AdditionalRewardPanel.active = false;
        TaskTooltip.hide();
    }

    /// <summary>The last goal was reached while the player was looking.</summary>
    private void becomeCompletable()
    {
        // Set first, so that a refresh set off by what follows doesn't come here again.
        _couldComplete = true;
        playCompleted();
        TaskTooltip.hide();
        // If the window isn't open yet, onWindowAddToScene shows the bubble.
        if (isOpened)
            TaskTooltip.show(task?.character);
    }

    private void playCompleted()
    {
        // Reached both from initBeforeShow and from a refresh; the flag lets it sound once for a
        // quest.
        if (_soundPlayed)
            return;
        _soundPlayed = true;
        GameContext.sound?.playSound(Sounds.someTaskCompleted);
        // Looks for a sound under the quest's id in the settings. If none is named there, or the
        // name is unknown, the fanfare is all. The sound is found now, so it stays this quest's
        // even if the window changes before the delay is over.
        if (Sounds.getByName(GameContext.dynamicConfig.gameSettings["sounds_of_endings"].getTextOrNull($"{_taskId}")) is { } told)
            TimerHelper.setTimeout(() => GameContext.sound?.playSound(told, 0, MUSIC_LISTENS), TOLD_AFTER, 1);
    }

    // ---- more for a film ----

    private void showBonus(TaskBase quest, bool canComplete)
    {
        // Any condition that fails gives null, and so does a manager without an item to offer; the
        // panel is hidden in each case.
        var item = canComplete && _bonusAllowed && quest.taskId != FIRST_QUEST && quest.isVideoEnable ? windowManager.additionalQuestRewardItemMeta : null;
        AdditionalRewardPanel.active = item != null;
        if (item == null)
            return;
        _bonus = ImageItem.CreateIfNeedAndOldDestroy(_bonus, GameItemIconBaseDataEntity.pictureOf(item), BONUS_SIZE, BONUS_SIZE, _bonusAnchor);
        setTooltip(_bonusAnchor, item.about, Align.LowerLeft);
    }

    private void hideBonus()
    {
        // Hiding the panel alone wouldn't last: the next refresh asks showBonus again.
        _bonusAllowed = false;
        AdditionalRewardPanel.active = false;
    }

    // ---- the bubble grows out of the speaker ----

    protected override void onWindowAddToScene()
    {
        base.onWindowAddToScene();
        if (task is not { } quest)
            return;
        // The bubble may still stand from a former showing, and it has to grow from the present
        // speaker.
        TaskTooltip.hide();
        TaskTooltip.show(quest.character);
        // A quest without a name isn't counted.
        if (quest.taskName is { } name)
            GameContext.gameManager.analyticsManager.trackUniqueTaskOpenWindow(name);
    }

    // ---- the end ----

    /// <summary>Whoever sets to work wants to be on his farm, and not on the map that has sent him here. After a finished quest it shows the next step.</summary>
    private void agree(IZephObject button, float x, float y)
    {
        // A completable quest leaves the maps open, and so does one that is gone, for the pattern
        // fails on null.
        if (task is { canCompleteTask: false })
        {
            GameContext.windowsManager.closeAllOfType(TaskWindowNames.TASK_EVENT_MAP_WINDOW_NAME);
            GameContext.windowsManager.closeAllOfType(TaskWindowNames.CUSTOM_TASK_EVENT_MAP_WINDOW_NAME);
        }
        closeWindow(button);
    }

    /// <summary>The rewards fly from where they stand here.</summary>
    protected override void onWindowRemoveFromScene()
    {
        base.onWindowRemoveFromScene();
        // This runs however the window was closed, so the close button pays as well. A quest still
        // in progress keeps its id and isn't touched.
        if (task is not { canCompleteTask: true } quest)
            return;
        _bonusAllowed = true;
        // The same positive rewards that the list was filled with, so that icons can be found for
        // them.
        var items = quest.rewardTaskItems.getPositiveRewardsArray().Select(reward => reward.meta!).ToList();
        // Where each reward's icon stands is read from the list and handed over under the item's
        // key; two starts with one key would throw.
        quest.completeQuest(_rewards.getIconsStartParams(items).ToDictionary(start => start.Key, start => (object)start.Value));
        _taskId = -1; // should it come again, it is read anew
    }
}
