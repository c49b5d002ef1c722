using engine.core.localization;

namespace larkmoor.businesslogic.offers.views.parts;

/// <summary>The price on the button of an offer: money in the form that its store wants, coins or gems, or nothing at all.</summary>
/// <param name="texts">Holds the parts of the text.</param>
/// <param name="currencyAnchor">Where the picture of the money goes.</param>
public sealed class OfferPrice(IZephObject texts, IZephObject currencyAnchor)
{
    private const int PARTS = 4;
    private const float CORRECTION = 1.09f;
    private const float CURRENCY_SIZE = 56;
    private const string BUY = "msgBuyForVerySimple";

    private readonly MultipartTextField _text = new(texts, PARTS, CORRECTION);
    private ImageItem? _currency;

    /// <summary>It costs something.</summary>
    public bool isPrice => _text.isMultiActive;

    public void show(IShopItem offer)
    {
        if (offer.paymentItem && GameContext.apiManager.payments is { } store)
        {
            float amount = store.getExchangedCurrency(offer.paymentCost ?? "", 1);
            if (store.useCurrencyIconAsShopComponent)
                showWithIcon(amount, store.useCurrencyFormsWithIcon ? store.currencyForms : null, store.currencyIcon);
            else
                showInWords(LanguageHelper.priceTextStringsList(amount, BUY));
            return;
        }
        var cost = offer.itemRequirements?.getFirstMoneyCost();
        showWithIcon(-cost?.requiredQuantity ?? 0, null, cost?.meta?.iconName);
    }

    /// <summary>In Japan what one does stands last.</summary>
    private void showInWords(List<string> parts)
    {
        currencyAnchor.active = false;
        if (GameContext.apiManager.isJapanNetwork)
            write(string.Join(' ', [.. parts.Skip(1), parts[0]]));
        else
            write(parts);
    }

    private void showWithIcon(float amount, string[]? forms, string? icon)
    {
        currencyAnchor.active = amount > 0 && icon != null;
        if (currencyAnchor.active)
            ImageItem.show(ref _currency, ResourcePaths.getItemBundleSpecificUrl(icon), CURRENCY_SIZE, CURRENCY_SIZE, currencyAnchor);
        if (amount <= 0)
        {
            write(GameContext.text["btnFree"]);
            return;
        }
        string[] price = LanguageHelper.getSplittedCurrency(amount);
        if (forms != null)
            price[price[1].Length > 0 ? 1 : 0] += " " + LanguageHelper.getPluralForm((long)amount, forms);
        write(GameContext.apiManager.isJapanMXNetwork ? [price[0] + "  ", GameContext.text[BUY] + " ", price[1], " "] : [GameContext.text[BUY] + " ", price[0], price[1], " "]);
    }

    private void write(string text)
    {
        _text.setTextSimple(text);
        _text.activateSimple();
    }

    /// <summary>A blank at the end of a part has no width, so it begins the next one.</summary>
    private void write(IReadOnlyList<string> parts)
    {
        _text.activateMulti();
        _text.setText([.. parts.Select((part, i) => ((i > 0 && parts[i - 1].EndsWith(' ') ? " " : "") + part.TrimEnd()).Replace(' ', '\u00A0'))]);
    }
}
