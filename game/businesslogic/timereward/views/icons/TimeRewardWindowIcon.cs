/*
 * Draws one chest of the row with its progress line, and reacts to pointer and click. Three
 * questions decide the look: whether it is the last, whether it is taken and whether its time is
 * reached; showLast and showOther turn them into one visible chest. A refresh also signs the icon
 * up for the global timer, whose ticks move the line and trigger a new refresh when the chest
 * opens. Contents are shown through the handlers in the data, so the tooltip belongs to the
 * window.
 */
using larkmoor.businesslogic.timereward.controllers;
using larkmoor.businesslogic.timereward.models;
using larkmoor.ui.controls;

namespace larkmoor.businesslogic.timereward.views.icons;

/// <summary>A chest at the end of its stretch of time. Who points at a shut one sees what is in it.</summary>
public sealed class TimeRewardWindowIcon : GameItemIconBase
{
    public const int DONT_GET_REWARD = 0;
    public const int GET_REWARD = 1;
    public const float PROGRESS_LINE_MAX_WIDTH = 170;
    public const float PROGRESS_LINE_MIN_WIDTH = 0;

    /// <summary>A shorter line is only a scratch.</summary>
    private const float LEAST_SEEN = 14;
    private const string REWARD = "get_reward";

    [Element("ProgressBar/ProgressLine")] private readonly IZephObject _progressLineView = null!;
    [Element("RewardReceived")] private readonly IZephObject _receivedRewardView = null!;
    [Element("ActiveReward")] private readonly IZephObject _activeRewardView = null!;
    [Element("ActiveReward/GoldenEffect")] private readonly IZephObject _goldenEffectView = null!;
    [Element("ActiveReward/ChestActive")] private readonly IZephObject _activeRewardChestView = null!;
    [Element("ActiveReward/ChestActiveHalfOpen")] private readonly IZephObject _activeRewardChestHalfOpenView = null!;
    [Element("ChestBigActive")] private readonly IZephObject _chestBigActive = null!;
    [Element("GoldenEffectBigReward")] private readonly IZephObject _goldenEffectBigRewardView = null!;
    [Element("ChestBigActiveHalfOpenedContainer/ChestBigActiveHalfOpened")] private readonly IZephObject _chestBigActiveHalfOpened = null!;
    [Element("ChestBigReceived")] private readonly IZephObject _chestBigReceived = null!;
    [Element("TimerReceiveReward")] private readonly IZephObject _timerReceiveRewardView = null!;
    [Element("TimerReceiveReward/TimerReceiveRewardText")] private readonly ITextFieldZephObject _timerReceiveRewardTextView = null!;

    private TimeRewardWindowIconData? _checkpointData;
    private string _checkpointName = "";
    private int _checkpointState;
    /// <summary>
    /// Both are made in initResourcesIcon, one for an ordinary chest and one for the last, and do
    /// not exist before it.
    /// </summary>
    private WaitingGift _chest = null!;
    private WaitingGift _bigChest = null!;

    private static LarkmoorTimeRewardManager chests => LarkmoorTimeRewardManager.instance;

    /// <summary>
    /// Of four chests the one at index 3 is the last. Without a list the right side is -1.
    /// </summary>
    private bool isLast => iconIndex == (chests.checkpoints?.Count ?? 0) - 1;
    private bool isTaken => _checkpointState == GET_REWARD;
    /// <summary>
    /// Asked of the manager each time, while isTaken keeps the state from the last setup. So a
    /// chest can become reached between two refreshes, which onTick looks for.
    /// </summary>
    private bool isReached => chests.canGetReward(_checkpointName);

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        (_chest, _bigChest) = (new(_activeRewardChestHalfOpenView, _goldenEffectView), new(_chestBigActiveHalfOpened, _goldenEffectBigRewardView));
        // The name is read at the click and not here, since setup may give this icon another chest
        // later.
        foreach (var open in (IZephObject[])[_activeRewardChestHalfOpenView, _chestBigActiveHalfOpened])
            ButtonHelper.setupButton(open, () => LarkmoorWindowProvider.instance.showWindow(
                LarkmoorWindowProvider.TimeRewardWindowReceiveRewardWindow, new() { ["checkpointName"] = _checkpointName }), GameContext.text["btnOpen"]);
        foreach (var shut in (IZephObject[])[_activeRewardChestView, _chestBigActive])
        {
            shut.onMouseOver += _ => showContent(shut);
            shut.onMouseOut += _ => hideContent();
        }
    }

    public override void setup(object? data)
    {
        _checkpointData = data as TimeRewardWindowIconData;
        (_checkpointName, _checkpointState) = (_checkpointData?._name ?? "", _checkpointData?._state ?? DONT_GET_REWARD);
        base.setup(data);
    }

    public override void onRefresh()
    {
        showLast();
        showOther();
        // Must follow showLast and showOther, because it reads the visibility they have just set.
        _bigChest.set(_chestBigActiveHalfOpened.active);
        _chest.set(_activeRewardChestHalfOpenView.active);
        showProgress();
        // Taken off before being put on, so that repeated refreshes leave a single entry in the
        // timer.
        GlobalCountDownTimer.instance.removeMeFromTick(this, onTick);
        GlobalCountDownTimer.instance.addMeOnTick(this, onTick);
        base.onRefresh();
    }

    // Nothing is hidden that is shown again at once: the pointer would lose it, and with it what he is being told.

    private void showLast()
    {
        // The three conditions exclude one another, so the last chest shows exactly one of these
        // views and the others show none.
        _chestBigReceived.active = isLast && isTaken;
        _chestBigActiveHalfOpened.active = isLast && !isTaken && isReached;
        _chestBigActive.active = isLast && !isTaken && !isReached;
    }

    private void showOther()
    {
        _receivedRewardView.active = !isLast && isTaken;
        // Holds both the half-open and the shut chest, so it has to be visible for either of them
        // to be seen.
        _activeRewardView.active = !isLast && !isTaken;
        _activeRewardChestHalfOpenView.active = !isLast && !isTaken && isReached;
        _activeRewardChestView.active = !isLast && !isTaken && !isReached;
    }

    // ---- how long it takes ----

    private void showProgress()
    {
        _progressLineView.active = true;
        _timerReceiveRewardView.active = false;
        if (isTaken || isReached)
        {
            _progressLineView.width = PROGRESS_LINE_MAX_WIDTH;
        }
        else if (chests.isActiveCheckpoint(_checkpointName))
        {
            // The line grows with the time that has passed: 150 of 600 seconds left gives 450 /
            // 600 = 0.75, and 0.75 * 170 = 127.5. The clamp keeps it within 0 and 170 if the time
            // left is below zero or more than the whole.
            float whole = chests.getCheckpointDuration(_checkpointName), left = chests.timeToReceiveReward;
            _progressLineView.width = Math.Clamp((whole - left) / whole, 0, 1) * PROGRESS_LINE_MAX_WIDTH;
            _timerReceiveRewardView.active = true;
            _timerReceiveRewardTextView.text = Date.getFormattedTimeTickString(Math.Max((long)left, 0), DateFormattedTimeType.DEFAULT);
            // The time stands at the end of the line. It is placed by the width even if the line
            // itself is then hidden: 570 of 600 seconds left gives 8.5, which is under 14.
            _timerReceiveRewardView.x = _progressLineView.x + _progressLineView.width;
            _progressLineView.active = _progressLineView.width > LEAST_SEEN;
        }
        else
        {
            // Neither reached nor the one now running: an empty line and no time.
            _progressLineView.width = PROGRESS_LINE_MIN_WIDTH;
        }
    }

    private void onTick(GameFrameTimer timer)
    {
        // True just once for a chest: the refresh below shows the half-open view, which makes this
        // false on the next tick. On other ticks moving the line is enough.
        bool opens = !isTaken && isReached && (isLast ? !_chestBigActiveHalfOpened.active : !_activeRewardChestHalfOpenView.active);
        if (opens)
        {
            // Called directly, since hideContent does nothing once the chest is reached. Without
            // it the tooltip could stay up over a chest that has changed under the pointer.
            _checkpointData?.mouseOutHandler();
            onRefresh();
        }
        else
        {
            showProgress();
        }
    }

    // ---- what is in it ----

    private void showContent(IZephObject chest)
    {
        // Asked again at the moment of pointing, because the time may have run out since the last
        // refresh.
        if (!isReached)
            _checkpointData?.mouseOverHandler(GameContext.gameManager.rewardManager.collectAllRequirements(chests.getRewardByName(_checkpointName), REWARD), chest);
    }

    private void hideContent()
    {
        if (!isReached)
            _checkpointData?.mouseOutHandler();
    }

    public override void onRemoveFromScene()
    {
        // Without initialisation there are no gifts to stop. Leaving the timer matters, as it
        // would otherwise go on calling an icon that is no longer in the scene.
        if (initialized)
        {
            GlobalCountDownTimer.instance.removeMeFromTick(this, onTick);
            _chest.stop();
            _bigChest.stop();
        }
        base.onRemoveFromScene();
    }
}
