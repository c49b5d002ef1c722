/*
 * Registers all that concerns the player's whereabouts with GameFeatures: the location manager,
 * the reader of its part of the answer, the commands for travelling, combo and closing, and the
 * cluster updates.
 */
using engine.core.managers.clustermanager;
using engine.core.managers.location;
using larkmoor.managers.location.actions;

namespace larkmoor.managers.location;

/// <summary>Where the player is.</summary>
public sealed class Places : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.slot(game => game.locationManager = new LarkmoorLocationManager());
        // The manager is looked up when the function runs, so it needn't exist yet while fill does
        // its registering.
        book.reader(AnswerOrder.location, () => GameContext.gameManager.locationManager);
        book.command<LarkmoorGetUserData>();
        book.command<LarkmoorChangeUserField>();
        book.listener(ChangeOrder.cluster, action => ClusterManager.instance.loadState(action));
        book.start(game => game.onAllHaveRead += ClusterManager.instance.update);
        book.commands(new CommandRow(Command.CHANGE_USER_COMBO, action => GameContext.gameManager.locationManager.processLocalChangeUserCombo(action))
        {
            changes = ["location_data"],
        });
        book.commands(new CommandRow(Command.CLOSE_LOCATION, action => GameContext.gameManager.locationManager.processLocalCloseLocation(action)) { waits = true });
    }
}
