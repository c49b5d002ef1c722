using engine.core.actionProcessor;
using engine.core.actionProcessor.interfaces;

namespace larkmoor.tests;

/// <summary>
/// A game of nothing but commands: "add" puts a number into a purse that the server has too. It reloads as the real one
/// does, and its disk may be that of an earlier game.
/// </summary>
public sealed class CommandGame : IDisposable
{
    private readonly TestGame game = new();

    /// <param name="pause">Seconds after the last command until the server hears of it, where the platform names them.</param>
    public CommandGame(FakeNetwork network, FakeDisk? disk = null, string farm = "farm1", int? pause = null)
    {
        GameContext.downloadersProvider = network;
        StaticConfig.LOADER_PARAMS.startFrom(new Uri("http://farm.test"));
        GameContext.localStorageProvider = (disk ?? new FakeDisk()).Open();
        GameContext.apiManager = new PlainApi { loginInfo = new LoginInfo { authKey = "secret", farmID = farm } };
        if (pause is { } seconds) GameContext.apiManager.platform = Stub.Make<IPlatformApiWrapper>(("defaultMaxSyncDelay", seconds));
        GameContext.gameManager = Manager = new GameManager { userManager = new Users(farm) };
        Manager.initManagers();
        Manager.addReader(AnswerOrder.energy, new Purse(this));
        GameActions.instance.register(
            new("add", action => Coins += int.Parse(action.urlVars["n"]!)),
            new("ask", action => Coins += int.Parse(action.urlVars["n"] ?? "0")) { waits = true },
            new(Command.GET_USER_DATA, _ => Processor.loadOldRequest()) { waits = true, holdsQueue = true, onFriendFarm = true });
        Processor.initCommandsQueue(new Queue { enable = true });
        Flow = new Reloading(this);
    }

    public GameManager Manager { get; }
    public Reloading Flow { get; }
    public int Coins { get; set; }
    public GameActionProcessor Processor => GameActionProcessor.instance;
    public ActionsQueue Commands => Processor.actionsQueue;
    public TestGame Time => game;

    public bool Add(int n, string command = "add") =>
        Commands.enqueueAction(command, new URLVariables { ["n"] = n.ToString() });

    /// <summary>Asks for the whole state, as every start does.</summary>
    public void Start() => Manager.userManager.loadUserServerData();

    public void Run(double seconds) => game.Run(seconds);

    public void Dispose() => game.Dispose();

    public sealed class Queue : ActionsQueue
    {
        public override bool getObjectActionStatus(IQueuedActionObject obj, string actionName) => true;
    }

    /// <summary>Reloads at once, and remembers with which words.</summary>
    public sealed class Reloading(CommandGame owner) : Game
    {
        public List<string?> Messages { get; } = [];

        /// <summary>Without it he presses "OK" at once.</summary>
        public bool ReadsMessages { get; set; }

        public override void restartApplication(string? message, string? buttonText = null, bool withDelay = false)
        {
            if (message == null)
                base.restartApplication(null);
            else
                Messages.Add(message);
        }

        public override bool reloadGame(string? message, bool force, bool autoLoad)
        {
            Messages.Add(message);
            stopGame();
            if (!ReadsMessages) PressOk();
            return true;
        }

        public void PressOk()
        {
            owner.Commands.enable = true;
            owner.Start();
        }

        protected override void stopGame()
        {
            owner.Commands.enable = false;
            owner.Processor.forceStopGameAction();
            owner.Processor.abortLastLoader();
            owner.Manager.onReload();
        }
    }

    private sealed class PlainApi : ApiManager
    {
        public override bool isAdmin => false;
    }

    private sealed class Users(string farm) : UserManager
    {
        public override GameUser player { get; } = new(farm, new SocialProfile("player", SocialPlatform.NONE));
    }

    private sealed class Purse(CommandGame owner) : IGameUpdatePipeline
    {
        public void loadState(GameAction action)
        {
            if (action.gameDataXmlAttrs?.find("coins")?.value is { } coins)
                owner.Coins = int.Parse(coins);
        }
    }
}
