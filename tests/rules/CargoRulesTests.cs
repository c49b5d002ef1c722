/*
 * Checks two separate sets of rules: how goods are packed by weight, and how fog is flooded away
 * from a map. The fog tests build an Island of tiles, put rocks on it or lock a part, and let
 * Cover run a FogFlood from the tile 2,2. The flood writes its result into the fogLayer of the
 * tiles, and the tests read it from there.
 */
namespace larkmoor.tests;

/// <summary>What goes aboard, what islands need, and how fog clears.</summary>
public sealed class CargoRulesTests
{
    private static (ItemRecord, long) Goods(int id, int weight, long quantity) => (new ItemRecord(Json.obj(("id", id), ("weight", weight))), quantity);

    /// <summary>
    /// Packing is greedy by weight, whatever the order given. With 10 free, one of weight 6 goes
    /// first and one of weight 4 fills the rest; with 7 free only the 6 goes, though 4 and 3
    /// together would have filled it.
    /// </summary>
    [Theory]
    [InlineData(10, "1:1,2:1")]
    [InlineData(7, "1:1")]
    [InlineData(0, "")]
    public void TheHeaviestGoodsGoAboardFirst(long free, string packed) =>
        Assert.Equal(packed, QuantityList.write(BoatRules.pack([Goods(3, 3, 1), Goods(2, 4, 3), Goods(1, 6, 2)], free)));

    /// <summary>
    /// After the 6 only 2 are free, yet all nine weightless ones go, since they use none of it.
    /// </summary>
    [Fact]
    public void WhatWeighsNothingComesAlong() =>
        Assert.Equal("1:1,2:9", QuantityList.write(BoatRules.pack([Goods(2, 0, 9), Goods(1, 6, 1)], 8)));

    private sealed class Tile(int x, int y) : IFogTile
    {
        public int x { get; } = x;
        public int y { get; } = y;
        public bool passable => true;
        public int fogLayer { get; set; } = IFogTile.ACTIVE_FOG;
        public bool visited { get; set; }
        public IEnumerable<Footprint> fogItems => thing is { } area ? [area] : [];
        public bool hasFogItem => thing != null;
        public bool passableForFog { get; set; }
        /// <summary>
        /// The footprint that covers this tile, or null for open ground. Tiles under one rock hold
        /// the same footprint, and fogItems and hasFogItem both follow from it.
        /// </summary>
        public Footprint? thing;
    }

    private sealed class Island : IFogMap
    {
        public readonly Tile[] tiles = [.. from x in Enumerable.Range(0, 12) from y in Enumerable.Range(0, 12) select new Tile(x, y)];
        public Footprint? locked;

        /// <summary>
        /// Tiles are filed by x first, then y, as the query above makes them. Nothing checks the
        /// range here; the flood asks through fogTileAt, which answers null outside the map.
        /// </summary>
        public Tile At(int x, int y) => tiles[x * 12 + y];
        IFogTile? IFogMap.fogTileAt(int x, int y) => x is >= 0 and < 12 && y is >= 0 and < 12 ? At(x, y) : null;
        bool IFogMap.isLocked(int x, int y) => locked?.contains(x, y) == true;
        void IFogMap.clear(IFogTile tile) { }

        public FogFlood Cover()
        {
            var flood = new FogFlood(this);
            // The region spans 1 to 10 both ways, which leaves a border one tile wide on the 12 by
            // 12 map.
            flood.reset([(new Footprint(1, 1, 10, 10), true)]);
            flood.add(2, 2);
            flood.run();
            return flood;
        }

        public bool IsOpen(int x, int y) => At(x, y).fogLayer is IFogTile.NO_FOG or IFogTile.ACTIVE_FOG;
    }

    /// <summary>A row of rocks holds it back. Where one is taken away it goes on.</summary>
    [Fact]
    public void FogClearsUpToWhatStandsInItsWay()
    {
        var island = new Island();
        for (int y = 0; y < 12; y++) island.At(5, y).thing = new Footprint(5, y, 1, 1);
        var flood = island.Cover();
        Assert.True(island.IsOpen(4, 8));
        Assert.True(island.IsOpen(5, 4)); // one sees the rocks
        Assert.False(island.IsOpen(8, 5));

        // The tile is put back to unvisited fog before it is added again, so that the second run
        // can enter by it and reach the land behind.
        island.At(5, 4).thing = null;
        (island.At(5, 4).fogLayer, island.At(5, 4).visited) = (IFogTile.FOG, false);
        flood.add(5, 4);
        flood.run();
        Assert.True(island.IsOpen(8, 5));
    }

    /// <summary>What touches the edge can be reached, and what touches that begins to show, if only at a corner. Behind it all stays covered.</summary>
    [Fact]
    public void TheSecondRowBeginsToShow()
    {
        var island = new Island();
        // The first rock spans the region from y = 1 to 10, so nothing gets round it. The second
        // touches it at x = 7, and the third touches only the second.
        foreach (var rock in new Footprint[] { new(5, 1, 2, 10), new(7, 4, 2, 2), new(9, 4, 1, 1) })
            foreach (var tile in island.tiles.Where(tile => rock.contains(tile.x, tile.y))) tile.thing = rock;
        island.Cover();
        Assert.Equal([IFogTile.ACTIVE_FOG, IFogTile.ACTIVE_FOG, IFogTile.WAIT_ACTIVE_FOG, IFogTile.WAIT_ACTIVE_FOG, IFogTile.FOG], new[] { 5, 6, 7, 8, 9 }.Select(x => island.At(x, 4).fogLayer));
    }

    [Fact]
    public void LockedLandStaysCovered()
    {
        var island = new Island { locked = new Footprint(6, 1, 5, 10) };
        island.Cover();
        Assert.True(island.IsOpen(4, 4));
        Assert.False(island.IsOpen(8, 4));
    }
}
