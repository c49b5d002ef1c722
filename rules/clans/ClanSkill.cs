namespace engine.core.rules.clans;

/// <summary>What all members of a clan have of it, and how many points lead to how much. Levels count from 0.</summary>
public sealed class ClanSkill(Json config)
{
    /// <summary>So many points lead to each level.</summary>
    public IReadOnlyList<int> pointsToLevel { get; } = [.. config["union_point_on_level"].Select(points => points.asInt())];

    public IReadOnlyList<float> effects { get; } = [.. config["union_point_on_level"].Select((_, level) => config["skill_level"][level].asFloat())];
    public IReadOnlyList<int> members { get; } = [.. config["union_point_on_level"].Select((_, level) => config["union_members_lock"][level].asInt())];

    public int lastLevel => pointsToLevel.Count - 1;

    /// <summary>The last one whose points are there, also when one before it asks for more.</summary>
    public int levelOf(int points)
    {
        int level = 0;
        for (int i = 0; i < pointsToLevel.Count; i++)
        {
            if (pointsToLevel[i] <= points)
                level = i;
        }
        return level;
    }

    public float effectOf(int points) => effects.ElementAtOrDefault(levelOf(points));

    /// <summary>How many members the next level needs; 0 when there is none.</summary>
    public int membersForNext(int points) => members.ElementAtOrDefault(levelOf(points) + 1);
}
