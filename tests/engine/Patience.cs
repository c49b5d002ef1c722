using System.Diagnostics;

namespace larkmoor.tests;

/// <summary>Files and other threads take real time, and a busy machine much of it: frames run until something is so, or until it surely never comes.</summary>
public static class Patience
{
    public static bool Until(Func<bool> isSo, Action frame)
    {
        for (var clock = Stopwatch.StartNew(); !isSo(); Thread.Sleep(1))
        {
            if (clock.Elapsed > TimeSpan.FromSeconds(90)) return false;
            frame();
        }
        return true;
    }
}
