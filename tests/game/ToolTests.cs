/*
 * Tests the tools that the player holds: sowing, reaping, tapping, and lifting and moving things.
 * The constructor starts the managers, enters the farm and lays out the same small field for every
 * test: beds 1 to 5, cows 6 and 7 and tree 8. Tests then set a tool on Hand and either call its
 * current action directly or change game.Input and let frames run. When a tool is done, Hand goes
 * back to LarkmoorUserActionSmart, which many tests use as the sign that nothing is held. What the
 * player lacks is collected in wants.
 */
using engine.core.events;
using larkmoor.businesslogic.energy.controllers;
using larkmoor.gameobjects.display;
using larkmoor.world.useractions;

namespace larkmoor.tests;

/// <summary>What the player's hand does to the objects that it passes.</summary>
public sealed class ToolTests : IDisposable
{
    private readonly FarmGame game = new();
    private readonly Wants wants = new();

    public ToolTests()
    {
        game.Manager.initManagers();
        game.GoHome();
        GameContext.enoughResourceInfoHelper = wants;
        (Player.game_coins, Player.level) = (100, 4);
        // The beds lie side by side at x = 21 to 25 and y = 20, with ids in the same order, so a
        // straight swipe passes them all.
        game.Answer("<field>" + string.Concat(Enumerable.Range(1, 5).Select(id => $"<garden_bed id='{id}' x='{20 + id}' y='20'/>"))
            + "<cow id='6' x='30' y='25'/><cow id='7' x='32' y='25'/><tree_1 id='8' x='34' y='25' state='1'/></field>");
    }

    public void Dispose() => game.Dispose();

    private engine.core.social.GameUser Player => game.Manager.userManager.player;
    private LarkmoorWorldUserActionManager Hand => LarkmoorWorldUserActionManager.instance;
    /// <summary>
    /// Looked up anew at each use, so it gives the objects that have these ids at that moment.
    /// </summary>
    private GardenBedBase[] Beds => [.. Enumerable.Range(1, 5).Select(id => (GardenBedBase)At(id))];
    private ObjectBase At(int id) => game.World.objects.getById(id)!;

    /// <summary>The finger goes over the objects, and is lifted.</summary>
    private void Swipe(params ObjectBase[] objects)
    {
        // The pointer has to move first, as a tool ignores objects while the finger is still where
        // it was when the tool was taken. A height of 100 becomes 600, and the next swipe turns it
        // back.
        game.Input.At = (game.Input.At.X, 700 - game.Input.At.Y); // somewhere in the sky
        game.Frame();
        foreach (var obj in objects) Hand.currentAction!.onObjectOver(obj);
        Hand.currentAction!.onMouseUp();
    }

    /// <summary>The first tap asks what is wanted. Who taps once more wants what lies ready, whatever kind of thing it is.</summary>
    [Theory]
    [InlineData("cow", AnimalBase.STATE_PRODUCT_COMPLETED)]
    [InlineData("snail_race", PresentFactory.STATE_REWARD)]
    public void ASecondTapTakesWhatIsReady(string name, int ready)
    {
        game.Answer($"<field><{name} id='9' x='40' y='25' state='{ready}' life_time_value='100000000'/></field>");
        // Without this a description window could take the tap.
        At(9).meta.needShowDecorDescriptionWindow = false;
        Hand.setDefaultAction();
        var hand = (LarkmoorUserActionSmart)Hand.currentAction!;
        hand.processFakeObjectClick(At(9));
        game.Run(.5);
        // Half a second is given so that a wrong reaction to the first tap would have shown
        // itself.
        Assert.Equal(ready, At(9).state);
        hand.processFakeObjectClick(At(9));
        game.Run(10);
        Assert.NotEqual(ready, At(9).state);
    }

    [Fact]
    public void OneSwipeSowsAFieldAndTheNextReapsIt()
    {
        Hand.setSeedToolForClickedObject(Beds[0], ObjectManager.getMetaByName("wheat")!.id);
        // One bed comes twice and a tree is among them. Neither may cost anything: five beds at 2
        // coins each take 100 down to 90.
        Swipe([.. Beds, Beds[1], At(8)]);
        Assert.All(Beds, bed => Assert.True(bed.isGROW));
        Assert.Equal(90, Player.game_coins);
        Assert.IsType<LarkmoorUserActionSmart>(Hand.currentAction);

        // Enough for the wheat to ripen. The frame lets the beds notice the new time before they
        // are reaped.
        GameRoot.current.clock.moveBy(TimeSpan.FromMinutes(3));
        game.Frame();
        Hand.setMultiToolForClickedObject(Beds[0], "sickle", obj => obj.executeSmartAction());
        // Bed 0 is passed again after it was reaped. The sickle must not act on it as an empty
        // bed, which would ask for something and show up in wants.
        Swipe(Beds[0], Beds[1], Beds[2], Beds[0]); // an empty bed is another matter
        Assert.Equal([true, true, true, false, false], Beds.Select(bed => bed.isWait));
        Assert.Empty(wants.Heard);
    }

    [Fact]
    public void TheFingerThatStaysOnTheButtonMeansWhatWasTapped()
    {
        Hand.setSeedToolForClickedObject(Beds[3], ObjectManager.getMetaByName("wheat")!.id);
        // The pointer hasn't moved since the tool was taken, so this bed is passed over, and
        // lifting the finger sows the bed that was tapped.
        Hand.currentAction!.onObjectOver(Beds[1]); // lies under the button
        game.Frame();
        Hand.currentAction.onMouseUp();
        Assert.Equal([3], Beds.Index().Where(bed => bed.Item.isGROW).Select(bed => bed.Index));
    }

    [Fact]
    public void TheFingerMayBeFasterThanTheFrames()
    {
        var camera = game.World.controller.camera;
        // The view is centred before Place is used, since that turns ground into screen positions
        // by the camera as it stands.
        camera.centerCameraOnPos(camera.worldToScreenPoint(new Vec3(22, 0, 20)), 0);
        game.Input.At = Place(19.5f);
        Hand.setSeedToolForClickedObject(Beds[0], ObjectManager.getMetaByName("wheat")!.id);
        // One jump from x = 19.5 to 27.5 within a single frame leaps over all five beds. They are
        // sown only if the tool looks at the way between the two points.
        game.Input.At = Place(27.5f);
        game.Frame();
        Assert.All(Beds, bed => Assert.True(bed.isGROW));

        (float, float) Place(float x)
        {
            var (screenX, screenY, _) = camera.worldToScreenPoint(new Vec3(x, 0, 20.5f));
            return (screenX, screenY);
        }
    }

    [Fact]
    public void SowingEndsWithTheMoney()
    {
        Player.game_coins = 5;
        Hand.setSeedToolForClickedObject(Beds[0], ObjectManager.getMetaByName("wheat")!.id);
        Swipe(Beds);
        // 5 coins pay for two beds at 2 each and leave 1.
        Assert.Equal((2, 1), (Beds.Count(bed => bed.isGROW), Player.game_coins));
        // Needed and owned, in this order. The third bed reports the lack and the sowing ends
        // there, so beds four and five don't report it again.
        Assert.Equal(["coins 2/1"], wants.Heard);
    }

    [Fact]
    public void WhatIsMissingIsHeardAtOnce()
    {
        At(6).executeSmartAction();
        Assert.Equal(["product_cow_feed 1/0"], wants.Heard);
        EnergyManager.instance.energy = 0;
        At(8).executeSmartAction();
        // The earlier want for feed is still in the list, so only the last entry is looked at.
        Assert.Equal("energy 1/0", wants.Heard[^1]);
    }

    [Fact]
    public void TheClickThatEndsAToolIsNoClickForTheNext()
    {
        int clicks = 0;
        // Counts the clicks that reach the field. The first click only puts the sickle away and
        // must not be counted, though the pointer is over a cow.
        GameEventManager.instance.onGameFieldObjectMouseClick += _ => clicks++;
        GameEventManager.instance.dispatchOnGetUserDataLoadUpdate();
        game.Input.Over = At(7);
        Hand.setMultiToolForClickedObject(Beds[0], "sickle", static _ => { });
        Click();
        Assert.Equal((0, typeof(LarkmoorUserActionSmart)), (clicks, Hand.currentAction!.GetType()));
        Click();
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void WhatIsLiftedWhileTheCameraMovesIsInTheHandAtOnce()
    {
        var camera = game.World.controller.camera;
        // The camera is sent off for one second, so it is still under way when the bed is lifted.
        camera.centerCameraOnPos(camera.worldToScreenPoint(new Vec3(30, 0, 40)), 1);
        Assert.True(camera.zooming);
        Hand.setMoveToolAction(Beds[0]);
        Assert.Equal((Beds[0], true), (Hand.dragDropManager.dragObject, camera.zooming));
        // Longer than the movement takes, so the camera has come to rest and the bed must still be
        // held.
        game.Run(1.5);
        Assert.Equal((Beds[0], false), (Hand.dragDropManager.dragObject, camera.zooming));
    }

    [Fact]
    public void WhoPutsAThingDownHasHisFormerViewAgain()
    {
        var camera = game.World.controller.camera;
        camera.updateCameraZooms(null, 4, new Vec3(30, 0, 30));
        var (x, y, z) = camera.getPosition();
        lift();
        // Lifting brings the camera to a height of its own, and putting down has to undo that.
        Assert.Equal(13.4f, camera.getPosition().y, 2);
        putDown();
        var back = camera.getPosition();
        // The three differences are added up and must stay below .1 together, as the camera
        // returns by an animation.
        Assert.Equal((x, y, z), (back.x, back.y, back.z), (a, b) => MathF.Abs(a.x - b.x) + MathF.Abs(a.y - b.y) + MathF.Abs(a.z - b.z) < .1f);
        lift();
        // Zooming by himself while he holds the thing makes the former view void, so putting it
        // down leaves the height he has chosen.
        camera.zoomInToScreenCenter();
        game.Run(1);
        putDown();
        Assert.Equal(8.2f, camera.getPosition().y, 2); // he has chosen another one

        void lift()
        {
            Hand.setMoveToolAction(Beds[0]);
            game.Run(1);
        }

        void putDown()
        {
            Hand.setDefaultAction();
            game.Run(1);
        }
    }

    /// <param name="seconds">For which it was in his hand.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(.05)]
    [InlineData(.1)]
    public void WhoPutsAThingBackAtOnceSeesAsFarAsBefore(double seconds)
    {
        var camera = game.World.controller.camera;
        camera.updateCameraZooms(null, 4, new Vec3(30, 0, 30));
        float height = camera.getPosition().y;
        Hand.setMoveToolAction(Beds[0]);
        game.Run(seconds);
        float near = camera.getPosition().y;
        Hand.setDefaultAction();
        Assert.Equal(near, camera.getPosition().y, 2); // it turns round where it is
        game.Run(1);
        Assert.Equal(height, camera.getPosition().y, 2);
    }

    [Fact]
    public void TwoFingersZoomAndLiftNothing()
    {
        // Set before the field is told, so that cow 9 is created with this class for its display.
        ObjectManager.OBJECT_UI_CLASS_TYPE = typeof(LarkmoorGameObjectUI);
        game.Answer("<field><cow id='9' x='36' y='25'/></field>");
        GameEventManager.instance.dispatchOnGetUserDataLoadUpdate();
        game.Input.isTouchSupported = true;
        game.Input.Over = At(9);
        game.Input.Held = true;
        // One finger rests on the cow for a while before the second arrives, and both then stay
        // for another half second. Neither stretch may end with the cow in the hand.
        game.Run(.35);
        game.Input.Touches.AddRange([new Finger(1, new(500, 360)), new Finger(2, new(700, 360))]);
        game.Run(.5);
        Assert.IsType<LarkmoorUserActionSmart>(Hand.currentAction);
    }

    /// <summary>The server tells the whole farm while he looks for a better place.</summary>
    [Theory]
    [InlineData(30, true)]
    [InlineData(40, false)]
    public void WhatIsInTheHandStaysThereUnlessItIsElsewhere(int x, bool isHeld)
    {
        // It stands at (30, 25). Told at x = 30 it hasn't moved for the server and stays in the
        // hand, at the place it was carried to. Told at x = 40 it is let go and put at (40, 25).
        var cow = At(6);
        game.Settle(() => cow.loaded);
        game.Input.Held = true;
        Hand.setMoveToolAction(cow);
        game.Run(1);
        // The pointer has to move after the lifting, or the cow would still be where it stood and
        // the check of its place would prove nothing.
        game.Input.At = (game.Input.At.X + 200, game.Input.At.Y);
        game.Run(.2);
        var carriedTo = (cow.x, cow.y);
        Assert.NotEqual((30, 25), carriedTo);
        game.Answer($"<field><cow id='6' x='{x}' y='25'/></field>");
        Assert.Equal((isHeld ? cow : null, isHeld ? carriedTo : (x, 25)), (Hand.dragDropManager.dragObject, (cow.x, cow.y)));
    }

    [Fact]
    public void WhatHidesAHeldThingIsGlassUntilItIsPutDown()
    {
        var (cow, tree) = (At(6), At(8));
        // Input.Before names what lies in front of the held thing. When the list changes from the
        // tree to the cow, the tree has to become solid again.
        game.Input.Before = [tree];
        game.Input.Held = true;
        Hand.setMoveToolAction(Beds[0]);
        game.Run(1);
        Assert.Equal((false, true), (cow.stepsBack, tree.stepsBack));
        game.Input.Before = [cow];
        game.Input.At = (game.Input.At.X + 200, game.Input.At.Y);
        game.Run(.2);
        Assert.Equal((true, false), (cow.stepsBack, tree.stepsBack));
        Hand.setDefaultAction();
        // No frame has run since, so putting the thing down must itself make the cow solid.
        Assert.False(cow.stepsBack);
    }

    /// <summary>The server knows of no place but the one where it stood.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatGrowsUpInTheHandStandsWhereItStood(bool byTaps)
    {
        game.Answer("<field><cow_baby id='9' x='36' y='25' state='1' extra_int_data='99' next_tick_time='60000'/></field>");
        var calf = At(9);
        game.Settle(() => calf.loaded);
        game.Input.Held = true;
        // Both ways of carrying a thing are tried, as each is an action of its own and has to let
        // go of the calf.
        Hand.setAction(byTaps ? new LarkmoorUserActionMove(false) : new LarkmoorUserActionMoveTool(), calf);
        game.Run(1);
        game.Input.At = (game.Input.At.X + 200, game.Input.At.Y);
        game.Run(.2);
        Assert.NotEqual((36, 25), (calf.x, calf.y));

        // Two minutes are more than the calf's remaining 60000, so it grows up while it is
        // carried.
        GameRoot.current.clock.moveBy(TimeSpan.FromMinutes(2));
        game.Run(.1);
        // The grown cow is a new object with another number. Single also demands that cows 6 and 7
        // have gone with the field that was told last.
        var cow = game.World.objects.objects.Values.Single(obj => obj.itemName == "cow" && obj.objectDBID != 9);
        Assert.Equal((36, 25), (cow.x, cow.y));
        Assert.IsType<LarkmoorUserActionSmart>(Hand.currentAction);
        Assert.Null(Hand.dragDropManager.dragObject);
    }

    [Fact]
    public void WhatFadesAwayHasLeftItsPlace()
    {
        var (cow, other) = (At(6), At(7));
        game.Settle(() => cow.loaded);
        game.World.removeObject(cow);
        // Asked without a frame in between: the ground is free at once, while the object itself
        // can still be found until it has faded.
        Assert.True(game.World.map.canPlaceObject(other, cow.x, cow.y));
        Assert.Same(cow, game.World.objects.getById(6)); // it is still seen
        game.Run(1);
        Assert.Null(game.World.objects.getById(6));
    }

    /// <summary>
    /// Frames run after the press and again after the release, since input is only noticed in a
    /// frame. The caller sets Input.Over beforehand.
    /// </summary>
    private void Click()
    {
        game.Input.Held = true;
        game.Run(.1);
        game.Input.Held = false;
        game.Run(.1);
    }
}
