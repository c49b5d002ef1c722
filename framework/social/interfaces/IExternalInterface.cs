namespace engine.core.social.interfaces;

/// <summary>The page around a browser build.</summary>
public interface IExternalInterface
{
    void addCallback(string name, Action<Json> handler);
}
