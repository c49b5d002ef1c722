/*
 * Follows a change of social network through GameContext.apiManager, while FakeNetwork records the
 * requests and the test answers them by hand. The constructor makes a CommandGame first, then puts
 * its Flow and an ApiManager logged in to farm1 into GameContext, where both tests find them. A
 * switch that succeeds leaves no loginInfo and one message in game.Flow.Messages.
 */
namespace larkmoor.tests;

/// <summary>A farm changes hands between networks.</summary>
public sealed class SwitchTests : IDisposable
{
    private readonly FakeNetwork network = new();
    private readonly CommandGame game;
    private readonly List<bool> told = [];
    private readonly Credentials found = new() { socialPlatform = SocialPlatform.FB, userID = "9", token = "t9" };

    public SwitchTests()
    {
        game = new CommandGame(network);
        GameContext.game = game.Flow;
        GameContext.apiManager = new ApiManager
        {
            loginInfo = new LoginInfo { authKey = "secret", farmID = "farm1" },
            currentCredentials = new() { socialPlatform = SocialPlatform.NONE, userID = "1", token = "t1" },
            platform = Stub.Make<IPlatformApiWrapper>(
                ("socialPlatform", SocialPlatform.NONE), ("supportedSocialPlatforms", new List<SocialPlatform> { SocialPlatform.FB }),
                ("initSocialApiWrapperForPlatform", (SocialPlatform _, Action<ISocialApiWrapper> ready, Action<string>? _) =>
                    ready(Stub.Make<ISocialApiWrapper>(("credentials", found))))),
        };
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void AnIdentityWithoutAFarmGetsThisOne()
    {
        // VK is missing from supportedSocialPlatforms, so the refusal comes at once and no request
        // leaves.
        GameContext.apiManager.trySwitchSocialPlatform(SocialPlatform.VK, told.Add);
        Assert.Equal([false], told);
        Assert.Empty(network.Sent);

        GameContext.apiManager.trySwitchSocialPlatform(SocialPlatform.FB, told.Add);
        network.Last.Answer("[]");
        Assert.Equal(("farm1", "1", "9"), (network.Last.Fields["farm_id"], network.Last.Fields["old_uid"], network.Last.Fields["new_uid"]));
        network.Last.Answer("""{"result":"ok"}""");
        Assert.Equal([false, true], told);
        Assert.Equal("9", GameContext.localStorageProvider.socialPlatformCredentials?.userID);
        Assert.Null(GameContext.apiManager.loginInfo);
        Assert.Equal("msg_reload_to_continue_with_new_farm", Assert.Single(game.Flow.Messages));
    }

    [Fact]
    public void TheLastPlayArrivesBeforeTheLoginIsGivenUp()
    {
        game.Add(1, "ask");
        game.Add(2);
        GameContext.apiManager.trySwitchSocialPlatform(SocialPlatform.NONE, null);
        // Command 1 travels by itself and command 2 in a batch; both are out while the login is
        // still held.
        Assert.Equal(["1", "2"], [network.Sent[0].Fields["n"], network.Sent[1].Fields["data_cmd[0][n]"]]);
        Assert.NotNull(GameContext.apiManager.loginInfo);

        // Answering may add to Sent, which would break a loop over the list itself, hence the
        // copy.
        foreach (var request in network.Sent.ToArray())
            request.Answer("<game_data coins='3'/>");
        game.Run(1);
        Assert.Null(GameContext.apiManager.loginInfo);
        Assert.Single(game.Flow.Messages);
    }
}
