namespace larkmoor.server.features;

/// <summary>
/// Some goods are sold between two dates, and some a day at a time, by turns: each comes round again. One that the player can't have gives its
/// day to the next. What a quest wants is sold as long as it does, too.
/// </summary>
public static class DayOffers
{
    /// <summary>The window of an offer that has just ended still sells it. The player's clock is his own.</summary>
    internal const long LastChance = OfferRules.LAST_CHANCE + Turn.ClocksDiffer;

    /// <summary>What is said to whoever comes too late.</summary>
    internal const string IsOver = "offer_is_over";

    /// <summary>The end of its day; null on the days of the others.</summary>
    public static long? EndOf(Turn turn, ItemRecord item, long moment)
    {
        // A day more each time that it is told: it began between two midnights, and would end there.
        if (moment == turn.Now && IsWanted(turn, item)) Start(turn, item.itemName);
        if (EndOfStarted(turn, item.itemName, moment) is { } end) return end;
        long day = moment / Calendar.Day;
        return OfferOf(turn, day) == item.itemName ? (day + 1) * Calendar.Day : null;
    }

    static bool IsWanted(Turn turn, ItemRecord item) => new PlayerQuests(turn).Active.Any(quest => quest.Goals.Any(goal => goal.className == item.itemName));

    internal static bool IsChosen(Turn turn) => turn.Farm.Part("day_offers").has(Key(turn.Now / Calendar.Day));

    static string Key(long day) => day.ToString(CultureInfo.InvariantCulture);

    /// <summary>The day stays with its offer, also when the player has bought it. Nobody has one before he can have any.</summary>
    static string? OfferOf(Turn turn, long day)
    {
        var chosen = turn.Farm.Part("day_offers");
        string key = Key(day);
        foreach (string ahead in chosen.keys.Where(kept => long.Parse(kept, CultureInfo.InvariantCulture) > turn.Now / Calendar.Day).ToArray()) chosen.remove(ahead); // as the clock was
        if (chosen.has(key)) return chosen.getText(key);
        var offers = turn.Content.Items.byName.Values.Where(it => it is { isTimeOffer: true, shoppable: true }).OrderBy(it => it.id).ToList();
        int turnOf = offers.Count == 0 ? 0 : (int)(day % offers.Count);
        if (offers.Count > 0 && turn.level < offers[turnOf].requiredLevel) return null; // whoever has just begun isn't greeted by a shop each day
        if (offers.Skip(turnOf).Concat(offers.Take(turnOf)).FirstOrDefault(it => CanHave(turn, it)) is not { } offer) return null;
        while (chosen.count > 1) chosen.remove(chosen.keys.First()); // the last one is sold a little longer
        chosen[key] = offer.itemName;
        return offer.itemName;
    }

    static bool CanHave(Turn turn, ItemRecord item) => turn.level >= item.requiredLevel && !Limits.isReached(turn, item) && !IsHidden(turn, item);

    /// <summary>What it would start runs already, or is done.</summary>
    internal static bool IsHidden(Turn turn, ItemRecord item)
    {
        if (string.IsNullOrEmpty(item.hideIfTask)) return false;
        var quests = new PlayerQuests(turn);
        return item.hideIfTask.Split(',').Select(name => turn.Content.Quests.Values.FirstOrDefault(quest => quest.qname == name)).OfType<TaskRecord>()
            .Any(quest => quests.Find(quest.id) is { isActiveTask: true } or { isTaskCompleted: true });
    }

    /// <summary>It is sold beside the day's own.</summary>
    public static void Start(Turn turn, string offer) => Started(turn)[offer] = turn.Now + Calendar.Day;

    /// <summary>Null for one that only its day sells.</summary>
    public static long? EndOfStarted(Turn turn, string offer, long moment) => Started(turn).getLong(offer) is var end && end > moment && end <= moment + Calendar.Day ? end : null;

    static Json Started(Turn turn) => turn.Farm.Part("started_offers");

    public static bool IsOn(Turn turn, ItemRecord item)
    {
        return IsOnAt(turn.Now) || IsOnAt(turn.Now - LastChance);

        bool IsOnAt(long moment) => (!item.isTimeOffer || EndOf(turn, item, moment) != null)
            && Conditions.isInTimeFrame(moment / 1000, Seconds(item.shoppableTimeStart), Seconds(item.shoppableTimeEnd));
    }

    /// <summary>A date without a zone means the time of the place, as it does for the player's program.</summary>
    static long? Seconds(string? date) =>
        string.IsNullOrEmpty(date) ? null : DateTimeOffset.Parse(date, CultureInfo.InvariantCulture, DateTimeStyles.AssumeLocal).ToUnixTimeSeconds();

    /// <summary>The state of today's offer, beside what the player has bought of it. It doesn't run for who has it: when it ends, it would be offered once more.</summary>
    public static void Tell(Turn turn, ItemRecord item, Json state)
    {
        if (item.isTimeOffer && Limits.stillSold(turn, item, 1) > 0 && EndOf(turn, item, turn.Now) is { } end) state.set("ios", 1).set("ota", end / 1000);
    }
}
