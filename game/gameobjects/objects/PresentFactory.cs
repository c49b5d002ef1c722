/*
 * Runs a building that goes back and forth between crafting and holding a present until its life
 * time is over. Loading or creating it sets _lifeTimeDate. doTick lets growth move things on, and
 * a tap on a ready present queues a pick, which processLocalPick carries out through the same
 * growth. Once the time is up, a pick is marked as the last one. The tooltips show a timer while
 * it crafts and the present when it is ready.
 */
using engine.core.rules.cycle;
using engine.core.ui.controls.objectbasetooltips;
using engine.core.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;
using engine.core.ui.controls.objectbasetooltips.statictooltips.iconstooltip;
using engine.core.xml;
using larkmoor.gameobjects.abilities;

namespace larkmoor.gameobjects.objects;

/// <summary>It stays for some days and has a present again and again. After its time it gives a last one, and goes.</summary>
public class PresentFactory(int typeId) : BuildingBase(typeId), IGrows
{
    public const int STATE_CRAFT = PresentCycle.CRAFT;
    public const int STATE_REWARD = PresentCycle.REWARD;

    private const string COLLECT = "collect";
    private const string PRESENT_CURSOR = "christmas_present";

    /// <summary>
    /// A point on the clock of now, in milliseconds, not a duration. Until loadObjectInfo or
    /// processCreateSelf sets it, it is 0, which reads as a life that is over.
    /// </summary>
    private long _lifeTimeDate;

    /// <summary>
    /// Made at first use and then kept, so ticks and picks work on the same one.
    /// </summary>
    public Growth growth => field ??= new(this, replaceSelfOrRemove);

    /// <summary>Milliseconds; 0 or less when its time is over.</summary>
    public float getFinishLifeTime => _lifeTimeDate - now;
    public bool isReadyToGivePresent => state == STATE_REWARD;
    public override bool isReady => isReadyToGivePresent;
    public bool isPreparingPresent => state == STATE_CRAFT;
    public override FarmObject self => base.self with { isSpent = getFinishLifeTime <= 0 };

    private static long now => GameRoot.current.clock.milliseconds;
    /// <summary>
    /// Looked up for the reward state whatever the current state is, so the timer can show its icon
    /// while it is still being made.
    /// </summary>
    private ItemMeta? present => GameContext.gameShopUtils.getSingleReward(meta, COLLECT, STATE_REWARD);

    // ---- its time ----

    public override void loadObjectInfo(XmlElement element)
    {
        // The attribute holds the time that is left: 5000 read at 20000 gives 25000. Without it
        // the date stays as it was.
        if (element.attributes.find("life_time_value")?.value is { } left)
            _lifeTimeDate = now + NumberHelper.LongParse(left);
        base.loadObjectInfo(element);
    }

    public override void processCreateSelf(GameAction action, ParametersCollection? parameters = null)
    {
        base.processCreateSelf(action, parameters);
        _lifeTimeDate = now + PresentCycle.lifeOf(meta);
    }

    public override bool doTick(GameAction action)
    {
        // Taken before the tick, because growth may change the state; the tick that ends the craft
        // still returns true.
        bool wasPreparing = isPreparingPresent;
        growth.tick(action);
        return wasPreparing;
    }

    /// <summary>For the window that tells of it.</summary>
    public string japaneseHint(string text) => getCanBeMovedTooltipForJapanese(text);

    // ---- taking the present ----

    public override void executeSmartAction(ParametersCollection? parameters = null)
    {
        // The description window goes first: with it a tap doesn't pick, even if a present is
        // ready.
        if (meta.needShowDecorDescriptionWindow)
            LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.DecorDescriptionWindow, new() { ["decorItem"] = this });
        else if (isReadyToGivePresent)
            enqueue(Command.PICK);
    }

    public override void executeTooltipAction(TooltipItemInfo item)
    {
        if (isReadyToGivePresent)
            executeSmartAction();
    }

    public override void processLocalPick(GameAction action)
    {
        if (getFinishLifeTime <= 0)
            action.urlVars[PresentCycle.IS_LAST] = "true";
        // The event is added only if growth took the pick and the building is crafting again, so
        // the state it carries is the crafting one.
        if (growth.pick(action) && isPreparingPresent)
            action.events.Add(new TaskEvent("collect_present_factory", itemName, state, 1));
    }

    protected override FarmerWork? workFor(GameAction action) => action.name == Command.PICK ? new(1.8f) : base.workFor(action);

    // ---- what it shows and says ----

    public override string? actionCursor => !isReadyToGivePresent ? base.actionCursor
        : !string.IsNullOrEmpty(meta.collectProduct) ? PRESENT_CURSOR
        : present?.itemName == ResourceNames.PREMIUM_CURRENCY ? "gold" : "gold_key";

    public override string model3dPath => $"{base.model3dPath}{(string.IsNullOrEmpty(meta.modelPath) ? "present_factory" : meta.modelPath)}/{model3dName}/";

    public override void updateUI()
    {
        if (isReadyToGivePresent)
            objectUI?.showIconsTooltip();
    }

    public override ObjectBaseTooltipIconsDescriptor? getTooltipIconsDescriptor(UserActionBase? userAction) =>
        isOwnFarm && isReadyToGivePresent && present is { } item ? new([new TooltipItemInfo(item, relatedObject: this)], true, ObjectBaseIconsTooltipType.Reward) : null;

    /// <summary>
    /// On a farm of somebody else it is ClickTooltip in every state, as getClickTooltipDescriptor
    /// has an answer of its own there.
    /// </summary>
    public override ObjectBaseTooltipType clickTooltipType =>
        isOwnFarm && (meta.needShowDecorDescriptionWindow || !(isPreparingPresent || isReadyToGivePresent)) ? base.clickTooltipType : ObjectBaseTooltipType.ClickTooltip;

    public override ObjectBaseClickTooltipDescriptor? getClickTooltipDescriptor(UserActionBase? userAction)
    {
        if (!isOwnFarm)
            return LarkmoorGameManager.instance.hiddenDecorManager.getDecorClickTooltipDescriptor(this);
        if (isPreparingPresent)
        {
            return new([], ObjectBaseClickTooltipIndicatorDescriptor.forTimer(
                secondsToFinish, timeForCurrentState / 1000, description, ResourcePaths.getItemBundleSpecificUrl(present?.iconName)));
        }
        string cursor = string.IsNullOrEmpty(meta.collectProduct) ? "gold" : PRESENT_CURSOR;
        return isReadyToGivePresent ? new([choice(cursor, obj => obj.executeSmartAction(), 0, withQuantity: false)]) : base.getClickTooltipDescriptor(userAction);
    }
}
