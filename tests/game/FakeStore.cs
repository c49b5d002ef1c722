/*
 * Plays several stores at once for the tests: the program's calls are told apart by function name,
 * and each is answered in the manner of its store. A sale becomes a Purchase in one list, and its
 * reports go out at once or wait until Arrive is called. A purchase that is paid but has not
 * arrived stays open and is handed over again when its store is initialized or its inventory is
 * queried. The server's questions come to Judge, which recognises a purchase by finding its token
 * in the text it is shown.
 */
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>
/// A store with its books: what was paid for, and what has arrived. It speaks to the player's program as the plug-ins of its kind do, and to the
/// server when that shows it a receipt.
/// </summary>
/// <param name="name">As the build calls it.</param>
/// <param name="tellServer">One of the stores sends its receipts by itself.</param>
public sealed class FakeStore(string name, Func<string, Dictionary<string, string>, Json> tellServer) : IExternalInterface
{
    public static readonly IReadOnlyDictionary<string, string> Tills = new Dictionary<string, string>
    {
        ["google_play"] = "_AN_", ["galaxy_store"] = "_GS_", ["amazon"] = "_AZ_", ["ios"] = "_IP_", ["huawei"] = "_HW_", ["mobage"] = "_MB_", ["cafebazaar"] = "_CB_",
    };

    /// <summary>
    /// The program's listeners by event name; a second one for the same name replaces the first. A
    /// listener must be there before its event is sent, or the lookup throws.
    /// </summary>
    private readonly Dictionary<string, Action<Json>> handlers = [];
    /// <summary>
    /// Nothing is taken out of this list; a purchase only changes its marks.
    /// </summary>
    private readonly List<Purchase> purchases = [];
    private readonly List<Action> late = [];

    /// <summary>The player changes his mind.</summary>
    public bool IsCancelled { get; set; }

    /// <summary>How often the program hears of a payment.</summary>
    public int Reports { get; set; } = 1;

    /// <summary>The program hears of it only when <see cref="Arrive"/> is called.</summary>
    public bool IsLate { get; set; }

    /// <summary>Somebody has written the receipt himself.</summary>
    public bool IsForged { get; set; }

    /// <summary>The server gets an answer.</summary>
    public bool IsOpen { get; set; } = true;

    /// <summary>What the player has given money for.</summary>
    public int Paid => purchases.Count(one => one.IsPaid);

    /// <summary>What the store would hand over once more.</summary>
    public int Unfinished => purchases.Count(one => one is { IsPaid: true, HasArrived: false });

    /// <summary>
    /// Works on a copy, because a report may lead to another late sale, and adding to the list
    /// during the loop would throw.
    /// </summary>
    public void Arrive()
    {
        foreach (var report in late.ToArray()) report();
        late.Clear();
    }

    // ---- the player's program ----

    public void addCallback(string name, Action<Json> handler) => handlers[name] = handler;
    /// <summary>
    /// Gives no callbacks, so it suits only functions whose branch can do without them, such as a
    /// confirmation.
    /// </summary>
    public void call(string function, Json? args = null) => call(function, args, null, null);

    public void call(string function, Json? args, Action<Json>? onResult, Action<string>? onError)
    {
        var first = args?[0] ?? Json.empty;
        switch (function)
        {
            case "Store.initialize":
                onResult!(Json.array(first, product => Json.obj(("id", product["id"].clone()), ("price", 1), ("currency", "EUR"))));
                // After the price list comes whatever is still open, so a payment left unconfirmed
                // is reported again at each start until it is confirmed.
                foreach (var one in Open()) Tell("Store.processPurchase", one.Product, one.Receipt(name));
                break;
            case "Store.purchase":
                Sell(first.asText(), args![1].asText(), one => Tell("Store.processPurchase", one.Product, one.Receipt(name)), () => onError!("UserCancelled"));
                break;
            case "Store.confirmPendingPurchase":
                // The second argument must contain the token of a known purchase; from then on the
                // purchase is no longer open.
                purchases.Find(one => args![1].asText().Contains(one.Token))!.HasArrived = true;
                break;

            case "Bazaar.queryInventory":
                handlers["Bazaar.queryInventorySucceeded"](Json.array(first, sku => Json.obj(("sku", sku.clone()), ("price", 1), ("currency", "IRR"))));
                // Sent even when nothing is open, as an empty list.
                handlers["Bazaar.pendingPurchases"](Json.array(Open(), one => one.Ticket));
                break;
            case "Bazaar.purchase":
                Sell(first.asText(), "", one => handlers["Bazaar.purchaseSucceeded"](one.Ticket), () => onError!("cancelled"));
                break;
            case "Bazaar.consume":
                // Goes by product and not by token: the oldest open purchase of it is used up.
                // Using it up twice after one payment gives an error the second time.
                if (Open().FirstOrDefault(one => one.Product == first.asText()) is not { } used)
                {
                    onError!("nothing to use up");
                    break;
                }
                used.HasArrived = true;
                handlers["Bazaar.consumeSucceeded"](used.Ticket);
                break;

            case "HMSAgent.init":
                // The server hears of open purchases before the program learns that the store is
                // ready.
                foreach (var one in Open()) TellServer(one);
                onResult!(true);
                break;
            case "HMSAgent.connect" or "HMSAgent.checkUpdate":
                onResult!(0);
                break;
            case "HMSAgent$Pay.getProductDetails":
                // The numbers come in one text, so "a|b" gives two products.
                onResult!(Json.obj(("productList", Json.array(first.getText("productNos").Split('|'), number => Json.obj(("productNo", number), ("price", "1 EUR"), ("currency", " EUR"))))));
                break;
            case "PaySignUtil.getStringForSign":
                onResult!("to be signed");
                break;
            case "HMSAgent$Pay.productPay":
                Sell(first.getText("productNo"), first.getText("extReserved"), one =>
                {
                    // The receipt goes to the server first; the program then gets only the order's
                    // number.
                    TellServer(one);
                    onResult!(Json.obj(("orderID", one.Token)));
                }, () => onError!("30000"));
                break;

            case "Mobage.getProductDetails":
                onResult!(Json.array(first, id => Json.obj(("serviceID", id.clone()), ("price", 1))));
                break;
            case "Mobage.authorizeToken":
                onResult!(true);
                break;
            case "Mobage.productPay":
                Sell(first.asText(), "", one => onResult!(Json.obj(("transactionID", one.Token), ("verifier", "v"))), () => onError!("cancelled"));
                break;
            default:
                // Any other function succeeds with an empty answer, and here a missing callback is
                // allowed.
                onResult?.Invoke(Json.empty);
                break;
        }
    }

    /// <summary>One store takes the money when the server has seen the receipt; the others at once.</summary>
    private void Sell(string product, string payload, Action<Purchase> report, Action cancel)
    {
        // Leaves no purchase behind, so neither Paid nor Unfinished changes.
        if (IsCancelled)
        {
            cancel();
            return;
        }
        // The token is unique, which lets a purchase be found by searching a text for it. A forged
        // one is recorded too, but never counts as paid.
        var sold = new Purchase($"{Guid.NewGuid():N}", product, payload) { IsPaid = name != "mobage" && !IsForged, IsForged = IsForged };
        purchases.Add(sold);
        // The same purchase is reported again and again, not sold again. With Reports at 0 the
        // program hears nothing, yet Paid is 1 and the purchase stays open.
        var reports = Enumerable.Repeat(() => report(sold), Reports);
        if (IsLate)
            late.AddRange(reports);
        else
            foreach (var tell in reports) tell();
    }

    /// <summary>
    /// A new array each time, so that handlers may sell or confirm while a caller goes through it.
    /// </summary>
    private Purchase[] Open() => [.. purchases.Where(one => one is { IsPaid: true, HasArrived: false })];

    private void Tell(string news, string product, string receipt) => handlers[news](Json.obj(("id", product), ("receipt", receipt)));

    // ---- the server ----

    private void TellServer(Purchase one)
    {
        // Each answer overwrites the mark, so the last one decides. An answer without a result
        // leaves the purchase open, to be sent again at the next start.
        for (int i = 0; i < Reports; i++)
            one.HasArrived = tellServer("huawei/confirm_purchase", new() { ["orderId"] = one.Token, ["productNo"] = one.Product, ["extReserved"] = one.Payload }).has("result");
    }

    /// <summary>
    /// A closed store gives null. Otherwise the answer depends on the function, and whatever isn't
    /// listed is taken as a receipt to examine. A refusal is thrown straight from this call and not
    /// kept in the task.
    /// </summary>
    public Task<Json?> Judge(string function, Json shown) => Task.FromResult(!IsOpen ? null : function switch
    {
        "mobage/get_temp_cridentials" => Json.obj(("status", "OK"), ("oauth_token", "t")),
        "huawei/perform_sign" => "signed",
        _ => Judge(purchases.Find(one => shown.toText().Contains(one.Token))),
    });

    private static Json? Judge(Purchase? one)
    {
        // Both new values are worked out from the old ones. A purchase not yet paid, as with
        // mobage, goes from (arrived false, paid false) to (true, true). One paid before keeps its
        // arrival mark and still waits for its confirmation.
        if (one is null or { IsForged: true }) throw new Refused("Nobody has paid for that.");
        (one.HasArrived, one.IsPaid) = (one.HasArrived || !one.IsPaid, true);
        return Json.obj(("transaction", one.Token), ("product", one.Product), ("payload", one.Payload));
    }

    private sealed record Purchase(string Token, string Product, string Payload)
    {
        public bool IsPaid { get; set; }
        public bool IsForged { get; init; }
        public bool HasArrived { get; set; }

        /// <summary>As the one store with a plug-in of its own writes it.</summary>
        public Json Ticket => Json.obj(("productId", Product), ("orderId", "o" + Token), ("purchaseToken", Token), ("signature", "s"));

        /// <summary>
        /// The wrapping differs by store, but the token is in each form, and Judge relies on that.
        /// The payload travels only in the last form, as JSON text inside JSON text.
        /// </summary>
        public string Receipt(string store) => Json.obj(("Payload", store switch
        {
            "ios" => "MII" + Token,
            "amazon" => Json.obj(("receiptId", Token)).toText(),
            _ => Json.obj(("json", Json.obj(("purchaseToken", Token), ("developerPayload", Payload)).toText())).toText(),
        })).toText();
    }
}
