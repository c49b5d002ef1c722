namespace larkmoor.server;

/// <summary>
/// When a command counts as done. The client says it, and is believed as far as a player can have played like that: time
/// never runs backwards, nobody is quicker than a hand, and a farm plays on without its server for a day at most.
/// </summary>
static class PlayedTime
{
    const long Minute = 60_000, LongestTrip = 24 * 60 * Minute;

    /// <summary>Lost answers are asked for again and again before the client gives up.</summary>
    const long Prompt = 15 * Minute;

    /// <summary>A finger that is drawn over the fields does one thing in every frame.</summary>
    const int MostInAMinute = 6000;

    /// <summary>Timers end by themselves, hundreds at once after a night.</summary>
    internal const string NoDeed = "tick";

    public static long Of(Farm farm, Command command, long now)
    {
        long moment = Math.Clamp(command.HappenedAt ?? now, Math.Min(farm.LastMoment, now), now);
        if (now - moment <= Prompt)
        {
            farm.Player.remove("trip");
        }
        else
        {
            long began = farm.Player.getLong("trip", moment);
            if (moment > began + LongestTrip) moment = now;
            else farm.Player["trip"] = began;
        }
        if (command.Name != NoDeed) Count(farm, moment / Minute);
        return farm.LastMoment = moment;
    }

    static void Count(Farm farm, long minute)
    {
        var player = farm.Player;
        int deeds = player.getLong("minute") == minute ? player.getInt("deeds") + 1 : 1;
        if (deeds > MostInAMinute) throw new Refused("Nobody is that quick.");
        player["minute"] = minute;
        player["deeds"] = deeds;
    }
}
