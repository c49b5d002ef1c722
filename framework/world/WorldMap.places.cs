/*
 * Looks for free cells near a place, for things that walk and for things that are built. Walking
 * searches ask canObjectWalk of a single tile, while building searches ask canPlaceObject, which
 * tests the whole footprint. getAllTilePositionsInRadius supplies the candidates for the searches
 * by radius, and the first that fits is taken, so the order in which cells are produced decides
 * the result. Nothing is reserved: a place found stays free only until something is put there.
 */
namespace engine.core.world;

/// <summary>Searches for a free place near another one.</summary>
public partial class WorldMap
{
    /// <summary>One of the eight cells around a place.</summary>
    public Point? getFreePosAroundPoint(int x, int y, ObjectBase? forObject)
    {
        // Goes from low to high x and y, so (x - 1, y - 1) is preferred when several cells are
        // free.
        for (int atX = x - 1; atX <= x + 1; atX++)
        {
            for (int atY = y - 1; atY <= y + 1; atY++)
            {
                if ((atX != x || atY != y) && getTileSafe(atX, atY)?.canObjectWalk(forObject) == true)
                    return new Point(atX, atY);
            }
        }
        return null;
    }

    /// <summary>The cells around a place, ring by ring from the outside.</summary>
    public IEnumerable<Point> getAllTilePositionsInRadius(int x, int y, int radius)
    {
        // The outer square is radius + 1 cells wide. Around x = 5, a radius of 2 spans 4 to 6, 3
        // spans 3 to 6 and 4 spans 3 to 7. With an odd radius the innermost ring includes the
        // place itself, with an even one it is left out.
        int rings = (radius + 1) / 2, left = x - rings, top = y - rings;
        for (int ring = 0; ring < rings; ring++)
        {
            int far = radius - ring;
            // Each of the four sides starts at a corner and stops short of the next, so no cell
            // comes twice. Radius 2 around (5, 5) gives (4, 4), (4, 5), (4, 6), (5, 6), (6, 6),
            // (6, 5), (6, 4), (5, 4).
            for (int i = ring; i < far; i++)
                yield return new Point(left + ring, top + i);
            for (int i = ring; i < far; i++)
                yield return new Point(left + i, top + far);
            for (int i = far; i > ring; i--)
                yield return new Point(left + far, top + i);
            for (int i = far; i > ring; i--)
                yield return new Point(left + i, top + ring);
        }
    }

    /// <summary>Somewhere to step aside to, on open ground.</summary>
    public Point? getOutwardFreePosAroundPoint(int x, int y, int radius = 1, ObjectBase? forObject = null) =>
        getAllTilePositionsInRadius(x, y, radius)
            .FirstOrDefault(at => getTileSafe(at.x, at.y)?.canObjectWalk(forObject) == true && _world.isInField(at.x, at.y));

    public Point? getNearestFreePlaceForPosition(ObjectBase obj, Point startPos, int minRadius, int maxRadius)
    {
        // Limits below 1 count as 1. Each radius brings its inner rings along after the outer one,
        // so a cell nearer than minRadius can still be returned.
        for (int radius = Math.Max(1, minRadius); radius <= Math.Max(1, maxRadius); radius++)
        {
            foreach (var at in getAllTilePositionsInRadius(startPos.x, startPos.y, radius))
            {
                if (canPlaceObject(obj, at.x, at.y))
                    return at;
            }
        }
        return null;
    }

    public Point? getNearestFreePlaceForScreenCenter(ObjectBase obj, int minRadius, int maxRadius)
    {
        var start = MapCoordsConverter.fromWorldToMap(_world.controller.camera.getCurrentWorldCenterPosition());
        // The centre is tried by itself first, as the rings may come to it late or not at all.
        return canPlaceObject(obj, start.x, start.y) ? start : getNearestFreePlaceForPosition(obj, start, minRadius, maxRadius);
    }

    /// <summary>A place that touches another one of the same size: its sides first, then its corners, then along its sides.</summary>
    public Point? getNeighbourFreePlace(ObjectBase obj, Vec2? positionToPlace = null)
    {
        // The casts cut off the fraction: 3.9 becomes 3.
        int x = positionToPlace == null ? obj.x : (int)positionToPlace.x, y = positionToPlace == null ? obj.y : (int)positionToPlace.y;
        int width = obj.fieldWidth, height = obj.fieldHeight;
        return steps().Select(step => new Point(x + step.x, y + step.y)).FirstOrDefault(at => canPlaceObject(obj, at.x, at.y));

        IEnumerable<(int x, int y)> steps()
        {
            (int x, int y)[] aroundIt =
            [
                (0, height), (width, 0), (0, -height), (-width, 0), (-width, height), (width, height), (width, -height), (-width, -height),
            ];
            foreach (var step in aroundIt)
                yield return step;
            foreach (int side in new[] { 1, -1 })
            {
                // Shifts along a side that still touch it. 0 and the full width are left out, as
                // the list above has them as sides and corners. An object 2 wide gets -1 and 1,
                // one of 1 × 1 gets none.
                for (int i = 1 - width; i < width; i++)
                {
                    if (i != 0)
                        yield return (i, side * height);
                }
                for (int i = 1 - height; i < height; i++)
                {
                    if (i != 0)
                        yield return (side * width, i);
                }
            }
        }
    }

    /// <summary>All cells that the object could get to step by step, the nearest first, with their distance.</summary>
    public List<(int x, int y, int distance)> findContinuousPassableCellsInARadius(ObjectBase obj, int radius)
    {
        var found = new List<(int x, int y, int distance)>();
        // The starting cell is in the result with distance 0 without being tested.
        var seen = new HashSet<(int, int)> { (obj.x, obj.y) };
        var next = new Queue<(int x, int y, int distance)>([(obj.x, obj.y, 0)]);
        while (next.TryDequeue(out var at))
        {
            found.Add(at);
            foreach (var (x, y) in ((int x, int y)[])[(at.x, at.y + 1), (at.x + 1, at.y), (at.x, at.y - 1), (at.x - 1, at.y)])
            {
                // The larger of the two offsets from the start, not the number of steps. The
                // diagonal neighbour takes two steps but has distance 1.
                int distance = Math.Max(Math.Abs(x - obj.x), Math.Abs(y - obj.y));
                if (distance <= radius && !seen.Contains((x, y)) && canPlaceObject(obj, x, y))
                {
                    // Marked when queued, not when visited, or two neighbours could queue the same
                    // cell.
                    seen.Add((x, y));
                    next.Enqueue((x, y, distance));
                }
            }
        }
        // The queue runs by steps, which can differ from the distance after a detour, hence the
        // sorting. Equal distances keep the order in which they were found.
        return [.. found.OrderBy(cell => cell.distance)];
    }
}
