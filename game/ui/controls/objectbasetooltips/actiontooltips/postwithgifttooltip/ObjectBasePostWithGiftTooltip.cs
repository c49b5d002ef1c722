using larkmoor.ui.controls.objectbasetooltips.actiontooltips.cropstooltip;

namespace larkmoor.ui.controls.objectbasetooltips.actiontooltips.postwithgifttooltip;

/// <summary>What a post takes along as a present. It is the player's already, so it has no price.</summary>
public sealed class ObjectBasePostWithGiftTooltip : ObjectBaseCropsTooltip
{
    protected override List<ObjectBaseCropsTooltipItemInfo> itemsFor(ObjectBase obj) =>
        [.. obj.meta.feedProducts.Select(name => ObjectManager.getMetaByName(name.asText())).OfType<engine.core.gameobject.generates.ItemMeta>()
            .Where(item => item.level <= engine.core.GameContext.gameManager.userManager.player.level).Select(item => offer(item, item))];

    protected override void draw(ObjectBaseActionTooltipItemView cell, ObjectBaseCropsTooltipItemInfo item)
    {
        base.draw(cell, item);
        cell.view.findChildByName("CostPanel")?.active = false;
    }
}
