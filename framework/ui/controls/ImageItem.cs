using engine.core.resources;

namespace engine.core.ui.controls;

/// <summary>A picture that is loaded by its address.</summary>
public class ImageItem() : UIEntity("ImageItem")
{
    private IImageZephObject? _image;

    public event Action<IZephObject, float, float>? onClickClean
    {
        add => view.onMouseClick += value;
        remove => view.onMouseClick -= value;
    }

    public string? url { get; set; }
    public bool active { get => view.active; set => view.active = value; }
    public IImageZephObject? getRawImage => _image;

    public static ImageItem? CreateIfNeedAndOldDestroy(
        ImageItem? current, string? url, float width, float height, IZephObject? parent, bool notRemoveFromParentOnCache = false,
        Action<ImageItem>? onSuccess = null, Action<string>? onError = null, bool needAddShadow = false)
    {
        if (current != null && current.url == url)
        {
            onSuccess?.Invoke(current);
            return current;
        }
        current?.destroy(notRemoveFromParentOnCache);
        var item = Create(url, width, height, parent);
        item?.load(onSuccess, onError);
        return item;
    }

    public static ImageItem? Create(string? url, float width, float height, IZephObject? parent)
    {
        if (url is null)
        {
            Log.w("Unable to load image: URL is null.", LogTag._);
            return null;
        }
        var item = new ImageItem { url = url };
        item.attachImage(parent);
        item.view.active = true;
        (item.view.width, item.view.height) = (width, height);
        return item;
    }

    public void load(Action<ImageItem>? onSuccess, Action<string>? onError) =>
        GameContext.resourceManager.loadImage(url!, null, (_, _) =>
        {
            _image = (IImageZephObject)((IImageZephObject)GameContext.resourceManager.getAsset(url!).data!).clone();
            view.addChild(_image);
            _image.fittable = true;
            _image.active = true;
            onSuccess?.Invoke(this);
        }, onError);

    public void attachImage(IZephObject? parent) => parent?.addChild(view);

    public void unParent() => view.parent?.removeChild(view);

    public void destroy(bool notRemoveFromParentOnCache) => destroy();
}
