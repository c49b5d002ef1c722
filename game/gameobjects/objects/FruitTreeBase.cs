using engine.core.actionProcessor;
using engine.core.actionProcessor.actions.bases;
using engine.core.gameobject.core;
using engine.core.managers.random;
using engine.core.rules.cycle;
using engine.core.sound;
using engine.core.world.display.visualEffects;

namespace larkmoor.gameobjects.objects;

/// <summary>A fruit tree: it wants water before each crop, and after its last one it is chopped down.</summary>
public class FruitTreeBase(int typeId) : FarmObjectBase(typeId)
{
    public const int STATE_PREPARING = TreeCycle.PREPARING;
    public const int STATE_WAIT = TreeCycle.WAIT;
    public const int STATE_PROCESSING = TreeCycle.PROCESSING;
    public const int STATE_COMPLETE = TreeCycle.COMPLETE;
    public const int STATE_WIZENED = TreeCycle.WIZENED;

    private const float BREEZE = 1.75f;
    private const float GUST = 100;
    private const string SEEDLING = "seedling";

    private static readonly VisualEffectBase[] RANDOM_EFFECTS = [VisualEffects.LEAFS];

    /// <summary>Neighbouring trees don't sway in step.</summary>
    private readonly float _outOfSyncTimeshift = (float)RandomManager.instance.getUnsafeRandom() * 3;

    public bool isPreparing => state <= STATE_PREPARING;
    public bool isWaiting => state == STATE_WAIT;
    public bool isCompleted => state == STATE_COMPLETE;
    public bool isWizened => state == STATE_WIZENED;

    protected override bool isPickable => isWaiting || isCompleted || isWizened;
    public override IReadOnlyList<VisualEffectBase> randomEffects => RANDOM_EFFECTS;
    public override string? actionCursor => isWaiting ? "water" : isCompleted ? "bucket" : isWizened ? meta.pickCursor : null;

    public override string model3dName => isPreparing ? SEEDLING : $"{base.model3dName}_0{state}";
    public override string model3dPath => folder("fruit_trees", isPreparing ? SEEDLING : base.model3dName);

    public override void playCurrentStateAnimation()
    {
        base.playCurrentStateAnimation();
        model?.shake(BREEZE, _outOfSyncTimeshift, true);
    }

    public override void playOverAnimation()
    {
        base.playOverAnimation();
        model?.shake(GUST, 0);
    }

    public override float getAvatarTimeForAction(GameAction action) => action.name == Command.PICK && meta.needAvatarAnimationToPick ? 2 : 0;

    public override CharacterAnimations? getAvatarAnimation(GameAction action) => action.name != Command.PICK || !meta.needAvatarAnimationToPick
        ? null
        : isWaiting ? new("water", "watering_can") : isWizened ? new("hack", "ax") : base.getAvatarAnimation(action);

    public override SoundEntity? getAvatarSound(GameAction? action) => action?.name == Command.PICK && isCompleted ? harvest : null;
}
