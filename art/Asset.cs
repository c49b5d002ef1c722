using tamvik;

namespace larkmoor.art;

/// <summary>
/// A file of the game that is made by code. Its name carries the folders, like "gfx/3d_models/animals/cow.fbx"; the game finds
/// it by the last part alone, which therefore belongs to one asset only.
/// </summary>
/// <param name="Make">
/// Called on any thread, and only when its code changed since the last build, or what it captures: texts, numbers, records and
/// lists of these.
/// </param>
public sealed record Asset(string Name, Func<byte[]> Make)
{
    /// <summary>The downloadable bundle that holds the asset, like "gfx/3d_models/decor"; without one it lies in the package.</summary>
    public string? Bundle { get; init; }

    /// <summary>The server hands it out as a file of its own, when somebody looks at it: for pictures and layouts that few players ever see.</summary>
    public bool Alone { get; init; }

    /// <summary>For a picture that shares a large one with others: its name, like "gui_pack". All of them lie in one folder.</summary>
    public string? Atlas { get; init; }

    /// <summary>For a picture on an atlas: what keeps its size when it is stretched.</summary>
    public Borders Borders { get; init; }

    /// <summary>What lies in "config" isn't packed: it joins the game's configuration, as the section that it is named after.</summary>
    public bool IsConfiguration => Folder == "config";

    public string File => Path.GetFileName(Name);
    public string Folder => Path.GetDirectoryName(Name)!;
}
