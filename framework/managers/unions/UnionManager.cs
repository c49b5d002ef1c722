using engine.core.social;

namespace engine.core.managers.unions;

/// <summary>The player's clan, as far as other features have to do with it.</summary>
public abstract class UnionManager
{
    /// <summary>None while the player is in no clan.</summary>
    public abstract Union? playerUnion { get; }

    /// <summary>The item that a clan's score is counted in.</summary>
    public abstract string unionScoreItem { get; }

    /// <summary>How much of it a present for a member earns.</summary>
    public abstract int giveUnionPresentReward { get; }

    public abstract void sendInviteToUnion(string id, bool isShortId);
    public abstract void openUserInfoWindow(GameUser user);
}
