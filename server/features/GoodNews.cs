namespace larkmoor.server.features;

/// <summary>
/// What the player has won opens a window as soon as he hears of it. So he hears of one prize when he comes, and of the next when he comes
/// again; and of none while somebody talks to him, or winds him a garland.
/// </summary>
static class GoodNews
{
    const string Heard = "good_news", Prize = "prize";

    /// <summary>The player has come, or has come home.</summary>
    public static void BeginAnew(Turn turn) => turn.Farm.Part(Heard).remove(Prize);

    /// <summary>Whether it is this prize of which he hears now.</summary>
    public static bool IsTurnOf(Turn turn, string prize)
    {
        var heard = turn.Farm.Part(Heard);
        if (!heard.has(Prize)) heard[Prize] = Talks.IsTalking(turn) || Vip.IsGarlandDue(turn) ? "" : prize;
        return heard.getText(Prize) == prize;
    }
}
