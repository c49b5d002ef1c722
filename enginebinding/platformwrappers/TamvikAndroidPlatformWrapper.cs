/*
 * Adapts the phone platform to Android, where the configured payment system selects a store and
 * with it the platform code, the payment adapter and the market page. Start-up keeps the screen
 * awake and subscribes to cloud messages before the shared phone set-up reports completion. Social
 * login adds a messaging token for the server, and payments come from the selected store.
 * Restarting, free space and mail go through AndroidUtils, while links and the back button are
 * filtered here before the base class handles them.
 */
using engine.core.social;
using engine.core.social.interfaces;
using engine.core.utils.log;
using tamvikwrapper.firebase;
using tamvikwrapper.platformwrappers.mb;
using tamvikwrapper.platformwrappers.payments;
using tamvikwrapper.platformwrappers.playgames;
using tamvikwrapper.platformwrappers.utils;

namespace tamvikwrapper.platformwrappers;

/// <summary>Phones on which a build is sold through one of several stores.</summary>
public sealed class TamvikAndroidPlatformWrapper : PhonePlatformWrapper
{
    private const string COMMUNITY = "open_via_social_api", MOBAGE = "mobage";

    /// <summary>
    /// The keys must match the configured payment system exactly. Payment adapters are made by
    /// functions, so that only the chosen store's adapter is ever built. An entry without a page
    /// has no feedback, and openMarketPage does nothing for it.
    /// </summary>
    private static readonly Dictionary<string, Store> STORES = new()
    {
        ["google_play"] = new(GamePlatform._AN_, static () => new TamvikGooglePlayPaymentsApiWrapper()) { page = "market://details?id=" },
        ["galaxy_store"] = new(GamePlatform._GS_, static () => new TamvikGalaxyStorePaymentsApiWrapper()),
        ["huawei"] = new(GamePlatform._HW_, static () => new TamvikHuaweiPaymentsApiWrapper()),
        [MOBAGE] = new(GamePlatform._MB_, static () => new TamvikMobagePaymentsApiWrapper()),
        ["amazon"] = new(GamePlatform._AZ_, static () => new TamvikAmazonPaymentsApiWrapper()),
        ["cafebazaar"] = new(GamePlatform._CB_, static () => new TamvikCafebazaarPaymentsApiWrapper()) { page = "bazaar://details?id=" },
    };

    private static Store? store => STORES.GetValueOrDefault(StaticConfig.mobilePaymentSystem);
    private static bool isMobage => StaticConfig.mobilePaymentSystem == MOBAGE;

    /// <summary>
    /// An unknown payment system has no platform code and throws here, while supportsFeedback just
    /// gives false for it.
    /// </summary>
    public override GamePlatform gamePlatform => store?.platform ?? throw new NotSupportedException("Dont support Android game Platform");
    public override string getBundleAssetFolderKey => "android";
    public override bool supportsFeedback => store?.page != null;
    public override bool createCommunityButtonOnLoaderScreen => isMobage;
    /// <summary>
    /// These are the schemes of the two store pages above; a store with a page of another scheme
    /// needs its own entry here.
    /// </summary>
    protected override IReadOnlyList<string> opens => [.. base.opens, "market", "bazaar"];

    // ---- coming up ----

    public override void init(Action? onComplete)
    {
        // The base class calls onComplete before it returns, so whatever must be ready by then has
        // to come before that call.
        GameContext.external.call("Screen.keepAwake");
        FirebaseWrapper.instance.onMessageReceived += onMessageReceived;
        base.init(onComplete);
    }

    /// <summary>The system shows what the cloud sends.</summary>
    private static void onMessageReceived(Message message)
    {
    }

    /// <summary>
    /// Google and Mobage adapters exist only here; the base class supplies those for guests and FB
    /// and throws for any other network.
    /// </summary>
    protected override ISocialApiWrapper getSocialApiWrapper(SocialPlatform platform) => platform switch
    {
        SocialPlatform.GP => new GPSocialWrapper(),
        SocialPlatform.MB => new MBSDKSocialWrapper(),
        _ => base.getSocialApiWrapper(platform),
    };

    /// <summary>The server learns how to reach this device. Nobody waits for that.</summary>
    public override void initSocial(Credentials? storedCredentials, Action<ISocialApiWrapper> onComplete, Action<string>? onError) => base.initSocial(storedCredentials, adapter =>
    {
        // The token is requested and sent on the side. A failed update is only logged, and the
        // login below is reported without waiting for it.
        FirebaseWrapper.instance.getMessagingToken(token => ServerAuth.instance.updateCredentials(
            social!.credentials!, Json.obj(("firebase_messaging_token", token)).toText(), () => logger.info("Firebase messaging token was updated"),
            error => logger.error("Firebase messaging token was not updated: " + error)));
        onComplete(adapter);
    }, onError);

    public override void initPayments(Action? onComplete, Action<string>? onError)
    {
        if (store != null)
            startPayments(store.makePayments(), onComplete, onError);
    }

    // ---- the program ----

    public override void restartApplication()
    {
        // The chat connection is closed first, while the program is still running normally.
        closeChat();
        attempt("restart application", AndroidUtils.restartApp);
    }

    public override long getAwailableSpace()
    {
        // If the plug-in fails, this largest value stays, so unknown space looks like plenty and
        // not like a full device.
        long space = long.MaxValue;
        attempt("get awailable space", () => space = AndroidUtils.availableMemory);
        return space;
    }

    /// <summary>Without the plug-in the game plays on.</summary>
    private static void attempt(string what, Action deed)
    {
        // Only InvalidOperationException is caught and logged; other exceptions reach the caller.
        try
        {
            deed();
        }
        catch (InvalidOperationException error)
        {
            Log.e($"Android {what} error.\n{error.Message}", LogTag.SYSTEM);
        }
    }

    public override void handleBackButtonClick()
    {
        // The pattern also fails when the game manager or the tutor manager is null, so the button
        // is ignored during loading as well as during a tutorial.
        if (GameContext.gameManager?.tutorManager is { tutorIsActive: false })
            base.handleBackButtonClick();
    }

    public override void redirectToUrl(string path)
    {
        // This one value isn't an address but a command for the social adapter. An empty or null
        // path does nothing.
        if (path == COMMUNITY)
            social?.openCommunityPage();
        else if (!string.IsNullOrEmpty(path))
            base.redirectToUrl(path);
    }

    public override void openCommunityPage()
    {
        if (isMobage)
            social?.openCommunityPage();
    }

    public override void openMarketPage()
    {
        if (store?.page is not { } page)
            return;
        string address = page + StaticConfig.packageName;
        logger.info("redirecting player to " + address);
        redirectToUrl(address);
    }

    // ---- help ----

    public override void sendEmail(
        string intentTitle, string packageAppName, string receiver, string subject, string body, string attachmentName, string attachmentContent) =>
        AndroidUtils.sendEmail(intentTitle, StaticConfig.packageName, receiver, subject, body, attachmentName, attachmentContent);

    public override void openSupportCenterFromWindow(string windowName, Action? onComplete = null)
    {
        var texts = GameContext.text;
        // The template receives the game's name as {0}, the player's data as {1} and the window's
        // name as {2}; translations must keep these numbers.
        writeToSupport(string.Format(texts["support_email_template_from_wnd"], texts["uiGameName"], readableUserData, windowName), "no_support_address", onComplete);
    }

    /// <param name="platform">As the game and its server call the build.</param>
    private sealed record Store(GamePlatform platform, Func<IPaymentsApiWrapper> makePayments)
    {
        /// <summary>Where players say whether they like the game, and find its next version.</summary>
        public string? page { get; init; }
    }
}
