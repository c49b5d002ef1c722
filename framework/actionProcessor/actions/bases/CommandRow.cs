namespace engine.core.actionProcessor.actions.bases;

/// <summary>
/// A command that is a name, a few flags, a check and a local step. Features keep their rows in a table and give it to
/// <see cref="GameActions.register(System.ReadOnlySpan{CommandRow})"/>.
/// </summary>
/// <param name="name">The name by which the server knows the command.</param>
/// <param name="local">Applies the outcome here; none for a command that only the server answers.</param>
public sealed class CommandRow(string name, Action<GameAction>? local = null)
{
    public string name { get; } = name;
    public Action<GameAction>? local { get; } = local;

    /// <summary>The player cannot go on without the server's answer.</summary>
    public bool waits { get; init; }

    /// <summary>As <see cref="waits"/>, for a command that knows it only after its local step.</summary>
    public Func<GameAction, bool>? waitsIf { get; init; }

    /// <summary>What it is good for comes with the answer, which never waits for a pause of minutes. The player goes on meanwhile.</summary>
    public bool fetches { get; init; }

    /// <summary>As <see cref="fetches"/>, for a command that does so only at times.</summary>
    public Func<GameAction, bool>? fetchesIf { get; init; }

    /// <summary>Later commands wait for the answer too.</summary>
    public bool holdsQueue { get; init; }

    /// <summary>No spinner, however slow the answer is.</summary>
    public bool quiet { get; init; }

    /// <summary>Milliseconds after which a slow answer shows the spinner.</summary>
    public long progressDelay { get; init; } = 10000;
    public bool onFriendFarm { get; init; }

    /// <summary>Seconds after which open windows show what it changed; by default when its last reward has landed.</summary>
    public float? refreshDelay { get; init; }

    /// <summary>Waits on when the queue stops after a failure.</summary>
    public bool staysOnStop { get; init; }

    /// <summary>May be repeated while its rewards still fly.</summary>
    public bool repeats { get; init; }

    /// <summary>Several may wait for the same object; otherwise a second one is refused.</summary>
    public bool queuesUp { get; init; }

    /// <summary>Only the answer shows what it has done: until then the same wish isn't taken a second time.</summary>
    public bool once { get; init; }

    /// <summary>What it brings may open the storage, to show where it lies.</summary>
    public bool showsStorage { get; init; }

    /// <summary>The command acts on a map object, and is skipped when that one is gone.</summary>
    public bool onObject { get; init; }

    /// <summary>None when the command may run, otherwise the text to show, empty for a quiet no.</summary>
    public Func<GameAction, string?>? check { get; init; }

    /// <summary>
    /// Runs when the command is over, with its rewards and target at hand: after the answer if it waited for one. Not for a
    /// command that was skipped or dropped.
    /// </summary>
    public Action<GameAction>? whenOver { get; init; }

    /// <summary>The elements and attributes of the server's state that the command changes here; none for "could be anything".</summary>
    public string[]? changes { get; init; }
}
