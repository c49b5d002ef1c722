namespace larkmoor.server.features;

/// <summary>Every gem that came or went, and why, for the player to look up.</summary>
public sealed class GoldHistory : Feature
{
    const int ItemAction = Reward.ITEM_ACTION, Paid = 180, ForTheStart = 210, Found = 450;

    /// <summary>Older ones are forgotten: a farm is read and written whole.</summary>
    const int Most = 200;

    const string Element = "transaction_data";

    public override void Fill(FeatureBook book)
    {
        book.Begin += turn => Add(turn, ForTheStart, null, "", 0, turn.Farm.Amount("gold"));
        book.Listeners.Add(Record);
        book.Command("get_transaction_list", (turn, _) => turn.Tell(Element));
        // Whenever it comes, its window opens: never with everything else.
        // The newest first: the program leaves those of one second as they come.
        book.Element(Element, turn => turn.Told.Contains(Element) ? Json.array(Entries(turn).Reverse(), static entry => entry.clone()) : null);
    }

    static Json Entries(Turn turn) => turn.Farm.Part("gold_history").arrayAt("entries");

    /// <summary>What the command at hand has changed.</summary>
    internal static (Reward reward, int amount)[] Changes(Turn turn) =>
        [.. turn.Rewards.Where(reward => reward.item.itemName == "gold").Select(reward => (reward, (int)Quantities.toApply("gold", reward.requiredQuantity, 1, 1))).Where(change => change.Item2 != 0)];

    /// <summary>What a pack cost in money stands there by itself: its gems come when it is opened.</summary>
    internal static void Pay(Turn turn, ItemRecord? item, int money) => Add(turn, Paid, item, "", turn.Farm.Amount("gold"), 0, money);

    static void Record(Turn turn)
    {
        var changes = Changes(turn);
        long before = turn.Farm.Amount("gold") - changes.Sum(change => (long)change.amount);
        foreach (var (reward, amount) in changes)
        {
            bool isUnsaid = reward.transactionType == ItemAction && string.IsNullOrEmpty(reward.cause), isFor = isUnsaid && amount < 0 && reward.producer != null;
            Add(turn, isUnsaid && !isFor ? Found : reward.transactionType, reward.producer, isFor ? "type: used." : reward.cause ?? "", before, amount);
            before += amount;
        }
    }

    static void Add(Turn turn, int type, ItemRecord? item, string cause, long before, long amount, int money = 0)
    {
        var farm = turn.Farm.Part("gold_history");
        int id = farm.getInt("last") + 1;
        farm["last"] = id;
        var entries = Entries(turn);
        entries.add(Json.obj(
            ("id", id), ("created_at", DateTimeOffset.FromUnixTimeMilliseconds(turn.Now).ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture)),
            ("created_at_date", turn.Now / 1000), ("transaction_type_id", type), ("money", money), ("before_transaction_premium", before),
            ("add_premium_value", amount), ("item_id", item?.id ?? 0), ("user_level", turn.level), ("days_in_game", Player.DaysInGame(turn)),
            ("params", cause)));
        if (entries.count > Most) entries.removeAt(0);
    }
}
