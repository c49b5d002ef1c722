namespace engine.core.social.interfaces;

/// <summary>The one door to what is outside of the program: the page around a browser build, the native plug-ins of a phone.</summary>
public interface IExternalInterface
{
    /// <summary>Whoever is called answers once, with a result or with an error; some at once, and plug-ins on any thread.</summary>
    void call(string function, Json? args, Action<Json>? onResult, Action<string>? onError);

    /// <summary>Nobody waits for an answer.</summary>
    void call(string function, Json? args = null);

    /// <summary>News that come by themselves, under a name.</summary>
    void addCallback(string name, Action<Json> handler);
}
