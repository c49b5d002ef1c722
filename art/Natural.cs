using System.Text.RegularExpressions;

namespace larkmoor.art;

/// <summary>The order in which people sort names: map_2 comes before map_10.</summary>
static partial class Natural
{
    public static string Key(string name) => Digits().Replace(name, digits => digits.Value.PadLeft(9, '0'));

    [GeneratedRegex(@"\d+")]
    private static partial Regex Digits();
}
