using engine.core.analytics;
using engine.core.config;
using engine.core.events;
using engine.core.localization;
using engine.core.scenes;
using engine.core.ui.windows.bases;

namespace larkmoor.tests;

public sealed class GameFlowTests : IDisposable
{
    private readonly FakeNetwork network = new();
    private readonly CommandGame commands;
    private readonly Steps steps = new();
    private readonly Api api = new();
    private readonly Config config = new();
    private readonly Texts texts = new();
    private readonly PlainGame game;
    private readonly Hub hub;
    private readonly List<long> wakeUps = [];
    private readonly WindowGame.Registry windows = new();
    private bool isPhone = true;
    private bool isCurrent = true;
    private bool isLoggingIn;

    public GameFlowTests()
    {
        commands = new CommandGame(network);
        var platform = Stub.Make<IPlatformApiWrapper>(
            ("revisionIsSupported", (Json _) => isCurrent), ("isMobileBuild", true), ("isTouchSupported", () => isPhone), ("authWindowOpened", () => isLoggingIn),
            ("initAds", (Action done, Action<string> _) => done()), ("showSplash", (Action? shown) => shown?.Invoke()));
        GameContext.apiManager = api;
        GameContext.resolutionProvider = new PlainScreen();
        GameContext.dynamicConfig = config;
        GameContext.text = texts;
        Analytics.addCore(steps);
        windows.Makers["MessageWindow"] = () => new Message();
        // The hub shares the command game's userManager, so the command game has to exist first.
        hub = new Hub { userManager = commands.Manager.userManager };
        game = new PlainGame();
        game.init(
            platform, FakeView.Named("root"), null!, new PlainScene(), windows, hub, new CommandGame.Queue(), Stub.Make<ITutorStepsProvider>(),
            Stub.Make<IUserInputProvider>());
        // Collects the milliseconds away that the game reports when it goes on without a reload.
        GameEventManager.instance.onGameWakeUp += wakeUps.Add;
    }

    public void Dispose() => commands.Dispose();

    [Fact]
    public void EveryStepLeadsToTheNextUntilTheFarmIsAskedFor()
    {
        game.loadGame();
        Assert.Equal(
            [
                "Game_init", "Game_loadGame", "Game_loadConfig", "Game_initAds", "Game_login", "Game_loadLocalization", "Game_startGame",
                "Game_loadUserServerData",
            ],
            steps.Names);
        // The farm request is left unanswered, so loading rests here.
        Assert.Equal("get_user_data", Assert.Single(network.Sent).Fields["command"]);
        Assert.False(game.isRestartInited);

        // Loaded again, nobody logs in twice, and texts that are current stay.
        steps.Names.Clear();
        // The config now completes with false. As the texts do not ask to be loaded either, the
        // localization step is left out.
        config.IsFresh = false;
        Assert.True(game.reloadGame(null, true, true));
        Assert.DoesNotContain("Game_loadLocalization", steps.Names);
        // Still the one login from the first load, while the reload stopped the game once.
        Assert.Equal((1, 1), (api.Logins, game.Stops));
    }

    [Fact]
    public void AnOldProgramNeverGetsToTheFarm()
    {
        GameContext.uiContext = new larkmoor.ui.LarkmoorUIContext();
        isCurrent = false;
        game.loadGame();
        // The texts are still loaded, but Game_startGame is not reached, and so no request goes
        // out.
        Assert.Equal("Game_loadLocalization", steps.Names[^1]);
        Assert.Empty(network.Sent);
    }

    [Fact]
    public void AStepThatFailsStopsTheGameWithWordsThatNeedNoTexts()
    {
        config.Error = "no server";
        game.loadGame();
        Assert.Equal("Game_loadConfig", steps.Names[^1]);
        // The player's message differs from the step's own error, "no server". PlainGame notes it
        // as it enters reloadGame.
        Assert.Equal("The connection to the server has been lost. Please restart the game.", game.LastMessage);
        Assert.Empty(network.Sent);
    }

    [Theory]
    [InlineData(9.9, 5, true, false, true)] // the next deadline was near
    [InlineData(0, 5, true, false, true)] // there was none
    [InlineData(60, 30, true, false, false)]
    [InlineData(60, 61, true, false, true)]
    [InlineData(60, 30, false, false, false)]
    [InlineData(60, 61, false, false, true)] // not a phone, but it slept
    [InlineData(60, 120, false, true, false)] // it never slept
    [InlineData(0, 5, false, true, false)]
    public void AResumeGoesOnWhileNoDeadlineWasMissed(double nextDeadline, double away, bool isPhone, bool framesRun, bool reloads)
    {
        this.isPhone = isPhone;
        game.loadGame();
        GameTicker.instance.isActive = true;
        // Seconds become milliseconds: 9.9 gives 9900. With 0 no tick is made, which stands for
        // having no deadline.
        if (nextDeadline > 0)
            new EntityTick(() => { }, "bed", -1).createTickFromNow((long)(nextDeadline * 1000));

        // With framesRun the time away passes through Run, as for a program that never slept;
        // otherwise Wait lets it pass, as during sleep.
        game.onGamePaused();
        if (framesRun)
            commands.Run(away);
        else
            commands.Time.Wait(away);
        game.onGameUnPaused();
        Assert.Equal(reloads ? 1 : 0, game.Stops);
        // A resume gives either a reload or a wake-up, not both. On a phone with a deadline in 60
        // seconds, 30 seconds away give one wake-up of 30000, while 61 seconds give one stop and
        // no wake-up.
        Assert.Equal(reloads ? [] : [(long)(away * 1000)], wakeUps);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("the server is gone")]
    public void WhateverFailsWhileTheGameIsStoppedItIsLoadedAnew(string? message)
    {
        game.loadGame();
        // stopGame runs this during the reload, so the exception is thrown in the middle of it.
        game.Stopping = () => throw new InvalidOperationException("broken");
        windows.Makers.Clear(); // not even the message can be shown
        Assert.True(game.reloadGame(message, true, true));
        // One start from the first load and one from the reload, which went through in spite of
        // the exception.
        Assert.Equal(2, steps.Names.Count(name => name == "Game_startGame"));
    }

    [Fact]
    public void ALoginThatFailedSetsNothingUpTwice()
    {
        api.FailsOnce = true;
        game.loadGame();
        game.reloadGame(null, true, true);
        // The first login never calls back, so the first load ends there and the reload logs in
        // again. Over both loads the payments and the managers are set up only once.
        Assert.Equal((2, 1, 1), (api.Logins, api.Stores, hub.Setups));
    }

    [Fact]
    public void NothingReloadsUnderAnOpenLoginWindow()
    {
        game.loadGame();
        // Set after loading, so the window counts as open just for the pause and the resume.
        isLoggingIn = true;
        game.onGamePaused();
        game.onGameUnPaused();
        Assert.Equal(0, game.Stops);
    }

    [Fact]
    public void TheEndWaitsForTheServerButNotForEver()
    {
        game.loadGame();
        network.Last.Answer("<game_data/>");
        // An action without an answer from the server is what holds up the end.
        GameContext.gameManager.gameActionProcessor.actionsQueue.enqueueAction("add", new() { ["n"] = "1" });
        bool mayEnd = false;
        game.onGameQuit(() => mayEnd = true);
        commands.Run(1);
        Assert.False(mayEnd);
        // Last is now the request that carries the action, no longer the one for the farm.
        network.Last.Answer("<game_data/>");
        commands.Run(0.1);
        Assert.True(mayEnd);

        GameContext.gameManager.gameActionProcessor.actionsQueue.enqueueAction("add", new() { ["n"] = "1" });
        mayEnd = false;
        game.onGameQuit(() => mayEnd = true);
        // Nobody answers this time, and the end comes all the same. One second was not enough
        // above, so the limit lies between 1 and 3.2 seconds.
        commands.Run(3.2);
        Assert.True(mayEnd);
    }

    private sealed class PlainGame : Game
    {
        public int Stops { get; private set; }
        public string? LastMessage { get; private set; }

        public override bool reloadGame(string? message, bool force, bool autoLoad)
        {
            // Noted before the base method runs, so the message is known even if the reload goes
            // wrong. Reloads that the game starts itself pass through here too.
            LastMessage = message;
            return base.reloadGame(message, force, autoLoad);
        }

        public Action? Stopping { get; set; }

        protected override void stopGame()
        {
            // Counted first, so that a stop which throws counts as well.
            Stops++;
            Stopping?.Invoke();
        }
    }

    private sealed class Hub : GameManager
    {
        public int Setups { get; private set; }

        public override void initManagers()
        {
            Setups++;
            base.initManagers();
        }
    }

    private sealed class PlainScene : Scene;

    private sealed class Api : ApiManager
    {
        public int Logins { get; private set; }
        public int Stores { get; private set; }
        public bool FailsOnce { get; set; }
        public override bool isAdmin => false;

        public override void initPayments() => Stores++;

        public override void initSocialStuff(Action<GameUser> onComplete)
        {
            Logins++;
            if (FailsOnce)
            {
                // Neither completes nor reports an error: the load simply gets no further. The
                // flag is cleared, so the next login succeeds.
                FailsOnce = false;
                return;
            }
            // The login data has to be there before onComplete, which runs the following steps
            // straight away.
            loginInfo = new LoginInfo { authKey = "key", farmID = "farm1" };
            onComplete(GameContext.gameManager.userManager.player);
        }
    }

    private sealed class Config : DynamicConfig
    {
        public bool IsFresh { get; set; } = true;
        public string? Error { get; set; }

        /// <summary>
        /// Calls exactly one of the two callbacks. The bool tells the game whether the config is
        /// new, which decides here whether the localization step runs.
        /// </summary>
        public override void loadAndInit(Action<bool> onComplete, Action<string> onError)
        {
            if (Error is { } error)
                onError(error);
            else
                onComplete(IsFresh);
        }
    }

    private sealed class Texts : LocalizationManager
    {
        /// <summary>
        /// Each key is its own text, so no localization files are needed.
        /// </summary>
        public override string this[string key] => key;
        public override bool needLoadLocalization => false;
        public override void loadAndInit(Action onInit, Action<string> onFailed) => onInit();
    }

    private sealed class Steps : IAnalyticPlatform
    {
        public List<string> Names { get; } = [];
        public bool isSupported => true;

        public void newDesignEvent(string eventName, float eventValue)
        {
            // Keeps only loading steps, without the prefix: "loading_game:Game_init" becomes
            // "Game_init". Other events are dropped.
            if (eventName.StartsWith("loading_game:"))
                Names.Add(eventName["loading_game:".Length..]);
        }
    }

    /// <summary>It stays in the queue: there is no screen here.</summary>
    private sealed class Message : UIWindow
    {
        public override string windowName => "MessageWindow";
        public override bool needForcedDisplay => false;
    }
}
