/*
 * Adds to the common clan logic what this game decides: the class of a clan, the window to refresh
 * and the payout of contest rewards. There is one manager, registered with GameRoot and fetched
 * from it through instance.
 */
using engine.core.managers.transaction;
using larkmoor.businesslogic.unions.models;
using larkmoor.businesslogic.unions.views;

namespace larkmoor.businesslogic.unions.controllers;

/// <summary>The clans of this game.</summary>
public sealed class LarkmoorUnionManager : UnionManager
{
    public LarkmoorUnionManager() => GameRoot.onlyOne<LarkmoorUnionManager>();

    public static LarkmoorUnionManager instance => GameRoot.single<LarkmoorUnionManager>();

    protected override Type unionClassType => typeof(LarkmoorUnion);

    public override void updateUnionWindow() =>
        (GameContext.windowsManager.getOpenedWindowInstance(LarkmoorWindowProvider.UnionWindow) as UnionWindow)?.updateTabs();

    public override void processLocalReceiveContestReward(GameAction action)
    {
        string key = action.urlVars["rewardKey"] ?? "";
        // Pays only if the player owns the scene and the key has a reward; otherwise the action is
        // skipped and the key is not marked as completed.
        if (!player.isSceneOwner || !_contestsRewards.TryGetValue(key, out var won))
        {
            action.skip();
            return;
        }
        foreach (var (item, count) in won)
            action.rewards.Add(new RewardItem(ObjectManager.getMetaByName(item), count, TransactionManager.CONTEST));
        _rewardCompleted[key] = true;
        action.applyDropIconType(DropParams.DropIconType.icon2dType2, DropParams.DropIconType.icon3dTypeUndefined);
    }
}
