namespace larkmoor.ui.controls.objectbasetooltips;

/// <summary>All tooltips over the map ask their objects in turn, a few in every frame, so that no frame hears hundreds at once.</summary>
internal sealed class TooltipBeat
{
    /// <summary>Seconds in which each has had its turn.</summary>
    private const float ROUND = 0.4f;

    private readonly List<ObjectBaseTooltip> _shown = [];
    private float _due;
    private int _next;

    public static TooltipBeat instance => GameRoot.single<TooltipBeat>();

    public void join(ObjectBaseTooltip tooltip)
    {
        if (_shown.Contains(tooltip))
            return;
        if (_shown.Count == 0)
            GameContext.framesListener.onUpdate += beat;
        _shown.Add(tooltip);
    }

    public void leave(ObjectBaseTooltip tooltip)
    {
        if (_shown.Remove(tooltip) && _shown.Count == 0)
            GameContext.framesListener.onUpdate -= beat;
    }

    /// <summary>After a long frame each has one turn, and not several.</summary>
    private void beat(float seconds)
    {
        _due = Math.Min(_due + _shown.Count * seconds / ROUND, _shown.Count);
        for (; _due >= 1 && _shown.Count > 0; _due--)
        {
            _next = (_next + 1) % _shown.Count;
            CallbackGuard.call(_shown[_next].refreshTooltip);
        }
    }
}
