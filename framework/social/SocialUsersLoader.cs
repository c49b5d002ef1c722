namespace engine.core.social;

/// <summary>Fetches the player's friends from the network: first those who play, then the others. It asks at a measured pace, since networks count.</summary>
public sealed class SocialUsersLoader(SocialUsersManager users)
{
    private const int LOAD_BATCH_SIZE = 100;
    private const int MAX_TRIES = 5;
    private const float PACE = 1;

    private static readonly Logger logger = Log.getLogger(LogTag.SOCIAL);

    private readonly Dictionary<string, int> userTries = [];

    private static ISocialApiWrapper social => GameContext.apiManager.social!;

    public void beginFriendsLoading() => later(() => load(FriendState.PLAYING, friend =>
    {
        friend.appInstalled = true;
        users.addAppInstalledUser(friend);
    }, named =>
    {
        // Also those whom it can't describe just now: they play all the same.
        GameContext.eventManager.dispatchOnAppInstalledFriendsLoaded(named);
        load(FriendState.NOT_PLAYING, friend =>
        {
            friend.appInstalled = false;
            users.addAppNotInstalledProfile(friend);
        }, _ => GameContext.eventManager.dispatchOnAllSocialFriednsLoaded());
    }));

    private void load(FriendState state, Action<SocialProfile> take, Action<List<string>> onEnd) => social.loadFriends(state, ids => next(ids, take, onEnd), error =>
    {
        logger.error("Load friends error: " + error);
        Analytics.trackClientException("Load friends error. " + error);
    });

    /// <summary>What a network never delivers is asked for some times and then given up.</summary>
    private void next(List<string> ids, Action<SocialProfile> take, Action<List<string>> onEnd) => later(() =>
    {
        var batch = ids.Where(id => userTries.GetValueOrDefault(id) <= MAX_TRIES && !SocialProfile.existsWithSocialProfile(id)).Take(LOAD_BATCH_SIZE).ToList();
        if (batch.Count == 0)
        {
            later(() => onEnd(ids));
            return;
        }
        foreach (string id in batch)
            userTries[id] = userTries.GetValueOrDefault(id) + 1;
        social.getProfilesWithDefaultFields(batch, friends =>
        {
            foreach (var friend in friends)
            {
                friend.isProcessedByUserLoader = true;
                take(friend);
            }
            next(ids, take, onEnd);
        });
    });

    private static void later(Action action) => TimerHelper.setTimeout(action, PACE, 1);
}
