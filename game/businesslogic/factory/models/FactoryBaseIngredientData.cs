namespace larkmoor.businesslogic.factory.models;

/// <summary>What a recipe takes of one thing.</summary>
public sealed class FactoryBaseIngredientData(RewardItem rewardItem, bool isLocked) : GameItemIconBaseDataEntity(rewardItem.meta)
{
    public RewardItem RewardItem { get; } = rewardItem;
    public bool IsLocked { get; } = isLocked;
}
