/*
 * Keeps the player's place in a calendar of daily gifts and runs the queued commands that change
 * it. loadState takes over the server's values, then asks for the calendar window and refreshes
 * the HUD icon. onDayTick, tryToTakeDailyGift and tryToTakeDailyMainGift only queue a command; the
 * matching processLocal method checks the condition again, then changes the fields or skips the
 * action. Taking the last day's gift moves dailyGiftStatus to the main stage, without which the
 * large gift can't be taken. The icon needs a holder, which onHUDUpdated passes in, before it can
 * appear.
 */
using engine.core.ui.controls;
using engine.core.ui.managers;

namespace engine.core.managers.everydailygiftmanager;

/// <summary>
/// A gift for each day on which the player comes by, and a large one behind the last of them. Days that he misses cost him
/// nothing. The server says when a new day begins.
/// </summary>
public abstract class EveryDailyGiftManager : IGameUpdatePipeline, IQueuedActionObject
{
    public const string INFO_UPDATE_DAY_TIME_ATTR = "udt";
    public const string INFO_WAS_GIFT_TAKEN_ATTR = "wgt";
    public const string INFO_WAS_MAIN_GIFT_TAKEN_ATTR = "mgt";
    public const string INFO_GIFT_DAY_ATTR = "gda";
    public const string INFO_DAILY_GIFT_STATUS = "dgs";
    public const string INFO_CUR_GIFT_STATUS = "cgs";
    /// <summary>
    /// This and MAIN_REWARD_STATUS are values of dailyGiftStatus: daily gifts first, then the large
    /// one.
    /// </summary>
    public const int DAILY_REWARD_STATUS = 0;
    public const int MAIN_REWARD_STATUS = 1;
    /// <summary>
    /// This and CAN_TAKE_REWARD are values of currentGiftStatus, with the same numbers as their
    /// namesakes in DailyGiftIconStatus.
    /// </summary>
    public const int WAIT_REWARD = 2;
    public const int CAN_TAKE_REWARD = 3;
    public const string DAILY_GIFT_WINDOW_NAME = "EveryDailyGiftWindow";

    private const int TIMER_EXTRA_TIME_VALUE = 3000;
    private const int WINDOW_ORDER = 10;
    private const string STATE = "every_daily_gift_data";
    private const string REWARD = "reward";

    /// <summary>
    /// Cleared only when the calendar really opens by itself, so an attempt that fails a check
    /// leaves a later one possible.
    /// </summary>
    private bool _isFirstOpeningWindow = true;
    private IZephObject? _guiIconParent;
    private ImageItem? _guiIcon;

    public bool wasGiftTaken { get; private set; }
    public bool wasMainGiftTaken { get; private set; }
    public int dailyGiftStatus { get; private set; } = DAILY_REWARD_STATUS;

    /// <summary>The number of the next gift, from 1 on.</summary>
    public int giftDay { get; private set; } = 1;
    /// <summary>
    /// Starts at 1, which isn't CAN_TAKE_REWARD, so the icon stays hidden until the server's state
    /// or a day tick changes it.
    /// </summary>
    public int currentGiftStatus { get; private set; } = 1;

    /// <summary>When the next day begins. None where there are no gifts.</summary>
    public EntityTick? updateDayTimeTick { get; protected init; }

    /// <summary>
    /// The handlers look the manager up when a command runs, so this static table holds no
    /// instance.
    /// </summary>
    public static readonly CommandRow[] commands =
    [
        new(Command.EVERY_DAILY_GIFT_TICK, action => gifts.processLocalDayTick(action)) { waits = true },
        new(Command.TRY_TAKE_DAILY_GIFT, action => gifts.processLocalTakeDailyGift(action)) { waits = true, onFriendFarm = true },
        new(Command.TRY_TAKE_MAIN_DAILY_GIFT, action => gifts.processLocalTakeDailyMainGift(action)) { onFriendFarm = true },
    ];

    private static EveryDailyGiftManager gifts => GameContext.gameManager.everyDailyGiftManager!;
    private static RewardManager rewards => GameContext.gameManager.rewardManager;

    // ---- what there is ----

    public static Json config => GameContext.dynamicConfig.EveryDailyGameSettings;

    /// <summary>
    /// Settings without "enabled" count as switched on; the network list can still rule the
    /// calendar out.
    /// </summary>
    public bool isEnabled => config.getBool("enabled", true) && isAvailableOnNetworks;
    public bool isAvailableOnNetworks => !SocialNetworksHelper.isDisabledOnNetworks(config["disabled_on_networks"]);
    public int requiredLevelToPlay => config.getInt("required_level");
    /// <summary>
    /// False while there is no player yet, which keeps both the icon and the automatic window away.
    /// </summary>
    public bool isEnoughLevel => GameContext.gameManager?.userManager?.player is { } player && player.level >= requiredLevelToPlay;
    public bool isVideoEnable => GameContext.gameManager.rewardedVideoManager?.adIsAvailableAndConfigAllows(config, "video_enable") == true;
    public string hudIcon => config.getText("hud_icon");
    public int hudIconWidth => config.getInt("hud_icon_width");
    public int hudIconHeight => config.getInt("hud_icon_height");
    public Json dailyRewardDrop => config["daily_gifts"];
    /// <summary>
    /// Only the first entry of "main_gift" is read.
    /// </summary>
    public Json mainRewardDrop => config["main_gift"][0]["drop"];
    public int giftDaysCount => dailyRewardDrop.count;
    public bool isMainRewardStatus => dailyGiftStatus == MAIN_REWARD_STATUS;
    /// <summary>
    /// Also true without a timer, because a null comparison with false gives true.
    /// </summary>
    public bool isDayOver => updateDayTimeTick?.isEllapsed != false;
    /// <summary>
    /// Needs the last day's number, the main stage and an untaken large gift, all at once.
    /// </summary>
    public bool canTakeMainReward => giftDay == giftDaysCount && isMainRewardStatus && !wasMainGiftTaken;
    public bool canShowIcon => isEnabled && currentGiftStatus == CAN_TAKE_REWARD && isEnoughLevel;

    public List<RewardItem> mainRewardItem => gainsOf(mainRewardDrop);

    /// <summary>
    /// The calendar numbers a gift by its "days_count", while taking one picks it by position. Both
    /// must agree, with day 1 first in the list, or the player is shown one gift and given another.
    /// </summary>
    public List<EveryDailyGiftItemData> getGiftItemData =>
        [.. dailyRewardDrop.Select(gift => new EveryDailyGiftItemData(gift.getInt("days_count"), gainsOf(gift), gift.getBool("is_gold_reward")))];

    private static List<RewardItem> gainsOf(Json root) => rewards.collectAllRequirements(root, REWARD).getWholeGains();

    // ---- state ----

    public virtual void loadState(GameAction action)
    {
        // With the calendar off, the timer is reset and the rest of the state stays untouched.
        if (!isEnabled)
        {
            updateDayTimeTick?.reset();
            return;
        }
        if (StateManager.findValue(action, STATE) is not { } state)
            return;
        // The timer follows the server's time with 3000 passed as its extra time.
        updateDayTimeTick?.follow(state[INFO_UPDATE_DAY_TIME_ATTR], TIMER_EXTRA_TIME_VALUE);
        // Each field falls back to its present value, so an answer that leaves some out changes
        // only those it names.
        wasGiftTaken = state.getBool(INFO_WAS_GIFT_TAKEN_ATTR, wasGiftTaken);
        wasMainGiftTaken = state.getBool(INFO_WAS_MAIN_GIFT_TAKEN_ATTR, wasMainGiftTaken);
        giftDay = state.getInt(INFO_GIFT_DAY_ATTR, giftDay);
        dailyGiftStatus = state.getInt(INFO_DAILY_GIFT_STATUS, dailyGiftStatus);
        currentGiftStatus = state.getInt(INFO_CUR_GIFT_STATUS, currentGiftStatus);
        // In the first answer nobody knows yet whether a lesson is going on.
        GameContext.gameManager.readyManager.tryProcessTask("open_daily_gift_window", WINDOW_ORDER, _ => Greetings.instance.show("calendar", showFirstEveryDailyWindow, isDaily: true));
        // Comes after the fields are read, since the icon's visibility depends on them. Does
        // nothing until a holder is known.
        loadDailyGiftIcon(_guiIconParent);
    }

    /// <summary>Once after the start, the calendar opens by itself when a gift waits.</summary>
    public void showFirstEveryDailyWindow()
    {
        // A missed check returns before the flag is cleared. The gift must be due and untaken, the
        // level reached and no lesson active.
        if (GameContext.gameManager.tutorManager.tutorIsActive || !isEnoughLevel || !_isFirstOpeningWindow || !isDayOver || wasGiftTaken)
            return;
        _isFirstOpeningWindow = false;
        openDailyGiftWindow();
    }

    public abstract void openDailyGiftWindow();

    public void onDayTick()
    {
        // Without a timer, or with an undefined one, there is no day to end and nothing is queued.
        if (updateDayTimeTick is { isUndefined: false })
            enqueue(Command.EVERY_DAILY_GIFT_TICK);
    }

    public void processLocalDayTick(GameAction action)
    {
        // Checked again here because the timer may have changed since the command was queued.
        if (updateDayTimeTick is not { isUndefined: false } tick)
        {
            action.skip();
            return;
        }
        // Only the icon's status changes here; giftDay and wasGiftTaken keep their values until
        // loadState brings new ones.
        currentGiftStatus = CAN_TAKE_REWARD;
        tick.reset();
    }

    // ---- taking them ----

    public virtual bool tryToTakeDailyGift()
    {
        // The result tells whether a command was queued, not whether the gift has been given.
        if (wasGiftTaken || isMainRewardStatus)
            return false;
        enqueue(Command.TRY_TAKE_DAILY_GIFT);
        return true;
    }

    public void tryToTakeDailyMainGift()
    {
        if (canTakeMainReward)
            enqueue(Command.TRY_TAKE_MAIN_DAILY_GIFT);
    }

    public void processLocalTakeDailyGift(GameAction action)
    {
        // A second command for the same gift ends here, since the first has set wasGiftTaken.
        if (wasGiftTaken || isMainRewardStatus)
        {
            action.skip();
            return;
        }
        wasGiftTaken = true;
        // Must compare before giftDay goes up: with 7 gifts, taking number 7 starts the main
        // stage.
        if (giftDaysCount == giftDay)
            dailyGiftStatus = MAIN_REWARD_STATUS;
        currentGiftStatus = WAIT_REWARD;
        // Days count from 1 and the list from 0, so day 3 takes entry 2.
        rewards.processActionRewards(null, dailyRewardDrop[giftDay - 1], REWARD, action);
        Analytics.trackEveryDailyGiftGetReward(giftDay, false);
        // Raised only after the reward and the analytics, which both need the number of the gift
        // just taken.
        giftDay++;
        loadDailyGiftIcon(_guiIconParent);
    }

    public void processLocalTakeDailyMainGift(GameAction action)
    {
        if (!canTakeMainReward)
        {
            action.skip();
            return;
        }
        // Makes canTakeMainReward false, so a repeated command is skipped and the large gift isn't
        // given twice.
        wasMainGiftTaken = true;
        currentGiftStatus = WAIT_REWARD;
        rewards.processActionRewards(null, mainRewardDrop, REWARD, action);
        Analytics.trackEveryDailyGiftGetReward(giftDay, true);
        loadDailyGiftIcon(_guiIconParent);
    }

    public bool objectActionStatus(ActionsQueue queue, string commandName) => true;

    private void enqueue(string command) => GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(command, null, this);

    // ---- the button on the HUD ----

    public void onHUDUpdated(IZephObject holder) => loadDailyGiftIcon(holder);

    /// <summary>
    /// Uses the holder remembered from an earlier call; before there is one, nothing happens.
    /// </summary>
    public void showButton() => loadDailyGiftIcon(_guiIconParent);

    public void loadDailyGiftIcon(IZephObject? holder)
    {
        if (holder is null)
            return;
        _guiIconParent = holder;
        // Set before the panel is rearranged, so that the layout can take the new visibility into
        // account.
        holder.active = canShowIcon;
        UIContext.currentTopHUD?.rearrangeGuiPanel();
        // The picture is made when the holder is first shown and kept afterwards; later calls only
        // switch the holder on or off.
        if (_guiIcon == null && holder.active)
        {
            _guiIcon = ImageItem.CreateIfNeedAndOldDestroy(
                null, ResourcePaths.getItemBundleSpecificUrl(hudIcon), hudIconWidth, hudIconHeight, holder);
        }
    }
}
