/*
 * Holds the farmer's energy and refills it in steps up to a limit that EnergyRules works out.
 * Rewards and ticks both pass through addEnergy, which changes the amount, stops or schedules the
 * next tick and sets the notification for full energy. getTimerTooltip puts the same figures into
 * words.
 */
using larkmoor.businesslogic.notifications.controllers;

namespace larkmoor.businesslogic.energy.controllers;

/// <summary>What the farmer can still do today. It comes back step by step, also while the game is closed.</summary>
public sealed class EnergyManager() : SteppingManager(LarkmoorResourceNames.ENERGY, "ue", "ute", "EnergyManager_energyTick")
{
    public static EnergyManager instance => GameRoot.single<EnergyManager>();

    /// <summary>Rewards may lift it above the limit.</summary>
    public long energy { get => amount; set => amount = value; }

    public long maxEnergy => EnergyRules.limit(FarmFacts.instance);
    public int updateSecondsInteval => EnergyRules.interval(FarmFacts.instance);
    /// <summary>
    /// The part of the limit that comes from the level; the tooltip lists it beside the additions
    /// from VIP and buffs.
    /// </summary>
    public int maxEnergyForLevel(long level) => LevelRules.energyLimit(EnergyRules.config(FarmFacts.instance), level);

    protected override string elementName => "energy_data";

    public void addEnergy(long change, bool fromTick = false)
    {
        // Called before the amount changes, so a buff that looks at the energy still sees the old
        // value.
        GameContext.gameManager.buffManager?.tryEnergyAddTrigger(change, maxEnergy);
        this.change(change);
        // At or above the limit nothing has to come back, so the tick stops; below it the next one
        // is scheduled.
        if (energy >= maxEnergy)
            tickEntity.reset();
        else
            schedule(updateSecondsInteval, fromTick, updateSecondsInteval);
        // Counts one interval for each missing point: 10 short at 180 seconds gives 1800.
        LarkmoorNotificationsManager.instance.addNotification((int)(updateSecondsInteval * (maxEnergy - energy)), LarkmoorNotificationsManager.MAX_ENERGY_TYPE);
    }

    protected override void step()
    {
        if (energy < maxEnergy)
            addEnergy(EnergyRules.step(FarmFacts.instance), true);
        else
            tickEntity.reset(); // a helper who raised the limit has gone meanwhile
    }

    public string getTimerTooltip()
    {
        string limit = StringHelper.TryFormat(
            GameContext.text["vipEnergyTitle"], $"{maxEnergyForLevel(GameContext.gameManager.userManager.player.level)}", $"{LarkmoorGameManager.instance.vipManager.additionalEnergy}",
            $"{GameContext.gameManager.buffManager?.additionToEnergyLimit ?? 0}");
        // An amount below zero is shown as 0.
        string text = $"{GameContext.text["energy"]} : {Math.Max(energy, 0)} / {maxEnergy} {limit} \n{GameContext.text["energyHelpDesc"]}";
        // Without a running tick there is no time to tell, so that line is left out.
        return tickEntity.isUndefined
            ? text
            : $"{text} \n {StringHelper.TryFormat(GameContext.text["UIPanelEnergyUpdateDesc"], Date.getFormattedTimeTickString(tickEntity.evalSecondsToFinish, DateFormattedTimeType.DEFAULT))}";
    }
}
