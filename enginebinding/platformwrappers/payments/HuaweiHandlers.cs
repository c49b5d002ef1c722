/*
 * Adapts the callbacks of the store's program to plain actions, one per handler, given at
 * construction. Connect, update and pay codes are passed on as they come, without being judged.
 * Only GetProductDetailsHandler does work of its own: it turns the product list into ProductDetail
 * records by number, and its code goes no further than the log.
 */
using System.Globalization;

namespace tamvikwrapper.platformwrappers.payments;

// What the store's program calls when it is done. It does so on any thread, and the game hears of it on its own.

internal sealed class ConnectHandler(Action<int> handler)
{
    public void onConnect(int rst) => MainThreadTask.run(() => handler(rst));
}

internal sealed class CheckUpdateHandler(Action<int> handler)
{
    public void onResult(int rst) => MainThreadTask.run(() => handler(rst));
}

internal sealed class ProductPayHandler(Action<int, Json> handler)
{
    public void onResult(int retCode, Json payInfo)
    {
        Log.i("Huawei IAP ProductPayHandler onResult:" + retCode, LogTag.HuaweiSDK);
        MainThreadTask.run(() => handler(retCode, payInfo));
    }
}

internal sealed class GetProductDetailsHandler(Action<Dictionary<string, ProductDetail>?> handler)
{
    public void onResult(int rst, Json productDetailResult)
    {
        Log.i("Huawei IAP GetProductDetailsHandler onResult:" + rst, LogTag.HuaweiSDK);
        // Read here, before the change of thread. Null means the answer held no list; an empty
        // list gives an empty dictionary.
        var products = productDetailResult["productList"].isArray ? read(productDetailResult) : null;
        MainThreadTask.run(() => handler(products));
    }

    private static Dictionary<string, ProductDetail> read(Json result)
    {
        Log.i("Huawei IAP Parse product details for request: " + result.getText("requestId"), LogTag.HuaweiSDK);
        var products = new Dictionary<string, ProductDetail>();
        foreach (var product in result["productList"])
        {
            string number = product.getText("productNo"), currency = product.getText("currency");
            // The price is a text with the currency somewhere in it.
            string written = currency == "" ? product.getText("price") : product.getText("price").Replace(currency, "");
            // With currency USD, USD 1.99 leaves 1.99 and parses; 1,99 has a comma, which this
            // style refuses, and becomes 0.
            float price = float.TryParse(written, NumberStyles.Float, CultureInfo.InvariantCulture, out float parsed) ? parsed : 0;
            // A number that comes twice keeps its last entry; it is stored as serviceID.
            var detail = products[number] = new(product.getText("productName"), product.getText("productDesc"), price, number, currency);
            Log.i($"Huawei IAP  product detail: {number} {detail.name} {detail.desc} {price} {currency}", LogTag.HuaweiSDK);
        }
        return products;
    }
}
