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

    /// <summary>A blank at the end of a part has no width.</summary>
    private const string GAP = "\u00A0";

    private readonly MultipartTextField _text = new(texts, PARTS, CORRECTION);
    private ImageItem? _currency;

    public void show(IShopItem offer)
    {
        if (offer.paymentItem && GameContext.apiManager.payments is { } store)
        {
            float amount = store.getExchangedCurrency(offer.paymentCost ?? "", 1);
            string[] price = LanguageHelper.getSplittedCurrency(amount);
            bool hasWords = !store.useCurrencyIconAsShopComponent || store.useCurrencyFormsWithIcon;
            if (hasWords && store.currencyForms is { } forms)
                price[price[1].Length > 0 ? 1 : 0] += " " + LanguageHelper.getPluralForm((long)amount, forms);
            show(amount, price, store.useCurrencyIconAsShopComponent ? ResourcePaths.getItemBundleSpecificUrl(store.currencyIcon) : null);
        }
        else
        {
            var cost = offer.itemRequirements?.getFirstMoneyCost();
            show(-cost?.requiredQuantity ?? 0, [$"{-cost?.requiredQuantity}", ""], cost is null ? null : ResourcePaths.getItemBundleSpecificUrl(cost.meta!.iconName));
        }
    }

    private void show(float amount, string[] price, string? icon)
    {
        currencyAnchor.active = amount > 0 && icon != null;
        if (currencyAnchor.active)
            ImageItem.show(ref _currency, icon, CURRENCY_SIZE, CURRENCY_SIZE, currencyAnchor);
        if (amount > 0)
            _text.setText([GameContext.text["msgBuyForVerySimple"], GAP + price[0], price[1], ""]);
        else
            _text.setTextSimple(GameContext.text["btnFree"]);
    }
}
