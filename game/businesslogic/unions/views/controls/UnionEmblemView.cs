namespace larkmoor.businesslogic.unions.views.controls;

/// <summary>
/// An emblem out of its pictures: the ground and the lower part of the picture lie within the frame's opening, the upper part over the frame.
/// Each is as large as its place in the layout.
/// </summary>
public sealed class UnionEmblemView(IZephObject view) : ElementControl(view)
{
    [Element] private readonly PictureSlot EmblemBorderAnchor = null!;
    [Element] private readonly IZephObject EmblemBackgroundMaskAnchor = null!;
    [Element] private readonly PictureSlot EmblemImageTopLayerAnchor = null!;

    private ImageItem? _mask;
    private ImageItem? _background;
    private ImageItem? _bottomLayer;
    private UnionEmblem? _emblem;

    public void show(UnionEmblem? emblem)
    {
        if (emblem is null)
            return;
        _emblem = emblem;
        EmblemBorderAnchor.show(UnionPictures.of(emblem.borderUrl));
        EmblemImageTopLayerAnchor.show(UnionPictures.of(emblem.topImageUrl));
        string opening = UnionPictures.of(emblem.maskUrl);
        if (_mask?.url != opening)
        {
            // What lies in it is ours, and doesn't go with it to whoever has that frame next.
            ImageItem.show(ref _background, null, 0, 0, null);
            ImageItem.show(ref _bottomLayer, null, 0, 0, null);
        }
        _mask = ImageItem.CreateIfNeedAndOldDestroy(
            _mask, opening, EmblemBackgroundMaskAnchor.width, EmblemBackgroundMaskAnchor.height, EmblemBackgroundMaskAnchor, onSuccess: borderMaskLoadedHandler);
    }

    private void borderMaskLoadedHandler(ImageItem mask)
    {
        if (mask.getRawImage is not { } opening || _emblem is not { } emblem)
            return;
        opening.mask = true;
        ImageItem.show(ref _background, UnionPictures.of(emblem.backgroundUrl), EmblemBackgroundMaskAnchor.width, EmblemBackgroundMaskAnchor.height, opening);
        ImageItem.show(ref _bottomLayer, UnionPictures.of(emblem.bottomImageUrl), EmblemImageTopLayerAnchor.view.width, EmblemImageTopLayerAnchor.view.height, opening);
        // Whichever came last, the ground lies below.
        opening.addChildAtTop(_bottomLayer!.view);
    }
}
