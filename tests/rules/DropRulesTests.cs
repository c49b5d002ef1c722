/*
 * Checks how drop tables become rewards and costs, and the limits and requirements that rest on
 * them. The constructor fills a stub farm with items, and a test then sets counts, unlocks or
 * belongings on it before it asks the rules. Negative quantities are costs and positive ones are
 * gains. The farm's dice count their rolls, and the tests check that number too, because an entry
 * that uses up a roll shifts whatever is rolled after it. The test runner makes a new instance for
 * each case, so changes to the farm don't carry over.
 */
namespace larkmoor.tests;

public class DropRulesTests
{
    private readonly FarmStub _farm = new();

    public DropRulesTests()
    {
        _farm.add("""{"id":1,"itemName":"coins","itemType":"reward"}""");
        _farm.add("""{"id":2,"itemName":"level","itemType":"reward"}""");
        _farm.add("""{"id":3,"itemName":"wood","itemType":"inventory","canBeGotAtLocations":"1,2"}""");
        _farm.add("""{"id":4,"itemName":"ax","itemType":"unlock"}""");
        _farm.add("""{"id":5,"itemName":"bed","itemType":"field"}""");
        _farm.add("""{"id":6,"itemName":"random_present","itemType":"reward"}""");
        _farm.add("""{"id":7,"itemName":"wheat","isPlantProduct":true,"isRandomGift":true,"availableOnLocations":"all"}""");
    }

    /// <summary>The rolls that the shared dice give from their start, for a look at what an entry used up.</summary>
    private string draw(string drops, long multiplier = 1, string key = "pick", bool includeRandom = true)
    {
        var root = Json.parse($$"""{"{{key}}":{{drops}}}""");
        // The difference of the counter is written behind the slash, so "coins:1 /1" means one
        // reward and one roll.
        int before = _farm.dice.counter;
        var rewards = new DropRules<Reward>(_farm, item => new Reward(item))
            .collect(new DropRequest(root, "pick") { producer = _farm.item("bed"), multiplier = multiplier, includeRandom = includeRandom });
        string text = string.Join(' ', rewards.Select(reward => $"{reward.item.itemName}:{reward.requiredQuantity}"));
        return $"{text} /{_farm.dice.counter - before}";
    }

    /// <summary>
    /// Costs of one item are added up, -2 and -3 to -5, but gains stay apart. Conditions come
    /// before the dice: a row that needs level 2 uses no roll. Wood can't be got here, so its gain
    /// is dropped after its roll was used, while its cost of -4 stays. An unknown item uses none. A
    /// present of 2.5 becomes three, with a roll for each.
    /// </summary>
    [Theory]
    [InlineData("""[{"items":[{"coins":{}},{"ax":{"min_value":2,"max_value":3}}]}]""", "coins:1 ax:1 /0")]
    [InlineData("""[{"roll":1,"items":[{"coins":{"max_value":1}},{"ax":{"min_value":2}}]}]""", "coins:1 /1")]
    [InlineData("""[{"items":[{"coins":{"min_quantity":-2}}]},{"items":[{"coins":{"min_quantity":-3}}]}]""", "coins:-5 /0")]
    [InlineData("""[{"items":[{"coins":{"min_quantity":2}}]},{"items":[{"coins":{"min_quantity":3}}]}]""", "coins:2 coins:3 /0")]
    [InlineData("""[{"items":[{"coins":{"min_quantity":10,"inc_percent_by_count":10}}]}]""", "coins:13 /0")]
    [InlineData("""[{"items":[{"wood":{"min_quantity":1,"max_quantity":4}},{"wood":{"min_quantity":-4}}]}]""", "wood:-4 /1")]
    [InlineData("""[{"items":[{"nothing":{"min_quantity":1,"max_quantity":4}}]}]""", " /0")]
    [InlineData("""[{"items":[{"coins":{"unlocker":"ax"}}]}]""", " /0")]
    [InlineData("""[{"need_user_level":2,"roll":5,"items":[{"coins":{}}]}]""", " /0")]
    [InlineData("""[{"need_active_quest":[8,9],"items":[{"coins":{}}]}]""", "coins:1 /0")]
    [InlineData("""[{"need_active_event":["fair"],"items":[{"coins":{}}]}]""", "coins:1 /0")]
    [InlineData("""[{"need_active_event":["fair"],"required_for_buildings":["mill"],"items":[{"coins":{}}]}]""", " /0")]
    [InlineData("""[{"disabled_on_locations":"0,3","items":[{"coins":{}}]}]""", " /0")]
    [InlineData("""[{"items":[{"random_present":{"min_quantity":2.5,"products_filter_flags":"is_food,is_plant_product"}}]}]""", "wheat:1 wheat:1 wheat:1 /3")]
    public void DrawsWhatTheTableSays(string drops, string expected)
    {
        // Five is the id of the bed, which is the producer. Three of them at 10 percent each turn
        // 10 coins into 13.
        _farm.counts["5"] = 3;
        // One active quest out of the list is enough, so 9 satisfies [8,9].
        _farm.active.UnionWith(["unlock:4", "quest:9"]);
        _farm.allProductItems = [7];
        Assert.Equal(expected, draw(drops));
    }

    /// <summary>
    /// Without chance the lower bound of a range is taken, so -2 to 4 shows as -2, and presents and
    /// rows with a roll are left out.
    /// </summary>
    [Fact]
    public void LookingAtAPriceRollsNothing()
    {
        _farm.allProductItems = [7];
        Assert.Equal("coins:-2 /0", draw(
            """[{"items":[{"coins":{"min_quantity":-2,"max_quantity":4}},{"random_present":{}}]},{"roll":3,"items":[{"ax":{}}]}]""", includeRandom: false));
    }

    /// <summary>
    /// The coins come three times, 2 * 3 = 6, but the level rises by one only.
    /// </summary>
    [Fact]
    public void TheLevelIsNotMultiplied() =>
        Assert.Equal("coins:6 level:1 /0", draw("""[{"items":[{"coins":{"min_quantity":2},"level":{}}]}]""", 3));

    /// <summary>
    /// A list for the season goes before one for the count, and the one with the suffix before the
    /// plain one. Otherwise the highest number not above the count wins: 12 gives since_10, 5 gives
    /// since_3. A season without a list falls back to the count, and a key like create_since_x,
    /// which has no number, must do no harm.
    /// </summary>
    [Theory]
    [InlineData("", 1, "create")]
    [InlineData("", 3, "create_since_3")]
    [InlineData("", 12, "create_since_10")]
    [InlineData("winter", 1, "create_winter_AN_")]
    [InlineData("winter", 5, "create_winter_AN_")]
    [InlineData("spring", 5, "create_since_3")]
    public void TheMostSpecificListCounts(string season, int instances, string expected)
    {
        var root = Json.parse("""{"create":[],"create_since_10":[],"create_since_3":[],"create_winter":[],"create_winter_AN_":[],"create_since_x":[]}""");
        Assert.Equal(expected, DropKeys.resolve(root, "create", instances, season, "_AN_"));
    }

    /// <summary>
    /// Two placed of two allowed is no error in itself. The one being made brings the count to 3,
    /// and the error names both the limit of 2 and the 3.
    /// </summary>
    [Theory]
    [InlineData(2, 0, "")]
    [InlineData(2, 1, "3:2/3")]
    public void ALimitCountsTheOneBeingMade(int placed, int creating, string expected)
    {
        var barn = _farm.add("""{"id":20,"itemName":"barn","limited":2,"itemType":"field"}""");
        _farm.counts["20"] = placed;
        _farm.creating["barn"] = creating;
        Assert.Equal(expected, string.Join(' ', Limits.onCreate(_farm, barn).Select(error => $"{error.code}:{error.required}/{error.current}")));
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(9, 3, 5)]
    [InlineData(10, 5, 7)]
    [InlineData(25, 7, 0)]
    public void TheLimitOfAKindGrowsWithTheLevel(int level, int limit, int next)
    {
        var goat = new ItemRecord(Json.parse("""{"superClass":"animal_base","objectTypeLimit":{"name":"animal","count":["1,2","10,4","20,6"]}}"""));
        _farm.level = level;
        // One of these adds 1 to the limit at any step of the list: at level 9 it is 2 + 1 = 3,
        // and the next is 4 + 1 = 5.
        _farm.counts["animals_limit_union_buff"] = 1;
        Assert.Equal(limit, Limits.typeLimit(_farm, goat));
        // At level 0 the next limit isn't asked for; the 0 in that row is only a filler. At level
        // 25 the 0 means that no further step exists.
        Assert.Equal(next, level == 0 ? 0 : Limits.nextTypeLimit(_farm, goat)?.count ?? 0);
    }

    [Fact]
    public void WhatIsShortIsSaid()
    {
        _farm.owned["coins"] = 7;
        var root = Json.parse("""{"create":[{"items":[{"coins":{"min_quantity":-12,"unlocker":"ax"}},{"wood":{"min_quantity":-1}}]}]}""");
        var drops = new DropRules<Reward>(_farm, item => new Reward(item));
        var request = new DropRequest(root, "create") { producer = _farm.item("bed") };

        // Costs are reported as positive amounts, with what the farm owns beside them. The error
        // that carries an unlocker is also handed out by itself, as the very same object.
        var all = Requirements<Reward>.of(_farm, drops, request);
        Assert.Equal([(12L, 7L, "ax"), (1L, 0L, null)], all.errors.Select(error => (error.required, error.current, error.unlockerName)));
        Assert.Same(all.errors[0], all.unlocker);

        // The coins come first and have an unlocker, so the check stops there and the missing wood
        // isn't reported.
        Assert.Single(Requirements<Reward>.of(_farm, drops, request, stopAtUnlocker: true).errors);
        // Owning exactly the cost is enough.
        _farm.owned["coins"] = 12;
        _farm.owned["wood"] = 1;
        Assert.Empty(Requirements<Reward>.of(_farm, drops, request).errors);
    }

    /// <summary>
    /// A fraction never vanishes: 0.2 becomes 1 and -0.5 becomes -1, but a true zero stays zero.
    /// Larger amounts are rounded after multiplying: 3 * 1.5 = 4.5 gives 5, and 2.3 * 1.5 = 3.45
    /// gives 3.
    /// </summary>
    [Theory]
    [InlineData("coins", -0.5f, 1, -1)]
    [InlineData("coins", 0.2f, 1, 1)]
    [InlineData("coins", 3, 1.5f, 5)]
    [InlineData("wood", 2.3f, 1.5f, 3)]
    [InlineData("exp", 0, 2, 0)]
    public void QuantitiesBecomeWhole(string item, float quantity, float multiplier, int expected) =>
        Assert.Equal(expected, Quantities.toApply(item, quantity, multiplier, multiplier));
}
