using System.Runtime.InteropServices;
using larkmoor.server;

namespace larkmoor.desktop;

/// <summary>Only the server, without a window: it keeps the farms of players who come with "--server".</summary>
static class Host
{
    public static int Run(string home, Uri address, bool reports)
    {
        using var over = new ManualResetEventSlim();
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        try
        {
            var server = GameServer.Start(Game.ServerOf(home) with { Address = address.Host, Port = address.Port }).GetAwaiter().GetResult();
            Console.WriteLine(server.Address);
            if (address.Host == Game.Everybody) Console.WriteLine(Invitation.To(server.Address.Port));
            while (!over.Wait(reports ? TimeSpan.FromMinutes(1) : Timeout.InfiniteTimeSpan)) Console.WriteLine($"{DateTime.Now:yyyy-MM-dd HH:mm} {server.Report()}");
            server.DisposeAsync().AsTask().Wait();
            return 0;
        }
        catch (IOException error)
        {
            throw new UserError(error.Message);
        }

        void End(PosixSignalContext signal)
        {
            signal.Cancel = true;
            over.Set();
        }
    }
}
