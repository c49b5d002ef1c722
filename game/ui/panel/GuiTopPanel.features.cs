/*
 * Runs the column of feature buttons at the left, with their badges, the shaking quest book, chat
 * glimpses and the list of buffs. measureColumn notes the places from the layout before anything
 * is moved, and initFeatures then connects the buttons. The refresh methods ask the managers what
 * is new and set badges and visibility, after which arrangeColumn closes the gaps. The quest
 * book's shake keeps itself going: a countdown ends in a tick, the tick in a tween, and the tween
 * in refreshTasksIcon, which may start the next countdown.
 */
using engine.core.managers.chat;
using engine.core.managers.buffs;
using engine.core.managers.random;
using larkmoor.businesslogic.buffs.views.icons;

namespace larkmoor.ui.panel;

// The column of features at the left, with what is new in each. A feature that isn't there has no button.
public sealed partial class GuiTopPanel
{
    private const int MAX_BUFFS = 10;
    /// <summary>
    /// In seconds, as is the upper bound below; refreshTaskIconTimer turns the drawn delay into
    /// milliseconds.
    /// </summary>
    private const int MIN_TASKS_SHAKE_DELAY_SEC = 45;
    private const float COLUMN_STEP = 84;
    private const int MAX_TASKS_SHAKE_DELAY_SEC = 120;

    private static readonly Vec2 BUFF_CELL = new(84, 80);

    [Element("hud_quest_book_icon")] private readonly IZephObject _questBook = null!;
    [Element("timed_task_icon")] private readonly IZephObject _timedTasks = null!;
    [Element("hud_red_badge_quest_book")] private readonly IZephObject _questBadge = null!;
    [Element("hud_red_badge_quest_icon_text")] private readonly ITextFieldZephObject _questCount = null!;
    [Element("hud_daily_window_icon")] private readonly IZephObject _dailyDeeds = null!;
    [Element("hud_red_badge_daily_window")] private readonly IZephObject _deedsBadge = null!;
    [Element("hud_red_badge_daily_window_text")] private readonly ITextFieldZephObject _deedsCount = null!;
    [Element("hud_daily_gift_window_icon")] private readonly IZephObject _dailyGift = null!;
    [Element("hud_red_badge_daily_gift_text")] private readonly ITextFieldZephObject _dailyGiftMark = null!;
    [Element("hud_time_reward_icon")] private readonly IZephObject _timeReward = null!;
    [Element("hud_time_reward_icon/reward_time_icon_anchor")] private readonly IZephObject _timeRewardIcon = null!;
    [Element("hud_time_reward_icon/hud_time_reward_timer_text_back")] private readonly IZephObject _timeRewardTimerBack = null!;
    [Element("hud_time_reward_timer_text")] private readonly ITextFieldZephObject _timeRewardTimer = null!;
    [Element("hud_red_badge_time_reward")] private readonly IZephObject _timeRewardBadge = null!;
    [Element("hud_red_badge_time_reward_text")] private readonly ITextFieldZephObject _timeRewardMark = null!;
    [Element("ChatButton")] private readonly IZephObject _chat = null!;
    [Element("ChatButton/NewMessageNotificationImage")] private readonly IZephObject _chatBadge = null!;
    [Element("hud_red_badge_buffs")] private readonly IZephObject _buffsBadge = null!;
    [Element("hud_red_badge_buffs_text")] private readonly ITextFieldZephObject _buffsMark = null!;

    /// <summary>
    /// Created when the quest book first has a reason to shake, and reused from then on.
    /// </summary>
    private EntityTick? _taskIconTicker;
    private float _columnTop;
    /// <summary>
    /// How far the badge stands from the buff group in the layout. The badge's y is set separately,
    /// so this distance is needed to keep the two together.
    /// </summary>
    private float _buffsBadgeLift;
    private ScrollablePanelBase? _buffs;

    private void initFeatures()
    {
        _buffsMark.text = _dailyGiftMark.text = "!"; // the calendar's button is there only while something waits in it
        // Start hidden, and must be set before the managers below receive their views, or this
        // would undo what they show.
        _questBadge.active = _timedTasks.active = _dailyDeeds.active = _dailyGift.active = _timeReward.active = false;
        initBuffs();
        _buttons.addFeature(_questBook, Align.UpperRight);
        // addFeature reports whether the chat is there. The subscription depends on it, and so
        // does the use of chatManager without a null check.
        if (_buttons.addFeature(_chat, Align.UpperRight, _chatBadge))
            managers.chatManager!.onNewMessage += popupChatMessage;
        // Whoever opens the book has found it, so the arrow needn't point there any longer.
        _questBook.onMouseClick += (_, _, _) => arrow?.hide();
        _buttons.add(_dailyGift, "uiDailyGifts", Align.UpperRight, () => managers.everyDailyGiftManager?.openDailyGiftWindow());
        // The manager gets the button itself and can update it from there on; without a manager it
        // stays hidden.
        managers.everyDailyGiftManager?.onHUDUpdated(_dailyGift);
        _buttons.add(_dailyDeeds, "new_cares", Align.UpperRight, () => managers.dailyDeedsManager?.openDailyDeedsWindow());
        HudButtons.label(_dailyGift, GameContext.text["hudDailyGift"]);
        HudButtons.label(_dailyDeeds, GameContext.text["hudToday"]);
        _buttons.add(_timeReward, null, Align.UpperRight, () => managers.timeRewardManager?.openTimeRewardWindow());
        HudButtons.label(_timeReward, GameContext.text["hudChests"]);
        _timeRewardTimer.onMouseOver += static _ => { }; // it takes the word's place, and its presses
        _timeRewardMark.text = "!";
        // Hands the manager all the views of the chest button in one bundle, so that timer, icon
        // and badge can be kept up to date from there.
        managers.timeRewardManager?.onHUDUpdated(new()
        {
            _element = _timeReward, TimeReward = _timeRewardTimerBack, Icon = _timeRewardIcon, TimerText = _timeRewardTimer, RedBadgeTimeReward = _timeRewardBadge,
            NotificationText = _timeRewardMark,
        });
    }

    /// <summary>
    /// Must run before the first arrangeColumn, which rearrangeGuiPanel calls during
    /// initialisation. Until then the top is 0, and the column would be built from there.
    /// </summary>
    private void measureColumn() => (_columnTop, _buffsBadgeLift) = (_questBook.y, _buffsBadge.y - _buffGroup.y);

    /// <summary>They stand one below the other, and one that is away leaves no gap.</summary>
    private void arrangeColumn()
    {
        // If the top is 0 and just the quest book, the chat and the buff group are active, they
        // stand at 0, -84 and -168. The order in the list is the order on screen. Whoever changes
        // the visibility of one of them must call this again.
        float y = _columnTop;
        foreach (var button in (IZephObject[])[_questBook, _dailyDeeds, _dailyGift, _timeReward, _chat, _buffGroup])
        {
            if (!button.active)
                continue;
            button.y = y;
            y -= COLUMN_STEP;
        }
        _buffsBadge.y = _buffGroup.y + _buffsBadgeLift;
    }

    // ---- quests ----

    public override void refreshTasksIcon()
    {
        // Besides updateGuiPanelsOnAction, the end of each shake calls this too, so the next
        // countdown depends on what is new by then.
        if (!isInitialized)
            return;
        var campaigns = managers.taskEventManager;
        long medals = managers.locationManager.inHomeLocation ? managers.achievementManager?.getAchievementsCountRequiredAttention() ?? 0 : 0; // elsewhere the book has none
        // Adds up tasks, campaigns and medals, so 2, 1 and 3 give a badge with 6. A manager that
        // is missing counts as 0.
        count(_questBadge, _questCount, (managers.taskManager?.getTasksCountRequiredAttention() ?? 0) + (int)(campaigns?.getTaskEventsCountRequiredAttention() ?? 0) + (int)medals);
        // One event with a task for the present location is enough, or one running speedrun.
        // Missing managers make both comparisons false, and the icon is hidden.
        _timedTasks.active = campaigns?.activeEvents.Exists(static it => it.isTaskForCurrentLocation) == true || managers.speedrunManager?.activeSpeedruns.Count > 0;
        if (_questBadge.active || _timedTasks.active)
            refreshTaskIconTimer();
    }

    /// <summary>Deeds are for home.</summary>
    public override void refreshDailyIcon()
    {
        // Without a deeds manager the button keeps its state, which is hidden since initFeatures.
        if (!isInitialized || managers.dailyDeedsManager is not { } deeds)
            return;
        var hidden = managers.hiddenDecorManager;
        bool wasShown = _dailyDeeds.active;
        // Being at home is required in either case; beyond that, an active deed or a high enough
        // level for the hidden decor will do.
        _dailyDeeds.active = (deeds.hasActiveDailyDeedsTask || hidden.isEnoughLevelToPlay) && managers.locationManager.isAtHome;
        if (_dailyDeeds.active)
            count(_deedsBadge, _deedsCount, (int)(deeds.getNotificationsCount() + deeds.getNotificationsWeeklyTaskCount()) + hidden.countWaitingTasks);
        // A changed number moves nothing, so the column is built anew just when the button has
        // come or gone.
        if (wasShown != _dailyDeeds.active)
            arrangeColumn();
    }

    /// <summary>
    /// At 0 the badge disappears; the label is written all the same, and can't show an old number
    /// when the badge returns.
    /// </summary>
    private static void count(IZephObject badge, ITextFieldZephObject label, int news)
    {
        badge.active = news > 0;
        label.text = news.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>A book with something new in it shakes now and then.</summary>
    private void refreshTaskIconTimer()
    {
        _taskIconTicker ??= new EntityTick(onTaskIconShakerTick, "GuiTopPanel_tasksShaker", -1);
        // A countdown that is still running is left alone. Refreshes come often, and if each began
        // a new delay of 45 to 120 seconds, the shake could be put off again and again.
        if (_taskIconTicker.isUndefined || _taskIconTicker.isEllapsed)
            _taskIconTicker.createTickFromNow(RandomManager.instance.getUnsafeRandom(MIN_TASKS_SHAKE_DELAY_SEC, MAX_TASKS_SHAKE_DELAY_SEC) * 1000L);
    }

    /// <summary>
    /// The ticker is cleared before the tween starts, because refreshTasksIcon at the tween's end
    /// checks whether a new countdown may begin.
    /// </summary>
    private void onTaskIconShakerTick()
    {
        _taskIconTicker!.stopCountDown();
        _taskIconTicker.reset();
        // Tilts the book from 10 degrees and back within a second, and sets exactly 0 at the end
        // so that it isn't left crooked. If something else is moving the book, this shake is
        // dropped, and a later refresh starts the next countdown.
        if (!ZephTween.isTweening(_questBook))
            ZephTween.to(_questBook, tween => _questBook.rotationZ = tween.percentage >= 1 ? 0 : tween.getTweenValue(10, 0, ZephTween.EaseType.yoyo), 1, refreshTasksIcon);
    }

    // ---- chat ----

    private void popupChatMessage(MessageItemData message)
    {
        // Messages from a sender the player has blocked in that room bring up no glimpse, nor do
        // those without popup text. The others appear at the chat button for 0.7 seconds.
        bool isMuted = managers.chatManager!.roomsData[message.roomId].isUserBlocked(message.user.farmID);
        if (!isMuted && message.getMessageGuiPopupText() is { Length: > 0 } glimpse)
            GameContext.uiContext.showNotification(glimpse, 0, 0, _chat, time: 0.7f);
    }

    // ---- buffs ----

    private void initBuffs()
    {
        // Built once; later changes reach it through updateBuffsPanel, which does nothing while
        // this is still null.
        _buffs = new ScrollablePanelBase(this, new Table(1, MAX_BUFFS));
        _buffs.place<TopPanelBuffItemIcon>(_buffsAnchor, BUFF_CELL);
    }

    public override void updateBuffs() => updateBuffsPanel();

    /// <summary>
    /// The list is gathered afresh on every call: buffs that are active or for sale, or an empty
    /// list without a buff manager. The data has to be reloaded before the page is drawn from it.
    /// </summary>
    public void updateBuffsPanel()
    {
        _buffs?.reloadPanelData(getBuffIconsData);
        _buffs?.refreshPageContent();
    }

    /// <summary>What is at work, or could be.</summary>
    public static List<BuffItemIconData> getBuffIconsData =>
        [.. from buff in managers.buffManager?.buffItems.Values ?? []
            where buff.isActiveState || buff.isForSale
            select new BuffItemIconData(buff)];

    public override void showBuffsNotificationIcon() => markBuffs(true);
    public override void hideBuffsNotificationIcon() => markBuffs(false);

    /// <summary>
    /// Remembers the mark even while the group is hidden or the panel isn't initialised.
    /// showBuffGroup lets the badge appear as soon as the group does.
    /// </summary>
    private void markBuffs(bool important)
    {
        _buffsImportantIconVisible = important;
        resetPanelVisibilities();
    }
}
