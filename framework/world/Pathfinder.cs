namespace engine.core.world;

/// <summary>Finds the way over the map for all that walks.</summary>
public class Pathfinder(World world)
{
    private readonly World _world = world;

    /// <summary>The map tells of every tile that becomes free or blocked.</summary>
    public void setWalkable(WorldMapTile tile, bool walkable)
    {
    }
}
