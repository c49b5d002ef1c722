namespace larkmoor.server;

/// <summary>A number of the player that is more than a number: energy comes back by itself, experience may end at a limit.</summary>
public sealed record Resource(Func<Turn, long> Read, Action<Turn, long> Add);
