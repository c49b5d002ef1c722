namespace engine.core.social.interfaces;

/// <summary>The page around a browser build.</summary>
public interface IExternalInterface
{
    /// <summary>The page answers once, with a result or with an error.</summary>
    void call(string function, Json? args, Action<Json>? onResult, Action<string>? onError);

    /// <summary>Nobody waits for an answer.</summary>
    void call(string function, Json? args = null);

    void addCallback(string name, Action<Json> handler);
}
