/*
 * Tests the wrappers for social portals against a Page that takes the place of the browser's page.
 * Wrappers call it through GameContext.external; it records the calls and keeps the callbacks
 * until a test uses Answer, Fail or Tell. A test can therefore look at the state between question
 * and answer. FriendsComeInPages goes through the FakeNetwork instead, whose last request it
 * answers by hand.
 */
using engine.core.scenes;
using engine.core.social.wrappers;
using engine.core.social.wrappers.dr;
using engine.core.social.wrappers.fb;
using engine.core.social.wrappers.od;
using engine.core.social.wrappers.vk;
using engine.core.social.wrappers.wq;

namespace larkmoor.tests;

/// <summary>What is said between the game and the pages of portals. That it is enough to play there is shown by the scripts.</summary>
public sealed class PortalTests : IDisposable
{
    private readonly FakeNetwork network = new();
    private readonly CommandGame game;
    private readonly Page page = new();

    public PortalTests()
    {
        game = new(network);
        GameContext.external = page;
        GameContext.scene = new Scene3D();
        GameContext.resolutionProvider = new PlainScreen();
    }

    public void Dispose() => game.Dispose();

    private static IPlatformApiWrapper OpenedWith(string launchParams)
    {
        var platform = Stub.Make<IPlatformApiWrapper>(("launchParams", Json.parse(launchParams)));
        // The platform is returned for init and also set in GameContext, where code without a
        // platform argument, such as FBJsApi, can find it.
        GameContext.apiManager.platform = platform;
        return platform;
    }

    [Fact]
    public void WhoeverWaitsForTheSameStartHearsOfItAndTheNextOneTriesAgain()
    {
        List<string> heard = [];
        Ask("till");
        Ask("login");
        // Two callers share one call to the page, and its failure reaches both. A failure isn't
        // remembered, so "again" makes a second call. Success is, so "later" is ready without a
        // third.
        Assert.Single(page.Calls);
        page.Fail("no line");
        Assert.Equal(["till: calling FApiInit failed. cant load the game", "login: calling FApiInit failed. cant load the game"], heard);
        Ask("again");
        page.Answer("{}");
        Ask("later");
        Assert.Equal(["again ready", "later ready"], heard[2..]);
        Assert.Equal(2, page.Calls.Count);

        void Ask(string who) => OdJsApi.initialize(_ => heard.Add(who + " ready"), error => heard.Add($"{who}: {error}"));
    }

    /// <summary>Pages pack values into one text, some of them twice.</summary>
    [Theory]
    [InlineData("""{"viewer_id":"7","hash":"request_key=wall_type:gift::fb_source=bookmark_favorites::odd==::x"}""", "fb", "gift, bookmark_favorites, , ")]
    [InlineData("""{"viewer_id":"7","hash":"request_key=wall_type:gift.userm:m1"}""", "fb", "gift, , m1, ")]
    [InlineData("""{"viewer_id":"7","referrer":"request","user_id":"8","hash":"wall_type=w&amp;userm=m"}""", "gd", "w, request, m, 8")]
    [InlineData("""{"viewer_id":"7","referrer":"join_request","user_id":"8","request_key":"wall_type:w1,userm:m"}""", "gd", "w1, join_request, , ")]
    [InlineData("""{"viewer_id":"7","hash":"dp=d2FsbF90eXBlPWdpZnQ%3D"}""", "gd", "gift, , , ")]
    [InlineData("""{"viewer_id":"7","hash":"wall_type=w&dp=?"}""", "gd", "w, , , ")]
    public void ByWhichDoorThePlayerCame(string launchParams, string portal, string expected)
    {
        // The text holds wall type, referrer, marker and inviter in this order, with empty places
        // for what is missing. "wall_type:gift.userm:m1" gives "gift" and "m1". User 8 is the
        // inviter where the referrer is "request", but not where it is "join_request".
        SocialApiWrapper way = portal == "fb" ? new FBSocialWrapper() : new GdSocialWrapper();
        way.init(OpenedWith(launchParams), () => { }, error => Assert.Fail(error));
        // This wrapper's init waits for the page, while the other one finishes without an answer.
        if (portal == "gd")
            page.Answer("{}");
        Assert.Equal(expected, $"{way.wallType}, {way.advID}, {way.userWallMarker}, {way.inviterID}");
        Assert.Equal("7", way.credentials!.userID);
    }

    [Fact]
    public void RequestsGoOutInWindowsOfTwentyFive()
    {
        OpenedWith("""{"viewer_id":"7"}""");
        List<string>? sent = null;
        FBJsApi.instance.sendFBRequest([.. Enumerable.Range(1, 60).Select(id => $"{id}")], "Come!", "gift", answers => sent = answers);
        foreach (string answer in (string[])["""{"to":"a"}""", """{"error_message":"no"}""", """{"to":"c"}"""])
        {
            // The result may come only after the last window. Each answer makes the next call, so
            // answering three times works only if the windows open one after another.
            Assert.Null(sent);
            page.Answer(answer);
        }
        // 60 ids make windows of 25, 25 and 10. The second window's error doesn't stop the third
        // and merely leaves its answer out of the result.
        Assert.Equal([25, 25, 10], page.Calls.Select(call => call.Args[0].getText("to").Split(',').Length));
        Assert.Equal(["a", "c"], sent);
    }

    /// <summary>The portal tells by news of its own how its window for requests was closed.</summary>
    [Theory]
    [InlineData("onRequestSuccess", "asked 8")]
    [InlineData("onRequestCancel", "request cancelled")]
    [InlineData("onRequestFail", "request failed")]
    public void ARequestEndsInOneOfThreeWays(string news, string expected)
    {
        var portal = new VkSocialWrapper();
        portal.init(OpenedWith("""{"viewer_id":"7"}"""), () => { }, null!);
        // The portal's init must be answered first.
        page.Answer("{}");
        List<string> heard = [];
        portal.showRequestBox(["8"], "Come!", "gift", null, sent => heard.Add("asked " + string.Join(',', sent)), heard.Add);
        Assert.Equal("showRequestBox", page.Calls[^1].Args[0].asText());
        page.Tell(news);
        // The handler is still registered, so the wrapper itself has to ignore news that comes
        // after its own window has ended.
        page.Tell(news); // of another window
        Assert.Equal([expected], heard);
    }

    /// <summary>Who can't be described plays nevertheless: the login waits for him.</summary>
    [Theory]
    [InlineData("fb")]
    [InlineData("vk")]
    public void APlayerWithoutAProfileIsSomebody(string portal)
    {
        SocialApiWrapper way = portal == "fb" ? new FBSocialWrapper() : new VkSocialWrapper();
        way.init(OpenedWith("""{"viewer_id":"7"}"""), () => { }, null!);
        if (portal == "vk")
            page.Answer("{}");
        SocialProfile? player = null;
        way.getPlayerData(found => player = found);
        page.Fail("no line");
        // The page's failure gives a profile with just the viewer's id from the launch parameters,
        // and not null.
        Assert.Equal("7", player?.socialUID);
    }

    [Fact]
    public void APurchaseHasAShortNameAndAnAnswer()
    {
        OpenedWith("{}");
        bool paid = false;
        // The name is one character over the limit and must be cut to 50. The 5 arrives as skuID
        // and the 12 as skuUnitPrice.
        WqApi.instance.showPaymentBox(5, 12, new string('x', 51), "/box.png", _ => paid = true);
        Assert.Equal((50, 5, 12), (page.Calls[0].Args[1].getText("skuName").Length, page.Calls[0].Args[1].getInt("skuID"), page.Calls[0].Args[1].getInt("skuUnitPrice")));
        page.Answer("""{"returnCode":200}""");
        Assert.True(paid);
    }

    /// <summary>The pages end with the number that was promised, or with one that brings nobody.</summary>
    [Theory]
    [InlineData(250, "199,51", 250)]
    [InlineData(150, "199", 199)]
    [InlineData(300, "199,0", 199)]
    public void FriendsComeInPages(int total, string pages, int expected)
    {
        List<string>? friends = null;
        new DrRestApi(new() { userId = "7", authKey = "hush" }).queryFriends(FriendState.PLAYING, found => friends = found, Assert.Fail);
        int id = 0;
        // With 250 promised, 199 and 51 reach the number. With 150 promised, the first page
        // already exceeds it and all 199 are kept. With 300 promised, the empty second page ends
        // the search at 199.
        foreach (string size in pages.Split(','))
        {
            Assert.Equal(("app_friends", null), (network.Last.Fields["method"], network.Last.Fields["app_id"]));
            // The id runs on across pages, so no friend comes twice. The next request must be sent
            // while this answer is handled, because the next round answers network.Last.
            network.Last.Answer(Json.obj(("total", total), ("userids", Json.array(Enumerable.Range(0, int.Parse(size)), _ => Json.obj(("uid", ++id))))).toText());
        }
        Assert.Equal(expected, friends?.Count);
        // No request may follow once the last page has come.
        Assert.Equal(pages.Split(',').Length, network.Sent.Count);
    }

    [Fact]
    public void ASignatureCoversThePlayerAndAllFieldsInOrder()
    {
        // The hash returns its input, so the expected value shows the signed text itself: "10",
        // then the fields sorted by name, then "hush". The fields are given with b before a to
        // prove the sorting.
        GameContext.criptoProvider = Stub.Make<ICryptographyProvider>(("getMD5Hash", (string text) => text));
        Assert.Equal("10a=1b=2hush", new VKRestApi("", "5", "10", "hush", "").calculateSignature(new() { ["b"] = "2", ["a"] = "1" }));
    }

    /// <summary>Answers when the test says so.</summary>
    private sealed class Page : IExternalInterface
    {
        private readonly Dictionary<string, Action<Json>> news = [];
        /// <summary>
        /// Only the callbacks of the latest call that brought some are kept, so Answer and Fail
        /// speak to that call.
        /// </summary>
        private Action<Json>? onResult;
        private Action<string>? onError;

        public List<(string Function, Json Args)> Calls { get; } = [];

        public void call(string function, Json? args, Action<Json>? onResult, Action<string>? onError)
        {
            Calls.Add((function, args ?? Json.array()));
            (this.onResult, this.onError) = (onResult, onError);
        }

        /// <summary>
        /// A call without callbacks is recorded but leaves the waiting ones in place.
        /// </summary>
        public void call(string function, Json? args = null) => Calls.Add((function, args ?? Json.array()));

        public void addCallback(string name, Action<Json> handler) => news[name] = handler;
        /// <summary>
        /// Telling news for which no handler was added throws, so a wrapper that forgot to register
        /// fails its test here.
        /// </summary>
        public void Tell(string name) => news[name](Json.empty);

        public void Answer(string value) => onResult!(Json.parse(value));
        public void Fail(string error) => onError!(error);
    }
}
