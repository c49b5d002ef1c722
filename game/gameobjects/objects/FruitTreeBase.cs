/*
 * Turns a fruit tree's state into what the player sees and can do: model, cursor, tooltip, bubble
 * and the farmer's work. The steps from one state to the next belong to the growth object of the
 * base class, which is also handed leave as its callback. A tap goes through the base's
 * executeSmartAction, which enqueues a pick only while isReady holds. The crops made so far are
 * kept in extraIntData, and the texts count them against meta.harvests.
 */
using engine.core.managers.random;
using engine.core.rules.cycle;
using engine.core.ui.controls.objectbasetooltips;
using engine.core.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;
using engine.core.ui.controls.objectbasetooltips.statictooltips.iconstooltip;
using engine.core.world.display.visualEffects;

namespace larkmoor.gameobjects.objects;

/// <summary>A fruit tree: it wants water before each crop, and after its last one it is chopped down.</summary>
public class FruitTreeBase(int typeId) : FarmObjectBase(typeId)
{
    /// <summary>
    /// These numbers are more than labels: model3dName puts them into file names, and isPreparing
    /// and clickTooltipType compare them by size, so their order matters.
    /// </summary>
    public const int STATE_PREPARING = TreeCycle.PREPARING;
    public const int STATE_WAIT = TreeCycle.WAIT;
    public const int STATE_PROCESSING = TreeCycle.PROCESSING;
    public const int STATE_COMPLETE = TreeCycle.COMPLETE;
    public const int STATE_WIZENED = TreeCycle.WIZENED;

    private const float BREEZE = 1.75f;
    private const float GUST = 100;
    private const float BUDDING = 0.8f;
    private const float BUDDING_TIME = 0.4f;
    private const string SEEDLING = "seedling";

    private static readonly VisualEffectBase[] RANDOM_EFFECTS = [VisualEffects.LEAFS];

    /// <summary>Neighbouring trees don't sway in step.</summary>
    private readonly float _outOfSyncTimeshift = (float)RandomManager.instance.getUnsafeRandom() * 3;

    /// <summary>
    /// A state below STATE_PREPARING counts as well: it gets the seedling model, though
    /// clickTooltipType gives it no tooltip.
    /// </summary>
    public bool isPreparing => state <= STATE_PREPARING;
    public bool isWaiting => state == STATE_WAIT;
    public bool isProcessing => state == STATE_PROCESSING;
    public bool isCompleted => state == STATE_COMPLETE;
    public bool isWizened => state == STATE_WIZENED;

    public int needHarvests => meta.harvests;
    public int madeHarvests => extraIntData;
    public bool harvestsEnough => madeHarvests >= needHarvests;

    /// <summary>
    /// In the two growing states a tap enqueues nothing; only the speed-up tooltip is offered then.
    /// </summary>
    public override bool isReady => isWaiting || isCompleted || isWizened;

    /// <summary>What ends a wait costs gems, and only the tapped tree was meant.</summary>
    public override bool allowMultiToolApplyToSimilarObjects => base.allowMultiToolApplyToSimilarObjects && isReady;

    public override IReadOnlyList<VisualEffectBase> randomEffects => RANDOM_EFFECTS;
    /// <summary>
    /// The same name serves as the icon of the click tooltip, so a change here shows in both
    /// places.
    /// </summary>
    public override string? actionCursor => isWaiting ? "water" : isCompleted ? "bucket" : isWizened ? meta.pickCursor : null;

    protected override float priceHeight => 2.5f;
    /// <summary>
    /// Young trees share one seedling model. Later the state number becomes the ending, so a tree
    /// "apple" in state 2 asks for "apple_02" in the folder "fruit_trees/apple/".
    /// </summary>
    public override string model3dName => isPreparing ? SEEDLING : $"{base.model3dName}_0{state}";
    public override string model3dPath => folder("fruit_trees", isPreparing ? SEEDLING : base.model3dName);

    /// <summary>
    /// Null when the drop of the complete state holds no product; getCountedSpeedUpTooltip then
    /// falls back to the default reward.
    /// </summary>
    public ItemMeta? craftReward => productOf(meta, STATE_COMPLETE);
    private string harvestsMessage => StringHelper.TryFormat(GameContext.text["madeHarvestsText"], $"{madeHarvests}", $"{needHarvests}");

    /// <summary>The axe leaves nothing behind.</summary>
    protected override void leave(GameAction action)
    {
        // The base's leave isn't called, so neither its sound nor its replacement by another
        // object happens. The fall tips the model over during the fade-out, and does nothing if
        // the action has no avatar in view or the model isn't marked "falls".
        playObjectEffect(VisualEffectNames.REMOVE);
        world.removeObject(this);
        fall(action);
    }

    // ---- what it says and offers ----

    public override ObjectBasePopupDescriptor getPopupDescriptor() => new(description, state switch
    {
        STATE_PREPARING => $"{GameContext.text["grow_in"]}: {timeLeft}",
        STATE_WAIT => $"{clickFor("do_watering")}\n{harvestsMessage}",
        STATE_PROCESSING => $"{GameContext.text["in_process"]}: {timeLeft}\n{harvestsMessage}",
        STATE_COMPLETE => $"{clickFor("do_harvesting")}\n{harvestsMessage}",
        _ => "",
    });

    public override ObjectBaseTooltipType clickTooltipType => state is >= STATE_PREPARING and <= STATE_WIZENED ? ObjectBaseTooltipType.ClickTooltip : ObjectBaseTooltipType.None;

    /// <summary>
    /// While a crop ripens, the tooltip counts the crops, such as "(2/5)" after the product's name.
    /// States outside the known ones offer nothing.
    /// </summary>
    public override ObjectBaseClickTooltipDescriptor? getClickTooltipDescriptor(UserActionBase? userAction) => state switch
    {
        STATE_PREPARING => getSpeedUpClickTooltipDescriptor(timeForCurrentState / 1000, meta),
        STATE_PROCESSING => getCountedSpeedUpTooltip(craftReward, madeHarvests, needHarvests),
        STATE_WAIT => offer(actionCursor, true, quantity: -GameContext.gameShopUtils.getCountByResourceName("water", meta, Command.PICK, state)),
        STATE_WIZENED => offer(actionCursor, true),
        STATE_COMPLETE => offer(actionCursor, false),
        _ => null,
    };

    public override ObjectBaseTooltipIconsDescriptor? getTooltipIconsDescriptor(UserActionBase? userAction) => state switch
    {
        STATE_WAIT => bubble(ObjectManager.getMetaByName("water"), ObjectBaseIconsTooltipType.Ask),
        STATE_COMPLETE => bubble(ObjectManager.getMetaByName(meta.shopProduct), ObjectBaseIconsTooltipType.Reward),
        STATE_WIZENED => bubble(ObjectManager.getMetaByName("product_wood"), ObjectBaseIconsTooltipType.Reward, isFrozen: false),
        _ => null,
    };

    public override void updateUI()
    {
        // A withered tree has a bubble descriptor too, but it isn't called up from here.
        if (isWaiting || isCompleted)
            objectUI?.showIconsTooltip();
    }

    // ---- looks ----

    public override void playCurrentStateAnimation()
    {
        base.playCurrentStateAnimation();
        // The random shift moves this tree's start within the breeze; a gust, in
        // playOverAnimation, has none and answers at once.
        model?.shake(BREEZE, _outOfSyncTimeshift, true);
    }

    public override void replaceModel(ObjectBaseModel newModel, bool playRemoveEffects)
    {
        // Has to be found out before the base call, which puts the new model in place. The first
        // model, or the same one again, doesn't spring up.
        bool isOther = model != null && model != newModel;
        base.replaceModel(newModel, playRemoveEffects);
        if (isOther)
            springUp(BUDDING, BUDDING_TIME);
    }

    public override void playOverAnimation()
    {
        base.playOverAnimation();
        model?.shake(GUST, 0);
    }

    // ---- the avatar's part ----

    /// <summary>A withered tree is always felled by hand.</summary>
    public override bool isMoveCommandForObject(GameAction action) => base.isMoveCommandForObject(action) || (isWizened && action.name == Command.PICK);

    /// <summary>
    /// The base's workFor asks for this only when the command is a pick. A ripe tree names no
    /// animation of its own, just the harvest sound.
    /// </summary>
    protected override FarmerWork picking => state switch
    {
        STATE_WIZENED => new(2, new(CharacterAnimations.HACK, CharacterAnimations.AX)),
        STATE_WAIT => new(2, new(CharacterAnimations.WATER, CharacterAnimations.WATERING_CAN), Sounds.getByName("object_water")),
        STATE_COMPLETE => new(2, null, harvest),
        _ => new(2),
    };
}
