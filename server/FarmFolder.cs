using Microsoft.Data.Sqlite;

namespace larkmoor.server;

/// <summary>
/// The folder in which a server keeps its farms: claimed before anything in it is opened, and copied every day. A damaged
/// file is put aside and never written over.
/// </summary>
public sealed class FarmFolder : IDisposable
{
    const string File = "farms.db", Copies = "copies", Next = ".new";
    const int KeptCopies = 5;

    /// <summary>Bytes that a copy leaves to those who play.</summary>
    const long Reserve = 32 << 20;

    static readonly TimeSpan Day = TimeSpan.FromDays(1), Hour = TimeSpan.FromMinutes(55); // to make one takes a while

    readonly string folder;
    readonly FileStream claim;
    readonly Lock copying = new();

    /// <summary>It was read when there was no room for another.</summary>
    FarmCopy? sound;

    public FarmStore Store { get; }

    /// <summary>Bytes that the disk still has for it.</summary>
    public Func<long> Room { get; init; }

    /// <summary>Today's copy could not be made.</summary>
    public bool LacksCopy { get; private set; }

    /// <summary>The secret in the shared rolls of these farms.</summary>
    public string Salt { get; }

    /// <exception cref="FolderTrouble">It can't be used as it is.</exception>
    public FarmFolder(string folder, long mostBytes = long.MaxValue)
    {
        this.folder = folder;
        Room = () => RoomIn(folder);
        claim = Claim(folder);
        try
        {
            DropDraft(folder); // it may have taken the last room
            string file = Path.Combine(folder, File);
            if (!System.IO.File.Exists(file) && System.IO.File.Exists(file + Next)) PutAside(file); // a program was killed on its way back to a copy
            // Without a file there is no farm yet; but where there are copies, there was one.
            if (CopiesOf(folder).Count > 0 && new FileInfo(file) is not { Exists: true, Length: > 0 }) throw new FolderTrouble(FolderFault.Damaged, folder);
            Store = new FarmStore(file, mostBytes) { Copies = () => CopiesOf(folder) };
            Salt = server.Salt.OfFolder(folder);
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            Store?.Dispose();
            claim.Dispose();
            throw error as FolderTrouble ?? new FolderTrouble(folder, error);
        }
    }

    public void Dispose()
    {
        Store.Dispose();
        claim.Dispose();
    }

    /// <summary>
    /// Makes today's copy, unless there is one. What can't be read back is none. On the first day most farms are founded, and so each hour
    /// a new one takes the place of the only one. Where the disk has no room for another, older ones make way, and those who play never do.
    /// </summary>
    /// <param name="mend">Done before that with what is damaged here, while an older copy still has it whole.</param>
    public void KeepCopy(Action? mend = null)
    {
        lock (copying) MakeCopy(mend);
    }

    void MakeCopy(Action? mend)
    {
        var copies = CopiesOf(folder);
        bool isFirstDay = copies.Count == 1 && Age(DateTime.UnixEpoch.AddMilliseconds(Store.Began)) < Day;
        if (!Store.HasFarms || (copies is [{ IsAhead: false } newest, ..] && Age(newest.Made) < (isFirstDay ? Hour : Day))) return;
        LacksCopy = true;
        mend?.Invoke();
        DropDraft(folder);
        if (!MakeRoom(Store.Size + Reserve, copies)) return;
        try
        {
            Directory.CreateDirectory(Path.Combine(folder, Copies));
            string draft = DraftIn(folder);
            Store.CopyTo(draft);
            long number = copies.Count == 0 ? 1 : copies[0].Number + 1;
            System.IO.File.Move(draft, Path.Combine(folder, Copies, $"{Now} ({number}).db"), overwrite: true);
        }
        finally
        {
            DropDraft(folder);
        }
        LacksCopy = false;
        foreach (var old in CopiesOf(folder).Skip(isFirstDay ? 1 : KeptCopies)) System.IO.File.Delete(old.File);
    }

    static string DraftIn(string folder) => Path.Combine(folder, Copies, "draft");

    static void DropDraft(string folder)
    {
        if (!Directory.Exists(Path.Combine(folder, Copies))) return;
        foreach (string part in Directory.GetFiles(Path.Combine(folder, Copies), "draft*")) System.IO.File.Delete(part);
    }

    /// <summary>The oldest copies go for a new one, but only if that is enough, and never the newest that can be opened.</summary>
    bool MakeRoom(long needed, IReadOnlyList<FarmCopy> copies)
    {
        if (Room() >= needed) return true;
        // On a full disk this is asked every few minutes, and to read a whole copy takes long.
        sound = copies.FirstOrDefault(copy => copy == sound || copy.IsWhole);
        var others = copies.Where(copy => copy != sound).Reverse().ToList();
        if (Room() + others.Sum(copy => new FileInfo(copy.File).Length) < needed) return false;
        foreach (var old in others.TakeWhile(_ => Room() < needed)) System.IO.File.Delete(old.File);
        return Room() >= needed;
    }

    internal static long RoomIn(string folder)
    {
        try
        {
            return new DriveInfo(Path.GetFullPath(folder)).AvailableFreeSpace;
        }
        catch (Exception error) when (error is ArgumentException or IOException or UnauthorizedAccessException)
        {
            return long.MaxValue; // a folder of another machine doesn't tell, nor one that isn't there
        }
    }

    /// <summary>The clock may have been set back.</summary>
    static TimeSpan Age(DateTime moment) => (DateTime.UtcNow - moment).Duration();

    /// <summary>The newest first, by their numbers. Of those without one, what was made while the clock was ahead is older than it says, and comes last.</summary>
    public static IReadOnlyList<FarmCopy> CopiesOf(string folder)
    {
        string copies = Path.Combine(folder, Copies);
        if (!Directory.Exists(copies)) return [];
        FarmCopy[] found = [.. Directory.EnumerateFiles(copies, "*.db").Select(file => new FarmCopy(file, System.IO.File.GetLastWriteTimeUtc(file)))];
        Array.Sort(found, (one, other) => one.Number != other.Number ? other.Number.CompareTo(one.Number)
            : one.IsAhead != other.IsAhead ? one.IsAhead.CompareTo(other.IsAhead) : other.Made.CompareTo(one.Made));
        return found;
    }

    /// <summary>The newest copy that can take the place of damaged farms; null when there is none.</summary>
    public static FarmCopy? BestCopyOf(string folder) => CopiesOf(folder).FirstOrDefault(copy => copy.IsWhole);

    /// <summary>
    /// Puts the damaged file aside, and a copy in its place, with all that the damaged one still has whole. Where neither of them has a farm, all begins anew.
    /// </summary>
    /// <param name="beginsAnew">False for whoever can't ask before. Then all stays as it is instead.</param>
    /// <exception cref="FolderTrouble">It can't be used for that.</exception>
    public static void GoBackTo(string folder, string? copy, bool beginsAnew = true)
    {
        using var claim = Claim(folder);
        string file = Path.Combine(folder, File), draft = DraftIn(folder);
        try
        {
            // What takes its place comes first: with no room for it, everything stays as it is.
            if (!MakeDraft(folder, copy) && !beginsAnew) throw new FolderTrouble(FolderFault.Damaged, folder);
            System.IO.File.Delete(file + Next);
            if (System.IO.File.Exists(draft)) System.IO.File.Move(draft, file + Next);
            DropDraft(folder); // the damaged one may have had one, too
            string aside = PutAside(file);
            if (copy == null && CopiesOf(folder).Count > 0) Directory.Move(Path.Combine(folder, Copies), aside + " " + Copies);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            DropDraft(folder);
            throw error as FolderTrouble ?? new FolderTrouble(folder, error);
        }
    }

    /// <summary>
    /// Makes a draft of what the damaged file and its copy have together. Where that can't be done, the copy alone has to do. Where no copy is whole,
    /// the newest may still have accounts and farms that are lost here.
    /// </summary>
    /// <returns>False when there is no farm in either.</returns>
    static bool MakeDraft(string folder, string? copy)
    {
        string draft = DraftIn(folder), damaged = Path.Combine(folder, File);
        string? spoilt = copy == null && CopiesOf(folder) is [var newest, ..] ? newest.File : null;
        var made = (copy ?? spoilt) is { } known ? System.IO.File.GetLastWriteTimeUtc(known) : DateTime.UnixEpoch;
        if (spoilt != null && Salvaged(() => spoilt, () => Mended(spoilt))) return true;
        if (Salvaged(() => copy == null ? damaged : Mended(copy))) return true;
        if (copy == null) return Salvaged(() => spoilt, () => null);
        if (!Salvaged(() => null)) Begin();
        return true;

        string Mended(string copy) => FirstPage.Mend(damaged, copy, draft + " of the damaged one");

        void Begin()
        {
            DropDraft(folder);
            Directory.CreateDirectory(Path.Combine(folder, Copies));
            if (copy != null) System.IO.File.Copy(copy, draft);
        }

        bool Salvaged(params Func<string?>[] sources)
        {
            try
            {
                Begin();
                foreach (var source in sources) Salvage.LayOver(draft, source(), (Farms.PutBack, new FarmCopy(draft, made).Note), isLast: source == sources[^1]);
                if (new FarmCopy(draft, made).IsWhole) return true;
            }
            catch (Exception error)
            {
                // There is no room for it, or a damage of which nobody has thought. Without a copy nothing else is left, and room can be made.
                if (copy == null && new FolderTrouble(folder, error) is { Fault: FolderFault.Full } full) throw full;
            }
            DropDraft(folder);
            return false;
        }
    }

    /// <summary>Puts the damaged file aside. What was made to take its place does so.</summary>
    /// <returns>The name that the damaged one has now.</returns>
    static string PutAside(string file)
    {
        string aside = Path.Combine(Path.GetDirectoryName(file)!, $"damaged {Now}.db");
        foreach (string part in new[] { "", "-wal", "-shm" })
            if (System.IO.File.Exists(file + part)) System.IO.File.Move(file + part, aside + part, overwrite: true);
        if (System.IO.File.Exists(file + Next)) System.IO.File.Move(file + Next, file);
        return aside;
    }

    /// <summary>As files are named.</summary>
    static string Now => DateTime.UtcNow.ToString("yyyy-MM-dd HH.mm.ss", CultureInfo.InvariantCulture);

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
            throw isTaken ? new FolderTrouble(FolderFault.InUse, folder, error) : new FolderTrouble(folder, error);
        }
    }
}

