using System.Text.RegularExpressions;
using larkmoor.businesslogic.firclicker.controllers;
using larkmoor.businesslogic.traveller.controllers;
using larkmoor.server;

namespace larkmoor.tests.deeds;

/// <summary>What somebody asks for.</summary>
public sealed class Quests : TriedFeature
{
    public override double Share => .5;

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        var ofPark = FirClickerOrderManager.instance.orders; // these are handed in at their board, as those of an expedition are
        if (player.Pick(farm.Game.taskManager!.activeTasks.Values.Where(task => task.isActiveTask && !ofPark.Exists(order => order.taskId == task.taskId)
            && ExpeditionManager.instance.getOrderByTaskId(task.taskId) == null)) is not { } quest) return;
        if (quest.canCompleteTask) player.Do("finish a quest", () => quest.completeQuest());
        else if (player.Next(2) is var goal && quest.goalUnlockCost(goal) > 0) player.Do("pay for a goal", () => quest.unlockGoal(goal)); // without a price there is no button
    }

    public override void Describe(PlayedFarm farm, FarmState state)
    {
        foreach (var quest in farm.Game.taskManager!.allTasks.Values.Where(quest => quest.isActiveTask || quest.isTaskCompleted))
            state.Add($"quest {quest.taskId}", quest.isTaskCompleted ? "done" : string.Join(',', quest.taskCounters.Where((_, goal) => quest.isEventGoal(goal))));
    }

    /// <summary>On a bad line a game that has just begun sees by itself what came due, and goes on counting where he had left it.</summary>
    public override bool Excuses(FarmChange change, Absence absence) => absence.IsLineBad && change.Name.StartsWith("quest ", StringComparison.Ordinal) && change.Before.what is { Length: > 0 } counted
        && absence.Heard.Any(batch => Regex.IsMatch(batch, $@"task_id={change.Name["quest ".Length..]} counter=\d+ expecting=({counted.Replace(',', '|')}) "));

    /// <summary>It is about a quest that asks for such a happening.</summary>
    public static bool Counts(string happening, FarmChange change, Absence absence) => change.Name.StartsWith("quest ", StringComparison.Ordinal) && int.TryParse(change.Name.AsSpan("quest ".Length), out int quest)
        && absence.Server.Look(turn => new PlayerQuests(turn).Find(quest)?.Goals.Any(goal => goal.actions.Contains(happening)) == true);

    public override IEnumerable<Promise> Promises => [new("a quest", 10, turn => new PlayerQuests(turn).Active.Where(quest => quest.record is { achievement: null, window: null, isHiddenTask: false, dailyRefresh: false, weeklyRefresh: false })
        .MinBy(quest => quest.Order) is { } latest ? $"{latest.record.id} {latest.Order}" : null)];
}
