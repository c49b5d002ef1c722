using engine.core.actionProcessor.interfaces;
using larkmoor.configs;
using larkmoor.businesslogic.speedrun.models;

namespace larkmoor.businesslogic.speedrun.controllers;

/// <summary>All races that there are, and how far the player is with each.</summary>
public sealed class SpeedrunManager : IGameUpdatePipeline, IQueuedActionObject
{
    public const string INFO_EVENTS_ATTR = "iea";
    public const string ELEMENT = "speedrun_data";

    public SpeedrunManager() => GameRoot.onlyOne<SpeedrunManager>("Reinitialize Speedrun Manager");

    public static SpeedrunManager instance => GameRoot.single<SpeedrunManager>();

    public bool configInited { get; private set; }
    public Dictionary<string, SpeedrunTask> speedruns { get; } = [];
    public Json speedrunsInfo => LarkmoorDynamicConfig.instance.SpeedrunSettings["events"];

    /// <summary>Those that run, and are to be seen where the player is.</summary>
    public List<SpeedrunTask> activeSpeedruns =>
        [.. speedruns.Values.Where(race => race.isActiveState && race.config["show_in_locations"].Any(place => place.asInt() == GameContext.gameManager.locationManager.currentLocation.id))];

    public SpeedrunTask? getByName(string name) => speedruns.GetValueOrDefault(name);
    public bool hasWithName(string name) => speedruns.ContainsKey(name);
    public bool isActive(string name) => getByName(name)?.isActiveState == true;

    public void loadState(GameAction action)
    {
        if (StateManager.findValue(action, ELEMENT) is not { } value)
            return;
        initConfig();
        foreach (var (name, state) in value[INFO_EVENTS_ATTR].members)
            getByName(name)?.loadData(state);
        UIContext.currentTopHUD?.refreshTasksIcon();
    }

    /// <summary>The next one of a name may be another race.</summary>
    public void onReload()
    {
        foreach (var race in speedruns.Values)
            race.timer?.reset();
        speedruns.Clear();
        configInited = false;
    }

    private void initConfig()
    {
        if (configInited)
            return;
        foreach (var record in speedrunsInfo)
        {
            string name = record.getText("name");
            speedruns[name] = new SpeedrunTask(name);
            speedruns[name].loadConfig(record);
        }
        configInited = true;
    }

    /// <summary>The player sees how far he is after each quest of a race, and with the last one it is won.</summary>
    public void checkTaskOnComplete(TaskBase? completedTask)
    {
        if (completedTask?.taskData.activeOnSpeedrun is not { Length: > 0 } name || getByName(name) is not { isActiveState: true } race)
            return;
        race.tryComplete();
        race.openWindow();
    }
}
