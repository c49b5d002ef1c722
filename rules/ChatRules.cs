namespace engine.core.rules;

/// <summary>How much one may say at once.</summary>
public static class ChatRules
{
    public const int LONGEST_TEXT = 300;

    /// <summary>As much of a text as fits into one message. It ends with a word, unless a word is longer than that.</summary>
    public static string firstOf(string text)
    {
        if (text.Length <= LONGEST_TEXT)
            return text;
        int end = text.LastIndexOf(' ', LONGEST_TEXT);
        return text[..(end > 0 ? end : LONGEST_TEXT)];
    }
}
