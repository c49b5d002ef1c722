using System.Globalization;
using SkiaSharp;

namespace larkmoor.art.icons;

/// <summary>The pictures of the icon package, by the signs that they stand for.</summary>
public static class Emoji
{
    const string Folder = "@lobehub/fluent-emoji-3d/assets";
    const string Plain = "\uFE0F"; // asks for the coloured picture of a sign; most signs are written without it

    /// <summary>The file of a sign, or nothing when there is no picture of it.</summary>
    public static string? File(string sign)
    {
        foreach (string spelling in new[] { sign, sign.Replace(Plain, ""), sign.Replace(Plain, "") + Plain })
        {
            string file = $"{Folder}/{string.Join('-', spelling.EnumerateRunes().Select(rune => rune.Value.ToString("x4", CultureInfo.InvariantCulture)))}.webp";
            if (Npm.Has(file)) return file;
        }
        return null;
    }

    public static SKImage Read(string file) => SKImage.FromEncodedData(Npm.Read(file));
}
