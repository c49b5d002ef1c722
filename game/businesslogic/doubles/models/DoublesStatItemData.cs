using larkmoor.businesslogic.minigames.models;

namespace larkmoor.businesslogic.doubles.models;

/// <summary>What is used up in the game of pairs.</summary>
public sealed class DoublesStatItemData(ItemMeta item, long currentCount, long maxCount) : PuzzleStatItemData(item, currentCount, maxCount);
