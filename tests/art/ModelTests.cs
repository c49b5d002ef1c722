/*
 * Measures the models and lands that the game is built from, since mistakes in them would only be
 * seen on the screen. Many of the tests collect every offender and then assert that there are
 * none, so a single run names them all. Lands are flat maps of X and Z: where a place is a
 * Vector2, its Y is the Z of the world. Land.Shore gives 0 on dry ground and grows with the
 * distance from it in the water, so ships and swimmers need a large value and roads need 0.
 */
using larkmoor.art.world;
using larkmoor.server;
using tamvik;

namespace larkmoor.tests;

public class ModelTests
{
    [Fact]
    public void EveryModelIsSoundAndKnownByItsNameAlone()
    {
        var wrong = new List<string>();
        var models = World.Models().ToArray();
        // Models are compared by file name without the folder, so two folders can't hold models of
        // the same name.
        foreach (var group in models.GroupBy(model => Path.GetFileName(model.Path)).Where(group => group.Count() > 1)) wrong.Add($"{group.Key}: {group.Count()} models");
        foreach (var (path, make) in models)
        {
            var model = Shapes.Draft(make);
            // An empty model has nothing to simplify, and the next check would blame it, as 0 >=
            // 0.
            if (model.Corners.Count == 0) continue;
            if (model.Simple!.Triangles.Count >= model.Triangles.Count) wrong.Add($"{path}: not simpler from far away");
            // One NaN or infinity in any component spoils the whole sum, so a single test covers
            // position, normal and color.
            if (model.Corners.Exists(corner => !float.IsFinite(corner.Position.LengthSquared() + corner.Normal.LengthSquared() + corner.Color.LengthSquared()))) wrong.Add($"{path}: a corner is nowhere");

            var file = model.File();
            var parts = All(file.Parts).ToArray();
            // Contains also finds these words inside longer names, so a part can't have them
            // anywhere in its name.
            if (parts.FirstOrDefault(part => part.Name.Contains("shadow") || part.Name.Contains("dirt") || part.Name.Contains("crop_place")) is { } taken) wrong.Add($"{path}: {taken.Name} means something else to the game");
            // Tracks find their parts by name alone, so a renamed part would leave its track
            // without anything to move.
            foreach (var clip in file.Clips)
                if (clip.Tracks.Find(track => parts.All(part => part.Name != track.Part)) is { } lost) wrong.Add($"{path}: {clip.Name} moves {lost.Part}, which isn't there");
        }
        Assert.Empty(wrong);
    }

    [Fact]
    public void APosedModelMovesWhatHangsOnAMovedPart()
    {
        // The arm turns about (0, 1, 0), and the hand rests at the origin, one below that. Turned
        // by 90 degrees round z, the offset (0, -1, 0) becomes (1, 0, 0), and the hand ends at (1,
        // 1, 0).
        var s = new Shapes();
        s.Part("arm", new(0, 1, 0));
        s.Box(Paint.Plank, new(0, 0, 0), new(.1f, 1, .1f), 0);
        s.Part("hand", new(0, 0, 0), "arm");
        s.Ball(Paint.Skin, default, .1f);
        s.Clip("wave", 1, (pose, time) => pose.Turn("arm", z: 90 * time));

        // Skips the corners of the arm, which come first, and takes the middle of the box round
        // those of the hand.
        var hand = s.At("wave", 1).Corners.Skip(s.Starts[1].Corner).Select(corner => corner.Position).Aggregate(Box.Empty, (box, point) => box.With(point)).Centre;
        Assert.Equal((1, 1, 0), (MathF.Round(hand.X, 3), MathF.Round(hand.Y, 3), MathF.Round(MathF.Abs(hand.Z), 3)));
    }

    [Fact]
    public void WhoeverSwimsStaysInTheWater()
    {
        // Tries 36 points on the circle that each animal swims, and wants at least its Room
        // between every one of them and the shore.
        var aground = from place in World.Lands
                      let land = place.Value()
                      from it in Wildlife.Afloat(land.Animals)
                      let dry = Enumerable.Range(0, 36).Select(i => Shapes.Around(i, 36) * it.Circle).Count(way => land.Land.Shore(it.At.X + way.X, it.At.Y + way.Z) < it.Room)
                      where dry > 0
                      select $"{place.Key}: {it.Who} round {it.At}: {dry} of 36";
        Assert.Empty(aground);
    }

    /// <summary>Their routes are fixed, so the land has to leave room: for the hull, whichever way it lies.</summary>
    [Fact]
    public void NoShipRunsAground()
    {
        var home = World.Lands["home"]().Land;
        // The order matters only for the message, which names a route by its index in this list.
        var routes = new[]
        {
            ShipObjectBase.piratesDockPoints, ShipObjectBase.japaneseDockPoints, ShipObjectBase.frenchDockPoints, ShipObjectBase.fishermanDockPoints,
            ShipObjectBase.piratesAwayPoints, ShipObjectBase.japaneseSailAwayPoints, ShipObjectBase.frenchSailAwayPoints, ShipObjectBase.fishermanSailAwayPoints,
        };
        // Every leg is tried at 21 points, both ends included, and at each of them the middle of
        // the hull and 3.2 to either side along it. Positions and rotation are blended alike from
        // one end to the other. Because of the minus before the sine, a turn of 90 degrees points
        // the hull towards smaller Z.
        var aground = from kind in routes.Index()
                      from route in kind.Item.Index()
                      from leg in route.Item.Zip(route.Item.Skip(1))
                      from step in Enumerable.Range(0, 21)
                      let way = step / 20f
                      let middle = Vector2.Lerp(new(leg.First.x + 2, leg.First.y + 2), new(leg.Second.x + 2, leg.Second.y + 2), way)
                      let turn = float.Lerp(leg.First.rotation, leg.Second.rotation, way) * MathF.PI / 180
                      from along in new[] { -3.2f, 0, 3.2f }
                      let at = middle + along * new Vector2(MathF.Cos(turn), -MathF.Sin(turn))
                      where home.Shore(at.X, at.Y) < .2f
                      select $"route {kind.Index} to pier {route.Index}: {at}";
        Assert.Empty(aground);
    }

    /// <summary>The truck drives along one row of tiles, whatever lies there.</summary>
    [Fact]
    public void TheFirstRoadIsDryAndFree()
    {
        const float Row = 6.5f, HalfATruck = .6f;
        var home = World.Lands["home"]();
        // The middles of the tiles from 1.5 to 31.5; anything but 0 would be water.
        Assert.All(Enumerable.Range(1, 31), x => Assert.Equal(0, home.Land.Shore(x + .5f, Row)));
        Assert.DoesNotContain(home.Landmarks.Concat(home.Border), it => it.X is > 0 and < 33 && MathF.Abs(it.Z - Row) < HalfATruck);
    }

    /// <summary>Whoever walks there would sink into the hill.</summary>
    [Fact]
    public void NoHillLiesWhereOneWalks()
    {
        (string Name, LandRow[] Ground)[] places = [.. IslandLand.all.Select(island => (island.name, island.ground)), ("fir_tree", ParkLand.ground)];
        // Rows of ground may overlap, and the last one that contains a tile decides what it is,
        // hence FindLast. x2 and y2 are the first tiles outside a row. The height is taken in the
        // middle of the tile, and less than .4 is let pass.
        var buried = from place in places
                     let land = World.Lands[place.Name]()
                     from row in place.Ground
                     from x in Enumerable.Range(row.x1, row.x2 - row.x1)
                     from y in Enumerable.Range(row.y1, row.y2 - row.y1)
                     where Array.FindLast(place.Ground, it => it.contains(x, y)) is { passable: true, height: 0 }
                     let height = land.Height(x + .5f, y + .5f)
                     where height >= .4f
                     select $"{place.Name} {x}:{y}: {height}";
        Assert.Empty(buried);
    }

    /// <summary>The houses of the park are built for months, and whatever was there before would stand in them.</summary>
    [Fact]
    public void NothingStandsInTheHousesOfThePark()
    {
        const int Wide = 4;
        var content = Content.Share(TriedContent.Own);
        // Landmarks count as points with a circle of 0, animals with the whole circle that they
        // move in.
        var park = World.Lands["fir_tree"]();
        (string Who, Vector2 At, float Circle)[] there = [.. park.Landmarks.Select(mark => (mark.Model, new Vector2(mark.X, mark.Z), 0f)), .. park.Animals.Select(animal => (animal.Model, new Vector2(animal.At.X, animal.At.Z), animal.Circle))];
        // Clamp finds the point of the house nearest to the thing. For a house from (10, 10) to
        // (14, 14) and an animal at (16, 12) that is (14, 12), at a distance of 2, so a circle of
        // 2 already touches it. For whatever stands inside, the distance is 0, which catches
        // landmarks too.
        var inside = from start in StartingFarm.objects(content.Settings["lands"]["14"])
                     where content.Items.byName[start.getText("item")].width == Wide
                     let near = new Vector2(start.getInt("x"), start.getInt("y"))
                     from it in there
                     where Vector2.Distance(it.At, Vector2.Clamp(it.At, near, near + new Vector2(Wide))) <= it.Circle
                     select $"{start.getText("item")}: {it.Who} at {it.At}";
        Assert.Empty(inside);
    }

    /// <summary>
    /// Lists each part before its children, however deep they hang.
    /// </summary>
    static IEnumerable<ModelPart> All(IEnumerable<ModelPart> parts) => parts.SelectMany(part => All(part.Children).Prepend(part));
}
