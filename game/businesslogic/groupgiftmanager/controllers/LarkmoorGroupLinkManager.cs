/*
 * Turns the stored group bonus into rewards on the action that gives it, then drops the data so
 * that the same bonus is not given again.
 */
using engine.core.managers.groupgiftmanager;
using engine.core.managers.transaction;

namespace larkmoor.businesslogic.groupgiftmanager.controllers;

public sealed class LarkmoorGroupLinkManager : GroupLinkManager
{
    public static LarkmoorGroupLinkManager instance => GameRoot.single<LarkmoorGroupLinkManager>();

    public override void processLocalGiveGroupPresent(GameAction action)
    {
        // With no bonus or no list of items the action is skipped, not left empty.
        if (_groupBonusDATA?[GROUP_GIFT_ITEMS_ATTR] is not { exists: true } items)
        {
            action.skip();
            return;
        }
        foreach (var entry in items)
        {
            // An unknown item name is passed over; the other rewards are still given.
            if (ObjectManager.getMetaByName(entry.getText("name")) is { } item)
                action.rewards.Add(new RewardItem(item, entry.getInt("count"), TransactionManager.GROUP_GIFT_LINK));
        }
        action.applyDropIconType(DropParams.DropIconType.icon2dType2, DropParams.DropIconType.icon3dTypeUndefined);
        _groupBonusDATA = null;
    }
}
