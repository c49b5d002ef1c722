/*
 * Checks that Painter turns a tree of elements into the right quads, and that it does no more work
 * than a change calls for. Each test builds elements on canvas, calls painter.Update and reads
 * painter.Quads, where four corners in a row make one quad. Quads.TakeChanges tells which quads
 * were touched since it was last called, so tests call it once after the first painting to clear
 * that away. The typesetter is shared with other tests, while canvas and painter are new for each
 * test case.
 */
using tamvik;

namespace larkmoor.tests;

[Collection("texts")] // one after the other, since they share their fonts
public class PainterTests
{
    readonly Typesetter typesetter = CanvasScreen.Typesetter;
    readonly Canvas canvas;
    readonly Painter painter;

    public PainterTests()
    {
        canvas = new(typesetter, new(1280, 720));
        painter = new(canvas, new(typesetter));
    }

    /// <summary>Whatever is changed, what is painted into its old place must look as if all had been painted anew.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void NoChangeIsMissed(int seed)
    {
        // A fixed seed repeats the same steps, so a failure can be run again. An added or
        // reordered call to random changes all that follows.
        var random = new Random(seed);
        Sprite[] sprites = [new(new(32, 32)), new(new(64, 64)) { Borders = new(12, 10) }, new(new(64, 64), new(8, 8), new(20, 20))];
        var all = new List<Element> { canvas };
        // Gives each coordinate between minus and plus half of size; Somewhere(100) + 80 thus lies
        // between 30 and 130 and never makes a negative size.
        Vector2 Somewhere(float size) => new Vector2(random.NextSingle() - .5f, random.NextSingle() - .5f) * size;

        for (int step = 0; step < 1500; step++)
        {
            var element = all[random.Next(all.Count)];
            // Cases from 13 up are for pictures and labels only. A case whose condition fails
            // falls through to nothing, and the step goes by without a change.
            switch (random.Next(element is Picture or Label ? 19 : 13))
            {
                case 0 or 1 when all.Count < 60:
                    Element child = random.Next(4) switch
                    {
                        0 => new Element(),
                        1 => new Label(typesetter, "Wheat", new() { SmallestSize = 8 }),
                        2 => new ScrollArea(),
                        _ => new Picture(sprites[random.Next(3)]),
                    };
                    (child.Position, child.Size) = (new(Somewhere(400), 0), Somewhere(100) + new Vector2(80));
                    all.Add(element.Add(child));
                    break;
                case 2 when element != canvas && random.Next(4) == 0:
                    element.Destroy();
                    // Whatever was destroyed along with the element must leave the list too, or
                    // later steps would change elements that are gone.
                    all.RemoveAll(one => one.Destroyed);
                    break;
                case 3 or 4 or 5 when element != canvas: element.Position = new(Somewhere(500), 0); break;
                case 6 when element != canvas: element.Size = Somewhere(100) + new Vector2(100); break;
                // The canvas stays active here and opaque in the next case; otherwise whole
                // stretches of the run would compare empty paintings.
                case 7: element.Active = element == canvas || random.Next(3) > 0; break;
                case 8: element.Alpha = element == canvas ? 1 : random.Next(4) / 3f; break;
                case 9: element.Clips = random.Next(4) == 0; break;
                case 10 when element != canvas: element.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, random.Next(3)); break;
                case 11 when element != canvas: element.Index = random.Next(4); break;
                case 12: element.Layout = random.Next(3) switch { 0 => new(Flow.Row) { Spacing = new(5) }, 1 => new(Flow.Column) { FitsHeight = element != canvas }, _ => null }; break;
                case > 12 when element is Label label: label.Text = random.Next(4) switch { 0 => "", 1 => "1,250", 2 => "two words", _ => "Пшеница" }; break;
                case 13 when element is Picture picture: picture.Sprite = sprites[random.Next(3)]; break;
                case 14 when element is Picture picture: picture.Tint = new((byte)random.Next(256), 0, 0); break;
                case 15 when element is Picture picture: (picture.Fill, picture.Amount) = ((Fill)random.Next(4), random.NextSingle()); break;
                case 16 when element is Picture picture: picture.Masks = random.Next(3) == 0; break;
                case 17 when element is Picture picture: picture.Shadow = random.Next(2) == 0 ? null : new(Color.Black, 2, -3); break;
                case 18 when element is Picture picture: (picture.Mirrored, picture.KeepsAspect, picture.Tiled) = (random.Next(2) == 0, random.Next(2) == 0, random.Next(3) == 0); break;
            }
            // About two of three steps end here, so several changes pile up before one Update has
            // to cope with them together.
            if (random.Next(3) > 0) continue;

            painter.Update();
            // The copy must be made before RepaintAll, because the same Quads are then filled
            // again for the comparison.
            var kept = painter.Quads.Corners.ToArray();
            painter.RepaintAll();
            painter.Update();
            Assert.Equal(painter.Quads.Corners.ToArray(), kept);
        }
    }

    [Fact]
    public void ATextIsAsLargeOnTheScreenAsOnItsPage()
    {
        canvas.Add(new Label(typesetter, "Wheat", new()) { Size = new(200, 60) });
        painter.Update();
        var page = painter.Quads.Batches[0].Picture!;
        var corners = painter.Quads.Corners;
        // Corners 0 and 2 lie opposite each other. Point is a fraction of the page, so it is
        // multiplied by the page's size to get pixels. Equal lengths mean the text is painted
        // without scaling, which would blur it.
        Vector2 shown = corners[2].Place - corners[0].Place, painted = (corners[2].Point - corners[0].Point) * new Vector2(page.Width, page.Height);
        Assert.Equal(shown.X, painted.X, .1f);
        // Place and Point count their heights in opposite directions, hence the minus.
        Assert.Equal(shown.Y, -painted.Y, .1f);
    }

    /// <summary>A long message on a large screen is higher than the pages on which texts are painted, and what somebody writes may be wider.</summary>
    [Theory]
    [InlineData("WWWW", 50, 10)]
    [InlineData("WWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWW", 1, 20)]
    [InlineData("8", 1, 500)]
    public void ATextMayBeLargerThanItsPage(string line, int lines, float size)
    {
        // Three pixels to each of the canvas's units: 50 lines of size 10 take some 1,500 pixels
        // in height.
        canvas.Pixels = new(3840, 2160);
        var label = canvas.Add(new Label(typesetter, string.Join("\n", Enumerable.Repeat(line, lines)), new() { Size = size, Wrap = false }) { Size = new(1280, 720) });
        painter.Update();
        // The text must be split over several quads, but not into more than four.
        Assert.InRange(painter.Quads.Count, 2, 4);
        var corners = painter.Quads.Corners;
        Vector2 low = corners[0].Place, high = low;
        float covered = 0;
        for (int i = 0; i < corners.Length; i += 4)
        {
            (low, high) = (Vector2.Min(low, corners[i].Place), Vector2.Max(high, corners[i + 2].Place));
            covered += (corners[i + 2].Place.X - corners[i].Place.X) * (corners[i + 2].Place.Y - corners[i].Place.Y);
        }
        // The pieces together must cover just the box around them: a gap would make the sum
        // smaller, an overlap larger.
        Assert.Equal((high.X - low.X) * (high.Y - low.Y), covered, 1f);
        // The typesetter measures in units of the canvas, hence the factor 3. The margin of one
        // letter size leaves room for an edge around the letters.
        Assert.Equal(typesetter.Set(label.Text, label.Style, label.Size).Size.X * 3, high.X - low.X, size);
    }

    [Fact]
    public void WhatWasTransparentFromTheStartCanAppear()
    {
        var picture = canvas.Add(new Picture(new(new(32, 32))) { Size = new(40), Alpha = 0 });
        painter.Update();
        picture.Alpha = 1;
        // An element that had nothing to show at the first painting must still be noticed when it
        // changes, and Update must say that something was painted.
        Assert.True(painter.Update());
        Assert.NotEmpty(painter.Quads.Corners.ToArray());
    }

    [Fact]
    public void AChangeOfOneElementPaintsOnlyThatElement()
    {
        var bars = Enumerable.Range(0, 50).Select(i => canvas.Add(new Picture(new(new(8, 8))) { Size = new(40, 8), Position = new(0, i * 5, 0) })).ToArray();
        painter.Update();
        painter.Quads.TakeChanges();
        int visits = painter.Visit;
        bars[20].Width = 25;
        bars[21].Tint = Color.Black;
        painter.Update();
        // The range ends before its second number: quads 20 and 21 were touched. An unchanged
        // Visit is asked for as well, so a right range alone is not enough.
        Assert.Equal((20, 22), painter.Quads.TakeChanges());
        Assert.Equal(visits, painter.Visit);
    }

    /// <summary>Things that fade are everywhere, and the rest of the screen must not be painted for them.</summary>
    [Fact]
    public void WhatFadesIsPaintedWithAllBelowItAndNothingElse()
    {
        var bars = Enumerable.Range(0, 50).Select(_ => canvas.Add(new Picture(new(new(8, 8))) { Size = new(40, 8) })).ToArray();
        bars[20].Add(new Element()).Add(new Picture(new(new(8, 8))) { Size = new(20, 8) });
        painter.Update();
        painter.Quads.TakeChanges();
        int visits = painter.Visit;
        bars[20].Alpha = .5f;
        painter.Update();
        // The plain Element paints no quad, so the picture inside it follows its bar directly as
        // quad 21, and the next bar is quad 22.
        Assert.Equal((20, 22), painter.Quads.TakeChanges());
        Assert.Equal(visits, painter.Visit);
    }

    /// <summary>Behind a window that fills the screen nobody has to draw the land.</summary>
    [Theory]
    [InlineData(1280, 255, 255, 1)]
    [InlineData(1400, 255, 255, 1)]
    [InlineData(1279, 255, 255, -1)]
    [InlineData(1280, 254, 255, -1)]
    [InlineData(1280, 255, 254, -1)]
    public void WhatFillsTheScreenHidesAllBehindIt(int width, byte pixel, byte tint, int cover)
    {
        canvas.Add(new Picture { Size = new(40, 8) });
        var wall = canvas.Add(new Picture(new(new(1, 1, [pixel, pixel, pixel, pixel]))) { Size = new(width, 720), Tint = Color.White with { A = tint } });
        canvas.Add(new Picture { Size = new(40, 8) });
        painter.Update();
        // Cover is the place of the covering quad, here 1 after the small picture, or -1 if there
        // is none. One unit too narrow, or one step of 255 less in the pixel or the tint, already
        // lets something through.
        Assert.Equal(cover, painter.Quads.Cover);
        wall.Alpha = .5f;
        painter.Update();
        Assert.Equal(-1, painter.Quads.Cover);
    }

    [Fact]
    public void NothingHappensForNothing()
    {
        var screen = new CanvasScreen(typesetter);
        var all = new Painter(screen.Canvas, new(typesetter));
        for (int i = 0; i < 300; i++) screen.Box($"box{i}", i, i, 50, 50).Add(new Label(typesetter, "Goods") { Size = new(50, 20) });
        screen.Do(InputKind.PointerMove, 10, 10);
        // These frames come before the measurement, so that what is made once, such as the
        // painting of 300 labels, does not count as garbage of a resting screen.
        for (int i = 0; i < 100; i++) Frame();
        Assert.Equal(0, Garbage.Of(() => { for (int i = 0; i < 100; i++) Frame(); }));

        void Frame()
        {
            screen.Router.Update(1 / 60f);
            all.Update();
        }
    }
}
