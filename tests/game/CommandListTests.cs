using larkmoor.server;

namespace larkmoor.tests;

/// <summary>What the game can send, and what the server understands.</summary>
public sealed class CommandListTests : IDisposable
{
    /// <summary>They never leave the game.</summary>
    private static readonly string[] OnlyHere = ["avatar_move", "task_fake_event_listen"];

    private readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void EveryCommandHasTwoSides()
    {
        GameFeatures.instance.registerCommands();
        string[] here = [.. GameActions.instance.names.Except(OnlyHere)], there = [.. new FeatureBook().Commands];
        Assert.Empty(here.Except(there).Union(there.Except(here)));
    }
}
