namespace engine.core.utils;

public static class UrlHelper
{
    public static string escapeDataString(string text) => Uri.EscapeDataString(text);
    public static string unescapeDataString(string text) => Uri.UnescapeDataString(text);
}
