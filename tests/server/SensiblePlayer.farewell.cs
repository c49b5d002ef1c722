namespace larkmoor.tests;

public sealed partial class SensiblePlayer
{
    /// <summary>For those who go on with it. What he has won he takes first: the prizes would stand before them.</summary>
    public Json LeaveFarm()
    {
        act(0, "get_user_data");
        var won = look(turn =>
            from rate in turn.Content.Settings["rates"].members
            from contest in rate.Value["contests"].keys
            where turn.Farm.Part("rates")["won"].has(contest)
            select (rate: rate.Key, contest)).ToList();
        foreach (var (rate, contest) in won)
            act(0, "receive_contest_reward", ("rate_key", rate), ("contest_key", contest));
        return _farms.Copy(_farm);
    }
}
