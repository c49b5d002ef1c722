/*
 * Checks how beds, animals, trees, decor and wild objects pass from state to state. FarmCycle.of
 * picks the cycle that fits an item; pick, tick and speedUp then return an Outcome, or null when
 * the command doesn't apply. The helper text writes an outcome as one line, with the lists to
 * collect in their order, so that a row of data can hold the whole expectation. Further tests
 * cover what an object promises to bring, how chops are split, and what replaces an object.
 */
using engine.core.rules.cycle;

namespace larkmoor.tests;

public class FarmCycleTests
{
    private readonly FarmStub _farm = new();

    public FarmCycleTests()
    {
        _farm.add("""{"id":1,"itemName":"energy","itemType":"reward"}""");
        _farm.add("""{"id":2,"itemName":"gold","itemType":"reward"}""");
        // The bed has no times of its own. They come from the crop, whose id the bed keeps as its
        // extra number.
        _farm.add("""{"id":10,"itemName":"bed","superClass":"garden_bed_base"}""");
        _farm.add("""{"id":11,"itemName":"wheat","isSeed":true,"objectStates":[{"stage_length":"90s","drop":{"speed_up_by_speed_mixture":[]}}]}""");
        _farm.add("""{"id":12,"itemName":"goat","superClass":"animal_base","needFeeds":2,"objectStates":[{},{"stage_length":"1m","drop":{"speed_up_by_gold":[{"items":[{"gold":{"min_quantity":-2}}]}]}}]}""");
        _farm.add("""{"id":13,"itemName":"kid","superClass":"animal_base","needFeeds":2,"isChild":true,"objectStates":[{},{"stage_length":"1m"}]}""");
        _farm.add("""{"id":14,"itemName":"pear","superClass":"fruit_tree_base","harvests":2,"objectStates":[{"drop":{"speed_up_by_speed_item1":[]}},{},{"stage_length":"1h"}]}""");
        _farm.add("""{"id":15,"itemName":"fountain","superClass":"pick_decor_base","objectStates":[{},{"stage_length":"1d"}]}""");
        _farm.add("""{"id":16,"itemName":"oak","superClass":"wild_object_base","needChops":20}""");
        // Chopping is limited by this as well: 99 chops asked for become 15.
        _farm.owned["energy"] = 15;
    }

    /// <summary>Each row: object, state, its number, seconds left (or -1), command, and what comes of it.</summary>
    [Theory]
    [InlineData("bed", 0, 0, -1, "pick 11", "1 11 90000: pick/wheat/0 create//0")]
    [InlineData("bed", 0, 0, -1, "pick 12", "skipped")]
    [InlineData("bed", 0, 0, -1, "pick 0", "skipped")]
    [InlineData("bed", 2, 11, -1, "pick 11", "skipped")]
    [InlineData("bed", 1, 11, 5, "pick 0", "skipped")]
    [InlineData("bed", 2, 11, -1, "pick 0", "0 0 0: pick/wheat/1")]
    [InlineData("bed", 2, 99, -1, "pick 0", "0 0 0:")] // its crop is no longer in the content
    [InlineData("bed", 3, 0, -1, "pick 0", "0 0 0: pick/bed/3")]
    [InlineData("bed", 1, 11, 0, "tick", "2 11 0:")]
    [InlineData("bed", 1, 11, 600, "speed_up_by_gold", "2 11 0 price 3: speed_up_by_gold/wheat/0*3")]
    [InlineData("bed", 1, 11, 600, "speed_up_by_speed_mixture", "2 11 0: speed_up_by_speed_mixture/wheat/0")]
    [InlineData("bed", 2, 11, -1, "speed_up_by_gold", "skipped")]
    [InlineData("goat", 0, 0, -1, "pick 0", "1 0 60000: pick/goat/0")]
    [InlineData("goat", 1, 0, 9, "pick 0", "skipped")]
    [InlineData("goat", 1, 0, 0, "tick", "2 0 0:")]
    [InlineData("goat", 2, 0, -1, "pick 0", "0 1 0: pick/goat/2")]
    [InlineData("goat", 2, 1, -1, "pick 0", "0 2 0 gone: pick/goat/2")]
    [InlineData("goat", 0, 2, -1, "pick 0", "skipped")]
    [InlineData("goat", 1, 0, 40, "speed_up_by_gold", "2 0 0 price 4: speed_up_by_gold/goat/1*2")]
    [InlineData("kid", 0, 0, -1, "pick 0", "1 1 60000: pick/kid/0")]
    [InlineData("kid", 1, 1, 0, "tick", "0 1 0:")]
    [InlineData("kid", 1, 2, 0, "tick", "0 2 0 gone:")]
    [InlineData("pear", -1, 0, -1, "speed_up_by_speed_item1", "0 0 0: speed_up_by_speed_item1/pear/0")]
    [InlineData("pear", 2, 0, 60, "speed_up_by_speed_item1", "skipped")]
    [InlineData("pear", 0, 0, 0, "tick", "1 0 0:")]
    [InlineData("pear", 1, 0, -1, "pick 0", "2 0 3600000: pick/pear/1")]
    [InlineData("pear", 2, 0, 0, "tick", "3 0 0:")]
    [InlineData("pear", 3, 0, -1, "pick 0", "1 1 0: pick/pear/3")]
    [InlineData("pear", 3, 1, -1, "pick 0", "4 2 0: pick/pear/3")]
    [InlineData("pear", 4, 2, -1, "pick 0", "4 2 0 gone: pick/pear/4")]
    [InlineData("fountain", 0, 0, -1, "pick 0", "1 0 86400000: pick/fountain/0")]
    [InlineData("fountain", 1, 0, 9, "pick 0", "skipped")]
    [InlineData("oak", 1, 0, -1, "pick 3", "1 3 0: pick/oak/0x3")]
    [InlineData("oak", 1, 0, -1, "pick 99", "1 15 0: pick/oak/0x15")]
    [InlineData("oak", 1, 19, -1, "pick 9", "1 20 0 gone: pick/oak/0x1 remove_on_pick/oak/0")]
    [InlineData("oak", 1, 20, -1, "pick 1", "skipped")]
    [InlineData("oak", 0, 0, 9, "pick 1", "skipped")]
    public void ThingsTakeTheirTurns(string name, int state, int extra, int secondsLeft, string command, string expected)
    {
        // A time of 0 means that it is just over, which is what tick waits for; a negative one
        // becomes null, for no time running. The extra number depends on the kind: the crop in a
        // bed, feeds for an animal, harvests for a tree, chops for an oak.
        var it = new FarmObject(_farm.item(name)!, state, extra, secondsLeft < 0 ? null : secondsLeft);
        string[] words = command.Split(' ');
        int number = words.Length > 1 ? int.Parse(words[1]) : 0;
        var cycle = FarmCycle.of(it.item)!;
        // Gold is priced by the time left. For the bed 600 seconds cost 3, and its list is taken
        // three times; for the goat 40 seconds make 2, which its own list at 2 gold each turns
        // into 4. A goat counts its feeds when its product is taken, a kid when it is fed. An oak
        // with 19 of 20 chops takes only one more, and then its removal list follows.
        Assert.Equal(expected, text(words[0] switch
        {
            "pick" => cycle.pick(_farm, it, new FarmCommand("pick", plantId: number, chops: number)),
            "tick" => cycle.tick(_farm, it),
            _ => cycle.speedUp(_farm, it, new FarmCommand(words[0])),
        }));
    }

    /// <summary>What orders may count on: minutes until it can be taken, how many, and the minutes from one time to the next.</summary>
    [Theory]
    [InlineData("cow", 0, 0, 30, "milk 2 60 60")] // it has to be fed first
    [InlineData("cow", 1, 0, 30, "milk 2 30 60")]
    [InlineData("kid", 1, 0, 30, "")]
    [InlineData("oak", 1, 0, 0, "")]
    [InlineData("bed", 1, 17, 5, "milk_thistle 3 5 0")]
    [InlineData("bed", 0, 0, 0, "")]
    public void ThingsSayWhatTheyBring(string name, int state, int extra, int minutesLeft, string expected)
    {
        _farm.add("""{"id":17,"itemName":"milk_thistle","isSeed":true,"objectStates":[{},{"drop":{"pick":[{"items":[{"milk_thistle":{"min_quantity":3}}]}]}}]}""");
        _farm.add("""{"id":18,"itemName":"cow","superClass":"animal_base","shopProduct":"milk","objectStates":[{},{"stage_length":"1h"},{"drop":{"pick":[{"items":[{"milk":{"min_quantity":2}}]}]}}]}""");
        // An object in state 0 gets no running time, so the minutes in the row are ignored there.
        // The unfed cow therefore waits a full hour, the length of its stage.
        var it = new FarmObject(_farm.item(name)!, state, extra, state == 0 ? null : minutesLeft * 60);
        // Wait and round are in milliseconds. The round is 0 for a bed, which has to be sown
        // again, and a kid or an oak promises nothing, which is written as an empty string.
        Assert.Equal(expected, FarmCycle.of(it.item)!.brings(_farm, it) is { } yield ? $"{yield.product} {yield.count} {yield.wait / 60_000} {yield.round / 60_000}" : "");
    }

    [Fact]
    public void AwayFromHomeChopsCountInCombos()
    {
        _farm.locationId = 3;
        _farm.gameSettings = Json.parse("""{"combo_settings":{"allowed_combinations":[5,3,1],"pick":{"5":"pick_x5","3":"pick_x3","1":"pick"}}}""");
        // The largest combination is used as often as it fits: 12 is 5 + 5, 3 no longer fits, and
        // the remaining 2 are single chops.
        Assert.Equal([("pick_x5", 2), ("pick", 2)], WildCycle.split(_farm, 12));
        // With the single chop taken off the list, nothing fits the remaining 2, and they are left
        // out of the result.
        _farm.gameSettings["combo_settings"]["allowed_combinations"].removeAt(2);
        Assert.Equal([("pick_x5", 2)], WildCycle.split(_farm, 12));
    }

    /// <summary>
    /// The ranges belong to the names in order and include both ends, so 50 falls to b. A roll
    /// between two ranges, such as 15, brings nothing. A single name is taken whatever its range
    /// says.
    /// </summary>
    [Theory]
    [InlineData("a", 0, "a")]
    [InlineData("a,b:0-49,50-100", 50, "b")]
    [InlineData("a,b:0-10,20-30", 15, "")]
    [InlineData("a:0-1", 99, "a")]
    [InlineData("", 0, "")]
    public void WhatFollowsIsRolled(string produceBuild, int rolled, string expected)
    {
        _farm.add("""{"id":30,"itemName":"a"}""");
        _farm.add("""{"id":31,"itemName":"b"}""");
        // Turns the dice forward until their next roll is the wanted number, so the rule meets it
        // by itself. It must ask with the same values as the farm's dice. Without a comma there is
        // no choice to roll for, and the search is skipped.
        while (SharedRoll.value("1000", "salt-for-the-test", _farm.dice.counter, 0, 100) != rolled && produceBuild.Contains(','))
            _farm.dice.counter++;
        Assert.Equal(expected, Replacement.roll(_farm, new ItemRecord { produceBuild = produceBuild })?.itemName ?? "");
    }

    private static string text(Outcome? outcome)
    {
        if (outcome == null)
            return "skipped";
        string head = $"{outcome.state} {outcome.extra} {outcome.time}"
            + (outcome.isGone ? " gone" : "")
            + (outcome.price > 0 ? $" price {outcome.price}" : "") + ":";
        // The lists to collect afterwards are written behind the others, so their order is checked
        // too. A multiplier appears only when it isn't 1, and the chops only for a pick that had
        // some.
        return outcome.collect.Concat(outcome.collectAfter).Aggregate(head, (line, list) => line
            + $" {list.key}/{list.producer?.itemName}/{list.state}"
            + (list.multiplier != 1 ? $"*{list.multiplier}" : "")
            + (list.key == "pick" && outcome.chops > 0 ? $"x{list.times}" : ""));
    }
}
