namespace engine.core.rules;

/// <summary>One item gained (above 0) or spent (below 0) by a command.</summary>
public class Reward(ItemRecord item)
{
    /// <summary>The transaction type of everything that comes out of a drop table.</summary>
    public const int ITEM_ACTION = 70;

    public ItemRecord item { get; } = item;

    /// <summary>May be broken until it is applied; see <see cref="Quantities.toApply"/>.</summary>
    public float requiredQuantity;

    /// <summary>The item whose unlocking waives this entry.</summary>
    public string? unlockerName;

    public bool isHidden;

    /// <summary>The drop that it came from, and whether that drop left anything to chance.</summary>
    public string? dropName;
    public bool isDropRandom;

    /// <summary>The object, and its state, whose drop table gave it.</summary>
    public ItemRecord? producer;
    public int state;

    public int transactionType = -1;

    /// <summary>Quests hear of the gain. What is given back is none.</summary>
    public bool withCreateEventAfterApply = true;

    /// <summary>It was the player's before, or another's, and only comes back, or no hand has earned it: nobody wins a contest with it. Only the server knows.</summary>
    public bool isReturned;

    /// <summary>In words that the history of gold is read by; only the server writes it.</summary>
    public string? cause;
}
