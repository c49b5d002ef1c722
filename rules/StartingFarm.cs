namespace engine.core.rules;

/// <summary>
/// What stands on a new farm. It is drawn as rows of signs, one a tile, the furthest row first; a sign stands where the
/// object has its smallest x and y. What needs more to be said about it can also be listed.
/// </summary>
public static class StartingFarm
{
    public const char NOTHING = '.';

    /// <summary>In a map that lies over another: what begins here below is gone.</summary>
    public const char CLEARED = '~';

    /// <summary>One object each: item, x, y, and whatever else its sign says.</summary>
    /// <param name="map">The farm.</param>
    /// <param name="over">What is different on it: each sign takes the place of what begins on the same tile.</param>
    public static IEnumerable<Json> objects(Json map, Json? over)
    {
        if (over is not { isObject: true })
            return objects(map);
        var covered = new HashSet<(int, int)>();
        foreach (var (_, x, y) in signs(over))
            covered.Add((x, y));
        return objects(map).Where(entry => !covered.Contains((entry.getInt("x"), entry.getInt("y")))).Concat(objects(over.clone().set("meanings", map["signs"])));
    }

    public static IEnumerable<Json> objects(Json map)
    {
        if (map.isArray)
        {
            foreach (var entry in map)
                yield return entry;
            yield break;
        }
        foreach (var (sign, x, y) in signs(map))
        {
            if (sign != CLEARED)
                yield return placed(map, sign, x, y);
        }
        foreach (var entry in map["more"])
            yield return entry;
    }

    private static IEnumerable<(char sign, int x, int y)> signs(Json map)
    {
        var rows = map["rows"];
        for (int row = 0; row < rows.count; row++)
        {
            string line = rows[row].asText();
            for (int column = 0; column < line.Length; column++)
            {
                if (line[column] != NOTHING)
                    yield return (line[column], map.getInt("left") + column, map.getInt("near") + rows.count - 1 - row);
            }
        }
    }

    private static Json placed(Json map, char sign, int x, int y)
    {
        var own = map["signs"][sign.ToString()];
        var meaning = own.exists ? own : map["meanings"][sign.ToString()];
        if (meaning.isNull)
            throw new FormatException($"The sign {sign} at {x}:{y} of the new farm has no meaning.");
        var entry = meaning.isText ? Json.obj(("item", meaning)) : meaning.clone();
        return entry.set("x", x).set("y", y);
    }

    /// <summary>The object as an answer of the server lists it, for whoever wants a farm without a server.</summary>
    public static string element(Json entry, int id, Func<string, ItemRecord?> item, int shiftX = 0, int shiftY = 0)
    {
        var record = item(entry.getText("item"))!;
        int plant = item(entry.getText("plant"))?.id ?? 0, state = entry.getInt("state", record.defaultCreateState);
        return $"<{record.itemName} id='{id}' x='{entry.getInt("x") + shiftX}' y='{entry.getInt("y") + shiftY}' z='0' rotation='{entry.getInt("rotation")}' "
            + $"extra_int_data='{plant}' next_tick_time='0' state='{state}'/>";
    }
}
