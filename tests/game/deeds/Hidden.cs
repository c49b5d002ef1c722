/*
 * Collects what finds on neighbours' farms pay, once for a random player and once for a sensible
 * one. Act works through the game's manager and takes one step per call. The promise is kept by
 * search, which clicks on wanted things at the neighbours' and then completes the tasks at home,
 * with at working out what a host's farm still offers.
 */
using larkmoor.businesslogic.hidden.controllers;
using larkmoor.server;

namespace larkmoor.tests.deeds;

/// <summary>What was found on the farms of neighbours is taken at home.</summary>
public sealed class Hidden : TriedFeature
{
    public override double Share => .4;

    public override IEnumerable<string> News => ["hidden_data"];
    public override IEnumerable<string> Figures => [@"hidden_decor_\w+"];

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        var game = HiddenDecorGameManager.instance;
        // The order matters: single finds are paid before the common task, and new tasks are asked
        // for only when the common one is completed and can't be paid out.
        if (player.Pick((game.allTasks ?? []).Where(task => task.canComplete)) is { } found) player.Do("take what a find pays", () => game.completeHiddenTask(found));
        else if (game.commonTask is { canComplete: true }) player.Do("take what all finds pay", game.getCommonTaskReward);
        else if (game.commonTask is { isCompleted: true }) player.Do("look for more", game.resetTasks);
    }

    /// <summary>
    /// Without tasks the text is null, otherwise it is the number under "deals".
    /// </summary>
    public override IEnumerable<Promise> Promises => [new("hidden things", 1, turn => tasks(turn).Any() ? $"{turn.Farm.Part("hidden").getInt("deals")}" : null, search)];

    private static Json tasks(Turn turn) => turn.Farm.Part("hidden")["tasks"];

    /// <summary>What is still wanted and stands on a farm.</summary>
    private static IEnumerable<(int task, int thing)> at(Turn turn, string host) =>
        from task in tasks(turn)
        let missing = task["ga"].getInt("mcpa") - task["ga"].getInt("ccpa")
        let thing = missing > 0 ? turn.Visit(host).Farm.Map.On(0).FirstOrDefault(it => it.Item.modelName == turn.item(task.getInt("item"))!.modelName) : null
        where thing != null
        from _ in Enumerable.Range(0, missing)
        select (task.getInt("id"), thing.Item.id);

    private static bool search(SensiblePlayer player)
    {
        // at repeats a pair as often as it is missing: mcpa 5 and ccpa 3 give two clicks on the
        // same thing.
        player.GoRound(turn => server.features.Neighbours.Of(turn.Farm).Where(host => at(turn, host).Any()), host => player.each(turn => at(turn, host),
            found => player.act(4, "hidden_click_on_decor", ("taskId", $"{found.task}"), ("userFarmID", host), ("decorID", $"{found.thing}"))));
        // Runs after the round, so that tasks finished by its clicks are found too. Only this step
        // decides the result; that of the round is dropped.
        return player.each(turn => tasks(turn).Where(task => task.getInt("tsa") == 1).Select(task => task.getInt("id")), task => player.act(3, "hidden_complete_task", ("taskId", $"{task}")));
    }
}
