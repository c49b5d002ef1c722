using System.Text.Json;

namespace larkmoor.art.content;

/// <summary>Something wrong in a file that people write, told in the form in which the build shows errors.</summary>
public sealed record Fault(string File, int Line, string Message)
{
    public override string ToString() => $"{File}({Math.Max(Line, 1)}): error : {Message}";
}

/// <summary>One JSON file of resources/.</summary>
public sealed class ContentFile
{
    readonly string[] lines;

    /// <summary>From the repository's root, like "resources/config/crops.json".</summary>
    public string Path { get; }
    public Json Root { get; } = Json.empty;

    public ContentFile(string path, string text, ICollection<Fault> faults)
    {
        (Path, lines) = (path, text.Split('\n'));
        try
        {
            Root = Json.parse(text);
        }
        catch (JsonException error)
        {
            faults.Add(new(path, (int)(error.LineNumber ?? 0) + 1, error.Message));
        }
    }

    /// <summary>The line where a key stands, and after it the next ones: <c>Line("wheat", "modelName")</c>.</summary>
    public int Line(params ReadOnlySpan<string> keys)
    {
        int line = 0;
        foreach (string key in keys)
        {
            int found = Array.FindIndex(lines, line, text => text.Contains($"\"{key}\""));
            if (found < 0) break;
            line = found;
        }
        return line + 1;
    }

    /// <summary>All files of a folder of resources/, in the order of their names.</summary>
    public static List<ContentFile> All(string folder, ICollection<Fault> faults)
    {
        string root = System.IO.Path.Combine(Folders.Root, "resources", folder);
        if (!Directory.Exists(root)) return []; // git keeps no empty folders
        return [.. Directory.GetFiles(root, "*.json", SearchOption.AllDirectories)
            .Select(file => System.IO.Path.GetRelativePath(Folders.Root, file).Replace('\\', '/'))
            .Order(StringComparer.Ordinal)
            .Select(path => new ContentFile(path, File.ReadAllText(System.IO.Path.Combine(Folders.Root, path)), faults))];
    }
}
