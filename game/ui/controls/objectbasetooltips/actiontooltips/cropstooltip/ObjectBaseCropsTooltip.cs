using larkmoor.businesslogic.shop.controllers;
using larkmoor.world.useractions;

namespace larkmoor.ui.controls.objectbasetooltips.actiontooltips.cropstooltip;

/// <summary>What can be planted in an empty bed, with its price and how much of it lies in the barn.</summary>
public class ObjectBaseCropsTooltip : ObjectBaseActionTooltip
{
    /// <summary>Tiles to the next beds: farther away the row wouldn't belong to its own any more.</summary>
    private const int REACH = 4;

    private ObjectBaseCropsTooltipView _list = null!;

    public Action<ObjectBaseCropsTooltipItemInfo>? onCropSelected { get; set; }

    protected override string layoutName => nameof(ObjectBaseCropsTooltip);

    protected virtual ObjectBaseCropsTooltipView makeView(IZephObject layout) => new(layout);

    protected override void initTooltipResources() => _list = makeView(rootView!);

    protected override bool onRefresh(ObjectBase obj)
    {
        updateList();
        return true;
    }

    protected virtual void updateList() => updateCropsList();

    /// <summary>Every seed that the player's level allows.</summary>
    private void updateCropsList() => offer(
        from item in LarkmoorGameShopManager.instance.getShopCropItems()
        where item.meta.isSeed && item.level <= GameContext.gameManager.userManager.player.level
        select describe(item.meta, ObjectManager.getMetaByName(item.meta.shopProduct) ?? item.meta));

    protected void offer(IEnumerable<ObjectBaseCropsTooltipItemInfo> items) =>
        _list.setCropsData([.. items.Select(item => new ObjectBaseCropsTooltipIconInfo(item, onCropSelected))]);

    protected ObjectBaseCropsTooltipItemInfo describe(ItemMeta item, ItemMeta stored) => new(
        item.id, ((IFarmFacts)FarmFacts.instance).stored(stored), priceOf(item, "pick") + priceOf(item, "create"), objectWorldPosition, item.pickCursor ?? item.itemName, true);

    private static long priceOf(ItemMeta item, string command) => -GameContext.gameShopUtils.getCoinsCost(item, command, producedItem: item);

    protected override void onResize(Vec3 top)
    {
        var panel = _list.cropsPanel;
        placeRow(panel, panel.x, top.y + panel.height * 0.5f + roomForNextBeds(top.y), _list.reach);
        _list.lean(moveInwards(_list.width, panel.y - panel.height * 0.5f, panel.y + _list.reach));
        _list.refreshCropsListPosition();
    }

    /// <summary>The row leaves free what lies behind the bed and could be sown in the same sweep.</summary>
    private float roomForNextBeds(float top) => GameContext.world.objects.getAllByClass(typeof(GardenBedBase)).Where(bed => Sowing.isPossibleOn(bed)
            && Math.Abs(bed.x - tooltipGameObject!.x) <= REACH && Math.Abs(bed.y - tooltipGameObject.y) <= REACH)
        .Select(bed => UIAlignHelper.getObjectTopUIPos(view, bed) - view.getPosition())
        .Where(at => Math.Abs(at.x) < _list.width * 0.5f).Select(at => at.y - top).Append(0).Max();
}
