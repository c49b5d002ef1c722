using engine.core;
using engine.core.gameobject.core;
using engine.core.managers;
using engine.core.rewardmanager;
using engine.core.rules;
using engine.core.timers;
using engine.core.ui;
using engine.core.utils;
using larkmoor.businesslogic.notifications.controllers;

namespace larkmoor.businesslogic.energy.controllers;

/// <summary>What the farmer can still do today. It comes back step by step, also while the game is closed.</summary>
public sealed class EnergyManager : StateManager
{
    private const string INFO_USER_ENERGY_ATTR = "ue";
    private const string INFO_UPDATE_TIME_END_ATTR = "ute";

    public EnergyManager() => tickEntity = new EntityTick(onAddNewEnergyTick, "EnergyManager_energyTick", -1);

    public static EnergyManager instance => GameRoot.single<EnergyManager>();

    /// <summary>Rewards may lift it above the limit.</summary>
    public long energy { get; set; }

    /// <summary>The next step; none runs at the limit.</summary>
    public EntityTick tickEntity { get; }

    public long maxEnergy => maxEnergyForLevel(GameContext.gameManager.userManager.player.level);
    public int updateSecondsInteval => config.getInt("energy_tick_interval");
    public int maxEnergyForLevel(long level) => LevelRules.energyLimit(config, level);

    /// <summary>Groups of players may have settings of their own; without any group the first one holds.</summary>
    private static Json config => GameContext.dynamicConfig.gameSettings["energy_config"] is { isArray: true } variants
        ? variants[0]
        : GameContext.dynamicConfig.gameSettings["energy_config"];

    protected override string elementName => "energy_data";

    protected override void read(Json json)
    {
        energy = json.getLong(INFO_USER_ENERGY_ATTR);
        if (json.has(INFO_UPDATE_TIME_END_ATTR))
            tickEntity.createTickFromServerTime(json[INFO_UPDATE_TIME_END_ATTR], 0, true);
        else
            tickEntity.reset();
    }

    public void addEnergy(long change, bool fromTick = false)
    {
        if (energy + change < 0)
            throw new ResourceError(new Shortage(Shortage.INSUFFICIENT_RESOURCE, ObjectManager.getMetaByName(LarkmoorResourceNames.ENERGY)!, change, energy));
        energy += change;
        long interval = updateSecondsInteval * 1000L;
        if (energy >= maxEnergy || interval <= 0)
            tickEntity.reset();
        else if (tickEntity.isUndefined)
            tickEntity.createTickFromNow(interval);
        else if (fromTick)
            tickEntity.appendToCurrentTick(interval);
        LarkmoorNotificationsManager.instance.addNotification((int)(updateSecondsInteval * (maxEnergy - energy)), LarkmoorNotificationsManager.MAX_ENERGY_TYPE);
    }

    private void onAddNewEnergyTick()
    {
        addEnergy(1, true);
        UIContext.currentTopHUD?.updateGuiPanelsOnAction();
    }

    public string getTimerTooltip()
    {
        string limit = StringHelper.TryFormat(GameContext.text["vipEnergyTitle"], $"{maxEnergy}", "0", "0");
        string text = $"{GameContext.text["energy"]} : {Math.Max(energy, 0)} / {maxEnergy} {limit} \n{GameContext.text["energyHelpDesc"]}";
        return tickEntity.isUndefined
            ? text
            : $"{text} \n {StringHelper.TryFormat(GameContext.text["UIPanelEnergyUpdateDesc"], Date.getFormattedTimeTickString(tickEntity.evalSecondsToFinish, DateFormattedTimeType.DEFAULT))}";
    }
}
