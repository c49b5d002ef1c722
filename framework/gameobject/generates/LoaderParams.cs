using engine.core.config;

namespace engine.core.gameobject.generates;

/// <summary>
/// The servers that the game talks to, and what their loader file settles. The very first request, for that file, goes to
/// where <see cref="startFrom"/> points.
/// </summary>
public sealed class LoaderParams
{
    private const string SECURE = "https:";
    private const string PLAIN = "http:";

    private static readonly string[] SERVER_KEYS = ["game_servers", "chat_servers", "static_servers", "config_servers", "auth_servers"];

    private string? _topUrl;

    /// <summary>Stands before every address that begins with two slashes.</summary>
    public string httpProtocol { get; private set; } = SECURE;

    /// <summary>The application's id in the store.</summary>
    public string? appID { get; private set; } = "";

    /// <summary>The game's public page on a social network.</summary>
    public string publicLink { get; set; } = "";

    /// <summary>The same as an address that can be opened: some networks name it without a protocol.</summary>
    public string publicAddress => publicLink.StartsWith("//", StringComparison.Ordinal) ? httpProtocol + publicLink : publicLink;

    /// <summary>Configuration and texts may be kept on the device.</summary>
    public bool saveDataConfigToLocalStore { get; private set; }

    public string? activeABTestKey { get; private set; } = "";

    public ServerSelector configServers { get; } = new([]);
    public ServerSelector gameServers { get; } = new([]);

    /// <summary>Complete addresses.</summary>
    public ServerSelector chatServers { get; } = new([]);

    public ServerSelector staticServers { get; } = new([]);
    public ServerSelector authServers { get; } = new([]);

    /// <summary>Replacements in the addresses of players' photos, each written as "old>new".</summary>
    public List<string> staticProxyServers { get; } = [];

    public string gameServerUrl => addressOf(gameServers);
    public string staticServerUrl => addressOf(staticServers);
    public string configServerUrl => addressOf(configServers);
    public string authServerUrl => addressOf(authServers);

    /// <summary>The folder of the top lists.</summary>
    public string topUrl => httpProtocol + _topUrl;

    /// <summary>The address under which the player goes to somebody else's server; none while he plays on his own.</summary>
    public string? guestOf { get; private set; }

    /// <summary>The one under which he was there before, if he says so.</summary>
    public string? formerAddress { get; private set; }

    public void visit(Uri server, Uri? former) => (guestOf, formerAddress) = (server.Authority, former?.Authority);

    /// <summary>Before the loader file is read: one server that has everything.</summary>
    public void startFrom(Uri server)
    {
        string host = $"//{server.Authority}/";
        httpProtocol = server.Scheme + ":";
        _topUrl = host + "top/";
        configServers.update([host]);
        gameServers.update([host]);
        staticServers.update([host + "assets/"]);
        authServers.update([host + "auth/"]);
        chatServers.update([$"{(server.Scheme == Uri.UriSchemeHttps ? "wss" : "ws")}:{host}socket.io/?EIO=4&transport=websocket"]);
    }

    /// <summary>Takes over a loader file, or throws and takes over nothing of it.</summary>
    public void update(Json loader)
    {
        foreach (string key in SERVER_KEYS)
        {
            if (!loader[key].isArray || loader[key].count == 0 || loader[key].Any(server => !server.isText))
                throw new FormatException($"The loader file has no list \"{key}\"");
        }
        httpProtocol = loader.getBool("https") ? SECURE : PLAIN;
        saveDataConfigToLocalStore = loader.getBool("save_data_config_to_local_store");
        activeABTestKey = loader.getTextOrNull("activeabtestkey");
        appID = loader.getTextOrNull("app_id");
        _topUrl = loader.getTextOrNull("top_url");
        gameServers.update(loader["game_servers"]);
        chatServers.update(loader["chat_servers"]);
        staticServers.update(loader["static_servers"]);
        configServers.update(loader["config_servers"]);
        authServers.update(loader["auth_servers"]);
    }

    private string addressOf(ServerSelector servers) => servers.selected is { Length: > 0 } server ? httpProtocol + server : "";
}
