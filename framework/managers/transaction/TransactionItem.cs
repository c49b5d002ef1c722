namespace engine.core.managers.transaction;

/// <summary>One entry of the history: gold that came or went, and why.</summary>
public sealed class TransactionItem(Json entry)
{
    public int id { get; } = entry.getInt("id");

    /// <summary>As it was written, with the quotes around it.</summary>
    public string createdAt { get; } = textOf(entry["created_at"]);
    public long createdAtDate { get; } = entry.getInt("created_at_date");

    /// <summary>As the player's own calendar has it. The text is the server's.</summary>
    public string day => createdAtDate > 0
        ? Date.local(createdAtDate * 1000).date.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture)
        : createdAt.Split(' ')[0].Replace("\"", "");

    public int transactionTypeId { get; } = entry.getInt("transaction_type_id");

    /// <summary>What a purchase cost in real money.</summary>
    public int money { get; } = entry.getInt("money");
    public int beforeTransactionPremium { get; } = entry.getInt("before_transaction_premium");
    public int addPremiumValue { get; } = entry.getInt("add_premium_value");
    public int itemId { get; } = entry.getInt("item_id");
    public int userLevel { get; } = entry.getInt("user_level");
    public int daysInGame { get; } = entry.getInt("days_in_game");

    /// <summary>In free words, with markers before what can be looked up.</summary>
    public string parameters { get; } = textOf(entry["params"]);
    public ItemMeta? meta { get; } = ObjectManager.hasItemMeta(entry.getInt("item_id")) ? ObjectManager.getMetaById(entry.getInt("item_id")) : null;

    private static string textOf(Json value) => value.exists ? value.toText() : "null";
}
