namespace engine.core.rules;

/// <summary>How far a campaign is. The numbers stand in the server's answers.</summary>
public static class TaskEventState
{
    public const int STATE_UNDEFINED = 0;
    public const int STATE_CAN_START = 5;
    public const int STATE_ACTIVE = 10;
    public const int STATE_PROMO = 15;
    public const int STATE_WAIT_FOR_FINISH = 20;
    public const int STATE_COMPLETED = 30;
    public const int STATE_FAILED = 35;
    public const int STATE_BLOCKED = 50;

    public const int STATE_READY_TO_RESTART = 10;
    public const int STATE_RESTART = 20;
}
