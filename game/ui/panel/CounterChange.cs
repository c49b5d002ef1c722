namespace larkmoor.ui.panel;

/// <summary>
/// What a counter gains or loses rises towards it, and fades before it covers the number. What comes close upon another
/// change is told together with the next, so that each can be read.
/// </summary>
internal sealed class CounterChange(IZephObject counter)
{
    private const float BELOW = 112;
    private const float PAUSE = 0.7f;

    private long _told;
    private long _now;
    private bool _isPausing;

    /// <summary>What rises towards a counter that is put away would hang over whatever the player looks at instead.</summary>
    private bool isSeen => !counter.destroyed && counter.isInSight();

    public void tell(long before, long now)
    {
        _now = now;
        if (_isPausing)
            return;
        _told = before;
        tellRest();
    }

    private void tellRest()
    {
        _isPausing = _told != _now;
        if (!_isPausing)
            return;
        if (isSeen)
        {
            var below = new Vec3(0, BELOW * GameContext.resolutionProvider.scaleFactor, 0);
            // Windows that cover the counter cover this, too.
            GameContext.uiContext.showGuiDif(counter.getWorldPosition() - below, _told, _now, UIContext.drop2d);
        }
        _told = _now;
        TimerHelper.setTimeout(tellRest, PAUSE, 1);
    }
}
