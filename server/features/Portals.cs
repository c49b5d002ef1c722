namespace larkmoor.server.features;

/// <summary>
/// Portals in whose pages the game is played. They know their players. Most tell the server by themselves what was paid there, and from two
/// the player's program brings the proof. To most it names no pack: they ask here what the player has chosen, and for how much.
/// </summary>
public sealed class Portals : Feature
{
    const string Open = "purchases_data", Seen = "yg_consume_purchases", Verification = "payments_verification_data", Told = "told", Signed = "signed_request";
    const int Longest = 100_000, Most = 20;

    /// <summary>How players log in, the portal's name and its page, the field in which it names who pays. One sells nothing, nor does the page of the support.</summary>
    static readonly (string Method, string Name, string Page, string? Payer)[] All =
    [
        ("vk_key", "VK", "_VK_", "receiver_id"), ("od_key", "OD", "_OD_", "uid"), ("pl_key", "PLINGA", "_PL_", "uid"), ("dr_key", "DR", "_DR_", "uid"),
        ("mbwg_key", "MB", "_MBWG_", "uid"), ("mxwg_key", "MX", "_MXWG_", "uid"), ("fb_key", "FB", "_FB_", "user_id"), ("yg_key", "YG", "_YG_", ""), ("gd_key", "GD", "_GD_", null),
        (LoginDesk.Support, "ADMIN", "_AD_", null),
    ];

    public override void Fill(FeatureBook book)
    {
        foreach (var (method, name, till, payer) in All)
        {
            book.Network(method, name);
            book.Page(till, method);
            if (payer != null) Receipts.Sell(book, till);
            if (string.IsNullOrEmpty(payer)) continue;
            string page = till.Trim('_').ToLowerInvariant();
            Receipts.Question(book, page + "/chosen", FarmOf, Whole, turn => Payments.Chosen(turn, till));
            Receipts.Gate(book, page + "/callback", till, FarmOf, Whole, static _ => "");

            string FarmOf(Farms farms, Command request) => farms.People.FarmOf([method], request.Text(payer)) ?? "";
        }
        Receipts.Gate(
            book, "yg/yg_callback", "_YG_", static (_, request) => request.Text("user_id"), static request => Json.array(request.Text("purchase_sing", most: Longest), request.Text("payment_id")),
            static request => request.Text("payment_id"));

        book.Proofs.Add(async (farms, farm, command) =>
        {
            if (command.Has(Signed)) await Take(book, farms, farm, "_FB_", "fb/" + Signed, command.Text(Signed, most: Longest));
        });
        book.Proofs.Add(async (farms, farm, command) =>
        {
            if (!command.Has(Open) || !Json.tryParse(command.Text(Open, most: Longest), out var open)) return;
            var seen = Json.array();
            foreach (var purchase in open.Take(Most))
                if (await Take(book, farms, farm, "_YG_", "yg/" + Open, command.Text("purchase_sing", most: Longest), purchase)) seen.add(purchase.clone());
            if (seen.count > 0) await farms.WorkAsync(farm, turn => Part(turn)[Seen] = seen);
        });
        book.Before += (turn, _) =>
        {
            if (Part(turn).remove(Told)) Part(turn).remove(Seen);
            if (Part(turn).has(Seen)) turn.Tell(Verification);
        };
        book.Element(Verification, turn =>
        {
            if (!Part(turn).has(Seen)) return Json.obj();
            Part(turn)[Told] = true;
            return Json.obj((Seen, Part(turn)[Seen].clone()));
        });
    }

    static Json Part(Turn turn) => turn.Farm.Part("portals");

    /// <summary>Portals sign all that they say.</summary>
    static Json Whole(Command request) => Json.array(Json.obj([.. request.Fields.Select(static field => (field.Key, (Json)field.Value))]));

    /// <summary>What the portal confirms is paid.</summary>
    /// <returns>It may be used up there. Otherwise the portal keeps it.</returns>
    static async Task<bool> Take(FeatureBook book, Farms farms, string farm, string till, string function, params Json[] proof)
    {
        try
        {
            if (await book.Outside(function, Json.array(proof)) is not { } paid) return false;
            await Receipts.Take(farms, farm, Receipt.Of(till, paid));
            return true;
        }
        catch (Refused)
        {
            return false;
        }
    }
}
