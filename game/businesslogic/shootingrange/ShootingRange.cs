/*
 * Registers the shooting range with the game: its score as a resource, its entry in the menu of
 * mini games, and its three commands. The score lives in the user's data, and the lambdas look the
 * user up at each call instead of keeping a reference. Each command is passed on to the
 * ShootingRangeBase that it is aimed at, which does the actual work.
 */
using larkmoor.businesslogic.users.controllers;
using larkmoor.utils;

namespace larkmoor.businesslogic.shootingrange;

/// <summary>The stand at which one shoots for prizes.</summary>
public sealed class ShootingRange : GameFeature
{
    private const string NAME = "shooting_range";

    public override void fill(GameFeatures book)
    {
        book.resource(new(LarkmoorResourceNames.SHOOTING_RANGE_SCORE)
        {
            read = static () => LarkmoorUserManager.instance.specificProjectGameUser.shootingRangeScore,
            add = static (_, quantity) => LarkmoorUserManager.instance.specificProjectGameUser.shootingRangeScore += quantity,
        });
        book.start(static _ => LarkmoorMiniGamesHelper.instance.add(
            NAME, new OnMenu(), static () => LarkmoorWindowProvider.instance.showDidozoDialogWindow(GameContext.text["shoting_range_help"])));
        // Making the shots is the one command that also waits and holds the queue; shooting and
        // taking the reward do neither.
        book.commands(
            new(LarkmoorCommand.SHOOTING_RANGE_GENERATE_SHOTS, static action => rangeOf(action)?.processLocalGenerateShots(action)) { onObject = true, waits = true, holdsQueue = true },
            new(LarkmoorCommand.SHOOTING_RANGE_SHOOT, static action => rangeOf(action)?.processLocalShoot(action)) { onObject = true },
            new(LarkmoorCommand.SHOOTING_RANGE_TAKE_REWARD, static action => rangeOf(action)?.processLocalTakeReward(action)) { onObject = true });
    }

    /// <summary>
    /// Null for any other target, and the command then does nothing.
    /// </summary>
    private static ShootingRangeBase? rangeOf(GameAction action) => action.target as ShootingRangeBase;

    /// <summary>The menu of games leads to where it stands on the farm, or to the shop.</summary>
    private sealed class OnMenu : IMiniGameManager
    {
        /// <summary>
        /// Without meta the required level is the highest int there is, so no ordinary player level
        /// reaches it.
        /// </summary>
        public int requiredLevel => ObjectManager.getMetaByName(NAME)?.requiredLevel ?? int.MaxValue;

        public void openCurrentStateWindow(ParametersCollection? parameters = null) =>
            GameContext.gameManager.taskManager?.taskHelper.searchFieldObjectByTag(NAME, withMessageBox: true, tip: null);
    }
}
