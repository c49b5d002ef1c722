namespace larkmoor.server.features;

/// <summary>
/// The stores of phones. Programs bring the receipts of most; each is shown to its store, which says what was paid. "OK" lets the program use
/// the purchase up, any other word is a final no, and without a result it keeps the receipt and comes again.
/// </summary>
public sealed class PhoneStores : Feature
{
    const string Confirm = "/confirm_purchase";

    /// <summary>How the program finds the id of a purchase in what the store has given it.</summary>
    static readonly (string Path, string Platform, Func<string, string> IdOf)[] withReceipts =
    [
        ("android", "_AN_", static payload => Read(Read(payload, "json"), "purchaseToken")),
        ("galaxystore", "_GS_", static payload => Read(Read(payload, "json"), "purchaseToken")),
        ("amazon", "_AZ_", static payload => Read(payload, "receiptId")),
        ("iphone", "_IP_", static payload => payload),
    ];

    const int LongestReceipt = 200_000;

    public override void Fill(FeatureBook book)
    {
        foreach (var (path, platform, idOf) in withReceipts)
        {
            Receipts.Sell(book, platform);
            Receipts.Gate(book, path + Confirm, platform, static (_, request) => request.Text("user_id"), static request => Json.array(request.Text("purchase_payload", most: LongestReceipt)), request => idOf(request.Text("purchase_payload", most: LongestReceipt)));
        }

        Receipts.Sell(book, "_CB_");
        Receipts.Gate(
            book, "cafebazaar" + Confirm, "_CB_", Named,
            static request => Json.array(request.Text("purchase_token"), request.Text("order_id"), request.Text("purchase_payload"), request.Text("purchase_signature")), static request => request.Text("purchase_token"));

        Receipts.Sell(book, "_MB_");
        book.Gate("mobage/get_temp_cridentials", async (_, request) => Receipts.Result(await book.Outside("mobage/get_temp_cridentials", Json.array(request.Text("mobage_env_path")))));
        Receipts.Gate(book, "mobage" + Confirm, "_MB_", Named, static request => Json.array(request.Text("transaction_id"), request.Text("verifier"), request.Text("mobage_env_path")), static request => request.Text("transaction_id"));

        // This one has each payment signed, and tells the server itself when it was made.
        Receipts.Sell(book, "_HW_");
        book.Gate("huawei/perform_sign", async (_, request) => Receipts.Result(await book.Outside("huawei/perform_sign", Json.array(request.Text("content_for_sign", most: LongestReceipt)))));
        Receipts.Gate(
            book, "huawei" + Confirm, "_HW_", static (_, request) => Read(request.Text("extReserved"), "farm_id"), static request => Json.array(request.Text("orderId"), request.Text("productNo"), request.Text("sign", most: LongestReceipt), request.Text("extReserved")), // whose it is, is signed as well
            static request => request.Text("orderId"));
    }

    static string Named(Farms _, Command request) => request.Text("farm_id");

    static string Read(string text, string member) => Json.tryParse(text, out var data) ? data.getText(member) : "";
}
