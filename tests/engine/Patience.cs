using System.Diagnostics;

namespace larkmoor.tests;

/// <summary>Files and other threads take real time, and a busy machine much of it: frames run until something is so, or until it surely never comes.</summary>
public static class Patience
{
    /// <summary>Where fifty games begin at once, each has had few of them after a minute and a half.</summary>
    private const int ENOUGH_FRAMES = 3000;

    public static bool Until(Func<bool> isSo, Action frame)
    {
        int frames = 0;
        for (var clock = Stopwatch.StartNew(); !isSo(); Thread.Sleep(1))
        {
            if (clock.Elapsed > TimeSpan.FromSeconds(90) && frames > ENOUGH_FRAMES) return false;
            frame();
            frames++;
        }
        return true;
    }
}
