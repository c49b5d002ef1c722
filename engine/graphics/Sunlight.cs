using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace tamvik;

/// <summary>
/// A picture of how much sunlight reaches the ground, and from which height on it is bright above it, seen by the same camera as the world. All shadows are drawn at once:
/// each is only a few triangles, and hundreds of draws would cost more than putting them together anew in every frame.
/// </summary>
sealed class Sunlight(Graphics graphics, Shader shade, int width, int height) : IDisposable
{
    // Where shadows overlap, only the darkest one counts: they do not add up.
    static readonly Blend Darkest = new(BlendingFactor.One, BlendingFactor.One, BlendEquationModeEXT.Min);

    /// <summary>A corner has only four numbers: how high its ground lies is told in steps of this, beside how high the shade reaches.</summary>
    const float Storey = 64;

    readonly Target target = new(graphics, width, height);
    readonly Mesh mesh = new(graphics, 4);
    readonly List<(ShadowMesh Mesh, Vector3 Ground, float Strength)> drawn = [];
    Matrix4x4 drawnFor;
    Vector4[] corners = new Vector4[4096];
    int[] triangles = new int[8192];

    public Texture? Picture => target.Texture;

    /// <inheritdoc cref="Renderer.Terraces"/>
    public IReadOnlyList<Terrace> Terraces { get; set; } = [];

    /// <summary>Neither is done again while nothing moves: putting the shadows together, and drawing them.</summary>
    public void Draw(List<Shadow> shadows, ShaderValues values, in Camera camera)
    {
        bool sameShadows = !HaveChanged(shadows);
        if (sameShadows && camera.Matrix == drawnFor) return;
        drawnFor = camera.Matrix;
        graphics.Clear(target, Vector4.One);
        if (shadows.Count == 0) return;
        if (!sameShadows) PutTogether();
        graphics.Draw(new(shade, mesh) { Target = target, Values = values, Blend = Darkest, Depth = Depth.Ignore });
    }

    bool HaveChanged(List<Shadow> shadows)
    {
        bool changed = shadows.Count != drawn.Count;
        CollectionsMarshal.SetCount(drawn, shadows.Count);
        var known = CollectionsMarshal.AsSpan(drawn);
        for (int i = 0; i < known.Length; i++)
        {
            var ground = shadows[i].Ground;
            var now = (shadows[i].Mesh, ground with { Y = HeightAt(ground) }, shadows[i].Strength);
            changed |= known[i] != now;
            known[i] = now;
        }
        return changed;
    }

    float HeightAt(Vector3 ground)
    {
        for (int i = 0; i < Terraces.Count; i++)
            if (Terraces[i].Holds(ground.X, ground.Z)) return Terraces[i].Height;
        return 0;
    }

    void PutTogether()
    {
        int corner = 0, index = 0;
        foreach (var (cast, ground, strength) in drawn)
        {
            Vector4 at = new(ground.X, ground.Z, 0, 0), size = new(1, 1, strength, strength);
            if (corner + cast.Corners.Length > corners.Length) Array.Resize(ref corners, corners.Length * 2 + cast.Corners.Length);
            if (index + cast.Triangles.Length > triangles.Length) Array.Resize(ref triangles, triangles.Length * 2 + cast.Triangles.Length);
            foreach (int one in cast.Triangles) triangles[index++] = corner + one;
            at.W = MathF.Round(ground.Y) * Storey;
            foreach (var one in cast.Corners) corners[corner++] = one * size + at;
        }
        mesh.Set<Vector4>(corners.AsSpan(0, corner), triangles.AsSpan(0, index));
    }

    public void Dispose()
    {
        target.Dispose();
        mesh.Dispose();
    }
}
