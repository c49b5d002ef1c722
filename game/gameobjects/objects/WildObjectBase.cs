using engine.core;
using engine.core.actionProcessor;
using engine.core.actionProcessor.actions.bases;
using engine.core.gameobject.core;
using engine.core.gameobject.generates;
using engine.core.managers.random;
using engine.core.rules.cycle;
using engine.core.utils;
using engine.core.world.display.visualEffects;
using engine.core.world.utils;

namespace larkmoor.gameobjects.objects;

/// <summary>Wild trees, stones, bushes and grass: so many chops, each paid with energy, and the place is free.</summary>
public class WildObjectBase(int typeId) : FarmObjectBase(typeId)
{
    public const int STATE_GROW = WildCycle.GROW;
    public const int STATE_READY = WildCycle.READY;

    private const float GUST = 100;
    private const string SEEDLING_PLACE = "seedling_place";

    private readonly float _outOfSyncTimeshift = (float)RandomManager.instance.getUnsafeRandom() * 3;

    public bool isGROW => state == STATE_GROW;
    public bool isReady => state == STATE_READY;
    public int needChops => meta.needChops;
    public int madeChops => extraIntData;
    public bool couldRemove => madeChops >= needChops;

    /// <summary>Asked for, and not made yet.</summary>
    public int chopsInQueue => GameContext.gameManager.gameActionProcessor.actionsQueue.sumOfParameter(this, Command.PICK, "chops");
    public bool hasChopsToRemove => madeChops + chopsInQueue < needChops;
    public ItemMeta? rewardMeta => ObjectManager.getMetaByName(meta.rewardItem);

    protected override bool isPickable => isReady;
    public override bool canMove => isGROW || meta.move;
    public override bool allowMultiToolApplyToMeMultipleTimes => true;
    public override string? actionCursor => isReady ? meta.pickCursor : null;
    public override string? multiActionCursor => isReady ? meta.multiPickCursor ?? meta.pickCursor : null;
    public override float removeFadeoutTime => meta.removeFadeoutTime > 0 ? meta.removeFadeoutTime : base.removeFadeoutTime;

    private bool isSeedling => isGROW && !meta.createWithoutGrow;
    public override string model3dName => isSeedling ? SEEDLING_PLACE : base.model3dName;
    public override string model3dPath => folder("wild_objects", isSeedling ? SEEDLING_PLACE : (meta.modelName ?? "").Split('_')[0]);
    public override bool hasDirt => isSeedling || base.hasDirt;

    public override void executeSmartAction(ParametersCollection? parameters = null)
    {
        if (!isReady || inProcessRemoving || !hasChopsToRemove)
            return;
        VisualEffectManager.instance.playEffectAtPosition(VisualEffects.LEAFS_KICK, ObjectMouseInfo.lastGlobalColisPos);
        int left = needChops - madeChops - chopsInQueue;
        enqueue(Command.PICK, ("icd", typeId), ("chops", parameters?.ContainsKey("force_all") == true ? left : 1));
    }

    public override void processLocalPick(GameAction action)
    {
        playObjectEffect(VisualEffectNames.PICK);
        base.processLocalPick(action);
    }

    public override bool objectActionStatus(engine.core.actionProcessor.ActionsQueue queue, string commandName) =>
        commandName == Command.PICK ? queue.getObjectTotalCommands(this) + madeChops < needChops : base.objectActionStatus(queue, commandName);

    public override void playOverAnimation()
    {
        base.playOverAnimation();
        model?.shake(GUST, _outOfSyncTimeshift);
    }

    // ---- the avatar's part ----

    public override bool isMoveCommandForObject(GameAction action) => action.name == Command.PICK;
    public override float getAvatarTimeForAction(GameAction action) => action.name == Command.PICK ? 1 : 0;

    public override CharacterAnimations? getAvatarAnimation(GameAction action) =>
        action.name == Command.PICK ? new(meta.avatarAnimation ?? "hack", meta.avatarTool ?? "ax") : null;
}
