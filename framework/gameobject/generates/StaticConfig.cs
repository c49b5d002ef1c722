namespace engine.core.gameobject.generates;

/// <summary>
/// What is settled when the program is built. Keys and tokens of outside services are none of it: they come from the
/// settings file beside the player's data, under the names that they have here, and a service without its key is off.
/// </summary>
public static class StaticConfig
{
    // ---- files and names ----

    public const string LOADER_CONFIG_FILE_NAME = "loader.tamvik.prod.json";
    public const string REVISIONS_FILE_NAME = "revisions.tamvik.prod.json";
    public const string CLIENT_CONFIG_FILE_NAME = "client.tamvik.prod.gz";

    /// <summary>The product's code in paths and requests.</summary>
    public const string GAME_NAME = "kelvarn";

    public const string GAME_FAMILY_NAME = "kelvarn";
    public const string appName = "Larkmoor: Ostrabel";
    public const string ANALYTICS_CURRENCY_BANK_ACCOUNT = "usd";

    /// <summary>A revisions file that asks for more than this asks for a newer program.</summary>
    public const int MobBundleVersionCode = ProgramVersion.CODE;

    public static LoaderParams LOADER_PARAMS => GameRoot.single<LoaderParams>();

    // ---- analytics and crash reports ----

    public static string GASecretKey
    {
        get => setting(nameof(GASecretKey));
        set => settings.set(nameof(GASecretKey), value);
    }

    public static string GAGameKey
    {
        get => setting(nameof(GAGameKey));
        set => settings.set(nameof(GAGameKey), value);
    }

    public static bool NATIVE_ANALYTICS_ENABLED => GAGameKey != "";

    /// <summary>The same service by way of a browser's script.</summary>
    public static bool JS_ANALYTICS_ENABLED => setting(nameof(JS_ANALYTICS_ENABLED)) == "true";

    public static bool ADJUST_ANALYTICS_ENABLED => ADJUST_ANALYTICS_SETTINGS != "";
    public static string ADJUST_ANALYTICS_SETTINGS => setting(nameof(ADJUST_ANALYTICS_SETTINGS));
    public static bool TENJIN_ANALYTICS_ENABLED => TENJIN_ANALYTICS_SETTINGS != "";
    public static string TENJIN_ANALYTICS_SETTINGS => setting(nameof(TENJIN_ANALYTICS_SETTINGS));
    public static bool APPSFLYER_ANALYTICS_ENABLED => APPSFLYER_ANALYTICS_SETTINGS != "";
    public static string APPSFLYER_ANALYTICS_SETTINGS => setting(nameof(APPSFLYER_ANALYTICS_SETTINGS));
    public static bool backtrace_ENABLED => backtrace_SETTINGS != "";
    public static string backtrace_SETTINGS => setting(nameof(backtrace_SETTINGS));
    public static bool MRGS_ANALYTICS_ENABLED => MRGS_ANALYTICS_SETTINGS != "";
    public static string MRGS_ANALYTICS_SETTINGS => setting(nameof(MRGS_ANALYTICS_SETTINGS));

    // ---- stores, films and networks ----

    /// <summary>For developers: "android", "ios" or "webgl", as if the program ran there. What is outside of it then answers from a book.</summary>
    public static string platform => setting(nameof(platform));

    /// <summary>Developers can try the other ways.</summary>
    public static MonetizationType monetizationType => EnumHelper.parseOrNull<MonetizationType>(setting(nameof(monetizationType))) ?? MonetizationType.IAP;
    public static string ADVERTISE_SETTINGS => setting(nameof(ADVERTISE_SETTINGS));

    /// <summary>A portal's page brings films of its own.</summary>
    public static bool enabledRewardedVideo => ADVERTISE_SETTINGS != "" || standInFilms || platform == "webgl";
    public static string BAZAAR_SETTINGS => setting(nameof(BAZAAR_SETTINGS));

    /// <summary>One of google_play, galaxy_store, huawei, mobage, amazon, cafebazaar.</summary>
    public static string mobilePaymentSystem => setting(nameof(mobilePaymentSystem), "google_play");

    public static string mobilePaymentCPid => setting(nameof(mobilePaymentCPid));

    /// <summary>For developers: packs that cost nothing, and questions that stand for films. Players have neither.</summary>
    public static bool standInPayments => setting(nameof(standInPayments)) == "true";
    public static bool standInFilms => setting(nameof(standInFilms)) == "true";

    /// <summary>Developer rights, test purchases and figures on the screen, for who asks for them in the settings file.</summary>
    public static bool isDeveloperBuild => setting("isLocal") == "true";

    /// <summary>With it the game logs in as the developers' common player, and not as a guest.</summary>
    public static string developmentToken => setting(nameof(developmentToken));
    public static string packageName => setting(nameof(packageName));
    public static string SUPPORT_MAIL => setting(nameof(SUPPORT_MAIL));
    public static IReadOnlyList<string> FB_SDK_PERMISSIONS { get; } = ["public_profile", "email", "user_friends"];

    /// <summary>The page on which this game's players meet, and those with the policy for their data and the terms of use. The server's configuration can name others.</summary>
    public static string groupLink => setting(nameof(groupLink));
    public static string privacyLink => setting(nameof(privacyLink));
    public static string termsLink => setting(nameof(termsLink));

    /// <summary>The networks that a player may log in with, by their names.</summary>
    public static string availableSocialNetwork => setting(nameof(availableSocialNetwork), "NONE,FB,VK,GP");

    /// <summary>A part of the host name from which a network serves its players' pictures: their failures aren't ours.</summary>
    public static string PROFILE_PICTURE_HOST => setting(nameof(PROFILE_PICTURE_HOST));

    /// <summary>The service that translates messages of the chat.</summary>
    public static string TRANSLATION_HOST => setting(nameof(TRANSLATION_HOST));

    /// <summary>Stands before the device's own id.</summary>
    public static string additionalDeviceKey => "";

    public static bool disableFirebase => false;

    /// <summary>For developers: a cloud that writes into the log what it would do. Players have none.</summary>
    public static bool standInCloud => setting(nameof(standInCloud)) == "true";

    // ---- what the game offers ----

    public static bool disableIDsFriendsAdding => false;

    /// <summary>The chat's server may announce things in the game.</summary>
    public static bool supportDynamicNotifyViaChat => true;

    public static string loaderIllustrationPath => "gui_loader_pack8/loader_2023_august.png";
    public static bool activeBaseLogo => false;
    public static string logoImagePath => "gui_loader_pack1/logo.png";

    /// <summary>On web portals, and everywhere else.</summary>
    public static IReadOnlyList<bool> communityTabEnabled { get; } = [false, true];

    /// <summary>On web portals, and everywhere else.</summary>
    public static IReadOnlyList<bool> moreGamesTabEnabled { get; } = [false, true];

    // ---- languages ----

    /// <summary>For a player who has chosen none. Empty: the system's.</summary>
    public static string defaultClientLocale => setting(nameof(defaultClientLocale));

    public static IReadOnlyList<string> availableLocalesKeys { get; } = ["ru_RU", "lv_LV", "en_US", "de_DE", "ja_JP", "it_IT", "fr_FR", "es_ES"];

    // ---- the log ----

    public static LogLevel defaultLogLevel => LogLevel.INFO;

    /// <summary>The tags that write more, or less, than the rest.</summary>
    public static IReadOnlyDictionary<LogTag, LogLevel> logLevels { get; } = new Dictionary<LogTag, LogLevel>
    {
        [LogTag.SOCIAL] = LogLevel.DEBUG,
        [LogTag.NEIGHBOURS] = LogLevel.DEBUG,
        [LogTag.JS] = LogLevel.DEBUG,
        [LogTag.FB] = LogLevel.DEBUG,
    };

    // ---- the settings file ----

    /// <summary>What the settings file says; a new game has none.</summary>
    public static Json settings => GameRoot.single<Settings>().values;

    public static void useSettings(Json values) => GameRoot.single<Settings>().values = values.isObject ? values : Json.obj();

    private static string setting(string name, string without = "") => settings.getText(name, without);

    private sealed class Settings
    {
        public Json values = Json.obj();
    }
}
