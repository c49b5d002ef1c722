using engine.core.managers.inventory;

namespace engine.core.localization;

/// <summary>Prices, as each language and store writes them.</summary>
public partial class LanguageHelper
{
    private const double LESS_THAN_A_CENT = 0.005;

    private static bool isPersianStore => GameContext.apiManager?.platform is { gamePlatform: GamePlatform._CB_ };

    public static string formatCurrency(double amount) => GameContext.culture.toCurrentUiCultureString(toCents(amount));

    public static string formatCurrencyWithPriceCorrection(double amount) =>
        PriceUtil.processPrice(toCents(amount), PriceConvertType.SUPERSTRING_DECIMALS);

    /// <summary>The whole part, and the digits behind it without closing zeros: they are shown smaller.</summary>
    public static string[] getSplittedCurrency(double amount)
    {
        double rounded = toCents(amount), whole = Math.Truncate(rounded);
        if (rounded - whole < LESS_THAN_A_CENT)
            return [currencyString(whole), ""];
        string fraction = toCents(rounded - whole).ToString(CultureInfo.InvariantCulture)["0.".Length..];
        return [currencyString(whole), fraction[..Math.Min(fraction.Length, 2)]];
    }

    public static string currencyString(double amount) =>
        isPersianStore ? formatCurrencyInt((int)amount, ",") : amount.ToString(CultureInfo.InvariantCulture);

    /// <summary>In groups of three digits.</summary>
    public static string formatCurrencyInt(int value, string delimiter)
    {
        string digits = Math.Abs((long)value).ToString(CultureInfo.InvariantCulture);
        for (int at = digits.Length - 3; at > 0; at -= 3)
            digits = digits.Insert(at, delimiter);
        return value < 0 ? "-" + digits : digits;
    }

    /// <summary>What follows a price in the money of the present store: its name, unless the picture beside it says enough.</summary>
    public static string currencyBehind(float amount) =>
        GameContext.apiManager.payments is { currencyForms: { } forms } store && (!store.useCurrencyIconAsShopComponent || store.useCurrencyFormsWithIcon)
            ? " " + getPluralForm((long)amount, forms) : "";

    /// <summary>Four texts that stand side by side: label, whole part, fraction, currency. Persian has them the other way round.</summary>
    public static List<string> priceTextStringsList(float amount, string labelKey)
    {
        string[] price = getSplittedCurrency(amount);
        string currency = GameContext.apiManager.payments?.currencyForms is { } forms ? getPluralForm((long)amount, forms) : "";
        string label = GameContext.text[labelKey];
        return GameContext.text.isPersianLanguage
            ? [currency + " ", price[0], price[1], isPersianStore ? "" : " " + label]
            : [label + " ", price[0], price[1], " " + currency];
    }

    /// <summary>"60 gems": what a question asks for.</summary>
    public static string inGems(long amount) => getObjectsPluralFormWithQuantity(ObjectManager.getMetaByName(ResourceNames.PREMIUM_CURRENCY)!, amount);

    private static double toCents(double amount) => Math.Round(amount * 100) / 100;
}
