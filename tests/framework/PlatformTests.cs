/*
 * Tests the desktop platform wrapper: which addresses it opens, which language and program version
 * it accepts, and how a player becomes a guest or logs in to a network. The constructor fills the
 * static GameContext and DesktopProgram.current, which the code under test reads, and some tests
 * replace parts of them. Logins go through initSocial or initSocialApiWrapperForPlatform, which
 * hand an adapter with credentials to a callback. AskingPlatform keeps the player's choices so
 * that a test can make them.
 */
using engine.core.events;
using engine.core.social.wrappers;
using tamvikwrapper.platformwrappers;
using tamvikwrapper.platformwrappers.external;

namespace larkmoor.tests;

/// <summary>What the desktop lets the game do to the computer, and the player's way out of his account.</summary>
public sealed class PlatformTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly List<string> opened = [];
    private readonly AskingPlatform platform;

    public PlatformTests()
    {
        GameContext.eventManager = GameEventManager.instance;
        // A new disk means that no credentials are stored when a test begins.
        GameContext.localStorageProvider = new FakeDisk().Open();
        GameContext.deviceInfoProvider = Stub.Make<IDeviceInfoProvider>(("uniqueDeviceId", "device"));
        // Opened addresses are recorded as AbsoluteUri, so the addresses in the test data have to
        // be in normalized form to compare equal.
        DesktopProgram.current = new()
        {
            restart = () => { }, close = () => { }, open = address => opened.Add(address.AbsoluteUri), isFullScreen = () => false, setFullScreen = _ => { },
        };
        platform = new();
        GameContext.apiManager = new() { platform = platform };
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// A bare path needs its own row, because on Unix .NET reads it as an absolute file address.
    /// The empty text must be turned down without an exception.
    /// </summary>
    [Theory]
    [InlineData("https://farm.test/news?id=1", true)]
    [InlineData("mailto:help@farm.test", true)]
    [InlineData("file:///usr/bin/true", false)]
    [InlineData("steam://run/1", false)]
    [InlineData("/usr/bin/true", false)]
    [InlineData("", false)]
    public void OnlyPagesAndMailsAreOpened(string address, bool opens)
    {
        platform.redirectToUrl(address);
        Assert.Equal(opens ? [address] : [], opened);
    }

    /// <summary>Of the languages that a system speaks the first one counts that the game speaks, too.</summary>
    [Theory]
    [InlineData("en_US")]
    [InlineData("de_DE", "de")]
    [InlineData("ja_JP", "ja", "en")]
    [InlineData("fr_FR", "nl", "fr", "en")]
    [InlineData("en_US", "nl", "en", "fr")]
    [InlineData("en_US", "fa")]
    [InlineData("ar_DZ", "ar")]
    [InlineData("it_IT", "ar", "it")]
    public void ANewPlayerReadsHisLanguage(string locale, params string[] languages)
    {
        // With no language, or only unknown ones, the answer is en_US. From "nl", "fr", "en" it is
        // fr_FR, as "nl" is passed over. Arabic is special: alone it gives ar_DZ, but with Italian
        // behind it the answer is it_IT.
        DesktopProgram.current = new() { restart = () => { }, close = () => { }, open = _ => { }, isFullScreen = () => false, setFullScreen = _ => { }, languages = languages };
        Assert.Equal(locale, platform.systemLanguage);
    }

    /// <summary>The published files ask for the program that they were made for.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void WhoHasAnOlderProgramNeedsTheNewOne(int newer, bool isSupported)
    {
        var revisions = Json.parse(File.ReadAllText(Path.Combine(TriedContent.Own, "assets", "kelvarn", "config", "revisions.tamvik.prod.json")));
        // Both numbers in the published file must equal the program's own, so whoever raises
        // ProgramVersion.CODE has to change the file too.
        Assert.Equal((ProgramVersion.CODE, ProgramVersion.CODE), (revisions.getInt("MobBundleVersionCode"), revisions.getInt("AndroidBundleVersionCode")));
        // Only a required number above the program's own makes it too old; an equal one is still
        // supported.
        revisions["MobBundleVersionCode"] = ProgramVersion.CODE + newer;
        Assert.Equal(isSupported, platform.revisionIsSupported(revisions));
    }

    [Fact]
    public void AGuestWhoCannotLogOutLeavesNoLoginOpen()
    {
        bool failed = false;
        ISocialApiWrapper? guest = null;
        platform.initSocial(null, adapter => guest = adapter, null);
        // A guest's logout must end in the failure callback and must not leave authWindowOpened
        // set.
        platform.logoutSocial(null, () => failed = true);
        Assert.Equal((true, false), (failed, platform.authWindowOpened));

        // The secret is the guest's own, and the device's name no key.
        Assert.NotEqual(guest!.credentials!.userID, guest.credentials.token);
        // The token is what lets the guest in, so it must not turn up in the log.
        Assert.DoesNotContain(game.Logged, record => record.message.Contains(guest.credentials.token!));
    }

    [Fact]
    public void AGuestFindsHisFarmAgainAndIsNeverLockedOut()
    {
        var first = login();
        // The first guest takes the device's id as his name, which is why the secret has to be
        // something else.
        Assert.Equal("device", first.userID);
        var storage = GameContext.localStorageProvider;

        // He was with a network meanwhile.
        storage.socialPlatformCredentials = new() { userID = "9", token = "t", method = AuthMethod.fb_token, socialPlatform = SocialPlatform.FB };
        // The network's login has overwritten the current credentials, so the guest's must come
        // back from guestCredentials, where they are kept apart.
        Assert.Equal((first.userID, first.token), (login().userID, login().token));

        // The secret is lost: under the old name nobody would let him in.
        storage.socialPlatformCredentials = storage.guestCredentials = null;
        var next = login();
        Assert.NotEqual(first.userID, next.userID);
        // The new name must be saved as well, or the guest would lose his farm at each start.
        Assert.Equal((next.userID, next.token), (login().userID, login().token));

        Credentials login()
        {
            // This relies on initSocial calling back before it returns; a later callback would
            // leave the result null.
            Credentials? got = null;
            platform.initSocial(null, adapter => got = adapter.credentials, null);
            return got!;
        }
    }

    [Fact]
    public void DevelopersPlayTogetherWithTheirOwnToken()
    {
        // The token must come from the settings, while the user's id is fixed by the wrapper.
        StaticConfig.useSettings(Json.obj(("developmentToken", "ours")));
        var desktop = new TamvikLocalPlatformWrapper();
        GameContext.apiManager = new() { platform = desktop };
        ISocialApiWrapper local = null!;
        desktop.initSocial(null, adapter => local = adapter, null);
        Assert.Equal(("33333", "ours", AuthMethod.local_auth), (local.credentials!.userID, local.credentials.token, local.credentials.method));

        var friends = new List<string>();
        local.loadFriends(FriendState.PLAYING, friends.AddRange, null!);
        local.loadFriends(FriendState.NOT_PLAYING, friends.AddRange, null!);
        // Both answers go into one list, so the test doesn't fix which friend plays, only that the
        // two together are the others and not the player himself.
        Assert.Equal(["11111", "22222"], friends);
        // An id that nobody has is left out of the answer and causes no error.
        local.getProfiles(["33333", "nobody"], [], known => Assert.Equal("Clara Marsh", Assert.Single(known).fullName));
    }

    /// <summary>At the start he is asked, since he would find a guest's farm in place of his own. Later he keeps the one that he plays.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AFarmWaitsForItsNetworkAndASwitchDoesNot(bool isPlaying)
    {
        // The book is read through a lambda, so assigning the variable later changes what the
        // interface answers from then on.
        string book = """{ "FB.init": {}, "FB.login": { "error": "no line" } }""";
        GameContext.external = new InterfaceOfAnswers(new(() => book));
        platform.supportedSocialPlatforms = [SocialPlatform.FB, SocialPlatform.NONE];
        string? user = null, error = null;
        if (isPlaying)
        {
            GameContext.apiManager.loginInfo = new();
            platform.initSocialApiWrapperForPlatform(SocialPlatform.FB, adapter => user = adapter.credentials!.userID, message => error = message);
        }
        else
            platform.initSocial(new() { socialPlatform = SocialPlatform.FB }, adapter => user = adapter.credentials!.userID, message => error = message);
        game.Run(30);
        // While playing, the failed login comes back as an error and nobody is asked. At the start
        // there is no error, but TryAgain is set and the login waits.
        Assert.Equal((null, isPlaying, !isPlaying), (user, error != null, platform.TryAgain != null));

        book = """{ "FB.login": { "result": { "accessToken": { "userId": "7", "tokenString": "t" } } } }""";
        // While playing, TryAgain is null, nothing is called and the user stays null. At the start
        // the second attempt finds the new answer and logs in user 7.
        platform.TryAgain?.Invoke();
        game.Run(2);
        Assert.Equal(isPlaying ? null : "7", user);
    }

    [Fact]
    public void WhoeverCallsTheLoginOffIsAGuest()
    {
        GameContext.external = new InterfaceOfAnswers(new(() => """{ "FB.init": {}, "FB.login": { "error": "cancelled" } }"""));
        platform.supportedSocialPlatforms = [SocialPlatform.FB, SocialPlatform.NONE];
        ISocialApiWrapper? guest = null;
        platform.initSocial(new() { socialPlatform = SocialPlatform.FB }, adapter => guest = adapter, null);
        // Calling the login off doesn't make a guest by itself; the adapter comes only after
        // PlayAsGuest has been called.
        Assert.Null(guest);
        platform.PlayAsGuest!();
        Assert.Equal((SocialPlatform.NONE, true), (guest?.socialPlatform, platform.isGuestForNow));
    }

    /// <summary>His player answers when the test says so.</summary>
    private sealed class AskingPlatform : TamvikLocalPlatformWrapper
    {
        public Action? TryAgain { get; private set; }
        public Action? PlayAsGuest { get; private set; }

        /// <summary>
        /// Nothing is shown and neither action is run, so a login stands still here until the test
        /// calls one of them.
        /// </summary>
        protected override void askHowToGoOn(Action tryAgain, Action playAsGuest) => (TryAgain, PlayAsGuest) = (tryAgain, playAsGuest);
    }

    /// <summary>A feature knows how to log in there; the platform only says that one can.</summary>
    [Fact]
    public void AFeatureBringsTheAdapterOfItsNetwork()
    {
        bool wasAsked = false;
        // The adapter is handed over only after its init has called done, so the stub has to call
        // it.
        SocialAdapters.instance.add(SocialPlatform.VK, () => Stub.Make<ISocialApiWrapper>(("init", (IPlatformApiWrapper _, Action done, Action<string> _) =>
        {
            wasAsked = true;
            done();
        })));
        platform.initSocialApiWrapperForPlatform(SocialPlatform.VK, adapter => Assert.NotNull(adapter), Assert.Fail);
        Assert.True(wasAsked);
    }

    /// <summary>Without parameters he is nobody, and the server lets nobody in.</summary>
    [Theory]
    [InlineData("""{"viewer_id":"7","auth_key":"k"}""", "7", "k")]
    [InlineData("{}", "", "")]
    [InlineData(null, "", "")]
    public void TheSupportComesWithItsAddress(string? address, string id, string key)
    {
        var support = new AdminSocialWrapper();
        support.init(Stub.Make<IPlatformApiWrapper>(("launchParams", address == null ? null : Json.parse(address))), () => { }, null!);
        // Missing parameters give empty texts and not null, and the support still counts as an
        // admin.
        Assert.Equal((id, key, AuthMethod.admin_auth, true), (support.credentials!.userID, support.credentials.token, support.credentials.method, support.isAdmin));
    }
}
