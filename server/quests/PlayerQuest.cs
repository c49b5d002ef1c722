using System.Runtime.CompilerServices;
using engine.core.rules.quests;

namespace larkmoor.server;

/// <summary>How far a player is with one quest. What the rules count in it is written down by <see cref="Save"/>.</summary>
public sealed class PlayerQuest : IQuest
{
    /// <summary>The content doesn't change, and the goals of a few hundred quests are asked for with every command.</summary>
    static readonly ConditionalWeakTable<Json, List<GoalRecord>> records = [];

    readonly Turn turn;
    readonly Json part;
    List<int>? counters;

    internal PlayerQuest(Turn turn, TaskRecord record, Json part, long? completedAt) =>
        (this.turn, this.record, this.part, CompletedAt) = (turn, record, part, completedAt);

    public TaskRecord record { get; }

    // Of most quests somebody only asks whether they run.
    public IReadOnlyList<GoalRecord> Goals => field ??= Read(Variant["goal"], record.goal);
    public IReadOnlyList<GoalRecord> currentGoals => isActiveTask || isTaskCompleted ? Goals : Requirements;
    public List<int> taskCounters => counters ??= part["counters"] is { isArray: true } kept ? [.. kept.Select(counter => counter.asInt())] : QuestRules.initialCounters(currentGoals);
    public bool isActiveTask => part.getBool("active");
    public bool isTaskCompleted => CompletedAt != null;
    public long? CompletedAt { get; }

    /// <summary>Its time ran out before it was done.</summary>
    public bool IsFailed { get; init; }
    public int Order => part.getInt("order");

    /// <summary>What the client has to be told of it, since the content doesn't know it.</summary>
    public Json? Invented { get; init; }

    /// <summary>The player hasn't read yet what it is about.</summary>
    public bool IsNew => part.getBool("new") && !turn.Farm.Part("opened_quests").has(record.qname ?? "");

    /// <summary>What is asked for first was there when it began.</summary>
    public bool IsAhead { get => part.getBool("ahead"); set => part["ahead"] = value; }

    public long? Renewal { get => part.has("renewal") ? part.getLong("renewal") : null; set => part["renewal"] = value is { } moment ? moment : Json.empty; }

    /// <summary>From the first goal on.</summary>
    public void Start(int order)
    {
        part["active"] = true;
        part["new"] = true;
        part["order"] = order;
        part.remove("seen");
        counters = QuestRules.initialCounters(Goals);
        Save();
    }

    public void Save()
    {
        if (counters == null && part["counters"].isArray) return; // nobody has looked
        if (!part["counters"].Select(counter => counter.asInt()).SequenceEqual(taskCounters)) part["counters"] = Json.array(taskCounters, counter => counter);
    }

    // ---- what happened, and hasn't been counted yet ----

    public int SeenFor(int goal) => part["seen"].getInt($"{goal}");

    /// <summary>Never more than the goal can use. Only after a step of an achievement the next one may go on from there.</summary>
    public void See(int goal, long count)
    {
        long missing = currentGoals[goal].count - (taskCounters.Count > goal ? taskCounters[goal] : 0);
        if (missing > 0 || !string.IsNullOrEmpty(record.achievement)) part.objectAt("seen")[$"{goal}"] = Math.Min(SeenFor(goal) + count, int.MaxValue / 2);
    }

    public void Count(int goal, int seen)
    {
        QuestRules.setCounter(this, goal, QuestRules.counterOf(this, goal) + seen);
        part.objectAt("seen")[$"{goal}"] = Math.Max(SeenFor(goal) - seen, 0);
        Save();
    }

    Json Variant => turn.variants.of(record.abtest);

    List<GoalRecord> Requirements => field ??= record.require.isNull
        ? [] : Read(Variant["require"], record.requirePlatforms[turn.Farm.Player.getText("game_platform")], record.requirePlatforms["all"], record.require);

    List<GoalRecord> Read(params ReadOnlySpan<Json> lists)
    {
        foreach (var list in lists)
            if (list.isArray) return records.GetValue(list, list => [.. list.Select((goal, index) => new GoalRecord(record.id, index, goal))]);
        return [];
    }
}
