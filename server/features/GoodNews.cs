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

    /// <summary>Whether it is this prize of which he hears now. What was won first comes first, so that one of his clan doesn't wait behind his own for ever.</summary>
    public static bool IsTurnOf(Turn turn, string prize, long won)
    {
        var heard = turn.Farm.Part(Heard);
        if (!heard.has(Prize)) heard[Prize] = Talks.IsTalking(turn) || Vip.IsGarlandDue(turn) ? "" : Unions.Prizes(turn).Where(other => other.Won < won).Select(other => other.Name).FirstOrDefault(prize);
        return heard.getText(Prize) == prize;
    }
}
