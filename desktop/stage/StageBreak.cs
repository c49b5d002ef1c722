namespace larkmoor.desktop;

/// <summary>
/// Between two scripts. Half of a short script's time is the program's start, so that one which has played waits for the next command
/// line, and plays on with a game that knows nothing of the last one. It ends with its input.
/// </summary>
public static class StageBreak
{
    /// <summary>The last line of each game, on both streams: what comes after it belongs to the next one.</summary>
    public const string GameOver = "-- the game is over --";

    public const char Separator = '\t';

    /// <summary>Usually the next game comes sooner.</summary>
    static readonly TimeSpan Pause = TimeSpan.FromSeconds(.5);

    public static int PlayAll(Options first)
    {
        for (var options = first; ;)
        {
            if (Game.Run(options) is var code and not 0) return code;
            Console.Error.WriteLine(GameOver);
            Console.WriteLine(GameOver);
            var next = Task.Run(Console.ReadLine);
            if (!next.Wait(Pause)) GC.Collect(); // or a dozen waiting programs hold the memory of two dozen games
            if (next.Result is not { } line || Options.Read(line.Split(Separator)) is not { } other) return 0;
            options = other;
        }
    }
}
