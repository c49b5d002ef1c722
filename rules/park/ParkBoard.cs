namespace engine.core.rules.park;

/// <summary>The order board of the winter park: how both sides write it, and what many orders bring.</summary>
public static class ParkBoard
{
    /// <summary>The first place tells a story; the others are for whoever wants something.</summary>
    public const int TASKS_NUMBER = 4;

    public const int BONUS_STEP = 5;

    // What a place is up to.
    public const int WAIT_FOR_INFO_STATE = 0;
    public const int ACTIVE_STATE = 1;
    public const int FINISHED_STATE = 2;

    public const string INFO_ORDERS_ATTR = "os";
    public const string INFO_NEXT_MANUAL_LIST_INDEX = "nmli";
    public const string INFO_COMPLETED_ORDERS_COUNT = "coc";
    public const string INFO_TASKS_BONUS = "itb";

    public const string INFO_ORDER_TASK_ID_ATTR = "otid";
    public const string INFO_ORDER_TASK_SUBTYPE_ATTR = "ots";
    public const string INFO_ORDER_SLOT_STATE_ATTR = "oss";
    public const string INFO_ORDER_TIME_REFRESH_ATTR = "odtt";

    /// <summary>The orders that have to be done before the bonus grows on.</summary>
    public static int ordersForNextBonus(int bonus) => (int)(1.5f * bonus + 0.1f * bonus * bonus + 5);
}
