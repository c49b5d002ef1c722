using tamvik;

namespace larkmoor.tests;

public class CanvasTests
{
    [Theory]
    [InlineData(1280, 720, 1, 1280, 720)]
    [InlineData(1600, 900, 1.25, 1280, 720)]
    [InlineData(1024, 768, .8, 1280, 960)] // higher than the reference: more room above and below
    [InlineData(2560, 1080, 1.5, 1706.667, 720)]
    public void TheCanvasGrowsWithTheWindow(int width, int height, float scale, float unitsWide, float unitsHigh)
    {
        var screen = new CanvasScreen(width: width, height: height);
        var corner = screen.Canvas.Add(new Element { AnchorMin = Vector2.One, AnchorMax = Vector2.One, Pivot = Vector2.One, Size = new(100, 50), Position = new(-10, -20, 0) });
        Assert.Equal(scale, screen.Canvas.PixelsPerUnit, .001f);
        Assert.Equal(unitsWide, screen.Canvas.Width, .01f);
        Assert.Equal(unitsHigh, screen.Canvas.Height, .01f);
        Assert.Equal(width - 10 * scale, corner.WorldPosition.X, .01f);
        Assert.Equal(height - 20 * scale, corner.WorldPosition.Y, .01f);
    }

    [Fact]
    public void AStretchedElementFollowsItsParent()
    {
        var parent = new Element { Size = new(200, 100), Pivot = new(0, 1) };
        var child = parent.Add(new Element { Size = new(50, 50) });
        var stretched = parent.Add(new Element { AnchorMin = Vector2.Zero, AnchorMax = Vector2.One, Oversize = new(-20, -10) });
        var deeper = stretched.Add(new Element { AnchorMin = new(0, .5f), AnchorMax = new(1, .5f), Height = 8 });
        Assert.Equal(new(100, -50), Place(child)); // seen from the parent's pivot in its upper left corner
        Assert.Equal(new(180, 90), stretched.Size);

        parent.Size = new(300, 200);
        Assert.Equal(new(150, -100), Place(child));
        Assert.Equal(new(280, 190), stretched.Size);
        Assert.Equal(new(280, 8), deeper.Size);
        stretched.Width = 100; // along the anchors, which stay
        Assert.Equal(new(100, 190), stretched.Size);
        parent.Width = 400;
        Assert.Equal(200, stretched.Width);
    }

    [Fact]
    public void KeepingTheWorldPlaceWorksBetweenElementsOfOtherSizes()
    {
        var screen = new CanvasScreen();
        var left = screen.Box("left", -300, 0, 200, 200);
        var right = screen.Box("right", 300, 50, 400, 100);
        (right.Pivot, right.Scale) = (new(0, 0), new(2));
        var moved = left.Add(new Element { Position = new(10, 20, 0), Size = new(30, 30) });
        var before = moved.WorldPosition;
        moved.SetParent(right, keepWorld: true);
        Assert.Equal(before.X, moved.WorldPosition.X, .01f);
        Assert.Equal(before.Y, moved.WorldPosition.Y, .01f);
    }

    [Fact]
    public void ARowTakesItsSizeFromItsChildrenAtOnce()
    {
        var column = new Element { Layout = new(Flow.Column) { Padding = new(10, 20), Spacing = new(0, 5), FitsWidth = true, FitsHeight = true } };
        var row = column.Add(new Element { Layout = new(Flow.Row) { Spacing = new(4, 0), FitsWidth = true, FitsHeight = true } });
        var first = row.Add(new Element { Size = new(30, 10) });
        var second = row.Add(new Element { Size = new(50, 40) });
        var below = column.Add(new Element { Size = new(20, 15) });
        Assert.Equal(new(84 + 20, 40 + 5 + 15 + 40), column.Size);
        Assert.Equal(new(15 + 4 + 25, -15), Place(second) - Place(first)); // both hang from the upper edge
        Assert.Equal(-20 - 5 - 7.5f, Place(below).Y - Place(second).Y);

        second.Active = false;
        Assert.Equal(new(50, 70), column.Size);
        second.Active = true;
        second.Width = 100;
        Assert.Equal(134 + 20, column.Width);
        row.Add(new Element { Size = new(6, 6) });
        Assert.Equal(134 + 10 + 20, column.Width);
    }

    [Fact]
    public void ARowWithoutRoomKeepsItsEmptyChildrenAtAPlace()
    {
        var row = new Element { Size = new(2, 20), Layout = new(Flow.Row) { Spacing = new(4, 0), SizesChildren = true } };
        row.Add(new Element());
        var second = row.Add(new Element());
        Assert.Equal((0, 3), (second.Width, second.Position.X));
    }

    [Fact]
    public void AGridWrapsAndFillsFromTheUpperLeftCorner()
    {
        var grid = new Element { Width = 250, Layout = new(Flow.Grid) { Cell = new(70, 40), Spacing = new(10, 5), Padding = new(5, 5), FitsHeight = true } };
        var cells = Enumerable.Range(0, 7).Select(_ => grid.Add(new Element())).ToArray();
        Assert.Equal(3 * 40 + 2 * 5 + 10, grid.Height);
        Assert.Equal(new(-125 + 5 + 35, 70 - 5 - 20), Place(cells[0]));
        Assert.Equal(new(-125 + 5 + 35, 70 - 5 - 20 - 90), Place(cells[6]));
        Assert.Equal(new(70, 40), cells[3].Size);
    }

    [Fact]
    public void ACopyHasAllThatTheOriginalShows()
    {
        var picture = new Picture(new(new Texture(8, 8)), "icon") { Size = new(20, 30), Tint = new(1, 2, 3), Fill = Fill.Radial, Amount = .4f, Alpha = .5f, Position = new(7, 8, 0) };
        var list = new ScrollArea("list") { Horizontal = true, WheelStep = 12 };
        list.Content.Size = new(500, 40);
        list.Content.Add(picture);
        var copy = (ScrollArea)list.Clone();
        var copied = (Picture)copy.Content.Children.Single();
        Assert.Equal((true, 12, 1), (copy.Horizontal, copy.WheelStep, copy.Children.Count));
        Assert.Equal(new(500, 40), copy.Content.Size);
        Assert.Equal((picture.Sprite, picture.Tint, Fill.Radial, .4f, .5f), (copied.Sprite, copied.Tint, copied.Fill, copied.Amount, copied.Alpha));
        Assert.Equal((picture.Size, picture.Position, "icon"), (copied.Size, copied.Position, copied.Name));
    }

    [Theory]
    [InlineData("#ff8000", 255, 128, 0, 255)]
    [InlineData("#FF800080", 255, 128, 0, 128)]
    [InlineData("#f80", 255, 136, 0, 255)]
    [InlineData("#f808", 255, 136, 0, 136)]
    [InlineData(" white", 255, 255, 255, 255)]
    [InlineData("#12345", -1, 0, 0, 0)]
    [InlineData("farmish", -1, 0, 0, 0)]
    [InlineData("", -1, 0, 0, 0)]
    public void ColoursAreReadAsPeopleWriteThem(string text, int r, int g, int b, int a)
    {
        bool read = Color.TryParse(text, out var color);
        Assert.Equal(r >= 0, read);
        if (read) Assert.Equal(new((byte)r, (byte)g, (byte)b, (byte)a), color);
    }

    static Vector2 Place(Element element) => new(element.WorldPosition.X, element.WorldPosition.Y);
}
