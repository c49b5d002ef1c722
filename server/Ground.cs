namespace larkmoor.server;

/// <summary>The map where the player is, as it is now, for whoever wants to place something there.</summary>
sealed class Ground : Placement.ITiles
{
    /// <summary>Tiles on a side of the squares by which things are looked up: whoever looks for room asks for thousands of tiles.</summary>
    const int Square = 8;

    readonly Turn turn;
    readonly FeatureBook book;
    readonly Dictionary<(int x, int y), List<Placement.Placed>> standing = [];

    /// <param name="within">Nobody will ask for tiles elsewhere.</param>
    public Ground(Turn turn, FeatureBook book, Footprint? within = null)
    {
        (this.turn, this.book) = (turn, book);
        foreach (var it in turn.Farm.Map.On(turn.Farm.Location))
        {
            if (it.Fog == FogState.Hidden) continue;
            var area = it.Area;
            if (within?.sharedTiles(area) == 0) continue;
            for (int x = SquareOf(area.x); x <= SquareOf(area.x + area.width - 1); x++)
                for (int y = SquareOf(area.y); y <= SquareOf(area.y + area.height - 1); y++)
                {
                    if (!standing.TryGetValue((x, y), out var here)) standing[(x, y)] = here = [];
                    here.Add(new(it.Id, it.Item, area));
                }
        }
    }

    static int SquareOf(int tile) => (int)Math.Floor(tile / (double)Square);

    public bool isOpenFor(ItemRecord item, int x, int y) => book.IsOpenGround(turn, item, x, y);

    public IEnumerable<Placement.Placed> objectsAt(int x, int y) =>
        standing.TryGetValue((SquareOf(x), SquareOf(y)), out var here) ? here.Where(it => it.area.contains(x, y)) : [];
}
