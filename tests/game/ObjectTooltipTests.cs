/*
 * Plays a whole farm with a simulated hand and checks what hangs over objects: seed choices, click
 * tooltips, icon bubbles, name popups, arrows and the move buttons. The constructor lays out the
 * scene that the tests share, with four beds, a cow and a barn. Input goes two ways: MoveTo and
 * Tap set game.Input, which speaks for the pointer over the world, while Press and Release send
 * events through the router to buttons of the tooltips. Nothing happens until game time runs, so
 * the helpers run frames, and the tests then look into the static containers of UIContext.
 */
using engine.core.gameobject.display;
using engine.core.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;
using engine.core.ui.managers;
using engine.core.ui.panel.bases;
using engine.core.world.useractions;
using larkmoor.businesslogic.energy.controllers;
using larkmoor.businesslogic.tutor.controllers;
using larkmoor.gameobjects.display;
using larkmoor.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;
using larkmoor.ui.controls.objectbasetooltips.actiontooltips.cropstooltip;
using larkmoor.utils.animations.actiontooltips;
using larkmoor.world.useractions;
using tamvik;

namespace larkmoor.tests;

/// <summary>What stands over objects when the player's hand comes near them, pressed with a real pointer.</summary>
public sealed class ObjectTooltipTests : IDisposable
{
    private readonly FarmGame game = new();
    private readonly EventRouter router;
    private Vector2 pressed;

    public ObjectTooltipTests()
    {
        router = new EventRouter(TamvikContext.canvas, new App());
        game.Manager.initManagers();
        (game.Manager.userManager.player.game_coins, game.Manager.userManager.player.level) = (1000, 5);
        game.GoHome();
        // The beds 1 to 4 stand side by side at y 20, bed 1 at x 30 and bed 4 at x 33, so a finger
        // can be drawn along them in the order of their ids.
        string beds = string.Concat(Enumerable.Range(0, 4).Select(i => $"<garden_bed id='{i + 1}' x='{30 + i}' y='20'/>"));
        game.Answer($"<field>{beds}<cow id='7' x='30' y='24'/><barn id='8' x='40' y='20'/></field>");
        // The land moves the camera when it arrives.
        game.Settle(() => game.Manager.locationManager.currentLocation.backgroundModel != null && game.World.objects.objects.Values.All(obj => obj.loaded));
        game.World.controller.camera.centerCameraOnObject(Bed(1), 0);
        game.World.controller.setEnabledWorld(true, "defaultInit");
        // Several tests hand currentAction on as not null, so one has to be set before they begin.
        game.World.actionManager.setDefaultAction();
        game.Run(.2);
    }

    public void Dispose() => game.Dispose();

    private GardenBedBase Bed(int id) => (GardenBedBase)game.World.objects.getById(id)!;
    private static LarkmoorGameObjectUI Over(ObjectBase obj) => (LarkmoorGameObjectUI)obj.objectUI!;

    /// <summary>
    /// The object under the pointer is told to the game outright, not found from the position, so
    /// both have to be set together. With null the pointer is over no object and goes to (0, 0).
    /// </summary>
    private void MoveTo(ObjectBase? obj)
    {
        game.Input.Over = obj;
        var (x, y, _) = obj?.view!.getScreenCoords() ?? Vec3.zero;
        game.Input.At = (x, y);
        game.Run(.2); // a jump of the pointer is looked at a little later
    }

    /// <summary>
    /// The hand is down for .05 seconds, short enough for a tap: an object that is held longer gets
    /// lifted, as WhatIsHeldLongEnoughIsInTheHand shows.
    /// </summary>
    private void Tap(ObjectBase obj)
    {
        MoveTo(obj);
        game.Input.Held = true;
        game.Run(.05);
        game.Input.Held = false;
        game.Run(.05);
    }

    /// <summary>
    /// Leaves the pointer down, so a test can look at what the press alone does, or call Release to
    /// finish the click.
    /// </summary>
    private void Press(string element)
    {
        var found = Find(element);
        game.Run(.3); // it has sprung open
        var (x, y, _) = found.getWorldPosition();
        // Elements count y from the bottom, the router from the top of a screen 720 high: a button
        // at y 100 is pressed at 620.
        pressed = new(x, 720 - y);
        Assert.True(router.Take(new(InputKind.PointerMove) { Position = pressed }), "nothing there takes the pointer");
        router.Take(new(InputKind.PointerDown) { Position = pressed });
    }

    /// <summary>
    /// Lets go at the point that Press has stored, so a Press has to come before it.
    /// </summary>
    private void Release() => router.Take(new(InputKind.PointerUp) { Position = pressed });

    /// <summary>
    /// The name is looked up anew while the game runs, because a layout may not be there yet in the
    /// first frame. An element that exists but is inactive isn't accepted, so a button that should
    /// be hidden has to be fetched another way.
    /// </summary>
    private IZephObject Find(string element)
    {
        IZephObject? found = null;
        game.Settle(() => (found = UIContext.tooltips.findChildByName(element)) is { active: true });
        return found!;
    }

    [Fact]
    public void OneFingerPlantsAWholeRow()
    {
        Tap(Bed(1));
        Press("crop_1");
        // Release hasn't been called: the seeds must vanish at the press itself, or they would be
        // in the way of the finger that goes on to the beds.
        Assert.False(Over(Bed(1)).isCropsTooltipDisplayed);
        // The router has had its press, but the world reads game.Input, so the same finger is put
        // down there as well. It then passes the beds 1 to 3 without being lifted, and bed 4,
        // which it doesn't reach, must stay empty.
        game.Input.Held = true;
        MoveTo(null); // the finger is on the button still
        for (int i = 1; i <= 3; i++)
            MoveTo(Bed(i));
        game.Input.Held = false;
        game.Run(.1);
        Assert.Equal([true, true, true, false], Enumerable.Range(1, 4).Select(i => Bed(i).isGROW));
        Assert.Equal("wheat", Bed(3).plant!.itemName);
    }

    [Theory]
    [InlineData(1260, 400)]
    [InlineData(640, 690)]
    public void EveryChoiceIsOnTheScreen(float right, float up)
    {
        // The ground point under a screen point comes back as x and the third part. The casts cut
        // it to whole cells, so the bed stands near the wanted point, close to the right edge in
        // one case and to the upper edge in the other.
        var (x, _, y) = game.World.controller.camera.screenToCameraView(right, up);
        Bed(1).setPosition((int)x, (int)y, 0, force: true);
        Tap(Bed(1));
        Find("crop_3");
        game.Run(.3);
        for (int i = 1; i <= 3; i++)
        {
            var (cropX, cropY, _) = Find($"crop_{i}").getWorldPosition();
            Assert.InRange(cropX, 60, 1220); // its whole card
            Assert.InRange(cropY, 60, 590); // below the counters
        }
    }

    [Fact]
    public void OnlyOneThingAtATimeStandsOverAnObject()
    {
        var cow = game.World.objects.getById(7)!;
        Over(cow).showIconsTooltip(null);
        Find("Ask");
        // The newest bubble is the last child, so this is the one that showIconsTooltip has just
        // brought.
        Assert.True(UIContext.staticsTooltips.children[^1].active);
        Tap(cow);
        Find("action_1");
        Assert.True(Over(cow).isClickTooltipDisplayed);
        game.Run(1);
        Assert.DoesNotContain(UIContext.staticsTooltips.children, bubble => bubble.active);

        // The object goes, and with it all that hung over it.
        game.World.removeObject(cow, false);
        // Empty is stricter than inactive here: what belonged to a removed object has to leave the
        // containers, while above it was enough that the icons were hidden.
        Assert.Empty(UIContext.actionTooltips.children);
        Assert.Empty(UIContext.staticsTooltips.children);
    }

    [Fact]
    public void TheRingIsEmptyWheneverItBegins()
    {
        var barn = game.World.objects.getById(8)!;
        Hold();
        var ring = (IImageZephObject)Find("progress_image");
        game.Settle(() => ring.ringAmount == 1);
        // The ring has just run full in its .2 seconds. It is hidden and shown again with no frame
        // between, so the 0 has to be set by showing it and can't come from the first step of its
        // animation.
        Over(barn).hideHoldTooltip();
        Hold();
        Assert.Equal(0, ring.ringAmount);

        void Hold() => Over(barn).showHoldTooltip(game.World.actionManager.currentAction!, .2f, () => { });
    }

    [Fact]
    public void OneOfAHerdSpeaksForAllAndWhoeverIsPointedAtForHimself()
    {
        // Twelve cows stand close together in four columns and three rows: the one with i = 5 gets
        // id 25 and stands at x 31, y 21.
        game.Answer("<field>" + string.Concat(Enumerable.Range(0, 12).Select(i => $"<cow id='{i + 20}' x='{30 + i % 4}' y='{20 + i / 4}'/>")) + "</field>");
        var herd = Enumerable.Range(20, 12).Select(id => game.World.objects.getById(id)!).ToList();
        game.Settle(() => herd.TrueForAll(cow => cow.loaded));
        game.World.controller.camera.centerCameraOnObject(herd[1], 0);
        herd.ForEach(cow => Over(cow).showIconsTooltip(null));
        // Shown without an action, the cows share their bubbles, so some speak and some don't.
        // With the current action handed in, all twelve must speak for themselves, and hiding that
        // again must bring back the sharing.
        game.Settle(() => Speaking() is > 0 and < 12);
        int before = Speaking();
        herd.ForEach(cow => Over(cow).showIconsTooltip(game.World.actionManager.currentAction));
        herd.ForEach(cow => cow.updateUI());
        game.Settle(() => Speaking() == 12);
        Assert.InRange(before, 1, 11);
        herd.ForEach(cow => Over(cow).hideIconsTooltip());
        game.Settle(() => Speaking() is > 0 and < 12);

        // A bubble can be active while its parts are all hidden, and then it says nothing. So at
        // least one active part is asked for as well.
        static int Speaking() => UIContext.staticsTooltips.children.Count(bubble => bubble.active && bubble.children.Any(part => part.active));
    }

    [Fact]
    public void AChoiceWhoseLayoutWasLostComesAtTheNextTap()
    {
        var builder = new ForgetfulBuilder();
        // The builder has to be in place before the first tap, because that tap's layout is the
        // one to be lost. The check of hasLost then proves that the tap did ask for one.
        GameContext.windowsManager.guiBuildManager = builder;
        Tap(Bed(1));
        Assert.True(builder.hasLost);
        Tap(Bed(2));
        Find("crop_1");
    }

    /// <summary>The first layout never arrives.</summary>
    private sealed class ForgetfulBuilder : GuiBuildManager
    {
        public bool hasLost { get; private set; }

        public override void loadGuiView(string name, string guiPath, Action<IZephObject>? onSuccess, Action? onError = null)
        {
            if (hasLost)
                base.loadGuiView(name, guiPath, onSuccess, onError);
            else
                onError?.Invoke();
            // Set after the callbacks have run, so a load that is tried again from within onError
            // is lost, too. Later calls go to the base class.
            hasLost = true;
        }
    }

    [Fact]
    public void WhatHasBegunIsCalledOffOneByOne()
    {
        Tap(Bed(1));
        Find("crop_1");
        // callOff tells whether there was something to call off. The open seeds are one such step
        // and the move tool is another, and after each of them a second call must find nothing
        // left.
        Assert.True(CallOff());
        Assert.False(Over(Bed(1)).isCropsTooltipDisplayed);
        Assert.False(CallOff());
        game.World.actionManager.setAction(new LarkmoorUserActionMoveTool(), Bed(1));
        Assert.True(CallOff());
        Assert.False(CallOff());

        // The action is read anew at each call, since setAction puts another one in place between
        // them.
        bool CallOff() => game.World.actionManager.currentAction!.callOff();
    }

    [Fact]
    public void WhatStepsBackIsSilentMeanwhile()
    {
        // Speaks looks at all bubbles and not at the tree's alone, so a cow with a bubble of her
        // own would spoil the wait for silence.
        game.World.removeObject(game.World.objects.getById(7)!, false); // the hungry cow
        game.Answer("<field><apple_tree id='30' x='30' y='28' state='1'/></field>");
        var tree = game.World.objects.getById(30)!;
        game.Settle(() => tree.loaded);
        Over(tree).showIconsTooltip(null);
        game.Settle(Speaks);
        game.World.hideAllHighObjects();
        game.Settle(() => !Speaks());
        // The icons aren't asked for again: the bubble that was hidden has to come back by itself.
        game.World.showAllHighObjects();
        game.Settle(Speaks);

        static bool Speaks() => UIContext.staticsTooltips.children.Any(bubble => bubble.active);
    }

    /// <summary>What is done on the farm meanwhile is never sent.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ALessonThatClosesTheFarmClosesItsBubbles(bool isLesson)
    {
        EnergyManager.instance.energy = 20;
        game.World.removeObject(game.World.objects.getById(7)!, false); // the hungry cow
        game.Answer("<field><apple_tree id='30' x='30' y='28' state='3'/></field>");
        var tree = (FruitTreeBase)game.World.objects.getById(30)!;
        game.Settle(() => tree.loaded);
        Over(tree).showIconsTooltip(null);
        // The lesson begins when the bubble is already there. Press still needs an active icon
        // that takes the pointer, so in both cases the click lands, and the tree alone shows the
        // difference: it stays completed in the lesson and is harvested without it.
        if (isLesson) TutorStage.instance.set(Bars.Home);
        Press("icon_1");
        Release();
        game.Run(1);
        Assert.Equal(isLesson, tree.isCompleted);
    }

    [Fact]
    public void WhatLiesUnderThePointerSaysWhatItIs()
    {
        MoveTo(Bed(1));
        game.Settle(() => Says(GameContext.text["garden_bed_ready"]));
        MoveTo(game.World.objects.getById(7)!);
        // The descriptor's header can end in white space that the popup doesn't show, hence
        // TrimEnd before the exact comparison in Says.
        game.Settle(() => Says(game.World.objects.getById(7)!.getPopupDescriptor().headerText.TrimEnd()));
        Tap(Bed(1));
        Find("crop_1");
        game.Run(1);
        // The pointer is still over the bed and a whole second has passed, time enough for the
        // name to come, yet it must stay away while the seeds are open.
        Assert.False(Says(GameContext.text["garden_bed_ready"]));
        MoveTo(null);
        Assert.DoesNotContain(UIContext.staticsTooltips.children, part => part.name == "ObjectBasePopupViewRoot");
    }

    [Fact]
    public void NothingCoversWhatWasJustDoneUntilThePointerMovesOn()
    {
        var cow = game.World.objects.getById(7)!;
        string itsName = cow.getPopupDescriptor().headerText.TrimEnd();
        MoveTo(cow);
        game.Input.Over = null; // a window, and its button that was clicked
        game.Input.Held = true;
        game.Run(.1);
        game.Input.Held = false;
        game.Run(.1);
        game.Input.Over = cow;
        var (x, y) = game.Input.At;
        // Both distances count from the first x, so the pointer goes 0, 5 and then 9 pixels away
        // from where the click was. Up to 5 it counts as resting, and the name must not come even
        // after a second; at 9 it has moved on.
        foreach (int nudge in (int[])[0, 5])
        {
            game.Input.At = (x + nudge, y);
            game.Run(1);
            Assert.False(Says(itsName));
        }
        game.Input.At = (x + 9, y);
        game.Settle(() => Says(itsName));
    }

    /// <summary>
    /// A bottom panel without a layout of its own: guiPath is null and the unfolded part is an
    /// empty element. Folding moves nothing and is merely noted, so a test can ask whether it was
    /// requested.
    /// </summary>
    private sealed class Strip() : HUDPanel("Strip")
    {
        public override string? guiPath => null;
        public override IZephObject unfolded { get; } = GameContext.gameObjectProvider.createUIEmpty("Friends");
        public bool IsFolded { get; private set; }

        public override bool fold() => IsFolded = true;

        protected override void initPanel()
        {
        }
    }

    private static Strip Unfold()
    {
        var strip = new Strip();
        (strip.unfolded.width, strip.unfolded.height) = (760, 196);
        UIContext.gui.addChild(strip.unfolded);
        // The position is the middle of the strip. With 760 by 196 it covers x from 506 to 1266
        // and y from 124 to 320, and the numbers in the tests below rest on this.
        strip.unfolded.setWorldPosition(886, 222, 0);
        // Announces the strip as the panel at the bottom, which is how tooltips get to know of it.
        UIContext.currentBottomHUD = strip;
        return strip;
    }

    [Theory]
    [InlineData(700, 150, true)]
    [InlineData(300, 400, false)]
    public void FriendsMakeRoomForTheSeedsThatTheyWouldHide(float right, float up, bool isFolded)
    {
        var strip = Unfold();
        var (x, _, y) = game.World.controller.camera.screenToCameraView(right, up);
        Bed(1).setPosition((int)x, (int)y, 0, force: true);
        Tap(Bed(1));
        Find("crop_1");
        Assert.Equal(isFolded, strip.IsFolded);
    }

    /// <summary>On a neighbour's farm the strip of friends leaves room below it, too.</summary>
    [Theory]
    [InlineData(340)]
    [InlineData(100)]
    public void WhatIsUnfoldedCoversNoWordOfIt(int pointer)
    {
        Unfold();
        var cow = game.World.objects.getById(7)!;
        MoveTo(cow);
        // The pointer is put 20 above the strip's upper edge or 24 below its lower one, while the
        // cow stays the object under it.
        game.Input.At = (900, pointer);
        game.Settle(() => Says(cow.getPopupDescriptor().headerText.TrimEnd()));
        var bubble = UIContext.staticsTooltips.children.First(part => part.name == "ObjectBasePopupViewRoot");
        // The popup hangs down from its position, so the bottom is found by taking off the height
        // of its background. It must lie wholly above 320, or between the screen's lower edge and
        // 124.
        float top = bubble.getWorldPosition().y, bottom = top - bubble.findChildByName("hud_tooltip_bg")!.height;
        Assert.True(bottom >= 320 || (bottom >= 0 && top <= 124), $"{bottom} to {top}");
    }

    /// <summary>
    /// An active popup may still be parked far above the screen, so its height is checked, too. A
    /// popup without a header text gives null and doesn't match.
    /// </summary>
    private static bool Says(string header) => UIContext.staticsTooltips.children.Any(
        part => part is { name: "ObjectBasePopupViewRoot", active: true, y: < 4000 }
            && (part.findChildByName("TextFieldHeader") as ITextFieldZephObject)?.text == header);

    [Fact]
    public void TheArrowGoesWithTheRestWhileTheCameraFlies()
    {
        var barn = game.World.objects.getById(8)!;
        Over(barn).showPointArrow();
        // The arrow was added last, so it is the last child.
        var arrow = UIContext.staticsScene.children[^1];
        game.Settle(() => arrow.y is > -1000 and < 1000);
        GameContext.gameObjectUIController.hideAllForUpdate();
        game.Run(.3);
        // The arrow is put away by being moved far below the screen and not by being switched off.
        // It has to be back directly after updateUIItemsPositions, with no frame run between.
        Assert.True(arrow.y < -10_000, $"{arrow.y}");
        GameContext.gameObjectUIController.updateUIItemsPositions();
        Assert.InRange(arrow.y, -1000, 1000);
    }

    [Fact]
    public void WhatHangsOverAWalkerGlidesAlong()
    {
        game.Answer("<field><dog_shaggy id='30' state='1' life_time_value='99999999'/></field>");
        var dog = (PetAnimalBase)game.World.objects.getById(30)!;
        game.Settle(() => dog.loaded);
        Over(dog).showClickTooltip(game.World.actionManager.currentAction!, (_, _) => { });
        var bubble = UIContext.actionTooltips.children[^1];
        game.Settle(() => bubble is { active: true, x: > 0 });
        Assert.True(dog.moveToPosition(dog.x + 6, dog.y, null, true));
        // The walk gets going before the frames are compared. After that the bubble has to move in
        // each of the 20 frames, and a single one in which it stands still fails the test, so the
        // way of six cells has to last that long.
        game.Run(.2);
        for (int i = 0; i < 20; i++)
        {
            float before = bubble.x;
            game.Frame();
            Assert.NotEqual(before, bubble.x);
        }
    }

    [Fact]
    public void TheArrowStandsBackWhileSeedsAreChosen()
    {
        Over(Bed(1)).showPointArrow();
        var arrow = UIContext.staticsScene.children[^1];
        Over(Bed(1)).showCropsTooltip(game.World.actionManager.currentAction!, (_, _) => { });
        // No frame is run between the calls and the checks, so showing and hiding the seeds must
        // switch the arrow at once.
        Assert.False(arrow.active);
        Over(Bed(1)).hideCropsTooltip();
        Assert.True(arrow.active);
    }

    [Fact]
    public void WhatIsHeldLongEnoughIsInTheHand()
    {
        var barn = game.World.objects.getById(8)!;
        MoveTo(barn);
        game.Input.Held = true;
        game.Settle(() => barn.isLifted);
        // The hand stays down while the pointer goes 200 to the right, and the lifted barn has to
        // leave its cell (40, 20) with it. Letting go doesn't settle the matter: the move tooltip
        // asks, and its cancel button has to bring the barn back to that very cell.
        game.Input.At = (game.Input.At.X + 200, game.Input.At.Y);
        game.Run(.2);
        Assert.NotEqual((40, 20), (barn.x, barn.y));
        game.Input.Held = false;
        game.Settle(() => Over(barn).isMoveTooltipDisplayed);
        Press("button_cancel");
        Release();
        game.Run(1);
        Assert.Equal((40, 20), (barn.x, barn.y));
        Assert.False(Over(barn).isMoveTooltipDisplayed);
    }

    [Fact]
    public void ButtonsFloatBackIntoTheObjectAndOutAgain()
    {
        var tooltip = new ObjectBaseClickTooltip();
        tooltip.show(game.World.objects.getById(7)!, null);
        var button = Find("action_1");
        // Noted before the hiding animation draws the button into the object. The showing
        // animation must bring it back to exactly this place.
        var place = button.getPosition();
        bool isOver = false;
        new ClickTooltipHideAnimation(tooltip, () => isOver = true).start();
        game.Settle(() => isOver);
        Assert.Equal((0, 0), (button.scaleX, tooltip.bars.scaleX));

        // The flag is still true from the first animation, and without this the next wait would be
        // over before the buttons are out again.
        isOver = false;
        new ClickTooltipShowAnimation(tooltip, () => isOver = true).start();
        game.Settle(() => isOver);
        Assert.Equal((1, 1, place), (button.scaleX, tooltip.bars.scaleX, button.getPosition()));
    }

    /// <summary>The fifteen dots share more than fifteen pages.</summary>
    [Fact]
    public void EveryCropCanBeTurnedTo()
    {
        var tooltip = new ManyCrops();
        tooltip.show(Bed(1), null);
        // With three crops to a page, 48 crops make 16 pages, so 15 presses lead from the first to
        // the last.
        for (int page = 1; page < 16; page++)
        {
            Press("button_right");
            Release();
        }
        // The button is looked up beside a visible crop, because Find waits for active elements
        // and this one has to be inactive on the last page.
        Assert.False(Find("crop_1").parent!.findChildByName("button_right")!.active);
        // With 48 crops on 15 dots a dot has to stand for four, which leaves 12 in use. The last
        // page holds the crops 46 to 48, and these belong to dot 12.
        Assert.Equal(Find("page_12").x, Find("current_page").x); // each stands for four crops
    }

    private sealed class ManyCrops : ObjectBaseCropsTooltip
    {
        protected override void updateList() => offer(Enumerable.Repeat(describe(ObjectManager.getMetaByName("wheat")!, ObjectManager.getMetaByName("wheat")!), 48));
    }

    /// <summary>With nothing to count there is still a bar: a counter's is empty, a timer's full.</summary>
    [Theory]
    [InlineData(ObjectBaseClickTooltipIndicatorType.Count, 0, 0, 0)]
    [InlineData(ObjectBaseClickTooltipIndicatorType.Count, 3, 10, .3)]
    [InlineData(ObjectBaseClickTooltipIndicatorType.Time, 0, 0, 1)]
    [InlineData(ObjectBaseClickTooltipIndicatorType.Time, 300, 600, .5)]
    public void ABarShowsHowFarItIs(ObjectBaseClickTooltipIndicatorType type, long current, long total, float part)
    {
        var tooltip = new ObjectBaseClickTooltip();
        // A counter at 1 of 1 gives the full width, and the other widths are measured against it,
        // the timer's as well: 3 of 10 must come out as .3 of it, and 300 of 600 as .5.
        float full = Width(ObjectBaseClickTooltipIndicatorType.Count, 1, 1);
        Assert.Equal(part, Width(type, current, total) / full, 2);

        float Width(ObjectBaseClickTooltipIndicatorType type, long current, long total)
        {
            tooltip.show(new Counted(new(current, total, type, "", null, null, null)), null);
            var bar = Find(type == ObjectBaseClickTooltipIndicatorType.Count ? "CountIndicator" : "TimerIndicator").findChildByName("BarImage")!;
            tooltip.hide();
            // Read after the tooltip was hidden, so the test relies on hide leaving the bar's own
            // active flag and width as they were. A bar that is switched off counts as empty.
            return bar.active ? bar.width : 0;
        }
    }

    /// <summary>
    /// Takes the barn's id to have valid data, and offers no buttons but the one bar that it was
    /// given. Its objectUI is made anew at each reading, so nothing can be kept in it from one
    /// reading to the next.
    /// </summary>
    private sealed class Counted(ObjectBaseClickTooltipIndicatorDescriptor bar) : ObjectBase(ObjectManager.getMetaByName("barn")!.id)
    {
        public override GameObjectUI objectUI => new LarkmoorGameObjectUI(this);
        public override ObjectBaseClickTooltipDescriptor getClickTooltipDescriptor(UserActionBase? userAction) => new([], bar);
    }
}
