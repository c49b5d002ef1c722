using larkmoor.ui.controls.objectbasetooltips.actiontooltips.cropstooltip;

namespace larkmoor.ui.controls.objectbasetooltips.actiontooltips.postwithgifttooltip;

/// <summary>What a post takes along as a present. It is the player's already, so it has no price.</summary>
public sealed class ObjectBasePostWithGiftTooltip : ObjectBaseCropsTooltip
{
    protected override List<ObjectBaseCropsTooltipItemInfo> itemsFor(ObjectBase obj) =>
        [.. from product in (obj as PostWithGiftObject)?.feedProducts ?? []
            where product.level <= GameContext.gameManager.userManager.player.level
            select offer(product, product)];

    protected override void draw(ObjectBaseActionTooltipItemView cell, ObjectBaseCropsTooltipItemInfo item)
    {
        base.draw(cell, item);
        cell.view.findChildByName("CostPanel")?.active = false;
    }
}
