using System.Numerics;

namespace tamvik;

/// <summary>A node that is seen in the world: a mesh and the materials that it is drawn with, one after the other.</summary>
public class Part(string name = "") : Node(name)
{
    MeshData? mesh;
    Ball ball;
    bool boundsKnown;

    public MeshData? Mesh { get => mesh; set { mesh = value; Resized(); } }

    /// <summary>The same with fewer triangles, for far away and slow machines.</summary>
    public MeshData? Simple { get; set; }

    /// <summary>Usually one. Another look is another list.</summary>
    public List<Material> Materials { get; set; } = [];

    /// <summary>Below 1 when one can see through it. There must be a material.</summary>
    internal float Opacity => Math.Clamp(Materials[0].Get(Property.Alpha).X, 0, 1);

    /// <summary>In the part's own space.</summary>
    public virtual Box Bounds => mesh?.Bounds ?? Box.Empty;

    /// <summary>Where the part is while no clip moves it.</summary>
    internal Placement? Rest { get; set; }

    /// <summary>Of the ball around the part.</summary>
    internal Vector3 Centre => Seen.Centre;

    /// <inheritdoc cref="Centre"/>
    internal float Radius => Seen.Radius;

    private protected override Ball Seen
    {
        get
        {
            if (boundsKnown) return ball;
            boundsKnown = true;
            var box = Bounds.In(World);
            return ball = box.IsEmpty ? Ball.Nothing : new(box.Centre, box.Size.Length() / 2);
        }
    }

    /// <summary>Where the mesh is drawn.</summary>
    internal virtual Matrix4x4 DrawnAt => World;

    /// <summary>What to draw now.</summary>
    internal virtual Mesh? MeshOn(Graphics graphics, in Camera camera, bool near) => (near ? mesh : Simple ?? mesh)?.On(graphics);

    protected override Node Copy() => new Part { Rest = Rest, mesh = mesh, Simple = Simple, Materials = [.. Materials.Select(material => material.Clone())] };

    protected override void OnMoved() => boundsKnown = false;

    /// <summary>To be called when <see cref="Bounds"/> has changed.</summary>
    protected void Resized()
    {
        boundsKnown = false;
        Outgrown();
    }
}
