namespace engine.core.ui.controls;

/// <summary>
/// The picture of icons, buttons and windows. How it is to look may be said before it has arrived.
/// </summary>
public class ImageItem() : PooledPicture<ImageItem, IImageZephObject>("ImageItem")
{
    private const string SHADOW_COLOR = "#220F0032";
    private const string PLAIN_COLOR = "#FFFFFFFF";

    private string? _shadowColor;
    private string? _outlineColor;
    private float _outlineColorX;
    private float _outlineColorY;
    private bool _needGreyFilter;
    private bool _needBlackFilter;

    public IImageZephObject? getRawImage => picture;

    /// <summary>Keeps the current picture when it has that address, and otherwise gives it back for another.</summary>
    /// <param name="notRemoveFromParentOnCache">Leaves the former one where it is, unseen.</param>
    /// <returns>The picture to keep; none without an address, and then the current one stays as it is.</returns>
    public static ImageItem? CreateIfNeedAndOldDestroy(
        ImageItem? current, string? url, float width, float height, IZephObject? parent, bool notRemoveFromParentOnCache = false,
        Action<ImageItem>? onSuccess = null, Action<string>? onError = null, bool needAddShadow = false)
    {
        if (!isAddress(url, "Unable to load image: URL is null."))
            return null;
        if (isCurrent(current, url!, onSuccess))
            return current;
        current?.destroy(notRemoveFromParentOnCache);
        var item = Create(url, width, height, parent)!;
        item.load(onSuccess, onError);
        if (needAddShadow)
            item.addShadow(SHADOW_COLOR);
        return item;
    }

    /// <summary>For a place that may have no picture at times: without an address it is emptied.</summary>
    public static void show(
        ref ImageItem? held, string? url, float width, float height, IZephObject? parent, Action<string>? onError = null, Action<ImageItem>? onSuccess = null)
    {
        if (url != null)
        {
            held = CreateIfNeedAndOldDestroy(held, url, width, height, parent, onSuccess: onSuccess, onError: onError);
            return;
        }
        held?.destroy(false);
        held = null;
    }

    /// <summary>The picture in its place; <c>load</c> has it come.</summary>
    public static ImageItem? Create(string? url, float width, float height, IZephObject? parent)
    {
        if (!isAddress(url, "Unable to load image: URL is null."))
            return null;
        var item = takeFree(url!, parent);
        (item.view.width, item.view.height) = (width, height);
        return item;
    }

    /// <summary>Has a picture loaded before anybody needs it. Whoever does then sees it in the same frame.</summary>
    public static void prepare(string url) => Create(url, 0, 0, null)?.load(static item => item.destroy(false), null);

    public void attachImage(IZephObject? parent) => attach(parent);

    // ---- its looks ----

    public void applyGreyFilter() => filter(ref _needGreyFilter, true);
    public void deleteGreyFilter() => filter(ref _needGreyFilter, false);
    public void applyBlackFilter() => filter(ref _needBlackFilter, true);
    public void deleteBlackFilter() => filter(ref _needBlackFilter, false);

    public void addShadow(string color)
    {
        _shadowColor = color;
        if (isLoaded)
            picture!.addShadow(color);
    }

    public void addOutline(string color, float x, float y)
    {
        (_outlineColor, _outlineColorX, _outlineColorY) = (color, x, y);
        if (isLoaded)
            picture!.addOutline(color, x, y);
    }

    /// <summary>For the picture on show; one that is still to come has the outline that was asked for.</summary>
    public void clearOutline()
    {
        if (isLoaded)
            picture!.deleteOutline();
    }

    private void filter(ref bool wish, bool value)
    {
        if (wish == value)
            return;
        wish = value;
        if (isLoaded)
            filter(picture!);
    }

    private void filter(IImageZephObject picture)
    {
        picture.deleteGreyFilter();
        picture.deleteBlackFilter();
        if (_needGreyFilter)
            picture.applyGreyFilter();
        if (_needBlackFilter)
            picture.applyBlackFilter();
    }

    protected override void applyLook(IImageZephObject picture)
    {
        picture.fittable = true;
        if (_shadowColor != null)
            picture.addShadow(_shadowColor);
        else
            picture.resetShadow();
        if (_outlineColor != null)
            picture.addOutline(_outlineColor, _outlineColorX, _outlineColorY);
        else
            picture.deleteOutline();
        filter(picture);
    }

    protected override void forgetLook()
    {
        (_shadowColor, _outlineColor) = (null, null);
        _needGreyFilter = _needBlackFilter = false;
        picture?.color = PLAIN_COLOR;
        picture?.removeColorFilter();
    }

    protected override void request(string url, Action<string, object?> onSuccess, Action<string> onError) =>
        GameContext.resourceManager.loadImage(url, null, onSuccess, onError);
}
