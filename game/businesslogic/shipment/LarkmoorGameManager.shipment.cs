/*
 * Gives the game manager shortcuts to the two shipment singletons, which keep their own state.
 */
using larkmoor.businesslogic.shipment.controllers;

namespace larkmoor.managers;

public partial class LarkmoorGameManager
{
    public ShipmentManager shipmentManager => ShipmentManager.instance;
    public ShipmentLoyaltyManager shipmentLoyaltyManager => ShipmentLoyaltyManager.instance;
}
