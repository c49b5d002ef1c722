namespace larkmoor.world;

/// <summary>Knows who makes what on the farm.</summary>
public class LarkmoorWorldObjects : WorldObjects
{
    public override bool isProducer(ObjectBase obj, int producedItemID, bool opened) =>
        (!opened || isReachable(obj)) && ((obj is ICanProduce maker && maker.canProduce(producedItemID)) || gives(obj.meta, producedItemID));
}
