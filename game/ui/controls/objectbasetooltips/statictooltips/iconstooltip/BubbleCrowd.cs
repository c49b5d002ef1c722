namespace larkmoor.ui.controls.objectbasetooltips.statictooltips.iconstooltip;

/// <summary>
/// Where many objects want the same, the one at the back speaks for all of them: its bubble stands over the herd and hides nobody in
/// it. Seen from nearer, they stand farther apart and each has its own again.
/// </summary>
internal sealed class BubbleCrowd
{
    private const float NEAR_X = 66;
    private const float NEAR_Y = 54;

    /// <summary>So close to another one that nobody could read it.</summary>
    private const float COVERED = 32;

    /// <summary>The counters at the top cover what is behind them.</summary>
    private const float TOP_BAR = 76;

    /// <summary>Seconds between two looks at who speaks. While the map moves they keep their places beside each other.</summary>
    private const float BEAT = 0.1f;

    private readonly List<ObjectBaseIconsTooltip> _bubbles = [];

    /// <summary>Those that speak, by strips of the screen, each from the back to the front.</summary>
    private readonly Dictionary<int, List<ObjectBaseIconsTooltip>> _strips = [];
    private bool _isWaiting;
    private float _rested;

    public static BubbleCrowd instance => GameRoot.single<BubbleCrowd>();

    public void join(ObjectBaseIconsTooltip bubble)
    {
        if (!_bubbles.Contains(bubble))
            _bubbles.Add(bubble);
        sortNext();
    }

    public void leave(ObjectBaseIconsTooltip bubble)
    {
        if (_bubbles.Remove(bubble))
            sortNext();
    }

    /// <summary>Once for all that move.</summary>
    public void sortSoon()
    {
        if (_isWaiting)
            return;
        _isWaiting = true;
        _rested = 0;
        GameContext.framesListener.onUpdate += wait;
    }

    /// <summary>There is something new to say, which the player shall see at once.</summary>
    public void sortNext()
    {
        sortSoon();
        _rested = BEAT;
    }

    private void wait(float seconds)
    {
        _rested += seconds;
        if (_rested < BEAT)
            return;
        GameContext.framesListener.onUpdate -= wait;
        _isWaiting = false;
        sort();
    }

    private void sort()
    {
        foreach (var strip in _strips.Values)
            strip.Clear();
        _bubbles.Sort(static (a, b) => b.place.y.CompareTo(a.place.y));
        foreach (var bubble in _bubbles)
        {
            bubble.speaks = bubble.hasPicture && (bubble.isPointedAt || (isInView(bubble) && !bubble.isBeforeArrow && !hasSpeakerBefore(bubble)));
            if (bubble.speaks)
                stripOf(bubble.place.x).Add(bubble);
        }
    }

    private List<ObjectBaseIconsTooltip> stripOf(float x, int beside = 0)
    {
        int number = (int)MathF.Floor(x / NEAR_X) + beside;
        if (!_strips.TryGetValue(number, out var strip))
            _strips[number] = strip = [];
        return strip;
    }

    private static bool isInView(ObjectBaseIconsTooltip bubble)
    {
        var screen = GameContext.resolutionProvider;
        return Math.Abs(bubble.place.x) < screen.screenScaleWidth * 0.5f && bubble.place.y < screen.screenScaleHeight * 0.5f - TOP_BAR;
    }

    private bool hasSpeakerBefore(ObjectBaseIconsTooltip bubble)
    {
        var (x, y) = bubble.place;
        for (int beside = -1; beside <= 1; beside++)
        {
            var strip = stripOf(x, beside);
            for (int i = strip.Count - 1; i >= 0 && strip[i].place.y - y < NEAR_Y; i--)
            {
                float aside = Math.Abs(strip[i].place.x - x);
                if (strip[i].wish == bubble.wish ? aside < NEAR_X : aside < COVERED && strip[i].place.y - y < COVERED)
                    return true;
            }
        }
        return false;
    }
}
