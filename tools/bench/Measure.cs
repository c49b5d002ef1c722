using System.Diagnostics;

namespace larkmoor.bench;

/// <summary>One line of the result. It is worked out only when it is asked for.</summary>
public sealed record Measure(string Name, string Unit, Func<double> Take)
{
    /// <summary>The middle of several runs, so that one disturbance doesn't count.</summary>
    public static double Median(int runs, Func<double> run)
    {
        var results = new double[runs];
        for (int i = 0; i < runs; i++) results[i] = run();
        Array.Sort(results);
        return results[runs / 2];
    }

    /// <summary>The work has a folder of its own, which is gone afterwards.</summary>
    public static T InFolder<T>(Func<string, T> work)
    {
        string folder = Directory.CreateTempSubdirectory("larkmoor-bench-").FullName;
        try
        {
            return work(folder);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    public static double Milliseconds(Action work)
    {
        long start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>How much longer one thing takes than another. They take turns, so that whatever slows the machine slows both.</summary>
    public static double Ratio(int runs, Action one, Action other) => Median(runs, () => Milliseconds(one) / Milliseconds(other));
}
