namespace engine.core.managers.timerewardmanager;

/// <summary>The parts of the button on the HUD. What is missing is passed over.</summary>
public sealed class TimeRewardHudIconWrapper
{
    public IZephObject? _element { get; set; }
    public ITextFieldZephObject? NotificationText { get; set; }
    public IZephObject? RedBadgeTimeReward { get; set; }
    public ITextFieldZephObject? TimerText { get; set; }
    public IZephObject? Icon { get; set; }
    public IZephObject? TimeReward { get; set; }

    public bool visible { set => _element?.active = value; }

    public void hideAll()
    {
        RedBadgeTimeReward?.active = false;
        TimeReward?.active = false;
    }
}
