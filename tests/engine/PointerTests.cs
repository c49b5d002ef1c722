/*
 * Sends pointer input through a CanvasScreen and checks which nodes hear of it. Box makes a node
 * that listens to the events named after its parent, Do and Click send input, and Run lets time
 * pass without any. Heard returns what was noted since it was last called, so each check sees only
 * its own step. Boxes are placed by their middle: one of 200 by 200 at (0, 0) reaches from -100 to
 * 100.
 */
using tamvik;

namespace larkmoor.tests;

public class PointerTests
{
    [Fact]
    public void AClickReachesTheNearestThatListens()
    {
        var screen = new CanvasScreen();
        var card = screen.Box("card", 0, 0, 200, 200, null, "press", "release", "click");
        var button = screen.Box("button", 0, 0, 100, 50, card, "click");
        screen.Box("label", 0, 0, 50, 20, button);

        screen.Click(0, 0);
        // Each kind of event looks for its own listener from the innermost node outwards: the
        // label has none, the button takes the click, and press and release go on to the card.
        Assert.Equal("card press, card release, button click", screen.Heard());
        screen.Click(80, 80);
        Assert.Equal("card press, card release, card click", screen.Heard());
        screen.Do(InputKind.PointerDown, 0, 0);
        screen.Do(InputKind.PointerMove, 80, 80);
        screen.Do(InputKind.PointerUp, 80, 80); // let go elsewhere
        // Press and release fell on different nodes, so no click follows, although the card lies
        // under both places.
        Assert.Equal("card press, card release", screen.Heard());
        Assert.False(screen.Do(InputKind.PointerDown, 300, 0));

        foreach (var kind in new[] { InputKind.PointerDown, InputKind.PointerUp })
            screen.Router.Take(new(kind) { Position = new(640, 360), Button = Button.Right });
        Assert.Equal("", screen.Heard());
    }

    [Fact]
    public void EnterAndLeaveReachEveryNodeThatIsCrossed()
    {
        var screen = new CanvasScreen();
        var card = screen.Box("card", 0, 0, 200, 200, null, "enter", "leave");
        var icon = screen.Box("icon", 0, 0, 50, 50, card, "enter", "leave");
        screen.Do(InputKind.PointerMove, 0, 0);
        // Enter goes to each node on the way, from the outside in, and leave from the inside out;
        // neither stops at the nearest listener.
        Assert.Equal("card enter, icon enter", screen.Heard());
        screen.Do(InputKind.PointerMove, 80, 0);
        Assert.Equal("icon leave", screen.Heard());
        screen.Do(InputKind.PointerMove, 0, 0);
        screen.Heard();

        icon.Active = false; // vanishes under a pointer that rests
        // No input comes here: passing time alone must make the router look again at what lies
        // under the resting pointer.
        screen.Run(.1f);
        Assert.Equal("icon leave", screen.Heard());
        icon.Active = true;
        screen.Run(.1f);
        Assert.Equal("icon enter", screen.Heard());
        card.Position = new(500, 0, 0);
        screen.Run(.1f);
        Assert.Equal("icon leave, card leave", screen.Heard());
    }

    [Fact]
    public void WhatCannotBeSeenCannotBeMet()
    {
        var screen = new CanvasScreen();
        var below = screen.Box("below", 0, 0, 400, 400);
        var above = screen.Box("above", 0, 0, 100, 100);
        var inside = screen.Box("inside", 80, 0, 100, 100, above);
        Node? At(float x) => screen.Canvas.Hit(Vector2.Transform(new(x, 0), screen.Canvas.World));

        // The inner box reaches from 30 to 130, beyond its parent, which ends at 50.
        Assert.Equal((above, inside), (At(0), At(100)));
        above.Clips = true;
        // Clipped by its parent, the inner box can be met only from 30 to 50, so 40 still hits it
        // and 100 falls through.
        Assert.Equal((inside, below), (At(40), At(100)));
        above.Alpha = 0;
        Assert.Equal(below, At(40));
        (above.Alpha, above.BlocksPointer) = (1, false);
        // Not blocking counts for the children too: the inner box also lies at 40, and is passed
        // by.
        Assert.Equal(below, At(40));
        (above.BlocksPointer, above.Rotation) = (true, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI / 4));
        // The corner of the turned square lies 50 * 1.414, about 70.7, from its middle, so -75 is
        // outside and -65 inside.
        Assert.Equal(below, At(-75)); // beyond the corner of the turned square
        Assert.Equal(above, At(-65));
    }

    [Fact]
    public void ADraggedListLetsItsButtonsGo()
    {
        var screen = new CanvasScreen();
        var list = screen.Canvas.Add(new ScrollArea { Size = new(200, 200) });
        list.Content.Size = new(200, 1000);
        screen.Box("button", 100, 400, 200, 200, list.Content, "press", "release", "click");

        screen.Do(InputKind.PointerDown, 0, 0);
        // A move of about 5.4 units is still a click; the 30 below already drag the list.
        screen.Do(InputKind.PointerMove, 2, 5); // a trembling hand
        screen.Do(InputKind.PointerUp, 2, 5);
        Assert.Equal("button press, button release, button click", screen.Heard());
        screen.Do(InputKind.PointerDown, 0, 0);
        screen.Do(InputKind.PointerMove, 0, 30);
        screen.Do(InputKind.PointerMove, 0, 50);
        screen.Do(InputKind.PointerUp, 0, 50);
        // The button still hears a release, so it does not stay pressed, but no click.
        Assert.Equal("button press, button release", screen.Heard());
        // The list follows the pointer over all 50 units, including those before the drag was
        // recognised.
        Assert.Equal(50, list.Offset.Y, 1f);
    }

    [Fact]
    public void SeveralFingersActForThemselves()
    {
        var screen = new CanvasScreen();
        screen.Box("left", -100, 0, 100, 100, null, "press", "click", "leave");
        screen.Box("right", 100, 0, 100, 100, null, "press", "click", "leave");
        screen.Do(InputKind.PointerDown, -100, 0, 1);
        screen.Do(InputKind.PointerDown, 100, 0, 2);
        screen.Do(InputKind.PointerUp, -100, 0, 1);
        screen.Do(InputKind.PointerUp, 100, 0, 2);
        // Each finger keeps its own press, so lifting the first does not cost the second its
        // click. A lifted finger is over nothing any more, and leave follows its click.
        Assert.Equal("left press, right press, left click, left leave, right click, right leave", screen.Heard());
    }

    [Fact]
    public void AListenerThatFailsLeavesNothingPressed()
    {
        using var log = new LogCatcher();
        var screen = new CanvasScreen();
        var button = screen.Box("button", 0, 0, 100, 100, null, "click");
        button.Pointer.Press += _ => throw new InvalidOperationException("broken");
        screen.Click(0, 0);
        // The second click shows that the failure in the first left the router ready for a new
        // press.
        screen.Click(0, 0);
        Assert.Equal("button click, button click", screen.Heard());
    }

    [Fact]
    public void TheWorldIsAskedWhereTheCanvasHasNothing()
    {
        var screen = new CanvasScreen();
        var world = new World();
        screen.Router.Behind.Add(world);
        screen.Box("panel", 0, 0, 100, 100);
        int clicks = 0;
        // This layer answers for any point, so only the order in which the router asks keeps the
        // click on the panel away from it.
        world.Tree.Pointer.Click += _ => clicks++;
        screen.Click(0, 0);
        screen.Click(200, 0);
        Assert.Equal(1, clicks);
        Assert.Equal(world.Tree, screen.Router.Under());
    }

    sealed class World : IPointerLayer
    {
        public readonly Node Tree = new("tree");
        public Node? Hit(Vector2 point) => Tree;
    }
}
