/*
 * Holds the names under which quest windows are opened: TaskManager passes the first two to the
 * window provider, and openTasksListWindow also checks TASK_WINDOW_NAME, so the list isn't opened
 * over an open quest window.
 */
namespace engine.core.managers.taskmanager;

public static class TaskWindowNames
{
    public const string TASK_WINDOW_NAME = "TaskWindow";
    public const string TASKS_LIST_WINDOW_NAME = "TasksListWindow";
    public const string PROMO_TASK_EVENT_WINDOW_NAME = "PromoTaskEventWindow";
    public const string PROMO_TASK_WINDOW_NAME = "PromoTaskWindow";
    public const string TASK_EVENT_MAP_WINDOW_NAME = "TaskEventMapWindow";
    public const string CUSTOM_TASK_EVENT_MAP_WINDOW_NAME = "CustomTaskEventMapWindow";
    public const string BUY_EVENT_WINDOW_NAME = "BuyEventWindow";
    public const string SPEEDRUN_TASK_WINDOW = "SpeedrunWindow";
}
