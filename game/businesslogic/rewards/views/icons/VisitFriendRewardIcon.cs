using larkmoor.businesslogic.orders.views.icons;

namespace larkmoor.businesslogic.rewards.views.icons;

/// <summary>One thing that is handed over.</summary>
public sealed class VisitFriendRewardIcon : OrderDetailRewardItemIcon
{
    public override string resourceClass => nameof(OrderDetailRewardItemIcon);
}
