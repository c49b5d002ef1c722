using larkmoor.businesslogic.minigames.models;

namespace larkmoor.businesslogic.bubbles.models;

/// <summary>A help in the game of bubbles.</summary>
public sealed class BubblesBoostItemData(ItemMeta item, string? iconPath, long count, Action callback) : PuzzleBoostItemData(item, iconPath, count, callback);
