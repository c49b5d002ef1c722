using larkmoor.businesslogic.hidden.controllers;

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
        if (player.Pick((game.allTasks ?? []).Where(task => task.canComplete)) is { } found) player.Do("take what a find pays", () => game.completeHiddenTask(found));
        else if (game.commonTask is { canComplete: true }) player.Do("take what all finds pay", game.getCommonTaskReward);
        else if (game.commonTask is { isCompleted: true }) player.Do("look for more", game.resetTasks);
    }
}
