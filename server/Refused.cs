namespace larkmoor.server;

/// <summary>A request that an honest client would not have sent. Nothing of its batch counts.</summary>
public sealed class Refused(string message) : Exception(message);
