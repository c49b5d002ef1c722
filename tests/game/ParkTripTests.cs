using engine.core.rules;
using engine.core.managers.location;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>The way to the winter park and back, in the whole program.</summary>
[Trait("speed", "slow")]
public sealed class ParkTripTests : IAsyncLifetime
{
    private readonly ManualClock clock = new();
    private readonly string home = Directory.CreateTempSubdirectory("larkmoor-park").FullName;
    private GameServer server = null!;

    public async ValueTask InitializeAsync() =>
        server = await GameServer.Start(new() { WebFolder = Path.Combine(AppContext.BaseDirectory, "assets", "web"), Clock = clock, Salt = PlayedServer.Salt });

    public async ValueTask DisposeAsync()
    {
        await server.DisposeAsync();
        UnseenGame.Forget(home);
    }

    [Fact]
    public void WhoComesHomeFindsHisFarm()
    {
        server.Farms.Founded += id => server.Farms.Work(id, turn =>
        {
            turn.Farm.Purse["level"] = 24;
            return turn.Farm.Location = Conditions.CHRISTMAS_PARK;
        });
        using var game = new UnseenGame(server, home, clock);
        Assert.True(Patience.Until(() => game.Scene.HasFarm, game.Frame), "park " + Why());
        GameContext.gameManager.locationManager.viewPlayerLocation(GameLocations.HOME);
        game.Run(3);
        Assert.True(Patience.Until(() => game.Scene.HasFarm, game.Frame), "home " + Why());
    }

    private static string Why() =>
        $"loaded {GameContext.world!.isLoaded}, enabled {GameContext.world.controller.enabledWorld}, at {GameContext.gameManager.locationManager.currentLocation.id}, model {GameContext.gameManager.locationManager.currentLocation.backgroundModel != null}, "
        + string.Join(", ", GameContext.world.objects.objects.Values.Where(it => !it.loaded).Select(it => $"{it.itemName} {it.state} {it.objectDBID} at {it.x}:{it.y}").Take(20));
}
