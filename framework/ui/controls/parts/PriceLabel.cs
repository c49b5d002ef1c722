namespace engine.core.ui.controls.parts;

/// <summary>What something costs: the money's picture and the amount, or that it is free, and what it cost before. Often it is a button, too.</summary>
public class PriceLabel(IZephObject view) : ElementControl(view)
{
    [Element] private readonly PictureSlot ImageAnchor = null!;
    [Element] private readonly ITextFieldZephObject TextButton = null!;
    [Element] private readonly ITextFieldZephObject? TextOldPrice = null;

    /// <summary>A price is told to the last coin.</summary>
    /// <param name="currency">What is paid with.</param>
    /// <param name="amount">0 is free.</param>
    /// <param name="oldAmount">Shows only when it was more.</param>
    public void show(ItemMeta? currency, long amount, long oldAmount = 0)
    {
        bool isFree = amount == 0;
        ImageAnchor.active = !isFree;
        if (!isFree)
            ImageAnchor.show(currency);
        TextButton.text = isFree ? GameContext.text["btnFree"] : amount.ToString(CultureInfo.InvariantCulture);
        UiLayoutHelper.centreRow(UiLayoutHelper.BUTTON_GAP, isFree ? [TextButton] : [ImageAnchor.view, TextButton]);
        TextOldPrice?.active = oldAmount > amount;
        TextOldPrice?.text = oldAmount.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>A price in money, as its store writes it.</summary>
    /// <param name="price">Without one the label is gone.</param>
    /// <param name="sign">The address of the money's picture, where it has one.</param>
    public void show(string? price, string? sign)
    {
        active = !string.IsNullOrEmpty(price);
        TextButton.text = price ?? "";
        ImageAnchor.active = sign != null;
        ImageAnchor.show(sign);
        UiLayoutHelper.centreRow(UiLayoutHelper.BUTTON_GAP, sign == null ? [TextButton] : [ImageAnchor.view, TextButton]);
    }
}
