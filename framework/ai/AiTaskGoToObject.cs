/*
 * Walks a character up to an object and is finished once the way point is reached or the two are
 * neighbours. Until then each run goes through the base class's execute, and the end of a walk
 * comes back through onWayPoint.
 */
namespace engine.core.ai;

/// <summary>Up to an object.</summary>
public sealed class AiTaskGoToObject(ObjectBase? obj, bool ignoreObstaclesAtPosition, bool run, Action? onMoveToTargetComplete = null) : WalkTask(run)
{
    private readonly ObjectBase? _obj = obj;
    private readonly bool _ignoreObstaclesAtPosition = ignoreObstaclesAtPosition;

    public Action? onMoveToTargetComplete { get; } = onMoveToTargetComplete;

    public override bool execute(AiContext context)
    {
        if (_obj == null)
            return false;
        if (!_wayPointReached && !character.isNeighbourToObject(_obj))
            return base.execute(context);
        // The schedule asks finished tasks again in every run, so only the first run that finds
        // the character beside the object may call back. If it is still moving, the call is left
        // to onWayPoint.
        bool isNews = !_wayPointReached;
        _wayPointReached = true;
        if (isNews && !character.isMoving)
            onMoveToTargetComplete?.Invoke();
        return true;
    }

    protected override void walk(AiContext context)
    {
        chooseSpeed();
        character.moveToTarget(_obj!, onWayPoint, _ignoreObstaclesAtPosition);
    }

    protected override void onWayPoint(bool success, int x, int y)
    {
        base.onWayPoint(success, x, y);
        if (success)
            onMoveToTargetComplete?.Invoke(); // who was stopped on the way has nothing to do there
    }
}
