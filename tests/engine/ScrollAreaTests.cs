using tamvik;

namespace larkmoor.tests;

public class ScrollAreaTests
{
    readonly CanvasScreen screen = new();
    readonly ScrollArea list;

    public ScrollAreaTests()
    {
        list = screen.Canvas.Add(new ScrollArea { Size = new(200, 300) });
        list.Content.Size = new(200, 1000);
    }

    void Pull(float distance, int steps, bool letGo = true)
    {
        screen.Do(InputKind.PointerDown, 0, 0);
        for (int i = 1; i <= steps; i++)
        {
            screen.Do(InputKind.PointerMove, 0, distance * i / steps);
            screen.Router.Update(1 / 60f);
        }
        if (letGo) screen.Do(InputKind.PointerUp, 0, distance);
    }

    [Fact]
    public void AThrownListGoesOnAndComesToRest()
    {
        Pull(100, 5);
        Assert.Equal(100, list.Offset.Y, 1f);
        screen.Run(5);
        float place = list.Offset.Y;
        Assert.InRange(place, 150, 700);
        screen.Run(1);
        Assert.Equal((place, Vector2.Zero), (list.Offset.Y, list.Velocity));
        list.Inertia = 0;
        Pull(50, 5);
        screen.Run(1);
        Assert.Equal(place + 50, list.Offset.Y, 1f);
    }

    [Theory]
    [InlineData(100, 5)]
    [InlineData(-30, 5)]
    [InlineData(40, 60)]
    [InlineData(900, 3)]
    public void AThrownListOfCardsCutsNoneOfThem(float distance, int steps)
    {
        list.Step = 70;
        Pull(distance, steps);
        screen.Run(1);
        float place = list.Offset.Y;
        Assert.True(place % 70 == 0 || place == list.Range.Most.Y, $"{place}");
        screen.Run(1);
        Assert.Equal(place, list.Offset.Y);
    }

    /// <summary>Fingers on a pad turn the wheel by parts of a notch.</summary>
    [Theory]
    [InlineData(.4f, 0)]
    [InlineData(1.4f, 70)]
    [InlineData(20, 720)]
    public void AListOfCardsThatTheWheelHasMovedCutsNoneOfThem(float turn, float place)
    {
        (list.Step, list.Content.Size) = (70, new(200, 1020));
        screen.Do(InputKind.Wheel, 0, 0, wheel: new(0, -turn));
        screen.Run(2);
        Assert.Equal(place, list.Offset.Y, 1f);
    }

    [Fact]
    public void AThrownListOfCardsThatGetsShorterEndsWithTheLastOne()
    {
        list.Step = 70;
        Pull(300, 3);
        list.Content.Size = new(200, 400);
        screen.Run(2);
        Assert.Equal(100, list.Offset.Y, 1f);
    }

    [Fact]
    public void AListWhoseListenerFailsHoldsUpNoOther()
    {
        var other = screen.Canvas.Add(new ScrollArea { Size = new(200, 300), Position = new(300, 0, 0) });
        other.Content.Size = new(200, 1000);
        int told = 0;
        list.Scrolled += () => told++;
        other.Scrolled += () => throw new InvalidOperationException("broken");
        screen.Run(1);
        Assert.Equal(1, told);
        Assert.Empty(screen.Canvas.Moving);
    }

    /// <summary>A window may close by itself while the player's hand is on it.</summary>
    [Fact]
    public void AListThatGoesWhileItIsPulledIsForgotten()
    {
        Pull(100, 5, letGo: false);
        Assert.NotEmpty(screen.Canvas.Moving);
        list.Destroy();
        screen.Run(1);
        Assert.Empty(screen.Canvas.Moving);
    }

    [Fact]
    public void AListPulledOverItsEndSpringsBack()
    {
        Pull(-120, 10, letGo: false);
        Assert.InRange(list.Offset.Y, -100, -30); // it resists
        screen.Do(InputKind.PointerUp, 0, -120);
        screen.Run(2);
        Assert.Equal(0, list.Offset.Y);
        list.Elastic = false;
        Pull(-120, 10);
        Assert.Equal(0, list.Offset.Y);
    }

    [Theory]
    [InlineData(.005f)]
    [InlineData(.05f)]
    [InlineData(.1f)]
    public void TheWheelGoesEquallyFarAtAnyFrameRate(float frame)
    {
        screen.Do(InputKind.Wheel, 0, 0, wheel: new(0, -5));
        for (float time = 0; time < 1; time += frame) screen.Router.Update(frame);
        Assert.Equal(5 * list.WheelStep, list.Offset.Y, 1f);
        Assert.Equal(0, list.Velocity.Length());
    }

    [Fact]
    public void TheWheelStopsAtTheEnd()
    {
        screen.Do(InputKind.Wheel, 0, 0, wheel: new(0, -2));
        screen.Run(1);
        Assert.Equal(2 * list.WheelStep, list.Offset.Y, 1f);
        for (int i = 0; i < 30; i++) screen.Do(InputKind.Wheel, 0, 0, wheel: new(0, -1));
        screen.Run(1);
        Assert.Equal(700, list.Offset.Y, 1f);

        list.Content.Size = new(200, 400); // fewer goods than before
        screen.Run(1);
        Assert.Equal(100, list.Offset.Y, 1f);
    }

    [Fact]
    public void AShortContentRestsAtItsPivotAndLeavesTheDragToOthers()
    {
        var outer = screen.Canvas.Add(new ScrollArea { Size = new(600, 600) });
        outer.Content.Size = new(600, 2000);
        list.SetParent(outer.Content);
        list.Position = new(0, 700, 0);
        list.Content.Size = new(200, 100);
        list.Content.Pivot = new(0, .5f);
        screen.Run(1);
        Assert.Equal(-100, list.Offset.Y, 1f);
        Pull(60, 5);
        Assert.Equal(-100, list.Offset.Y, 1f);
        Assert.Equal(60, outer.Offset.Y, 1f);
    }

    [Fact]
    public void ABarFollowsAndLeads()
    {
        var bar = screen.Canvas.Add(new ScrollBar { Size = new(20, 300), Position = new(200, 0, 0) });
        var handle = bar.Add(new Element { Size = new(20, 20) });
        bar.Moves = list;
        Assert.Equal(90, handle.Height, .5f);
        Assert.Equal(105, handle.Position.Y, .5f);
        screen.Do(InputKind.PointerDown, 200, 105);
        screen.Do(InputKind.PointerMove, 200, 0);
        screen.Do(InputKind.PointerUp, 200, 0);
        Assert.Equal(350, list.Offset.Y, 1.5f);
        Assert.Equal(0, handle.Position.Y, .5f);
    }
}
