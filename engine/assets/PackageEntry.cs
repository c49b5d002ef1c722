namespace tamvik;

/// <summary>One file of a package.</summary>
public sealed class PackageEntry
{
    /// <summary>The file name with its ending, without a folder. No two files of a package share one.</summary>
    public required string Name { get; init; }

    /// <summary>Where the file belongs, such as "gui/shop"; empty when nobody cares.</summary>
    public string Folder { get; init; } = "";

    /// <summary>The size of the content in bytes.</summary>
    public required int Size { get; init; }

    /// <summary>Changes exactly when the content does.</summary>
    public required uint Checksum { get; init; }

    /// <summary>For an atlas the pictures on it, in the order of their <see cref="AtlasSprite.Index"/>; otherwise none.</summary>
    public IReadOnlyList<AtlasSprite> Sprites { get; init; } = [];

    /// <summary>The bytes that it takes in the package.</summary>
    public required int StoredSize { get; init; }

    internal long Offset { get; init; }
    internal bool Compressed => StoredSize != Size;

    internal void Write(BinaryWriter writer)
    {
        writer.Write(Name);
        writer.Write(Folder);
        writer.Write(Size);
        writer.Write(StoredSize);
        writer.Write(Checksum);
        writer.Write(Sprites.Count);
        foreach (var sprite in Sprites)
        {
            writer.Write(sprite.Name);
            foreach (int number in (ReadOnlySpan<int>)[sprite.X, sprite.Y, sprite.Width, sprite.Height]) writer.Write(number);
            foreach (float number in (ReadOnlySpan<float>)[sprite.Borders.Left, sprite.Borders.Top, sprite.Borders.Right, sprite.Borders.Bottom]) writer.Write(number);
        }
    }

    internal static PackageEntry Read(BinaryReader reader, long offset)
    {
        string name = reader.ReadString(), folder = reader.ReadString();
        int size = reader.ReadInt32(), stored = reader.ReadInt32();
        uint checksum = reader.ReadUInt32();
        var sprites = new AtlasSprite[reader.ReadInt32()];
        for (int i = 0; i < sprites.Length; i++)
        {
            sprites[i] = new(reader.ReadString(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32())
            {
                Borders = new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle()),
                Atlas = name,
                Index = i + 1,
            };
        }
        return new() { Name = name, Folder = folder, Size = size, StoredSize = stored, Checksum = checksum, Sprites = sprites, Offset = offset };
    }
}
