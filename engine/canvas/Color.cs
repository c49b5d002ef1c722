using System.Globalization;
using SkiaSharp;

namespace tamvik;

/// <summary>A colour as people write it: four bytes, not multiplied with its alpha.</summary>
public readonly record struct Color(byte R, byte G, byte B, byte A = 255)
{
    public static readonly Color White = new(255, 255, 255), Black = new(0, 0, 0), Clear = default;

    static readonly Dictionary<string, Color> names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = White, ["black"] = Black, ["red"] = new(255, 0, 0), ["green"] = new(0, 128, 0), ["blue"] = new(0, 0, 255),
        ["yellow"] = new(255, 255, 0), ["orange"] = new(255, 165, 0), ["purple"] = new(128, 0, 128), ["brown"] = new(165, 42, 42),
        ["grey"] = new(128, 128, 128), ["gray"] = new(128, 128, 128), ["silver"] = new(192, 192, 192), ["lime"] = new(0, 255, 0),
        ["aqua"] = new(0, 255, 255), ["cyan"] = new(0, 255, 255), ["magenta"] = new(255, 0, 255), ["fuchsia"] = new(255, 0, 255),
        ["navy"] = new(0, 0, 128), ["teal"] = new(0, 128, 128), ["olive"] = new(128, 128, 0), ["maroon"] = new(128, 0, 0),
        ["lightblue"] = new(173, 216, 230), ["darkblue"] = new(0, 0, 160), ["clear"] = Clear,
    };

    /// <summary>Reads # with 3, 4, 6 or 8 digits, the opacity last, or a name such as "white".</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        text = text.Trim();
        if (text.IsEmpty || text[0] != '#') return names.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(text, out color);
        color = default;
        text = text[1..];
        if (text.Length is not (3 or 4 or 6 or 8) || !uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint digits)) return false;
        if (text.Length is 3 or 6) digits = text.Length == 3 ? digits << 4 | 15 : digits << 8 | 255;
        color = text.Length > 4
            ? new((byte)(digits >> 24), (byte)(digits >> 16), (byte)(digits >> 8), (byte)digits)
            : new((byte)((digits >> 12 & 15) * 17), (byte)((digits >> 8 & 15) * 17), (byte)((digits >> 4 & 15) * 17), (byte)((digits & 15) * 17));
        return true;
    }

    /// <summary>Between two colours: the first at 0, the second at 1.</summary>
    public static Color Mix(Color from, Color to, float way)
    {
        byte Between(byte a, byte b) => (byte)(a + (b - a) * Math.Clamp(way, 0, 1) + .5f);
        return new(Between(from.R, to.R), Between(from.G, to.G), Between(from.B, to.B), Between(from.A, to.A));
    }

    public Color WithAlpha(float alpha) => this with { A = (byte)Math.Clamp(alpha * 255 + .5f, 0, 255) };

    /// <summary>More transparent by another colour's alpha.</summary>
    internal Color Times(byte alpha) => this with { A = (byte)(A * alpha / 255) };

    /// <summary># and eight digits, the opacity last.</summary>
    public override string ToString() => $"#{R:X2}{G:X2}{B:X2}{A:X2}";

    public static implicit operator SKColor(Color color) => new(color.R, color.G, color.B, color.A);
    public static implicit operator Color(SKColor color) => new(color.Red, color.Green, color.Blue, color.Alpha);
}
