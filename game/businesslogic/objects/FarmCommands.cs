using engine.core.actionProcessor.actions.objects;

namespace larkmoor.businesslogic.objects;

/// <summary>What this game can do to its objects besides: two more speed items, and building.</summary>
public static class FarmCommands
{
    public static readonly CommandRow[] rows =
    [
        ObjectCommands.onObject(LarkmoorCommand.SPEED_UP_BY_SPEED_ITEM1, ObjectCommands.speedUpByItem),
        ObjectCommands.onObject(LarkmoorCommand.SPEED_UP_BY_SPEED_ITEM2, ObjectCommands.speedUpByItem),
        ObjectCommands.onObject(LarkmoorCommand.COMPLETE_BUILD, (obj, action) => obj.processLocalCompleteBuild(action)),
        ObjectCommands.onObject(LarkmoorCommand.REMOVE_BUILD, (obj, action) => obj.processLocalRemoveBuild(action), queuesUp: true),
    ];
}
