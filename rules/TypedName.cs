using System.Globalization;
using System.Text;

namespace engine.core.rules;

/// <summary>Names, as players type them who look for something.</summary>
public static class TypedName
{
    /// <summary>What is typed for which letters. The program has no tables of languages that would know.</summary>
    private static readonly Dictionary<char, string> TYPED_LETTERS = new(
        from row in ("a:àáâãäåāăą ae:æ c:çćĉċč d:ďđ e:èéêëēĕėęě g:ĝğġģ h:ĥħ i:ìíîïĩīĭįı j:ĵ k:ķ l:ĺļľŀł n:ñńņňŉ o:òóôõöøōŏő oe:œ r:ŕŗř s:śŝşšș ss:ß t:ţťŧț"
            + " u:ùúûüũūŭůűų w:ŵ y:ýÿŷ z:źżž е:ё \u0627:\u0622 \u06A9:\u0643 \u06CC:\u064A\u0649").Split(' ')
        let letters = row.Split(':')
        from letter in letters[1]
        select KeyValuePair.Create(letter, letters[0]));

    /// <summary>Whether a text is in one of the names. Accents, blanks, joiners and the kind of kana make no difference.</summary>
    public static bool isIn(string text, params IEnumerable<string> names)
    {
        string typed = asTyped(text);
        return names.Any(name => asTyped(name).Contains(typed, StringComparison.Ordinal));
    }

    private static string asTyped(string name)
    {
        var typed = new StringBuilder(name.Length);
        foreach (char letter in name.ToLowerInvariant())
        {
            if (TYPED_LETTERS.TryGetValue(letter, out string? plain))
                typed.Append(plain);
            else if (letter is >= 'ァ' and <= 'ヶ')
                typed.Append((char)(letter - 'ァ' + 'ぁ'));
            else if (!char.IsWhiteSpace(letter) && char.GetUnicodeCategory(letter) is not (UnicodeCategory.NonSpacingMark or UnicodeCategory.Format))
                typed.Append(letter);
        }
        return typed.ToString();
    }
}
