/*
 * Turns a greeting into a short reaction and leaves the rest to the subclass. greet() raises a
 * flag, gatherConditions publishes it as a condition, and a running schedule that lists this
 * condition as an interrupt gives way to selectNewSchedule, which clears the flag and answers.
 * Without a greeting, goAboutHisBusiness fills the schedule with tasks and further interrupts.
 */
using engine.core.ai;

namespace larkmoor.businesslogic.ai.charactersai;

/// <summary>Friends have their own business on the farm, but always time to say hello.</summary>
public abstract class FriendAi(StoryGuest friend) : CharacterAi(friend)
{
    public const float THINKS_EVERY = 0.25f;

    protected const string CONDITION_GREETED = "greeted";

    private bool _isGreeted;

    protected StoryGuest friend { get; } = friend;

    /// <summary>Somebody waves to him.</summary>
    public void greet() => _isGreeted = true;

    protected override void gatherConditions(AiContext context)
    {
        if (_isGreeted)
            context.conditions.Add(CONDITION_GREETED);
    }

    protected override AiSchedule? selectNewSchedule(AiContext context)
    {
        // A schedule plays clips, so nothing is planned until he is loaded and has an animation
        // player. A greeting that comes earlier stays set until then.
        if (friend is not { loaded: true, model.AnimationPlayer: not null })
            return null;
        var made = new AiCharacterSchedule(context, friend);
        if (_isGreeted)
        {
            // Cleared as the answer is built, or the condition would be raised again and the same
            // greeting answered over and over.
            _isGreeted = false;
            stand();
            made.addTasks([new Turn(null), play(GameRoot.current.random.Next(2) == 0 ? CharacterAnimations.LIKE : AnimationNames.IDLE_SPECIAL), play(AnimationNames.IDLE)]);
        }
        else
        {
            made.addInterrupts([CONDITION_GREETED]);
            goAboutHisBusiness(made);
        }
        return made;
    }

    protected abstract void goAboutHisBusiness(AiSchedule schedule);

    protected void stand()
    {
        if (friend.isMoving)
            friend.stop();
    }

    protected static AiCharacterPlayAnimation play(string clip, int times = 1) => new(clip, repeat: times);

    /// <summary>Towards something, or towards the player, with what is needed there.</summary>
    protected sealed class Turn(ObjectBase? target, string? tool = null) : AiCharacterTask
    {
        private bool _isDone;

        public override bool execute(AiContext context)
        {
            // Waits while he still moves. After the turn it just repeats true, so tool and facing
            // are set once per task.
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
}
