/*
 * Holds what is needed to draw one medal: picture, size, task and state. Each state joins progress
 * with rank, so a medal that moves on must keep its rank, as from ACTIVE_GOLD to COMPLETED_GOLD,
 * never to COMPLETED_SIMPLE.
 */
namespace engine.core.managers.achievements.uidata;

/// <summary>GOLD is the last medal of an achievement, SIMPLE every earlier one.</summary>
public enum AchievementTaskIconDataState
{
    COMPLETED_SIMPLE,
    COMPLETED_GOLD,
    ACTIVE_SIMPLE,
    ACTIVE_GOLD,
    DISABLED_SIMPLE,
    DISABLED_GOLD,
}

/// <summary>One medal.</summary>
public sealed class AchievementTaskIconData(float iconImageWidth, float iconImageHeight, string iconImagePath, TaskBase task, AchievementTaskIconDataState state)
{
    public float iconImageWidth { get; set; } = iconImageWidth;
    public float iconImageHeight { get; set; } = iconImageHeight;
    public string iconImagePath { get; set; } = iconImagePath;
    public TaskBase task { get; set; } = task;
    public AchievementTaskIconDataState state { get; set; } = state;
}
