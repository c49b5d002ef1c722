using System.Security.Cryptography;
using System.Text;

namespace larkmoor.server.features;

/// <summary>
/// What was paid elsewhere comes to the farm, once. Each purchase is a place of its own: whoever shows its receipt writes to it, however
/// often and in whatever order, and the first farm gets what was bought by its inbox.
/// </summary>
public sealed class Receipts : Feature
{
    const string Kind = "purchase", Claim = "claim", Paid = "paid", Owner = "farm";

    /// <summary>The player looks at an empty window meanwhile. What comes later comes as well.</summary>
    const int Patience = 2000, Glance = 20;

    public override void Fill(FeatureBook book)
    {
        book.Place(Kind).Letter(Claim, (turn, letter) =>
        {
            var purchase = turn.Place.Part(Kind);
            if (purchase.has(Owner)) return;
            purchase.set(Owner, letter.From).set("paid", letter.Content.clone());
            turn.Send(letter.From, Paid, letter.Content);
        });
        book.Inbox.Letter(Paid, (turn, letter) => Payments.Credit(turn, letter.Content));
    }

    /// <summary>Nothing is offered to players whose store the server can't ask.</summary>
    public static void Sell(FeatureBook book, string platform) => book.Tills.Add(turn => turn.platform == platform && book.Outside != Outsiders.None);

    /// <summary>A door for receipts. The store is shown each, and says what was paid.</summary>
    /// <param name="farmOf">Whose purchase it is.</param>
    /// <param name="proof">What the store is shown.</param>
    /// <param name="idOf">By which the player's program knows the purchase.</param>
    public static void Gate(FeatureBook book, string path, string platform, Func<Farms, Command, string> farmOf, Func<Command, Json> proof, Func<Command, string> idOf) =>
        Judged(book, path, proof, async (farms, request, paid) =>
        {
            await Take(farms, farmOf(farms, request), Receipt.Of(platform, paid, idOf(request) is { Length: > 0 } id ? id : null));
            return Json.obj(("status", "OK"));
        });

    /// <summary>A door for what a store has to know before it takes the money.</summary>
    /// <param name="answer">Null when there is nothing to pay for.</param>
    public static void Question(FeatureBook book, string path, Func<Farms, Command, string> farmOf, Func<Command, Json> proof, Func<Turn, Json?> answer) =>
        Judged(book, path, proof, async (farms, request, _) => await farms.WorkAsync(Existing(farms, farmOf(farms, request)), answer) ?? throw new Refused("Nothing is chosen."));

    /// <summary>Whoever knocks is shown to the store first.</summary>
    static void Judged(FeatureBook book, string path, Func<Command, Json> proof, Func<Farms, Command, Json, Task<Json>> answer) => book.Gate(path, async (farms, request) =>
    {
        Json? judged;
        try
        {
            judged = await book.Outside(path, proof(request));
        }
        catch (Refused no)
        {
            return Result(Json.obj(("status", "REFUSED"), ("reason", no.Message)));
        }
        return Result(judged == null ? null : await answer(farms, request, judged));
    });

    /// <summary>Without one nobody could say.</summary>
    public static Json Result(Json? result) => result == null ? Json.obj(("error", "Nobody can judge that at the moment.")) : Json.obj(("result", result));

    static string Existing(Farms farms, string farm) => Place.KindOf(farm) == null && farms.Exists(farm) ? farm : throw new Refused("There is no such farm.");

    /// <summary>From here on the purchase can't be lost any more, and the store may forget it.</summary>
    /// <exception cref="Refused">There is no such farm, or nothing is sold under that name: the store has to keep it.</exception>
    public static async Task Take(Farms farms, string farm, Receipt receipt)
    {
        var paid = Payments.Note(farms.Content, receipt) ?? throw new Refused($"Nothing is sold as \"{receipt.Product}\", or not for {receipt.Price?.ToString(CultureInfo.InvariantCulture) ?? "nothing"}.");
        string news = receipt.IsCancelled ? "cancelled " + receipt.Transaction : receipt.Transaction; // a portal that changes its mind is still believed when there is money
        string address = $"{Kind}/{receipt.Platform}{Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(news)))}";
        bool isAwaited = !receipt.IsCancelled && !farms.Look(address).Part(Kind).has(Owner);
        await farms.WorkAsync(Existing(farms, farm), turn =>
        {
            turn.Send(address, Claim, paid);
            return 0;
        });
        for (int waited = 0; isAwaited && waited < Patience && !Payments.Has(farms.Look(farm), paid.getText("id")); waited += Glance) await Task.Delay(Glance);
    }
}
