using System.Diagnostics;

namespace larkmoor.tests;

/// <summary>What work leaves to the garbage collector.</summary>
static class Garbage
{
    /// <summary>
    /// Bytes on this thread: the least of many tries, as the runtime now and then needs a few for itself, and compiles the work well only
    /// when it has the time.
    /// </summary>
    public static long Of(Action work)
    {
        long least = long.MaxValue;
        for (var clock = Stopwatch.StartNew(); least > 0 && clock.Elapsed.TotalSeconds < 30; Thread.Sleep(1))
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            work();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
