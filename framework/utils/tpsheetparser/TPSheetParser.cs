/*
 * Parses a sheet description in two passes over the same trimmed lines: one finds the texture
 * size, the other turns each line that is neither comment nor meta info into a sprite. Fields are
 * picked by their index in SpriteInfoParts, so that enum defines the line format.
 */
using System.Text.RegularExpressions;

namespace engine.core.utils.tpsheetparser;

/// <summary>Reads the text that tells which pictures lie where on a packed sheet.</summary>
public static class TPSheetParser
{
    private const char COMMENT_LINE_PREFIX = '#';
    private const char META_INFO_LINE_PREFIX = ':';
    private const char SPRITE_INFO_LINE_PARTS_SEPARATOR = ';';

    /// <summary>
    /// Enum values serve as indexes as well as giving this count, so they must run from 0 without
    /// gaps.
    /// </summary>
    private static readonly int spriteInfoPartsCount = Enum.GetNames<SpriteInfoParts>().Length;
    private static readonly Regex textureSizeRegex = new(@"^:size=(?'width'\d+)x(?'height'\d+)$");

    /// <exception cref="ArgumentException">The text has no size, or a line that is no picture.</exception>
    public static SpriteSheetInfo parse(string? text)
    {
        // Null becomes an empty text, which has no size line and so ends in the ArgumentException.
        string[] lines = splitLine(text ?? "", '\n');
        return new SpriteSheetInfo(parseTextureSize(lines), lines.Where(isSpriteInfoLine).Select(parseSpriteInfo).ToList());
    }

    private static Size parseTextureSize(string[] lines)
    {
        var size = lines.Select(line => textureSizeRegex.Match(line)).FirstOrDefault(match => match.Success)
            ?? throw new ArgumentException("Unable to find texture size info in .tpsheet.");
        return new Size(NumberHelper.IntParse(size.Groups["width"].Value), NumberHelper.IntParse(size.Groups["height"].Value));
    }

    private static SpriteInfo parseSpriteInfo(string line)
    {
        string[] parts = splitLine(line, SPRITE_INFO_LINE_PARTS_SEPARATOR);
        if (parts.Length != spriteInfoPartsCount)
            throw new ArgumentException($"Unable to parse '{line}' to sprite info.");
        int width = number(SpriteInfoParts.Width), height = number(SpriteInfoParts.Height);
        int left = number(SpriteInfoParts.ScaleLeft), top = number(SpriteInfoParts.ScaleTop);
        // The file gives border widths, while the record wants the middle: a width of 100 with
        // borders 10 left and 20 right gives a middle at 10, 70 wide.
        return new SpriteInfo(
            parts[(int)SpriteInfoParts.Name],
            new Rectangle(number(SpriteInfoParts.LeftOffset), number(SpriteInfoParts.TopOffset), width, height),
            NumberHelper.FloatParse(parts[(int)SpriteInfoParts.PivotX]), NumberHelper.FloatParse(parts[(int)SpriteInfoParts.PivotY]),
            new Rectangle(left, top, width - left - number(SpriteInfoParts.ScaleRight), height - top - number(SpriteInfoParts.ScaleBottom)));

        int number(SpriteInfoParts part) => NumberHelper.IntParse(parts[(int)part]);
    }

    /// <summary>
    /// Reading line[0] relies on splitLine having dropped empty lines.
    /// </summary>
    private static bool isSpriteInfoLine(string line) => line[0] is not (COMMENT_LINE_PREFIX or META_INFO_LINE_PREFIX);

    /// <summary>
    /// Trimming also strips the carriage return of Windows line ends. An empty field vanishes, so a
    /// sprite line with 10 filled fields out of 11 is rejected by the count check.
    /// </summary>
    private static string[] splitLine(string text, char separator) =>
        text.Split(separator, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
}
