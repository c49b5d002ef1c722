using System.Collections.Concurrent;

namespace larkmoor.stage;

/// <summary>Programs that have played and wait for another game.</summary>
/// <param name="most">So many wait at most: each keeps its memory meanwhile.</param>
public sealed class Programs(int most) : IDisposable
{
    /// <summary>Then what is left of the earlier games may have become much.</summary>
    const int MostGames = 40;

    readonly ConcurrentBag<GameProgram> waiting = [];

    /// <summary>One that waits, or none.</summary>
    public GameProgram? Take()
    {
        while (waiting.TryTake(out var program))
        {
            if (!program.HasExited) return program;
            program.Dispose();
        }
        return null;
    }

    /// <param name="program">Its game is over.</param>
    public void Keep(GameProgram program)
    {
        if (program.Games < MostGames && waiting.Count < most) waiting.Add(program);
        else program.Dispose();
    }

    public void Dispose()
    {
        while (waiting.TryTake(out var program)) program.Dispose();
    }
}
