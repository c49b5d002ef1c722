namespace engine.core.managers.seasonpass;

/// <summary>Something that the window which sells the golden pass promises.</summary>
public sealed class GoldSeasonPassRewardItemData(ItemMeta? item) : GameItemIconBaseDataEntity(item);
