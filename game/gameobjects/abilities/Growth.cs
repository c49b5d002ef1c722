using engine.core.rules.cycle;
using engine.core.world.display.visualEffects;

namespace larkmoor.gameobjects.abilities;

/// <summary>
/// What grows, gives and grows again, turn by turn. What comes of a turn say the rules that the server follows too; it is done to the
/// object that holds this.
/// </summary>
/// <param name="owner">What grows.</param>
/// <param name="leave">It has given all that it had.</param>
public sealed class Growth(ObjectBase owner, Action<GameAction> leave)
{
    private static RewardManager rewards => GameContext.gameManager.rewardManager;
    private static ActionsQueue queue => GameContext.gameManager.gameActionProcessor.actionsQueue;
    private FarmCycle? cycle => FarmCycle.of(owner.meta);

    public bool maySell => FarmCycle.mayBeSold(owner.self);
    public bool mayMove => FarmCycle.mayBeMoved(owner.self);

    // ---- the player's hand ----

    /// <summary>Whether a "pick" can be paid. What is missing the player hears at once, and not when the farmer has walked there in vain.</summary>
    public bool canAfford(params ReadOnlySpan<(string name, object value)> parameters)
    {
        var missing = findMissing(parameters);
        if (missing.Count == 0)
            return true;
        var asked = parameters.ToArray();
        missing[0].findAnew = () => findMissing(asked);
        GameContext.enoughResourceInfoHelper?.showResourceMessage(missing, owner);
        return false;
    }

    /// <summary>What a "pick" lacks to be paid.</summary>
    public List<ResourceError> findMissing(params ReadOnlySpan<(string name, object value)> parameters)
    {
        var asked = new URLVariables();
        foreach (var (name, value) in parameters)
            asked[name] = $"{value}";
        // Others that wait for the farmer have a claim to what there is.
        var before = queue.getCommandsByName(Command.PICK).Select(action => (action.target as IGrows)?.growth.picked(action.urlVars));
        return rewards.findShortages([.. before.Append(picked(asked)).OfType<Outcome>()]);
    }

    private Outcome? picked(URLVariables asked) => owner.inProcessRemoving
        ? null
        : cycle?.pick(FarmFacts.instance, owner.self, new FarmCommand(Command.PICK, asked.getInt("plantID"), asked.getInt("chops")));

    /// <returns>False when there was nothing to do; then the command is skipped.</returns>
    public bool pick(GameAction action) => apply(action, picked(action.urlVars));

    // ---- ending a wait ----

    public int speedUpCost => (int?)endOfStage(Command.SPEED_UP_BY_PREMIUM_CURRENCY)?.price ?? 0;

    private Outcome? endOfStage(string command) => cycle?.speedUp(FarmFacts.instance, owner.self, new FarmCommand(command));

    /// <summary>Whoever sent the command has told the player already what is missing.</summary>
    public bool speedUpByPremium(GameAction action)
    {
        var outcome = endOfStage(action.name);
        return apply(action, outcome?.price > rewards.getUserResource(ObjectBase.getSpeedUpPremiumMeta()!) ? null : outcome);
    }

    public bool speedUpByItem(GameAction action)
    {
        var outcome = endOfStage(action.name);
        var missing = outcome?.collect.SelectMany(list => rewards.collectAllRequirements(list.root, list.key, state: list.state).errors).ToList();
        if (missing is { Count: > 0 })
        {
            GameContext.enoughResourceInfoHelper?.showResourceMessage(missing, owner);
            outcome = null;
        }
        return apply(action, outcome);
    }

    // ---- what comes of it ----

    /// <summary>The running stage has ended by itself.</summary>
    public void tick(GameAction action)
    {
        owner.timerForNextTick?.reset();
        if (cycle?.tick(FarmFacts.instance, owner.self) is not { } ended)
            return;
        become(ended);
        if (ended.isGone)
            leave(action);
    }

    /// <summary>The costs come first: what can't be paid changes nothing.</summary>
    /// <returns>False when there was nothing to do; then the command is skipped.</returns>
    public bool apply(GameAction action, Outcome? outcome)
    {
        if (outcome == null)
        {
            action.skip();
            return false;
        }
        rewards.processOutcome(outcome, action);
        if (action.name is Command.PICK or LarkmoorCommand.PET_PICK)
            owner.playObjectEffect(VisualEffectNames.PICK);
        if (owner.getAvatarSound(action) is { } sound)
            GameContext.sound?.playSoundOnObject(owner, sound);
        if (outcome.chops > 0)
            action.urlVars["chops"] = outcome.chops.ToString();
        become(outcome);
        if (!outcome.isGone)
            return true;
        leave(action);
        rewards.processLists(outcome.collectAfter, action);
        return true;
    }

    private void become(Outcome outcome)
    {
        owner.extraIntData = outcome.extra;
        if (!outcome.isStageKept)
            owner.updateTick(outcome.time);
        owner.setState(outcome.state);
    }
}
