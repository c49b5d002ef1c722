namespace engine.core.ai;

/// <summary>A walk to somewhere. It is finished when the character is there, or as near as he gets.</summary>
/// <param name="run">Otherwise he takes his time.</param>
public abstract class WalkTask(bool run) : AiCharacterTask
{
    private readonly bool _run = run;

    protected bool _wayPointReached { get; set; }

    public override bool execute(AiContext context)
    {
        if (_wayPointReached)
            return true;
        if (!character.isMoving)
            walk(context);
        return false;
    }

    /// <summary>Sets out.</summary>
    protected abstract void walk(AiContext context);

    protected void walkTo(Point place, bool ignoreObjectAtPosition = false)
    {
        chooseSpeed();
        if (!character.moveToPosition(place.x, place.y, onWayPoint, ignoreObjectAtPosition))
            _wayPointReached = true; // he stands beside what has taken the place
    }

    protected void chooseSpeed() => character.speed = _run ? character.runSpeed : character.walkSpeed;

    protected virtual void onWayPoint(bool success, int x, int y) => _wayPointReached = true;
}
