/*
 * Repeats the smart action of one object while the pointer is held on it, with a quantity that
 * grows from 1 to 1000. The constructor remembers the object's state and where the press began;
 * init acts once, locks map dragging and starts the timer whose ticks run addAction. A tick acts,
 * hands over to a new tool of the same kind when the state has changed, or stops the timer until
 * the pointer comes over an object again. Letting go ends the tool, and restoreWorldState gives
 * dragging and the drop layers back.
 */
namespace larkmoor.world.useractions;

/// <summary>Does something to one object for as long as the finger rests on it: at first once in a while, and then in heaps.</summary>
public class LarkmoorUserActionClickerObject(ObjectBase target, string cursorName) : LarkmoorUserActionBase
{
    public const int MAX_QUANTITY_FOR_TICK = 1000;
    public const float TIMER_DELAY_TIME = 0.3f;

    private const string CLICKER = "clicker_object";

    /// <summary>So many pixels a hand may tremble.</summary>
    private const int TREMBLE = 24;

    private readonly ObjectBase _initialObject = target;
    /// <summary>
    /// Taken once, at construction: when the state changes later, isAllowedForAction refuses the
    /// object and addAction has to choose another branch.
    /// </summary>
    private readonly int _initObjState = target.state;
    private readonly string _cursorName = cursorName;
    /// <summary>
    /// The centre of a square, not a circle: from a press at (100, 100), (124, 80) still counts as
    /// on the ring, (125, 100) doesn't.
    /// </summary>
    private readonly (int x, int y) _began = pointer;
    private GameFrameTimer? _actionTimer;
    private float _totalSeconds;
    private int _actionsNumForTick = 1;

    /// <summary>A second finger would take the map along.</summary>
    public override bool allowMultiTouch => false;

    public override void init(ObjectBase? target)
    {
        base.init(target);
        // Calls the base version on purpose, since the override below would also try to start the
        // timer, which is only made further down.
        base.onObjectOver(target);
        addActionCursorRelativeScreen(_cursorName);
        _world.controller.allowMouseOverOut = true;
        uiOf(_initialObject)?.showIconsTooltip(this);
        _world.controller.addAcceptableObjects([_initialObject]);
        _world.controller.isDragEnabled = false;
        UIContext.drop2d.active = World3DLayers.drop.active = false;
        // The first action comes with the press itself, without waiting for the first tick and
        // without a quantity.
        _initialObject.executeSmartAction();
        _actionTimer = new GameFrameTimer(TIMER_DELAY_TIME, 0);
        _actionTimer.onTick += addAction;
        _actionTimer.start();
    }

    public override void cleanUp()
    {
        cleanUpActionTimer();
        base.cleanUp();
    }

    public override bool isAllowedForAction(ObjectBase? obj) =>
        isWithinReach(obj) && obj!.meta.superClass == CLICKER && obj == _initialObject && obj.state == _initObjState && GameSettings.instance.multibuyEnabled;

    private static (int x, int y) pointer => GameContext.userInputProvider is { } input ? (input.mousePositionX, input.mousePositionY) : default;

    /// <summary>The ring that one presses belongs to the object, also where there is only air behind it, as in a scaffold.</summary>
    private bool isOnRing => Math.Max(Math.Abs(pointer.x - _began.x), Math.Abs(pointer.y - _began.y)) <= TREMBLE;

    private static bool isHeld => GameContext.userInputProvider is { isLeftMouseButtonHold: true } or { touchesCount: > 0 };

    /// <summary>The longer it lasts, the more at a time.</summary>
    private void addAction(GameFrameTimer timer)
    {
        if (_actionsNumForTick < MAX_QUANTITY_FOR_TICK)
        {
            _totalSeconds += Math.Max(timer.secondsToFinish, 0);
            // Grows with e^(seconds / 2): 4 counted seconds give 7, 10 give 148, and from about
            // 13.8 on it stays at 1000. The cap is applied before the cast, so the int can't
            // overflow.
            _actionsNumForTick = Math.Max(1, (int)Math.Min(Math.Exp(_totalSeconds * 0.5), MAX_QUANTITY_FOR_TICK));
        }
        // With nothing under the cursor, the hovered object stands in as long as the pointer is on
        // the ring.
        if (_currentOverObject is { } over && (_world.controller.objectUnderCursor ?? (isOnRing ? over : null)) is { } pointed && isAllowedForAction(pointed))
            over.executeSmartAction(new ParametersCollection { ["quantityForTick"] = _actionsNumForTick });
        else if (_initialObject is ClickerObject { destroyed: false, isPreparing: true, hasChopsToRemove: true } && _initialObject.state != _initObjState && isOnRing && isHeld)
            LarkmoorWorldUserActionManager.instance.setClickerObjectAction(_initialObject, _cursorName); // what lay ready is taken, and the hand is still there
        else
            resetTimer();
    }

    private void resetTimer()
    {
        (_totalSeconds, _actionsNumForTick) = (0, 1);
        // Stops but keeps the timer, so onObjectOver can start it again, from a quantity of 1.
        _actionTimer?.stop();
    }

    private void cleanUpActionTimer()
    {
        _actionTimer?.destroy();
        resetTimer();
        _actionTimer = null;
    }

    public override void onObjectOver(ObjectBase? obj)
    {
        base.onObjectOver(obj);
        uiOf(_initialObject)?.showIconsTooltip(this);
        _actionTimer?.start();
    }

    public override void onObjectOut(ObjectBase? obj)
    {
        // A small tremble doesn't count as leaving: selection, icons and count stay as they are.
        if (isOnRing)
            return;
        base.onObjectOut(obj);
        uiOf(_initialObject)?.hideIconsTooltip();
        resetTimer();
    }

    public override void onMouseUp() => clearAction();
    public override void onMismatchedMouseUp() => clearAction();
    public override void onMultitouchEnable() => clearAction();

    private void clearAction()
    {
        uiOf(_initialObject)?.hideIconsTooltip();
        cleanUpActionTimer();
        stopTool();
        // Must follow stopTool, because it looks for the bare-hand tool in currentAction; with any
        // other tool there, nothing is clicked.
        offerAgain();
    }

    /// <summary>Whoever gives one after another needn't ask for each.</summary>
    private void offerAgain()
    {
        if (_initialObject is ClickerObject { destroyed: false, hasChopsToRemove: true } && GameContext.windowsManager.activeWindow is null)
            (LarkmoorWorldUserActionManager.instance.currentAction as LarkmoorUserActionSmart)?.processFakeObjectClick(_initialObject);
    }

    protected override void restoreWorldState()
    {
        base.restoreWorldState();
        _world.controller.isDragEnabled = true;
        UIContext.drop2d.active = World3DLayers.drop.active = true;
        _world.controller.resetAcceptableObjects();
    }
}
