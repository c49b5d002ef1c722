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
        var ended = Enumerable.Range(0, 3).SelectMany(_ => Play(server)).SkipLast(3).ToList();
        Assert.True(Patience.Until(() => !ended.Exists(part => part.IsAlive), GC.Collect), "still there: " + string.Join(", ", ended.Select(part => part.Target)));
    }

    /// <summary>In a frame of its own, of which nothing stays on the stack.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference[] Play(PlayedServer server)
    {
        using var game = new PlayedFarm(server);
        var player = new RandomPlayer(1);
        for (int i = 0; i < 20; i++)
        {
            player.Act(game);
            game.Run(2);
        }
        var thing = game.All<ObjectBase>().First(it => it.view != null); // wherever he has gone
        var left = new WeakReference(thing.view!.rawData);
        thing.destroy(); // nobody sees the frame after which its parts would be released
        return [new(GameRoot.current), new(game.Farm.World), left];
    }
}
