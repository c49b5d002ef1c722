namespace larkmoor.businesslogic.minigames.models;

/// <summary>A help in a puzzle: how many there are, and what a tap on it does.</summary>
public abstract class PuzzleBoostItemData(ItemMeta item, string? iconPath, long count, Action callback)
{
    public string title { get; } = item.description ?? "";
    public string description { get; } = item.descriptionText ?? "";
    public string? iconPath { get; } = iconPath;
    public long count { get; } = count;
    public Action callback { get; } = callback;
}
