using engine.core.managers;
using engine.core.scenes;
using engine.core.ui.managers;
using engine.core.ui.windows;

namespace engine.core;

/// <summary>Brings the game up step by step, and decides what a pause, a resume and a failure lead to.</summary>
public abstract class Game : IGame
{
    /// <summary>A resume keeps the game running only when the next deadline was at least so many seconds away.</summary>
    private const int MIN_SECONDS_TO_GO_ON = 10;

    /// <summary>So long the game may be out of sight where nothing falls due.</summary>
    private const int LONGEST_GLANCE = 3600;

    /// <summary>Whoever was away for less is still at the same evening's play.</summary>
    private const long EVENING_MS = 30 * 60_000;

    /// <summary>Seconds for which the program's end waits for the server's answer.</summary>
    private const float MAX_EXIT_WAIT = 3;

    private World _world = null!;
    private ActionsQueue _actionsQueue = null!;
    private bool _isSetUp;
    private bool _freshConfigLoading = true;
    private Date? _nextTickTime;
    private long _unFocusStartMs = -1;
    private long _lastFrameMs;
    private long _longestStandstillMs;

    protected Game() => GameContext.game = this;

    /// <summary>The game is loading: nothing restarts it now.</summary>
    public bool isRestartInited { get; protected set; } = true;

    private static GameManager gameManager => GameContext.gameManager;
    private static IPlatformApiWrapper platform => GameContext.apiManager.platform;

    // ---- coming up ----

    /// <summary>Wires the services. Nothing loads yet.</summary>
    public virtual void init(
        IPlatformApiWrapper platformWrapper, IZephObject canvasRoot, World world, Scene scene, WindowProvider windowProvider,
        GameManager gameManager, ActionsQueue actionsQueue, ITutorStepsProvider tutorStepsProvider, IUserInputProvider userInputProvider)
    {
        Log.i("Initializing game...", LogTag._);
        _actionsQueue = actionsQueue;
        _world = world;
        GameContext.gameManager = gameManager;
        GameContext.scene = scene;
        UIContext.initLayers(canvasRoot);
        GameContext.eventManager = GameEventManager.instance;
        GameContext.apiManager ??= new ApiManager();
        Log.i($"Initializing PlatformApiWrapper ({platformWrapper.name})", LogTag.SOCIAL);
        GameContext.apiManager.platform = platformWrapper;
        GameContext.eventManager.dispatchOnPlatformWrapperReady();
        Analytics.trackLoadingGame("Game_init");
        GameContext.resourceManager ??= new ResourceManager();
        GameContext.windowsManager = WindowsManager.instance;
        GameContext.windowsManager.init(windowProvider);
        GameContext.userInputProvider = userInputProvider;
        GameContext.tutorStepsProvider = tutorStepsProvider;
        GameContext.text ??= LocalizationManager.instance;
        GameContext.sound?.init();
        GameContext.framesListener.onUpdate -= checkBackButton;
        GameContext.framesListener.onUpdate += checkBackButton;
        GameContext.framesListener.onUpdate -= countStandstill;
        GameContext.framesListener.onUpdate += countStandstill;
    }

    private void countStandstill(float deltaTime)
    {
        long now = GameRoot.current.clock.milliseconds;
        _longestStandstillMs = Math.Max(_longestStandstillMs, now - _lastFrameMs);
        _lastFrameMs = now;
    }

    private static void checkBackButton(float deltaTime)
    {
        if (GameContext.userInputProvider.isBackButtonDown)
            platform.handleBackButtonClick();
    }

    public void loadGame()
    {
        Analytics.trackLoadingGame("Game_loadGame");
        Analytics.appOpen();
        GameContext.scene.showSplash(loadConfig);
    }

    private void loadConfig()
    {
        Analytics.trackLoadingGame("Game_loadConfig");
        Log.i("loading config", LogTag.SYSTEM);
        GameContext.dynamicConfig.loadAndInit(initAds, error => onStepFailed("DynamicConfig.init error. msgString:", error));
    }

    /// <summary>A note on the game's server may close the game for a while; whoever reads it before the configuration hands it in here.</summary>
    public void onLoadUpdatingMessage(string address, string? data)
    {
        if (data is null)
        {
            Log.i("Update message is null", LogTag.SYSTEM);
            return;
        }
        var note = Json.parse(data);
        if (!note.has("enabled"))
            return;
        if (note.getBool("enabled"))
            restartApplication(GameContext.text.getUpdatingMessageString());
        else
            loadConfig();
    }

    public void onLoadUpdatingMessageError(string error)
    {
        Log.e("onLoadUpdatingMessageError:" + error, LogTag.SYSTEM);
        loadConfig();
    }

    private void initAds(bool isConfigFresh)
    {
        _freshConfigLoading = isConfigFresh;
        Analytics.trackLoadingGame("Game_initAds");
        Log.i("Game.initAds", LogTag.SYSTEM);
        platform.initAds(login, error => onStepFailed("onInitAdsError error. msgString:", error));
    }

    private void login()
    {
        Analytics.trackLoadingGame("Game_login");
        Log.i("Game.login", LogTag.SYSTEM);
        if (GameContext.apiManager.loginInfo != null)
        {
            loadLocalization();
            return;
        }
        if (!_isSetUp)
        {
            // A login that failed comes here again.
            _isSetUp = true;
            gameManager.initManagers();
            GameContext.apiManager.initPayments();
        }
        GameContext.apiManager.initSocialStuff(user =>
        {
            gameManager.userManager.setupSocialUserPlayer(user);
            loadLocalization();
        });
    }

    private void loadLocalization()
    {
        if (!_freshConfigLoading && !GameContext.text.needLoadLocalization)
        {
            checkRevisions();
            return;
        }
        Analytics.trackLoadingGame("Game_loadLocalization");
        Log.i("loading localization", LogTag.SYSTEM);
        GameContext.text.loadAndInit(checkRevisions, error => onStepFailed("TranslationManager.init error. msgString:", error));
    }

    // An unsupported program never gets past this message.
    private void checkRevisions()
    {
        var revisions = GameContext.dynamicConfig.revisions;
        if (platform.revisionIsSupported(revisions))
        {
            loadAssets();
            return;
        }
        string text = GameContext.text["msg_get_new_version"].Replace("{0}", revisions.getInt("AndroidBundleVersionCode").ToString());
        GameContext.uiContext.showMessage(text, null, () =>
        {
            platform.handleUpdate();
            checkRevisions();
        });
    }

    private void loadAssets()
    {
        Log.i("loading assets", LogTag.SYSTEM);
        if (!GameContext.localStorageProvider.needLoadBundles)
        {
            startGame();
            return;
        }
        Analytics.trackLoadingGame("Game_loadAssets");
        GameContext.localStorageProvider.loadAndInitAssets(startGame, error => onStepFailed("onResourceFailed error. msgString:", error));
    }

    private void startGame()
    {
        Analytics.trackLoadingGame("Game_startGame");
        GameContext.eventManager.dispatchGameLoadingState(new GameLoadingState(GameContext.text.getLoaderGoString(), 100, "loading_game_complete"));
        GameContext.dynamicConfig.translateMetaData();
        if (!GameContext.scene.isInitialized)
            GameContext.scene.init(_actionsQueue, _world);
        isRestartInited = false;
        gameManager.gameActionProcessor.actionsQueue.enable = true;
        Analytics.trackLoadingGame("Game_loadUserServerData");
        gameManager.userManager.loadUserServerData();
        gameManager.socialUsersManager?.beginSocialFriendsLoad();
    }

    private void onStepFailed(string step, string error)
    {
        Log.e(step + error, LogTag._);
        reloadGame(GameContext.text.getConnectionToTheServerString(), true, true);
    }

    // ---- whether a resume may load the game anew ----

    public bool isTutorActive => gameManager?.tutorManager is { isCompletedBaseTutor: false };

    public bool isPaymentActive => GameContext.apiManager?.payments is { isThirdPartyPaymentWindowActive: true };

    public bool isAdvVideoActive => gameManager?.rewardedVideoManager is { } videos
        && (videos.isRewardVideoOpened || videos.isInterstitialVideoOpened || videos.isSurveyOpened);

    public bool isAuthWindowOpened => GameContext.apiManager?.platform is { authWindowOpened: true };

    /// <summary>Nothing is under way that a new beginning would tear apart.</summary>
    public bool canBeReloadedNow => !isRestartInited && !isPaymentActive && !isAdvVideoActive && !isAuthWindowOpened;

    public bool shouldRestartGameOnApplicationServices => canBeReloadedNow && !isTutorActive;

    public bool shouldRestartGameOnApplicationPause =>
        shouldRestartGameOnApplicationServices && (!platform.isMobileBuild || _nextTickTime is not { isFuture: true });

    // ---- pause, resume and exit ----

    /// <summary>A desktop program goes on behind its back. All say that they are built for phones, but only those are touched.</summary>
    private static bool goesOnUnseen => GameContext.apiManager?.platform is { isTouchSupported: false };

    public void onGamePaused()
    {
        _lastFrameMs = GameRoot.current.clock.milliseconds;
        _longestStandstillMs = 0;
        if (gameManager != null)
        {
            StepGuard.run(() => gameManager.notificationsManager?.createAllNotifications());
            StepGuard.run(gameManager.gameActionProcessor.onAplicationQuit);
        }
        if (!shouldRestartGameOnApplicationServices)
        {
            Log.i("onGamePaused->Will not restart game", LogTag.SYSTEM);
            return;
        }
        _nextTickTime = null;
        long now = GameRoot.current.clock.milliseconds;
        if (goesOnUnseen)
            _unFocusStartMs = now;
        // On a friend's farm nothing falls due, which is no reason to end the visit.
        int seconds = GameTicker.instance.isActive || GameTicker.instance.secondsToFinish() > 0 ? (int)GameTicker.instance.secondsToFinish() : LONGEST_GLANCE;
        if (seconds < MIN_SECONDS_TO_GO_ON)
        {
            Log.i("onGamePaused->Will restart game on nest unpause", LogTag.SYSTEM);
            return;
        }
        _nextTickTime = new Date(now + seconds * 1000L);
        _unFocusStartMs = now;
        Log.i($"Going no restart game on resume until:{_nextTickTime}", LogTag.SYSTEM);
    }

    public void onGameUnPaused()
    {
        StepGuard.run(() => gameManager?.notificationsManager?.cancelAllNotification());
        countStandstill(0);
        if (GameUpdateController.instance.isGameClosed)
        {
            // Who wasn't there when the update was over was told nothing of it.
            GameUpdateController.instance.onDisableUpdateMessage();
            return;
        }
        // Nothing was missed, and nothing that is open or waits has to go.
        bool ranOn = goesOnUnseen && _longestStandstillMs < MIN_SECONDS_TO_GO_ON * 1000;
        if ((ranOn || !beginAgain()) && GameContext.eventManager != null && _unFocusStartMs > 0)
        {
            long away = new Date().milliseconds - _unFocusStartMs;
            Log.i($"onGameUnPaused->Will Fire WakeUp: {away}", LogTag.SYSTEM);
            GameContext.eventManager.dispatchOnGameWakeUp(away);
        }
        _unFocusStartMs = -1;
    }

    /// <summary>Who has only glanced at a message finds everything as he left it, though the game was loaded anew.</summary>
    private bool beginAgain()
    {
        bool isSameEvening = _longestStandstillMs < EVENING_MS;
        var waysBack = isSameEvening ? GameContext.windowsManager?.waysBack : null;
        if (!reloadGame(null, false, true))
            return false;
        if (isSameEvening)
            Greetings.instance.goOn();
        if (waysBack is { Count: > 0 }) // a frame later the farmer stands, for whom one of them may look
            gameManager.readyManager.tryProcessTask("waysBack", 0, _ => MainThreadTask.run(() => waysBack.ForEach(static open => open())));
        return true;
    }

    /// <summary>
    /// The program is about to end. What the player did last goes out first; the program ends when the server has it,
    /// or after a few seconds, since it lies on the disk too.
    /// </summary>
    public void onGameQuit(Action? mayEnd = null)
    {
        if (gameManager == null)
        {
            mayEnd?.Invoke();
            return;
        }
        StepGuard.run(() => gameManager.notificationsManager?.createAllNotifications());
        gameManager.gameActionProcessor.sendPending(mayEnd ?? (() => { }), MAX_EXIT_WAIT);
    }

    // ---- loading anew ----

    /// <summary>Empties the world and runs the loading steps again.</summary>
    /// <param name="message">What the player reads first, or none.</param>
    /// <param name="force">Without it only when a resume asks for it.</param>
    /// <param name="autoLoad">Without it the game stays stopped.</param>
    /// <returns>Whether it reloads.</returns>
    public virtual bool reloadGame(string? message, bool force, bool autoLoad)
    {
        if (!force && !shouldRestartGameOnApplicationPause)
            return false;
        Log.i($"Restarting the game (force={force})", LogTag.SYSTEM);
        _nextTickTime = null;
        isRestartInited = true;
        if (GameContext.scene is { isInitialized: true })
            StepGuard.run(stopGame);
        StepGuard.run(GameContext.resourceManager.cleanAllErrorsLoaders);
        bool isTold = message != null
            && StepGuard.run(() => MessageBoxUtil.showMessage(message, "OK", autoLoad ? loadGame : null, GameContext.text.getMessageString()));
        if (!isTold && autoLoad)
            loadGame();
        return true;
    }

    /// <summary>Takes down what a running game built up. This is the way out of every failure, so no step may keep the next from its turn.</summary>
    protected abstract void stopGame();

    /// <summary>Restarts the program: at a button, or by itself a moment later.</summary>
    public virtual void restartApplication(string? message, string? buttonText = null, bool withDelay = false)
    {
        if (message == null)
            restartSoon();
        else
            MessageBoxUtil.showMessage(
                message, buttonText ?? "OK", withDelay ? restartSoon : platform.restartApplication, GameContext.text.getMessageString());
    }

    private static void restartSoon() => TimerHelper.setTimeout(platform.restartApplication, 1.5f, 1);
}
