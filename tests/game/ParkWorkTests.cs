using engine.core.rules;
using engine.core.rules.park;
using larkmoor.businesslogic.firclicker.controllers;
using larkmoor.server;
using larkmoor.world.useractions;

namespace larkmoor.tests;

/// <summary>Whoever rests his finger on a house of the winter park works at it, on and on.</summary>
public sealed class ParkWorkTests
{
    private const string HOUSE = "park_cocoa_house_2", CHEST = "frozen_chest";
    private const int ENDLESS = 100_000_000;

    /// <summary>All that waits for the line is one command, whatever has come together in it.</summary>
    [Fact]
    public void AMinuteLosesNoStrokeAndSendsLittle()
    {
        using var server = new PlayedServer();
        int id = server.Look(turn =>
        {
            turn.Farm.Location = Conditions.CHRISTMAS_PARK;
            turn.Item(HOUSE).needChops = ENDLESS;
            // It can't grow any further: each new level is told at once.
            (turn.Farm.Purse["fir_exp"], turn.Farm.Part("park")[ParkState.INFO_LOCATION_LEVEL]) = (ENDLESS, 100);
            turn.Give(turn.Item("santa_staff"), ENDLESS);
            return turn.Farm.Map.All.First(it => it.Item.itemName == HOUSE).Id;
        });
        using var farm = new PlayedFarm(server, new(new Random(1), 0, server.Answer));
        ObjectManager.getMetaByName(HOUSE)!.needChops = ENDLESS;
        var house = (ClickerObject)farm.Farm.World.objects.getById(id)!;
        long hands = FirClickerManager.instance.santaStaff;
        int heard = server.Heard.Count;

        (farm.Farm.Input.Over, farm.Farm.Input.Held) = (house, true);
        ((LarkmoorWorldUserActionManager)farm.Farm.World.actionManager).setClickerObjectAction(house, "santa_staff");
        farm.Run(60, .05f);
        farm.Farm.Input.Held = false;
        farm.Run(1);
        farm.Settle();

        Assert.Empty(server.Complaints);
        Assert.InRange(house.madeChops, 10_000, ENDLESS); // faster and faster
        Assert.Equal(hands - house.madeChops, FirClickerManager.instance.santaStaff);
        Assert.Equal((house.madeChops, FirClickerManager.instance.santaStaff), server.Look(turn => (turn.Farm.Map.Find(id)!.Extra, new PlayersPark(turn).santaStaff)));
        Assert.InRange(server.Heard.Count - heard, 1, 20);
    }

    /// <summary>What a frozen chest gives is rolled twice, here and at the server.</summary>
    [Fact]
    public void ChestsGiveTheSameOnBothSides()
    {
        using var server = new PlayedServer();
        server.Look(turn =>
        {
            turn.Farm.Location = Conditions.CHRISTMAS_PARK;
            turn.Give(turn.Item("christmas_key"), 20);
            foreach (var it in turn.Farm.Map.All.Where(it => it.Item.itemName == CHEST).ToArray()) turn.Farm.Map.Remove(it);
            for (int i = 0; i < 8; i++) turn.Lay(turn.Item(CHEST), turn.Farm.Location, new(70 + (3 * i), 70));
            return 0;
        });
        using var farm = new PlayedFarm(server, new(new Random(1), 0, server.Answer));
        foreach (var chest in farm.All<FirClickerChest>().ToArray())
        {
            chest.pickObject();
            farm.Run(5);
        }
        farm.Settle();
        Assert.Empty(server.Complaints);
        string[] goods = ["fir_lights", "fir_timber", "fir_candy", "fir_big_gift_box", "santa_staff", "christmas_key"];
        Assert.Equal(server.Look(turn => goods.Select(name => $"{name} {Quantities.owned(turn, turn.Item(name))}").ToArray()),
            goods.Select(name => $"{name} {Quantities.owned(FarmFacts.instance, ObjectManager.getMetaByName(name)!)}"));
    }
}
