/*
 * Drives the ad wrappers against one fake, Networks, that plays the mediation, survey, zone and
 * page services at once. A test makes a provider by its kind, asks it for a film with Show, lets
 * the fake report news by word through Tell, and runs frames so that delayed answers can arrive.
 * The outcomes gather in heard, while the fake's Shown names what it was last told to show. The
 * constructor puts services, settings and the platform into static places before a wrapper is
 * made, since the wrappers are given no more than a platform.
 */
using engine.core.ads.providers;
using engine.core.ads.wrappers;
using engine.core.events;
using engine.core.managers.ads;
using tamvikwrapper.platformwrappers.ads.ironsource;
using tamvikwrapper.platformwrappers.ads.services;
using tamvikwrapper.platformwrappers.ads.tapsell;
using tamvikwrapper.platformwrappers.ads.webglads;

namespace larkmoor.tests;

/// <summary>Networks tell their news on any thread and in any order; whoever wants a film hears of its end once.</summary>
public sealed class NetworkAdsTests : IDisposable
{
    /// <summary>
    /// Ironsource and pollfish have entries for android alone, and tapsell for cafebazaar alone.
    /// WithoutSettingsNoServiceIsStarted relies on these gaps when it asks for other platforms.
    /// </summary>
    private const string SETTINGS = """
        {"advertise_settings":{"ironsource":{"app_id":"a","android":{"reward_video_unit_id":"v"}},"pollfish":{"android":{"app_key":"p","debug":false}},
         "tapsell":{"app_key":"t","cafebazaar":{"reward_video_unit_id":"zone"}}}}
        """;

    private readonly TestGame game = new();
    private readonly Networks networks = new();
    private readonly List<string> heard = [];

    public NetworkAdsTests()
    {
        // The same fake stands behind all three services, and below behind the page's external
        // interface, so one Tell reaches whichever of them has a listener.
        GameRoot.current.set(new AdServices { mediation = networks, surveys = networks, zones = networks });
        StaticConfig.useSettings(Json.obj(("ADVERTISE_SETTINGS", SETTINGS)));
        GameContext.apiManager = new ApiManager { platform = Stub.Make<IPlatformApiWrapper>(("gamePlatform", GamePlatform._VK_), ("externalInterface", networks)) };
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The kind chooses the wrapper first and then one of its providers. "between" has no case of
    /// its own and falls through to the ironsource wrapper, from which its ending picks the
    /// interstitial; "page between" does the same with the page's wrapper. Whatever is neither an
    /// interstitial nor a survey gets the video provider.
    /// </summary>
    private IAdProvider Make(string kind)
    {
        IAdsApiWrapper wrapper = kind switch
        {
            "survey" => new TamvikPollfishApiWrapper(GamePlatform._AN_),
            "zone" => new TamvikTapsellApiWrapper(GamePlatform._CB_),
            "page" or "page between" => new TamvikWebglAdsApiWrapper(GamePlatform._VK_),
            _ => new TamvikIronSourceApiWrapper(GamePlatform._AN_),
        };
        return (kind.EndsWith("between") ? wrapper.interstitial : kind == "survey" ? wrapper.surveys : (IAdProvider?)wrapper.video)!;
    }

    /// <summary>
    /// Success is noted as "seen" and failure as its own message, so one list both counts the ends
    /// and names them.
    /// </summary>
    private void Show(IAdProvider films) => films.show(() => heard.Add("seen"), heard.Add);

    /// <param name="kind">The provider.</param>
    /// <param name="news">What the network says after the film has begun, and when.</param>
    /// <param name="end">What is heard of it.</param>
    [Theory]
    [InlineData("video", "rewarded closed", "seen")]
    [InlineData("video", "closed 0.3 rewarded", "seen")]
    [InlineData("video", "closed 0.8 rewarded", "User has canceled viewing of reward video.")]
    [InlineData("video", "failed", "User has canceled viewing of reward video.")]
    [InlineData("between", "closed", "seen")]
    [InlineData("between", "failed closed", "InterstitialOnAdShowFailedEvent")]
    [InlineData("survey", "rewarded closed", "seen")]
    [InlineData("survey", "failed closed", "User has canceled viewing of survey.")]
    [InlineData("survey", "refused", "User does not eligible viewing of survey.")]
    [InlineData("zone", "rewarded closed", "seen")]
    [InlineData("zone", "closed", "User has canceled viewing of reward video.")]
    [InlineData("page", "rewarded closed", "seen")]
    [InlineData("page between", "closed", "User has canceled viewing of interstitial video.")]
    public void AFilmHasOneEnd(string kind, string news, string end)
    {
        var films = Make(kind);
        Show(films);
        // Frames pass before Shown is looked at, as a provider need not reach its network within
        // show itself.
        game.Run(0.2);
        // The fake names its films like the kinds. For "zone" the name is the unit id from
        // SETTINGS, which requestAd hands back as the ad and showAd records, so this also proves
        // that the configured id was asked for.
        Assert.Equal(kind, networks.Shown);
        Show(films); // one on the screen is enough
        films.queryIsReady(isReady => Assert.False(isReady));
        // A number among the news is a pause in seconds. With "closed 0.3 rewarded" the reward
        // comes soon enough after the close to count as seen; with 0.8 the close has already been
        // taken for a cancellation when the reward arrives.
        foreach (string word in news.Split(' '))
        {
            if (double.TryParse(word, out double seconds))
                game.Run(seconds);
            else
                networks.Tell(word);
        }
        game.Run(1);
        // One entry, although show was called twice: the second request gets no answer of its own.
        Assert.Equal([end], heard);

        // A second close after the end must add nothing, even once frames have run.
        networks.Tell("closed");
        game.Run(1);
        Assert.Single(heard);
    }

    /// <summary>Whoever plays against the clock stops it meanwhile. The end of a film that nobody sees says nothing.</summary>
    [Fact]
    public void TheGameHearsWhenThePageShowsAFilmInBetween()
    {
        var films = Make("page between");
        GameEventManager.instance.onInterstitialStarted += () => heard.Add("started");
        GameEventManager.instance.onInterstitialClosed += () => heard.Add("closed");
        // Comes before anything is shown, so it must raise no closed event; the expected list
        // holds just the one that follows "started".
        networks.Tell("closed");
        Show(films);
        networks.Tell("started");
        networks.Tell("closed");
        // No frame has run up to here, so both events are raised while Tell is still at work, and
        // the outcome that Show would add is not in the list yet.
        Assert.Equal(["started", "closed"], heard);
    }

    [Theory]
    [InlineData("video", "Unable to load reward video.")]
    [InlineData("between", "Unable to load interstitial video.")]
    [InlineData("survey", "Unable to load survey video.")]
    [InlineData("zone", "Unable to load reward video.")]
    [InlineData("page", "Unable to load reward video.")]
    public void WithoutAFilmNothingIsShown(string kind, string end)
    {
        // Set before Make, so that a provider which turns to its network while it is being made
        // finds no film either.
        networks.IsEmpty = true;
        var films = Make(kind);
        Show(films);
        networks.Tell("none");
        game.Run(0.2);
        Assert.Equal([end], heard);
        networks.Tell("loaded"); // too late for the one who asked
        game.Run(0.2);
        // Shown is still null and heard keeps its single entry: the late film is not played to
        // someone whose request has already failed.
        Assert.Equal((null, 1), (networks.Shown, heard.Count));
        // Starts as null to tell "no answer" from "not ready". The answer has to come within the
        // call, as no frame runs before the check. The late film is thus kept for the next
        // request.
        bool? isReady = null;
        films.queryIsReady(answer => isReady = answer);
        Assert.True(isReady);
    }

    /// <summary>Every minute the game looks whether there are films.</summary>
    [Theory]
    [InlineData("video")]
    [InlineData("between")]
    [InlineData("zone")]
    [InlineData("page")]
    public void ALookForFilmsTakesNobodysPlace(string kind)
    {
        networks.IsEmpty = true;
        var films = Make(kind);
        // This request stays open, as there is no film and nobody has reported a failure. The
        // query for readiness then arrives while it waits.
        Show(films);
        bool? isReady = null;
        films.queryIsReady(answer => isReady = answer);
        // The flags change before the news goes out, because a provider may look at them while it
        // handles the news.
        networks.IsEmpty = false;
        networks.Tell("loaded");
        game.Run(0.2);
        // Both are served by the one film: it is shown to the first request, and the query hears
        // true. Had the query taken the place of the waiting request, Shown would still be null.
        Assert.Equal((true, true), (networks.Shown != null, isReady));
    }

    [Fact]
    public void WithoutSettingsNoServiceIsStarted()
    {
        // Made just for what its constructor does. There is no ironsource entry for _FB_, so init
        // is not called and Started stays null; the same wrapper for _AN_ passes on the app id "a"
        // at the end.
        new TamvikIronSourceApiWrapper(GamePlatform._FB_);
        Assert.Null(networks.Started);
        Assert.False(new TamvikPollfishApiWrapper(GamePlatform._IP_).surveys!.isSupported);
        // A store without an entry yields a placeholder id instead of an error.
        Assert.Equal("unknown_id", TamvikTapsellApiWrapper.getTapsellSettings("huawei").rewardVideoUnitId);
        Assert.Contains(game.Logged, line => line.message.Contains("Pollfish configuration has not been provided for platform 'ios'."));
        new TamvikIronSourceApiWrapper(GamePlatform._AN_);
        Assert.Equal("a", networks.Started);
    }

    [Theory]
    [InlineData("", true)]
    [InlineData("7,8", false)]
    [InlineData("7,all", true)]
    [InlineData("5", true)]
    public void APortalMayTryItsFilmsOnAFewPlayersFirst(string chosen, bool isSupported)
    {
        // The player here has the id 5. An empty list or one with "all" in it admits everybody,
        // and otherwise the player's own id must be listed: "7,8" shuts player 5 out, while
        // "7,all" and "5" let the films through.
        var films = new Films();
        films.loadState(new Told($"<rewarded_video_manager_data enabled_for_players='{chosen}'/>"));
        GameContext.gameManager = new Manager { rewardedVideoManager = films, userManager = new Users() };
        Assert.Equal(isSupported, Make("page").isSupported);
    }

    private sealed class Films : RewardedVideoManager
    {
        /// <summary>
        /// Done on construction, so that loadState in the test meets a manager whose controller is
        /// set up.
        /// </summary>
        public Films() => initController();
    }

    private sealed class Manager : GameManager;

    private sealed class Users : UserManager
    {
        public override GameUser player { get; } = new("5", new SocialProfile("player", SocialPlatform.NONE));
    }

    /// <summary>
    /// Keeps one listener per channel, a later one replacing the earlier, and calls them directly
    /// on the test's thread. News goes to every channel that knows the word, whoever is listening
    /// there: "closed" reaches video, interstitial, survey, zone and page handlers alike, and
    /// channels without a listener are skipped.
    /// </summary>
    private sealed class Networks : IAdMediation, ISurveyService, IZoneAds, IExternalInterface
    {
        /// <summary>
        /// Handlers of page events by name; registering a name again replaces its handler.
        /// </summary>
        private readonly Dictionary<string, Action<Json>> page = [];
        private IMediationVideoListener? video;
        private IMediationInterstitialListener? between;
        private ISurveyListener? survey;
        private IZoneAdListener? zone;

        /// <summary>
        /// Governs the availability flags, the answer to requestAd and the page's answers together,
        /// so a test switches all networks at once.
        /// </summary>
        public bool IsEmpty { get; set; }
        public string? Started { get; private set; }
        /// <summary>
        /// Stays null until something is shown, and is not cleared when a film ends.
        /// </summary>
        public string? Shown { get; private set; }

        public void Tell(string news)
        {
            // Each word is translated into the events that the different networks use for it. A
            // word without a case does nothing.
            switch (news)
            {
                case "loaded":
                    video?.RewardedVideoOnAdAvailable(null);
                    between?.InterstitialOnAdReadyEvent(null);
                    survey?.PollfishOnSurveyReceivedEvent(null);
                    zone?.onVideoAdLoaded("ad");
                    Page("onRewardedVideoAvailabilityChanged", ("available", true));
                    break;
                case "none":
                    video?.RewardedVideoOnAdUnavailable();
                    between?.InterstitialOnAdLoadFailedEvent("empty");
                    survey?.PollfishOnSurveyNotAvailableEvent();
                    zone?.onVideoAdLoadFailed("empty");
                    Page("onRewardedVideoAvailabilityChanged", ("available", false));
                    break;
                case "rewarded":
                    video?.RewardedVideoOnAdRewardedEvent("reward", null);
                    survey?.Pollfish_SurveyCompletedEvent(null);
                    // The zone service reports a finished film through a delegate set on the
                    // service itself, not through the listener given to requestAd.
                    onAdFinished?.Invoke((true, true));
                    Page("onRewardedVideoAdRewarded");
                    break;
                case "started":
                    Page("onInterstitialAdStarted");
                    break;
                case "closed":
                    video?.RewardedVideoOnAdClosedEvent(null);
                    between?.InterstitialOnAdClosedEvent(null);
                    survey?.PollfishOnSurveyClosedEvent();
                    zone?.OnClosedAction("ad");
                    Page("onRewardedVideoAdClosed");
                    Page("onInterstitialVideoAdClosed");
                    break;
                case "failed":
                    video?.RewardedVideoOnAdShowFailedEvent("error", null);
                    between?.InterstitialOnAdShowFailedEvent("error", null);
                    survey?.PollfishOnUserRejectedSurveyEvent();
                    break;
                case "refused":
                    survey?.PollfishOnUserNotEligibleEvent();
                    break;
            }
        }

        /// <summary>
        /// Packs the members into one JSON object for the handler. An event that nobody has
        /// registered for is dropped.
        /// </summary>
        private void Page(string name, params ReadOnlySpan<(string, Json)> members) => page.GetValueOrDefault(name)?.Invoke(Json.obj(members));

        public void subscribe(IMediationVideoListener listener) => video = listener;
        public void subscribe(IMediationInterstitialListener listener) => between = listener;
        public void subscribe(ISurveyListener listener) => survey = listener;
        public void init(string appKey, params IReadOnlyList<AdUnit> units) => Started = appKey;
        /// <summary>
        /// SETTINGS has debug false, which must arrive here as releaseMode true. The check runs
        /// inside the wrapper's call, and Started is left alone.
        /// </summary>
        public void init(string appKey, bool offerwallMode, bool releaseMode, bool rewardMode) => Assert.True(releaseMode && rewardMode && !offerwallMode);
        public void init(string key) => Started = key;

        public void validateIntegration()
        {
        }

        public bool isRewardedVideoAvailable => !IsEmpty;
        public bool isInterstitialReady => !IsEmpty;
        public bool isSurveyPresent => !IsEmpty;

        /// <summary>
        /// Loading brings nothing by itself; news of a film comes when a test tells it, which
        /// leaves the order of events to the test.
        /// </summary>
        public void loadRewardedVideo()
        {
        }

        public void loadInterstitial()
        {
        }

        public void showRewardedVideo() => Shown = "video";
        public void showInterstitial() => Shown = "between";
        public void showSurvey() => Shown = "survey";

        public Action<(bool isCompleted, bool isRewarded)>? onAdFinished { private get; set; }

        /// <summary>
        /// If there is a film, the listener hears of it before this call returns, with the zone id
        /// serving as the ad. If not, the listener is merely kept, and a later Tell says what came
        /// of the request.
        /// </summary>
        public void requestAd(string zoneId, bool isCached, IZoneAdListener listener)
        {
            zone = listener;
            if (!IsEmpty)
                listener.onVideoAdLoaded(zoneId);
        }

        public void showAd(object? ad) => Shown = (string?)ad;

        public void addCallback(string name, Action<Json> handler) => page[name] = handler;

        /// <summary>
        /// This overload answers a question at once, by result or by error, and leaves Shown as it
        /// is.
        /// </summary>
        public void call(string function, Json? args, Action<Json>? onResult, Action<string>? onError)
        {
            if (IsEmpty)
                onError?.Invoke("no film");
            else
                onResult?.Invoke("film");
        }

        /// <summary>
        /// This overload is the command to show. The two known functions are mapped to the kinds
        /// used by the tests, and any other function keeps the former value.
        /// </summary>
        public void call(string function, Json? args = null) => Shown = function switch
        {
            "ZephAds_showRewardedVideo" => "page",
            "ZephAds_showInterstitial" => "page between",
            _ => Shown,
        };
    }
}
