namespace larkmoor.server;

/// <summary>
/// The clock of this machine was ahead for a while, and is right again. What was sown meanwhile would wait until the clock comes there
/// once more; so all that lies before a farm or place moves back with the clock, as if it had never been wrong. What goes by the calendar
/// can't move: a season ends on its day. Its features see for themselves that they are ahead of it.
/// </summary>
static class SetBack
{
    /// <summary>Milliseconds by which clocks are put right while one plays.</summary>
    const long Tolerance = 60_000;

    /// <summary>Numbers beyond that are no moments.</summary>
    const long Farthest = 3650 * Calendar.Day;

    /// <summary>Amounts, the only numbers of players that grow as large as moments, and what goes by the calendar or by a length that its feature knows.</summary>
    static bool HasNoDeadlines(string part) =>
        part is "purse" or "rates" or "season_pass" or "deeds" or "hidden" or "speedruns" or "purchases" or "buffs_ended" || part.StartsWith("storage", StringComparison.Ordinal) || part.StartsWith("shed", StringComparison.Ordinal);

    /// <summary>The days of the year on which a campaign is there for everybody, as players' programs call them, the end of a clans' contest, and when each was counted: what
    /// was counted on a day that is still to come was counted too early.</summary>
    static bool IsDate(string name) => name is "ets" or "etf" or "settled" or "counted_at";

    /// <returns>The milliseconds by which it moved; 0 almost always.</returns>
    public static long Mend(Place place, long now)
    {
        long ahead = place.LastMoment - now;
        if (ahead <= Tolerance) return 0;
        foreach (string name in place.PartNames.Where(name => !HasNoDeadlines(name)).ToArray()) Move(place.Part(name), now, ahead);
        if (place is Farm farm)
        {
            foreach (var it in farm.Map.All)
            {
                if (it.Deadline > now) it.Deadline -= ahead;
                Move(it.More, now, ahead);
                farm.Map.Touch(it);
            }
        }
        place.LastMoment = now;
        return ahead;
    }

    static void Move(Json document, long now, long by)
    {
        foreach (var (name, value) in document.members.ToArray()) document[name] = Moved(name, value, now, by);
    }

    static Json Moved(string name, Json value, long now, long by)
    {
        if (IsDate(name)) return value;
        if (value.isObject) return Json.obj([.. value.members.Select(member => (member.Key, Moved(member.Key, member.Value, now, by)))]);
        if (value.isArray) return Json.array(value, item => Moved("", item, now, by));
        if (!value.isNumber) return value;
        long number = value.asLong();
        // Who counts days calls the last one so.
        if (name == "day" && number > now / Calendar.Day && number <= (now + by) / Calendar.Day + 1) return number - Days(now, by);
        foreach (int unit in new[] { 1, 1000 }) // the client reads many in seconds
            if (IsAhead(number * unit, now)) return number - (number * unit % Calendar.Day == 0 ? Days(now, by) * Calendar.Day : by) / unit;
        return value;
    }

    /// <summary>So many midnights lie between the two clocks. What ends at midnight still does.</summary>
    static long Days(long now, long by) => (now + by) / Calendar.Day - now / Calendar.Day;

    static bool IsAhead(long moment, long now) => moment > now && moment < now + Farthest;
}
