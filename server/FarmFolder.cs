using Microsoft.Data.Sqlite;

namespace larkmoor.server;

/// <summary>
/// The folder in which a server keeps its farms: claimed before anything in it is opened, and copied every day. A damaged
/// file is put aside and never written over.
/// </summary>
public sealed class FarmFolder : IDisposable
{
    const string File = "farms.db", Copies = "copies";
    const int KeptCopies = 5;
    static readonly TimeSpan Day = TimeSpan.FromDays(1), Hour = TimeSpan.FromMinutes(55); // to make one takes a while

    readonly string folder;
    readonly FileStream claim;

    public FarmStore Store { get; }

    /// <summary>The secret in the shared rolls of these farms.</summary>
    public string Salt { get; }

    /// <exception cref="FolderTrouble">It can't be used as it is.</exception>
    public FarmFolder(string folder, long mostBytes = long.MaxValue)
    {
        this.folder = folder;
        claim = Claim(folder);
        try
        {
            string file = Path.Combine(folder, File);
            // Without a file there is no farm yet; but where there are copies, there was one.
            if (CopiesOf(folder).Count > 0 && new FileInfo(file) is not { Exists: true, Length: > 0 }) throw new FolderTrouble(FolderFault.Damaged, folder);
            Store = new FarmStore(file, mostBytes) { Copies = () => CopiesOf(folder).Select(copy => copy.File) };
            Salt = server.Salt.OfFolder(folder);
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            Store?.Dispose();
            claim.Dispose();
            throw error as FolderTrouble ?? new FolderTrouble(FolderTrouble.FaultOf(error), folder, error);
        }
    }

    public void Dispose()
    {
        Store.Dispose();
        claim.Dispose();
    }

    /// <summary>
    /// Makes today's copy, unless there is one. What can't be read back is none. On the first day most farms are founded, and so each hour
    /// a new one takes the place of the only one.
    /// </summary>
    public void KeepCopy()
    {
        var copies = CopiesOf(folder);
        bool isFirstDay = copies.Count == 1 && Age(DateTime.UnixEpoch.AddMilliseconds(Store.Began)) < Day;
        if (!Store.HasFarms || (copies.Count > 0 && Age(copies[0].Made) < (isFirstDay ? Hour : Day))) return;
        string draft = Path.Combine(Directory.CreateDirectory(Path.Combine(folder, Copies)).FullName, "draft");
        System.IO.File.Delete(draft);
        Store.CopyTo(draft);
        System.IO.File.Move(draft, Path.Combine(folder, Copies, Name(DateTime.UtcNow)), overwrite: true);
        foreach (var old in CopiesOf(folder).Skip(isFirstDay ? 1 : KeptCopies)) System.IO.File.Delete(old.File);
    }

    /// <summary>The clock may have been set back.</summary>
    static TimeSpan Age(DateTime moment) => (DateTime.UtcNow - moment).Duration();

    /// <summary>The newest first.</summary>
    public static IReadOnlyList<FarmCopy> CopiesOf(string folder)
    {
        string copies = Path.Combine(folder, Copies);
        if (!Directory.Exists(copies)) return [];
        FarmCopy[] found = [.. Directory.EnumerateFiles(copies, "*.db").Select(file => new FarmCopy(file, System.IO.File.GetLastWriteTimeUtc(file)))];
        Array.Sort(found, (one, other) => other.Made.CompareTo(one.Made));
        return found;
    }

    /// <summary>Puts the damaged file aside, and a copy in its place; without one all begins anew.</summary>
    /// <exception cref="FolderTrouble">It can't be used for that.</exception>
    public static void GoBackTo(string folder, string? copy)
    {
        using var claim = Claim(folder);
        string file = Path.Combine(folder, File), aside = Path.Combine(folder, $"damaged {Name(DateTime.UtcNow)}");
        try
        {
            // The copy first: with no room for it, everything stays as it is.
            if (copy != null) System.IO.File.Copy(copy, file + ".new", overwrite: true);
            foreach (string part in new[] { "", "-wal", "-shm" })
                if (System.IO.File.Exists(file + part)) System.IO.File.Move(file + part, aside + part, overwrite: true);
            if (copy != null) System.IO.File.Move(file + ".new", file);
            else if (Directory.Exists(Path.Combine(folder, Copies))) Directory.Move(Path.Combine(folder, Copies), aside + " " + Copies);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new FolderTrouble(FolderTrouble.FaultOf(error), folder, error);
        }
    }

    static string Name(DateTime moment) => moment.ToString("yyyy-MM-dd HH.mm.ss", CultureInfo.InvariantCulture) + ".db";

    /// <summary>The system lets go of it when the program ends, however it ends.</summary>
    static FileStream Claim(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            return new(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            bool isTaken = error is IOException && (error.HResult & 0xFFFF) is 11 or 32 or 33 or 35;
            throw new FolderTrouble(isTaken ? FolderFault.InUse : FolderTrouble.FaultOf(error), folder, error);
        }
    }
}

/// <summary>All farms as they were on some day. No struct: each start looks for copies, and lists of structs are compiled while it waits.</summary>
public sealed record FarmCopy(string File, DateTime Made);
