/*
 * Shows one material on a card with its picture, name and stored quantity. setup keeps the data
 * object before the base class gets it, and onRefresh copies its values into the controls. The
 * tooltip instead reads materialData at the moment it is asked for. Data of another type turns
 * into null, and then onRefresh writes nothing of its own and only runs the base refresh.
 */
using larkmoor.businesslogic.firclicker.models;

namespace larkmoor.businesslogic.firclicker.views.icons;

/// <summary>A material, and how much of it there is.</summary>
public sealed class FirMaterialcon : FirCardIcon
{
    [Element("materialNameText")] private readonly ITextFieldZephObject materialTextName = null!;
    [Element] private readonly PictureSlot imageAnchor = null!;
    [Element] private readonly ITextFieldZephObject materialCountText = null!;

    public FirMaterialData? materialData { get; private set; }

    public override string resourceClass => "FirMaterialIcon";
    public override IZephObject? onMouseOverObject => imageAnchor.view;
    protected override PictureSlot picture => imageAnchor;
    protected override bool isMouseActive => materialData?.isMouseActive == true;

    /// <summary>
    /// Needs the loaded view, because loadedView is taken without a null check. A locked material
    /// is shaded with the LOCKED_WITH_TEXT style, and false is passed on as well, so an unlocked
    /// one is handled by the same call.
    /// </summary>
    public bool needGreyFilter { set => shade(loadedView!, imageAnchor, value, LOCKED_WITH_TEXT); }

    protected override void initResourcesIcon() => setTooltip(imageAnchor.view, () => materialData?.descriptionText ?? "", align: Align.LowerLeft);

    public override void setup(object? data)
    {
        materialData = data as FirMaterialData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        if (materialData is { } material)
        {
            imageAnchor.show(material.itemMeta);
            needGreyFilter = material.isLocked;
            materialCountText.text = $"{material.storageQuantity}";
            materialTextName.text = material.description;
        }
        base.onRefresh();
    }
}
