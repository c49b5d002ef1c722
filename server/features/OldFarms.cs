namespace larkmoor.server.features;

/// <summary>
/// A new farm begins with ruins to be rebuilt. Farms that are older than a ruin get it as well, with the player's next visit: where it
/// stands on a new farm, or as near to that as there is room.
/// </summary>
public sealed class OldFarms : Feature
{
    const int Home = 0;
    const int Reach = 30;

    public override void Fill(FeatureBook book) => book.CatchUp += turn =>
    {
        if (turn.Farm.Location != Home || Lessons.IsBeginner(turn)) return; // everything has its place in the lessons
        foreach (var start in StartingFarm.objects(turn.Content.Settings["new_farm"]["map"]))
            if (turn.item(start.getText("item")) is { } item && IsRuin(item) && !HasAnyOf(turn, item)) Lay(turn, item, start.getInt("x"), start.getInt("y"));
    };

    static bool IsRuin(ItemRecord item) => item is { superClass: "building_base", produceBuild.Length: > 0, shoppable: false, move: false, buildingPlace: false };

    /// <summary>The ruin, or whatever has become of it.</summary>
    static bool HasAnyOf(Turn turn, ItemRecord ruin)
    {
        var stages = new HashSet<ItemRecord>();
        for (var stage = ruin; stage != null && stages.Add(stage); stage = turn.item(stage.produceBuild ?? ""))
            if (turn.Farm.Map.On(Home).Any(it => it.Item == stage)) return true;
        return false;
    }

    static void Lay(Turn turn, ItemRecord item, int x, int y)
    {
        var places =
            from dx in Enumerable.Range(-Reach, 2 * Reach + 1)
            from dy in Enumerable.Range(-Reach, 2 * Reach + 1)
            orderby dx * dx + dy * dy
            select (X: x + dx, Y: y + dy);
        var ruin = Field.New(turn, item, Home);
        foreach (var place in places)
        {
            if (!turn.CanPlace(ruin, place.X, place.Y, 0)) continue;
            (ruin.X, ruin.Y) = place;
            turn.Farm.Map.Add(ruin);
            return;
        }
    }
}
