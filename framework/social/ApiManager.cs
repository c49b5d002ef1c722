using engine.core.social.wrappers;

namespace engine.core.social;

/// <summary>The player's way into the game: the platform, the login and the store.</summary>
public partial class ApiManager
{
    /// <summary>What is paid for, as the stores call it.</summary>
    public const int PAY_SET_TYPE = 1;
    public const int PAY_BUFF_TYPE = 2;

    // From where somebody is invited.
    public const string INVITE_FROM_NETWORK_HELPER = "network_helper";
    public const string INVITE_FROM_RANDOM_FRIENDS = "random_friends";
    public const string INVITE_FROM_ADD_PANEL = "add_panel";
    public const string INVITE_FROM_MAILS_WINDOW = "send_mail_window";
    public const string INVITE_FROM_IFRAME = "iframe";
    public const string INVITE_FROM_APP_PROMO = "apppromo";
    public const string INVITE_FROM_OTHER = "other";
    public const string INVITE_FROM_REQUEST = "request";
    public const string INVITE_FROM_TASK = "task";
    public const string INVITE_FROM_GIFT = "gift";

    // What a request or a post on a wall is about.
    public const string INVITE_KEY = "invite_key";
    public const string LOOK_FARM_KEY = "look_farm_key";
    public const string MESSAGE_KEY = "message_key";

    /// <summary>Of which the player is told when one of them has moved and asks for its old address.</summary>
    private const int MOST_VISITED_SERVERS = 5;

    protected static readonly Logger logger = Logger.get(LogTag.SOCIAL);

    private bool _paymentsInitializationWasInited;

    public IPlatformApiWrapper platform { get; set; } = null!;

    /// <summary>None until the first login succeeded.</summary>
    public LoginInfo? loginInfo { get; set; }

    /// <summary>The login server has said whose farm it is. Nothing of it was asked for yet.</summary>
    public event Action<LoginInfo>? onLogin;
    public Credentials? currentCredentials { get; set; }
    public ISocialApiWrapper? social => platform?.social;
    public IPaymentsApiWrapper? payments => platform?.payments;

    /// <summary>There is somewhere to buy for money.</summary>
    public bool isStoreAvailable => payments is not (null or NonePaymentsApiWrapper);
    public bool isLocal => platform.isLocal;

    /// <summary>In a telephone's browser, on a portal that has fewer films there.</summary>
    public bool isMobileVkWebGL => platform is { isMobileWebglDevice: true, socialPlatform: SocialPlatform.VK };
    public SocialPlatform socialPlatform => platform.socialPlatform;
    public PaymentPlatform paymentPlatform => platform.paymentPlatform;
    public GamePlatform gamePlatform => platform.gamePlatform;

    /// <summary>On some phones no program starts itself anew: the player has to.</summary>
    public bool opensItselfAgain => gamePlatform != GamePlatform._IP_;
    public virtual bool isAdmin => social?.isAdmin ?? false;
    public bool isJapanMXNetwork => gamePlatform == GamePlatform._MXWG_;
    public bool isJapanMobileNetwork => gamePlatform == GamePlatform._MB_;

    /// <summary>The game has a publisher, and it is known where his papers lie.</summary>
    public bool hasPublisherDocument => platform is { gamePlatform: GamePlatform._MB_ } && GameContext.dynamicConfig.useConditionsUrl is { Length: > 0 };
    public bool isJapanMBNetwork => gamePlatform is GamePlatform._MB_ or GamePlatform._MBWG_;
    public bool isJapanWebGLNetwork => gamePlatform is GamePlatform._MXWG_ or GamePlatform._MBWG_;
    public bool isJapanNetwork => isJapanMXNetwork || isJapanMBNetwork;

    /// <summary>The store must be there before the login, which tells the server about it.</summary>
    public virtual void initPayments()
    {
        logger.info("Initializing API manager payments " + platform.name);
        if (_paymentsInitializationWasInited)
            return;
        _paymentsInitializationWasInited = true;
        platform.initPayments(
            () => logger.info("Payments initialized successfully"),
            error => logger.error("Payments initialization error: " + error));
    }

    /// <summary>Logs in and answers with the player.</summary>
    public virtual void initSocialStuff(Action<GameUser> onComplete)
    {
        logger.info("Initializing API manager for " + platform.name);
        platform.initSocial(GameContext.localStorageProvider.socialPlatformCredentials, adapter => onSocialReady(adapter, onComplete), error =>
        {
            logger.error($"Loading stopped. Cant initialize social api wrapper ({error})");
            GameContext.uiContext.showErrorMessage("Can't login user", platform.restartApplication); // nothing else is on the screen
        });
    }

    private void onSocialReady(ISocialApiWrapper adapter, Action<GameUser> onComplete)
    {
        logger.info($"Social api initialized for {adapter.socialPlatform}");
        var credentials = adapter.credentials!;
        if (!platform.isGuestForNow)
            GameContext.localStorageProvider.socialPlatformCredentials = credentials;
        logger.info($"Got credentials for {credentials.method} auth method");
        if (string.IsNullOrEmpty(Analytics.advMarker) && !string.IsNullOrEmpty(adapter.marker))
        {
            logger.info($"Using social marker ('{adapter.marker}') as adv marker");
            Analytics.advMarker = adapter.marker;
        }
        logger.info("Social api try get getPlayerData");
        adapter.getPlayerData(profile =>
        {
            logger.info("Profile data loaded from social wrapper socialUID=" + profile.socialUID);
            if (adapter.supportsProfileEditing)
            {
                profile.storeDefaultState();
                var kept = GameContext.localStorageProvider.userProfile;
                if ((adapter.socialPlatform == SocialPlatform.NONE ? kept : FarmersNames.withoutGiven(kept)) is { count: > 0 } edited)
                {
                    logger.info("profile data was updated from local storage");
                    profile.loadJSON(edited);
                }
            }
            bool isAdminLogin = platform.socialPlatform == SocialPlatform.ADMIN;
            if (isAdminLogin)
                ServerAuth.instance.adminLogin(credentials, platform.launchParams?.getText("lastSocialPlatform"), entered, failed);
            else
                ServerAuth.instance.login(credentials, platform.paymentPlatform, platform.gamePlatform, entered, failed);

            void failed(string error) => onLoginFailed(credentials, error);

            void entered(LoginInfo login)
            {
                (loginInfo, currentCredentials) = (login, credentials);
                logger.info($"Login successful, farmID '{login.farmID}' obtained");
                var storage = GameContext.localStorageProvider;
                if (StaticConfig.LOADER_PARAMS.guestOf is { } address)
                    storage.visitedServers = storage.visitedServers.Prepend(address).Distinct().Take(MOST_VISITED_SERVERS);
                if (!isAdminLogin)
                    report(login);
                onLogin?.Invoke(login);
                onComplete(GameUser.get(login.farmID!, profile));
            }
        });
    }

    private static void report(LoginInfo login)
    {
        Analytics.sendAuthLogin();
        if (login.isNewRegistration)
        {
            Analytics.sendRegistrationLogin();
            Analytics.firstAppLoad();
        }
        Analytics.appLoad();
    }

    private static void onLoginFailed(Credentials credentials, string error)
    {
        logger.error("Login failed: " + error);
        if (error == ServerSecret.REFUSED)
        {
            if (credentials.method == AuthMethod.device_id && StaticConfig.LOADER_PARAMS.guestOf == null)
            {
                // The program's own server has no other address. What proved him is lost, and somebody new begins.
                var storage = GameContext.localStorageProvider;
                storage.guestCredentials = storage.socialPlatformCredentials = null;
                GameContext.game.reloadGame(null, true, true);
                return;
            }
            string[] lines = [GameContext.text.getKnownElsewhereString(), .. GameContext.localStorageProvider.visitedServers];
            GameContext.game.reloadGame(string.Join('\n', lines), true, false);
            return;
        }
        GameContext.game.reloadGame(GameContext.text.getServerErrorMessageString(), true, true);
    }
}
