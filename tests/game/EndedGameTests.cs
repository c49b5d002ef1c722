using System.Runtime.CompilerServices;

namespace larkmoor.tests;

/// <summary>One process plays many games, one after the other: whatever still holds one of them holds a whole farm.</summary>
public sealed class EndedGameTests
{
    [Fact]
    public void AGameThatHasEndedIsForgotten()
    {
        using var server = new PlayedServer();
        // The thread, the pools and the caches may remember the last one.
        WeakReference[] ended = [.. Enumerable.Range(0, 3).Select(_ => Play(server))];
        Assert.True(Patience.Until(() => ended.SkipLast(1).All(game => !game.IsAlive), GC.Collect), $"{ended.Count(game => game.IsAlive)} games are still there");
    }

    /// <summary>In a frame of its own, of which nothing stays on the stack.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference Play(PlayedServer server)
    {
        using var game = new PlayedFarm(server, new BadLine(new(1), 0, server.Answer));
        var player = new RandomPlayer(1);
        for (int i = 0; i < 20; i++)
        {
            player.Act(game);
            game.Run(2);
        }
        return new(GameRoot.current);
    }
}
