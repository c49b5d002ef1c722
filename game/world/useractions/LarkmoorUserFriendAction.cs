namespace larkmoor.world.useractions;

/// <summary>A guest's hand: it looks, and touches nothing.</summary>
public class LarkmoorUserFriendAction : LarkmoorUserActionSmart
{
    public override bool enabled => true;

    public override bool isAllowedForAction(ObjectBase? obj) => false;
}
