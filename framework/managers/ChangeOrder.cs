namespace engine.core.managers;

/// <summary>Who hears of a command that was applied here, and in which order.</summary>
public enum ChangeOrder
{
    appPromoOffer,
    task,
    cluster,
    drop,
    hearing,

    /// <summary>Experience may have passed a threshold; never looked at in the middle of a list of rewards.</summary>
    levelUp,
    vipLevelUp,
}
