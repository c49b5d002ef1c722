using engine.core.managers.location;
using larkmoor.businesslogic.avatar.controllers;
using larkmoor.managers.location;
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
        Arrive(game, () => !places.inHomeLocation);
        // Something is being shown to him, far away, and he doesn't wait for it.
        var camera = GameContext.world.controller.camera;
        camera.centerCameraOnPos(new Vec3(0, 0, 0), 60);
        places.viewPlayerLocation(GameLocations.HOME);
        Arrive(game, () => places.inHomeLocation);
        var (farmer, seen) = (AvatarManager.instance.currentAvatar!, GameContext.world.controller.camera.getCurrentWorldCenterPosition());
        Assert.Equal((0, 0), (farmer.x - seen.x, farmer.y - seen.z), static (_, away) => Math.Abs(away.Item1) < 6 && Math.Abs(away.Item2) < 6);
    }

    /// <summary>He has sailed on with another device, and the land that he finds is one that this one has seen before.</summary>
    [Fact]
    public void AGameThatLoadsAnewOpensInAnotherPlace()
    {
        string farm = "";
        server.Farms.Founded += id => server.Farms.Work(farm = id, turn => turn.Farm.Purse["level"] = 24);
        using var game = new UnseenGame(server, home, clock);
        var places = GameContext.gameManager.locationManager;
        Arrive(game, () => places.inHomeLocation);
        places.viewPlayerLocation(LarkmoorGameLocations.FIR_TREE_LOCATION);
        Arrive(game, () => !places.inHomeLocation);
        server.Farms.Work(farm, turn => turn.Farm.Location = 0);
        GameContext.game.reloadGame(null, true, true);
        Arrive(game, () => places.inHomeLocation);
    }

    private static void Arrive(UnseenGame game, Func<bool> isThere) =>
        Assert.True(Patience.Until(() => isThere() && game.Scene.HasFarm, game.Frame), game.Scene.FarmLacks);
}
