using System.Numerics;
using larkmoor.desktop;
using Silk.NET.OpenGL;
using tamvik;

namespace larkmoor.bench;

/// <summary>A busy picture: models close together as on a farm, and an interface over them.</summary>
public sealed class FrameScene : IDisposable
{
    const int Width = 1280, Height = 720, InView = 400, Elements = 300;
    const float CameraHeight = 24.5f;

    static readonly string[] kinds =
    [
        "wheat_1_3.fbx", "tomato_1_3.fbx", "pumpkin_1_3.fbx", "strawberry_1_3.fbx", "orange_tree_03.fbx", "pear_tree_03.fbx", "pine_1.fbx", "tree_2.fbx",
        "stone_1.fbx", "stump_2.fbx", "log_1.fbx", "reed_1.fbx", "pig.fbx", "sheep.fbx", "well.fbx", "mushrooms_1.fbx",
    ];

    readonly App app = new(new Window("Measuring", Width, Height) { WaitsForScreen = false });
    readonly Package package = Game.Assets();
    readonly Node near = new("near"), far = new("far") { Active = false }, world = new("world");
    readonly Renderer renderer;
    readonly Canvas canvas;
    readonly Typesetter typesetter;
    readonly Camera camera = DemoWorld.Look(default, CameraHeight, (float)Width / Height);
    readonly GL gl;

    public FrameScene()
    {
        gl = app.Graphics.Gl!;
        renderer = new(app.Graphics) { Background = Vector4.One };
        world.Add(near);
        world.Add(far);
        var models = Array.ConvertAll(kinds, kind => new Model(ModelFile.Read(new MemoryStream(package.Read(kind))), kind));
        Fill(near, models, InView, inView: true);
        Fill(far, models, 2000 - InView, inView: false);

        typesetter = DemoPanel.MakeTypesetter(package);
        canvas = new(typesetter, new(Width, Height));
        var pictures = new SpriteBook(package) { PixelsPerUnit = 2 };
        for (int i = 0; i < Elements; i++)
        {
            Element element = i % 3 == 0 ? new Label(typesetter, $"Goods {i}", new() { Font = "TAHOMA" }) : new Picture(pictures[i % 3 == 1 ? "slot.png" : "coin.png"]);
            element.Position = new(i % 20 * 62 - 590, i / 20 * 45 - 315, 0);
            element.Size = new(58, 40);
            canvas.Add(element);
        }
        app.Draw += Draw;
        for (int i = 0; i < 60; i++) app.Step(); // until all is uploaded and compiled
        Memory = Environment.WorkingSet / 1024.0 / 1024;
    }

    /// <summary>Of the program with this picture on show, in megabytes.</summary>
    public double Memory { get; }

    /// <summary>A whole frame without waiting for the screen.</summary>
    public double FrameTime() => Measure.Median(60, () => Measure.Milliseconds(DrawFully));

    /// <summary>Next to the same draws, handed to the graphics library one after the other.</summary>
    public double FrameRatio()
    {
        app.Graphics.Record = [];
        Draw();
        var straight = new StraightFrame(app.Graphics, app.Graphics.Record);
        app.Graphics.Record = null;
        return Measure.Ratio(60, DrawFully, () =>
        {
            straight.Draw();
            gl.Finish();
        });
    }

    /// <summary>What a frame leaves to the garbage collector when nobody does anything.</summary>
    public double IdleBytes()
    {
        return Measure.Median(60, () =>
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            app.Step();
            return GC.GetAllocatedBytesForCurrentThread() - before;
        });
    }

    /// <summary>Models that nobody sees should cost nothing.</summary>
    public double ManyModelsRatio() => Measure.Ratio(60, () => DrawWith(true), () => DrawWith(false));

    /// <summary>From the words to the picture.</summary>
    public double NewTexts()
    {
        int written = 0;
        var page = canvas.Add(new Element("texts"));
        return Measure.Median(9, () =>
        {
            foreach (var old in page.Children.ToArray()) old.Destroy();
            app.Step();
            return Measure.Milliseconds(() =>
            {
                for (int i = 0; i < 1000; i++)
                    page.Add(new Label(typesetter, $"Text {++written}", new() { Font = "TAHOMA", Size = 16 }) { Position = new(i % 20 * 62 - 590, i / 20 * 14 - 340, 0), Size = new(60, 14) });
                DrawFully();
            });
        });
    }

    public void Dispose() => app.Dispose();

    void DrawWith(bool everything)
    {
        far.Active = everything;
        DrawFully();
        far.Active = false;
    }

    void DrawFully()
    {
        Draw();
        gl.Finish();
    }

    void Draw()
    {
        renderer.Draw(world, camera, 0, Width, Height);
        canvas.Draw(app.Graphics);
    }

    /// <summary>Stands copies on a grid, from the middle outwards, on places that are in the picture or out of it.</summary>
    void Fill(Node parent, Model[] models, int count, bool inView)
    {
        const float Distance = 1.35f;
        const int Reach = 60;
        var places = from x in Enumerable.Range(-Reach, Reach * 2) from z in Enumerable.Range(-Reach, Reach * 2) select new Vector3(x, 0, z) * Distance;
        const float Margin = 200; // beside the picture, where a tall tree would still show its top
        foreach (var place in places.Where(place => inView ? IsInView(place, 0) : !IsInView(place, Margin)).OrderBy(place => place.LengthSquared()).Take(count))
        {
            var copy = models[parent.Children.Count % models.Length].Clone();
            copy.Position = place;
            parent.Add(copy);
        }
    }

    bool IsInView(Vector3 place, float margin)
    {
        var seen = camera.ToPicture(place, new(Width, Height));
        return seen.X > -margin && seen.X < Width + margin && seen.Y > -margin && seen.Y < Height + margin;
    }
}
