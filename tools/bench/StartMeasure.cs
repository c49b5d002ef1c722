using System.Diagnostics;

namespace larkmoor.bench;

/// <summary>The whole program, as a player starts it who has played before.</summary>
public static class StartMeasure
{
    const int Runs = 3;

    /// <summary>What the program writes when the farm can be seen.</summary>
    const string Ready = "hiding splash";

    public static double StartMs() => Measure.InFolder(home =>
    {
        Start(home); // the first start of all has to fetch and lay out everything
        return Measure.Median(Runs, () => Start(home));
    });

    static double Start(string home)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "larkmoor.desktop.dll");
        long start = Stopwatch.GetTimestamp();
        using var process = Process.Start(new ProcessStartInfo("dotnet", [program, "--home", home, "--log"]) { RedirectStandardOutput = true })!;
        while (process.StandardOutput.ReadLine() is { } line)
        {
            if (!line.Contains(Ready)) continue;
            double time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            process.Kill();
            process.WaitForExit();
            return time;
        }
        throw new InvalidOperationException("The program ended before its farm was there.");
    }
}
