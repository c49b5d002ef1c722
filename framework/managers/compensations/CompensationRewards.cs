namespace engine.core.managers.compensations;

/// <summary>Items and how many of each, in their order.</summary>
public sealed class CompensationRewards : OrderedDictionary<string, int>
{
    public const string DROP_ACTION_NAME = "compensation_reward";

    private const string ITEM_NAME = "item_name";
    private const string QUANTITY = "quantity";

    /// <summary>None for an empty list. One that names an item twice can't be read.</summary>
    public static CompensationRewards? loadFromJSON(Json list)
    {
        if (!list.isArray || list.count == 0)
            return null;
        var rewards = new CompensationRewards();
        foreach (var reward in list)
            rewards.Add(reward.getText(ITEM_NAME), reward.getInt(QUANTITY));
        return rewards;
    }

    /// <summary>The same as a root of drops, for the reward engine.</summary>
    public Json drop => Json.obj((DROP_ACTION_NAME, createRolls([createRoll(createItems())])));

    private static Json createRolls(IEnumerable<Json> rolls) => Json.array(rolls, roll => roll);

    private static Json createRoll(Json items) => Json.obj(("roll", 0), ("items", items));

    private Json createItems() => Json.array(this, reward => Json.obj((reward.Key, Json.obj(("min_quantity", reward.Value)))));
}
