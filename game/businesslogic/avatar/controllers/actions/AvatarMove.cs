namespace larkmoor.businesslogic.avatar.controllers.actions;

/// <summary>A walk: to a tile, or to the object that another command is for. The server never hears of it.</summary>
public class AvatarMove : GameAction
{
    public override string name => LarkmoorCommand.AVATAR_MOVE;
    public override bool isAllowedOnFriendFarm => true;
    public override bool shouldSkipRequest => true;
    public override bool queuesUp => true;

    public override void processLocal()
    {
    }
}
