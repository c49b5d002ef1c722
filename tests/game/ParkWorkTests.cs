/*
 * Plays the houses, chests and workshop of the winter park on a PlayedServer and a PlayedFarm side
 * by side, and compares what each of them counts. Each test writes its state into the server's
 * farm first and creates the PlayedFarm from that server afterwards. It then acts on the objects
 * of the game and lets the farm settle, so that the commands reach the server before anything is
 * compared. An empty list of complaints and equal numbers on both sides mean that the two have
 * reckoned alike.
 */
using engine.core.rules.park;
using larkmoor.businesslogic.firclicker.controllers;
using larkmoor.server;
using larkmoor.world.useractions;

namespace larkmoor.tests;

/// <summary>Whoever rests his finger on a house of the winter park works at it, on and on.</summary>
public sealed class ParkWorkTests
{
    private const string HOUSE = "park_cocoa_house_2";
    /// <summary>
    /// So large that within the minute neither the strokes still needed nor the staffs in hand run
    /// out.
    /// </summary>
    private const int ENDLESS = 100_000_000;

    /// <summary>All that waits for the line is one command, whatever has come together in it. The ring may hang over the air in a scaffold.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AMinuteLosesNoStrokeAndSendsLittle(bool isSolid)
    {
        using var server = new PlayedServer();
        // Look hands back what the lambda returns, here the id by which the same house is found in
        // the game later on; the changes before it stay in the server's farm.
        int id = server.Look(turn =>
        {
            turn.Farm.Location = Conditions.CHRISTMAS_PARK;
            turn.Item(HOUSE).needChops = ENDLESS;
            // It can't grow any further: each new level is told at once.
            (turn.Farm.Purse["fir_exp"], turn.Farm.Part("park")[ParkState.INFO_LOCATION_LEVEL]) = (ENDLESS, 100);
            turn.Give(turn.Item("santa_staff"), ENDLESS);
            return turn.Farm.Map.All.First(it => it.Item.itemName == HOUSE).Id;
        });
        using var farm = new PlayedFarm(server);
        // The server's item got this ceiling above, and the game looks up its own meta by name.
        // With the ordinary number the house could be finished in the middle of the minute.
        ObjectManager.getMetaByName(HOUSE)!.needChops = ENDLESS;
        var house = (ClickerObject)farm.Farm.World.objects.getById(id)!;
        long hands = FirClickerManager.instance.santaStaff;
        // Counted before the first stroke, so that the commands of loading the farm don't weigh on
        // the limit below.
        int heard = server.Heard.Count;

        (farm.Farm.Input.Over, farm.Farm.Input.Held) = (isSolid ? house : null, true);
        ((LarkmoorWorldUserActionManager)farm.Farm.World.actionManager).setClickerObjectAction(house, "santa_staff");
        farm.Run(60, .05f);
        // The finger goes up before the last second and before settling: strokes that still wait
        // for the line have to be sent, and no new ones may come, before both sides are compared.
        farm.Farm.Input.Held = false;
        farm.Run(1);
        farm.Settle();

        Assert.Empty(server.Complaints);
        Assert.InRange(house.madeChops, 10_000, ENDLESS); // faster and faster
        // Each stroke costs one staff, so what is missing from the hands must be just what the
        // house has received.
        Assert.Equal(hands - house.madeChops, FirClickerManager.instance.santaStaff);
        // The server keeps the strokes in Extra, the game in madeChops.
        Assert.Equal((house.madeChops, FirClickerManager.instance.santaStaff), server.Look(turn => (turn.Farm.Map.Find(id)!.Extra, new PlayersPark(turn).santaStaff)));
        // With at least 10,000 strokes in at most 20 commands, one command carries 500 strokes or
        // more on average. The lower bound of 1 rules out that nothing was sent.
        Assert.InRange(server.Heard.Count - heard, 1, 20);
    }

    /// <summary>Nobody has rolled what is in a frozen chest before it is opened.</summary>
    [Fact]
    public void ChestsHoldTheSameForBothSides()
    {
        using var server = new PlayedServer();
        server.Change(turn =>
        {
            turn.Farm.Location = Conditions.CHRISTMAS_PARK;
            turn.Give(turn.Item("christmas_key"), 9);
            // Nine chests in a row from x = 95 to 95 + 3 * 8 = 119, and nine keys for them.
            for (int i = 0; i < 9; i++) turn.Lay(turn.Item("frozen_chest"), turn.Farm.Location, new(95 + (3 * i), 70));
        });
        using var farm = new PlayedFarm(server);
        string[] goods = ["fir_timber", "fir_lights", "fir_big_gift_box"];
        // The array fixes the list before the first chest is opened, since opening may change what
        // stands on the farm while the loop goes on.
        foreach (var chest in farm.Standing<FirClickerChest>().ToArray())
        {
            chest.pickObject();
            farm.Run(5);
            farm.Settle();
            Assert.Empty(server.Complaints);
            // Both sides are turned into texts of quantity and name, with the staffs last, so a
            // failure names the good that differs. Comparing after each chest shows which one
            // brought the difference.
            Assert.Equal(
                server.Look(turn => goods.Select(good => $"{turn.stored(turn.Item(good))} {good}").Append($"{new PlayersPark(turn).santaStaff}").ToArray()),
                goods.Select(good => $"{farm.Game.storageManager.getItemQuantity(ObjectManager.getMetaByName(good)!.id)} {good}").Append($"{FirClickerManager.instance.santaStaff}"));
        }
    }

    /// <summary>The workshop takes and gives the same on both sides, and begins nothing that only a higher level opens.</summary>
    [Fact]
    public void TheWorkshopMakesWhatIsOpen()
    {
        const int LEVEL = 24;
        using var server = new PlayedServer();
        server.Change(turn =>
        {
            turn.Farm.Location = Conditions.CHRISTMAS_PARK;
            (turn.Farm.Purse["level"], turn.Farm.Purse["gold"]) = (LEVEL, 10_000);
            foreach (string good in new[] { "fir_timber", "fir_lights", "fir_ribbon", "snowball", "fir_candy" }) turn.Give(turn.Item(good), 3000);
            turn.Lay(turn.Item("fir_open_sign_shop_red_roof"), turn.Farm.Location, new(95, 70));
        });
        using var farm = new PlayedFarm(server);
        var workshop = farm.Standing<FirClickerFactoryBase>().First();
        ItemMeta[] all = [.. workshop.meta.craftItems.Select(name => ObjectManager.getMetaByName(name.asText())!)];
        foreach (var decor in all)
        {
            // Tried for each piece, also for those above level 24. The server must not complain
            // about these either, so the refusal has to come before anything is sent.
            workshop.startCreateProduct(decor, [new DropParams()]);
            farm.Settle();
            if (workshop.items.Count == 0) continue;
            // Finishing at once and collecting empties the queue again. The next round relies on
            // that: it takes an empty queue as a sign that nothing was begun.
            workshop.speedUpByPremium(workshop.items[0]);
            farm.Settle();
            workshop.collectProduct(workshop.items[0], null);
            farm.Settle();
        }
        Assert.True(server.Complaints.Count == 0, string.Join('\n', server.Complaints));
        string[] open = [.. all.Where(decor => decor.requiredLevel <= LEVEL).Select(decor => decor.itemName)];
        // At least one piece is open and at least one is shut. Otherwise the two comparisons below
        // could pass without telling the two kinds apart.
        Assert.InRange(open.Length, 1, all.Length - 1);
        // A piece that was made leaves an unlock named after it with "_made". Both lists are
        // filtered from the same array, so their order agrees as well.
        Assert.Equal(open, all.Select(decor => decor.itemName).Where(name => GameContext.gameManager.unlocksManager.hasUnlock(ObjectManager.getMetaByName(name + "_made")!.id)));
        Assert.Equal(open, server.Look(turn => all.Select(decor => decor.itemName).Where(name => turn.isUnlocked(turn.Item(name + "_made").id)).ToArray()));
    }

    /// <summary>What was under way in a house goes on in the next one, however many rise at once.</summary>
    [Fact]
    public void EachHouseThatRisesKeepsItsTime()
    {
        using var server = new PlayedServer();
        int[] ids = server.Look(turn =>
        {
            (turn.Farm.Location, turn.Farm.Purse["level"]) = (Conditions.CHRISTMAS_PARK, 30);
            var house = turn.Item(HOUSE);
            turn.Give(turn.Item("fir_lights"), 100);
            // One house already stands in the park and a second is laid beside it, so that two can
            // rise in the same test.
            MapObject[] houses = [turn.Farm.Map.All.First(it => it.Item == house), turn.Lay(house, turn.Farm.Location, new(95, 70))];
            // As many strokes as the house needs: it is ready to be completed as soon as the farm
            // is loaded.
            foreach (var it in houses) it.Extra = house.needChops;
            return houses.Select(it => it.Id).ToArray();
        });
        using var farm = new PlayedFarm(server);
        var next = ids.Select(id => (ClickerObject)farm.Farm.World.objects.getById(id)!).Select(house =>
        {
            (int x, int y) = ((int)house.x, (int)house.y);
            house.completeBuild();
            farm.Settle();
            // The successor is known by its place alone, as the old object isn't followed any
            // further. Single fails if nothing stands there or if two houses share the spot.
            return farm.Standing<ClickerObject>().Single(it => ((int)it.x, (int)it.y) == (x, y));
        }).ToArray();
        farm.Wait(TimeSpan.FromHours(2));
        farm.Settle();
        Assert.Equal([true, true], next.Select(house => house.isWaiting));
        Assert.Empty(server.Complaints);
    }
}
