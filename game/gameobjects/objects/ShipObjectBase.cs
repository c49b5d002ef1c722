/*
 * Moves a ship to and from its pier, point by point. startDock and startSailAway fetch the route
 * for pierID and give it to sail; startMoving puts the ship on the first point or turns it there,
 * and moveOneStep is called again at the end of each tween until the path is used up. stopMove
 * then ends the voyage, and onMoveComplete calls the handler of the boats controller. The tiles x
 * and y jump ahead as a step begins, while _tweenCoords and _tweenRotation carry the view after
 * them.
 */
using engine.core.world.display.render;
using engine.core.world.display.visualEffects;
using larkmoor.businesslogic.shipment.controllers;

namespace larkmoor.gameobjects.objects;

/// <summary>
/// A merchant ship. It sails along the fairway of its pier, lies there while its order waits, and leaves by the same way. Where it is
/// on the map it is at once; only its view travels.
/// </summary>
public partial class ShipObjectBase(int typeId) : ObjectBase(typeId)
{
    private const string PIRATE_SHIP = "buildings/pirate_ship/pirate_ship";

    /// <summary>Of a turn on the spot, for a ship that leaves by the way it came.</summary>
    private const float TURN_TIME = 7;

    /// <summary>
    /// Also the key under which ZephTween knows both the turn and the steps: killAllOf with it
    /// stops either.
    /// </summary>
    private readonly Vec2 _tweenCoords = new(0, 0);
    private readonly Vec2 _tweenRotation = new(0, 0);

    private bool _capturedByPirates;
    private List<TraderBoatMovePoint>? _path;
    private int _currentStep;
    private TraderBoatMovePoint _currentDestination;
    private Action? _onMoveCompleteHandler;

    /// <summary>Seconds for a step from one point to the next.</summary>
    public float speed = 20;

    /// <summary>
    /// Picks the row of the route tables, so it has to be set before the ship docks, leaves, is
    /// placed at its berth or is captured.
    /// </summary>
    public int pierID { get; set; }
    public bool isMoving { get; private set; }

    private static TradersBoatsController bay => ShipmentManager.instance.boatsController;
    private static WorldMap map => GameContext.world.map;

    // ---- what is seen of it ----

    public override string model3dName => _capturedByPirates ? PIRATE_SHIP : base.model3dName;
    public override string model3dPath => _capturedByPirates ? "" : base.model3dPath;
    public override int merge => MergeType.NONE;
    public override bool hasGrass => false;
    public override bool hasDirt => false;
    public override bool hasShadow => false;
    public override int selectionRotation => (int)(view?.rotationY ?? 0);
    public override void setRotation(int degrees) => setRotationUnsafe(degrees);

    // It takes the same tiles whichever way it lies.
    public override int fieldWidth => baseWidth;
    public override int fieldHeight => baseHeight;

    public override void executeSmartAction(ParametersCollection? parameters = null)
    {
        if (!isMoving)
            bay.openOrder(this);
    }

    // ---- setting out ----

    public void startDock() => sail(getDockPoints(), bay.onShipDockComplete);
    public void startSailAway() => sail(getSailAwayPoints(), bay.onShipSailAwayComplete);

    private void sail(List<TraderBoatMovePoint> path, Action onComplete)
    {
        (_path, _onMoveCompleteHandler) = (path, onComplete);
        startMoving();
    }

    /// <summary>
    /// For a ship that is already in: it goes to the last dock point without a tween, and the
    /// controller isn't told.
    /// </summary>
    public void setStaticPosition()
    {
        var berth = getDockPoints()[^1];
        setPosition(berth.x, berth.y, 0, true);
        correctRotation(berth);
    }

    public void correctRotation(TraderBoatMovePoint point) => setRotationUnsafe(point.rotation);

    public void startMoving()
    {
        // Nothing to sail, or already at the end: whoever waits for the handler must still hear of
        // it, so this counts as a success.
        if (_path is not { Count: > 0 } path || (path[^1].x == x && path[^1].y == y))
        {
            stopMove(true);
            return;
        }
        isMoving = true;
        _currentStep = 0;
        _currentDestination = path[0];
        bool isHere = x == path[0].x && y == path[0].y;
        if (!isHere)
            setPosition(path[0].x, path[0].y, 0, true);
        // After stop() the last step may still be running. Its end calls moveOneStep, which goes
        // on with point 1 of the new path, so no second tween is begun here.
        if (!ZephTween.isTweening(_tweenCoords))
        {
            // It lay the other way round: everybody on the quay has time to wave.
            if (isHere && Math.Abs(turnTo(path[0].rotation)) > 1)
                turn(path[0], moveOneStep);
            else
            {
                correctRotation(path[0]);
                moveOneStep();
            }
        }
        setSails();
    }

    private void setSails()
    {
        playObjectEffect(VisualEffectNames.MOVE);
        model?.AnimationPlayer?.loop(VisualEffectNames.MOVE);
    }

    /// <summary>The shorter way round, in degrees.</summary>
    private float turnTo(int rotation) => ((rotation - (view?.rotationY ?? rotation)) % 360 + 540) % 360 - 180;

    private void turn(TraderBoatMovePoint point, Action then)
    {
        // From 350 to 10 turnTo gives 200 - 180 = 20, so the tween runs up to 370 and
        // correctRotation then sets the plain 10.
        float from = view?.rotationY ?? point.rotation, by = turnTo(point.rotation);
        ZephTween.to(_tweenCoords, tween =>
        {
            view?.rotationY = tween.getTweenValue(from, from + by, ZephTween.EaseType.easeInOutQuad);
            updateOverlay();
        }, TURN_TIME, () =>
        {
            correctRotation(point);
            then();
        });
    }

    // ---- step by step ----

    public void moveOneStep()
    {
        _currentStep++;
        if (_path == null || _currentStep >= _path.Count)
        {
            stopMove(_path != null);
            return;
        }
        _currentDestination = _path[_currentStep];
        var to = _currentDestination;
        var ease = (ZephTween.EaseType)to.animType;
        (_tweenCoords.x, _tweenCoords.y, _tweenRotation.y) = (x, y, view?.rotationY ?? rotation);
        float fromX = x, fromY = y, fromRotation = _tweenRotation.y;
        // Taken off before x and y change and put back after, so the map doesn't hold it while its
        // tiles change.
        map.removeObject(this);
        (x, y, z) = (to.x, to.y, map.getTotalElevation(to.x, to.y));
        map.placeObject(this);
        ZephTween.to(_tweenCoords, tween =>
        {
            (_tweenCoords.x, _tweenCoords.y) = (tween.getTweenValue(fromX, to.x, ease), tween.getTweenValue(fromY, to.y, ease));
            // Runs straight from one number to the other, not the shorter way as turnTo does. The
            // routes therefore write -40 and not 320 after a 0.
            _tweenRotation.y = fromRotation == to.rotation ? fromRotation : tween.getTweenValue(fromRotation, to.rotation, ease);
            putView();
        }, speed, moveOneStep);
    }

    private void putView()
    {
        // The coordinates are those of a corner; half the field size brings the view to the
        // middle.
        view?.setPosition(_tweenCoords.x + fieldWidth * 0.5f, map.getTotalElevation((int)_tweenCoords.x, (int)_tweenCoords.y), _tweenCoords.y + fieldHeight * 0.5f);
        view?.setRotation(0, _tweenRotation.y, 0);
        updateOverlay();
    }

    private void updateOverlay()
    {
        objectUIMade?.updateSelection();
        objectUIMade?.updatePointArrowPosition();
    }

    // ---- stopping ----

    public void stopMove(bool success)
    {
        isMoving = false;
        ZephTween.killAllOf(_tweenCoords);
        onMoveComplete(success);
    }

    public void onMoveComplete(bool success)
    {
        if (_onMoveCompleteHandler is not { } handler)
            return;
        // Cleared before the call, so it runs once, and a voyage begun inside it keeps its own
        // handler.
        _onMoveCompleteHandler = null;
        removeEffect(VisualEffectNames.MOVE);
        handler();
        if (!destroyed)
            playCurrentStateAnimation();
    }

    /// <summary>It ends the step that it has begun.</summary>
    public void stop()
    {
        if (!isMoving)
            return;
        isMoving = false;
        onMoveComplete(false);
        // Without a path the running step is the last one: moveOneStep finds null at its end.
        _path = null;
    }

    public void forceStop()
    {
        ZephTween.killAllOf(_tweenCoords);
        _path = null;
        // x and y are already the end of the step under way, so the view jumps forward to it, not
        // back.
        setPosition(x, y, map.getTotalElevation(x, y), true);
        isMoving = false;
        if (!destroyed)
            onMoveComplete(false);
    }

    /// <summary>
    /// Drops the handler uncalled: the controller hears nothing from a ship that is cleaned up.
    /// </summary>
    public override void cleanUp()
    {
        ZephTween.killAllOf(_tweenCoords);
        (_path, _onMoveCompleteHandler, isMoving) = (null, null, false);
        base.cleanUp();
    }

    // ---- pirates ----

    /// <summary>From now on it is their ship, and sails as they do.</summary>
    public bool capturedByPirates
    {
        get => _capturedByPirates;
        set
        {
            _capturedByPirates = value;
            if (!value)
                return;
            // Subscribed before updateStatus, so a load that ends at once is noticed too. The ship
            // stays inactive until onCaptured.
            onModelLoaded += onCaptured;
            active = false;
            updateStatus();
            VisualEffectManager.instance.playEffectAtObject(VisualEffects.DUST, this);
            GameContext.sound?.playSound(Sounds.shipmentPiratesShot);
        }
    }

    private void onCaptured(ObjectBase _)
    {
        // Once only, or a later load of the model could put a resting ship back to the start of
        // its route.
        onModelLoaded -= onCaptured;
        // It may have set sail while its new look was on the way.
        if (isMoving)
            setSails();
        else
        {
            var start = piratesAwayPoints[pierID][0];
            setPosition(start.x, start.y, 0, true);
            correctRotation(start);
        }
        active = true;
    }
}
