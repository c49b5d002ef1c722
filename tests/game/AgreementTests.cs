using System.Collections.Concurrent;

namespace larkmoor.tests;

/// <summary>The game applies everything at once and tells the server later: both have to end with the same farm.</summary>
[Trait("speed", "slow")]
public sealed class AgreementTests(ITestOutputHelper output)
{
    /// <summary>Four lives, or as many others as LARKMOOR_SEEDS says, from the first to the last: "100-199". Every third line is good, the others are bad and worse.</summary>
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
        using var server = new PlayedServer();
        Live(server, seed, trouble, actions);
        Assert.True(server.Look(turn => turn.Farm.Part("odd_jobs").getInt("offered")) > 2 * deeds.OddJobs.AT_ONCE, "hardly anybody has done an odd job");
    }

    /// <summary>They call on each other, send presents and found clans, all at the same time. LARKMOOR_CROWD=50x300 says how many, and what each does.</summary>
    [Fact]
    public void SoDoManyOnOneServer()
    {
        int[] size = [.. (Environment.GetEnvironmentVariable("LARKMOOR_CROWD") ?? "4x100").Split('x').Select(int.Parse)];
        using var host = new PlayedServer();
        PlayedServer[] players = [host, .. Enumerable.Range(1, size[0] - 1).Select(_ => new PlayedServer(host))];
        for (int i = 0; i < players.Length; i++) players[i].Befriend(players[(i + 1) % players.Length]);
        host.Clock.Share(players.Length, PlayedFarm.FrameTime);
        var faults = new ConcurrentQueue<string>();
        Thread[] threads = [.. players.Select((player, place) => new Thread(() =>
        {
            try
            {
                Live(player, place + 1, place % 3 * .05, size[1]);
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

    private void Live(PlayedServer server, int seed, double trouble, int actions)
    {
        var random = new Random(seed);
        var player = new RandomPlayer(seed);
        var line = new BadLine(random, trouble, server.Answer);
        int runs = 0;
        var farm = begin();
        try
        {
            for (int i = 1; i <= actions; i++)
            {
                player.Act(farm);
                farm.Run(random.Next(8));
                Assert.True(server.Complaints.Count == 0, $"after {i}:\n" + string.Join('\n', server.Complaints) + "\nlast heard:\n" + string.Join('\n', server.Heard.TakeLast(6)));
                if (farm.IsOver || i == actions || random.Next(100) == 0) startAgain(i);
            }
        }
        finally
        {
            farm.Dispose();
        }
        var (gold, history) = server.Look(turn => (turn.Farm.Amount("gold"), turn.Farm.Part("gold_history")["entries"].ToList()));
        // What he had to begin with was a gift, and stands nowhere.
        if (history.Count > 1) Assert.Equal(gold, history[^1].getInt("before_transaction_premium") + history[^1].getInt("add_premium_value"));
        output.WriteLine($"{server.Commands} commands in {runs} runs: " + string.Join(", ", player.Done.Select(done => $"{done.Key} {done.Value}")));

        // On a bad line a game may give up before it has heard anything.
        PlayedFarm begin()
        {
            while (true)
            {
                runs++;
                var begun = new PlayedFarm(server, line);
                if (!begun.IsOver) return begun;
                begun.Dispose();
            }
        }

        void startAgain(int i)
        {
            if (random.Next(2) == 0) farm.Settle();
            var left = farm.State();
            bool wasOnTheWay = farm.Processor.isHeld;
            // On the way home, or stranded there, he still sees the neighbour's farm.
            bool wasVisiting = farm.IsVisiting || ((wasOnTheWay || farm.IsOver) && server.Heard.TakeLast(2).Any(batch => batch.Contains("view_friend_id")));
            var broken = farm.Farm.Frames.Logged.Select(record => record.message).Where(message => message.StartsWith("command ", StringComparison.Ordinal)).TakeLast(2).ToList();
            farm.Dispose();
            int heard = Math.Max(server.Heard.Count - 1, 0);
            farm = begin();
            if (wasVisiting) return;
            wasOnTheWay |= trouble > 0 && server.Heard.Skip(heard).Any(batch => batch.Contains("change_user_field")); // the answer was lost, or the trip waited for the line
            if (wasOnTheWay && farm.State()["place"] != left["place"]) return; // he got there after all
            var changes = farm.Compare(left, trouble > 0 ? 60_000 : 3000);
            var absence = new Absence(server, trouble > 0, [.. server.Heard.Skip(heard - 1)]);
            changes.RemoveAll(change => TriedFeature.All.Any(feature => feature.Excuses(change, absence)));
            Assert.True(changes.Count == 0, $"after {i}:\n" + string.Join('\n', changes.Select(change => $"{change}").Concat(server.Complaints).Concat(broken)) + "\nlast heard:\n" + string.Join('\n', server.Heard.TakeLast(6)));
        }
    }
}
