namespace larkmoor.ui.controls.objectbasetooltips.statictooltips.iconstooltip;

/// <summary>
/// Where many objects want the same, the bubble in front speaks for all of them, so that wishes don't hide the farm. Seen from
/// nearer, they stand farther apart and each has its own again.
/// </summary>
internal sealed class BubbleCrowd
{
    private const float NEAR_X = 66;
    private const float NEAR_Y = 54;

    /// <summary>So close behind another one that nobody could read it.</summary>
    private const float COVERED = 32;

    /// <summary>The counters at the top cover what is behind them.</summary>
    private const float TOP_BAR = 76;

    private readonly List<ObjectBaseIconsTooltip> _bubbles = [];
    private bool _isWaiting;

    public static BubbleCrowd instance => GameRoot.single<BubbleCrowd>();

    public void join(ObjectBaseIconsTooltip bubble)
    {
        if (!_bubbles.Contains(bubble))
            _bubbles.Add(bubble);
        sortSoon();
    }

    public void leave(ObjectBaseIconsTooltip bubble)
    {
        if (_bubbles.Remove(bubble))
            sortSoon();
    }

    /// <summary>Once for all that move in this frame.</summary>
    public void sortSoon()
    {
        if (_isWaiting)
            return;
        _isWaiting = true;
        GameContext.framesListener.onUpdate += sort;
    }

    private void sort(float seconds)
    {
        GameContext.framesListener.onUpdate -= sort;
        _isWaiting = false;
        _bubbles.Sort(static (a, b) => a.view.y.CompareTo(b.view.y));
        for (int i = 0; i < _bubbles.Count; i++)
            _bubbles[i].speaks = _bubbles[i].hasPicture && (_bubbles[i].isPointedAt || (isInView(_bubbles[i]) && !hasSpeakerBefore(i)));
    }

    private static bool isInView(ObjectBaseIconsTooltip bubble)
    {
        var screen = GameContext.resolutionProvider;
        return Math.Abs(bubble.view.x) < screen.screenScaleWidth * 0.5f && bubble.view.y < screen.screenScaleHeight * 0.5f - TOP_BAR;
    }

    private bool hasSpeakerBefore(int place)
    {
        var bubble = _bubbles[place];
        for (int i = 0; i < place; i++)
        {
            var other = _bubbles[i];
            float aside = Math.Abs(other.view.x - bubble.view.x), above = bubble.view.y - other.view.y;
            if (other.speaks && (other.wish == bubble.wish ? aside < NEAR_X && above < NEAR_Y : aside < COVERED && above < COVERED))
                return true;
        }
        return false;
    }
}
