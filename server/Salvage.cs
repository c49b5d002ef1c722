using Microsoft.Data.Sqlite;

namespace larkmoor.server;

/// <summary>
/// Lays what a damaged file still has whole over a copy of all farms, one farm or place after the other. So a few bad bytes take back only those
/// in which they lie.
/// </summary>
sealed class Salvage
{
    const string Parts = "parts", Objects = "objects", Letters = "letters";

    /// <summary>More than anybody has counted since the copy.</summary>
    const long Leap = 1_000_000;

    readonly Database files;

    /// <summary>Their rows belong to a farm or place, and come or stay with it.</summary>
    readonly string[] ofFarms;

    /// <summary>All farms, and the places that the copy has, in the order in which they lie in their tables.</summary>
    readonly object[] known;

    /// <param name="copy">Becomes what both files have together.</param>
    /// <param name="damaged">Stays as it is. Null when the copy has to do alone.</param>
    /// <param name="note">A document for whoever has to go back.</param>
    /// <param name="isLast">False when another file is laid over it, which may still have the farms of those who get in.</param>
    /// <exception cref="SqliteException">There is no room for it.</exception>
    public static void LayOver(string copy, string? damaged, (string Name, string Text) note, bool isLast = true)
    {
        using var files = new Database(Address(copy)); // by its address, so that the other can have one, too
        files.RunScript(FarmStore.Schema); // it may be of an older version
        files.RunScript("PRAGMA synchronous = NORMAL; PRAGMA writable_schema = ON; PRAGMA cell_size_check = ON"); // a file that was cut off is read as far as it goes
        files.Run("ATTACH $0 AS damaged", damaged == null ? ":memory:" : Address(damaged) + "?mode=ro");
        new Salvage(files).TakeAll(note, isLast);
        files.RunScript("DETACH damaged");
        files.RunScript("PRAGMA journal_mode = DELETE");
    }

    internal static string Address(string file) => new Uri(Path.GetFullPath(file)).AbsoluteUri;

    Salvage(Database files)
    {
        this.files = files;
        string[] tables = Texts("SELECT name FROM main.sqlite_master WHERE type = 'table' AND name NOT LIKE 'sqlite_%'").Except(FarmStore.WaysIn).ToArray();
        ofFarms = [.. tables.Where(table => Texts($"SELECT name FROM pragma_table_info('{table}') WHERE pk = 1") is ["farm"])];
        foreach (string table in tables.Except([.. ofFarms, Letters])) TakeTable(table);
        known = [.. Read("SELECT id FROM main.farms UNION SELECT farm FROM main.parts ORDER BY 1").Rows.Select(row => row[0])];
    }

    string[] Texts(string question) => [.. Read(question).Rows.Select(row => (string)row[0])];

    /// <summary>What can't be read is as the copy has it. Only of letters most were opened since, and would come twice.</summary>
    void TakeTable(string table)
    {
        var (rows, areAll) = Read($"SELECT * FROM damaged.{table}");
        files.AtOnce(() =>
        {
            if (areAll || table == Letters) files.Run($"DELETE FROM main.{table}");
            return Put(table, rows);
        });
    }

    void TakeAll((string Name, string Text) note, bool isLast)
    {
        // Where no farm is whole, all is of the moment at which the copy was made, places and letters, too.
        if (TakeFarms(note)) TakeTable(Letters);
        // Nobody can visit a farm that isn't there. When it was founded counts only for the first.
        files.Run("INSERT OR IGNORE INTO main.farms SELECT DISTINCT farm, (SELECT coalesce(min(made), unixepoch() * 1000) FROM main.farms) FROM main.parts WHERE typeof(farm) = 'integer'");
        foreach (string table in FarmStore.WaysIn) TakeWaysIn(table, isLast);
        CountOn(Read("SELECT name, seq FROM damaged.sqlite_sequence").Rows);
    }

    /// <returns>Whether any of them is whole.</returns>
    bool TakeFarms((string Name, string Text) note)
    {
        var parts = Count(Parts, "name", "text");
        var objects = Count(Objects, "id", "integer");
        bool hasFarms = false;
        foreach (object farm in known.Union(parts.Rows.Keys))
        {
            if (farm is string && !hasFarms) continue;
            bool hasObjects = objects.Rows.TryGetValue(farm, out long things) || objects.AreAll || farm is string; // nothing stands in a place
            if (hasObjects && parts.Rows.TryGetValue(farm, out long documents) && TakeFarm(farm, documents, things)) hasFarms |= farm is long;
            else if (farm is long) files.Run("INSERT OR REPLACE INTO main.parts SELECT $0, $1, $2 WHERE EXISTS (SELECT 1 FROM main.parts WHERE farm = $0)", farm, note.Name, note.Text);
        }
        return hasFarms;
    }

    /// <summary>
    /// Whom nobody knows begins anew, so the copy has a say, too. The damaged file comes first, since secrets change, but without rows that may lie at the edge of what
    /// the disk has lost: those end in zeros, and could lead to another's farm.
    /// </summary>
    void TakeWaysIn(string table, bool isLast)
    {
        var (rows, areAll) = Read($"SELECT * FROM damaged.{table}");
        var copied = Read($"SELECT * FROM main.{table}").Rows;
        if (!areAll) rows.RemoveAll(row => row[^1] is long last && last % 256 == 0);
        files.AtOnce(() =>
        {
            files.Run($"DELETE FROM main.{table}");
            foreach (var some in new[] { rows, copied })
            {
                Put(table, some);
                // Any other would open an empty farm for good.
                if (isLast) files.Run($"DELETE FROM main.{table} WHERE NOT EXISTS (SELECT 1 FROM main.parts WHERE parts.farm = {table}.farm)");
            }
            return table;
        });
    }

    /// <summary>
    /// No number is given twice, not even that of a letter that was opened and left no trace. Where nobody knows how far they were counted, they go on far behind all that can be seen.
    /// </summary>
    void CountOn(List<object[]> counted)
    {
        foreach (string table in new[] { "farms", Letters })
        {
            long seen = files.Value<long?>("SELECT seq FROM main.sqlite_sequence WHERE name = $0", table) ?? 0;
            object? last = counted.Find(row => table.Equals(row[0]))?[1];
            files.Run("DELETE FROM main.sqlite_sequence WHERE name = $0", table);
            files.Run("INSERT INTO main.sqlite_sequence VALUES ($0, $1)", table, last is long number ? Math.Max(number, seen) : seen + Leap);
        }
    }

    /// <returns>False when not all of it can be read. Then it stays as it was.</returns>
    bool TakeFarm(object farm, long parts, long objects)
    {
        // Without some of these it is whole all the same.
        var others = ofFarms.Except([Parts, Objects]).Select(table => (table, Read($"SELECT * FROM damaged.{table} WHERE farm = $0", farm).Rows)).ToList();
        try
        {
            return files.AtOnce(() =>
            {
                foreach (string table in ofFarms) files.Run($"DELETE FROM main.{table} WHERE farm = $0", farm);
                foreach (var (table, rows) in others) Put(table, rows);
                return Fetch(Parts) == parts && (farm is string || Fetch(Objects) == objects) ? true : throw new SqliteException("Some rows can't be found.", SQLitePCL.raw.SQLITE_CORRUPT);
            });
        }
        catch (SqliteException error) when (error.SqliteErrorCode is SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_CONSTRAINT)
        {
            return false;
        }

        long Fetch(string table)
        {
            files.Run($"INSERT INTO main.{table} SELECT * FROM damaged.{table} WHERE farm = $0", farm);
            return files.Value<long>("SELECT changes()");
        }
    }

    int Put(string table, List<object[]> rows)
    {
        foreach (object[] row in rows) files.Run($"INSERT OR IGNORE INTO main.{table} VALUES ({string.Join(", ", row.Select((_, field) => $"${field}"))})", row);
        return rows.Count;
    }

    /// <summary>As many rows as can be read, from both ends.</summary>
    (List<object[]> Rows, bool AreAll) Read(string question, params ReadOnlySpan<object> values)
    {
        var rows = new List<object[]>();
        bool areAll = ReadOn(values);
        if (!areAll)
        {
            files.RunScript("PRAGMA reverse_unordered_selects = ON");
            ReadOn(values);
            files.RunScript("PRAGMA reverse_unordered_selects = OFF");
        }
        // The disk gives zeros for a sector that it has lost, and SQLite takes them for rows without a key.
        return (rows, rows.RemoveAll(row => row.Take(2).Contains(DBNull.Value)) == 0 && areAll);

        bool ReadOn(ReadOnlySpan<object> values)
        {
            try
            {
                using var reader = files.Query(question, values);
                while (reader.Read())
                {
                    object[] row = new object[reader.FieldCount];
                    reader.GetValues(row);
                    rows.Add(row);
                }
                return true;
            }
            catch (SqliteException)
            {
                return false;
            }
        }
    }

    /// <summary>How many rows the damaged file has of each farm or place, but for those of which some may be missing or make no sense.</summary>
    (Dictionary<object, long> Rows, bool AreAll) Count(string table, string key, string type)
    {
        var runs = new List<Run>();
        bool areAll = ReadOn(null), isOver = areAll;
        foreach (object farm in known)
        {
            if (isOver) break;
            if (runs.Count < 2 || Ascends(runs[^2].Farm, farm)) isOver = ReadOn(farm); // the last one broke off
        }
        var times = runs.CountBy(run => run.Farm).ToDictionary();
        var strange = runs.Select((run, i) => times[run.Farm] > 1 || (i > 0 && !Ascends(runs[i - 1].Farm, run.Farm)) || (!run.IsWhole && !known.Contains(run.Farm))).ToList();
        for (int i = 0; i < runs.Count; i++)
        {
            // A row of one of these has another's name, half of it, or none; or a page of others lies in the place of theirs.
            if (strange[i]) runs[Math.Max(i - 2, 0)..Math.Min(i + 2, runs.Count)].ForEach(run => run.IsWhole = false);
        }
        var whole = runs.Where(run => run.IsWhole).ToDictionary(run => run.Farm, run => run.Rows);
        return (whole, areAll && whole.Count == runs.Count);

        bool ReadOn(object? behind)
        {
            // A row without a name has to show, and would not if more was asked for than where to begin.
            string question = $"SELECT farm, typeof({key}) = '{type}' AND json_valid(value) FROM damaged.{table}";
            try
            {
                // Behind what can't be read it goes on after the last row of a farm, so that nothing of the next one is passed over.
                if (behind != null && files.Value<object>($"SELECT {key} FROM damaged.{table} WHERE farm = $0 ORDER BY {key} DESC LIMIT 1", behind) == null) return false;
                using var reader = behind == null ? files.Query(question) : files.Query(question + " WHERE farm > $0", behind);
                while (reader.Read())
                {
                    if (runs.Count == 0 || !runs[^1].Farm.Equals(reader.GetValue(0))) runs.Add(new(reader.GetValue(0)));
                    runs[^1].Rows++;
                    runs[^1].IsWhole &= reader.GetValue(1) is 1L;
                }
                return true;
            }
            catch (SqliteException)
            {
                if (runs.Count > 0) runs[^1].IsWhole = false;
                return false;
            }
        }
    }

    /// <summary>Rows of one farm or place that lie together.</summary>
    sealed class Run(object farm)
    {
        public object Farm => farm;
        public long Rows { get; set; }
        public bool IsWhole { get; set; } = true;
    }

    /// <summary>Numbers of farms come before names of places.</summary>
    static bool Ascends(object one, object next) => (one, next) switch
    {
        (long a, long b) => a < b,
        (string a, string b) => string.CompareOrdinal(a, b) < 0,
        _ => one is long && next is string,
    };
}
