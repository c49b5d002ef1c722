namespace engine.core.utils;

/// <summary>Enumeration values by the names that configurations and platforms write, in any case.</summary>
public static class EnumHelper
{
    public static T parse<T>(string? value) where T : struct, Enum => Enum.Parse<T>(value!, ignoreCase: true);

    public static T? parseOrNull<T>(string? value) where T : struct, Enum =>
        Enum.TryParse(value, ignoreCase: true, out T parsed) ? parsed : null;
}
