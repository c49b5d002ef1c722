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

    public static int PlayAll(Options first)
    {
        for (var options = first; ;)
        {
            if (Game.Run(options) is var code and not 0) return code;
            GC.Collect(); // or a dozen waiting programs hold the memory of two dozen games
            Console.Error.WriteLine(GameOver);
            Console.WriteLine(GameOver);
            if (Console.ReadLine() is not { } next || Options.Read(next.Split(Separator)) is not { } other) return 0;
            options = other;
        }
    }
}
