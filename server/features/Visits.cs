namespace larkmoor.server.features;

/// <summary>Who calls on somebody goes home with something: once a day from each door, and with more from a new one.</summary>
public static class Visits
{
    const string Called = "visits_made";

    /// <summary>Before that the player has enough to learn, and as a player nothing to give away.</summary>
    public const int FromLevel = 5;

    /// <summary>As the client numbers its windows.</summary>
    const int First = 1, Next = 2;

    /// <summary>Today he hasn't been there yet.</summary>
    public static bool IsAwaited(Turn turn, Person friend) =>
        turn.level >= FromLevel && (friend.Level >= FromLevel || turn.People.Villagers.Find(friend.Id) != null) && !Calendar.IsToday(turn, turn.Farm.Part(Called).getLong(friend.Id));

    /// <param name="isCounted">His program knew of the present, and counts the visit itself.</param>
    public static void Call(Turn turn, string friend, bool isCounted)
    {
        if (turn.People.Find(friend, turn.Now) is not { } host || !IsAwaited(turn, host)) return;
        bool isFirst = !turn.Farm.Part(Called).has(friend);
        turn.Farm.Part(Called)[friend] = turn.Now;
        turn.Events.Add(("visit_friend", "0", 0, 1));
        turn.IsAlone = !isCounted;
        var present = turn.Content.Settings["visit_rewards"][isFirst ? "first" : "next"];
        foreach (var (name, quantity) in present.members) turn.Give(turn.Item(name), quantity.asLong());
        turn.Message("visit_friend", ("type", isFirst ? First : Next), ("rewards", present.toText()), ("imaginary", present.getInt("gold")));
    }
}
