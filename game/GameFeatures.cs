using engine.core.managers.cheats;
using engine.core.social.interfaces;

namespace larkmoor;

/// <summary>All that the features brought along. Nothing in it runs before the part of the game that it is meant for is there.</summary>
public sealed class GameFeatures
{
    private readonly List<Action<LarkmoorGameManager>> _slots = [];
    private readonly List<Action<LarkmoorGameManager>> _starts = [];
    private readonly List<CommandRow> _rows = [];
    private readonly List<Action<GameActions>> _commands = [];
    private readonly Dictionary<string, Func<UIWindow>> _windows = [];
    private readonly HashSet<Type> _renamed = [];
    private readonly Dictionary<string, HudButton> _buttons = [];

    /// <summary>They stay the same for all games that a program plays.</summary>
    private static readonly Type[] _classes = [.. typeof(GameFeature).Assembly.GetTypes().Where(type => !type.IsAbstract).OrderBy(type => type.FullName, StringComparer.Ordinal)];

    public GameFeatures()
    {
        foreach (var type in _classes.Where(type => type.IsSubclassOf(typeof(GameFeature))))
            add((GameFeature)Activator.CreateInstance(type)!);
        foreach (var type in _classes.Where(type => type.IsSubclassOf(typeof(UIWindow)) && !_renamed.Contains(type)))
            _windows.Add(type.Name, () => (UIWindow)Activator.CreateInstance(type)!);
    }

    public static GameFeatures instance => GameRoot.single<GameFeatures>();

    /// <summary>For features that come from outside the game.</summary>
    public void add(GameFeature feature) => feature.fill(this);

    // ---- what a feature registers ----

    /// <summary>Fills one of the framework's places for managers, before anything else of the game stands.</summary>
    public void slot(Action<LarkmoorGameManager> fill) => _slots.Add(fill);

    /// <summary>Runs once, when all managers are there and no answer has been read yet.</summary>
    public void start(Action<LarkmoorGameManager> run) => _starts.Add(run);

    /// <summary>A manager that reads the server's answers, with its place among the others.</summary>
    /// <param name="place">Before and after whom it reads.</param>
    /// <param name="manager">Asked for when the managers are set up.</param>
    /// <param name="serverOnly">Elements that no command of the player changes.</param>
    public void reader(AnswerOrder place, Func<IGameUpdatePipeline> manager, params string[] serverOnly) =>
        start(game => game.addReader(place, manager(), serverOnly));

    /// <summary>The same for one that needs no place, since nobody builds on what it reads.</summary>
    public void reader(Func<IGameUpdatePipeline> manager, params string[] serverOnly) => start(game => game.addReader(manager(), serverOnly));

    /// <summary>Hears of every command that was applied here.</summary>
    public void listener(ChangeOrder place, Action<GameAction> listener) => start(game => game.addChangeListener(place, listener));

    /// <summary>Something that is counted for the player, and can be a cost or a reward.</summary>
    public void resource(GameResource resource) => start(game => game.rewardManager.register(resource));

    public void commands(params ReadOnlySpan<CommandRow> rows) => _rows.AddRange(rows);

    /// <summary>A command with hooks or parameters of its own.</summary>
    public void command<T>() where T : GameAction, new() => _commands.Add(static actions => actions.registerAction<T>());

    /// <summary>For a window that is asked for by another name than that of its class. All others are found by themselves.</summary>
    public void window<T>(string name) where T : UIWindow, new()
    {
        _renamed.Add(typeof(T));
        _windows.Add(name, static () => new T());
    }

    /// <summary>For a window that nobody can ask for by name.</summary>
    public void unlisted<T>() where T : UIWindow => _renamed.Add(typeof(T));

    /// <summary>What developers can ask the server for. There it is a line of the same name.</summary>
    public void cheats(params CheatRow[] rows) => start(game => game.cheatManager.register(rows));

    /// <summary>What developers can do with a button of their window.</summary>
    public void cheatTools(params CheatTool[] tools) => start(game => game.cheatManager.tools.AddRange(tools));

    /// <summary>A network that logs players in. The server's half of the feature checks who they are.</summary>
    public void login(SocialPlatform platform, Func<ISocialApiWrapper> makeAdapter) => SocialAdapters.instance.add(platform, makeAdapter);

    /// <summary>A button on the HUD. The drawer makes those with an icon; a place in a panel's layout stays empty without a feature for it.</summary>
    public void button(HudButton button) => _buttons.Add(button.element, button);

    // ---- what the game asks ----

    internal void fillSlots(LarkmoorGameManager manager) => _slots.ForEach(fill => fill(manager));

    internal void startAll(LarkmoorGameManager manager) => _starts.ForEach(run => run(manager));

    public IReadOnlyDictionary<string, Func<UIWindow>> windows => _windows;

    /// <summary>The button that a feature has put under an element of the HUD, or none.</summary>
    public HudButton? buttonAt(string element) => _buttons.GetValueOrDefault(element);

    public IReadOnlyCollection<HudButton> buttons => _buttons.Values;

    public void registerCommands()
    {
        var actions = GameActions.instance;
        actions.register([.. _rows]);
        _commands.ForEach(register => register(actions));
    }
}
