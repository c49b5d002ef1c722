using larkmoor.server;

namespace larkmoor.tests.deeds;

/// <summary>A feature of the server that the game doesn't have: somebody always has two small jobs, of which only this farm knows.</summary>
public sealed class OddJobs : TriedFeature
{
    public const int AT_ONCE = 2;

    private static readonly string[] KINDS = ["create", "pick", "create,pick"];

    public static void Fill(FeatureBook book)
    {
        book.CatchUp += turn =>
        {
            foreach (var old in new PlayerQuests(turn).Known.Where(quest => quest is { Invented: not null, isTaskCompleted: true }).ToList())
                server.features.Quests.Withdraw(turn, old.record.id);
            while (new PlayerQuests(turn).Active.Count(quest => quest.Invented != null) < AT_ONCE)
                Offer(turn);
        };
        book.Quests.Done += (turn, quest) =>
        {
            if (quest.Invented != null)
                Offer(turn);
        };
    }

    public static PlayerQuest Offer(Turn turn)
    {
        int number = turn.Farm.Part("odd_jobs").getInt("offered") + 1;
        turn.Farm.Part("odd_jobs")["offered"] = number;
        return server.features.Quests.Invent(turn, Json.parse($$"""
            { "qname": "odd_job", "autoComplete": true, "goal": [{ "type": "event", "action": "{{KINDS[number % KINDS.Length]}}", "className": "event", "count": {{2 + number % 4}}, "unlock_cost": 2 }],
              "reward": { "complete": [{ "items": [{ "coins": { "min_quantity": {{number}} }, "exp": { "min_quantity": 1, "max_quantity": 3 } }] }] } }
            """));
    }

    /// <summary>Only the server knows when the next job comes.</summary>
    public override bool Excuses(FarmChange change, Absence absence) =>
        IsInvented(change) && ((change.Before.what ?? "done") == "done" || (absence.IsLineBad && string.IsNullOrEmpty(change.After.what))); // he hasn't heard yet that nobody wants it any more

    /// <summary>It is about a quest that only this farm knows.</summary>
    public static bool IsInvented(FarmChange change) => change.Name.StartsWith("quest 1", StringComparison.Ordinal) && change.Name.Length == "quest 1000000".Length;
}
