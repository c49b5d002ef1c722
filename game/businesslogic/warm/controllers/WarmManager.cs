/*
 * Keeps the player's warmth and the tick that changes it. step takes one unit away in a cold place
 * and gives one back elsewhere, through the same subWarm and addWarm that serve changes from
 * outside. Both then decide whether the tick goes on, so a change of warmth should go through them
 * rather than through the bare setter.
 */
using larkmoor.businesslogic.energy.controllers;
using larkmoor.managers.location;

namespace larkmoor.businesslogic.warm.controllers;

/// <summary>Warmth: in cold places it is lost bit by bit, elsewhere it comes back.</summary>
public sealed class WarmManager() : SteppingManager(LarkmoorResourceNames.WARM, "uw", "utew", "warmManager_")
{
    public static WarmManager instance => GameRoot.single<WarmManager>();

    public long warm { get => amount; set => amount = value; }
    public int maxWarm => WarmRules.MAXIMUM;

    /// <summary>Only who may travel to cold places has to think of it.</summary>
    public bool isNeeded => GameContext.gameManager.userManager.player is { } player && player.level >= LarkmoorGameLocations.FIR_TREE_LOCATION.requiredLevel;

    /// <summary>
    /// The null check has to come first, since needsWarmClothes reads the current location without
    /// one. With no location it counts as not cold.
    /// </summary>
    public bool isCold => GameContext.gameManager.locationManager.currentLocation is { } here && (here.isWinter || needsWarmClothes);

    /// <summary>Whether the farmer can work here.</summary>
    public bool allowedByWarm => WarmRules.canWork(warm, isCold);

    public int updateAddSecondsInterval => settings.getInt("warm_tick_add_interval");
    public int updateSubSecondsInterval => settings.getInt("warm_tick_sub_interval");

    private static Json settings => GameContext.dynamicConfig.gameSettings["warm_config"];
    private static bool needsWarmClothes => GameContext.gameManager.locationManager.currentLocation.locationConfig.getBool("need_warm_clothes");

    protected override string elementName => "warm_data";

    public void addWarm(long quantity, bool fromTick = false)
    {
        change(quantity);
        // Below the maximum the tick goes on, at the pace of loss in the cold and of recovery
        // elsewhere. At the maximum there is nothing to recover, so the tick stops unless it is
        // cold; there a new one starts once the old has run out, since warmth will be lost again.
        if (warm < maxWarm)
            schedule(isCold ? updateSubSecondsInterval : updateAddSecondsInterval, fromTick, updateAddSecondsInterval);
        else if (!isCold)
            tickEntity.reset();
        else if (tickEntity.isEllapsed)
            tickEntity.createTickFromNow(updateSubSecondsInterval * 1000L);
    }

    public void subWarm(int quantity, bool fromTick = false)
    {
        // Stops at zero: taking 5 from 3 leaves 0, and the tick is then reset instead of
        // scheduled.
        warm = Math.Max(warm - quantity, 0);
        if (warm == 0)
            tickEntity.reset();
        else
            schedule(updateSubSecondsInterval, fromTick, updateSubSecondsInterval);
    }

    protected override void step()
    {
        if (isCold)
            subWarm(1, true);
        else
            addWarm(1, true);
    }

    public string getTimerTooltip()
    {
        string text = $"{GameContext.text["warm"]}: {Math.Max(warm, 0)}/{maxWarm}\n{GameContext.text["warmHelpDesc"]}";
        // No countdown is added when no tick is set, or in the cold when there is no warmth left
        // to lose.
        if (tickEntity.isUndefined || (warm < 1 && isCold))
            return text;
        string left = Date.getFormattedTimeTickString(tickEntity.evalSecondsToFinish, DateFormattedTimeType.DEFAULT);
        return $"{text}\n{StringHelper.TryFormat(GameContext.text[isCold ? "UIPanelWarmWinterUpdateDesc" : "UIPanelEnergyUpdateDesc"], left)}";
    }
}
