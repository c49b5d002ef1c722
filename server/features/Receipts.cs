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

    /// <summary>From here on the purchase can't be lost any more, and the store may forget it.</summary>
    /// <exception cref="Refused">There is no such farm, or nothing is sold under that name: the store has to keep it.</exception>
    public static async Task Take(Farms farms, string farm, Receipt receipt)
    {
        if (Place.KindOf(farm) != null || !farms.Exists(farm)) throw new Refused("There is no such farm.");
        string cost = Payments.CostOf(farms.Content, receipt) ?? throw new Refused($"Nothing is sold as \"{receipt.Product}\".");
        string address = $"{Kind}/{receipt.Platform}{Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(receipt.Transaction)))}";
        bool isNew = !farms.Look(address).Part(Kind).has(Owner);
        string id = receipt.Id ?? receipt.Transaction;
        await farms.WorkAsync(farm, turn =>
        {
            turn.Send(address, Claim, Json.obj(
                ("id", id), ("cost", cost), ("platform", receipt.Platform), ("payload", receipt.Payload), ("prepared", receipt.Prepared), ("quantity", receipt.Quantity)));
            return 0;
        });
        for (int waited = 0; isNew && waited < Patience && !Payments.Has(farms.Look(farm), id); waited += Glance) await Task.Delay(Glance);
    }
}
