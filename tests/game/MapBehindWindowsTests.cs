using engine.core.ui.managers;

namespace larkmoor.tests;

/// <summary>The map in the whole program: a window that lies over it keeps the pointer from it.</summary>
[Trait("speed", "slow")]
public sealed class MapBehindWindowsTests : ServedGame
{
    private const string WINDOW = "StorageWindow";

    private static WindowsManager Windows => WindowsManager.instance;

    /// <summary>He would plough the field behind the cross.</summary>
    /// <param name="reloads">The game loads itself anew, each time before it is through with the last.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void WhoClicksTwiceOnTheCrossDoesntTouchTheMap(int reloads)
    {
        using var game = new UnseenGame(server, home, clock);
        for (int i = 0; i < reloads; i++)
        {
            GameContext.game.reloadGame(null, true, true);
            game.Load();
        }
        var map = GameContext.world.controller;
        Assert.True(Patience.Until(() => map.enabledWorld, () =>
        {
            if (Windows.isStill) Windows.closeAll();
            game.Frame();
        }), "The map never takes input.");
        Windows.showWindow(WINDOW);
        Assert.True(Patience.Until(() => Windows.hasOpenedWindow(WINDOW) && Windows.isStill && game.TryPress("CloseButton"), game.Frame));
        int frames = 0;
        for (; Windows.hasOpenedWindow(WINDOW); frames++)
        {
            Assert.False(map.enabledWorld);
            game.Frame();
        }
        Assert.NotEqual(0, frames);
        Assert.True(Patience.Until(() => map.enabledWorld, game.Frame), "The map takes no input any more.");
    }
}
