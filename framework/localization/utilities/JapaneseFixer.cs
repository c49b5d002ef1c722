namespace engine.core.localization.utilities;

/// <summary>Breaks Japanese texts, which have no spaces, and finds the size at which they fit.</summary>
public static class JapaneseFixer
{
    /// <summary>Beside what Unicode calls punctuation: the wide space, and signs that not every table knows.</summary>
    private const string punctuationSymbols = "\u3001\uFF0C\u2026\u2025\u3002\u3000\uFF1A\uFF01";

    public static IBasicLabel SetTextAndWrapForJapanese(IBasicLabel label, string? text)
    {
        label.text = string.IsNullOrEmpty(text) || !label.canMeasure
            ? text ?? ""
            : string.Join('\n', text.Split('\n').SelectMany(line => WrapedLinesForJapanese(label, line)));
        return label;
    }

    /// <summary>Anywhere but before a punctuation mark. Every sign is as wide as the font is high.</summary>
    public static string[] WrapedLinesForJapanese(IBasicLabel label, string line)
    {
        var pieces = new List<string>();
        foreach (char sign in line)
        {
            if (pieces.Count > 0 && isPunctuation(sign))
                pieces[^1] += sign;
            else
                pieces.Add(sign.ToString());
        }
        return Utilities.wrap(pieces, piece => piece.Length * label.fontSize, label.width, "")
            .Select(wrapped => wrapped.Trim())
            .Where(wrapped => wrapped.Length > 0)
            .ToArray();
    }

    /// <summary>Tries the sizes that the label allows, the largest first, and leaves it at the first that fits.</summary>
    public static int SetPreferredFontSizeForJapanese(IBasicLabel label, string? text)
    {
        if (string.IsNullOrEmpty(text))
            return 0;
        var (size, least) = label.bestFit ? (label.bestFitMax, label.bestFitMin) : (label.fontSize, label.fontSize);
        while (size > least && !fits(label, text, size))
            size--;
        return label.fontSize = size;
    }

    public static bool isPunctuation(char sign) => char.IsPunctuation(sign) || punctuationSymbols.Contains(sign);

    private static bool fits(IBasicLabel label, string text, int size)
    {
        int perLine = (int)(label.width / size), lines = (int)(label.height / size);
        return perLine > 0 && text.Split('\n').Sum(part => (part.Length + perLine - 1) / perLine) <= lines;
    }
}
