/*
 * Pairs an item with its quantity; a negative itemID gives no metadata, and so an empty entry.
 */
namespace larkmoor.businesslogic.levelup.models;

/// <summary>Something that a new level opens.</summary>
public sealed class LevelUpAccessIconData(int itemID, long quantity) : GameItemIconBaseDataEntity(itemID < 0 ? null : ObjectManager.getMetaById(itemID))
{
    public long quantity { get; } = quantity;
    public bool isEmpty => itemMeta is null;
}
