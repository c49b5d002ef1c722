namespace larkmoor.server;

/// <summary>
/// What there is to ask of quests, and to hear. Features give the answers: without the one that knows, no quest runs, no race is on and
/// no mini-game is there.
/// </summary>
public sealed class QuestFacts
{
    public Func<Turn, int, bool> IsActive { get; set; } = (_, _) => false;
    public Func<Turn, int, bool> IsCompleted { get; set; } = (_, _) => false;
    public Func<Turn, string, bool> IsGroupActive { get; set; } = (_, _) => false;
    public Func<Turn, string, bool> IsEventActive { get; set; } = (_, _) => false;

    /// <summary>A race against the clock runs. Its quests can only begin meanwhile, and bring a gem more.</summary>
    public Func<Turn, string, bool> IsRaceActive { get; set; } = (_, _) => false;

    /// <summary>A quest, a campaign or a trip brings a race along. The client starts it by itself.</summary>
    public Action<Turn, string> StartRace { get; set; } = (_, _) => { };

    /// <summary>The level that opens a mini-game, by its name.</summary>
    public Dictionary<string, Func<Turn, int>> MiniGames { get; } = [];

    /// <summary>None for a player who has no dog in the winter park.</summary>
    public Func<Turn, int?> LevelOfDog { get; set; } = _ => null;

    /// <summary>
    /// For goals about what is, rather than what happens, by their action: as much as the goal may count by now. The client finds it out by itself
    /// and tells that it has counted.
    /// </summary>
    public Dictionary<string, Func<Turn, GoalRecord, int>> Reached { get; } = [];

    /// <summary>
    /// Each has to agree before a quest begins at the player's word. The client must ask the same, or it tries again and again.
    /// </summary>
    public List<Func<Turn, TaskRecord, bool>> MayBegin { get; } = [];

    /// <summary>A quest has begun, whoever began it.</summary>
    public event Action<Turn, PlayerQuest>? Begun;

    /// <summary>The player has done a quest and is being paid for it. Whoever hears of it may add to the turn's rewards, if the client does, too.</summary>
    public event Action<Turn, PlayerQuest>? Done;

    internal void Begin(Turn turn, PlayerQuest quest) => Begun?.Invoke(turn, quest);
    internal void Complete(Turn turn, PlayerQuest quest) => Done?.Invoke(turn, quest);
}
