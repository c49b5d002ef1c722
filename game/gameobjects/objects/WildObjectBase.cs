using engine.core.managers.random;
using engine.core.rules.cycle;
using engine.core.world.display.visualEffects;
using engine.core.world.utils;
using larkmoor.businesslogic.shop.controllers;
using larkmoor.businesslogic.warm.controllers;
using larkmoor.world.useractions;

namespace larkmoor.gameobjects.objects;

/// <summary>Wild trees, stones, bushes and grass: so many chops, each paid with energy, and the place is free.</summary>
public partial class WildObjectBase(int typeId) : FarmObjectBase(typeId)
{
    public const int STATE_GROW = WildCycle.GROW;
    public const int STATE_READY = WildCycle.READY;

    private const float GUST = 100;
    private const string CHOPS = "chops";
    private const string PET = "pet";
    private const string SEEDLING_PLACE = "seedling_place";

    private readonly float _outOfSyncTimeshift = (float)RandomManager.instance.getUnsafeRandom() * 3;

    public bool isGROW => state == STATE_GROW;
    public override bool isReady => state == STATE_READY;
    public override bool callsForTap => isReady && meta.dontHideTooltip;
    public int needChops => meta.needChops;
    public int madeChops => extraIntData;
    public bool couldRemove => madeChops >= needChops;

    /// <summary>Asked for, and not made yet.</summary>
    public int chopsInQueue => queue.sumOfParameter(this, Command.PICK, CHOPS);
    public bool hasChopsToRemove => madeChops + chopsInQueue < needChops;
    public ItemMeta? rewardMeta => ObjectManager.getMetaByName(meta.rewardItem);

    // ---- what may be done with it ----

    public override bool canMove => isGROW || base.canMove;
    public override bool allowMultiToolApplyToMeMultipleTimes => true;
    public override string? actionCursor => isReady ? meta.pickCursor : null;
    public override string? multiActionCursor => isReady ? meta.multiPickCursor ?? meta.pickCursor : null;
    public override float removeFadeoutTime => meta.removeFadeoutTime > 0 ? meta.removeFadeoutTime : base.removeFadeoutTime;

    /// <summary>Chops can be heaped up until the object is sure to fall.</summary>
    public override bool objectActionStatus(ActionsQueue queue, string commandName) => commandName is Command.PICK or LarkmoorCommand.PET_PICK
        ? queue.getQuantityCmdCountWithObject(this, commandName) + madeChops < needChops
        : base.objectActionStatus(queue, commandName);

    // ---- chopping ----

    public override void executeSmartAction(ParametersCollection? parameters = null)
    {
        if (!WarmManager.instance.allowedByWarm)
        {
            LarkmoorEnoughResourceInfoHelper.instance.showWarmWindow();
            return;
        }
        if (!isReady || inProcessRemoving)
            return;
        if (isBeingRemovedByFactory is { } helper)
        {
            leaveItTo(helper);
            return;
        }
        if (!hasChopsToRemove)
            return;
        bool all = parameters?.ContainsKey("force_all") == true;
        int waiting = chopsInQueue, left = needChops - madeChops;
        int chops;
        if (isAway)
        {
            // One command does it all, in the place of those that wait.
            chops = all ? left : combo + waiting;
            queue.removeCommandsForObject(this, true);
        }
        else
        {
            VisualEffectManager.instance.playEffectAtPosition(VisualEffects.LEAFS_KICK, ObjectMouseInfo.lastGlobalColisPos);
            chops = all ? left - waiting : 1;
        }
        if (parameters?.GetValueOrDefault(PET) is PetAnimalBase pet)
            enqueue(LarkmoorCommand.PET_PICK, ("icd", typeId), (CHOPS, Math.Min(left, chops)), (PET, pet.objectDBID));
        else
            enqueuePick((CHOPS, affordable(Math.Min(left, chops))));
        objectUIMade?.refreshIconsTooltip();
    }

    /// <summary>So many of the chops as can be paid beside what waits already; one at least, which tells what is missing.</summary>
    private int affordable(int chops)
    {
        while (chops > 1 && growth.findMissing((CHOPS, chops)).Count > 0)
            chops--;
        return chops;
    }

    /// <summary>The last warmth may have gone since the tap. Then what waits behind it is dropped, as for want of anything else.</summary>
    public override void processLocalPick(GameAction action)
    {
        if (WarmManager.instance.allowedByWarm)
        {
            base.processLocalPick(action);
            return;
        }
        action.skip();
        LarkmoorEnoughResourceInfoHelper.instance.showWarmWindow();
        GameActionProcessor.instance.stopGameActions(action, false);
    }

    /// <summary>How many chops count as one on an island.</summary>
    private static int combo =>
        int.TryParse(GameContext.gameManager.locationManager.currentCombo, CultureInfo.InvariantCulture, out int value) ? value : 1;

    protected override void leave(GameAction action)
    {
        base.leave(action);
        playObjectEffect(VisualEffectNames.REMOVE);
        fall(action);
    }

    // ---- looks ----

    private bool isSeedling => isGROW && !meta.createWithoutGrow;
    public override string model3dName => isSeedling ? SEEDLING_PLACE : base.model3dName;
    public override string model3dPath => folder("wild_objects", isSeedling ? SEEDLING_PLACE : base.model3dName.Split('_')[0]);
    public override bool hasDirt => isSeedling || base.hasDirt;

    public override void playOverAnimation()
    {
        base.playOverAnimation();
        model?.shake(GUST, _outOfSyncTimeshift);
    }

    /// <summary>A hand that sweeps over a whole thicket marks what it passes in its own way.</summary>
    public override void updateQueueFilters()
    {
        if (LarkmoorWorldUserActionManager.instance is not { isMultiToolActionActive: true })
            base.updateQueueFilters();
    }

    // ---- the avatar's part ----

    public override bool isMoveCommandForObject(GameAction action) => action.name == Command.PICK;
    protected override FarmerWork picking => new(1.6f, new(meta.avatarAnimation ?? CharacterAnimations.HACK, meta.avatarTool));
}
