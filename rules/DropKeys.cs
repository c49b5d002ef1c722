using System.Globalization;

namespace engine.core.rules;

/// <summary>
/// Which list of a drop root an occasion uses. "create" may have variants for a season, for a payment platform and for
/// the number of copies that the player has ("create_since_3"); the most specific one that exists wins.
/// </summary>
public static class DropKeys
{
    private const string SINCE = "_since_";

    public static string resolve(Json root, string key, int instanceCount, string season, string platform)
    {
        if (!root.exists || key.Length == 0)
            return key;
        ReadOnlySpan<string> candidates = season.Length > 0
            ? [$"{key}_{season}{platform}", $"{key}_{season}", key + platform, key]
            : [key + platform, key];
        foreach (string candidate in candidates)
        {
            if (instanceCount > 1 && byCount(root, candidate, instanceCount) is { } since)
                return since;
            if (root.has(candidate))
                return candidate;
        }
        return key;
    }

    /// <summary>Whether there is a list for an occasion at all. What has none isn't free: it can't be had.</summary>
    public static bool hasList(IFarmFacts farm, Json root, string key, ItemRecord? producer) =>
        root[resolve(root, key, Limits.instanceCount(farm, producer), farm.season, farm.platform)].exists;

    /// <summary>The variant with the highest number of copies that is reached, or none.</summary>
    public static string? byCount(Json root, string key, int instanceCount)
    {
        string? best = null;
        int highest = 1;
        foreach (var (name, _) in root.members)
        {
            if (!name.StartsWith(key, StringComparison.Ordinal) || !name.Contains(SINCE, StringComparison.Ordinal))
                continue;
            string[] parts = name.Split(SINCE, StringSplitOptions.RemoveEmptyEntries);
            if (parts.Length == 2 && parts[0] == key
                && int.TryParse(parts[1], NumberStyles.Integer, CultureInfo.InvariantCulture, out int since)
                && since >= highest && since <= instanceCount)
            {
                best = name;
                highest = since;
            }
        }
        return best;
    }
}
