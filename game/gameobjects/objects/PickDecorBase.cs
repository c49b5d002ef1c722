/*
 * Runs a decoration that alternates between waiting to be picked and preparing its next present. A
 * click queues the pick, processLocalPick carries it out, and doTick is called when time moves the
 * cycle on; both hand the work to the shared Growth. The rest reads the state to choose the
 * cursor, popup, icons and tooltips, with separate answers for a visitor on another farm.
 */
using engine.core.rules.cycle;
using engine.core.ui.controls.objectbasetooltips;
using engine.core.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;
using engine.core.ui.controls.objectbasetooltips.statictooltips.iconstooltip;
using larkmoor.gameobjects.abilities;

namespace larkmoor.gameobjects.objects;

/// <summary>A decoration that has a present for the player now and then.</summary>
public class PickDecorBase(int typeId) : BuildingBase(typeId), IGrows
{
    /// <summary>
    /// Taken from DecorCycle so that the state compared here is the one the cycle rules use.
    /// </summary>
    public const int STATE_WAIT = DecorCycle.WAIT;
    public const int STATE_PREPARING = DecorCycle.PREPARING;

    /// <summary>
    /// Created on first use and then kept, so ticks and picks work on the same Growth. It receives
    /// replaceSelfOrRemove to call.
    /// </summary>
    public Growth growth => field ??= new(this, replaceSelfOrRemove);

    public bool isWaiting => state == STATE_WAIT;
    public override bool isReady => isWaiting;
    public bool isPreparing => state == STATE_PREPARING;

    // ---- taking it ----

    public override void executeSmartAction(ParametersCollection? parameters = null)
    {
        // With the window, the click itself picks nothing; the method ends before the command is
        // queued.
        if (meta.needShowDecorDescriptionWindow)
        {
            GameContext.windowsManager.windowProvider.showWindow("PickDecorDescriptionWindow", new ParametersCollection { ["decorItem"] = this });
            return;
        }
        // Only a waiting decoration queues a pick, but the base action follows in either state.
        if (isWaiting)
            enqueue(Command.PICK, ("icd", typeId));
        base.executeSmartAction(parameters);
    }

    public override void processLocalPick(GameAction action)
    {
        // The pick can fail even after being queued, so the answer of growth decides, not the
        // state at the click.
        if (!growth.pick(action))
            refuse("nothing_to_collect");
    }

    public override bool doTick(GameAction action)
    {
        growth.tick(action);
        return true;
    }

    // ---- what it says and offers ----

    public override string? actionCursor => isWaiting ? string.IsNullOrEmpty(meta.pickCursor) ? "water" : meta.pickCursor : base.actionCursor;

    /// <summary>
    /// Only the owner learns the state and the time left. A state other than these two gives an
    /// empty line.
    /// </summary>
    public override ObjectBasePopupDescriptor getPopupDescriptor() => new(description, !isOwnFarm ? descriptionText : state switch
    {
        STATE_WAIT => GameContext.text[meta.waitTextKey ?? ""],
        STATE_PREPARING => StringHelper.TryFormat(
            GameContext.text[meta.prepareTextKey ?? ""], Date.getFormattedTimeTickString(secondsToFinish, DateFormattedTimeType.DEFAULT)),
        _ => "",
    });

    /// <summary>
    /// Needs the player's own farm, a waiting state and a pickTooltip that names a known item; if
    /// one is missing there is no icon.
    /// </summary>
    public override ObjectBaseTooltipIconsDescriptor? getTooltipIconsDescriptor(UserActionBase? userAction) =>
        isOwnFarm && isWaiting && ObjectManager.getMetaByName(meta.pickTooltip) is { } item
            ? new([new TooltipItemInfo(item, relatedObject: this)], true, ObjectBaseIconsTooltipType.Notification)
            : null;

    public override void updateUI()
    {
        if (isWaiting)
            objectUI?.showIconsTooltip();
    }

    /// <summary>
    /// For a visitor this must agree with getClickTooltipDescriptor, which gets its content from
    /// hiddenDecorManager.
    /// </summary>
    public override ObjectBaseTooltipType clickTooltipType =>
        !isOwnFarm || (isPreparing && !meta.needShowDecorDescriptionWindow) ? ObjectBaseTooltipType.ClickTooltip : base.clickTooltipType;

    /// <summary>
    /// While preparing, the list of choices is empty and only the timer shows; its total goes from
    /// milliseconds to seconds, so 60000 becomes 60.
    /// </summary>
    public override ObjectBaseClickTooltipDescriptor? getClickTooltipDescriptor(UserActionBase? userAction) =>
        !isOwnFarm ? LarkmoorGameManager.instance.hiddenDecorManager.getDecorClickTooltipDescriptor(this)
        : isPreparing ? new([], ObjectBaseClickTooltipIndicatorDescriptor.forTimer(
            secondsToFinish, timeForCurrentState / 1000, description, ResourcePaths.getItemBundleSpecificUrl(ObjectManager.getMetaByName(meta.pickTooltip)?.iconName)))
        : base.getClickTooltipDescriptor(userAction);

    // ---- looks ----

    public override string model3dPath => model3dName == ""
        ? base.model3dPath
        : $"{base.model3dPath}{(string.IsNullOrEmpty(meta.modelPath) ? "decor" : meta.modelPath)}/{DecorObjectBase.familyOf(model3dName)}/";

    /// <summary>
    /// Passes false as well as true, so the work effect is also told when the state no longer
    /// matches.
    /// </summary>
    public override void addCurrentStateEffects() => showWork(state == meta.animationState);

    /// <summary>
    /// Picking has its own farmer work; other actions keep that of the base class.
    /// </summary>
    protected override FarmerWork? workFor(GameAction action) => action.name == Command.PICK ? new(5) : base.workFor(action);
}
