/*
 * Checks a ScrollbarControl that moves tall content behind a 200 by 200 mask. Make builds the
 * elements, and the tests then press, drag, release and turn the wheel, letting frames pass so
 * that the control can react. Positions are those of element centres, so content of height h can
 * move between -(h - 200) / 2, its start, and the same value above zero, its end.
 */
using engine.core.ui.controls;

namespace larkmoor.tests;

/// <summary>Content behind a mask, moved with the pointer, the wheel and the slider.</summary>
public sealed class ScrollControlTests : IDisposable
{
    private readonly ControlGame game = new();
    private readonly ScrollbarControl area = new();
    private IZephObject content = null!;
    private IZephObject slider = null!;
    private int scrolls;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// For a height of 400 the content moves between -100 and 100. The slider is then 200 × 200 /
    /// 400 = 100 high and moves between 50 and -50, against the content.
    /// </summary>
    private void Make(float height)
    {
        var mask = ControlGame.Element("mask", 200, 200);
        content = ControlGame.Element("content", 200, height);
        mask.addChild(content);
        content.setPosition(0, 0, 0);
        var bar = ControlGame.Element("bar", 20, 200);
        bar.x = 300;
        foreach (string name in (string[])["Back", "Slider"])
        {
            var part = ControlGame.Element(name, 20, 200);
            bar.addChild(part);
            part.setPosition(0, 0, 0);
        }
        slider = bar.findChildByName("Slider")!;
        area.init(content, mask, bar, 8, () => scrolls++);
        area.onContentUpdated();
    }

    [Fact]
    public void ContentFollowsThePointerAndTheSliderFollowsIt()
    {
        Make(400);
        area.setDefaultPosition(Align.UpperCenter);
        Assert.Equal((-100, 50, 100), (content.y, slider.y, slider.height));
        game.PointAt(0, 0);
        game.Press();
        game.PointAt(0, 40);
        game.Game.Frame();
        Assert.Equal((-60, 30), (content.y, slider.y));
        game.PointAt(0, 50);
        // The last frame's 10 units times six carry the content from -60 to 0.
        game.Release(); // thrown: six times as far as in the last frame
        game.Game.Run(2);
        Assert.Equal((0, 0), (content.y, slider.y));
        Assert.True(scrolls > 1, "Who watches the end of a list hears nothing while it glides there.");

        game.PointAt(300, 0);
        game.Press();
        // Pulled far beyond the bar, the slider stops at its end and takes the content to its own
        // end.
        game.PointAt(300, -500);
        game.Game.Frame();
        Assert.Equal((100, -50), (content.y, slider.y));
        game.Release();
        area.destroy();
        Assert.False(slider.active);
    }

    /// <summary>Whoever throws a page and turns to the next one reads that from its start.</summary>
    [Fact]
    public void WhatIsSentToItsStartGlidesNoFurther()
    {
        Make(1000);
        area.setDefaultPosition(Align.UpperCenter);
        game.PointAt(0, -50);
        game.Press();
        game.PointAt(0, 0);
        game.Game.Frame();
        game.PointAt(0, 50);
        game.Release();
        game.Game.Frame();
        // The throw is still gliding here; setting the position must end it, or the content would
        // leave -400 during the next two seconds.
        area.onContentUpdated();
        area.setDefaultPosition(Align.UpperCenter);
        game.Game.Run(2);
        Assert.Equal(-400, content.y);
    }

    /// <summary>He reads in the middle, and below something is added.</summary>
    [Fact]
    public void ALongerListStaysWhereItIsRead()
    {
        Make(1000);
        area.onContentUpdated(-200);
        // Growing by 100 moves the centre 50 down for the same top edge: -200 + 500 and -250 + 550
        // are both 300. The later call without a position must keep that place.
        content.height = 1100;
        area.onContentUpdated(-250);
        Assert.Equal(-250, content.y, 0.01f);
        area.onContentUpdated();
        Assert.Equal(-250, content.y, 0.01f);
    }

    [Fact]
    public void TheWheelMovesItAsFarAsThereIsMore()
    {
        Make(400);
        area.setDefaultPosition(Align.UpperCenter);
        game.PointAt(0, 0);
        // At the start there is nothing above, so neither the content nor the callback moves.
        game.Wheel(1);
        Assert.Equal((-100, 0), (content.y, scrolls));
        game.Wheel(-1);
        Assert.Equal((-84, 42, 1), (content.y, slider.y, scrolls));
        game.Wheel(-100);
        Assert.Equal(100, content.y);
    }

    [Theory]
    [InlineData(100)]
    [InlineData(200)]
    public void WhatFitsStaysInTheMiddleWithoutASlider(float height)
    {
        Make(height);
        Assert.Equal((0, false), (content.y, slider.active));
        game.PointAt(0, 0);
        game.Wheel(-1);
        Assert.Equal(0, content.y);
        game.Press();
        game.PointAt(0, 30);
        game.Game.Frame();
        game.Release();
        game.Game.Run(2);
        Assert.Equal((0, 0), (content.x, content.y));
    }
}
