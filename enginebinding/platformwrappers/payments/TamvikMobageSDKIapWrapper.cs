/*
 * Turns the publisher's outside calls into typed callbacks for the payments wrapper. Product
 * details are asked for at initialization; for a purchase authorizeToken has to succeed before
 * productPay is called. productPay raises the transaction flag, and lowering it on every outcome
 * is left to the caller.
 */
using engine.core.social.interfaces;

namespace tamvikwrapper.platformwrappers.payments;

/// <summary>The publisher's program that takes the money.</summary>
public sealed class TamvikMobageSDKIapWrapper
{
    private const string CANCELLED = "cancelled";

    /// <summary>A purchase is under way.</summary>
    public bool onTransactionProcessing { get; set; }

    public string getCurrencyForm => "MC";

    private static IExternalInterface outside => GameContext.outside;

    /// <summary>Answers once, and a frame later at the earliest.</summary>
    public void getProductDetails(List<string> productIds, Action<Dictionary<string, ProductDetail>> callbackDetails)
    {
        // With no ids the outside isn't asked at all. A failed call ends in the same empty answer,
        // so the caller can't tell the two apart.
        if (productIds.Count == 0)
            answer(Json.empty);
        else
            outside.call("Mobage.getProductDetails", Json.array(Json.array(productIds, id => id)), answer, _ => answer(Json.empty));

        // The conversion runs inside the task as well. Two products with the same serviceID would
        // make ToDictionary throw there, and the callback wouldn't be reached.
        void answer(Json products) => MainThreadTask.run(() => callbackDetails(products.ToDictionary(
            product => product.getText("serviceID"),
            product => new ProductDetail(product.getText("name"), product.getText("desc"), product.getFloat("price"), product.getText("serviceID"), getCurrencyForm))));
    }

    public void authorizeToken(string credential, Action<bool> onResult) =>
        outside.call("Mobage.authorizeToken", Json.array(credential), _ => onResult(true), _ => onResult(false));

    /// <summary>One of the three is called, once.</summary>
    public void productPay(string? serviceID, Action<string, string> onPurchaseVerify, Action onPurchaseCanceled, Action<string> onPurchaseFail)
    {
        // Raised before the call, since an answer that came at once would lower it in its callback
        // and must not be overruled afterwards.
        onTransactionProcessing = true;
        outside.call("Mobage.productPay", Json.array(serviceID ?? ""), paid => onPurchaseVerify(paid.getText("transactionID"), paid.getText("verifier")), error =>
        {
            // Only this exact word counts as the player's own choice; any other error text is
            // handed on as a failure.
            if (error == CANCELLED)
                onPurchaseCanceled();
            else
                onPurchaseFail(error);
        });
    }
}
