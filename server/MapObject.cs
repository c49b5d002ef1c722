using engine.core.rules.cycle;

namespace larkmoor.server;

/// <summary>Where an object is that belongs to an island.</summary>
public enum FogState
{
    /// <summary>It never was under fog.</summary>
    None,

    /// <summary>Nobody has seen it yet.</summary>
    Hidden,

    /// <summary>It came out of the fog, which still clears only up to it.</summary>
    Found,
}

/// <summary>Something that stands on a farm.</summary>
public sealed class MapObject
{
    /// <summary>In <see cref="More"/>: what it will give was rolled when it was made, item names and counts.</summary>
    public const string Prepared = "prepared_rewards";

    public required int Id { get; init; }
    public required ItemRecord Item { get; init; }
    public int Location { get; init; }
    public int X { get; set; }
    public int Y { get; set; }
    public float Z { get; set; }
    public int Rotation { get; set; }
    public float Scale { get; set; } = 1;
    public int Skin { get; set; }
    public int State { get; set; }
    public int Level { get; set; }

    /// <summary>What the object counts: the planted crop, feedings, harvests, chops, bought places.</summary>
    public int Extra { get; set; }

    /// <summary>Under fog nothing grows, and nothing counts.</summary>
    public FogState Fog { get; set; }

    /// <summary>The end of the running stage, in milliseconds; null when none runs.</summary>
    public long? Deadline { get; set; }

    /// <summary>What only its own feature understands, such as a factory's line.</summary>
    public Json More { get; init; } = Json.obj();

    public Footprint Area => AreaAt(X, Y, Rotation);

    public Footprint AreaAt(int x, int y, int rotation) => AreaOf(Item, Skin, x, y, rotation);

    public static Footprint AreaOf(ItemRecord item, int skin, int x, int y, int rotation)
    {
        if (!item.customizeEnabled) return Footprint.of(item, x, y, rotation);
        var worn = item.customizeSkins[skin];
        return Footprint.of(item, x, y, rotation, worn.getInt("width"), worn.getInt("height"));
    }

    /// <summary>How long the stage takes that it is in from the beginning.</summary>
    public long FirstStage => Item.setStageAfterCreate ? Item.stageTime(State) : 0;

    public FarmObject At(long now) => new(Item, State, Extra, Deadline == null ? null : Math.Max(Deadline.Value - now, 0) / 1000.0) { isSpent = End <= now };

    /// <summary>When its days are over, for what stands there only for a while.</summary>
    public long? End => More.has("end") ? More.getLong("end") : null;

    public Json ToJson()
    {
        var json = Json.obj(("t", Item.id), ("l", Location), ("x", X), ("y", Y), ("z", Z), ("r", Rotation), ("s", State), ("e", Extra));
        if (Scale != 1) json.set("c", Scale);
        if (Skin != 0) json.set("k", Skin);
        if (Level != 0) json.set("v", Level);
        if (Deadline != null) json.set("d", Deadline.Value);
        if (Fog != FogState.None) json.set("f", (int)Fog);
        if (More.count > 0) json.set("m", More);
        return json;
    }

    /// <summary>Null for a type that the configuration no longer has.</summary>
    public static MapObject? FromJson(int id, Json json, Content content) => !content.Items.byId.TryGetValue(json.getInt("t"), out var item) ? null : new MapObject
    {
        Id = id,
        Item = item,
        Location = json.getInt("l"),
        X = json.getInt("x"),
        Y = json.getInt("y"),
        Z = Math.Max(json.getFloat("z"), 0),
        Rotation = json.getInt("r"),
        Scale = json.getFloat("c", 1),
        Skin = json.getInt("k"),
        State = json.getInt("s"),
        Level = json.getInt("v"),
        Extra = json.getInt("e"),
        Fog = (FogState)json.getInt("f"),
        Deadline = json.has("d") ? json.getLong("d") : null,
        More = json.has("m") ? json["m"] : Json.obj(),
    };

    /// <summary>All keys under which the object is counted: its type, class, kind of limit, and tags.</summary>
    public IEnumerable<string> Keys
    {
        get
        {
            yield return Item.id.ToString(CultureInfo.InvariantCulture);
            string limit = Item.objectTypeLimit.getText("name");
            foreach (string tag in Item.taskTagsAsList)
                if (tag != limit) yield return tag;
            if (limit != "") yield return limit;
        }
    }
}
