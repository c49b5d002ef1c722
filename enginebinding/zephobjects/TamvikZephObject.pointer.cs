/*
 * Passes pointer and wheel events from the engine's node on to the game's listeners. The first
 * pointer listener builds one dispatcher and the first scroll listener another, so an object
 * nobody listens to has neither. Listeners are kept in private delegates, which the internal
 * handlers call after checking mouseEnabled. Enter and exit also share currentInMouseOver, by
 * which fixOnMouseOut finds the relatives that still have to hear that the pointer left.
 */
using engine.core.ui.controls.popuptext;

namespace tamvikwrapper.zephobjects;

/// <summary>What the pointer does to the object, as the game hears it.</summary>
public abstract partial class TamvikZephObject
{
    private PointerEventsDispatcher? _pointerEventsDispatcher;
    private ScrollEventDispatcher? _scrollEventDispatcher;

    /// <summary>An object that is hidden is left once.</summary>
    private bool _outDispatchedOnDeactivate;

    private Action<IZephObject, float, float>? _onMouseClick;
    private Action<IZephObject>? _onMouseOver;
    private Action<IZephObject>? _onMouseOut;
    private Action<IZephObject, float, float>? _onMouseDown;
    private Action<IZephObject, float, float>? _onMouseUp;
    private Action<float>? _onScroll;

    public override event Action<IZephObject, float, float>? onMouseClick
    {
        add
        {
            // Has to come first: it builds the dispatcher that hearClicks is called on, and with
            // the field still null the first listener's request would be skipped silently.
            subscribe(ref _onMouseClick, value);
            _pointerEventsDispatcher?.hearClicks();
        }
        remove => _onMouseClick -= value;
    }

    public override event Action<IZephObject>? onMouseOver { add => subscribe(ref _onMouseOver, value); remove => _onMouseOver -= value; }
    public override event Action<IZephObject>? onMouseOut { add => subscribe(ref _onMouseOut, value); remove => _onMouseOut -= value; }

    public override event Action<IZephObject, float, float>? onMouseDown
    {
        add
        {
            subscribe(ref _onMouseDown, value);
            _pointerEventsDispatcher?.hearPresses();
        }
        remove => _onMouseDown -= value;
    }

    public override event Action<IZephObject, float, float>? onMouseUp
    {
        add
        {
            subscribe(ref _onMouseUp, value);
            _pointerEventsDispatcher?.hearPresses();
        }
        remove => _onMouseUp -= value;
    }

    public override event Action<float>? onScroll
    {
        add
        {
            if (_scrollEventDispatcher == null)
            {
                _scrollEventDispatcher = new(node.Pointer);
                _scrollEventDispatcher.onScroll += onScrollInternal;
            }
            _onScroll += value;
        }
        remove => _onScroll -= value;
    }

    /// <summary>Makes the engine tell the object of pointers, from the first listener on.</summary>
    protected virtual void subscribeToPointerEvents()
    {
        // A second dispatcher would leave the first wired to the same handlers but out of reach of
        // Dispose.
        if (_pointerEventsDispatcher != null)
            return;
        _pointerEventsDispatcher = new(node.Pointer);
        _pointerEventsDispatcher.onClick += onMouseClickInternal;
        // The lambda reads _onMouseUp when the event comes, so listeners added after the wiring
        // are heard too.
        _pointerEventsDispatcher.onUp += happened => atPoint(_onMouseUp, happened);
        _pointerEventsDispatcher.onDown += onMouseDownInternal;
        _pointerEventsDispatcher.onEnter += onMouseOverInternal;
        _pointerEventsDispatcher.onExit += _ => onMouseOutInternal(true);
    }

    /// <summary>Tells everything under the pointer, below the object or above it, that the pointer has left.</summary>
    protected void fixOnMouseOut(bool processChilds = true, bool processParent = false)
    {
        // Collected first and told afterwards, because a listener may add or remove children, and
        // changing a list during its foreach throws.
        List<TamvikZephObject>? left = null;
        if (processParent)
        {
            // Climbs by _parent, not parent, so an object hidden under a virtual null parent still
            // reaches its ancestors.
            for (var above = _parent as TamvikZephObject; above != null; above = above._parent as TamvikZephObject)
            {
                if (above.currentInMouseOver)
                    (left ??= []).Add(above);
            }
        }
        if (processChilds)
            gather(childs, ref left);
        if (left == null)
            return;
        foreach (var one in left)
        {
            // A listener called earlier in this loop may have destroyed a later entry.
            if (!one.destroyed)
                one.onMouseOutInternal(false);
        }
    }

    /// <summary>
    /// Adds an object before those below it, and searches below objects that weren't entered as
    /// well. The list is only created at the first hit.
    /// </summary>
    private static void gather(List<IZephObject> among, ref List<TamvikZephObject>? left)
    {
        foreach (var child in among)
        {
            if (child is not TamvikZephObject below)
                continue;
            if (below.currentInMouseOver)
                (left ??= []).Add(below);
            gather(below.childs, ref left);
        }
    }

    private void subscribe<T>(ref T? handlers, T? handler) where T : Delegate
    {
        subscribeToPointerEvents();
        handlers = (T?)Delegate.Combine(handlers, handler);
    }

    /// <summary>
    /// The listeners stay in their delegates; with both fields null, a later subscription builds a
    /// new dispatcher.
    /// </summary>
    private void unsubscribeFromPointerEvents()
    {
        _pointerEventsDispatcher?.Dispose();
        _pointerEventsDispatcher = null;
        _scrollEventDispatcher?.Dispose();
        _scrollEventDispatcher = null;
    }

    private void onMouseClickInternal(PointerEvent happened)
    {
        if (!mouseEnabled)
            return;
        // Runs even when nobody listens for clicks, so popups hear of a click on any enabled
        // object whose dispatcher reports one.
        PopupsInFront.instance.hideForClickOn(this);
        atPoint(_onMouseClick, happened);
    }

    private void onMouseDownInternal(PointerEvent happened)
    {
        if (!mouseEnabled || _onMouseDown == null)
            return;
        atPoint(_onMouseDown, happened);
        // Sent only for an object with a press listener, and after that listener has run.
        GameContext.eventManager?.dispatchOnUiSceneDown();
    }

    private void onMouseOverInternal(PointerEvent happened)
    {
        if (!mouseEnabled || _onMouseOver == null)
            return;
        // Set only where somebody listens for entering. An object with just an exit listener still
        // hears the engine's exit, but fixOnMouseOut passes it by.
        currentInMouseOver = true;
        _outDispatchedOnDeactivate = false; // what is entered can be left again
        _onMouseOver(this);
    }

    /// <param name="traverseParents">The engine reports it: a finger that lifts leaves everything at once.</param>
    private void onMouseOutInternal(bool traverseParents)
    {
        // What was entered is left, whatever has happened to it since.
        if (!mouseEnabled && !currentInMouseOver)
            return;
        // Cleared before any listener runs, so a fixOnMouseOut called from one doesn't collect
        // this object again.
        currentInMouseOver = false;
        if (_onMouseOut == null)
            return;
        // Ancestors are told before the object itself. When fixOnMouseOut made the call,
        // traverseParents is false and nothing more is gathered, so the walk doesn't repeat at
        // each level.
        if (GameContext.userInputProvider?.isTouchSupported == true)
            fixOnMouseOut(processChilds: false, processParent: traverseParents);
        // While inactive, the first exit passes and sets the flag, a second one stops here, and
        // the next entry clears it.
        if (!active)
        {
            if (_outDispatchedOnDeactivate)
                return;
            _outDispatchedOnDeactivate = true;
        }
        _onMouseOut(this);
    }

    private void onScrollInternal(PointerEvent happened)
    {
        if (mouseEnabled)
            _onScroll?.Invoke(happened.Wheel.Y);
    }

    private void atPoint(Action<IZephObject, float, float>? handlers, PointerEvent happened)
    {
        // Presses, releases and clicks all pass here; for releases this is the only check of
        // mouseEnabled.
        if (!mouseEnabled || handlers == null)
            return;
        var point = happened.Local;
        handlers(this, point.X, point.Y);
    }
}
