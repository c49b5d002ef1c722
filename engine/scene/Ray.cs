using System.Numerics;

namespace tamvik;

/// <summary>A line into the world. The way has length 1.</summary>
public readonly record struct Ray(Vector3 Start, Vector3 Way)
{
    public Vector3 At(float distance) => Start + Way * distance;
}
