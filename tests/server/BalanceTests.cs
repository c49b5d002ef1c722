using larkmoor.server;

namespace larkmoor.tests;

/// <summary>The first levels, played through: each comes soon enough and brings something, and nobody sits before a field that only grows.</summary>
[Trait("speed", "slow")]
public sealed class BalanceTests(ITestOutputHelper output)
{
    private const int LEVELS = 12;

    /// <summary>Minutes.</summary>
    private const int LONGEST_LEVEL = 45, LONGEST_WITHOUT_QUEST = 20; // about 15, but what people order is never the same

    /// <summary>Up to here the next thanks are never far.</summary>
    private const int FIRST_STEPS = 10;

    private static readonly Content _content = Content.Load(Path.Combine(AppContext.BaseDirectory, "assets", "web"));

    [Theory]
    [InlineData(1), InlineData(2), InlineData(3)]
    public void NoLevelIsDull(int luck)
    {
        using var player = new SensiblePlayer(_content, luck);
        double played = 0;
        output.WriteLine("level | minutes | idle % | sessions | coins | quests, paid | longest without | orders, paid | made | longest wait | new on the farm");
        for (int level = 2; level <= LEVELS; level++)
        {
            bool isReached = player.PlayOneLevel();
            played += player.Played;
            output.WriteLine(
                $"{level,5} | {played / 60,7:0.0} | {100 * player.Idle / Math.Max(player.Played, 1),6:0} | {player.Sessions,8} | {player.Coins,5} | {player.QuestsDone,3} {player.QuestCoins,5} | {player.LongestWithoutQuest / 60,5:0.0} | {player.OrdersDone,3} {player.OrderCoins,5} | {player.Made,3} | {player.LongestWait} | {string.Join(", ", player.Bought)}");
            Assert.True(isReached, $"level {level} never comes");
            Assert.True(player.Played < LONGEST_LEVEL * 60, $"level {level} takes too long");
            if (level <= FIRST_STEPS)
                Assert.True(player.LongestWithoutQuest < LONGEST_WITHOUT_QUEST * 60, $"on the way to level {level} nobody is content for too long");
            Assert.True(player.Idle < player.Played / 3, $"on the way to level {level} there is little to do");
        }
    }

    [Fact]
    public void WhatTheStoryRebuildsStandsOnANewFarm()
    {
        using var player = new SensiblePlayer(_content);
        player.look(turn =>
        {
            var reachable = turn.Farm.Map.All.Select(it => it.Item.itemName).ToHashSet();
            for (var more = reachable.ToList(); more.Count > 0;)
                more = [.. more.Select(name => turn.Item(name).produceBuild).OfType<string>().Where(reachable.Add)];
            var quests = new PlayerQuests(turn);
            foreach (int id in turn.Content.Quests.Keys)
                Assert.All(quests.Find(id)!.Goals.Where(goal => goal.type == "field").Select(goal => turn.Item(goal.className!)), item => Assert.True(item.shoppable || reachable.Contains(item.itemName), $"quest {id} waits for {item.itemName}"));
            return 0;
        });
    }
}
