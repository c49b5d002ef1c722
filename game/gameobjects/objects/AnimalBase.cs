using engine.core.actionProcessor;
using engine.core.actionProcessor.actions.bases;
using engine.core.gameobject.core;
using engine.core.gameobject.generates;
using engine.core.rules.cycle;
using engine.core.sound;

namespace larkmoor.gameobjects.objects;

/// <summary>An animal that is fed and gives something for it; a young one grows up.</summary>
public class AnimalBase(int typeId) : FarmObjectBase(typeId)
{
    public const int STATE_WAIT = AnimalCycle.WAIT;
    public const int STATE_PRODUCT_PROCESSING = AnimalCycle.PROCESSING;
    public const int STATE_PRODUCT_COMPLETED = AnimalCycle.COMPLETED;

    public bool isWaiting => state == STATE_WAIT;
    public bool isWorking => state == STATE_PRODUCT_PROCESSING;
    public bool isProductCompleted => state == STATE_PRODUCT_COMPLETED;

    public int needFeeds => meta.needFeeds;
    public int madeFeeds => extraIntData;
    public bool isFinished => madeFeeds >= needFeeds;
    public ItemMeta? feedProduct => ObjectManager.getMetaByName(meta.feedProduct);
    public ItemMeta? resultProduct => ObjectManager.getMetaByName(meta.shopProduct);

    protected override bool isPickable => !isWorking;
    public override string? actionCursor => isWaiting ? "animal_food" : isProductCompleted ? "bucket" : null;
    public override bool allowMultiToolApplyToSimilarObjects => base.allowMultiToolApplyToSimilarObjects && !isWorking;
    public override string model3dPath => folder("animals", model3dName.Split('_')[0]);

    public override float getAvatarTimeForAction(GameAction action) => action.name == Command.PICK ? 2 : 0;

    public override CharacterAnimations? getAvatarAnimation(GameAction action) =>
        action.name == Command.PICK && isWaiting && meta.needAvatarAnimationToPick ? new("seed", "grain_bag") : base.getAvatarAnimation(action);

    public override SoundEntity? getAvatarSound(GameAction? action) =>
        action?.name != Command.PICK ? null : isProductCompleted ? harvest : isWaiting ? seed : null;
}
