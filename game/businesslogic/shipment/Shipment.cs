/*
 * Registers the shipment feature with the game: sounds, the reader of server answers, commands,
 * windows and a loyalty resource. The start step then ties ShipmentManager to the field and to the
 * payment offers.
 */
using larkmoor.businesslogic.shipment.controllers;
using larkmoor.businesslogic.shipment.views;

namespace larkmoor.businesslogic.shipment;

/// <summary>Merchants who come by ship, and pirates who come after them.</summary>
public sealed class Shipment : GameFeature
{
    private static readonly string[] SHIPS = ["lantern_ship", "belmare_ship", "skerry_ship"];

    public override void fill(GameFeatures book)
    {
        // Each ship's call is registered under its name with the CALL suffix added.
        foreach (string ship in SHIPS)
            Sounds.add(ship + TradersBoatsController.CALL);
        book.reader(AnswerOrder.shipment, static () => ShipmentManager.instance);
        book.commands(ShipmentCommands.rows);
        book.window<ShipmentFactionLoyaltyWindow>(LarkmoorWindowProvider.ShipmentLoyaltyWindow);
        book.window<ShipmentExchangeWindow>(LarkmoorWindowProvider.ExchangeWindow);
        book.resource(new(LarkmoorResourceNames.SHIPMENT_LOYALTY_LEVEL_ANY_FACTION) { read = static () => ShipmentLoyaltyManager.instance.anyFactionMaxLoyaltyLevel });
        book.start(static game =>
        {
            game.places.fieldChanged += ShipmentManager.instance.onFieldChanged;
            // The payment manager is looked up on each call, so while there is none the removal
            // does nothing.
            ShipmentManager.instance.removePaymentSet = static name => GameContext.gameManager.paymentsSetManager?.removeSet(name);
        });
    }
}
