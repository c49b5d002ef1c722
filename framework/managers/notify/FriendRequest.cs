namespace engine.core.managers.notify;

/// <summary>A friend asks the player for something.</summary>
/// <param name="item">None when it is nothing that one could hold in one's hands.</param>
public sealed record FriendRequest(int id, string name, GameUser friend, ItemMeta? item)
{
    private static NotifyManager letters => GameContext.gameManager.notifyManager;

    public void accept() => letters.acceptRequest(id, name, friend.profile.socialUID, null);
    public void discard() => letters.discardRequest(id, name, friend.profile.socialUID);
}
