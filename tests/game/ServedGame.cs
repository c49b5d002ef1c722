using larkmoor.server;

namespace larkmoor.tests;

/// <summary>For the whole program, started once or often: its server with the game's own content, and what stays on the player's disk.</summary>
public abstract class ServedGame(bool leadsBeginners = false) : IAsyncLifetime
{
    protected readonly ManualClock clock = new();
    protected readonly string home = Directory.CreateTempSubdirectory("larkmoor-unseen").FullName;
    protected GameServer server = null!;

    public virtual async ValueTask InitializeAsync() =>
        server = await GameServer.Start(new() { WebFolder = TriedContent.Own, LeadsBeginners = leadsBeginners, Clock = clock, Salt = PlayedServer.Salt });

    public virtual async ValueTask DisposeAsync()
    {
        await server.DisposeAsync();
        UnseenGame.Forget(home);
        GC.SuppressFinalize(this);
    }
}
