/*
 * Checks how a timed state passes into the next one. BuffRules.next looks up the follower in the
 * settings, takes the pause from the item's record and returns both with a new step.
 */
namespace larkmoor.tests;

public class BuffRulesTests
{
    private static readonly Json _settings = Json.parse("""{"on_tick_state_switches":{"bso":"bsoc","bsoc":"bso","bsa":"bsc","bsc":"bsi","odd":"nowhere"}}""");
    /// <summary>
    /// The times are in minutes and come out in seconds: offerCallbackTime 10 gives 600,
    /// offerWaitTime 5 gives 300, completeWaitTime 3 gives 180.
    /// </summary>
    private static readonly ItemRecord _item = new(Json.parse("""{"itemName":"potion","offerCallbackTime":[10,20],"offerWaitTime":5,"completeWaitTime":3}"""));

    /// <summary>
    /// The step picks the pause from the list and rises when bsoc leads back to bso, so -1 becomes
    /// 0.
    /// </summary>
    [Theory]
    [InlineData("bso", 0, "bsoc", 0, 600)]
    [InlineData("bso", 1, "bsoc", 1, 1200)]
    [InlineData("bso", 2, "bsoc", -1, 0)] // no longer pause is written: it begins anew
    [InlineData("bsoc", -1, "bso", 0, 300)]
    [InlineData("bsoc", 1, "bso", 2, 300)]
    [InlineData("bsa", -1, "bsc", -1, 180)]
    [InlineData("bsc", -1, "bsi", -1, -60)]
    public void WhatFollowsWhenTheTimeIsOver(string state, int step, string next, int nextStep, long seconds) =>
        Assert.Equal(new BuffRules.Change(next, nextStep, seconds), BuffRules.next(_settings, _item, state, step));

    [Fact]
    public void AStateThatLeadsNowhereIsNoticed() => Assert.False(BuffRules.next(_settings, _item, "odd", 0).isKnown);
}
