using engine.core.config;

namespace engine.core.gameobject.generates;

/// <summary>The servers that the game talks to.</summary>
public class LoaderParams
{
    public string httpProtocol { get; set; } = "http://";
    public ServerSelector gameServers { get; } = new();
    public virtual string staticServerUrl { get; set; } = "";
    public virtual string configServerUrl { get; set; } = "";
    public virtual string gameServerUrl => httpProtocol + gameServers.current;
}
