namespace larkmoor.server.features;

/// <summary>What a player may have for good, once he has got it.</summary>
public sealed class Unlocks : Feature
{
    public override void Fill(FeatureBook book) => book.Element(
        "unlocks_data", turn => Json.obj(("items", Json.array(turn.Farm.Unlocks.keys, id => int.Parse(id, CultureInfo.InvariantCulture)))));
}
