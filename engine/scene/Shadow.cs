using System.Numerics;

namespace tamvik;

/// <summary>The soft shadow that a model throws on the ground. It follows the model's place, turn and size.</summary>
public sealed class Shadow(ShadowShape shape, string name = "shadow") : Node(name)
{
    MeshData? mesh;
    Matrix4x4 castFor; // the turn and size that the mesh was made for
    bool castKnown;

    public ShadowShape Shape { get; } = shape;

    /// <summary>Triangles around the place where the model stands, in the world's directions. Null when there is none to be seen.</summary>
    internal MeshData? Mesh
    {
        get
        {
            if (castKnown) return mesh;
            castKnown = true;
            var turn = World with { Translation = default };
            if (turn == castFor) return mesh;
            castFor = turn;
            return mesh = ShadowCaster.Cast(Shape, turn);
        }
    }

    protected override Node Copy() => new Shadow(Shape) { mesh = mesh, castFor = castFor };

    protected override void OnMoved() => castKnown = false;
}
