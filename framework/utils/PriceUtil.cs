namespace engine.core.utils;

/// <summary>Store prices with small cents.</summary>
public static class PriceUtil
{
    private const string _superstringEquivalents = "⁰¹²³⁴⁵⁶⁷⁸⁹";
    private const string _substringEquivalents = "₀₁₂₃₄₅₆₇₈₉";

    /// <summary>4.99 becomes 4⁹⁹. Cents of 0 are left out, and so is a 0 before a single cent digit.</summary>
    public static string processPrice(double price, PriceConvertType type)
    {
        string? digits = type switch
        {
            PriceConvertType.SUPERSTRING_DECIMALS => _superstringEquivalents,
            PriceConvertType.SUBSTRING_DECIMALS => _substringEquivalents,
            _ => null,
        };
        if (digits is null)
            return price.ToString(CultureInfo.InvariantCulture);

        double whole = Math.Truncate(price);
        var text = new StringBuilder(whole.ToString("F0", CultureInfo.InvariantCulture));
        var cents = divideNumberToSignArray((int)Math.Round((price - whole) * 100));
        for (int i = cents.Count - 1; i >= 0; i--)
            text.Append(digits[cents[i]]);
        return text.ToString();
    }

    /// <summary>The decimal digits of a number above 0, the last one first.</summary>
    public static List<int> divideNumberToSignArray(int number)
    {
        var digits = new List<int>();
        for (; number > 0; number /= 10)
            digits.Add(number % 10);
        return digits;
    }
}
