namespace engine.core.ui.controls;

/// <summary>How much there is of how much, as a text and as a filler that grows from the left.</summary>
public class ProgressBarBase
{
    public const float ANIMATION_SECONDS = 0.5f;

    private readonly IZephObject _filler;
    private readonly IZephObject _imageAnchor;
    private readonly ITextFieldZephObject _textProgress;
    private readonly float _fillerMaxWidth;
    private readonly float _fillerStartX;
    private readonly bool _numbersToShortForm;
    private int _currentQuantity;
    private int _maxQuantity = -1;
    private ImageItem? _image;

    /// <param name="resource">Holds "Filler", "TextProgress" and "ImageAnchor".</param>
    /// <param name="numbersToShortForm">Writes 5K for 5000.</param>
    public ProgressBarBase(IZephObject resource, bool numbersToShortForm = false)
    {
        this.resource = resource;
        _numbersToShortForm = numbersToShortForm;
        _filler = resource.getChild("Filler")!;
        _textProgress = resource.getChild<ITextFieldZephObject>("TextProgress")!;
        _imageAnchor = resource.getChild("ImageAnchor")!;
        (_fillerMaxWidth, _fillerStartX) = (_filler.width, _filler.x);
        fill(0);
    }

    public IZephObject resource { get; }

    public void init(int current, int maximum)
    {
        store(current, maximum);
        fill(widthOf(current, maximum));
    }

    /// <summary>A quantity without an end.</summary>
    public void init(int quantity)
    {
        ZephTween.killAllOf(_filler);
        _currentQuantity = _maxQuantity = quantity;
        setText(number(quantity));
        fill(_fillerMaxWidth);
    }

    /// <summary>Lets the filler grow or shrink to the new numbers. Those that are shown already change nothing, and end nothing.</summary>
    public void updateProgress(int current, int maximum, Action? onComplete = null)
    {
        if (current == _currentQuantity && maximum == _maxQuantity)
            return;
        store(current, maximum);
        float from = _filler.width, to = widthOf(current, maximum);
        ZephTween.to(_filler, tween => fill(from + (to - from) * Math.Min(tween.percentage, 1)), ANIMATION_SECONDS, onComplete);
    }

    public void tryUpdateImage(ItemMeta item, float width, float height) =>
        _image = ImageItem.CreateIfNeedAndOldDestroy(
            _image, ResourcePaths.getItemBundleSpecificUrl(item.iconName), width, height, _imageAnchor, notRemoveFromParentOnCache: true);

    public void setText(string text) => _textProgress.text = text;

    private void store(int current, int maximum)
    {
        ZephTween.killAllOf(_filler);
        (_currentQuantity, _maxQuantity) = (current, maximum);
        setText(string.Format(CultureInfo.InvariantCulture, GameContext.text["quantity_n_slash_m"], number(current), number(maximum)));
    }

    private string number(int quantity) =>
        _numbersToShortForm ? NumberHelper.formatToShortForm(quantity) : quantity.ToString(CultureInfo.InvariantCulture);

    private float widthOf(int current, int maximum) => maximum <= 0 ? _fillerMaxWidth : Math.Min(_fillerMaxWidth, _fillerMaxWidth * current / maximum);

    /// <summary>The filler is placed by its middle; its left edge stays where it is.</summary>
    private void fill(float width)
    {
        _filler.width = BarFill.lengthOf(_filler, width);
        _filler.x = _fillerStartX - (_fillerMaxWidth - _filler.width) / 2;
    }
}
