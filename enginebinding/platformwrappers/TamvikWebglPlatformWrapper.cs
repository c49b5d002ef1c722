/*
 * Runs the game inside a portal's page and talks with that page through externalInterface. init
 * fetches the launch parameters, and the portal named there selects platform, login and payments
 * from one table, so init has to come before initPayments and initAds. Afterwards events of the
 * game carry loading progress and button states out to the page, while registered callbacks bring
 * clicks in. The page draws the splash; hideSplash also ends the progress reports. Frame times are
 * watched to notice when the page has slept.
 */
using System.Runtime.InteropServices;
using engine.core.ads.wrappers;
using engine.core.analytics;
using engine.core.events.args;
using engine.core.managers.groupgiftmanager;
using engine.core.social;
using engine.core.social.interfaces;
using engine.core.social.wrappers;
using engine.core.social.wrappers.od;
using engine.core.social.wrappers.vk;
using engine.core.utils.log;
using tamvikwrapper.platformwrappers.ads;

namespace tamvikwrapper.platformwrappers;

/// <summary>The game in the page of a portal. The page knows who plays, draws what is seen while it loads, and has buttons of its own around it.</summary>
public sealed class TamvikWebglPlatformWrapper : TamvikPlatformWrapper
{
    /// <summary>A page that was asleep draws no frames.</summary>
    private const long PAUSE_DETECTION_DELAY_TICKS = 150_000_000;
    private const int QUALITY = 7;
    /// <summary>
    /// Names of launch parameters. They have to match what the page sends, since read looks them up
    /// literally.
    /// </summary>
    private const string MARKER = "adv_marker", VIEWER = "viewer_id", SECRET = "GASecretKey", KEY = "GAGameKey";

    /// <summary>
    /// One row for each portal. The rows hold functions, not objects, so only the chosen portal's
    /// wrappers get made. A portal without a row has platform _QV_, and asking for its login or
    /// payments throws.
    /// </summary>
    private static readonly Dictionary<SocialPlatform, Portal> PORTALS = new()
    {
        [SocialPlatform.FB] = new(GamePlatform._FB_, static () => new FBSocialWrapper(), static () => new FBPaymentsWrapper()),
        [SocialPlatform.MB] = new(GamePlatform._MBWG_, static () => new MBWGSocialApiWrapper(), static () => new MBWGPaymentsWrapper()),
        [SocialPlatform.MX] = new(GamePlatform._MXWG_, static () => new MXWGSocialApiWrapper(), static () => new MXWGPaymentsWrapper()),
        [SocialPlatform.VK] = new(GamePlatform._VK_, static () => new VkSocialWrapper(), static () => new VkPaymentsWrapper()),
        [SocialPlatform.OD] = new(GamePlatform._OD_, static () => new OdSocialApiWrapper(), static () => new OdPaymentsApiWrapper()),
        [SocialPlatform.DR] = new(GamePlatform._DR_, static () => new DrSocialApiWrapper(), static () => new DrPaymentApiWrapper()),
        [SocialPlatform.GD] = new(GamePlatform._GD_, static () => new GdSocialWrapper(), static () => new GdPaymentsApiWrapper()),
        [SocialPlatform.PLINGA] = new(GamePlatform._PL_, static () => new PlSocialApiWrapper(), static () => new PlPaymentsWrapper()),
        [SocialPlatform.ADMIN] = new(GamePlatform._AD_, static () => new AdminSocialWrapper(), static () => new LocalPaymentsApiWrapper()),
        [SocialPlatform.YG] = new(GamePlatform._YG_, static () => new YgSocialWrapper(), static () => new YgPaymentsWrapper()),
    };

    /// <summary>
    /// Null until initAds has run, and so is ads.
    /// </summary>
    private IAdsApiWrapper? _adsApiWrapper;
    /// <summary>
    /// Stays "unknown" if the page names no viewer.
    /// </summary>
    private string _deviceID = "unknown";
    private string? _analyticsID;
    private bool _isMobileWebglDevice;
    /// <summary>
    /// When trackPauses last ran; init sets it before the first frame is counted.
    /// </summary>
    private DateTimeOffset _lastFrame;

    /// <summary>
    /// Looked up at each use, so it follows defaultSocialPlatform and means the page's portal only
    /// once init has parsed the name.
    /// </summary>
    private Portal? portal => PORTALS.GetValueOrDefault(defaultSocialPlatform);

    // ---- what the page has said ----

    public override IExternalInterface externalInterface => GameContext.external;
    public override GamePlatform gamePlatform => portal?.platform ?? GamePlatform._QV_;
    public override string deviceID { get => _deviceID; set => _deviceID = value; }
    public override string? analyticsID { get => _analyticsID; set => _analyticsID = value; }
    public override bool isMobileWebglDevice => _isMobileWebglDevice;

    /// <summary>In a page the system isn't the program's own: only its name tells, or the page's address.</summary>
    public override bool isMobileWebglIOSDevice => RuntimeInformation.OSDescription.Contains("iOS") || StaticConfig.LOADER_PARAMS.publicLink.Contains("iOS");
    public override bool isTouchSupported => _isMobileWebglDevice;
    /// <summary>
    /// Both conditions must hold: a desktop browser, and a portal that isn't among these four.
    /// </summary>
    public override bool isSupportFullscreenToggling => !_isMobileWebglDevice && gamePlatform is not (GamePlatform._PL_ or GamePlatform._MBWG_ or GamePlatform._MXWG_ or GamePlatform._YG_);
    /// <summary>
    /// The page's choice wins over the languages of the program. Before the launch parameters are
    /// there, or without default_lang among them, the base class searches as on a desktop.
    /// </summary>
    public override string systemLanguage => launchParams?.getTextOrNull("default_lang") ?? base.systemLanguage;

    // ---- what is so in every page ----

    public override bool isOnlyOneSocialPlatform => true;
    public override bool isOnlyNoneSocialPlatform => false;
    public override bool hasJsAnalyticsSupport => true;
    public override bool isEnabledStorage => false;
    public override long reshowOffersAfterUnfocusDelaySec => 300;
    public override string getBundleAssetFolderKey => "webgl";
    public override bool supportsGameCenter => false;
    public override string? gameCenterPlayerID => null;
    public override bool isSupportGetPixelTF => false;
    public override bool needUITooltipIconScale => false;
    public override float popupScaleFactor => 1.5f;
    public override float zoomSpeedFactor => 2;
    public override bool supportsNotificationsCustomize => false;
    public override bool supportsFeedback => false;
    public override IAdsApiWrapper? ads => _adsApiWrapper;
    public override IAdsApiWrapper? survey { get; } = new NullAdsApiWrapper();

    public override Vec2? getIUScale(int screenWidth, int screenHeight) => stretchedScale(screenWidth, screenHeight);
    public override void connectToGameCenter(Action? onSuccess, Action<string>? onFail) => onFail?.Invoke("not implemented");
    /// <summary>
    /// The page loads the game anew, so nothing kept in memory outlives this.
    /// </summary>
    public override void restartApplication() => externalInterface.call("reload_game");

    /// <summary>A page is always the newest version; what the list of revisions asks for concerns phones.</summary>
    public override bool revisionIsSupported(Json revisions) => true;

    // ---- coming up ----

    public override void init(Action? onComplete)
    {
        externalInterface.call("Screen.setQuality", Json.array(QUALITY));
        // The answer is used right below, so the page has to give it before call returns. If
        // launchParams is still null by then, the parsing fails and init ends there.
        externalInterface.call("get_launch_params", null, given =>
        {
            // The parameters can carry the analytics secret, so the log gets a masked text while
            // launchParams keeps the full one.
            logger.info("Got launch arguments:" + LogSecrets.mask(given, "launchParams").toText());
            launchParams = given;
        }, _ => logger.warn("Got no launch arguments"));
        try
        {
            // Default and fallback become the same, so falling back can't lead to a network
            // foreign to this page.
            defaultSocialPlatform = fallbackSocialPlatform = EnumHelper.parse<SocialPlatform>(launchParams!.getText("socialPlatform"));
        }
        catch (Exception error) // nobody can log in then
        {
            logger.critical($"No social platform name supplied. Cant initialize the game! ({error.Message})");
            // Thrown on, so nothing below is set up and onComplete isn't called.
            throw;
        }
        supportedSocialPlatforms = [defaultSocialPlatform];
        logger.info($"Using '{defaultSocialPlatform}' social platform ");
        // Must follow the parsing, because the analytics id begins with the platform's name.
        read(launchParams);
        logger.info("Initializing JSTalker");
        GameContext.eventManager.onGameLoadingState += onLoadProgress;
        // The call to updateIframeButtons below may come before the texts are loaded and then
        // sends en_US; this one corrects the language.
        GameContext.eventManager.onLocalizationLoaded += _ => updateIframeButtons();
        registerCallbacks();
        updateIframeButtons();
        // These lambdas can't be unsubscribed, so init should run once: a second run would send
        // every change of volume to the page twice.
        GameContext.eventManager.onSoundVolumeChanged += (_, _) => updateIframeButtons();
        GameContext.eventManager.onMusicVolumeChanged += (_, _) => updateIframeButtons();
        // Set before subscribing. From an unset time the first frame would seem to follow a pause
        // of many centuries.
        _lastFrame = GameRoot.current.clock.GetUtcNow();
        GameContext.framesListener.onUpdate += trackPauses;
        logger.info("WebGPlatform init Complete");
        onComplete?.Invoke();
    }

    private void read(Json given)
    {
        // Analytics needs all three; with one missing, neither the id nor the keys are touched.
        if (given.has(SECRET) && given.has(KEY) && given.has(VIEWER))
        {
            // The platform's name in front keeps equal viewer ids of two portals apart.
            analyticsID = $"{defaultSocialPlatform}:{given[VIEWER].toText()}";
            (StaticConfig.GASecretKey, StaticConfig.GAGameKey) = (given.getText(SECRET), given.getText(KEY));
            logger.info($"Analytics parameters are set: {analyticsID}");
        }
        else
            logger.error($"Analytics has no parameters: game key {(given.has(KEY) ? "given" : "missing")}, viewer {given.getText(VIEWER)}");
        // isMobileWebglIOSDevice searches this link for "iOS", so its answer can change here.
        if (given.has("publicUrl"))
            StaticConfig.LOADER_PARAMS.publicLink = given.getText("publicUrl");
        // Without a marker from the page an earlier one stays in force.
        if (given.has(MARKER))
        {
            logger.info("setting advMarker to $" + given.getText(MARKER));
            advMarker = given.getText(MARKER);
        }
        else if (advMarker != null)
            logger.info("adv_marker was not provided");
        if (given.has(VIEWER))
        {
            deviceID = given.getText(VIEWER);
            logger.info($"Using social uid '{deviceID}' as deviceID");
        }
        else
            logger.error("No social uid was supported!");
        // Only text counts, in any case of letters: "True" makes it a mobile device, a bare JSON
        // true doesn't. Touch and the fullscreen button depend on this.
        _isMobileWebglDevice = given["mob"].isText && given.getText("mob").Equals("true", StringComparison.OrdinalIgnoreCase);
    }

    private void trackPauses(float _)
    {
        var now = GameRoot.current.clock.GetUtcNow();
        var gap = now - _lastFrame;
        // Stored before the early return, so each gap runs from one frame to the next and a pause
        // is reported once.
        _lastFrame = now;
        // A tick is 100 nanoseconds, so the limit is 15 seconds: a gap of exactly 15 passes as
        // ordinary, one of 16 is reported.
        if (gap.Ticks <= PAUSE_DETECTION_DELAY_TICKS)
            return;
        logger.info($"{gap.TotalSeconds} seconds passed since last frame update, invoking onGameUnpaused()");
        GameContext.game?.onGameUnPaused();
    }

    protected override ISocialApiWrapper getSocialApiWrapper(SocialPlatform platform) =>
        PORTALS.TryGetValue(platform, out var known) ? known.makeSocial() : throw new ApplicationException($"Unsupported social platform: {platform}");

    public override void initPayments(Action? onComplete, Action<string>? onError)
    {
        // Needs the portal from init; without a row in the table this throws and onError isn't
        // called.
        payments = portal?.makePayments() ?? throw new ApplicationException("No payments wrapper selected");
        payments.init(this, onComplete, onError);
    }

    public override void initAds(Action? onComplete, Action<string>? onError)
    {
        // A second call keeps the first wrapper. Only the ads half of the pair is taken, since
        // survey is fixed to an empty wrapper above.
        _adsApiWrapper ??= AdPlatforms.makeAds(gamePlatform).ads;
        onComplete?.Invoke();
    }

    // ---- the page's buttons ----

    private void registerCallbacks()
    {
        logger.info("Registering callbacks for iframe buttons.");
        externalInterface.call("show_menu");
        // The page calls these names, so renaming one here cuts its button off. Entries wrapped in
        // inGame wait for a loaded world; the four for sound and music aren't held back.
        foreach (var (name, act) in new (string, Action<Json>)[]
        {
            ("setupGameLocale", inGame(locale => setupGameLocale(locale.asText()))),
            ("showGiftWindow", inGame(_ => GameContext.gameManager.giftManager.openSendGiftFreeWindow(null, null, false))),
            ("showInviteWindow", inGame(_ => social?.showInviteGameInterface(null, ApiManager.INVITE_FROM_IFRAME))),
            ("showMoneyWindow", inGame(_ => payments?.showGamePaymentWindow(PaymentType.PREMIUM_CURRENCY))),
            ("toggleSound", _ => GameContext.sound.toggleSound()),
            ("toggleMusic", _ => GameContext.sound.toggleMusic()),
            ("amazonClick", inGame(_ => GroupLinkManager.amazonButtonClick())),
            ("allSoundsOn", _ => GameContext.sound.adsSoundChangeCall(false)),
            ("allSoundsOff", _ => GameContext.sound.adsSoundChangeCall(true)),
        })
            externalInterface.addCallback(name, act);

        // The page is there before the farm, and nobody wants to find windows over it that he has asked for long ago.
        static Action<Json> inGame(Action<Json> act) => news =>
        {
            // A world that is still null fails the pattern too. The click is dropped, not kept for
            // later.
            if (GameContext.world is { isLoaded: true })
                act(news);
        };
    }

    private static void setupGameLocale(string locale)
    {
        // An empty locale or the one in use raises no question; otherwise the change happens only
        // when the player confirms.
        if (locale != "" && locale != GameContext.text.getUserLocale())
            GameContext.uiContext.askAreYouSure(GameContext.text["areYouSureChangeLocale"], () => GameContext.text.changeGameLocale(locale));
    }

    /// <summary>The page comes up before the game's sounds and words.</summary>
    private void updateIframeButtons()
    {
        // Until the sound exists both count as on, and a missing or empty locale counts as en_US.
        // Later events send the real values.
        bool sound = GameContext.sound?.soundEnabled ?? true, music = GameContext.sound?.musicEnabled ?? true;
        string language = GameContext.text?.getUserLocale() is { Length: > 0 } locale ? locale : "en_US";
        logger.info($"updating iframe buttons: soundEnabled={sound}, musicEnabled={music}, lang={language}");
        // The outer array is the list of arguments: the page's function receives one object with
        // three fields.
        externalInterface.call("updateButtons", Json.array(Json.obj(("soundEnabled", sound), ("musicEnabled", music), ("currentLang", language))));
    }

    /// <summary>Nobody closes a page from inside, nor the message with whose button the game loads anew.</summary>
    public override void handleBackButtonClick()
    {
        // A null tutorManager fails the pattern as well, so nothing closes before the game's
        // managers exist. The base class isn't called, so no question about leaving comes up.
        if (!GameContext.game.isRestartInited && GameContext.gameManager?.tutorManager is { tutorIsActive: false })
            GameContext.windowsManager.activeWindow?.closeWindow();
    }

    // ---- what is seen while the game loads ----

    public override bool externalSplashWindow => true;

    public override void showSplash(Action? onShow)
    {
        // Comes before the check, so fullscreen ends even when a splash is already up.
        GameContext.scene.fullScreen = false;
        // A second subscription would outlive hideSplash, which removes just one, so a repeated
        // call only answers.
        if (isSplashActive)
        {
            onShow?.Invoke();
            return;
        }
        tellSplash(true);
        GameContext.eventManager.onGameLoadingState += onReloadProgress;
        // Success and failure both lead to onShow: a page that can't draw its splash doesn't hold
        // up the loading.
        externalInterface.call("Splash.show", null, _ => onShow?.Invoke(), _ => onShow?.Invoke());
    }

    public override void hideSplash()
    {
        // Either handler may be absent here, and removing an absent one does nothing.
        // onLoadProgress is added only in init, so loads after this report through
        // onReloadProgress alone.
        GameContext.eventManager.onGameLoadingState -= onLoadProgress;
        GameContext.eventManager.onGameLoadingState -= onReloadProgress;
        externalInterface.call("Splash.hide");
        tellSplash(false);
    }

    private void onLoadProgress(GameLoadingState state)
    {
        externalInterface.call("Splash.loadProgress", Json.array(state.percent));
        // A state marked for tracking must carry an event name, as the null check is waived here.
        if (state.isTrackingState)
            Analytics.trackLoadingState(state.analyticsEventName!);
    }

    /// <summary>
    /// Repeated loads move the page's bar but aren't counted in analytics.
    /// </summary>
    private void onReloadProgress(GameLoadingState state) => externalInterface.call("Splash.reloadProgress", Json.array(state.percent));

    // ---- help ----

    public override void openCommunityPage() => social?.openCommunityPage();

    public override void openSupportCenter(Action? onComplete = null, string? additionalText = null)
    {
        if (StaticConfig.LOADER_PARAMS.publicAddress is not { Length: > 0 } address)
        {
            logger.error("Public url is not defined");
            return;
        }
        // redirectToUrl logs an address it refuses and returns normally, so onComplete runs in
        // that case too. additionalText goes unused, since a page is opened and no letter written.
        redirectToUrl(address);
        onComplete?.Invoke();
    }

    /// <summary>
    /// The window's name is dropped; the same support page opens from everywhere.
    /// </summary>
    public override void openSupportCenterFromWindow(string windowName, Action? onComplete = null) => openSupportCenter(onComplete);

    private sealed record Portal(GamePlatform platform, Func<ISocialApiWrapper> makeSocial, Func<IPaymentsApiWrapper> makePayments);
}
