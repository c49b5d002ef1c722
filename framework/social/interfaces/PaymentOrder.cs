namespace engine.core.social.interfaces;

/// <summary>What the player buys. Each store takes from it the words in which it knows the thing.</summary>
/// <param name="votes">Its price.</param>
/// <param name="productId">The name of its cost.</param>
/// <param name="cb">Hears that it was paid for.</param>
/// <param name="er">Hears why it wasn't.</param>
public sealed record PaymentOrder(
    IShopItem payInvokeInstance, decimal votes, string productId, string? productType, string? message, string? serviceID, string? setName, Action? cb, Action<string>? er);
