using Silk.NET.OpenGL;

namespace tamvik;

/// <summary>Which points are drawn, by how far away the ones before them are, and whether they in turn hide what comes later.</summary>
public readonly record struct Depth(DepthFunction Passes, bool Writes)
{
    /// <summary>On top of everything, hiding nothing.</summary>
    public static readonly Depth Ignore = new(DepthFunction.Always, false);

    public static readonly Depth TestAndWrite = new(DepthFunction.Lequal, true);
}
