/*
 * Shows one race in two linked panels: the stages on the progress bar, and the prizes of the
 * selected stage. initBeforeShow takes the race from the parameters and starts the countdown;
 * onRefreshWindow then fills the panels. _selected, an index into _items, links the two: reselect
 * or a click on a stage sets it, and showRewards draws from it. _needReselectIcon lets only the
 * first refresh after showing choose a stage, so that later ones keep the player's choice.
 * closeWindow decides whether the race ends with the window.
 */
using larkmoor.businesslogic.speedrun.controllers;
using larkmoor.businesslogic.speedrun.models;
using larkmoor.businesslogic.speedrun.views.icons;

namespace larkmoor.businesslogic.speedrun.views;

/// <summary>A race: how much time is left, the stages along the way, and what the chosen one brings.</summary>
public sealed class SpeedrunWindow : UIWindow
{
    private const int SMALLEST_PROGRESS = 5;

    private static readonly Vec2 REWARD_SIZE = new(172, 192);
    private static readonly Vec2 STAGE_SIZE = new(76, 128);

    [Element] private readonly PictureSlot ImageAnchorView = null!;
    [Element] private readonly ITextFieldZephObject HeaderTextView = null!;
    [Element] private readonly ITextFieldZephObject DescriptionTextView = null!;
    [Element] private readonly ITextFieldZephObject TextTitleView = null!;
    [Element] private readonly IZephObject ButtonCloseView = null!;
    [Element] private readonly IZephObject ButtonRatesView = null!;
    [Element("TimerView/TextTimerView")] private readonly ITextFieldZephObject _timer = null!;
    [Element] private readonly IZephObject ProgressBackView = null!;
    [Element] private readonly IZephObject ArrowRightBgView = null!;
    [Element] private readonly IZephObject ArrowLeftBgView = null!;
    [Element] private readonly IZephObject ArrowLeftView = null!;
    [Element] private readonly IZephObject ArrowRightView = null!;
    [Element] private readonly IZephObject ItemsPanelAnchorView = null!;
    [Element] private readonly IZephObject ProgressPanelAnchorView = null!;
    [Element] private readonly IZephObject ButtonOkView = null!;
    [Element] private readonly ITextFieldZephObject TotalCountLabel = null!;

    private SpeedrunProgressPanel _stages = null!;
    private InfiniteScrollablePanelBase _rewards = null!;
    private ProgressBarBase _progressBar = null!;
    private SpeedrunTask _speedrun = null!;
    private List<SpeedrunRewardData> _items = [];
    private int _selected = -1;
    private bool _needReselectIcon;
    private bool _needAccentOnIcon;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        UIAlignHelper.changeTextAlignForPersianLanguage(HeaderTextView, Align.MiddleRight);
        ButtonHelper.setupSilentButton(ButtonCloseView, closeWindowHandler);
        ButtonHelper.setupSilentButton(ButtonOkView, () => closeWindow());
        ButtonHelper.setupSilentButton(ButtonRatesView, () => LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.RateWindow));
        _rewards = new(this, typeof(SpeedrunRewardBigIcon), Orientation.Horizontal, new Table(1, 4), 4, Vec2.zero, REWARD_SIZE, centerByOrientation: true);
        _rewards.attachPanel(ItemsPanelAnchorView);
        _rewards.attachArrows(ArrowLeftView, ArrowRightView);
        _rewards.attachArrowsBackgrounds(ArrowLeftBgView, ArrowRightBgView);
        _stages = new(this, ProgressBackView);
        _stages.place<SpeedrunRewardSmallIcon>(ProgressPanelAnchorView, STAGE_SIZE);
        _progressBar = new(ProgressBackView);
        _progressBar.init(0, 100);
    }

    public override Action? wayBack
    {
        get
        {
            // The name is kept instead of the race, because a reload clears the manager's races
            // and makes new ones; if the name is gone, nothing opens.
            string name = _speedrun.name;
            return () => SpeedrunManager.instance.getByName(name)?.openWindow();
        }
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        _speedrun = (SpeedrunTask)parameters!["speedrun"]!;
        ImageAnchorView.show(_speedrun.getWindowIcon);
        _selected = -1;
        _needReselectIcon = _needAccentOnIcon = true;
        ButtonRatesView.active = false;
        // A countdown from an earlier showing may still write to this field, so it is stopped
        // first. The text then stands for a race without time left, unless a running timer takes
        // over below.
        CountDown.stop(_timer);
        _timer.text = GameContext.text["completed"];
        if (_speedrun.timer is { isEllapsed: false } deadline)
            CountDown.start(_timer, deadline, DateFormattedTimeType.MISS_MIN_AND_SEC_IF_MORE_DAY, onEnd: () => _timer.text = GameContext.text["completed"]);
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        (TextTitleView.text, HeaderTextView.text, DescriptionTextView.text) = (_speedrun.titleText, _speedrun.headerText, _speedrun.descriptionText);
        // The race returns the same list on each call, so the objects that the icons hold are the
        // ones that IndexOf and findDataAndSelect look for later.
        _items = _speedrun.getRewardsData(onSmallIconClick);
        _stages.reloadPanelData(_items);
        _stages.refreshPageContent();
        // The stage panel must hold its data before accent looks for an icon in it, and _selected
        // must be set before showRewards reads it.
        reselect();
        accent();
        showRewards();
        // At 0 the bar is still drawn at 5, while the label below says 0%.
        _progressBar.updateProgress(Math.Max(_speedrun.currentProgress, SMALLEST_PROGRESS), _speedrun.maxProgress);
        TotalCountLabel.text = _speedrun.currentProgressOnGui;
        TotalCountLabel.active = _speedrun.isActiveState;
        // btnComplete appears just when closing the window also ends the race.
        ButtonHelper.setupButtonLabel(ButtonOkView, GameContext.text[_speedrun.canClose ? "btnComplete" : "btnGood"]);
    }

    // ---- the chosen stage ----

    private void reselect()
    {
        if (!_needReselectIcon)
            return;
        _needReselectIcon = false;
        // The last stage is the fallback, as when all are won. With a single stage the loop
        // doesn't run and 0 stays; with none it is -1, and showRewards then shows no prizes.
        _selected = _items.Count - 1;
        // Looks for the first stage still to be won that follows a won one. With stages taken,
        // won, open, open it passes i = 0 and selects 2 at i = 1; if the first is itself open, it
        // stops at 0.
        for (int i = 0; i < _items.Count - 1; i++)
        {
            var stage = _items[i].speedrunReward;
            if (!isOpen(stage) && isOpen(_items[i + 1].speedrunReward))
            {
                _selected = i + 1;
                return;
            }
            if (i == 0 && !stage.canReceiveReward && !stage.received)
            {
                _selected = 0;
                return;
            }
        }

        static bool isOpen(SpeedrunReward stage) => stage is { received: false, canReceiveReward: false };
    }

    /// <summary>An arrow at the first stage that the player hasn't looked at. The last one he sees anyway.</summary>
    private void accent()
    {
        if (!_needAccentOnIcon)
            return;
        _needAccentOnIcon = false;
        if (_items.SkipLast(1).FirstOrDefault(stage => !stage.speedrunReward.isViewedByPlayer) is { } unseen)
            (_stages.findIconWithData(unseen) as SpeedrunRewardSmallIcon)?.makeAccent();
    }

    /// <summary>The arrow lies over all windows, and would stay behind alone.</summary>
    public override void changeVisibilityForWindowView(bool visible)
    {
        base.changeVisibilityForWindowView(visible);
        foreach (var icon in _stages.objectsIcons!.OfType<SpeedrunRewardSmallIcon>())
            icon.changeVisibilityOfArrow(visible);
    }

    private void showRewards()
    {
        bool hasChosen = _selected >= 0 && _selected < _items.Count;
        _rewards.reloadPanelData(hasChosen ? _items[_selected].rewardsForStep : [], (_speedrun, _selected));
        _rewards.refreshPageContent();
        if (hasChosen)
            _stages.findDataAndSelect(_items[_selected]);
    }

    private void onSmallIconClick(SpeedrunRewardData clicked)
    {
        _selected = _items.IndexOf(clicked);
        // The icon has marked its quest as viewed before calling, so accent moves on to the next
        // unseen stage.
        _needAccentOnIcon = true;
        accent();
        showRewards();
    }

    // ---- the end ----

    /// <summary>Prizes taken from the old race would be offered again in the new one.</summary>
    public override void onReload() => base.closeWindow();

    public override void closeWindow(IZephObject? caller = null)
    {
        // A completed race with prizes left keeps its window and tells the player so, except while
        // the game restarts; then the plain close below applies.
        if (_speedrun is { isCompletedState: true, canClose: false } && !GameContext.game.isRestartInited)
        {
            LarkmoorWindowProvider.instance.showDidozoDialogWindow(GameContext.text["speedrunCompletedCloseWindowText"]);
            return;
        }
        // A race that still runs loses only its window and goes on.
        if (!_speedrun.canClose)
        {
            base.closeWindow(caller);
            return;
        }
        // Only the command is queued here; the state turns to closed when the queue runs it.
        _speedrun.closeSpeedRun();
        base.closeWindow();
    }
}
