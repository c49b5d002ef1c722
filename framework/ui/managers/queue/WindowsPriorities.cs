namespace engine.core.ui.managers.queue;

/// <summary>Which waiting window comes first: the lowest.</summary>
public enum WindowsPriorities
{
    Undefined = -1,
    Loader = 1,
    ToolsHelpWindow = 2,
    RewardWindow = 3,
    MailNews = 4,
    Offers = 5,

    /// <summary>Doesn't wait.</summary>
    Default = 999,
}
