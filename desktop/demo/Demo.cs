namespace larkmoor.desktop;

/// <summary>What the engine can do, in one picture. It is played by a script of its own and needs neither a farm nor a server.</summary>
public sealed class Demo : StageHooks
{
    readonly DemoWorld world;
    readonly Canvas canvas;

    public Demo(App app)
    {
        var package = Game.Assets();
        var typesetter = DemoPanel.MakeTypesetter(package);
        canvas = new(typesetter, new(1280, 720)) { Pixels = new(app.Width, app.Height) };
        world = new(package, app.Graphics, changesLooks: true);
        _ = new DemoPanel(package, canvas, typesetter);

        var router = new EventRouter(canvas, app);
        app.Happened += happened => router.Take(happened);
        app.Resized += () => canvas.Pixels = new(app.Width, app.Height);
        app.LateFrame += router.Update;
        app.Draw += () =>
        {
            world.Draw(app);
            canvas.Draw(app.Graphics);
        };
    }

    public override Canvas Canvas => canvas;
}
