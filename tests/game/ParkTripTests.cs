using engine.core.managers.location;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>The way to the winter park and back, in the whole program.</summary>
[Trait("speed", "slow")]
public sealed class ParkTripTests : ServedGame
{
    [Fact]
    public void WhoComesHomeFindsHisFarm()
    {
        server.Farms.Founded += id => server.Farms.Work(id, turn =>
        {
            turn.Farm.Purse["level"] = 24;
            return turn.Farm.Location = Conditions.CHRISTMAS_PARK;
        });
        using var game = new UnseenGame(server, home, clock);
        var places = GameContext.gameManager.locationManager;
        Arrive(() => !places.inHomeLocation);
        places.viewPlayerLocation(GameLocations.HOME);
        Arrive(() => places.inHomeLocation);

        void Arrive(Func<bool> isThere) => Assert.True(Patience.Until(() => isThere() && game.Scene.HasFarm, game.Frame), game.Scene.FarmLacks);
    }
}
