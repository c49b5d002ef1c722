using engine.core.managers.clustermanager;
using engine.core.world.display.visualEffects;

namespace engine.core.gameobject.core;

/// <summary>Where the object stands, and how it is moved. Its tiles always follow it.</summary>
public partial class ObjectBase
{
    private const float SMALLEST_SCALE = 0.2f;
    private const float LARGEST_SCALE = 1.8f;
    private const float PIXELS_A_UNIT = 100;

    private sealed record Memento(int x, int y, float z, int rotation, float scale, bool lifted);

    private int _rotation;
    private int _rotationNormal;
    private float _scale = 1;
    private Memento? _memento;

    /// <summary>The corner of its footprint.</summary>
    public int x { get; protected set; }
    public int y { get; protected set; }
    public float z { get; protected set; }
    public bool isLifted { get; protected set; }
    public bool isLiftTweened { get; protected set; }

    /// <summary>The footprint turns with the object.</summary>
    public virtual int fieldWidth => _rotation % 180 == 0 ? baseWidth : baseHeight;
    public virtual int fieldHeight => _rotation % 180 == 0 ? baseHeight : baseWidth;
    public Footprint footprint => new(x, y, fieldWidth, fieldHeight);

    public int rotation { get => _rotation; set => setRotation(value); }
    public virtual int selectionRotation => _rotation;

    /// <summary>By how much what lies on the ground is turned with it.</summary>
    public virtual int dirtRotation => meta.rotationModels ? 0 : _rotationNormal;

    public float scale
    {
        get => _scale;
        set
        {
            if (value is <= SMALLEST_SCALE or >= LARGEST_SCALE || value.isRoundEqual(_scale))
                return;
            _scale = value;
            view?.setScale(value, value, value);
        }
    }

    // ---- where a record wants it ----

    public int defaultRotation => (int)placeAt(meta.defaultRotation);
    public int positionPlaceX => (int)placeAt(meta.positionPlaceX);
    public int positionPlaceY => (int)placeAt(meta.positionPlaceY);
    public float positionPlaceZ => placeAt(meta.positionPlaceZ);

    private static int locationId => GameContext.gameManager?.locationManager?.currentLocation?.id ?? 0;

    private static float placeAt(string? places) => ItemRecord.valueAt(places, locationId) is { } place ? NumberHelper.FloatParse(place) : 0;

    // ---- placing ----

    public void loadPosition(int rotation, int x, int y, float z, float scale)
    {
        setRotation(rotation);
        setPosition(x, y, z);
        updateUI();
        this.scale = scale;
    }

    public virtual void setPosition(int x, int y, float z, bool force = false, float liftHeight = 0, bool noEvent = false)
    {
        if (!force && x == this.x && y == this.y && z.isRoundEqual(this.z) && isInWorld)
            return;
        onMap(() => (this.x, this.y, this.z) = (x, y, z));
        if (view != null)
            putView(liftHeight);
        if (!noEvent)
            dispatchPositionChanged();
    }

    public virtual void setRotation(int degrees)
    {
        if (degrees == _rotation)
            return;
        onMap(() =>
        {
            _rotation = degrees;
            setRotationNormal(degrees);
        });
        if (meta.rotationModels)
        {
            updateModel();
            view?.rotationY = 0;
        }
        else
        {
            view?.rotationY = degrees;
        }
    }

    /// <summary>Turns a walker as it goes: it keeps its tiles.</summary>
    public virtual void setRotationUnsafe(int degrees)
    {
        _rotation = degrees;
        view?.rotationY = degrees;
    }

    public void setRotationNormal(int degrees) => _rotationNormal = Footprint.normal(degrees);

    /// <summary>To the next angle that its record allows, or to a given one.</summary>
    public void rotate(string? degrees = null)
    {
        setRotation(string.IsNullOrEmpty(degrees) ? Footprint.next(_rotation, allowedRotation) : NumberHelper.IntParse(degrees));
        if (view != null)
            view.setPosition(x + fieldWidth / 2f, view.y, y + fieldHeight / 2f);
        objectUIMade?.updateSelection();
        dispatchPositionChanged();
    }

    public Vec2 getPosition2D() => new(x, y);
    public Vec3 getPosition() => world is World2D ? new(x, y, z) : new(x, z, y);

    /// <summary>Which way its view looks now; it may still be turning.</summary>
    public float getRotationY() => view?.rotationY ?? 0;

    public Vec2 center2d => new(x + fieldWidth / 2f, y + fieldHeight / 2f);
    public Vec3 center3d => new(x + fieldWidth / 2f, z, y + fieldHeight / 2f);

    /// <summary>Where the view of an object at a cell stands: in the middle of its tiles, on top of what it shares them with.</summary>
    public Vec3 getCorrectCoordinates(int x, int y, float z, float liftHeight = 0)
    {
        float elevation = 0;
        if (world?.map is { tiles: not null } map)
        {
            foreach (var tile in map.tilesUnder(this))
            {
                if (tile.objects.Count > 1)
                    elevation = Math.Max(elevation, tile.objectElevation);
            }
        }
        float middleX = x + fieldWidth * 0.5f, middleY = y + fieldHeight * 0.5f, height = z + liftHeight + elevation;
        if (GameContext.gameManager?.locationManager?.currentLocation is not { isometric: true } leaning)
            return new(middleX, middleY, height);
        var place = MapCoordsConverter.fromMapToIsometric((int)middleX, (int)middleY, leaning.isometricTileWidthInPixel, leaning.isometricTileHeightInPixel);
        return new(place.x, place.y, height);
    }

    /// <summary>A new view takes the place that the object has already.</summary>
    private void dressView()
    {
        if (view == null)
            return;
        putView(0);
        view.rotationY = meta.rotationModels ? 0 : _rotation;
        view.setScale(_scale, _scale, _scale);
    }

    private void putView(float liftHeight)
    {
        var (middleX, middleY, height) = getCorrectCoordinates(x, y, z, liftHeight);
        if (modelType == TYPE_2D)
            view!.setPosition(middleX, middleY, height);
        else
            view!.setPosition(middleX, height + VIEW_LIFT, middleY);
    }

    /// <summary>The middle of a leaning picture lies over the middle of the diamond that its tiles make.</summary>
    private void correct2DPosition()
    {
        if (modelType != TYPE_2D || GameContext.gameManager?.locationManager?.currentLocation is not { isometric: true } leaning)
            return;
        putView(0);
        var picture = model!.pictureSize;
        float tiles = (fieldWidth + fieldHeight) / 2f;
        view!.x += (picture.x / 2 - leaning.isometricTileWidthInPixel * tiles / 2) / PIXELS_A_UNIT;
        view.y += (picture.y / 2 - leaning.isometricTileHeightInPixel * tiles / 2) / PIXELS_A_UNIT;
    }

    /// <summary>Changes something that its tiles depend on.</summary>
    private void onMap(Action change)
    {
        var map = isInWorld ? world?.map : null;
        map?.removeObject(this);
        change();
        map?.placeObject(this);
    }

    protected void dispatchPositionChanged() => onPositionChanged?.Invoke(this);
    protected void dispatchRotationChanged() => onRotationChanged?.Invoke(this);

    // ---- questions about places ----

    public bool isInField => world.isInField(x, y) && !isInClusters;
    public bool isInClusters => ClusterManager.instance.findClusterContainObject(this) != null;
    public bool isAccessibleByPassable => world.map.isPassable(x, y);

    /// <summary>Not on land that is still to open. A bridge is part of the way there.</summary>
    public bool isOnOpenLand => isAccessibleOutExtension || isAccessibleByPassable || world.map.getTileSafe(x, y) is { isWay: true };
    public bool isAccessibleByWaterPassable => world.map.isWaterPassable(x, y);

    public bool canPlace(CustomizeMeta? skin, int x, int y)
    {
        var (width, height) = getSizeObject(meta, skin);
        return world.map.canPlaceObject(this, x, y, width, height);
    }

    public bool isNeighbourToObject(ObjectBase other) => footprint.isNeighbourTo(other.footprint);

    public List<WorldMapTile> getSharedTilesForObjects(ObjectBase other) => world.getSharedTilesForObjects(this, other);

    public virtual bool acceptDrag(ObjectBase other) => false;

    // ---- being carried ----

    public virtual void lift()
    {
        raise(liftOnDragHeight);
        isLifted = true;
    }

    public virtual void unLift()
    {
        if (isLifted)
            raise(-liftOnDragHeight);
        isLifted = false;
    }

    private void raise(float by)
    {
        if (view == null)
            return;
        view.setPosition(x + fieldWidth / 2f, view.y + by, y + fieldHeight / 2f);
        onHeightChanged?.Invoke(this);
    }

    /// <summary>Lets it fall from where it was lifted to. It raises dust.</summary>
    public virtual void drop(Action<ObjectBase>? onComplete)
    {
        if (!isLifted)
            return;
        isLifted = false;
        float top = view?.y ?? 0;
        ZephTween.to(this, tween =>
        {
            isLiftTweened = true;
            view?.y = tween.getTweenValue(top, top - liftOnDragHeight, ZephTween.EaseType.easeInQuad);
            onHeightChanged?.Invoke(this);
        }, 0.1f, () =>
        {
            VisualEffectManager.instance.playEffectAtObject(VisualEffects.DUST, this);
            playBounce();
            isLiftTweened = false;
            GameContext.gameObjectUIController?.updateUIItemsPositions(); // what hangs over it has come down, too
            onComplete?.Invoke(this);
        }, delay: 0.15f, onCancel: () => isLiftTweened = false);
    }

    // ---- undoing a move ----

    public void savePositionState() => _memento = new(x, y, z, _rotation, _scale, isLifted);

    public bool hasPositionChanged => _memento is { } saved && (saved.x, saved.y, saved.z, saved.rotation, saved.scale) != (x, y, z, _rotation, _scale);

    /// <summary>The server tells it where it was lifted, and as it was: the player may go on carrying it.</summary>
    public bool wasTakenFrom(XmlElement element)
    {
        return _memento is { } saved && (saved.x, saved.y, state) == (number("x"), number("y"), number("state"));

        int number(string name) => element.attributes.find(name)?.value is { } value ? (int)NumberHelper.FloatParse(value) : 0;
    }

    public virtual void restorePositionState()
    {
        if (_memento is not { } saved)
            return;
        setRotation(saved.rotation);
        setPosition(saved.x, saved.y, saved.z, force: true);
        scale = saved.scale;
        isLifted = saved.lifted;
        _memento = null;
    }
}
