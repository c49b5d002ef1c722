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

    [Fact]
    public void NoLevelIsDull()
    {
        using var player = new SensiblePlayer(Content.Load(Path.Combine(AppContext.BaseDirectory, "assets", "web")));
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
}
