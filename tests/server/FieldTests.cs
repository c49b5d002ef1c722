/*
 * Plays a client's commands against one small farm and checks what is saved as well as what the
 * server answers. CONTENT gives the base class the rules and the starting map; a test then mixes
 * play, which sends a command, change, which sets up state behind the commands' back, look and
 * amount, which read, and _clock.Move, which lets seconds pass. _refusal belongs to the latest
 * play and is null when that was accepted, so it has to be read before the next one. xUnit makes a
 * new instance for each case, so no test sees what another did to farm or content.
 */
using larkmoor.server;
using larkmoor.server.features;

namespace larkmoor.tests;

/// <summary>A farm is worked on the server as its client would have it: by commands with their moments.</summary>
public sealed class FieldTests() : OneFarm(new(Json.parse(CONTENT)))
{
    /// <summary>
    /// The tests count on these numbers, so a change here moves their results. Objects get their
    /// ids in map order: bed 1, oak 2, shop 3, oak 4, ruin 5, and the next new one is 6. In a drop
    /// a negative min_quantity is a price and a positive one a gain. Commands name an item by its
    /// id or by its itemName, never by the letter it is listed under.
    /// </summary>
    private const string CONTENT = """
        {
          "game_settings": {
            "new_farm": { "purse": { "coins": 100, "gold": 9 }, "map": [
              { "item": "bed", "x": 5, "y": 15 }, { "item": "oak", "x": 9, "y": 19, "state": 1 }, { "item": "shop", "x": 12, "y": 15, "rotation": 90 }, { "item": "oak", "x": 14, "y": 15, "state": 1 }, { "item": "ruin", "x": 5, "y": 19 }] },
            "notifications_settings": { "notifications_types": { "harvest": {}, "energy": { "notification_tag": "rest" } } },
            "kelvarn_locations_config": { "location": { "3": { "need_warm_clothes": true }, "1": { "required_tasks": [7], "required_event": "regatta" } } },
            "warm_config": { "warm_tick_add_interval": 60, "warm_tick_sub_interval": 30 },
            "levels": [0, 10, 20], "level_up_bonus": { "1": { "gold": 1 } },
            "energy_config": { "energy_tick_interval": 60, "max_energy_sets": ["1,3", "2,9"] }
          },
          "items_by_name": {
            "a": { "id": 1, "itemName": "coins", "itemType": "reward" }, "b": { "id": 2, "itemName": "gold", "itemType": "reward" },
            "c": { "id": 3, "itemName": "exp", "itemType": "reward" }, "d": { "id": 4, "itemName": "energy", "itemType": "reward" },
            "e": { "id": 5, "itemName": "level", "itemType": "reward" }, "f": { "id": 6, "itemName": "grain", "itemType": "inventory", "pseudoItem": true, "freeTripFrom": "3", "isFood": true, "calories": 15 },
            "g": { "id": 10, "itemName": "bed", "superClass": "garden_bed_base", "itemType": "field", "move": true, "sell": true, "canPlaceToShed": true, "limited": 2, "freeTripFrom": "all",
              "objectStates": [{ "drop": { "create": [{ "items": [{ "coins": { "min_quantity": -30 } }] }], "sell": [{ "items": [{ "coins": { "min_quantity": 5 } }] }] } }] },
            "h": { "id": 11, "itemName": "wheat", "isSeed": true, "objectStates": [
              { "stage_length": "2m", "drop": { "pick": [{ "items": [{ "coins": { "min_quantity": -10 } }] }], "speed_up_by_gold": [{ "items": [{ "gold": { "min_quantity": -1 } }] }] } },
              { "drop": { "pick": [{ "items": [{ "grain": { "min_quantity": 2, "max_quantity": 4 }, "exp": { "min_quantity": 10 } }] }] } }] },
            "i": { "id": 12, "itemName": "oak", "superClass": "wild_object_base", "needChops": 4,
              "objectStates": [{}, { "drop": { "pick": [{ "items": [{ "energy": { "min_quantity": -1 } }] }] } }] },
            "j": { "id": 13, "itemName": "shop", "sell": true, "customizeEnabled": true, "customizeSkins": [{}, { "width": 2 }, { "width": 3 },
              { "object_states": [{ "drop": { "buy_skin": [{ "items": [{ "level": { "min_quantity": -5 } }] }] } }] }] },
            "l": { "id": 15, "itemName": "ruin", "superClass": "building_base", "produceBuild": "shop", "requiredLevel": 2,
              "objectStates": [{ "drop": { "produce_build": [{ "items": [{ "coins": { "min_quantity": -60 } }] }] } }] },
            "m": { "id": 16, "itemName": "hello", "messages": [{}], "rewards": { "complete": [{ "items": [{ "coins": { "min_quantity": 5 } }] }] } },
            "n": { "id": 17, "itemName": "goodbye", "messages": [{}] },
            "k": { "id": 14, "itemName": "box", "itemType": "inventory", "pseudoItem": true, "openOnLocations": "0", "pseudoLimited": 2, "nextBuyTimeLength": 3, "objectStates": [{ "drop": {
              "create": [{ "items": [{ "coins": { "min_quantity": -1 }, "box": { "min_quantity": 1 } }] }],
              "open": [{ "items": [{ "box": { "min_quantity": -1 }, "gold": { "min_quantity": 4 } }] }] } }] }
          }
        }
        """;

    [Fact]
    public void WheatIsSownGrowsAndIsHarvested()
    {
        // Sowing is a pick with a plantID: the price is in wheat's first state, 100 - 10 = 90
        // coins, and the bed goes to state 1.
        play("pick", ("itemID", "1"), ("plantID", "11"));
        Assert.Equal((90, 1), (amount("coins"), bed.State));
        _clock.Move(2 * MINUTE);
        play("tick", ("itemID", "1"));
        Assert.Equal(2, bed.State);
        // The same command without a plant harvests a ripe bed and leaves it empty, in state 0.
        play("pick", ("itemID", "1"));
        Assert.Equal((0, 10), (bed.State, amount("exp")));
        Assert.InRange(look(turn => turn.Storage.getLong("grain")), 2, 4);

        // The harvest's 10 exp just reach the second entry of levels, and the bonus makes 9 + 1 =
        // 10 gold. The next level needs 20, so the second call leaves the level at 2, and its
        // answer carries game_coins.
        play("level_up", ("level", "1"));
        Assert.Equal((2, 10), (amount("level"), amount("gold")));
        Assert.Contains("game_coins", play("level_up", ("level", "2")));
        Assert.Equal(2, amount("level"));
    }

    [Fact]
    public void WhoComesBackFindsEverythingUpToNow()
    {
        play("pick", ("itemID", "1"), ("plantID", "11"));
        // Nine chops are asked for at 1 energy each, but only three are made: 3 is the most energy
        // that the first level allows ("1,3"). The oak needs four, so it still stands with its
        // count in Extra.
        play("pick", ("itemID", "2"), ("chops", "9"));
        Assert.Equal(3, look(turn => turn.Farm.Map.Find(2)!.Extra));
        _clock.Move(2 * MINUTE + 1);
        string answer = play("get_user_data");
        // No tick was played: get_user_data itself ends the waits that ran out meanwhile. The bed
        // is ripe and has no next tick.
        Assert.Contains("<bed id='1' x='5' y='15' z='0' rotation='0' current_skin='0' level='0' extra_int_data='11' next_tick_time='0' state='2'/>", answer);
        // In 121 seconds, at 60 for each point, two of the three spent points of energy have come
        // back.
        Assert.Contains("\"ue\":2", answer);
    }

    /// <summary>But no bed goes wild under its farmer's hands, nor one in which something grows.</summary>
    [Fact]
    public void BedsGoWildWhileNobodyIsThere()
    {
        change(turn =>
        {
            // With the bed of the starting map that makes seven empty beds and three in which
            // something grows. Ids from 100 on keep clear of those the farm has given out.
            for (int id = 100; id < 109; id++) turn.Farm.Map.Add(new MapObject { Id = id, Item = turn.Item("bed"), State = id < 106 ? 0 : 1, X = id });
        });
        play("get_user_data");
        // Fourteen hours pass between the two calls of get_user_data, but a command after seven of
        // them shows that somebody was there. So the absence counts from the latest command, not
        // from the last loading.
        _clock.Move(7 * 60 * MINUTE);
        play("refresh_day_data");
        _clock.Move(7 * 60 * MINUTE);
        play("get_user_data");
        Assert.Equal(0, wild());
        _clock.Move(600 * MINUTE);
        // After ten hours the first command is not a loading. It lets nothing go wild itself, and
        // it ends the absence before get_user_data can see it.
        play("refresh_day_data");
        play("get_user_data");
        Assert.Equal(0, wild());
        _clock.Move(600 * MINUTE);
        // Now the loading is the first command after ten hours, and two beds are in state 3, which
        // wild() counts.
        play("get_user_data");
        Assert.Equal(2, wild());
        // Loading again at once must not take more beds for the same absence.
        play("get_user_data");
        Assert.Equal(2, wild());

        int wild() => look(turn => turn.Farm.Map.All.Count(it => it.State == 3));
    }

    [Fact]
    public void WhoIsPlayingEndsHisWaitsHimself()
    {
        play("pick", ("itemID", "1"), ("plantID", "11"));
        _clock.Move(2 * MINUTE);
        // Unlike get_user_data, this command leaves a wait alone that has run out; the bed stays
        // in state 1 until the client sends its own tick.
        Assert.Contains("days_in_game", play("refresh_day_data"));
        Assert.Equal(1, bed.State);
        play("tick", ("itemID", "1"));
        Assert.Equal(2, bed.State);
    }

    [Fact]
    public void WhatCameBackBeforeANewLevelKeptToTheOldLimit()
    {
        // Enough for level 2, whose limit of energy would be 9 instead of 3.
        change(turn => turn.Farm.Purse["exp"] = 10);
        play("pick", ("itemID", "2"), ("chops", "2"));
        // An hour would bring 60 points, but they came while the limit was 3. If the level went up
        // before the energy was reckoned, the answer would show 9.
        _clock.Move(60 * MINUTE);
        play("level_up", ("level", "1"));
        Assert.Contains("\"ue\":3", play("get_user_data"));
    }

    [Fact]
    public void SpeedHasItsPrice()
    {
        play("pick", ("itemID", "1"), ("plantID", "11"));
        play("speed_up_by_speed_item1", ("itemID", "1"));
        Assert.Equal(1, bed.State); // nothing says what that would cost
        // The server reckons the price itself: the stage of two minutes costs 9 - 7 = 2 gold,
        // whatever quantity the client sends.
        play("speed_up_by_gold", ("itemID", "1"), ("quantity", "1"));
        Assert.Equal((7, 2), (amount("gold"), bed.State));
    }

    [Fact]
    public void ANewFarmHasNoPast()
    {
        // Were this moment believed, the wheat would have been sown long ago and the next pick
        // would harvest it. As it is, the two minutes have only begun, so the bed stays in state 1
        // and gives no exp.
        play("pick", ("itemID", "1"), ("plantID", "11"), ("happened_at", "0"));
        play("pick", ("itemID", "1"));
        Assert.Equal((1, 0), (bed.State, amount("exp")));
    }

    [Fact]
    public void BedsAreBoughtMovedStoredAndSold()
    {
        // The first purchase costs 30 coins and gets id 6. The next is refused because "limited"
        // allows two beds, and one was there from the start.
        play("create", ("className", "bed"), ("x", "6"), ("y", "15"));
        Assert.Equal((null, 70), (_refusal, amount("coins")));
        play("create", ("className", "bed"), ("x", "7"), ("y", "15"));
        Assert.Contains("code 3", _refusal);
        // Bed 1 stands on that place.
        play("move", ("itemID", "6"), ("x", "5"), ("y", "15"));
        Assert.Contains("can't stand", _refusal);
        play("add_item_to_shed", ("itemID", "6"));
        // What comes out of the shed is a new object with id 7, so 6 is no longer valid. The
        // refused purchase has used up no id.
        play("receive_item_from_shed", ("className", "bed"), ("x", "1"), ("y", "11"), ("rotation", "90"));
        Assert.Equal((1, 90), look(turn => (turn.Farm.Map.Find(7)!.X, turn.Farm.Map.Find(7)!.Rotation)));
        play("sell", ("itemID", "7"));
        Assert.Equal(75, amount("coins"));
    }

    [Fact]
    public void ABuildingWearsWhatItHasTheRoomAndTheLevelFor()
    {
        // Skin 1 is two wide and fits at x 12 and 13, as the oak stands at 14. The shop began with
        // rotation 90, and the change sets it to 0.
        play("change_customize_skin", ("itemID", "3"), ("new_skin", "1"));
        Assert.Equal((null, 1, 0), (_refusal, shop.Skin, shop.Rotation));
        // Skin 2 is three wide and would reach the oak, skin 3 asks for level 5, and 4 and -1 are
        // outside the list of four skins.
        foreach (string skin in new[] { "2", "3", "4", "-1" })
        {
            play("change_customize_skin", ("itemID", "3"), ("new_skin", skin));
            Assert.NotNull(_refusal);
        }
        Assert.Equal(1, shop.Skin);
    }

    [Fact]
    public void ABuildingIsBuiltOfItsMaterialsAndFromItsLevelOn()
    {
        // Below the required level the command does nothing and takes nothing, yet it isn't
        // refused.
        play("complete_build", ("itemID", "5"));
        Assert.Equal((null, 100), (_refusal, amount("coins")));
        change(turn => turn.Farm.Purse["level"] = 2);
        play("complete_build", ("itemID", "5"));
        // The ruin gives way to a new object with id 6, for 100 - 60 coins.
        Assert.Equal((null, 40, "shop"), (_refusal, amount("coins"), look(turn => turn.Farm.Map.Find(6)!.Item.itemName)));
        // A shop has no produceBuild, so there is nothing to complete; an oak can't be removed as
        // a building either.
        play("complete_build", ("itemID", "6"));
        Assert.Contains("no building", _refusal);
        play("remove_build", ("itemID", "2"));
        Assert.Contains("no building", _refusal);
        play("remove_build", ("itemID", "6"));
        Assert.Null(look(turn => turn.Farm.Map.Find(6)));
    }

    [Fact]
    public void WhatIsSoldSoOftenIsThereAgainAfterTheWait()
    {
        play("create", ("className", "box"));
        // A box isn't on the map, so itemID is here the id of the item, 14. It cost 1 coin and
        // gives 9 + 4 = 13 gold.
        play("open_resource_box", ("itemID", "14"));
        Assert.Equal((null, 13, 99), (_refusal, amount("gold"), amount("coins")));
        play("open_resource_box", ("itemID", "14"));
        Assert.Contains("no box", _refusal);
        play("create", ("className", "box"));
        // The second purchase reaches pseudoLimited, and the wait of nextBuyTimeLength, 3 hours,
        // starts with it. "bc" is the count and "bt" the second from which the box is sold again.
        long again = _clock.GetUtcNow().ToUnixTimeSeconds() + 180 * MINUTE;
        Assert.Contains("<shop_manager_data value='{\"it\":{\"14\":{\"bc\":2,\"bt\":" + again + "}}}'/>", play("get_user_data"));
        play("create", ("className", "box"));
        Assert.NotNull(_refusal);
        // Exactly at that second it is sold again; three purchases have cost 3 coins.
        _clock.Move(180 * MINUTE);
        play("create", ("className", "box"));
        Assert.Equal((null, 97), (_refusal, amount("coins")));
    }

    [Fact]
    public void WhatIsSoldOnItsDayIsThereAgainWhenThatDayComesRound()
    {
        change(turn =>
        {
            // This changes the loaded content itself, which is only possible because each test
            // parses its own.
            var box = turn.Content.Items.byName["box"];
            (box.isTimeOffer, box.shoppable) = (true, true);
        });
        for (int i = 0; i < 2; i++)
            play("create", ("className", "box"));
        Assert.Null(_refusal);
        play("create", ("className", "box"));
        Assert.NotNull(_refusal);
        // The limit of two holds for the day of the offer, so the count starts afresh when the
        // next one comes.
        _clock.Move(24 * 60 * MINUTE);
        play("create", ("className", "box"));
        Assert.Equal((null, 97), (_refusal, amount("coins")));
    }

    /// <summary>Its window opens once more when its day is over.</summary>
    [Theory]
    [InlineData(9, true)]
    [InlineData(11, false)]
    public void TheOfferOfADayIsSoldALittleLonger(int minutes, bool isSold)
    {
        long left = look(turn =>
        {
            var box = turn.Content.Items.byName["box"];
            // With a second offer beside it the box has days on which it isn't sold. Alone it
            // would be on sale again at once, and the end of its day could not be seen.
            foreach (var item in new[] { box, turn.Content.Items.byName["bed"] }) (item.isTimeOffer, item.shoppable) = (true, true);
            const long day = 24 * 60 * 60_000;
            // EndOf gives null while the box isn't on offer; then its turn is looked for a day
            // later. The result is in milliseconds from now.
            return (DayOffers.EndOf(turn, box, turn.Now) ?? DayOffers.EndOf(turn, box, turn.Now + day)!.Value) - turn.Now;
        });
        // Move takes seconds, hence the division. Nine minutes after the end the box is still
        // sold, eleven minutes after it no longer.
        _clock.Move(left / 1000.0 + minutes * MINUTE);
        // The coins tell whether the purchase went through, as each one costs 1.
        long before = amount("coins");
        play("create", ("className", "box"));
        Assert.Equal(isSold, amount("coins") < before);
    }

    /// <summary>Each place has stores of its own. What may leave an island for nothing leaves it whole.</summary>
    [Theory]
    [InlineData("send_storage_items_home_free", 6, "storage", "grain", "<storage_data all='true'/>")]
    [InlineData("send_shed_items_home_free", 10, "shed", "bed", "<shed_data value='{\"shed_items\":{}}'/>")]
    public void ThingsFromAnIslandGoHomeForNothing(string command, int id, string store, string item, string told)
    {
        // Two lie at home and five on island 3, from where both items may travel free: grain names
        // "3" and the bed "all".
        change(turn =>
        {
            turn.Farm.Part(store)[item] = 2;
            turn.Farm.Location = 3;
            turn.Store(store, 3)[item] = 5;
        });
        Assert.Contains(told, play(command, ("item", $"{id}")));
        // The first call took all five, so a second finds nothing. At home the command is refused
        // too, and must not count the stock there twice: 2 + 5 stays 7.
        play(command, ("item", $"{id}"));
        Assert.Contains("nothing that could go home", _refusal);
        change(turn => turn.Farm.Location = 0);
        play(command, ("item", $"{id}"));
        Assert.Contains("nothing that could go home", _refusal);
        Assert.Equal(7, look(turn => turn.Farm.Part(store).getLong(item)));
    }

    /// <summary>Whoever waits at home with the travel window open doesn't get there later.</summary>
    /// <param name="closed">Seconds since the island has closed.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false, false)]
    [InlineData(false, true, false)]
    [InlineData(false, true, true, 90)]
    [InlineData(true, true, true, -90)]
    public void NobodySailsToAClosedIsland(bool arrives, bool knowsTheWay = true, bool isEventTime = true, int closed = 0)
    {
        // Island 1 asks for quest 7 and for a running regatta; each case takes away one condition.
        // The event began 9000 seconds ago and ends either as far ahead or 900 seconds back.
        change(turn =>
        {
            long now = turn.Now / 1000;
            if (knowsTheWay) turn.Farm.Part("quests_done")["7"] = 1;
            turn.Farm.Part("campaigns")["regatta"] = Json.obj(("ets", now - 9000), ("etf", isEventTime ? now + 9000 : now - 900));
            // A negative value puts the closing into the future: -90 means it closes in 90
            // seconds, and the trip is still allowed. Zero writes no closing at all.
            if (closed != 0) turn.Farm.Part("closing")["1"] = now - closed;
            turn.Storage["grain"] = 1;
        });
        // The food is written as item id and amount, so "6:1" is the one grain put into the
        // storage above.
        play("change_user_field", ("view_location_id", "1"), ("food_data", "6:1"));
        Assert.Equal(arrives, _refusal == null);
        Assert.Equal(arrives ? 1 : 0, look(turn => turn.Farm.Location));
    }

    [Fact]
    public void TheColdTakesWarmthAndHomeGivesItBack()
    {
        // Thirty is the most, and at that limit at home there is no next change to tell.
        warmth("30", null);
        travel(3);
        warmth("30", 30);
        // The cold takes one every 30 seconds, so a minute takes two.
        _clock.Move(MINUTE);
        warmth("28", 30);
        // That would take 40, but it stops at 0, and the time of the next change is gone.
        _clock.Move(20 * MINUTE);
        warmth("0", null);
        travel(0);
        warmth("0", 60);
        // At home one comes back every 60 seconds: 29 after 29 minutes, then up to 30 and no
        // further.
        _clock.Move(29 * MINUTE);
        warmth("29", 60);
        _clock.Move(5 * MINUTE);
        warmth("30", null);

        // Who is back before the cold has taken anything is as warm as he can be.
        travel(3);
        travel(0);
        _clock.Move(5 * MINUTE);
        warmth("30", null);

        // From there he looks at somebody's farm, where it is warm.
        travel(3);
        _clock.Move(MINUTE);
        // Only the visit is set; the farmer's own location stays the cold island.
        change(turn => turn.Farm.Player["visits"] = "101");
        play("save_game");
        // Twenty minutes in the warmth give back more than the one cold minute can have taken. The
        // 30 seconds expected below are the interval of the cold, which counts again once he loads
        // his own farm.
        _clock.Move(20 * MINUTE);
        play("save_game");
        warmth("30", 30);

        void travel(int location)
        {
            // The place is set directly, without food or conditions of a trip; the command after
            // it makes the server reckon with the new place from this moment on.
            change(turn => turn.Farm.Location = location);
            play("save_game");
        }

        // Loads the farm and compares the whole element, so with null the answer must have no
        // "utew". Otherwise that is the second of the next change, counted from now.
        void warmth(string amount, int? seconds)
        {
            string time = seconds is { } left ? $",\"utew\":{_clock.GetUtcNow().ToUnixTimeMilliseconds() / 1000 + left}" : "";
            Assert.Contains($"<warm_data value='{{\"uw\":{amount}{time}}}'/>", play("get_user_data"));
        }
    }

    [Fact]
    public void WhoHearsATalkAgainGetsNothingForIt()
    {
        // The first round pays 5 coins; the second is accepted as well but leaves them at 105.
        foreach (int coins in new[] { 105, 105 })
        {
            play("start_dialog", ("itemID", "16"));
            play("complete_dialog", ("itemID", "16"));
            Assert.Equal((null, coins), (_refusal, amount("coins")));
        }
    }

    /// <summary>An update has taken one away, another was ended before it was its turn.</summary>
    [Fact]
    public void ATalkThatChangedMeanwhileCostsNoPlay()
    {
        // No item has the id 999. Such a leftover must not keep the next talk from starting.
        change(turn => (turn.Farm.Part("dialogs")["active"] = 999).asInt());
        play("start_dialog", ("itemID", "16"));
        Assert.Contains("\"nrd\":16", play("get_user_data"));
        change(turn =>
        {
            // Talk 16 only waits while 17 is active, and ending it still pays its 5 coins.
            turn.Farm.Part("dialogs")["active"] = 17;
            turn.Farm.Part("dialogs").arrayAt("waiting").add(16);
        });
        play("complete_dialog", ("itemID", "16"));
        Assert.Equal((null, 105), (_refusal, amount("coins")));
        // Ending a talk that doesn't exist is answered with the state of the dialogs, not with a
        // refusal, and pays nothing.
        Assert.Contains("dialogs_data", play("complete_dialog", ("itemID", "999")));
        Assert.Equal((null, 105), (_refusal, amount("coins")));
    }

    [Fact]
    public void RemindersStaySwitchedOff()
    {
        // A type is called by its notification_tag where it has one: "rest" is the energy entry.
        play("set_notification_enabled", ("notificationType", "rest"), ("isEnabled", "False"));
        play("set_notification_enabled", ("notificationType", "nonsense"), ("isEnabled", "False"));
        Assert.NotNull(_refusal);
        // The refused type has left no trace, and what was never switched is not listed.
        Assert.Contains("""<notifications_data value='{"rest":false}'/>""", play("get_user_data"));
    }

    /// <summary>
    /// Wheat and oak have no price for "create", and a missing price must not mean free. A negative
    /// quantity or a multiplier of 0 would turn or wipe out the price, and the last number is too
    /// big for a long.
    /// </summary>
    [Theory]
    [InlineData("create", "className", "wheat")]
    [InlineData("create", "className", "oak")]
    [InlineData("create", "className", "bed", "quantity", "-5")]
    [InlineData("create", "className", "bed", "premium_multiplier", "0")]
    [InlineData("move", "itemID", "1", "x", "99999999999999999999")]
    public void NothingComesForFree(string command, string field, string value, string? other = null, string otherValue = "")
    {
        // The purse is compared as text, so a change to any entry would show, not only one to the
        // coins.
        string before = look(turn => turn.Farm.Purse.toText());
        play(command, other == null ? [(field, value)] : [(field, value), (other, otherValue)]);
        Assert.NotNull(_refusal);
        Assert.Equal(before, look(turn => turn.Farm.Purse.toText()));
    }

    /// <summary>It may have been there when he tapped it: so he hears what is, and keeps what else he did.</summary>
    [Fact]
    public void WhatIsGoneCostsNoMoreThanItsCommand()
    {
        string before = look(turn => turn.Farm.Purse.toText());
        // No object has the id 77. That counts as accepted, unlike the cases above, but it changes
        // nothing in the purse.
        play("pick", ("itemID", "77"));
        Assert.Null(_refusal);
        Assert.Equal(before, look(turn => turn.Farm.Purse.toText()));
    }

    /// <summary>
    /// Both properties look the object up at each use, so they show the state after the latest
    /// command. They fit only while ids 3 and 1 are on the map.
    /// </summary>
    private MapObject shop => look(turn => turn.Farm.Map.Find(3)!);

    private MapObject bed => look(turn => turn.Farm.Map.Find(1)!);
}
