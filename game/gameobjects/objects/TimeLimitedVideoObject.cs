/*
 * Runs a bonus object that vanishes when its time is up, is picked, or is exchanged for a film.
 * Creation and loading fix the moment of its end in _nextTickTime. A tap opens the dialog and
 * stops the timer; the dialog gets timerStart as a callback, which sets a new timer to that same
 * moment. The flags _timerOnPause and _objectOpened keep ticks, reloads and repeated picks from
 * interfering meanwhile.
 */
using engine.core.managers.ads;
using engine.core.rules.cycle;
using engine.core.ui.controls.objectbasetooltips.statictooltips.iconstooltip;
using engine.core.xml;

namespace larkmoor.gameobjects.objects;

/// <summary>Lies there for a while, and then it is gone. Who comes in time may take it, or get more for a film. Nobody has to hurry while he is asked.</summary>
public class TimeLimitedVideoObject(int typeId) : BuildingBase(typeId)
{
    /// <summary>
    /// Set by the first pick; later picks and removals are then skipped, so the outcome is paid
    /// once.
    /// </summary>
    private bool _objectOpened;
    private bool _timerOnPause;
    /// <summary>
    /// A point on the game clock in milliseconds, not a duration. Set at 1,000,000 with 60,000 left
    /// it is 1,060,000; a dialog open for 20,000 leaves 40,000.
    /// </summary>
    private long _nextTickTime;

    private static long now => GameRoot.current.clock.milliseconds;
    private static RewardedVideoManager films => GameContext.gameManager.rewardedVideoManager;

    /// <summary>Seconds.</summary>
    public long timeToFinish => millisecondsToFinish / 1000;
    /// <summary>
    /// A missing timer counts as elapsed, since null is not false.
    /// </summary>
    public bool canCompleteBuild => timerForNextTick?.isEllapsed != false;
    public bool isInterstitial => itemName.Contains("interstitional");

    // ---- its time ----

    public override void processCreateSelf(GameAction action, ParametersCollection? parameters = null)
    {
        base.processCreateSelf(action, parameters);
        updateNextTickTimeProperty(millisecondsToFinish);
    }

    public override void onObjectCreated() => updateUI();

    public override void loadObjectInfo(XmlElement element)
    {
        base.loadObjectInfo(element);
        // A reload while the dialog is open must neither move the end nor complete the object
        // under the player's hands.
        if (_timerOnPause)
            return;
        updateNextTickTimeProperty(millisecondsToFinish);
        updateUI();
        // Time that ran out before loading is settled here, and only on the player's own farm.
        if (isOwnFarm && canCompleteBuild)
            completeBuild();
    }

    private void updateNextTickTimeProperty(long millisecondsLeft) => _nextTickTime = now + millisecondsLeft;

    public override void updateTick(long milliseconds)
    {
        if (!_timerOnPause)
            base.updateTick(milliseconds);
    }

    private void timerPause()
    {
        // The flag holds back updateTick, and the reset stops the timer itself; timerStart has to
        // undo both.
        _timerOnPause = true;
        timerForNextTick?.reset();
    }

    /// <summary>The time that he took to think counts all the same.</summary>
    private void timerStart(Dictionary<string, object?> values)
    {
        _timerOnPause = false;
        // The object may have gone while the dialog was open, as after a film; it must not get a
        // new timer then.
        if (destroyed || inProcessRemoving)
            return;
        timerForNextTick = new EntityTick(onTick, $"{objectDBID}", -1);
        timerForNextTick.updateTick(_nextTickTime, withForceUpdateTick: true);
    }

    public override bool doTick(GameAction action)
    {
        // Running out of time removes the object without paying anything.
        removeSelf(action);
        return true;
    }

    // ---- a tap ----

    public override void executeTooltipAction(TooltipItemInfo item) => executeSmartAction();

    public override void executeSmartAction(ParametersCollection? parameters = null)
    {
        if (inProcessRemoving)
            return;
        var rewards = films.rewardsController.getRewardsByTrigger(meta.triggerName) ?? [];
        // Only the first reward is named on the button; with no rewards, or no item in the first,
        // the label stays bare.
        string first = rewards is [{ itemMeta: { } item, quantity: var quantity }, ..] ? $" {LanguageHelper.counted(quantity, item)}" : "";
        string more = string.Concat((films.rewardsController.getAllPositiveRandomRewardsByTrigger(meta.triggerName) ?? [])
            .Where(reward => reward.itemMeta != null).Select(reward => $"{LanguageHelper.counted(reward.quantity, reward.itemMeta!)}\n"));
        LarkmoorWindowProvider.instance.showRewardVideoDialogWindow(
            tryTakeReward, onVideoButtonClickHandler, timerStart, RewardData.countsOf(rewards), GameContext.text["btnTakeReward"] + first,
            GameContext.text["RewardedVideoRewardTitle"], GameContext.text["bonusWindowVideoText_VideoObject"], forRewardedVideo: !isInterstitial, closeAfterVideo: true,
            $"{GameContext.text["helpText_TimeLimitedVideoObject"]}\n{more}");
        timerPause();
    }

    public void tryTakeReward(Dictionary<string, object?> values) => enqueue(Command.PICK);

    public void onVideoButtonClickHandler(Action onSuccess, Action onFail)
    {
        string trigger = meta.triggerName ?? "";
        // Both kinds of film end in the same watched step; a failure goes straight to the dialog's
        // onFail and leaves the object standing.
        if (isInterstitial)
            films.viewInterstitialAd(trigger, true, watched, onFail);
        else
            films.viewAd(trigger, watched, onFail);

        void watched()
        {
            // The dialog hears of the success before the object goes. This way queues no PICK, so
            // the outcome of processLocalPick is not paid by it.
            onSuccess();
            removeBuild();
        }
    }

    // ---- it goes ----

    public override void processLocalPick(GameAction action)
    {
        if (_objectOpened)
        {
            action.skip();
            return;
        }
        GameContext.gameManager.rewardManager.processOutcome(FarmCycle.of(meta)!.pick(FarmFacts.instance, self, new(action.name))!, action);
        // Set before removeSelf, so that the object is already marked as taken when its removal
        // begins.
        _objectOpened = true;
        removeSelf(action);
    }

    public override void processLocalRemoveBuild(GameAction action)
    {
        if (_objectOpened || inProcessRemoving)
            action.skip();
        else
            removeSelf(action);
    }

    public override void removeSelf(GameAction action)
    {
        objectUIMade?.hideIconsTooltip();
        base.removeSelf(action);
    }

    public override bool isMoveCommandForObject(GameAction action) => false;

    // ---- the time that it has left hangs over it ----

    public override ObjectBaseTooltipIconsDescriptor? getTooltipIconsDescriptor(UserActionBase? userAction) =>
        timerForNextTick == null || ObjectManager.getMetaByName(meta.tooltipItem) is not { } item
            ? base.getTooltipIconsDescriptor(userAction)
            : new([new(item, Date.getFormattedTimeTickString(Math.Max(timeToFinish, 0), DateFormattedTimeType.DEFAULT), this)], meta.dontHideTooltip, ObjectBaseIconsTooltipType.Reward);

    public override void updateUI()
    {
        // Whole seconds are compared, so the bubble is already hidden when 999 milliseconds are
        // left.
        if (meta.dontHideTooltip && timeToFinish > 0)
            objectUI?.showIconsTooltip();
        else
            objectUIMade?.hideIconsTooltip();
    }
}
