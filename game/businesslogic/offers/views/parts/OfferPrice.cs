namespace larkmoor.businesslogic.offers.views.parts;

/// <summary>The price on the button of an offer: money in the form that its store wants, coins or gems, or nothing at all.</summary>
/// <param name="texts">Holds the parts of the text.</param>
/// <param name="currencyAnchor">Where the picture of the money goes.</param>
/// <param name="correction">Between the size of the letters and the room that they get.</param>
public sealed class OfferPrice(IZephObject texts, IZephObject currencyAnchor, float correction = OfferPrice.DEFAULT_CORRECTION_FACTOR)
{
    private const int PARTS = 4;
    private const float DEFAULT_CORRECTION_FACTOR = 1.09f;
    private const float CURRENCY_SIZE = 56;
    private const string BUY = "msgBuyForVerySimple";

    private readonly MultipartTextField _text = new(texts, PARTS, correction);
    private ImageItem? _currency;

    /// <summary>Where the picture of the money stands before the price, the words follow it in smaller letters.</summary>
    /// <param name="container">What changes places with the picture.</param>
    public static OfferPrice afterCurrency(IZephObject texts, IZephObject currencyAnchor, IZephObject container, MixiPrice look)
    {
        for (int part = 1; part <= 2; part++)
            texts.findChildByName($"TextFieldPart_{part}")?.height = look.textHeight;
        var price = new OfferPrice(texts, currencyAnchor, look.correction);
        UIAlignHelper.swapObjectsPositionsForMixi(container, currencyAnchor, new Vec2(-(container.width / 2) - (currencyAnchor.width * look.gap), 0));
        price._text.setAlign(look.align);
        return price;
    }

    /// <summary>It costs something.</summary>
    public bool isPrice => _text.isMultiActive;

    public void show(IShopItem offer)
    {
        if (offer.paymentItem && GameContext.apiManager.payments is { } store)
        {
            float amount = store.getExchangedCurrency(offer.paymentCost ?? "", 1);
            if (store.useCurrencyIconAsShopComponent)
                showWithIcon(amount, LanguageHelper.currencyBehind(amount), store.currencyIcon);
            else
                showInWords(LanguageHelper.priceTextStringsList(amount, BUY));
            return;
        }
        var cost = offer.itemRequirements?.getFirstMoneyCost();
        showWithIcon(-cost?.requiredQuantity ?? 0, "", cost?.meta?.iconName);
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

    private void showWithIcon(float amount, string currency, string? icon)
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
        price[price[1].Length > 0 ? 1 : 0] += currency;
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

/// <summary>How a window writes prices behind the picture of the money.</summary>
/// <param name="gap">More room between the two, in widths of the picture.</param>
public readonly record struct MixiPrice(float correction, float textHeight, Align align = Align.MiddleRight, float gap = 0);
