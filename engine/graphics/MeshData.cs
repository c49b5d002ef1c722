using System.Numerics;

namespace tamvik;

/// <summary>Triangles in plain memory. Parts that look alike share one.</summary>
/// <param name="triangles">Three indices make a triangle, clockwise when seen from its front.</param>
public sealed class MeshData(Vertex[] vertices, int[] triangles)
{
    object? bounds; // a box; games on several threads may ask at the same time
    Mesh? uploaded;

    public Vertex[] Vertices { get; } = vertices;
    public int[] Triangles { get; } = triangles;
    public Box Bounds => (Box)(bounds ??= Box.Around(Vertices));

    /// <summary>One mesh out of many, each moved to its place.</summary>
    public static MeshData Merge(IReadOnlyCollection<(MeshData Mesh, Matrix4x4 Place)> pieces)
    {
        var vertices = new Vertex[pieces.Sum(piece => piece.Mesh.Vertices.Length)];
        int[] triangles = new int[pieces.Sum(piece => piece.Mesh.Triangles.Length)];
        int vertex = 0, corner = 0;
        foreach (var (mesh, place) in pieces)
        {
            int first = vertex;
            bool mirrored = place.GetDeterminant() < 0;
            foreach (int index in mesh.Triangles) triangles[corner++] = first + index;
            if (mirrored) triangles.AsSpan(corner - mesh.Triangles.Length, mesh.Triangles.Length).Reverse(); // or they would turn their backs
            foreach (ref readonly var one in mesh.Vertices.AsSpan()) vertices[vertex++] = one.In(place);
        }
        return new(vertices, triangles);
    }

    /// <summary>The mesh on the graphics card, put there once.</summary>
    internal Mesh On(Graphics graphics) => uploaded?.Graphics == graphics ? uploaded : uploaded = new(graphics, this);
}
