/*
 * Offers the feed products of the tooltip's object that the player's level already allows, on a
 * view whose cards hide their price.
 */
using larkmoor.ui.controls.objectbasetooltips.actiontooltips.cropstooltip;

namespace larkmoor.ui.controls.objectbasetooltips.actiontooltips.postwithgifttooltip;

/// <summary>What a post takes along as a present.</summary>
public sealed class ObjectBasePostWithGiftTooltip : ObjectBaseCropsTooltip
{
    protected override ObjectBaseCropsTooltipView makeView(IZephObject layout) => new ObjectBasePostWithGiftTooltipView(layout);

    protected override void updateList() => updatePostWithGiftList();

    /// <summary>
    /// At level 5 products of levels up to 5 are offered; an object that is no PostWithGiftObject
    /// gives an empty list.
    /// </summary>
    private void updatePostWithGiftList() => offer(
        from product in (tooltipGameObject as PostWithGiftObject)?.feedProducts ?? []
        where product.level <= GameContext.gameManager.userManager.player.level
        select describe(product, product));
}
