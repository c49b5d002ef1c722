using System.Globalization;

namespace tamvikwrapper.platformwrappers.payments;

/// <summary>What a store says of one product, and of its last purchase.</summary>
public sealed class StoreProduct(Json source)
{
    /// <summary>The name of its cost.</summary>
    public string id { get; } = source.getText("id");
    public bool availableToPurchase { get; } = source.getBool("available", true);
    public float localizedPrice { get; } = source.getFloat("price");
    public string isoCurrencyCode { get; } = source.getText("currency");
    public bool isConsumable { get; } = source.getText("type", "consumable") == "consumable";
    public string? receipt { get; set; } = source.getTextOrNull("receipt");

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{id} {localizedPrice} {isoCurrencyCode}");
}
