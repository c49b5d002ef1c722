using engine.core.actionProcessor.actions.bases;
using engine.core.actionProcessor.interfaces;
using engine.core.actionProcessor;
using engine.core.gameobject.display;
using engine.core.gameobject.support;
using engine.core.sound;
using engine.core.world.utils;
using engine.core.xml;

namespace engine.core.gameobject.core;

/// <summary>Everything that stands on the map.</summary>
public class ObjectBase(int typeId) : ObjectTypeBase(typeId), IQueuedActionObject
{
    public static float DEFAULT_ACTION_ICON_WIDTH = 150;
    public static float DEFAULT_ACTION_ICON_HEIGHT = 150;

    public event Action<ObjectBase>? onModelLoaded;
    public event Action<ObjectBase>? onPositionChanged;
    public event Action<ObjectBase>? onRotationChanged;
    public event Action<ObjectBase>? onStateChanged;

    /// <summary>The world holds the object.</summary>
    public bool isInWorld { get; set; }

    /// <summary>The buy tool's preview, not a placed object.</summary>
    public bool isGhost { get; set; }
    public bool isInDrag { get; set; }

    /// <summary>Put elsewhere by the player, and the server hasn't agreed yet.</summary>
    public bool moved { get; set; }

    /// <summary>The place under the fog that it came out of.</summary>
    public PseudoFogItem? fogItem { get; set; }
    public ObjectMouseInfo? mouseInfo { get; protected set; }
    public virtual GameObjectUI? objectUI { get; protected set; }

    /// <summary>Its look is there, or there won't be one.</summary>
    public virtual bool loaded => model != null;
    public int rotation { get; protected set; }
    public float scale { get; protected set; } = 1;

    /// <summary>By how much what lies on the ground is turned with it.</summary>
    public virtual int dirtRotation => rotation;
    public int defaultRotation => NumberHelper.TryIntParse(ItemRecord.valueAt(meta.defaultRotation, locationId) ?? "", out int degrees) ? degrees : 0;
    public int positionPlaceX => (int)placeAt(meta.positionPlaceX);
    public int positionPlaceY => (int)placeAt(meta.positionPlaceY);
    public float positionPlaceZ => placeAt(meta.positionPlaceZ);
    public virtual float alpha { get => view?.alpha ?? 1; set => view?.alpha = value; }

    private static int locationId => GameContext.gameManager?.locationManager?.currentLocation?.id ?? 0;

    private static float placeAt(string? places) => ItemRecord.valueAt(places, locationId) is { } place ? NumberHelper.FloatParse(place) : 0;
    public int x { get; protected set; }
    public int y { get; protected set; }
    public float z { get; protected set; }

    /// <summary>Positive ids the server knows; negative ones live only here.</summary>
    public int objectDBID { get; set; }
    public IZephObject? view { get; protected set; }
    public ObjectBaseModel? model { get; protected set; }
    public bool destroyed { get; protected set; }
    public bool inProcessRemoving { get; set; }
    public virtual int fieldWidth => baseWidth;
    public virtual int fieldHeight => baseHeight;
    public virtual bool active { get => view?.active ?? false; set => view?.active = value; }

    /// <summary>Where its model wants what stands over or under it: "x" and "y", or an empty node.</summary>
    public virtual Json getTooltipAnchor() => Json.empty;

    public virtual void init(int objectId) => objectDBID = objectId;

    /// <summary>Reads the object from its element in an answer.</summary>
    public virtual void loadObjectInfo(XmlElement element)
    {
    }

    /// <summary>It is in the world; what needs others around it can be set up.</summary>
    public virtual void onFinishLoadObjectInfo()
    {
    }

    public virtual void setRotation(int degrees) => rotation = degrees;

    public virtual void load3dModel()
    {
    }

    public virtual void updateAll()
    {
    }

    public virtual void updateStatus()
    {
    }

    public virtual void highlight(uint color)
    {
    }

    public virtual void clearHighlight(uint color = 0xA4A4A4C8)
    {
    }

    public virtual void clearFilters()
    {
    }

    public virtual void restorePositionState()
    {
    }

    public virtual void lift()
    {
    }

    public virtual void unLift()
    {
    }

    /// <summary>Lets it fall from where it was lifted to.</summary>
    public virtual void drop(Action<ObjectBase>? onComplete) => onComplete?.Invoke(this);

    public void setState(int state)
    {
        previousState = this.state;
        setStateInternal(state);
        onStateChanged?.Invoke(this);
    }

    public void setPosition(int x, int y, float z, bool force = false, float liftHeight = 0, bool noEvent = false)
    {
        (this.x, this.y, this.z) = (x, y, z);
        if (!noEvent)
            onPositionChanged?.Invoke(this);
    }

    /// <summary>The other object stands on a tile next to this one.</summary>
    public bool isNeighbourToObject(ObjectBase other) =>
        other.x < x + fieldWidth + 1 && other.x + other.fieldWidth > x - 1 && other.y < y + fieldHeight + 1 && other.y + other.fieldHeight > y - 1;

    public virtual void updateQueueFilters()
    {
    }

    public virtual bool objectActionStatus(ActionsQueue queue, string commandName) => queue.getObjectActionStatus(this, commandName);

    public virtual void onStartProcessAction(GameAction action)
    {
    }

    public virtual void onEndProcessAction(GameAction action) => updateQueueFilters();

    /// <summary>The avatar has to stand next to the object for this command.</summary>
    public virtual bool isMoveCommandForObject(GameAction action) => action.name == "pick";

    public virtual CharacterAnimations? getAvatarAnimation(GameAction action) => null;

    public virtual SoundEntity? getAvatarSound(GameAction action) => null;

    public virtual float getAvatarTimeForAction(GameAction action) => 0;

    public virtual void executeSmartAction(ParametersCollection? parameters = null)
    {
    }

    public virtual void destroy(bool withLayerUpdate = true) => destroyed = true;

    protected void dispatchModelLoaded() => onModelLoaded?.Invoke(this);

    protected void dispatchRotationChanged() => onRotationChanged?.Invoke(this);
}
