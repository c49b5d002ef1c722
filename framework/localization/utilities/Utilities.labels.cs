namespace engine.core.localization.utilities;

/// <summary>Texts from right to left on the two kinds of labels: side, line breaks, joined letters.</summary>
public static partial class Utilities
{
    /// <summary>Narrower than this a label has no width of its own yet.</summary>
    internal const float LEAST_WIDTH = 20;

    internal const float NO_LIMIT = 99999;

    /// <summary>Stands for a space at which no line may break.</summary>
    private const char TIE = '_';

    // Flags of a text-mesh alignment.
    private const int LEFT = 1;
    private const int RIGHT = 4;
    private const int TOP = 256;
    private const int BOTTOM = 1024;
    private const int MIDLINE = 4096;

    /// <summary>Moves a text to the other side of its row; one in the middle stays.</summary>
    public static IBasicLabel FitAlignment(IBasicLabel label, bool rtl)
    {
        const int columns = 3, left = 0, right = 2;
        if (label.alignment % columns == (rtl ? left : right))
            label.alignment += rtl ? right : -right;
        return label;
    }

    public static ITextMeshLabel FitAlignment(ITextMeshLabel label, bool rtl)
    {
        var (from, to) = rtl ? (LEFT, RIGHT) : (RIGHT, LEFT);
        if (label.alignment - from is TOP or BOTTOM or MIDLINE)
            label.alignment += to - from;
        return label;
    }

    /// <param name="autoRtl">Takes the side from the first letter.</param>
    /// <param name="forcePersian">Joins the letters without a look at them.</param>
    public static IBasicLabel SetText(IBasicLabel label, string? text, bool autoRtl, bool forcePersian)
    {
        if (autoRtl && !string.IsNullOrEmpty(text))
            FitAlignment(label, IsRtl(text));
        label.text = shapedIfNeeded(text, forcePersian);
        return label;
    }

    public static ITextMeshLabel SetText(ITextMeshLabel label, string? text, bool autoRtl, bool forcePersian)
    {
        if (autoRtl && !string.IsNullOrEmpty(text))
            FitAlignment(label, IsRtl(text));
        label.text = shapedIfNeeded(text, forcePersian);
        return label;
    }

    /// <summary>As SetText, and breaks the lines before they are turned round, since their first words come out last.</summary>
    public static IBasicLabel SetTextAndWrap(IBasicLabel label, string? text, bool autoRtl, bool forcePersian)
    {
        if (string.IsNullOrEmpty(text) || !needsShaping(text, forcePersian))
            return SetText(label, text, autoRtl, false);
        if (autoRtl)
            FitAlignment(label, IsRtl(text));
        label.stopWrapping();
        label.text = label.canMeasure
            ? string.Join('\n', text.Split('\n').SelectMany(line => WrapedLines(label, line)).Select(Persian))
            : Persian(text)!;
        return label;
    }

    public static ITextMeshLabel SetTextAndWrap(ITextMeshLabel label, string? text, bool autoRtl, bool forcePersian)
    {
        SetText(label, text, autoRtl, forcePersian);
        if (!string.IsNullOrEmpty(text) && needsShaping(text, forcePersian) && label is { wordWrapping: true, width: > 0 })
            label.text = string.Join('\n', label.lines.Select(line => string.Join(' ', line.Split(' ').Reverse())));
        return label;
    }

    /// <summary>Breaks a line between words where it gets wider than its label.</summary>
    public static string[] WrapedLines(IBasicLabel label, string line)
    {
        float space = label.preferredWidth(" ");
        return wrap(line.Split(' '), word => space + label.preferredWidth(word), label.width, " ").Select(wrapped => wrapped.Replace(TIE, ' ')).ToArray();
    }

    /// <summary>The piece that opens a new line doesn't count towards its width.</summary>
    internal static List<string> wrap(IEnumerable<string> pieces, Func<string, float> widthOf, float width, string between)
    {
        float limit = width > LEAST_WIDTH ? width : NO_LIMIT, sum = 0;
        string current = "";
        var lines = new List<string>();
        foreach (string piece in pieces)
        {
            sum += widthOf(piece);
            if (current.Length == 0)
            {
                current = piece;
            }
            else if (sum > limit)
            {
                lines.Add(current);
                current = piece;
                sum = 0;
            }
            else
            {
                current += between + piece;
            }
        }
        if (current.Length > 0)
            lines.Add(current);
        return lines;
    }

    private static bool needsShaping(string text, bool forcePersian) => forcePersian || HasRtl(text);

    private static string shapedIfNeeded(string? text, bool forcePersian) =>
        string.IsNullOrEmpty(text) ? "" : needsShaping(text, forcePersian) ? Persian(text)! : text;
}
