namespace larkmoor.server;

/// <summary>
/// The clock of this machine was ahead for a while, and is right again. What was sown meanwhile would wait until the clock comes there
/// once more; so all that lies before a farm or place moves back with the clock, as if it had never been wrong.
/// </summary>
static class SetBack
{
    /// <summary>Milliseconds by which clocks are put right while one plays.</summary>
    const long Tolerance = 60_000;

    /// <summary>Who counts days calls the last one so.</summary>
    const long Day = 86_400_000;

    /// <summary>Numbers beyond that are no moments.</summary>
    const long Farthest = 3650 * Day;

    /// <summary>Amounts: the only numbers of players that grow as large as moments.</summary>
    static bool IsOfAmounts(string part) => part == "purse" || part.StartsWith("storage", StringComparison.Ordinal) || part.StartsWith("shed", StringComparison.Ordinal);

    /// <returns>The milliseconds by which it moved; 0 almost always.</returns>
    public static long Mend(Place place, long now)
    {
        long ahead = place.LastMoment - now;
        if (ahead <= Tolerance) return 0;
        foreach (string name in place.PartNames.Where(name => !IsOfAmounts(name)).ToArray()) Move(place.Part(name), now, ahead);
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
        foreach (var (name, value) in document.members.ToArray())
        {
            bool isLaterDay = name == "day" && value.asLong() > now / Day && value.asLong() <= (now + by) / Day + 1;
            document[name] = isLaterDay ? value.asLong() - by / Day : Moved(value, now, by);
        }
    }

    static Json Moved(Json value, long now, long by) => value switch
    {
        { isObject: true } => Json.obj([.. value.members.Select(member => (member.Key, Moved(member.Value, now, by)))]),
        { isArray: true } => Json.array(value, item => Moved(item, now, by)),
        { isNumber: true } when IsAhead(value.asLong(), now) => value.asLong() - by,
        { isNumber: true } when IsAhead(value.asLong() * 1000, now) => value.asLong() - by / 1000, // the client reads many in seconds
        _ => value,
    };

    static bool IsAhead(long moment, long now) => moment > now && moment < now + Farthest;
}
