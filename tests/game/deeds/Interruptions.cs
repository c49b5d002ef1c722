using engine.core.managers.random;

namespace larkmoor.tests.deeds;

/// <summary>What befalls the program itself: it is left, it loads anew, a new day comes, it has another farm than the server.</summary>
public sealed class Interruptions : TriedFeature
{
    public override double Share => 1.5;

    public override IEnumerable<string> News => ["messages", "news_manager_data", "compensations", "rate_data"];

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        switch (player.Next(15))
        {
            case < 2: player.Do("look away", farm.Processor.onAplicationQuit); break;
            case < 4: player.Do("load anew", farm.Reload); break;
            case < 7: player.Do("new day", farm.Game.userManager.refreshDayData); break;
            case < 8: player.Do("differ", () => differ(player, farm)); break;
            default: player.Do("wait", () => farm.Wait(TimeSpan.FromSeconds(Math.Pow(10, player.Luck.NextDouble() * 4)))); break;
        }
    }

    /// <summary>Whatever the reason, what the server says counts.</summary>
    private static void differ(RandomPlayer player, PlayedFarm farm)
    {
        farm.Settle();
        if (farm.IsOver) return;
        farm.Server.Differ(player.Luck, () =>
        {
            farm.Game.userManager.refreshDayData();
            farm.Settle();
            return !farm.IsOver;
        });
    }

    public override void Describe(PlayedFarm farm, FarmState state) => state.Add("rolls", RandomManager.instance.roll);
}
