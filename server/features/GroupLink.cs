namespace larkmoor.server.features;

/// <summary>
/// What the coast has put together for somebody who has lived here for another month, and something small for who has followed a link of the game's group, or
/// one that called him back. It waits until he takes it.
/// </summary>
public sealed class GroupLink : Feature
{
    /// <summary>By which the player's program tells how he has come. Each brings something once.</summary>
    static readonly string[] Links = ["group_special_string", "user_return"];

    public override void Fill(FeatureBook book)
    {
        book.CatchUp += Collect;
        book.Before += (turn, command) =>
        {
            foreach (string link in Links.Where(link => command.Has(link) && !Part(turn).has(link)))
            {
                Part(turn)[link] = true;
                if (Waiting(turn).count == 0) Part(turn)["title"] = "uiGroupLinkGiftTitle";
                Add(turn, turn.Content.Settings["group_present"]["by_link"]);
            }
        };
        // The game keeps a present until it hears of the next. Whoever has taken it on another device hears that nothing is left.
        book.Element("group_bonus_data", turn => Waiting(turn) is { exists: true } items ? Json.obj(("gitems", items), ("title", Part(turn)["title"])) : null);
        book.Command("give_group_present", (turn, _) =>
        {
            foreach (var entry in Waiting(turn))
                turn.Rewards.Add(new Reward(turn.Item(entry.getText("name"))) { requiredQuantity = entry.getInt("count"), transactionType = 230 });
            Part(turn)["items"] = Json.array();
        });
    }

    static void Collect(Turn turn)
    {
        if (turn.Content.Settings["group_present"] is not { exists: true } plan) return;
        long month = (Player.DaysInGame(turn) - 1) / plan.getInt("every_days");
        if (Part(turn).getLong("month") > month) Part(turn)["month"] = month; // the clock was ahead
        if (month <= Part(turn).getLong("month") || turn.level < plan.getInt("from_level")) return;
        Part(turn)["month"] = month;
        Part(turn).remove("title"); // the month has its own, whatever lies beside it
        var baskets = plan["baskets"];
        Add(turn, baskets[(int)(month % baskets.count)]);
    }

    static void Add(Turn turn, Json basket)
    {
        foreach (var (name, count) in basket.members) Part(turn).arrayAt("items").add(Json.obj(("name", name), ("count", count)));
    }

    static Json Part(Turn turn) => turn.Farm.Part("group_present");

    static Json Waiting(Turn turn) => Part(turn)["items"];
}
