namespace engine.core.managers.cheats;

/// <summary>
/// Something that developers ask the server for. Features keep their rows beside their commands; the server has a line of the
/// same name in its own.
/// </summary>
/// <param name="name">The "cheat_cmd" by which the server knows it.</param>
/// <param name="takes">What it takes along, in the order in which it is typed.</param>
public sealed class CheatRow(string name, params string[] takes)
{
    public string name { get; } = name;
    public IReadOnlyList<string> takes { get; } = takes;

    /// <summary>Commands of the developers' window that do no more than ask for it.</summary>
    public string[] typed { get; init; } = [];

    /// <summary>Applies here at once what the server is going to do; none where only the answer can tell.</summary>
    public Action<GameAction>? local { get; init; }
}
