namespace engine.core.config;

/// <summary>Servers of one kind in the order in which they are tried.</summary>
public class ServerSelector
{
    private readonly List<string> _servers = [];

    public string current => _servers.Count > 0 ? _servers[0] : "";

    public void set(IEnumerable<string> servers)
    {
        _servers.Clear();
        _servers.AddRange(servers);
    }

    /// <summary>Every later request goes to the next server.</summary>
    public void selectNext()
    {
        if (_servers.Count < 2)
            return;
        _servers.Add(_servers[0]);
        _servers.RemoveAt(0);
    }
}
