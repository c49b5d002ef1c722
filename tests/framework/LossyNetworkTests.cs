/*
 * Plays a CommandGame against a fake server while saving stops, the disk lags or the line
 * misbehaves, then compares what the server applied with what was played. Disk, network and server
 * outlive the game: a test disposes one CommandGame and builds the next on the same FakeDisk, so
 * the new one has only what was saved. Comparing the server's list in order catches lost, doubled
 * and swapped commands alike.
 */
using System.Globalization;

namespace larkmoor.tests;

public sealed class LossyNetworkTests
{
    [Theory]
    [InlineData("pause")]
    [InlineData("start")]
    [InlineData("reload")]
    public void AKillAfterAnySaveLosesNothing(string moment)
    {
        // The kill point moves on by one save per round until a round ends with saves to spare. If
        // the moment under test writes 3 times, rounds 0 to 3 end with nothing left and round 4
        // leaves 1, which ends the loop.
        for (int saves = 0, left = 0; left == 0; saves++)
        {
            var disk = new FakeDisk();
            var server = new FakeGameServer();
            // The server's answer is thrown away, so it may have applied a command of which the
            // game hears nothing. Once no saves are left the game counts as dead, and its requests
            // don't reach the server either.
            var network = new FakeNetwork { OnSent = request => _ = disk.SavesLeft > 0 ? server.Answer(request) : null };
            using (var game = new CommandGame(network, disk))
            {
                game.Add(1, "ask"); // on its way, and the answer never comes
                game.Add(2);
                game.Add(3, "ask");
                for (int n = 4; n <= 20; n++)
                    game.Add(n);
                // For "start" the limit is set further down, because there the kill falls into the
                // start of the next game.
                if (moment != "start")
                    disk.SavesLeft = saves;
                if (moment == "pause")
                    game.Processor.onAplicationQuit();
                if (moment == "reload")
                    game.Flow.reloadGame(null, true, true);
            }
            if (moment == "start")
            {
                disk.SavesLeft = saves;
                using var killed = new CommandGame(network, disk);
                killed.Start();
            }
            left = disk.SavesLeft;
            // The limit must be lifted before the recovering game starts, or that game would be
            // cut off from saving as well.
            disk.SavesLeft = int.MaxValue;

            var line = new BadLine(new Random(1), 0, server.Answer);
            line.Connect(network);
            using var next = new CommandGame(network, disk);
            next.Start();
            for (int i = 0; i < 100; i++)
            {
                line.Frame();
                next.Time.Frame();
            }
            Assert.Equal(Enumerable.Range(1, 20).Select(n => $"{n}"), server.Applied);
            // 210 is the sum of 1 to 20, so the coins show a missing or repeated command too.
            Assert.Equal(210, next.Coins);
        }
    }

    /// <summary>The disk is slower than the network.</summary>
    [Fact]
    public void AKillWhileABatchIsStillBeingWrittenDoublesNothing()
    {
        var disk = new FakeDisk();
        var server = new FakeGameServer();
        var network = new FakeNetwork { OnSent = request => server.Answer(request) };
        using (var game = new CommandGame(network, disk))
        {
            game.Add(1);
            disk.IsSlow = true;
            // Command 2 is only in a write that doesn't finish before the game is gone. The next
            // game knows nothing of it, so the server must not have applied it either.
            game.Add(2, "ask");
        }
        disk.IsSlow = false;
        using var next = new CommandGame(network, disk);
        next.Start();
        next.Run(1);
        Assert.Equal(["1"], server.Applied);
    }

    [Theory]
    [InlineData(1, 0.1)]
    [InlineData(2, 0.2)]
    [InlineData(3, 0.3)]
    [InlineData(4, 0.4)]
    [InlineData(5, 0.5)]
    public void PlayIsNeverLostAndNeverDoubled(int seed, double trouble)
    {
        var random = new Random(seed);
        var network = new FakeNetwork();
        var disk = new FakeDisk();
        var server = new FakeGameServer();
        var line = new BadLine(random, trouble, server.Answer);
        line.Connect(network);
        var played = new List<string>();
        var game = new CommandGame(network, disk);
        game.Start();

        for (int step = 0; step < 15000 && played.Count < 1000; step++)
        {
            // Of 1000 choices 300 play a command, 20 of them with "ask"; 4 quit, 2 reload, 2 kill
            // the game, and the rest just let a frame pass.
            int choice = random.Next(1000);
            if (choice < 300)
                play(choice < 20 ? "ask" : "add");
            else if (choice < 304)
                game.Processor.onAplicationQuit();
            else if (choice < 306)
                game.Flow.reloadGame(null, true, true);
            else if (choice < 308)
                startAnew();
            frame();
        }
        line.IsCalm = true;
        for (int step = 0; step < 3000 && !(game.Processor.isAllAnswered && !game.Processor.isHeld); step++)
            frame();
        // One more start makes the final comparison speak of the saved state and not of what was
        // still in memory.
        startAnew();
        for (int step = 0; step < 100; step++)
            frame();
        game.Dispose();

        Assert.Equal(played, server.Applied);
        Assert.Equal(server.Coins, game.Coins);

        void play(string command)
        {
            // While the whole state is on its way the game is at its loading screen.
            if (game.Processor.isHeld)
                return;
            int before = game.Coins;
            int n = random.Next(-20, 30);
            Assert.True(game.Add(n, command));
            // The coins must change at once, before any answer from the server.
            Assert.Equal(before + n, game.Coins);
            played.Add(n.ToString(CultureInfo.InvariantCulture));
        }

        void frame()
        {
            line.Frame();
            game.Time.Frame();
            if (!game.Processor.isHeld)
                Assert.Equal(played.Sum(n => int.Parse(n, CultureInfo.InvariantCulture)), game.Coins);
        }

        // Killed: what was not saved is gone, and with it the requests on their way.
        void startAnew()
        {
            game.Dispose();
            foreach (var request in network.Sent)
                request.IsAborted = true;
            game = new CommandGame(network, disk);
            game.Start();
        }
    }
}
