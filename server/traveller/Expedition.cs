using engine.core.rules.traveller;

namespace larkmoor.server;

/// <summary>One of the traveller's expeditions, as the farm keeps it: how far it has come, and the orders that fill the basket for it.</summary>
public sealed class Expedition(Turn turn, string season, string id, Json kept)
{
    public const int Untouched = 0, Prepared = 5, Packed = 10, Away = 20, Done = 40;

    /// <summary>States of an order's place: somebody has to find a new one, it runs, it is done.</summary>
    public const int Open = 1, Filled = 2;

    public string Id => id;
    public Json Record { get; } = TravellerRules.record(TravellerRules.config(turn), season, id);
    public string Type => Record.getText("type");
    public int State { get => kept.getInt("state"); set => kept["state"] = value; }

    /// <summary>Of its marker on the map.</summary>
    public int Place => kept.getInt("place");
    public long Points { get => kept.getLong("points"); set => kept["points"] = value; }
    public long Target => Record.getLong("total_expedition_preparation_points");
    public long Length => TravellerRules.length(Record);

    /// <summary>The moment at which she is back.</summary>
    public long Until { get => kept.getLong("until"); set => kept["until"] = value; }
    public long SecondsLeft => (Until - turn.Now) / 1000;

    public Json Orders => kept.arrayAt("orders");
    public bool IsChosen => State is Prepared or Packed or Away;

    public Json? OrderOf(int task) => Orders.FirstOrDefault(order => order.getInt("task") == task);

    /// <summary>As the client reads it. One that was never chosen has no orders.</summary>
    public Json Tell()
    {
        var told = Json.obj(("ep", kept["place"]), ("iecs", State));
        if (!kept.has("points")) return told;
        told.set("ippa", Points).set("os", Json.array(Orders, Tell));
        return State == Away ? told.set("etf", Until / 1000) : told;
    }

    static Json Tell(Json order)
    {
        var told = Json.obj(("otid", order["task"]), ("oss", order["state"]), ("ots", order.getText("kind")), ("opp", order["points"]));
        if (order.has("golden")) told.set("ogtt", order.getLong("golden") / 1000);
        if (order.has("declined")) told.set("odtt", order.getLong("declined") / 1000);
        return told;
    }
}
