using engine.core.gameobject.display;
using engine.core.miniField;
using engine.core.rules.puzzles;
using engine.core.ui.controls;

namespace engine.core.gameobject.core;

/// <summary>A piece on the field of a puzzle: an item like those on the map, but drawn as a picture in a cell.</summary>
public class MiniObjectBase : ObjectTypeBase
{
    public static readonly string INFO_META_TYPE_ID_ATTR = MiniObjectState.INFO_META_TYPE_ID_ATTR;
    public static readonly string X_COORD_SHORT_NANE = MiniObjectState.X_COORD_SHORT_NANE, Y_COORD_SHORT_NANE = MiniObjectState.Y_COORD_SHORT_NANE;

    public const string IMAGE_HOVER_OUTLINE_COLOR = "#F7994077";
    private const float HOVER_OUTLINE = 2;

    protected ImageItem? _image;

    public MiniObjectBase(int typeId) : base(typeId)
    {
    }

    /// <summary>Its place on the field is that of its cell.</summary>
    public IZephObject? view { get; protected set; }
    public MiniFieldManager fieldManager { get; private set; } = null!;
    public MiniObjectUI? miniObjectUI { get; protected set; }
    public MiniObjectState miniObjectState { get; private set; } = new();

    /// <summary>Its view lies on the field.</summary>
    public bool isInWorld { get; set; }

    /// <summary>The address of its picture.</summary>
    public string? spriteId { get; protected set; }
    public bool destroyed { get; protected set; }

    /// <summary>Whether the puzzle may take it away, and move it.</summary>
    public bool canDestroy { get; set; } = true;
    public bool canAnimated { get; set; } = true;

    /// <summary>Puzzles whose pieces know more have a class of their own for it.</summary>
    public virtual Type stateType => typeof(MiniObjectState);

    // ---- its cell: the one to which it moves, while it does ----

    public int x { get => xAnimNew != -1 ? xAnimNew : miniObjectState.x; set => miniObjectState.x = value; }
    public int y { get => yAnimNew != -1 ? yAnimNew : miniObjectState.y; set => miniObjectState.y = value; }
    public int xAnimNew { get => miniObjectState.xAnimNew; set => miniObjectState.xAnimNew = value; }
    public int yAnimNew { get => miniObjectState.yAnimNew; set => miniObjectState.yAnimNew = value; }
    public int objectDBID { get => miniObjectState.objectDBID; set => miniObjectState.objectDBID = value; }

    /// <summary>As the rules see it.</summary>
    public BoardPiece toPiece() => new(objectDBID, typeId, x, y)
    {
        bonus = miniObjectState.bonusItem?.id ?? 0, isUniversal = miniObjectState.universalBall, flicker = miniObjectState.flickeringBall?.id ?? 0,
    };

    public void init(MiniFieldManager miniFieldManager)
    {
        view = GameContext.gameObjectProvider.createUIEmpty($"MiniObjectBaseRoot_{typeId}");
        fieldManager = miniFieldManager;
        miniObjectUI = new MiniObjectUI(this);
        if (Activator.CreateInstance(stateType) is MiniObjectState state)
            miniObjectState = state;
    }

    public virtual void loadObjectInfo(Json jsonData)
    {
        loadPosition(jsonData.getInt(X_COORD_SHORT_NANE), jsonData.getInt(Y_COORD_SHORT_NANE));
        miniObjectState.loadState(jsonData);
        setState(0);
    }

    /// <summary>Its picture may be another one in another state.</summary>
    public void setState(int newState)
    {
        if (newState == state)
            return;
        setStateInternal(newState);
        loadImage();
    }

    public void updateAll() => loadImage();
    public void updateStatus() => loadImage();

    // ---- where it stands ----

    public virtual void loadPosition(int x, int y)
    {
        setPosition(x, y);
        miniObjectUI?.update();
    }

    public virtual void setPosition(int x, int y)
    {
        if (x == miniObjectState.x && y == miniObjectState.y)
            return;
        (miniObjectState.x, miniObjectState.y) = (x, y);
        view?.setPosition(fieldManager.cellWidth * x, -(fieldManager.cellHeight * y), 0);
    }

    /// <summary>Goes to the cell that it is about to take.</summary>
    /// <param name="onComplete">For pieces that take their time.</param>
    public virtual void playMoveAnimation(Action? onComplete)
    {
        setPosition(x, y);
        xAnimNew = yAnimNew = -1;
    }

    // ---- its looks ----

    public virtual bool selected
    {
        get => miniObjectUI?.selected == true;
        set => miniObjectUI?.selected = value;
    }

    public bool freezed
    {
        get => miniObjectUI?.freezed == true;
        set => miniObjectUI?.freezed = value;
    }

    public virtual bool highlight
    {
        set
        {
            if (value)
                _image?.addOutline(IMAGE_HOVER_OUTLINE_COLOR, HOVER_OUTLINE, HOVER_OUTLINE);
            else
                _image?.clearOutline();
        }
    }

    public virtual void loadImage()
    {
        spriteId = GameContext.gameManager.abtestManager?.iconName(meta) ?? ResourcePaths.getItemBundleSpecificUrl(meta.iconName);
        _image = ImageItem.CreateIfNeedAndOldDestroy(
            _image, spriteId, fieldManager.cellIconWidth, fieldManager.cellIconHeight, view, onSuccess: onImageLoaded, onError: onError);
    }

    public virtual void onImageLoaded(ImageItem imageItem)
    {
    }

    protected static void onError(string msgError) => Log.e("mini game icon not loaded " + msgError, LogTag._);

    /// <summary>Points at itself, for a player who looks for it.</summary>
    public void showTip(Action? onComplete) => GameContext.animationFactory.getAnimation(AnimationFactory.TYPE_TIP_SHOW).start(view!, onComplete);

    // ---- what the pointer does ----

    public virtual void playClickAnimation()
    {
    }

    public virtual void executeSmartAction()
    {
    }

    public virtual void destroy()
    {
        if (destroyed)
            return;
        destroyed = true;
        leave();
        _image?.destroy(false);
        _image = null;
        view?.destroy();
        view = null;
    }

    /// <summary>Takes it off the field, without the marks that lay on it.</summary>
    protected void leave()
    {
        highlight = selected = freezed = false;
        miniObjectUI?.destroy();
        miniObjectUI = null;
        fieldManager.removeObjectFromField(this);
        isInWorld = false;
    }
}
