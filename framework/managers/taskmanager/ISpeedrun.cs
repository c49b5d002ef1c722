namespace engine.core.managers.taskmanager;

/// <summary>A race against the clock over some quests, as the quest list and the maps of campaigns show it.</summary>
public interface ISpeedrun
{
    string titleText { get; }
    string getPanelIcon { get; }
    string getMainRewardIcon { get; }

    /// <summary>How far the player is, with a percent sign.</summary>
    string currentProgressOnGui { get; }
    bool isActiveState { get; }
    bool isCompletedState { get; }
    EntityTick? timer { get; }
    TaskBase? getFirstNotCompletedTask { get; }
    void openWindow();
}
