using larkmoor.businesslogic.minigames.models;

namespace larkmoor.businesslogic.bubbles.models;

/// <summary>What is used up in the game of bubbles.</summary>
public sealed class BubblesStatItemData(ItemMeta item, long currentCount, long maxCount) : PuzzleStatItemData(item, currentCount, maxCount);
