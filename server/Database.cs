using Microsoft.Data.Sqlite;

namespace larkmoor.server;

/// <summary>One connection to an SQLite file. Whoever uses it holds its door.</summary>
sealed class Database : IDisposable
{
    readonly SqliteConnection connection;
    readonly Dictionary<string, SqliteCommand> prepared = [];

    /// <param name="file">Null for one that lives in memory.</param>
    public Database(string? file)
    {
        connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file ?? ":memory:", Pooling = false }.ToString());
        connection.Open();
    }

    public Lock Door { get; } = new();

    /// <summary>All that is committed now, as a file of its own that was read back.</summary>
    public void CopyTo(string file)
    {
        using var copy = new Database(file);
        connection.BackupDatabase(copy.connection);
        copy.RunScript("PRAGMA journal_mode = DELETE");
        copy.Check();
    }

    /// <summary>Every page can be read, and makes sense.</summary>
    public void Check()
    {
        if (Value<string>("PRAGMA quick_check(1)") is not "ok" and var fault) throw new SqliteException(fault, SQLitePCL.raw.SQLITE_CORRUPT);
    }

    public void Dispose()
    {
        lock (Door)
        {
            foreach (var command in prepared.Values) command.Dispose();
            connection.Dispose();
        }
    }

    /// <summary>Several statements that are run once.</summary>
    public void RunScript(string sql)
    {
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        using var reader = command.ExecuteReader();
        while (reader.NextResult()) { } // behind one that answers, a fault would be passed over otherwise
    }

    /// <returns>How many rows it has changed.</returns>
    public int Run(string sql, params ReadOnlySpan<object> values) => Prepare(sql, values).ExecuteNonQuery();

    /// <summary>Has to be closed before the same question is asked again.</summary>
    public SqliteDataReader Query(string sql, params ReadOnlySpan<object> values) => Prepare(sql, values).ExecuteReader();

    public T? Value<T>(string sql, params ReadOnlySpan<object> values) => Prepare(sql, values).ExecuteScalar() is { } value and not DBNull ? (T)value : default;

    /// <summary>All of it at one moment: others see the whole or nothing, and nothing of theirs comes between.</summary>
    public T AtOnce<T>(Func<T> work)
    {
        Run("BEGIN");
        try
        {
            var result = work();
            Run("COMMIT");
            return result;
        }
        catch
        {
            try
            {
                Run("ROLLBACK");
            }
            catch (SqliteException)
            {
                // A full disk has ended the transaction already.
            }
            throw;
        }
    }

    SqliteCommand Prepare(string sql, ReadOnlySpan<object> values)
    {
        if (!prepared.TryGetValue(sql, out var command))
        {
            command = connection.CreateCommand();
            command.CommandText = sql;
            for (int i = 0; i < values.Length; i++) command.Parameters.AddWithValue("$" + i, values[i]);
            prepared[sql] = command;
            return command;
        }
        for (int i = 0; i < values.Length; i++) command.Parameters[i].Value = values[i];
        return command;
    }
}
