/*
 * Shows one piece lying in a helper's barn and takes it out on a tap. setup keeps the piece before
 * the base call, onRefresh draws its picture and tooltip, and onMouseClick leaves the removal to
 * the factory that the piece belongs to. Data of another type leaves nothing to draw or to take
 * out.
 */
namespace larkmoor.businesslogic.building.views.factory.icons;

/// <summary>A piece in a helper's barn. A tap takes it out.</summary>
public sealed class FactoryHelperProductItem : GameItemIconBase
{
    private const float PICTURE_SIZE = 50;
    private const float TOOLTIP_DELAY = 1;

    private static readonly Vec3 FLIGHT_START = new(45, 45, 0), FLIGHT_END = new(34, 35, 0);

    [Element("product_image_holder")] private readonly IZephObject productImageHolder = null!;

    private FactoryHelperBase.BarnData? _barnItemData;

    public override IZephObject imageHolder => productImageHolder;
    public override IZephObject onMouseOverObject => productImageHolder;
    /// <summary>
    /// Gives -1 while the icon holds no piece. The click handler can't pass that on, because its
    /// null check on the piece comes before the arguments are worked out.
    /// </summary>
    public int indexAtBarn => _barnItemData?.indexAtBarn ?? -1;
    public override int? itemID => _barnItemData?.itemID;

    public override void setup(object? data)
    {
        _barnItemData = data as FactoryHelperBase.BarnData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        if (_barnItemData is { } piece)
        {
            var item = ObjectManager.getMetaById(piece.itemID);
            loadImage(ResourcePaths.getItemBundleSpecificUrl(item.iconName), PICTURE_SIZE, PICTURE_SIZE);
            setTooltip(productImageHolder, item.about, TOOLTIP_DELAY, false, Align.LowerLeft);
        }
        base.onRefresh();
    }

    protected override void onMouseClick(IZephObject element, float x, float y) => _barnItemData?.factory.removeFromBarn(indexAtBarn, getDropParams());

    private DropParams getDropParams() => new(productImageHolder.getWorldPosition(), null, FLIGHT_START, FLIGHT_END) { screenDrop = true, visualizeNegative = true };
}
