/*
 * Checks single objects on the farm map: how they are read from the server's field, which tiles
 * they hold, how models, animations and effects are loaded and used again, and what the pointer
 * finds. Place sends a field through the game's own answer handling, while Make builds an object
 * from a record of the test's own. Models and effects arrive some frames later, so tests wait with
 * Settle before they look at them, and use Run where something must have time to go wrong.
 * Managers for effects, layers and the scene's owner are shared static state that the tests read
 * or change directly.
 */
using engine.core.actionProcessor;
using engine.core.gameobject.objects;
using engine.core.utils.animations;
using engine.core.world;
using engine.core.world.display.visualEffects;
using tamvik;
using tamvikwrapper.input;
using tamvikwrapper.world.camera;

namespace larkmoor.tests;

/// <summary>Things on the map: where they stand, how they look, and what happens when something is wrong with one.</summary>
public sealed class MapObjectTests : IDisposable
{
    private readonly FarmGame game = new();

    public MapObjectTests()
    {
        game.GoHome();
        game.Answer("<field></field>");
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The answer holds this one element as the whole field, so what the server had placed before
    /// is gone afterwards. The element needs the id 7, or nothing is found to return.
    /// </summary>
    private ObjectBase Place(string element)
    {
        game.Answer($"<field>{element}</field>");
        return game.World.objects.getById(7)!;
    }

    /// <summary>Of a kind that no content knows.</summary>
    private ObjectBase Make(string record)
    {
        // It has a number and is registered, but gets no place here; a test that cares for tiles
        // calls setPosition itself.
        var made = new ObjectBase(0) { meta = new ItemMeta(Json.parse(record)) };
        made.init(7);
        game.World.registerObject(made);
        return made;
    }

    /// <summary>
    /// The tile must exist, as a place outside the map would end in an exception and not in false.
    /// </summary>
    private bool IsOn(int x, int y, ObjectBase obj) => game.World.map.getTileSafe(x, y)!.objects.Contains(obj);

    /// <summary>The pointer passes between the leaves, meets nothing of them, and lands on the grass behind the bed.</summary>
    [Theory]
    [InlineData(GardenBedBase.STATE_COMPLETED, 21.3f, true)]
    [InlineData(GardenBedBase.STATE_COMPLETED, 22.5f, false)]
    [InlineData(GardenBedBase.STATE_WAIT, 21.3f, false)]
    public void WhoPointsBetweenRipeLeavesMeansThem(int state, float behind, bool isMeant)
    {
        var bed = Place($"<garden_bed id='7' x='30' y='20' state='{state}' extra_int_data='{ObjectManager.getMetaByName("wheat")!.id}'/>");
        var land = FlatLand();
        // The ray falls by 1 while it goes 1.6 further back. If it lands at 21.3 it is .5 high
        // over the middle of the bed at 20.5, and 1.25 high if it lands at 22.5. Ripe leaves reach
        // the first height but not the second.
        Vector3 way = Vector3.Normalize(new(0, -1, 1.6f)), ground = new(30.5f, 0, behind);
        // Starts 20 back along the way from the point on the ground, so it is sure to come from
        // above the bed.
        var input = new TamvikUserInputProvider3D(new(new App()), (_, _) => new(ground - way * 20, way), () => land);
        Assert.Equal(isMeant ? bed : null, input.getObjectUnderMousePointer(game.World, true));
        if (isMeant) Assert.True(bed.mouseInfo.globalColisPos is { x: > 30 and < 32, z: > 20 and < 22 });
    }

    /// <summary>
    /// A flat box whose top is at height 0 and which is all that a ray can hit. When a bed is found
    /// over it, that comes from reckoning with the bed's place and state, not from hitting its
    /// model.
    /// </summary>
    private static Node FlatLand()
    {
        var land = new Node("land");
        land.Add(new Node("mouseTrack") { HitShape = new BoxShape(new(new(-99, -1, -99), new(99, 0, 99))) });
        return land;
    }

    /// <summary>Otherwise his farm would tell him of it while he looks at another screen.</summary>
    [Fact]
    public void WhoseHandHasLeftTheWindowPointsAtNothing()
    {
        var bed = Place("<garden_bed id='7' x='30' y='20'/>");
        var (app, land) = (new App(), FlatLand());
        // The ray points straight down on the bed whatever the pointer does, so only the pointer's
        // own position can change the answer.
        var input = new TamvikUserInputProvider3D(new(app), (_, _) => new(new(30.5f, 9, 20.5f), -Vector3.UnitY), () => land);
        Assert.Equal(bed, input.getObjectUnderMousePointer(game.World, true));
        // A negative position lies outside the window, and it counts only once the app has made a
        // step.
        app.Input.Add(new(InputKind.PointerMove) { Position = new(-1, -1) });
        app.Step();
        Assert.Null(input.getObjectUnderMousePointer(game.World, true));
    }

    /// <summary>From their tips down to the soil, at every zoom; beside them lies the soil of the empty bed.</summary>
    [Theory]
    [InlineData("wheat")]
    [InlineData("corn")]
    [InlineData("sunflower")]
    [InlineData("strawberry")]
    public void WhereEarsAreSeenTheyAreMeantAndNotTheEmptyBedBehind(string crop)
    {
        game.Answer($"<field><garden_bed id='7' x='30' y='20' state='{GardenBedBase.STATE_COMPLETED}' extra_int_data='{ObjectManager.getMetaByName(crop)!.id}'/>"
            + string.Concat(new[] { (29, 20), (29, 21), (30, 21), (28, 22) }.Select((at, i) => $"<garden_bed id='{8 + i}' x='{at.Item1}' y='{at.Item2}' state='{GardenBedBase.STATE_WAIT}'/>")) + "</field>");
        // The empty beds get the numbers 8 to 11 in the order of the list, so 11 is the one at
        // (28, 22).
        ObjectBase ripe = game.World.objects.getById(7)!, last = game.World.objects.getById(11)!;
        game.Settle(() => game.World.objects.objects.Values.All(it => it.loaded));
        // The ears move while they grow, and rays cast during that would meet them in other
        // places.
        game.Run(1); // they have come up
        var root = (Node)World3DLayers.root.rawData!;
        var camera = game.World.controller.camera;
        List<Hit> hits = [];
        foreach (int zoom in new[] { 0, 2, 4 })
        {
            camera.centerCameraOnPos(camera.worldToScreenPoint(new Vec3(30, 0, 20)), 0, helpZoomIndex: zoom);
            game.Run(1);
            int seen = 0;
            // Feels its way over an upright plane through the middle of the bed, from the soil to
            // 1.2 above it, in steps of .04 up and .05 aside.
            for (float up = 0; up < 1.2f; up += .04f)
                for (float aside = -.5f; aside <= .5f; aside += .05f)
                {
                    var pixel = MainCamera.instance.toScreen(new(30.5f + aside, up, 20.5f + aside));
                    var ray = MainCamera.instance.rayThrough(pixel.X, pixel.Y);
                    Picker.Cast(root, ray, hits);
                    // Only points where the ripe bed's model is the first object on the ray are
                    // judged. Gaps between the ears and points beside them are passed over.
                    if (hits.Select(hit => ObjectBaseModel.rawDataToObjectBase(hit.Node)).FirstOrDefault(met => met != null) != ripe)
                        continue;
                    seen++;
                    Assert.Equal(ripe, Under(ray));
                }
            // Without the lower limit the test would pass even if no ear had been met at all.
            Assert.InRange(seen, 50, 700);
            // The middle of the empty bed at (28, 22), just above its soil. Caring for the ripe
            // leaves must not take this place from it.
            var soil = MainCamera.instance.toScreen(new(28.5f, .1f, 22.5f));
            Assert.Equal(last, Under(MainCamera.instance.rayThrough(soil.X, soil.Y)));
        }

        // Asks the game's own input with the same ray that was cast directly, so the two answers
        // can be compared.
        ObjectBase? Under(Ray ray) => new TamvikUserInputProvider3D(new(new App()), (_, _) => ray, () => root).getObjectUnderMousePointer(game.World, true);
    }

    /// <summary>They come and go with every trip.</summary>
    [Fact]
    public void AVillagerWhoGoesLeavesNothingBehind()
    {
        var villager = Place("<dog_shaggy id='7' x='32' y='20'/>");
        // His tools come with the model, so he has to be loaded before his going can leave any of
        // them behind.
        game.Settle(() => villager.loaded);
        villager.destroy();
        Assert.DoesNotContain(World3DLayers.tmpInactive3DRoot!.children, left => left.name == "dog_shaggy_tools");
    }

    [Fact]
    public void ThereIsOneTruckWhateverIsAskedFor()
    {
        // The 5 is ignored: type, model and description come out the same for whatever number is
        // given.
        var truck = new PrivateCar(5);
        Assert.Equal((PrivateCar.TYPE_ID, "truck", "type_3d", .2f, "Truck"), (truck.typeId, truck.meta.modelName, truck.meta.modelType, truck.meta.elevation, truck.description));
    }

    [Fact]
    public void OneBadEntryCostsOneObject()
    {
        // A number that is none, a missing place, an unknown kind and a y that can't be read each
        // cost their own entry. The last cow has only an odd skin and stays.
        game.Answer("<field><cow id='x' x='1' y='1'/><cow id='2'/><nonsense id='3' x='1' y='1'/><cow id='4' x='30' y='z'/><cow id='5' x='30' y='20' current_skin='9'/></field>");
        Assert.Equal([5], game.World.objects.objects.Keys.Where(id => id > 0));
    }

    [Fact]
    public void ANumberThatTheServerGaveToSomethingElseIsThat()
    {
        game.Answer("<field><cow id='7' x='30' y='20'/></field>");
        var cow = game.World.objects.getById(7)!;
        // The same number now belongs to another kind, so the cow can't simply be updated. A barn
        // has to take its place, and the cow has to leave its tile.
        game.Answer("<field><barn id='7' x='40' y='20'/></field>");
        Assert.Equal("barn", game.World.objects.getById(7)!.itemName);
        Assert.False(IsOn(30, 20, cow));
    }

    [Fact]
    public void TheServersFieldIsTheWholeField()
    {
        game.Answer("<field><cow id='7' x='30' y='20'/><cow id='8' x='34' y='20'/><cow id='9' x='38' y='20'/></field>");
        ObjectBase gone = game.World.objects.getById(7)!, sold = game.World.objects.getById(8)!;
        game.Settle(() => sold.loaded);
        // Removed with the usual fading, which .1 seconds later is still under way when the server
        // names the cow again.
        game.World.removeObject(sold);
        game.Run(.1);
        // Negative numbers belong to things that aren't from the server's field. A new field must
        // leave their count as it was.
        int places = game.World.objects.objects.Keys.Count(id => id < 0);
        game.Answer("<field><cow id='8' x='34' y='20'/><cow id='9' x='38' y='20'/></field>");
        // Long enough for a removal that wasn't called off to finish and take cow 8 away after
        // all.
        game.Run(2);
        Assert.Equal([8, 9], game.World.objects.objects.Keys.Where(id => id > 0).Order());
        Assert.Equal(places, game.World.objects.objects.Keys.Count(id => id < 0));
        Assert.False(IsOn(30, 20, gone));
        var cow = game.World.objects.getById(8)!;
        Assert.True(IsOn(34, 20, cow));
        // The cow that was fading is fully visible again and no longer on its way out.
        Assert.Equal((1, false), (cow.alpha, cow.inProcessRemoving));
    }

    [Fact]
    public void TreesShedALeafNowAndThen()
    {
        var tree = Place("<apple_tree id='7' x='30' y='20' state='1'/>");
        game.Settle(() => tree.loaded);
        game.World.controller.camera.centerCameraOnObject(tree, 0);
        // The wait itself is the check: it ends only when a leaf effect has been made for the tree
        // in view.
        game.Settle(() => VisualEffectManager.instance.CACHE.ContainsKey("leafs"));
    }

    [Fact]
    public void TilesFollowTheObject()
    {
        var bench = Make("""{"width": 3, "height": 1, "modelType": "type_3d", "rotate": "0,90,180,270"}""");
        var moves = new List<string>();
        bench.onPositionChanged += obj => moves.Add($"{obj.x}:{obj.y}");
        bench.setPosition(30, 20, 0);
        // The same place a second time is no change and must not be reported.
        bench.setPosition(30, 20, 0);
        Assert.Equal(["30:20"], moves);
        // Three wide from x = 30, so it holds the tiles 30, 31 and 32.
        Assert.True(IsOn(32, 20, bench));

        bench.rotate();
        // A quarter turn swaps the sides. It now reaches from y = 20 to 22, and its view stands in
        // the middle: 30 + 1/2 and 20 + 3/2.
        Assert.Equal((1, 3, 90), (bench.fieldWidth, bench.fieldHeight, bench.rotation));
        Assert.False(IsOn(32, 20, bench));
        Assert.True(IsOn(30, 22, bench));
        Assert.Equal((30.5f, 21.5f), (bench.view!.x, bench.view.z));

        bench.savePositionState();
        bench.rotate("180");
        bench.setPosition(40, 25, 0);
        Assert.True(bench.hasPositionChanged);
        // Goes back to the place and turn at the moment of saving, which is 90 and not the 0 it
        // was made with. The tiles have to follow as well.
        bench.restorePositionState();
        Assert.Equal((30, 20, 90, false), (bench.x, bench.y, bench.rotation, bench.hasPositionChanged));
        Assert.True(IsOn(30, 22, bench));
    }

    /// <summary>
    /// With a list the next angle follows, from the last one back to the first, and an angle that
    /// isn't listed leads to the first too. A single "90" changes between 0 and 90, and "s90" leads
    /// from 180 to 90.
    /// </summary>
    [Theory]
    [InlineData("0,90,180,270", 270, 0)]
    [InlineData("0,90,180,270", 45, 0)]
    [InlineData("90", 0, 90)]
    [InlineData("90", 90, 0)]
    [InlineData("s90", 180, 90)]
    public void ARecordSaysHowAThingTurns(string allowed, int from, int to)
    {
        var thing = Make($$"""{"modelType": "type_3d", "rotate": "{{allowed}}"}""");
        thing.setRotation(from);
        thing.rotate();
        Assert.Equal(to, thing.rotation);
    }

    [Fact]
    public void TheLookAskedForLastIsShown()
    {
        var tree = Place("<apple_tree id='7' x='30' y='20' state='1'/>");
        game.Settle(() => tree.loaded);
        // Four looks are asked for without a frame between them, so their models may arrive in any
        // order. Only the last request may decide.
        tree.setState(FruitTreeBase.STATE_COMPLETE);
        tree.setState(FruitTreeBase.STATE_WIZENED);
        tree.setState(FruitTreeBase.STATE_WAIT);
        tree.setState(FruitTreeBase.STATE_COMPLETE);
        game.Settle(() => tree.model!.id.EndsWith("apple_tree_03.fbx", StringComparison.Ordinal));
        // One more second for a model that comes late, which must not push out the right one.
        game.Run(1);
        Assert.EndsWith("apple_tree_03.fbx", tree.model!.id);
        Assert.Equal(tree.view, tree.model.view.parent);
    }

    [Fact]
    public void AMissingLookHurtsNobody()
    {
        var tree = Place("<apple_tree id='7' x='30' y='20' state='1'/>");
        game.Settle(() => tree.loaded);
        var old = tree.model;
        // The record now names a model that doesn't exist, so the next change of state has to fail
        // while loading.
        tree.meta = new ItemMeta(Json.parse("""{"modelName": "nothing", "modelType": "type_3d", "itemName": "apple_tree"}"""));
        tree.setState(FruitTreeBase.STATE_COMPLETE);
        game.Settle(() => game.Frames.Logged.Any(record => record.message.Contains("No model for apple_tree", StringComparison.Ordinal)));
        Assert.Equal(old, tree.model);
        // The same failing look once more: a second try must not take the old model away either.
        tree.setState(FruitTreeBase.STATE_WAIT);
        tree.setState(FruitTreeBase.STATE_COMPLETE);
        game.Run(.5);
        Assert.Equal(old, tree.model);
    }

    [Fact]
    public void ModelsAreUsedAgain()
    {
        var cow = Place("<cow id='7' x='30' y='20'/>");
        game.Settle(() => cow.loaded);
        var model = cow.model!;
        // Without fading, so the model goes back for later use at once and can be checked in the
        // next line.
        game.World.removeObject(cow, false);
        Assert.True(model.destroyed);
        model.release(true); // a second return is none
        var next = Place("<cow id='7' x='35' y='20'/>");
        game.Settle(() => next.loaded);
        Assert.Equal(model, next.model);
        // A used model must point to its new owner, or a click on the second cow would be taken
        // for one on the first.
        Assert.Equal(next, ObjectBaseModel.rawDataToObjectBase(((tamvikwrapper.zephobjects.TamvikWorldZephObject)model.view).colliders![0]));
    }

    [Fact]
    public void ATreeGivesWayToABlowAndStandsUprightAgain()
    {
        game.Answer("<field><tree_1 id='7' x='30' y='20' state='1'/><dog_shaggy id='8' x='32' y='20'/></field>");
        var tree = game.World.objects.getById(7)!;
        game.Settle(() => tree.loaded);
        var blow = GameActions.getAction(Command.PICK)!;
        // The blow needs somebody who strikes, and the dog standing beside the tree serves for
        // that.
        blow.avatar = (CharacterObjectBase)game.World.objects.getById(8)!;
        tree.onBlow(blow);
        float most = 0;
        // One second in small steps, since the greatest lean lies somewhere in the middle and
        // would be missed by looking only at the end.
        for (int frame = 0; frame < 60; frame++)
        {
            game.Frame(1 / 60f);
            most = Math.Max(most, lean());
        }
        Assert.InRange(most, 8, 13);
        Assert.Equal(0, lean(), .01f);

        // Angles may come as 350 or as -10 for the same small lean, and both are folded to 10. The
        // larger of the two tilts counts, so the direction of the blow doesn't matter.
        float lean() => tree.model!.view.getEulerRotation() is var way ? Math.Max(180 - Math.Abs(180 - Math.Abs(way.x)), 180 - Math.Abs(180 - Math.Abs(way.z))) : 0;
    }

    [Fact]
    public void ModelsStayOnTheirLayerHoweverOftenTheyAreUsed()
    {
        // A removed cow's model is used for the next one, so from the second round on this looks
        // at a model that has been put away and fetched again.
        for (int use = 0; use < 4; use++)
        {
            var cow = Place("<cow id='7' x='30' y='20'/>");
            game.Settle(() => cow.loaded);
            Assert.All(cow.model!.view.children.Prepend(cow.model.view), part => Assert.Equal(World3DLayers.GAME_OBJECT, part.getLayer()));
            game.World.removeObject(cow, false);
        }
    }

    [Fact]
    public void AtAFriendsEverybodyIsAlwaysBusy()
    {
        var mill = Place("<mill id='7' x='30' y='50' state='0'/>");
        game.Settle(() => mill.loaded);
        Assert.False(isBusy());
        // From here on the farm belongs to somebody else. The mill's state stays 0, and only
        // playing its animation again lets the new owner count.
        GameContext.gameManager.userManager.sceneOwner = new GameUser("9", new SocialProfile("friend", SocialPlatform.NONE));
        mill.playCurrentStateAnimation();
        Assert.True(isBusy());

        bool isBusy() => mill.model!.AnimationPlayer!.currentAnimation?.name.StartsWith(AnimationNames.WORK, StringComparison.Ordinal) == true;
    }

    [Theory]
    [InlineData("bench", true)]
    [InlineData("sea_chest", true)]
    [InlineData("garden_bed", false)]
    public void AGuestsPointerFindsWhatIsThereToBeSeen(string name, bool isFound)
    {
        // Set before the thing is placed, so that it is made as something on a friend's farm from
        // the start.
        GameContext.gameManager.userManager.sceneOwner = new GameUser("9", new SocialProfile("friend", SocialPlatform.NONE));
        var thing = Place($"<{name} id='7' x='30' y='20' state='0'/>");
        game.Settle(() => thing.loaded);
        game.World.actionManager.setDefaultAction();
        game.World.actionManager.currentAction!.onObjectOver(thing);
        Assert.Equal(isFound, thing.objectUI!.isSelectionDisplayed);
    }

    [Fact]
    public void OnlyWhatThePlayerSeesSproutingSprouts()
    {
        // Already growing when the farm is loaded, so it just stands there. Only the change to
        // ripe, which happens before the player's eyes, plays the sprouting.
        var bed = Place($"<garden_bed id='7' x='30' y='20' state='1' extra_int_data='{ObjectManager.getMetaByName("wheat")!.id}' next_tick_time='100000'/>");
        game.Settle(() => bed.loaded);
        Assert.False(bed.model!.AnimationPlayer!.isPlaying("grow"));
        bed.setState(GardenBedBase.STATE_COMPLETED);
        // The ripe look is another model with its own player, so the animation can be asked for
        // only after the change.
        game.Settle(() => bed.model.id.EndsWith("wheat_2.fbx", StringComparison.Ordinal));
        Assert.True(bed.model.AnimationPlayer!.isPlaying("grow"));
    }

    [Fact]
    public void WhatFellToTheGroundRaisesDustAndStands()
    {
        var cow = Place("<cow id='7' x='30' y='20'/>");
        game.Settle(() => cow.loaded);
        float ground = cow.view!.y;
        ObjectBase? dropped = null;
        // A drop without a lift does nothing, and its callback isn't kept for later: it is still
        // silent half a second after the cow has been lifted.
        cow.drop(obj => dropped = obj); // it wasn't lifted
        cow.lift();
        Assert.Equal(ground + cow.liftOnDragHeight, cow.view.y, 3);
        game.Run(.5);
        Assert.Null(dropped);
        cow.drop(obj => dropped = obj);
        game.Run(.5);
        Assert.Equal(cow, dropped);
        Assert.Equal(ground, cow.view.y, 3);
        cow.lift();
        cow.drop(null);
        // Waits until the fall has begun, as the tween has to be broken off in the middle. The cow
        // must then no longer count as falling, though it never reached the ground.
        game.Settle(() => cow.isLiftTweened);
        ZephTween.killAllOf(cow); // who has somewhere to go doesn't wait until he stands
        Assert.False(cow.isLiftTweened);
    }

    [Fact]
    public void ALampThatIsCarriedTakesItsLightAlong()
    {
        var lamp = Place("<lamp id='7' x='30' y='20'/>");
        // The effect has to be loaded and hang in the scene before its height means anything.
        game.Settle(() => VisualEffectManager.instance.effectsByObject.GetValueOrDefault(lamp) is [{ isLoaded: true, model.parent: not null }]);
        var light = VisualEffectManager.instance.effectsByObject[lamp][0];
        float height = Height();
        lamp.lift();
        Assert.Equal(height, Height(), 3);
        bool isDown = false;
        lamp.drop(_ => isDown = true);
        game.Settle(() => isDown);
        Assert.Equal(height, Height(), 3);

        // Height of the light above the lamp, not above the ground, so it stays the same as long
        // as the light goes along.
        float Height() => light.position.y - lamp.view!.y;
    }

    [Fact]
    public void AnEffectThatWasUsedAgainIsNoLongerItsFirstObjects()
    {
        var effects = VisualEffectManager.instance;
        ObjectBase first = Make("""{"itemName": "first"}"""), next = Make("""{"itemName": "next"}""");
        effects.playEffectAtObjectByName("dust", first, sticky: true);
        var dust = effects.effectsByObject[first][0];
        // Once settled the effect is back in the cache, though the first object still has it in
        // its list. That makes the next call take the same one.
        game.Settle(() => dust.inCache); // it has settled
        effects.playEffectAtObjectByName("dust", next, sticky: true);
        Assert.Same(dust, effects.effectsByObject[next][0]);
        effects.removeAllEffectsFromObject(first);
        // Clearing the first object must leave the dust in the scene, since it now belongs to the
        // second.
        Assert.NotNull(dust.model.parent);
    }

    [Fact]
    public void EffectsStayOnTheirLayerHoweverOftenTheyPlay()
    {
        var cow = Make("""{"itemName": "first"}""");
        HashSet<int> layers = [];
        for (int use = 0; use < 3; use++)
        {
            VisualEffectManager.instance.playEffectAtObjectByName("dust", cow, sticky: true);
            var dust = VisualEffectManager.instance.effectsByObject[cow][0];
            game.Settle(() => dust.inCache);
            // Noted at every use. As a set keeps equal values once, a single entry at the end
            // means that the layer never changed.
            layers.Add(((VisualEffect)dust).particles!.getLayer());
        }
        Assert.Single(layers);
    }

    [Fact]
    public void ProducersAreFoundByWhatTheyGive()
    {
        Assert.Contains("cow", ObjectManager.getAllProducerTypes(ObjectManager.getMetaByName("product_cow_milk")!.id).Select(item => item.itemName));
        Assert.IsType<GardenBedBase>(ObjectManager.getObjectBaseCacheById(ObjectManager.getMetaByName("garden_bed")!.id));
        // Asking twice gives the same object, so whoever changes it changes it for the next one
        // who asks.
        Assert.Same(ObjectManager.getObjectBaseCacheById(20001), ObjectManager.getObjectBaseCacheById(20001));
        Assert.Null(ObjectManager.getClassByName("no_such_class"));
        Assert.Equal("cow_baby", Assert.Single(ObjectManager.getAllBuildingsStages("cow")).itemName);
        // A mill in the fog, found by the flour it would give and not by its own name.
        game.Answer("<field><mill id='8' x='30' y='20' is_fog_object='true'/></field>");
        Assert.Equal(8, Assert.Single(game.World.objects.getFogProducers(ObjectManager.getMetaByName("product_flour")!.id)).objectID);
    }
}
