using System.Globalization;

namespace engine.core.rules;

/// <summary>Levels by experience. The settings list what each level adds; past their end every level costs the same.</summary>
public sealed class LevelRules(Json gameSettings)
{
    private const int BEYOND_THE_TABLE = 300_000;

    private readonly Json _steps = gameSettings["levels"];

    public int maxLevel => _steps.count - 1;
    public long maxExperience => threshold(maxLevel);

    /// <summary>The experience with which a level is left.</summary>
    public long threshold(int level)
    {
        long sum = 0;
        for (int i = 0; i <= Math.Min(level, maxLevel); i++)
            sum += _steps[i].asInt();
        return sum + (long)Math.Max(level - maxLevel, 0) * BEYOND_THE_TABLE;
    }

    public bool canLevelUp(int level, long experience) => level <= maxLevel && experience >= 1 && experience >= threshold(level);

    /// <summary>How much energy comes back by itself at a level.</summary>
    public static int energyLimit(Json energyConfig, long level)
    {
        int limit = 0;
        foreach (var entry in energyConfig["max_energy_sets"])
        {
            string[] pair = entry.asText().Split(',');
            if (int.Parse(pair[0], CultureInfo.InvariantCulture) <= level)
                limit = int.Parse(pair[1], CultureInfo.InvariantCulture);
        }
        return limit;
    }
}
