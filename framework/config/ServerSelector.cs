using engine.core.Utils;

namespace engine.core.config;

/// <summary>
/// Servers of one kind. Every device has its own order of them, always the same one: the load spreads, and a device keeps
/// to one server until that fails.
/// </summary>
public sealed class ServerSelector
{
    private readonly List<string> _serverList = [];
    private readonly List<int> priorityList = [];

    public ServerSelector(IEnumerable<string> servers) => update(servers);

    public IReadOnlyList<string> serverList => _serverList;

    /// <summary>The one to ask now; empty as long as no server is known.</summary>
    public string selected
    {
        get
        {
            if (priorityList.Count != _serverList.Count)
                updatePriorities();
            return priorityList.Count > 0 ? _serverList[priorityList[0]] : "";
        }
    }

    public void update(IEnumerable<string> servers)
    {
        _serverList.Clear();
        _serverList.AddRange(servers);
    }

    public void update(Json servers) => update(servers.Select(server => server.asText()));

    /// <summary>The next request goes to the next server, and the one that failed comes last.</summary>
    public void selectNext() => ArrayHelper.rotateLeft(priorityList);

    public void updatePriorities()
    {
        priorityList.Clear();
        priorityList.AddRange(Enumerable.Range(0, _serverList.Count));
        string? device = GameContext.deviceInfoProvider is null ? null : GameContext.apiManager?.platform?.deviceID;
        if (string.IsNullOrEmpty(device))
            priorityList.Shuffle();
        else
            priorityList.Shuffle(new Random((int)GameContext.criptoProvider.crc32(device)));
    }
}
