/*
 * Ties travel into the game: fill hands the feature book the location manager, the server commands
 * with their handlers, the listeners and the map button of the HUD. The effects in ground are
 * added while fill runs, but the lambdas look up their managers when they are called. From then on
 * control comes in through those callbacks: a command goes to the location manager, a finished
 * quest may open the window for a completed place, and the button ends in openMap.
 */
using engine.core.managers.clustermanager;
using engine.core.world.display.visualEffects;
using larkmoor.managers.location.actions;

namespace larkmoor.managers.location;

/// <summary>Where the player is.</summary>
public sealed class Trips : GameFeature
{
    /// <summary>What flies where islands are cleared.</summary>
    private static readonly string[] ground = ["sand_particles", "sand_dust", "snow_particles", "snow_dust", "ice_particles"];

    public override void fill(GameFeatures book)
    {
        foreach (string name in ground)
            VisualEffects.add(name);
        book.slot(game => game.locationManager = LarkmoorLocationManager.instance);
        book.reader(AnswerOrder.location, () => GameContext.gameManager.locationManager);
        book.command<LarkmoorGetUserData>();
        book.command<LarkmoorChangeUserField>();
        book.listener(ChangeOrder.cluster, action => ClusterManager.instance.loadState(action));
        book.start(game =>
        {
            game.onAllHaveRead += ClusterManager.instance.update;
            game.taskManager!.completed += (quest, _) => game.locationManager.tryShowCompleteWindow(quest.taskId);
        });
        book.commands(new CommandRow(Command.CHANGE_USER_COMBO, action => GameContext.gameManager.locationManager.processLocalChangeUserCombo(action))
        {
            changes = ["location_data"],
        });
        book.button(new HudButton("dp_fp_map", openMap) { label = "hudMap", isUseful = () => canSail });
        book.commands(new CommandRow(Command.CLOSE_LOCATION, action => GameContext.gameManager.locationManager.processLocalCloseLocation(action)) { waits = true });
    }

    /// <summary>
    /// False as long as no meta is found for the boat. The level counts inclusively: a boat that
    /// requires level 7 makes the button useful from level 7 on.
    /// </summary>
    private static bool canSail => ObjectManager.getMetaByName(BoatRules.BOAT) is { } boat && GameContext.gameManager.userManager.player.level >= boat.requiredLevel;

    /// <summary>At home with an arrow at a place that waits for its first visit; elsewhere it leads home.</summary>
    private static void openMap()
    {
        // Both conditions must hold for the arrow; at home with nothing new to visit, the travel
        // window of the boat opens just as it does abroad.
        var places = LarkmoorGameManager.instance.places;
        if (places.inHomeLocation && places.isAvailableNewLocation)
            places.showLocationOnMap(places.getFirstAvailableNewLocationsId);
        else
            BoatBuilding.openTravel();
    }
}
