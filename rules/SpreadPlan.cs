using System.Globalization;

namespace engine.core.rules;

/// <summary>What spreads, where to and how much of it: as the record says, or as the thing does around which it comes.</summary>
/// <param name="x">Columns, and under the same number the rows and heights.</param>
/// <param name="z">None when all lie on the ground.</param>
/// <param name="pool">Ids of the things.</param>
/// <param name="kin">The same, with those of other seasons: what lies there still takes the place of one.</param>
/// <param name="maxCount">-1 for no limit.</param>
public sealed record SpreadPlan(string[] x, string[] y, string[]? z, string[] pool, string[] kin, int maxCount)
{
    public static SpreadPlan of(SpreadRecord record, string pool) => new(
        SpreadRecord.listOf(record.positionX), SpreadRecord.listOf(record.positionY), record.positionZ == null ? null : SpreadRecord.listOf(record.positionZ),
        SpreadRecord.listOf(pool), [.. SpreadRecord.listOf(record.pool), .. SpreadRecord.listOf(record.winterPool)], record.maxCount);

    /// <param name="anchor">None when it isn't on the map: then nothing comes.</param>
    public SpreadPlan around((ItemRecord item, int x, int y)? anchor) => anchor is not var (item, x, y)
        ? this with { x = [], y = [], pool = [], kin = [], maxCount = 0 }
        : this with
        {
            x = shifted(item.relatedSpreadPositionX, x), y = shifted(item.relatedSpreadPositionY, y),
            pool = SpreadRecord.listOf(item.relatedSpreadObjectsPool), kin = SpreadRecord.listOf(item.relatedSpreadObjectsPool), maxCount = item.relatedSpreadCount,
        };

    /// <summary>Lists that don't belong together name no place.</summary>
    public bool hasPlaces => x.Length > 0 && x.Length == y.Length;

    public (int x, int y, float z) placeAt(int index) =>
        (number(x[index]), number(y[index]), z?.ElementAtOrDefault(index) is { } height ? float.Parse(height, CultureInfo.InvariantCulture) : 0);

    private static string[] shifted(string? offsets, int by) =>
        Array.ConvertAll(SpreadRecord.listOf(offsets), offset => (number(offset) + by).ToString(CultureInfo.InvariantCulture));

    private static int number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
