namespace larkmoor.server;

/// <summary>The whole state of one farm: its parts, and all that stands on it.</summary>
public sealed class Farm(string id, Dictionary<string, string> stored) : Place(id, stored)
{
    public FarmMap Map { get; } = new();

    // ---- what every feature speaks of ----

    /// <summary>Everything that is kept as a number of the player: coins, gold, experience, level, energy.</summary>
    public Json Purse => Part("purse");

    public Json Unlocks => Part("unlocks");
    public Json Player => Part("player");

    public long Amount(string resource) => Purse.getLong(resource);

    public int Location
    {
        get => Player.getInt("location");
        set
        {
            Player["location"] = value;
            Map.HasFogChanged = true;
        }
    }

    /// <summary>Nobody can get in any more. Who was its player founds another one; what others have of this one stays.</summary>
    public bool IsGivenUp { get; set; }

    /// <summary>Over the island where the player is; at home there is none. <see cref="features.Fog"/> keeps it.</summary>
    public IslandFog? Fog { get; set; }

    /// <summary>The counter of the shared roll.</summary>
    public int Rolls { get => Player.getInt("rolls"); set => Player["rolls"] = value; }

    /// <summary>The moment of the last command. Time never runs backwards on a farm.</summary>
    public override long LastMoment { get => Player.getLong("moment"); set => Player["moment"] = value; }

    /// <summary>The client counts new objects with us, and by itself while we are not asked.</summary>
    public int NextObjectId()
    {
        int next = LastObjectId + 1;
        Player["last_object"] = next;
        return next;
    }

    public int LastObjectId => Player.getInt("last_object");

    /// <summary>Some of what stands here can't be read.</summary>
    internal bool HasSpoiltObjects { get; set; }

    internal override void Check()
    {
        base.Check();
        if (HasSpoiltObjects) throw new InvalidDataException($"Something on farm {Id} is damaged.");
    }

    internal override void TakeChanges(Changes changes)
    {
        base.TakeChanges(changes);
        changes.EndsAccounts = IsGivenUp;
        foreach (int changed in Map.TakeTouched()) changes.Objects.Add((changed, Map.Find(changed)?.ToJson().toText()));
    }
}
