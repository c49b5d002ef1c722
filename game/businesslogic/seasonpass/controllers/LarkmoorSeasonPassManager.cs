/*
 * Chooses what the season shows the player in each of its states, and counts what can still be
 * handed in or taken. Opening goes by seasonCurrentModel.currentState: a state ends in a plain
 * dialog, the promo window or the season window, and both windows get the model under the key
 * "seasonModel". The counts compare the player's points with the steps in rewardsData. The drop
 * animation relies on positions stored beforehand; the season window stores the end ones when it
 * enters the scene.
 */
using engine.core.managers.seasonpass;
using engine.core.ui.managers;

namespace larkmoor.businesslogic.seasonpass.controllers;

public sealed class LarkmoorSeasonPassManager : SeasonPassManager
{
    /// <summary>
    /// Has to stay equal to SeasonPassWindowTabData.REWARDS_TAB_NAME, since the window finds its
    /// tab by this text.
    /// </summary>
    private const string LADDER_TAB = "rewards";

    public LarkmoorSeasonPassManager() => GameRoot.onlyOne<LarkmoorSeasonPassManager>();

    public static LarkmoorSeasonPassManager instance => GameRoot.single<LarkmoorSeasonPassManager>();

    private static LarkmoorWindowProvider windows => LarkmoorWindowProvider.instance;

    /// <summary>Tasks to be handed in, and rewards to be taken.</summary>
    public int waitingCount => seasonCurrentModel.isSeasonActive || seasonCurrentModel.isSeasonFinishAndHasToTakeReward
        ? seasonCurrentModel.listSeasonsTaskModel.SelectMany(group => group.tasks).Count(place => place.task?.canCompleteTask == true) + seasonCurrentModel.rewardsData.Sum(waitingIn)
        : 0;

    /// <summary>On the ladder: the first step with something to take, or else the next one.</summary>
    public int firstStepOfInterest => seasonCurrentModel.rewardsData.FindIndex(step => waitingIn(step) > 0 || step.rewardPointsQuantity > GameContext.gameManager.userManager.player.seasonPassPoints);

    /// <summary>
    /// Gives 0, 1 or 2. For a step at 100 points with nothing taken yet, a player with 99 points
    /// gets 0, one with 100 gets 1, and one who also has the golden pass gets 2.
    /// </summary>
    private int waitingIn(SeasonPassPairRewardItemData step)
    {
        if (GameContext.gameManager.userManager.player.seasonPassPoints < step.rewardPointsQuantity)
            return 0;
        return (waits(false) ? 1 : 0) + (isGoldSeasonPass && waits(true) ? 1 : 0);

        bool waits(bool isGolden) => !isRewardCompleted(step.rewardPointsQuantity, isGolden, step.correctRewardActionName, step.correctGoldenRewardActionName);
    }

    protected override void showPromo(Action setState) => Greetings.instance.show("season", () =>
    {
        setState();
        windows.showWindow(LarkmoorWindowProvider.SeasonPassPromoWindow, season());
    }, comesAgain: false);

    private ParametersCollection season() => new() { ["seasonModel"] = seasonCurrentModel };

    public override void openWindow() => openWindow(null);

    /// <param name="tab">The page at which it opens, where there is a choice.</param>
    public void openWindow(string? tab)
    {
        var season = seasonCurrentModel;
        switch (season.currentState)
        {
            case SeasonModel.STATE_IS_NOT_AVAILABLE_BY_LEVEL:
                windows.showDidozoDialogWindow(StringHelper.TryFormat(GameContext.text["SeasonPassLevelRequried"], $"{season.level}"));
                break;
            case SeasonModel.STATE_SOON:
                windows.showDidozoDialogWindow(GameContext.text["UISeasonPassSoonDescription"]);
                break;
            case SeasonModel.STATE_WAIT_NEXT:
                // The model is loaded and put in its waiting state before the window is shown,
                // because the promo window picks its texts by currentUIState.
                season.loadConfigDataFromHash(seasonAtHand);
                season.setUIPromoWaitState();
                windows.showWindow(LarkmoorWindowProvider.SeasonPassPromoWindow, this.season());
                break;
            case SeasonModel.STATE_TAKE_REWARD:
                // The wanted tab is ignored here: once only rewards are left, the season window
                // refuses the other tabs.
                windows.showWindow(LarkmoorWindowProvider.SeasonPassWindow, new() { ["seasonModel"] = season, ["activeTab"] = LADDER_TAB });
                break;
            case SeasonModel.STATE_ACTIVE:
                windows.showWindow(LarkmoorWindowProvider.SeasonPassWindow, new() { ["seasonModel"] = season, ["activeTab"] = tab });
                break;
        }
    }

    public override void processDropAnimation(List<RewardItem> rewards, string? itemNameForDropAnimation, bool needSetEndPos)
    {
        // A null or empty name takes in all rewards; with a name, a reward without meta drops out.
        foreach (var flight in rewards.Where(reward => string.IsNullOrEmpty(itemNameForDropAnimation) || reward.meta?.itemName == itemNameForDropAnimation).Select(reward => reward.dropParams))
        {
            (flight.needSplitDrop, flight.screenDrop) = (true, true);
            (flight.startPoint, flight.startSize) = (seasonPointsStartPosition, seasonPointsStartSize);
            if (needSetEndPos)
                (flight.endPoint, flight.endSize) = (seasonPointsEndPosition, seasonPointsEndSize);
        }
    }
}
