/*
 * Plays walks, taps, the bridge and the haze over closed ground through a running FarmGame on the
 * home location. The constructor loads the home, answers with a wall of crates and the farmer
 * beside it, and waits until he is loaded; the tests build on that or send a further answer with
 * their own field or place. Time passes only through Run, Frame and Settle, so a test acts, lets
 * time go by and then reads the farmer, the map or the ends list. Walks get Ended as their
 * callback, which writes into ends, so the number and order of reports can be checked as well as
 * their content.
 */
using engine.core.actionProcessor;
using engine.core.gameobject.objects;
using engine.core.world;
using larkmoor.actionprocessor;
using larkmoor.businesslogic.ai.charactersai;
using larkmoor.businesslogic.avatar.controllers;
using tamvik;
using tamvikwrapper.input;

namespace larkmoor.tests;

/// <summary>The farmer on the real home location, among objects of the real content.</summary>
public sealed class WalkTests : IDisposable
{
    /// <summary>
    /// The farmer's first tile. The crates and most goals are offsets from it, so moving it also
    /// moves the wall but not the fixed coordinates of the bridge tests.
    /// </summary>
    private const int X = 40, Y = 30;

    private readonly FarmGame game = new();
    /// <summary>
    /// xUnit makes a new instance for each test, so the list starts empty and ends[0] is the first
    /// report of that test.
    /// </summary>
    private readonly List<string> ends = [];

    public WalkTests()
    {
        game.GoHome();
        // A wall of crates across the way, open at its far end.
        string wall = string.Concat(Enumerable.Range(0, 7).Select(i => $"<crate id='{i + 1}' x='{X + 3}' y='{Y - 3 + i}'/>"));
        // The crates with ids 1 to 7 stand at x 43 and y 27 to 33. Id 4 is thus at (43, 30),
        // straight in the farmer's way, and later tests look it up by that id.
        game.Answer($"<field>{wall}</field><heroes><farmer id='100000' farm_id='farm1' x='{X}' y='{Y}'/></heroes>");
        game.Settle(() => Farmer.loaded);
    }

    private static GameAvatarBase Farmer => AvatarManager.instance.currentAvatar!;
    private static Pathfinder Paths => GameContext.world.map.pathfinder!;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Success is written as "True" or "False", so a finished walk to (40, 35) reads "True 40:35".
    /// </summary>
    private void Ended(bool success, int x, int y) => ends.Add($"{success} {x}:{y}");

    [Fact]
    public void TheWayLeadsAroundWhatStandsThere()
    {
        var path = Paths.getPath(new(X, Y), new(X + 6, Y));
        Assert.Equal(new(X, Y), path[0]);
        Assert.Equal(new(X + 6, Y), path[^1]);
        Assert.All(path, point => Assert.True(GameContext.world.map.isFreeForWalk(point.x, point.y)));
        // The wall covers y 27 to 33, so the nearest rows past it are four away, at 26 and 34:
        // four steps out, four back, and the start tile as the ninth point.
        Assert.Equal(9, path.Count); // eight steps are the least around the wall's near end
        // A thing is reached at its side, and what is walled in still has a way: through the wall.
        Assert.Equal(new(X + 2, Y), Paths.getPathToObject(new(X, Y), GameContext.world.objects.getById(4)!)[^1]);
        Assert.Equal(new(X + 3, Y), Paths.getPath(new(X, Y), new(X + 3, Y))[^1]);
        // Other paths begin with the start tile, but a way to where one already is has no points
        // at all.
        Assert.Empty(Paths.getPath(new(X, Y), new(X, Y)));
        // Both ends are in the list. The one step in y comes with the first step in x, not at the
        // middle of the way.
        Assert.Equal(["0:0", "1:1", "2:1", "3:1"], Pathfinder.getStraightPath(0, 0, 3, 1).Select(point => point.ToString()));
        // Fractions are cut off and not rounded: .9 becomes 0. Each axis then moves by at most one
        // per point, and z, with just one step to go, takes it at once.
        Assert.Equal([(0, 5, 0), (1, 4, 1), (2, 3, 1)], Paths.getPath3D(new(.9f, 5, 0), new(2, 3, 1)).Select(point => (point.x, point.y, point.z)));
        // Start and goal both fall into the cell (0, 5, 0), so there is no way between them.
        Assert.Empty(Paths.getPath3D(new(.9f, 5, 0), new(0, 5.5f, 0)));
    }

    /// <summary>He often stands before the next thing that the player wants.</summary>
    [Fact]
    public void WhoTapsOnTheFarmerAtWorkMeansWhatStandsBehindHim()
    {
        game.Answer($"<field><bush_1 id='50' x='{X + 2}' y='{Y}' state='1'/></field><heroes><farmer id='100000' farm_id='farm1' x='{X}' y='{Y}'/></heroes>");
        var bush = GameContext.world.objects.getById(50)!;
        // Middle needs the models of both, so the ray can be worked out only after both have
        // loaded.
        game.Settle(() => bush.loaded && Farmer.loaded);
        Vector3 breast = Middle(Farmer), way = Vector3.Normalize(Middle(bush) - breast);
        // The ray starts two units before the farmer's middle and runs on to the bush, so it meets
        // him first and the bush behind him. The pointer position is ignored.
        var input = new TamvikUserInputProvider3D(new(new App()), (_, _) => new(breast - way * 2, way), () => (Node)World3DLayers.root.rawData!);
        Assert.Equal(Farmer, input.getObjectUnderMousePointer(game.World, true));
        GameActionProcessor.instance.initCommandsQueue(new LarkmoorActionsQueue { enable = true });
        // An enabled queue without work changes nothing: he is still the one who is meant. Only
        // the PICK enqueued next lets the tap go through him to the bush.
        Assert.Equal(Farmer, input.getObjectUnderMousePointer(game.World, true));
        GameActionProcessor.instance.actionsQueue!.enqueueActionWithObject(Command.PICK, null, bush);
        Assert.Equal(bush, input.getObjectUnderMousePointer(game.World, true));
        // The same farmer with the same work, but seen straight from above, where no object stands
        // behind him.
        var fromAbove = new TamvikUserInputProvider3D(new(new App()), (_, _) => new(breast + Vector3.UnitY * 9, -Vector3.UnitY), () => (Node)World3DLayers.root.rawData!);
        Assert.Null(fromAbove.getObjectUnderMousePointer(game.World, true)); // the tile on which he stands is no more meant than he is

        static Vector3 Middle(ObjectBase it) => (it.model!.view.getWorldPosition() + it.model.view.boundsCenter).toTamvikVector3();
    }

    [Fact]
    public void WhoTapsOnTheWalkingFarmerMeansTheGround()
    {
        // The ray is worked out anew at each call from where his view is then, so it keeps hitting
        // him while he moves.
        var input = new TamvikUserInputProvider3D(new(new App()), (_, _) => new(Farmer.view!.getWorldPosition().toTamvikVector3() + Vector3.UnitY * 9, -Vector3.UnitY), () => (Node)World3DLayers.root.rawData!);
        Farmer.moveToPosition(X, Y + 5, Ended);
        // Five tiles take about a second, so after .3 seconds he is still under way.
        game.Run(.3);
        Assert.Null(input.getObjectUnderMousePointer(game.World, true));
        game.Settle(() => ends.Count > 0);
        Assert.Equal(Farmer, input.getObjectUnderMousePointer(game.World, true));
    }

    /// <summary>Whoever has walked over the bridge can come back over it.</summary>
    [Fact]
    public void TheBridgeStaysOpenBehindWhoCrossesIt()
    {
        var map = GameContext.world.map;
        Assert.False(map.isFreeForWalk(80, 30));
        game.Answer("<field><bridge id='50' x='64' y='26'/></field><heroes><farmer id='100000' farm_id='farm1' x='62' y='26'/></heroes>");
        game.Settle(() => Farmer.loaded);
        // He is set down tile by tile, as in a real crossing, so that whatever the map does when
        // he leaves a tile happens along the bridge too.
        for (int x = 69; x < 95; x++) Farmer.setPosition(x, 30, 0);
        Farmer.setPosition(96, 30, 0);
        Assert.All(Paths.getPath(new(96, 30), new(58, 26)), point => Assert.True(map.isFreeForWalk(point.x, point.y), $"{point}"));
        // The bridge can be walked on, yet nothing may be built there.
        Assert.False(map.canPlaceObject(GameContext.world.objects.getById(50), 80, 30, 1, 1));
        var gate = GameContext.dynamicConfig.gameSettings["guests_settings"]["gate"];
        Assert.True(map.isFreeForWalk(gate[0].asInt(), gate[1].asInt()));
    }

    /// <summary>Also when all that he likes stands on the other bank.</summary>
    [Fact]
    public void AGuestStaysOnThisBankUntilTheBridgeStands()
    {
        const string well = "<well id='60' x='100' y='30'/>";
        game.Answer($"<field>{well}</field>");
        Assert.False(GameContext.world.objects.getById(60)!.isOnOpenLand);
        var friend = ObjectManager.getMetaByName(GameContext.dynamicConfig.gameSettings["guests_settings"]["friends"].keys.First())!;
        var guest = (StoryGuest)AvatarManager.instance.createFigure(friend.id, friend.sex, 57, 26);
        game.Settle(() => guest.loaded);
        // His one wish is the well on the far bank, so nothing on this side draws him.
        guest.ai = new GuestAi(guest, Json.parse("""[{ "at": "well", "does": "idle" }]"""));
        guest.ai.run(FriendAi.THINKS_EVERY);
        // 400 frames of .25 seconds make 100 seconds of game time, and his tile is checked after
        // each, so a short visit to the far side would be noticed too.
        for (int i = 0; i < 400; i++)
        {
            game.Frame(.25f);
            Assert.True(HomeLand.isOpen(guest.x, guest.y, hasBridge: false), $"{guest.x}:{guest.y}");
        }
        game.Answer($"<field>{well}<bridge id='50' x='64' y='26'/></field>");
        Assert.True(GameContext.world.objects.getById(60)!.isOnOpenLand);
    }

    [Fact]
    public void TreesBehindTheRiverGetTheirColoursWithTheBridgeWhichHasItsOwn()
    {
        // x 100 lies beyond the river and x 50 on the near bank, so before the bridge only the
        // first birch may be pale.
        const string trees = "<birch_1 id='60' x='100' y='30' state='1'/><birch_1 id='61' x='50' y='40' state='1'/>";
        game.Answer($"<field>{trees}</field>");
        game.Settle(() => IsLoaded(60) && IsLoaded(61));
        Assert.Equal((true, false), (IsPale(60), IsPale(61)));
        game.Answer($"<field>{trees}<bridge id='50' x='64' y='26'/></field>");
        game.Settle(() => IsLoaded(50));
        Assert.Equal((false, false, false), (IsPale(50), IsPale(60), IsPale(61)));

        static bool IsLoaded(int id) => GameContext.world.objects.getById(id)!.loaded;
        // The class name is needed because this local function hides the static method of the same
        // name.
        static bool IsPale(int id) => WalkTests.IsPale((Node)GameContext.world.objects.getById(id)!.model!.view.rawData!);
    }

    /// <summary>Also where the farmer could go and stand beside it.</summary>
    [Theory]
    [InlineData(4, "barrel_1_")]
    [InlineData(11, "stone")]
    [InlineData(14, "snowman_1_")]
    public void WhatBelongsToTheLandDoesNotLookLikeSomethingToTake(int place, string thing)
    {
        game.Answer($$"""<location_data value='{"cla":{{place}}}'/>""");
        var current = game.Manager.locationManager.currentLocation;
        // While there is no background model the comparison is null != null, thus false, so this
        // waits both for the model and for its place in the scene.
        game.Settle(() => current.backgroundModel?.view.parent != null);
        var alike = ((Node)current.backgroundModel!.view.rawData!).Children.Where(it => it.Name.StartsWith(thing, StringComparison.Ordinal) && it.WorldPosition.Y > -.2f).ToList();
        // Assert.All passes on an empty list, so a renamed model would go unnoticed without this.
        Assert.NotEmpty(alike);
        Assert.All(alike, it => Assert.True(IsPale(it), $"{it.Name} at {it.WorldPosition}"));
    }

    /// <summary>As softly as the eye likes it: the first steps beyond are still nearly clear.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0, "<bridge id='50' x='64' y='26'/>")]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(4)]
    [InlineData(11)]
    [InlineData(14)]
    [InlineData(21)]
    [InlineData(27)]
    public void GroundPalesWhereNobodyCanGo(int place, string built = "")
    {
        // Corners with open ground within this many tiles are not held to the pale limit, because
        // the haze grows gradually there.
        const int RIM = 4;
        game.Answer($$"""<location_data value='{"cla":{{place}}}'/><field>{{built}}</field>""");
        var current = game.Manager.locationManager.currentLocation;
        game.Settle(() => current.backgroundModel?.view.parent != null);
        HashSet<(int, int)> open = [.. built == "" ? [] : HomeLand.wayOverTheBridge.SelectMany(way => Tiles(way.x, way.y, way.x + way.width, way.y + way.height))];
        // The order of the regions counts: a later one overrides an earlier one on the tiles they
        // share, and a closed region can also take away tiles of the way over the bridge.
        foreach (var region in current.regions)
        {
            var tiles = Tiles(region.left, region.top, region.right, region.bottom);
            if (region.passable) open.UnionWith(tiles);
            else open.ExceptWith(tiles);
        }
        int clear = 0, pale = 0;
        foreach (var land in ((Node)current.backgroundModel!.view.rawData!).Children.OfType<Part>().Where(part => part.Name is "land" or "sand" && part.Mesh != null))
        {
            var thick = land.Materials[0].Get("_Haze");
            foreach (var corner in land.Mesh!.Vertices)
            {
                var at = land.WorldPosition + corner.Position;
                // Floor and not a plain cast, which would put -.5 on tile 0 instead of -1.
                int x = (int)MathF.Floor(at.X), y = (int)MathF.Floor(at.Z);
                // The corner carries two shares of haze in its image coordinates, each scaled by
                // the material, and the thicker one counts. Shares of .5 and .2 with a material of
                // (.8, 1) give .4.
                float haze = MathF.Max(corner.Image.X * thick.X, corner.Image.Y * thick.Y);
                if (open.Contains((x, y)))
                {
                    clear++;
                    Assert.True(haze == 0, $"{at}: {haze}");
                }
                else if (at.Y is > -.2f and < .2f && !open.Overlaps(Tiles(x - RIM, y - RIM, x + RIM + 1, y + RIM + 1)))
                {
                    // Here the whole square of 9 by 9 tiles around the corner is closed and the
                    // ground is nearly level with zero. Other closed corners are not judged.
                    pale++;
                    Assert.True(haze > .3f, $"{at}: {haze}");
                }
            }
        }
        // Shows that both kinds of ground were really met, as the loop would also pass if it found
        // no land.
        Assert.True(clear > 1000 && pale > 1000, $"{clear}, {pale}");

        // Right and far are exclusive: Tiles(0, 0, 2, 1) gives (0, 0) and (1, 0).
        static IEnumerable<(int, int)> Tiles(int left, int near, int right, int far) => from x in Enumerable.Range(left, right - left) from y in Enumerable.Range(near, far - near) select (x, y);
    }

    /// <summary>
    /// Judges by one material: the first of the first part, under "body" where the view has such a
    /// node and otherwise under the view itself.
    /// </summary>
    private static bool IsPale(Node view) => (view.Find("body") ?? view).First<Part>()!.Materials[0].GetNumber("_Haze") > 0;

    [Fact]
    public void HeArrivesInTimeAndFacesHisWay()
    {
        Assert.True(Farmer.moveToPosition(X, Y + 5, Ended));
        Assert.Equal((X, Y + 1), (Farmer.x, Farmer.y)); // he has the next tile at once, and glides there
        game.Run(.5);
        // Tiles have their middle at .5, so he started at Y + .5. Reaching about Y + 3 in half a
        // second makes five tiles a second.
        Assert.InRange(Farmer.view!.z, Y + 2.9f, Y + 3.1f);
        // Adding 360 first turns -90 into 270, so either way of writing the angle passes.
        Assert.Equal(270, (Farmer.view.rotationY + 360) % 360); // towards +y; models look along +x
        Assert.True(Farmer.model!.AnimationPlayer!.currentAnimation!.name is "walk" or "run");
        // 1.1 seconds in all, a little more than the one second that five tiles take.
        game.Run(.6);
        Assert.Equal([$"True {X}:{Y + 5}"], ends);
        Assert.StartsWith("idle", Farmer.model.AnimationPlayer.currentAnimation!.name);
    }

    [Fact]
    public void AnInterruptedWalkReportsOnceAndEndsOnATile()
    {
        Farmer.moveToPosition(X, Y + 5, Ended);
        game.Run(.3);
        Farmer.stop();
        // The report comes at once with the tile he has already taken, although his view still
        // glides to its middle at Y + 2.5.
        Assert.Equal([$"False {X}:{Y + 2}"], ends);
        game.Run(1);
        Assert.Single(ends);
        Assert.Equal(Y + 2.5f, Farmer.view!.z, 3);

        // Asked to go where he is about to be: there is no way, and the walk that it ends did not succeed.
        Farmer.moveToPosition(X, Y + 5, Ended);
        // His x and y already name the tile ahead, so the path is empty and the call returns
        // false. The old walk reports first, then the new one, both without success.
        Assert.False(Farmer.moveToPosition(Farmer.x, Farmer.y, (success, x, y) => ends.Add($"new {success} {x}:{y}"), true));
        game.Run(1);
        Assert.Equal([$"False {X}:{Y + 3}", $"new False {X}:{Y + 3}"], ends[1..]);
    }

    [Fact]
    public void OnWaterHeRowsAndOnLandHeWalksWhateverHeWasSentTo()
    {
        // Water on x 34 to 37; the goal at 35 lies within it and the crate lies on land on the
        // other side of him.
        for (int x = X - 6; x < X - 2; x++) GameContext.world.map.getTileSafe(x, Y)!.waterPassable = true;
        int state = Farmer.state;
        Farmer.moveToPosition(X - 5, Y, Ended);
        game.Run(6);
        Assert.Equal(($"True {X - 5}:{Y}", CharacterObjectBase.STATE_RAWING, state), (ends[^1], Farmer.moveState, Farmer.state));
        Farmer.moveToTarget(GameContext.world.objects.getById(4)!, Ended);
        // x 39 is past the last water tile and still short of the crate, so he must be walking by
        // now and not rowing.
        game.Settle(() => Farmer.x > X - 2);
        Assert.True(Farmer.isMoving);
        Assert.True(Farmer.model!.AnimationPlayer!.currentAnimation!.name is "walk" or "run", Farmer.model.AnimationPlayer.currentAnimation!.name);
        Assert.Equal(state, Farmer.state);
    }

    [Fact]
    public void ALongWayIsCutShortUnlessHeIsStopped()
    {
        Farmer.moveToPosition(X, Y + 30, Ended);
        game.Run(.4);
        Assert.InRange(Farmer.alpha, 0, .3f);
        // He is nearly invisible at this moment, so stopping must both call off the jump and bring
        // him back to full alpha.
        Farmer.stopMove();
        // Longer than the 1.4 seconds in which the uninterrupted walk below arrives, so a jump
        // still pending would show.
        game.Run(1.5);
        Assert.True(Farmer.y < Y + 5); // no jump after the end
        Assert.Equal(1, Farmer.alpha);

        Farmer.moveToPosition(X, Y + 30, Ended);
        // At five tiles a second, thirty tiles would take six seconds. Arriving within 1.4 proves
        // the jump.
        game.Run(1.4);
        Assert.Equal($"True {X}:{Y + 30}", ends[^1]);
    }
}
