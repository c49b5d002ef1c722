/*
 * Plays with what appears on the farm and vanishes from it: chests, a swapping post, a bottle from
 * the tide, and things that spread by themselves. Begin prepares the farm on the server and then
 * starts a program on it, so what a test lays out has to be given to Begin. Most tests act in the
 * program, let it settle, look at both sides and end with Agrees, which fails if the server has
 * complained about anything.
 */
using larkmoor.businesslogic.spread.controllers;
using larkmoor.server;
using Command = engine.core.actionProcessor.Command;

namespace larkmoor.tests;

/// <summary>What comes and goes on the farm, in the game and on its server.</summary>
public sealed class SurpriseTests : IDisposable
{
    private readonly PlayedServer server = new();

    public void Dispose() => server.Dispose();

    /// <summary>
    /// Clears away the surprises that the farm already has, so that a test finds only what it has
    /// laid itself and Single can't meet a second one. Then come 20 wood and the test's own
    /// changes, which can overrule both. The program starts last, since it loads what the server
    /// has by then.
    /// </summary>
    private PlayedFarm Begin(Action<Turn>? prepare = null)
    {
        server.Change(turn =>
        {
            // Copied to an array first, because removing changes the map that is being searched.
            foreach (string name in new[] { "sea_chest", "captains_chest", "sea_barrel", "tide_bottle", "ring_stump", "frozen_parcel", "toadstool" })
                foreach (var it in turn.Farm.Map.All.Where(it => it.Item.itemName == name).ToArray()) turn.Farm.Map.Remove(it);
            turn.Farm.Part("storage")["product_wood"] = 20;
            prepare?.Invoke(turn);
        });
        return new PlayedFarm(server);
    }

    private static void Lay(Turn turn, string name, int x, int y, string? prepared = null)
    {
        var it = turn.Lay(turn.Item(name), 0, new(x, y));
        // Fixes the contents beforehand, so that a test knows what a chest will give.
        if (prepared != null) it.More[MapObject.Prepared] = Json.parse(prepared);
    }

    /// <summary>
    /// Shows the complaints, each cut to 3000 characters, and the last three batches that the
    /// server heard before them.
    /// </summary>
    private void Agrees() => Assert.True(server.Complaints.Count == 0, string.Join('\n', server.Complaints.Select(answer => answer[..Math.Min(answer.Length, 3000)]).Concat(server.Heard.TakeLast(3))));

    [Fact]
    public void AChestGivesWhatWasPromised()
    {
        using var farm = Begin(turn => Lay(turn, "sea_chest", 20, -3, """{ "coins": 50, "water": 3 }"""));
        var chest = farm.All<DecorRewardBase>().Single();
        // The program has to know the contents before the chest is opened.
        Assert.Equal("coins 50, water 3", string.Join(", ", chest.preparedRewards!.Select(reward => $"{reward.Key} {reward.Value}")));
        long coins = farm.Game.userManager.player.game_coins;
        chest.pickObject();
        chest.pickObject(); // while it opens
        farm.Settle();
        farm.RunUntil(() => !farm.All<DecorRewardBase>().Any());
        // Picked twice, paid once: 50 coins more and not 100, in the program and on the server.
        Assert.Equal((coins + 50, coins + 50), (farm.Game.userManager.player.game_coins, server.Look(turn => turn.Farm.Amount("coins"))));
        Agrees();
    }

    /// <summary>One that costs something keeps the others closed only until it is known what becomes of it.</summary>
    [Theory]
    [InlineData("runs")]
    [InlineData("is dropped")]
    [InlineData("is refused")]
    [InlineData("can't be paid any more")]
    public void AfterAPaidChestTheNextOneOpens(string end)
    {
        using var farm = Begin(turn =>
        {
            Lay(turn, "sea_barrel", 20, 60);
            Lay(turn, "sea_barrel", 24, 60);
        });
        var chests = farm.All<DecorRewardBase>().ToArray();
        var owner = farm.Game.userManager.player;
        long coins = owner.game_coins;
        // A closed queue takes no command, so the first chest must not lock the others.
        if (end == "is refused") farm.Queue.enable = false;
        chests[0].executeSmartAction();
        // The lock is shared by all chests. It is on as soon as the first order has been taken,
        // and stays off when it was refused.
        Assert.Equal(end == "is refused", DecorRewardBase.pickAvailable);
        chests[1].executeSmartAction();
        // The second click adds nothing while the first order is open: one PICK in the queue, or
        // none if it was refused.
        Assert.Equal(end == "is refused" ? 0 : 1, farm.Queue.countByName(Command.PICK));
        farm.Queue.enable = true;
        // Takes the order back before it has gone out, and the lock has to go with it.
        if (end == "is dropped") farm.Queue.removeCommandsForObject(chests[0], true);
        // The money vanishes between the order and its payment. It is given back below, because
        // the second chest costs something too.
        if (end == "can't be paid any more") owner.game_coins = 0;
        farm.RunUntil(() => DecorRewardBase.pickAvailable);
        if (owner.game_coins == 0) owner.game_coins = coins;
        chests[1].executeSmartAction();
        farm.Settle();
        // Asks only about the second chest, since in some cases the first one stays where it is.
        farm.RunUntil(() => !farm.All<DecorRewardBase>().Contains(chests[1]));
        Agrees();
    }

    /// <summary>What a post has been given it pays for, and then it goes with its days.</summary>
    [Fact]
    public void APostSwapsAndGoes()
    {
        using var farm = Begin(turn => turn.Farm.Part("storage")["product_bread"] = 5);
        var post = farm.All<PostWithGiftObject>().Single();
        post.clickToolTooltip(ObjectManager.getMetaByName("product_bread")!.id);
        farm.Settle();
        // One bread of five has gone into the post, and the shelf shows it while it works.
        Assert.Equal((true, "swap_shelf_product_bread", 4), (post.isWorking, post.model3dName, server.Look(turn => turn.Farm.Part("storage").getInt("product_bread"))));
        farm.Wait(TimeSpan.FromDays(1.5));
        farm.Run(2);
        // After a day and a half the swap is done, and the shelf shows what came for the bread.
        Assert.Equal((true, "swap_shelf_water"), (post.isProductCompleted, post.model3dName));
        post.executeSmartAction();
        farm.Settle();
        // Once that is taken the shelf is empty and may go. It does so after the reload.
        Assert.Equal((0, "swap_shelf", true), (post.feedCurrentProductId, post.model3dName, post.canDeleteObject));
        farm.Reload();
        farm.RunUntil(() => !farm.Standing<PostWithGiftObject>().Any());
        farm.Settle();
        Agrees();
    }

    /// <summary>It lies there until the tide comes, but nobody is robbed of it while he reads what it is.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ABottleWaitsForWhoIsReading(bool isRead)
    {
        using var farm = Begin(turn => Lay(turn, "tide_bottle", 20, -3));
        var bottle = farm.All<TimeLimitedVideoObject>().Single();
        long coins = farm.Game.userManager.player.game_coins;
        // Opens the bottle before the time runs out; whether it is being read then is all that
        // differs between the cases.
        if (isRead) bottle.executeSmartAction();
        farm.Wait(TimeSpan.FromHours(7));
        farm.Run(3);
        // After seven hours the unread bottle is gone, while the one being read still stands.
        Assert.Equal(isRead, farm.Standing<TimeLimitedVideoObject>().Any());
        if (isRead) bottle.tryTakeReward([]);
        farm.Settle();
        // The reader gets his 60 coins although the time is over; otherwise nothing is added. On
        // the server the bottle is gone in both cases.
        Assert.Equal(coins + (isRead ? 60 : 0), farm.Game.userManager.player.game_coins);
        Assert.Empty(server.Look(turn => turn.Farm.Map.All.Where(it => it.Item.itemName == "tide_bottle").ToArray()));
        Agrees();
    }

    [Fact]
    public void ThingsSpreadWithinTheirBounds()
    {
        using var farm = Begin(turn =>
        {
            var (x, y) = turn.FindRoom(turn.Item("ring_stump"), 40, 60, 30)!.Value;
            turn.Put(turn.Item("ring_stump"), x, y);
            // The server keeps this time in milliseconds: 3,600,000 make an hour, so the last
            // spreading was six hours ago.
            turn.Farm.Part("spread").objectAt("0")["ring"] = turn.Now - 6 * 3_600_000; // he was away for a night
        });
        var ring = SpreadManager.instance.getItemWithAnchor("ring_stump")!;
        var stump = farm.All<SpreadAnchor>().Single();
        farm.Settle();
        // The hours away bring six toadstools, and with six the bound is reached: nothing more may
        // come, however long the wait.
        Assert.Equal((6, false, 150L, false), (Toadstools(), ring.isSpreadAvailableByCount, ring.intervalInSeconds, stump.canMove));
        Assert.InRange(ring.secondsToFinish, 140, 152); // two minutes and a half, and not two
        // Makes room for one: six become five. Running for 200 outlasts the interval of 150
        // seconds, so one grows back and the number is six again, not seven.
        RandomPlayer.Order(Command.PICK, farm.Standing<WildObjectBase>().First(it => it.itemName == "toadstool"));
        farm.Settle();
        farm.Run(200);
        farm.Settle();
        Assert.Equal(6, Toadstools());
        Assert.Equal(6, server.Look(turn => turn.placedByName("toadstool")));
        Agrees();

        int Toadstools() => farm.Standing<WildObjectBase>().Count(it => it.itemName == "toadstool");
    }

    /// <summary>In May no snow hare lies in the grass. Amber stays until it is picked up, in the place of a shell.</summary>
    [Fact]
    public void WhatWinterBroughtMakesRoom()
    {
        using var farm = Begin(turn =>
        {
            // Removes what already lay on the shore, so that the counts below come only from this
            // test.
            foreach (var old in turn.Farm.Map.All.Where(it => it.Item.itemName is "shell_pink" or "shell_gold" or "amber").ToArray()) turn.Farm.Map.Remove(old);
            Lay(turn, "snow_hare", 20, 60);
            foreach (int x in new[] { 18, 34, 39 }) Lay(turn, "amber", x, x == 18 ? -1 : x == 34 ? -2 : -3);
            // A day in milliseconds: long enough for the shore to be due.
            turn.Farm.Part("spread").objectAt("0")["shore"] = turn.Now - 86_400_000;
        });
        farm.Settle();
        // The hare is gone and all three pieces of amber are left. They take up room, so only one
        // shell joins them.
        Assert.Equal((0, 3, 1), server.Look(turn => (turn.placedByName("snow_hare"), turn.placedByName("amber"), turn.placedByName("shell_pink") + turn.placedByName("shell_gold"))));
        Agrees();
    }

    /// <summary>Commands that went out together all read the one answer that they get.</summary>
    [Fact]
    public void AnAnswerThatIsReadTwiceBringsEverythingOnce()
    {
        using var farm = Begin();
        farm.Settle();
        string[] kinds = [.. SpreadManager.instance.spreadItems.Keys];
        server.Change(turn =>
        {
            foreach (string kind in kinds) turn.Farm.Part("spread").objectAt("0")[kind] = turn.Now - 60_000;
        });
        int heard = server.Heard.Count;
        // Holds the queue up, so that both readings below happen before any command has gone out.
        farm.Queue.enqueueAction(Command.GET_USER_DATA); // everything else waits for the answer
        // The same answer is read twice, and it names no spreading thing, so each reading could
        // order every kind anew.
        for (int command = 0; command < 2; command++) SpreadManager.instance.loadState(new Told("<spread_data value='{\"it\":{}}'/>"));
        farm.Settle();
        // Splitting at the command gives one part more than there are commands. Only batches since
        // the start of the test count, and each kind may appear once, not twice.
        Assert.Equal(kinds.Length, server.Heard.Skip(heard).Sum(batch => batch.Split("command=spread_item_create").Length - 1));
        Agrees();
    }

    /// <summary>Nothing comes to a full farm later than the next frame.</summary>
    [Fact]
    public void AFullFarmIsSearchedInAMoment()
    {
        using var farm = Begin(turn =>
        {
            var fence = turn.Item("fence_1");
            var land = HomeLand.farm;
            // Fills the land with fences until 5000 things stand there, counting those that were
            // there before, so that free places are rare.
            for (int x = land.x; x < land.x + land.width; x++)
                for (int y = land.y; y < land.y + land.height && turn.Farm.Map.On(0).Count() < 5000; y++) turn.Lay(fence, 0, new(x, y));
        });
        var sample = ObjectManager.createNewObjectBase(ObjectManager.getMetaByName("clover_leaf")!.id);
        // The first call is not measured, since it also pays for what is prepared only once.
        SpreadPlaces.drawFree(sample);
        // The machine may be busy with other things: what counts is how quick it can be.
        double best = Enumerable.Range(0, 20).Min(_ =>
        {
            var watch = System.Diagnostics.Stopwatch.StartNew();
            SpreadPlaces.drawFree(sample);
            return watch.Elapsed.TotalMilliseconds;
        });
        // Written down even when the test passes, so that it can be seen how near the limit the
        // search has come.
        TestContext.Current.TestOutputHelper!.WriteLine($"{best:0.00} ms");
        Assert.InRange(best, 0, 8);
    }
}
