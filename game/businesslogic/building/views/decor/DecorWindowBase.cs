/*
 * The common frame of the decoration windows: description, reward, countdown to the next reward,
 * and buttons. initBeforeShow takes the decoration from the parameters; each refresh hides the
 * changeable parts, and draw then switches on those that fit, either the ready state or the
 * countdown. Derived classes supply the reward's state and command, the texts and the panel
 * height, and may add parts of their own through ownParts. A tick handler and a tween that
 * restarts itself run meanwhile, and both are ended when the window leaves the scene.
 */
namespace larkmoor.businesslogic.building.views.decor;

/// <summary>
/// A decoration that gives something now and then: what it is, what it gives, and how long that takes. Its buttons stand at the lower
/// edge of the screen.
/// </summary>
/// <typeparam name="T">The decorations that the window is for.</typeparam>
public abstract class DecorWindowBase<T> : UIWindow where T : BuildingBase
{
    protected const float DESCRIPTION_PANEL_TOP_BORDER_OFFSET = 17;
    protected const float DESCRIPTION_PANEL_BOTTOM_BORDER_OFFSET = 17;

    private const float DECOR_SIZE = 200;
    private const float REWARD_SIZE = 100;
    private const float TURN_TIME = 5;
    private const string DOUBLE = "x2";

    [Element] private readonly IZephObject DecorImageAnchor = null!;
    [Element] private readonly IZephObject DecorDescriptionPanel = null!;
    [Element] protected readonly ITextFieldZephObject DecorDescriptionText = null!;
    [Element] private readonly IZephObject RewardAnimatedBackgroundImage = null!;
    [Element] private readonly IZephObject RewardIconAnchor = null!;
    [Element] private readonly ITextFieldZephObject RewardBonusMultiplierText = null!;
    [Element] private readonly ITextFieldZephObject RewardCountText = null!;
    [Element] protected readonly ITextFieldZephObject TakeRewardText = null!;
    [Element] private readonly IZephObject RewardTimerPanel = null!;
    [Element] protected readonly ITextFieldZephObject TimerMotivationText = null!;
    [Element] private readonly ITextFieldZephObject TimerText = null!;
    [Element] private readonly IZephObject VideoButtonPanel = null!;
    [Element] private readonly IZephObject GetRewardBonusButton = null!;
    [Element] private readonly ITextFieldZephObject BonusMultiplierText = null!;
    [Element] private readonly ITextFieldZephObject VideoBonusHelpText = null!;
    [Element] private readonly IZephObject ContinueButton = null!;
    [Element] private readonly IZephObject TakeRewardButton = null!;
    [Element] private readonly IZephObject ImproveButton = null!;

    /// <summary>
    /// An angle in degrees that startGlow takes off the starting angle to find the end of a turn;
    /// the pace follows from TURN_TIME.
    /// </summary>
    private readonly float _rotateSpeed = 5;
    private ImageItem? _decorImage, _rewardBigImage;

    /// <summary>
    /// Null when the window was opened without a decoration or with one of another type, so the
    /// handlers check it.
    /// </summary>
    protected T? _decorItem { get; private set; }

    // ---- what the two kinds differ in ----

    /// <summary>The state and the command in which the reward stands.</summary>
    protected abstract int STATE_REWARD { get; }
    protected abstract string rewardCommand { get; }
    protected abstract bool isRewardReady { get; }
    protected abstract string decorDescription { get; }
    protected abstract float decorDescriptionPanelHeight { get; }

    /// <summary>
    /// The middle of the text, counted from the foot of the panel. With a panel of 196 and a text
    /// of 60 it is 196 - 17 - 30 = 149, so the text ends at 179, 17 below the upper edge.
    /// </summary>
    protected float decorDescriptionTextY => decorDescriptionPanelHeight - DESCRIPTION_PANEL_TOP_BORDER_OFFSET - textHeight / 2;
    /// <summary>
    /// Measured from the text that is set at the moment, so it is right just after
    /// DecorDescriptionText has been filled.
    /// </summary>
    protected float textHeight => DecorDescriptionText.boundsMaxSize.y;

    // ---- showing ----

    protected override void initWindowResources()
    {
        var text = GameContext.text;
        RewardBonusMultiplierText.text = BonusMultiplierText.text = DOUBLE;
        TakeRewardText.text = text["takeRewardText"];
        TimerMotivationText.text = text["timerMotivationText"];
        VideoBonusHelpText.text = text["videoBonusHelpText"];
        ButtonHelper.setupButton(GetRewardBonusButton, videoBonusButtonHandler);
        ButtonHelper.setupButton(ContinueButton, continueButtonHandler, text["btnContinue"]);
        ButtonHelper.setupButton(TakeRewardButton, takeRewardButtonHandler, text["btnTakeReward"]);
        ButtonHelper.setupButton(ImproveButton, improveButtonHandler, text["btnImprove"]);
        foreach (var button in (ReadOnlySpan<IZephObject>)[ContinueButton, TakeRewardButton])
            screenFrame.pin(button, ElementHorizontalPosition.Center, ElementVerticalPosition.BottomCorner);
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        _decorItem = parameters?.GetValueOrDefault("decorItem") as T;
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // All is hidden first, and draw switches on what applies, so nothing is left over from an
        // earlier state. With a missing or destroyed decoration these parts stay hidden.
        foreach (var part in (IZephObject[])[VideoButtonPanel, VideoBonusHelpText, RewardTimerPanel, TakeRewardText, RewardBonusMultiplierText, ContinueButton, TakeRewardButton, ImproveButton, .. ownParts])
            part.active = false;
        if (_decorItem is { destroyed: false, meta: var item } decor)
            draw(decor, item);
    }

    /// <summary>What only this kind has, and shows at times.</summary>
    protected virtual IEnumerable<IZephObject> ownParts => [];

    protected virtual void draw(T decor, ItemMeta item)
    {
        // An item without build steps has nothing to improve.
        ImproveButton.active = item.finalBuildStep > 0;
        ImageItem.show(ref _decorImage, ResourcePaths.getItemBundleSpecificUrl(item.iconName), DECOR_SIZE, DECOR_SIZE, DecorImageAnchor);
        // Has to be set before the three lines on size and position, which depend on the measured
        // height of this text.
        DecorDescriptionText.text = decorDescription;
        // It grows upwards from its foot, where the text is measured from, too.
        DecorDescriptionPanel.height = decorDescriptionPanelHeight;
        // Half the height as the middle keeps the foot at 0, however tall the panel gets.
        DecorDescriptionPanel.y = decorDescriptionPanelHeight / 2;
        DecorDescriptionText.y = decorDescriptionTextY;
        // Missing requirements or an empty reward list give +0, and a fraction is cut off.
        RewardCountText.text = $"+{(int)(GameContext.gameShopUtils.getResourceRequirements(item, rewardCommand, STATE_REWARD)?.rewards.FirstOrDefault()?.requiredQuantity ?? 0)}";
        ImageItem.show(ref _rewardBigImage, rewardIcon(item), REWARD_SIZE, REWARD_SIZE, RewardIconAnchor);
        startGlow();
        if (isRewardReady)
        {
            drawReady();
            TakeRewardButton.active = true;
        }
        else
        {
            RewardTimerPanel.active = ContinueButton.active = true;
            startRewardTimer();
        }
    }

    /// <summary>
    /// Called from draw with _decorItem set; derived windows replace it to show another text when
    /// the reward is ready.
    /// </summary>
    protected virtual void drawReady() => TakeRewardText.active = true;

    protected string? rewardIcon(ItemMeta item) =>
        ResourcePaths.getItemBundleSpecificUrl(GameContext.gameShopUtils.getSingleReward(item, rewardCommand, STATE_REWARD)?.iconName);

    protected override void onWindowRemoveFromScene()
    {
        // Ticks and glow would otherwise go on working on a window that is no longer shown, as the
        // glow starts itself again after each turn.
        stopRewardTimer();
        ZephTween.killAllOf(RewardAnimatedBackgroundImage);
        base.onWindowRemoveFromScene();
    }

    // ---- the glow turns without a pause ----

    private void startGlow()
    {
        // Each refresh comes through here; without this a second tween would turn the same
        // picture.
        ZephTween.killAllOf(RewardAnimatedBackgroundImage);
        float start = RewardAnimatedBackgroundImage.rotationZ, end = start - _rotateSpeed;
        // From 0 the end is first -5 and then 355, so the picture turns forwards by nearly a full
        // circle in TURN_TIME instead of back by 5 degrees.
        if (end < 360)
            end += 360;
        // The share is capped at 1, so that a late frame does not carry the angle past its end;
        // then startGlow begins the next turn from the angle reached.
        ZephTween.to(
            RewardAnimatedBackgroundImage, tween => RewardAnimatedBackgroundImage.rotationZ = start + (end - start) * Math.Min(tween.percentage, 1), TURN_TIME, startGlow);
    }

    // ---- the time to the next reward ----

    private void startRewardTimer()
    {
        // Signing off first leaves one registration, however many refreshes there are. The time is
        // then shown without waiting for a tick.
        stopRewardTimer();
        GlobalCountDownTimer.instance.addMeOnTick(TimerText, onRewardSecond);
        showRewardTime();
    }

    protected void stopRewardTimer() => GlobalCountDownTimer.instance.removeMeFromTick(TimerText, onRewardSecond);

    private void onRewardSecond(GameFrameTimer timer) => showRewardTime();

    private void showRewardTime()
    {
        // No decoration counts as time over. From 1 to 999 milliseconds the formatter still gets 0
        // seconds, and below 1 the countdown ends.
        long left = _decorItem?.millisecondsToFinish ?? 0;
        if (left < 1)
            onRewardTimeOver();
        else
            TimerText.text = Date.getFormattedTimeTickString(left / 1000, DateFormattedTimeType.DEFAULT);
    }

    /// <summary>
    /// Ends the ticks and leaves the last text standing; a derived window that overrides this has
    /// to stop the timer itself or call the base.
    /// </summary>
    protected virtual void onRewardTimeOver() => stopRewardTimer();

    // ---- buttons ----

    public void continueButtonHandler() => closeWindow();

    public void takeRewardButtonHandler()
    {
        // The pick is put into the action queue with the decoration's own id, and the window
        // closes right after, without waiting for a result.
        if (_decorItem is { } decor)
            GameContext.gameManager.gameActionProcessor.actionsQueue.enqueueActionWithObject(Command.PICK, new URLVariables("itemID", $"{decor.objectDBID}"), decor);
        closeWindow();
    }

    public void improveButtonHandler()
    {
        // Closes just when the build window did open. The message about the highest level needs a
        // clear false from canBuild, so a missing decoration leads to neither.
        if (_decorItem?.tryOpenBuildWindow() == true)
            closeWindow();
        else if (_decorItem?.canBuild == false)
            MessageBoxUtil.showMessage(GameContext.text["msgMaxLevel"]);
    }

    public void videoBonusButtonHandler()
    {
        // Without a film to view the press does nothing, and in both cases this window stays open.
        if (GameContext.gameManager.rewardedVideoManager is { canViewAd: true } films)
            films.viewAd(FilmFor.DECOR, null, null);
    }
}
