namespace larkmoor.tests;

public sealed partial class SensiblePlayer
{
    /// <summary>For those who go on with it. What he has won he takes first: the prizes would stand before them, and behind each waits that of the next week.</summary>
    public Json LeaveFarm()
    {
        act(0, "get_user_data");
        while (won() is { Count: > 0 } prizes)
        {
            foreach (var (rate, contest) in prizes)
                act(0, "receive_contest_reward", ("rate_key", rate), ("contest_key", contest));
            act(0, "get_user_data");
        }
        foreach (string parcel in look(turn => turn.Farm.Part("compensations")["owed"].keys.ToArray()))
            act(0, "compensation_reward", ("compensation_id", parcel));
        while (TakeGarland()) { }
        var farm = _farms.Copy(_farm);
        farm["parts"].remove("clan"); // it lives elsewhere, and wouldn't know who goes on here
        return farm;

        List<(string rate, string contest)> won() => look(turn => (
            from rate in turn.Content.Settings["rates"].members
            from contest in rate.Value["contests"].keys
            where turn.Farm.Part("rates")["won"].has(contest)
            select (rate.Key, contest)).ToList());
    }
}
