namespace larkmoor.server;

/// <summary>Things that are sold together for money. The item of the same name has the picture and the words.</summary>
/// <param name="Cost">A name out of "many_costs".</param>
/// <param name="Items">What is in it, by name.</param>
public sealed record Pack(string Name, string Cost, IEnumerable<(string item, long count)> Items)
{
    /// <summary>"today_set", "shipment_set" and "bubble_pop_set" have a window of their own, and stand among the offers.</summary>
    public string? Group { get; init; }

    /// <summary>It is for sale and doesn't show: a sale, or what only a window sells.</summary>
    public bool IsHidden { get; init; }

    /// <summary>When the offer ends, in milliseconds.</summary>
    public long? End { get; init; }

    /// <summary>It is sold so often to a player, and when it comes again, so often again.</summary>
    public int Limit { get; init; }

    /// <summary>For whom it is, by what he has paid until now. Null is for everybody.</summary>
    public Json? Payer { get; init; }

    /// <summary>So many times as many gems are in everything that can have more, for as long as this is on.</summary>
    public double Gems { get; init; } = 1;
}
