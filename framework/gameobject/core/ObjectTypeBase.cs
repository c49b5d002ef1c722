using engine.core.actionProcessor.actions.bases;
using engine.core.gameobject.generates;

namespace engine.core.gameobject.core;

/// <summary>An item type together with a state and a level: the root of every map object, and of use by itself.</summary>
public class ObjectTypeBase
{
    public const int STATE_DEFAULT = -1;
    public const int LEVEL_DEFAULT = -1;

    private int _state = STATE_DEFAULT;
    private int _level = LEVEL_DEFAULT;

    public ObjectTypeBase(int typeId) => meta = ObjectManager.getMetaById(typeId)!;

    public ItemMeta meta { get; set; }
    public int typeId => meta.id;
    public string itemName => meta.itemName ?? "ObjectBase";
    public virtual int state => _state;
    public virtual int level => _level;
    public int previousState { get; set; } = STATE_DEFAULT;
    public int currentSkinIndex { get; set; }
    public virtual int baseWidth => 1;
    public virtual int baseHeight => 1;
    public virtual bool passable => false;
    public virtual float soundAmbientChance => 0;
    public virtual bool hasAmbientSounds => false;
    public virtual bool needHitTest => true;

    protected void setStateInternal(int value) => _state = value;

    protected void setLevelInternal(int value) => _level = value;

    public virtual void processLocalPick(GameAction action)
    {
    }

    public virtual void processLocalRemoveBuild(GameAction action)
    {
    }

    public virtual void processLocalCompleteBuild(GameAction action)
    {
    }

    public virtual void processLocalSpeedUpByPremium(GameAction action)
    {
    }

    public virtual void processLocalSpeedUpBySpeedMixture(GameAction action)
    {
    }

    public virtual void processLocalGetReward(GameAction action)
    {
    }
}
