namespace engine.core.ui.windows;

/// <summary>What the message window shows: the parameter "wndDescriptor".</summary>
public struct MessageWindowDescriptor
{
    public string? titleText { get; set; }
    public string? descriptionText { get; set; }
    public string? button1Text { get; set; }
    public RewardItem? button1Cost { get; set; }
    public Action? button1Action { get; set; }
    public string? button2Text { get; set; }
    public RewardItem? button2Cost { get; set; }
    public Action? button2Action { get; set; }
    public MessageWindowType type { get; set; }

    /// <summary>For a question that has to be answered: what it means when the window is closed in another way. The back key doesn't close it then.</summary>
    public Action? unanswered { get; set; }

    /// <summary>For a question whose reason may go while it stands there: a wait that ends by itself isn't paid for.</summary>
    public Func<bool>? isStillAsked { get; set; }
}
