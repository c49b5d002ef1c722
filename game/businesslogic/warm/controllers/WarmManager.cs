using engine.core;
using engine.core.gameobject.core;
using engine.core.managers;
using engine.core.rewardmanager;
using engine.core.rules;
using engine.core.timers;
using engine.core.ui;
using engine.core.utils;

namespace larkmoor.businesslogic.warm.controllers;

/// <summary>
/// Warmth: in cold places it is lost bit by bit, elsewhere it comes back. Steps that were due while the game was away are
/// made up for one by one.
/// </summary>
public sealed class WarmManager : StateManager
{
    private const string INFO_USER_WARM_ATTR = "uw";
    private const string INFO_UPDATE_TIME_END_WARM_ATTR = "utew";

    private readonly EntityTick _nextTickTimer;

    public WarmManager() => _nextTickTimer = new EntityTick(onTick, "warmManager_", -1);

    public static WarmManager instance => GameRoot.single<WarmManager>();

    public long warm { get; set; }
    public int maxWarm => 30;

    public bool isCold => GameContext.gameManager.locationManager.currentLocation is { } here && (here.isWinter || needsWarmClothes);

    /// <summary>Whether the farmer can work here.</summary>
    public bool allowedByWarm => warm > 0 || !isCold;

    public int updateAddSecondsInterval => settings.getInt("warm_tick_add_interval");
    public int updateSubSecondsInterval => settings.getInt("warm_tick_sub_interval");

    private static Json settings => GameContext.dynamicConfig.gameSettings["warm_config"];
    private static bool needsWarmClothes => GameContext.gameManager.locationManager.currentLocation.locationConfig.getBool("need_warm_clothes");

    protected override string elementName => "warm_data";

    protected override void read(Json json)
    {
        warm = json.getLong(INFO_USER_WARM_ATTR);
        if (json.has(INFO_UPDATE_TIME_END_WARM_ATTR))
            _nextTickTimer.createTickFromServerTime(json[INFO_UPDATE_TIME_END_WARM_ATTR], 0, true);
        else
            _nextTickTimer.reset();
    }

    public void addWarm(long quantity, bool fromTick = false)
    {
        if (warm + quantity < 0)
            throw new ResourceError(new Shortage(Shortage.INSUFFICIENT_RESOURCE, ObjectManager.getMetaByName(LarkmoorResourceNames.WARM)!, quantity, warm));
        warm += quantity;
        if (warm < maxWarm)
            schedule(isCold ? updateSubSecondsInterval : updateAddSecondsInterval, fromTick, updateAddSecondsInterval);
        else if (!isCold)
            _nextTickTimer.reset();
        else if (_nextTickTimer.isEllapsed)
            _nextTickTimer.createTickFromNow(updateSubSecondsInterval * 1000L);
    }

    public void subWarm(int quantity, bool fromTick = false)
    {
        warm = Math.Max(warm - quantity, 0);
        if (warm == 0)
            _nextTickTimer.reset();
        else
            schedule(updateSubSecondsInterval, fromTick, updateSubSecondsInterval);
    }

    /// <param name="first">Seconds when no step is due yet.</param>
    /// <param name="fromTick">A step has just been made, and the next one follows from its time.</param>
    /// <param name="next">Seconds from step to step.</param>
    private void schedule(int first, bool fromTick, int next)
    {
        if (next <= 0)
            _nextTickTimer.reset();
        else if (_nextTickTimer.isUndefined)
            _nextTickTimer.createTickFromNow(first * 1000L);
        else if (fromTick)
            _nextTickTimer.appendToCurrentTick(next * 1000L);
    }

    private void onTick()
    {
        if (isCold)
            subWarm(1, true);
        else
            addWarm(1, true);
        UIContext.currentTopHUD?.updateGuiPanelsOnAction();
    }

    public string getTimerTooltip()
    {
        string text = $"{GameContext.text["warm"]}: {Math.Max(warm, 0)}/{maxWarm}\n{GameContext.text["warmHelpDesc"]}";
        if (_nextTickTimer.isUndefined || (warm < 1 && isCold))
            return text;
        string left = Date.getFormattedTimeTickString(_nextTickTimer.evalSecondsToFinish, DateFormattedTimeType.DEFAULT);
        return $"{text}\n{StringHelper.TryFormat(GameContext.text[isCold ? "UIPanelWarmWinterUpdateDesc" : "UIPanelEnergyUpdateDesc"], left)}";
    }
}
