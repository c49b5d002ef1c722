using System.Numerics;

namespace tamvik;

/// <summary>The soft shadow that a model throws on the ground. It follows the model's place, turn and size.</summary>
public sealed class Shadow(ShadowShape shape, string name = "shade") : Node(name)
{
    ShadowMesh? mesh;
    Matrix4x4 castFor; // the turn and size that the mesh was made for
    bool castKnown, ballKnown;
    Ball ball;

    public ShadowShape Shape { get; } = shape;

    /// <summary>Where on the ground the model stands.</summary>
    internal Vector3 Ground => Seen.Centre;

    /// <summary>Below 1 while one can see through the model. A part that only holds the shadow is no model.</summary>
    internal float Strength => OpacityOf(Parent) ?? OpacityOf(Parent?.Parent) ?? 1;

    static float? OpacityOf(Node? model)
    {
        if (model is Part { Materials.Count: > 0 } own) return own.Opacity;
        foreach (var child in model?.ChildList ?? [])
            if (child is Part { Materials.Count: > 0 } part) return part.Opacity;
        return null;
    }

    /// <summary>As the model is turned and scaled now.</summary>
    internal ShadowMesh Mesh
    {
        get
        {
            if (castKnown && mesh != null) return mesh;
            castKnown = true;
            var turn = Shape.Solids.Count == 0 ? Matrix4x4.CreateScale(MathF.Round(new Vector3(World.M21, World.M22, World.M23).Length(), 3)) : World with { Translation = default }; // a round one turns unseen
            if (mesh != null && turn == castFor) return mesh;
            castFor = turn;
            return mesh = ShadowCaster.Cast(Shape, turn);
        }
    }

    private protected override Ball Seen
    {
        get
        {
            if (ballKnown) return ball;
            ballKnown = true;
            var place = World;
            return ball = new(place.Translation with { Y = 0 }, Shape.Reach * new Vector3(place.M21, place.M22, place.M23).Length());
        }
    }

    protected override Node Copy() => new Shadow(Shape) { mesh = mesh, castFor = castFor };

    protected override void OnMoved() => castKnown = ballKnown = false;
}
