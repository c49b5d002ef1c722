namespace engine.core.events.args;

/// <summary>How far the loading is: a text for the player, and the name of a milestone where one is reached.</summary>
public class GameLoadingState : EventArgs
{
    public GameLoadingState(string message, float percent)
    {
        this.message = message;
        this.percent = percent;
    }

    public GameLoadingState(string message, float percent, string analyticsName) : this(message, percent)
    {
        isTrackingState = true;
        analyticsEventName = analyticsName;
    }

    public string message { get; set; }

    /// <summary>Of the current stage, 0 to 100.</summary>
    public float percent { get; set; }

    public bool isTrackingState { get; set; }
    public string? analyticsEventName { get; set; }
}
