/*
 * Shows a RewardData as picture, quantity and tooltip. initResourcesIcon notes where the layout
 * put the text, setup stores the reward, and onRefresh draws from both. Subclasses must override
 * resourcePath and resourceClass, which throw here, and may change the picture's size and the
 * number's form.
 */
namespace engine.core.ui.icons.bases;

/// <summary>A reward: its picture, how much, and what it is when the pointer rests on it.</summary>
public abstract class RewardIconBase : GameItemIconBase
{
    private const float TOOLTIP_DELAY = 1;

    [Element("AnchorImage")] protected readonly IZephObject _anchorImage = null!;
    [Element("TextQuantity")] protected readonly ITextFieldZephObject _textRequiredQuantity = null!;

    private float _defaultX;
    private float _defaultWidth;

    protected RewardData? _rewardData { get; private set; }

    public override string resourcePath => throw new InvalidOperationException("RewardIcon resource path should be ovveride");
    public override string resourceClass => throw new InvalidOperationException("RewardIcon resource class should be ovveride");
    public override IZephObject? imageHolder => _anchorImage;
    public override int? itemID => _rewardData?.itemMeta?.id;
    /// <summary>
    /// Follows the text as onRefresh resizes it: a view of 120 with a text of 80, now 50, gives 90.
    /// </summary>
    public override float realWidth => initialized ? loadedView!.width - _defaultWidth + _textRequiredQuantity.width : base.realWidth;
    public override float realHeight => initialized ? loadedView!.height : base.realHeight;

    protected virtual float imageWidth => 50;
    protected virtual float imageHeight => 50;

    /// <summary>The text is as wide as what stands in it, around its own middle.</summary>
    protected virtual bool stretchTextField => true;
    protected virtual bool shortNumbersFormat => false;

    protected virtual string getRequiredQuantityText(string quantity) => "+" + quantity;

    /// <summary>
    /// onRefresh overwrites both values, so the layout's own are kept to start from each time.
    /// </summary>
    protected override void initResourcesIcon() => (_defaultX, _defaultWidth) = (_textRequiredQuantity.x, _textRequiredQuantity.width);

    public override void setup(object? data)
    {
        // Stored before base.setup, so that whatever runs there reads the new reward; data of
        // another type becomes null.
        _rewardData = data as RewardData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        if (_rewardData is not { } reward)
            return;
        loadImage(reward.iconBundleUrl(), imageWidth, imageHeight, notRemoveFromParentOnCache: true);
        // A price of -5 becomes 5; any sign shown comes from getRequiredQuantityText.
        long quantity = Math.Abs(reward.quantity);
        _textRequiredQuantity.text = getRequiredQuantityText(
            shortNumbersFormat ? NumberHelper.formatToShortForm(quantity) : quantity.ToString(CultureInfo.InvariantCulture));
        if (stretchTextField)
        {
            _textRequiredQuantity.width = _defaultWidth; // a number that has grown stays as large
            float width = _textRequiredQuantity.boundsMaxSize.x;
            _textRequiredQuantity.width = width;
            // With x as the text's middle, its left edge stays: from x 0 and width 100, a width of
            // 60 gives x -20, the edge still at -50.
            _textRequiredQuantity.x = _defaultX - (_defaultWidth - width) / 2;
        }
        setTooltip(_anchorImage, reward.about, TOOLTIP_DELAY, false, Align.LowerLeft);
    }
}
