/*
 * Shows the yard where bubbles are popped, with the lives, the points, the product being hurried
 * and three helps around the field. Its fixed parts are built once; each refresh, and each change
 * of the product reported by the game manager, redraws the rest through setWindowState. A refresh
 * during the daily update closes the window instead. Two countdowns run beside it, one for the
 * product on the global timer and one for the day in the game manager. Removal from the scene
 * stops both, drops the event handler, puts the universal ball back and returns the world's music.
 */
using engine.core.ads;
using engine.core.managers.location.actions;
using larkmoor.businesslogic.bubbles.controllers;
using larkmoor.businesslogic.bubbles.models.enums;
using larkmoor.businesslogic.bubbles.views.icons;
using larkmoor.businesslogic.bubbles.views.interfaces;
using larkmoor.businesslogic.users.controllers;

namespace larkmoor.businesslogic.bubbles.views;

/// <summary>The yard on washing day, where bubbles are popped. Beside them stand the product that this hurries, and what helps.</summary>
public sealed class BubblesWindow : AdUIWindow, IBubblesWindow
{
    private const int BUBBLES_POP_ICON_WIDTH = 174, BUBBLES_POP_ICON_HEIGHT = 104, LIVES_IN_VIEW = 5;
    private const string NO_TIME = "--:--";

    private static readonly Vec2 LIFE = new(56, 53);

    [Element("ImageBack")] private readonly IZephObject _imageBack = null!;
    [Element("ButtonRateBack")] private readonly IZephObject _buttonRateBack = null!;
    [Element("RateButton")] private readonly IZephObject _rateButton = null!;
    [Element("ButtonHelpBack")] private readonly IZephObject _buttonHelpBack = null!;
    [Element("HelpButton")] private readonly IZephObject _helpButton = null!;
    [Element("CloseButton")] private readonly IZephObject _closeButton = null!;
    [Element("CoinIcon")] private readonly IZephObject _coinIcon = null!;
    [Element("CoinsCount")] private readonly ITextFieldZephObject _coinsCount = null!;
    [Element("GameField/GameFieldAnchor")] private readonly IZephObject _gameFieldAnchor = null!;
    [Element("LivesPanel")] private readonly IZephObject _livesPanel = null!;
    [Element("LivesPanel/LivesAnchor")] private readonly IZephObject _livesAnchor = null!;
    [Element("BubblesPopIconAnchor")] private readonly IZephObject _bubblesPopIconAnchor = null!;
    [Element("TakeCraftText")] private readonly ITextFieldZephObject _takeCraftText = null!;
    [Element("ItemNameText")] private readonly ITextFieldZephObject _itemNameText = null!;
    [Element("NoCraftIcon")] private readonly IZephObject _noCraftIcon = null!;
    [Element("CraftIconBack")] private readonly IZephObject _craftIconBack = null!;
    [Element("CraftIconBack/CraftIcon")] private readonly PictureSlot _craftIcon = null!;
    [Element("CraftTimeText")] private readonly ITextFieldZephObject _craftTimeText = null!;
    [Element("TakeCraftButton")] private readonly IZephObject _takeCraftButton = null!;
    [Element("RefreshText")] private readonly ITextFieldZephObject _refreshText = null!;
    [Element("RefreshTimeText")] private readonly ITextFieldZephObject _refreshTimeText = null!;
    [Element("ReshuffleIconAnchor")] private readonly PictureSlot _reshuffle = null!;
    [Element("ReshuffleCountText")] private readonly ITextFieldZephObject _reshuffleCountText = null!;
    [Element("ReshuffleText")] private readonly ITextFieldZephObject _reshuffleText = null!;
    [Element("AddReshuffle")] private readonly IZephObject _addReshuffle = null!;
    [Element("UniversalBallAnchor")] private readonly PictureSlot _universalBall = null!;
    [Element("UniversalBallCounter")] private readonly IZephObject _universalBallCounter = null!;
    [Element("UniversalBallCountText")] private readonly ITextFieldZephObject _universalBallCountText = null!;
    [Element("UniversalBallText")] private readonly ITextFieldZephObject _universalBallText = null!;
    [Element("AddUniversalBall")] private readonly IZephObject _addUniversalBall = null!;
    [Element("CancelUniversalBallButton")] private readonly IZephObject _cancelUniversalBallButton = null!;
    [Element("CancelUniversalBallText")] private readonly ITextFieldZephObject _cancelUniversalBallText = null!;
    [Element("StepBackAnchor")] private readonly PictureSlot _stepBack = null!;
    [Element("StepBackCountText")] private readonly ITextFieldZephObject _stepBackCountText = null!;
    [Element("StepBackText")] private readonly ITextFieldZephObject _stepBackText = null!;
    [Element("AddStep")] private readonly IZephObject _addStep = null!;

    private ScrollablePanelBase _livesScrolPanel = null!;
    private ImageItem? _bubblesPopIconItem;

    private static BubblesGameManager game => BubblesGameManager.instance;
    private static LocalizationManager text => GameContext.text;

    /// <summary>
    /// Both positions are worked out at each reading, so they follow the elements when the layout
    /// moves them.
    /// </summary>
    public Vec3 dropCoinsEndPosition => _coinIcon.getWorldPosition();
    public Vec3 dropCraftTimeEndPosition => _craftTimeText.getWorldPosition();

    public override bool needHideGuiOnShow => true;

    protected override bool canShowAdBanner => false;
    protected override BannerPosition adBannerPosition => BannerPosition.TopCenter;
    protected override Size adBannerSize => new(360, 84);
    protected override List<Type> preserveBannerForWindows { get; } = [typeof(BubblesCraftWindow), typeof(BubblesHelpAndCombWindow)];

    /// <summary>
    /// Read only while the window is built, so a later change of language doesn't replace a picture
    /// already made.
    /// </summary>
    private static string bubblesPopIconPath => text.isPersianLanguage ? "bubble_pop_logo_ar_DZ.png" : "bubble_pop_logo.png";

    // ---- once ----

    protected override void initWindowResources()
    {
        base.initWindowResources();
        ImageItem.show(ref _bubblesPopIconItem, ResourcePaths.getGuiUrl("gui_bubbles_pack1/" + bubblesPopIconPath), BUBBLES_POP_ICON_WIDTH, BUBBLES_POP_ICON_HEIGHT, _bubblesPopIconAnchor);
        initButtons();
        tell(_coinIcon, LarkmoorResourceNames.MINI_GAME_BUBBLE_POINTS);
        tell(_livesAnchor, LarkmoorResourceNames.MINI_GAME_BUBBLE_LIVE);
        // The scene belongs to the game manager, and the window only gives it a place to hang.
        _gameFieldAnchor.addChild(game.scene);
        _livesScrolPanel = new ScrollablePanelBase(this, new Table(1, LIVES_IN_VIEW), LIVES_IN_VIEW);
        _livesScrolPanel.place<BubblesLiveItemIcon>(_livesAnchor, LIFE);
        // These keep to the top edge while their horizontal place stays as laid out. The pins are
        // set before the frame is dressed.
        foreach (var element in new[] { _buttonRateBack, _buttonHelpBack, _coinIcon, _coinsCount, _livesPanel, _closeButton })
            screenFrame.pin(element, ElementHorizontalPosition.NotChange, ElementVerticalPosition.TopCorner);
        screenFrame.dress();
    }

    /// <summary>Whatever else is tapped, the universal ball goes back to its place.</summary>
    private void initButtons()
    {
        ButtonHelper.setupButton(_rateButton, () => whilePlaying(game.showTopWindow));
        ButtonHelper.setupButton(_helpButton, () => whilePlaying(game.showHelpAndCombWindow));
        ButtonHelper.setupButton(_takeCraftButton, () => whilePlaying(game.showCraftWindow), text["btnSelect"]);
        ButtonHelper.setupButton(_closeButton, closeWindowHandler);
        ButtonHelper.setupButton(_cancelUniversalBallButton, putBack);
        setTooltip(_rateButton, text["uiGameTopTitle"]);
        setTooltip(_helpButton, text["tab_top_friendship_coins"]);
        setTooltip(_closeButton, text["btnClose"]);
        help(_reshuffle, _addReshuffle, _reshuffleText, LarkmoorResourceNames.MINI_GAME_BUBBLE_RESHUFFLE, () => whilePlaying(game.useReshuffle));
        // This one must not go through whilePlaying, which would put the ball back right after it
        // was taken.
        help(_universalBall, _addUniversalBall, _universalBallText, LarkmoorResourceNames.MINI_GAME_BUBBLE_UNIVERSAL_BALL, game.takeOrBuyUniversalBall);
        // The ball goes back before the step is undone. As whilePlaying is left out, the request
        // reaches the game manager in any state of the game, and no hint is hidden here.
        help(_stepBack, _addStep, _stepBackText, LarkmoorResourceNames.MINI_GAME_BUBBLE_STEP_BACK, () =>
        {
            putBack();
            game.useStepBack();
        });
    }

    /// <summary>A tap spends it: what it does has to stand there before.</summary>
    private void help(PictureSlot place, IZephObject add, ITextFieldZephObject about, string item, Action use)
    {
        // The item has to exist and to have an icon; there is no fallback for either. Only the
        // description may be missing.
        var help = ObjectManager.getMetaByName(item)!;
        place.show(ResourcePaths.getGuiUrl(help.iconName!));
        about.setWrapAndFitText(help.descriptionText ?? "");
        // The picture and the plus button do the same thing. Whether a tap uses a help or leads to
        // buying one is not decided in this window.
        ButtonHelper.setupButton(place.view, use);
        ButtonHelper.setupButton(add, use);
        tell(place.view, item);
    }

    private void tell(IZephObject element, string item) => setTooltip(element, new GameItemIconBaseDataEntity(ObjectManager.getMetaByName(item)).about);

    private static void whilePlaying(Action act)
    {
        // Outside of play the tap does nothing at all: the hint stays, and so does the ball.
        if (!game.isPlayState)
            return;
        game.hideHint();
        act();
        // Done last, so the action still finds the ball in hand if it was taken.
        putBack();
    }

    private static void putBack()
    {
        // The game manager is told only when the ball is really in hand, so calling this twice
        // does no more than calling it once.
        if (game.isUniversalBall)
            game.takeUniversalBall(false);
    }

    public override void alignWindowPosition()
    {
        base.alignWindowPosition();
        // The background is scaled after the base class has placed the window, so it fits the
        // screen as it is now.
        UiLayoutHelper.scaleToScreenSize(_imageBack);
    }

    // ---- each time ----

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // Removing a handler that isn't there does nothing, so this pair leaves a single
        // subscription even if the window is prepared twice without being removed in between.
        game.onBubblesCraftItemChanged -= setWindowState;
        game.onBubblesCraftItemChanged += setWindowState;
        GameContext.sound?.playMusicPlayList([Sounds.bubblesTheme], random: true);
    }

    protected override void onWindowRemoveFromScene()
    {
        base.onWindowRemoveFromScene();
        game.hideHint();
        putBack();
        // The game manager is shared and would otherwise go on calling setWindowState for a window
        // that has left the scene.
        game.onBubblesCraftItemChanged -= setWindowState;
        game.updateDayTimeTick.stopCountDown();
        leaveCountDown();
        GetUserData.setupWorldMusic();
    }

    /// <summary>
    /// The owner and the handler have to be the same as those given to addMeOnTick in showCraft, or
    /// the tick goes on.
    /// </summary>
    private void leaveCountDown() => GlobalCountDownTimer.instance.removeMeFromTick(this, onCraftTickHandler);

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // Returns before anything is drawn or a countdown is started for a window that is about to
        // go.
        if (game.gameStatus == BubblesGameStatus.DailyUpdate)
        {
            closeWindow();
            return;
        }
        setWindowState();
        _livesScrolPanel.reloadPanelData([.. game.livesResourcesPanelData.Cast<object?>()]);
        _livesScrolPanel.refreshPageContent();
    }

    /// <summary>
    /// Also the handler of onBubblesCraftItemChanged, so it may run at any time while the window is
    /// up, and more than once. It therefore sets every value anew instead of building on what is
    /// shown. The lives are not among them; only onRefreshWindow reloads those.
    /// </summary>
    private void setWindowState()
    {
        _coinsCount.text = NumberHelper.formatToShortForm(LarkmoorUserManager.instance.specificProjectGameUser.miniGameBubblesPoints);
        _refreshText.text = text["DoublesWillBeRefreshed"];
        _cancelUniversalBallText.text = text["btnCancel"];
        game.updateDayTimeTick.startCountDown(onTickDayHandler);
        showCraft();
        showCount(game.reshuffles, _reshuffleCountText, _addReshuffle);
        showCount(game.universalBalls, _universalBallCountText, _addUniversalBall);
        showCount(game.stepsBack, _stepBackCountText, _addStep);
        // While the ball is in hand, its picture and counter give way to the cancel button and its
        // text; exactly one of the two groups is visible.
        _universalBallCounter.active = _universalBall.active = !game.isUniversalBall;
        _cancelUniversalBallText.active = _cancelUniversalBallButton.active = game.isUniversalBall;
        // Grey only changes the look; the tap still reaches useStepBack.
        _stepBack.grey = !game.canUseStepBack;
    }

    private static void showCount(long count, ITextFieldZephObject number, IZephObject add)
    {
        // Either the number or the plus button is visible: a count of 3 shows the 3 alone, a count
        // of 0 the button alone.
        number.active = count > 0;
        add.active = count < 1;
        number.text = count.ToString(CultureInfo.InvariantCulture);
    }

    // ---- the product ----

    private void showCraft()
    {
        // Without a product the empty icon stands in place of its picture, name and time, and the
        // tick is given up. With one, the time is drawn at once so that nothing old is seen until
        // the first tick.
        var craft = game.craftItem;
        _takeCraftText.setWrapAndFitText(text[craft == null ? "BubblesTakeCraft" : "BubblesBoostCraft"]);
        // A product can be chosen only near the workshops, whether or not one is already being
        // hurried.
        _takeCraftText.active = _takeCraftButton.active = BubblesGameManager.isNearWorkshops;
        _noCraftIcon.active = craft == null;
        _itemNameText.active = _craftIconBack.active = _craftTimeText.active = craft != null;
        _itemNameText.text = craft?.description ?? "";
        _craftIcon.show(craft?.iconBundleUrl());
        if (craft == null)
        {
            leaveCountDown();
            return;
        }
        GlobalCountDownTimer.instance.addMeOnTick(this, onCraftTickHandler);
        showCraftTime();
    }

    private void onCraftTickHandler(GameFrameTimer timer) => showCraftTime();

    /// <summary>That it is done is said once; the next points may be for another one.</summary>
    private void showCraftTime()
    {
        if (game.craftItem is not { } craft)
            return;
        // A product can be past its end when this runs, so a remaining time of -3 is shown as 0.
        _craftTimeText.text = Date.getFormattedTimeTickString(Math.Max(craft.finishStatusTime, 0), DateFormattedTimeType.DEFAULT);
        // The tick handler stays registered on this way out, so a product that finished too early
        // for the message is looked at again on the next tick.
        if (craft.finishStatusTime > 0 || !isOpened || !isStill) // while this window opens it would be said behind it
            return;
        // The tick is left before the message appears, so that it can't be shown a second time.
        // The name comes from the local craft, and only then is the product cleared and the window
        // redrawn without it.
        leaveCountDown();
        MessageBoxUtil.showMessage($"{text["BubblesCompliteCraftText"]} {craft.description}", button1Action: game.askForCraft);
        game.setCraftItem(null);
        refreshWindow();
    }

    private void onTickDayHandler(long seconds)
    {
        // At 2 seconds the time is still shown; at 1 the countdown stops and the dashes appear,
        // and they stay until a new countdown reports.
        if (seconds < 2)
            game.updateDayTimeTick.stopCountDown();
        _refreshTimeText.text = seconds < 2 ? NO_TIME : Date.getFormattedTimeTickString(seconds, DateFormattedTimeType.WITHOUT_SEC_IF_MORE_MIN);
    }
}
