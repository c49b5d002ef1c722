namespace engine.core.managers.cheats;

/// <summary>A button of the developers' window that changes the map or looks at it.</summary>
/// <param name="label">What stands on it.</param>
/// <param name="question">Asked before it is done; none for what does no harm.</param>
/// <param name="run">Does it, and says in a line what came of it.</param>
public sealed record CheatTool(string label, string? question, Func<string> run);
