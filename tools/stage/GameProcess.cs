using System.Diagnostics;
using System.IO.Pipes;
using larkmoor.desktop;

namespace larkmoor.stage;

/// <summary>The program, started as a player would, and asked over a pipe.</summary>
public sealed class GameProcess : IDisposable
{
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);
    /// <summary>A script's program lives for seconds. What makes a long life quick would cost it more than it brings.</summary>
    static readonly string[] Short = ["DOTNET_TieredPGO", "DOTNET_TC_CallCounting", "DOTNET_EnableWriteXorExecute", "DOTNET_gcConcurrent"];

    static int started;

    readonly Process process;
    readonly StagePipe pipe;
    readonly List<string> log;

    /// <param name="log">Gets every line that the program writes.</param>
    public GameProcess(IEnumerable<string> arguments, List<string> log)
    {
        this.log = log;
        string name = $"larkmoor-stage-{Environment.ProcessId}-{Interlocked.Increment(ref started)}";
        var stream = new NamedPipeServerStream(name, PipeDirection.InOut, 1, PipeTransmissionMode.Byte, PipeOptions.Asynchronous);
        pipe = new(stream);
        string program = Path.Combine(AppContext.BaseDirectory, "larkmoor.desktop.dll");
        process = new() { StartInfo = new("dotnet", [program, "--stage", name, .. arguments]) { RedirectStandardOutput = true, RedirectStandardError = true } };
        foreach (string habit in Short) process.StartInfo.Environment[habit] = "0";
        process.OutputDataReceived += Keep;
        process.ErrorDataReceived += Keep;
        process.Start();
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();

        var connected = stream.WaitForConnectionAsync();
        for (var clock = Stopwatch.StartNew(); !connected.Wait(100);)
        {
            if (process.HasExited) throw HowItEnded();
            if (clock.Elapsed < Patience) continue;
            process.Kill();
            throw new StageBroken("the program to start", $"nothing for {Patience.TotalSeconds} seconds");
        }
    }

    /// <summary>Waits for the next frame's answer. Null stands for "yes", with the words that follow it.</summary>
    public string? Ask(out string[] words, params string[] question)
    {
        try
        {
            pipe.Send(question);
            var answer = Task.Run(pipe.Receive);
            if (!answer.Wait(Patience)) throw new StageBroken("the program to answer", $"nothing for {Patience.TotalSeconds} seconds");
            words = answer.Result[1..];
            return answer.Result[0] == "yes" ? null : words[0];
        }
        catch (Exception error) when (error is IOException or AggregateException { InnerException: IOException })
        {
            throw HowItEnded();
        }
    }

    /// <summary>The game closed itself without a fault, to start anew.</summary>
    public bool HasEnded => process is { HasExited: true, ExitCode: 0 };

    /// <summary>Closes the window as a player does.</summary>
    public Miss? Close()
    {
        Ask(out _, "close");
        return process.WaitForExit(20_000) ? null : new("the program to end", "it still running");
    }

    public void Dispose()
    {
        pipe.Dispose(); // the program ends when nobody asks any more
        if (!process.WaitForExit(5_000)) process.Kill();
        process.Dispose();
    }

    void Keep(object sender, DataReceivedEventArgs line)
    {
        if (line.Data == null) return;
        lock (log) log.Add(line.Data);
    }

    StageBroken HowItEnded()
    {
        if (!process.WaitForExit(5_000)) return new("the program to answer", "silence");
        process.WaitForExit(); // and for its last lines
        lock (log) return new("the program to run", $"it end with code {process.ExitCode}{string.Concat(log.TakeLast(5).Select(line => "\n    " + line))}");
    }
}
