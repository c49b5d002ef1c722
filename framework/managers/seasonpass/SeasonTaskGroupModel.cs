/*
 * Gathers the places for tasks of one kind, fixed at construction, and hands each place a
 * reference back to its group.
 */
namespace engine.core.managers.seasonpass;

/// <summary>The tasks of a day, of a week, or of the weeks to come.</summary>
public sealed class SeasonTaskGroupModel
{
    public const int STATE_DAILY = 0;
    public const int STATE_WEEKLY = 10;
    public const int STATE_WEEKLY_FUTURE = 20;
    public const int COUNT_WEEKLY_FUTURE_TASKS = 6;

    private readonly int _currentState;

    /// <param name="set">Places by their numbers, each with its quest.</param>
    public SeasonTaskGroupModel(int kind, Json? set, SeasonModel seasonModel)
    {
        (_currentState, this.seasonModel) = (kind, seasonModel);
        // An entry "2" with task_id 57 becomes place 2 holding quest 57; a null set adds nothing.
        foreach (var (number, task) in (set ?? Json.empty).members)
            tasks.Add(new(NumberHelper.IntParse(number), this, task.getInt("task_id")));
        // Adds places 0 to 5 without a quest, for the future kind only. The condition reads
        // _currentState, so that must be assigned before the loop.
        for (int i = 0; isWeeklyFuture && i < COUNT_WEEKLY_FUTURE_TASKS; i++)
            tasks.Add(new(i, this, SeasonTaskModel.EMPTY_TASK));
    }

    public List<SeasonTaskModel> tasks { get; } = [];
    public SeasonModel seasonModel { get; }
    public bool isDaily => _currentState == STATE_DAILY;
    public bool isWeekly => _currentState == STATE_WEEKLY;
    public bool isWeeklyFuture => _currentState == STATE_WEEKLY_FUTURE;

    /// <inheritdoc cref="SeasonTaskModel.mouseOverHandler"/>
    public Action<string, string, IZephObject>? mouseOverHandler { get; set; }
    public Action? mouseOutHandler { get; set; }
}
