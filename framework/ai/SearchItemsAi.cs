/*
 * Sends a character to a place from a shared list, then has him search or work there with short
 * strolls between. gatherConditions offers the list to the walk task, selectNewSchedule lines up
 * the tasks, and postScheduleThink takes the chosen place off the list and makes it the pivot of
 * the strolls. Without cleanUp at the end, the held place stays lost to the other searchers.
 */
using engine.core.managers.random;

namespace engine.core.ai;

/// <summary>Looks for something, here and there. No two searchers are at one place.</summary>
public class SearchItemsAi(CharacterObjectBase character) : CharacterAi(character)
{
    private const int NEAR = 3;
    private const int STOPS = 5;
    private const float WORKS = 0.1f;

    /// <summary>Where nobody is just now.</summary>
    private sealed class FreePlaces
    {
        public readonly List<Point> _wayPoints = [new(34, 16), new(62, 50), new(55, 6)];
    }

    private Point? _currentWayPoint;

    private static List<Point> _wayPoints => GameRoot.single<FreePlaces>()._wayPoints;

    private bool isNearSpawnPoint => DistanceHelper.getSquareDist(_character.getDefaultPosition2D(), new Vec2(_character.x, _character.y)) <= NEAR;

    protected override void gatherConditions(AiContext context) => context.local[AiTaskGoToWayPoint.WAY_POINTS] = _wayPoints;

    protected override AiSchedule? selectNewSchedule(AiContext context)
    {
        var schedule = new AiCharacterSchedule(context, _character);
        var tasks = new List<AiTask> { new AiTaskGoToWayPoint(isNearSpawnPoint ? WayPointTraversalMode.Random : WayPointTraversalMode.Nearest, run: true) };
        for (int i = 0; i < STOPS; i++)
        {
            // One draw decides both kind and length: 0.05 gives one round of work, 0.5 gives 2.5
            // and so two rounds of search, 0.7 gives 3.1 and so three.
            double luck = RandomManager.instance.getUnsafeRandom();
            tasks.Add(luck < WORKS
                ? new AiCharacterPlayAnimation(CharacterAnimations.WORK, repeat: (int)(2 * luck + 1))
                : new AiCharacterPlayAnimation(CharacterAnimations.SEARCH, repeat: (int)(3 * luck + 1)));
            tasks.Add(new AiTaskWander(NEAR));
        }
        schedule.addTasks(tasks);
        return schedule;
    }

    protected override void postScheduleThink(AiContext context)
    {
        if (context.global.GetValueOrDefault(AiTaskGoToWayPoint.CURRENT_WAY_POINT) is not Point place || place == _currentWayPoint)
            return;
        // The old place goes back before the new one is taken, so a searcher holds one at most.
        giveBack();
        _currentWayPoint = place;
        context.local[AiTaskWander.PIVOT_POINT] = place;
        _wayPoints.Remove(place);
    }

    public override void cleanUp()
    {
        reset();
        giveBack();
    }

    private void giveBack()
    {
        if (_currentWayPoint is { } held)
            _wayPoints.Add(held);
        // Cleared so that a second call cannot add the same place twice.
        _currentWayPoint = null;
    }
}
