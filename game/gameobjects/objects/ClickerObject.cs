/*
 * Runs a building that goes back and forth between two states: PREPARING, while a timer runs, and
 * WAIT, when rewards can be taken. A tap enters through executeSmartAction, which collects, builds
 * or queues chops, and the processLocal methods carry out the picks and collections. The number of
 * rewards is not stored but worked out from _clickerTimeStart, so whatever starts a period has to
 * set that field along with the timer. When one stage gives way to the next, removeSelf has to
 * note the deadline before inheritObjectInfo hands it on.
 */
using engine.core.rules.cycle;
using engine.core.ui.controls.objectbasetooltips.statictooltips.iconstooltip;
using engine.core.world.display.visualEffects;
using engine.core.xml;
using larkmoor.businesslogic.firclicker.controllers;
using larkmoor.gameobjects.abilities;
using larkmoor.world.useractions;

namespace larkmoor.gameobjects.objects;

/// <summary>
/// A building of the winter park. Every stage is a thing of its own: the player works at it until it is done, builds the next one, and
/// meanwhile takes what has come together in it. What it says stands in the file beside this one.
/// </summary>
public partial class ClickerObject(int typeId) : BuildingBase(typeId), ICanProduce, IGrows
{
    public const int STATE_WAIT = ClickerCycle.WAIT;
    public const int STATE_PREPARING = ClickerCycle.PREPARING;

    private const string CHOPS = "chops";
    private const string BIG_SWING = "pick_x5";
    private const float STRUCK = 0.9f;
    private const float STRUCK_TIME = 0.25f;
    private const uint THANKS = 0xFF008F;

    /// <summary>
    /// Client clock in milliseconds at which the current period began. Reward count and time to the
    /// next reward are both measured from here.
    /// </summary>
    private long _clickerTimeStart = -1;
    /// <summary>
    /// When the running timer would have ended. Only removeSelf sets it, and inheritObjectInfo
    /// reads it from the object that goes.
    /// </summary>
    private long _inheritTimeMilliseconds = -1;

    public Growth growth => field ??= new(this, replaceSelfOrRemove);

    public bool isWaiting => state == STATE_WAIT;
    public bool isPreparing => state == STATE_PREPARING;
    public override bool isReady => isWaiting;
    public bool isLastStage => isBuildFinished;
    /// <summary>
    /// The inherited price, materials and isReadyToBuild all read this root, so a stage takes its
    /// costs from the clicker config and not from the usual drop root.
    /// </summary>
    public override Json buildRewardRoot => meta.clickerConfig;
    public override float removeFadeoutTime => meta.removeFadeoutTime > 0 ? meta.removeFadeoutTime : 0.8f;

    private static long now => GameRoot.current.clock.milliseconds;

    // ---- chops ----

    public int needChops => meta.needChops;
    public int madeChops => extraIntData;

    /// <summary>On their way already. At home each command is one.</summary>
    public int chopsInQueue => GameContext.gameManager.locationManager.inHomeLocation
        ? queue.getQuantityCmdCountWithObject(this, Command.PICK) : queue.sumOfParameter(this, Command.PICK, CHOPS);

    public int strokesLeft => needChops - madeChops - chopsInQueue;
    /// <summary>
    /// Counts queued chops, while canBuildByChops counts only those done. With 10 needed, 7 made
    /// and 3 queued both are false, and a tap does nothing until the queue has caught up.
    /// </summary>
    public bool hasChopsToRemove => madeChops + chopsInQueue < needChops;
    public bool canBuildByChops => madeChops >= needChops;

    /// <summary>What a chop costs.</summary>
    private RewardItem? chopCost => rewards.collectAllRequirements(meta.clickerConfig, BIG_SWING).getNegativeRewardsArray().FirstOrDefault();

    /// <summary>
    /// Adds without a ceiling, so madeChops can go past needChops; canBuildByChops still holds
    /// then, as it asks for at least that many.
    /// </summary>
    public void processChopsWithoutReward(GameAction action, int chops) => extraIntData += chops;

    // ---- rewards that come together ----

    public bool isWithoutRewards => meta.rewardLimit <= 0;
    public long rewardInterval => ClickerCycle.interval(meta);
    public int rewardCountByTime => ClickerCycle.rewards(meta, now - _clickerTimeStart);
    /// <summary>
    /// The limit is applied only here. rewardCountByTime is the bare count by the clock, which
    /// isRewardLimitMax needs to see that the limit is reached.
    /// </summary>
    public int rewardCountLimited => Math.Min(rewardCountByTime, meta.rewardLimit);
    public bool isRewardLimitMax => rewardCountByTime >= meta.rewardLimit;
    /// <summary>
    /// With an interval of 60000 and 150000 gone by, 30000 of the current interval are used and
    /// 30000 are left. Exactly on a multiple it gives a whole interval, not 0.
    /// </summary>
    public long timeToNextReward => rewardInterval - (long)((float)(now - _clickerTimeStart) % rewardInterval);

    public static int bonusByAttractiveness(int count) => FirClickerManager.instance.bonusByAttractiveness(count);

    public bool canProduce(int productId) => ObjectManager.getMetaById(productId) is { } product
        && defaultDropRoot[LarkmoorCommand.GET_REWARD].Any(drop => drop["items"].Any(entry => entry.has(product.itemName)));

    // ---- a tap, or a hand that stays ----

    public override void executeSmartAction(ParametersCollection? parameters = null)
    {
        if (inProcessRemoving)
            return;
        // Collecting comes before the question of the last stage, because a finished building
        // still brings rewards; only chopping and building end there.
        if (isWaiting)
            processGetReward();
        else if (isLastStage)
            return;
        else if (canBuildByChops || GameContext.dynamicConfig.fastWildObjectRemove)
            processBuildOnClick();
        else if (hasChopsToRemove)
            chop(parameters?.Get("quantityForTick", 1) ?? 1);
    }

    /// <summary>One command takes over all chops that wait.</summary>
    private void chop(int clicks)
    {
        // The sum has to be taken before the queue is cleared, or the chops that wait would be
        // lost. A size of at least 1 keeps the divisions below from dividing by zero.
        int queued = queue.sumOfParameter(this, Command.PICK, CHOPS), size = Math.Max(meta.chopsOnClick, 1);
        queue.removeCommandsForObject(this, false);
        if (chopCost is { } price)
        {
            // Requirements are negative quantities, so a price of -2 becomes a cost of 2.
            long cost = -(long)price.requiredQuantity, have = price.currentQuantity;
            if (have < (queued + clicks * size * cost) / size)
            {
                long affordable = (have - cost * queued) / size;
                if (affordable >= 1)
                    clicks = (int)affordable;
                else if (have / size > 0)
                    return;
            }
        }
        // Never asks for more than the stage still needs: with 50 needed, 40 made, 5 queued and 2
        // clicks of 3, the smaller of 10 and 11 is sent.
        enqueue(Command.PICK, ("icd", typeId), (CHOPS, Math.Min(needChops - madeChops, queued + clicks * size)));
        objectUIMade?.refreshIconsTooltip();
    }

    /// <summary>
    /// The count is fixed when the command is queued; processLocalGetReward reads it from the
    /// action and doesn't work it out again.
    /// </summary>
    public void processGetReward() => enqueue(LarkmoorCommand.GET_REWARD, ("icd", typeId), ("reward_count", rewardCountLimited));

    public override void executeTooltipAction(TooltipItemInfo item)
    {
        // The icon only collects. Unlike the inherited version, it neither chops nor builds.
        if (isWaiting)
            processGetReward();
    }

    private void processBuildOnClick()
    {
        // Level and quest are checked before either way of building, so the window doesn't open
        // for a player who lacks one of them. completeBuild asks for level and materials once
        // more.
        if (GameContext.gameManager.userManager.player.level < requiredLevel)
            MessageBoxUtil.showMessage(descriptionText, titleText: $"{requiredLevel}");
        else if (meta.requiredTask > 0 && !farm.isQuestCompleted(meta.requiredTask))
            windows.showDidozoDialogWindow(TaskHelper.questFirst(meta.requiredTask));
        else if (meta.buildOnClick)
            completeBuild();
        else
            LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.FirBuildingWindow, new ParametersCollection { ["target"] = this });
    }

    // ---- doing it ----

    public override void processLocalPick(GameAction action)
    {
        // When growth.pick returns false, nothing below happens: the action's quantity and drops
        // stay as they are, and no blow is shown.
        if (!growth.pick(action))
            return;
        action.urlVars["quantity"] = "1";
        foreach (var reward in action.rewards)
            reward.dropParams.simulataneousDrop = true;
        onBlow(action);
    }

    /// <summary>Nobody comes to strike it: the house itself shows that something happens. It is too large to jump.</summary>
    public override void onBlow(GameAction action)
    {
        model?.bounce(STRUCK, STRUCK_TIME);
        playObjectEffect(VisualEffectNames.BLOW);
        playSound(model?.meta["sounds"].getTextOrNull(VisualEffectNames.BLOW));
    }

    public override void processLocalGetReward(GameAction action)
    {
        // A defined timer means that the period is still running. The action is skipped before any
        // bonus is announced or reward handed out.
        if (timerForNextTick is { isUndefined: false })
        {
            action.skip();
            refuse("nothing_to_collect");
            return;
        }
        int count = action.urlVars.getInt("reward_count"), bonus = bonusByAttractiveness(count);
        if (bonus > 0)
            GameContext.uiContext.showNotification($"{GameContext.text["bonusByAttractiveness"]} {inWords(inHands(bonus))}", color: THANKS, time: 3);
        // The bonus is added in rewards, while the notice above shows it in hands. With a count of
        // 10 and a bonus of 2, the action carries "12".
        action.urlVars["quantity"] = $"{count + bonus}";
        rewards.processActionRewards(meta, defaultDropRootByState, action.name, action, state: state);
        foreach (var reward in action.rewards)
            reward.dropParams.simulataneousDrop = true;
        // Comes last, since the drop root and the state passed above must still be those of the
        // state in which the reward was collected.
        setNewState();
    }

    private void setNewState()
    {
        if (isPreparing)
        {
            // The start of the period is left alone, so the count by the clock keeps running while
            // the player lets the rewards wait.
            setState(STATE_WAIT);
            return;
        }
        setState(STATE_PREPARING);
        beginPeriod();
    }

    private void beginPeriod()
    {
        updateTick(timeForState(STATE_PREPARING));
        // Counting starts from now, so the part of an interval that had run before a collection is
        // given up.
        _clickerTimeStart = now;
    }

    public override bool doTick(GameAction action)
    {
        // Has to come before setNewState, which may begin a period and set a timer of its own;
        // afterwards it would overwrite that one.
        updateTick(0);
        setNewState();
        return true;
    }

    // ---- coming, and handing over ----

    public override void loadObjectInfo(XmlElement element)
    {
        base.loadObjectInfo(element);
        // The server's time is turned into client time, because it is compared with the client
        // clock. Without the attribute the start is 0.
        _clickerTimeStart = element.attributes.find("clickerTimeStart")?.value is { } began ? TimeManager.instance.toClientTime(NumberHelper.LongParse(began)) : 0;
    }

    public override void processCreateSelf(GameAction action, ParametersCollection? parameters = null)
    {
        base.processCreateSelf(action, parameters);
        setState(STATE_PREPARING);
        // A timer that is already defined is kept together with its start, so that time handed
        // over by a former stage isn't begun afresh.
        if (!isWithoutRewards && timerForNextTick is not { isUndefined: false })
            beginPeriod();
    }

    protected override bool goesAtOnce => true;

    public override void removeSelf(GameAction action)
    {
        _inheritTimeMilliseconds = deadline;
        base.removeSelf(action);
    }

    /// <summary>A reward that was under way comes when it would have come.</summary>
    public override void inheritObjectInfo(ObjectBase successor)
    {
        if (successor is not ClickerObject next || isWithoutRewards || !isPreparing)
            return;
        long interval = next.timeForState(STATE_PREPARING), left = _inheritTimeMilliseconds - now;
        // With as much time left as the successor needs for a whole period, or more, its start
        // would not lie in the past, so nothing is handed over.
        if (left >= interval)
            return;
        // The start is set back so that clock and timer agree: with 20000 left of 60000, the
        // successor counts as begun 40000 ago.
        next._clickerTimeStart = _inheritTimeMilliseconds - interval;
        next.timerForNextTick = new EntityTick(next.onTick, $"{objectDBID}", -1); // the next one has no number yet, and no two timers share a name
        next.updateTick(left);
    }

    // ---- the queue, and a farmer who isn't needed ----

    public override bool objectActionStatus(ActionsQueue queue, string commandName) => commandName switch
    {
        Command.PICK => queue.getQuantityCmdCountWithObject(this, commandName) + madeChops < needChops,
        LarkmoorCommand.GET_REWARD => queue.getQuantityCmdCountWithObject(this, commandName) == 0,
        _ => base.objectActionStatus(queue, commandName),
    };

    public override void onEndProcessAction(GameAction action)
    {
        // The inherited ending is left out while the clicker's own user action is the current one.
        // Without a manager it runs as usual.
        if (LarkmoorWorldUserActionManager.instance?.currentAction is not LarkmoorUserActionClickerObject)
            base.onEndProcessAction(action);
    }

    public override CharacterAnimations? getAvatarAnimation(GameAction action) => null;
    public override float getAvatarTimeForAction(GameAction action) => 0;
    public override bool isMoveCommandForObject(GameAction action) => false;

    public override void addCurrentStateEffects() => showWork(state == meta.animationState);
}
