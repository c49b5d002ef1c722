using larkmoor.server;

namespace larkmoor.tests;

/// <summary>Who has played for long misses nothing that new players find.</summary>
public sealed class OldFarmTests() : OneFarm
{
    [Fact]
    public void AnOldFarmGetsTheRuinsOfANewOneWhereThereIsRoom()
    {
        var (x, y) = look(turn =>
        {
            var map = turn.Farm.Map;
            var ruin = map.All.First(it => it.Item.itemName == "sawmill_old");
            map.Remove(ruin);
            map.Remove(map.All.First(it => it.Item.itemName == "bandstand_old"));
            map.Add(new MapObject { Id = turn.Farm.NextObjectId(), Item = turn.Item("bandstand"), X = 1, Y = 60 }); // rebuilt long ago
            map.Add(new MapObject { Id = turn.Farm.NextObjectId(), Item = turn.Item("garden_bed"), X = ruin.X + 1, Y = ruin.Y + 1 });
            return (ruin.X, ruin.Y);
        });
        Return();
        Return();
        change(turn =>
        {
            var map = turn.Farm.Map;
            var ruin = map.All.Single(it => it.Item.itemName == "sawmill_old");
            Assert.DoesNotContain(map.All, it => it.Item.itemName == "bandstand_old");
            Assert.DoesNotContain(map.All, it => it != ruin && it.Location == 0 && it.Area.sharedTiles(ruin.Area) > 0);
            Assert.InRange(Math.Abs(ruin.X - x) + Math.Abs(ruin.Y - y), 1, 12);
        });
    }

    /// <summary>First beds that were bought on a phone once lay there.</summary>
    [Fact]
    public void NothingLiesUnderTheGround()
    {
        change(turn =>
        {
            var bed = turn.Farm.Map.All.First(it => it.Item.itemName == "garden_bed");
            bed.Z = -1;
            turn.Farm.Map.Touch(bed);
        });
        var opened = (Farm)_store.Load(_farm, Content.Share(TriedContent.Own));
        Assert.Equal(0, opened.Map.All.Min(it => it.Z));
    }

    /// <summary>Strips of film once lay in the barns, each where it was got.</summary>
    [Fact]
    public void WhatLayInBarnsAndIsCountedByNowIsNotLost()
    {
        change(turn => (turn.Store("storage", 0)["film_stub"], turn.Store("storage", 2)["film_stub"], turn.Store("storage", 2)["product_bread"]) = (1, 2, 4));
        Return();
        Return();
        Assert.Equal((3, 0, 4), look(turn => ((int)turn.Farm.Amount("film_stub"), turn.Store("storage", 2).getInt("film_stub"), turn.Store("storage", 2).getInt("product_bread"))));
    }

    /// <summary>Friends' parcels for the winter park once came to the farm.</summary>
    [Fact]
    public void WhatIsOfUseInTheParkOnlyLiesThere()
    {
        change(turn => (turn.Store("storage", 0)["fir_timber"], turn.Store("storage", 14)["fir_timber"], turn.Store("storage", 0)["wheat"]) = (3, 2, 4));
        Return();
        Return();
        Assert.Equal((0, 5, 4), look(turn => (turn.Store("storage", 0).getInt("fir_timber"), turn.Store("storage", 14).getInt("fir_timber"), turn.Store("storage", 0).getInt("wheat"))));
    }

    /// <summary>Decorations from contests once came nowhere. One of these three lies in a parcel that he hasn't opened.</summary>
    [Fact]
    public void WhatWasWonForTheLandComesOnce()
    {
        change(turn =>
        {
            turn.Farm.Part("rates")["paid"] = Json.parse("""{ "crop_week/21": { "gold": 6, "scarecrow": 1 }, "crop_week/22": { "scarecrow": 1 }, "crop_week/23": { "scarecrow": 1 } }""");
            turn.Farm.Part("compensations")["owed"] = Json.parse("""{ "000001": { "c_id": "000001", "lf": "-1", "mes": "prizesKeptForYou", "rew": [{ "item_name": "scarecrow", "quantity": 1 }] } }""");
        });
        long gold = amount("gold");
        Return();
        Return();
        Assert.Equal((2, gold), (look(turn => turn.Store("shed", 0).getInt("scarecrow")), amount("gold")));
        play("compensation_reward", ("compensation_id", "000001"));
        Assert.Equal(3, look(turn => turn.Store("shed", 0).getInt("scarecrow")));
    }

    /// <summary>The first levels of the winter park once took far less.</summary>
    [Fact]
    public void WhoHasALevelOfTheParkIsNoFurtherFromTheNextThanOthers()
    {
        look(turn =>
        {
            var park = new PlayersPark(turn) { locationLevel = 8 };
            park.Save();
            return turn.Farm.Purse["fir_exp"] = 260;
        });
        Return();
        Return();
        Assert.Equal(8, look(turn => new PlayersPark(turn).locationLevelForExp(turn.Farm.Amount("fir_exp"))));
    }

    /// <summary>There it could be neither seen nor opened, and still counted as one of two.</summary>
    [Fact]
    public void AFrozenChestBehindTheWorkshopMakesRoomForOthers()
    {
        change(turn =>
        {
            foreach (var (x, y) in new[] { (97, 98), (114, 99) }) turn.Lay(turn.Item("frozen_chest"), Conditions.CHRISTMAS_PARK, new(x, y));
        });
        Return();
        Assert.Equal([97], look(turn => turn.Farm.Map.All.Where(it => it.Item.itemName == "frozen_chest").Select(it => it.X).ToArray()));
    }

    private void Return() => play("get_user_data");
}
