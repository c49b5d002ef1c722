namespace engine.core.ui.icons.bases;

/// <summary>A reward beside what the player has of it.</summary>
public class RewardItemData(RewardItem rewardItem) : ItemIconDataBase(rewardItem.meta, (long)rewardItem.requiredQuantity)
{
    public long requiredQuantity => (long)rewardItem.requiredQuantity;
    public long currentQuantity => rewardItem.currentQuantity;
}
