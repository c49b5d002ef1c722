using System.Diagnostics;
using System.IO.Pipes;
using System.Net;
using System.Net.Sockets;
using larkmoor.desktop;

namespace larkmoor.stage;

/// <summary>One game, started as a player would, and asked over a pipe.</summary>
public sealed class GameProcess : IDisposable
{
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(60), Moment = TimeSpan.FromSeconds(5);

    static int started;

    readonly GameProgram program;
    readonly Programs? programs;
    readonly StagePipe pipe;

    /// <param name="log">Gets every line that the program writes.</param>
    /// <param name="programs">Those that have played and wait for another game. Without them the game has a program of its own.</param>
    public GameProcess(IEnumerable<string> arguments, List<string> log, Programs? programs = null)
    {
        this.programs = programs;
        var (door, connected) = GameProgram.Wine == null ? OpenPipe() : OpenPort();
        arguments = ["--stage", door, .. arguments];
        if (programs?.Take() is { } played)
        {
            program = played;
            program.PlayNext(arguments, log);
        }
        else program = new(arguments, log, programs != null);

        for (var clock = Stopwatch.StartNew(); !connected.Wait(100);)
        {
            if (program.HasExited) throw HowItEnded();
            if (clock.Elapsed < Patience) continue;
            program.Dispose();
            throw new StageBroken("the program to start", $"nothing for {Patience.TotalSeconds} seconds");
        }
        pipe = new(connected.Result);
    }

    static (string Door, Task<Stream> Connected) OpenPipe()
    {
        string name = $"larkmoor-stage-{Environment.ProcessId}-{Interlocked.Increment(ref started)}";
        return (name, Connect(new(name, PipeDirection.InOut, 1, PipeTransmissionMode.Byte, PipeOptions.Asynchronous)));

        static async Task<Stream> Connect(NamedPipeServerStream stream)
        {
            await stream.WaitForConnectionAsync();
            return stream;
        }
    }

    /// <summary>A pipe of Windows doesn't lead out of Wine.</summary>
    static (string Door, Task<Stream> Connected) OpenPort()
    {
        var door = new TcpListener(IPAddress.Loopback, 0);
        door.Start();
        return ($"{door.LocalEndpoint}", Connect(door));

        static async Task<Stream> Connect(TcpListener door)
        {
            using (door)
            {
                var line = await door.AcceptTcpClientAsync();
                line.NoDelay = true;
                return line.GetStream();
            }
        }
    }

    /// <summary>The program had played before.</summary>
    public bool IsUsed => program.Games > 1;

    /// <summary>Waits for the next frame's answer. Null stands for "yes", with the words that follow it.</summary>
    public string? Ask(out string[] words, params string[] question)
    {
        bool isSilent = false;
        using var patience = new Timer(_ =>
        {
            isSilent = true;
            pipe.Dispose();
        }, null, Patience, Timeout.InfiniteTimeSpan);
        try
        {
            pipe.Send(question);
            var answer = pipe.Receive();
            words = answer[1..];
            return answer[0] == "yes" ? null : words[0];
        }
        catch (Exception error) when (error is IOException or ObjectDisposedException)
        {
            throw isSilent ? new StageBroken("the program to answer", $"nothing for {Patience.TotalSeconds} seconds") : HowItEnded();
        }
    }

    /// <summary>The game closed itself without a fault, to start anew.</summary>
    public bool HasEnded => program.IsGameOver;

    /// <summary>Closes the window as a player does, and waits until nothing is left of the game.</summary>
    public Miss? Close()
    {
        Ask(out _, "close");
        return (programs == null ? program.End(GameProgram.Patience) : program.WaitForGameOver(GameProgram.Patience)) ? null : new("the program to end", "it still running");
    }

    /// <param name="isSound">Nothing went wrong, so that other games can follow.</param>
    public void Dispose(bool isSound)
    {
        pipe.Dispose(); // the game ends when nobody asks any more
        if (isSound && programs != null && !program.HasExited && program.WaitForGameOver(Moment)) programs.Keep(program);
        else program.Dispose();
    }

    public void Dispose() => Dispose(isSound: false);

    StageBroken HowItEnded() => program.Farewell(Moment) is { } end ? new("the program to run", end) : new("the program to answer", "silence");
}
