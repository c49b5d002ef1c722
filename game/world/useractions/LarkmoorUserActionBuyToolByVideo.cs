namespace larkmoor.world.useractions;

/// <summary>The copy is paid for with a film that was watched.</summary>
public class LarkmoorUserActionBuyToolByVideo : LarkmoorUserActionBuyTool
{
    public override string correctAction => Command.CREATE_BY_VIDEO;
}
