using System.Collections.Concurrent;

namespace larkmoor.tests;

/// <summary>The game applies everything at once and tells the server later: both have to end with the same farm.</summary>
[Trait("speed", "slow")]
public sealed class AgreementTests(ITestOutputHelper output)
{
    /// <summary>Four lives, or as many others as LARKMOOR_SEEDS says, from the first to the last: "100-199". Every third line is good, the others are bad and worse. Every second life is lived on a phone.</summary>
    public static TheoryData<int, double, int> Lives
    {
        get
        {
            if (Environment.GetEnvironmentVariable("LARKMOOR_SEEDS")?.Split('-') is not [var first, var last]) return new() { { 1, 0, 1000 }, { 2, 0, 1000 }, { 3, .1, 1000 }, { 4, .3, 1000 } };
            var lives = new TheoryData<int, double, int>();
            for (int seed = int.Parse(first); seed <= int.Parse(last); seed++) lives.Add(seed, (seed % 3) switch { 0 => 0, 1 => .1, _ => .3 }, 1000);
            return lives;
        }
    }

    /// <param name="trouble">How often a message is lost, late, doubled or spoilt.</param>
    [Theory]
    [MemberData(nameof(Lives))]
    public void WhatThePlayerLeftIsWhatHeFinds(int seed, double trouble, int actions)
    {
        using var server = new PlayedServer { HasPhone = seed % 2 == 0 };
        Live(server, new(seed), seed, trouble, actions);
        // On the worst lines he hardly gets as far as that, nor when he spends his days in the park.
        Assert.True(trouble > .1 || server.Commands < 800 || server.Look(turn => turn.Farm.Part("odd_jobs").getInt("offered")) > 2 * deeds.OddJobs.AT_ONCE, "hardly anybody has done an odd job");
    }

    /// <summary>He comes with the first snow and stays until it melts: three months of orders, elves and things from the workshop.</summary>
    [Fact]
    public void SoItIsAfterAWinterInThePark()
    {
        using var server = new PlayedServer();
        server.Change(turn =>
        {
            turn.Farm.Purse["level"] = 40; // everything is open to him
            (int home, turn.Farm.Location) = (turn.Farm.Location, Conditions.CHRISTMAS_PARK);
            foreach (string good in new[] { "fir_timber", "fir_lights", "fir_ribbon", "snowball", "fir_candy" }) turn.Give(turn.Item(good), 1000);
            turn.Farm.Location = home;
            turn.Lay(turn.Item("fir_open_sign_shop_red_roof"), Conditions.CHRISTMAS_PARK, new(70, 80));
        });
        var player = new RandomPlayer(1, static feature => feature is deeds.Park or deeds.ParkLife or deeds.Factories or deeds.Neighbours);
        Live(server, player, 1, 0, 400, hoursOfRest: 44);
        var (orders, pieces, medals) = server.Look(turn => (
            turn.Farm.Part("park_orders").getInt("done"), turn.Farm.Unlocks.keys.Count(id => turn.item(int.Parse(id)) is { firClickerCollectionPart: true }),
            turn.Content.Quests.Values.Count(quest => quest.achievement?.StartsWith("park_") == true && turn.isQuestCompleted(quest.id))));
        Assert.True(orders > 1 && pieces > 10 && medals > 5, $"{orders} orders, {pieces} pieces, {medals} achievements");
    }

    /// <summary>They call on each other, send presents, found clans and join those of others, all at the same time. LARKMOOR_CROWD=50x300 says how many, and what each does; 50x300x1000 are fifty others.</summary>
    [Fact]
    public void SoDoManyOnOneServer()
    {
        int[] size = [.. (Environment.GetEnvironmentVariable("LARKMOOR_CROWD") ?? "4x100").Split('x').Select(int.Parse)];
        int first = size.ElementAtOrDefault(2) + 1;
        using var host = new PlayedServer();
        PlayedServer[] players = [host, .. Enumerable.Range(1, size[0] - 1).Select(_ => new PlayedServer(host))];
        for (int i = 0; i < players.Length; i++) players[i].Befriend(players[(i + 1) % players.Length]);
        host.Clock.Share(players.Length, PlayedFarm.FrameTime);
        var faults = new ConcurrentQueue<string>();
        Thread[] threads = [.. players.Select((player, place) => new Thread(() =>
        {
            try
            {
                Live(player, new(first + place) { Fellows = [.. players.Where(other => other != player)] }, first + place, place % 3 * .05, size[1]);
            }
            catch (Exception error)
            {
                faults.Enqueue($"{player.Farm}: {error}");
            }
            finally
            {
                host.Clock.Together!.RemoveParticipant();
            }
        }))];
        foreach (var thread in threads) thread.Start();
        foreach (var thread in threads) thread.Join();
        foreach (var guest in players.Skip(1)) guest.Dispose();
        Assert.True(faults.IsEmpty, $"{faults.Count} of {players.Length}\n" + string.Join("\n\n", faults));
    }

    /// <summary>Seasons and campaigns are. The whole farm is told to whoever has it wrong.</summary>
    private static bool IsNews(string complaint) =>
        complaint.StartsWith("<game_data", StringComparison.Ordinal) && !complaint.Contains("placed_elsewhere");

    /// <param name="hoursOfRest">At most so many now and then, with the game open.</param>
    private void Live(PlayedServer server, RandomPlayer player, int seed, double trouble, int actions, int hoursOfRest = 0)
    {
        var random = new Random(seed);
        var line = new BadLine(random, trouble, server.Answer);
        int runs = 0;
        var farm = begin();
        try
        {
            for (int i = 1; i <= actions; i++)
            {
                player.Act(farm);
                farm.Run(random.Next(8));
                if (hoursOfRest > 0 && i % 4 == 0)
                {
                    farm.Settle(); // nothing takes a day to get to the server
                    farm.Wait(TimeSpan.FromHours(random.Next(hoursOfRest)));
                }
                if (hoursOfRest > 0) server.Complaints.RemoveAll(IsNews);
                Assert.True(server.Complaints.Count == 0, $"after {i}:\n" + string.Join('\n', server.Complaints.Concat(broken()).Append("last heard:").Concat(server.Heard.TakeLast(6))));
                if (farm.IsOver || i == actions || random.Next(100) == 0) startAgain(i);
            }
        }
        finally
        {
            farm.Dispose();
        }
        Assert.Empty(server.Forgotten);
        Assert.Empty(server.Late);
        var (gold, history) = server.Look(turn => (turn.Farm.Amount("gold"), turn.Farm.Part("gold_history")["entries"].ToList()));
        // What he had to begin with was a gift, and stands nowhere.
        if (history.Count > 1) Assert.Equal(gold, history[^1].getInt("before_transaction_premium") + history[^1].getInt("add_premium_value"));
        output.WriteLine($"{server.Commands} commands in {runs} runs: " + string.Join(", ", player.Done.Select(done => $"{done.Key} {done.Value}")));

        List<string> broken() => [.. farm.Farm.Frames.Logged.Select(record => record.message).Where(message => message.StartsWith("command ", StringComparison.Ordinal)).TakeLast(2)];

        // On a bad line a game may give up before it has heard anything.
        PlayedFarm begin()
        {
            while (true)
            {
                runs++;
                var begun = new PlayedFarm(server, line);
                if (begun.HasBegun) return begun;
                begun.Dispose();
            }
        }

        void startAgain(int i)
        {
            if (hoursOfRest > 0) farm.Run(5); // of a new day he hears a little later
            if (hoursOfRest > 0 || random.Next(2) == 0) farm.Settle();
            var left = farm.State();
            bool knewHisFarm = farm.HasBegun && !server.Differs, wasOnTheWay = farm.Processor.isHeld;
            // On the way home, or stranded there, he still sees the neighbour's farm.
            bool wasVisiting = farm.IsVisiting || ((wasOnTheWay || farm.IsOver) && server.Heard.TakeLast(2).Any(batch => batch.Contains("view_friend_id")));
            var failed = broken();
            farm.Dispose();
            int heard = Math.Max(server.Heard.Count - 1, 0);
            farm = begin();
            server.Differs = false;
            if (wasVisiting || !knewHisFarm) return;
            wasOnTheWay |= trouble > 0 && server.Heard.Skip(heard).Any(batch => batch.Contains("change_user_field")); // the answer was lost, or the trip waited for the line
            if (wasOnTheWay && farm.State()["place"] != left["place"]) return; // he got there after all
            var changes = farm.Compare(left, trouble > 0 ? 60_000 : 3000);
            int first = Math.Max(heard - 1, 0);
            while (first > 0 && server.Heard[first].Contains(" reload=")) first--; // as long as he asked anew he hadn't heard what came of it
            excuse();
            if (changes.Count > 0 && trouble > 0)
            {
                farm.Settle(); // the server hasn't heard yet what this game has done by itself
                excuse();
            }
            Assert.True(changes.Count == 0, $"after {i}:\n" + string.Join('\n', changes.Select(change => $"{change}").Concat(server.Complaints).Concat(failed)) + "\nlast heard:\n" + string.Join('\n', server.Heard.TakeLast(6)));

            void excuse()
            {
                var absence = new Absence(server, trouble > 0, [.. server.Heard.Skip(first)]);
                changes.RemoveAll(change => TriedFeature.All.Any(feature => feature.Excuses(change, absence)));
            }
        }
    }
}
