using System.Numerics;

namespace tamvik;

/// <summary>Draws the quads of a canvas: one mesh for all of them, one call for each batch.</summary>
internal sealed class CanvasRenderer : IDisposable
{
    readonly Graphics graphics;
    readonly Mesh mesh;
    readonly Shader plain, masked;
    readonly ShaderValues values = new();
    int[] triangles = [];
    Vector2 window;

    public CanvasRenderer(Graphics graphics)
    {
        this.graphics = graphics;
        mesh = new(graphics, 2, 2, 4, 3);
        plain = Build("#version 330\n");
        masked = Build("#version 330\n#define MASKED\n");
    }

    /// <summary>Whether anything was new.</summary>
    public bool Upload(QuadBuffer quads, bool all)
    {
        var (first, end) = quads.TakeChanges();
        if (all) mesh.Set(quads.Corners, Triangles(quads.Count));
        else if (first < end) mesh.Change(first * 4, quads.Corners[(first * 4)..(end * 4)]);
        return all || first < end;
    }

    public void Draw(QuadBuffer quads, Target? target, Vector2 pixels)
    {
        if (window != pixels) values.Set("window", new Vector4(window = pixels, 0, 0));
        int seen = Math.Max(quads.Cover, 0);
        foreach (var (picture, mask, start, length) in quads.Batches)
        {
            int first = Math.Max(start, seen), count = start + length - first;
            if (count <= 0) continue;
            graphics.Draw(new(mask == null ? plain : masked, mesh)
            {
                Target = target, Image = picture, SecondImage = mask?.Picture, Values = mask?.Values ?? values,
                Blend = Blend.Over, Depth = Depth.Ignore, CullBack = false, FirstIndex = first * 6, IndexCount = count * 6,
            });
        }
    }

    public void Dispose() => mesh.Dispose();

    Shader Build(string head) => graphics.ProgramOf(head + ProgramBook.Text("canvas.vs"), head + ProgramBook.Text("canvas.fs"));

    /// <summary>All quads have the same two triangles.</summary>
    ReadOnlySpan<int> Triangles(int quads)
    {
        if (triangles.Length < quads * 6)
        {
            triangles = new int[Math.Max(quads, 1024) * 12];
            for (int i = 0; i < triangles.Length; i++) triangles[i] = i / 6 * 4 + (i % 6) switch { 0 or 3 => 0, 1 => 1, 2 or 4 => 2, _ => 3 };
        }
        return triangles.AsSpan(0, quads * 6);
    }
}
