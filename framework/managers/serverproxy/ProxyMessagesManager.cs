namespace engine.core.managers.serverproxy;

/// <summary>Keeps the place of the proxy's messages among the readers of answers. They hold nothing that the game uses.</summary>
public class ProxyMessagesManager : IGameUpdatePipeline
{
    public static ProxyMessagesManager instance => GameRoot.single<ProxyMessagesManager>();

    public void loadState(GameAction action)
    {
    }
}
