using larkmoor.businesslogic.minigames.models;

namespace larkmoor.businesslogic.doubles.models;

/// <summary>A help in the game of pairs.</summary>
public sealed class DoublesBoostItemData(ItemMeta item, string? iconPath, long count, Action callback) : PuzzleBoostItemData(item, iconPath, count, callback);
