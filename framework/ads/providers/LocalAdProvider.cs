namespace engine.core.ads.providers;

/// <summary>For developers: a question stands for the film, and the answer says whether it was seen.</summary>
public abstract class LocalAdProvider(string description, string failure) : IAdProvider
{
    public bool isSupported => true;

    public void queryIsReady(Action<bool>? onResponse) => onResponse?.Invoke(true);

    public void show(Action? onSuccess, Action<string>? onFail) => ask(onSuccess, () => onFail?.Invoke(failure));

    protected void ask(Action? yes, Action? no) =>
        MessageBoxUtil.showAskForAnswer(description, "Sure!", "Nah...", isSeen => (isSeen ? yes : no)?.Invoke());
}
