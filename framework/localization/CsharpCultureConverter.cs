/*
 * Formats a double with the UI culture current at each call, caching nothing.
 */
namespace engine.core.localization;

public sealed class CsharpCultureConverter : ICultureConverter
{
    public string toCurrentUiCultureString(double value) => value.ToString(CultureInfo.CurrentUICulture);
}
