/*
 * Handles what can be pressed on the bar and which of its parts are on screen. Visibility lives in
 * a set of flags: the public show and hide methods and the location change set the flags, and
 * resetPanelVisibilities copies them to the views once the panel is initialised. initButtons runs
 * from initPanel after the counters and the column have been measured, and connects clicks to
 * windows, shop and settings. The rest folds the warmth panel in and out, hangs the update warning
 * on the bar and points an arrow at a button.
 */
using engine.core.social.interfaces;
using larkmoor.businesslogic.shop.controllers;
using larkmoor.businesslogic.vip.views;

namespace larkmoor.ui.panel;

// What can be pressed, and what of the bar is on screen.
public sealed partial class GuiTopPanel
{
    /// <summary>
    /// The panel's y when folded out; folded in it is at 0. The two times are in seconds, and
    /// closing is the quicker one.
    /// </summary>
    private const float WARM_PANEL_Y = -72;
    private const float WARM_OPEN_TIME = 0.5f;
    private const float WARM_CLOSE_TIME = 0.3f;

    /// <summary>Seconds for which an arrow stands at a feature's button.</summary>
    private const float FEATURE_TIME = 4;

    [Element("pnlMiddle/ButtonAdd")] private readonly IZephObject buttonAddEnergy = null!;
    [Element("warmIcon")] private readonly IZephObject smallWarmIcon = null!;
    [Element] private readonly IZephObject activateHiddenPanel = null!;
    [Element("AddWarmBtn")] private readonly IZephObject addWarmButton = null!;
    [Element("UpdateWarningContainer")] private readonly UpdateWarning _updateTimeContainer = null!;
    [Element("pnlCoins/ButtonAdd")] private readonly IZephObject buttonAddCoins = null!;
    [Element("ButtonMobage")] private readonly IZephObject buttonMobage = null!;
    [Element("pnlDiamonds/ButtonAdd")] private readonly IZephObject buttonAddGold = null!;
    [Element("hud_settings_button")] private readonly IZephObject buttonSettings = null!;
    [Element("hud_fullscreen_button")] private readonly IZephObject buttonFullscreen = null!;
    [Element("hud_season_pass_button")] private readonly IZephObject buttonSeasonPass = null!;
    [Element("hud_wood_bg_01")] private readonly IZephObject _buffGroup = null!;
    [Element("hud_wood_bg")] private readonly IZephObject _buffGroupBack = null!;
    [Element("hud_popularity_button")] private readonly IZephObject popularityButton = null!;
    [Element("hud_buff_button")] private readonly IZephObject buffButton = null!;
    [Element("buff_list_panel_anchor")] private readonly IZephObject _buffsAnchor = null!;
    [Element("debugAngleSetup")] private readonly IZephObject _cameraAngles = null!;

    /// <summary>
    /// What should be visible, kept apart from the views so that it can be set before the panel is
    /// initialised. These five start as true; the flags on the next line stay false until a
    /// location change, chooseButtons or a show method sets them.
    /// </summary>
    private bool _coinsPanelVisible = true, _goldPanelVisible = true, _expPanelVisible = true, _energyPanelVisible = true, _buffIconVisible = true;
    private bool _settingsButtonVisible, _fullscreenButtonVisible, _seasonPassButtonVisible, _tasksVisible, _buffsImportantIconVisible;
    /// <summary>
    /// The arrow shown last. It stays referenced after its view is destroyed, which is why
    /// isPointing checks the view as well as null.
    /// </summary>
    private PointArrow? arrow;
    /// <summary>
    /// Stays null when the VIP manager has no help to show. updateVip then returns at once and
    /// leaves the badge hidden.
    /// </summary>
    private VipControl? _vipControl;

    /// <summary>Only who can travel to the cold park has a use for warmth.</summary>
    private static bool isFirLocationAvailable => managers.warmManager.isNeeded;

    private static bool canSwitchFullScreen => GameContext.apiManager.platform.isSupportFullscreenToggling;

    /// <summary>
    /// Meant to run once per panel, since it adds click handlers. The warmth panel must be switched
    /// off before refreshWarmIcon, which shows the small icon only while that panel is closed.
    /// </summary>
    private void initButtons()
    {
        _updateTimeContainer.active = _warmPanel.active = _cameraAngles.active = false;
        refreshWarmIcon();
        initVip();
        _buttons.add(buttonAddEnergy, "btnAddEnergy", Align.LowerLeft, LarkmoorEnoughResourceInfoHelper.instance.showEnergyWindow);
        _buttons.add(addWarmButton, "btnAddWarm", Align.LowerLeft, LarkmoorEnoughResourceInfoHelper.instance.showWarmWindow);
        _buttons.add(buttonAddCoins, "btnAddCoins", Align.LowerLeft, static () => GameContext.apiManager.payments?.showGamePaymentWindow(PaymentType.COINS));
        _buttons.add(buttonAddGold, "btnAddDollars", Align.LowerLeft, static () => GameContext.apiManager.payments?.showGamePaymentWindow(PaymentType.PREMIUM_CURRENCY));
        // Icon and text of both energy and warmth act as one switch, so a press on any of them
        // opens the warmth panel or closes it again.
        foreach (var opener in (IZephObject[])[activateHiddenPanel, _energyIcon, _energyText, smallWarmIcon, _warmBigIcon, _warmText])
            opener.onMouseClick += (_, _, _) => showHiddenPanel();

        _buttons.add(buttonMobage, null, Align.LowerLeft, () => GameContext.apiManager.social?.openCommunityPage());
        // Needs both the network and at least one configured community page; with a count of 0 the
        // button stays away.
        buttonMobage.active = GameContext.apiManager.isJapanMobileNetwork && GameContext.dynamicConfig.communityPages.Count > 0;

        _buttons.addWindow(buttonSettings, "settings", Align.LowerLeft, LarkmoorWindowProvider.SettingsWindow);
        _buttons.add(buttonFullscreen, "uiFullScreenHint", Align.LowerLeft, () => GameContext.scene.toggleFullScreen());
        // Without a fullscreen button there is nothing to stand beside, so the season pass moves
        // to x 0 of its parent.
        if (!canSwitchFullScreen)
            buttonSeasonPass.x = 0;
        _buttons.addFeature(buttonSeasonPass, Align.LowerLeft, buttonSeasonPass.findChildByName("Badge"));
        _buttons.addFeature(buffButton, Align.LowerLeft);
        popularityButton.active = _buffGroupBack.active = false;
        initFeatures();
    }

    /// <summary>They would lead to an empty shelf.</summary>
    private void refreshMoneyButtons()
    {
        // A missing shop manager makes the comparison false, so the button is hidden. This line
        // must come before the next, which reads the result: when no premium currency is sold, the
        // button for coins goes too.
        buttonAddGold.active = managers.gameShopManager?.isAnySold(GameShopDepartments.PREMIUM) == true;
        buttonAddCoins.active = buttonAddGold.active && !GameContext.apiManager.isJapanNetwork;
    }

    /// <summary>A badge that leads nowhere is none.</summary>
    private void initVip()
    {
        // Without help no VipControl is created, and later updates skip the badge. With it,
        // updateVip may still hide the icon, as it does for a player with no VIP experience and
        // level 0.
        _vipIcon.active = managers.vipManager.hasHelp;
        if (!_vipIcon.active)
            return;
        _vipControl = new VipControl(_vipIcon, () => bounceTween(_vipIcon, BOUNCE_TIME), _vipIcon.width, _vipIcon.height, showGuiDiff: true, withText: true);
        updateVip();
    }

    // ---- what is on screen ----

    private void resetPanelVisibilities()
    {
        // Flags set before initialisation aren't lost: initPanel calls this method as its last
        // step but one, and they take effect then.
        if (!isInitialized)
            return;
        _coinsPanel.active = _coinsPanelVisible;
        _goldPanel.active = _goldPanelVisible;
        buttonSettings.active = _settingsButtonVisible;
        buttonFullscreen.active = _fullscreenButtonVisible;
        // The season pass and the quest book are registered as features, so their visibility goes
        // through _buttons instead of being set on the view.
        _buttons.show(buttonSeasonPass, _seasonPassButtonVisible);
        _expPanel.active = _expPanelVisible;
        pnlMiddle.active = _energyPanelVisible;
        // Has to come before arrangeColumn, because the buff group is one of the column's entries
        // and an inactive entry gets no place there.
        showBuffGroup();
        _buttons.show(_questBook, _tasksVisible);
        arrangeColumn();
    }

    /// <summary>
    /// Reads buffButton.active, so after _buttons.refresh it must run again, as
    /// updateGuiPanelsOnAction does. The badge follows the group: with an important buff but a
    /// hidden group, both are off.
    /// </summary>
    private void showBuffGroup()
    {
        _buffGroup.active = _buffIconVisible && buffButton.active;
        _buffsBadge.active = _buffsImportantIconVisible && _buffGroup.active;
    }

    /// <summary>
    /// Coins, gold, energy and tasks are shown on the player's own farm and hidden on another's.
    /// The flags for experience and buffs keep their value. The daily icon is worked out anew
    /// because it depends on being at home.
    /// </summary>
    public override void updateGuiOnChangeLocation()
    {
        if (GameUpdateController.instance.updateIsComing)
            setupUpdatingTimer();
        _coinsPanelVisible = _goldPanelVisible = _energyPanelVisible = _tasksVisible = isOwnFarm;
        refreshDailyIcon();
        chooseButtons();
    }

    /// <summary>
    /// Derives three flags from place and platform, then applies the whole set. Callers therefore
    /// set their own flags first, and need no further call to make them visible.
    /// </summary>
    private void chooseButtons()
    {
        _settingsButtonVisible = isOwnFarm && !GameContext.apiManager.isJapanWebGLNetwork;
        _seasonPassButtonVisible = managers.locationManager.isAtHome;
        _fullscreenButtonVisible = canSwitchFullScreen;
        resetPanelVisibilities();
    }

    public void hideAllPanels()
    {
        _coinsPanelVisible = _goldPanelVisible = _expPanelVisible = _energyPanelVisible = _buffIconVisible = false;
        _settingsButtonVisible = _fullscreenButtonVisible = _seasonPassButtonVisible = _tasksVisible = false;
        // The gift's button has no flag of its own, so it is switched off in the view, and for
        // that the panel must be initialised.
        if (isInitialized)
            _dailyGift.active = false;
        resetPanelVisibilities();
    }

    /// <summary>
    /// Sets its flags without asking whose farm it is; the next location change decides that again.
    /// Settings, fullscreen and season pass still obey their conditions in chooseButtons.
    /// </summary>
    public void showAllPanels()
    {
        _coinsPanelVisible = _goldPanelVisible = _expPanelVisible = _energyPanelVisible = _buffIconVisible = _tasksVisible = true;
        chooseButtons();
    }

    public void showCoinsPanel() => show(out _coinsPanelVisible);
    public void showGoldPanel() => show(out _goldPanelVisible);
    public void showExpPanel() => show(out _expPanelVisible);
    public void showEnergyPanel() => show(out _energyPanelVisible);
    public void showTasksIcon() => show(out _tasksVisible);

    /// <summary>
    /// The out parameter is another name for the caller's field, so the flag is already true when
    /// resetPanelVisibilities reads it.
    /// </summary>
    private void show(out bool panelVisible)
    {
        panelVisible = true;
        resetPanelVisibilities();
    }

    /// <summary>Windows came or went.</summary>
    public override void setNonWindowIconsVisibility(bool value) => resetPanelVisibilities();

    // ---- warmth folds out under the energy ----

    private void refreshWarmIcon() => smallWarmIcon.active = isFirLocationAvailable && !_warmPanel.active;

    /// <summary>
    /// Opens the panel if it is closed and closes it if it is open. Both slides run as a tween on
    /// smallWarmIcon, so asking whether that icon is tweening ignores presses until the slide has
    /// ended.
    /// </summary>
    private void showHiddenPanel()
    {
        if (!isFirLocationAvailable || ZephTween.isTweening(smallWarmIcon))
            return;
        if (_warmPanel.active)
        {
            // Slides from -72 back to 0 in 0.3 seconds. The panel is switched off and the small
            // icon brought back at the end, so that the way in remains visible.
            slide(WARM_CLOSE_TIME, WARM_PANEL_Y, 0, ZephTween.EaseType.linear, () => (_warmPanel.active, smallWarmIcon.active) = (false, true));
            return;
        }
        (_warmPanel.active, smallWarmIcon.active) = (true, false);
        // The panel is already active here, or the slide couldn't be seen. easeOutBack carries it
        // a little past -72 before it settles there.
        slide(WARM_OPEN_TIME, 0, WARM_PANEL_Y, ZephTween.EaseType.easeOutBack, null);

        // Under the icon's name: the panel hops with each gain, and that ends what else moves it.
        void slide(float time, float from, float to, ZephTween.EaseType curve, Action? done) =>
            ZephTween.to(smallWarmIcon, tween =>
            {
                _warmPanel.y = tween.getTweenValue(from, to, curve);
                // Repeated at every step of the slide, so that the warning moves along with the
                // panel's edge instead of being covered by it.
                _updateTimeContainer.hangBelow(_warmPanel);
            }, time, done);
    }

    // ---- a new version is coming ----

    public override void setupUpdatingTimer()
    {
        // A call before initialisation is dropped, but updateGuiOnChangeLocation asks again as
        // long as an update is coming.
        if (isInitialized)
            _updateTimeContainer.show(this);
    }

    public override void disableUpdatingTimer()
    {
        if (isInitialized)
            _updateTimeContainer.hide();
    }

    // ---- pointing at a button ----

    public override bool isPointing => arrow is { view.destroyed: false, visible: true };

    /// <summary>
    /// Tells the caller whether there was an arrow to put away. The answer is read before hide,
    /// which would change it.
    /// </summary>
    public override bool fold()
    {
        bool wasPointing = isPointing;
        arrow?.hide();
        return wasPointing;
    }

    /// <summary>
    /// With waitForOpen the time handed over is 0, and the click handler that initFeatures puts on
    /// the quest book hides the arrow.
    /// </summary>
    public override void accentOnQuestBookButton(bool waitForOpen) => pointAt(_questBook, waitForOpen ? 0 : 1);
    public override void accentOnDailyButton() => pointAt(_dailyDeeds, 1.3f);
    public override void accentOnCollectionsButton() => pointAt(_dailyDeeds, 1);

    /// <summary>
    /// A name that isn't found in the view is ignored, and so is a button that is inactive, which
    /// pointAt checks.
    /// </summary>
    public override void accentOn(string element)
    {
        if (isInitialized && view.findChildByName(element) is { } button)
            pointAt(button, FEATURE_TIME);
    }

    /// <summary>
    /// An inactive element gets no arrow, and since the check comes first, an arrow standing
    /// elsewhere is left alone.
    /// </summary>
    private void pointAt(IZephObject element, float seconds)
    {
        if (!element.active)
            return;
        arrow?.hide();
        arrow = new PointArrow(); // the former one still comes to its end
        arrow.showOnToDisplayElement(element, AlignPointArrow.Right, 0, 0, seconds, element); // beneath any window that is opened meanwhile, and gone while the button is
    }
}
