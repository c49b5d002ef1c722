/*
 * Maps each command of the game of pairs to the DoublesGameManager method that carries it out. The
 * rows only pass the action on; checking whether it still fits the state is left to those methods.
 */
namespace larkmoor.businesslogic.doubles.controllers;

/// <summary>What the player does in the game of pairs, besides taking tiles away.</summary>
public static class DoublesCommands
{
    /// <summary>
    /// Looked up at each call, so the table can be built before the game manager exists.
    /// </summary>
    private static DoublesGameManager game => LarkmoorGameManager.instance.doublesGameManager;

    public static readonly CommandRow[] rows =
    [
        new(LarkmoorCommand.DOUBLES_START_GAME, action => game.processLocalStartGame(action)) { waits = true },
        new(LarkmoorCommand.DOUBLES_SHOW_TIPS, action => game.processLocalShowTip(action)),
        new(LarkmoorCommand.DOUBLES_START_PAUSE, action =>
        {
            // One command serves both pauses. Only the presence of the key counts, not its value,
            // and it decides whether the player needs a pause in stock.
            if (action.urlVars.hasItem(DoublesGameManager.FREE_PAUSE))
                game.processLocalStartFreePause(action);
            else
                game.processLocalStartPause(action);
        }),
        new(LarkmoorCommand.DOUBLES_END_PAUSE, action => game.processLocalEndPause(action)),
        new(LarkmoorCommand.DOUBLES_PLAY_TICK, action => game.processLocalPlayTick(action)) { staysOnStop = true },
        new(LarkmoorCommand.DOUBLES_DAY_TICK, action => game.processLocalDayTick(action)) { staysOnStop = true, waits = true },
        new(LarkmoorCommand.DOUBLES_BUY_TIME, action => game.processLocalBuyTime(action)),
        new(LarkmoorCommand.DOUBLES_BUY_TIME_BY_VIDEO, action => game.processLocalBuyTimeByVideo(action)),
        new(LarkmoorCommand.DOUBLES_TAKE_REWARDS, action => game.processLocalTakeRewards(action)),
    ];
}
