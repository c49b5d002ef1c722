using Microsoft.Data.Sqlite;

namespace larkmoor.server;

/// <summary>
/// Lays what a damaged file still has whole over a copy of all farms, one farm or place after the other. So a few bad bytes take back only those
/// in which they lie.
/// </summary>
sealed class Salvage
{
    const string Parts = "parts", Objects = "objects", Letters = "letters";

    readonly Database files;

    /// <summary>Their rows belong to a farm or place, and come or stay with it.</summary>
    readonly string[] ofFarms;

    /// <summary>All farms, and the places that the copy has, in the order in which they lie in their tables.</summary>
    readonly object[] known;

    /// <param name="copy">Becomes what both files have together.</param>
    /// <param name="damaged">Stays as it is.</param>
    /// <param name="note">A document for whoever has to go back.</param>
    /// <exception cref="InvalidDataException">No farm is whole. Then the copy alone is better: all in it is of the same moment.</exception>
    /// <exception cref="SqliteException">There is no room for it, or too much can't be read.</exception>
    public static void LayOver(string copy, string damaged, (string Name, string Text) note)
    {
        using var files = new Database(Address(copy)); // by its address, so that the other can have one, too
        files.RunScript("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL");
        files.RunScript("PRAGMA writable_schema = ON; PRAGMA cell_size_check = ON"); // a file that was cut off is read as far as it goes
        files.Run("ATTACH $0 AS damaged", Address(damaged) + "?mode=ro");
        new Salvage(files).TakeFarms(note);
        files.RunScript("DETACH damaged");
        files.RunScript("PRAGMA journal_mode = DELETE");
    }

    static string Address(string file) => new Uri(Path.GetFullPath(file)).AbsoluteUri;

    Salvage(Database files)
    {
        this.files = files;
        // The copy may be of an older version.
        foreach (string missing in Texts("SELECT sql FROM damaged.sqlite_master WHERE sql NOT LIKE 'CREATE TABLE sqlite_%' AND name NOT IN (SELECT name FROM main.sqlite_master)")) files.RunScript(missing);
        string[] tables = Texts("SELECT name FROM main.sqlite_master WHERE type = 'table' AND name NOT LIKE 'sqlite_%'");
        ofFarms = [.. tables.Except(FarmStore.WaysIn).Where(table => Texts($"SELECT name FROM pragma_table_info('{table}') WHERE pk = 1") is ["farm"])];
        foreach (string table in tables.Except(ofFarms)) TakeTable(table);
        known = [.. Read("SELECT id FROM main.farms UNION SELECT farm FROM main.parts ORDER BY 1").Rows.Select(row => row[0])];
    }

    string[] Texts(string question) => [.. Read(question).Rows.Select(row => (string)row[0])];

    /// <summary>What can't be read is as the copy has it. Only of letters most were opened since, and would come twice.</summary>
    void TakeTable(string table)
    {
        var (rows, areAll) = Read($"SELECT * FROM damaged.{table}");
        if (!areAll && table != Letters) rows.AddRange(Read($"SELECT * FROM main.{table}").Rows);
        files.AtOnce(() =>
        {
            files.Run($"DELETE FROM main.{table}");
            return Put(table, rows);
        });
    }

    void TakeFarms((string Name, string Text) note)
    {
        var parts = Count(Parts, "name", "text");
        var objects = Count(Objects, "id", "integer");
        bool hasFarms = false;
        foreach (object farm in known.Union(parts.Rows.Keys))
        {
            bool hasObjects = objects.Rows.TryGetValue(farm, out long things) || objects.AreAll || farm is string; // nothing stands in a place
            if (hasObjects && parts.Rows.TryGetValue(farm, out long documents) && TakeFarm(farm, documents, things)) hasFarms |= farm is long;
            else files.Run("INSERT OR REPLACE INTO main.parts SELECT $0, $1, $2 WHERE EXISTS (SELECT 1 FROM main.parts WHERE farm = $0)", farm, note.Name, note.Text);
        }
        if (!hasFarms) throw new InvalidDataException("No farm is whole.");
        // Any other would open an empty farm for good.
        foreach (string table in FarmStore.WaysIn) files.Run($"DELETE FROM main.{table} WHERE NOT EXISTS (SELECT 1 FROM main.parts WHERE parts.farm = {table}.farm)");
        // What was numbered since the copy keeps its number for itself.
        files.RunScript("""
            CREATE TEMP TABLE numbers AS SELECT name, max(seq) FROM (SELECT * FROM main.sqlite_sequence UNION ALL SELECT * FROM damaged.sqlite_sequence) GROUP BY name;
            DELETE FROM main.sqlite_sequence;
            INSERT INTO main.sqlite_sequence SELECT * FROM numbers;
            """);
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
                return Fetch(Parts) == parts && Fetch(Objects) == objects ? true : throw new SqliteException("Some rows can't be found.", SQLitePCL.raw.SQLITE_CORRUPT);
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
        if (ReadOn(values)) return (rows, true);
        files.RunScript("PRAGMA reverse_unordered_selects = ON");
        ReadOn(values);
        files.RunScript("PRAGMA reverse_unordered_selects = OFF");
        return (rows, false);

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
        for (int i = 0; i < runs.Count; i++)
        {
            // A row of one of these has another's name, or none; or a page of others lies in the place of theirs.
            if (times[runs[i].Farm] > 1 || (i > 0 && !Ascends(runs[i - 1].Farm, runs[i].Farm))) runs[Math.Max(i - 2, 0)..Math.Min(i + 2, runs.Count)].ForEach(run => run.IsWhole = false);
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
