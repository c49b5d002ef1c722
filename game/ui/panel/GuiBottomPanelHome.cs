/*
 * Runs the bar at home: buttons, badges with counts, the help for the current tool and the
 * friends' strip from the base. initPanel wires all of it and runs the updates once; afterwards
 * updateGuiPanelsOnAction renews badges, video button and discount sign, and onToolChanged follows
 * the tool in use. Mail counts and the discount may arrive before the layout, so fields keep them
 * until they can be drawn. Strip, menu and tool share the space: opening the strip closes the menu
 * and calls off a choice, and a placing tool folds the strip.
 */
using engine.core.managers.ads;
using engine.core.managers.neighbors;
using larkmoor.businesslogic.shop.controllers;
using larkmoor.world.useractions;

namespace larkmoor.ui.panel;

/// <summary>The lower corners of the screen at home: barn and shop at the right, map and everything else at the left.</summary>
public sealed partial class GuiBottomPanelHome() : FriendsHudPanel("GuiBottomPanelHome")
{
    private const int BADGE_SHAKE_DELAY_SEC = 5;

    [Element("web_user_action_cancel_help")] private readonly IZephObject userActionHelpContainer = null!;
    [Element("web_user_action_cancel_help/TextMessage")] private readonly ITextFieldZephObject userActionHelpTextField = null!;
    [Element("web_user_action_cance_button")] private readonly IZephObject userActionStopButton = null!;
    [Element("pnlRight/shopButton")] private readonly IZephObject _shopButton = null!;
    [Element] private readonly Plate hudSaleIcon = null!;
    [Element("shop_news_badge")] private readonly Badge _shopNews = null!;
    [Element] private readonly IZephObject storageButton = null!;
    [Element("storage_news_badge")] private readonly Badge _parcels = null!;
    [Element] private readonly IZephObject stopPersButton = null!;
    [Element("web_cancel_button")] private readonly IZephObject webActionCancelButton = null!;
    [Element("dp_fp_map")] private readonly IZephObject mapMenuButton = null!;
    [Element("dp_fp_map/menu_hud_red_badge")] private readonly IZephObject mapMenuHudRedBadge = null!;
    [Element("dp_fp_map/menu_badge_text")] private readonly ITextFieldZephObject mapMenuBadgeText = null!;
    [Element("ButtonVideo")] private readonly IZephObject videoButton = null!;
    [Element("ButtonVideo/VideoIconAnchor")] private readonly PictureSlot videoIcon = null!;
    [Element("PublisherButton")] private readonly IZephObject publisherButton = null!;

    private int _giftCounter;
    private int _newsCounter;
    private bool _shopDiscountVisible;
    private int _tickTimeDelta;
    private Vec3 _originalCoordsRedBadge = Vec3.zero;

    public override string guiPath => "windows/GuiPanelBottomHome.json";
    public override IZephObject storageMovie => storageButton;
    /// <summary>
    /// A target that _buttons knows for the item goes first; storageButton takes the rest.
    /// </summary>
    public override IZephObject? dropTarget(string itemName) => isInitialized ? _buttons.dropTarget(itemName) ?? storageButton : null;
    public IZephObject shopButton => _shopButton;

    protected override void initPanel()
    {
        // Remembered before the first shake, as refreshTimer puts the badge back to this place.
        _originalCoordsRedBadge = mapMenuHudRedBadge.getPosition();
        mapMenuBadgeText.text = gameMenuBadgeText.text = "!";
        stopPersButton.active = webActionCancelButton.active = userActionHelpContainer.active = menuGamePanel.active = false;
        isInitialized = true;
        GameEventManager.instance.onUserActionChanged += onToolChanged;
        initButtons();
        initMenu();
        base.initPanel();
        // Handlers run in the order in which they are added, before the strip refreshes and shows
        // itself: the menu closes first, and a pending choice is called off after the arrow is
        // cleaned up.
        _friends.onOpening += closeMenuGamePanel;
        _friends.onOpening += cleanUpArrow;
        _friends.onOpening += endChoice;
        _friends.onOpening += LarkmoorTaskHelpController.instance.onBottomPanelOpened;
        _friends.onClosing += forgetArrow;
        rearrangeGuiPanel();
        updateGuiPanelsOnAction();
        // Passes the stored count back in unchanged; what matters is that this draws the mail
        // badges.
        updateGiftNewsCounter(_giftCounter, false);
        resetPanelVisibilities();
        resView!.active = true;
    }

    private void initButtons()
    {
        _buttons.addWindow(_shopButton, "shop", Align.UpperLeft, LarkmoorWindowProvider.GameShopWnd);
        _buttons.addWindow(storageButton, "uiInventory", Align.UpperLeft, LarkmoorWindowProvider.StorageWindow);
        _buttons.addFeature(mapMenuButton, Align.UpperRight);
        // The manager is looked up when the button is pressed, not here, and a press without one
        // does nothing.
        _buttons.add(videoButton, "viewAdTooltipButtonNew", Align.UpperRight, () => videos?.viewAd(FilmFor.HUD, null, null));
        _buttons.add(publisherButton, null, Align.UpperRight, () => GameContext.apiManager.social?.openPublisherDocument("legal"));
        publisherButton.active = GameContext.apiManager.hasPublisherDocument;
        _buttons.add(webActionCancelButton, "btnCancel", Align.UpperRight, stopGameActions);
        _buttons.add(userActionStopButton, null, Align.UpperRight, () => GameContext.world.actionManager.setDefaultAction());
        foreach (var (button, label) in ((IZephObject, string)[])
            [(_shopButton, "shop"), (storageButton, "uiInventory"), (videoButton, "hudVideo"), (publisherButton, "btnPublisher")])
            HudButtons.label(button, GameContext.text[label]);
        ButtonHelper.setupButtonLabel(userActionStopButton, GameContext.text["btnCancel"], "button_action_cancel_text");
    }

    private static RewardedVideoManager? videos => GameContext.gameManager.rewardedVideoManager;

    private static void stopGameActions() => GameActionProcessor.instance.stopGameActions(withSaveUser: true);

    public override void rearrangeGuiPanel()
    {
        base.rearrangeGuiPanel();
        if (isInitialized)
            UiLayoutHelper.alignElementPosition(userActionHelpContainer, ElementHorizontalPosition.Center, ElementVerticalPosition.BottomCorner, 0, 6, true);
    }

    public override bool isFriendsPanelActive => isInitialized && _friends.shows(FriendsTypes.Friends);
    public override bool isNeighboursPanelActive => isInitialized && _friends.shows(FriendsTypes.Neighbours);

    public override void updateGuiPanelsOnAction()
    {
        base.updateGuiPanelsOnAction();
        updateRewardedVideoState();
        resetPanelVisibilities();
        updateBadges();
    }

    public override void updateRewardedVideoState()
    {
        if (!isInitialized)
            return;
        // Off without a manager, while canViewAd is false or while isVideoEnable is false; the
        // icon's path is asked for only when the button is on.
        videoButton.active = videos is { canViewAd: true } && isVideoEnable;
        if (videoButton.active)
            videoIcon.show(GameContext.gameManager.seasonsManager.giveCorrectVideoIconPath()); // the server names it when the farm arrives
    }

    // ---- a discount in the shop ----

    public void showShopDiscount() => setShopDiscount(true);
    public void hideShopDiscount() => setShopDiscount(false);

    /// <summary>
    /// The wish is kept even before the layout is there; initPanel draws it then.
    /// </summary>
    private void setShopDiscount(bool visible)
    {
        _shopDiscountVisible = visible;
        resetPanelVisibilities();
    }

    private void resetPanelVisibilities()
    {
        if (isInitialized)
            hudSaleIcon.show(_shopDiscountVisible ? "%" : null);
    }

    // ---- news ----

    /// <summary>Also before the layout is there.</summary>
    public override void updateGiftNewsCounter(int count, bool isNews)
    {
        // Gifts and news arrive separately and are kept apart, so that one doesn't wipe out the
        // other; the mail badge shows their sum, such as 2 + 3 = 5.
        if (isNews)
            _newsCounter = count;
        else
            _giftCounter = count;
        showPost();
    }

    /// <summary>Also on the drawer in which the mail lies.</summary>
    private void showPost()
    {
        // Without a mail button there is nothing to draw; the counts stay in their fields for the
        // next call.
        if (menuButton(MAIL) is not { } mail)
            return;
        HudButtons.showCount(badgeOf(mail), _giftCounter + _newsCounter);
        // While the mail button is inactive the drawer gets 0, so that it doesn't announce mail
        // which can't be found in it.
        _post.show(mail.active ? _giftCounter + _newsCounter : 0);
    }

    /// <summary>A new place to travel to makes the map's badge shake every few seconds.</summary>
    public override void updateBadges()
    {
        if (!isInitialized)
            return;
        _shopNews.show(ShopNews.badge());
        _parcels.show(countParcels());
        _buttons.refresh();
        if (menuGamePanel.active)
            layOut(); // a new level may have brought a button
        // Reads whether the mail button is active, so it follows the layout above, which may have
        // changed the buttons.
        showPost();
        gameMenuHudRedBadge.active = mapMenuHudRedBadge.active = LarkmoorGameManager.instance.locationManager.isAvailableNewLocation;
        // Starts the countdown afresh. Nothing stops it here when the badge goes out: the
        // countdown runs on to its shake, and refreshTimer then finds the badge inactive and
        // doesn't begin another.
        if (gameMenuHudRedBadge.active)
            refreshTimer();
    }

    /// <summary>What lies in the barn and wants to be opened.</summary>
    private static int countParcels() => GameContext.gameManager.storageManager is { } storage
        ? (int)storage.itemsStored.Values.Where(entry => entry.itemMeta is { } item && storage.canOpenOnLocations(item)).Sum(entry => entry.quantity)
        : 0;

    private void refreshTimer()
    {
        // A shake cut short can leave the badge beside its place, so it is put back first. Taking
        // the handler off before adding it keeps it registered once, however often this is called.
        mapMenuHudRedBadge.setPosition(_originalCoordsRedBadge);
        GlobalCountDownTimer.instance.removeMeFromTick(mapMenuHudRedBadge, onTickHandler);
        if (!mapMenuHudRedBadge.active)
            return;
        _tickTimeDelta = BADGE_SHAKE_DELAY_SEC;
        GlobalCountDownTimer.instance.addMeOnTick(mapMenuHudRedBadge, onTickHandler);
    }

    private void onTickHandler(GameFrameTimer timer)
    {
        // From 5, the first four ticks leave 4, 3, 2 and 1 and return; the fifth reaches 0 and
        // shakes the badge. The handler is off during the shake, and refreshTimer, passed along as
        // what follows it, starts the next round.
        if (--_tickTimeDelta >= 1)
            return;
        GlobalCountDownTimer.instance.removeMeFromTick(mapMenuHudRedBadge, onTickHandler);
        TweenAnimationHelper.shake(mapMenuHudRedBadge, 1, refreshTimer);
    }

    private void onToolChanged(UserActionBase tool)
    {
        userActionHelpContainer.active = tool.needShowCancelMovie;
        userActionHelpTextField.text = GameContext.text[tool.helpText];
        if (tool.needShowCancelMovie)
            closeMenuGamePanel(); // the words would lie behind it
        if (tool is PlacingAction)
            _friends.makeRoom(); // yes and no would lie behind them
    }

    private static void endChoice()
    {
        // Only a tool that waits for an answer is called off: placing something, or a smart action
        // with a choice. Others go on while the strip unfolds, and without a current action
        // nothing happens.
        if (GameContext.world.actionManager.currentAction is { } tool and (PlacingAction or LarkmoorUserActionSmart { hasChoice: true }))
            tool.callOff();
    }

    public override void destroy()
    {
        GameEventManager.instance.onUserActionChanged -= onToolChanged;
        // Before initPanel has run no tick was registered and the badge may not be there, so there
        // is nothing to remove.
        if (isInitialized)
            GlobalCountDownTimer.instance.removeMeFromTick(mapMenuHudRedBadge, onTickHandler);
        cleanUpArrow();
        base.destroy();
    }
}
