/*
 * Tests how ImageItem hands released pictures out again, and where a PointArrow stands and how
 * long it lives. Show releases the current item and asks for one with the given address. Downloads
 * wait in game.Files until a test delivers or refuses them, so the test decides when a picture is
 * ready. Game time, too, moves only when a test runs it.
 */
using engine.core.ui.controls;
using engine.core.ui.controls.pointarrow;
using tamvik;
using tamvikwrapper.zephobjects;

namespace larkmoor.tests;

/// <summary>Pictures that are given back and shown again, and the pointers made of them.</summary>
public sealed class PictureTests : IDisposable
{
    private readonly ControlGame game = new();
    private readonly IZephObject cell = ControlGame.Element();

    public void Dispose() => game.Dispose();

    private ImageItem? Show(ImageItem? current, string url, Action<ImageItem>? ready = null, Action<string>? failed = null) =>
        ImageItem.CreateIfNeedAndOldDestroy(current, url, 50, 50, cell, false, ready, failed);

    private static Look LookOf(ImageItem item) => ((TamvikImageZephObject)item.getRawImage!).image.Look;

    [Fact]
    public void APictureShownBeforeComesBackAtOnceAndPlain()
    {
        var hen = Show(null, "hen")!;
        hen.applyGreyFilter();
        // Filter and outline are set before the picture has arrived, so the item has to remember
        // them and apply them on delivery.
        hen.addOutline("#FF0000", 1, 1);
        game.Deliver();
        Assert.Equal(Look.Grey, LookOf(hen));
        hen.getRawImage!.color = "#FF0000FF";
        hen.getRawImage.applyColorFilter(0x808080);
        int clicks = 0;
        // Two listeners make one click count 2. The count must still be 2 after the click at the
        // end, which shows that a reused item has dropped its old listeners.
        hen.onClick += (_, _, _) => clicks++;
        hen.onClickClean += (_, _, _) => clicks++;
        game.Click(0, 0);
        Assert.Equal(2, clicks);

        var cow = Show(hen, "cow");
        bool isReady = false;
        // Nothing is delivered after this call, so the ready callback has to run from the picture
        // that is already loaded. The list of asked files confirms it: "hen" is in it once.
        var again = Show(cow, "hen", _ => isReady = true)!;
        Assert.Same(hen, again);
        Assert.True(isReady);
        Assert.Equal(["hen", "cow"], game.Files.Asked);
        var picture = ((TamvikImageZephObject)again.getRawImage!).image;
        // Grey look, outline, colour and filter were all changed above; a reused item that kept
        // one of them would show it in its next place.
        Assert.Equal((Look.Plain, null, "#FFFFFFFF"), (picture.Look, picture.Outline, again.getRawImage!.color.ToUpperInvariant()));
        Assert.Equal(Color.White, picture.Filter);
        game.Click(0, 0);
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void WhoeverListensAgainHearsAClickOnce()
    {
        var hen = Show(null, "hen")!;
        game.Deliver();
        int clicks = 0;
        void count(IZephObject clicked, float x, float y) => clicks++;
        hen.onClickClean += count;
        // If removing a listener failed to unhook it, adding it again would make one click count
        // 2.
        hen.onClickClean -= count;
        hen.onClickClean += count;
        game.Click(0, 0);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void AnItemIsGivenBackOnce()
    {
        var first = Show(null, "hen")!;
        first.destroy(false);
        // If the second release stored the item again, the next two requests for "hen" would both
        // get the same object.
        first.destroy(false);
        Assert.NotSame(Show(null, "hen"), Show(null, "hen"));
        // Whoever kept a released one gets another.
        var other = Show(null, "cow")!;
        other.destroy(true);
        Assert.False(other.active);
        // The current item passed in here has already been released, and the call must still
        // return an active one.
        Assert.True(Show(other, "cow")!.active);
    }

    [Fact]
    public void APlaceWithoutAnAddressIsEmpty()
    {
        ImageItem? held = null;
        ImageItem.show(ref held, "hen", 50, 50, cell);
        var hen = held!;
        // A null address releases the item, clears the caller's reference and empties the cell.
        // The released item is then good for the next "hen".
        ImageItem.show(ref held, null, 50, 50, cell);
        Assert.Null(held);
        Assert.Empty(cell.children);
        ImageItem.show(ref held, "hen", 50, 50, cell);
        Assert.Same(hen, held);
    }

    [Fact]
    public void AMissingPictureIsAskedForAgainAndNeverKept()
    {
        string? error = null;
        var item = Show(null, "hen", null, message => error = message)!;
        // One refusal need not be the end, since the file may be asked for again in a later frame.
        // So the loop refuses and moves time on until the error is reported. The copy of the list
        // lets Refuse change Waiting meanwhile.
        while (error is null)
        {
            foreach (string url in game.Files.Waiting.ToArray())
                game.Files.Refuse(url);
            game.Game.Frame();
        }
        game.Game.Wait(60);
        bool isReady = false;
        var second = Show(item, "hen", _ => isReady = true)!;
        // Readiness must wait for the new delivery; a failed item taken from store would be a
        // picture without content.
        Assert.False(isReady);
        game.Deliver();
        Assert.True(isReady);
        Assert.NotSame(item, second);
    }

    [Fact]
    public void WhatWentWithItsParentIsNotHandedOut()
    {
        var item = Show(null, "hen")!;
        game.Deliver();
        // The released item stays a child of the cell, so destroying the cell destroys its view as
        // well. Such an item must not be handed out again.
        item.destroy(notRemoveFromParentOnCache: true);
        cell.destroy();
        var next = ImageItem.CreateIfNeedAndOldDestroy(null, "hen", 50, 50, ControlGame.Element())!;
        Assert.NotSame(item, next);
        Assert.False(next.view.destroyed);
    }

    [Theory]
    [InlineData(AlignPointArrow.Left, -195.5, 0, 90)]
    [InlineData(AlignPointArrow.Right, 195.5, 0, 270)]
    [InlineData(AlignPointArrow.Top, 0, 145.5, 0)]
    [InlineData(AlignPointArrow.Bottom, 0, -145.5, 180)]
    public void AnArrowPointsAtAnElementAndBouncesInItsPlace(AlignPointArrow side, float x, float y, float turn)
    {
        var target = ControlGame.Element("target", 200, 50);
        var arrow = new PointArrow();
        arrow.showOnToDisplayElement(target, side, parent: UIContext.gui);
        var start = arrow.view.getPosition();
        // Adding 360 before the remainder brings a negative angle into the range from 0 to 360, so
        // -90 becomes 270.
        Assert.Equal((x, y, turn), (start.x, start.y, (arrow.view.rotationZ + 360) % 360));
        float farthest = 0;
        for (int frame = 0; frame < 500; frame++)
        {
            // Short and long frames alternate, 15 seconds in all, so a bounce that drifts with the
            // frame length would leave the range checked below. The lower limit of 15 proves that
            // the arrow moves at all.
            game.Game.Frame(frame % 2 == 0 ? 0.01f : 0.05f);
            var (nowX, nowY, _) = arrow.view.getPosition();
            farthest = Math.Max(farthest, Math.Abs(nowX - x) + Math.Abs(nowY - y));
        }
        Assert.InRange(farthest, 15, 25);
        arrow.hide();
        Assert.False(arrow.visible);
    }

    [Fact]
    public void AnArrowEndsWithItsTime()
    {
        var arrow = new PointArrow();
        arrow.showByCoords(0, 0, AlignPointArrow.Top, destroyTimeout: 2);
        var view = arrow.view;
        game.Game.Run(1.5);
        arrow.hide();
        arrow.showByCoords(5, 5, AlignPointArrow.Top);
        Assert.False(view.destroyed);
        // This reaches 2.5 seconds, past the timeout of 2. Neither hiding the arrow nor showing it
        // again without a timeout calls the first timeout off.
        game.Game.Run(1);
        Assert.True(view.destroyed);
    }
}
