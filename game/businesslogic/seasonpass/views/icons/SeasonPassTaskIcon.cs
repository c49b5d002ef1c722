/*
 * Shows one season task, or an empty place when there is none, and lets the player change it,
 * watch a video or hand it in. setup takes the model and derives state and reward from it, and
 * onRefresh hides all optional pieces before it turns on those that fit: the finished mark, the
 * take button, or the bar with its goal. The mouse handlers and buttons are set up once and read
 * the current model when used. Changing and handing in go to the pass manager.
 */
using engine.core.managers.seasonpass;
using larkmoor.businesslogic.seasonpass.controllers;

namespace larkmoor.businesslogic.seasonpass.views.icons;

/// <summary>A task of the season: what it is about, how far it is, and the points for it.</summary>
public sealed class SeasonPassTaskIcon : GameItemIconBase
{
    public const int STATE_ACTIVE = 0;
    public const int STATE_EMPTY = 1;
    public const uint COMPLETE_ICON_COLOR = 0x666666;

    private const float ICON_SIZE = 100;
    private const float REWARD_ICON_SIZE = 35;
    private const float BUTTON_ICON_SIZE = 60;
    private const int LEAST_SHOWN = 10;
    private const int WHOLE = 100;
    private const string MADE = "factory_collect";

    [Element] private readonly IZephObject BackgroundEmpty = null!;
    [Element] private readonly IZephObject BackgroundActive = null!;
    [Element] private readonly IZephObject IconAnchor = null!;
    [Element] private readonly IZephObject VideoButton = null!;
    [Element] private readonly IZephObject ChangeTaskButton = null!;
    [Element] private readonly IZephObject Complete = null!;
    [Element("Complete/CompleteText")] private readonly ITextFieldZephObject _completeText = null!;
    [Element] private readonly IZephObject Active = null!;
    [Element("Active/RewardAnchor")] private readonly IZephObject _rewardAnchor = null!;
    [Element("Active/RewardCountText")] private readonly ITextFieldZephObject _rewardCount = null!;
    [Element("Active/GoalText")] private readonly ITextFieldZephObject _goal = null!;
    [Element("Active/ProgressBar")] private readonly IZephObject _bar = null!;
    [Element("Active/ProgressBar/TextProgress")] private readonly ITextFieldZephObject _current = null!;
    [Element("Active/ProgressBar/RequiredText")] private readonly ITextFieldZephObject _required = null!;
    [Element] private readonly IZephObject TakeRewardButton = null!;
    [Element] private readonly IZephObject GoldenRewardItemBackgroundEffect = null!;

    private ProgressBarBase _progress = null!;
    private ImageItem? _points;
    private RewardItem? mainRewardItem;
    private int state = STATE_EMPTY;
    /// <summary>
    /// The pair last drawn on the bar, kept so that showProgress can skip a repeat.
    /// </summary>
    private int goalCurrent;
    private int goalRequired;

    public SeasonTaskModel? seasonTaskModel { get; private set; }
    public bool isStateEmpty => state == STATE_EMPTY;
    public bool isStateActive => state == STATE_ACTIVE;
    public bool isComplete => task?.isTaskCompleted == true;
    public bool isActiveTask => task?.isActiveTask == true;
    public bool canCompleteTask => task?.canCompleteTask == true;
    public override IZephObject imageHolder => IconAnchor;

    /// <summary>
    /// Null without a model as well as for a model without a task. The flags above compare with
    /// true, so they are all false then.
    /// </summary>
    private TaskBase? task => seasonTaskModel?.task;
    private bool isDaily => seasonTaskModel?.seasonTaskGroupModel.isDaily == true;

    private static LarkmoorSeasonPassManager pass => LarkmoorSeasonPassManager.instance;
    private static ItemMeta points => ObjectManager.getMetaByName(ResourceNames.SEASON_PASS_POINTS)!;

    public static string? rewardIconUrl => ResourcePaths.getItemBundleSpecificUrl(points.iconName);

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        ButtonHelper.setupButton(VideoButton, static () => GameContext.gameManager.rewardedVideoManager.viewAd(FilmFor.SEASON_TASK, null, null));
        ButtonHelper.setupButton(ChangeTaskButton, () =>
        {
            // isDaily is true only with a model present, which is why the model can be used
            // without a null check in the next step.
            if (isDaily)
                pass.changeDailyTask(seasonTaskModel!.taskNumber);
        });
        ButtonHelper.setupButton(TakeRewardButton, complete, GameContext.text["btnComplete"]);
        GameContext.gameManager.seasonsManager.loadVideoIcon(null, BUTTON_ICON_SIZE, BUTTON_ICON_SIZE, VideoButton);
        ImageItem.CreateIfNeedAndOldDestroy(null, GameItemIconBaseDataEntity.pictureOf(ObjectManager.getMetaById(pass.changeTaskItemId)), BUTTON_ICON_SIZE, BUTTON_ICON_SIZE, ChangeTaskButton);
        setTooltip(_rewardAnchor, $"{points.description}\n{points.descriptionText}", 1, false, Align.LowerLeft);
        _progress = new(_bar);
        _progress.init(0, WHOLE);
        BackgroundActive.onMouseOver += _ => tell();
        BackgroundActive.onMouseOut += _ => seasonTaskModel?.mouseOutHandler?.Invoke();
    }

    public override void setup(object? data)
    {
        seasonTaskModel = data as SeasonTaskModel;
        // Reads task, which comes from seasonTaskModel, so the model has to be stored first.
        state = task is null ? STATE_EMPTY : STATE_ACTIVE;
        // Of all the rewards only the season points are shown; when the task gives none this is
        // null and the count stays blank.
        mainRewardItem = task?.rewardTaskItems.getResourceByMeta(points);
        base.setup(data);
    }

    // ---- what it shows ----

    public override void onRefresh()
    {
        // Everything goes off first, so the branches below need only switch on what they want and
        // nothing remains from the last task or state.
        foreach (var piece in (IZephObject[])[_bar, VideoButton, ChangeTaskButton, Complete, Active, TakeRewardButton])
            piece.active = false;
        (BackgroundActive.active, BackgroundEmpty.active) = (isStateActive, isStateEmpty);
        TurningLight.set(GoldenRewardItemBackgroundEffect, isStateActive && canCompleteTask);
        // The picture may arrive after this method has ended, so dim runs again from the callback,
        // besides the call just below.
        loadImage(isStateActive ? task?.goalIconPath(0) : null, ICON_SIZE, ICON_SIZE, _ => dim());
        dim();
        if (isComplete)
        {
            Complete.active = true;
            _completeText.text = GameContext.text["completeTaskText"];
        }
        else if (isStateActive && isActiveTask)
            showWork(task!);
        base.onRefresh();
    }

    private void dim() => IconAnchor.shade(isComplete, COMPLETE_ICON_COLOR);

    private void showWork(TaskBase task)
    {
        Active.active = true;
        _rewardCount.text = mainRewardItem?.requiredQuantity.ToString(CultureInfo.InvariantCulture) ?? "";
        ImageItem.show(ref _points, rewardIconUrl, REWARD_ICON_SIZE, REWARD_ICON_SIZE, _rewardAnchor);
        int next = task.getFirstNotCompletedGoal();
        _goal.text = StringHelper.TryFormat(task.goalDescription(next), $"{task.goalRequired(next)}");
        // A task ready to be handed in shows the take button in place of the bar, and can no
        // longer be changed.
        if (canCompleteTask)
        {
            TakeRewardButton.active = true;
            return;
        }
        // Daily tasks have one of the two buttons at most: change if the player has enough items
        // for it, otherwise the video if it is enabled. Weekly tasks have neither.
        ChangeTaskButton.active = isDaily && pass.enoughChangeTaskItemsToChangeTask;
        VideoButton.active = isDaily && !ChangeTaskButton.active && pass.isVideoEnable;
        showProgress(task);
    }

    /// <summary>
    /// Takes the first goal not yet completed. A goal that is itself a task counts as one thing to
    /// do, so it reads 0/1 and not by its own required number. The bar and the tooltip both get
    /// their numbers here.
    /// </summary>
    private static (int current, int required) progressOf(TaskBase task)
    {
        int goal = task.getFirstNotCompletedGoal();
        return (task.goalCurrent(goal), task.isTaskGoal(goal) ? 1 : task.goalRequired(goal));
    }

    private void showProgress(TaskBase task)
    {
        _bar.active = true;
        var (current, required) = progressOf(task);
        // The bar and its two texts depend on nothing but this pair, so another task with equal
        // numbers needs no new drawing either.
        if ((current, required) == (goalCurrent, goalRequired))
            return;
        (goalCurrent, goalRequired) = (current, required);
        // The share is in whole percent and never drawn below LEAST_SHOWN, so that a start can be
        // seen: 1 of 50 is 2 but is drawn as 10, while 30 of 50 is drawn as 60. A required number
        // of 0 counts as 0 and avoids the division.
        _progress.updateProgress(Math.Max(LEAST_SHOWN, required == 0 ? 0 : current * WHOLE / required), WHOLE);
        _current.text = current.ToString(CultureInfo.InvariantCulture);
        _required.text = "/" + required.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>What has to be made is named, too.</summary>
    private void tell()
    {
        if (!isActiveTask || task is not { } about)
            return;
        string text = about.descriptionTaskText;
        // For a goal with the MADE action and a class name, the description of that item goes on a
        // second line.
        if (about.goal(about.getFirstNotCompletedGoal()) is { className.Length: > 0, action: MADE } goal)
            text += "\n" + TaskHelper.getMetaByNameOrTag(goal.className)?.description;
        var (current, required) = progressOf(about); // the bar of a task that is done was never drawn, or was another's
        seasonTaskModel?.mouseOverHandler?.Invoke(text, $"{current}/{required}", BackgroundActive);
    }

    // ---- handing it in ----

    private void complete()
    {
        if (task is not { } done)
            return;
        seasonTaskModel?.mouseOutHandler?.Invoke(); // another one comes in its place
        // Set before the task is handed in, so the manager has the place and size of the reward
        // picture when the call runs.
        pass.seasonPointsStartPosition = _rewardAnchor.getWorldPosition();
        pass.seasonPointsStartSize = new Vec3(REWARD_ICON_SIZE, REWARD_ICON_SIZE, 0);
        // The manager has a separate call for each kind; what isn't daily is handed in as weekly.
        if (isDaily)
            pass.completeDailyTask(seasonTaskModel!.taskNumber, done);
        else
            pass.completeWeeklyTask(seasonTaskModel!.taskNumber, done);
    }

    public override void onRemoveFromScene()
    {
        base.onRemoveFromScene();
        TurningLight.set(GoldenRewardItemBackgroundEffect, false);
    }
}
