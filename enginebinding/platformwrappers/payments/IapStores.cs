/*
 * Says, for four stores, which platform code and confirm address apply and how to find the id that
 * tells one purchase from another. The receipt text comes from getPurchasePayloadDataForProduct;
 * the stores differ in how deep the id lies in it: two steps down, one step, or the whole text.
 */
using engine.core.social;

namespace tamvikwrapper.platformwrappers.payments;

/// <summary>Two stores write their receipts alike.</summary>
public abstract class SignedReceiptPaymentsApiWrapper : TamvikIapPaymentsApiWrapper
{
    public const string PURCHASE_INFO_FIELD = "json";
    public const string UNIQUE_PURCHASE_ID_FIELD = "purchaseToken";

    public static string getPurchaseInfoDataForProduct(StoreProduct product) => read(product, getPurchasePayloadDataForProduct(product), PURCHASE_INFO_FIELD, "info", "payload");

    /// <summary>
    /// Two steps: json is taken from the payload, then purchaseToken from the text found there.
    /// Without that inner text the id is empty and the second read is left out.
    /// </summary>
    public override string getUniquePurchaseIdForProduct(StoreProduct product) =>
        getPurchaseInfoDataForProduct(product) is { Length: > 0 } info ? read(product, info, UNIQUE_PURCHASE_ID_FIELD, "id", "receipt") : "";
}

public sealed class TamvikGooglePlayPaymentsApiWrapper : SignedReceiptPaymentsApiWrapper
{
    public override PaymentPlatform paymentPlatform => PaymentPlatform._AN_;
    public override string confirmServerUrl => "api/android/confirm_purchase";
}

public sealed class TamvikGalaxyStorePaymentsApiWrapper : SignedReceiptPaymentsApiWrapper
{
    public override PaymentPlatform paymentPlatform => PaymentPlatform._GS_;
    public override string confirmServerUrl => "api/galaxystore/confirm_purchase";
}

public sealed class TamvikAmazonPaymentsApiWrapper : TamvikIapPaymentsApiWrapper
{
    public const string UNIQUE_PURCHASE_ID_FIELD = "receiptId";

    public override PaymentPlatform paymentPlatform => PaymentPlatform._AZ_;
    public override string confirmServerUrl => "api/amazon/confirm_purchase";
    /// <summary>
    /// Here the id lies in the payload itself, so one read is enough.
    /// </summary>
    public override string getUniquePurchaseIdForProduct(StoreProduct product) => read(product, getPurchasePayloadDataForProduct(product), UNIQUE_PURCHASE_ID_FIELD, "info", "payload");
}

/// <summary>Its receipt is the id as well.</summary>
public sealed class TamvikIphonePaymentsApiWrapper : TamvikIapPaymentsApiWrapper
{
    public override PaymentPlatform paymentPlatform => PaymentPlatform._IP_;
    public override string confirmServerUrl => "api/iphone/confirm_purchase";

    public override string getUniquePurchaseIdForProduct(StoreProduct product)
    {
        string payload = getPurchasePayloadDataForProduct(product);
        // The payload is the whole receipt, so a digest of it is logged instead.
        Log.i("payload:" + digest(payload), LogTag._);
        return payload;
    }
}
