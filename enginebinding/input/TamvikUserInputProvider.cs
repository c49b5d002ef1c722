using engine.core.gameobject.core;
using engine.core.gameobject.display;
using engine.core.gameobject.objects;
using engine.core.input.touches;
using engine.core.ui.controls.objectbasetooltips;
using engine.core.world;
using engine.core.world.utils;
using tamvikwrapper.gameobject;

namespace tamvikwrapper.input;

/// <summary>Pointer, fingers and keys of this frame, and what on the map the pointer is over.</summary>
/// <param name="rayThrough">From the world's camera through a pixel.</param>
/// <param name="worldRoot">Below it stands all that can be met.</param>
public abstract class TamvikUserInputProvider(PointerState pointer, Func<float, float, Ray> rayThrough, Func<Node?> worldRoot) : IUserInputProvider
{
    /// <summary>Flat ground laid under the map, so that a ray meets it where there is nothing else.</summary>
    private const string TRACKING_PLANE = "mouseTrack";

    /// <summary>Width and height together of what a tile may answer for; larger things are met by their shape.</summary>
    private const int SMALL_BASE = 6;

    /// <summary>Tiles that ripe corn is high. Who points between its leaves sees the ground behind, and means the corn.</summary>
    private const float LEAVES = 0.7f;
    private const int LEAVES_STEPS = 7;

    /// <summary>Tiles about the pointer within which an eye looks for ears, how often, and how often it may find none where they close around a gap.</summary>
    private const float GLANCE = 0.15f;
    private const int GLANCES = 13;
    private const int GAPS = 2;

    /// <summary>Tiles by which the outline of a held thing lies beyond its own.</summary>
    private const float RIM = 0.1f;

    private readonly List<Hit> _lastHits = [];

    public int mousePositionX => (int)pointer.position.X;
    public int mousePositionY => (int)pointer.position.Y;
    public Vec3 mousePosition => pointer.position.toVec3();
    public IReadOnlyList<Vec3> mousePath => [.. pointer.path.Select(at => at.toVec3()), mousePosition];
    public float mouseWheelDelta => pointer.wheel;
    public bool isLeftMouseButtonDown => pointer.isDown;
    public bool isLeftMouseButtonHold => pointer.isHeld;
    public bool isLeftMouseButtonUp => pointer.isUp;
    public bool isBackButtonDown => pointer.isBack;
    public bool isOverInterface => pointer.isOverInterface;
    public int touchesCount => pointer.touchesCount;
    public List<IZephTouch> getTouches() => pointer.touches;
    public Vec3 touchesCenterPosition => mousePosition;
    public bool isTouchSupported => GameContext.apiManager?.platform is { isTouchSupported: true };

    public abstract Vec3 lowestMouseCollision { get; }

    /// <summary>Where the last ray met the ground; of several grounds the one that counts.</summary>
    protected Vector3? trackingPoint
    {
        get
        {
            Vector3? found = null;
            for (int i = _lastHits.Count - 1; i >= 0; i--)
            {
                var hit = _lastHits[i];
                if (hit.Node.Name == TRACKING_PLANE && (found is not { } best || countsMore(hit.Point, best)))
                    found = hit.Point;
            }
            return found;
        }
    }

    protected abstract bool countsMore(Vector3 ground, Vector3 best);

    public ObjectBase? getObjectUnderMousePointer(World world, bool withTileCheck, List<ObjectBase>? acceptableObjects = null)
    {
        _lastHits.Clear();
        var ray = rayThrough(pointer.position.X, pointer.position.Y);
        if (worldRoot() is { } root)
            Picker.Cast(root, ray, _lastHits);
        if (!withTileCheck || _lastHits.Count == 0)
            return null;
        if (acceptableObjects is [{ isInDrag: true } held] && meetsPlaceOf(held, ray))
            return held;
        if (pointer.position.X < 0)
            return null; // it has left the window
        var inTile = objectInTile(world, acceptableObjects);
        if (pointedOut(inTile, acceptableObjects) is { } meant)
        {
            meant.mouseInfo.obstacle = null;
            return meant;
        }
        var met = nearestObject(world, acceptableObjects);
        bool tileCounts = inTile != null && inTile.baseWidth + inTile.baseHeight <= SMALL_BASE && inTile.isAllowedForSelect && !isTouchSupported
            && !hides(world, met, inTile)
            && !(inTile is { passable: true, clickTooltipType: ObjectBaseTooltipType.None } && met is { passable: false } or CharacterObjectBase); // who stands on a path is meant, and not the path
        var result = tileCounts ? inTile : met ?? inTile;
        if (!isRipe(result) && (givesWay(result) ? ripeBefore(world, ray.Way, acceptableObjects) : earsBefore(world, result!, ray, acceptableObjects)) is { } ripe)
        {
            ripe.mouseInfo?.obstacle = null;
            return ripe;
        }
        result?.mouseInfo?.obstacle = tileCounts && met != null && met != inTile && met.obstacle ? met : null;
        return result;
    }

    /// <summary>What is held is taken anywhere over its tiles, also by the air between its posts.</summary>
    private static bool meetsPlaceOf(ObjectBase held, in Ray ray)
    {
        if (held.model?.view is not { } view)
            return false;
        float top = Math.Max(view.getWorldPosition().y + view.boundsMaxSize.y, held.z);
        var place = new Box(new(held.x - RIM, held.z, held.y - RIM), new(held.x + held.fieldWidth + RIM, top, held.y + held.fieldHeight + RIM));
        List<Hit> hits = [];
        Picker.Cast(new Node("place") { HitShape = new BoxShape(place) }, ray, hits);
        if (hits is not [var hit])
            return false;
        held.mouseInfo?.globalColisPos = hit.Point.toVec3();
        held.mouseInfo?.obstacle = null;
        return true;
    }

    public IReadOnlyList<ObjectBase> getObjectsBefore(ObjectBase obj)
    {
        if (worldRoot() is not { } root || obj.model?.view is not { } view)
            return [];
        var middle = view.getWorldPosition() + view.boundsCenter;
        Vec3[] points = obj.isLifted || view.boundsMaxSize.y < LEAVES ? [middle, .. placeOf(obj)] : [middle];
        return [.. points.SelectMany(point => objectsBefore(root, point)).Where(met => met != obj && met is not CharacterObjectBase).Except(lowInTheWayOf(obj))];
    }

    /// <summary>The stone on which a held thing can't stand has to be seen, and hides nothing.</summary>
    private static IEnumerable<ObjectBase> lowInTheWayOf(ObjectBase obj) =>
        obj.isLifted ? GameContext.world.getObjectsCollisions(obj).collisions.Where(blocker => blocker.model?.view.boundsMaxSize.y < LEAVES) : [];

    /// <summary>Whoever holds something over the map looks for where it will stand: the middle of its tiles, and their corners.</summary>
    private static IEnumerable<Vec3> placeOf(ObjectBase obj)
    {
        const float Corner = 0.4f, AboveGrass = 0.2f;
        foreach (var (x, y) in new[] { (0, 0), (-1, -1), (-1, 1), (1, -1), (1, 1) })
            yield return obj.center3d + new Vec3(x * obj.fieldWidth * Corner, AboveGrass, y * obj.fieldHeight * Corner);
    }

    private IEnumerable<ObjectBase> objectsBefore(Node root, Vec3 point)
    {
        var pixel = GameContext.world.controller.camera.worldToScreenPoint(point);
        var ray = rayThrough(pixel.x, pixel.y);
        float distance = Vector3.Distance(ray.Start, point.toTamvikVector3());
        List<Hit> hits = [];
        Picker.Cast(root, ray, hits);
        return hits.TakeWhile(hit => hit.Distance < distance).Select(hit => ObjectBaseModel.rawDataToObjectBase(hit.Node)).OfType<ObjectBase>();
    }

    public abstract bool isObjectUnderMousePointer(IZephObject isiObject);

    protected bool wasMet(TamvikWorldZephObject view)
    {
        foreach (var hit in _lastHits)
        {
            if (hit.Node == view.rawData && view.hitTest(hit))
                return true;
        }
        return false;
    }

    /// <summary>The tile below a point of the ground.</summary>
    protected abstract (float x, float y) tileAt(Vector3 point);

    /// <summary>What help's arrow stands over, if the pointer is there: whoever follows it means nothing else.</summary>
    private ObjectBase? pointedOut(ObjectBase? inTile, List<ObjectBase>? acceptable)
    {
        if (inTile?.isPointedOut == true)
            return inTile;
        if (GameObjectUI.pointedOutAt(mousePosition) is { } below && acceptable?.Contains(below) != false)
        {
            below.mouseInfo.globalColisPos = below.center3d;
            return below;
        }
        foreach (var hit in _lastHits)
        {
            if (ObjectBaseModel.rawDataToObjectBase(hit.Node) is { isPointedOut: true, inProcessRemoving: false } met && acceptable?.Contains(met) != false)
            {
                met.mouseInfo.globalColisPos = hit.Point.toVec3();
                return met;
            }
        }
        return null;
    }

    /// <summary>Whether who points at a small thing through what stands before it means the latter. Of ripe beds the one counts that lies there, however high the next one's corn.</summary>
    private static bool hides(World world, ObjectBase? met, ObjectBase inTile)
    {
        if (met is not { stepsBack: false } || met == inTile)
            return false;
        bool isAlike = met.GetType() == inTile.GetType();
        if (isAlike && !met.needHitTest)
            return false;
        return met.callsForTap || (isForTool(world, met) && (inTile.isBuilding ? !inTile.isReady && (met.answersTap || isAlike) : met.answersTap && !inTile.answersTap));
    }

    /// <summary>A scythe passes a house, and reaches the grass behind it.</summary>
    private static bool isForTool(World world, ObjectBase obj) => world.actionManager?.currentAction?.isAllowedForAction(obj) != false;

    private static bool isRipe(ObjectBase? obj) => obj is { isReady: true, needHitTest: false };

    /// <summary>Free ground, a path, or somebody who only stands there.</summary>
    private static bool givesWay(ObjectBase? found) =>
        found is null or { callsForTap: false, passable: true, clickTooltipType: ObjectBaseTooltipType.None };

    /// <summary>
    /// The ripe bed whose ears are seen at the pointer, or all around it, and not the soil of the bed behind them. A sickle that has just
    /// emptied that one doesn't go on to the next by itself.
    /// </summary>
    private ObjectBase? earsBefore(World world, ObjectBase behind, in Ray ray, List<ObjectBase>? acceptable)
    {
        if (worldRoot() is not { } root || world.actionManager?.currentAction?.hasDone(behind) == true)
            return null;
        List<Hit> hits = [];
        var aside = Vector3.Normalize(Vector3.Cross(ray.Way, Vector3.UnitY));
        var up = Vector3.Cross(aside, ray.Way);
        ObjectBase? ripe = null;
        int gaps = 0;
        for (int i = 0; i < GLANCES && gaps <= GAPS; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            Picker.Cast(root, ray with { Start = ray.Start + (aside * cos + up * sin) * GLANCE * MathF.Sqrt((float)i / GLANCES) }, hits);
            var (met, place) = hits.Select(hit => (obj: ObjectBaseModel.rawDataToObjectBase(hit.Node), hit.Point)).FirstOrDefault(hit => hit.obj?.GetType() == behind.GetType());
            if (!isRipe(met) || !isForTool(world, met!) || acceptable?.Contains(met!) == false)
            {
                gaps += Math.Min(i, 1);
                continue;
            }
            if (ripe == null)
                (ripe = met!).mouseInfo?.globalColisPos = place.toVec3();
            if (i == 0)
                return ripe;
        }
        return gaps <= GAPS ? ripe : null;
    }

    /// <summary>The ripe bed through whose leaves the pointer meets the ground.</summary>
    private ObjectBase? ripeBefore(World world, Vector3 way, List<ObjectBase>? acceptable)
    {
        if (trackingPoint is not { } ground || way.Y >= 0)
            return null;
        for (int step = 1; step <= LEAVES_STEPS; step++)
        {
            float height = LEAVES * step / LEAVES_STEPS;
            var leaf = ground + way * (height / way.Y);
            if (objectAt(world, leaf, acceptable) is not { } ripe || !isRipe(ripe) || ripe.model?.view.boundsMaxSize.y < height)
                continue;
            ripe.mouseInfo?.globalColisPos = leaf.toVec3();
            return ripe;
        }
        return null;
    }

    private ObjectBase? objectInTile(World world, List<ObjectBase>? acceptable)
    {
        if (trackingPoint is not { } point)
            return null;
        ObjectMouseInfo.lastGlobalColisPos = point.toVec3(); // also for a tap that meets nothing but ground
        var found = objectAt(world, point, acceptable);
        found?.mouseInfo?.globalColisPos = point.toVec3();
        return found;
    }

    private ObjectBase? objectAt(World world, Vector3 point, List<ObjectBase>? acceptable)
    {
        var (x, y) = tileAt(point);
        if (world.map.getTileSafe((int)MathF.Floor(x), (int)MathF.Floor(y)) is not { hasObjects: true } tile)
            return null;
        var first = tile.firstObject is { isInTheWay: false } free ? free : tile.objects.FirstOrDefault(met => !met.isInTheWay);
        if (first == null || (!GameSettings.instance.enableHighObjects && first.meta.isHighObject))
            return null;
        return acceptable != null ? acceptable.Find(tile.hasActiveObject) : first.active ? first : null;
    }

    private ObjectBase? nearestObject(World world, List<ObjectBase>? acceptable)
    {
        ObjectBase? result = null;
        float best = float.MaxValue;
        foreach (var hit in _lastHits)
        {
            if (ObjectBaseModel.rawDataToObjectBase(hit.Node) is not { } met || acceptable?.Contains(met) == false)
                continue;
            if (met.meta.isHighObject && !GameSettings.instance.enableHighObjects)
                continue;
            if (met.inProcessRemoving && world.map.getTileSafe(met.x, met.y) is { hasObjects: true })
                continue; // the scaffold still fades away, and who taps means the house
            if (met.needHitTest && !(hit.Distance < best && met.model is TamvikObjectBaseModel model && model.hitTest(hit)))
                continue;
            if (met.stepsBack && result != null)
                continue;
            if (result is { isInTheWay: true } && !(met.isReady || met.answersTap))
                continue;
            best = met.stepsBack || met.isInTheWay ? float.MaxValue : hit.Distance; // one taps through glass on what is seen behind it
            met.mouseInfo?.globalColisPos = hit.Point.toVec3();
            result = met;
        }
        return result is { isInTheWay: true } ? null : result; // the bush that he has just felled was meant, and not he
    }
}
