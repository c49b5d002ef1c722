/*
 * Shows one thing from a garment's price with its picture and quantity; setup keeps the
 * RewardItem, and onRefresh and the tooltip read from it.
 */
namespace larkmoor.businesslogic.avatar.views.icons;

/// <summary>Something that a garment costs, and how much of it.</summary>
public sealed class AvatarCustomizationRequiredIcon : GameItemIconBase
{
    [Element("TextQuantity")] private readonly ITextFieldZephObject _textQuantityView = null!;
    [Element("Image")] private readonly PictureSlot _imageView = null!;

    private RewardItem? _dataEntity;

    protected override PictureSlot picture => _imageView;

    /// <summary>
    /// The text is a function, so this single call serves whatever item setup stores later.
    /// </summary>
    protected override void initResourcesIcon() => setTooltip(_imageView.view, () => _dataEntity?.meta?.about ?? "", 1, align: Align.LowerLeft);

    public override void setup(object? data)
    {
        _dataEntity = data as RewardItem;
        base.setup(data);
    }

    public override void onRefresh()
    {
        _imageView.show(_dataEntity?.meta);
        // Only a positive quantity of a known item other than gems is shortened; zero is written
        // as it is, and no entry gives an empty text.
        _textQuantityView.text = _dataEntity is { requiredQuantity: > 0 and var quantity, meta.itemName: not ResourceNames.PREMIUM_CURRENCY }
            ? NumberHelper.formatToShortForm((long)quantity)
            : $"{_dataEntity?.requiredQuantity}"; // gems are counted one by one
        base.onRefresh();
    }
}
