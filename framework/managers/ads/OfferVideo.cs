namespace engine.core.managers.ads;

/// <summary>
/// Something that the player may take as it is, or with more for a film. Whichever way he goes, also by closing the window, he
/// gets it once.
/// </summary>
/// <param name="trigger">What the film is offered for; the server pays for it by this name.</param>
/// <param name="take">Gives it to the player: true after a film.</param>
public sealed class OfferVideo(string trigger, Action<bool>? take = null)
{
    private bool _isFilmOver;

    /// <summary>The film has been seen or has failed, or the thing is taken: the buttons stand otherwise now.</summary>
    public event Action? onChanged;

    /// <summary>Whether it can still be had. Asked before the film and again after it, since meanwhile everything may change.</summary>
    public Func<bool> canTake { get; init; } = static () => true;

    /// <summary>What the configuration says about a film here.</summary>
    public Func<bool> isAllowed { get; init; } = static () => true;

    /// <summary>The object that it is about.</summary>
    public int target { get; init; } = -1;

    public bool isTaken { get; private set; }

    /// <summary>Whether the button for a film is there.</summary>
    public bool isFilmOffered => !isTaken && !_isFilmOver && canTake() && films?.isAnyAdvAvailableAndConfigAllows(isAllowed()) == true;

    private static RewardedVideoManager? films => GameContext.gameManager?.rewardedVideoManager;

    /// <summary>It is offered anew, at each showing of its window.</summary>
    public void reset() => isTaken = _isFilmOver = false;

    /// <summary>Asks whether the player wants to see a film for it; without one to see it is simply taken.</summary>
    public void ask(string question, string yes, string no)
    {
        if (isFilmOffered)
            MessageBoxUtil.showAsk(question, yes, watch, no, () => takePlain());
        else
            takePlain();
    }

    /// <summary>After a film that failed it can still be taken as it is.</summary>
    public void watch()
    {
        if (!isFilmOffered)
            return;
        films!.viewAd(trigger, () => end(true), () => end(false), target);

        void end(bool isSeen)
        {
            if (isTaken || _isFilmOver)
                return;
            _isFilmOver = true;
            if (!isSeen || !finish(true))
                onChanged?.Invoke();
        }
    }

    /// <returns>Whether the player has got it now.</returns>
    public bool takePlain() => finish(false);

    private bool finish(bool withFilm)
    {
        if (isTaken || !canTake())
            return false;
        isTaken = true;
        take?.Invoke(withFilm);
        onChanged?.Invoke();
        return true;
    }
}
