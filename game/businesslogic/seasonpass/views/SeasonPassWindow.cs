/*
 * Shows a running or just finished season as a set of tabs, with points, time left, tooltips and
 * the golden pass buttons around them. initWindowResources builds one part for each known tab
 * name; initBeforeShow then takes the season and the tab from the parameters and selects an icon,
 * whose callback opens the matching part. onRefreshWindow redraws everything for the present
 * state, and may move to the rewards or close the window. The parts share this window's season and
 * its tooltip, which a refresh takes down and puts back.
 */
using engine.core.managers.seasonpass;
using larkmoor.businesslogic.seasonpass.controllers;
using larkmoor.businesslogic.seasonpass.models.tabs;
using larkmoor.businesslogic.seasonpass.views.controls;
using larkmoor.businesslogic.seasonpass.views.parts;
using larkmoor.businesslogic.seasonpass.views.tabs;
using static larkmoor.businesslogic.seasonpass.models.tabs.SeasonPassWindowTabData;

namespace larkmoor.businesslogic.seasonpass.views;

/// <summary>The season: what is to be done in it, what it brings, and how long it lasts.</summary>
public sealed class SeasonPassWindow : UIWindow
{
    /// <summary>
    /// The limit itself still fits the first tooltip: 70 characters go to Tooltip, 71 to Tooltip2.
    /// </summary>
    public const int SYMBOLS_LIMIT_FOR_TOOLTIP = 70;

    private const int ROWS_COUNT = 1;
    /// <summary>
    /// Sets the width of the tab row and also the range that select takes as visible, so the two
    /// stay in step.
    /// </summary>
    private const int COLUMNS_COUNT = 4;
    private const int SCROLL_TABS_COUNT = 1;
    private const float TIME_ANIMATION_BUTTON = 0.8f;
    private const float DEFAULT_DELAY_ANIMATION_BUTTON = 4;
    private const int MAX_COUNT_JUMP_ANIMATION_BUTTON = 2;
    private const int POINTS_OF_DEVELOPERS = 25;
    /// <summary>
    /// 604800 seconds, the same unit as evalSecondsToFinish, with which it is compared.
    /// </summary>
    private const long LAST_DAYS = 7 * 24 * 60 * 60;
    private const float KEY_ARROW_SECONDS = 1.3f;

    private static readonly Vec2 TAB_ICON_SIZE = new(118, 129);
    private static readonly Vec2 TAB_PANEL_CORRECTION = new(0, 0);
    private static readonly Vec2 BACKGROUND_IMAGE_SIZE = new(1103.62f, 454);
    private static readonly Vec3 SEASON_PASS_POINTS_ICON_SIZE = new(45, 45, 0);

    [Element] private readonly IZephObject SeasonPassContainer = null!;
    [Element] private readonly IZephObject GoldenSeasonPassContainer = null!;
    [Element("SeasonPassContainer/WindowTitleText")] private readonly ITextFieldZephObject _title = null!;
    [Element("GoldenSeasonPassContainer/WindowTitleText")] private readonly ITextFieldZephObject _goldenTitle = null!;
    [Element] private readonly IZephObject BuyGoldPassContainer = null!;
    [Element] private readonly ITextFieldZephObject BuyGoldPassText = null!;
    [Element] private readonly IZephObject BuyGoldPassButton = null!;
    [Element] private readonly IZephObject ActivateGoldPassButton = null!;
    [Element] private readonly IZephObject AllRewardsButton = null!;
    [Element] private readonly IZephObject SeasonPassPointsIconAnchor = null!;
    [Element] private readonly ITextFieldZephObject SeasonPassPointsQuantityText = null!;
    [Element] private readonly IZephObject AddSeasonPassPointsButton = null!;
    [Element] private readonly IZephObject BackgroundAnchor = null!;
    [Element] private readonly SeasonPassTooltip Tooltip = null!;
    [Element] private readonly SeasonPassTooltip Tooltip2 = null!;
    [Element] private readonly ITextFieldZephObject LeftTimeTextField = null!;
    [Element] private readonly ITextFieldZephObject SeasonPassTimerText = null!;
    [Element] private readonly IZephObject CloseButton = null!;
    [Element] private readonly IZephObject HelpButton = null!;
    [Element] private readonly IZephObject TabsAnchor = null!;
    [Element] private readonly IZephObject TasksContainer = null!;
    [Element] private readonly IZephObject RewardsContainer = null!;
    [Element] private readonly IZephObject AdvantagesContainer = null!;
    [Element] private readonly IZephObject TopContainer = null!;
    [Element] private readonly IZephObject PaymentsContainer = null!;

    /// <summary>
    /// Keyed by the tab names that the configuration uses. A tab whose name has no entry here opens
    /// nothing.
    /// </summary>
    private readonly Dictionary<string, WindowPart> _parts = [];
    private ScrollablePanelBase _tabs = null!;
    private List<SeasonPassWindowTabData> _tabsData = [];
    private WindowPart? _currentPart;
    /// <summary>
    /// Repeats the tooltip that is open now; null while none is. This is how a refresh can put it
    /// back.
    /// </summary>
    private Action? _told;
    private PointArrow? _keyArrow;
    /// <summary>
    /// The icon of the part that is open. It changes only when a part really opens, so a refused
    /// tab can give the selection back to it.
    /// </summary>
    private SeasonPassWindowTabIcon? _currentIcon;
    private ImageItem? _background;
    private ImageItem? _pointsPicture;
    private StepFeast _feast = null!;
    private bool wasSoundEmitted;
    private string activeTabName = TASKS_TAB_NAME;

    private static LarkmoorSeasonPassManager pass => LarkmoorSeasonPassManager.instance;
    private static GameUser player => GameContext.gameManager.userManager.player;
    private static ItemMeta points => ObjectManager.getMetaByName(ResourceNames.SEASON_PASS_POINTS)!;

    /// <summary>
    /// Null when the window was given no season or something of another type; the code that uses it
    /// has to check.
    /// </summary>
    public SeasonModel? season { get; private set; }
    public bool isGoldSeasonPass => pass.isGoldSeasonPass;

    // ---- building ----

    protected override void initWindowResources()
    {
        base.initWindowResources();
        _title.text = _goldenTitle.text = GameContext.text["UIMainTitle"];
        BuyGoldPassText.text = GameContext.text["buyGoldSeasonPassMotivationText"];
        LeftTimeTextField.text = StringHelper.TryFormat(GameContext.text["timeRemaining"], "");
        setTooltip(SeasonPassPointsIconAnchor, $"{points.description}\n{points.descriptionText}", Align.UpperLeft);
        ButtonHelper.setupButton(CloseButton, closeWindowHandler);
        ButtonHelper.setupButton(HelpButton, (_, _, _) => pass.showHelp());
        ButtonHelper.setupButton(
            BuyGoldPassButton, () => LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.BuyGoldSeasonPassWindow), GameContext.text["btnBuy"], useJumpScaleJumpAnimation: true,
            animationParameters: new() { ["time"] = TIME_ANIMATION_BUTTON, ["delay"] = DEFAULT_DELAY_ANIMATION_BUTTON, ["maxCountJumpAnimation"] = MAX_COUNT_JUMP_ANIMATION_BUTTON });
        ButtonHelper.setupButton(ActivateGoldPassButton, askForKey, GameContext.text["btnActivate"]);
        ButtonHelper.setupButton(AllRewardsButton, () => LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.SeasonPassAllRewardsWindow), GameContext.text["allSeasonPassRewardsButtonLabel"]);
        ButtonHelper.setupButton(AddSeasonPassPointsButton, addPoints);
        _feast = new(SeasonPassPointsIconAnchor);
        _parts[TASKS_TAB_NAME] = new SeasonPassTasksWindowPart(this, TasksContainer);
        _parts[REWARDS_TAB_NAME] = new SeasonPassRewardsWindowPart(this, RewardsContainer);
        _parts[ADVANTAGES_TAB_NAME] = new SeasonPassAdvantagesWindowPart(this, AdvantagesContainer);
        _parts[TOP_TAB_NAME] = new SeasonPassTopWindowPart(this, TopContainer);
        _parts[PAYMENTS_TAB_NAME] = new SeasonPassPaymentsWindowPart(this, PaymentsContainer);
        // All parts start hidden, so open only ever has to hide the one that was open before.
        foreach (var part in _parts.Values)
            part.active = false;
        _tabs = new(this, new Table(ROWS_COUNT, COLUMNS_COUNT), SCROLL_TABS_COUNT) { defaultData = new SeasonPassWindowTabData() };
        // select only marks an icon; the part comes up through this callback, which is why it is
        // attached before the first select in initBeforeShow.
        _tabs.selectedIconHandlerCallback += icon => open((SeasonPassWindowTabIcon)icon);
        _tabs.place<SeasonPassWindowTabIcon>(TabsAnchor, TAB_ICON_SIZE, TAB_PANEL_CORRECTION);
        // These same objects are kept in _tabsData, because select later finds an icon by
        // comparing its data with them.
        _tabsData = [.. pass.seasonPassWindowTabs.Select(tab => new SeasonPassWindowTabData(tab))];
        _tabs.reloadPanelData(_tabsData);
        _tabs.refreshPageContent();
    }

    public override Action? wayBack
    {
        get
        {
            // Read when the way back is asked for, not when it is taken, so tabs opened later
            // don't change where it leads.
            string? tab = _currentIcon?.tabData?.data as string;
            return () => pass.openWindow(tab);
        }
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // Set before select is called: open looks at the season to decide whether a tab is allowed
        // and whether its part can be refreshed.
        season = parameters?.GetValueOrDefault("seasonModel") as SeasonModel;
        activeTabName = parameters?.GetValueOrDefault("activeTab")?.ToString() ?? TASKS_TAB_NAME;
        select(activeTabName);
        wasSoundEmitted = false;
        if (season is null)
            Log.w("Invalid format data passed to SeasonPassWindow.", LogTag.UI);
        else
            _feast.begin(season, pointsArrived);
    }

    // ---- tabs ----

    /// <summary>A tab that the configuration doesn't list leaves the one that is open.</summary>
    private void select(string name)
    {
        int place = _tabsData.FindIndex(tab => (string?)tab.data == name);
        if (place < 0)
            return;
        // With the scroll index at 0 and four columns, places 0 to 3 are in view; place 3 needs no
        // scrolling, place 4 does.
        if (place < _tabs.currentScrollIndex || place >= _tabs.currentScrollIndex + COLUMNS_COUNT)
            _tabs.scrollAtDataIndex(place);
        // Searched after the scrolling, when the icons carry the tabs now in view. If none carries
        // this one, nothing is selected.
        _tabs.objectsIcons!.Find(icon => icon.IconDataEntity == _tabsData[place])?.setSelected(true);
    }

    private void open(SeasonPassWindowTabIcon icon)
    {
        // The rewards are forced because they must open even after the season's end, when open
        // turns the other tabs away.
        if (icon.tabData?.data is string name && _parts.TryGetValue(name, out var part))
            open(part, icon, isForced: name == REWARDS_TAB_NAME);
        // If the tab was refused or unknown, _currentIcon is still the earlier one and is selected
        // again. After a successful opening both are the same and this does nothing.
        if (_currentIcon != null && _currentIcon != icon)
            _currentIcon.setSelected(true);
    }

    private void open(WindowPart part, SeasonPassWindowTabIcon icon, bool isForced)
    {
        // With the season over and rewards left, the player gets a dialog, and neither the part
        // nor the icon changes.
        if (!isForced && season is { isSeasonFinishAndHasToTakeReward: true })
        {
            LarkmoorWindowProvider.instance.showDidozoDialogWindow(GameContext.text["UISeasonPassSoonDescription"]);
            return;
        }
        hideTooltip();
        if (_currentPart != part)
            _currentPart?.active = false;
        (_currentPart, _currentIcon) = (part, icon);
        part.active = true;
        if (season != null)
            part.refresh();
    }

    // ---- what it shows now ----

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // All are switched off first and then only the fitting ones on, so nothing stays from the
        // state before, such as the buy button after the pass was bought.
        foreach (var piece in (IZephObject[])[SeasonPassContainer, GoldenSeasonPassContainer, BuyGoldPassContainer, BuyGoldPassButton, ActivateGoldPassButton, AddSeasonPassPointsButton])
            piece.active = false;
        // Copied because hideTooltip clears _told. The copy is put back only at the end, so a
        // refresh that returns early leaves no tooltip.
        var told = _told;
        hideTooltip();
        (isGoldSeasonPass ? GoldenSeasonPassContainer : SeasonPassContainer).active = true;
        // Without the golden pass the offer is shown with exactly one button: to activate if the
        // manager allows it, or else to buy. With the pass, both stay hidden.
        BuyGoldPassContainer.active = !isGoldSeasonPass;
        (pass.canActiveGoldSeasonPass ? ActivateGoldPassButton : BuyGoldPassButton).active = !isGoldSeasonPass;
        ImageItem.show(ref _background, ResourcePaths.getItemBundleSpecificUrl(pass.backgroundImageUrl), BACKGROUND_IMAGE_SIZE.x, BACKGROUND_IMAGE_SIZE.y, BackgroundAnchor);
        ImageItem.show(ref _pointsPicture, GameItemIconBaseDataEntity.pictureOf(points), SEASON_PASS_POINTS_ICON_SIZE.x, SEASON_PASS_POINTS_ICON_SIZE.y, SeasonPassPointsIconAnchor);
        // A player with 120 points, 20 of them still flying, sees 100 here; onPointsArrived raises
        // the number as they land.
        SeasonPassPointsQuantityText.text = pointsArrived.ToString(CultureInfo.InvariantCulture);
        AddSeasonPassPointsButton.active = player.isDeveloper;
        if (season is not { } shown)
            return;
        if (shown.isSeasonWait)
        {
            closeWindow(); // all is taken, and the next one hasn't begun
            return;
        }
        // Covers a season that ends while another tab is open: the player is moved to the rewards,
        // the one tab still allowed.
        if (shown.isSeasonFinishAndHasToTakeReward && _currentPart != _parts[REWARDS_TAB_NAME])
            select(REWARDS_TAB_NAME);
        showTime(shown);
        _currentPart?.refresh();
        (_told = told)?.Invoke(); // every answer of the server refreshes the window, and somebody is reading
    }

    /// <summary>Those that still fly are counted when they are there.</summary>
    private static long pointsArrived => player.seasonPassPoints - (GameContext.gameManager.dropManager?.getCurrentDropCount(ResourceNames.SEASON_PASS_POINTS) ?? 0);

    /// <summary>
    /// The event doesn't say which drop has gone, so the number is worked out anew and not added
    /// up. The feast gets the same number and cheers only if it reaches a further step.
    /// </summary>
    private void onPointsArrived()
    {
        SeasonPassPointsQuantityText.text = pointsArrived.ToString(CultureInfo.InvariantCulture);
        if (season != null)
            _feast.look(season, pointsArrived);
    }

    private void showTime(SeasonModel shown)
    {
        // Stopped first, since each refresh comes through here and an old countdown would write
        // over "00:00" once the season is no longer active.
        CountDown.stop(SeasonPassTimerText);
        if (shown.isSeasonActive)
            CountDown.start(SeasonPassTimerText, shown.tickEntity, onEnd: () => SeasonPassTimerText.text = StringHelper.TryFormat(shown.descWaitKey, "00:00"));
        else
            SeasonPassTimerText.text = "00:00";
    }

    protected override void onWindowAddToScene()
    {
        base.onWindowAddToScene();
        // Taken when the window is in the scene, where the anchor has its place. The manager uses
        // both values as the target of flying points in processDropAnimation.
        pass.seasonPointsEndPosition = SeasonPassPointsIconAnchor.getWorldPosition();
        pass.seasonPointsEndSize = SEASON_PASS_POINTS_ICON_SIZE;
        // Taken off again in onWindowRemoveFromScene; without that pair, each reopening would add
        // one more call for every drop.
        GameEventManager.instance.onDropRemovedFromScene += onPointsArrived;
    }

    protected override void onWindowRemoveFromScene()
    {
        GameEventManager.instance.onDropRemovedFromScene -= onPointsArrived;
        hideTooltip(); // or the next one to come would read it, too
        base.onWindowRemoveFromScene();
    }

    // ---- tooltips ----

    public void showTooltip(string description, string quantity, IZephObject about)
    {
        // Runs even if the arrow then forbids the new tooltip, so the old one goes in any case.
        hideTooltip();
        if (_keyArrow is { view: not null })
            return; // the pointer still rests on a card whose tooltip would lie over the key
        // Kept as an action and not just run, so that onRefreshWindow can show the same text at
        // the same element again.
        _told = () => (description.Length > SYMBOLS_LIMIT_FOR_TOOLTIP ? Tooltip2 : Tooltip).show(description, quantity, about);
        _told();
    }

    public void hideTooltip()
    {
        Tooltip.active = Tooltip2.active = false;
        _told = null;
    }

    /// <summary>Who has the key already sees where it is turned.</summary>
    public void pointAtKey()
    {
        hideTooltip();
        // The earlier arrow goes first, so repeated calls leave one arrow and not several. While
        // its view exists, showTooltip shows nothing.
        _keyArrow?.destroy();
        _keyArrow = new();
        _keyArrow.showOnToDisplayElement(ActivateGoldPassButton, AlignPointArrow.Right, destroyTimeout: KEY_ARROW_SECONDS, parent: loadedView);
    }

    // ---- buttons ----

    /// <summary>For a few days, or for what is left on the ladder, nobody should spend by accident what would last for six weeks.</summary>
    private void askForKey()
    {
        // Three days left are 259200 seconds, below the limit, so the player is asked; with ten
        // days, 864000, the key is used at once. Exactly seven days don't ask either, and neither
        // does a missing season.
        if (season is { isSeasonActive: true, tickEntity.evalSecondsToFinish: < LAST_DAYS and var left })
            ask(StringHelper.TryFormat(GameContext.text["seasonKeyCanWait"], Date.getFormattedTimeTickString(left, DateFormattedTimeType.MISS_MIN_AND_SEC_IF_MORE_DAY).Trim()));
        else if (season is { isSeasonFinishAndHasToTakeReward: true })
            ask(GameContext.text["seasonKeyAfterEnd"]);
        else
            activatePass();

        void ask(string question)
        {
            // Remembers the state in which the question was put. If the season ends while the box
            // is open, the states differ and isStillAsked gives false, as the question no longer
            // fits.
            int? asked = season?.currentState;
            MessageBoxUtil.showAsk(question, GameContext.text["btnYes"], activatePass, GameContext.text["btnNo"], isStillAsked: () => season?.currentState == asked);
        }
    }

    private void activatePass()
    {
        pass.activateGoldSeasonPass();
        // The sound comes once for each showing of the window, as initBeforeShow resets the flag;
        // the activation itself is requested every time.
        if (!wasSoundEmitted)
            GameContext.sound?.playSound(Sounds.someTaskCompleted);
        wasSoundEmitted = true;
    }

    private static void addPoints()
    {
        // Asked again here, although the button is hidden from other players, so the points don't
        // depend on the button alone.
        if (player.isDeveloper)
            GameContext.gameManager.cheatManager.addSeasonPassPoints(POINTS_OF_DEVELOPERS);
    }
}
