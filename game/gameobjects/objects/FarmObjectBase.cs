using engine.core.managers.cheats;
using engine.core.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;
using engine.core.ui.controls.objectbasetooltips.statictooltips.iconstooltip;
using larkmoor.gameobjects.abilities;

namespace larkmoor.gameobjects.objects;

/// <summary>
/// What grows, gives and grows again. The turns themselves are the rules that the server follows too; here they are
/// applied to the object, and each class adds only how it looks.
/// </summary>
public abstract class FarmObjectBase(int typeId) : ObjectBase(typeId), IGrows
{
    private const float FALL = 84;
    private const float FALL_TIME = 0.45f;
    private const float SWAY = 12;
    private const float SWAY_TIME = 0.8f;

    public Growth growth => field ??= new(this, leave);

    protected static bool isAway => GameContext.gameManager.locationManager?.currentLocation?.id is not (null or 0);
    private static RewardManager rewards => GameContext.gameManager.rewardManager;

    public override bool canSell => base.canSell && (growth.maySell || CheatManager.isMakingMaps);
    public override bool canMove => base.canMove && (growth.mayMove || CheatManager.isMakingMaps);

    // ---- the player's hand ----

    public override void executeSmartAction(ParametersCollection? parameters = null)
    {
        if (isReady && !inProcessRemoving)
            enqueuePick();
    }

    /// <summary>A tap does something in this state.</summary>
    public abstract override bool isReady { get; }

    /// <summary>Another tap while the farmer is on his way asks for nothing, so nothing is missing for it.</summary>
    protected void enqueuePick(params ReadOnlySpan<(string name, object value)> parameters)
    {
        if (objectActionStatus(queue, Command.PICK) && growth.canAfford(parameters))
            enqueue(Command.PICK, parameters);
    }

    public override void processLocalPick(GameAction action) => growth.pick(action);

    public override void processLocalSpeedUpByPremium(GameAction action) => growth.speedUpByPremium(action);

    public override void processLocalSpeedUpBySpeedMixture(GameAction action) => growth.speedUpByItem(action);

    public override int getSpeedUpPremiumCost() => growth.speedUpCost;

    public override bool doTick(GameAction action)
    {
        growth.tick(action);
        return true;
    }

    /// <summary>It has given all that it had.</summary>
    protected virtual void leave(GameAction action)
    {
        playSound(model?.meta["sounds"].getTextOrNull("leave"));
        replaceSelfOrRemove(action);
    }

    /// <summary>What is tall and slender gives way to a blow and comes back. The last one finds it at its furthest, and it falls from there.</summary>
    public override void onBlow(GameAction action)
    {
        base.onBlow(action);
        lean(action, SWAY_TIME, part => SWAY * MathF.Sin(MathF.PI * part));
    }

    /// <summary>It tips over while it fades, away from who has felled it.</summary>
    protected void fall(GameAction action) => lean(action, Math.Min(FALL_TIME, removeFadeoutTime), part => SWAY + (FALL - SWAY) * part * part);

    private void lean(GameAction action, float seconds, Func<float, float> angleAt)
    {
        if (action.avatar?.view is not { } feller || view == null || model is not { } leaning || !leaning.meta.getBool("falls"))
            return;
        var (x, _, z) = view.globalToLocal(feller.getWorldPosition());
        bool isAlongX = Math.Abs(x) > Math.Abs(z);
        float side = Math.Sign(isAlongX ? x : -z);
        ZephTween.killAllOf(leaning);
        ZephTween.to(
            leaning,
            tween =>
            {
                float angle = side * angleAt(Math.Min(tween.percentage, 1));
                if (model == leaning) // another one may have it by now
                    leaning.view.setRotation(isAlongX ? 0 : angle, 0, isAlongX ? angle : 0);
            },
            seconds);
    }

    // ---- the farmer's part ----

    /// <summary>How he lends a hand in this state.</summary>
    protected virtual FarmerWork picking => default;

    protected static CharacterAnimations sowing => new("seed", "grain_bag");
    protected static SoundEntity? harvest => Sounds.getByName("harvest");
    protected static SoundEntity? seed => Sounds.getByName("object_seed");

    public override bool isMoveCommandForObject(GameAction action) => meta.needAvatarAnimationToPick && base.isMoveCommandForObject(action);
    protected override FarmerWork? workFor(GameAction action) => action.name == Command.PICK ? picking : null;

    public override CharacterAnimations? getAvatarAnimation(GameAction action) => isMoveCommandForObject(action) ? base.getAvatarAnimation(action) : null;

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
    protected static ObjectBaseClickTooltipDescriptor offer(
        string? icon, bool withQuantity, ObjectBaseClickTooltipIndicatorDescriptor? indicator = null, long quantity = 1) =>
        new([choice(icon, obj => obj.executeSmartAction(), quantity, withQuantity)], indicator);

    /// <summary>A running stage that brings a product, with how many there were so far.</summary>
    protected ObjectBaseClickTooltipDescriptor getCountedSpeedUpTooltip(ItemMeta? product, int count, int total)
    {
        var shown = product ?? getRewardDefaultMeta();
        return getSpeedUpClickTooltipDescriptor(timeForCurrentState / 1000, $"{shown?.description} ({count}/{total})", shown?.iconName);
    }

    /// <summary>The bubble that tells what the object wants or has. A friend's objects keep that to themselves, and what goes has no more to say.</summary>
    protected ObjectBaseTooltipIconsDescriptor? bubble(ItemMeta? item, ObjectBaseIconsTooltipType type, bool isFrozen = true, string text = "") =>
        isOwnFarm && !inProcessRemoving && item != null ? new([new TooltipItemInfo(item, text, this)], isFrozen, type) : null;

    public override void executeTooltipAction(TooltipItemInfo item) => executeSmartAction();

    /// <summary>"animals/hen/": each family of models has a folder.</summary>
    protected static string folder(string above, string name) => name == "" ? "" : $"{above}/{name}/";
}
