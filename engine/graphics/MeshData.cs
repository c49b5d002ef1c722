using System.Numerics;

namespace tamvik;

/// <summary>Triangles in plain memory. Parts that look alike share one.</summary>
/// <param name="triangles">Three indices make a triangle, clockwise when seen from its front.</param>
public sealed class MeshData(Vertex[] vertices, int[] triangles)
{
    Box? bounds;

    public Vertex[] Vertices { get; } = vertices;
    public int[] Triangles { get; } = triangles;
    public Box Bounds => bounds ??= Box.Around(Vertices);
}
