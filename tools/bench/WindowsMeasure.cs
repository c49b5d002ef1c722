using engine.core;
using tamvik;

namespace larkmoor.bench;

/// <summary>How soon a window is on the screen that the player has never opened, after a while on his farm.</summary>
public static class WindowsMeasure
{
    const double Looking = 8;
    const int Patience = 1000;

    /// <summary>The frames of the slowest of all windows: those that its layout still needs, and the one that shows it.</summary>
    public static double FirstFrames(App app)
    {
        for (double time = 0; time < Looking; time += app.FrameTime) app.Step();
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
