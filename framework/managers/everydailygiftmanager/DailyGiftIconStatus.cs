namespace engine.core.managers.everydailygiftmanager;

/// <summary>A day of the calendar.</summary>
public enum DailyGiftIconStatus
{
    LOCK = 1,
    WAIT_REWARD = 2,
    CAN_TAKE_REWARD = 3,
    TAKEN = 4,
}
