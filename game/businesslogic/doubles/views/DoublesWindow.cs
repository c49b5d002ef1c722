/*
 * Runs the screen of the pairs game: the menu of levels, the field in play and the pause, with
 * lives and points in a panel common to them. DoublesGameManager holds the game; a refresh reads
 * its gameStatus, and setUiState turns on the containers that belong to it and fills them. Two
 * countdowns of the manager, one to the daily update and one for the level, call back into
 * updateDayTimer and updateGameTimer. resetAll hides the containers and stops both countdowns, so
 * it has to come before a state is set up, not after.
 */
using engine.core.ads;
using engine.core.managers.location.actions;
using engine.core.miniField;
using larkmoor.businesslogic.doubles.controllers;
using larkmoor.businesslogic.doubles.models.enums;
using larkmoor.businesslogic.doubles.views.icons;
using larkmoor.ui.controls.doubles;

namespace larkmoor.businesslogic.doubles.views;

/// <summary>The table on which the game of pairs is played: first its levels, then the one that runs.</summary>
public sealed partial class DoublesWindow : AdUIWindow
{
    private const string COLOR_HAS_BOOST = "#f8edd7ff", OUTLINE_COLOR_HAS_BOOST = "#623719ff";
    private const string COLOR_NO_BOOST = "#ff1e00ff", OUTLINE_COLOR_NO_BOOST = "#fdf4d6ff";
    private const string NO_TIME = "--:--";
    private const float TOOLTIP_DELAY = 1;
    private const float PERSIAN_LANGUAGE_TIMER_LABEL_CORRECTION = 180, PERSIAN_LANGUAGE_TIMER_CORRECTION = -710;

    /// <summary>Cards of levels, and how many are in view.</summary>
    private const int LEVEL_ROWS_COUNT = 1, LEVELS_PER_ROW = 4, LEVEL_ICON_PADDING = 10;
    /// <summary>
    /// As padding counts into the cell, a level card takes 256 + 10 = 266 by 367 + 10 = 377.
    /// </summary>
    private static readonly Vec2 levelIconSize = new(256 + LEVEL_ICON_PADDING, 367 + LEVEL_ICON_PADDING), levelsPanelOffset = new(0, -20);

    [Element("Common")] private readonly IZephObject _commonContainer = null!;
    [Element("Common/Background")] private readonly IZephObject _backgroundImage = null!;
    [Element("Common/TopLeftPanel")] private readonly IZephObject _commonTopLeftPanel = null!;
    [Element("Common/TopLeftPanel/LivesCounter")] private readonly ITextFieldZephObject _livesCounter = null!;
    [Element("Common/TopLeftPanel/LivesIcon")] private readonly IZephObject _livesIcon = null!;
    [Element("Common/TopLeftPanel/ExpRateCounter")] private readonly ITextFieldZephObject _expRateCounter = null!;
    [Element("Common/TopLeftPanel/ExpRateIcon")] private readonly IZephObject _expRateIcon = null!;

    [Element("LevelsWindow")] private readonly IZephObject _levelsWindow = null!;
    [Element("LevelsWindow/TopRightPanel")] private readonly IZephObject _levelsTopRightPanel = null!;
    [Element("LevelsWindow/TopRightPanel/TopButton")] private readonly IZephObject _showTopButton = null!;
    [Element("LevelsWindow/TopRightPanel/HelpButton")] private readonly IZephObject _showHelpButton = null!;
    [Element("LevelsWindow/TopRightPanel/CloseButton")] private readonly IZephObject _closeMenuButton = null!;
    [Element("LevelsWindow/TopHeaderPanel")] private readonly IZephObject _topHeaderPanel = null!;
    [Element("LevelsWindow/TopHeaderPanel/HeaderLabel")] private readonly ITextFieldZephObject _headerLabel = null!;
    [Element("LevelsWindow/LevelsAnchor")] private readonly IZephObject _levelsAnchor = null!;
    [Element("LevelsWindow/LeftArrow")] private readonly IZephObject _leftArrowContainer = null!;
    [Element("LevelsWindow/LeftArrow/LeftArrowButton")] private readonly IZephObject _leftArrowButton = null!;
    [Element("LevelsWindow/RightArrow")] private readonly IZephObject _rightArrowContainer = null!;
    [Element("LevelsWindow/RightArrow/RightArrowButton")] private readonly IZephObject _rightArrowButton = null!;
    [Element("LevelsWindow/GameDescriptionTextLabel")] private readonly ITextFieldZephObject _gameDescriptionTextLabel = null!;
    [Element("LevelsWindow/TimeToDayUpdateHintLabel")] private readonly ITextFieldZephObject _timeToDayUpdateHintLabel = null!;
    [Element("LevelsWindow/TimeToDayUpdateCounter")] private readonly ITextFieldZephObject _timeToDayUpdateCounter = null!;

    [Element("GameWindow")] private readonly IZephObject _gameWindow = null!;
    [Element("GameWindow/CloseButton")] private readonly IZephObject _closeGameButton = null!;
    [Element("GameWindow/GameFieldAnchor")] private readonly IZephObject _gameFieldAnchor = null!;
    [Element("GameWindow/PausePopup")] private readonly IZephObject _pausePopup = null!;
    [Element("GameWindow/PausePopup/ResumeButton")] private readonly IZephObject _resumeGameButton = null!;
    [Element("GameWindow/TopTimerPanel")] private readonly IZephObject _timerPanel = null!;
    [Element("GameWindow/TopTimerPanel/AddTimePanel")] private readonly IZephObject _addTimePanel = null!;
    [Element("GameWindow/TopTimerPanel/AddTimePanel/BuyTimeButton")] private readonly IZephObject _buyTimeButton = null!;
    /// <summary>
    /// Bound to the same element as _buyTimeButton: that field takes the clicks and the visibility,
    /// this one writes the price on it.
    /// </summary>
    [Element("GameWindow/TopTimerPanel/AddTimePanel/BuyTimeButton")] private readonly PriceLabel _timePrice = null!;
    [Element("GameWindow/TopTimerPanel/AddTimePanel/BuyTimeVideoButton")] private readonly IZephObject _buyTimeVideoButton = null!;
    [Element("GameWindow/TopTimerPanel/AddTimePanel/BuyTimeVideoButton/VideoIcon")] private readonly IZephObject _buyTimeVideoIcon = null!;
    [Element("GameWindow/TopTimerPanel/AddTimePanel/TimeBonusLabel")] private readonly ITextFieldZephObject _timeBonusLabel = null!;
    [Element("GameWindow/BoostersRightPanel")] private readonly IZephObject _boostersPanel = null!;
    [Element("GameWindow/BoostersRightPanel/FirstBoosterButton")] private readonly BoosterButton _firstBoosterButton = null!;
    [Element("GameWindow/BoostersRightPanel/SecondBoosterButton")] private readonly BoosterButton _secondBoosterButton = null!;

    /// <summary>
    /// hear compares these lists by reference, so they must stay single shared instances; a list
    /// made anew for each call would restart the music at each refresh.
    /// </summary>
    private static readonly List<SoundEntity> MENU_MUSIC = [Sounds.doublesMainMusic], PLAY_MUSIC = [Sounds.doublesPlayMode, Sounds.doublesPlayMode2, Sounds.doublesPlayMode3];

    /// <summary>As large as there is room for it, though tiles never become bricks.</summary>
    private static readonly Vec2 FIELD_ROOM = new(826, 610);
    /// <summary>
    /// FIELD_MIDDLE is the height about which fitField places the field, and LARGEST_FIELD caps its
    /// scale, so that a field of few cells isn't blown up to fill the room.
    /// </summary>
    private const float FIELD_MIDDLE = -36, LARGEST_FIELD = 1.9f;

    private InfiniteScrollablePanelBase _levelsPanel = null!;
    private DoublesLevelTimerProgressBar _levelTimerProgressBar = null!;
    /// <summary>
    /// The status handled last, including those that draw nothing. setUiState compares with it to
    /// tell a change of state from a mere refresh.
    /// </summary>
    private DoublesGameStatus _currentUiState = DoublesGameStatus.LevelsMenu;
    /// <summary>
    /// The playlist that hear started last, or null when the window has been taken off the scene.
    /// </summary>
    private List<SoundEntity>? _music;

    private static DoublesGameManager game => DoublesGameManager.instance;
    private static LocalizationManager text => GameContext.text;

    public override bool needHideGuiOnShow => true;

    protected override bool canShowAdBanner => false;
    protected override BannerPosition adBannerPosition => BannerPosition.TopCenter;
    protected override Size adBannerSize => new(330, 65);
    protected override List<Type> preserveBannerForWindows { get; } = [typeof(MessageWindow)];

    // ---- once ----

    protected override void preinitWindowResources()
    {
        base.preinitWindowResources();
        _levelTimerProgressBar = new DoublesLevelTimerProgressBar(_timerPanel);
        GameContext.gameManager.seasonsManager.loadVideoIcon(null, _buyTimeVideoIcon.width, _buyTimeVideoIcon.height, _buyTimeVideoIcon);
        UIAlignHelper.swapObjectPositionForPersianLanguage(_timeToDayUpdateHintLabel, PERSIAN_LANGUAGE_TIMER_LABEL_CORRECTION);
        UIAlignHelper.swapObjectPositionForPersianLanguage(_timeToDayUpdateCounter, PERSIAN_LANGUAGE_TIMER_CORRECTION);
        // Emptied so that no text of the layout is seen before setCommonGameState writes the real
        // numbers.
        _livesCounter.text = _expRateCounter.text = "";
        _headerLabel.text = text["MiniGameDoublesName1"];
        // The table holds one row of four cards, and the panel is also told to scroll by four. Its
        // data comes later, in setLevelsMenuGameState.
        _levelsPanel = new InfiniteScrollablePanelBase(
            this, typeof(DoublesLevelItemIcon), Orientation.Horizontal, new Table(LEVEL_ROWS_COUNT, LEVELS_PER_ROW), LEVELS_PER_ROW, levelsPanelOffset, levelIconSize,
            centerByOrientation: true, fullScrollScreenByX: true);
        _levelsPanel.attachPanel(_levelsAnchor);
        _levelsPanel.attachArrows(_leftArrowButton, _rightArrowButton);
        initButtons();
        screenFrame
            .pin(_commonTopLeftPanel, ElementHorizontalPosition.LeftCorner, ElementVerticalPosition.TopCorner)
            .pin(_closeGameButton, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner)
            .pin(_levelsTopRightPanel, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner)
            .pin(_topHeaderPanel, ElementHorizontalPosition.Center, ElementVerticalPosition.TopCorner, 0, 0)
            .pin(_timerPanel, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner)
            .pin(_leftArrowContainer, ElementHorizontalPosition.LeftCorner, ElementVerticalPosition.NotChange)
            .pin(_rightArrowContainer, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.NotChange)
            .pin(_didozoPanel, ElementHorizontalPosition.LeftCorner, ElementVerticalPosition.TopCorner)
            .pin(_boostersPanel, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.NotChange)
            .dress(_commonContainer);
    }

    /// <summary>
    /// Wires the buttons whose actions don't change. The booster buttons are left to
    /// initWindowResources, because their callbacks come with the data of the boosters.
    /// </summary>
    private void initButtons()
    {
        ButtonHelper.setupButton(_showTopButton, game.showTopWindow);
        ButtonHelper.setupButton(_showHelpButton, game.showTutorialWindow);
        ButtonHelper.setupButton(_closeMenuButton, closeWindowHandler);
        ButtonHelper.setupButton(_closeGameButton, closeWindowHandler);
        ButtonHelper.setupButton(_helpButton, game.showTutorialWindow);
        ButtonHelper.setupButton(_buyTimeButton, game.buyTime);
        ButtonHelper.setupButton(_buyTimeVideoButton, game.buyTimeByVideo, text["admob_bonus_text"]);
        ButtonHelper.setupButton(_resumeGameButton, game.switchPause, text["unpauseButtonText"]);
        // The menu and close buttons explain themselves at once, with a delay of 0; the others
        // wait for TOOLTIP_DELAY, one second.
        tell(_showTopButton, text["uiRatingCoinsTopMessageMotivation"], 0);
        tell(_showHelpButton, text["support"], 0);
        tell(_closeMenuButton, text["btnClose"], 0);
        tell(_closeGameButton, text["btnClose"], 0);
        tell(_buyTimeButton, text["btnBuyTimeMiniGameTooltip"]);
        tell(_buyTimeVideoButton, text["btnBuyTimeMiniGameTooltip"]);
        tell(_livesIcon, aboutItem(LarkmoorResourceNames.MINI_GAME_DOUBLE_LIVE));
        tell(_expRateIcon, aboutItem(LarkmoorResourceNames.MINI_GAME_DOUBLE_POINTS));
    }

    private void tell(IZephObject element, string words, float delay = TOOLTIP_DELAY) => setTooltip(element, words, Align.UpperLeft, delay);

    /// <summary>
    /// Wraps the item's meta in an icon entity only to read its description, so the tooltip says
    /// the same as the item does elsewhere.
    /// </summary>
    private static string aboutItem(string name) => new GameItemIconBaseDataEntity(ObjectManager.getMetaByName(name)).about;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        // Callback, title and description are taken from the booster data here and not again at a
        // refresh; only picture and count are renewed, by updateBoosterCounters.
        foreach (var (button, booster) in new[] { (_firstBoosterButton, game.getFirstBoosterItemData()), (_secondBoosterButton, game.getSecondBoosterItemData()) })
        {
            ButtonHelper.setupButton(button.view, booster.callback);
            tell(button.view, $"{booster.title}\n{booster.description}");
        }
        // The manager's scene becomes a child of the anchor, so fitField can size and move the
        // whole field by changing the anchor alone.
        _gameFieldAnchor.addChild(game.scene);
    }

    public override void alignWindowPosition()
    {
        base.alignWindowPosition();
        UiLayoutHelper.scaleToScreenSize(_backgroundImage);
        // Read after the base has aligned the window, since the icon sits in a panel pinned to the
        // corner of the screen and its world position depends on the alignment.
        game.expRateDropPosition = _expRateIcon.getWorldPosition();
    }

    // ---- each time ----

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // Clears what the last showing left behind: containers still visible, countdowns still
        // running, the handler for failed deletions. The refresh then starts from a hidden window.
        resetAll();
        // Paired with deleteMidrollCallBack in onWindowRemoveFromScene; keep the two together.
        game.setMidrollCallBack();
    }

    protected override void onWindowAddToScene()
    {
        base.onWindowAddToScene();
        game.tellLoss();
    }

    protected override void onWindowRemoveFromScene()
    {
        base.onWindowRemoveFromScene();
        resetCountDowns();
        game.deleteMidrollCallBack();
        // Forgetting the list lets hear start the music again when the window is next opened;
        // otherwise it would take the old list for one still playing, while the world music has
        // replaced it.
        _music = null;
        GetUserData.setupWorldMusic();
    }

    /// <summary>A pause doesn't start it anew.</summary>
    private void hear(List<SoundEntity> music)
    {
        // The pause state doesn't call hear, so _music still holds PLAY_MUSIC on resuming and this
        // returns early.
        if (_music == music)
            return;
        _music = music;
        GameContext.sound?.playMusicPlayList(music, random: true);
    }

    private void resetAll()
    {
        resetCountDowns();
        // Removing a handler that isn't there does nothing, so this may run in any state.
        game.onDeleteCellsFail -= onDeleteCellsFail;
        _commonContainer.active = _gameWindow.active = _levelsWindow.active = false;
    }

    /// <summary>The deadlines stay.</summary>
    private static void resetCountDowns()
    {
        game.updateDayTimeTick.stopCountDown();
        game.playTick.stopCountDown();
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // A daily update closes the window instead of drawing a state. When there is no status at
        // all, nothing is changed.
        if (game.gameStatus == DoublesGameStatus.DailyUpdate)
            closeWindow();
        else if (game.gameStatus is { } status)
            setUiState(status);
    }

    /// <summary>While the server makes a field, and while rewards wait, what was there before stays.</summary>
    private void setUiState(DoublesGameStatus status)
    {
        if (status is DoublesGameStatus.LevelsMenu or DoublesGameStatus.Playing or DoublesGameStatus.InPause)
        {
            // Only a change of state clears the screen. A refresh within the same state skips
            // this, so containers stay on and the level panel keeps its place.
            if (status != _currentUiState)
                resetAll();
            // Has to follow resetAll, which would hide the common container again and stop the day
            // countdown started here.
            setCommonGameState();
            if (status == DoublesGameStatus.LevelsMenu)
                setLevelsMenuGameState();
            else if (status == DoublesGameStatus.Playing)
                setPlayGameState();
            else
                setPauseGameState();
        }
        // Set for the silent states too. Playing, then a waiting state, then Playing again
        // therefore counts as a change, and the second Playing is built up from a cleared screen.
        _currentUiState = status;
    }

    private void setCommonGameState()
    {
        _commonContainer.active = true;
        _livesCounter.text = game.lives.ToString(CultureInfo.InvariantCulture);
        _expRateCounter.text = NumberHelper.formatToShortForm(game.points);
        // Started in each drawn state, as resetAll stops it at a change, though the label it feeds
        // lies in the levels menu.
        game.updateDayTimeTick.startCountDown(updateDayTimer);
    }

    private void setLevelsMenuGameState()
    {
        // Must be read before the next line turns the container on. It is true after resetAll and
        // false on a refresh of an open menu, and only when true does the panel scroll to the
        // player's level: level 5 goes to index 4, level 0 stays at index 0. So a refresh doesn't
        // pull the cards away from where the player scrolled.
        bool isNew = !_levelsWindow.active;
        _levelsWindow.active = true;
        hear(MENU_MUSIC);
        _gameDescriptionTextLabel.text = text["DoublesGameDescriptionText"];
        _timeToDayUpdateHintLabel.text = text["DoublesWillBeRefreshed"];
        _levelsPanel.reloadPanelData(game.getLevelsData());
        _levelsPanel.refreshPageContent();
        if (isNew)
            _levelsPanel.scrollAtDataIndex(Math.Max(0, game.level - 1)); // one sees what has been done, and what comes
    }

    /// <summary>
    /// Scales the anchor so that the field with its border fits into FIELD_ROOM, then sets its
    /// height. Without a field manager the anchor keeps its former size and place.
    /// </summary>
    private void fitField()
    {
        if (game.spriteFieldManager is not { } field)
            return;
        // The border is counted twice, once for each side, so it stays inside the room as well.
        float width = field.cellsInRow * field.cellWidth + 2 * field.backgroundBorderSize.width, height = field.cellsInColumn * field.cellHeight + 2 * field.backgroundBorderSize.height;
        // The tighter side decides, and one scale for both axes keeps tiles in proportion. A field
        // of 1000 by 500 gives 0.826 and 1.22, so 0.826 is used; one of 400 by 300 gives about
        // 2.07 and 2.03, so the cap of 1.9 holds.
        float scale = Math.Min(LARGEST_FIELD, Math.Min(FIELD_ROOM.x / width, FIELD_ROOM.y / height));
        (_gameFieldAnchor.scaleX, _gameFieldAnchor.scaleY) = (scale, scale);
        // The shift is multiplied by the scale because it is measured in the field's own units,
        // while FIELD_MIDDLE is in those of the window.
        _gameFieldAnchor.y = FIELD_MIDDLE + scale * (field.cellHeight / 2 + MiniFieldManager.DROP);
    }

    private void setPlayGameState()
    {
        _gameWindow.active = _addTimePanel.active = _gameFieldAnchor.active = true;
        // resetAll doesn't touch the popup inside the game window, so it would still be there
        // after a pause.
        _pausePopup.active = false;
        hear(PLAY_MUSIC);
        fitField();
        // The comparison with true turns a missing video manager into false, and then the paid
        // button is shown.
        _buyTimeVideoButton.active = GameContext.gameManager.rewardedVideoManager?.isAnyAdvAvailableAndConfigAllows(game.isVideoEnable) == true;
        // Exactly one of the two ways to get time is on offer: the paid button appears only when
        // no video can be watched.
        _buyTimeButton.active = !_buyTimeVideoButton.active;
        updateBoosterCounters();
        updateGameTimerCounters();
        _didozoMessageBubble.active = false;
        // Taken off before it is put on, because this method runs at each refresh while playing;
        // without it the handler would pile up and run several times for one failure.
        game.onDeleteCellsFail -= onDeleteCellsFail;
        game.onDeleteCellsFail += onDeleteCellsFail;
    }

    /// <summary>
    /// Keeps the field in view under the popup but takes away the offer of time and the guide's
    /// bubble. The play countdown was stopped by resetAll when the state changed.
    /// </summary>
    private void setPauseGameState()
    {
        _gameWindow.active = _gameFieldAnchor.active = _pausePopup.active = true;
        fitField();
        updateBoosterCounters();
        _levelTimerProgressBar.labelText = NO_TIME;
        // A range of 0 to 100 with progress 100 draws a full bar that tells nothing of the time
        // left. updateGameTimerCounters sets the real range again on resuming.
        _levelTimerProgressBar.setRange(0, 100);
        _levelTimerProgressBar.setProgress(100);
        _addTimePanel.active = _didozoMessageBubble.active = false;
    }

    private void updateBoosterCounters()
    {
        _firstBoosterButton.show(game.getFirstBoosterItemData());
        _secondBoosterButton.show(game.getSecondBoosterItemData());
        // Boosters can't be pressed during a pause, though their counts are still shown.
        _firstBoosterButton.view.enable = _secondBoosterButton.view.enable = !game.isPauseState;
    }

    private void updateGameTimerCounters()
    {
        var offer = game.getBuyTimeData();
        _timeBonusLabel.text = $"+{offer.secondsCount}{text["s"]}";
        _timePrice.show(ObjectManager.getMetaByName(LarkmoorResourceNames.PREMIUM_CURRENCY), offer.costValue);
        // The bar runs over the full time of the level, so this range must be set before the
        // countdown reports its first seconds.
        _levelTimerProgressBar.setRange(0, game.timeForLevel(game.level));
        game.playTick.startCountDown(updateGameTimer);
    }

    /// <summary>
    /// Called by the play countdown with the seconds left. At zero or below it hides the bar and
    /// stops the countdown, leaving the end of the game to the manager.
    /// </summary>
    private void updateGameTimer(long seconds)
    {
        _levelTimerProgressBar.active = seconds > 0;
        if (seconds <= 0)
        {
            game.playTick.stopCountDown();
            return;
        }
        _levelTimerProgressBar.setProgress(seconds);
        _levelTimerProgressBar.labelText = Date.getFormattedTimeTickString(seconds, DateFormattedTimeType.DEFAULT);
    }

    private void updateDayTimer(long seconds)
    {
        // The last second already counts as over: 2 is still shown as a time, while 1 and less
        // stop the countdown and show NO_TIME.
        if (seconds <= 1)
            game.updateDayTimeTick.stopCountDown();
        _timeToDayUpdateCounter.text = seconds <= 1 ? NO_TIME : Date.getFormattedTimeTickString(seconds, DateFormattedTimeType.WITHOUT_SEC_IF_MORE_MIN);
    }

    /// <summary>A help, and how many there are of it.</summary>
    private sealed class BoosterButton(IZephObject view) : ElementControl(view)
    {
        [Element] private readonly PictureSlot ImageAnchor = null!;
        [Element] private readonly ITextFieldZephObject TextButton = null!;

        /// <summary>
        /// Writes the count in the booster's colours, or in the warning pair when there is none
        /// left: a count of 0 gives red text, 1 the usual brown outline.
        /// </summary>
        public void show(models.DoublesBoostItemData booster)
        {
            ImageAnchor.show(booster.iconPath);
            TextButton.text = booster.count.ToString(CultureInfo.InvariantCulture);
            (TextButton.color, TextButton.outlineColor) = booster.count > 0 ? (COLOR_HAS_BOOST, OUTLINE_COLOR_HAS_BOOST) : (COLOR_NO_BOOST, OUTLINE_COLOR_NO_BOOST);
        }
    }
}
