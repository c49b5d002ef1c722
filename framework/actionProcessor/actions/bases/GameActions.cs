namespace engine.core.actionProcessor.actions.bases;

/// <summary>Every command by its name. A new object is made for each one that is queued.</summary>
public class GameActions
{
    private readonly Dictionary<string, Func<GameAction>> _makers = [];

    public GameActions() => FrameworkActions.registerIn(this);

    public static GameActions instance => GameRoot.single<GameActions>();

    /// <summary>A fresh command, or none for a name that nobody registered.</summary>
    public static GameAction? getAction(string name) => instance._makers.GetValueOrDefault(name)?.Invoke();

    public IReadOnlyCollection<string> names => _makers.Keys;

    /// <summary>Takes a feature's table. A name that is there already goes to the later row.</summary>
    public void register(params ReadOnlySpan<CommandRow> rows)
    {
        foreach (var row in rows)
            _makers[row.name] = () => new RowAction(row);
    }

    /// <summary>For a command that is a class; it goes by the name that it answers.</summary>
    public void registerAction<T>() where T : GameAction, new() => _makers[new T().name] = () => new T();
}
