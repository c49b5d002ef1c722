namespace engine.core.actionProcessor;

/// <summary>
/// Commands that go to the server together. A batch lives until it is answered: every time it is sent it carries the
/// same number and the same commands, so that the server counts it once however often it arrives.
/// </summary>
internal sealed class CommandBatch
{
    public CommandBatch(string controller, GameCommandRequest? trigger, List<GameCommandRequest> requests)
    {
        this.controller = controller;
        this.trigger = trigger;
        this.requests = requests;
    }

    private CommandBatch(Json json)
    {
        id = json.getInt("i");
        number = json.getLong("n");
        controller = json.getText("c");
        trigger = json.has("m") ? GameCommandRequest.fromJSON(json["m"]) : null;
        requests = [.. json["r"].Select(GameCommandRequest.fromJSON)];
        balances = new URLVariables(json["b"]);
        reload = json.getText("l");
        isOfEarlierGame = true;
        closedAt = 0;
    }

    /// <summary>Its place on the disk.</summary>
    public int id { get; set; }

    /// <summary>Given when it is first sent; 0 until then. From then on nothing is added to it.</summary>
    public long number { get; set; }
    public string controller { get; }

    /// <summary>The command that had to reach the server at once, if it was one.</summary>
    public GameCommandRequest? trigger { get; }
    public List<GameCommandRequest> requests { get; }

    /// <summary>What the player had when the last of the commands was applied.</summary>
    public URLVariables balances { get; set; } = [];

    /// <summary>What the server shall tell anew, by name.</summary>
    public string reload { get; set; } = "";

    // ---- of this run only ----

    /// <summary>They end with the answer.</summary>
    public List<GameAction> commands { get; } = [];
    public int retries { get; set; }

    /// <summary>Nothing is added to it after this moment, in client time. What happened later its answer doesn't know; 0 for play of an earlier game.</summary>
    public long closedAt { get; private init; } = GameRoot.current.clock.milliseconds;

    /// <summary>When it went out for the first time, in client time.</summary>
    public long sentAt { get; set; }

    /// <summary>The game that sent it was loaded anew since, or ended.</summary>
    public bool isOfEarlierGame { get; set; }
    public IResourceProvider? loader { get; set; }

    /// <summary>The pause before it is sent again.</summary>
    public string? restTimeout { get; set; }
    public string? silenceTimeout { get; set; }

    /// <summary>It goes out as soon as its number lies on the disk.</summary>
    public bool isBeingWritten { get; set; }
    public bool isUnderWay => isBeingWritten || loader != null || restTimeout != null;

    public IEnumerable<GameCommandRequest> everything => trigger == null ? requests : requests.Append(trigger);

    public Json toJSON()
    {
        var json = Json.obj(
            ("i", id), ("n", number), ("c", controller), ("r", Json.array(requests, request => request.toJSON())),
            ("b", ((Json?)balances)!), ("l", reload));
        if (trigger != null)
            json.set("m", trigger.toJSON());
        return json;
    }

    public static CommandBatch fromJSON(Json json) => new(json);
}
