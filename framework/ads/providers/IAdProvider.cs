namespace engine.core.ads.providers;

/// <summary>One kind of advertising. While one is on the screen, another show is ignored.</summary>
public interface IAdProvider
{
    /// <summary>There can be any here at all.</summary>
    bool isSupported { get; }

    /// <summary>Whether one can be shown now; the answer may take as long as the network does.</summary>
    void queryIsReady(Action<bool>? onResponse);

    /// <summary>Exactly one of the two comes, after the end: it counts as seen, or it doesn't.</summary>
    void show(Action? onSuccess, Action<string>? onFail);
}
