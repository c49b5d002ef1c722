namespace engine.core.managers.achievements.uidata;

/// <summary>How an achievement is shown.</summary>
public enum AchievementTaskState
{
    LOCKED = 0,

    /// <summary>The player has asked what opens it.</summary>
    LOCKED_NEED_HELP = 5,
    ACTIVE = 10,
    COMPLETE = 15,

    /// <summary>The player has asked what is to be done.</summary>
    NEED_HELP = 20,
}
