using engine.core.gameobject.core;
using engine.core.ui;
using engine.core.utils;

namespace larkmoor.world.useractions;

/// <summary>
/// Lives for one press: what was chosen over an object is done to it and to everything of its kind that the finger then
/// passes, until the finger is lifted.
/// </summary>
public abstract class SwipeAction : LarkmoorUserActionBase
{
    protected readonly HashSet<int> _processObjects = [];
    protected ObjectBase? _initialObject { get; private set; }
    private bool _wasExecutedOnce;

    /// <summary>Does it to an object that is allowed. False when that one couldn't have it after all.</summary>
    protected abstract bool act(ObjectBase obj);

    protected void start(ObjectBase initialObject, string? cursorName)
    {
        _initialObject = initialObject;
        letDragField(false);
        // The bubbles over the field neither catch the finger nor hide from the map that it was lifted.
        UIContext.staticsTooltips.enable = false;
        addActionCursorRelativeScreen(cursorName);
        _world.controller.allowMouseOverOut = true;
        setSelectionFor(initialObject, false, true);
    }

    protected void execute(ObjectBase? obj)
    {
        if (obj == null || _wasStopped || !isAllowedForAction(obj) || !act(obj))
            return;
        if (!_wasExecutedOnce && obj != _initialObject)
            unSetSelectionFor(_initialObject!);
        _wasExecutedOnce = true;
    }

    public override void onObjectOver(ObjectBase? obj)
    {
        base.onObjectOver(obj);
        execute(_currentOverObject);
    }

    public override void onSceneClick(Vec3? clickPosition, ObjectBase? obj)
    {
    }

    // ---- the finger is lifted ----

    public override void onMouseUp()
    {
        if (!_wasExecutedOnce && _initialObject != null)
            onObjectOver(_initialObject);
        stopTool();
    }

    public override void onMismatchedMouseUp() => onMouseUp();

    public override void onMultitouchEnable() => onMouseUp();

    protected override void restoreWorldState()
    {
        _processObjects.Clear();
        removeCursor();
        if (_initialObject == null)
            return;
        UIContext.staticsTooltips.enable = true;
        letDragField(true);
    }
}
