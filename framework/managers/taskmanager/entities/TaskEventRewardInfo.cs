namespace engine.core.managers.taskmanager.entities;

/// <summary>What a group of quests promises at its end.</summary>
public sealed record TaskEventRewardInfo(ItemMeta meta, int quantity);
