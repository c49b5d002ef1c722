using engine.core.ai;
using engine.core.gameobject.core;
using engine.core.gameobject.objects;
using larkmoor.businesslogic.avatar.controllers;
using larkmoor.businesslogic.guests.controllers;
using larkmoor.gameobjects.objects;

namespace larkmoor.businesslogic.ai.charactersai;

/// <summary>How a guest spends his visit: with what he likes, with pets and people, and with nothing at all. He never does the same twice in a row.</summary>
/// <param name="likes">Things of the farm and what he does there: <c>{ "at": "well", "does": "hammering", "tool": "hammer", "times": 4 }</c></param>
public sealed class GuestAi(StoryGuest guest, Json likes) : CharacterAi(guest)
{
    public const float THINKS_EVERY = 0.25f;

    private const string CONDITION_GREETED = "greeted";
    private const string CONDITION_LEAVES = "leaves";
    private const int STROLL = 9;

    private readonly StoryGuest _guest = guest;
    private readonly Json _likes = likes;
    private bool _isGreeted;
    private Point? _gate;
    private Action? _onGone;
    private object? _last;

    /// <summary>Somebody waves to him.</summary>
    public void greet() => _isGreeted = true;

    /// <param name="gate">Where he goes.</param>
    public void leave(Point gate, Action onGone) => (_gate, _onGone) = (_gate ?? gate, onGone);

    protected override void gatherConditions(AiContext context)
    {
        if (_isGreeted)
            context.conditions.Add(CONDITION_GREETED);
        if (_gate != null)
            context.conditions.Add(CONDITION_LEAVES);
    }

    protected override AiSchedule? selectNewSchedule(AiContext context)
    {
        if (_guest is not { loaded: true, model.AnimationPlayer: not null })
            return null;
        var made = new AiCharacterSchedule(context, _guest);
        if (_isGreeted)
        {
            _isGreeted = false;
            stand();
            made.addTasks([new Turn(null), play(GameRoot.current.random.Next(2) == 0 ? CharacterAnimations.LIKE : AnimationNames.IDLE_SPECIAL), play(AnimationNames.IDLE)]);
        }
        else if (_gate is { } gate)
        {
            stand();
            made.addTasks([new AiTaskGoToPosition(gate, true), new Farewell(_onGone!)]);
            made.addInterrupts([CONDITION_GREETED]);
        }
        else
        {
            made.addTasks(somethingElse());
            made.addInterrupts([CONDITION_GREETED, CONDITION_LEAVES]);
        }
        return made;
    }

    private void stand()
    {
        if (_guest.isMoving)
            _guest.stop();
    }

    // ---- what there is to do ----

    private static AiCharacterPlayAnimation play(string clip, int times = 1) => new(clip, repeat: times);

    private List<AiTask> somethingElse()
    {
        var ideas = new List<(object about, Func<List<AiTask>> tasks)>();
        foreach (var like in _likes)
        {
            if (GameContext.world.objects.getObjectsByItemName(like.getText("at")) is { Count: > 0 } there)
                ideas.Add((like.getText("at"), () => visit(there[GameRoot.current.random.Next(there.Count)], play(like.getText("does"), like.getInt("times", 2)), like.getTextOrNull("tool"))));
        }
        if (GameContext.world.objects.getAllByClass(typeof(PetAnimalBase)) is { Count: > 0 } pets)
            ideas.Add((typeof(PetAnimalBase), () => visit(pets[GameRoot.current.random.Next(pets.Count)], play(CharacterAnimations.GROOM, 2))));
        if (AvatarManager.instance.currentAvatar is { } farmer)
            ideas.Add((farmer, () => visit(farmer, play(CharacterAnimations.LIKE))));
        if (GuestManager.instance.guests.FirstOrDefault(other => other != _guest) is { } friend)
            ideas.Add((typeof(StoryGuest), () => [.. visit(friend, play(AnimationNames.IDLE, 1)), play(CharacterAnimations.LIKE), play(AnimationNames.IDLE, 2)]));
        ideas.Add((AnimationNames.SIT_DOWN, () => [.. stroll(), play(AnimationNames.SIT_DOWN), play(AnimationNames.SIT_RELAX, 4)]));
        ideas.Add((AnimationNames.IDLE, () => [.. stroll(), play(AnimationNames.IDLE, 2)]));
        ideas.RemoveAll(idea => Equals(idea.about, _last));
        var (about, tasks) = ideas[GameRoot.current.random.Next(ideas.Count)];
        _last = about;
        return tasks();
    }

    private static List<AiTask> visit(ObjectBase obj, AiTask does, string? tool = null) => [new AiTaskGoToObject(obj, true, run: false), new Turn(obj, tool), does];

    private List<AiTask> stroll() => GameContext.world.map.findContinuousPassableCellsInARadius(_guest, STROLL) is { Count: > 0 } cells && cells[GameRoot.current.random.Next(cells.Count)] is var (x, y, _)
        ? [new AiTaskGoToPosition(new Point(x, y))]
        : [];

    /// <summary>Towards something, or towards the player, with what is needed there.</summary>
    private sealed class Turn(ObjectBase? target, string? tool = null) : AiCharacterTask
    {
        private bool _isDone;

        public override bool execute(AiContext context)
        {
            if (_isDone || character.isMoving)
                return _isDone;
            character.setTool(tool);
            if (target == null)
                character.faceToCamera();
            else
                character.lookAtTarget(target);
            return _isDone = true;
        }
    }

    private sealed class Farewell(Action onGone) : AiCharacterTask
    {
        public override bool execute(AiContext context)
        {
            onGone();
            return true;
        }
    }
}
