using tamvik;

namespace larkmoor.desktop;

/// <summary>The whole program, from the first window to the last.</summary>
public static class Game
{
    public static int Run(Options options)
    {
        using var app = new App(OpenWindow(options));
        app.Draw += () => app.Graphics.Clear(null, new(.55f, .78f, .93f, 1));
        if (options.Stage is { } pipe) _ = new StageDriver(app, new StageHooks(), pipe);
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
