using System.Numerics;

namespace tamvik;

/// <summary>A ball in the world around something: enough to tell what is surely out of sight.</summary>
readonly record struct Ball(Vector3 Centre, float Radius)
{
    public static readonly Ball Nothing = new(default, float.NegativeInfinity), Everywhere = new(default, float.PositiveInfinity);

    public static Ball Around(in Box box) => box.IsEmpty ? Nothing : new(box.Centre, box.Size.Length() / 2);

    /// <summary>False when the line surely passes it by.</summary>
    public bool MayMeet(in Ray ray)
    {
        if (Radius < 0) return false;
        float radius = Radius * 1.01f + .01f; // numbers are rounded
        var aside = Centre - ray.Start;
        return (aside - ray.Way * Vector3.Dot(aside, ray.Way)).LengthSquared() <= radius * radius;
    }

    /// <summary>The smallest ball around both.</summary>
    public Ball With(in Ball other)
    {
        float apart = Vector3.Distance(Centre, other.Centre);
        if (Radius >= apart + other.Radius) return this;
        if (other.Radius >= apart + Radius) return other;
        float radius = (apart + Radius + other.Radius) / 2;
        return new(Vector3.Lerp(Centre, other.Centre, (radius - Radius) / apart), radius);
    }
}
