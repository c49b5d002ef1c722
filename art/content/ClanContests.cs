using System.Globalization;

namespace larkmoor.art.content;

/// <summary>
/// Contests of clans follow each other for years, and are written as one line for each score that they are about. "counts" is what the
/// members gain in them, and "a_day" so much of it as a villager has:
/// <code>"contest_union_like": { "counts": "union_like", "icon_name": "...", "first": "2026-01-05 06:00", "every": "14d", "lasts": "11d", "count": 520 }</code>
/// </summary>
static class ClanContests
{
    public static void Write(string rate, Json written, Json rates)
    {
        var first = DateTime.Parse(written.getText("first"), CultureInfo.InvariantCulture);
        var (every, lasts) = (TimeSpan.FromMilliseconds(StageLength.toMilliseconds(written.getText("every"))), TimeSpan.FromMilliseconds(StageLength.toMilliseconds(written.getText("lasts"))));
        rates.add(Json.obj(("rate_key", rate), ("counts", written["counts"]), ("a_day", written.getInt("a_day")), ("icon_name", written["icon_name"]), ("contests", Json.array(Enumerable.Range(0, written.getInt("count")), number => Json.obj(
            ("contest_id", number + 1), ("time_start", Text(first + number * every)), ("time_end", Text(first + number * every + lasts)))))));
    }

    static string Text(DateTime time) => time.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
}
