namespace larkmoor.server.features;

/// <summary>Portals in whose pages the game is played. They know their players, and most tell the server by themselves what was paid there.</summary>
public sealed class Portals : Feature
{
    const string Open = "purchases_data", Seen = "yg_consume_purchases", Verification = "payments_verification_data", Told = "told";
    const int Longest = 100_000;

    public override void Fill(FeatureBook book)
    {
        foreach (var (method, name, till, payer) in new[] { ("vk_key", "VK", "_VK_", "receiver_id"), ("od_key", "OD", "_OD_", "uid"), ("pl_key", "PLINGA", "_PL_", "uid") })
        {
            book.Network(method, name);
            Receipts.Sell(book, till);
            Receipts.Gate(
                book, till.Trim('_').ToLowerInvariant() + "/callback", till, (farms, request) => farms.People.FarmOf([method], request.Text(payer)) ?? "",
                static request => Json.array(Json.obj([.. request.Fields.Select(static field => (field.Key, (Json)field.Value))])), static _ => "");
        }

        // This one leaves it to the player's program to show what was paid. The portal keeps the server's own number of the purchase with it.
        book.Network("yg_key", "YG");
        Receipts.Sell(book, "_YG_");
        Receipts.Gate(
            book, "yg/yg_callback", "_YG_", static (_, request) => request.Text("user_id"), static request => Json.array(request.Text("purchase_sing", most: Longest), request.Text("payment_id")),
            static request => request.Text("payment_id"));
        book.Before += (turn, command) =>
        {
            if (Part(turn).remove(Told)) Part(turn).remove(Seen);
            if (!Json.tryParse(command.Text(Open, most: Longest), out var open) || open.count == 0) return;
            string farm = turn.Farm.Id, sign = command.Text("purchase_sing", most: Longest);
            turn.Aside(farms => Take(book, farms, farm, sign, open));
        };
        book.Inbox.Letter(Seen, (turn, letter) =>
        {
            Part(turn)[Seen] = letter.Content.clone();
            turn.Tell(Verification);
        });
        book.Element(Verification, turn =>
        {
            if (!Part(turn).has(Seen)) return Json.obj();
            Part(turn)[Told] = true;
            return Json.obj((Seen, Part(turn)[Seen].clone()));
        });
    }

    static Json Part(Turn turn) => turn.Farm.Part("portals");

    /// <summary>Purchases that were interrupted. What the portal confirms is paid, and may be used up there.</summary>
    static async Task Take(FeatureBook book, Farms farms, string farm, string sign, Json open)
    {
        var seen = Json.array();
        foreach (var purchase in open)
        {
            try
            {
                if (await book.Outside("yg/" + Open, Json.array(sign, purchase)) is not { } paid) continue;
                await Receipts.Take(farms, farm, Receipt.Of("_YG_", paid));
            }
            catch (Refused)
            {
                continue; // the portal keeps it
            }
            seen.add(purchase.clone());
        }
        if (seen.count > 0) await farms.WorkAsync(farm, turn =>
        {
            turn.Send(farm, Seen, seen);
            return 0;
        });
    }
}
