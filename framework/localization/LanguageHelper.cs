using System.Text.RegularExpressions;

namespace engine.core.localization;

/// <summary>The rules of languages that a text needs after it was looked up.</summary>
public class LanguageHelper
{
    /// <summary>Takes one variant out of every group such as [sex:she|he].</summary>
    public static string replaceSelector(string text, string selector, int index) =>
        Regex.Replace(text, $@"\[{selector}:(.+?)\]", group => group.Groups[1].Value.Split('|')[index]);
}
