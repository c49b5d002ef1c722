namespace larkmoor.art.content;

/// <summary>
/// A level of the game of pairs is drawn:
/// <code>"apple": { "time": 120, "kinds": 8, "falls": "down", "field": [".##.", "####"], "brings": { "coins": 40 } }</code>
/// A # is a tile. "kinds" says how many different ones there are, "premium" how many pairs of them are golden. What "falls" closes up
/// "down", "up", "left" or "right", or two of these; a list gives parts of the field ways of their own: { "left down": [1, 1, 4, 8] }, from a
/// column and row to another.
/// </summary>
static class Pairs
{
    const string Down = "down", Up = "up", Left = "left", Right = "right";

    /// <summary>After the last level the drawings come again: turned round, closing up another way, and with less time.</summary>
    static readonly Round[] rounds = [new(Up, .9) { IsUpsideDown = true }, new(Left, .85) { IsMirrored = true }, new($"{Right} {Down}", .8) { IsUpsideDown = true, IsMirrored = true }];

    sealed record Round(string Falls, double Time)
    {
        public bool IsUpsideDown { get; init; }
        public bool IsMirrored { get; init; }

        public Json Turn(Json written)
        {
            var rows = written["field"].Select(row => row.asText());
            if (IsUpsideDown) rows = rows.Reverse();
            if (IsMirrored) rows = rows.Select(row => string.Concat(row.Reverse()));
            return written.clone().set("field", Json.array(rows, row => row)).set("falls", Falls).set("time", (int)(written.getInt("time") * Time));
        }
    }

    public static void Write(Json levels, Json settings, Action<string, string> addFault)
    {
        var all = settings.objectAt("doubles_game_settings").arrayAt("levels");
        foreach (var (name, written) in levels.members)
        {
            int width = written["field"][0].asText().Length;
            if (written["field"].Any(row => row.asText().Length != width)) addFault(name, "Its rows aren't equally long.");
            if (written["field"].Sum(row => row.asText().Count(cell => cell == '#')) % 2 != 0) addFault(name, "One tile is left over.");
        }
        Json[] drawn = [.. levels.members.Select(level => level.Value)];
        var pictures = new Dictionary<string, int>();
        foreach (var written in drawn.Concat(rounds.SelectMany(round => drawn.Select(round.Turn))))
        {
            string drawing = written["field"].toText();
            pictures.TryAdd(drawing, all.count + 1);
            all.add(Level(written).set("picture", pictures[drawing]));
        }
    }

    static Json Level(Json written)
    {
        int height = written["field"].count, width = written["field"][0].asText().Length;
        var level = Json.obj(
            ("settings", Json.obj(("field_width", width), ("field_height", height), ("has_gravity", written.has("falls")), ("timer", written["time"]))),
            ("rewards", Configuration.DropTables(Json.obj(("rewards", written["brings"])))["rewards"]), ("field", written["field"].clone()), ("kinds", written["kinds"]));
        if (written.has("premium")) level["premium"] = written["premium"];
        if (written["falls"].isText) level["gravity_regions"] = Json.array(Region(written.getText("falls"), [1, 1, width, height]));
        else if (written.has("falls")) level["gravity_regions"] = Json.array(written["falls"].members, part => Region(part.Key, [.. part.Value.Select(number => number.asInt())]));
        return level;
    }

    static Json Region(string way, int[] area)
    {
        string[] ways = way.Split(' ');
        int Along(string back, string forth) => ways.Contains(forth) ? 1 : ways.Contains(back) ? -1 : 0;
        return Json.obj(
            ("start_point", Json.obj(("x", area[0]), ("y", area[1]))), ("end_point", Json.obj(("x", area[2]), ("y", area[3]))), ("gravity_settings", Json.array(Along(Left, Right), Along(Up, Down))));
    }
}
