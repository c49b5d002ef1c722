namespace larkmoor.businesslogic.bubbles.controllers;

/// <summary>What the player does in the game of bubbles, besides popping them.</summary>
public static class BubblesCommands
{
    private static BubblesGameManager game => BubblesGameManager.instance;

    public static readonly CommandRow[] rows =
    [
        new(LarkmoorCommand.BUBBLES_START_GAME, action => game.processLocalStartGame(action)) { waits = true },
        new(LarkmoorCommand.BUBBLES_USE_RESHUFFLE, action => game.processLocalUseReshuffle(action)) { waits = true },
        new(LarkmoorCommand.BUBBLES_USE_UNIVERSAL_BALL, action => game.processLocalUseUniversalBall(action)) { waits = true },
        new(LarkmoorCommand.BUBBLES_USE_STEP_BACK, action => game.processLocalUseStepBack(action)) { waits = true, holdsQueue = true }, // a tub that is empty meanwhile isn't won
        new(LarkmoorCommand.BUBBLES_TAKE_REWARDS, action => game.processLocalTakeRewards(action)),
        new(LarkmoorCommand.BUBBLES_DAY_TICK, action => game.processLocalDayTick(action)) { staysOnStop = true, waits = true },
    ];
}
