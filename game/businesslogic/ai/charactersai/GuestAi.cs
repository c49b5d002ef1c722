/*
 * Picks what a guest does next and, after leave() has been called, walks him to the gate and
 * reports that he is gone. A schedule that doesn't answer a greeting is filled by
 * goAboutHisBusiness: with a gate set it holds the walk and the Farewell, otherwise somethingElse
 * draws one idea at random. The leaves condition is an interrupt of the second kind alone, so a
 * departure under way is not cut short by its own condition.
 */
using engine.core.ai;
using larkmoor.businesslogic.guests.controllers;

namespace larkmoor.businesslogic.ai.charactersai;

/// <summary>How a guest spends his visit: with what he likes, with pets and people, and with nothing at all. He never does the same twice in a row.</summary>
/// <param name="likes">Things of the farm and what he does there: <c>{ "at": "well", "does": "hammering", "tool": "hammer", "times": 4 }</c></param>
public sealed class GuestAi(StoryGuest guest, Json likes) : FriendAi(guest)
{
    private const string CONDITION_LEAVES = "leaves";
    private const int STROLL = 9;

    private readonly Json _likes = likes;
    /// <summary>
    /// Null until he is told to leave. The first gate is kept, while a later call still replaces
    /// the callback. It is not unset afterwards, so a greeting on the way out just delays him: the
    /// next schedule leads to the gate again.
    /// </summary>
    private Point? _gate;
    private Action? _onGone;
    /// <summary>
    /// Key of the idea drawn last, null before the first one.
    /// </summary>
    private object? _last;

    /// <param name="gate">Where he goes.</param>
    public void leave(Point gate, Action onGone) => (_gate, _onGone) = (_gate ?? gate, onGone);

    protected override void gatherConditions(AiContext context)
    {
        base.gatherConditions(context);
        if (_gate != null)
            context.conditions.Add(CONDITION_LEAVES);
    }

    protected override void goAboutHisBusiness(AiSchedule schedule)
    {
        if (_gate is { } gate)
        {
            // Ends a walk that is still under way before the one to the gate is queued.
            stand();
            schedule.addTasks([new AiTaskGoToPosition(gate, true), new Farewell(_onGone!)]);
        }
        else
        {
            schedule.addTasks(somethingElse());
            schedule.addInterrupts([CONDITION_LEAVES]);
        }
    }

    // ---- what there is to do ----

    private List<AiTask> somethingElse()
    {
        // Each idea pairs a key with a function, so the tasks, and the random picks inside them,
        // are made for the drawn idea alone.
        var ideas = new List<(object about, Func<List<AiTask>> tasks)>();
        foreach (var like in _likes)
        {
            // A like counts while at least one such thing stands on open land. Which of them he
            // visits is drawn later, when the idea is carried out.
            if (GameContext.world.objects.getObjectsByItemName(like.getText("at")).FindAll(static thing => thing.isOnOpenLand) is { Count: > 0 } there)
                ideas.Add((like.getText("at"), () => visit(there[GameRoot.current.random.Next(there.Count)], play(like.getText("does"), like.getInt("times", 2)), like.getTextOrNull("tool"))));
        }
        if (GameContext.world.objects.getAllByClass(typeof(PetAnimalBase)) is { Count: > 0 } pets)
            ideas.Add((typeof(PetAnimalBase), () => visit(pets[GameRoot.current.random.Next(pets.Count)], play(CharacterAnimations.GROOM, 2))));
        if (AvatarManager.instance.currentAvatar is { } farmer)
            ideas.Add((farmer, () => visit(farmer, play(CharacterAnimations.LIKE))));
        // The key is the type and not the person, so after one guest a visit to a different guest
        // still counts as the same thing.
        if (GuestManager.instance.guests.FirstOrDefault(guest => guest != friend) is { } other)
            ideas.Add((typeof(StoryGuest), () => [.. visit(other, play(AnimationNames.IDLE, 1)), play(CharacterAnimations.LIKE), play(AnimationNames.IDLE, 2)]));
        ideas.Add((AnimationNames.SIT_DOWN, () => [.. stroll(), play(AnimationNames.SIT_DOWN), play(AnimationNames.SIT_RELAX, 4)]));
        ideas.Add((AnimationNames.IDLE, () => [.. stroll(), play(AnimationNames.IDLE, 2)]));
        // Sitting and idling are added unconditionally under separate keys, so one of them
        // survives and the draw below has something to pick. Keys are compared by value: after a
        // visit to the "well", every like with "well" is out for one turn.
        ideas.RemoveAll(idea => Equals(idea.about, _last));
        var (about, tasks) = ideas[GameRoot.current.random.Next(ideas.Count)];
        _last = about;
        return tasks();
    }

    private static List<AiTask> visit(ObjectBase obj, AiTask does, string? tool = null) => [new AiTaskGoToObject(obj, true, run: false), new Turn(obj, tool), does];

    /// <summary>
    /// Without a passable cell in the radius the list is empty, and he sits or idles where he
    /// stands.
    /// </summary>
    private List<AiTask> stroll() => GameContext.world.map.findContinuousPassableCellsInARadius(friend, STROLL) is { Count: > 0 } cells && cells[GameRoot.current.random.Next(cells.Count)] is var (x, y, _)
        ? [new AiTaskGoToPosition(new Point(x, y))]
        : [];

    private sealed class Farewell(Action onGone) : AiCharacterTask
    {
        public override bool execute(AiContext context)
        {
            onGone();
            return true;
        }
    }
}
