using engine.core.gameobject.core;

namespace engine.core.world;

/// <summary>The tiles of the current location.</summary>
public class WorldMap
{
    public virtual float getTotalElevation(int x, int y) => 0;
    public virtual bool isPassable(int x, int y) => false;
    public virtual bool isWaterPassable(int x, int y) => false;
    public virtual bool isFreeForWalk(int x, int y) => false;
    public virtual bool canPlaceObject(ObjectBase obj, int posX = -1, int posY = -1, int width = 0, int height = 0) => false;
}
