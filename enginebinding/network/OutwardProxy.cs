using System.Net;

namespace tamvikwrapper.network;

/// <summary>
/// The system's proxy, for what lies outside. It leads into the internet, and knows neither the server in this program nor the game of a friend
/// in the next room: these are called directly, whether the system makes an exception for them or not.
/// </summary>
public sealed class OutwardProxy(IWebProxy system) : IWebProxy
{
    private static readonly IPNetwork[] HOME =
    [
        .. from network in (string[])["127.0.0.0/8", "10.0.0.0/8", "172.16.0.0/12", "192.168.0.0/16", "169.254.0.0/16", "::1/128", "fe80::/10", "fc00::/7"]
           select IPNetwork.Parse(network),
    ];

    /// <summary>Under these the internet knows nobody.</summary>
    private static readonly string[] HOME_NAMES = [".local", ".localhost", ".lan", ".home.arpa"];

    /// <summary>Comes before the first request of a program, which would go by the system's proxy for good.</summary>
    public static void settle() => HttpClient.DefaultProxy = new OutwardProxy(HttpClient.DefaultProxy);

    public ICredentials? Credentials { get => system.Credentials; set => system.Credentials = value; }
    public bool IsBypassed(Uri host) => isNear(host) || system.IsBypassed(host);
    public Uri? GetProxy(Uri destination) => isNear(destination) ? null : system.GetProxy(destination);

    /// <summary>A machine's bare name means something only at home.</summary>
    private static bool isNear(Uri address) =>
        IPAddress.TryParse(address.Host, out var number) ? HOME.Any(network => network.Contains(number)) : !address.Host.Contains('.') || HOME_NAMES.Any(address.Host.EndsWith);
}
