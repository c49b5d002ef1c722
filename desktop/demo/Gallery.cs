/*
 * Sorts the package's models and pictures into pages and shows one at a time. AddMeadows and
 * AddPictures fill a list of functions, and Turn calls the one it needs, so the nodes of a page
 * are built anew at each visit, although the model files are read at the start. A page that is an
 * Element goes on the canvas, and any other becomes the meadow. Drawing uses both each frame, so
 * there is always a meadow, if only an empty one.
 */
using System.Numerics;
using tamvik;

namespace larkmoor.desktop;

/// <summary>
/// All that was drawn for the game, to be looked at page by page: models on a meadow, then pictures. The right arrow key turns the page,
/// the left one turns back.
/// </summary>
public sealed class Gallery : StageHooks
{
    const float CellWidth = 90, CellHeight = 88, Margin = 24;

    /// <summary>
    /// Directions on the ground that suit the camera's yaw in DemoWorld.Look: one runs across the
    /// picture, the other towards the viewer. Both have length 1, so distances along them stay
    /// true.
    /// </summary>
    static readonly Vector3 right = Vector3.Normalize(new(1, 0, 1)), near = Vector3.Normalize(new(1, 0, -1));
    static readonly TextStyle small = new() { Font = "TAHOMA", Size = 9, Color = new(50, 40, 30) };

    readonly App app;
    readonly Package package = Game.Assets();
    readonly SpriteBook pictures;
    readonly Canvas canvas;
    readonly Typesetter typesetter;
    readonly Renderer renderer;
    readonly List<Func<Node>> pages = [];
    Node meadow = new("Meadow");
    Element? sheet;
    int page;
    /// <summary>
    /// Set by a meadow page when it is opened; a sheet leaves it as it was.
    /// </summary>
    float height = 10;
    float time;

    public Gallery(App app)
    {
        this.app = app;
        pictures = new(package);
        typesetter = DemoPanel.MakeTypesetter(package);
        canvas = new(typesetter, new(1280, 720)) { Pixels = new(app.Width, app.Height) };
        renderer = new(app.Graphics) { Background = new(.60f, .80f, .34f, 1) };
        AddMeadows();
        AddPictures();
        // Divides by the number of pages, so it has to come after they are added, and there must
        // be at least one.
        Turn(0);

        app.Happened += happened =>
        {
            if (happened is { Kind: InputKind.KeyDown, Key: Key.Right }) Turn(1);
            if (happened is { Kind: InputKind.KeyDown, Key: Key.Left }) Turn(-1);
        };
        app.Resized += () => canvas.Pixels = new(app.Width, app.Height);
        app.Draw += () =>
        {
            renderer.Draw(meadow, DemoWorld.Look(default, height, (float)app.Width / app.Height), time += app.FrameTime, app.Width, app.Height);
            canvas.Draw(app.Graphics);
        };
    }

    public override Canvas Canvas => canvas;

    void Turn(int step)
    {
        // Adding the count keeps a step back from going below zero: with 12 pages, page 0 turns
        // back to 11, and 11 turns on to 0.
        page = (page + step + pages.Count) % pages.Count;
        meadow.Destroy();
        sheet?.Destroy();
        var shown = pages[page]();
        sheet = shown as Element;
        meadow = sheet == null ? shown : new("Meadow");
        if (sheet != null) canvas.Add(sheet);
    }

    /// <summary>As many models as fit, in rows. What is small is shown together and from near.</summary>
    void AddMeadows()
    {
        // Sizes are grouped by the nearest power of two and sorted by name within a group: 3 and 5
        // both round to the exponent 2. The loop below runs the query once, so each file is read
        // once.
        var models = package.Entries.Where(entry => entry.Folder.StartsWith("gfx/3d_models") && entry.Name.EndsWith(".fbx"))
            .Select(entry => (File: ModelFile.Read(new MemoryStream(package.Read(entry.Name))), entry.Name))
            .Select(model => (model.File, model.Name, Size: Size(model.File.Bounds)))
            .OrderBy(model => MathF.Round(MathF.Log2(model.Size))).ThenBy(model => model.Name);
        var some = new List<(ModelFile File, string Name, Vector3 Place)>();
        float width = 0, along = 0, deep = 0, row = 0;
        foreach (var (file, name, size) in models)
        {
            // The width starts at 0, so the first model always opens a row and a page. With models
            // of size 1 a page is 6 wide and takes five rows of six, as a sixth row would pass
            // 5.4.
            if (along + size > width) (along, deep, row) = (0, deep + row, 0);
            if (deep + size > width * .9f)
            {
                // Uses the old width for its height, so it has to run before the width is set
                // anew.
                Finish();
                (width, along, deep, row) = (MathF.Max(6, size * 6), 0, 0, 0);
            }
            // Takes the middle of the model's square and shifts it by half the page, so that the
            // page lies around the origin, at which the camera looks. The first model of size 1
            // gets -2.5 across and -2.2 towards the viewer.
            some.Add((file, name, right * (along + size / 2 - width / 2) + near * (deep + size / 2 - width * .45f)));
            (along, row) = (along + size, MathF.Max(row, size));
        }
        // The last page is closed by no further model, so it is closed here.
        Finish();

        void Finish()
        {
            if (some.Count == 0) return;
            // Copied now, because the list is cleared below and the width changes before the page
            // is opened. A width of 6 gives a height of 3.6.
            var (shown, height) = (some.ToArray(), width * .6f);
            pages.Add(() =>
            {
                this.height = height;
                return Meadow(shown);
            });
            some.Clear();
        }
    }

    /// <summary>
    /// The side of the square that a model needs around its own origin, by which it is placed, not
    /// around the middle of its box. A reach of 1 gives 2.4; height counts by half, so a model 4
    /// high with that reach gets 4.6.
    /// </summary>
    static float Size(Box box) =>
        box.IsEmpty ? 1.5f : MathF.Max(box.High.Y / 2, MathF.Max(MathF.Max(box.High.X, -box.Low.X), MathF.Max(box.High.Z, -box.Low.Z))) * 2.2f + .2f;

    Node Meadow((ModelFile Model, string Name, Vector3 Place)[] models)
    {
        var root = new Node("Meadow");
        root.Add(new Model(Lawn(), "lawn"));
        foreach (var (file, name, place) in models)
        {
            var model = root.Add(new Model(file, name, picture => pictures[picture].Texture) { Position = place });
            model.First<Particles>()?.Play();
            if (model.Clips.Count > 0) new ClipPlayer(model, model.Clips[0]) { Wrap = Wrap.Loop }.Play();
        }
        return root;
    }

    static ModelFile Lawn()
    {
        const float Far = 60;
        Vertex Corner(float x, float z) => new(new(x, 0, z), Vector3.UnitY, new(.59f, .80f, .33f));
        return new()
        {
            Parts =
            {
                new("lawn")
                {
                    // Four corners make two triangles, which share the corners 0 and 2.
                    Mesh = new([Corner(-Far, -Far), Corner(-Far, Far), Corner(Far, Far), Corner(Far, -Far)], [0, 1, 2, 0, 2, 3]),
                    Material = new("ground") { Values = { ["_Ground"] = Vector4.One } },
                },
            },
        };
    }

    /// <summary>Icons and the interface kit, each with its name.</summary>
    void AddPictures()
    {
        // A name found both among the sprites and the entries appears once.
        string[] names = [.. package.Sprites.Keys.Concat(package.Entries.Select(entry => entry.Name).Where(name => name.EndsWith(".png"))).Distinct().Order()];
        // Whole cells only: 13 columns and 7 rows, so 91 pictures to a sheet.
        int columns = (int)((1280 - Margin) / CellWidth), rows = (int)((720 - Margin) / CellHeight);
        foreach (string[] some in names.Chunk(columns * rows)) pages.Add(() => Sheet(some, columns));
    }

    Element Sheet(string[] names, int columns)
    {
        var sheet = new Element("Sheet") { Size = new(1280, 720) };
        for (int i = 0; i < names.Length; i++)
        {
            // Counts from the middle of the canvas with y upwards, while cells fill from the top
            // left: the first lies at -571, 292.
            var place = new Vector2(Margin + (i % columns + .5f) * CellWidth - 640, 360 - Margin - (i / columns + .5f) * CellHeight);
            sheet.Add(new Picture(pictures[names[i]], names[i]) { Size = new(64, 64), KeepsAspect = true, Position = new(place.X, place.Y + 6, 0) });
            // The name reaches from 30 to 42 below the cell's middle, under the picture, which
            // ends at 26, and within the cell, which ends at 44.
            sheet.Add(new Label(typesetter, Path.GetFileNameWithoutExtension(names[i]), small) { Size = new(CellWidth - 4, 12), Position = new(place.X, place.Y - 36, 0) });
        }
        return sheet;
    }
}
