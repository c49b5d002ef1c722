/*
 * Draws one building with its picture, name, description and tooltip. setup keeps the data, and
 * onRefresh draws from it or hides the icon when there is none.
 */
using larkmoor.businesslogic.boat.models;

namespace larkmoor.businesslogic.boat.views.icons;

/// <summary>A building of an island in the strip over its materials.</summary>
public sealed class LoadedProductsBuildingIcon : GameItemIconBase
{
    [Element] private readonly PictureSlot BuildingImageAnchorView = null!;
    [Element] private readonly ITextFieldZephObject TextBuildingNameView = null!;
    [Element] private readonly ITextFieldZephObject TextBuildingDescriptionView = null!;

    private LoadedProductsBuildingData? _data;

    protected override PictureSlot picture => BuildingImageAnchorView;

    public override void setup(object? data)
    {
        // Data of another type becomes null, which hides the icon. It is set before the base call,
        // so whatever runs there sees the new building.
        _data = data as LoadedProductsBuildingData;
        base.setup(data);
    }

    /// <summary>
    /// Nothing to prepare: there are no buttons or fixed captions, and the texts come from the data
    /// in onRefresh.
    /// </summary>
    protected override void initResourcesIcon()
    {
    }

    public override void onRefresh()
    {
        view.active = _data != null;
        if (_data is { } building)
        {
            BuildingImageAnchorView.show(building.itemMeta);
            TextBuildingNameView.text = building.description;
            TextBuildingDescriptionView.text = building.descriptionText;
            setTooltip(BuildingImageAnchorView.view, building.descriptionText, align: Align.LowerLeft);
        }
        base.onRefresh();
    }
}
