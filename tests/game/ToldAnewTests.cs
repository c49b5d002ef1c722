using larkmoor.businesslogic.groupgiftmanager.controllers;
using larkmoor.managers;
using larkmoor.server;
using larkmoor.world.useractions;

namespace larkmoor.tests;

/// <summary>When the two sides have come apart, the server tells everything anew. What the player sees is then what it has, also where fog lies.</summary>
public sealed class ToldAnewTests
{
    private const int LOST = 12;

    [Fact]
    public void EveryIslandIsAsItWasBefore()
    {
        using var server = new PlayedServer();
        using var farm = new PlayedFarm(server);
        foreach (var island in IslandLand.all.Where(island => GameContext.dynamicConfig.gameSettings["lands"].has($"{island.id}")))
        {
            server.Change(turn => turn.Farm.Location = island.id);
            farm.Reload();
            farm.Settle();
            var before = Seen(farm);

            // He has cleared them here, and what lay behind has come out of the fog.
            var standing = farm.Farm.World.objects.objects.Values.Where(obj => obj.fogItem != null).OrderBy(obj => obj.objectDBID).ToArray();
            for (int i = 0; i < LOST; i++) farm.Farm.World.removeObject(standing[i * standing.Length / LOST], withAnimation: false);
            Assert.NotEqual(before, Seen(farm));

            server.Change(turn => turn.Farm.Rolls += 7);
            farm.Game.places.changeUserCombo("3");
            farm.Settle();
            var after = Seen(farm);
            Assert.True(before.SequenceEqual(after), $"{island.name}: gone {string.Join(' ', before.Except(after).Take(9))}, too much {string.Join(' ', after.Except(before).Take(9))}");
        }
    }

    /// <summary>What he bought elsewhere may have the number that something else has here.</summary>
    [Theory]
    [InlineData("sell")]
    [InlineData("add_item_to_shed")]
    public void NothingElseIsSoldThanWhatHeSees(string command)
    {
        using var server = new PlayedServer();
        int id = server.Look(turn => turn.Lay(turn.Item("flower_pot_1"), 0, new(60, 60)).Id);
        using var farm = new PlayedFarm(server);
        server.Change(turn =>
        {
            turn.Farm.Map.Remove(turn.Farm.Map.Find(id)!);
            turn.Farm.Map.Add(new() { Id = id, Item = turn.Item("great_boots"), X = 60, Y = 60 });
        });
        RandomPlayer.Order(command, farm.Farm.World.objects.getById(id)!);
        farm.Settle();
        Assert.Equal("great_boots", server.Look(turn => turn.Farm.Map.Find(id)?.Item.itemName));
        Assert.Equal("great_boots", farm.Farm.World.objects.getById(id)?.itemName);
    }

    /// <summary>He played on the train and closed the laptop. Before he opened it again he built at home, with another program, where he had built on the way.</summary>
    [Fact]
    public void WhatCantStandThereAnyMoreCostsNothingElseOfTheTrip()
    {
        const string POT = "flower_pot_1", BOOTS = "great_boots";
        using var server = new PlayedServer();
        var places = server.Look(turn => Enumerable.Range(0, 100).Select(i => (x: i % 10 * 10, y: i / 10 * 10)).Where(place => turn.CanPlace(turn.Item(BOOTS), place.x, place.y)).Take(4).ToArray());
        using (var farm = new PlayedFarm(server))
        {
            farm.Settle();
            farm.Farm.Network!.OnSent = _ => { };
            build(farm, places[..2]);
            farm.Processor.flush(); // these have set out when the program ends, and the others haven't
            farm.Run(1);
            build(farm, places[2..]);
        }
        server.Change(turn =>
        {
            foreach (var (x, y) in new[] { places[0], places[2] }) turn.Lay(turn.Item(BOOTS), 0, new(x, y));
        });
        server.Differs = true;
        using var again = new PlayedFarm(server);
        again.Settle();
        Assert.Equal((false, ""), (again.IsOver, string.Join('\n', server.Complaints)));
        foreach (string name in new[] { POT, BOOTS }) Assert.Equal((2, 2), (server.Look(turn => turn.placedByName(name)), again.Standing<ObjectBase>().Count(obj => obj.itemName == name)));

        static void build(PlayedFarm farm, (int x, int y)[] places)
        {
            foreach (var (x, y) in places)
            {
                var ghost = ObjectManager.createNewObjectBase(ObjectManager.getMetaByName(POT)!.id);
                ghost.loadPosition(0, x, y, 0, 1);
                var copy = ObjectCopies.makeOf(ghost);
                farm.Farm.World.addGhostObject(copy);
                ObjectCopies.enqueue("create", copy);
            }
            farm.Run(1);
        }
    }

    /// <summary>On somebody else's server. What grows is ripe by the clock here, and would come so much later.</summary>
    [Fact]
    public void AClockThatIsPutRightTakesNoTimeFromHim()
    {
        using var server = new PlayedServer();
        using var farm = new PlayedFarm(server);
        farm.Settle();
        GameRoot.current.clock.moveBy(TimeSpan.FromHours(-1));
        farm.Game.places.changeUserCombo("3");
        farm.Settle();
        Assert.True(farm.IsOver);
    }

    /// <summary>The disk has spoilt his farm, and it goes back to a copy from before he built there.</summary>
    [Fact]
    public void WhereAHouseIsGoneItsSiteIsBack()
    {
        using var server = new PlayedServer();
        using var farm = new PlayedFarm(server);
        Assert.Equal((true, false), (stands("drawing_office_1"), stands("drawing_office_old")));
        server.Change(turn =>
        {
            turn.Farm.Map.Remove(turn.Farm.Map.All.First(thing => thing.Item.itemName == "drawing_office_1"));
            turn.Farm.Rolls += 7;
        });
        farm.Game.places.changeUserCombo("3");
        farm.Settle();
        Assert.Equal((false, true), (stands("drawing_office_1"), stands("drawing_office_old")));

        bool stands(string name) => farm.Standing<ObjectBase>().Any(obj => obj.itemName == name);
    }

    /// <summary>On a visit all count-downs of his own farm stand still, so nobody but the server can tell him.</summary>
    [Fact]
    public void AnOfferThatEndsWhileHeIsOutIsOverWhenHeComesHome()
    {
        using var server = new PlayedServer { Sells = true };
        using var farm = new PlayedFarm(server);
        var offer = farm.Game.appPromoOfferManager!;
        Assert.True(offer.isOfferActive);
        farm.CallOnSomebody(() => farm.Wait(TimeSpan.FromDays(60)));
        Assert.False(offer.isOfferActive);
    }

    /// <summary>He has taken it on another device. Here it is neither shown nor paid once more.</summary>
    [Fact]
    public void APresentThatIsGoneWhenHeComesHomeIsNotOffered()
    {
        using var server = new PlayedServer();
        using var farm = new PlayedFarm(server);
        server.Change(turn => turn.Farm.Part("group_present")["items"] = Json.parse("""[{ "name": "coins", "count": 5 }]"""));
        farm.Reload();
        farm.CallOnSomebody(() => server.Change(turn => turn.Farm.Part("group_present")["items"] = Json.array()));
        GameContext.windowsManager.closeAll();
        farm.Run(4);
        LarkmoorGroupLinkManager.instance.showRewardWindow();
        farm.Run(4);
        Assert.DoesNotContain(LarkmoorWindowProvider.VisitFriendBonusWindow, GameContext.windowsManager.openedOrOpeningWindowNames);
    }

    /// <summary>Everything that can be touched, and all open ground.</summary>
    private static SortedSet<string> Seen(PlayedFarm farm) =>
    [
        .. farm.Farm.World.objects.objects.Values.Where(obj => obj.objectDBID > 0).Select(obj => $"{obj.itemName}#{obj.objectDBID}"),
        .. farm.Farm.World.map.tiles!.Where(tile => tile.isActiveTileFog).Select(tile => $"{tile.x}:{tile.y}"),
    ];
}
