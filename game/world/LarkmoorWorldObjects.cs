/*
 * Answers whether an object, or an item still under fog, can yield a given item.
 */
using engine.core.gameobject.support;

namespace larkmoor.world;

/// <summary>Knows who makes what on the farm.</summary>
public class LarkmoorWorldObjects : WorldObjects
{
    /// <summary>
    /// With opened set, an object out of reach doesn't count. Otherwise one source is enough,
    /// either a maker that can produce the item or a meta that gives it.
    /// </summary>
    public override bool isProducer(ObjectBase obj, int producedItemID, bool opened) =>
        (!opened || isReachable(obj)) && ((obj is ICanProduce maker && maker.canProduce(producedItemID)) || gives(obj.meta, producedItemID));

    public override bool isFogProducer(PseudoFogItem pseudoFogItem, int producedItemID) => base.isFogProducer(pseudoFogItem, producedItemID)
        || (pseudoFogItem.meta.superClass == "factory_base" && GameContext.gameShopUtils.getFactoryProduceItem(pseudoFogItem.meta.id, producedItemID));
}
