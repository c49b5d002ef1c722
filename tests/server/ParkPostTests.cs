/*
 * Checks what reaches the winter park's store by gift, by accepted mail and from an elf, and what
 * must not. The constructor gives the farms level 24, coins and gold and sets Ann down in the
 * park, so each test starts there. Commands go through play, while Work sets up the state
 * beforehand and reads the stores afterwards.
 */
using engine.core.rules.park;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>What goes to the winter park and comes from there, whatever the player's program asks for.</summary>
public sealed class ParkPostTests : SeveralFarms
{
    public ParkPostTests()
        : base(2)
    {
        foreach (string farm in _all)
            _farms.Work(farm, turn => turn.Farm.Purse.set("level", 24).set("coins", 5000).set("gold", 100));
        _farms.Work(_ann, turn => turn.Farm.Location = Conditions.CHRISTMAS_PARK);
    }

    private string _ann => _all[0];
    private string _bob => _all[1];

    /// <summary>
    /// Names the park's store outright, so the count is the park's even while Ann stands on the
    /// farm.
    /// </summary>
    private int inPark(string item) => _farms.Work(_ann, turn => turn.Store("storage", Conditions.CHRISTMAS_PARK).getInt(item));

    private string idOf(string item) => _farms.Work(_ann, turn => $"{turn.Item(item).id}");

    [Theory]
    [InlineData("fir_timber", true)]
    [InlineData("product_bread", false)] // it would carry any amount
    [InlineData("fir_small_gift_box", false)]
    public void ItsPostCarriesOnlyWhatWeighsSomethingThere(string item, bool goes)
    {
        befriend(_ann, _bob);
        _farms.Work(_ann, turn => turn.Storage[item] = 5);
        play(_ann, "send_fir_gift_from_barn", ("itemID", idOf(item)), ("friendID", _bob), ("quantity", "2"));
        Assert.Equal(goes, _refusal is null);
        // Two of the 5 go, so 3 stay; a refused gift must leave all 5 where they were.
        Assert.Equal(goes ? 3 : 5, inPark(item));
    }

    /// <summary>One finds only neighbours there, and he would wait for ever.</summary>
    [Fact]
    public void WhoCantBeGivenAnythingThereWaitsForNothing()
    {
        play(_bob, "connect_union", ("union_id", foundClan(_ann, "Snow")), ("union_creator_user_id", _ann), ("as_request", "False"));
        settle();
        // The gift is written straight into Ann's box under the key 7, which accept_user_gift then
        // names.
        _farms.Work(_ann, turn => turn.Farm.Part("mail").objectAt("box")["7"] = Json.obj(("item", turn.Item("fir_timber").id), ("count", 2), ("from", _bob), ("at", turn.Now), ("until", turn.Now + 1_000_000)));
        play(_ann, "accept_user_gift", ("giftID", "7"));
        Assert.Equal(2, inPark("fir_timber"));
    }

    /// <summary>On the farm it would lie in the wrong barn.</summary>
    [Fact]
    public void WhatAnElfHasFoundWaitsInThePark()
    {
        _farms.Work(_ann, turn =>
        {
            turn.Farm.Part("park").set(ParkState.INFO_HOSPITABLE_ELF, Json.obj((ParkState.INFO_STATE, ParkState.REWARD_STATE), (ParkState.INFO_COUNT, 1), (ParkState.INFO_LEVEL, 1)));
            turn.Farm.Location = 0;
        });
        play(_ann, "elf_take_reward", ("elfName", ParkState.INFO_HOSPITABLE_ELF));
        // Asked for at home, the reward goes into neither store, and it must not be lost: the same
        // command in the park then brings 1.
        Assert.Equal((0, 0), (inPark("fir_lights"), _farms.Work(_ann, turn => turn.Store("storage", 0).getInt("fir_lights"))));
        _farms.Work(_ann, turn => turn.Farm.Location = Conditions.CHRISTMAS_PARK);
        play(_ann, "elf_take_reward", ("elfName", ParkState.INFO_HOSPITABLE_ELF));
        Assert.Equal(1, inPark("fir_lights"));
    }
}
