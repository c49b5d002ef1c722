using System.Numerics;
using System.Text.Json;

namespace tamvik;

/// <summary>
/// A model as data: parts with their meshes, the shadow, and the clips that move the parts.
/// On disk a vertex takes 14 bytes (18 with a point of a picture), and a mesh that several parts share is written once.
/// </summary>
public sealed class ModelFile
{
    const uint Mark = 0x324D4D54; // "TMM2"

    public List<ModelPart> Parts { get; } = [];
    public ShadowShape? Shadow { get; set; }
    public List<Clip> Clips { get; } = [];

    /// <summary>Around all parts at rest.</summary>
    public Box Bounds => Around(Parts, Matrix4x4.Identity);

    public void Write(Stream stream)
    {
        using var writer = new BinaryWriter(stream, System.Text.Encoding.UTF8, leaveOpen: true);
        new ModelWriter(writer).Write(this, Mark);
    }

    public byte[] ToBytes()
    {
        var stream = new MemoryStream();
        Write(stream);
        return stream.ToArray();
    }

    /// <exception cref="InvalidDataException">The stream holds no model, or a damaged one.</exception>
    public static ModelFile Read(Stream stream)
    {
        using var reader = new BinaryReader(stream, System.Text.Encoding.UTF8, leaveOpen: true);
        try { return new ModelReader(reader).Read(Mark); }
        catch (Exception e) when (e is EndOfStreamException or OverflowException or IndexOutOfRangeException or ArgumentException or JsonException)
        {
            throw new InvalidDataException("The model is damaged.", e);
        }
    }

    static Box Around(List<ModelPart> parts, Matrix4x4 place)
    {
        var box = Box.Empty;
        foreach (var part in parts)
        {
            var own = part.Local * place;
            if (part.Mesh != null) box = box.With(part.Mesh.Bounds.In(own));
            box = box.With(Around(part.Children, own));
        }
        return box;
    }
}
