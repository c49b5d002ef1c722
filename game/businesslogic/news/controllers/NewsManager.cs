/*
 * Keeps the player's news and takes each item from new to archived to deleted, with a reward for
 * reading. State from an answer comes in through loadState, which rebuilds the list, updates the
 * badge and prepares the greeting window. When the player reads or deletes something, readNews or
 * deleteNews checks the item and only queues a command. The commands table leads that action to
 * the processLocal methods, which check the item once more and then change its status.
 */
using engine.core.actionProcessor.interfaces;
using engine.core.social.interfaces;
using engine.core.ui.managers;
using larkmoor.businesslogic.gifts.views;
using larkmoor.businesslogic.news.models;

namespace larkmoor.businesslogic.news.controllers;

/// <summary>What there is to read, with a little something in each envelope.</summary>
public sealed class NewsManager : IGameUpdatePipeline, IQueuedActionObject, IReloadable
{
    private const int MIN_USER_LEVEL = 3;
    private const string ID = "news_id";
    private const string SHARE = "with_share";

    /// <summary>
    /// The handlers look up instance when an action runs, so the table itself can be built before a
    /// NewsManager exists.
    /// </summary>
    public static readonly CommandRow[] commands =
    [
        new(LarkmoorCommand.NEWS_READ, action => instance.processLocalMakeItemArchive(action)),
        new(LarkmoorCommand.NEWS_DELETE, action => instance.processLocalMakeItemDeleted(action)),
    ];

    private readonly List<NewsBaseItem> _newsItems = [];
    /// <summary>
    /// Allows one automatic opening; showMailNewsWindow uses it up and resetAttrs gives it back.
    /// </summary>
    private bool _isFirstOpeningNewsWindow = true;

    public NewsManager() => GameRoot.onlyOne<NewsManager>();

    public static NewsManager instance => GameRoot.single<NewsManager>();

    public static Json config => GameContext.dynamicConfig.gameSettings["news_manager_config"];

    /// <summary>
    /// Without a rewardedVideoManager the comparison with true makes this false.
    /// </summary>
    public bool isVideoEnable => GameContext.gameManager.rewardedVideoManager?.adIsAvailableAndConfigAllows(config, "video_enable") == true;

    /// <summary>Today is the last day of a campaign, and the player hasn't read of it.</summary>
    private bool isAnythingEnding => _newsItems.Exists(static news => news is { isNew: true, isOfLastDay: true });
    public int unreadNewsCount => _newsItems.Count(news => news.isNew);
    public List<NewsData> getNewsData() => listed(news => news.isNew);
    public List<NewsData> getHistoryData() => listed(news => news.isArchive);
    public NewsBaseItem? getNewsByID(int id) => _newsItems.Find(news => news.id == id);

    /// <summary>What can be told of today.</summary>
    public NewsBaseItem? firstDailyNews => _newsItems.Aggregate(
        (NewsBaseItem?)null, (latest, news) => latest is null || (!news.isUpdateNews && news.showTime > latest.showTime) ? news : latest);

    /// <summary>
    /// Latest showTime first. The list and its NewsData are made anew at each call, so changing the
    /// list doesn't touch _newsItems.
    /// </summary>
    private List<NewsData> listed(Func<NewsBaseItem, bool> fits) =>
        [.. _newsItems.Where(fits).OrderByDescending(news => news.showTime).Select(news => new NewsData(news))];

    public void loadState(GameAction action)
    {
        // An action without this value leaves the present news as they are, but the badge and the
        // greeting below are still dealt with.
        if (StateManager.findValue(action, "news_manager_data") is { } value)
        {
            // The answer replaces the whole list and isn't merged into it, so the items are new
            // objects after each load.
            _newsItems.Clear();
            foreach (var state in value["items"])
            {
                var news = new NewsBaseItem();
                news.loadObjectInfo(state);
                // An entry without an item or without rewards is left out, and so it is neither
                // counted in the badge nor listed.
                if (news.getItem() != null && news.rewardsRoot != null)
                    _newsItems.Add(news);
            }
        }
        updateBadge();
        // The greeting waits until the other managers have read their state, because
        // showMailNewsWindow asks for the tutorial and the player's level.
        if (GameContext.gameManager.settings.notifications.HasFlag(MessageTopic.NEWS))
            GameContext.gameManager.whenAllHaveRead(() => Greetings.instance.show("news", showMailNewsWindow, isLastCall: isAnythingEnding));
    }

    private void updateBadge() => UIContext.currentBottomHUD?.updateGiftNewsCounter(unreadNewsCount, true);

    /// <summary>Once after each start, when there is something new.</summary>
    public void showMailNewsWindow()
    {
        // Level 2 is too low and level 3 is enough. The flag is cleared only after these checks,
        // so a call during the tutorial, or with nothing unread, doesn't use up the one opening.
        if (GameContext.gameManager.tutorManager.tutorIsActive || GameContext.gameManager.userManager.player.level < MIN_USER_LEVEL || !_isFirstOpeningNewsWindow
            || unreadNewsCount == 0)
            return;
        _isFirstOpeningNewsWindow = false;
        openNewsWindow();
    }

    public void openNewsWindow() => LarkmoorWindowProvider.instance.showWindow(
        LarkmoorWindowProvider.MailNewsWindow, new ParametersCollection { [MailNewsWindow.PARAMETER] = MailNewsWindow.OPEN_FOR_NEWS_PARAM });

    public void resetAttrs() => _isFirstOpeningNewsWindow = true;

    public void onReload() => resetAttrs();

    // ---- reading, and throwing away ----

    public void readNews(int newsID, bool withShare, Dictionary<string, object>? clientParams)
    {
        // Only a new item can be read, so an unknown number or an archived item sends nothing.
        if (getNewsByID(newsID) is not { isNew: true })
            return;
        GameActionProcessor.instance.actionsQueue.enqueueAction(
            LarkmoorCommand.NEWS_READ, new URLVariables(ID, $"{newsID}") { [SHARE] = withShare.ToString() }, clientParams: clientParams);
    }

    public void deleteNews(int newsID)
    {
        // Only an archived item can be deleted; a new one has to be read first.
        if (getNewsByID(newsID) is { isArchive: true })
            GameActionProcessor.instance.actionsQueue.enqueueAction(LarkmoorCommand.NEWS_DELETE, new URLVariables(ID, $"{newsID}"));
    }

    private NewsBaseItem? find(GameAction action) => getNewsByID(NumberHelper.IntParse(action.urlVars[ID]!));

    private void processLocalMakeItemArchive(GameAction action)
    {
        // Checked again because the item may have changed since the command was queued. If the
        // same item was queued twice, the second action finds it no longer new and is skipped, so
        // the reward isn't paid twice.
        if (find(action) is not { isNew: true, rewardsRoot: { } rewards } news)
        {
            action.skip();
            return;
        }
        // The status changes before the badge is updated, so that the item no longer counts: 3
        // unread become 2.
        news.updateStatus(NewsBaseItem.STATUS_ARCHIVE);
        updateBadge();
        GameContext.gameManager.rewardManager.processActionRewards(null, rewards, "read_news", action);
        action.events.Add(new TaskEvent("read_news", "news_manager"));
        // Sharing pays in addition to reading, from the same rewards but under "share_news". It
        // needs both the player's choice carried in the action and an item that allows sharing.
        if (NumberHelper.BoolParse(action.urlVars[SHARE] ?? "") && news.withShare)
            GameContext.gameManager.rewardManager.processActionRewards(null, rewards, "share_news", action);
        action.applyDropIconType(DropParams.DropIconType.icon2dType2, DropParams.DropIconType.icon3dTypeUndefined);
    }

    private void processLocalMakeItemDeleted(GameAction action)
    {
        // Only the status changes. The item stays in _newsItems until the next load replaces the
        // list.
        if (find(action) is { isArchive: true } news)
            news.updateStatus(NewsBaseItem.STATUS_DELETED);
        else
            action.skip();
    }
}
