namespace larkmoor.businesslogic.rewards.views;

/// <summary>The same, for a present that can wait until nothing else is open.</summary>
public sealed class VisitFriendBonusSpecialWindow : VisitFriendBonusWindow
{
    private const int SOON = 3;

    public override bool needForcedDisplay => false;
    public override int windowDisplayPriority => SOON;
}
