namespace engine.core.world;

/// <summary>The tiles that could take something more, so that a place for a new thing is found at once, however full the land is.</summary>
public sealed class OpenTiles
{
    private readonly List<WorldMapTile> _tiles = [];

    public int count => _tiles.Count;
    public WorldMapTile this[int index] => _tiles[index];

    /// <summary>Something has come to the tile or left it.</summary>
    public void update(WorldMapTile tile)
    {
        if (tile.mayTakeMore == (tile.openIndex >= 0))
            return;
        if (tile.openIndex < 0)
        {
            tile.openIndex = _tiles.Count;
            _tiles.Add(tile);
            return;
        }
        var last = _tiles[^1];
        (_tiles[tile.openIndex], last.openIndex) = (last, tile.openIndex);
        _tiles.RemoveAt(_tiles.Count - 1);
        tile.openIndex = -1;
    }
}
