using engine.core.rules.cycle;
using engine.core.sound;
using engine.core.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;
using engine.core.ui.controls.objectbasetooltips.statictooltips.iconstooltip;
using engine.core.world.display.visualEffects;
using larkmoor.gameobjects.display;

namespace larkmoor.gameobjects.objects;

/// <summary>
/// What grows, gives and grows again. The turns themselves are the rules that the server follows too; here they are
/// applied to the object, and each class adds only how it looks.
/// </summary>
public abstract class FarmObjectBase(int typeId) : ObjectBase(typeId)
{
    protected static bool isAway => GameContext.gameManager.locationManager?.currentLocation?.id is not (null or 0);
    private static RewardManager rewards => GameContext.gameManager.rewardManager;
    private FarmCycle cycle => FarmCycle.of(meta)!;

    public override bool canSell => base.canSell && FarmCycle.mayBeSold(self);
    public override bool canMove => base.canMove && FarmCycle.mayBeMoved(self);

    // ---- the player's hand ----

    public override void executeSmartAction(ParametersCollection? parameters = null)
    {
        if (isPickable && !inProcessRemoving)
            enqueuePick();
    }

    /// <summary>A tap does something in this state.</summary>
    protected abstract bool isPickable { get; }

    /// <summary>What is missing the player hears at once, and not when the farmer has walked there in vain.</summary>
    protected void enqueuePick(params ReadOnlySpan<(string name, object value)> parameters)
    {
        var asked = new URLVariables();
        foreach (var (name, value) in parameters)
            asked[name] = $"{value}";
        // Others that wait for the farmer have a claim to what there is.
        var before = queue.getCommandsByName(Command.PICK).Select(action => (action.target as FarmObjectBase)?.picked(action.urlVars));
        var missing = rewards.findShortages([.. before.Append(picked(asked)).OfType<Outcome>()]);
        if (missing.Count > 0)
            GameContext.enoughResourceInfoHelper?.showResourceMessage(missing, this);
        else
            enqueue(Command.PICK, parameters);
    }

    private Outcome? picked(URLVariables asked) => inProcessRemoving
        ? null
        : cycle.pick(FarmFacts.instance, self, new FarmCommand(Command.PICK, number(asked, "plantID"), number(asked, "chops")));

    public override void processLocalPick(GameAction action) => apply(action, picked(action.urlVars));

    private Outcome? endOfStage(string command) => cycle.speedUp(FarmFacts.instance, self, new FarmCommand(command));

    /// <summary>Whoever sent the command has told the player already what is missing.</summary>
    public override void processLocalSpeedUpByPremium(GameAction action)
    {
        var outcome = endOfStage(action.name);
        apply(action, outcome?.price > rewards.getUserResource(getSpeedUpPremiumMeta()!) ? null : outcome);
    }

    public override void processLocalSpeedUpBySpeedMixture(GameAction action)
    {
        var outcome = endOfStage(action.name);
        var missing = outcome?.collect.SelectMany(list => rewards.collectAllRequirements(list.root, list.key, state: list.state).errors).ToList();
        if (missing is { Count: > 0 })
        {
            GameContext.enoughResourceInfoHelper?.showResourceMessage(missing, this);
            outcome = null;
        }
        apply(action, outcome);
    }

    public override int getSpeedUpPremiumCost() => (int?)endOfStage(Command.SPEED_UP_BY_PREMIUM_CURRENCY)?.price ?? 0;

    /// <summary>The costs come first: what can't be paid changes nothing.</summary>
    private void apply(GameAction action, Outcome? outcome)
    {
        if (outcome == null)
        {
            action.skip();
            return;
        }
        rewards.processOutcome(outcome, action);
        if (action.name == Command.PICK)
            playObjectEffect(VisualEffectNames.PICK);
        if (getAvatarSound(action) is { } sound)
            GameContext.sound?.playSoundOnObject(this, sound);
        if (outcome.chops > 0)
            action.urlVars["chops"] = outcome.chops.ToString();
        become(outcome);
        if (!outcome.isGone)
            return;
        leave(action);
        rewards.processLists(outcome.collectAfter, action);
    }

    /// <summary>It has given all that it had.</summary>
    protected virtual void leave(GameAction action) => replaceSelfOrRemove(action);

    public override bool doTick(GameAction action)
    {
        timerForNextTick?.reset();
        if (cycle.tick(FarmFacts.instance, self) is not { } ended)
            return true;
        become(ended);
        if (ended.isGone)
            leave(action);
        return true;
    }

    private void become(Outcome outcome)
    {
        extraIntData = outcome.extra;
        updateTick(outcome.time);
        setState(outcome.state);
    }

    private static int number(URLVariables parameters, string name) => int.TryParse(parameters[name], out int value) ? value : 0;

    // ---- the avatar's part ----

    /// <summary>How he lends a hand in this state; without a way of its own he simply works.</summary>
    protected virtual CharacterAnimations? pickAnimation => null;

    /// <summary>Seconds that it takes him.</summary>
    protected virtual float pickTime => 0;
    protected virtual SoundEntity? pickSound => null;

    protected static CharacterAnimations sowing => new("seed", "grain_bag");
    protected static SoundEntity? harvest => Sounds.getByName("harvest");
    protected static SoundEntity? seed => Sounds.getByName("object_seed");

    public override bool isMoveCommandForObject(GameAction action) => meta.needAvatarAnimationToPick && base.isMoveCommandForObject(action);
    public override CharacterAnimations? getAvatarAnimation(GameAction action) =>
        isMoveCommandForObject(action) ? pickAnimation ?? base.getAvatarAnimation(action) : null;
    public override float getAvatarTimeForAction(GameAction action) => action.name == Command.PICK ? pickTime : 0;
    public override SoundEntity? getAvatarSound(GameAction? action) => action?.name == Command.PICK ? pickSound : null;

    // ---- its price ----

    /// <summary>Where the money that a new one cost rises from it; nowhere at 0.</summary>
    protected virtual float priceHeight => 0;

    public override void processCreateSelf(GameAction action, ParametersCollection? parameters = null)
    {
        base.processCreateSelf(action, parameters);
        if (priceHeight == 0)
            return;
        var anchor = getDropAnchor();
        dropRewardObject(
            action.rewards, anchor.getFloat("x", 0.6f), anchor.getFloat("y", priceHeight), DropParams.DropIconType.icon2dType4,
            DropParams.DropIconType.icon3dTypeUndefined);
    }

    // ---- what it says and offers ----

    protected static string clickFor(string deed) => StringHelper.TryFormat(GameContext.text["clickFor"], GameContext.text[deed]);

    protected string timeLeft => Date.getFormattedTimeTickString(secondsToFinish, DateFormattedTimeType.DEFAULT);

    /// <summary>What a state gives when the player's hand comes; none when that is no product.</summary>
    protected static ItemMeta? productOf(ItemMeta meta, int state) =>
        rewards.collectAllRequirements(meta.dropRoot(state), Command.PICK, state: state).getFirstProductReward()?.meta;

    /// <summary>The one thing that can be done now.</summary>
    protected static ObjectBaseClickTooltipDescriptor offer(string? icon, bool withQuantity, ObjectBaseClickTooltipIndicatorDescriptor? indicator = null) =>
        new([choice(icon, obj => obj.executeSmartAction(), withQuantity: withQuantity)], indicator);

    /// <summary>A running stage that brings a product, with how many there were so far.</summary>
    protected ObjectBaseClickTooltipDescriptor getCountedSpeedUpTooltip(ItemMeta? product, int count, int total)
    {
        var shown = product ?? getRewardDefaultMeta();
        return getSpeedUpClickTooltipDescriptor(timeForCurrentState / 1000, $"{shown?.description} ({count}/{total})", shown?.iconName);
    }

    /// <summary>The bubble that tells what the object wants or has. A friend's objects keep that to themselves, and what goes has no more to say.</summary>
    protected ObjectBaseTooltipIconsDescriptor? bubble(ItemMeta? item, ObjectBaseIconsTooltipType type, bool isFrozen = true, string text = "") =>
        isOwnFarm && !inProcessRemoving && item != null ? new([new TooltipItemInfo(item, text, this)], isFrozen, type) : null;

    protected void refreshIconsTooltip() => (objectUIMade as LarkmoorGameObjectUI)?.refreshIconsTooltip();
    protected void showIconsTooltip() => (objectUI as LarkmoorGameObjectUI)?.showIconsTooltip(null);

    public override void executeTooltipAction(TooltipItemInfo item) => executeSmartAction();

    /// <summary>"decor/bench/" for "bench_2r90": each family of models has a folder.</summary>
    protected static string folder(string above, string name) => name == "" ? "" : $"{above}/{name}/";
}
