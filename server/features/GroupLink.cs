using engine.core.rules;

namespace larkmoor.server.features;

/// <summary>A present that somebody gets once, for whom it was put there.</summary>
public sealed class GroupLink : Feature
{
    public override void Fill(FeatureBook book)
    {
        book.Element("group_bonus_data", turn => Waiting(turn) is { count: > 0 } items ? Json.obj(("gitems", items)) : null);
        book.Command("give_group_present", (turn, _) =>
        {
            foreach (var entry in Waiting(turn))
                turn.Rewards.Add(new Reward(turn.Item(entry.getText("name"))) { requiredQuantity = entry.getInt("count"), transactionType = 230 });
            turn.Farm.Part("group_present").remove("items");
        });
    }

    static Json Waiting(Turn turn) => turn.Farm.Part("group_present")["items"];
}
