/*
 * Shows the end of a game: up to three stars that light up in turn, and a row of rewards that the
 * player then takes. A refresh decides which stars are active and fills the reward panel; being
 * added to the scene starts the star chain, which goes by those active flags. The buttons, the
 * closing of the window and a window that is never shown all end in take, which hands the rewards
 * to the game manager and closes the yard window. The state of the game lives in
 * BubblesGameManager, and this window keeps only its panel.
 */
using engine.core.ui.visualeffects;
using larkmoor.businesslogic.bubbles.controllers;
using larkmoor.businesslogic.bubbles.views.icons;

namespace larkmoor.businesslogic.bubbles.views;

/// <summary>The end of a game: its stars, and what they bring. However the window is closed, the player takes it and leaves the yard.</summary>
public sealed class BubblesFinishWindow : UIWindow
{
    private const int REWARDS = 4;
    private const float STAR_TIME = 0.3f;
    private const float STAR_START = 0.3f;

    private static readonly Vec2 REWARD = new(163, 121);

    [Element("CloseButton")] private readonly IZephObject _closeButton = null!;
    [Element("TitleText")] private readonly ITextFieldZephObject _titleText = null!;
    [Element("RewardText")] private readonly ITextFieldZephObject _rewardText = null!;
    [Element("ButtonTake")] private readonly IZephObject _buttonTake = null!;
    [Element("RewardAnchor")] private readonly IZephObject _rewardAnchor = null!;
    [Element("StarsPanel/Star{0}", count: 3)] private readonly IZephObject[] _stars = null!;

    private ScrollablePanelBase _rewardPanel = null!;

    private static BubblesGameManager game => BubblesGameManager.instance;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        _titleText.text = GameContext.text["completedBubbleGame"];
        _rewardText.text = GameContext.text["yourReward"];
        ButtonHelper.setupButton(_buttonTake, leave, GameContext.text["btnContinue"]);
        ButtonHelper.setupButton(_closeButton, leave);
        _rewardPanel = new ScrollablePanelBase(this, new Table(1, REWARDS), REWARDS) { centerByX = true };
        _rewardPanel.place<BubblesRewardIcon>(_rewardAnchor, REWARD);
        screenFrame.dress();
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // Every star starts transparent, also when the window is shown again, because light
        // reveals them one at a time.
        foreach (var star in _stars)
            star.alpha = 0;
    }

    /// <summary>Once the rewards are taken there is nothing more to tell, and this window is on its way out.</summary>
    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        if (!game.isWaitTakeRewards)
            return;
        // The number of stars follows from the bubbles left. With 2 stars the second is active and
        // the third is not, so the chain in light ends after two and nothing sparkles.
        int stars = game.bubblesLeftToStars(game.countBubbles);
        (_stars[1].active, _stars[2].active) = (stars >= 2, stars >= 3); // one is always there
        // Rewards with a quantity of zero or less are dropped before the clan bonus is looked at,
        // so they get no icon.
        _rewardPanel.reloadPanelData(withClanBonus([.. game.currentLevelRewards.Where(reward => reward.requiredQuantity > 0)]));
        _rewardPanel.refreshPageContent();
    }

    protected override void onWindowAddToScene()
    {
        base.onWindowAddToScene();
        light(0);
    }

    /// <summary>One star after the other, each with a pop. Whoever has all three sees the last one sparkle.</summary>
    private void light(int place)
    {
        // The end of the chain: the window was closed meanwhile, all stars are lit, or the next
        // one wasn't earned. The length is tested before the index is used, since the last step
        // calls with place 3.
        if (!isOpened || place == _stars.Length || !_stars[place].active)
            return;
        var star = _stars[place];
        star.alpha = 1;
        GameContext.sound?.playSound(Sounds.bubblesPopMany);
        if (place == _stars.Length - 1)
            VisualEffectUIManager.instance.playEffectAtObjectUI(VisualEffectsUI.FX_UI, star);
        // The next star waits for the end of this one's animation, and isOpened is then tested
        // anew, so closing the window stops the chain.
        TweenAnimationHelper.springOut(star, STAR_START, STAR_TIME, () => light(place + 1));
    }

    protected override void onWindowRemoveFromScene()
    {
        base.onWindowRemoveFromScene();
        // Only the last star can carry the effect, and it must not outlive the time on the scene.
        VisualEffectUIManager.instance.removeAllEffectsFromObject(_stars[^1]);
    }

    private static List<RewardItem> withClanBonus(List<RewardItem> rewards)
    {
        // Without a bonus, or without an item for the clan score, the list goes back as it came.
        if (BubblesGameManager.clanBonus is not (not 0 and var bonus) || ObjectManager.getMetaByName(BubblesGameManager.clanScoreItem) is not { } score)
            return rewards;
        // A score that is already among the rewards grows instead of getting a second icon: 10
        // with a bonus of 5 becomes 15. Otherwise an entry of 5 is added.
        if (rewards.Find(reward => reward.meta == score) is { } known)
            known.requiredQuantity += bonus;
        else
            rewards.Add(new RewardItem(score, bonus));
        return rewards;
    }

    /// <summary>The rewards fly first.</summary>
    private void leave()
    {
        take(_rewardPanel.completeVisualParams());
        // Closing waits so that the rewards can be seen flying; the yard window has already been
        // told to close by then.
        TimerHelper.setTimeout(() => closeWindow(), BubblesGameManager.TIME_BEFORE_CLOSE_BUBBLES_FINISH_WINDOW, 1);
    }

    private static void take(Dictionary<string, object>? flights)
    {
        game.takeRewards(flights);
        // The yard may already be gone, and then there is nothing to close.
        GameContext.windowsManager.getOpenedWindowInstance(BubblesGameManager.BUBBLES_WINDOW_NAME)?.closeWindow();
    }

    protected override void onWindowClosing()
    {
        base.onWindowClosing();
        take(_rewardPanel.completeVisualParams());
    }

    /// <summary>
    /// Nothing was on the screen that could fly, so the rewards are taken without flights.
    /// </summary>
    protected override void onNeverShown() => take(null);
}
