using engine.core.ads.providers;

namespace engine.core.managers.ads;

/// <summary>One kind of advertising: what its provider said last, and for what the one on the screen is watched. A network that hasn't got it never has one ready.</summary>
internal sealed class AdKind(Func<IAdProvider?> find)
{
    public bool isReady { get; private set; }
    public bool isQuerying { get; private set; }
    public bool isShowing { get; private set; }

    /// <summary>A later request takes the place of an earlier one.</summary>
    public string? trigger { get; set; }
    public Action? onSuccess { get; set; }
    public Action? onFail { get; set; }

    public IAdProvider? provider => find();
    public bool isSupported => provider?.isSupported == true;

    /// <summary>There is one to show, and nothing in its way.</summary>
    public bool isFree => isReady && !isShowing && !isQuerying;

    public void query(Action onAnswer)
    {
        isQuerying = true;
        if (provider is { } asked)
            asked.queryIsReady(answer);
        else
            answer(false);

        void answer(bool ready)
        {
            (isQuerying, isReady) = (false, ready);
            onAnswer();
        }
    }

    /// <summary>One on the screen is enough.</summary>
    /// <param name="onStart">Runs before it begins.</param>
    /// <param name="onEnd">Whether it counts as watched. It comes once, whatever the provider does.</param>
    public void show(Action? onStart, Action<bool> onEnd)
    {
        if (isShowing || provider is not { } shown)
            return;
        isShowing = true;
        onStart?.Invoke();
        bool isOver = false;
        shown.show(() => end(true), _ => end(false));

        void end(bool isWatched)
        {
            if (isOver)
                return;
            isOver = true;
            isShowing = isReady = false;
            onEnd(isWatched);
        }
    }

    public void forget() => (trigger, onSuccess, onFail) = (null, null, null);

    /// <summary>The game is loaded anew, and nothing of it is on the screen any more.</summary>
    public void reset()
    {
        forget();
        isQuerying = isShowing = false;
    }
}
