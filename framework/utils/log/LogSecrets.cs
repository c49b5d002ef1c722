using System.Text.RegularExpressions;

namespace engine.core.utils.log;

/// <summary>Takes keys, tokens and secrets out of texts that go into a log, also when the text is cut off in the middle of one.</summary>
public static partial class LogSecrets
{
    public static string mask(string text) => secrets().Replace(text, "$1***");

    [GeneratedRegex("""("[^"]*(?:key|token|secret|password)[^"]*"\s*:\s*"?)[^",}\s]*""", RegexOptions.IgnoreCase)]
    private static partial Regex secrets();
}
