/*
 * Builds the schedules between which selectNewSchedule chooses. Each one joins a list of tasks
 * with the conditions that may cut it short: a plain interrupt ends it when the condition appears,
 * one with interruptIfNotTrue when the condition is gone, and so a call that is forgotten also
 * ends the run it started. Several builders clear or set the flags of the other half of the class,
 * so calling one does more than return a schedule.
 */
using engine.core.ai;

namespace larkmoor.businesslogic.ai.charactersai;

// What there is to do for a pet.
public sealed partial class PetAi
{
    private const string SHAKE = "specialIdle1";
    private const int AT_HOME = 3;
    private const int LONG_REST = 7;

    /// <summary>One for all pets, so that no two do the same at the same time.</summary>
    private static Random random => GameRoot.current.random;

    /// <summary>
    /// Common last step of the builders. Interrupts of the interruptIfNotTrue kind are added by the
    /// caller afterwards.
    /// </summary>
    private static AiSchedule schedule(AiContext context, PetAnimalBase pet, IEnumerable<AiTask> tasks, params string[] interrupts)
    {
        var made = new AiCharacterSchedule(context, pet);
        made.addTasks(tasks);
        made.addInterrupts(interrupts);
        return made;
    }

    private static AiCharacterPlayAnimation play(string clip, int repeat = 1, string? noInterrupt = null) => new(clip, 0, repeat, noInterrupt);

    private static List<(int x, int y, int distance)> reachableCells(PetAnimalBase pet) =>
        GameContext.world.map.findContinuousPassableCellsInARadius(pet, pet.meta.movementsRadius);

    /// <summary>
    /// Needs at least one cell, because the index would be out of range on an empty list. Callers
    /// check the count first.
    /// </summary>
    private static Point anyOf(List<(int x, int y, int distance)> cells)
    {
        var (x, y, _) = cells[random.Next(cells.Count)];
        return new Point(x, y);
    }

    /// <summary>Something is about to land on its head.</summary>
    private static AiSchedule createAwaySchedule(AiContext context, PetAnimalBase pet)
    {
        // With no cell in reach the schedule has no task, just its interrupts.
        var cells = reachableCells(pet);
        return schedule(
            context, pet, cells.Count == 0 ? [] : [new AiTaskGoToPosition(anyOf(cells), ignoreObstaclesAtPosition: true, run: true)],
            CONDITION_STATE_CHANGED, CONDITION_IN_DRAG, ON_DRAG_COLLIDE);
    }

    private AiSchedule createGoToPetHouseSchedule(AiContext context, PetAnimalBase pet, PetHouseBase house)
    {
        var tasks = new List<AiTask>();
        // One step at a time: while the whistle holds, selectNewSchedule comes back here and finds
        // the pet further on. First it runs to the house, then it moves to a free place beside it
        // if its own is taken, and then it rests or strolls. Sitting down leaves _callPets up, so
        // the pet stays until the call runs out, while the hungry and the strolling branch drop
        // it.
        if (!pet.isNeighbourToObject(house))
        {
            tasks.Add(new AiTaskGoToObject(house, true, true));
            // The call to clear something is given up for the whistle. Its condition is an
            // interrupt of this schedule and would stop the run home right away.
            _callPetsGoToPick = false;
        }
        else if (roomBeside(house, pet) is { } room)
            tasks.Add(new AiTaskGoToPosition(room));
        else if (pet.isHUNGRY)
            _callPets = false;
        else if (random.NextDouble() > 0.5)
            tasks.AddRange(play(AnimationNames.SIT_DOWN, noInterrupt: AnimationNames.SIT_RELAX), play(AnimationNames.SIT_RELAX, LONG_REST));
        else
        {
            tasks.Add(new AiTaskWander(AT_HOME));
            // The repeat count is a draw below 1 times 3.1, cut to a whole number: 0.2 gives 0,
            // 0.5 gives 1, 0.9 gives 2, and 3 comes only from about 0.968 upwards.
            if (random.NextDouble() < 0.3)
                tasks.AddRange(play(AnimationNames.IDLE_SPECIAL, (int)(random.NextDouble() * 3.1)), new AiTaskWander(AT_HOME));
            if (random.NextDouble() < 0.2)
                tasks.AddRange(play(AnimationNames.IDLE_SPECIAL), play(AnimationNames.IDLE_SPECIAL), new AiTaskWander(AT_HOME));
            tasks.AddRange(new AiTaskWander(AT_HOME), play(AnimationNames.IDLE));
            _callPets = false;
        }
        var made = schedule(context, pet, tasks, CONDITION_STATE_CHANGED, CONDITION_IN_DRAG, CONDITION_GO_TO_PICK);
        // Ends the schedule once the condition is no longer raised, for example when the call runs
        // out or the house itself is picked up.
        made.addInterrupts([CONDITION_GO_HOME], interruptIfNotTrue: true);
        return made;
    }

    /// <summary>
    /// Whoever is called runs to the nearest corner, and so do all others. Where somebody sits, or is about to, there is no room for a
    /// second one, who moves up: to the nearest free place, beside the thing if he was called to one.
    /// </summary>
    private static Point? roomBeside(ObjectBase? thing, PetAnimalBase pet)
    {
        // Counts the places where the other pets rest or are heading, not just the cells they are
        // on now, so two pets on their way don't settle on the same one.
        var taken = GameContext.world.objects.getAllByClass(typeof(PetAnimalBase)).OfType<PetAnimalBase>().Where(other => other != pet).Select(other => other.restingPlace).ToList();
        // Cells are searched only on a conflict. To test a cell, a copy of the pet's footprint is
        // moved there and checked for touching the thing, so the size of both counts.
        return !taken.Contains(pet.restingPlace) ? null : reachableCells(pet)
            .Where(cell => thing == null || (pet.footprint with { x = cell.x, y = cell.y }).isNeighbourTo(thing.footprint))
            .Select(cell => new Point(cell.x, cell.y)).FirstOrDefault(cell => !taken.Contains(cell));
    }

    private static AiSchedule createMoveUpSchedule(AiContext context, PetAnimalBase pet, Point room) =>
        schedule(context, pet, [new AiTaskGoToPosition(room)], CONDITION_GO_HOME, CONDITION_STATE_CHANGED, CONDITION_IN_DRAG, ON_DRAG_COLLIDE, CONDITION_GO_TO_PICK);

    /// <summary>Without anything left to clear there the call is forgotten.</summary>
    private AiSchedule createGoToPickSchedule(AiContext context, PetAnimalBase pet)
    {
        // The pattern matches null as well as a destroyed object. With the flag down the condition
        // is no longer raised, and the interruptIfNotTrue below ends the schedule.
        if (_petPickObject is not { destroyed: false })
            (_callPetsGoToPick, _petPickObject) = (false, null);
        // Kept apart from the field, which a new call can change during the run. Called to A and
        // then to B, the pet still clears A on arrival, and the flag stays up for B.
        var wild = _petPickObject;
        var made = schedule(
            context, pet, [new AiTaskGoToObject(wild, true, true, onArrived)], CONDITION_GO_HOME, CONDITION_STATE_CHANGED, CONDITION_IN_DRAG);
        made.addInterrupts([CONDITION_GO_TO_PICK], interruptIfNotTrue: true);
        return made;

        void onArrived()
        {
            wild?.petPick(pet);
            _callPetsGoToPick = _petPickObject != wild; // it may have been called on meanwhile
        }
    }

    /// <param name="withSave">It looks for a new home, and the server hears of it.</param>
    private AiSchedule createWanderSchedule(AiContext context, PetAnimalBase pet, bool withSave)
    {
        // Cleared here because selectNewSchedule returns before its own reset when the pet
        // wanders.
        someThingDragged = false;
        var tasks = new List<AiTask>();
        if (isCompletedAnimDragStart)
        {
            // Set while the pet was carried. The first schedule after it is put down uses it up,
            // so it shakes once.
            isCompletedAnimDragStart = false;
            tasks.Add(play(SHAKE));
        }
        else if (prevStateWait && pet.isWALKING && has(pet, AnimationNames.EAT))
        {
            // The meal is shown once after waiting has turned into walking, and only by a pet that
            // has the clip.
            prevStateWait = false;
            tasks.AddRange(play(AnimationNames.EAT), play(SHAKE, 2));
        }
        // About 30 in 100 draws give the special idle, 40 sitting down and 30 searching: 0.3 is
        // still idle, 0.5 sits, 0.7 searches.
        switch (random.NextDouble())
        {
            case <= 0.3: tasks.Add(play(AnimationNames.IDLE_SPECIAL, 3)); break;
            case < 0.7: tasks.AddRange(play(AnimationNames.SIT_DOWN, noInterrupt: AnimationNames.SIT_RELAX), play(AnimationNames.SIT_RELAX, 4)); break;
            default: tasks.Add(play(AnimationNames.ANIMAL_SEARCH, 3)); break;
        }
        // A single cell gives no choice of where to go, so the pet stays. Otherwise it runs in
        // about one of five cases and walks in the rest.
        if (reachableCells(pet) is { Count: > 1 } cells)
            tasks.Add(new AiTaskGoToPosition(anyOf(cells), ignoreObstaclesAtPosition: true, run: random.NextDouble() <= 0.2, withSave));
        return schedule(
            context, pet, tasks, CONDITION_GO_HOME, CONDITION_STATE_CHANGED, CONDITION_IN_DRAG, ON_DRAG_COLLIDE, CONDITION_GO_TO_PICK);
    }

    private AiSchedule createIdleSchedule(AiContext context, PetAnimalBase pet)
    {
        if (pet.isInDrag)
        {
            // Remembered for the moment it is put down, when the next wander or idle schedule
            // starts with a shake.
            isCompletedAnimDragStart = true;
            var carried = schedule(context, pet, [play(AnimationNames.IDLE, AnimationPlayer.TAKE_FROM_CONFIG)]);
            // The only interrupt while it is carried, so calls and food have to wait until it is
            // let go.
            carried.addInterrupts([CONDITION_IN_DRAG], interruptIfNotTrue: true);
            return carried;
        }
        var tasks = new List<AiTask>();
        if (isCompletedAnimDragStart)
        {
            isCompletedAnimDragStart = false;
            tasks.Add(play(SHAKE));
        }
        // A hungry pet without the clip for lying down falls back to the special idle.
        bool liesDown = pet.isHUNGRY && has(pet, AnimationNames.LAY_START);
        if (liesDown)
            tasks.AddRange(
                play(AnimationNames.LAY_START, noInterrupt: AnimationNames.LAY_DOWN), play(AnimationNames.LAY_DOWN, AnimationPlayer.TAKE_FROM_CONFIG));
        else
            tasks.Add(play(AnimationNames.IDLE_SPECIAL, AnimationPlayer.REPEAT_INFINITE));
        var made = schedule(context, pet, tasks, CONDITION_IN_DRAG, CONDITION_GO_HOME, CONDITION_STATE_CHANGED, ON_DRAG_COLLIDE, CONDITION_GO_TO_PICK);
        // Something dragged may have cost it its home, and selectNewSchedule lets a hungry pet
        // wander then. So it has to wake for this while lying down.
        if (liesDown)
            made.addInterrupts([SOME_THING_DRAGGED]);
        return made;
    }

    /// <summary>
    /// Without a model or an animation player the chain gives null, which is not equal to true, so
    /// the clip counts as missing.
    /// </summary>
    private static bool has(PetAnimalBase pet, string clip) => pet.model?.AnimationPlayer?.hasAnimation(clip) == true;
}
