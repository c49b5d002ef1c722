using System.Text.RegularExpressions;

namespace engine.core.utils.log;

/// <summary>Takes keys, tokens and secrets out of what goes into a log.</summary>
public static partial class LogSecrets
{
    private const string HIDDEN = "***";

    /// <summary>Also when the text is cut off in the middle of one.</summary>
    public static string mask(string text) => secrets().Replace(text, "$1${quote}" + HIDDEN);

    /// <summary>What has a secret's name is hidden with all that is in it. Receipts and parameters may be JSON in a text, and are looked through as well.</summary>
    public static Json mask(Json value, string name)
    {
        if (value.isArray)
            return Json.array(value, item => mask(item, name));
        if (value.isObject)
            return Json.obj([.. value.members.Select(member => (member.Key, isSecret(member.Key) ? HIDDEN : mask(member.Value, name)))]);
        if (!value.isText)
            return value;
        return isSecret(name) ? HIDDEN : Json.tryParse(value.asText(), out var inner) && inner.count > 0 ? mask(inner, name).toText() : value;
    }

    private static bool isSecret(string name) => secretNames().IsMatch(name);

    private const string SECRET_WORDS = "key|token|secret|password|sign|credential|receipt|payload|session|verifier";

    /// <summary>A name and its value. What lies in a text in another text begins and ends with as many backslashes.</summary>
    [GeneratedRegex("""("(?i:sid|[^"]*sig|[^"]*(?:""" + SECRET_WORDS + """)[^"]*)\\*"\s*:\s*)(?:(?<quote>\\*")(?:(?!(?<!\\)\k<quote>).)*|[^",}\s]*)""")]
    private static partial Regex secrets();

    [GeneratedRegex("^sid$|sig$|" + SECRET_WORDS, RegexOptions.IgnoreCase)]
    private static partial Regex secretNames();
}
