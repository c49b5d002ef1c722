namespace engine.core.managers.seasonpass;

/// <summary>Something that speaks for the golden pass.</summary>
public sealed class SeasonPassAdvantageItemData(ItemMeta? item) : GameItemIconBaseDataEntity(item);
