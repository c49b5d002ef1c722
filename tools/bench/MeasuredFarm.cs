using System.Diagnostics;
using engine.core;
using larkmoor.desktop;
using larkmoor.server;
using Silk.NET.OpenGL;
using tamvik;

namespace larkmoor.bench;

/// <summary>The real program on a new farm, on its own server.</summary>
public abstract class MeasuredFarm : IDisposable
{
    readonly string home = Directory.CreateTempSubdirectory("larkmoor-bench-").FullName;
    readonly GL gl;

    protected MeasuredFarm()
    {
        gl = App.Graphics.Gl!;
        Server = GameServer.Start(new() { WebFolder = Path.Combine(AppContext.BaseDirectory, "assets", "web") }).Result;
        Farm = new(App, desktop.Game.Assets(), home, Server.Address, static _ => { }, static () => { });
        Until(() => GameContext.gameManager?.locationManager?.inUndefinedLocation == false);
        LoadMs = Measure.Milliseconds(() => Until(() => Farm.HasFarm));
    }

    protected App App { get; } = new(new Window("Measuring", 1280, 720) { WaitsForScreen = false });
    protected GameServer Server { get; }
    protected FarmScene Farm { get; }

    /// <summary>From the server's answer to the farm on the screen.</summary>
    protected double LoadMs { get; }

    protected void Until(Func<bool> isSo)
    {
        while (!isSo()) App.Step();
    }

    /// <summary>All but the handing over to the screen, which costs any program the same.</summary>
    protected void WholeFrame()
    {
        Farm.Move(1 / 60f);
        Farm.Draw();
        gl.Finish();
    }

    /// <summary>Of the processor's time, in milliseconds, so that what else runs on the machine doesn't count.</summary>
    protected double Work(int frames)
    {
        using var self = Process.GetCurrentProcess();
        var before = self.TotalProcessorTime;
        for (int i = 0; i < frames; i++) WholeFrame();
        self.Refresh();
        return (self.TotalProcessorTime - before).TotalMilliseconds;
    }

    public virtual void Dispose()
    {
        App.Dispose();
        Server.DisposeAsync().AsTask().Wait();
        Directory.Delete(home, recursive: true);
        GC.SuppressFinalize(this);
    }
}
