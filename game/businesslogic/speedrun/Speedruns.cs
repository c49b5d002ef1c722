/*
 * Plugs the races into the rest of the game through fill. It registers the manager as the reader
 * of its data element, maps the three race commands to methods of the race or stage that the
 * action carries, and, in the start callback, hands delegates to the task and transaction
 * managers. Through these the quest code can ask about races and start them without calling
 * SpeedrunManager itself.
 */
using engine.core.ui.managers;
using larkmoor.businesslogic.speedrun.controllers;
using larkmoor.businesslogic.speedrun.models;
using larkmoor.businesslogic.tasks.models;
using larkmoor.businesslogic.transactions.controllers;

namespace larkmoor.businesslogic.speedrun;

/// <summary>Races against the clock: some quests, a day for them, and a prize at each.</summary>
public sealed class Speedruns : GameFeature
{
    /// <summary>Milliseconds.</summary>
    private const long TICK_PROGRESS_DELAY = 1500;

    private static SpeedrunManager races => SpeedrunManager.instance;

    public override void fill(GameFeatures book)
    {
        book.slot(static game => game.speedrunManager = races);
        book.reader(AnswerOrder.speedrun, static () => races, SpeedrunManager.ELEMENT);
        book.commands(
            new(LarkmoorCommand.SPEEDRUN_TICK, static action => raceOf(action)?.processLocalTick()) { waits = true, progressDelay = TICK_PROGRESS_DELAY },
            new(LarkmoorCommand.RECEIVE_SPEEDRUN_REWARD, static action => (action.target as SpeedrunReward)?.processLocalReceiveReward(action)),
            new(LarkmoorCommand.SPEEDRUN_CLOSE, static action => raceOf(action)?.processLocalCloseSpeedrun(action)));
        book.start(static game =>
        {
            var quests = game.taskManager!;
            quests.isSpeedrunActive = races.isActive;
            quests.getSpeedrun = races.getByName;
            quests.checkSpeedrun = races.checkTaskOnComplete;
            // The answer says whether the name belongs to a race at all, not whether one has just
            // started: a race already running gives true and stays as it is.
            quests.tryStartSpeedrun = static name =>
            {
                if (races.getByName(name) is { canStart: true } race)
                {
                    // Starting comes before the window, which reads the state and the timer when
                    // it is shown.
                    race.start(0);
                    if (LocationManager.isUnderWay)
                        Greetings.instance.showOwn(name, race.openWindow);
                    else
                        race.openWindow();
                }
                return races.hasWithName(name);
            };
            LarkmoorTaskManager.instance.getSpeedrunRows = static () => races.speedruns.Values
                .Where(race => (race.isActiveState || race.isCompletedState) && race.isVisibleOnLocation(GameContext.gameManager.locationManager.currentLocation.id))
                .Select(LarkmoorTasksListItemData.createSpeedrunItemData);
            LarkmoorTransactionManager.instance.speedrunTitle = static name => races.getByName(name)?.titleText;
        });
    }

    /// <summary>
    /// Null for a target of another type, and the command then does nothing locally.
    /// </summary>
    private static SpeedrunTask? raceOf(GameAction action) => action.target as SpeedrunTask;
}
