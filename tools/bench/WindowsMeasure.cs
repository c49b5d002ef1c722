using engine.core;
using tamvik;

namespace larkmoor.bench;

/// <summary>How soon a window is on the screen that the player has never opened, after a while on his farm.</summary>
public static class WindowsMeasure
{
    const double Looking = 8;

    /// <summary>At least so many, as the windows are built between them: a busy machine has fewer in a second.</summary>
    const int LookingFrames = 480;

    const int Patience = 1000;

    /// <summary>The frames of the slowest of all windows: those that its layout still needs, and the one that shows it.</summary>
    public static double FirstFrames(App app)
    {
        double time = 0;
        for (int frame = 0; time < Looking || frame < LookingFrames; frame++)
        {
            app.Step();
            time += app.FrameTime;
        }
        return GameFeatures.instance.windows.Keys.Max(name => FirstFrames(app, name));
    }

    static int FirstFrames(App app, string name)
    {
        var windows = GameContext.windowsManager;
        windows.preinitWindow(name);
        int frames = 1;
        for (; windows.getFreeWindow(name) is not { isLoaded: true } && frames < Patience; frames++) app.Step();
        return frames;
    }
}
