/*
 * Plays a season in two ways. Act picks one random move through the client's season manager, and
 * Live and the promises send commands for finished tasks and reached steps of the ladder, which
 * they find in the farm's season_pass part. Live joins its three moves with single bars, so that a
 * success in one doesn't keep the others from running. Prepare makes the season cheap and quick
 * enough to try, and Describe, Excuses and Owes help to compare the farm before and after an
 * absence.
 */
using engine.core.managers.seasonpass;
using larkmoor.businesslogic.seasonpass.controllers;
using larkmoor.server;

namespace larkmoor.tests.deeds;

/// <summary>A season: its tasks, its ladder, and the golden side of that.</summary>
public sealed class SeasonPass : TriedFeature
{
    private const string Season = "season";
    /// <summary>
    /// Prepare sets this as the price in coins of changing a daily task, and Owes gives it back
    /// once for each such command it finds in the batches heard. Both must use the same number: two
    /// commands yield 2 and 2.
    /// </summary>
    private const int CHANGE_PRICE = 2;

    public override double Share => 5;

    public override IEnumerable<string> News => ["season_pass_data"];
    public override IEnumerable<string> Figures => ["season_pass_points"];

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        var pass = LarkmoorSeasonPassManager.instance;
        var season = pass.seasonCurrentModel;
        if (!farm.Game.places.inHomeLocation || season.isSeasonUndefined) return;
        // The pattern also drops places without a task, which is why the default case below may
        // use task without a null check.
        var tasks = season.listSeasonsTaskModel.SelectMany(group => group.tasks).Where(place => place.task is { isActiveTask: true }).ToList();
        // A draw whose guard fails isn't lost. A 0 without a daily task to change goes on to the
        // ladder, as 3 does at once, and from there to the default if no step is within reach; 4
        // and 5 go straight to handing in tasks.
        switch (player.Next(6))
        {
            case 0 when player.Pick(tasks.Where(place => place.seasonTaskGroupModel.isDaily)) is { } dull && pass.enoughChangeTaskItemsToChangeTask:
                player.Do("ask for another task", () => pass.changeDailyTask(dull.taskNumber));
                break;
            // Bought only while no pass is active and none waits to be activated; the extra draw
            // makes it one turn in eighteen.
            case 1 when !pass.isGoldSeasonPass && !pass.canActiveGoldSeasonPass && player.Next(3) == 0:
                player.Do("buy the golden pass", () => GameContext.gameShopUtils.buyPseudoItem(pass.goldSeasonPassPackShopItem.meta, 1, false));
                break;
            case 2 when !pass.isGoldSeasonPass && pass.canActiveGoldSeasonPass: player.Do("turn the golden key", pass.activateGoldSeasonPass); break;
            case < 4 when player.Pick(season.rewardsData.Where(step => step.rewardPointsQuantity <= farm.Game.userManager.player.seasonPassPoints)) is { } step:
                // The golden side is tried only with an active pass, and then half the time.
                bool isGolden = pass.isGoldSeasonPass && player.Next(2) == 0;
                player.Do(isGolden ? "take gold from the ladder" : "take something from the ladder", () => pass.takeReward(step.rewardPointsQuantity, isGolden));
                break;
            default:
                if (player.Pick(tasks.Where(place => place.task!.canCompleteTask)) is not { task: { } done } ready) break;
                if (ready.seasonTaskGroupModel.isDaily) player.Do("hand in a task of the day", () => pass.completeDailyTask(ready.taskNumber, done));
                else player.Do("hand in a task of the week", () => pass.completeWeeklyTask(ready.taskNumber, done));
                break;
        }
    }

    public override void Describe(PlayedFarm farm, FarmState state)
    {
        var pass = LarkmoorSeasonPassManager.instance;
        var season = pass.seasonCurrentModel;
        // The steps of the ladder carry the season's own deadline too, since they change with it.
        long until = FarmState.When(season.tickEntity);
        // Between two seasons the last host says goodbye, and whoever comes back later meets the next one.
        state.Add(Season, $"{(season.isSeasonWait ? "" : season.name)} {season.currentState} {pass.isGoldSeasonPass}", until);
        // The sides are sorted, so the order in which they were taken makes no difference to the
        // text.
        foreach (var (step, sides) in pass.completedRewards.members) state.Add($"{Season} step {step}", string.Join(' ', sides.keys.Order()), until);
    }

    /// <summary>A new day has come, or the answer that told of it was lost.</summary>
    public override bool Excuses(FarmChange change, Absence absence) =>
        (change.Name == Season && change.Before.what.Contains($" {SeasonModel.STATE_UNDEFINED} "))
        || (change.Name.StartsWith("quest ", StringComparison.Ordinal) && int.TryParse(change.Name.AsSpan("quest ".Length), out int quest)
            && absence.Server.Look(turn => turn.Content.Quests.GetValueOrDefault(quest)?.window) == LarkmoorWindowProvider.SeasonPassWindow);

    /// <summary>There was no other task, and he had gone before he got his coins back.</summary>
    public override IEnumerable<int> Owes(Absence absence) =>
        Enumerable.Repeat(CHANGE_PRICE, absence.Heard.Sum(batch => batch.Split("command=season_pass_change_daily_task").Length - 1));

    /// <summary>Small tasks, a short ladder, and a pass for a few gems.</summary>
    public override void Prepare(Json content)
    {
        // The first goal gets a count from 1 to 3 that depends on the id alone, and so is the same
        // in each run: id 9 asks for 1, id 11 for 3.
        foreach (var quest in content["tasks_by_id"].Where(quest => quest.getText("window") == LarkmoorWindowProvider.SeasonPassWindow)) quest["goal"][0].set("count", 1 + quest.getInt("id") % 3);
        var settings = content["game_settings"]["season_pass_settings"].set("change_task_requirements", TriedContent.Price("coins", CHANGE_PRICE));
        foreach (var season in settings["seasons"]) season.set("level", 1);
        content["items_by_name"]["golden_pass"]["objectStates"][0]["drop"]["create"][0]["items"][0]["gold"].set("min_quantity", -5);
    }

    // ---- who plays as people do ----

    public override IEnumerable<Promise> Promises =>
    [
        new("season's tasks of the day", 1, turn => tasks(turn, true).Any() ? $"{state(turn).getLong("day_ends")}" : null, player => handIn(player, true)) { Rests = isPause },
        new("season's tasks of the week", 7, turn => tasks(turn, false).Any() ? $"{state(turn).getText("season")} {state(turn)["weeks"].count}" : null, player => handIn(player, false)) { Rests = isPause },
        new("the season's ladder", 7, turn => $"{state(turn).getText("season")} {turn.Farm.Amount("season_pass_points")}", climb) { Rests = isPause },
    ];

    /// <summary>He hands in what is done, and takes what lies on the ladder.</summary>
    public override bool Live(SensiblePlayer player) => !player.TakesPart && (handIn(player, true) | handIn(player, false) | climb(player));

    /// <summary>Between two seasons.</summary>
    private static bool isPause(Turn turn) => state(turn).getBool("over");

    /// <summary>
    /// The promises build their texts from this part: the end of the day for daily tasks, the
    /// season and number of weeks for weekly ones, and the season with the points for the ladder. A
    /// new day, week or point thus gives a new text.
    /// </summary>
    private static Json state(Turn turn) => turn.Farm.Part("season_pass");

    /// <summary>
    /// The day has a single set and the weeks have a list of them, so the day's set is cloned into
    /// a list of one and both can be read alike. The key within a set is the place, which goes out
    /// as task_number.
    /// </summary>
    private static IEnumerable<(string place, int id)> tasks(Turn turn, bool ofDay) =>
        (ofDay ? Json.array(state(turn)["today"].clone()) : state(turn)["weeks"]).SelectMany(set => set.members).Select(task => (task.Key, task.Value.getInt("task_id")));

    /// <summary>
    /// The var pattern always matches; it is there to name one PlayerQuests that serves all the
    /// tasks of a look. The command needs both the place and the id of the task.
    /// </summary>
    private static bool handIn(SensiblePlayer player, bool ofDay) => player.each(turn => new PlayerQuests(turn) is var quests
            ? tasks(turn, ofDay).Where(task => quests.Find(task.id) is { isActiveTask: true } quest && quests.Rules.canComplete(quest)) : [],
        task => player.act(3, ofDay ? "season_pass_complete_daily_task" : "season_pass_complete_weekly_task", ("task_number", task.place), ("task_id", $"{task.id}")));

    /// <summary>
    /// Taken steps are recorded under their points as text. With 30 points, steps at 10, 20 and 40,
    /// and 10 taken, only 20 is claimed, and of each step only the plain side.
    /// </summary>
    private static bool climb(SensiblePlayer player) => player.each(turn => turn.Content.Settings["season_pass_settings"]["seasons"][state(turn).getText("season")]["rewards"].Select(step => step.getInt("points_count"))
        .Where(points => points <= turn.Farm.Amount("season_pass_points") && !state(turn)["taken"].has($"{points}")),
        points => player.act(3, "season_pass_take_reward", ("rewardPoints", $"{points}"), ("isGolden", "False")));
}
