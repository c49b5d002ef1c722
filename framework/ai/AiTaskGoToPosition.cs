/*
 * Sends a character to a tile and is finished once the way point is reached, or at once if there
 * is no tile. Each run only checks on the walk; its end comes back through onWayPoint, which may
 * also queue a move command.
 */
namespace engine.core.ai;

/// <summary>To a tile.</summary>
/// <param name="savePosToServer">The character lives there from then on.</param>
public sealed class AiTaskGoToPosition(Point? wayPoint, bool ignoreObstaclesAtPosition = false, bool run = false, bool savePosToServer = false) : WalkTask(run)
{
    private readonly Point? _currentWayPoint = wayPoint;
    private readonly bool _ignoreObstaclesAtPosition = ignoreObstaclesAtPosition;
    private readonly bool _savePosToServer = savePosToServer;

    public override bool execute(AiContext context)
    {
        if (_currentWayPoint is null || _wayPointReached)
            return true;
        // A walk is begun only if the character stands still or is heading elsewhere; otherwise
        // each run would start the same walk afresh.
        if (!character.isMoving || !DistanceHelper.closePositions(character.destination, _currentWayPoint))
            walk(context);
        return false;
    }

    protected override void walk(AiContext context) => walkTo(_currentWayPoint!, _ignoreObstaclesAtPosition);

    protected override void onWayPoint(bool success, int x, int y)
    {
        base.onWayPoint(success, x, y);
        // Only a walk that succeeded, to a tile where the character can be placed, is queued as a
        // MOVE.
        if (_savePosToServer && success && GameContext.world.map.canPlaceObject(character, x, y))
            GameContext.gameManager.gameActionProcessor.actionsQueue.enqueueActionWithObject(Command.MOVE, ObjectBase.getMoveAction(character), character);
    }
}
