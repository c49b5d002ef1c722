namespace engine.core.ui.controls.pointarrow;

/// <summary>A picture that shows the player where to tap.</summary>
public abstract class HelpPointer : UIEntity
{
    private ImageItem? _imageItem;

    protected HelpPointer(string name) : base(name) => view.enable = false; // the tap is for what lies under it

    public bool visible { get => view.active; set => view.active = value; }

    protected abstract string picturePath { get; }

    /// <param name="parent">Where it stands.</param>
    /// <param name="width">Of the picture.</param>
    /// <param name="height">Of the picture.</param>
    /// <param name="destroyTimeout">Seconds until it ends for good, however often it is hidden meanwhile; 0 for never.</param>
    protected void appear(IZephObject? parent, float width, float height, float destroyTimeout)
    {
        if (_imageItem is null)
        {
            _imageItem = ImageItem.Create(ResourcePaths.getGuiUrl(picturePath), width, height, view);
            _imageItem!.load(onPictureLoaded, null);
        }
        parent?.addChild(view);
        visible = true;
        if (destroyTimeout > 0)
            TimerHelper.setTimeout(destroy, destroyTimeout, 1);
    }

    protected virtual void onPictureLoaded(ImageItem image)
    {
    }

    public virtual void hide()
    {
        if (view is null || !visible)
            return;
        visible = false;
        view.parent?.removeChild(view);
        _imageItem?.destroy(false);
        _imageItem = null;
        ZephTween.killAllOf(view);
    }

    public override void destroy()
    {
        hide();
        base.destroy();
    }
}
