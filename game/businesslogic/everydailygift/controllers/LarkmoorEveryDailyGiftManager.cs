/*
 * Opens the calendar of daily gifts when the player's level is enough, and otherwise a dialog that
 * names the level needed. It also makes the day's tick, on which the calendar's icons start and
 * stop their countdown.
 */
using engine.core.managers.everydailygiftmanager;

namespace larkmoor.businesslogic.everydailygift.controllers;

public sealed class LarkmoorEveryDailyGiftManager : EveryDailyGiftManager
{
    public LarkmoorEveryDailyGiftManager()
    {
        GameRoot.onlyOne<LarkmoorEveryDailyGiftManager>();
        updateDayTimeTick = new EntityTick(onDayTick, "EveryDailyGiftManager_dayTick", -1);
    }

    public static LarkmoorEveryDailyGiftManager instance => GameRoot.single<LarkmoorEveryDailyGiftManager>();

    public override void openDailyGiftWindow()
    {
        if (isEnoughLevel)
            LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.DailyGiftWindow);
        else
            LarkmoorWindowProvider.instance.showDidozoDialogWindow(GameContext.text["uiDailyGifts"] + "\n" + StringHelper.Format(GameContext.text["not_enough_level"], $"{requiredLevelToPlay}"));
    }
}
