using larkmoor.art.icons;
using SkiaSharp;
using static larkmoor.art.ui.Palette;
using static larkmoor.art.ui.Shape;

namespace larkmoor.art.ui;

/// <summary>What the game of pairs is played on: a kitchen table on a rainy day, a sheet of paper with stitches, and a thread from tile to tile.</summary>
static class PairsPictures
{
    /// <summary>In units of the layouts: a cell, the tile on it, and the picture under or over the cell.</summary>
    const float Cell = 63, Tile = 52, Around = 67;
    const int Density = 2;

    static readonly Tone thread = new(0xFFB59A, 0xE8503E, 0xB5302A, 0x842020);
    static readonly SKColor ice = Rgb(0xCDEBFB);

    public static IEnumerable<Asset> Assets() =>
    [
        Small("minigame_icons_bubble_01", Around, brush => brush.Fill(Disc(Around / 2, Around / 2, 3), Parchment.Edge.Fade(.45f))),
        Small("minigame_icons_bubble_02", Around, Stitch),
        Small("pair_selected", Cell, brush =>
        {
            brush.Line(Box(Area(4.5f, 4.5f, 54, 54), 14), 6, Green.Edge.Fade(.55f));
            brush.Line(Box(Area(4.5f, 4.5f, 54, 54), 14), 4, Green.Light, Green.Face);
        }),
        Small("pair_frozen", Cell, Frost),
        // A corner is named after the sides that it joins; rows grow downwards.
        Small("line", Cell, brush => Thread(brush, new(0, Cell / 2), new(Cell, Cell / 2))),
        Small("lineVertical", Cell, brush => Thread(brush, new(Cell / 2, 0), new(Cell / 2, Cell))),
        Small("angleTopLeft", Cell, brush => Thread(brush, new(0, Cell / 2), new(Cell / 2, Cell))),
        Small("angleLeftTop", Cell, brush => Thread(brush, new(0, Cell / 2), new(Cell / 2, 0))),
        Small("angleTopRight", Cell, brush => Thread(brush, new(Cell, Cell / 2), new(Cell / 2, Cell))),
        Small("angleBotRight", Cell, brush => Thread(brush, new(Cell, Cell / 2), new(Cell / 2, 0))),

        Sheet(), Freeze(),
        new("kelvarn/gui/gui_doubles/rainy_table.png", () => Brush.Paint(1280, 720, 1.5f, Table, 86)),
        Example(0, ["ss", "..", "kb"], [(0, 0), (1, 0)]),
        Example(1, ["k.bs", "m..k", "s.mb"], [(0, 0), (1, 0), (1, 1), (2, 1), (3, 1)]),
        Example(2, ["sbks", "kmbm"], [(0, 0), (0, -1), (1, -1), (2, -1), (3, -1), (3, 0)]),
        Helps(3),
        Card(),
    ];

    /// <summary>What a level looks like, for its card. Those that look alike share a picture.</summary>
    public static IEnumerable<Asset> Shapes(Json levels) => levels.DistinctBy(level => level.getInt("picture")).Select(level =>
    {
        string[] rows = [.. level["field"].Select(row => row.asText())];
        return new Asset($"kelvarn/gui/gui_doubles/level_{level.getInt("picture")}.png", () => Brush.Paint(160, 120, Density, brush => Shape(brush, rows))) { Atlas = "gui_doubles" };
    });

    static void Shape(Brush brush, string[] rows)
    {
        float size = MathF.Min(20, MathF.Min(156f / rows[0].Length, 116f / rows.Length)), left = (160 - size * rows[0].Length) / 2, top = (120 - size * rows.Length) / 2;
        for (int y = 0; y < rows.Length; y++)
            for (int x = 0; x < rows[y].Length; x++)
            {
                if (rows[y][x] != '#') continue;
                var tile = Area(left + x * size + .7f, top + y * size + .7f, size - 1.4f, size - 1.4f);
                brush.Fill(Box(tile, size * .25f), Blue.Foot);
                brush.Fill(Box(tile with { Bottom = tile.Bottom - size * .16f }, size * .25f), Blue.Light, Blue.Face);
            }
    }

    // ---- on the field ----

    static Asset Small(string name, float size, Action<Brush> paint) =>
        new($"kelvarn/items/items_pack1/{name}.png", () => Brush.Paint(size, size, Density, paint)) { Atlas = "items_pack1" };

    /// <summary>A cross where four cells meet; each of them has a quarter of it.</summary>
    static void Stitch(Brush brush)
    {
        const float inset = (Around - Cell) / 2, arm = 4;
        foreach (float x in new[] { inset, Around - inset })
            foreach (float y in new[] { inset, Around - inset })
            {
                brush.Line(Stroke(new(x, y), new(x + (x < Cell / 2 ? arm : -arm), y + (y < Cell / 2 ? arm : -arm))), 1.6f, Blue.Face.Fade(.5f));
            }
    }

    static void Frost(Brush brush)
    {
        var block = Box(Area(3, 3, 57, 57), 14);
        brush.Fill(block, White.Fade(.72f), ice.Fade(.86f));
        brush.Line(block, 2, White, Blue.Light);
        for (int turn = 0; turn < 180; turn += 60)
        {
            var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
            brush.Line(Stroke(new(31.5f - sin * 17, 31.5f - cos * 17), new(31.5f + sin * 17, 31.5f + cos * 17)), 3, Blue.Face.Fade(.55f));
        }
    }

    static SKPath Stroke(SKPoint from, SKPoint to) => Bent(from, new((from.X + to.X) / 2, (from.Y + to.Y) / 2), to);

    static SKPath Bent(SKPoint from, SKPoint over, SKPoint to)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(from);
        path.QuadTo(over, to);
        return path.Detach();
    }

    /// <summary>Through the middle of the cell, straight or round a corner.</summary>
    static void Thread(Brush brush, SKPoint from, SKPoint to)
    {
        var way = Bent(from, new(Cell / 2, Cell / 2), to);
        // One colour each from end to end: the next piece goes on with it, whatever its way.
        foreach (var (width, colour) in new[] { (11f, White.Fade(.9f)), (7.5f, thread.Edge), (5.5f, thread.Face), (1.8f, thread.Light) }) brush.Line(way, width, colour);
    }

    /// <summary>Reaches into the air around it, for the largest level leaves little of a border.</summary>
    static Asset Sheet()
    {
        var sheet = new Picture("d_paper_white_bg", 120, 120, 40, brush =>
        {
            brush.Raised(Area(-6, -7, 132, 128), 24, Cream, 5, 2);
            brush.Line(Box(Area(-1, -2, 122, 113), 19), 1.6f, Blue.Face.Fade(.4f));
        });
        return new("kelvarn/gui/gui_items_pack4/d_paper_white_bg.png", sheet.Encode) { Atlas = "gui_items_pack4", Borders = sheet.Borders };
    }

    static Asset Freeze() => new Icon("❄️").Asset("kelvarn/gui/gui_items_pack4/minigame_icon_freeze.png") with { Atlas = "gui_items_pack4" };

    // ---- the table ----

    /// <summary>Boards, and on them the light of a window down which the rain runs.</summary>
    static void Table(Brush brush)
    {
        var random = new Random(4);
        for (int i = 0; i < 6; i++)
        {
            var board = Area(0, i * 120, 1280, 120);
            float shade = (float)random.NextDouble() * .12f;
            brush.Fill(Box(board), Rgb(0xC98A50).Mix(Wood.Foot, shade), Rgb(0xB97A42).Mix(Wood.Foot, shade));
            for (int grain = 0; grain < 9; grain++)
            {
                float y = board.Top + 8 + random.Next(104), x = random.Next(-200, 1000), length = 160 + random.Next(520);
                brush.Line(Bent(new(x, y), new(x + length / 2, y + random.Next(-9, 9)), new(x + length, y + random.Next(-3, 3))), 1 + random.NextSingle() * 1.6f, Wood.Edge.Fade(.10f + random.NextSingle() * .1f));
            }
            brush.Fill(Box(Area(0, board.Bottom - 4, 1280, 4)), Wood.Edge.Fade(.55f));
            brush.Fill(Box(Area(0, board.Top, 1280, 2)), White.Fade(.14f));
        }
        foreach (var (x, y) in new[] { (170f, -40f), (470f, -40f), (120f, 330f), (420f, 330f) })
        {
            var pane = Polygon(4, new(x + 90, y), new(x + 350, y), new(x + 260, y + 330), new(x, y + 330));
            brush.Fill(pane, Rgb(0xDDF1FF).Fade(.26f), Rgb(0xDDF1FF).Fade(.16f));
            brush.Inside(pane, () =>
            {
                for (int drop = 0; drop < 26; drop++)
                {
                    float left = x + random.Next(360), top = y + random.Next(330), run = 18 + random.Next(90);
                    brush.Line(Bent(new(left, top), new(left + random.Next(-6, 6), top + run / 2), new(left - run * .27f, top + run)), 2.2f, White.Fade(.05f), White.Fade(.34f));
                    brush.Fill(Oval(left - run * .27f - 3, top + run - 3, 6, 8), White.Fade(.4f), Rgb(0x7FB6D8).Fade(.3f));
                }
            });
        }
        brush.Glow(1130, 80, 520, Rgb(0xFFD88A).Fade(.34f));
        brush.Line(Disc(1150, 610, 58), 7, Wood.Edge.Fade(.16f));
        brush.Line(Disc(1196, 640, 58), 4, Wood.Edge.Fade(.10f));
        brush.Rim(Box(Area(0, 0, 1280, 720)), Shade.Fade(.5f), 0, 60);
    }

    // ---- the rules ----

    /// <summary>The tiles of the examples, by their letters.</summary>
    const string Letters = "skbm";
    static readonly string[] signs = ["🌻", "🫖", "🐌", "🍄"];

    static Func<byte[]>[] Parts(params string[] recipes) => [.. recipes.Select(recipe => new Icon(recipe).Part())];

    static void Put(Brush brush, byte[] drawn, float x, float y, float size)
    {
        using var picture = SKImage.FromEncodedData(drawn);
        brush.Icon(picture, Area(x, y, size, size));
    }

    static Asset Page(int number, Action<Brush> paint) => new($"kelvarn/items/items_pack1/tutor{number}.png", () => Brush.Paint(341, 344, Density, brush =>
    {
        brush.Raised(Area(6, 6, 329, 329), 26, Parchment, 4, 2);
        paint(brush);
    }));

    static Asset Helps(int number)
    {
        var parts = Parts("💡", "❄️", "⏱️", "❤️");
        return Page(number, brush =>
        {
            for (int i = 0; i < parts.Length; i++) Put(brush, parts[i](), 34 + i % 2 * 144, 34 + i / 2 * 144, 130);
        });
    }

    /// <summary>A few tiles, and the thread between two of them.</summary>
    static Asset Example(int number, string[] rows, (int X, int Y)[] way)
    {
        var parts = Parts(signs);
        return Page(number, brush => Example(brush, parts, rows, way));
    }

    static void Example(Brush brush, Func<byte[]>[] parts, string[] rows, (int X, int Y)[] way)
    {
        float scale = rows[0].Length > 3 ? 1.15f : 1.6f;
        float left = (341 - rows[0].Length * Cell * scale) / 2, top = (344 - rows.Length * Cell * scale) / 2 + (way.Any(cell => cell.Y < 0) ? 24 : 0);
        brush.At(left, top, scale, () =>
        {
            for (int i = 1; i < way.Length; i++)
            {
                var line = Stroke(Middle(way[i - 1]), Middle(way[i]));
                brush.Line(line, 11, White);
                brush.Line(line, 7, thread.Edge);
                brush.Line(line, 5, thread.Face);
            }
            for (int y = 0; y < rows.Length; y++)
                for (int x = 0; x < rows[y].Length; x++)
                {
                    if (rows[y][x] == '.') continue;
                    Put(brush, Icon.OnTile(parts[Letters.IndexOf(rows[y][x])](), false), x * Cell + (Cell - Tile) / 2, y * Cell + (Cell - Tile) / 2, Tile);
                    if ((x, y) == way[0] || (x, y) == way[^1]) brush.Line(Box(Area(x * Cell + 4, y * Cell + 4, 55, 55), 14), 4, Green.Light, Green.Face);
                }
        });
    }

    static SKPoint Middle((int X, int Y) cell) => new((cell.X + .5f) * Cell, (cell.Y + .5f) * Cell);

    /// <summary>On the menu of games: tiles on the table, in the light of the window. The menu hangs it a little too far left, and so its left edge stays free.</summary>
    static Asset Card()
    {
        const float Aside = 10.8f;
        var parts = Parts(signs);
        return new("kelvarn/gui/gui_fir_clicker_pack6/doubles_winter.png", () => Brush.Paint(360, 390, Density, brush => brush.At(Aside, 0, 1, () => brush.Inside(Box(Area(Aside, 0, 360 - 2 * Aside, 390), 26), () =>
        {
            brush.At(-210, -20, .72f, () => Table(brush));
            string[] rows = ["ksb", "m.k", "sbm"];
            for (int i = 0; i < 9; i++)
            {
                if (rows[i / 3][i % 3] != '.') Put(brush, Icon.OnTile(parts[Letters.IndexOf(rows[i / 3][i % 3])](), false), 36 + i % 3 * 100, 40 + i / 3 * 100, 90);
            }
            var way = Bent(new(126, 185), new(181, 185), new(236, 185));
            brush.Line(way, 14, White);
            brush.Line(way, 9, thread.Edge);
            brush.Line(way, 6, thread.Face);
        }))));
    }
}
