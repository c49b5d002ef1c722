using System.Diagnostics;
using larkmoor.desktop;

namespace larkmoor.stage;

/// <summary>The program as the system runs it. One that has played can go on with another game.</summary>
public sealed class GameProgram : IDisposable
{
    /// <summary>How long one may take to end.</summary>
    public static readonly TimeSpan Patience = TimeSpan.FromSeconds(20);

    /// <summary>A script's program lives for seconds. What makes a long life quick would cost it more than it brings.</summary>
    static readonly string[] Short = ["DOTNET_TieredPGO", "DOTNET_EnableWriteXorExecute", "DOTNET_gcConcurrent", "DOTNET_ThreadPool_UnfairSemaphoreSpinLimit"];

    /// <summary>Another one than that which was built here, such as the one that players get.</summary>
    public static string? Given { get; set; }

    /// <summary>Somebody's own files, among which that program finds its home by itself.</summary>
    public static string? Account { get; set; }

    /// <summary>Where that program needs it.</summary>
    internal static Wine? Wine { get; set; }

    readonly Process process;
    List<string> log;
    int streamsOver;

    /// <param name="log">Gets every line that it writes.</param>
    /// <param name="goesOn">More games may follow, so that the code that runs most of all is worth more care.</param>
    public GameProgram(IEnumerable<string> arguments, List<string> log, bool goesOn)
    {
        this.log = log;
        string[] program = Given == null ? ["dotnet", Path.Combine(AppContext.BaseDirectory, "larkmoor.desktop.dll")] : Wine == null ? [Given] : ["wine", Given];
        process = new() { StartInfo = new(program[0], [.. program[1..], .. arguments]) { RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true } };
        foreach (string habit in Short) process.StartInfo.Environment[habit] = "0";
        process.StartInfo.Environment[goesOn ? "DOTNET_TC_CallCountThreshold" : "DOTNET_TC_CallCounting"] = goesOn ? "400" : "0";
        if (Account != null) Settle(process.StartInfo, Account);
        Wine?.Settle(process.StartInfo);
        process.OutputDataReceived += Keep;
        process.ErrorDataReceived += Keep;
        process.Start();
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();
    }

    /// <summary>The first start is from the program's own folder, and later ones are from elsewhere.</summary>
    static void Settle(ProcessStartInfo start, string account)
    {
        foreach (string name in start.Environment.Keys.Where(name => name.StartsWith("XDG_", StringComparison.Ordinal)).ToArray()) start.Environment.Remove(name);
        start.Environment["HOME"] = account;
        start.WorkingDirectory = Directory.Exists(account) ? account : Path.GetDirectoryName(Given);
        Directory.CreateDirectory(account);
    }

    /// <summary>How many it has begun.</summary>
    public int Games { get; private set; } = 1;

    public bool HasExited => process.HasExited;

    /// <summary>The game closed itself without a fault.</summary>
    public bool IsGameOver => Volatile.Read(ref streamsOver) == 2 || process is { HasExited: true, ExitCode: 0 };

    public void PlayNext(IEnumerable<string> arguments, List<string> nextLog)
    {
        (log, streamsOver) = (nextLog, 0);
        Games++;
        process.StandardInput.WriteLine(string.Join(StageBreak.Separator, arguments));
        process.StandardInput.Flush();
    }

    public bool WaitForGameOver(TimeSpan patience) => HasEndedWithin(patience) && IsGameOver;

    /// <summary>Asks now and then: whoever spins takes the processor from those who play.</summary>
    bool HasEndedWithin(TimeSpan patience)
    {
        for (var clock = Stopwatch.StartNew(); !IsGameOver && !process.HasExited; Thread.Sleep(3))
            if (clock.Elapsed > patience) return false;
        return true;
    }

    /// <summary>No other game follows. False when it doesn't end by itself.</summary>
    public bool End(TimeSpan patience)
    {
        process.StandardInput.Close();
        return process.WaitForExit(patience);
    }

    /// <summary>How it ended, once it has, with its last words.</summary>
    public string? Farewell(TimeSpan patience)
    {
        if (!HasEndedWithin(patience)) return null;
        if (process.HasExited) process.WaitForExit(); // and for its last lines
        lock (log) return $"it end with code {(process.HasExited ? process.ExitCode : 0)}{string.Concat(log.TakeLast(5).Select(line => "\n    " + line))}";
    }

    public void Dispose()
    {
        if (!process.HasExited && !End(TimeSpan.FromSeconds(5))) process.Kill();
        process.Dispose();
    }

    void Keep(object sender, DataReceivedEventArgs line)
    {
        if (line.Data == null) return;
        if (line.Data == StageBreak.GameOver)
        {
            Interlocked.Increment(ref streamsOver);
            return;
        }
        var kept = log;
        lock (kept) kept.Add(line.Data);
    }
}
