using engine.core.managers.ads;
using engine.core.managers.dialogs;
using engine.core.managers.taskmanager;
using engine.core.ui.managers;

namespace engine.core.gameobject.objects;

// Whether a quest may start and be seen, what happens when it does, and the windows that it opens.
public abstract partial class TaskBase
{
    private static DialogManager dialogs => GameContext.gameManager.dialogManager;
    private static RewardedVideoManager? videos => GameContext.gameManager.rewardedVideoManager;

    private string idText => taskId.ToString(CultureInfo.InvariantCulture);

    // ---- where and for whom ----

    public bool isAvailableForCurrentLocation =>
        taskData.isAvailableForCurrentLocation(GameContext.gameManager.locationManager.currentLocation.id.ToString(CultureInfo.InvariantCulture));

    public bool isAvailableForCurrentNetwork => taskData.disabledOnNetworks == null || taskData.availableOnNetworks == null
        || taskData.isAvailableForCurrentNetwork(GameContext.apiManager.gamePlatform.ToString());

    public int getFirstAvailableLocationId() =>
        taskData.availableOnLocations is null or "all" ? 0 : NumberHelper.IntParse(taskData.availableOnLocationsArray[0]);

    public virtual bool isVideoEnable => videos?.adIsAvailableAndConfigAllows(taskData.videoSettings, "video_enable") == true;
    public virtual bool isInterstitialVideoEnable => videos?.adInterstitialIsAvailableAndConfigAllows(taskData.videoSettings, "video_enable") == true;

    public static bool isTaskAvailable(TaskBase? task) => task != null && tasks.rules.isAvailable(task);
    public bool shouldSkipTaskGoal(TaskGoal goal) => tasks.rules.shouldSkipTaskGoal(goal);

    public bool canBeShown => tasks.rules.canBeShown(this);
    public bool isHiddenTask => taskData is { isHiddenTask: true, hidden: true };
    public bool isHiddenGoal(int index) => index >= goalsCount || goalsTaskData[index].hidden;

    public List<TaskGoal> getVisibleTaskGoals() => [.. goalsTaskData.Where((_, index) => !isHiddenGoal(index) && !isShouldBeSkipped(index))];

    public bool canCompleteTask => tasks.rules.canComplete(this);

    /// <summary>There is something new to see. Deeds tell of themselves.</summary>
    public bool isRequiredAttention => !isDeed && (isNewTask || canCompleteTask);

    // ---- starting ----

    /// <summary>It may begin by itself now.</summary>
    public virtual bool canStartTask()
    {
        var users = GameContext.gameManager.userManager;
        return users.sceneOwner == users.player && !isActiveTask && isReadyTask && taskData.autoStart
            && (string.IsNullOrEmpty(taskData.activeOnEvent) || FarmFacts.instance.eventActive(taskData.activeOnEvent))
            && (taskData.needCompletedDialog <= 0 || dialogs.isDialogCompleted(taskData.needCompletedDialog));
    }

    public virtual void processLocalAcceptTask(GameAction action) => begin(action, "accept");

    /// <summary>A reward brought it: it begins anew, on top of the others.</summary>
    public virtual void onApplyTaskReward(GameAction action) => begin(action, "apply_task_reward");

    private void begin(GameAction action, string eventName)
    {
        tasks.forgetLasting(taskId);
        if (isNeedShowStartPromoWindow)
            isStartPromoActivated = false;
        action.tasksModels.Add(getTaskModelCopy());
        tryAnalyticsTrackQuest(eventName);
        tryAnalyticsTrackQuestEvent(eventName);
        tryStartDialogWithStartTask();
        tryStartTutorial();
    }

    /// <summary>The state of a quest that has just begun.</summary>
    private TaskBaseModel getTaskModelCopy() => new(taskId)
    {
        isNew = true, isNewForPanelSort = true, isActiveTask = true, taskOrder = tasks.minTaskOrder - 1, taskCounters = getGoalInitialTaskCounters(),
    };

    public void tryAnalyticsTrackQuest(string eventName)
    {
        if (needAnalytics)
            Analytics.trackQuest(idText, eventName);
    }

    public void tryAnalyticsTrackQuestEvent(string eventName)
    {
        if (isEventTask)
            Analytics.trackQuestEvent(taskData.activeOnEvent!, eventName, idText);
    }

    public void tryStartDialogWithStartTask()
    {
        if (taskData is { startDialog: > 0, startDialogByClick: false })
            dialogs.startDialog(taskData.startDialog);
    }

    public void tryStartTutorial()
    {
        if (!string.IsNullOrEmpty(startTutorial))
            GameContext.gameManager.tutorManager.tryStartTutor(startTutorial);
    }

    /// <summary>Somebody has something to say about it that the player hasn't heard.</summary>
    public bool tryStartDialog()
    {
        int talk = taskData.startDialog;
        if (talk <= 0 || dialogs.isDialogCompleted(talk) || dialogs.isWaitForStart(talk) || dialogs.isStarted(talk))
            return false;
        dialogs.startDialog(talk);
        return true;
    }

    // ---- windows ----

    /// <param name="onCompleteClick">Gets the quest, and from where its rewards fly.</param>
    public void openTaskWindow(Action<TaskBase, Dictionary<string, object>?>? onCompleteClick = null)
    {
        if (isDeed)
            tasks.openDeeds?.Invoke(this);
        else if (!isNewTask || GameContext.gameManager.cheatManager.disabledDialogsMode || !tryStartDialog())
            show(TaskWindowNames.TASK_WINDOW_NAME, new() { ["task_id"] = taskId, ["OnCompleteClick"] = onCompleteClick });
    }

    /// <summary>After the talk that it came with.</summary>
    public void openTaskWindowAfterDialog()
    {
        if (isTaskCompleted && !isActiveTask)
            return;
        if (hasNotTaskGroup)
            show(TaskWindowNames.TASK_WINDOW_NAME, new() { ["task_id"] = taskId });
        else
            show(mapWindow, new() { ["taskGroup"] = taskData.taskGroup });
    }

    public void openMapWindow(bool accentOnReward = false)
    {
        if (hasNotTaskGroup || (isNewTask && tryStartDialog()))
            return;
        var parameters = new ParametersCollection { ["taskGroup"] = taskData.taskGroup };
        if (accentOnReward)
            parameters["showRewardArrow"] = true;
        show(mapWindow, parameters);
    }

    private string mapWindow =>
        string.IsNullOrEmpty(taskData.customTaskEventMap) ? TaskWindowNames.TASK_EVENT_MAP_WINDOW_NAME : TaskWindowNames.CUSTOM_TASK_EVENT_MAP_WINDOW_NAME;

    /// <summary>
    /// A great quest says over the whole screen that it has begun: at once to whoever has just begun it, and when its turn comes if it
    /// was waiting for him.
    /// </summary>
    public void announce(bool isAtStart)
    {
        string name = taskName ?? "";
        if (!isToBeAnnounced)
            return;
        if (isAtStart || Greetings.instance.isWaiting(name))
            Greetings.instance.show(name, () => announce(isAtStart: false));
        else
            openPromoTaskWindow();
    }

    private bool isToBeAnnounced => isNeedShowStartPromoWindow && !isStartPromoActivated && isNewTask;

    public void openPromoTaskWindow()
    {
        show(TaskWindowNames.PROMO_TASK_WINDOW_NAME, new() { ["task"] = this });
        Greetings.instance.haveGreeted(taskName ?? "");
    }

    /// <summary>
    /// After its rewards: one of them may be a new level, which clears the screen first. It belongs to the window that the player has closed, and
    /// comes before anybody speaks of it; only out of his hand it takes nothing.
    /// </summary>
    public void tryShowFinalPromo()
    {
        string name = $"final_promo_{taskId}";
        if (isNeedShowFinalPromoWindow && !isFinalPromoActivated && !isAchievement)
            GameContext.gameManager.readyManager.tryProcessTask(name, 0, _ => Greetings.instance.showOwn(name, openPromoTaskWindow, static () => true));
    }

    private static void show(string window, ParametersCollection parameters) => GameContext.windowsManager.windowProvider.showWindow(window, parameters);
}
