using engine.core.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;
using engine.core.ui.controls.pointarrow;
using engine.core.world.useractions;

namespace engine.core.gameobject.display;

/// <summary>
/// What hangs over a map object and lies under it: outline, arrow, tooltips. Those that show something are listed, so that
/// they go along when the camera moves; all others cost nothing then.
/// </summary>
public abstract class GameObjectUI(ObjectBase owner)
{
    private const float OUTSIDE = -100_000;

    /// <summary>From the arrow's middle down to the object, in heights of the arrow.</summary>
    private const float TO_OBJECT = 0.9f;

    private sealed class Shown : List<GameObjectUI>;

    private bool _addedForUpdate;
    private PointArrow? _pointArrow;
    private IReadOnlyList<ObjectBase> _before = [];

    private static List<GameObjectUI> _updateList => GameRoot.single<Shown>();

    protected ObjectBase? _gameObject { get; private set; } = owner;

    /// <summary>Made when the object is outlined for the first time.</summary>
    public GameObjectSelection? selection { get; private set; }

    // ---- going along ----

    public static void updateUIItemsPositions()
    {
        for (int i = _updateList.Count - 1; i >= 0; i--)
            _updateList[i].removeThisIfNoUpdates();
    }

    /// <summary>Nothing hangs over the map while the camera flies. When it rests, everything is aligned again.</summary>
    public static void moveAllAway()
    {
        foreach (var overlay in _updateList)
            overlay.moveAway();
    }

    protected virtual void moveAway() => _pointArrow?.view?.y = OUTSIDE;

    protected void addThisToUpdateList()
    {
        if (!_addedForUpdate)
            _updateList.Add(this);
        _addedForUpdate = true;
    }

    /// <summary>Puts everything that is shown back over the object. With nothing left to put there the overlay leaves the list.</summary>
    public void removeThisIfNoUpdates()
    {
        if (_addedForUpdate && !alignAll())
            leaveUpdateList();
    }

    private void leaveUpdateList()
    {
        if (_addedForUpdate)
            _updateList.Remove(this);
        _addedForUpdate = false;
    }

    /// <summary>Whether there was anything to align.</summary>
    protected virtual bool alignAll() => updatePointArrowPosition();

    protected bool canUpdate(IZephObject? element) => element?.parent != null && _gameObject?.view != null;

    // ---- what the game hangs over its objects: one of each kind at most. An update tells whether there was anything to align ----

    /// <param name="userAction">What the player points with; none when the object speaks by itself.</param>
    public abstract void showIconsTooltip(UserActionBase? userAction = null);
    public abstract void hideIconsTooltip();
    public abstract bool updateIconsTooltipPosition();

    /// <summary>What the object wants or gives has changed.</summary>
    public abstract void refreshIconsTooltip();

    public abstract bool isClickTooltipDisplayed { get; }
    public abstract void showClickTooltip(UserActionBase userAction, Action<ObjectBase, ObjectBaseClickTooltipItemInfo> onItemSelected);
    public abstract void hideClickTooltip();
    public abstract bool updateClickTooltipPosition();

    public abstract bool isHoldTooltipDisplayed { get; }
    public abstract void showHoldTooltip(UserActionBase userAction, float holdTime, Action onHoldComplete);
    public abstract void hideHoldTooltip();
    public abstract bool updateHoldTooltipPosition();

    public abstract bool isMoveTooltipDisplayed { get; }
    public abstract void showMoveTooltip(UserActionBase userAction, Action onSendToShed, Action onRotate, Action onAccept, Action onCancel, Action onSell);
    public abstract void hideMoveTooltip();
    public abstract bool updateMoveTooltipPosition();

    public abstract bool isBuyTooltipDisplayed { get; }
    public abstract void showBuyTooltip(UserActionBase userAction, Action onRotate, Action onAccept, Action onCancel);
    public abstract void hideBuyTooltip();
    public abstract bool updateBuyTooltipPosition();

    /// <summary>A hand shows how it is done: from the first button over the object to the object.</summary>
    public abstract void showHandHelpTool(float startShiftX = 0, float startShiftY = 0, float endShiftX = 0, float endShiftY = 0);
    public abstract void hideHandHelpTool();
    public abstract bool isHandHelpToolActive { get; }

    // ---- offers of the shop: the shop itself tells of them, and over the object there is nothing to see ----

    public virtual void showSpecialTooltip(UserActionBase? userAction)
    {
    }

    public virtual void hideSpecialTooltip()
    {
    }

    public virtual bool updateSpecialTooltipPosition() => false;

    // ---- the outline ----

    public virtual bool isSelectionDisplayed => selection != null;

    public virtual void showSelection(uint color)
    {
        if (_gameObject is not { view: not null } || _gameObject.meta.dontShowSelection)
            return;
        selection ??= _gameObject.modelType == ObjectBase.TYPE_2D ? new Game2DObjectSelection(_gameObject) : new Game3DObjectSelection(_gameObject);
        selection.show(color);
    }

    public virtual void hideSelection() => selection?.hide();

    public virtual void updateSelection() => selection?.updatePosition();

    // ---- the arrow ----

    /// <summary>Help means this object: a tap there is for it.</summary>
    public bool isPointedOut => _pointArrow != null;

    /// <summary>What an arrow points at that stands at a place of the screen, or just over it. Who taps there follows the arrow.</summary>
    public static ObjectBase? pointedOutAt(Vec3 pixel) =>
        _updateList.Find(overlay => overlay._pointArrow != null && UIContext.staticsScene.globalToLocal(pixel) is var (x, y, _) && overlay.isOnArrow(x, y, 0))?._gameObject;

    /// <summary>Whether what stands there on the screen would hide the arrow of another object, or what that points at.</summary>
    public bool isBeforeArrow(float x, float y, float size) => _updateList.Exists(other => other != this && other.isOnArrow(x, y, size * 0.5f));

    private bool isOnArrow(float x, float y, float around)
    {
        if (_pointArrow is not { } arrow)
            return false;
        var (width, height) = (arrow.imageSizeWidth * arrow.view.scaleX, arrow.imageSizeHeight * arrow.view.scaleY);
        return Math.Abs(x - arrow.view.x) < width * 0.5f + around
            && y < arrow.view.y + height * 0.5f + around && y > arrow.view.y - height * TO_OBJECT - around;
    }

    /// <summary>The arrow came, or went.</summary>
    protected virtual void onPointedOut()
    {
    }

    /// <summary>Stands above the object as soon as one can see it. What hides the object is glass meanwhile.</summary>
    public void showPointArrow(float shiftX = 0, float shiftY = 0)
    {
        if (_gameObject is not { } obj)
            return;
        _pointArrow ??= new PointArrow();
        _pointArrow.setShift(shiftX, shiftY);
        _pointArrow.show(UIContext.staticsScene);
        addThisToUpdateList();
        whenSeen(
            obj,
            () =>
            {
                if (!updatePointArrowPosition())
                    return;
                letStepBack(GameContext.userInputProvider.getObjectsBefore(obj));
                onPointedOut();
            });
    }

    /// <summary>What hides the object is glass, until it is asked anew or <see cref="endShowingThrough"/>.</summary>
    public void showThrough()
    {
        if (_gameObject is { loaded: true } obj)
            letStepBack(GameContext.userInputProvider.getObjectsBefore(obj));
    }

    public void endShowingThrough() => letStepBack([]);

    private void letStepBack(IReadOnlyList<ObjectBase> before)
    {
        foreach (var former in _before)
            former.stepsBack = false;
        _before = before;
        foreach (var hiding in before)
            hiding.stepsBack = true;
    }

    /// <summary>False when nothing points at the object.</summary>
    public bool updatePointArrowPosition()
    {
        if (_pointArrow == null || _gameObject?.view == null)
            return false;
        if (GameContext.world.controller.camera.zooming)
            _pointArrow.view.y = OUTSIDE; // whoever walks meanwhile doesn't bring it back
        else
            _pointArrow.alignToGameObjectTop(_gameObject!);
        return true;
    }

    /// <summary>It stands back while the player is busy with something else over the object. One that rests comes back by itself.</summary>
    protected void letPointArrowStand(bool value)
    {
        if (_pointArrow?.view.parent != null)
            _pointArrow.visible = value;
    }

    /// <summary>The arrow is out of sight until it is shown again, and a tap there is still for the object.</summary>
    public void restPointArrow()
    {
        _pointArrow?.hide();
        updatePointArrowPosition(); // it has left its layer, and with it its place
    }

    public void hidePointArrow()
    {
        endShowingThrough();
        if (_pointArrow == null)
            return;
        _pointArrow.destroy();
        _pointArrow = null;
        onPointedOut();
    }

    /// <summary>At once, or when the object's model has arrived.</summary>
    protected static void whenSeen(ObjectBase obj, Action step)
    {
        if (obj.loaded)
            step();
        else
            obj.onModelLoaded += onLoaded;

        void onLoaded(ObjectBase loaded)
        {
            obj.onModelLoaded -= onLoaded;
            step();
        }
    }

    /// <summary>The object leaves the map.</summary>
    public virtual void cleanUp()
    {
        hidePointArrow();
        selection?.hide();
        selection = null;
        leaveUpdateList();
        _gameObject = null;
    }
}
