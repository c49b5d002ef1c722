using System.Globalization;
using engine.core.analytics;
using engine.core.social.interfaces;
using engine.core.timers;
using engine.core.utils.log;

namespace tamvikwrapper;

/// <summary>
/// Where the engine starts the game. It makes the services, lets the game build itself on them, and then hands on the
/// engine's frames, pauses and its end for as long as the program runs.
/// </summary>
public abstract class GameLoader(EngineServices services) : IGameLoader, IFramesListener, IRenderListener
{
    private const string STORE_WITHOUT_ADS = "cafebazaar";

    protected Game? _game;
    private IZephObject? _canvasRoot;
    private bool _gameWasPaused;
    private bool _isFirstAppLoad;

    /// <summary>The heart of everything that moves or waits.</summary>
    public event Action<float>? onUpdate;

    /// <summary>After the scene is drawn.</summary>
    public event Action? onRender;

    /// <summary>The program goes to sleep, or wakes up.</summary>
    public event Action<bool>? onApplicationPause;

    /// <summary>The networks that show films want to know when the program sleeps.</summary>
    public event Action<bool>? onAdsPause;

    // ---- coming up ----

    public virtual void initGame()
    {
        // Numbers and dates read and write alike on every device.
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        if (StaticConfig.backtrace_ENABLED)
            addAnalytics("bugsnagcore");
        _canvasRoot = services.canvas?.Invoke();
        GameContext.logProvider = services.log?.Invoke() ?? GameContext.logProvider;
        GameContext.logKeeper = new LogKeeper();
        GameContext.loader = this;
        // The resolution hangs on the frames from its first moment.
        GameContext.framesListener = this;
        GameContext.renderListener = this;
        GameContext.localStorageProvider = services.localStorage?.Invoke() ?? GameContext.localStorageProvider;
        GameContext.resolutionProvider = services.resolution?.Invoke(this) ?? GameContext.resolutionProvider;
        GameContext.jsonSerializer = services.json?.Invoke() ?? GameContext.jsonSerializer;
        GameContext.classProvider = services.classes?.Invoke() ?? GameContext.classProvider;
        GameContext.asyncExecutor = services.async?.Invoke() ?? GameContext.asyncExecutor;
        GameContext.culture = services.culture?.Invoke() ?? GameContext.culture;
        GameContext.reflection = new CsharpReflectionService();
        GameContext.frameSheduler = FrameSheduler.instance;
        GameContext.gameObjectProvider = services.gameObjects?.Invoke() ?? GameContext.gameObjectProvider;
        GameContext.processorDataProvider = services.processors?.Invoke() ?? GameContext.processorDataProvider;
        GameContext.downloadersProvider = services.downloaders?.Invoke() ?? GameContext.downloadersProvider;
        GameContext.criptoProvider = services.cryptography?.Invoke() ?? GameContext.criptoProvider;
        GameContext.deviceInfoProvider = services.deviceInfo?.Invoke() ?? GameContext.deviceInfoProvider;
        GameContext.transportProvider = services.transport?.Invoke() ?? GameContext.transportProvider;
        GameContext.uiSettings = services.uiSettings?.Invoke() ?? GameContext.uiSettings;
        GameContext.clipboard = services.clipboard?.Invoke() ?? GameContext.clipboard;
        GameContext.notifications = services.notifications?.Invoke() ?? GameContext.notifications;
        GameContext.outside = services.outside?.Invoke() ?? GameContext.outside;
        if (GameContext.uiSettings is { } settings)
            settings.pixelDragThreshold = (int)ScreenHelper.getDpiValue(settings.pixelDragThreshold);
        _isFirstAppLoad = GameContext.localStorageProvider is { isFirstAppOpen: true };
        initPlatformWrapper();
    }

    private void initPlatformWrapper()
    {
        Log.i("Initializing platformWrapper", LogTag.SYSTEM);
        services.platform(initAnalytics);
    }

    private void initAnalytics(IPlatformApiWrapper platform)
    {
        Log.i("Initializing analytics", LogTag.SYSTEM);
        addAnalytics("log");
        if (StaticConfig.NATIVE_ANALYTICS_ENABLED)
            addAnalytics("native");
        else if (StaticConfig.JS_ANALYTICS_ENABLED)
            addAnalytics("js");
        Log.i("Initializing game", LogTag.SYSTEM);
        services.messaging?.Invoke(
            platform, () => Log.i("Firebase was initialized successfully", LogTag.ANALYTICS), error => Log.e(error, LogTag.ANALYTICS));
        if (StaticConfig.ADJUST_ANALYTICS_ENABLED)
            addAnalytics("adjust");
        if (StaticConfig.APPSFLYER_ANALYTICS_ENABLED)
            addAnalytics("appsflyer");
        if (StaticConfig.TENJIN_ANALYTICS_ENABLED)
            addAnalytics("tenjin");
        Analytics.init(platform.analyticsID, platform.advMarker, StaticConfig.MobBundleVersionCode.ToString(CultureInfo.InvariantCulture));
        initGame(platform);
    }

    private void addAnalytics(string name)
    {
        Log.i($"Initializing analytics {name}", LogTag.SYSTEM);
        if (services.analytics.TryGetValue(name, out var make))
            Analytics.addCore(make());
    }

    /// <summary>Builds the game on the services.</summary>
    protected abstract void initGame(IPlatformApiWrapper platform);

    protected IZephObject canvasRoot => _canvasRoot!;

    protected virtual void loadGame()
    {
        if (_isFirstAppLoad)
            Analytics.firstAppOpen();
        _isFirstAppLoad = false;
        _game!.loadGame();
    }

    // ---- what the engine reports ----

    public void dispathOnUpdate(float deltaTime) => onUpdate?.Invoke(deltaTime);

    public void dispathOnRender() => onRender?.Invoke();

    public void onPause(bool paused)
    {
        Log.i($"application paused: {paused}", LogTag.SYSTEM);
        if (paused)
        {
            _gameWasPaused = true;
            _game?.onGamePaused();
        }
        else
        {
            if (!_gameWasPaused)
                return; // it never slept
            _gameWasPaused = false;
            _game?.onGameUnPaused();
        }
        onApplicationPause?.Invoke(paused);
        if (StaticConfig.mobilePaymentSystem != STORE_WITHOUT_ADS)
            onAdsPause?.Invoke(paused);
    }

    public void onFocus(bool focused)
    {
        Log.i($"application focused: {focused}", LogTag.SYSTEM);
        GameContext.sound?.changeOnFocusStatus(focused);
    }

    /// <param name="mayEnd">Called when the program may end: a few seconds later at most. Frames have to run until then.</param>
    public void onQuit(Action mayEnd)
    {
        if (_game == null)
            mayEnd();
        else
            _game.onGameQuit(mayEnd);
    }
}
