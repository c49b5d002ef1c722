/*
 * Shows an animated picture taken from the pool of PooledPicture. Create takes an item and places
 * it but loads nothing; CreateIfNeedAndOldDestroy also starts the loading, which reaches the
 * resource manager through request.
 */
namespace engine.core.ui.controls;

/// <summary>A picture that moves.</summary>
public class AnimatedImageItem() : PooledPicture<AnimatedImageItem, IAnimatedImageZephObject>("AnimatedImageItem")
{
    public IAnimatedImageZephObject? getRawAnimatedImage => picture;

    /// <summary>Keeps the current one when it has that address, and otherwise gives it back for another.</summary>
    public static AnimatedImageItem? CreateIfNeedAndOldDestroy(
        AnimatedImageItem? current, string? url, float scale, IZephObject? parent, Vec2? offset = null, bool notRemoveFromParentOnCache = false,
        Action<AnimatedImageItem>? onSuccess = null, Action<string>? onError = null)
    {
        // Without an address the current item is not destroyed, although the result is null.
        if (!isAddress(url, "Unable to load animated UI: URL is null."))
            return null;
        if (isCurrent(current, url!, onSuccess))
            return current;
        // The old item is given back before the new one is taken.
        current?.destroy(notRemoveFromParentOnCache);
        var item = Create(url, scale, parent, offset)!;
        item.load(onSuccess, onError);
        return item;
    }

    public static AnimatedImageItem? Create(string? url, float scale, IZephObject? parent, Vec2? offset = null)
    {
        if (!isAddress(url, "Unable to load image: URL is null."))
            return null;
        var item = takeFree(url!, parent);
        item.view.setScale(scale, scale, scale);
        if (offset is { } shift)
        {
            // The offset is in unscaled units: with a factor of 2, (10, 4) becomes (20, 8).
            // Without an offset the position is not set here.
            float scaleFactor = GameContext.resolutionProvider.scaleFactor;
            item.view.setPosition(shift.x * scaleFactor, shift.y * scaleFactor, 0);
        }
        return item;
    }

    public void attachAnimatedImage(IZephObject? parent) => attach(parent);

    /// <summary>
    /// With no picture yet the call is lost, as nothing here keeps it for later.
    /// </summary>
    public void playAnimation(string animationName, float delay, bool loop, bool forcePlay) =>
        picture?.playAnimation(animationName, delay, loop, forcePlay);

    public void stopAnimation() => picture?.stopAnimation();

    protected override void forgetLook() => stopAnimation();

    protected override void request(string url, Action<string, object?> onSuccess, Action<string> onError) =>
        GameContext.resourceManager.loadAnimatedImage(url, null, onSuccess, onError);
}
