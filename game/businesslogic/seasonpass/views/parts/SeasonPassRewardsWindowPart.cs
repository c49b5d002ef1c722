/*
 * Shows the steps of the season and scrolls to the player's place on the first refresh after it
 * comes on the scene. Later refreshes leave the scroll position alone.
 */
using larkmoor.businesslogic.seasonpass.controllers;
using larkmoor.businesslogic.seasonpass.views.icons;

namespace larkmoor.businesslogic.seasonpass.views.parts;

/// <summary>The ladder. It opens where the player stands on it.</summary>
public sealed class SeasonPassRewardsWindowPart(UIWindow parent, IZephObject movie)
    : SeasonPassListWindowPart(parent, movie, "Rewards", typeof(SeasonPassPairRewardItemIcon), new Table(1, STEPS_IN_VIEW), REWARDS_LIST_ICON_SIZE, isCentred: true)
{
    private const int STEPS_IN_VIEW = 4;

    private static readonly Vec2 REWARDS_LIST_ICON_SIZE = new(275, 517);

    private bool _isShown;

    public override void onRefresh()
    {
        if (window?.season is not { } season)
            return;
        foreach (var step in season.rewardsData)
            (step.mouseOverHandler, step.mouseOutHandler) = (window.showTooltip, window.hideTooltip);
        show(season.rewardsData);
        // One step before the interesting one comes first, within the list: of 10 steps, 5 gives
        // 4, and 9 gives 6, the last full view. The inner Max keeps the upper bound from going
        // below 0 in short lists, where Clamp would throw.
        if (!_isShown)
            scrollTo(Math.Clamp(LarkmoorSeasonPassManager.instance.firstStepOfInterest - 1, 0, Math.Max(season.rewardsData.Count - STEPS_IN_VIEW, 0)));
        _isShown = true;
    }

    protected override void onRemoveFromScene()
    {
        base.onRemoveFromScene();
        _isShown = false;
    }
}
