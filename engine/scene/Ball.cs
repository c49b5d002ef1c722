using System.Numerics;

namespace tamvik;

/// <summary>A ball in the world around something: enough to tell what is surely out of sight.</summary>
readonly record struct Ball(Vector3 Centre, float Radius)
{
    public static readonly Ball Nothing = new(default, float.NegativeInfinity), Everywhere = new(default, float.PositiveInfinity);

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
