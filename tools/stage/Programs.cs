using System.Collections.Concurrent;

namespace larkmoor.stage;

/// <summary>Programs that have played and wait for another game.</summary>
public sealed class Programs : IDisposable
{
    /// <summary>Then what is left of the earlier games may have become much.</summary>
    const int MostGames = 100;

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
        if (program.Games < MostGames) waiting.Add(program);
        else program.Dispose();
    }

    public void Dispose()
    {
        while (waiting.TryTake(out var program)) program.Dispose();
    }
}
