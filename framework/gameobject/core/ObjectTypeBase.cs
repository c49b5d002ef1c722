using engine.core.managers.cheats;

namespace engine.core.gameobject.core;

/// <summary>An item type together with a state and a level: the root of every map object, and of use by itself.</summary>
public class ObjectTypeBase(int typeId)
{
    public const int STATE_DEFAULT = -1;
    public const int LEVEL_DEFAULT = -1;

    private int _state = STATE_DEFAULT;
    private int _level = LEVEL_DEFAULT;
    private CustomizeMetaList? _customizeMetaList;

    public ItemMeta meta { get; set; } = ObjectManager.getMetaById(typeId);

    /// <summary>Differs from the state only while a change is being shown, and is still unset at the first one.</summary>
    public int previousState { get; set; } = STATE_DEFAULT;
    public int currentSkinIndex { get; set; }

    // ---- what it is ----

    public int typeId => meta.id;
    public string itemName => meta.itemName.Length > 0 ? meta.itemName : "ObjectBase";
    public string description => meta.description ?? "";
    public virtual string descriptionText => meta.descriptionText ?? "";
    public List<string> taskTagsAsList => meta.taskTagsAsList;
    public HashSet<string> taskTagsAsHash => meta.taskTagsAsHash;
    public string? iconPath => ResourcePaths.getItemBundleSpecificUrl(meta.iconName);
    public bool isPseudo => meta.pseudoItem;
    public bool isBuilding => meta.isBuilding;

    // ---- what may be done with it ----

    public virtual bool canMove => meta.move || CheatManager.isMakingMaps;
    public virtual bool canSell => meta.sell || (CheatManager.isMakingMaps && !meta.buildingPlace);
    public bool canRotate => allowedBySkin is { } rotate ? rotate != "0" : meta.rotate is not (null or "0");
    public string allowedRotation => allowedBySkin ?? meta.rotate ?? "";
    public bool isAllowedForSelect => meta.selectable;
    public bool multiBuy => meta.multiBuy;
    public bool isAccessibleOutExtension => meta.isAccessibleOutExtension;
    public virtual bool passable => meta.passable;

    // ---- size ----

    public virtual int baseWidth => size.width;
    public virtual int baseHeight => size.height;
    public int selectionWidth => baseWidth;
    public int selectionHeight => baseHeight;
    public float collisionRadius => 0;

    /// <summary>How far the object is lifted while it is dragged.</summary>
    public float liftOnDragHeight => meta.liftHeight > 0 ? meta.liftHeight : 1;

    private (int width, int height) size => getSizeObject(meta, isCustomizeEnabled ? currentCustomizeSkin : null);

    /// <summary>In tiles.</summary>
    public static (int width, int height) getSizeObject(ItemMeta meta, CustomizeMeta? skin) =>
        Footprint.sizeOf(meta, skin?.width ?? 0, skin?.height ?? 0);

    // ---- looks ----

    public virtual int merge => meta.merge;
    public bool needHighlightOnOver => meta.highlightOnOver && merge != 2;
    public bool needHighlightOnQueue => meta.highlightOnQueue && merge != 2;
    public virtual bool hasGrass => meta.hasGrass;
    public virtual bool hasDirt => meta.hasTerrainMark;
    public virtual bool hasShadow => meta.hasShadow;
    public virtual bool animated => meta.animated;
    public virtual string? actionCursor => null;
    public virtual string? multiActionCursor => null;
    public virtual float soundAmbientChance => 0;
    public virtual bool hasAmbientSounds => false;
    public virtual bool needHitTest => true;

    /// <summary>Seconds.</summary>
    public virtual float removeFadeoutTime => 0.8f;

    // ---- states ----

    public virtual int state => _state;
    public virtual int level => _level;
    public Json states => meta.objectStates;
    public Json objectStates => meta.objectStates;
    public Json stateParams => meta.state(state);
    public virtual Json defaultDropRoot => meta.dropRoot();
    public virtual Json defaultDropRootByState => meta.dropRoot(state);

    /// <summary>Milliseconds; 0 for a state that doesn't end by itself.</summary>
    public virtual long timeForCurrentState => timeForState(state);

    public long timeForState(int state) => meta.stageTime(state);

    protected void setStateInternal(int value) => _state = value;

    protected void setLevelInternal(int value) => _level = value;

    // ---- skins ----

    public bool isCustomizeEnabled => meta.customizeEnabled;
    public CustomizeMetaList? customizeSkins => _customizeMetaList ??= CustomizeMetaList.load(meta.customizeSkins);
    public CustomizeMeta? currentCustomizeSkin => customizeSkins?.ElementAtOrDefault(currentSkinIndex);

    /// <summary>The skin's rule for turning, where it has one.</summary>
    private string? allowedBySkin => isCustomizeEnabled && currentCustomizeSkin is { rotate.Length: > 0 } skin ? skin.rotate : null;

    // ---- commands that are being applied ----

    public virtual void processLocalPick(GameAction action)
    {
    }

    public virtual void processLocalRemoveBuild(GameAction action)
    {
    }

    public virtual void processLocalCompleteBuild(GameAction action)
    {
    }

    public virtual void processLocalSpeedUpByPremium(GameAction action)
    {
    }

    public virtual void processLocalSpeedUpBySpeedMixture(GameAction action)
    {
    }

    public virtual void processLocalGetReward(GameAction action)
    {
    }

    /// <summary>The running stage ended. False when there was nothing to do.</summary>
    public virtual bool doTick(GameAction action) => false;
}
