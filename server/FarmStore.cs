using System.Security.Cryptography;
using System.Text;
using engine.core.rules;
using Microsoft.Data.Sqlite;

namespace larkmoor.server;

/// <summary>Accounts and farms on the disk. A batch is written whole, together with its number and its answer, or not at all.</summary>
public sealed class FarmStore : IDisposable
{
    /// <summary>A batch may come again until its answer has arrived, and a few may be on their way at once.</summary>
    const int KeptAnswers = 30;
    const int KeptKeys = 10;

    const string Schema = """
        PRAGMA journal_mode = WAL;
        PRAGMA synchronous = FULL;
        CREATE TABLE IF NOT EXISTS farms (id INTEGER PRIMARY KEY AUTOINCREMENT, made INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS accounts (method TEXT, uid TEXT, secret BLOB NOT NULL, farm INTEGER NOT NULL, PRIMARY KEY (method, uid)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS keys (hash BLOB PRIMARY KEY, farm INTEGER NOT NULL, made INTEGER NOT NULL) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS parts (farm INTEGER, name TEXT, value TEXT NOT NULL, PRIMARY KEY (farm, name)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS objects (farm INTEGER, id INTEGER, value TEXT NOT NULL, PRIMARY KEY (farm, id)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS batches (farm INTEGER, series TEXT, number INTEGER, answer TEXT NOT NULL, PRIMARY KEY (farm, series, number)) WITHOUT ROWID;
        """;

    readonly SqliteConnection connection;
    readonly Lock work = new();

    /// <param name="file">Null for a store that lives in memory.</param>
    public FarmStore(string? file)
    {
        connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file ?? ":memory:", Pooling = false }.ToString());
        connection.Open();
        Run(Schema);
        // Farm ids are no small numbers that people try out.
        Run("INSERT INTO sqlite_sequence (name, seq) SELECT 'farms', 1000000 WHERE NOT EXISTS (SELECT 1 FROM sqlite_sequence WHERE name = 'farms')");
    }

    public void Dispose() => connection.Dispose();

    // ---- accounts ----

    /// <summary>The farm of an identity: null when there is none, refused when the secret is wrong.</summary>
    public string? FindFarm(string method, string uid, string secret)
    {
        lock (work)
        {
            using var reader = Query("SELECT secret, farm FROM accounts WHERE method = $0 AND uid = $1", method, uid);
            if (!reader.Read()) return null;
            if (!CryptographicOperations.FixedTimeEquals((byte[])reader[0], Hash(secret))) throw new Refused("Wrong credentials.");
            return reader.GetInt64(1).ToString();
        }
    }

    public string NewFarm(long now)
    {
        lock (work)
        {
            Run("INSERT INTO farms (made) VALUES ($0)", now);
            return Value<long>("SELECT last_insert_rowid()").ToString();
        }
    }

    /// <summary>From now on this identity leads to this farm.</summary>
    public void Bind(string farm, string method, string uid, string secret)
    {
        lock (work) Run("INSERT OR REPLACE INTO accounts VALUES ($0, $1, $2, $3)", method, uid, Hash(secret), long.Parse(farm));
    }

    /// <summary>A new key to the farm. Only its hash is kept; the oldest keys end.</summary>
    public string NewKey(string farm, long now)
    {
        string key = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(24));
        lock (work)
        {
            Run("INSERT INTO keys VALUES ($0, $1, $2)", Hash(key), long.Parse(farm), now);
            Run("DELETE FROM keys WHERE farm = $0 AND hash NOT IN (SELECT hash FROM keys WHERE farm = $0 ORDER BY made DESC LIMIT $1)", long.Parse(farm), KeptKeys);
        }
        return key;
    }

    /// <summary>The farm has to be written as we write it: "01000001" would be a second one in memory, with other rolls.</summary>
    public bool Fits(string key, string farm)
    {
        lock (work) return Value<long?>("SELECT farm FROM keys WHERE hash = $0", Hash(key))?.ToString() == farm;
    }

    // ---- farms ----

    public Farm Load(string id, Content content)
    {
        lock (work)
        {
            var parts = new Dictionary<string, string>();
            using (var reader = Query("SELECT name, value FROM parts WHERE farm = $0", long.Parse(id)))
                while (reader.Read()) parts[reader.GetString(0)] = reader.GetString(1);
            var farm = new Farm(id, parts);
            using (var reader = Query("SELECT id, value FROM objects WHERE farm = $0", long.Parse(id)))
                while (reader.Read())
                    if (MapObject.FromJson(reader.GetInt32(0), Json.parse(reader.GetString(1)), content) is { } it) farm.Map.Add(it);
            farm.Map.TakeTouched();
            return farm;
        }
    }

    /// <summary>All that changed on the farm, and the batch that changed it. Without a farm only the batch: it was refused.</summary>
    public void Save(string farmId, Farm? farm, Batch? batch, string answer)
    {
        long id = long.Parse(farmId);
        lock (work)
        {
            using var transaction = connection.BeginTransaction();
            foreach (var (name, text) in farm?.TakeChangedParts() ?? [])
                Run("INSERT OR REPLACE INTO parts VALUES ($0, $1, $2)", id, name, text);
            foreach (int changed in farm?.Map.TakeTouched() ?? [])
            {
                if (farm!.Map.Find(changed) is { } it) Run("INSERT OR REPLACE INTO objects VALUES ($0, $1, $2)", id, changed, it.ToJson().toText());
                else Run("DELETE FROM objects WHERE farm = $0 AND id = $1", id, changed);
            }
            if (batch is { Number: > 0 })
            {
                Run("INSERT INTO batches VALUES ($0, $1, $2, $3)", id, batch.Series, batch.Number, answer);
                Run("DELETE FROM batches WHERE farm = $0 AND series = $1 AND number <= $2", id, batch.Series, batch.Number - KeptAnswers);
            }
            transaction.Commit();
        }
    }

    /// <summary>The number of the last batch of an installation; 0 before the first.</summary>
    public long LastBatch(string farm, string series)
    {
        lock (work) return Value<long?>("SELECT max(number) FROM batches WHERE farm = $0 AND series = $1", long.Parse(farm), series) ?? 0;
    }

    public string? AnswerOf(string farm, string series, long number)
    {
        lock (work) return Value<string?>("SELECT answer FROM batches WHERE farm = $0 AND series = $1 AND number = $2", long.Parse(farm), series, number);
    }

    // ---- SQL ----

    SqliteCommand Prepare(string sql, object[] values)
    {
        var command = connection.CreateCommand();
        command.CommandText = sql;
        for (int i = 0; i < values.Length; i++) command.Parameters.AddWithValue("$" + i, values[i]);
        return command;
    }

    void Run(string sql, params object[] values)
    {
        using var command = Prepare(sql, values);
        command.ExecuteNonQuery();
    }

    SqliteDataReader Query(string sql, params object[] values) => Prepare(sql, values).ExecuteReader(System.Data.CommandBehavior.Default);

    T? Value<T>(string sql, params object[] values)
    {
        using var command = Prepare(sql, values);
        return command.ExecuteScalar() is { } value and not DBNull ? (T)value : default;
    }

    /// <summary>Secrets and keys are long and random, so that a plain digest is enough.</summary>
    static byte[] Hash(string secret) => SHA256.HashData(Encoding.UTF8.GetBytes(secret));
}
