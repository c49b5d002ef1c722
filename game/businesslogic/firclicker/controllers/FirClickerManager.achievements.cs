namespace larkmoor.businesslogic.firclicker.controllers;

// What the player has done in the park, as its achievements count it.
public sealed partial class FirClickerManager
{
    /// <summary>Names of those that belong where the player is.</summary>
    public List<string> obtainFirAchievements() =>
        [.. GameContext.gameManager.achievementManager?.achievementsData.Where(data => data.isAvailbaleForLocation).Select(data => data.getFirstTask().achievementTaskName).OfType<string>() ?? []];

    public bool haveReadyAchivements => GameContext.gameManager.taskManager is { } tasks && obtainFirAchievements()
        .SelectMany(name => tasks.achievementTaskIdsByName.GetValueOrDefault(name) ?? [])
        .Any(id => tasks.getTaskById(id) is { isReadyTask: true, isTaskCompleted: false });
}
