/*
 * Shows one slot of a factory's queue: a product being made, waiting or finished, a free place, a
 * place to be had by video, or the offer to improve the queue. Each refresh hides the parts and
 * leaves the countdown, then draw picks one state, and the states that show running time join the
 * countdown again. Every second onTickHandler renews the time to removal, or the craft time, ring
 * and speed-up price. Handlers read queueItem at the moment of the tap, so they act on the latest
 * slot given to setup.
 */
using engine.core.rules.craft;
using larkmoor.businesslogic.factory.models;
using larkmoor.businesslogic.minigames;

namespace larkmoor.businesslogic.building.views.factory.icons;

/// <summary>A place in the line of a factory: what is being made there, or how to get another place.</summary>
public sealed class FactoryQueueItemIcon : GameItemIconBase
{
    private const float PICTURE_SIZE = 75;
    private const float GOLD_SIZE = 50;
    private const string ACTION_IMPROVE_BY_VIDEO = WorkshopRules.IMPROVE_BY_VIDEO;
    private const float VIDEO_ICON_IMAGE_WIDTH = 54;
    private const float VIDEO_ICON_IMAGE_HEIGHT = 48;
    private const float TOOLTIP_DELAY = 1;

    /// <summary>Seconds that nobody pays for.</summary>
    private const int ALMOST_DONE = 5;

    [Element] private readonly IZephObject Back = null!;
    [Element] private readonly IZephObject BackWhite = null!;
    [Element] private readonly IZephObject ImageAnchor = null!;
    [Element] private readonly IImageZephObject Ring = null!;
    [Element] private readonly IZephObject RingTrack = null!;
    [Element] private readonly IZephObject DoneIcon = null!;
    [Element] private readonly IZephObject Plaque = null!;
    [Element] private readonly IZephObject ButtonSpeedUp = null!;
    [Element] private readonly IZephObject ButtonCancel = null!;
    [Element] private readonly ITextFieldZephObject TextTimerBlue = null!;
    [Element] private readonly ITextFieldZephObject TextTimerGrey = null!;
    [Element] private readonly ITextFieldZephObject TextEmpty = null!;
    [Element] private readonly ITextFieldZephObject TextTimerToRemove = null!;
    [Element] private readonly ITextFieldZephObject TextPlus = null!;
    [Element] private readonly IZephObject ButtonAddSlot = null!;
    [Element] private readonly IZephObject VideoButton = null!;
    [Element] private readonly IZephObject VideoIcon = null!;
    [Element] private readonly PictureSlot BubblePopImage = null!;

    private ImageItem? _imageVideoIcon;
    /// <summary>
    /// Filled by showVideo before it sets up the video button, whose handler reads it at the tap.
    /// </summary>
    private string _triggerName = "";
    /// <summary>
    /// Goes together with _missingCount, and updateImproveByVideo sets both. Only the item is
    /// cleared on a new draw, so the count means nothing while the item is null.
    /// </summary>
    private ItemMeta? _missingItem;
    private long _missingCount;

    public override IZephObject imageHolder => ImageAnchor;
    public override IZephObject onMouseOverObject => ImageAnchor;
    public FactorySlotItem? queueItem { get; private set; }

    private FactoryBase? factory => queueItem?.factory;
    private static IBubblesGame? bubbles => LarkmoorGameManager.instance.bubblesGameManager;
    private static ItemMeta gold => ObjectManager.getMetaByName(ResourceNames.PREMIUM_CURRENCY)!;

    protected override void initResourcesIcon()
    {
        ButtonHelper.setupSilentButton(ImageAnchor, () => onBtnCollectHandler());
        ButtonHelper.setupButton(ButtonSpeedUp, onBtnBuyHandler);
        ButtonHelper.setupButton(ButtonCancel, () => FactoryWindow.opened?.onCancelCraft(this), GameContext.text["btnCancel"]);
        ButtonHelper.setupButton(BubblePopImage.view, openBubblePopWindow);
        BubblePopImage.show(ObjectManager.getMetaByName(LarkmoorResourceNames.MINI_GAME_BUBBLE_UNIVERSAL_BALL));
        TextEmpty.text = GameContext.text["emptyWord"];
        TextPlus.text = "+";
    }

    public override void setup(object? data)
    {
        queueItem = data as FactorySlotItem;
        base.setup(data);
    }

    public override void onRemoveFromScene()
    {
        // Without this the countdown would go on calling an icon that has left the scene.
        leaveCountDown();
        base.onRemoveFromScene();
    }

    private void leaveCountDown() => GlobalCountDownTimer.instance.removeMeFromTick(this, onSecond);

    private void onSecond(GameFrameTimer timer) => onTickHandler();

    private void tell(IZephObject element, string text) => setTooltip(element, text, TOOLTIP_DELAY, false, Align.LowerLeft);

    private static string clickFor(string deed) => StringHelper.TryFormat(GameContext.text["clickFor"], GameContext.text[deed]);

    // ---- drawing ----

    public override void onRefresh()
    {
        // The draw methods rely on this common start. They switch on what their state needs, and
        // turn off Back or Plaque where it has no place.
        Back.active = Plaque.active = true;
        foreach (var part in (ReadOnlySpan<IZephObject>)
                 [BackWhite, DoneIcon, Ring, RingTrack, ButtonSpeedUp, ButtonCancel, TextTimerBlue, TextTimerGrey, TextEmpty, TextTimerToRemove, ImageAnchor, TextPlus, VideoButton, ButtonAddSlot, BubblePopImage.view])
            part.active = false;
        // showVideo gives this button a handler at each draw, so the one from the last draw goes
        // first.
        ButtonHelper.cleanUpButton(VideoButton);
        // A tip belongs to one state only. Kept, the one about a free place would still hang on
        // Back when the slot has become something else.
        foreach (var part in (ReadOnlySpan<IZephObject>)[ImageAnchor, ButtonSpeedUp, Back])
            resetTooltip(part);
        // Leaving comes before drawing, because the draw methods join again if they need to. A
        // slot that has gone from crafting to finished thus stops ticking.
        leaveCountDown();
        if (queueItem is { isEmptyForUI: false } slot)
            draw(slot);
        base.onRefresh();
    }

    private void draw(FactorySlotItem slot)
    {
        // The first match wins. A slot that fits no case keeps the bare background and plaque.
        if (slot.isImproveButton)
            drawImprove(slot.factory!);
        else if (slot.isEmpty)
            drawFree(slot);
        else if (slot.isEmptyVideo)
            drawFilm(slot.factory!);
        else if (slot.itemMeta is { } item)
            drawProduct(slot, item);
    }

    private void drawImprove(FactoryBase factory)
    {
        Plaque.active = false;
        TextPlus.active = true;
        // With no cost above 0 the plus sign stands alone, without a price or a tip.
        if (factory.getImproveCost is not (> 0 and var cost))
            return;
        showPrice(cost);
        tell(ButtonSpeedUp, clickFor("improveQueueTip"));
    }

    private void showPrice(double price)
    {
        ButtonSpeedUp.active = true;
        ButtonHelper.setupButtonLabelWithImage(
            ButtonSpeedUp, price.ToString(CultureInfo.InvariantCulture), ResourcePaths.getItemBundleSpecificUrl(gold.iconName), GOLD_SIZE, GOLD_SIZE);
    }

    private void drawFree(FactorySlotItem slot)
    {
        TextEmpty.active = true;
        tell(Back, GameContext.text["freeQueuePlaceTip"]);
        if (!slot.isTimeLimitedSlot)
            return;
        TextTimerToRemove.active = true;
        // Joining comes first, as tickToRemove leaves the countdown again when the slot has no
        // ticker. Calling it here also fills in the text without waiting for the first tick.
        GlobalCountDownTimer.instance.addMeOnTick(this, onSecond);
        tickToRemove();
    }

    private void drawProduct(FactorySlotItem slot, ItemMeta item)
    {
        Back.active = false;
        BackWhite.active = ImageAnchor.active = true;
        loadImage(slot.iconBundleUrl(), PICTURE_SIZE, PICTURE_SIZE);
        string about = item.about;
        // A finished product gets a second line in its tip, which tells that a click collects it.
        tell(ImageAnchor, slot.isFinished ? $"{about}\n{clickFor("do_collect")}" : about);
        // Crafting is settled here and returns. What follows is for slots that wait or are
        // finished, whose text stays the same until the next refresh.
        if (slot.isCrafting)
        {
            ButtonCancel.active = slot.allowRemoveFromQueue;
            Ring.active = RingTrack.active = true;
            BubblePopImage.active = canShowBubbleIcon;
            tell(BubblePopImage.view, GameContext.text["BubblesPlayBtnText"]);
            tell(ButtonSpeedUp, $"{item.description}\n{clickFor("speedUpCraftTip")}");
            GlobalCountDownTimer.instance.addMeOnTick(this, onSecond);
            // Shows time, ring and price at once; otherwise they would come with the next tick.
            onTickHandler();
            return;
        }
        ButtonCancel.active = slot.isWait;
        DoneIcon.active = slot.isFinished;
        TextTimerGrey.active = true;
        // A finished slot shows its amount, such as "x3". One that waits shows its whole craft
        // time, turned from milliseconds into seconds: 90000 becomes 90.
        TextTimerGrey.text = slot.isFinished
            ? $"x{slot.quantity}"
            : Date.getFormattedTimeTickString(factory!.getCraftableTime(item) / 1000, DateFormattedTimeType.WITHOUT_SEC_IF_MORE_MIN);
    }

    private void onBtnCollectHandler()
    {
        // The picture has two uses: it collects a finished product, and in any other state it
        // tries to open the bubble game, which checks for itself whether it may.
        if (queueItem?.isFinished == true)
            FactoryWindow.opened?.onCollect(this);
        else
            openBubblePopWindow();
    }

    // ---- a game to pass the time ----

    private bool canShowBubbleIcon =>
        bubbles is { isEnoughLevelToPlay: true } && queueItem is { isCrafting: true, finishStatusTime: > 0 } && GameContext.gameManager.locationManager.inHomeLocation;

    private void openBubblePopWindow()
    {
        // Asked again here because a tap on the picture also leads here, even when the bubble is
        // hidden. Once past this check, neither the game nor the slot can be null.
        if (!canShowBubbleIcon)
            return;
        bubbles!.setCraftItem(queueItem!);
        bubbles.openCurrentStateWindow(null);
    }

    // ---- every second ----

    private void onTickHandler()
    {
        if (queueItem is not { } slot)
            return;
        if (slot.isTimeLimitedSlot)
        {
            tickToRemove();
            return;
        }
        // Seconds left. At 0 the timer is still shown; below 0 both the timer and the speed-up
        // button are hidden and the rest is skipped.
        long left = slot.finishStatusTime;
        TextTimerBlue.active = left >= 0;
        // Hidden at each tick and brought back by showPrice further down, so the button goes away
        // by itself when the last seconds begin.
        ButtonSpeedUp.active = false;
        if (left < 0 || slot.itemMeta is not { } item)
            return;
        TextTimerBlue.text = Date.getFormattedTimeTickString(left, DateFormattedTimeType.DEFAULT);
        // The ring fills up as the time runs out: 30 seconds left of 120000 ms give 1 - 30000 /
        // 120000 = 0.75. The floor of 1 prevents division by zero, and the clamp keeps the ring
        // between 0 and 1 when more time is left than the craft takes.
        Ring.ringAmount = 1 - Math.Clamp(left * 1000f / Math.Max(factory!.getCraftableTime(item), 1), 0, 1);
        // The price is worked out anew from the time left. With 6 seconds to go it is still shown,
        // with 5 it is not.
        if (left > ALMOST_DONE && slot.allowSpeedUp)
            showPrice(factory.getSpeedUpCost(left));
    }

    private void tickToRemove()
    {
        // A slot without a ticker has nothing to count, so the icon stops listening.
        if (queueItem?.tickerToRemove is not { } end)
        {
            leaveCountDown();
            return;
        }
        // Once the end has passed the text is emptied, so no negative time is shown.
        TextTimerToRemove.text = end.evalSecondsToFinish < 0 ? "" : Date.getFormattedTimeTickString(end.evalSecondsToFinish, DateFormattedTimeType.WITHOUT_SEC_IF_MORE_MIN);
    }

    // ---- a place for a film ----

    private void drawFilm(FactoryBase factory)
    {
        // While these videos are off, the slot shows just its background and plaque.
        if (factory.isInterstitialVideoEnable)
            updateImproveByVideo(factory);
    }

    /// <summary>What the place costs may have to be bought first, and what buys it may have to be earned by films.</summary>
    private void updateImproveByVideo(FactoryBase factory)
    {
        Plaque.active = false;
        TextPlus.active = true;
        // Forgets what the last draw found missing. Otherwise onAddVideoSlotHandler could still
        // buy it when nothing is missing any more.
        _missingItem = null;
        var rewards = GameContext.gameManager.rewardManager;
        // Only the first unmet requirement is looked at. Its shortfall is what is needed less what
        // is there: 5 needed and 2 owned make 3.
        if (rewards.collectAllRequirements(factory.defaultDropRoot, ACTION_IMPROVE_BY_VIDEO).errors.FirstOrDefault() is { meta: { } missing } error)
        {
            (_missingItem, _missingCount) = (missing, error.requiredErrorQuantity - error.currentErrorQuantity);
            if (!canBuyImproveItemForVideoSlot)
            {
                // The missing item can't be bought, so the first thing that creating it costs is
                // offered for videos, and the add button stays hidden. If it has no such cost, the
                // plus sign is all there is.
                if (rewards.collectAllRequirements(missing.dropRoot(), Command.CREATE).getNegativeRewardsArray().FirstOrDefault() is { } price)
                    showVideo(price);
                return;
            }
        }
        ButtonAddSlot.active = true;
        ButtonHelper.setupButton(ButtonAddSlot, onAddVideoSlotHandler, GameContext.text["btnAdd"]);
    }

    private bool canBuyImproveItemForVideoSlot =>
        _missingItem is { } missing && GameContext.gameShopUtils.isEnoughToBuy(missing, Command.CREATE, false, 0, _missingCount);

    private void showVideo(RewardItem price)
    {
        var earned = price.meta!;
        // An item without a trigger name of its own is asked for by its item name.
        _triggerName = string.IsNullOrEmpty(earned.triggerName) ? earned.itemName : earned.triggerName;
        VideoButton.active = true;
        ImageItem.show(ref _imageVideoIcon, ResourcePaths.getItemBundleSpecificUrl(earned.iconName), VIDEO_ICON_IMAGE_WIDTH, VIDEO_ICON_IMAGE_HEIGHT, VideoIcon);
        // The price is for one missing item and below 0, so it is multiplied and loses its sign:
        // -2 for each of 3 gives 6. With 4 owned the label reads "4/6".
        string count = Math.Abs(price.requiredQuantity * _missingCount).ToString(CultureInfo.InvariantCulture);
        ButtonHelper.setupButton(
            VideoButton, () => GameContext.gameManager.rewardedVideoManager.viewInterstitialAd(_triggerName, true), $"{price.currentQuantity}/{count}");
    }

    private void onAddVideoSlotHandler()
    {
        // Asked again at the tap, because what the player owns may have changed since the draw.
        // The purchase comes before the slot is added, as the slot requires the item. If nothing
        // was missing, this is passed over.
        if (canBuyImproveItemForVideoSlot)
            GameContext.gameShopUtils.buyPseudoItem(_missingItem!, _missingCount);
        factory?.addCraftSlotByVideo();
        // Hidden right away, so a second tap can't ask for the slot again before the next refresh.
        ButtonAddSlot.active = false;
    }

    // ---- for gold ----

    private void onBtnBuyHandler()
    {
        // One button serves two prices, so the slot decides: the improve slot improves the factory
        // at once, while a crafting slot asks the player first.
        if (queueItem is not { factory: { } factory } slot)
            return;
        if (slot.isImproveButton)
            factory.improve();
        else if (slot.isCrafting)
            askToFinish(factory, slot);
    }

    internal static void askToFinish(FactoryBase factory, FactorySlotItem slot)
    {
        // The price named is the one for the time left when the question is put.
        string question = StringHelper.TryFormat(GameContext.text["msgSpeedCraftForSimple"], LanguageHelper.inGems((long)factory.getSpeedUpCost(slot.finishStatusTime)), slot.itemMeta?.description ?? "");
        // Both lambdas read slot.current when they are called and not when the question opens, as
        // the slot may change meanwhile. The question stands only while the current slot is still
        // crafting. If there is no current slot, the one passed in is used for the speed-up.
        GameContext.uiContext.askAreYouSure(question, () => factory.speedUpByPremium(slot.current ?? slot), isStillAsked: () => slot.current is { isCrafting: true });
    }
}
