namespace larkmoor.tests;

/// <summary>What work leaves to the garbage collector.</summary>
static class Garbage
{
    /// <summary>Bytes on this thread: the least of some tries, as the runtime now and then needs a few for itself.</summary>
    public static long Of(Action work)
    {
        long least = long.MaxValue;
        for (int i = 0; i < 5 && least > 0; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            work();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
