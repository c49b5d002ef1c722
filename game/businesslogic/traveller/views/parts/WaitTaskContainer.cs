/*
 * Runs the card of a declined order while the player waits for the next one. A refresh starts a
 * countdown that calls draw, which writes the time left and the price of skipping it. The wait can
 * be cut short with gold, after a question, or with video items, at once; both ways end in skip.
 * The countdown belongs to this card and is cleared on each refresh and when the card leaves the
 * scene.
 */
using engine.core.rules.traveller;
using larkmoor.businesslogic.traveller.controllers;

namespace larkmoor.businesslogic.traveller.views.parts;

/// <summary>The player didn't want it. The next order takes an hour, or a little gold.</summary>
public sealed class WaitTaskContainer : TaskContainer
{
    private const int VIDEO_ICON_IMAGE_WIDTH = 74;
    private const int VIDEO_ICON_IMAGE_HEIGHT = 65;
    private const int GOLD_ICON = 70, PRICE_ICON = 50;

    [Element] private readonly ITextFieldZephObject DescriptionTextView = null!;
    [Element] private readonly ITextFieldZephObject TimerTextView = null!;
    [Element] private readonly IZephObject SpeedUpButtonView = null!;
    /// <summary>
    /// Shown only when the player has no video items and the quest allows a video. With such items
    /// SpeedUpForVideoButton takes its place, so the two are not seen together.
    /// </summary>
    [Element] private readonly IZephObject VideoButton = null!;
    [Element] private readonly IZephObject SpeedUpForVideoButton = null!;

    /// <summary>
    /// Null until the first refresh that finds a declined order on the scene.
    /// </summary>
    private DeadlineCountDown? _wait;

    public WaitTaskContainer(UIWindow parent, IZephObject view) : base(parent, view)
    {
        DescriptionTextView.text = GameContext.text["expedition_task_speedup_tool_tip"];
        ButtonHelper.setupPremiumButton(SpeedUpButtonView, (_, _, _) => askForGold(), 0, GOLD_ICON, GOLD_ICON);
        ButtonHelper.setupButton(VideoButton, static () => GameContext.gameManager.rewardedVideoManager?.viewAd(FilmFor.TIME_ESSENCE, null, null));
        GameContext.gameManager.seasonsManager.loadVideoIcon(null, VIDEO_ICON_IMAGE_WIDTH, VIDEO_ICON_IMAGE_HEIGHT, VideoButton);
        ButtonHelper.setupButton(SpeedUpForVideoButton, skipForVideo);
        ButtonHelper.setupButtonLabelWithImage(
            SpeedUpForVideoButton, $"{traveller.speedUpForVideoCost}", ResourcePaths.getItemBundleSpecificUrl(ObjectManager.getMetaById(traveller.speedUpForVideoItemId)?.iconName), PRICE_ICON, PRICE_ICON);
    }

    private static TravellerManager traveller => TravellerManager.instance;

    public override void onRefresh()
    {
        // Comes before the early return, so that a card that is off the scene or no longer
        // declined stops counting, and a second refresh doesn't leave two countdowns running.
        _wait?.clear();
        if (!onScene || _data is not { isDeclined: true } shown)
            return;
        _wait = new(shown.order.deadline);
        _wait.start(draw);
        (SpeedUpForVideoButton.active, VideoButton.active) = (traveller.hasVideoItems, !traveller.hasVideoItems && quest is { isVideoEnable: true });
    }

    protected override void onRemoveFromScene()
    {
        // Without this the countdown would go on calling draw for a card that nobody sees.
        _wait?.clear();
        base.onRemoveFromScene();
    }

    private void draw(long _)
    {
        // Reads the time from the order and ignores the argument, so label, price and timer rest
        // on the same number.
        long left = _data!.timeToDiclineSec;
        TimerTextView.active = left >= 1;
        // Keeps a negative time out of the text: -3 is written as 0.
        TimerTextView.text = Date.getFormattedTimeTickString(Math.Max(left, 0), DateFormattedTimeType.MISS_MIN_AND_SEC_IF_MORE_DAY);
        ButtonHelper.setupButtonLabel(SpeedUpButtonView, $"{traveller.priceOfWait(left)}");
    }

    private void askForGold()
    {
        // Worked out at the click and not taken from the label. The same number goes into the
        // check of the funds and into the question.
        int price = traveller.priceOfWait(_data!.timeToDiclineSec);
        // The question stands only while there is still time to skip and the season can't be
        // finished yet.
        if (GameContext.gameShopUtils.isEnoughPremiumCurrency(price, true))
            GameContext.uiContext.askAreYouSure(StringHelper.TryFormat(GameContext.text["areYouShureSkipOrderForGold"], $"{price}"), () => skip("speed_up_button"), isStillAsked: () => _data!.timeToDiclineSec > 0 && !traveller.canFinishSeason);
    }

    private void skipForVideo()
    {
        // Checked again, since the button shows how things stood at the last refresh.
        if (traveller.hasVideoItems)
            skip(TravellerRules.FILM_SOURCE);
    }

    /// <summary>
    /// The source tells the expedition which way was taken: the gold button or the video items.
    /// </summary>
    private void skip(string source) => _data!.expedition.speedUpDeclineExpeditionTask(_data.order.taskId, source);
}
