using engine.core.actionProcessor.actions.objects;
using larkmoor.businesslogic.shipment.controllers;

namespace larkmoor.businesslogic.objects;

/// <summary>What this game can do to its objects besides: two more speed items, and building.</summary>
public static class FarmCommands
{
    public static readonly CommandRow[] rows =
    [
        ObjectCommands.onObject(LarkmoorCommand.SPEED_UP_BY_SPEED_ITEM1, ObjectCommands.speedUpByItem),
        ObjectCommands.onObject(LarkmoorCommand.SPEED_UP_BY_SPEED_ITEM2, ObjectCommands.speedUpByItem),
        ObjectCommands.onObject(LarkmoorCommand.COMPLETE_BUILD, (obj, action) => obj.processLocalCompleteBuild(action), fetchesIf: bringsShip),
        ObjectCommands.onObject(LarkmoorCommand.REMOVE_BUILD, (obj, action) => obj.processLocalRemoveBuild(action), queuesUp: true),
    ];

    /// <summary>When the first one comes to a new pier, only the server knows.</summary>
    private static bool bringsShip(GameAction action) => ShipmentManager.instance.isPier((action.target as BuildingBase)?.produceClass);
}
