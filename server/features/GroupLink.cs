namespace larkmoor.server.features;

/// <summary>What the coast has put together for somebody who has lived here for another month. It waits until he takes it.</summary>
public sealed class GroupLink : Feature
{
    public override void Fill(FeatureBook book)
    {
        book.CatchUp += Collect;
        book.Element("group_bonus_data", turn => Waiting(turn) is { count: > 0 } items ? Json.obj(("gitems", items)) : null);
        book.Command("give_group_present", (turn, _) =>
        {
            foreach (var entry in Waiting(turn))
                turn.Rewards.Add(new Reward(turn.Item(entry.getText("name"))) { requiredQuantity = entry.getInt("count"), transactionType = 230 });
            Part(turn).remove("items");
        });
    }

    static void Collect(Turn turn)
    {
        if (turn.Content.Settings["group_present"] is not { exists: true } plan) return;
        long month = (Player.DaysInGame(turn) - 1) / plan.getInt("every_days");
        if (month <= Part(turn).getLong("month") || turn.level < plan.getInt("from_level")) return;
        Part(turn)["month"] = month;
        var baskets = plan["baskets"];
        Part(turn)["items"] = Json.array(baskets[(int)(month % baskets.count)].members, one => Json.obj(("name", one.Key), ("count", one.Value)));
    }

    static Json Part(Turn turn) => turn.Farm.Part("group_present");

    static Json Waiting(Turn turn) => Part(turn)["items"];
}
