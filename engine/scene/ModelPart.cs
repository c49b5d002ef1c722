using System.Numerics;

namespace tamvik;

/// <summary>A part of a model as data: it stands, and turns, around its joint at (0, 0, 0).</summary>
public sealed class ModelPart(string name)
{
    public string Name { get; } = name;
    public Vector3 Position { get; set; }
    public Quaternion Rotation { get; set; } = Quaternion.Identity;
    public Vector3 Scale { get; set; } = Vector3.One;

    /// <summary>Null for a part that only holds others.</summary>
    public MeshData? Mesh { get; set; }

    /// <summary>The same with about a third of the triangles, for far away and slow machines.</summary>
    public MeshData? Simple { get; set; }

    /// <summary>Particles that fly where the part is.</summary>
    public ParticleEffect? Effect { get; set; }

    public ModelMaterial Material { get; set; } = new("clay");

    /// <summary>For a part that throws a shadow of its own, like a tree of a landscape. Usually the whole model throws one.</summary>
    public ShadowShape? Shadow { get; set; }

    public List<ModelPart> Children { get; } = [];

    internal Matrix4x4 Local => Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateFromQuaternion(Rotation) * Matrix4x4.CreateTranslation(Position);
}

/// <summary>
/// What a part is made of: its own name, by which materials are found and merged, its shader, the file name of its picture
/// (white when there is none), and values for the shader that differ from their defaults.
/// </summary>
public sealed record ModelMaterial(string Name, string Shader = "Quellmark/Unlit/Texture", string Image = "")
{
    public Dictionary<string, Vector4> Values { get; init; } = [];
}
