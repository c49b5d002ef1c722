using engine.core.rules.cycle;
using engine.core.rules.orders;
using engine.core.rules.park;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>What the server has to know of the winter park, so that both sides see the same there.</summary>
public sealed class ParkTests : OneFarm
{
    public ParkTests() : base(ownItems()) => change(turn => turn.Farm.Location = Conditions.CHRISTMAS_PARK);

    [Theory]
    [InlineData(70, 70, true)]
    [InlineData(80, 88, false)] // a slope
    [InlineData(30, 30, false)] // on the farm one could
    public void OneBuildsOnItsOwnGround(int x, int y, bool isOpen) => Assert.Equal(isOpen, look(turn => turn.CanPlace(turn.Item("flower_pot_1"), x, y)));

    /// <summary>His program counts the visit before he sets out, unless it was busy then.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoArrivesHasBeenThere(bool isCounted)
    {
        var invitation = _farms.Content.Quests.Values.Single(quest => quest.goal[0].getText("action") == "teleport_to_christmas_park");
        change(turn =>
        {
            (turn.Farm.Location, turn.Farm.Purse["level"]) = (0, 24);
            var quests = new PlayerQuests(turn);
            quests.Start(quests.Find(invitation.id)!);
        });
        if (isCounted) play("goal_inc_counter", ("task_id", $"{invitation.id}"), ("counter", "0"));
        Assert.Contains($"id='{invitation.id}' order='-1' counters='1'", base.play("change_user_field", ("view_location_id", $"{Conditions.CHRISTMAS_PARK}")));
    }

    [Fact]
    public void LittleHelpersRestThere()
    {
        float[] factors = look(turn =>
        {
            turn.Farm.Part("buffs").set("coins_buff", Json.obj(("bs", BuffRules.ACTIVE), ("in", "coins_buff_3")));
            float there = turn.factor(OrderRules.COINS);
            turn.Farm.Location = 0;
            return new[] { there, turn.factor(OrderRules.COINS) };
        });
        Assert.Equal([1, 2], factors);
    }

    /// <summary>Somebody at home makes room for more, which fills by itself. By the park's limit it is full.</summary>
    [Fact]
    public void EnergyGoesOnFillingAtHome()
    {
        long full = look(turn =>
        {
            turn.Farm.Part("buffs").set("energy_max_buff", Json.obj(("bs", BuffRules.ACTIVE), ("in", "energy_max_buff_3")));
            turn.Farm.Part("energy")["amount"] = turn.maxEnergy;
            return turn.maxEnergy;
        });
        play("change_user_field", ("view_location_id", "0"));
        _clock.Move(60 * MINUTE);
        Assert.InRange(look(turn => _book.Resources["energy"].Read(turn)), full + 1, look(turn => turn.maxEnergy));
    }

    /// <summary>Who sends off an elf that is away already has sent nobody, whatever a quest asks for.</summary>
    [Fact]
    public void AnElfLeavesOnce()
    {
        int left = 0;
        _book.Listeners.Add(turn => left += turn.Events.Count(it => it.name == "fir_clicker_order_send_elf"));
        change(turn => turn.Farm.Part("park").set(ParkState.INFO_MERRY_ELF, Json.obj((ParkState.INFO_STATE, ParkState.WAIT_STATE), (ParkState.INFO_COUNT, 1))));
        play("elf_search", ("elfName", ParkState.INFO_MERRY_ELF));
        play("elf_search", ("elfName", ParkState.INFO_MERRY_ELF));
        Assert.Equal(1, left);
    }

    /// <summary>He may be home by the time, and holds something there.</summary>
    [Fact]
    public void AnElfComesBackWhereverThePlayerIs()
    {
        change(turn =>
        {
            turn.Farm.Location = 0;
            turn.Farm.Part("park").set(ParkState.INFO_MERRY_ELF, Json.obj((ParkState.INFO_STATE, ParkState.SEARCH_STATE), (ParkState.INFO_COUNT, 1), (ParkState.INFO_TIME, turn.Now / 1000)));
        });
        Assert.DoesNotContain("<field", base.play("elf_complete", ("elfName", ParkState.INFO_MERRY_ELF)));
        Assert.Equal(ParkState.REWARD_STATE, look(turn => new PlayersPark(turn).getElfDataFromServer(ParkState.INFO_MERRY_ELF).getInt(ParkState.INFO_STATE)));
    }

    /// <summary>The clock was ahead, and is right again: what was ready then is given, though nothing has come together since.</summary>
    [Fact]
    public void WhatIsReadyIsGivenWhateverTheClockSays()
    {
        const int day = 24 * 60 * MINUTE;
        int house = look(turn => turn.Lay(turn.Item("park_cocoa_house_2"), turn.Farm.Location, new(95, 70)).Id);
        _clock.Move(day);
        play("save_game");
        _clock.Move(-day);
        play("get_reward", ("itemID", $"{house}"), ("reward_count", "0"));
        Assert.Equal(ClickerCycle.PREPARING, look(turn => turn.Farm.Map.Find(house)!.State));
    }

    /// <summary>Its class is the park's own, and so are its prices; what it does stands in its record.</summary>
    [Fact]
    public void AWorkshopOfAnotherClassWorks()
    {
        var kind = _farms.Content.Items.byName["mill"];
        kind.superClass = "fir_clicker_factory_base";
        kind.dropRoot()["improve_x3"] = Json.parse("""[{"items":[{"coins":{"min_quantity":-7}}]}]""");
        int mill = look(turn =>
        {
            (turn.Storage["wheat"], turn.Farm.Purse["coins"]) = (9, 100);
            return turn.Lay(kind, turn.Farm.Location, new(70, 70)).Id;
        });
        play("create_product", ("itemID", $"{mill}"), ("craftId", $"{_farms.Content.Items.byName["product_flour"].id}"), ("quantity", "1"));
        play("upgrade_build", ("itemID", $"{mill}"));
        Assert.Equal((1, 1, 93), look(turn => (turn.Farm.Map.Find(mill)!.More["line"].count, turn.Farm.Map.Find(mill)!.Extra, turn.Farm.Amount("coins"))));
    }

    /// <summary>It stays with the player, and the signs that he has made its parts do too.</summary>
    [Fact]
    public void AWholeSetPaysOnce()
    {
        var set = _farms.Content.Items.byName["winter_tea"];
        string[] parts = ["park_teacup_made", "park_sugar_made", "park_biscuits_made"];
        long before = look(turn => turn.Farm.Amount("gold"));
        change(turn => parts.Select(part => turn.Farm.Unlocks[$"{turn.Item(part).id}"] = true).Count());
        play("complete_fir_collection", ("collection_id", $"{set.id}"), ("quantity", "1"));
        Assert.Equal(before, look(turn => turn.Farm.Amount("gold"))); // the samovar is still missing
        change(turn => turn.Farm.Unlocks[$"{turn.Item("park_samovar_made").id}"] = true);
        play("complete_fir_collection", ("collection_id", $"{set.id}"), ("quantity", "1"));
        play("complete_fir_collection", ("collection_id", $"{set.id}"), ("quantity", "1"));
        Assert.Equal(before + 3, look(turn => turn.Farm.Amount("gold")));
    }

    private new void play(string command, params (string name, string value)[] fields)
    {
        base.play(command, fields);
        Assert.Null(_refusal);
    }
}
