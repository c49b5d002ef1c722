using engine.core.gameobject.support;
using engine.core.managers.cheats;
using engine.core.managers.clustermanager;
using engine.core.managers;

namespace engine.core.world;

/// <summary>Reads the map from the server's answers, and adds what the client itself puts onto it.</summary>
public abstract partial class World
{
    private static readonly int[] FOG_SIZES = [18, 9, 4, 2, 1];
    private const int FOG_REACH = 21;
    private const float FOG_DEPTH = 0.35f;

    /// <summary>Something stands in the fog that had left it here.</summary>
    private bool _isFogBack;

    public virtual void loadState(GameAction action)
    {
        if (StateManager.findElement(action, "field") is not { } field || location is not { } here)
            return;
        if (forceFieldUpdate)
            destroyObjects();
        map.init(here.worldSizeX, here.worldSizeY);
        removeWhatIsNotIn(field);
        foreach (var element in field.childrens)
            readObject(element);
        loadBuildingPlaces(GameContext.gameManager.userManager.sceneOwner == GameContext.gameManager.userManager.player);
        updateLayers();
        if (forceFieldUpdate)
            ClusterManager.instance.needRecreateClusterData = true;
        forceFieldUpdate = false;
        if (here.locationBounds is { } bounds)
            controller.camera.updateCameraBounds(bounds);
        here.updateRegionsPassability();
        if (_isFogBack && _loaded)
            map.enableFogSpawnGrid = ClusterManager.instance.needRecreateClusterData = true;
        _loaded = true;
        // Quests lock parts of the land, and are read later.
        GameContext.gameManager.whenAllHaveRead(clearFog);
    }

    /// <summary>It clears as far as on the first day; what was found only because something was gone here lies in it again.</summary>
    private void clearFog()
    {
        updateFog();
        if (!_isFogBack)
            return;
        _isFogBack = false;
        foreach (var item in objectsFogItems.Values.Where(item => item.isOpened && !map.isActiveTileFog(item.x, item.y)).ToArray())
            item.closeFog();
    }

    /// <summary>The server tells of all that it has. Things with a number below 0 are none of its business.</summary>
    private void removeWhatIsNotIn(XmlElement field)
    {
        var told = field.childrens.Select(idOf).ToHashSet();
        foreach (var obj in objects.objects.Values.Where(obj => obj.objectDBID > 0 && !told.Contains(obj.objectDBID)).ToArray())
            removeObject(obj, false, false);
        foreach (var item in objectsFogItems.Values.Where(item => !told.Contains(item.objectID)).ToArray())
        {
            objectsFogItems.Remove(item.objectID);
            map.removePseudoFogItem(item);
        }
    }

    private static int? idOf(XmlElement element) =>
        int.TryParse(element.attributes.find("id")?.value, CultureInfo.InvariantCulture, out int id) ? id : null;

    /// <summary>One bad entry costs one object, not the farm.</summary>
    private void readObject(XmlElement element)
    {
        try
        {
            if (ObjectManager.getMetaByName(element.name) is not { } meta)
                throw new ArgumentException("no item has this name");
            int id = idOf(element) ?? throw new ArgumentException("it has no id");
            if (element.attributes.find("is_fog_object")?.value == "true")
                readFogObject(id, meta, element);
            else
                readObject(id, meta, element);
        }
        catch (Exception error)
        {
            logger.error($"The object {element.name} {element.attributes.find("id")?.value} cannot be read: {error.Message}");
        }
    }

    private void readFogObject(int id, ItemMeta meta, XmlElement element)
    {
        if (objectsFogItems.GetValueOrDefault(id) is { isOpened: true } known && known.meta.id == meta.id && objects.getById(id) == known.realObject)
        {
            known.applyXML(id, meta, element);
            readObject(id, meta, element);
            return;
        }
        if (objectsFogItems.Remove(id, out var former))
            map.removePseudoFogItem(former);
        _isFogBack |= former is not { isOpened: false };
        var item = createPseudoFogItem();
        item.applyXML(id, meta, element);
        map.placePseudoFogItem(item);
        objectsFogItems[id] = item;
    }

    private void readObject(int id, ItemMeta meta, XmlElement element)
    {
        var obj = objects.getById(id);
        if (obj != null && (obj.meta.id != meta.id || obj.inProcessRemoving || obj.delayDestroyed))
        {
            // Here it got a number that the server gave to something else, or it was leaving, and the server has it still.
            removeObject(obj, false, false);
            obj = null;
        }
        if (obj == null)
        {
            obj = ObjectManager.createNewObjectBase(meta.id);
            obj.init(id);
        }
        else if (obj.isInDrag)
        {
            if (obj.wasTakenFrom(element))
                return;
            actionManager.currentAction?.letGo(obj);
        }
        obj.loadObjectInfo(element);
        registerObject(obj);
        obj.onFinishLoadObjectInfo();
    }

    /// <summary>Something new stands on the map; in the same command the server puts one there.</summary>
    /// <param name="prepare">What it has to know before it takes its place.</param>
    /// <param name="state">In which it begins, if not as its record says.</param>
    public ObjectBase put(GameAction action, ItemMeta item, int x, int y, float z = 0, int rotation = 0, Action<ObjectBase>? prepare = null, int? state = null)
    {
        var obj = ObjectManager.createNewObjectBase(item.id);
        prepare?.Invoke(obj);
        obj.loadPosition(rotation, x, y, z, obj.scale);
        obj.processCreateSelf(action, state is { } begin ? new() { ["defaultState"] = begin } : null);
        return obj;
    }

    private PseudoFogItem createPseudoFogItem() => (PseudoFogItem)Activator.CreateInstance(createPseudoFogItemClassType)!;

    // ---- building places ----

    /// <summary>Ruins and building sites that every farm has from the start.</summary>
    public virtual void loadBuildingPlaces(bool playerIsFarmOwner)
    {
        foreach (int typeId in buildingPlaces)
        {
            var meta = ObjectManager.getMetaById(typeId);
            if (meta.id == typeId && isPlaceWanted(meta, playerIsFarmOwner))
                makePlace(meta);
        }
    }

    private static bool isPlaceWanted(ItemMeta meta, bool playerIsFarmOwner)
    {
        var here = location!;
        if (!meta.isAvailableForCurrentLocation(here.idAsString))
            return false;
        if (!string.IsNullOrEmpty(meta.requiredBuilding)
            && ItemRecord.valueAt(meta.requiredBuilding, here.id) is { } required && NumberHelper.IntParse(required) > 0
            && WorldObjectsManager.instance.getWorldObjectsCountByTypeId(required.Trim()) < 1)
        {
            return false;
        }
        if (!playerIsFarmOwner && !meta.visibleOnFriendsFarm && !CheatManager.isMakingMaps)
            return false;
        return WorldObjectsManager.instance.getTotalObjectsCountByTypeId(meta.id, false, true) == 0;
    }

    private void makePlace(ItemMeta meta)
    {
        var place = ObjectManager.createNewObjectBase(meta.id);
        place.init(WorldObjectsManager.instance.getNextFreeId());
        if (!string.IsNullOrEmpty(meta.defaultRotation))
            place.setRotation(place.defaultRotation);
        place.setPosition(place.positionPlaceX, place.positionPlaceY, place.positionPlaceZ);
        place.updateAll();
        registerObject(place);
    }

    // ---- fog ----

    /// <summary>Covers the ground under fog with clouds, each as large as fits.</summary>
    public virtual void makeWorldFogObjects()
    {
        var here = location!;
        foreach (var region in (here.fogTileRegions ?? []).Where(region => region.passable))
        {
            var area = region.clippedTo(here.worldSizeX, here.worldSizeY);
            for (int x = area.left; x < area.right; x++)
            {
                for (int y = area.top; y < area.bottom; y++)
                {
                    if (isFoggedGround(x, y))
                        makeCloud(x, y);
                }
            }
        }
    }

    private void makeCloud(int x, int y)
    {
        int side = 1;
        while (side < FOG_REACH && Enumerable.Range(0, side + 1).All(i => isFoggedGround(x + side, y + i) && isFoggedGround(x + i, y + side)))
            side++;
        int size = FOG_SIZES.First(size => size <= side);
        if (ObjectManager.getMetaByName($"fog{size}x{size}") is not { } meta)
            return;
        var cloud = ObjectManager.createNewObjectBase(meta.id);
        cloud.init(WorldObjectsManager.instance.getNextFreeId());
        cloud.setPosition(x, y, map.getMapElevation(x, y) - FOG_DEPTH);
        cloud.updateAll();
        cloud.setState(0);
        registerObject(cloud);
        cloud.onFinishLoadObjectInfo();
    }

    private bool isFoggedGround(int x, int y) =>
        map.getTileSafe(x, y) is { isActiveTileFog: false, fogLayer: not IFogTile.BLOCKED, hasFogObject: false };
}
