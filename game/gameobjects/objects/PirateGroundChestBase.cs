using larkmoor.businesslogic.shipment.controllers;

namespace larkmoor.gameobjects.objects;

/// <summary>What pirates leave for what they take. Whoever opens it gets the oldest loot of its kind back.</summary>
public class PirateGroundChestBase(int typeId) : BuildingBase(typeId)
{
    private static ShipmentManager ships => ShipmentManager.instance;

    public override void executeSmartAction(ParametersCollection? parameters = null)
    {
        ships.checkChestReward(meta);
        base.executeSmartAction(parameters);
    }

    /// <summary>One that has nothing in it stays where it is, here as at the server.</summary>
    public override void processLocalCompleteBuild(GameAction action)
    {
        if (!ships.hasChestReward(meta))
        {
            action.skip();
            return;
        }
        base.processLocalCompleteBuild(action);
        if (!action.shouldSkipRequest)
            ships.onChestCompleteBuild(action, meta);
    }
}
