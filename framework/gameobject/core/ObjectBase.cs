using engine.core.actionProcessor.actions.bases;
using engine.core.actionProcessor.interfaces;
using engine.core.actionProcessor;
using engine.core.sound;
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

    public virtual void init(int objectId) => objectDBID = objectId;

    /// <summary>Reads the object from its element in an answer.</summary>
    public virtual void loadObjectInfo(XmlElement element)
    {
    }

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
