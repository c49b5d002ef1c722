namespace engine.core.ads.providers;

/// <summary>Where there is none of a kind, whoever asks hears so at once.</summary>
public abstract class NullAdProvider(string failure) : IAdProvider
{
    public bool isSupported => false;

    public void queryIsReady(Action<bool>? onResponse) => onResponse?.Invoke(false);

    public void show(Action? onSuccess, Action<string>? onFail) => onFail?.Invoke(failure);
}
