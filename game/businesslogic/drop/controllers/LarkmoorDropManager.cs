/*
 * Makes every drop of the base DropManager a LarkmoorDropItem, so that rewards find their way to
 * this game's HUD counters; the rest of the drop handling stays with the base class.
 */
using engine.core.managers.drop;
using larkmoor.businesslogic.drop.models;

namespace larkmoor.businesslogic.drop.controllers;

/// <summary>The farm's rewards on their way.</summary>
public sealed class LarkmoorDropManager : DropManager
{
    public LarkmoorDropManager() => GameRoot.onlyOne<LarkmoorDropManager>();

    public static LarkmoorDropManager instance => GameRoot.single<LarkmoorDropManager>();

    protected override DropItem createDropItem(IDropIcon icon, DropParams dropParams, ItemMeta item, int quantity, bool isQuantityPositive) =>
        new LarkmoorDropItem(icon, dropParams, item, quantity, isQuantityPositive);
}
