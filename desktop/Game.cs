using tamvik;

namespace larkmoor.desktop;

/// <summary>The whole program, from the first window to the last.</summary>
public static class Game
{
    public static int Run(Options options)
    {
        using var app = new App(OpenWindow(options));
        app.Happened += happened =>
        {
            if (happened is { Kind: InputKind.KeyDown, Key: Key.F11, Repeated: false }) app.FullScreen = !app.FullScreen;
        };

        StageHooks hooks = options.Demo ? new Demo(app) : new StageHooks();
        if (!options.Demo) app.Draw += () => app.Graphics.Clear(null, new(.55f, .78f, .93f, 1));
        if (options.Stage is { } pipe) _ = new StageDriver(app, hooks, pipe);
        app.Run();
        return 0;
    }

    static Window OpenWindow(Options options)
    {
        try
        {
            return new Window("Larkmoor", options.Width, options.Height);
        }
        catch (InvalidOperationException error)
        {
            throw new UserError(error.Message);
        }
    }
}
