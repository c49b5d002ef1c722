namespace tamvik;

/// <summary>High ground with a flat top, on which shadows lie as well.</summary>
public readonly record struct Terrace(float Left, float Near, float Right, float Far, float Height)
{
    public bool Holds(float x, float z) => x >= Left && x < Right && z >= Near && z < Far;
}
