namespace engine.core.interfaces;

/// <summary>Reads its share of the server's answers. It also comes without one, and with one that lacks the reader's element.</summary>
public interface IGameUpdatePipeline : IReloadable
{
    void loadState(GameAction action);

    void IReloadable.onReload()
    {
    }
}
