namespace larkmoor.server;

/// <summary>
/// What a command is about isn't there. An honest player may still have it before him, so his batch counts without this command, and he
/// hears how everything is. To be thrown before anything is changed.
/// </summary>
public sealed class Gone(string message) : Exception(message);
