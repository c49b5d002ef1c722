/*
 * Shows ratings under two rows of tabs, with a list of top users, the player's score and a
 * countdown. Control runs downwards: selectTab stores the rating, updateSubTabs builds its
 * subtabs, selectSubTab stores the choice and updateTopData draws it. _curRateItem and _curContest
 * carry the selection from one refresh to the next, and top turns them into the item to draw. The
 * countdown hangs on a shared timer, so it is stopped before each redraw and when the window
 * leaves the scene.
 */
using engine.core.managers.rates;
using engine.core.ui.controls.subtab;
using larkmoor.businesslogic.rates.controllers;
using larkmoor.businesslogic.rates.models.tabs;
using larkmoor.businesslogic.rates.views.icons;
using larkmoor.ui.controls.subtabs;
using larkmoor.ui.controls.tabs;

namespace larkmoor.businesslogic.rates.views;

/// <summary>The lists of the best: a tab for each kind of score, and under it one for each contest.</summary>
public sealed class RateWindow : UIWindow
{
    private const int TOP_TABS_COUNT = 3;
    private const int CONTEST_SUBTABS_COUNT_PER_PAGE = 4;
    private const int TOP_ITEMS_PER_PAGE = 4;
    private const int TOP_SCROLL_ITEMS_COUNT = 4;
    /// <summary>
    /// The highest score written in full: 99999 stays as it is, 100000 is the first to be
    /// shortened.
    /// </summary>
    private const int SHORT_FROM = 99_999;

    private static readonly Vec2 TOP_TAB_SIZE = new(112, 94);
    private static readonly Vec2 TOP_TABS_OFFSET = new(72, 268);
    private static readonly Vec2 CONTEST_SUBTAB_SIZE = new(199, 60);
    private static readonly Vec2 TOP_ITEM_SIZE = new(747, 89);
    private static readonly Vec2 TOP_ITEMS_OFFSET = new(0, 0);

    [Element] private readonly ITextFieldZephObject WindowTitleLabel = null!;
    [Element] private readonly IZephObject CloseButton = null!;
    [Element] private readonly IZephObject TabLeftArrow = null!;
    [Element] private readonly IZephObject TabRightArrow = null!;
    [Element] private readonly IZephObject LeftArrowButton = null!;
    [Element] private readonly IZephObject RightArrowButton = null!;
    [Element] private readonly IZephObject LeftArrowBackground = null!;
    [Element] private readonly IZephObject RightArrowBackground = null!;
    [Element] private readonly IZephObject ButtonBestResults = null!;
    [Element] private readonly IZephObject bestResultsBack = null!;
    [Element] private readonly IZephObject UserInTopContainer = null!;
    [Element("UserInTopContainer/UserScoreLabel")] private readonly ITextFieldZephObject _scoreInTop = null!;
    [Element("UserInTopContainer/FindButton")] private readonly IZephObject FindButton = null!;
    [Element] private readonly IZephObject UserOutTopContainer = null!;
    [Element("UserOutTopContainer/UserScoreLabel")] private readonly ITextFieldZephObject _scoreOutOfTop = null!;
    [Element("TopContainer/TimerPanel")] private readonly IZephObject TimerPanel = null!;
    [Element("TopContainer/TimerPanel/TimerCounterLabel")] private readonly ITextFieldZephObject TimerCounterLabel = null!;
    [Element("TopContainer/SubTabLeftArrow")] private readonly IZephObject SubTabLeftArrow = null!;
    [Element("TopContainer/SubTabRightArrow")] private readonly IZephObject SubTabRightArrow = null!;
    [Element("TopContainer/SubTabAnchor")] private readonly IZephObject SubTabAnchor = null!;
    [Element("TopContainer/TopTitleLabel")] private readonly ITextFieldZephObject TopTitleLabel = null!;
    [Element("TopContainer/LoadingLabel")] private readonly ITextFieldZephObject LoadingLabel = null!;
    [Element("TopContainer/LoadedTopContainer")] private readonly IZephObject LoadedTopContainer = null!;
    [Element("TopContainer/LoadedTopContainer/ItemsAnchor")] private readonly IZephObject ItemsAnchor = null!;

    private readonly SubTabControl _topSubTabs = new();
    private ScrollablePanelBase _topTabs = null!;
    private InfiniteScrollablePanelBase _topItems = null!;
    /// <summary>
    /// Null until a tab is selected. It is the tab's rating, while the list drawn may be that of
    /// one of its contests.
    /// </summary>
    private RateItem? _curRateItem;
    private RateWindowSubTabData? _curContest;

    public static RateManager windowManager => LarkmoorRateManager.instance;

    private static GameUser player => GameContext.gameManager.userManager.player;
    private static string text(string key) => GameContext.text[key];

    // ---- building ----

    protected override void initWindowResources()
    {
        base.initWindowResources();
        WindowTitleLabel.text = text("uiGameTopTitle");
        LoadingLabel.text = text("uiTopEmptyWord");
        ButtonHelper.setupSilentButton(CloseButton, closeWindowHandler);
        ButtonHelper.setupButton(ButtonBestResults, showBestResults, text("bestResultsButtonText"));
        ButtonHelper.setupButton(FindButton, findMe, text("rateWindowFindMe"));

        _topTabs = new(this, new Table(1, TOP_TABS_COUNT), 1) { defaultData = new WindowTabData() };
        _topTabs.attachArrows(TabLeftArrow, TabRightArrow);
        // What is wanted may be a bare RateItem, as this window passes to findDataAndSelect, or a
        // WindowTabData around one, so the wrapper is taken off before comparing.
        _topTabs.onScrollAtDataFilterCallback += static (wanted, tab) => ((wanted as WindowTabData)?.data ?? wanted) == (tab as WindowTabData)?.data;
        _topTabs.selectedIconHandlerCallback += icon => selectTab((icon.IconDataEntity as WindowTabData)?.data);
        _topTabs.place<WindowTabIcon>(resourceView!, TOP_TAB_SIZE, TOP_TABS_OFFSET);

        // An icon without fitting data passes null, which ends as the empty message.
        _topSubTabs.selectedIconHandlerCallback += icon => selectSubTab((icon.IconDataEntity as WindowSubTabData)?.data as RateWindowSubTabData);
        _topSubTabs.onScrollAtDataFilterCallback += static (wanted, tab) => isSame(wanted as RateWindowSubTabData, (tab as WindowSubTabData)?.data as RateWindowSubTabData);
        _topSubTabs.init(SubTabAnchor, new Table(1, CONTEST_SUBTABS_COUNT_PER_PAGE));
        _topSubTabs.setupCorrection(CONTEST_SUBTAB_SIZE);
        _topSubTabs.attachArrows(SubTabLeftArrow, SubTabRightArrow);
        _topSubTabs.createPanelPage<WindowSubTabIcon>();

        _topItems = new(this, typeof(RateItemIcon), Orientation.Vertical, new Table(TOP_ITEMS_PER_PAGE, 1), TOP_SCROLL_ITEMS_COUNT, TOP_ITEMS_OFFSET, TOP_ITEM_SIZE);
        _topItems.attachPanel(ItemsAnchor);
        _topItems.attachArrows(LeftArrowButton, RightArrowButton);
        _topItems.attachArrowsBackgrounds(LeftArrowBackground, RightArrowBackground);
        // findMe looks for a user, while the lines hold RateUserItem, so the line's user is
        // compared.
        _topItems.onScrollAtDataFilterCallback += static (user, line) => (line as RateUserItem)?.user == user;
    }

    /// <summary>
    /// Compares by content, because updateSubTabs makes new data objects each time and a choice
    /// kept from an earlier build would not match by reference. Null matches nothing, not even
    /// null.
    /// </summary>
    private static bool isSame(RateWindowSubTabData? one, RateWindowSubTabData? other) =>
        one is not null && other is not null && one.contestKey == other.contestKey && one.type == other.type;

    // ---- showing ----

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // Opened without a rating, the window keeps whatever selection it has, and onRefreshWindow
        // takes the first tab if there is none.
        if (parameters is null || !parameters.TryGetValue(RateManager.paramRateItemId, out object? given))
            return;
        if (given is not RateItem rate)
        {
            Log.w("Invalid rate item passed to RateWindow.", LogTag.UI);
            return;
        }
        // The tabs have to be there before findDataAndSelect can search them.
        reloadTabs();
        // Tabs are made from rateItems, which loadState fills with plain rate items, so a single
        // contest has no tab to select.
        if (rate is LarkmoorContestItem)
            return;
        // With no choice kept, updateSubTabs starts the rating at its first subtab.
        _curContest = null;
        _topTabs.findDataAndSelect(rate);
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // Read before the tabs are reloaded and selected again, which may move both rows.
        var (firstTab, firstSubTab) = (_topTabs.currentScrollIndex, _topSubTabs.firstInView);
        resetViews();
        reloadTabs();
        _topTabs.refreshPageContent();
        // The tabs have just been rebuilt, so the rating is looked up anew.
        if (_curRateItem is { } selected)
            _topTabs.findDataAndSelect(selected);
        // No selected icon means that nothing was chosen yet or that the rating has no tab now, so
        // the first rating is taken. Otherwise selectTab is called directly, which rebuilds the
        // subtabs and the list from fresh data even if selecting the same tab raised no callback.
        if (_topTabs.selectedIcon is null && windowManager.rateItems.FirstOrDefault() is { } first)
            _topTabs.findDataAndSelect(first);
        else if (_curRateItem is not null)
            selectTab(_curRateItem);
        // Until the window is open there is no position of the player's to restore, and the row
        // stays where selecting the tab left it.
        if (!isOpened)
            return;
        // The player may be looking for another tab than the selected one.
        _topTabs.scrollAtDataIndex(firstTab);
        _topSubTabs.firstInView = firstSubTab;
    }

    protected override void onWindowRemoveFromScene()
    {
        // Without this the shared timer would go on calling onTick for a window that is gone.
        stopTimer();
        base.onWindowRemoveFromScene();
    }

    private void reloadTabs() => _topTabs.reloadPanelData(windowManager.rateItems.ConvertAll(rate => rate.tabData));

    /// <summary>
    /// Hides everything that depends on the selection, so that each case in updateTopData only has
    /// to turn on what it needs.
    /// </summary>
    private void resetViews()
    {
        stopTimer();
        LoadingLabel.active = LoadedTopContainer.active = UserInTopContainer.active = UserOutTopContainer.active = false;
    }

    private void selectTab(object? data)
    {
        if (data is not RateItem rate)
        {
            Log.w("Invalid data linked to tab.", LogTag.UI);
            return;
        }
        // Set first, as updateSubTabs and all it calls read the rating from this field. Invalid
        // data returns above and leaves the old selection in place.
        _curRateItem = rate;
        updateSubTabs();
        ButtonBestResults.active = bestResultsBack.active = rate.bestResult;
    }

    /// <summary>
    /// Offers the all-time list first, unless the rating has none, then up to two subtabs for each
    /// contest key. A season with a current and a previous contest and a week with only a current
    /// one give four: all time, season current, season previous, week current.
    /// </summary>
    private void updateSubTabs()
    {
        if (_curRateItem is not { } rate)
        {
            Log.w("No rate item selected.", LogTag.UI);
            return;
        }
        var tabs = new List<WindowSubTabData>();
        if (!rate.withoutGeneralTop)
            tabs.Add(tab(text("commonContestButton1Text"), null, RateContestType.AllTime));
        // Seasons go before weeks, and what runs before what is over.
        foreach (var contest in rate.contests.OrderBy(contest => !contest.isSeason))
        {
            if (contest.hasCurrentContest)
                tabs.Add(tab(contest.activeTitle, contest, RateContestType.Current));
            if (contest.hasPreviousContest)
                tabs.Add(tab(contest.previousTitle, contest, RateContestType.Previous));
        }
        _topSubTabs.reloadPanelData(tabs);
        _topSubTabs.refreshPageContent();
        // A choice that this rating still offers is kept, so a refresh does not throw the player
        // back to the first subtab. An all-time choice is not counted as offered, but the first
        // subtab is the all-time one wherever the rating has it. With no subtabs at all the choice
        // becomes null.
        if (!isOffered(rate))
            _curContest = tabs.FirstOrDefault()?.data as RateWindowSubTabData;
        _topSubTabs.findDataAndSelect(_curContest);
        // Called directly as well, so that the list is drawn even when the selection raises no
        // callback, as may happen with a null choice.
        selectSubTab(_curContest);

        static WindowSubTabData tab(string title, ContestKeyItem? contest, RateContestType type) => new(title, new RateWindowSubTabData(contest, type));
    }

    /// <summary>
    /// The contest key must belong to this very rating, so a choice made under another tab is not
    /// carried over, and its current or previous contest must still exist. An all-time choice has
    /// no contest key and gives false.
    /// </summary>
    private bool isOffered(RateItem rate) => _curContest is { contestKey: { } contest } && rate.contests.Contains(contest)
        && (_curContest.type == RateContestType.Current ? contest.hasCurrentContest : contest.hasPreviousContest);

    private void selectSubTab(RateWindowSubTabData? data)
    {
        _curContest = data;
        updateTopData();
    }

    // ---- the list ----

    private RateItem? top
    {
        get
        {
            // Null means there is nothing to draw: either no choice, which is logged, or a contest
            // key whose contest is not there. updateTopData shows the empty message for both.
            switch (_curContest?.type)
            {
                case RateContestType.AllTime: return _curRateItem;
                case RateContestType.Current: return _curContest.contestKey?.currentContest;
                case RateContestType.Previous: return _curContest.contestKey?.previousContest;
                default:
                    Log.w("Contest type is not specified.", LogTag.UI);
                    return null;
            }
        }
    }

    private void updateTopData()
    {
        // This also drops the old subscription, before startTimer may add one for the new choice.
        resetViews();
        var (shown, contest) = (top, _curContest?.contestKey);
        // Seasons have texts of their own under the same keys with this ending, such as
        // "uiContestCompletedSeason".
        string season = contest is { isSeason: true } ? "Season" : "";
        if (shown is null)
            showEmpty();
        else if (contest is not null && shown.isWait)
        {
            TopTitleLabel.text = text((shown.isPreActive ? "textEmptyContestMessage" : "uiContestSoonStart") + season);
            // Leads to showTime, which writes the waiting message with the time into LoadingLabel
            // and shows it; that is why no label is set here.
            startTimer();
        }
        else
            showList(shown, contest, season);
        // True in the waiting, loading and empty cases, since only showList turns the container
        // on.
        if (!LoadedTopContainer.active)
            _topItems.reloadPanelData([]); // its arrows stand outside
        // Comes last and for every case, so the player's score is shown even when there is no
        // list.
        updateUser(shown, contest);
    }

    private void showList(RateItem shown, ContestKeyItem? contest, string season)
    {
        shown.loadIfNeeded();
        // Until the data is there only the loading texts show, and no countdown is started.
        if (!shown.rateIsOk)
        {
            TopTitleLabel.text = text("textLoadingTopMessage" + season);
            LoadingLabel.text = text("uiTopEmptyWord" + season);
            LoadingLabel.active = true;
            return;
        }
        // The all-time list and a running contest show their description. startTimer does nothing
        // for the all-time list, which has no contest key. A contest that is over gets a message
        // on its state instead, and no countdown.
        if (contest is null || shown.isActive)
        {
            TopTitleLabel.text = shown.rateDescriptionText;
            startTimer();
            if (shown.rateTopUsers.Count == 0)
            {
                // Replaces the title set above, while a countdown just started goes on.
                showEmpty();
                return;
            }
        }
        else
            TopTitleLabel.text = text((shown.isCompleted ? "uiContestCompleted" : "uiContestRewardsCalculate") + season);
        LoadedTopContainer.active = true;
        _topItems.reloadPanelData(shown.rateTopUsers, shown);
        _topItems.refreshPageContent();
    }

    private void showEmpty()
    {
        TopTitleLabel.text = text("textEmptyContestMessage");
        LoadingLabel.text = text("uiTopEmptyWord");
        LoadingLabel.active = true;
    }

    private void updateUser(RateItem? shown, ContestKeyItem? contest)
    {
        if (_curRateItem is not { } rate)
            return;
        // A missing list counts as the player not being in it.
        bool isInTop = shown?.rateTopUsers.Exists(line => line.user == player) == true;
        (UserInTopContainer.active, UserOutTopContainer.active) = (isInTop, !isInTop);
        // A previous contest takes the score from its own list, because the player's record is
        // read only for the all-time, season and week scores. A waiting contest shows 0. Otherwise
        // the tab's rating is asked, not the contest's item, since RateScores goes by the rating's
        // key and picks season or week from the contest.
        long score = _curContest?.type == RateContestType.Previous ? shown?.getTopUserScore(player) ?? 0
            : contest is { isWait: true } ? 0 : rate.getCurrentUserScore(player, contest, false);
        (isInTop ? _scoreInTop : _scoreOutOfTop).text =
            StringHelper.Format(text("rateWindowYourScore"), score > SHORT_FROM ? NumberHelper.formatToShortForm(score) : $"{score}");
    }

    /// <summary>
    /// The button lies in UserInTopContainer, which shows only while the player is in the list. The
    /// icon may be null, and then nothing is marked.
    /// </summary>
    private void findMe()
    {
        if (top is not null)
            _topItems.scrollAtData(player, static icon => icon?.setSelected(true));
    }

    /// <summary>
    /// Passes the plain rate key; BestSeasonRateWindow derives the name of the best-season item
    /// from it.
    /// </summary>
    private void showBestResults() =>
        LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.BestSeasonRateWindow, new() { [RateManager.paramRateKeyId] = _curRateItem?.rateKey });

    // ---- the contest's end ----

    private void startTimer()
    {
        // Starting needs more than 1, while showTime goes on down to 1. A countdown that has
        // reached 1 is thus still drawn, but a redraw at that point starts none.
        if (_curContest?.contestKey is not { finishStatusTime: > 1 } contest)
            return;
        // The tooltip holds on to this contest and asks it for the time at each update, so it does
        // not depend on later changes of _curContest.
        setTooltip(TimerPanel, () => tooltipOf(contest), Align.UpperRight, autoUpdate: true, delayBeforeShow: 0.3f);
        GlobalCountDownTimer.instance.addMeOnTick(this, onTick);
        // Draws the time at once instead of leaving the panel hidden until the first tick.
        showTime();
    }

    /// <summary>
    /// The contest's own text wins when it is not empty; otherwise the text depends on whether the
    /// contest is active. The time string is filled into either one.
    /// </summary>
    private static string tooltipOf(ContestKeyItem contest) => contest.getCustomContentRewardsTooltip() is { Length: > 0 } own
        ? StringHelper.TryFormat(own, contest.getTimeString) : StringHelper.Format(text(contest.isActive ? "uiContestActiveTooltip" : "uiContestSoonStartTooltip"), contest.getTimeString);

    /// <summary>
    /// resetViews calls this on each redraw, so it also runs when no countdown is going.
    /// </summary>
    private void stopTimer()
    {
        GlobalCountDownTimer.instance.removeMeFromTick(this, onTick);
        TimerPanel.active = false;
    }

    private void onTick(GameFrameTimer timer) => showTime();

    private void showTime()
    {
        // The contest is read anew at each tick. At 0, or with no contest chosen, the countdown
        // takes itself off the timer and hides its panel.
        if (_curContest?.contestKey is not { finishStatusTime: >= 1 } contest)
        {
            stopTimer();
            return;
        }
        // The waiting message contains the time, so it has to be written again at each tick along
        // with the counter.
        if (contest.isWait)
        {
            LoadingLabel.text = StringHelper.Format(text(contest.isPreActive ? "uiContestPreActiveEmptyWord" : "uiContestSoonStartEmptyWord"), contest.getTimeString);
            LoadingLabel.active = true;
        }
        TimerCounterLabel.text = contest.getTimeString;
        TimerPanel.active = true;
    }
}
