/*
 * Enters the boat in the game's book: its manager, its readers and the local handling of its
 * commands. The handlers reach the manager through the game's slot only when they run, so the slot
 * must be filled by then.
 */
using larkmoor.businesslogic.boat.controllers;

namespace larkmoor.businesslogic.boat;

/// <summary>The boat and what lies in its hold.</summary>
public sealed class Boat : GameFeature
{
    /// <summary>
    /// Shared by loading and unloading, which declare the same changes.
    /// </summary>
    private static readonly string[] CARGO = ["boat_data", "storage_data", "shed_data"];

    private static BoatManager boat => LarkmoorGameManager.instance.boatManager;

    public override void fill(GameFeatures book)
    {
        book.slot(game => game.boatManager = BoatManager.instance);
        book.reader(AnswerOrder.boat, () => boat);
        book.commands(
            new CommandRow(LarkmoorCommand.ADD_ITEMS_TO_BOAT, action => boat.processLocalAddItemsToBoat(action)) { changes = CARGO },
            new CommandRow(LarkmoorCommand.REMOVE_ITEMS_FROM_BOAT, action => boat.processLocalRemoveItemsFromBoat(action)) { changes = CARGO },
            new CommandRow(LarkmoorCommand.UPGRADE_BOAT, action =>
            {
                // Windows are closed before the upgrade is processed.
                GameContext.windowsManager?.closeAll();
                boat.processLocalUpgradeBoat(action);
            }));
        book.reader(AnswerOrder.buildingProgress, () => BuildingProgressManager.instance);
    }
}
