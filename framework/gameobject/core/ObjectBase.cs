using engine.core.gameobject.display;
using engine.core.gameobject.support;
using engine.core.rules.cycle;
using engine.core.world.display.visualEffects;
using engine.core.world.utils;

namespace engine.core.gameobject.core;

/// <summary>
/// Everything that stands on the map: what it is and in which state, how it comes and goes. Where it stands, how it looks
/// and what may be done with it stand in the files beside this one.
/// </summary>
public partial class ObjectBase : ObjectTypeBase
{
    public const string TYPE_3D = "type_3d";
    public const string TYPE_2D = "type_2d";

    public static float DEFAULT_ACTION_ICON_WIDTH = 150;
    public static float DEFAULT_ACTION_ICON_HEIGHT = 150;

    /// <summary>Above the ground, or the two would flicker.</summary>
    private const float VIEW_LIFT = 0.01f;

    private int _extraIntData;
    private long _lastDeadline = -1;
    private ObjectMouseInfo? _mouseInfo;
    private GameObjectUI? _objectUI;

    public ObjectBase(int typeId) : base(typeId)
    {
    }

    public event Action<ObjectBase>? onModelLoaded;
    public event Action<ObjectBase>? onPositionChanged;
    public event Action<ObjectBase>? onRotationChanged;
    public event Action<ObjectBase>? onStateChanged;

    /// <summary>It is lifted or comes down, and stays over its tiles.</summary>
    public event Action<ObjectBase>? onHeightChanged;

    /// <summary>The world holds the object.</summary>
    public bool isInWorld { get; set; }

    /// <summary>The buy tool's preview, not a placed object.</summary>
    public bool isGhost { get; set; }
    public bool isInDrag { get; set; }

    /// <summary>Put elsewhere by the player, and the server hasn't agreed yet.</summary>
    public bool moved { get; set; }

    /// <summary>The place under the fog that it came out of.</summary>
    public PseudoFogItem? fogItem { get; set; }

    /// <summary>Made when the pointer first comes by; clouds and bushes stand there by the hundred.</summary>
    public ObjectMouseInfo mouseInfo => _mouseInfo ??= new ObjectMouseInfo();
    public virtual GameObjectUI? objectUI => _objectUI ??= makeObjectUI();

    /// <summary>The overlay, if anybody has asked for it yet.</summary>
    protected internal GameObjectUI? objectUIMade => _objectUI;

    /// <summary>Positive ids the server knows; negative ones live only here.</summary>
    public int objectDBID { get; set; }
    public string? dependencyObjectID { get; set; }

    /// <summary>A number whose meaning belongs to the class: feedings, chops, the crop in a bed.</summary>
    public virtual int extraIntData { get => _extraIntData; set => _extraIntData = value; }

    public EntityTick? timerForNextTick { get; protected set; }
    public long millisecondsToFinish => timerForNextTick?.evalMillisecondsToFinish ?? 0;

    /// <summary>When the running stage ends, or would have ended if the object were still there; -1 when none runs.</summary>
    protected long deadline => timerForNextTick is { isUndefined: false } running ? running.milliseconds : _lastDeadline;
    protected long secondsToFinish => Math.Max(millisecondsToFinish, 0) / 1000;

    /// <summary>As the rules of the farm see it.</summary>
    public virtual FarmObject self => new(meta, state, extraIntData, timerForNextTick is { isUndefined: false } ? millisecondsToFinish / 1000.0 : null);

    /// <summary>Under which everything hangs that is seen of the object.</summary>
    public IZephObject? view { get; protected set; }
    public bool destroyed { get; protected set; }
    public bool delayDestroyed { get; protected set; }
    public bool inProcessRemoving { get; set; }
    public bool isHighObject => meta.isHighObject;
    public virtual bool obstacle => true;

    protected static World world => GameContext.world;
    protected static bool isOwnFarm => GameContext.gameManager?.userManager is not { } users || users.sceneOwner == null || users.sceneOwner == users.player;

    // ---- coming ----

    public virtual void init(int objectId)
    {
        objectDBID = objectId;
        if (view != null)
            return;
        string name = "ObjectBase_root_" + itemName;
        view = modelType switch
        {
            TYPE_3D => GameContext.gameObjectProvider?.create3DEmpty(name),
            TYPE_2D => GameContext.gameObjectProvider?.create2DEmpty(name),
            _ => null,
        };
        dressView();
        timerForNextTick ??= new EntityTick(onTick, objectId.ToString(), -1);
    }

    /// <summary>None for what never stood in a world.</summary>
    private GameObjectUI? makeObjectUI() =>
        view != null && ObjectManager.OBJECT_UI_CLASS_TYPE is { } uiClass ? (GameObjectUI?)Activator.CreateInstance(uiClass, this) : null;

    /// <summary>Reads the object from its element in an answer. The state comes last, so that it meets everything else.</summary>
    public virtual void loadObjectInfo(XmlElement element)
    {
        currentSkinIndex = number("current_skin") is { } skin && (customizeSkins == null || skin < customizeSkins.Count) ? skin : currentSkinIndex;
        if (number("level") is { } newLevel)
            setLevelInternal(newLevel);
        loadPlace(element);
        moved = false;
        dependencyObjectID = text("dependency_object_id") ?? dependencyObjectID;
        extraIntData = number("extra_int_data") ?? extraIntData;
        if (text("next_tick_time") is { } time)
            updateTick(NumberHelper.LongParse(time));
        setState(number("state") ?? 0);

        string? text(string name) => element.attributes.find(name)?.value;
        int? number(string name) => text(name) is { } value ? NumberHelper.IntParse(value) : null;
    }

    protected virtual void loadPlace(XmlElement element)
    {
        loadPosition((int)(number("rotation") ?? 0), (int)number("x")!.Value, (int)number("y")!.Value, number("z") ?? 0, number("scale") ?? 1);

        float? number(string name) => element.attributes.find(name)?.value is { } value ? NumberHelper.FloatParse(value) : null;
    }

    /// <summary>It is in the world; what needs others around it can be set up.</summary>
    public virtual void onFinishLoadObjectInfo()
    {
    }

    /// <summary>The preview becomes a real object.</summary>
    public void processLocalMeCreate(GameAction action)
    {
        world.removeGhostObject(this);
        processCreateSelf(action);
        playObjectEffect(VisualEffectNames.ALWAYS); // the preview's ended with it
        addCurrentStateEffects();
    }

    public virtual void processCreateSelf(GameAction action, ParametersCollection? parameters = null)
    {
        var placed = WorldObjectsManager.instance;
        init(placed.getNextItemId());
        setRotationNormal(rotation);
        setState(parameters?.Get("defaultState", meta.defaultCreateState) ?? meta.defaultCreateState);
        if (timerForNextTick is { isUndefined: false } running)
            updateTick(running.evalMillisecondsToFinish);
        else if (meta.setStageAfterCreate)
            updateTick(timeForCurrentState);
        world.registerObject(this);
        onFinishLoadObjectInfo();
        placed.onPlaceItemOnField(typeId);
        world.updateLayers(false, this);
        GameContext.eventManager.dispatchOnNewObjectBaseCreated(this);
        onObjectCreated();
    }

    public virtual void onObjectCreated() => playObjectEffect(VisualEffectNames.CREATED);

    // ---- states and time ----

    public virtual void setState(int state)
    {
        if (state == this.state)
            return;
        previousState = this.state;
        setStateInternal(state);
        updateAll();
        onStateChanged?.Invoke(this);
        previousState = state;
    }

    public void setLevel(int level) => setLevelInternal(level);
    public void setSkinIndex(int index) => currentSkinIndex = index;

    /// <summary>When the running stage ends, from now; below 1 none is running. Time stands still on a friend's farm.</summary>
    public virtual void updateTick(long milliseconds)
    {
        if (!isOwnFarm)
            return;
        if (milliseconds < 1)
            timerForNextTick?.reset();
        else
            timerForNextTick?.createTickFromNow(milliseconds);
    }

    public virtual void updateAll()
    {
        updateStatus();
        updateQueueFilters();
    }

    // ---- leaving ----

    public void prepareToDestroy() => delayDestroyed = true;

    public virtual void destroy(bool withLayerUpdate = true)
    {
        destroyed = true;
        // The pointer may go on resting there, and means what comes to light.
        if (world.controller?.objectUnderCursor == this)
            world.controller.objectUnderCursor = null;
        world.removeObjectViewFromField(this);
        cleanUp();
        onRemove();
        if (withLayerUpdate)
            world.updateLayers(false, this);
        _lastDeadline = deadline;
        timerForNextTick?.reset();
        isInWorld = false;
        view?.destroy();
        view = null;
    }

    public virtual void onRemove()
    {
        _objectUI?.cleanUp();
        if (objectDBID < 0)
            WorldObjectsManager.instance.releaseFreeId(objectDBID);
    }

    /// <summary>It doesn't fade away: what comes next stands there already.</summary>
    protected virtual bool goesAtOnce => false;

    /// <summary>The object leaves the map, and quests hear of it.</summary>
    public virtual void removeSelf(GameAction action)
    {
        world.removeObject(this, !goesAtOnce);
        action.events.Add(new TaskEvent("remove", itemName, state, 1));
    }
}
