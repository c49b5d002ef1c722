using System.Net.NetworkInformation;
using System.Net.Sockets;
using larkmoor.server;

namespace larkmoor.desktop;

/// <summary>How friends find the game of a player, and whether there is one where they look.</summary>
static class Invitation
{
    /// <summary>What they type.</summary>
    public static string To(int port) => $"Friends come with: {Options.Program} --server {AddressOf(port)}";

    /// <summary>A machine's name often means nothing to the others of a home.</summary>
    public static string AddressOf(int port) => $"{Number ?? Environment.MachineName}:{port}";

    static string? Number =>
        (from card in NetworkInterface.GetAllNetworkInterfaces()
         where card is { OperationalStatus: OperationalStatus.Up, NetworkInterfaceType: not NetworkInterfaceType.Loopback }
         let about = card.GetIPProperties()
         orderby about.GatewayAddresses.Count > 0 descending // that way the others are
         from own in about.UnicastAddresses
         where own.Address.AddressFamily == AddressFamily.InterNetwork
         select own.Address.ToString()).FirstOrDefault();

    /// <exception cref="UserError">Nobody answers there, or somebody who knows nothing of farms.</exception>
    public static void Check(Uri server)
    {
        const int patience = 10;
        try
        {
            using var client = new HttpClient { Timeout = TimeSpan.FromSeconds(patience) };
            if (client.GetAsync(new Uri(server, GameServer.LoaderFile)).GetAwaiter().GetResult().IsSuccessStatusCode) return;
        }
        catch (Exception error) when (error is HttpRequestException or TaskCanceledException)
        {
            // Said below.
        }
        throw new UserError($"No game answers at {server.GetLeftPart(UriPartial.Authority)}. It has to be open there, with \"{Options.Program} --open {server.Port}\", and that machine's firewall has to let you in.");
    }
}
