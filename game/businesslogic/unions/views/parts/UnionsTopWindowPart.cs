/*
 * Shows ranked clans for a chosen sub-tab and language, with the player's own clan below and a
 * countdown in contest tabs. _subTab and _unionLanguage select what is seen, and a change of
 * either ends in onRefresh. That clears the window, asks UnionManager for lists not yet requested
 * while the part is on the scene, and draws what the manager already holds. A filled list also
 * starts the contest timer, whose last tick replaces the list with a notice. Refreshing and
 * leaving the scene both stop the timer.
 */
using engine.core.rules.clans;
using larkmoor.businesslogic.unions.models.tabs;
using larkmoor.businesslogic.unions.views.icons;

namespace larkmoor.businesslogic.unions.views.parts;

/// <summary>The best clans: of all time, by cups, and in the contests that run now.</summary>
public sealed class UnionsTopWindowPart : WindowPart, IAlignedPart
{
    /// <summary>
    /// Stands among the language keys of the lists for no particular language.
    /// updatePlayerUnionInfo lets the player's clan appear under it whatever the clan's own
    /// language is.
    /// </summary>
    private const string WORLD = "world";
    /// <summary>
    /// The place passed on for a clan that has none in the chosen list.
    /// </summary>
    private const int OUT_OF_LIST = 2001;

    private static readonly Vec2 TOP_UNIONS_LIST_ICON_SIZE = new(698, 85);
    private static readonly Table TOP_UNIONS_LIST = new(4, 1);
    private static readonly Vec2 LANGUAGES_LIST_ICON_SIZE = new(75, 60);
    private static readonly Table LANGUAGES_LIST = new(1, 4);
    private const float SHOW_UNIONS_TOP_BY_LANGUAGE_BUTTON_SIZE = 84;

    [Element] private readonly IZephObject TabsContainer = null!;
    [Element("TabsContainer/TabAnchor")] private readonly IZephObject TabAnchor = null!;
    [Element] private readonly IZephObject TopUnionsListAnchor = null!;
    [Element] private readonly IZephObject TopUnionsListTopArrow = null!;
    [Element] private readonly IZephObject TopUnionsListBottomArrow = null!;
    [Element] private readonly IZephObject BottomContentContainer = null!;
    [Element("BottomContentContainer/PlayerUnionTextContainer")] private readonly IZephObject PlayerUnionTextContainer = null!;
    [Element("PlayerUnionTextContainer/PlayerUnionText")] private readonly ITextFieldZephObject PlayerUnionText = null!;
    [Element("BottomContentContainer/PlayerUnionContainer")] private readonly TopUnionView PlayerUnionContainer = null!;
    [Element("BottomContentContainer/ShowTopUnionsByLanguageButton")] private readonly IZephObject ShowTopUnionsByLanguageButton = null!;
    [Element("BottomContentContainer/ShowTopUnionsByLanguageContainer")] private readonly IZephObject ShowTopUnionsByLanguageContainer = null!;
    [Element("ShowTopUnionsByLanguageContainer/LanguagesListAnchor")] private readonly IZephObject LanguagesListAnchor = null!;
    [Element("ShowTopUnionsByLanguageContainer/LanguagesListLeftArrow")] private readonly IZephObject LanguagesListLeftArrow = null!;
    [Element("ShowTopUnionsByLanguageContainer/LanguagesListRightArrow")] private readonly IZephObject LanguagesListRightArrow = null!;
    [Element] private readonly IZephObject NotFoundContainer = null!;
    [Element("NotFoundContainer/NotFoundText")] private readonly ITextFieldZephObject NotFoundText = null!;
    [Element] private readonly IZephObject TimerTextContainer = null!;
    [Element("TimerTextContainer/TimerText")] private readonly ITextFieldZephObject TimerText = null!;

    private readonly UnionList _topUnionsList;
    private readonly UnionSubTabs _subTabControl;
    private readonly EntityTick _contestTimer = new(null, "unionsTop_contestTimer", -1);
    private ImageItem? _languageButtonImage;
    private List<UnionWindowSubTabData> _tabs = [];
    /// <summary>
    /// Holds either the name of a SubTab member or the rate key of a contest, so that one string
    /// can select among the fixed lists and the contest ones.
    /// </summary>
    private string _subTab = nameof(SubTab.WIN_CUP);
    private string _unionLanguage = WORLD;
    /// <summary>
    /// The end of the selected contest, kept between calls; -1 while it isn't known.
    /// </summary>
    private long _correctContestTime = -1;

    /// <summary>
    /// The names matter here and not the numbers: a selected value is turned into its name and
    /// compared with nameof. A contest's rate key must therefore differ from both names.
    /// </summary>
    public enum SubTab
    {
        GENERAL = 0,
        WIN_CUP = 1,
    }

    private static UnionManager manager => GameContext.gameManager.unionManager!;

    public UnionsTopWindowPart(UIWindow parent, IZephObject view) : base(parent, view)
    {
        TimerTextContainer.active = false;
        NotFoundText.text = GameContext.text["unionEmptyAllUnionsPanelTitle"];
        PlayerUnionText.text = GameContext.text["yourUnionText"];
        _topUnionsList = new(
            parent, typeof(TopUnionsListItemIcon), Orientation.Vertical, TOP_UNIONS_LIST, TOP_UNIONS_LIST_ICON_SIZE, TopUnionsListAnchor, TopUnionsListTopArrow, TopUnionsListBottomArrow, centred: false);
        // Filled once and not kept in a field, so later changes to the supported languages don't
        // reach it from here.
        new UnionList(
            parent, typeof(UnionsTopLanguageIcon), Orientation.Horizontal, LANGUAGES_LIST, LANGUAGES_LIST_ICON_SIZE, LanguagesListAnchor, LanguagesListLeftArrow, LanguagesListRightArrow, step: 1)
            .show(manager.unionSupportedLanguagesData);
        ShowTopUnionsByLanguageContainer.active = false;
        ButtonHelper.setupButton(ShowTopUnionsByLanguageButton, () => ShowTopUnionsByLanguageContainer.active = !ShowTopUnionsByLanguageContainer.active);
        // Comes after the list of clans is made, because a selected tab leads to onRefresh, and
        // that uses _topUnionsList at once.
        _subTabControl = new UnionSubTabs(TabAnchor, onSubTabSelected, tabs);
    }

    /// <summary>Cups first, then a tab for each kind of contest, and all time at the end.</summary>
    public List<UnionWindowSubTabData> tabs => _tabs.Count > 0 ? _tabs : _tabs =
    [
        new(GameContext.text["winCupContestButtonText"], SubTab.WIN_CUP),
        .. manager.ratesData.Select(rate => new UnionWindowSubTabData(GameContext.text[rate.getText("rate_key")], rate.getText("rate_key"))),
        new(GameContext.text["allTimeContestButtonText"], SubTab.GENERAL),
    ];

    /// <summary>
    /// Whatever is not one of the two fixed names counts as a contest, an empty string included.
    /// </summary>
    public bool isContestTab => _subTab is not (nameof(SubTab.GENERAL) or nameof(SubTab.WIN_CUP));

    private void onSubTabSelected(GameItemIconBase icon)
    {
        // A SubTab value and a rate key both become a string here. An entity of another type, or
        // one without data, selects the cups.
        _subTab = (icon.IconDataEntity as UnionWindowSubTabData)?.data?.ToString() ?? nameof(SubTab.WIN_CUP);
        // The kept end belongs to the former tab. Without this reset getCorrectContestTime would
        // go on returning it until the timer had run out.
        _correctContestTime = -1;
        onRefresh();
    }

    public void alignPosition()
    {
        UiLayoutHelper.alignElementPosition(TabsContainer, ElementHorizontalPosition.Center, ElementVerticalPosition.TopCorner);
        UiLayoutHelper.alignElementPosition(BottomContentContainer, ElementHorizontalPosition.Center, ElementVerticalPosition.BottomCorner);
    }

    public void changeUnionsLanguage(string language)
    {
        _unionLanguage = language;
        ShowTopUnionsByLanguageContainer.active = false;
        onRefresh();
    }

    // ---- the lists ----

    public Dictionary<string, List<TopUnionsListItemData>> getTopUnionsDataDictionary(string subTab) => subTab switch
    {
        nameof(SubTab.WIN_CUP) => manager.topUnionsDataByWinCupDictionary,
        nameof(SubTab.GENERAL) => manager.topUnionsDataDictionary,
        _ => manager.contestUnionsDataDictionary.GetValueOrDefault(subTab) ?? [],
    };

    /// <summary>
    /// Keyed by language, then by the clan's unique id, with its place as the value. An unknown
    /// contest gives an empty dictionary, so callers need no null check at this level.
    /// </summary>
    public Dictionary<string, Dictionary<string, int>> getTopUnionsPlacesDictionary(string subTab) => subTab switch
    {
        nameof(SubTab.WIN_CUP) => manager.topUnionsPlacesByWinCupDictionary,
        nameof(SubTab.GENERAL) => manager.topUnionsPlacesDictionary,
        _ => manager.contestUnionsPlacesDictionary.GetValueOrDefault(subTab) ?? [],
    };

    public override void onRefresh()
    {
        // Everything that depends on the selection is hidden first, and the branches below show
        // again only what applies.
        _topUnionsList.hide();
        PlayerUnionTextContainer.active = PlayerUnionContainer.active = NotFoundContainer.active = false;
        _languageButtonImage = ImageItem.CreateIfNeedAndOldDestroy(
            _languageButtonImage, UnionPictures.flag(_unionLanguage), SHOW_UNIONS_TOP_BY_LANGUAGE_BUTTON_SIZE, SHOW_UNIONS_TOP_BY_LANGUAGE_BUTTON_SIZE, ShowTopUnionsByLanguageButton);
        // disableContestTimer hides this container when a contest ends. Unless it is shown again
        // here, the language button would be missing in the other tabs as well.
        BottomContentContainer.active = true;
        stopTimer();
        // Off the scene a refresh only draws what the manager already has and sends no requests.
        if (onScene)
            requestLists();
        // A missing list and an empty one both go to the notice; whyEmpty tells them apart.
        if (getTopUnionsDataDictionary(_subTab).GetValueOrDefault(_unionLanguage) is { Count: > 0 } lines)
        {
            updateTopUnionsList(lines);
            updatePlayerUnionInfo();
        }
        else
        {
            NotFoundText.text = GameContext.text[whyEmpty()];
            NotFoundContainer.active = true;
        }
    }

    private string whyEmpty()
    {
        // A contest tab with id -1 says that rewards are being counted. With id 12, a missing
        // language key means that the list is still loading, and a key with an empty list means
        // that there are no clans.
        if (isContestTab && manager.getCurrentContestIdByRateKey(_subTab) < 0)
            return "unionContestRewardsCalculate"; // one has ended, and the next hasn't begun
        return getTopUnionsDataDictionary(_subTab).ContainsKey(_unionLanguage) ? "unionEmptyAllUnionsPanelTitle" : "uiLoadingGameData";
    }

    /// <summary>Each list once, until all of them are old.</summary>
    private void requestLists()
    {
        // Goes first, so that whatever it takes out of the loaded lists counts as new below and is
        // requested in the same pass.
        manager.tryCleanUnionsTop();
        if (isNew(manager.loadedTopList))
            manager.startLoadUnionsRate(_unionLanguage);
        if (isNew(manager.loadedTopByWinCupList))
            manager.startLoadUnionsRateByWinCup(_unionLanguage);
        // The lists of all rates are requested, not just that of the open tab, so another tab may
        // have its list ready when it is selected.
        foreach (string rate in manager.ratesDataAsDictionary.Keys)
        {
            // The new list is stored with the manager and also used here, so what isNew adds to it
            // is remembered for the next refresh.
            if (!manager.loadedContestList.TryGetValue(rate, out var known))
                manager.loadedContestList[rate] = known = [];
            // The contest id must be tested before isNew, which marks the language as it answers.
            // The other way round, a rate without a running contest would be marked, and its next
            // contest would not be requested.
            if (manager.getCurrentContestIdByRateKey(rate) is >= 0 and var contest && isNew(known))
                manager.startLoadUnionsContest(rate, contest, _unionLanguage);
        }

        // Marks the language when it is asked for, not when the answer comes. For "world" the
        // first call gives true and the next false, so refreshing while waiting sends no second
        // request.
        bool isNew(List<string> known)
        {
            if (known.Contains(_unionLanguage))
                return false;
            known.Add(_unionLanguage);
            return true;
        }
    }

    private void updateTopUnionsList(List<TopUnionsListItemData> lines)
    {
        _topUnionsList.show(lines, of: (_subTab, _unionLanguage));
        // The time is set even off the scene, but only a part on the scene counts down. Tabs
        // without a contest pass -1 here.
        _contestTimer.updateTick(getCorrectContestTime(), true);
        if (onScene)
            _contestTimer.startCountDown(onContestTimerTick);
    }

    // ---- the end of a contest ----

    public long getCorrectContestTime()
    {
        // The test for an empty string is needed because isContestTab is true for one.
        if (!isContestTab || string.IsNullOrEmpty(_subTab))
            return -1;
        // After its end another one may have begun.
        if ((_correctContestTime < 0 || _contestTimer.isEllapsed) && manager.contestDataByContestIdAsDictionary.GetValueOrDefault(_subTab)?.GetValueOrDefault(manager.getCurrentContestIdByRateKey(_subTab)) is { } contest)
            _correctContestTime = EntityTick.getTimeFromServerTime(ClanRules.timeOf(contest).end, 0);
        // If no contest was found above, this is the value from before: -1, or the end that has
        // already passed.
        return _correctContestTime;
    }

    public void onContestTimerTick(long seconds)
    {
        // At 1 second the time is still shown; at 0 or below the contest counts as over.
        if (seconds >= 1)
            updateContestTimer(seconds);
        else
            disableContestTimer();
    }

    public void updateContestTimer(long seconds)
    {
        TimerText.text = StringHelper.TryFormat(GameContext.text["timeRemaining"], Date.getFormattedTimeTickString(seconds, DateFormattedTimeType.MISS_MIN_AND_SEC_IF_MORE_DAY));
        TimerTextContainer.active = true;
    }

    public void disableContestTimer()
    {
        // Only a contest tab trades its list for the notice; in the others the timer merely stops.
        // The notice stays until the next onRefresh decides anew.
        if (isContestTab)
        {
            _topUnionsList.hide();
            NotFoundText.text = GameContext.text["unionContestRewardsCalculate"];
            NotFoundContainer.active = true;
            BottomContentContainer.active = false;
        }
        stopTimer();
    }

    private void stopTimer()
    {
        // The text is hidden together with the stop, so no frozen time is left standing.
        _contestTimer.stopCountDown();
        TimerTextContainer.active = false;
    }

    protected override void onRemoveFromScene()
    {
        // Otherwise the countdown would go on for a part that is no longer seen.
        stopTimer();
        ShowTopUnionsByLanguageContainer.active = false;
        base.onRemoveFromScene();
    }

    // ---- the player's own ----

    public void updatePlayerUnionInfo()
    {
        // The clan's language is an index into the supported ones. An index outside them gives
        // null, which equals no chosen language, so the clan shows only under WORLD. Returning
        // early leaves its row hidden, as onRefresh has just hidden it.
        if (GameContext.gameManager.userManager.player is not { hasUnion: true, union: { } union }
            || (_unionLanguage != WORLD && manager.unionSupportedLanguages.ElementAtOrDefault(union.unionPriorityLanguage) != _unionLanguage))
            return;
        // Falls back twice: once when the language has no places at all, and once when the clan
        // isn't among them.
        int place = getTopUnionsPlacesDictionary(_subTab).GetValueOrDefault(_unionLanguage)?.GetValueOrDefault(union.uniqUnionID, OUT_OF_LIST) ?? OUT_OF_LIST;
        string? rate = _subTab switch { nameof(SubTab.GENERAL) => null, nameof(SubTab.WIN_CUP) => UnionManager.TOTAL_WIN_CUP, _ => _subTab };
        PlayerUnionContainer.show(union, place, getMyTotalScoreBySubTab(union, _subTab), manager.pointsIconUrl(rate));
        PlayerUnionContainer.active = PlayerUnionTextContainer.active = true;
    }

    /// <summary>
    /// For a contest of which the manager has no data the score is 0, and the clan itself isn't
    /// asked.
    /// </summary>
    public long getMyTotalScoreBySubTab(Union union, string subTab) => subTab switch
    {
        nameof(SubTab.WIN_CUP) => union.totalWinCup,
        nameof(SubTab.GENERAL) => union.totalScore,
        _ => manager.contestUnionsDataDictionary.ContainsKey(subTab) ? union.contestScore(subTab) : 0,
    };
}
