using engine.core.rules.craft;

namespace larkmoor.server;

/// <summary>A product in the line of a workshop, as the farm keeps it.</summary>
public sealed class CraftSlot(Recipe recipe) : ICraftSlot
{
    public Recipe recipe { get; } = recipe;
    public int times { get; set; } = 1;
    public bool isFinished { get; set; }

    public long? deadline
    {
        get;
        set
        {
            if (value == null && field is { } end) DoneAt = end;
            field = value;
        }
    }

    /// <summary>When it was done. A player whose clock is a little behind still sees it at work.</summary>
    public long DoneAt { get; private set; }

    public static CraftSlot? FromJson(Json json, Turn turn, string marker) => turn.item(json.getInt("i")) is not { } product ? null : new(new(product, marker))
    {
        times = json.getInt("q"),
        deadline = json.has("d") ? json.getLong("d") : null,
        isFinished = json.has("f"),
        DoneAt = json.getLong("f"),
    };

    public Json ToJson()
    {
        var json = Json.obj(("i", recipe.product.id), ("q", times));
        if (deadline is { } end) json.set("d", end);
        if (isFinished) json.set("f", DoneAt);
        return json;
    }
}
