/*
 * Shows a world of display objects with an interface over it, both made through the game's own
 * wrappers. The constructor opens the pictures, starts the loader, fills the world and the panel,
 * and then hooks the drawing to the app. Each frame draws the world, then the canvas, then what
 * the renderer lays over the canvas, all by one clock.
 */
using engine.core;
using engine.core.interfaces;
using tamvikwrapper;
using tamvikwrapper.filters;
using tamvikwrapper.zephobjects;

namespace larkmoor.desktop;

/// <summary>
/// The looks and movements of display objects: a grove in the wind, a house that one sees through and one that is marked, water, the
/// outline of a chosen thing and the grid under a placed one; and an interface of texts, a list, popups and particles.
/// </summary>
public sealed class DisplayDemo : StageHooks
{
    static readonly Vector3 middle = new(47, 0, 4);

    readonly Package package = Game.Assets();
    readonly SpriteBook pictures;
    readonly Tamvik3DZephObject world = new(new Node("World"), itsParent: false);

    public DisplayDemo(App app, string home)
    {
        pictures = new(package) { PixelsPerUnit = 2 };
        // Names come without their ending, and one that the package lacks gives null. It is set
        // before the loader starts, so that a lookup during the start is already answered.
        BuiltInPictures.open = name => package.Has(name + ".png") ? pictures[name + ".png"].Texture : null;
        // FillWorld and the panel both go through GameContext, so the start comes before them.
        PlainLoader.Start(app, home);
        FillWorld();
        _ = new DisplayDemoPanel(pictures, package);

        var renderer = new Renderer(app.Graphics) { Background = new(.55f, .78f, .93f, 1) };
        float time = 0;
        app.Draw += () =>
        {
            time += app.FrameTime;
            renderer.Draw((Node)world.rawData!, DemoWorld.Look(middle, 13, (float)app.Width / app.Height), time, app.Width, app.Height);
            TamvikContext.canvas.Draw(app.Graphics);
            // Has to follow the drawing of the canvas, or the canvas would cover what is meant to
            // lie over it.
            renderer.DrawOver(TamvikContext.canvas, new(app.Width, app.Height), time);
        };
    }

    public override Canvas Canvas => TamvikContext.canvas;

    void FillWorld()
    {
        Add("home_location", 0, 0);
        string[] trees = ["apple", "pear", "plum", "orange"];
        for (int i = 0; i < 12; i++)
        {
            // Four columns and three rows, two units apart, with one kind to a column: tree 5 is a
            // pear at 46, 8.
            var tree = Add($"{trees[i % 4]}_tree_03", middle.X - 3 + i % 4 * 2, middle.Z + 2 + i / 4 * 2);
            tree.initColliders();
            tree.recalculateBounds();
            // The factor i gives each tree a value of its own, from 0 to 7.7, where the other
            // arguments are alike.
            tree.shake(2, 3, tree, i * .7f, isKeepAsSource: true);
        }
        Add("farmhouse", middle.X - 8, middle.Z + 1).alpha = .4f;
        Add("mill", middle.X - 3, middle.Z - 7).highlight(0xFFB040);
        // The 2 and 3 are given twice, to the provider and to Mark, which scales the plane by
        // them; they have to agree. The cow goes to the same spot.
        Mark(GameContext.gameObjectProvider.createSelection(0xFFFFFF, 2, 3), middle.X - 4, middle.Z - 2, 2, 3);
        Add("cow", middle.X - 4, middle.Z - 2);
        Mark(GameContext.gameObjectProvider.createPlacementGrid(0xFFFFFF, 4, 3), middle.X - 8, middle.Z - 6, 4, 3);
    }

    void Mark(ISelection plane, float x, float z, int width, int height)
    {
        world.addChild(plane.view);
        // A little above the zero at which models are put, so that the plane doesn't share its
        // height with ground lying there.
        plane.view.setPosition(x, .02f, z);
        // The plane lies flat, so its height runs along z.
        plane.view.setScale(width, 1, height);
        plane.view.active = true;
    }

    Tamvik3DZephObject Add(string name, float x, float z)
    {
        var model = new Model(ModelFile.Read(new MemoryStream(package.Read(name + ".fbx"))), name, picture => pictures[picture].Texture);
        var view = new Tamvik3DZephObject(model, itsParent: false);
        world.addChild(view);
        view.setPosition(x, 0, z);
        return view;
    }
}
