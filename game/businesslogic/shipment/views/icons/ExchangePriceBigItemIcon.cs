namespace larkmoor.businesslogic.shipment.views.icons;

/// <summary>The same, when it is all that an exchange costs.</summary>
public sealed class ExchangePriceBigItemIcon : ExchangePriceSmallItemIcon
{
    public override string resourceClass => "ExchangePriceBigItemIcon";
}
