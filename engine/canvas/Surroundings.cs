using System.Numerics;

namespace tamvik;

/// <summary>What elements take from those above them: opacity, colour, and where anything may be seen, in pixels.</summary>
internal sealed record Surroundings(float Alpha, Vector3 Filter, Area Clip, Mask? Mask)
{
    public Surroundings Below(float alpha, Color filter) => alpha == 1 && filter == Color.White ? this
        : this with { Alpha = Alpha * alpha * filter.A / 255, Filter = Filter * new Vector3(filter.R, filter.G, filter.B) / 255 };

    /// <summary>A colour as it appears here, multiplied with its alpha.</summary>
    public Vector4 Tint(Color color)
    {
        float alpha = Alpha * color.A / 255;
        return new(new Vector3(color.R, color.G, color.B) * Filter * (alpha / 255), alpha);
    }
}

/// <summary>A picture through which others are seen.</summary>
internal sealed record Mask(Texture Picture, ShaderValues Values);
