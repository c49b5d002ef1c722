using tamvik;

namespace larkmoor.desktop;

/// <summary>What the engine can do, in one picture. It is played by a script of its own and needs neither a farm nor a server.</summary>
public sealed class Demo : StageHooks
{
    readonly DemoWorld world;

    public Demo(App app)
    {
        var package = new Package(Path.Combine(AppContext.BaseDirectory, "assets", "larkmoor.package"));
        world = new(package, app.Graphics);
        app.Draw += () => world.Draw(app);
    }
}
