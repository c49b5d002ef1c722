namespace engine.core.actionProcessor;

/// <summary>A command that was applied here and that the server has not heard of yet.</summary>
public sealed class GameCommandRequest
{
    public GameCommandRequest(URLVariables vars, long happenedAt, string[]? changes = null)
    {
        this.vars = vars.copy();
        this.happenedAt = happenedAt;
        this.changes = changes;
        time = new Date();
    }

    private GameCommandRequest(Json json)
    {
        vars = new URLVariables(json["v"]);
        happenedAt = json.getLong("a");
        time = new Date(json.getLong("t"));
    }

    /// <summary>When it was recorded, on this device's clock.</summary>
    public Date time { get; }

    /// <summary>When it happened, in milliseconds of the server's clock.</summary>
    public long happenedAt { get; }
    public URLVariables vars { get; }

    /// <summary>What of the server's state it changed; none for "could be anything".</summary>
    public string[]? changes { get; }

    public Json toJSON() => Json.obj(("t", time.milliseconds), ("a", happenedAt), ("v", ((Json?)vars)!));

    public static GameCommandRequest fromJSON(Json json) => new(json);
}
