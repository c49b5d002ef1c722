/*
 * Draws one step of the season's ladder and lets the player take its rewards. setup stores the
 * step, and onRefresh hands each reward to its RewardSide, then sets buttons and marks from the
 * player's points and the pass manager, and last the bar. A press on a take button goes through
 * take to the manager, while a press on the golden lock leads to the shop window or to the key.
 * The step in _step is shared by all of this, so handlers made once in initResourcesIcon work for
 * whichever step the card holds now.
 */
using engine.core.managers.seasonpass;
using larkmoor.businesslogic.seasonpass.controllers;

namespace larkmoor.businesslogic.seasonpass.views.icons;

/// <summary>A step of the ladder: gold above, what everybody gets below, and between them how far the player has come.</summary>
public sealed class SeasonPassPairRewardItemIcon : GameItemIconBase
{
    private const float DEFAULT_PROGRESS_BAR_WIDTH = 20;
    private const float GROWTH_SECONDS = 0.5f;

    [Element("GoldenRewardItemContainer")] private readonly IZephObject _golden = null!;
    [Element] private readonly IZephObject GoldenRewardItemYellowBackground = null!;
    [Element] private readonly IZephObject GoldenRewardItemBlueBackground = null!;
    [Element] private readonly IZephObject GoldenRewardItemGreenBackground = null!;
    [Element] private readonly IZephObject GoldenRewardItemBackgroundEffect = null!;
    [Element] private readonly ITextFieldZephObject GoldenRewardItemQuantityText = null!;
    [Element] private readonly ITextFieldZephObject GoldenRewardItemNameText = null!;
    [Element] private readonly IZephObject GoldenRewardItemLockedIcon = null!;
    [Element] private readonly IZephObject GoldenRewardItemAnchor = null!;
    [Element] private readonly IZephObject TakeGoldRewardCompleteIcon = null!;
    [Element] private readonly IZephObject TakeGoldenRewardButton = null!;
    [Element] private readonly IZephObject LeftProgressBarBorder = null!;
    [Element] private readonly IZephObject RightProgressBarBorder = null!;
    [Element] private readonly IZephObject ProgressBar = null!;
    [Element] private readonly ITextFieldZephObject RewardPointsText = null!;
    [Element] private readonly IZephObject CanTakeRewardIcon = null!;
    [Element] private readonly IZephObject TakeRewardButton = null!;
    [Element] private readonly IZephObject RewardItemBackground = null!;
    [Element] private readonly ITextFieldZephObject RewardItemQuantityText = null!;
    [Element] private readonly ITextFieldZephObject RewardItemNameText = null!;
    [Element] private readonly IZephObject RewardItemLockedIcon = null!;
    [Element] private readonly IZephObject RewardItemAnchor = null!;
    [Element] private readonly IZephObject TakeRewardCompleteIcon = null!;

    private RewardSide _goldenSide = null!;
    private RewardSide _freeSide = null!;
    private SeasonPassPairRewardItemData? _step;
    private float maxProgressBarWidth;
    /// <summary>
    /// The numbers the bar was last drawn for. It starts at -1 throughout, so the first refresh
    /// isn't mistaken for a repeat and sets the width at once instead of letting it grow.
    /// </summary>
    private (int left, int right, long points, int step) _drawn = (-1, -1, -1, -1);

    private static LarkmoorSeasonPassManager pass => LarkmoorSeasonPassManager.instance;
    private static long points => GameContext.gameManager.userManager.player.seasonPassPoints;

    public bool isAvailableGoldenReward => pass.isGoldSeasonPass;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        // Read before showProgress first changes the width, as this is the full length that
        // widthOf measures against; read later, it would be the length of some partly filled bar.
        maxProgressBarWidth = ProgressBar.width;
        // The lambdas read _goldenSide and _freeSide when pressed, not now, so the buttons can be
        // set up before the two sides exist.
        ButtonHelper.setupButton(TakeGoldenRewardButton, () => take(_goldenSide, true), GameContext.text["btnTake"]);
        ButtonHelper.setupButton(TakeRewardButton, () => take(_freeSide, false), GameContext.text["btnTake"]);
        ButtonHelper.setupButton(GoldenRewardItemLockedIcon, tellOfGold, GameContext.text["btnTake"]);
        _goldenSide = new(_golden, GoldenRewardItemAnchor, GoldenRewardItemQuantityText, GoldenRewardItemNameText, GoldenRewardItemLockedIcon, TakeGoldRewardCompleteIcon, TakeGoldenRewardButton);
        _freeSide = new(RewardItemBackground, RewardItemAnchor, RewardItemQuantityText, RewardItemNameText, RewardItemLockedIcon, TakeRewardCompleteIcon, TakeRewardButton);
        // The handlers look up _step at the moment the mouse moves. That way they reach the
        // tooltip of the present step after a new setup, and do nothing when there is no step.
        foreach (var side in (RewardSide[])[_goldenSide, _freeSide])
            side.hear((text, quantity, about) => _step?.mouseOverHandler?.Invoke(text, quantity, about), () => _step?.mouseOutHandler?.Invoke());
    }

    public override void setup(object? data)
    {
        _step = data as SeasonPassPairRewardItemData;
        base.setup(data);
    }

    // ---- what it shows ----

    public override void onRefresh()
    {
        if (_step is not { } step)
            return;
        _goldenSide.show(step.goldenReward);
        _freeSide.show(step.reward);
        dressGold(step.goldenReward?.meta);
        GoldenRewardItemLockedIcon.active = !isAvailableGoldenReward;
        // Has to come before showProgress, because widthOf reads CanTakeRewardIcon.active, which
        // is set in here.
        showStatus(step);
        LeftProgressBarBorder.active = iconIndex == 0;
        RightProgressBarBorder.active = iconIndex > 0 && lastIconOnData;
        showProgress(step);
        base.onRefresh();
    }

    private void dressGold(ItemMeta? item)
    {
        // The first arm that fits wins, so an item that is both premium currency and a skin is
        // dressed as currency. Anything else, a missing reward included, gets the yellow
        // background.
        var (background, color) = item switch
        {
            { isPremiumCurrency: true } => (GoldenRewardItemBlueBackground, "#1e6a82"),
            { isSkinUnlock: true } => (GoldenRewardItemGreenBackground, "#296c2b"),
            _ => (GoldenRewardItemYellowBackground, "#9c4125"),
        };
        foreach (var one in (IZephObject[])[GoldenRewardItemYellowBackground, GoldenRewardItemBlueBackground, GoldenRewardItemGreenBackground])
            one.active = one == background;
        GoldenRewardItemNameText.color = color;
    }

    private void showStatus(SeasonPassPairRewardItemData step)
    {
        bool isReached = points >= step.rewardPointsQuantity;
        RewardPointsText.active = !isReached;
        RewardPointsText.text = step.rewardPointsQuantity.ToString(CultureInfo.InvariantCulture);
        CanTakeRewardIcon.active = isReached;
        // Gold needs both the points and the golden pass. With 50 points on a step of 20 but no
        // golden pass, the free side offers its button while the golden side keeps its name and
        // shows neither button nor mark.
        bool isGoldReached = isReached && isAvailableGoldenReward, isGoldTaken = isGoldReached && isTaken(step, true);
        GoldenRewardItemNameText.active = !isGoldReached;
        TakeGoldRewardCompleteIcon.active = isGoldTaken;
        TakeGoldenRewardButton.active = isGoldReached && !isGoldTaken;
        // The light follows the button: it turns while gold waits to be taken and stops once it is
        // taken.
        TurningLight.set(GoldenRewardItemBackgroundEffect, TakeGoldenRewardButton.active);
        RewardItemNameText.active = !isReached;
        TakeRewardCompleteIcon.active = isReached && isTaken(step, false);
        TakeRewardButton.active = isReached && !TakeRewardCompleteIcon.active;
    }

    private static bool isTaken(SeasonPassPairRewardItemData step, bool isGolden) =>
        pass.isRewardCompleted(step.rewardPointsQuantity, isGolden, step.correctRewardActionName, step.correctGoldenRewardActionName);

    // ---- the bar ----

    private void showProgress(SeasonPassPairRewardItemData step)
    {
        var now = (step.leftBorderRewardPoints, step.rightBorderRewardPoints, points, step.rewardPointsQuantity);
        // Equal numbers leave the bar alone, so a refresh in the middle of the growth doesn't cut
        // the tween short.
        if (now == _drawn)
            return;
        // Growth is animated only when the same step was drawn before with fewer points. A card
        // that was given another step jumps to its width, or it would seem to grow from the bar of
        // the step before.
        bool hasGrown = _drawn.step == step.rewardPointsQuantity && points > _drawn.points;
        _drawn = now;
        float from = ProgressBar.width, to = widthOf(step, points);
        // A tween still running would go on writing its own width over the new one.
        ZephTween.killAllOf(ProgressBar);
        if (hasGrown)
            ZephTween.to(ProgressBar, tween => ProgressBar.width = from + (to - from) * Math.Min(tween.percentage, 1), GROWTH_SECONDS);
        else
            ProgressBar.width = to;
    }

    /// <summary>
    /// The bar's middle stands for this step and its ends for the two borders, each half with a
    /// scale of its own. With borders 10 and 40, a step at 20 and a full width of 200, 15 points
    /// give 5/10 of 100, so 50, and 25 points give 100 + 5/20 of 100, so 125.
    /// </summary>
    private float widthOf(SeasonPassPairRewardItemData step, long now)
    {
        float half = maxProgressBarWidth / 2;
        int left = step.leftBorderRewardPoints, right = step.rightBorderRewardPoints, at = step.rewardPointsQuantity;
        // At or below the left border the bar is empty, save for a stub on the very first card. If
        // the step is reached even so, its points are no higher than the border, and the bar goes
        // to the middle.
        if (now <= left)
            return CanTakeRewardIcon.active ? half : iconIndex == 0 ? DEFAULT_PROGRESS_BAR_WIDTH : 0;
        if (now >= right)
            return maxProgressBarWidth;
        // No division by zero here: the checks above leave left < now < right, so the first branch
        // has right > at and the second has at > left.
        return now >= at ? half + (float)(now - at) / (right - at) * half : (float)(now - left) / (at - left) * half;
    }

    // ---- taking it ----

    private void take(RewardSide side, bool isGolden)
    {
        if (_step is not { } step)
            return;
        // The place and size of the picture are handed to the manager before takeReward, so they
        // are already there when it runs.
        pass.seasonPointsStartPosition = side.anchor.getWorldPosition();
        pass.seasonPointsStartSize = new Vec3(RewardSide.REWARD_IMAGE_SIZE, RewardSide.REWARD_IMAGE_SIZE, 0);
        // Hidden before the request goes out, so the same reward isn't asked for twice; showStatus
        // decides on the button again at the next refresh.
        side.take.active = false;
        pass.takeReward(step.rewardPointsQuantity, isGolden);
    }

    /// <summary>Who has the key already only has to turn it.</summary>
    private static void tellOfGold()
    {
        if (!pass.canActiveGoldSeasonPass)
        {
            LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.BuyGoldSeasonPassWindow);
            return;
        }
        // The key is pointed at after the dialog calls back. The season window may be closed by
        // then, in which case the type check fails and nothing happens.
        LarkmoorWindowProvider.instance.showDidozoDialogWindow(GameContext.text["clickLockedGoldIconText"], static () =>
        {
            if (GameContext.windowsManager.getOpenedWindowInstance(LarkmoorWindowProvider.SeasonPassWindow) is SeasonPassWindow window)
                window.pointAtKey();
        });
    }

    public override void onRemoveFromScene()
    {
        base.onRemoveFromScene();
        TurningLight.set(GoldenRewardItemBackgroundEffect, false);
    }
}
