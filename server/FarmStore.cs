using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using Microsoft.Data.Sqlite;

namespace larkmoor.server;

/// <summary>Accounts, farms and places on the disk. What a turn changes is written whole, together with its answer and its letters, or not at all.</summary>
public sealed class FarmStore : IDisposable
{
    /// <summary>A batch may come again until its answer has arrived, and a few may be on their way at once.</summary>
    const int KeptAnswers = 30;

    /// <summary>Characters. An answer that tells the whole farm has ninety thousand. It is kept only until the next batch; who hasn't heard it by then is told everything anew.</summary>
    const int LongAnswer = 4000;
    const int KeptKeys = 10;

    /// <summary>In those that were used less lately nobody waits for an answer any more.</summary>
    const int KeptSeries = 5;

    /// <summary>Each installation begins one, and another when it was put back: more than anybody has in his life.</summary>
    const int KnownSeries = 1000;

    /// <summary>Tables that say whose farm it is, and which program he plays it with.</summary>
    internal static readonly string[] WaysIn = ["accounts", "keys", "programs"];

    /// <remarks>In the column "farm" stands the number of a farm, or the id of another place.</remarks>
    internal const string Schema = """
        PRAGMA journal_mode = WAL;
        CREATE TABLE IF NOT EXISTS farms (id INTEGER PRIMARY KEY AUTOINCREMENT, made INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS accounts (method TEXT, uid TEXT, secret BLOB NOT NULL, farm INTEGER NOT NULL, PRIMARY KEY (method, uid)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS keys (hash BLOB PRIMARY KEY, farm INTEGER NOT NULL, made INTEGER NOT NULL) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS programs (farm INTEGER, hash BLOB, began INTEGER NOT NULL, PRIMARY KEY (farm, hash)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS parts (farm INTEGER, name TEXT, value TEXT NOT NULL, PRIMARY KEY (farm, name)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS objects (farm INTEGER, id INTEGER, value TEXT NOT NULL, PRIMARY KEY (farm, id)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS batches (farm INTEGER, series TEXT, number INTEGER, answer TEXT NOT NULL, PRIMARY KEY (farm, series, number)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS moments (farm INTEGER, series TEXT, number INTEGER, moment INTEGER NOT NULL, PRIMARY KEY (farm, series, number)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS series (farm INTEGER, name TEXT, last INTEGER NOT NULL, age INTEGER NOT NULL, PRIMARY KEY (farm, name)) WITHOUT ROWID;
        CREATE INDEX IF NOT EXISTS series_age ON series (farm, age);
        INSERT OR IGNORE INTO series SELECT farm, series, max(number), 0 FROM batches GROUP BY farm, series;
        CREATE TABLE IF NOT EXISTS letters (
            id INTEGER PRIMARY KEY AUTOINCREMENT, sender INTEGER NOT NULL, receiver INTEGER NOT NULL, kind TEXT NOT NULL, content TEXT NOT NULL,
            due INTEGER NOT NULL, asks INTEGER NOT NULL, answers INTEGER NOT NULL, refusal TEXT);
        CREATE INDEX IF NOT EXISTS inbox ON letters (receiver, due);
        CREATE TABLE IF NOT EXISTS spoilt (farm INTEGER, aside INTEGER NOT NULL, name, value);
        """;

    /// <summary>Off for tests and scripts, which end servers, but never the machine under them: waiting for the disk takes most of their time.</summary>
    public static bool OutlivesTheMachine { get; set; } = true;

    readonly string? file;
    readonly Database writing, reading;
    readonly CommitQueue commits;
    readonly ConcurrentDictionary<string, string> passingKeys = [];
    long lastNumber;

    /// <param name="file">Null for a store that lives in memory.</param>
    /// <param name="mostBytes">The file doesn't grow beyond this.</param>
    public FarmStore(string? file, long mostBytes = long.MaxValue)
    {
        this.file = file;
        writing = new(file);
        try
        {
            Prepare(mostBytes);
            reading = file == null ? writing : new(file);
        }
        catch
        {
            writing.Dispose();
            throw;
        }
        commits = new(Write);
    }

    void Prepare(long mostBytes)
    {
        writing.Check();
        writing.RunScript($"PRAGMA max_page_count = {Math.Min(mostBytes / writing.Value<long>("PRAGMA page_size"), uint.MaxValue - 1)}");
        writing.RunScript(Schema);
        writing.RunScript($"PRAGMA synchronous = {(OutlivesTheMachine ? "FULL" : "OFF")}");
        // Farm ids are no small numbers that people try out.
        writing.Run("INSERT INTO sqlite_sequence (name, seq) SELECT 'farms', 1000000 WHERE NOT EXISTS (SELECT 1 FROM sqlite_sequence WHERE name = 'farms')");
        lastNumber = writing.Value<long?>("SELECT seq FROM sqlite_sequence WHERE name = 'letters'") ?? 0;
        // Whether one may write here, and has room for it, shows only when one does.
        writing.Run("UPDATE sqlite_sequence SET seq = seq WHERE name = 'farms'");
    }

    /// <summary>One that is only just being founded has a number and nothing else.</summary>
    public bool HasFarms
    {
        get
        {
            lock (reading.Door) return reading.Value<long>("SELECT EXISTS (SELECT 1 FROM parts)") == 1;
        }
    }

    /// <summary>Meanwhile everybody plays on.</summary>
    public void CopyTo(string copy)
    {
        using var source = new Database(file);
        source.CopyTo(copy);
    }

    /// <summary>What was saved lately lies beside the file. It moves in, for whoever copies that alone. Meanwhile everybody plays on.</summary>
    public void FillFile()
    {
        using var own = new Database(file);
        own.RunScript("PRAGMA wal_checkpoint(PASSIVE)");
    }

    public void Dispose()
    {
        if (reading != writing) reading.Dispose();
        writing.Dispose();
    }

    // ---- accounts ----

    /// <summary>The farm of an identity: null when there is none, refused when the secret is wrong.</summary>
    public string? FindFarm(Identity who)
    {
        lock (reading.Door)
        {
            using var reader = reading.Query("SELECT secret, farm FROM accounts WHERE method = $0 AND uid = $1", who.Method, who.Uid);
            if (!reader.Read()) return null;
            if (!CryptographicOperations.FixedTimeEquals((byte[])reader[0], Hash(who.Secret))) throw new Refused("Wrong credentials.");
            return reader.GetInt64(1).ToString();
        }
    }

    /// <summary>Whose farm it is, for those who don't want to get in.</summary>
    public string? FarmOf(string method, string uid)
    {
        lock (reading.Door) return reading.Value<long?>("SELECT farm FROM accounts WHERE method = $0 AND uid = $1", method, uid)?.ToString();
    }

    public string NewFarm(long now)
    {
        lock (writing.Door)
        {
            // A number that ends in a zero byte looks like another's that was cut off, and could lose its way in.
            writing.Run("UPDATE sqlite_sequence SET seq = seq + 1 WHERE name = 'farms' AND seq % 256 = 255");
            writing.Run("INSERT INTO farms (made) VALUES ($0)", now);
            return writing.Value<long>("SELECT last_insert_rowid()").ToString();
        }
    }

    /// <summary>From now on this identity leads to this farm.</summary>
    public void Bind(string farm, Identity who)
    {
        lock (writing.Door) writing.Run("INSERT OR REPLACE INTO accounts VALUES ($0, $1, $2, $3)", who.Method, who.Uid, Hash(who.Secret), long.Parse(farm));
    }

    /// <summary>
    /// A new key to the farm. Only its hash is kept; the oldest keys end. On a full disk it lasts as long as the server:
    /// whoever comes back with unsaved play has to get in to be told what is wrong.
    /// </summary>
    public string NewKey(string farm, long now)
    {
        string key = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(24));
        lock (writing.Door)
        {
            try
            {
                writing.AtOnce(() =>
                {
                    // Also after an evening with a clock that was ahead, the new one is the youngest.
                    writing.Run("INSERT INTO keys VALUES ($0, $1, (SELECT max($2, coalesce(max(made), 0) + 1) FROM keys WHERE farm = $1))", Hash(key), long.Parse(farm), now);
                    writing.Run("DELETE FROM keys WHERE farm = $0 AND hash NOT IN (SELECT hash FROM keys WHERE farm = $0 ORDER BY made DESC LIMIT $1)", long.Parse(farm), KeptKeys);
                    return key;
                });
            }
            catch (SqliteException error) when (FolderTrouble.FaultOf(error) == FolderFault.Full)
            {
                passingKeys[key] = farm;
            }
        }
        return key;
    }

    /// <summary>The farm has to be written as we write it: "01000001" would be a second one in memory, with other rolls.</summary>
    public bool Fits(string key, string farm)
    {
        if (passingKeys.TryGetValue(key, out string? passing)) return passing == farm;
        lock (reading.Door) return reading.Value<long?>("SELECT farm FROM keys WHERE hash = $0", Hash(key))?.ToString() == farm;
    }

    /// <summary>The player has begun with another program since, and this one still runs somewhere else.</summary>
    public bool IsOver(string key, string farm)
    {
        lock (reading.Door)
            return reading.Value<long?>("SELECT began < (SELECT max(began) FROM programs WHERE farm = $0) FROM programs WHERE farm = $0 AND hash = $1", long.Parse(farm), Hash(key)) == 1;
    }

    /// <summary>Written as we write it, too.</summary>
    public bool HasFarm(string id)
    {
        lock (reading.Door) return long.TryParse(id, out long number) && reading.Value<long?>("SELECT id FROM farms WHERE id = $0", number)?.ToString() == id;
    }

    // ---- farms and places ----

    /// <summary>Hears of each farm or place that is about to be read; for scripts in which that fails.</summary>
    public Action<string>? Loading { get; set; }

    /// <summary>As it was last committed.</summary>
    public Place Load(string id, Content content)
    {
        Loading?.Invoke(id);
        object key = Key(id);
        lock (reading.Door)
        {
            return reading.AtOnce(() =>
            {
                var parts = new Dictionary<string, string>();
                using (var reader = reading.Query("SELECT name, value FROM parts WHERE farm = $0", key))
                    while (reader.Read()) parts[reader.GetString(0)] = reader.GetString(1);
                if (Place.KindOf(id) != null) return new Place(id, parts);
                var farm = new Farm(id, parts);
                using (var reader = reading.Query("SELECT id, value FROM objects WHERE farm = $0", key))
                    while (reader.Read())
                    {
                        if (!Json.tryParse(reader.GetString(1), out var written)) farm.HasSpoiltObjects = true;
                        else if (MapObject.FromJson(reader.GetInt32(0), written, content) is { } it) farm.Map.Add(it);
                    }
                farm.Map.TakeTouched();
                return farm;
            });
        }
    }

    /// <summary>The same as one document.</summary>
    public Json Copy(string farm)
    {
        lock (reading.Door)
        {
            return reading.AtOnce(() =>
            {
                return Json.obj(("parts", All("SELECT name, value FROM parts WHERE farm = $0 ORDER BY name")), ("objects", All("SELECT id, value FROM objects WHERE farm = $0 ORDER BY id")));

                Json All(string question)
                {
                    var all = Json.obj();
                    using var reader = reading.Query(question, Key(farm));
                    while (reader.Read()) all.set($"{reader.GetValue(0)}", Json.parse(reader.GetString(1)));
                    return all;
                }
            });
        }
    }

    /// <summary>Where older copies of all this lie, the youngest first.</summary>
    internal Func<IEnumerable<FarmCopy>> Copies { get; set; } = static () => [];

    /// <summary>
    /// Puts a farm or place whose documents are damaged back to how a copy has it. What was there is kept aside, in the table "spoilt".
    /// </summary>
    /// <param name="note">A document that says which copy it was.</param>
    /// <returns>The copy; null when none has it whole.</returns>
    /// <exception cref="SqliteException">None that can be read now has it whole, but another may.</exception>
    internal FarmCopy? GoBack(string id, string note, long now)
    {
        SqliteException? passing = null;
        foreach (var copy in Copies())
        {
            var (parts, objects) = (new List<(object, string)>(), new List<(object, string)>());
            try
            {
                using var source = new Database(copy.File);
                Read("SELECT name, value FROM parts WHERE farm = $0", parts);
                Read("SELECT id, value FROM objects WHERE farm = $0", objects);

                void Read(string question, List<(object, string)> all)
                {
                    using var reader = source.Query(question, Key(id));
                    while (reader.Read()) all.Add((reader.GetValue(0), reader.GetString(1)));
                }

                foreach (var (_, text) in parts.Concat(objects)) Json.parse(text);
            }
            catch (Exception error) when (error is SqliteException or System.Text.Json.JsonException or InvalidCastException)
            {
                // An empty copy has no tables, and never will.
                if (error is SqliteException { SqliteErrorCode: not SQLitePCL.raw.SQLITE_ERROR } fault && FolderTrouble.FaultOf(fault) != FolderFault.Damaged) passing = fault;
                continue;
            }
            if (parts.Count == 0) continue;
            parts.RemoveAll(part => part.Item1 is string name && name == note);
            parts.Add((note, copy.Note));
            lock (writing.Door)
            {
                return writing.AtOnce(() =>
                {
                    writing.Run("INSERT INTO spoilt SELECT farm, $1, name, value FROM parts WHERE farm = $0 UNION ALL SELECT farm, $1, id, value FROM objects WHERE farm = $0", Key(id), now);
                    writing.Run("DELETE FROM parts WHERE farm = $0", Key(id));
                    writing.Run("DELETE FROM objects WHERE farm = $0", Key(id));
                    foreach (var (name, text) in parts) writing.Run("INSERT INTO parts VALUES ($0, $1, $2)", Key(id), name, text);
                    foreach (var (number, text) in objects) writing.Run("INSERT INTO objects VALUES ($0, $1, $2)", Key(id), number, text);
                    return copy;
                });
            }
        }
        return passing == null ? null : throw passing;
    }

    /// <summary>Farms and places with a document that makes no sense. Meanwhile everybody plays on.</summary>
    internal List<string> Spoilt()
    {
        using var source = new Database(file);
        using var reader = source.Query("SELECT farm FROM parts WHERE NOT json_valid(value) UNION SELECT farm FROM objects WHERE NOT json_valid(value)");
        var spoilt = new List<string>();
        while (reader.Read()) spoilt.Add(reader.GetString(0));
        return spoilt;
    }

    /// <summary>What the file takes, in bytes.</summary>
    public long Size
    {
        get
        {
            lock (reading.Door) return reading.Value<long>("PRAGMA page_count") * reading.Value<long>("PRAGMA page_size");
        }
    }

    /// <summary>One document of a farm or place, as it was last committed. A damaged one counts as empty: others look at it, too.</summary>
    public Json Read(string id, string part)
    {
        lock (reading.Door) return reading.Value<string?>("SELECT value FROM parts WHERE farm = $0 AND name = $1", Key(id), part) is { } text && Json.tryParse(text, out var document) ? document : Json.obj();
    }

    /// <summary>When the first farm was founded here; 0 before that.</summary>
    public long Began
    {
        get
        {
            lock (reading.Door) return reading.Value<long?>("SELECT made FROM farms ORDER BY id LIMIT 1") ?? 0;
        }
    }

    /// <summary>The farms that were founded last.</summary>
    public List<string> Youngest(int most)
    {
        lock (reading.Door)
        {
            var farms = new List<string>();
            using var reader = reading.Query("SELECT id FROM farms ORDER BY id DESC LIMIT $0", most);
            while (reader.Read()) farms.Add(reader.GetInt64(0).ToString());
            return farms;
        }
    }

    /// <summary>One document of each of the farms that were founded last, as text, by their ids: a single question, however many they are.</summary>
    public Dictionary<string, string> ReadOfYoungest(string part, int most)
    {
        lock (reading.Door)
        {
            var texts = new Dictionary<string, string>();
            using var reader = reading.Query("SELECT farm, value FROM (SELECT id FROM farms ORDER BY id DESC LIMIT $1) JOIN parts ON farm = id AND name = $0", part, most);
            while (reader.Read()) texts[reader.GetInt64(0).ToString()] = reader.GetString(1);
            return texts;
        }
    }

    /// <summary>Ends when all of it is on the disk.</summary>
    public Task Save(Changes changes) => changes.IsEmpty ? Task.CompletedTask : commits.Add(changes);

    void Write(IReadOnlyList<Changes> all)
    {
        lock (writing.Door)
        {
            writing.AtOnce(() =>
            {
                foreach (var changes in all) Write(changes);
                return all.Count;
            });
        }
    }

    void Write(Changes changes)
    {
        object id = Key(changes.Place);
        foreach (var (name, text) in changes.Parts) writing.Run("INSERT OR REPLACE INTO parts VALUES ($0, $1, $2)", id, name, text);
        foreach (var (number, text) in changes.Objects)
        {
            if (text != null) writing.Run("INSERT OR REPLACE INTO objects VALUES ($0, $1, $2)", id, number, text);
            else writing.Run("DELETE FROM objects WHERE farm = $0 AND id = $1", id, number);
        }
        if (changes.Answer is var (series, batch, answer))
        {
            writing.Run("INSERT OR REPLACE INTO batches VALUES ($0, $1, $2, $3)", id, series, batch, answer);
            writing.Run(
                "DELETE FROM batches WHERE farm = $0 AND series = $1 AND (number <= $2 OR (number = $3 AND length(answer) > $4))", id, series, batch - KeptAnswers, batch - 1, LongAnswer);
            // Most belong to the youngest series. Its age isn't set: SQLite would write the index anew, even for the same.
            bool isOfYoungest = writing.Run(
                "UPDATE series SET last = max(last, $2) WHERE farm = $0 AND name = $1 AND name = (SELECT name FROM series WHERE farm = $0 ORDER BY age DESC LIMIT 1)", id, series, batch) > 0;
            if (!isOfYoungest)
            {
                writing.Run(
                    """
                    INSERT INTO series VALUES ($0, $1, $2, (SELECT coalesce(max(age), 0) + 1 FROM series WHERE farm = $0))
                    ON CONFLICT DO UPDATE SET last = max(last, excluded.last), age = excluded.age
                    """, id, series, batch);
            }
            if (changes.Moment is { } moment)
            {
                writing.Run("INSERT OR REPLACE INTO moments VALUES ($0, $1, $2, $3)", id, series, batch, moment);
                writing.Run("DELETE FROM moments WHERE farm = $0 AND series = $1 AND number <= $2", id, series, batch - KeptAnswers);
            }
            if (batch == 1)
            {
                foreach (string table in new[] { "batches", "moments" })
                    writing.Run($"DELETE FROM {table} WHERE farm = $0 AND series NOT IN (SELECT name FROM series WHERE farm = $0 ORDER BY age DESC LIMIT $1)", id, KeptSeries);
                writing.Run("DELETE FROM series WHERE farm = $0 AND age <= (SELECT age FROM series WHERE farm = $0 ORDER BY age DESC LIMIT 1 OFFSET $1)", id, KnownSeries);
            }
        }
        if (changes.BeganWith is { } key)
        {
            writing.Run("INSERT OR REPLACE INTO programs SELECT $0, $1, coalesce(max(began), 0) + 1 FROM programs WHERE farm = $0", id, Hash(key));
            // One that loads itself anew keeps its key, however often, and so does the one that is over.
            writing.Run(
                """
                DELETE FROM programs WHERE farm = $0 AND began <= (SELECT max(began) FROM programs WHERE farm = $0) - $1
                AND NOT EXISTS (SELECT 1 FROM keys WHERE keys.hash = programs.hash)
                """, id, KeptKeys);
        }
        if (changes.EndsAccounts)
        {
            foreach (string table in WaysIn) writing.Run($"DELETE FROM {table} WHERE farm = $0", id);
        }
        if (changes.SetBack is var (now, by)) writing.Run("UPDATE letters SET due = due - $2 WHERE receiver = $0 AND due > $1", id, now, by);
        foreach (var letter in changes.Opened) writing.Run("DELETE FROM letters WHERE id = $0", letter.Id);
        foreach (var letter in changes.Sent)
        {
            writing.Run(
                "INSERT INTO letters VALUES ($0, $1, $2, $3, $4, $5, $6, $7, $8)", letter.Id, Key(letter.From), Key(letter.To), letter.Kind, letter.Content.toText(),
                letter.Due, letter.Asks, letter.Answers, (object?)letter.Refusal ?? DBNull.Value);
        }
    }

    /// <summary>The number of the last batch of an installation; 0 before the first. It is kept for so long that nothing old counts twice.</summary>
    public long LastBatch(string farm, string series)
    {
        lock (reading.Door) return reading.Value<long?>("SELECT last FROM series WHERE farm = $0 AND name = $1", long.Parse(farm), series) ?? 0;
    }

    /// <summary>
    /// Whether a batch of a known number is that of old, and not other play, from a folder that counts on from an old number. Of those that an earlier
    /// version took nobody can say: the last ones may still come again, unless other series have been in use since.
    /// </summary>
    /// <param name="last">The last number of its series.</param>
    public bool IsKnown(string farm, Batch batch, long last)
    {
        lock (reading.Door)
        {
            if (reading.Value<long?>("SELECT moment FROM moments WHERE farm = $0 AND series = $1 AND number = $2", long.Parse(farm), batch.Series, batch.Number) is { } moment) return moment == batch.Moment;
            return batch.Number > last - KeptAnswers
                && reading.Value<long>("SELECT count(*) FROM series WHERE farm = $0 AND age > (SELECT age FROM series WHERE farm = $0 AND name = $1)", long.Parse(farm), batch.Series) < KeptSeries;
        }
    }

    /// <summary>Null also for one that was still to come, and never did.</summary>
    public string? AnswerOf(string farm, string series, long number)
    {
        lock (reading.Door) return reading.Value<string?>("SELECT nullif(answer, '') FROM batches WHERE farm = $0 AND series = $1 AND number = $2", long.Parse(farm), series, number);
    }

    // ---- letters ----

    /// <summary>One that nobody ever had, for letters and for whatever else needs a name.</summary>
    public long NewNumber() => Interlocked.Increment(ref lastNumber);

    /// <summary>The next letters that wait to be opened, in the order in which they were written.</summary>
    public List<Letter> Inbox(string receiver, long now, int most)
    {
        lock (reading.Door)
        {
            var letters = new List<Letter>();
            using var reader = reading.Query(
                "SELECT id, sender, kind, content, due, asks, answers, refusal FROM letters WHERE receiver = $0 AND due <= $1 ORDER BY due, id LIMIT $2", Key(receiver), now, most);
            while (reader.Read())
            {
                bool isWhole = Json.tryParse(reader.GetString(3), out var written);
                letters.Add(new(reader.GetInt64(0), reader.GetString(1), receiver, reader.GetString(2), isWhole ? written : Json.obj())
                {
                    Due = reader.GetInt64(4), Asks = reader.GetBoolean(5), Answers = reader.GetInt64(6), Refusal = !isWhole ? "A damaged letter." : reader.IsDBNull(7) ? null : reader.GetString(7),
                });
            }
            return letters;
        }
    }

    /// <summary>Somebody has still to open this question, or the reply to it.</summary>
    internal bool IsUnderway(long question)
    {
        lock (reading.Door) return reading.Value<long>("SELECT EXISTS (SELECT 1 FROM letters WHERE id = $0 OR answers = $0)", question) == 1;
    }

    /// <summary>All for whom letters wait.</summary>
    public List<string> Receivers(long now)
    {
        lock (reading.Door)
        {
            var receivers = new List<string>();
            using var reader = reading.Query("SELECT DISTINCT receiver FROM letters WHERE due <= $0", now);
            while (reader.Read()) receivers.Add(reader.GetString(0));
            return receivers;
        }
    }

    static object Key(string id) => Place.KindOf(id) == null ? long.Parse(id) : id;

    /// <summary>Secrets and keys are long and random, so that a plain digest is enough.</summary>
    static byte[] Hash(string secret) => SHA256.HashData(Encoding.UTF8.GetBytes(secret));
}
