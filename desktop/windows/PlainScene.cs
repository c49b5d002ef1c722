using tamvikwrapper;

namespace larkmoor.desktop;

/// <summary>A green ground for windows that need neither a farm nor a server.</summary>
public sealed class PlainScene : WindowHooks
{
    readonly WindowWorkbench workbench;

    public PlainScene(App app, string home, string window)
    {
        PlainLoader.Start(app, home);
        app.Draw += () =>
        {
            app.Graphics.Clear(null, new(.45f, .66f, .33f, 1));
            TamvikContext.canvas.Draw(app.Graphics);
        };
        workbench = new(app, window, () => true);
    }

    public override bool OpenWindow(string name, string? item) => workbench.Show(name);
}
