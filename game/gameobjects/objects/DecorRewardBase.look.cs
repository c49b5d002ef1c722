/*
 * Plays a chest's opening and decides which tooltips, cursor and film offer the player gets for
 * it. Once a pick has ended, playPickAnimation keeps the callback it is given and
 * playOpenAnimation shows the opening; its branches all end in onFinishOpenAnimation, which runs
 * that callback so that the rewards come out. The flags _isAnimated and _decorOpened, shared with
 * the rest of the class, keep idle animations off a chest that is opening and icons off an open
 * one. A film begun from offerFilm ends in removeBuild if it was watched and in an ordinary pick
 * if it failed.
 */
using engine.core.ui.controls.objectbasetooltips;
using engine.core.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;
using engine.core.ui.controls.objectbasetooltips.statictooltips.iconstooltip;

namespace larkmoor.gameobjects.objects;

// How a chest looks, opens and asks to be opened.
public partial class DecorRewardBase
{
    private const string OPEN = "open";

    /// <summary>
    /// What still has to happen when the opening ends; null when nothing waits for it.
    /// </summary>
    private Action? _onOpened;

    public override string model3dPath => $"decor_reward_objects/{model3dName}/";
    private SoundEntity? soundOpenChest => soundOf(OPEN, "chest_open");

    // ---- opening ----

    public override void playPickAnimation(GameAction action, Action? onComplete)
    {
        // The callback is not called on this way out, so a caller that relies on it must look at
        // needOpenAnimation first, as onEndProcessAction does.
        if (!meta.needOpenAnimation)
            return;
        _onOpened = onComplete;
        playOpenAnimation(meta.typeOpenAnimation);
    }

    private void playOpenAnimation(string? type)
    {
        // Set before anything plays, so that playCurrentStateAnimation leaves the model alone and
        // executeSmartAction ignores further taps.
        _isAnimated = true;
        GameContext.sound?.playSoundOnObject(this, Sounds.objectHarvest);
        if (model == null)
        {
            // With no model there is nothing to wait for, but the callback must still run, or the
            // chest would stay and its rewards would not come out.
            onFinishOpenAnimation();
        }
        else if (type != OPEN)
        {
            // A null type comes here too, since only "open" chooses the model's own animation.
            GameContext.animationFactory.getAnimation(AnimationFactory.TYPE_OPEN_CHEST_ANIMATION, 0, new ParametersCollection
            {
                ["jumpAnimationTime"] = (float)meta.jumpAnimationTime,
                ["yoyoAnimationTime"] = meta.yoyoAnimationTime,
                ["yoyoAnimationForce"] = meta.yoyoAnimationForce,
            }).start(view!, onFinishOpenAnimation);
        }
        else
        {
            playObjectEffect(OPEN);
            // A model that has no "open" animation finishes at once, right after the effect was
            // started.
            if (model.AnimationPlayer is { } player && player.hasAnimation(OPEN))
                player.play(OPEN, AnimationPlayer.TAKE_FROM_CONFIG, _ => onFinishOpenAnimation(), force: true);
            else
                onFinishOpenAnimation();
        }
    }

    /// <summary>
    /// The callback is taken out of the field before it is called, so a second report of the end
    /// finds null and does not empty the chest again.
    /// </summary>
    private void onFinishOpenAnimation()
    {
        (var onOpened, _onOpened) = (_onOpened, null);
        onOpened?.Invoke();
    }

    public override void playCurrentStateAnimation()
    {
        if (_isAnimated)
            return; // a chest that opens is not disturbed
        if (meta.needOpenAnimation)
            model?.AnimationPlayer?.playRandomWithPattern("idle");
        else
            base.playCurrentStateAnimation();
    }

    // ---- the farmer's part: what opens by itself needs nobody ----

    public override bool isMoveCommandForObject(GameAction action) => !meta.needOpenAnimation && base.isMoveCommandForObject(action);

    protected override FarmerWork? workFor(GameAction action) => action.name != Command.PICK ? base.workFor(action) : meta.needOpenAnimation ? null : new(1);

    // ---- what it says and offers ----

    public override string? actionCursor => meta.pickCursor;
    public override bool isReady => !_decorOpened;
    public override bool answersTap => callsForTap;

    public override ObjectBasePopupDescriptor getPopupDescriptor() => new(description, isOwnFarm ? GameContext.text["clickForOpen"] : descriptionText);

    public override ObjectBaseTooltipIconsDescriptor? getTooltipIconsDescriptor(UserActionBase? userAction)
    {
        if (!isOwnFarm || meta.needPickCursor || _decorOpened)
            return null;
        // The price goes before the configured item: a chest that costs something shows what it
        // asks for, even if dontHideTooltip is set and tooltipItem names something.
        if (cost is { meta: { } asked })
            return icon(asked, ObjectBaseIconsTooltipType.Ask);
        return meta.dontHideTooltip && ObjectManager.getMetaByName(meta.tooltipItem) is { } shown
            ? icon(shown, ObjectBaseIconsTooltipType.Reward)
            : base.getTooltipIconsDescriptor(userAction);
    }

    private ObjectBaseTooltipIconsDescriptor icon(ItemMeta item, ObjectBaseIconsTooltipType type) => new([new(item, relatedObject: this)], true, type);

    public override void updateUI()
    {
        if (meta.dontHideTooltip)
            objectUI?.showIconsTooltip();
    }

    public override ObjectBaseTooltipType clickTooltipType =>
        meta.needOpenAnimation && !meta.needPickCursor ? ObjectBaseTooltipType.None : ObjectBaseTooltipType.ClickTooltip;

    public override ObjectBaseClickTooltipDescriptor? getClickTooltipDescriptor(UserActionBase? userAction) => isOwnFarm
        ? new([choice(actionCursor, chest => chest.executeSmartAction(), withQuantity: false)])
        : LarkmoorGameManager.instance.hiddenDecorManager.getDecorClickTooltipDescriptor(this);

    // ---- a film for what is in it ----

    private void offerFilm() => LarkmoorWindowProvider.instance.showRewardVideoDialogWindow(
        tryTakeReward, onVideoButtonClickHandler, null, checkPreparedRewards ? preparedRewards : plainRewards, GameContext.text["btnTakeReward"],
        GameContext.text["RewardedVideoRewardTitle"], GameContext.text["bonusWindowVideoText_WildObjectChest"], forRewardedVideo: !isInterstitial, closeAfterVideo: true);

    /// <summary>What surely is in it.</summary>
    private Dictionary<string, int> plainRewards => RewardData.countsOf(
        price?.getPositiveRewardsArray().Select(reward => new RewardData(reward.meta, (long)reward.requiredQuantity)) ?? []) ?? [];

    public void tryTakeReward(Dictionary<string, object?> values) => pickObject();

    public void onVideoButtonClickHandler(Action onSuccess, Action onFail)
    {
        // When no film of the kind now due can be shown, neither callback runs and the counter
        // stays, so the next try asks for the same kind.
        if (isInterstitial ? !films.isAnyInterstitialAdvAvailable : !films.isAnyAdvAvailable)
            return;
        // Kept before the counter goes up, because the counter decides the kind: at 0 films this
        // is true and an interstitial is shown, while isInterstitial itself is already false once
        // the count is 1.
        bool isInBetween = isInterstitial;
        shared.films++;
        if (isInBetween)
            films.viewInterstitialAd(itemName, true, watched, failed, targetObjectDBID: objectDBID);
        else
            films.viewAd(itemName, watched, failed, objectDBID);

        void watched()
        {
            onSuccess();
            removeBuild();
        }

        void failed()
        {
            // A film that failed still leads to a pick, on the chest's ordinary terms.
            onFail();
            pickObject();
        }
    }
}
