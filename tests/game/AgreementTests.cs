namespace larkmoor.tests;

/// <summary>The game applies everything at once and tells the server later: both have to end with the same farm.</summary>
[Trait("speed", "slow")]
public sealed class AgreementTests(ITestOutputHelper output)
{
    /// <param name="trouble">How often a message is lost, late, doubled or spoilt.</param>
    [Theory]
    [InlineData(1, 0, 1000)]
    [InlineData(2, 0, 1000)]
    [InlineData(3, .1, 1000)]
    [InlineData(4, .3, 1000)]
    public void WhatThePlayerLeftIsWhatHeFinds(int seed, double trouble, int actions)
    {
        using var server = new PlayedServer();
        var random = new Random(seed);
        var player = new RandomPlayer(random);
        var line = new BadLine(random, trouble, server.Answer);
        int runs = 0;
        var requests = server.Look(turn => turn.Content.Settings["errands"]["quests"].Select(request => request[0].asText())
            .Select(name => $"quest {turn.Content.Quests.Values.First(quest => quest.qname == name).id}: (, 0) ->").ToArray());
        var farm = begin();
        try
        {
            for (int i = 1; i <= actions; i++)
            {
                player.Act(farm);
                farm.Run(random.Next(8));
                Assert.True(server.Complaints.Count == 0, $"after {i}:\n" + string.Join('\n', server.Complaints));
                if (farm.IsOver || i == actions || random.Next(100) == 0) startAgain(i);
            }
        }
        finally
        {
            farm.Dispose();
        }
        Assert.True(server.Look(turn => turn.Farm.Part("odd_jobs").getInt("offered")) > 2 * OddJobs.AT_ONCE, "hardly anybody has done an odd job");
        var (gold, last) = server.Look(turn => (turn.Farm.Amount("gold"), turn.Farm.Part("gold_history")["entries"].Last()));
        Assert.Equal(gold, last.getInt("before_transaction_premium") + last.getInt("add_premium_value"));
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
            // What only the server can begin, the player may not have heard of.
            if (server.Heard.Skip(heard - 1).Any(batch => batch.Contains("task_event_start"))) changes.RemoveAll(change => change.StartsWith("quest") && change.Contains("(, 0) ->"));
            changes.RemoveAll(change => requests.Any(change.StartsWith) || OddJobs.News.IsMatch(change)); // somebody from the village has come since
            changes.RemoveAll(change => change.Contains("(, 0) -> (pirate_chest_adrift")); // the sea brought it while he was away
            if (trouble > 0) changes.RemoveAll(change => change.StartsWith("little helper")); // he slept through its end, and the server didn't
            if (trouble > 0) changes.RemoveAll(change => change.StartsWith("player") && Gained(change, "coins ") == FIRST_VISIT); // a neighbour gave it to him, and the line broke before he heard of it
            if (trouble > 0) changes.RemoveAll(change => change.StartsWith("energy") && Math.Abs(Gained(change, @"\(")) == ENERGY_STEP); // it was due before a meal on the one side, and after it on the other
            Assert.True(changes.Count == 0, $"after {i}:\n" + string.Join('\n', changes.Concat(server.Complaints).Concat(broken)) + "\nlast heard:\n" + string.Join('\n', server.Heard.TakeLast(6)));
        }
    }

    /// <summary>What somebody finds who comes to a neighbour for the first time.</summary>
    private const int FIRST_VISIT = 80;

    private const int ENERGY_STEP = 2;

    private static int Gained(string change, string before)
    {
        var amounts = System.Text.RegularExpressions.Regex.Matches(change, before + @"(\d+)");
        return amounts.Count == 2 ? int.Parse(amounts[1].Groups[1].Value) - int.Parse(amounts[0].Groups[1].Value) : 0;
    }
}
