using larkmoor.server;

namespace larkmoor.tests;

/// <summary>
/// What the tests that play the whole game have to know about a feature: one file under deeds/, where being there is enough.
/// Whatever it doesn't say is as for everything else.
/// </summary>
public abstract class TriedFeature
{
    public static IReadOnlyList<TriedFeature> All { get; } = [.. typeof(TriedFeature).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(TriedFeature)) && !type.IsAbstract).OrderBy(type => type.Name, StringComparer.Ordinal)
        .Select(type => (TriedFeature)Activator.CreateInstance(type)!)];

    // ---- who does everything, in no sensible order ----

    /// <summary>How often its turn comes, beside the others: fields have 24, chatting has 1.</summary>
    public virtual double Share => 0;

    /// <summary>One thing that players do with it, through the same doors as the tools and tooltips. Perhaps there is nothing to do.</summary>
    public virtual void Act(RandomPlayer player, PlayedFarm farm) { }

    /// <summary>What has to be the same after the next start of the game.</summary>
    public virtual void Describe(PlayedFarm farm, FarmState state) { }

    /// <summary>Whether something may have changed all the same, since only the server could know of it.</summary>
    public virtual bool Excuses(FarmChange change, Absence absence) => false;

    /// <summary>Coins that the player may have got without hearing of it: all of them, some or none.</summary>
    public virtual IEnumerable<int> Owes(Absence absence) => [];

    /// <summary>Elements that the server tells unasked, and attributes of the answer: for instance, "order_data" and "contest_\w+".</summary>
    public virtual IEnumerable<string> News => [];
    public virtual IEnumerable<string> Figures => [];

    /// <summary>Makes quick and cheap what takes weeks in the game, and adds what the game doesn't have yet: <see cref="TriedContent.AddQuest"/>.</summary>
    public virtual void Prepare(Json content) { }

    /// <summary>What the farm has from the beginning, so that everything can be tried.</summary>
    public virtual void Equip(Turn turn) { }

    /// <summary>Where there is room for it, near the farmhouse.</summary>
    protected static void Build(Turn turn, string itemName)
    {
        var item = turn.Item(itemName);
        var (x, y) = turn.FindRoom(item, from row in Enumerable.Range(0, 80) from column in Enumerable.Range(0, 80) select (column, row))!.Value;
        turn.Put(item, x, y);
    }

    // ---- who plays as people do ----

    /// <summary>What he does for it when he looks around.</summary>
    /// <returns>Whether he did anything.</returns>
    public virtual bool Live(SensiblePlayer player) => false;

    /// <summary>What it says will come again. Each evening of a long life he looks whether it has.</summary>
    public virtual IEnumerable<Promise> Promises => [];

    /// <summary>Whether he does such quests. All that others say against it counts, too.</summary>
    public virtual bool IsForHim(Content content, TaskRecord quest) => true;
}
