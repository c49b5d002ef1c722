namespace larkmoor.server;

/// <summary>The part of a farm's map where something is about to be placed.</summary>
sealed class Ground(Turn turn, FeatureBook book, Footprint area) : Placement.ITiles
{
    readonly List<Placement.Placed> near =
        [.. turn.Farm.Map.On(turn.Farm.Location).Where(it => it.Fog != FogState.Hidden).Select(it => new Placement.Placed(it.Id, it.Item, it.Area)).Where(it => it.area.sharedTiles(area) > 0)];

    public bool isOpenFor(ItemRecord item, int x, int y) => book.IsOpenGround(turn, item, x, y);

    public IEnumerable<Placement.Placed> objectsAt(int x, int y) => near.Where(it => it.area.contains(x, y));
}
