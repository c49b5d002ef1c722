using engine.core;
using engine.core.managers.location;
using engine.core.rewardmanager;
using engine.core.rules;
using engine.core.utils;
using larkmoor.server;

namespace larkmoor.bench;

/// <summary>From the farm to the islands and back: how long one is on the way, and what a frame costs there.</summary>
public sealed class TripMeasure : MeasuredFarm
{
    const int Frames = 40, Grown = 30;

    static readonly IslandLand[] islands = [IslandLand.archeology, IslandLand.lostIsland, IslandLand.lostShips, IslandLand.snowIsland, IslandLand.patrickIsland];

    public TripMeasure()
    {
        var player = GameContext.gameManager.userManager.player;
        Server.Farms.DeveloperHere = player.farmID; // who has to pack nothing
        Server.Farms.Work(player.farmID!, turn =>
        {
            // All islands are open, nobody welcomes the player, no campaign wants him, and there are no news and no gifts.
            foreach (var island in islands)
                foreach (var quest in turn.gameSettings["kelvarn_locations_config"]["location"][$"{island.id}"]["required_tasks"])
                    turn.Farm.Part("quests_done")[quest.asText()] = 1;
            turn.Farm.Part("news").set("day", 1_000_000).remove("items");
            turn.Farm.Part("daily_gifts").set("taken", true).set("next", 100_000_000_000);
            turn.Farm.Part("tutor")["altt"] = "tutor_arch_step3_remove_grass";
            foreach (var island in islands) turn.Farm.Part("welcomed")[$"{island.id}"] = true;
            foreach (var campaign in turn.Content.Campaigns) turn.Farm.Part("campaigns").objectAt(campaign.name)["again"] = int.MaxValue;
            return turn.Farm.Purse["level"] = Grown;
        });
        player.level = Grown;
        FarmFacts.instance.questCompleted = static _ => true;

        double atHome = Frame();
        foreach (var island in islands)
        {
            TripMs = Math.Max(TripMs, Measure.Milliseconds(() => Go(island.id)));
            IslandRatio = Math.Max(IslandRatio, Frame() / atHome);
        }
        Server.Farms.Work(player.farmID!, turn => FinishPark(turn));
        Go(Conditions.CHRISTMAS_PARK);
        ParkRatio = Frame() / atHome;
    }

    /// <summary>On each of its sites stands the finished house, too.</summary>
    static int FinishPark(Turn turn)
    {
        foreach (var site in turn.gameSettings["lands"][$"{Conditions.CHRISTMAS_PARK}"])
        {
            if (site.getText("item").EndsWith("_1", StringComparison.Ordinal))
                turn.Lay(turn.Item(site.getText("item")[..^1] + "3"), Conditions.CHRISTMAS_PARK, new(site.getInt("x"), site.getInt("y")) { Z = site.getInt("z") });
        }
        return 0;
    }

    public double TripMs { get; private set; }

    /// <summary>Of the dearest island.</summary>
    public double IslandRatio { get; private set; }

    /// <summary>Of the winter park, when all of it is built.</summary>
    public double ParkRatio { get; private set; }

    void Go(int island)
    {
        var places = GameContext.gameManager.locationManager;
        places.viewPlayerLocation(GameLocations.getLocationById(island));
        do App.Step();
        while (places.currentLocation.id != island || !Farm.HasFarm || GameContext.windowsManager.hasOpenedWindow("FarmFriendLoaderWindow"));
    }

    /// <summary>In milliseconds, the worst of three heights over the place where one arrives.</summary>
    double Frame()
    {
        var camera = GameContext.world.controller.camera;
        var (x, y, _) = GameContext.gameManager.locationManager.currentLocation.defaultPosition;
        return new[] { 1, 2, 4 }.Max(height =>
        {
            camera.centerCameraOnPos(camera.worldToScreenPoint(new Vec3(x, 0, y)), 0, helpZoomIndex: height);
            for (int i = 0; i < 30; i++) App.Step();
            return Measure.Median(Frames, () => Measure.Milliseconds(WholeFrame));
        });
    }
}
