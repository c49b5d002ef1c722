namespace larkmoor.server;

/// <summary>What the server says to the program rather than to its player, as the client numbers it.</summary>
public enum ServiceMessage
{
    UpdateComes = 10,
    UpdateIsOff = 20,
    Dialog = 30,
    Line = 40,

    /// <summary>There is news of the farm: ask for it.</summary>
    Ask = 50,
    Gift = 60,
}
