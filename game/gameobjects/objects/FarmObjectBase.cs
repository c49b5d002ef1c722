using engine.core;
using engine.core.actionProcessor;
using engine.core.actionProcessor.actions.bases;
using engine.core.gameobject.core;
using engine.core.rewardmanager;
using engine.core.rules.cycle;
using engine.core.sound;
using engine.core.tasks;
using engine.core.utils;

namespace larkmoor.gameobjects.objects;

/// <summary>
/// What grows, gives and grows again. The turns themselves are the rules that the server follows too; here they are
/// applied to the object, and each class adds only how it looks.
/// </summary>
public abstract class FarmObjectBase(int typeId) : ObjectBase(typeId)
{
    protected FarmObject self => new(meta, state, extraIntData, timerForNextTick is { isUndefined: false } ? millisecondsToFinish / 1000.0 : null);

    private static bool isAway => GameContext.gameManager.locationManager?.currentLocation?.id is not (null or 0);
    private FarmCycle cycle => FarmCycle.of(meta)!;

    public override bool canSell => base.canSell && FarmCycle.mayBeSold(self);
    public override bool canMove => base.canMove && FarmCycle.mayBeMoved(self);

    // ---- the player's hand ----

    public override void executeSmartAction(ParametersCollection? parameters = null)
    {
        if (isPickable && !inProcessRemoving)
            enqueue(Command.PICK, ("icd", typeId));
    }

    /// <summary>A tap does something in this state.</summary>
    protected abstract bool isPickable { get; }

    public override void processLocalPick(GameAction action)
    {
        var asked = new FarmCommand(action.name, number(action, "plantID"), number(action, "chops"));
        apply(action, inProcessRemoving ? null : cycle.pick(FarmFacts.instance, self, asked));
    }

    public override void processLocalSpeedUpByPremium(GameAction action) => speedUp(action);
    public override void processLocalSpeedUpBySpeedMixture(GameAction action) => speedUp(action);

    private void speedUp(GameAction action) => apply(action, cycle.speedUp(FarmFacts.instance, self, new FarmCommand(action.name)));

    /// <summary>The costs come first: what can't be paid changes nothing.</summary>
    private void apply(GameAction action, Outcome? outcome)
    {
        if (outcome == null)
        {
            action.skip();
            return;
        }
        var rewards = GameContext.gameManager.rewardManager;
        rewards.processOutcome(outcome, action);
        if (getAvatarSound(action) is { } sound)
            GameContext.sound?.playSoundOnObject(this, sound);
        if (outcome.chops > 0)
            action.urlVars["chops"] = outcome.chops.ToString();
        become(outcome);
        if (!outcome.isGone)
            return;
        replaceSelfOrRemove(action);
        if (outcome.chops > 0 && isAway)
            action.events.Add(new TaskEvent("remove", itemName, state, 1));
        rewards.processLists(outcome.collectAfter, action);
    }

    public override bool doTick(GameAction action)
    {
        timerForNextTick?.reset();
        if (cycle.tick(FarmFacts.instance, self) is not { } ended)
            return true;
        become(ended);
        if (ended.isGone)
            replaceSelfOrRemove(action);
        return true;
    }

    private void become(Outcome outcome)
    {
        extraIntData = outcome.extra;
        updateTick(outcome.time);
        setState(outcome.state);
    }

    private static int number(GameAction action, string name) => int.TryParse(action.urlVars[name], out int value) ? value : 0;

    // ---- the avatar's part ----

    public override bool isMoveCommandForObject(GameAction action) => meta.needAvatarAnimationToPick && base.isMoveCommandForObject(action);
    public override CharacterAnimations? getAvatarAnimation(GameAction action) => meta.needAvatarAnimationToPick ? base.getAvatarAnimation(action) : null;

    protected static SoundEntity? harvest => Sounds.getByName("harvest");
    protected static SoundEntity? seed => Sounds.getByName("object_seed");

    /// <summary>"decor/bench/" for "bench_2r90": each family of models has a folder.</summary>
    protected static string folder(string above, string name) => name == "" ? "" : $"{above}/{name}/";
}
