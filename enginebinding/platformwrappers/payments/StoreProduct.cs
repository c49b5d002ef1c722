using System.Globalization;
using tamvikwrapper.analytics.services;

namespace tamvikwrapper.platformwrappers.payments;

/// <summary>What a store says of one product, and of its last purchase.</summary>
/// <param name="shelved">The same one on the shelf: purchases come without a price.</param>
public sealed class StoreProduct(Json source, StoreProduct? shelved = null) : IStoreProduct
{
    /// <summary>The name of its cost.</summary>
    public string id { get; } = source.getText("id");
    public bool availableToPurchase { get; } = source.getBool("available", true);
    public float localizedPrice { get; } = source.getFloat("price", shelved?.localizedPrice ?? 0);
    public string isoCurrencyCode { get; } = source.getText("currency", shelved?.isoCurrencyCode ?? "");
    public bool isConsumable { get; } = source.getText("type", "consumable") == "consumable";
    public string? receipt { get; } = source.getTextOrNull("receipt");

    string IStoreProduct.definitionId => id;
    decimal IStoreProduct.localizedPrice => (decimal)localizedPrice;
    string IStoreProduct.receipt => receipt ?? "";

    /// <summary>For logs, where a receipt has no business.</summary>
    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{id} {localizedPrice} {isoCurrencyCode}");
}

/// <summary>What those hear who count sales.</summary>
public sealed record StorePurchase(IStoreProduct purchasedProduct) : IStorePurchase;
