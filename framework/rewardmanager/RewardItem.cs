using engine.core.actionProcessor.actions.bases;
using engine.core.gameobject.generates;

namespace engine.core.rewardmanager;

/// <summary>One thing that a command gives or takes.</summary>
public class RewardItem
{
    public ItemMeta? meta { get; set; }

    /// <summary>Gained above 0, spent below.</summary>
    public float requiredQuantity { get; set; }
    public int state { get; set; }
    public bool withCreateEventAfterApply { get; set; }
    public DropParams? dropParams { get; set; }

    public virtual void applyReward(GameAction action)
    {
    }
}
