using System.Numerics;
using static System.Buffers.Binary.BinaryPrimitives;

namespace tamvik;

/// <summary>Takes a model out of the bytes of <see cref="ModelWriter"/>.</summary>
sealed class ModelReader(BinaryReader reader)
{
    readonly List<MeshData> meshes = [];
    byte[] bytes = [];

    public ModelFile Read(uint mark)
    {
        if (reader.ReadUInt32() != mark) throw new InvalidDataException("This is no model, or one of another version.");
        var model = new ModelFile();
        All(meshes, ReadMesh);
        All(model.Parts, ReadPart);
        model.Shadow = ReadShadow();
        All(model.Clips, ReadClip);
        return model;
    }

    MeshData ReadMesh()
    {
        Vector3 low = ReadVector(), size = ReadVector(), step = size / ushort.MaxValue;
        bool hasImage = reader.ReadBoolean();
        int bytesEach = hasImage ? 18 : 14;
        var vertices = GC.AllocateUninitializedArray<Vertex>(Count(bytesEach));
        ReadOnlySpan<byte> left = ReadBytes(vertices.Length * bytesEach);
        for (int i = 0; i < vertices.Length; i++, left = left[bytesEach..])
        {
            var place = new Vector3(ReadUInt16LittleEndian(left), ReadUInt16LittleEndian(left[2..]), ReadUInt16LittleEndian(left[4..]));
            vertices[i] = new(low + place * step, ReadUInt64LittleEndian(left[6..]), hasImage ? ReadUInt32LittleEndian(left[14..]) : 0);
        }

        bytesEach = vertices.Length <= ushort.MaxValue ? 2 : 4;
        int[] triangles = GC.AllocateUninitializedArray<int>(Count(bytesEach));
        left = ReadBytes(triangles.Length * bytesEach);
        for (int i = 0; i < triangles.Length; i++, left = left[bytesEach..])
        {
            triangles[i] = bytesEach == 2 ? ReadUInt16LittleEndian(left) : ReadInt32LittleEndian(left);
            if ((uint)triangles[i] >= vertices.Length) throw new InvalidDataException("A triangle has a corner that is not there.");
        }
        return new(vertices, triangles);
    }

    /// <summary>They hold until the next ones are read.</summary>
    ReadOnlySpan<byte> ReadBytes(int count)
    {
        if (bytes.Length < count) bytes = GC.AllocateUninitializedArray<byte>(count);
        reader.BaseStream.ReadExactly(bytes, 0, count);
        return bytes.AsSpan(0, count);
    }

    ModelPart ReadPart()
    {
        var part = new ModelPart(reader.ReadString())
        {
            Position = ReadVector(),
            Rotation = new(ReadVector(), reader.ReadSingle()),
            Scale = ReadVector(),
            Mesh = FindMesh(),
            Simple = FindMesh(),
            Material = new(reader.ReadString(), reader.ReadString(), reader.ReadString()),
        };
        for (int count = Count(17); count > 0; count--) part.Material.Values[reader.ReadString()] = new(ReadVector(), reader.ReadSingle());
        part.Shadow = ReadShadow();
        if (reader.ReadString() is { Length: > 0 } effect) part.Effect = ParticleEffect.Parse(effect);
        All(part.Children, ReadPart);
        return part;
    }

    ShadowShape? ReadShadow()
    {
        if (!reader.ReadBoolean()) return null;
        var shadow = new ShadowShape { Radius = reader.ReadSingle() };
        All(shadow.Solids, () => Row(12, ReadVector));
        return shadow;
    }

    MeshData? FindMesh() => reader.Read7BitEncodedInt() is > 0 and var number ? meshes[number - 1] : null;

    Clip ReadClip()
    {
        var clip = new Clip(reader.ReadString(), reader.ReadSingle()) { FrameRate = reader.ReadSingle() };
        All(clip.Tracks, () =>
        {
            string part = reader.ReadString();
            bool even = reader.ReadBoolean();
            return new(part, Row(40, () => new ClipKey(reader.ReadSingle(), ReadVector(), ReadVector(), ReadVector())), even);
        });
        All(clip.Events, () => new(reader.ReadSingle(), reader.ReadString(), reader.ReadString()));
        return clip;
    }

    Vector3 ReadVector() => new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());

    List<T> All<T>(List<T> items, Func<T> read)
    {
        for (int count = Count(1); count > 0; count--) items.Add(read());
        return items;
    }

    T[] Row<T>(int bytesEach, Func<T> read)
    {
        var items = new T[Count(bytesEach)];
        for (int i = 0; i < items.Length; i++) items[i] = read();
        return items;
    }

    /// <summary>How many follow. A damaged number must not reserve more memory than the file could fill.</summary>
    int Count(int bytesEach)
    {
        int count = reader.Read7BitEncodedInt();
        if (count < 0 || reader.BaseStream.CanSeek && (long)count * bytesEach > reader.BaseStream.Length - reader.BaseStream.Position)
            throw new InvalidDataException($"{count} entries do not fit into the rest of the model.");
        return count;
    }
}
