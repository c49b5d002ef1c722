using engine.core.world.camera3d;
using larkmoor.managers.location;

namespace larkmoor.world.useractions;

/// <summary>
/// Places what was bought, or what lay in the shed. The item's prototype hangs over the map; "accept" drops a copy there and, for
/// things that one places in rows, offers the next place.
/// </summary>
public class LarkmoorUserActionBuyTool : PlacingAction
{
    public const int INITIAL_MIN_TILE_CHECK_RADIUS = 1;
    public const int INITIAL_MAX_TILE_CHECK_RADIUS = 10;
    public const float TIME_TO_SHIFT_CAMERA_TO_TOOL = 0.3f;
    public const int X_FIR_LOCATION = 98;
    public const int Y_FIR_LOCATION = 86;
    private const float FOCUS_TIME = 0.5f;
    private const string FENCES = "fences";

    /// <summary>One sees what it would hide for good.</summary>
    private const float SHEER = 0.72f;

    /// <summary>In sizes of the object, when every place around the last one is taken.</summary>
    public static readonly Point DEFAULT_ITEM_AUTO_SHIFT = new(0, 1);

    private Point? _firstBuyItemPos;
    private Point? _secondBuyItemPos;

    /// <summary>The sale was over when the player took it in hand: its window has sold it once more.</summary>
    private bool _isLastChance;

    /// <summary>The last copy is still falling.</summary>
    private bool _isWaitOther;

    private static ShedManager shed => GameContext.gameManager.shedManager!;

    private static IShopItem? offerOf(ObjectBase ghost) => GameContext.gameManager.gameShopManager?.getShopItemByName(ghost.meta.itemName);

    /// <summary>The command that creates the copy, and whose price counts.</summary>
    public virtual string correctAction => Command.CREATE;

    public override void init(ObjectBase? target)
    {
        base.init(target);
        if (this.target is not { isPseudo: false } ghost)
        {
            _manager.setDefaultAction();
            return;
        }
        _isLastChance = offerOf(ghost)?.lastChanceToBuy == true;
        _isMoveCursorSupported = !GameContext.userInputProvider.isTouchSupported;
        prepareWorld(ghost);
        ghost.init(WorldObjectsManager.instance.getNextFreeId());
        ghost.active = true;
        ghost.setRotation(0);
        ghost.setPosition(-1, -1, -1, true);
        _world.addGhostObject(ghost);
        ghost.highlight(HOVER_COLOR);
        _manager.dragDropManager.startDrag(ghost, 0, true, false, false, true);
        goToStart(ghost);
        if (shed.hasObjectInShed(ghost.meta))
            GameContext.framesListener.onUpdate += stopWhenNoneIsLeft;
        focusCameraOnTarget(showTooltip, stopTool, FOCUS_TIME);
    }

    /// <summary>One that still falls can be taken once more. Whoever wants what he has doesn't ask to buy another.</summary>
    private void stopWhenNoneIsLeft(float seconds)
    {
        if (target is { } ghost && !shed.hasObjectInShed(ghost.meta))
            stopTool();
    }

    // ---- where it hangs ----

    private void goToStart(ObjectBase ghost)
    {
        if (_manager.dragDropManager.dragAreaRestricted)
        {
            // The drag found its cell, but no ground yet where no finger has pointed at any.
            ghost.setPosition(ghost.x, ghost.y, _world.map.getMapElevation(ghost.x, ghost.y), liftHeight: ghost.liftOnDragHeight);
            return;
        }
        if (_world.map.getNearestFreePlaceForScreenCenter(ghost, INITIAL_MIN_TILE_CHECK_RADIUS, INITIAL_MAX_TILE_CHECK_RADIUS) is { } free)
        {
            place(free);
            return;
        }
        var (x, _, z) = _world.controller.camera.getCurrentWorldCenterPosition();
        var cell = MapCoordsConverter.fromWorldToMap(
            new Vec3(x - MathF.Ceiling(ghost.fieldWidth * 0.5f), 0, z - MathF.Ceiling(ghost.fieldHeight * 0.5f)));
        var here = GameContext.gameManager.locationManager.currentLocation;
        bool isLost = here.id == LarkmoorGameLocations.FIR_TREE_LOCATION_ID && !here.isInGameRegion(cell.x, cell.y);
        place(isLost ? new Point(X_FIR_LOCATION, Y_FIR_LOCATION) : cell);
    }

    private void place(Point cell)
    {
        target!.setPosition(cell.x, cell.y, _world.map.getMapElevation(cell.x, cell.y));
        target.lift();
        uiOf(target)?.updateBuyTooltipPosition();
    }

    protected override void showTooltip()
    {
        target?.alpha = SHEER;
        showPlace();
        uiOf(target)?.showBuyTooltip(this, rotateObject, onAcceptAction, onCancelAction);
    }

    protected override void hideTooltip() => uiOf(target)?.hideBuyTooltip();

    private void rotateObject() => target?.rotate("");

    private void onCancelAction()
    {
        if (isBaseTutorCompleted)
            stopTool();
    }

    // ---- and what becomes of it ----

    public void onAcceptAction()
    {
        if (target is not { } ghost)
            return;
        if (!checkPositionForPlace())
        {
            refusePlace();
            return;
        }
        if (_isWaitOther)
            return;
        if (!shop.isEnoughToBuy(ghost.meta, correctAction, true, 0, 1))
        {
            stopTool();
            return;
        }
        var meta = ghost.meta;
        long inShed = shed.countObjectInShed(meta.id);
        // A sale may end while one looks for a place.
        if (inShed == 0 && offerOf(ghost) is { shoppable: true, canViewInShopNow: false } offer && !(_isLastChance && offer.lastChanceToBuy))
        {
            ghost.refuse("offerIsOver");
            stopTool();
            return;
        }
        if (inShed == 0 && meta.dependencyObjectType != 0 && !shop.getDependencyObjectStatus(meta))
        {
            stopTool();
            return;
        }
        bool goesOn = inShed == 0 ? canPlaceObjectAgain(meta) : inShed > 1 && meta.multiBuy && !PurchaseLimits.isReachedWithNext(meta);
        placeCopy(ghost, inShed > 0 ? Command.RECEIVE_ITEM_FROM_SHED : correctAction);
        if (goesOn)
            goToNext(ghost);
        else
            stopTool();
    }

    private void placeCopy(ObjectBase ghost, string command)
    {
        _isWaitOther = true;
        ObjectCopies.drop(ghost, copy =>
        {
            ObjectCopies.enqueue(command, copy);
            _isWaitOther = false;
        });
    }

    private bool canPlaceObjectAgain(ItemMeta meta) =>
        meta.multiBuy && !PurchaseLimits.isReachedWithNext(meta) && PurchaseLimits.keepsItsPrice(meta, correctAction);

    // ---- rows ----

    private void goToNext(ObjectBase ghost)
    {
        if (_manager.dragDropManager.dragAreaRestricted)
            return;
        var at = new Point(ghost.x, ghost.y);
        if (_firstBuyItemPos == null)
        {
            _firstBuyItemPos = at;
            goToNeighbour(ghost);
        }
        else
        {
            _firstBuyItemPos = _secondBuyItemPos ?? _firstBuyItemPos;
            _secondBuyItemPos = at;
            var step = at - _firstBuyItemPos;
            if (Math.Abs(step.x) <= ghost.fieldWidth && Math.Abs(step.y) <= ghost.fieldHeight)
            {
                place(at + step);
            }
            else
            {
                goToNeighbour(ghost);
                (_firstBuyItemPos, _secondBuyItemPos) = (_secondBuyItemPos, null);
            }
        }
        if (isBaseTutorCompleted)
        {
            _world.controller.camera.centerCameraOnObject(
                ghost, TIME_TO_SHIFT_CAMERA_TO_TOOL, () =>
                {
                    uiOf(target)?.updateBuyTooltipPosition();
                    showPlace();
                }, null, CameraDragStrategy.IgnoreDrag);
        }
    }

    private void goToNeighbour(ObjectBase ghost)
    {
        // A new piece of a fence lies along the row, and the next one goes on there.
        if (ghost.meta.shopSubDepartment == FENCES && ghost.rotation % 180 == 0 && _world.map.canPlaceObject(ghost, ghost.x + ghost.fieldWidth, ghost.y))
        {
            place(new Point(ghost.x + ghost.fieldWidth, ghost.y));
            return;
        }
        var shift = new Point(DEFAULT_ITEM_AUTO_SHIFT.x * ghost.fieldWidth, DEFAULT_ITEM_AUTO_SHIFT.y * ghost.fieldHeight);
        place(_world.map.getNeighbourFreePlace(ghost) ?? new Point(ghost.x, ghost.y) + shift);
    }

    protected override void restoreWorldState()
    {
        if (target is not { isPseudo: false } ghost)
            return;
        GameContext.framesListener.onUpdate -= stopWhenNoneIsLeft;
        stopMove();
        hideTooltip();
        uiOf(ghost)?.hidePointArrow();
        _manager.dragDropManager.stopDrag(false);
        releaseWorld();
        ghost.clearHighlight(HOVER_COLOR);
        ghost.alpha = 1;
        _world.removeGhostObject(ghost);
        ghost.setPosition(-1, -1, -1, true, 0, true);
        ghost.active = false;
    }
}
