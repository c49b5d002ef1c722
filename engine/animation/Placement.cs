using System.Numerics;

namespace tamvik;

/// <summary>Where a node is, seen from its parent.</summary>
public readonly record struct Placement(Vector3 Position, Quaternion Rotation, Vector3 Scale)
{
    public static Placement Of(Node node) => new(node.Position, node.Rotation, node.Scale);

    public void Put(Node node)
    {
        if (node.Position != Position) node.Position = Position;
        if (node.Rotation != Rotation) node.Rotation = Rotation;
        if (node.Scale != Scale) node.Scale = Scale;
    }

    /// <summary>The same, moved, turned around the own joint and scaled.</summary>
    public Placement With(in ClipKey key)
    {
        var turn = key.Turn * (MathF.PI / 180);
        return new(Position + key.Move, key.Turn == default ? Rotation : Rotation * Quaternion.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z), Scale * key.Scale);
    }

    /// <summary>On the way from one to the other, from 0 to 1.</summary>
    public static Placement Between(in Placement from, in Placement to, float way) => way >= 1 ? to : new(
        Vector3.Lerp(from.Position, to.Position, way), Quaternion.Slerp(from.Rotation, to.Rotation, way), Vector3.Lerp(from.Scale, to.Scale, way));
}
