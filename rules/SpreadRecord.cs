using System.Globalization;

namespace engine.core.rules;

/// <summary>Things of one kind that come to a place by themselves, now and then. Client and server read it alike.</summary>
public sealed class SpreadRecord
{
    [Key("enabled")] public bool enabled;

    /// <summary>Minutes from one to the next.</summary>
    [Key("spread_time")] public float spreadTime;

    /// <summary>The places where they may lie, with commas between them.</summary>
    [Key("spread_positionX")] public string? positionX;
    [Key("spread_positionY")] public string? positionY;
    [Key("spread_positionZ")] public string? positionZ;

    /// <summary>Or anywhere on free land, in these regions if any are named.</summary>
    [Key("random_pos")] public bool randomPos;
    [Key("regions")] public Json regions = Json.empty;

    /// <summary>Ids of the things, with commas between them. In winter there may be others.</summary>
    [Key("objects_pool")] public string pool = "";
    [Key("objects_pool_winter_season")] public string? winterPool;

    /// <summary>What winter has brought goes with it.</summary>
    [Key("melts")] public bool melts;

    /// <summary>So many lie there at most; -1 for no limit.</summary>
    [Key("spread_max_count")] public int maxCount = -1;
    [Key("level")] public int level;
    [Key("disabled_on_networks")] public string? disabledOnNetworks;

    /// <summary>They come around this thing, and its record says the rest.</summary>
    [Key("spread_params_from_anchor")] public string? anchor;

    /// <summary>Milliseconds; 0 when one never comes.</summary>
    public long interval => float.IsFinite(spreadTime) ? (long)(spreadTime * 60_000.0) : 0;

    /// <summary>Of all locations; one that isn't there has no spreading.</summary>
    public static Json at(Json settings, int location) => settings["spread_config"]["location_" + location.ToString(CultureInfo.InvariantCulture)];

    public static string[] listOf(string? joined) => joined?.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries) ?? [];

    /// <summary>How many may come at once after a while in which nobody was there to see one.</summary>
    /// <param name="late">Milliseconds since the first of them was due.</param>
    /// <param name="room">How many more may lie there; none without a limit.</param>
    public int missed(long late, int? room)
    {
        if (interval == 0)
            return 0;
        long count = Math.Abs(late) / interval + 1;
        return (int)Math.Min(room is { } most ? Math.Min(count + 1, most) : count, int.MaxValue);
    }

    /// <summary>How one of them lies there, chosen by a number from 0 up to 1; none when its record doesn't say.</summary>
    public static string? rotationOf(ItemRecord item, double luck) => listOf(item.spreadRotations) is { Length: > 0 } list ? list[(int)(luck * 10) % list.Length] : null;
}
