namespace larkmoor.server;

/// <summary>A purchase that its store has confirmed.</summary>
/// <param name="Platform">Who took the money, as prices are written: "_AN_".</param>
/// <param name="Transaction">The store's own number for it. Whatever comes again under it is the same purchase.</param>
/// <param name="Product">What was paid for, by the name of its cost or as the store calls it.</param>
public sealed record Receipt(string Platform, string Transaction, string Product)
{
    /// <summary>By which the player's program knows the purchase, when that is another text.</summary>
    public string? Id { get; init; }

    /// <summary>What the program gave the store to keep with it.</summary>
    public string Payload { get; init; } = "";

    /// <summary>The purchase that the server had prepared, for stores that keep its number.</summary>
    public string? Prepared { get; init; }
    public int Quantity { get; init; } = 1;

    /// <summary>What was taken for all of it, as the till writes its prices. Null where the product says it.</summary>
    public int? Price { get; init; }

    /// <summary>Nobody has paid: the player has thought better of it.</summary>
    public bool IsCancelled { get; init; }

    /// <summary>As stores tell it: "transaction", "product", and if they know it "payload", "prepared", "quantity" and "price". "cancelled" is true for what nobody will pay.</summary>
    public static Receipt Of(string platform, Json told, string? id = null) =>
        new(platform, told.getText("transaction") is { Length: > 0 } transaction ? transaction : id ?? throw new Refused("The store names no transaction."), told.getText("product"))
        {
            Price = told.has("price") ? told.getInt("price") : null, Id = id, Payload = told.getText("payload"), Prepared = told.getTextOrNull("prepared"), Quantity = Math.Max(told.getInt("quantity", 1), 1),
            IsCancelled = told.getBool("cancelled"),
        };
}
