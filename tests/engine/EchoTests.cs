using tamvik;

namespace larkmoor.tests;

/// <summary>Who presses once too often does nothing by it.</summary>
public class EchoTests
{
    readonly CanvasScreen screen = new();
    readonly Element window, button;

    public EchoTests()
    {
        screen.Box("shadow", 0, 0, 1280, 720, null, "click");
        window = screen.Box("window", 0, 0, 400, 300);
        button = screen.Box("button", 0, -100, 100, 50, window, "press", "click");
    }

    /// <summary>What becomes of the place after the press, how long the hand waits, and what the second press does.</summary>
    [Theory]
    [InlineData("nothing", .1f, "button press, button click")]
    [InlineData("gone", .1f, "")]
    [InlineData("gone", .6f, "shadow click")]
    [InlineData("covered", .3f, "")]
    [InlineData("covered late", .3f, "")]
    [InlineData("moved up", .3f, "")]
    [InlineData("moved up", .6f, "next click")]
    [InlineData("another", .3f, "")]
    [InlineData("locked for a moment", .1f, "button press, button click")]
    public void OnlyWhatWasThereTakesTheSecondPress(string change, float wait, string heard)
    {
        var next = screen.Box("next", 0, -160, 100, 50, window, "click");
        screen.Click(10, -110);
        screen.Heard();
        if (change == "covered late") screen.Run(1);
        if (change == "gone") window.Active = false;
        if (change.StartsWith("covered", StringComparison.Ordinal)) screen.Box("question", 0, 0, 600, 400, null, "click");
        if (change == "moved up") (button.Active, next.Position) = (false, button.Position);
        if (change == "another") screen.Router.Renew(window);
        if (change == "locked for a moment")
        {
            screen.Canvas.BlocksPointer = false;
            screen.Run(.1f);
            screen.Canvas.BlocksPointer = true;
        }
        screen.Run(wait);
        screen.Click(13, -108); // no hand is quite still
        Assert.Equal(heard, screen.Heard());
    }

    [Fact]
    public void WhoPressesElsewhereMeansIt()
    {
        var next = screen.Box("next", 150, -100, 100, 50, window, "click");
        screen.Click(0, -100);
        button.Active = false;
        screen.Box("new", 0, -100, 100, 50, window, "click");
        screen.Run(.1f);
        screen.Heard();
        screen.Click(150, -100);
        screen.Click(0, -100);
        Assert.Equal("next click, new click", screen.Heard());
    }

    /// <summary>Many bubbles hang over a farm: whoever drags it means none of them.</summary>
    [Theory]
    [InlineData("click", 40, 1, "")]
    [InlineData("click", 5, 0, "bubble click")]
    [InlineData("press", 40, 0, "bubble press")]
    public void ADragThatBeginsOnABubbleMovesTheWorld(string deed, float way, int drags, string heard)
    {
        var world = new CanvasScreen();
        var bubble = world.Box("bubble", 0, 0, 50, 50, null, deed);
        int dragged = 0;
        world.Router.IsOfWorld = node => node == bubble;
        world.Router.DragsWorld += () => dragged++;
        world.Do(InputKind.PointerDown, 0, 0);
        for (int i = 1; i <= 4; i++) world.Do(InputKind.PointerMove, way * i / 4, 0);
        world.Do(InputKind.PointerMove, 0, 0);
        world.Do(InputKind.PointerUp, 0, 0);
        Assert.Equal((drags, heard), (dragged, world.Heard()));
    }

    /// <summary>Beside the farm's buttons lies the farm. A switched-off display object is one that nobody sees.</summary>
    [Fact]
    public void AButtonThatHidesLeavesNoPressToTheWorld()
    {
        var world = new CanvasScreen();
        var button = world.Box("button", 0, 0, 50, 50, null, "click");
        world.Click(0, 0);
        (button.Alpha, button.BlocksPointer) = (0, false);
        world.Run(.1f);
        Assert.True(world.Do(InputKind.PointerDown, 0, 0));
    }

    /// <summary>Whoever gives one thing after another taps as quickly as he likes. A window that opens anew asks something else.</summary>
    [Theory]
    [InlineData(true, "button press, button click")]
    [InlineData(false, "")]
    public void WhatTheWorldOffersAgainTakesEachPress(bool isOfWorld, string heard)
    {
        screen.Router.IsOfWorld = node => isOfWorld && node == button;
        screen.Click(0, -100);
        window.Active = false;
        screen.Run(.05f);
        window.Active = true;
        screen.Run(.05f);
        screen.Heard();
        screen.Click(0, -100);
        Assert.Equal(heard, screen.Heard());
    }

    /// <summary>The world hears nothing of such a press either, but the bubbles over its things belong to it.</summary>
    [Fact]
    public void WhatHangsOverTheWorldIsNoWindow()
    {
        var world = new CanvasScreen();
        world.Click(0, 0);
        var bubble = world.Box("bubble", 0, 0, 50, 50, null, "click");
        world.Router.IsOfWorld = node => node == bubble;
        world.Run(.1f);
        world.Click(0, 0);
        Assert.Equal("bubble click", world.Heard());
        bubble.Active = false;
        world.Run(.1f);
        Assert.True(world.Do(InputKind.PointerDown, 0, 0));
        world.Do(InputKind.PointerUp, 0, 0);
        world.Run(.6f);
        Assert.False(world.Do(InputKind.PointerDown, 0, 0));
    }
}
