namespace engine.core.rules.cycle;

/// <summary>A drop list that a command draws.</summary>
/// <param name="producer">Whom quests hear of; without one they hear nothing.</param>
/// <param name="times">Drawn that often, one after the other.</param>
/// <param name="multiplier">Each drawing counts that much.</param>
public sealed record Collecting(Json root, string key, ItemRecord? producer = null, int state = 0, int times = 1, long multiplier = 1);
