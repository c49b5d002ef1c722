/*
 * Walks a character to one place from the run's list. The first execute picks the place, keeps it
 * in the task and publishes it through context.global; later calls skip the choice and let
 * WalkTask call walk whenever the character stands still before arrival. A missing or empty list
 * ends the task at once.
 */
using engine.core.managers.random;

namespace engine.core.ai;

/// <summary>To one of the places that the run lists as "waypoints". Which one, the AI finds as "currentWayPoint".</summary>
public sealed class AiTaskGoToWayPoint(WayPointTraversalMode wayPointTraversalMode, bool run) : WalkTask(run)
{
    public const string WAY_POINTS = "waypoints";
    public const string CURRENT_WAY_POINT = "currentWayPoint";

    private const int MANY = 9999;

    private readonly WayPointTraversalMode _wayPointTraversalMode = wayPointTraversalMode;
    private Point? _currentWayPoint;

    public override bool execute(AiContext context)
    {
        if (_currentWayPoint is null)
        {
            // With all places taken one stays where one is.
            if (getNextWayPoint() is not { } next)
                return true;
            _currentWayPoint = next;
            context.global[CURRENT_WAY_POINT] = next;
        }
        return base.execute(context);
    }

    protected override void walk(AiContext context)
    {
        var place = _currentWayPoint!;
        walkTo(GameContext.world.map.getFreePosAroundPoint(place.x, place.y, character) ?? place);
    }

    private Point? getNextWayPoint()
    {
        if (_schedule?.context.local.GetValueOrDefault(WAY_POINTS) is not List<Point> { Count: > 0 } places)
            return null;
        // The draw is scaled to a whole number and wrapped into the list: 0.5 gives 4999, and with
        // 3 places 4999 % 3 picks index 1.
        return _wayPointTraversalMode == WayPointTraversalMode.Nearest
            ? DistanceHelper.getClosestPoint(new Point(character.x, character.y), places)
            : places[(int)(RandomManager.instance.getUnsafeRandom() * MANY) % places.Count];
    }
}
