using System.Runtime.CompilerServices;
using engine.core.localization;
using engine.core.social.interfaces;
using engine.core.world.camera3d;
using SkiaSharp;
using tamvikwrapper.analytics;
using tamvikwrapper.analytics.adjust;
using tamvikwrapper.analytics.appsflyer;
using tamvikwrapper.analytics.backtrace;
using tamvikwrapper.analytics.tenjin;
using tamvikwrapper.firebase;
using tamvikwrapper.notifications;
using tamvikwrapper.network;
using tamvikwrapper.platformwrappers.external;
using tamvikwrapper.providers;
using tamvikwrapper.resources;
using tamvikwrapper.storage;

namespace tamvikwrapper;

/// <summary>Everything that a game in a window stands on.</summary>
public static class TamvikServices
{
    /// <summary>Beside the player's data: keys of outside services, by the names of <see cref="StaticConfig"/>. Usually there is none.</summary>
    public const string SETTINGS_FILE = "settings.json";

    private const string FALLBACK_FONT = "TAHOMA.ttf";
    private const string INTERFACE_KIT = "gui_kit_";

    /// <summary>They are large, and all games on one package share them.</summary>
    private static readonly ConditionalWeakTable<Package, Lazy<(string file, SKTypeface typeface)[]>> typefaces = [];

    /// <summary>From now on nobody else plays with this home, until the game has let go of its storage.</summary>
    /// <exception cref="IOException">Another program does already.</exception>
    public static void claim(string home) => GameContext.localStorageProvider = new TamvikLocalStorageProvider(home);

    /// <param name="home">Where the player's data lies.</param>
    /// <param name="package">What ships with the game.</param>
    /// <exception cref="IOException">Another program plays with this home.</exception>
    public static EngineServices make(
        App app, EventRouter? input, string home, Package package, Func<ICameraManager> make2DCamera, Func<ICameraManager> make3DCamera,
        Action<Action<IPlatformApiWrapper>> platform)
    {
        if (app.Window != null) GameRoot.current.set(new Sound()); // without one nobody hears anything
        var reader = readerOf(package);
        foreach (var (file, typeface) in readFonts(package))
            TamvikContext.fonts.Add(file, typeface);
        var device = new DeviceFiles(home);
        var storage = GameContext.localStorageProvider as TamvikLocalStorageProvider ?? new TamvikLocalStorageProvider(home); // the home may have been claimed
        return new EngineServices
        {
            canvas = TamvikContext.initCanvas,
            log = () => new TamvikLogProvider(),
            localStorage = () => storage,
            resolution = frames => new TamvikResolutionProvider(app, frames),
            json = () => new TamvikJsonSerializer(),
            classes = () => new TamvikClassProvider(make2DCamera, make3DCamera),
            async = () => new TamvikAsyncExecutor(),
            culture = () => new CsharpCultureConverter(),
            gameObjects = () => new TamvikGameObjectProvider(app),
            processors = () => new TamvikProcessorDataProvider(reader, new TamvikDisplayMaker()),
            downloaders = () => new TamvikDownloaderProviders(reader),
            cryptography = () => new TamvikCryptographyProvider(),
            deviceInfo = () => new TamvikDeviceInfoProvider(device),
            transport = () => new TamvikUrlTransportProvider(),
            uiSettings = () => new TamvikUISettings(input),
            clipboard = () => new TamvikClipboardProvider(app),
            notifications = () => new NotificationsWrapper(app),
            outside = () => new InterfaceOfAnswers(answersIn(home)),
            analytics =
            {
                ["log"] = static () => new LogAnalyticsCore(), ["native"] = static () => new GameAnalyticsCore(), ["js"] = static () => new GameAnalyticsJsCore(),
                ["adjust"] = static () => new GameAnalyticsAdjustCore(), ["appsflyer"] = static () => new GameAnalyticsAppsFlyerCore(),
                ["tenjin"] = static () => new GameAnalyticsTenjinCore(), ["bugsnagcore"] = static () => new BacktraceCore(),
            },
            messaging = static (platform, onComplete, onError) => FirebaseWrapper.instance.initFirebase(platform, onComplete, onError),
            platform = platform,
        };
    }

    /// <summary>Reads the settings that lie beside the player's data.</summary>
    public static void settle(string home) => StaticConfig.useSettings(settingsIn(home));

    /// <summary>What is seen first, read while the program has something else to do.</summary>
    public static void readAhead(Package package)
    {
        var reader = readerOf(package);
        string[] pictures = [UrlHelper.getFileName(StaticConfig.loaderIllustrationPath), .. package.Entries.Select(entry => entry.Name).Where(name => name.StartsWith(INTERFACE_KIT, StringComparison.Ordinal))];
        Parallel.Invoke([() => readFonts(package), .. pictures.Select(name => (Action)(() => reader.read(name)))]);
    }

    /// <summary>One for each game, since the pictures that it read belong to that game's window, unless it is one of a script's many.</summary>
    private static PackageReader readerOf(Package package) => GameRoot.single(() => new PackageReader(package));

    /// <summary>Whatever a player writes can be read by all others, and where a font fails another one stands in.</summary>
    private static (string file, SKTypeface typeface)[] readFonts(Package package) => typefaces.GetValue(package, _ => new(() =>
    [
        .. from name in package.Entries.Select(entry => entry.Name)
           where Path.GetExtension(name) is ".ttf" or ".otf"
           orderby name != FALLBACK_FONT
           select (name, (SKTypeface)new PackageReader(package).read(name)[0]),
    ])).Value;

    /// <summary>For developers, and also beside the player's data: what answers in place of stores, networks and plug-ins.</summary>
    public static AnswerBook answersIn(string home)
    {
        string file = Path.Combine(home, AnswerBook.FILE);
        return new AnswerBook(() => File.Exists(file) ? File.ReadAllText(file) : null);
    }

    private static Json settingsIn(string home)
    {
        string file = Path.Combine(home, SETTINGS_FILE);
        if (!File.Exists(file))
            return Json.empty;
        if (!Json.tryParse(File.ReadAllText(file), out var settings))
            EngineLog.Write(LogType.Error, $"{file} is no JSON and counts as empty.");
        return settings;
    }
}
