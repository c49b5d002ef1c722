using engine.core;
using engine.core.rules;

namespace larkmoor.bench;

/// <summary>What one command's look at the quests costs a player who has done most of them.</summary>
static class QuestMeasure
{
    const int FirstId = 900_000, Done = 300, Open = 10, Commands = 500;

    static readonly string[] goals =
    [
        """{ "type": "event", "action": "pick", "className": "carrot", "count": 1000000 }""",
        """{ "type": "field", "className": "wild_tree", "count": 1000000 }""",
        """{ "type": "field", "className": "garden_bed", "count": 1000000 }""",
        """{ "type": "barn", "className": "product_wood", "count": 1000000 }""",
        """{ "type": "user", "className": "level", "count": 1000000 }""",
    ];

    /// <summary>Microseconds, on the farm that the game has now.</summary>
    public static double CheckUs()
    {
        var tasks = GameContext.gameManager.taskManager!;
        for (int i = 0; i < Done + Open; i++)
        {
            string two = $"{goals[i % goals.Length]}, {goals[(i + 1) % goals.Length]}";
            tasks.addTask(new(Json.parse($$"""{ "id": {{FirstId + i}}, "qname": "measured_{{i}}", "superClass": "dynamic_task_base", "availableOnLocations": "all", "goal": [{{two}}] }""")));
            var state = tasks.getTaskById(FirstId + i)!.taskModel;
            (state.isActiveTask, state.completedTaskTime, state.taskCounters) = (i >= Done, i >= Done ? -1 : 1, [0, 0]);
        }
        tasks.initListeningGoals();
        Look(); // what the first look sets going isn't part of every other
        double cost = Measure.Median(7, () => Measure.Milliseconds(() =>
        {
            for (int i = 0; i < Commands; i++) Look();
        }) * 1000 / Commands);
        tasks.removeTasks([.. Enumerable.Range(FirstId, Done + Open)]);
        return cost;

        void Look()
        {
            var command = new Answer();
            command.events.Add(new("pick", "wheat", 2, 1)); // nobody counts it: that would be a command of its own
            tasks.loadState(command);
        }
    }
}
