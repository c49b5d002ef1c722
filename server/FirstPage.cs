using System.Buffers.Binary;
using Microsoft.Data.Sqlite;

namespace larkmoor.server;

/// <summary>
/// The first page of a file with farms says where each table begins. When the disk has lost it, or some of it, nothing else may be wrong, and yet nothing is
/// found. In a copy of the same file the tables begin at the same places.
/// </summary>
static class FirstPage
{
    /// <param name="draft">Where a file may be made.</param>
    /// <returns>The damaged file itself, which stays as it is, or a draft of it with the first page of the copy.</returns>
    public static string Mend(string damaged, string copy, string draft)
    {
        if (NamesAll(damaged, copy)) return damaged;
        File.Copy(damaged, draft);
        if (File.Exists(damaged + "-wal")) File.Copy(damaged + "-wal", draft + "-wal"); // what was played last
        using var source = File.OpenRead(copy);
        byte[] page = new byte[100];
        source.ReadExactly(page);
        Array.Resize(ref page, BinaryPrimitives.ReadUInt16BigEndian(page.AsSpan(16)));
        source.ReadExactly(page.AsSpan(100));
        page.AsSpan(28, 12).Clear(); // how many pages there are, which SQLite counts itself then, and which of them are free
        using var target = File.OpenWrite(draft);
        target.Write(page);
        return draft;
    }

    static bool NamesAll(string damaged, string copy)
    {
        try
        {
            using var files = new Database(Salvage.Address(copy));
            files.RunScript("PRAGMA writable_schema = ON"); // tables may begin behind the end of a file that was cut off
            files.Run("ATTACH $0 AS damaged", Salvage.Address(damaged) + "?mode=ro");
            // A copy that has lost names itself is no help: with its page no account could be found.
            return files.Value<long>(
                """
                SELECT EXISTS (SELECT name, sql FROM main.sqlite_master EXCEPT SELECT name, sql FROM damaged.sqlite_master)
                AND NOT EXISTS (SELECT 1 FROM main.sqlite_master WHERE name IS NULL)
                """) == 0;
        }
        catch (SqliteException)
        {
            return false;
        }
    }
}
