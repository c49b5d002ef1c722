using System.Text.RegularExpressions;

namespace engine.core.utils;

/// <summary>What players write travels as Base64, so that no sign in it can be taken for a part of the request.</summary>
public static partial class SafeString
{
    public static string Base64Encode(string text) => Convert.ToBase64String(Encoding.UTF8.GetBytes(text));

    public static string Base64Decode(string text) => Encoding.UTF8.GetString(Convert.FromBase64String(text));

    public static bool isSafe(string text) => _base64RegEx().IsMatch(text);

    /// <summary>Takes out the signs that mean something in a query.</summary>
    public static string sanitiseUserString(string text) => text.Replace("&", "").Replace("?", "").Replace("=", "");

    [GeneratedRegex(@"^@[a-zA-Z0-9=_]+\z")]
    private static partial Regex _base64RegEx();
}
