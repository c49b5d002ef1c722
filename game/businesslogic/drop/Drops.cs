using larkmoor.businesslogic.drop.controllers;

namespace larkmoor.businesslogic.drop;

/// <summary>Gains that hop out onto the map and fly to where they are kept.</summary>
public sealed class Drops : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.slot(game => game.dropManager = LarkmoorDropManager.instance);
        book.listener(ChangeOrder.drop, action => LarkmoorDropManager.instance.loadState(action));
    }
}
