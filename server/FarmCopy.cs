using Microsoft.Data.Sqlite;

namespace larkmoor.server;

/// <summary>All farms as they were on some day. No struct: each start looks for copies, and lists of structs are compiled while it waits.</summary>
public sealed record FarmCopy(string File, DateTime Made)
{
    /// <summary>Each has a higher one than those before it, whatever the clock said. 0 for copies of older versions.</summary>
    public long Number { get; } = NumberIn(Path.GetFileNameWithoutExtension(File));

    /// <summary>The clock was wrong when it was made, or is now.</summary>
    public bool IsAhead { get; } = Made > DateTime.UtcNow.AddMinutes(1);

    /// <summary>It can be opened, and there are farms in it.</summary>
    public bool IsWhole
    {
        get
        {
            try
            {
                using var copy = new Database(File);
                copy.Check();
                return copy.Value<long>("SELECT EXISTS (SELECT 1 FROM parts)") == 1;
            }
            catch (SqliteException)
            {
                return false;
            }
        }
    }

    /// <summary>What a farm keeps that went back to this copy, until its player has heard of it.</summary>
    internal string Note => Json.obj(("made", new DateTimeOffset(Made).ToUnixTimeMilliseconds())).toText();

    static long NumberIn(string name) => name.EndsWith(')') && long.TryParse(name.AsSpan(name.LastIndexOf('(') + 1).TrimEnd(')'), NumberStyles.None, CultureInfo.InvariantCulture, out long number) ? number : 0;

    /// <summary>When it was made, as whoever sits at this machine reads it.</summary>
    public string Day => Text(Made);

    internal static string Text(DateTimeOffset made) => made.ToLocalTime().ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture);
}
