/*
 * Checks the production line of a workshop: how it catches up after time has passed, what a recipe
 * permits, and when places or products reach their limits. The constructor puts two products and a
 * mill on a stub farm, and the recipes are found by the mill's name in their drop keys. Slot is a
 * bare place in the line, whose state CraftLine.run changes directly.
 */
using engine.core.rules.craft;

namespace larkmoor.tests;

public sealed class CraftLineTests
{
    private readonly FarmStub _farm = new();
    private readonly ItemRecord _mill;

    public CraftLineTests()
    {
        // Flour takes 100 seconds and yields 4 at a time with a limit of 10. The feed below takes
        // 50 seconds and turns both permissions round.
        _farm.add("""
            {"id":1,"itemName":"flour","itemType":"inventory","pseudoItem":true,"limited":10,"objectStates":[{"drop":{
              "craft_mill":[{"stage_length":"100s"}],"collect_mill":[{"items":[{"flour":{"min_quantity":4}}]}]}}]}
            """);
        _farm.add("""{"id":2,"itemName":"feed","objectStates":[{"drop":{"craft_mill":[{"stage_length":"50s","allow_speed_up_in_craft_state":false,"allow_remove_from_queue_in_craft_state":true}]}}]}""");
        _mill = _farm.add("""{"id":3,"itemName":"mill","minQueue":3,"maxImproves":12}""");
    }

    private sealed class Slot(ItemRecord product) : ICraftSlot
    {
        public Recipe recipe { get; } = new(product, "mill");
        public int times { get; set; } = 1;
        public long? deadline { get; set; }
        public bool isFinished { get; set; }

        /// <summary>
        /// Deadlines are kept in milliseconds and shown in seconds, so "150" is the moment at which
        /// the product is ready, not the time left.
        /// </summary>
        public override string ToString() => isFinished ? "done" : deadline == null ? "waits" : $"{deadline / 1000}";
    }

    /// <summary>The line as a row of products, and what became of it after so many seconds that nobody looked.</summary>
    [Theory]
    [InlineData("flour feed flour", 1, 0, "100 waits waits")]
    [InlineData("flour feed flour", 1, 149, "done 150 waits")]
    [InlineData("flour feed flour", 1, 160, "done done 250")]
    [InlineData("flour feed flour", 1, 9999, "done done done")]
    [InlineData("flour feed flour feed", 2, 0, "100 50 waits waits")]
    [InlineData("flour feed flour feed", 2, 120, "done done 150 150")]
    [InlineData("flour feed flour feed", 2, 149, "done done 150 150")]
    public void ALineRunsOnWhileNobodyLooks(string products, int atOnce, long seconds, string expected)
    {
        List<Slot> line = [.. products.Split(' ').Select(name => new Slot(_farm.item(name)!))];
        // The first run starts the line at 0, and the second looks again later. What follows
        // starts when a place came free, not when somebody looked: flour ends at 100, so feed ends
        // at 150 even when seen at 149. With two at once, the first feed ends at 50 and the next
        // flour runs from there to 150.
        run(0);
        run(seconds);
        Assert.Equal(expected, string.Join(' ', line));

        void run(long moment) => CraftLine.run(line, atOnce, recipe => recipe.time(), moment * 1000);
    }

    /// <summary>
    /// Without a word in the record, speeding up is allowed and removal isn't. The mill has no
    /// craft_mill list of its own, so its recipe doesn't exist, though it still answers with those
    /// defaults.
    /// </summary>
    [Fact]
    public void ARecipeSaysWhatMayBeDoneToIt()
    {
        Assert.Equal(
            [(true, false, true), (false, true, true), (true, false, false)],
            new[] { "flour", "feed", "mill" }.Select(name => new Recipe(_farm.item(name)!, "mill")).Select(recipe => (recipe.allowsSpeedUp, recipe.allowsRemoval, recipe.exists)));
    }

    /// <summary>Where the list of prices ends, no further place is offered, whatever the record would allow.</summary>
    [Theory]
    [InlineData(0, 0, "improve_x4")]
    [InlineData(6, 0, "improve_x10")]
    [InlineData(7, 0, null)]
    [InlineData(5, 4, null)]
    public void PlacesAreSoldOneByOne(int bought, int borrowed, string? expected) =>
        Assert.Equal(expected, WorkshopRules.canImprove(_farm, _mill, bought, borrowed) ? WorkshopRules.improveKey(_mill, bought) : null);

    /// <summary>
    /// A slot counts with what it will yield, not as one: 6 stored and one slot of 4 make 10, which
    /// is the limit, while 5 and 4 make only 9.
    /// </summary>
    [Theory]
    [InlineData(6, 1, true)]
    [InlineData(5, 1, false)]
    [InlineData(10, 0, true)]
    public void WhatIsInTheLineCountsForTheLimit(int stored, int inLine, bool expected)
    {
        var flour = _farm.item("flour")!;
        _farm.owned["flour"] = stored;
        Assert.Equal(expected, WorkshopRules.isLimitReached(_farm, _mill, flour, Enumerable.Repeat(new Slot(flour), inLine)));
    }

    [Theory]
    [InlineData(-5, 0)]
    [InlineData(60, 1)]
    [InlineData(61, 2)]
    public void EachMinuteBegunIsPaid(long seconds, long units) => Assert.Equal(units, WorkshopRules.speedUpUnits(seconds));
}
