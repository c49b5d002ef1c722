using Microsoft.Data.Sqlite;

namespace larkmoor.server;

public enum FolderFault
{
    /// <summary>Another server has it open.</summary>
    InUse,

    /// <summary>One may not write there.</summary>
    Closed,

    /// <summary>The disk has no room.</summary>
    Full,

    /// <summary>The file with the farms can't be read as a whole, or is gone.</summary>
    Damaged,
}

/// <summary>Why a server can't keep its farms in a folder. Whoever runs it can mend that.</summary>
public sealed class FolderTrouble(FolderFault fault, string folder, Exception? cause = null)
    : IOException($"The farms in {folder} can't be opened: {Reason(fault)}", cause)
{
    /// <summary>What isn't said to be a want of room may be one all the same, when a program can't even begin to write.</summary>
    public FolderTrouble(string folder, Exception cause)
        : this(FaultOf(cause) is var fault && fault == FolderFault.Closed && FarmFolder.RoomIn(folder) < Beginning ? FolderFault.Full : fault, folder, cause)
    {
    }

    /// <summary>Bytes that SQLite wants before it reads.</summary>
    const int Beginning = 64 << 10;

    public FolderFault Fault => fault;
    public string Folder => folder;

    public static FolderFault FaultOf(Exception error) => error switch
    {
        SqliteException { SqliteErrorCode: 11 or 26 } => FolderFault.Damaged, // corrupt, not a database
        SqliteException { SqliteErrorCode: 13 } => FolderFault.Full,
        SqliteException { SqliteErrorCode: 5 or 6 } => FolderFault.InUse, // busy, locked
        IOException { HResult: var code } when (code & 0xFFFF) is 28 or 112 => FolderFault.Full,
        _ => FolderFault.Closed,
    };

    static string Reason(FolderFault fault) => fault switch
    {
        FolderFault.InUse => "another server has them open.",
        FolderFault.Closed => "this program may not write there.",
        FolderFault.Full => "the disk is full.",
        _ => "the file is damaged or gone.",
    };
}
