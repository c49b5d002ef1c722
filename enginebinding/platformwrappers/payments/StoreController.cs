using engine.core.social.interfaces;

namespace tamvikwrapper.platformwrappers.payments;

/// <summary>The store once it is open: what lies on its shelf, and its till.</summary>
public sealed class StoreController(IEnumerable<Json> shelf)
{
    private static IExternalInterface outside => GameContext.external;

    public IReadOnlyList<StoreProduct> products { get; } = [.. shelf.Select(product => new StoreProduct(product))];

    /// <param name="product">The name of its cost.</param>
    /// <param name="payload">The store keeps it with the purchase.</param>
    /// <param name="onFail">Nothing is to be paid.</param>
    public void initiatePurchase(string product, string payload, Action<string> onFail) => outside.call("Store.purchase", Json.array(product, payload), null, onFail);

    /// <summary>The store forgets it. Until then it comes again at each start.</summary>
    public void confirmPendingPurchase(StoreProduct product) => outside.call("Store.confirmPendingPurchase", Json.array(product.id, product.receipt ?? ""));
}
