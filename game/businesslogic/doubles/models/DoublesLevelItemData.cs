using larkmoor.businesslogic.doubles.controllers;
using larkmoor.businesslogic.doubles.models.enums;

namespace larkmoor.businesslogic.doubles.models;

/// <param name="manager">Knows how far the player is.</param>
/// <param name="level">Counted from 1.</param>
public sealed class DoublesLevelItemData(DoublesGameManager manager, int level) : GameItemIconBaseDataEntity
{
    public int level { get; } = level;
    public ResourceRequirements rewards { get; } = manager.rewardsForLevel(level - 1);
    public DoublesGameManager manager { get; } = manager;

    /// <summary>Of its drawing, which others may have, too.</summary>
    public int picture { get; } = manager.levelsConfig[level - 1].getInt("picture");

    private int current => manager.level + 1;
    public bool isCompleted => level < current;
    public bool isLocked => level > current;
    public DoublesLevelState state => isCompleted ? DoublesLevelState.Done : isLocked ? DoublesLevelState.Locked : DoublesLevelState.Active;
}
