using System.Numerics;
using System.Runtime.InteropServices;

namespace tamvik;

/// <summary>Where a ray met the shape of a node.</summary>
public readonly record struct Hit(Node Node, HitShape Shape, Vector3 Point, float Distance);

/// <summary>Finds what lies behind a point of the picture.</summary>
public static class Picker
{
    /// <summary>Fills a list with all that a ray meets among a node and what is active below it, the nearest first.</summary>
    public static void Cast(Node root, in Ray ray, List<Hit> hits)
    {
        hits.Clear();
        if (root.Active) Gather(root, ray, hits);
        var found = CollectionsMarshal.AsSpan(hits);
        for (int i = 1; i < found.Length; i++) // few, and what is equally far keeps the order of the tree
            for (int j = i; j > 0 && found[j].Distance < found[j - 1].Distance; j--) (found[j], found[j - 1]) = (found[j - 1], found[j]);
    }

    static void Gather(Node node, in Ray ray, List<Hit> hits)
    {
        if (node.HitShape is { } shape && Meet(node, shape, ray) is { } distance) hits.Add(new(node, shape, ray.At(distance), distance));
        foreach (var child in node.ChildList)
            if (child.Active && child.Reach.MayMeet(ray)) Gather(child, ray, hits);
    }

    static float? Meet(Node node, HitShape shape, in Ray ray)
    {
        var place = node.World;
        var box = shape.Bounds.In(place);
        return BoxShape.Meet(box, ray.Start, ray.Way) != null && Matrix4x4.Invert(place, out var back)
            ? shape.Meet(Vector3.Transform(ray.Start, back), Vector3.TransformNormal(ray.Way, back))
            : null;
    }
}
