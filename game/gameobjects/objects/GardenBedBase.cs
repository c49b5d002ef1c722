/*
 * Runs a farm bed through waiting, growing, ripe and dirty, and decides for each state how it
 * looks, what a tap does and which tooltip it offers. The crop's type id lives in extraIntData,
 * and plant turns it into an object on demand. While a crop grows, updateStatus sets a support
 * tick for the next change of model, and that tick calls updateStatus again until no further
 * change is due. When a model is swapped, replaceModel notes how the new one should appear, and
 * playCurrentStateAnimation acts on that note.
 */
using engine.core.rules.cycle;
using engine.core.ui.controls.objectbasetooltips;
using engine.core.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;
using engine.core.ui.controls.objectbasetooltips.statictooltips.iconstooltip;
using engine.core.xml;

namespace larkmoor.gameobjects.objects;

/// <summary>A bed: it is planted, grows before the player's eyes, is harvested and dug.</summary>
public class GardenBedBase(int typeId) : FarmObjectBase(typeId)
{
    public const int STATE_WAIT = BedCycle.WAIT;
    public const int STATE_GROW = BedCycle.GROW;
    public const int STATE_COMPLETED = BedCycle.COMPLETED;
    public const int STATE_DIRTY = BedCycle.DIRTY;
    public const int STATE_PLANT_GROW = 0;
    public const int STATE_PLANT_COMPLETED = 1;

    private const string GROW = "grow";

    private ObjectTypeBase? _plantObjectType;
    private EntityTick? _supportTick;
    private bool _needAnimateGrow;

    /// <summary>What grew before the player came stands there; he hasn't seen it come up.</summary>
    private bool _isFirstLook;

    public bool isWait => state == STATE_WAIT;
    public bool isGROW => state == STATE_GROW;
    public bool isCOMPLETED => state == STATE_COMPLETED;
    public bool isDirty => state == STATE_DIRTY;

    public override bool isReady => isCOMPLETED || isDirty;
    public override bool needHitTest => !isGROW && !isCOMPLETED;
    /// <summary>
    /// Dirty is tested before ripe; a waiting or growing bed has no cursor of its own.
    /// </summary>
    public override string? actionCursor => isDirty ? "material_shovel" : isCOMPLETED ? "sickle" : null;
    public override bool allowMultiToolApplyToSimilarObjects => base.allowMultiToolApplyToSimilarObjects && !isGROW;

    /// <summary>What was planted, made anew whenever the bed's own word on it has changed.</summary>
    public ObjectTypeBase? plant
    {
        // Zero in extraIntData means that nothing is planted. The object is kept between calls and
        // rebuilt once its typeId differs from extraIntData, so writing a new id there is enough
        // to change the crop.
        get
        {
            if (extraIntData == 0)
                return null;
            if (_plantObjectType?.typeId != extraIntData)
                _plantObjectType = new ObjectTypeBase(extraIntData);
            return _plantObjectType;
        }
    }

    /// <summary>
    /// The product dropped in the completed state comes first; a crop without one falls back to the
    /// item named by shopProduct. Null when nothing is planted.
    /// </summary>
    public ItemMeta? plantProduct => plant?.meta is not { } crop ? null : productOf(crop, STATE_PLANT_COMPLETED) ?? ObjectManager.getMetaByName(crop.shopProduct);

    /// <summary>
    /// Both go together, so that neither the id nor the cached object outlives the crop.
    /// </summary>
    public void resetPlant() => (_plantObjectType, extraIntData) = (null, 0);

    /// <summary>Where nothing grows the player is shown what he could plant.</summary>
    public override void executeSmartAction(ParametersCollection? parameters = null)
    {
        if (isWait)
            GameContext.enoughResourceInfoHelper?.showShopWindow("farm", ObjectManager.getMetaByName("wheat")?.shopSubDepartment);
        else
            base.executeSmartAction(parameters);
    }

    public override void processLocalPick(GameAction action)
    {
        // Read before the base call, because that call may move the bed on to growing. Planting is
        // recognised by the pair: waiting before, growing after. A harvest or a dig fails the
        // first test and gets no planting drop.
        bool isPlanting = isWait;
        base.processLocalPick(action);
        if (!isPlanting || !isGROW || plant is not { } crop)
            return;
        dropRewardObject(action.rewards, 0, 0, DropParams.DropIconType.icon2dType4, DropParams.DropIconType.icon3dTypeUndefined);
        WorldObjectsManager.instance.onPlaceItemOnField(crop.typeId);
    }

    /// <summary>Plants a seed, if the bed is ready for it.</summary>
    public void seedPlant(ItemMeta seedItem)
    {
        // Planting travels as a pick action with the seed's id as plantID; in any other state, or
        // with an item that is no seed, nothing is sent.
        if (isWait && seedItem.isSeed)
            enqueuePick(("plantID", seedItem.id));
    }

    public override void loadObjectInfo(XmlElement element)
    {
        // Made before the base reads the record, so that an updateStatus during loading would find
        // the tick in place.
        createTickHandler();
        base.loadObjectInfo(element);
    }

    public override void onObjectCreated() => createTickHandler();

    /// <summary>
    /// Loading and creation both come here, and ??= keeps the first tick, so a bed never holds two.
    /// The -1 stands for no moment set, as in updateStatus.
    /// </summary>
    private void createTickHandler() => _supportTick ??= new EntityTick(onSupportTick, $"{objectDBID}_inner", -1);

    public override void destroy(bool withLayerUpdate = true)
    {
        // The callback redraws this bed, so the tick is reset before the base takes the bed apart.
        _supportTick?.reset();
        base.destroy(withLayerUpdate);
    }

    // ---- growing ----

    public float getTimeTickCompleteness()
    {
        // The share of growing time that has passed, from 0 to 1. A bed that isn't growing gives
        // 0; an unknown duration, or a timer that is missing or has run out, gives 1. With 30 of
        // 120 seconds left it is 0.75.
        if (!isGROW)
            return 0;
        long total = plant?.timeForState(STATE_PLANT_GROW) ?? 0;
        return total <= 0 || timerForNextTick is not { isEllapsed: false } ? 1 : Math.Clamp(1 - (float)millisecondsToFinish / total, 0, 1);
    }

    public int framesModelsCount => 3;
    /// <summary>
    /// Counts from 1: completeness 0.5 gives (int)1.5 + 1 = 2. At exactly 1 the sum would be 4,
    /// which Math.Min holds at the last frame, 3.
    /// </summary>
    public int modelFrameOnTime => Math.Min((int)(getTimeTickCompleteness() * framesModelsCount) + 1, framesModelsCount);
    public string getCurrentMovieFrame() => isGROW ? $"1_{modelFrameOnTime}" : "2";

    /// <summary>The moment from which it looks different; -1 when the ripe look comes next.</summary>
    public long getFrameTime()
    {
        // The remaining time is shared among the frames still to be shown, the present one
        // included. A crop of 90 seconds, just planted, is on frame 1, so left is 3 and the next
        // change is due in 30 seconds. On frame 3 left is 1 and the answer is -1, as it is for
        // steps shorter than a second.
        int left = framesModelsCount + 1 - modelFrameOnTime;
        long interval = millisecondsToFinish / left;
        return left < 2 || interval < 1000 ? -1 : GameRoot.current.clock.milliseconds + interval;
    }

    public override void updateStatus()
    {
        base.updateStatus();
        // Set anew on each update, since the frame and the remaining time have moved on; outside
        // growing, -1 leaves no moment to wait for.
        _supportTick?.updateTick(isGROW ? getFrameTime() : -1, withForceUpdateTick: true);
    }

    private void onSupportTick()
    {
        // The state may have changed since the tick was set, and then there is no frame left to
        // advance.
        if (isGROW)
            updateStatus();
    }

    // ---- looks ----

    private bool showsCrop => (isGROW || isCOMPLETED) && plant != null;

    /// <summary>
    /// A crop called "wheat" gives "wheat_1_2" on its second growing frame and "wheat_2" when ripe.
    /// Without a crop to show, the bed's own name ends in "_1" when dirty and "_0" otherwise.
    /// showsCrop has made sure of plant, which is why it is used here without a check.
    /// </summary>
    public override string model3dName => showsCrop
        ? $"{plant!.meta.modelName}_{getCurrentMovieFrame()}"
        : base.model3dName + (isDirty ? "_1" : "_0");

    public override string model3dPath => folder("crops", (showsCrop ? plant!.meta : meta).modelName ?? "");
    public override string? bedModelName => $"{meta.modelName}/{meta.modelName}.fbx";
    public override List<string> dependencies => [ResourcePaths.get3dModelUrl("crops/" + bedModelName)];

    /// <summary>
    /// The turn is worked out from the cell, so a bed in the same place gets the same one at each
    /// load: cell (1, 1) gives 31 % 4 = 3, or 270 degrees, and cell (1, 2) gives 0.
    /// </summary>
    public override void processLoadedModel(bool ghost, string? url)
    {
        base.processLoadedModel(ghost, url);
        // Neighbouring beds aren't raked alike.
        model?.bed?.rotationY = 90 * ((x * 30 + y) % 4);
    }

    /// <summary>
    /// Both notes compare with the model still in place, so they must be taken before the base call
    /// puts the new one there.
    /// </summary>
    public override void replaceModel(ObjectBaseModel newModel, bool playRemoveEffects)
    {
        (_needAnimateGrow, _isFirstLook) = (model?.id != newModel.id, model == null);
        base.replaceModel(newModel, playRemoveEffects);
    }

    public override void playCurrentStateAnimation()
    {
        if (isGhost || !showsCrop || model == null || model.AnimationPlayer?.isPlaying(GROW) == true)
            return;
        // Used up once per change of model, so later calls don't repeat the growth. At first look
        // the animation is jumped to instead of played, and the base goes on from there.
        if (_needAnimateGrow && model.AnimationPlayer is { } player)
        {
            _needAnimateGrow = false;
            if (_isFirstLook)
                player.goTo(GROW);
            else if (player.hasAnimation(GROW))
            {
                player.play(GROW, AnimationPlayer.TAKE_FROM_CONFIG, onFinishPlayUserActionAnimation, true);
                // Returning here keeps the base from starting the state's usual animation over the
                // growth just begun.
                return;
            }
        }
        base.playCurrentStateAnimation();
    }

    // ---- what it says and offers ----

    public override ObjectBasePopupDescriptor getPopupDescriptor() => state switch
    {
        STATE_WAIT => new(GameContext.text["garden_bed_ready"], clickFor("do_planting")),
        STATE_GROW => new(plant?.description ?? "", $"{GameContext.text["in_process"]}: {Date.getDurationString(0, secondsToFinish, 2)}"),
        STATE_COMPLETED => new(plant?.description ?? "", clickFor("do_harvesting")),
        STATE_DIRTY => new(description, clickFor("do_dig")),
        _ => new("", ""),
    };

    public override ObjectBaseTooltipType clickTooltipType => state switch
    {
        STATE_WAIT => ObjectBaseTooltipType.CropsTooltip,
        STATE_GROW or STATE_COMPLETED or STATE_DIRTY => ObjectBaseTooltipType.ClickTooltip,
        _ => ObjectBaseTooltipType.None,
    };

    /// <summary>
    /// timeForState counts in milliseconds, hence the division by 1000. A waiting bed gets null
    /// here, as its tooltip is of the crops type.
    /// </summary>
    public override ObjectBaseClickTooltipDescriptor? getClickTooltipDescriptor(UserActionBase? userAction) => state switch
    {
        STATE_GROW => getSpeedUpClickTooltipDescriptor((plant?.timeForState(STATE_PLANT_GROW) ?? 0) / 1000, plantProduct),
        STATE_COMPLETED or STATE_DIRTY => offer(actionCursor, isDirty),
        _ => null,
    };

    /// <summary>Whoever has time to spare may spend it on what grows here.</summary>
    public override ObjectBaseClickTooltipDescriptor getSpeedUpClickTooltipDescriptor(long timeToComplete, string title, string? iconName)
    {
        var offered = base.getSpeedUpClickTooltipDescriptor(timeToComplete, title, iconName);
        foreach (string command in (ReadOnlySpan<string>)[LarkmoorCommand.SPEED_UP_BY_SPEED_ITEM1, LarkmoorCommand.SPEED_UP_BY_SPEED_ITEM2])
        {
            // A speed-up item is offered when the crop lists the command for its growing state and
            // its requirements come back without errors; otherwise the base's offers stand alone.
            if (plant?.meta is { } crop && crop.dropRoot(STATE_PLANT_GROW).has(command)
                && GameContext.gameShopUtils.getResourceRequirements(crop, command, STATE_PLANT_GROW) is { errors.Count: 0 } price)
                offered.items.Add(choice(price.rewards.FirstOrDefault()?.meta?.itemName, bed => (bed as GardenBedBase)?.enqueue(command)));
        }
        return offered;
    }

    public override ObjectBaseTooltipIconsDescriptor? getTooltipIconsDescriptor(UserActionBase? userAction) =>
        isCOMPLETED ? bubble(plantProduct, ObjectBaseIconsTooltipType.Reward, isFrozen: false) : null;

    // ---- the avatar's part ----

    protected override FarmerWork picking => new(
        meta.needAvatarAnimationToPick ? 2.2f : 0, isWait ? sowing : null, isCOMPLETED ? harvest : isWait ? seed : null);
}
