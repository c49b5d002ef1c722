/*
 * Builds a new Regex on each call; a malformed pattern throws here.
 */
using System.Text.RegularExpressions;

namespace engine.core.utils;

public static class RegexHelper
{
    public static Regex createRegex(string pattern, RegexOptions options = RegexOptions.None) => new(pattern, options & RegexOptions.Compiled);
}
