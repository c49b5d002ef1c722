using engine.core.rules.park;

namespace larkmoor.server;

/// <summary>The winter park of the player whose turn it is. What is changed in it counts when it is saved.</summary>
public sealed class PlayersPark : ParkState
{
    const string Name = "park";

    readonly Turn turn;

    public PlayersPark(Turn turn)
    {
        this.turn = turn;
        read(turn.Farm.Part(Name));
    }

    public override Json config => turn.variants.section("abtestfirclicker", turn.Content.Settings["fir_clicker_config"]);

    protected override long firExp => turn.Farm.Amount("fir_exp");
    protected override long attractivenessExp => turn.Farm.Amount("attractiveness_exp");

    public bool IsHere => turn.Farm.Location == Conditions.CHRISTMAS_PARK;

    public void Save()
    {
        var part = turn.Farm.Part(Name);
        foreach (var (key, value) in write().members) part[key] = value;
    }

    /// <summary>A step that both sides take. Where it can't be taken here the two have come apart, and the client hears everything anew.</summary>
    public static bool Change(Turn turn, Func<PlayersPark, bool> step)
    {
        var park = new PlayersPark(turn);
        if (step(park)) park.Save();
        else turn.TellAll();
        return !turn.TellsAll;
    }
}
