/*
 * Compares what the player has of an ingredient with what is needed, as text and by colour.
 */
namespace larkmoor.businesslogic.firclicker.views.icons;

/// <summary>What a decoration takes, beside what there is.</summary>
public sealed class FirIngredientIcon : GameItemIconBase
{
    private const string COLOR_ENOUGH = "#5C3826", COLOR_NOT_ENOUGH = "#EA3213";

    [Element] private readonly PictureSlot imageAnchor = null!;
    [Element] private readonly ITextFieldZephObject countText = null!;

    public RewardItem? rewardItem { get; private set; }
    protected override PictureSlot picture => imageAnchor;

    /// <summary>
    /// Built when the tooltip is asked for, so it follows the item that setup stored last.
    /// </summary>
    protected override void initResourcesIcon() =>
        setTooltip(imageAnchor.view, () => $"{rewardItem?.meta?.description}\n{rewardItem?.meta?.descriptionText}", align: Align.LowerLeft);

    public override void setup(object? data)
    {
        rewardItem = data as RewardItem;
        base.setup(data);
    }

    public override void onRefresh()
    {
        imageAnchor.show(rewardItem?.meta);
        // A cost has a negative requiredQuantity, hence the minus: 3 in stock against -5 reads
        // "3/5".
        countText.text = $"{rewardItem?.currentQuantity}/{-rewardItem?.requiredQuantity}";
        // 3 is less than 5 and takes the colour for too few; exactly 5 is enough. Without an item
        // the colour for enough is used.
        countText.color = rewardItem is { } needed && needed.currentQuantity < -needed.requiredQuantity ? COLOR_NOT_ENOUGH : COLOR_ENOUGH;
        base.onRefresh();
    }
}
