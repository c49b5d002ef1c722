using System.IO.Compression;
using System.Runtime.InteropServices;
using System.Text;

namespace tamvik;

/// <summary>
/// Makes a <see cref="Package"/>:
/// <code>
/// var writer = new PackageWriter();
/// writer.Add("window_open.mp3", sound, "sounds");
/// writer.Add("gui_pack1.png", picture, "gui", [new("yellow_button.png", 0, 0, 96, 64) { Borders = new(20, 20, 20, 24) }, ...]);
/// writer.Save("build/assets.package");
/// </code>
/// File names and sprite names are unique across the whole package. The order of additions doesn't matter: the same content
/// gives the same package, byte for byte. Keep atlas pictures at 2048 x 2048 pixels at most, and leave two clear pixels between sprites.
/// </summary>
public sealed class PackageWriter
{
    /// <summary>Unpacking costs time at every start, so it has to save more than this part of the size.</summary>
    const double WorthPacking = .1;

    readonly SortedDictionary<string, (PackageEntry Entry, byte[] Stored)> files = new(StringComparer.Ordinal);
    readonly Dictionary<string, string> places = [];

    public void Add(string name, byte[] content, string folder = "", IReadOnlyList<AtlasSprite>? sprites = null)
    {
        Claim(name, folder);
        foreach (var sprite in sprites ?? []) Claim(sprite.Name, $"{folder}/{name}");

        var stored = Pack(content);
        var entry = new PackageEntry
        {
            Name = name, Folder = folder, Size = content.Length, StoredSize = stored.Length, Checksum = Package.Checksum(content), Sprites = sprites ?? [],
        };
        lock (files) files.Add(name, (entry, stored));
    }

    /// <summary>Writes beside the old package and replaces it at the end, so that nobody ever opens half of one.</summary>
    public void Save(string path)
    {
        var table = new MemoryStream();
        using (var writer = new BinaryWriter(table, Encoding.UTF8, leaveOpen: true))
        {
            writer.Write(files.Count);
            foreach (var (entry, _) in files.Values) entry.Write(writer);
        }
        var contents = table.ToArray();
        var packed = Compress(contents);

        string unfinished = path + ".new";
        using (var file = File.Create(unfinished))
        {
            file.Write(MemoryMarshal.AsBytes<uint>([Package.Mark, (uint)packed.Length, (uint)contents.Length, Package.Checksum(contents)]));
            file.Write(packed);
            foreach (var (_, stored) in files.Values) file.Write(stored);
        }
        File.Move(unfinished, path, overwrite: true);
    }

    void Claim(string name, string place)
    {
        if (name != Path.GetFileName(name) || name == "") throw new ArgumentException($"\"{name}\" is no file name.");
        lock (places)
            if (!places.TryAdd(name, place)) throw new ArgumentException($"\"{name}\" stands in \"{places[name]}\" and in \"{place}\": file names must differ.");
    }

    static byte[] Pack(byte[] content)
    {
        var packed = Compress(content);
        return packed.Length < content.Length * (1 - WorthPacking) ? packed : content;
    }

    static byte[] Compress(byte[] content)
    {
        var packed = new byte[BrotliEncoder.GetMaxCompressedLength(content.Length)];
        if (!BrotliEncoder.TryCompress(content, packed, out int length, quality: 6, window: 22)) throw new InvalidOperationException("No room to pack.");
        return packed[..length];
    }
}
