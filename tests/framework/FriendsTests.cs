/*
 * Checks how SocialUsersManager collects profiles in batches and when it gives up. The stubs
 * answer at once: 150 friends play, the other list holds 7 and 200, and the profile of 13 is left
 * out of each answer.
 */
namespace larkmoor.tests;

public sealed class FriendsTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly List<int> asked = [];
    private readonly Friends friends = new();

    public FriendsTests() => GameContext.apiManager = new ApiManager
    {
        platform = Stub.Make<IPlatformApiWrapper>(("social", Stub.Make<ISocialApiWrapper>(
            ("loadFriends", (FriendState state, Action<List<string>> onLoaded, Action<string> _) =>
                onLoaded(state == FriendState.PLAYING ? [.. Enumerable.Range(1, 150).Select(i => $"{i}")] : ["7", "200"])),
            ("getProfilesWithDefaultFields", (List<string> ids, Action<List<SocialProfile>> onLoaded) =>
            {
                asked.Add(ids.Count);
                onLoaded(ids.FindAll(id => id != "13").ConvertAll(id => SocialProfile.get(id)));
            })))),
    };

    public void Dispose() => game.Dispose();

    [Fact]
    public void FriendsComeInBatchesAndWhoNeverComesIsGivenUp()
    {
        int playing = 0;
        bool isOver = false;
        GameContext.eventManager.onAppInstalledFriendsLoaded += ids => playing = ids.Count;
        GameContext.eventManager.onAllSocialFriednsLoaded += () => isOver = true;
        friends.beginSocialFriendsLoad();
        game.Run(1.5);
        Assert.Empty(asked); // the network is not stormed
        game.Run(30);
        // The lists share 7, so 151 profiles are wanted: 100 and then 51. After that 13 alone is
        // asked for five more times before loading ends without it.
        Assert.Equal([100, 51, 1, 1, 1, 1, 1], asked);
        Assert.Equal((150, true), (playing, isOver));
        Assert.Equal(["200"], friends.appNotInstalledUsers.Select(friend => friend.socialUID)); // the other one plays
        // 151 different friends less 13, who never came.
        Assert.Equal(150, friends.appAllUsers.Count);
    }

    private sealed class Friends : SocialUsersManager;
}
