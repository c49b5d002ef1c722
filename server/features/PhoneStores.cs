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
            Sell(book, platform);
            Gate(book, path + Confirm, platform, "user_id", static request => Json.array(request.Text("purchase_payload", most: LongestReceipt)), request => idOf(request.Text("purchase_payload", most: LongestReceipt)));
        }

        Sell(book, "_CB_");
        Gate(
            book, "cafebazaar" + Confirm, "_CB_", "farm_id",
            static request => Json.array(request.Text("purchase_token"), request.Text("order_id"), request.Text("purchase_payload"), request.Text("purchase_signature")), static request => request.Text("purchase_token"));

        Sell(book, "_MB_");
        book.Gate("mobage/get_temp_cridentials", async (_, request) => Result(await book.Outside("mobage/get_temp_cridentials", Json.array(request.Text("mobage_env_path")))));
        Gate(book, "mobage" + Confirm, "_MB_", "farm_id", static request => Json.array(request.Text("transaction_id"), request.Text("verifier"), request.Text("mobage_env_path")), static request => request.Text("transaction_id"));

        // This one has each payment signed, and tells the server itself when it was made.
        Sell(book, "_HW_");
        book.Gate("huawei/perform_sign", async (_, request) => Result(await book.Outside("huawei/perform_sign", Json.array(request.Text("content_for_sign", most: LongestReceipt)))));
        Gate(
            book, "huawei" + Confirm, "_HW_", "", static request => Json.array(request.Text("orderId"), request.Text("productNo"), request.Text("sign", most: LongestReceipt)),
            static request => request.Text("orderId"), static request => Read(request.Text("extReserved"), "farm_id"));
    }

    /// <summary>Nothing is offered to players whose store the server can't ask.</summary>
    static void Sell(FeatureBook book, string platform) => book.Tills.Add(turn => turn.platform == platform && book.Outside != Outsiders.None);

    /// <param name="farmField">Names the farm.</param>
    /// <param name="proof">What the store is shown.</param>
    /// <param name="idOf">By which the program knows the purchase.</param>
    static void Gate(
        FeatureBook book, string path, string platform, string farmField, Func<Command, Json> proof, Func<Command, string> idOf, Func<Command, string>? farmOf = null) =>
        book.Gate(path, async (farms, request) =>
        {
            Json? paid;
            try
            {
                paid = await book.Outside(path, proof(request));
            }
            catch (Refused no)
            {
                return Result(Json.obj(("status", "REFUSED"), ("reason", no.Message)));
            }
            if (paid == null) return Result(null);
            await Receipts.Take(farms, farmOf?.Invoke(request) ?? request.Text(farmField), Receipt.Of(platform, paid, idOf(request) is { Length: > 0 } id ? id : null));
            return Result(Json.obj(("status", "OK")));
        });

    /// <summary>Without one nobody could say.</summary>
    static Json Result(Json? result) => result == null ? Json.obj(("error", "Nobody can judge that at the moment.")) : Json.obj(("result", result));

    static string Read(string text, string member) => Json.tryParse(text, out var data) ? data.getText(member) : "";
}
