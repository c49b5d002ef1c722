using System.Diagnostics.CodeAnalysis;
using System.IO.Compression;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using Microsoft.Win32.SafeHandles;

namespace tamvik;

/// <summary>
/// Many files in one, found by their file names: <c>package.Read("window_open.mp3")</c>. Opening reads only the table of contents,
/// each file is read and checked when it is asked for, from any thread. Written by <see cref="PackageWriter"/>.
/// </summary>
public sealed class Package : IDisposable
{
    internal const uint Mark = 0x314B5054; // "TPK1"

    readonly Dictionary<string, PackageEntry> entries;
    readonly Dictionary<string, AtlasSprite> sprites = [];
    readonly SafeFileHandle? file;
    readonly ReadOnlyMemory<byte> memory;

    /// <summary>Opens a package on the disk.</summary>
    public Package(string path)
    {
        file = File.OpenHandle(path, options: FileOptions.RandomAccess);
        entries = ReadContents();
    }

    /// <summary>Opens a package that was downloaded.</summary>
    public Package(ReadOnlyMemory<byte> content)
    {
        memory = content;
        entries = ReadContents();
    }

    /// <summary>For messages.</summary>
    public string Name { get; init; } = "";

    public IReadOnlyCollection<PackageEntry> Entries => entries.Values;

    /// <summary>All pictures that lie on an atlas, by their own names.</summary>
    public IReadOnlyDictionary<string, AtlasSprite> Sprites => sprites;

    /// <summary>Whether there is a file of that name. Sprites are no files: see <see cref="Sprites"/>.</summary>
    public bool Has(string name) => entries.ContainsKey(name);

    public bool TryGet(string name, [NotNullWhen(true)] out PackageEntry? entry) => entries.TryGetValue(name, out entry);

    public byte[] Read(string name)
    {
        if (!entries.TryGetValue(name, out var entry)) throw new FileNotFoundException($"The package has no \"{name}\".", name);

        var stored = GC.AllocateUninitializedArray<byte>(entry.StoredSize);
        ReadAt(entry.Offset, stored);
        var content = entry.Compressed ? Unpack(stored, entry.Size) : stored;
        if (content.Length != entry.Size || Checksum(content) != entry.Checksum) throw new InvalidDataException($"\"{name}\" is damaged in the package.");
        return content;
    }

    public void Dispose() => file?.Dispose();

    /// <summary>CRC-32C, which processors work out by themselves.</summary>
    public static uint Checksum(ReadOnlySpan<byte> content)
    {
        uint sum = ~0u;
        var words = MemoryMarshal.Cast<byte, ulong>(content);
        foreach (ulong word in words) sum = BitOperations.Crc32C(sum, word);
        foreach (byte rest in content[(words.Length * sizeof(ulong))..]) sum = BitOperations.Crc32C(sum, rest);
        return ~sum;
    }

    internal static byte[] Unpack(byte[] stored, int size)
    {
        var content = GC.AllocateUninitializedArray<byte>(size);
        return BrotliDecoder.TryDecompress(stored, content, out int written) && written == size ? content : [];
    }

    void ReadAt(long offset, Span<byte> target)
    {
        if (file == null)
        {
            if (offset + target.Length > memory.Length) throw new InvalidDataException("The package ends too early.");
            memory.Span.Slice((int)offset, target.Length).CopyTo(target);
            return;
        }
        while (target.Length > 0)
        {
            int read = RandomAccess.Read(file, target, offset);
            if (read == 0) throw new InvalidDataException("The package ends too early.");
            offset += read;
            target = target[read..];
        }
    }

    /// <summary>The file begins with a mark, the sizes of the table of contents (stored, unpacked) and its checksum.</summary>
    Dictionary<string, PackageEntry> ReadContents()
    {
        Span<byte> head = stackalloc byte[16];
        ReadAt(0, head);
        var numbers = MemoryMarshal.Cast<byte, uint>(head);
        if (numbers[0] != Mark || numbers[1] > int.MaxValue || numbers[2] > int.MaxValue) throw new InvalidDataException("This is no package.");
        var stored = new byte[numbers[1]];
        ReadAt(head.Length, stored);
        var table = Unpack(stored, (int)numbers[2]);
        if (Checksum(table) != numbers[3]) throw new InvalidDataException("The package's table of contents is damaged.");

        using var reader = new BinaryReader(new MemoryStream(table), Encoding.UTF8);
        long offset = head.Length + stored.Length;
        var found = new Dictionary<string, PackageEntry>();
        for (int left = reader.ReadInt32(); left > 0; left--)
        {
            var entry = PackageEntry.Read(reader, offset);
            found.Add(entry.Name, entry);
            foreach (var sprite in entry.Sprites) sprites.Add(sprite.Name, sprite);
            offset += entry.StoredSize;
        }
        return found;
    }
}
