/*
 * Draws the picture of goal 0 and lays it on the golden or the plain back; without data both backs
 * are hidden.
 */
namespace larkmoor.businesslogic.traveller.views.parts;

/// <summary>A face that shows what the order is about. What is golden lies on gold.</summary>
public abstract class PicturedTaskContainer(UIWindow parent, IZephObject view) : TaskContainer(parent, view)
{
    private const float PICTURE_SIZE = 100;

    [Element] protected readonly IZephObject ProductAnchorView = null!;
    [Element] private readonly IZephObject ProductBackView = null!;
    [Element] private readonly IZephObject ProductGoldenBackView = null!;

    /// <summary>
    /// Null until a refresh with a quest has made a picture, so subclasses must check it.
    /// </summary>
    protected ImageItem? _productImage;

    public override void onRefresh()
    {
        (ProductGoldenBackView.active, ProductBackView.active) = (_data is { isGolden: true }, _data is { isGolden: false });
        // If the call returns null, the field keeps the picture it had.
        if (quest is { } asked)
            _productImage = ImageItem.CreateIfNeedAndOldDestroy(_productImage, asked.goalIconPath(0), PICTURE_SIZE, PICTURE_SIZE, ProductAnchorView) ?? _productImage;
    }
}
