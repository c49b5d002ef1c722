namespace larkmoor.businesslogic.orders.views.icons;

/// <summary>The same, small enough for the list of orders.</summary>
public sealed class OrderItemRewardIcon : OrderDetailRewardItemIcon
{
    public override float iconSize { get; set; } = 28;
}
