namespace larkmoor.tests;

/// <summary>What a player did on the way to one level. Times are seconds with the game in front of him.</summary>
public sealed class LevelDiary(int level)
{
    public int Level => level;
    public double Played { get; private set; }
    public double Idle { get; private set; }
    public string LongestWait { get; private set; } = "";
    public int Sessions { get; set; }
    public long Coins { get; set; }

    /// <summary>Coins by what brought them.</summary>
    public Dictionary<string, long> Earned { get; } = [];

    /// <summary>What orders paid for things as they grow, and for the work of the ovens.</summary>
    public double Grown { get; set; }
    public double Made { get; set; }

    /// <summary>All that came from field and stable, sold as it was or not.</summary>
    public double Raw => Grown + Earned.GetValueOrDefault("fields") + Earned.GetValueOrDefault("animals") + Earned.GetValueOrDefault("trees");

    public int Quests { get; set; }
    public int Orders { get; set; }
    public double LongestWithoutQuest { get; set; }
    public double LongestWithoutOrder { get; set; }

    /// <summary>Minutes to the first order that could be filled, on the worst board that he found.</summary>
    public double FirstOrder { get; set; }

    /// <summary>Quests that ran when nothing had been finished for too long, or else when he last looked, and how far they were.</summary>
    public string Waiting { get; set; } = "";

    /// <summary>The order board when he had waited too long.</summary>
    public string Board { get; set; } = "";

    /// <summary>Running quests, as he found them when he came, and how many of these times one could be done within five minutes.</summary>
    public List<int> Open { get; } = [];
    public List<string> Bought { get; } = [];
    public Dictionary<string, int> Refused { get; } = [];

    private double _longestWait;

    public void Pass(double seconds) => Played += seconds;

    public void Wait(double seconds, string what)
    {
        Idle += seconds;
        if (seconds > _longestWait)
            (_longestWait, LongestWait) = (seconds, $"{seconds:0} s {what}");
    }

    public static string Head => "level | minutes | idle % | visits | coins |  from orders quests fields beasts levels other | fields:ovens | quests, longest without | open | orders, longest without | new on the farm";

    public override string ToString()
    {
        double all = Math.Max(Earned.Values.Sum(), 1);
        string share(params ReadOnlySpan<string> sources)
        {
            long sum = 0;
            foreach (string source in sources)
                sum += Earned.GetValueOrDefault(source);
            return $"{100 * sum / all,6:0}";
        }
        return $"{level,5} | {Played / 60,7:0.0} | {100 * Idle / Math.Max(Played, 1),6:0} | {Sessions,6} | {Coins,5} | {all,7} {share("orders")}{share("quests")} {share("fields")} {share("animals", "trees")} {share("levels")}{share("ships", "other")} "
            + $"| {Raw,6:0}:{Made,-6:0} | {Quests,3} {LongestWithoutQuest / 60,5:0.0} | {(Open.Count == 0 ? "" : $"{Open.Min()}-{Open.Max()}"),5} | {Orders,3} {LongestWithoutOrder / 60,5:0.0} | {string.Join(", ", Bought)}";
    }
}
