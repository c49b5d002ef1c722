/*
 * Runs an offer of limited time with five tasks and a present at the end. loadState makes it
 * active and starts the ticker; the commands set flags in the server's data as tasks are done.
 * When canCompletePromo holds, completePromo queues the command that pays, while a ticker that
 * runs out queues the one that ends the offer unpaid. Both go through end(), which clears state
 * and data together, so there is data whenever the offer is active.
 */
using engine.core.managers.transaction;

namespace engine.core.managers.apppromooffermanager;

/// <summary>For some days the player can earn a present by five good turns for the game: it is known by its players.</summary>
public abstract class AppPromoOfferManager : IGameUpdatePipeline, IWindowLinkedObject
{
    public const string INFO_TIME_FINISH_DATE_ATTR = "tfd";
    public const string INFO_OFFER_TASK_LEVEL_ATTR = "otl";
    public const string INFO_FRIENDS_INVITE_ATTR = "fid";
    public const string INFO_GROUP_TASK_COMPLETE_ATTR = "gtc";
    public const string INFO_DAILY_BONUS_ATTR = "db";
    public const string INFO_RATE_TASK_ATTR = "rt";
    public const int STATE_UNDEFINED = 0;
    public const int STATE_ACTIVE = 1;

    private const string WINDOW = "AppPromoOfferWindow";
    private const string COMPLETE = "complete";
    private const string DAILY_PACK = "daily_free_gold_pack";
    private const string OBJECT_REWARD = "objectReward";

    /// <summary>The server ends it first.</summary>
    private const long EXTRA_TIME = 1500;

    public static readonly CommandRow[] commands =
    [
        new(Command.APP_RATE_TASK, static action => offer.processLocalRateTask(action)),
        new(Command.APP_DAILY_BONUS_COMPLETE, static action => offer.processLocalCompleteDailyBonus(action)),
        new(Command.APP_FRIENDS_INVITE_TASK, static action => offer.processLocalFriendsInviteTask(action)),
        new(Command.APP_PROMO_GROUP_TASK_COMPLETE, static action => offer.processLocalGroupTaskComplete(action)),
        new(Command.APP_PROMO_OFFER_TICK, static action => offer.processLocalOfferTick(action)),
        new(Command.APP_PROMO_COMPLETE, static action => offer.processLocalCompletePromo(action)) { whenOver = static _ => offer.showObjectReward() },
    ];

    /// <summary>
    /// The node that came with the server's answer, changed in place by the commands. Null while no
    /// offer runs.
    /// </summary>
    private Json? _infoData;
    private int _state = STATE_UNDEFINED;

    protected AppPromoOfferManager() => ticker = new EntityTick(onTick, tickerID, -1);

    /// <summary>Its end.</summary>
    public EntityTick ticker { get; }
    public string tickerID => "AppOfferManager";

    /// <summary>
    /// Taken for granted by the commands: without a manager they would fail, not skip.
    /// </summary>
    private static AppPromoOfferManager offer => GameContext.gameManager.appPromoOfferManager!;
    /// <summary>
    /// Decided by exclusion: whatever platform isn't one of these two counts as a phone.
    /// </summary>
    private static bool isPhone => GameContext.apiManager.platform.name is not ("TamvikWebglPlatformWrapper" or "TamvikLocalPlatformWrapper");
    private static Json config => GameContext.dynamicConfig.appOfferAction;

    public bool isOfferActive => _state == STATE_ACTIVE;
    public bool isUndefinedState => _state == STATE_UNDEFINED;

    // ---- what there is to do ----

    public int requiredTaskLevel => _infoData?.getInt(INFO_OFFER_TASK_LEVEL_ATTR) ?? 0;
    public int needNeighboursCount => config.getInt("neighbours_need");
    public bool rateTaskCompleted => isSet(INFO_RATE_TASK_ATTR);
    public bool dailyBonusCompleted => isSet(INFO_DAILY_BONUS_ATTR);
    public bool joinCommunityTaskCompleted => isSet(INFO_GROUP_TASK_COMPLETE_ATTR);
    /// <summary>
    /// Worked out from the player as he is now, without a flag. While there is no data the required
    /// level is 0 and this is true.
    /// </summary>
    public bool levelTaskCompleted => GameContext.gameManager.userManager.player.level >= requiredTaskLevel;
    /// <summary>
    /// Counts the neighbours there are. The flag that processLocalFriendsInviteTask sets plays no
    /// part in it, nor in canCompletePromo.
    /// </summary>
    public bool friendsTaskCompleted => GameContext.gameManager.neighborsManager.gameNeighbours.Count() >= needNeighboursCount;
    public bool canCompletePromo => joinCommunityTaskCompleted && friendsTaskCompleted && levelTaskCompleted && dailyBonusCompleted && rateTaskCompleted;

    /// <summary>Only the number 1 counts.</summary>
    private bool isSet(string task) => _infoData?[task] is { isNumber: true } flag && flag.asInt() == 1;

    /// <summary>What a good word is worth differs from network to network.</summary>
    public string getRateTaskTooltip
    {
        get
        {
            var (text, api) = (GameContext.text, GameContext.apiManager);
            // Comes first, so on a phone the network isn't asked.
            if (isPhone)
                return text["app_promo_android_like_tooltip"];
            return api.socialPlatform switch
            {
                SocialPlatform.VK or SocialPlatform.LOCAL => text["app_promo_thanx_vk_tooltip"],
                SocialPlatform.DR => text["app_promo_thanx_dr_tooltip"],
                SocialPlatform.OD => text["app_promo_thanx_od_tooltip"],
                _ => text["app_promo_thanx_mm_tooltip"],
            };
        }
    }

    // ---- what it brings ----

    public string? objectReward => config.getTextOrNull("object_reward");
    /// <summary>
    /// Reads the same node and root that processLocalCompletePromo pays from, so a change to the
    /// configuration reaches both. The object present is separate.
    /// </summary>
    public ResourceRequirements rewardsData => GameContext.gameManager.rewardManager.collectAllRequirements(config["rewards"], COMPLETE);

    // ---- on the HUD ----

    public string name => "AppPromoOfferManagerOfferList";

    /// <summary>
    /// Empty once the offer is over, which is why each end is followed by a refresh of the panels.
    /// </summary>
    public IEnumerable<SpecialOfferItem> itemsData => !isOfferActive ? [] :
    [
        new(this, "", ResourcePaths.getItemBundleSpecificUrl(config.getTextOrNull("icon_name")), GameContext.text["reward_window_title"], "", null)
        {
            finishStatusOfferTime = ticker.evalSecondsToFinish,
        },
    ];

    public void openWindow(object? data) => openOfferWindow();

    public void openOfferWindow()
    {
        if (isOfferActive)
            GameContext.windowsManager.windowProvider.showWindow(WINDOW, null);
    }

    // ---- its course ----

    public void loadState(GameAction action)
    {
        // Most answers may say nothing of the offer; then a running one goes on untouched.
        if (StateManager.findValue(action, "app_offer_data") is not { isObject: true } data)
            return;
        (_state, _infoData) = (STATE_ACTIVE, data);
        // State and data are set before the ticker starts, because onTick does nothing while the
        // state is undefined.
        ticker.createTickFromServerTime(data[INFO_TIME_FINISH_DATE_ATTR], EXTRA_TIME, withForceUpdateTick: true);
        // Without a group link the offer is active and its time runs, but it isn't added to the
        // panels.
        if (!isOfferActive || string.IsNullOrEmpty(GameContext.apiManager.social?.groupLink))
            return;
        UIContext.addDataSourceInPanels(this);
        UIContext.refreshOffersPanels();
    }

    public void onTick()
    {
        if (isUndefinedState)
            return;
        // The window goes at once, while the offer itself stays active until the queued command is
        // processed.
        GameContext.windowsManager.closeAllOfType(WINDOW);
        queue(Command.APP_PROMO_OFFER_TICK);
    }

    /// <summary>Hears of everything that the player does.</summary>
    public void onGameActionApplyChanges(GameAction action)
    {
        // Cheap questions first, as this runs for each action. Two packs created before the
        // command is processed can queue it twice; isDone skips the second.
        if (isOfferActive && !dailyBonusCompleted && action.name == Command.CREATE
            && ObjectManager.getMetaByName(action.urlVars["className"])?.taskTagsAsHash.Contains(DAILY_PACK) == true)
            queue(Command.APP_DAILY_BONUS_COMPLETE);
    }

    public void completePromo()
    {
        // Asked again when the command runs, since things may change while it waits in the queue.
        if (!canCompletePromo)
            return;
        GameContext.windowsManager.closeAllOfType(WINDOW);
        queue(Command.APP_PROMO_COMPLETE);
    }

    private static void queue(string command) => GameActionProcessor.instance.actionsQueue.enqueueAction(command);

    // ---- the commands ----

    public void processLocalRateTask(GameAction action)
    {
        if (isDone(action, rateTaskCompleted))
            return;
        GameContext.apiManager.platform.handlePositiveFeedBack();
        _infoData!.set(INFO_RATE_TASK_ATTR, 1);
    }

    public void processLocalCompleteDailyBonus(GameAction action)
    {
        if (!isDone(action, dailyBonusCompleted))
            _infoData!.set(INFO_DAILY_BONUS_ATTR, 1);
    }

    /// <summary>Told once, however often the window finds enough neighbours.</summary>
    public void processLocalFriendsInviteTask(GameAction action)
    {
        // This flag only keeps the command from being carried out again.
        if (!isDone(action, isSet(INFO_FRIENDS_INVITE_ATTR)))
            _infoData!.set(INFO_FRIENDS_INVITE_ATTR, 1);
    }

    public void processLocalGroupTaskComplete(GameAction action)
    {
        // Without a page there is nowhere to send the player, so the command is skipped and the
        // task stays open. Past this line groupPage isn't empty.
        if (isDone(action, joinCommunityTaskCompleted || string.IsNullOrEmpty(groupPage)))
            return;
        var platform = GameContext.apiManager.platform;
        if (platform.fullScreen)
            platform.fullScreen = false; // the page would open behind the game
        platform.redirectToUrl(groupPage!);
        _infoData!.set(INFO_GROUP_TASK_COMPLETE_ATTR, 1);
    }

    private static string? groupPage => isPhone ? GameContext.dynamicConfig.communityPages.FirstOrDefault()?.url : GameContext.apiManager.social?.groupLink;

    /// <summary>
    /// Skips the action itself when it answers true, so the caller has only to return. An answer of
    /// false also means that the offer is active and _infoData can be written to.
    /// </summary>
    private bool isDone(GameAction action, bool isTaskDone)
    {
        if (isOfferActive && !isTaskDone)
            return false;
        action.skip();
        return true;
    }

    public void processLocalOfferTick(GameAction action)
    {
        // There is no task to ask about, so only the state counts: a second tick finds the offer
        // ended and is skipped.
        if (isDone(action, false))
            return;
        end();
        UIContext.refreshOffersPanels();
    }

    public void processLocalCompletePromo(GameAction action)
    {
        // Turned round: an offer that can't be completed yet is treated like a task already done,
        // and is skipped.
        if (isDone(action, !canCompletePromo))
            return;
        GameContext.windowsManager.closeAll();
        // Must follow the check, which reads the data cleared here. A second command in the queue
        // then finds no active offer and pays nothing. The rewards can still be read, as they lie
        // in the configuration and not in the data.
        end();
        GameContext.gameManager.rewardManager.processActionRewards(null, config["rewards"], COMPLETE, action);
        action.bookPremium(TransactionManager.FOR_APP_PROMO);
        // A missing or unknown name means no present; the other rewards are paid all the same.
        if (ObjectManager.getMetaByName(objectReward) is { } present)
            action.rewards.Add(new RewardItem(present, 1));
        UIContext.refreshOffersPanels();
    }

    private void end()
    {
        // Stops the countdown too, so a completed offer isn't ended once more by its own ticker.
        ticker.reset();
        (_state, _infoData) = (STATE_UNDEFINED, null);
    }

    /// <summary>Where the present lies, now that the player has it.</summary>
    private void showObjectReward()
    {
        if (!string.IsNullOrEmpty(objectReward))
            GameContext.gameManager.taskManager?.taskHelper.handleField(OBJECT_REWARD, withMessageBox: true);
    }
}
