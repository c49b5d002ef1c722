/*
 * Runs a farm server without a window until a signal ends it. Run starts the server through Start,
 * prints its address and sleeps on an event, which End sets from the signal handlers. Then it
 * disposes the server and returns 0. An IOException or SocketException on the way becomes a
 * UserError, which Program prints before it returns 1.
 */
using System.Net.Sockets;
using System.Runtime.InteropServices;
using larkmoor.server;

namespace larkmoor.desktop;

/// <summary>Only the server, without a window: it keeps the farms of players who come with "--server".</summary>
static class Host
{
    public static int Run(Options options, Uri address)
    {
        // Declared before the registrations, so it is disposed after them, and End finds it usable
        // as long as a signal can call it.
        using var over = new ManualResetEventSlim();
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        using var leftAlone = PosixSignalRegistration.Create(PosixSignal.SIGHUP, End);
        try
        {
            var server = Start(Game.ServerOf(options.Home) with { Address = address.Host, Port = address.Port }, options.GoesBack);
            Console.WriteLine(server.Address);
            if (address.Host == Game.Everybody) Console.WriteLine(Invitation.To(server.Address.Port));
            while (!over.Wait(options.Reports ? TimeSpan.FromMinutes(1) : Timeout.InfiniteTimeSpan)) Console.WriteLine($"{DateTime.Now:yyyy-MM-dd HH:mm} {server.Report()}");
            server.DisposeAsync().AsTask().Wait();
            return 0;
        }
        catch (IOException error)
        {
            throw new UserError(error.Message);
        }
        catch (SocketException error)
        {
            throw new UserError($"Nobody can come to {address.OriginalString} on this machine. Try --serve 0.0.0.0:8080, which stands for all of its addresses. The system says: {error.Message}");
        }

        void End(PosixSignalContext signal)
        {
            // Without this the signal's default handling would end the process before Run has
            // disposed the server.
            signal.Cancel = true;
            over.Set();
        }
    }

    /// <param name="goesBack">Where the farms are damaged, it goes on with what is whole, and the newest copy that can be opened. Otherwise whoever runs it is told of that.</param>
    static GameServer Start(ServerSettings settings, bool goesBack)
    {
        try
        {
            // GetResult throws the exception itself, where Wait would wrap it in an
            // AggregateException that no catch here or in Run matches.
            return GameServer.Start(settings).GetAwaiter().GetResult();
        }
        catch (FolderTrouble trouble) when (trouble.Fault == FolderFault.Damaged)
        {
            var newest = FarmFolder.BestCopyOf(trouble.Folder);
            string whole = "all farms that are still whole go on, " + (newest == null ? "if there are any. There is no copy of the others" : $"and the others from the newest copy, of {newest.Day}, {newest.File}");
            // Thrown before GoBackTo, so without the option nothing is replaced.
            if (!goesBack) throw new UserError($"{trouble.Message}\nWith --go-back {whole}");
            FarmFolder.GoBackTo(trouble.Folder, newest?.File, beginsAnew: false);
            Console.Error.WriteLine($"{trouble.Message}\nNow {whole}\nWhat was there before lies in the same folder as \"damaged\".");
            // With false a second damage ends in the UserError above, not in an endless round of
            // restoring.
            return Start(settings, goesBack: false);
        }
    }
}
