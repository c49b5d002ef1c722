using larkmoor.server;
using Microsoft.Data.Sqlite;

namespace larkmoor.tests;

/// <summary>What two farms can be to each other, and what neither can do to the other.</summary>
public sealed class NeighbourTests() : SeveralFarms(2)
{
    /// <summary>Someone may ask to be a neighbour. That, and that there is something to tell, is all that he leaves.</summary>
    private static readonly string[] whatAStrangerLeaves = ["neighbours", "answer"];

    private string _ann => _all[0];
    private string _bob => _all[1];

    private int between(string farm, string other) => _farms.Work(farm, turn => turn.Farm.Part("neighbours")["with"][other].getInt("s"));

    private void makeNeighbours()
    {
        befriend(_ann, _bob);
        Assert.Equal((1, 1), (between(_ann, _bob), between(_bob, _ann)));
    }

    private Dictionary<string, string> everythingOf(string farm)
    {
        using var connection = new SqliteConnection($"Data Source={file};Pooling=False");
        connection.Open();
        using var command = connection.CreateCommand();
        command.CommandText = "SELECT name, value FROM parts WHERE farm = $farm UNION ALL SELECT 'object ' || id, value FROM objects WHERE farm = $farm";
        command.Parameters.AddWithValue("$farm", long.Parse(farm));
        using var reader = command.ExecuteReader();
        var all = new Dictionary<string, string>();
        while (reader.Read())
            all[reader.GetString(0)] = reader.GetString(1);
        return all;
    }

    /// <summary>Every command there is, with the other farm's numbers wherever a number fits.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void NoCommandTouchesAnotherFarm(bool areNeighbours)
    {
        if (areNeighbours)
            makeNeighbours();
        string thing = _farms.Work(_ann, turn =>
        {
            turn.Farm.Part("mail").objectAt("box")["77"] = Json.obj(("item", turn.Item("wheat").id), ("count", 5), ("from", _bob));
            return $"{turn.Farm.Map.All.First(it => it.Item.itemName == "garden_bed").Id}";
        });
        _farms.Work(_bob, turn => turn.Farm.Map.All.Where(it => it.Item.itemName == "garden_bed").ToList().ForEach(turn.Farm.Map.Remove));
        settle();
        var before = everythingOf(_ann);
        (string, string)[] people = [.. ((string[])["short_id", "friendID", "friendIDs", "selected_ids", "view_friend_id", "farm_id", "user_id", "id"]).Select(name => (name, _ann))];
        (string, string)[] things = [.. ((string[])["itemID", "item_id", "giftItemId", "id", "gift_ids", "giftID"]).Select(name => (name, name.StartsWith("gift") ? "77" : thing))];
        foreach (string command in new FeatureBook().Commands.Except(["remove_neighbour", "send_free_gift_to_user", "send_gift_from_barn", "send_request"]))
        {
            _clock.Move(MINUTE);
            play(_bob, command, [.. people, .. things]);
            play(_bob, command, [.. things, .. people]);
        }
        settle();
        var after = everythingOf(_ann);
        Assert.Equal([], after.Keys.Union(before.Keys).Where(name => before.GetValueOrDefault(name) != after.GetValueOrDefault(name)).Except(whatAStrangerLeaves));
    }

    /// <summary>The guest hasn't heard of it yet, and leaves something for what he has found.</summary>
    [Fact]
    public void WhoEndsItWhileTheOtherIsThereStillGetsHisPresent()
    {
        makeNeighbours();
        play(_bob, "remove_neighbour", ("short_id", _ann));
        settle();
        int present = _farms.Work(_ann, turn => turn.Content.Items.byId.Values.First(item => item.giftForHidden).id);
        play(_ann, "send_hidden_gift_to_user", ("giftItemId", $"{present}"), ("friendID", _bob));
        Assert.Null(_refusal);
        settle();
        Assert.Contains(_farms.Work(_bob, turn => turn.Farm.Part("mail")["box"].ToArray()), gift => gift.getText("from") == _ann && gift.getInt("item") == present);
    }

    /// <summary>However their questions and answers cross, both end with the same word for each other.</summary>
    [Fact]
    public void BothKnowTheSameOfEachOther()
    {
        string[] commands = ["send_neighbourhood_request", "accept_neighbourhood_request", "reject_neighbourhood_request", "cancel_neighbourhood_request", "remove_neighbour"];
        var chance = new Random(7);
        var seen = new HashSet<(int, int)>();
        for (int i = 0; i < 400 || (seen.Count < 4 && i < 4000); i++)
        {
            // Some at the same moment, from two threads.
            var both = new[] { (_ann, _bob), (_bob, _ann) }.Select(pair => (pair, command: commands[chance.Next(commands.Length)], plays: chance.Next(3) > 0)).Where(one => one.plays).ToArray();
            Parallel.ForEach(both, one => play(one.pair.Item1, one.command, ("short_id", one.pair.Item2)));
            settle();
            var (here, there) = (between(_ann, _bob), between(_bob, _ann));
            seen.Add((here, there));
            Assert.Contains((here, there), ((int, int)[])[(0, 0), (1, 1), (2, 3), (3, 2)]);
        }
        Assert.Equal(4, seen.Count);
    }

    /// <summary>Who has asked hears of the yes. The other one has said it himself.</summary>
    [Fact]
    public void AYesIsToldToWhoeverAsked()
    {
        makeNeighbours();
        string name = _farms.Work(_ann, turn => turn.People.Find(_bob, turn.Now)!.Name);
        Assert.Contains(name, Assert.Single(said(play(_ann, "update_union_info"))));
        Assert.Empty(said(play(_ann, "save_game")));
        Assert.Empty(said(play(_bob, "save_game")));
    }

    /// <summary>Two friends type each other's number, and one of them was quicker.</summary>
    [Fact]
    public void WhoAsksAFriendWhoHasAskedHasHim()
    {
        play(_ann, "send_neighbourhood_request", ("short_id", _bob));
        settle();
        Assert.Equal(["neighbour_request_accepted"], codes(play(_bob, "send_neighbourhood_request", ("short_id", _ann))));
        settle();
        Assert.Equal((1, 1), (between(_ann, _bob), between(_bob, _ann)));
    }

    /// <summary>It wouldn't be so any more.</summary>
    [Fact]
    public void AYesThatWasTakenBackIsntTold()
    {
        makeNeighbours();
        play(_bob, "remove_neighbour", ("short_id", _ann));
        settle();
        Assert.Empty(said(play(_ann, "update_union_info")));
    }

    /// <summary>The farm that has said yes went back to a copy from before, and knows nothing of it.</summary>
    [Fact]
    public void WhoHasForgottenHisNeighbourAsksAndHasHimAgain()
    {
        var before = _farms.Copy(_bob);
        makeNeighbours();
        _farms.LayOut(_bob, before);
        play(_bob, "send_neighbourhood_request", ("short_id", _ann));
        settle();
        Assert.Equal((1, 1), (between(_ann, _bob), between(_bob, _ann)));
    }

    /// <summary>Who plays beside him can bring it this evening.</summary>
    [Fact]
    public void AWishGoesRound()
    {
        makeNeighbours();
        play(_ann, "save_game");
        string wheat = _farms.Work(_bob, turn => $"{turn.Item("wheat").id}");
        play(_bob, "add_to_wish_list", ("itemID", wheat), ("wishPos", "1"));
        settle();
        Assert.Equal($"-1,{wheat},-1,-1", told(play(_ann, "update_union_info"), "friends", _bob, "wish_items"));
        play(_bob, "remove_from_wish_list", ("wishPos", "1"));
        settle();
        Assert.Equal("-1,-1,-1,-1", told(play(_ann, "update_union_info"), "friends", _bob, "wish_items"));
    }

    /// <summary>However many friends he has, the last one hears of it each time, and no letter is one too many.</summary>
    [Fact]
    public void WhoCantDecideMayWishAgain()
    {
        const int friends = 40, changes = 20;
        string[] all = [_ann, .. Enumerable.Range(1, friends - 1).Select(_ => _farms.Found())];
        _farms.Work(_bob, turn =>
        {
            foreach (string friend in all)
                turn.Farm.Part("neighbours").objectAt("with")[friend] = Json.obj(("s", 1), ("ours", true));
        });
        string wheat = _farms.Work(_bob, turn => $"{turn.Item("wheat").id}");
        for (int i = 0; i < changes; i++)
        {
            play(_bob, i % 2 == 0 ? "add_to_wish_list" : "remove_from_wish_list", ("itemID", wheat), ("wishPos", "1"));
            Assert.Null(_refusal);
            settle();
            Assert.Contains("<friends", play(all[^1], "update_union_info"));
        }
    }

    /// <summary>Top lists, clans and suggestions show everybody to everybody. Only neighbours have a present for who calls.</summary>
    [Fact]
    public void WhoeverIsShownCanBeVisited()
    {
        foreach (string farm in _all)
            _farms.Work(farm, turn => turn.Farm.Purse["level"] = 9);
        Assert.Equal((_ann, 0), visit(_ann));
        makeNeighbours();
        Assert.Equal((_ann, 80), visit(_ann));
        Assert.Equal((null, 0), visit("1999999")); // that farm is no more
        Assert.Equal((null, 0), visit(_bob));

        (string?, long) visit(string whom)
        {
            long before = _farms.Work(_bob, turn => turn.Farm.Amount("coins"));
            play(_bob, "change_user_field", ("view_friend_id", whom), ("view_location_id", "0"));
            Assert.Null(_refusal);
            return _farms.Work(_bob, turn => (server.features.Trips.Visited(turn), turn.Farm.Amount("coins") - before));
        }
    }

    [Fact]
    public void ParcelsAreForNeighbours()
    {
        int wheat = _farms.Work(_bob, turn =>
        {
            turn.Farm.Part("storage")["wheat"] = 9;
            return turn.Item("wheat").id;
        });
        send(2);
        Assert.Equal(9, _farms.Work(_bob, turn => turn.Storage.getInt("wheat")));
        makeNeighbours();
        send(-2);
        Assert.NotNull(_refusal);
        send(10); // his program may believe that he has them
        Assert.Equal(9, _farms.Work(_bob, turn => turn.Storage.getInt("wheat")));
        send(2);
        Assert.Null(_refusal);
        settle();
        Assert.Equal(7, _farms.Work(_bob, turn => turn.Storage.getInt("wheat")));
        Assert.Equal(1, _farms.Work(_ann, turn => turn.Farm.Part("mail")["box"].members.Count(gift => gift.Value.getText("from") == _bob)));
        // She never comes again, and he has it back.
        _clock.Move(8 * 24 * 60 * MINUTE);
        _farms.LookAfter();
        settle();
        Assert.Equal(9, _farms.Work(_bob, turn => turn.Storage.getInt("wheat")));

        void send(int count) => play(_bob, "send_gift_from_barn", ("friendID", _ann), ("itemID", $"{wheat}"), ("quantity", $"{count}"));
    }

    /// <summary>Who plays every day takes what has come, and then nothing is left that could grow old.</summary>
    [Fact]
    public void AParcelThatWasTakenIsForgotten()
    {
        makeNeighbours();
        string wheat = _farms.Work(_bob, turn =>
        {
            turn.Storage["wheat"] = 9;
            return $"{turn.Item("wheat").id}";
        });
        play(_bob, "send_gift_from_barn", ("friendID", _ann), ("itemID", wheat), ("quantity", "2"));
        settle();
        _farms.Work(_ann, turn => turn.Farm.Part("mail").remove("box"));
        for (int i = 0; i < 9; i++)
        {
            _clock.Move(24 * 60 * MINUTE);
            play(_ann, "get_user_data");
            _farms.LookAfter();
            settle();
        }
        Assert.Empty(_store.Inbox(_ann, long.MaxValue, 10));
    }

    /// <summary>She would never get in again. What came from others goes back to them.</summary>
    [Fact]
    public void AParcelFromNobodyLocksNobodyOut()
    {
        _farms.Work(_ann, turn =>
        {
            foreach (string from in new[] { "1999999", _bob })
                turn.Farm.Part("mail").objectAt("box")[from] = Json.obj(("item", turn.Item("wheat").id), ("count", 2), ("from", from), ("barn", 0), ("until", turn.Now + MINUTE * 1000));
        });
        _clock.Move(2 * MINUTE);
        play(_ann, "get_user_data");
        Assert.Null(_refusal);
        settle();
        Assert.DoesNotContain(_farms.Work(_ann, turn => turn.Farm.Part("mail")["box"].keys.ToArray()), id => id == "1999999" || id == _bob);
        Assert.Equal(2, _farms.Work(_bob, turn => turn.Storage.getInt("wheat")));
    }

    /// <summary>Her program hasn't heard yet that he is no neighbour any more. That costs her nothing but the wish.</summary>
    [Fact]
    public void WhoHasJustGoneCanBeAskedInVain()
    {
        makeNeighbours();
        play(_ann, "remove_neighbour", ("short_id", _bob));
        settle();
        Assert.Contains("<friends", play(_bob, "send_request", ("friendID", _ann), ("requestName", "ask_product_feather")));
        Assert.Null(_refusal);
        settle();
        Assert.False(_farms.Work(_ann, turn => turn.Farm.Part("requests")["asked"].has(_bob)));
    }

    /// <summary>Who is asked for something may give one, and whom nobody answers may ask again.</summary>
    [Fact]
    public void AFriendGivesWhatHeIsAskedForOnce()
    {
        makeNeighbours();
        for (int i = 0; i < 2; i++)
        {
            play(_bob, "send_request", ("friendID", _ann), ("requestName", "ask_product_feather"));
            settle();
            _clock.Move(i == 0 ? 4 * 24 * 60 * MINUTE : 0);
        }
        for (int i = 0; i < 2; i++)
            play(_ann, "accept_request", ("friendID", _bob), ("requestName", "ask_product_feather"));
        settle();
        Assert.Equal(1, _farms.Work(_bob, turn => turn.Farm.Part("mail")["box"].members.Count(gift => gift.Value.getText("from") == _ann)));
    }

    /// <summary>Also to somebody who only looks in once a day.</summary>
    [Fact]
    public void WhatWasWishedForComesOvernight()
    {
        int wheat = _farms.Work(_ann, turn =>
        {
            var mail = turn.Farm.Part("mail");
            mail["day"] = 0;
            mail["wishes"] = Json.array(turn.Item("wheat").id, -1, -1, -1);
            return turn.Item("wheat").id;
        });
        play(_ann, "save_game");
        _clock.Move(24 * 60 * MINUTE);
        play(_ann, "save_game");
        Assert.Contains(_farms.Work(_ann, turn => turn.Farm.Part("mail")["box"].members.Select(gift => gift.Value.clone()).ToArray()), gift => gift.getInt("item") == wheat && !gift.getBool("free"));
    }

    /// <summary>Whoever gets his very first one owes nobody anything for it. After that everybody has a surprise every third day, on whichever day he comes.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void TheFirstPresentCanSimplyBeTaken(int days)
    {
        _clock.Move(days * 24 * 60 * MINUTE);
        string farm = _farms.Found();
        play(farm, "get_user_data");
        Assert.Equal([Person.Guide], senders());
        string present = _farms.Work(farm, turn => turn.Farm.Part("mail")["box"].keys.Single());
        play(farm, "accept_user_gift", ("giftID", present));
        Assert.Empty(senders());
        string surprises = "";
        for (int day = 0; day < 6; day++)
        {
            _clock.Move(24 * 60 * MINUTE);
            play(farm, "get_user_data");
            surprises += senders().Contains(Person.Guide) ? "1" : "0";
            _farms.Work(farm, turn => turn.Farm.Part("mail")["box"] = Json.obj());
        }
        Assert.Equal("001001", surprises);

        string[] senders() => _farms.Work(farm, turn => turn.Farm.Part("mail")["box"].Select(gift => gift.getText("from")).ToArray());
    }

    /// <summary>She sends a present to each of them first, and comes again when they have other wishes.</summary>
    [Fact]
    public void WhoseWishIsGrantedSaysThanks()
    {
        var (villagers, present, thanks) = _farms.Work(_ann, turn =>
        {
            turn.Farm.Purse["level"] = 20;
            string[] three = [.. turn.People.Villagers.Settled.Take(3).Select(one => one.Id)];
            foreach (string one in three)
                turn.Farm.Part("neighbours").objectAt("with")[one] = Json.obj(("s", 1), ("ours", true));
            return (three, GiftRules.offer(turn.Content.Document["free_gift_items"].Select(it => it.asInt()), turn.item, 0, 0, false)[1], turn.Item("gift_thanks").id);
        });
        for (int visit = 0; visit < 2; visit++)
        {
            play(_ann, "send_free_gift_to_user", ("giftItemId", $"{present}"), ("friendIDs", string.Join(',', villagers)));
            foreach (string villager in villagers)
            {
                int wish = _farms.Work(_ann, turn => turn.People.Find(villager, turn.Now)!.Wishes![0]);
                _farms.Work(_ann, turn => turn.Storage[turn.item(wish)!.itemName] = 1);
                play(_ann, "send_gift_from_barn", ("friendID", villager), ("itemID", $"{wish}"), ("quantity", "1"));
            }
            _clock.Move(2 * 24 * 60 * MINUTE);
            play(_ann, "save_game");
        }
        Assert.Equal(2 * villagers.Length, _farms.Work(_ann, turn => turn.Farm.Part("mail")["box"].Count(gift => gift.getInt("item") == thanks)));
    }

    /// <summary>What is on its way to her is no wish any more. What her full mailbox sends back still is.</summary>
    [Fact]
    public void AParcelGrantsAWish()
    {
        const int most = 15;
        makeNeighbours();
        var (wheat, corn) = _farms.Work(_bob, turn =>
        {
            turn.Farm.Purse["level"] = 20;
            turn.Storage.set("wheat", most).set("corn", 1);
            return (turn.Item("wheat").id, turn.Item("corn").id);
        });
        _farms.Work(_ann, turn => turn.Farm.Part("mail")["wishes"] = Json.array(wheat, corn));
        for (int i = 0; i <= most; i++)
            play(_bob, "send_gift_from_barn", ("friendID", _ann), ("itemID", $"{(i < most ? wheat : corn)}"), ("quantity", "1"));
        settle();
        Assert.Equal($"-1,{corn},-1,-1", told(play(_bob, "get_user_data"), "friends", _ann, "wish_items"));
    }

    /// <summary>He comes on odd days only, or on even ones.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void WhoComesEverySecondDayFindsNewWishes(int days)
    {
        _clock.Move(days * 24 * 60 * MINUTE);
        play(_ann, "save_game");
        _farms.Work(_ann, turn => turn.Farm.Part("mail").objectAt("granted")["7"] = Json.array(1));
        _clock.Move(2 * 24 * 60 * MINUTE);
        play(_ann, "save_game");
        Assert.False(_farms.Work(_ann, turn => turn.Farm.Part("mail")["granted"].has("7")));
    }

    /// <summary>Whoever has the mailbox before him sees it as it was told, and may take what has grown old in it. On his return that is gone.</summary>
    [Fact]
    public void APresentWaitsForWhomItLiesBefore()
    {
        play(_ann, "get_user_data");
        int wheat = _farms.Work(_ann, turn =>
        {
            foreach (string id in (string[])["77", "78"])
                turn.Farm.Part("mail").objectAt("box")[id] = Json.obj(("item", turn.Item("wheat").id), ("count", 5), ("from", "0"), ("until", turn.Now + 1000));
            return turn.Storage.getInt("wheat");
        });
        _clock.Move(24 * 60 * MINUTE);
        play(_ann, "save_game"); // a new day
        play(_ann, "accept_user_gift", ("giftID", "77"));
        Assert.Equal(wheat + 5, _farms.Work(_ann, turn => turn.Storage.getInt("wheat")));
        play(_ann, "get_user_data");
        Assert.False(_farms.Work(_ann, turn => turn.Farm.Part("mail")["box"].has("78")));
    }

    [Fact]
    public void AFriendsPresentLiesOnTop()
    {
        _farms.Work(_ann, turn =>
        {
            turn.Farm.Part("mail")["box"] = Json.obj();
            foreach (var (place, from) in new[] { Person.Guide, turn.People.Villagers.All[0].Id, _bob }.Index())
                turn.Farm.Part("mail")["box"][$"{place + 70}"] = Json.obj(("item", turn.Item("wheat").id), ("count", 5), ("from", from), ("until", long.MaxValue));
        });
        string answer = play(_ann, "get_user_data");
        Assert.StartsWith("<gift id='72'", answer[answer.IndexOf("<gift id=")..]);
    }

    /// <summary>Who plays alone has the usual brown hair.</summary>
    [Fact]
    public void NewNeighboursDontAllLookTheSame()
    {
        string[] faces = [.. _all.Select(farm => _farms.Work(_ann, turn => turn.People.Find(farm, turn.Now)!.Photo))];
        Assert.EndsWith("_brown_hair.png", faces[0]);
        Assert.NotEqual(faces[0], faces[1]);
    }

    /// <summary>The surprise of the day changes at midnight, also while somebody is just giving it away.</summary>
    [Fact]
    public void YesterdaysSurpriseIsNoFault()
    {
        makeNeighbours();
        int[] surprises = _farms.Work(_ann, turn => turn.Content.Document["free_gift_items"].Select(id => id.asInt()).Where(id => GiftRules.isRandom(turn.item(id)!)).ToArray());
        Assert.True(surprises.Length > 1);
        foreach (int surprise in surprises)
        {
            play(_ann, "send_free_gift_to_user", ("giftItemId", $"{surprise}"), ("friendIDs", _bob));
            Assert.Null(_refusal);
        }
        settle();
        Assert.Equal(1, _farms.Work(_bob, turn => turn.Farm.Part("mail")["box"].members.Count(gift => gift.Value.getText("from") == _ann)));
    }

    /// <summary>Whoever has many friends gives to all of them at once, and takes all that they have sent.</summary>
    [Theory]
    [InlineData("send_free_gift_to_user", "friendIDs")]
    [InlineData("accept_user_all_gift", "gift_ids")]
    public void ALongListIsNoFault(string command, string field)
    {
        int gift = _farms.Work(_ann, turn => GiftRules.offer(turn.Content.Document["free_gift_items"].Select(it => it.asInt()), turn.item, 0, 0, false)[1]);
        play(_ann, command, (field, string.Join(',', Enumerable.Range(1_000_003, 300))), ("giftItemId", $"{gift}"));
        Assert.Null(_refusal);
    }

    /// <summary>Whatever somebody types where a number belongs, he loses nothing by it.</summary>
    [Fact]
    public void ANumberThatNobodyHasIsNotFound() => Assert.Equal(["neighbour_id_not_found"], codes(play(_ann, "send_neighbourhood_request", ("short_id", new string('7', 30)))));

    /// <summary>From one door there is something once a day, and most for the first time.</summary>
    [Fact]
    public void WhoCallsIsThankedOnceADay()
    {
        _clock.Move(3 * 24 * 60 * MINUTE);
        makeNeighbours();
        foreach (string farm in _all)
            _farms.Work(farm, turn => turn.Farm.Purse["level"] = 8);
        long[] gains = [call(), call(), call(afterMinutes: 24 * 60)];
        Assert.Equal([0, 1, 2], gains.Select(gain => gains.Distinct().ToList().IndexOf(gain)));
        Assert.True(gains[0] > gains[2] && gains[1] == 0, string.Join(' ', gains));

        long call(int afterMinutes = 1)
        {
            _clock.Move(afterMinutes * MINUTE);
            long before = _farms.Work(_ann, turn => turn.Farm.Amount("coins"));
            play(_ann, "change_user_field", ("view_friend_id", _bob));
            play(_ann, "change_user_field");
            Assert.Null(_refusal);
            return _farms.Work(_ann, turn => turn.Farm.Amount("coins")) - before;
        }
    }

    /// <summary>Each place has a store of its own.</summary>
    [Fact]
    public void ProvisionsComeFromWhereTheTripBegins()
    {
        const int bread = 27003;
        _farms.Work(_ann, turn =>
        {
            turn.Farm.Purse["level"] = 30;
            turn.Farm.Part("storage")["product_bread"] = 7;
            turn.Farm.Part("quests_done")["500"] = 1;
        });
        play(_ann, "change_user_field", ("view_location_id", "1"), ("food_data", $"{bread}:5"));
        Assert.Null(_refusal);
        Assert.Equal((2, 0), _farms.Work(_ann, turn => (turn.Store("storage", 0).getInt("product_bread"), turn.Store("storage", 1).getInt("product_bread"))));
    }

    /// <summary>He says it at his next start, and who knows him hears it with the next answer.</summary>
    [Fact]
    public void ANewNameGoesRound()
    {
        makeNeighbours();
        play(_ann, "save_game");
        play(_bob, "get_user_data", ("user_first_name", "Bob"), ("user_last_name", "Bramble"));
        settle();
        Assert.Equal("Bramble", told(play(_ann, "save_game"), "friends", _bob, "last_name"));
        play(_bob, "get_user_data", ("user_first_name", "Bob"), ("user_last_name", "Bramble"));
        settle();
        Assert.Null(told(play(_ann, "save_game"), "friends", _bob, "last_name"));
    }

    /// <summary>Who has no other players for neighbours is asked for something now and then, too, and thanked.</summary>
    [Fact]
    public void VillagersAskForThings()
    {
        _farms.Work(_ann, turn => turn.Farm.Purse["level"] = 9);
        string? villager = null;
        string? name = null;
        for (int i = 0; i < 7 * 8 && villager == null; i++)
        {
            _clock.Move(3 * 60 * MINUTE);
            play(_ann, "save_game");
            (villager, name) = _farms.Work(_ann, turn => turn.Farm.Part("requests")["asked"].members.Select(one => (one.Key, one.Value.keys.First())).FirstOrDefault());
        }
        Assert.NotNull(villager);
        Assert.Contains(name!, told(play(_ann, "get_user_data"), "friends", villager!, "requests")!);
        play(_ann, "accept_request", ("friendID", villager), ("requestName", name!));
        Assert.Null(_refusal);
        Assert.Contains(_farms.Work(_ann, turn => turn.Farm.Part("mail")["coming"].Select(gift => gift.getText("from")).ToArray()), from => from == villager);
    }

    /// <summary>He has two neighbours, and has answered neither.</summary>
    [Fact]
    public void WhoHasBeenAskedInVainIsAskedAgain()
    {
        _farms.Work(_ann, turn => turn.Farm.Purse["level"] = 9);
        for (int i = 0; i < 30 * 8; i++)
        {
            _clock.Move(3 * 60 * MINUTE);
            play(_ann, "save_game");
        }
        Assert.Contains(_farms.Work(_ann, turn => turn.Farm.Part("requests")["asked"].SelectMany(one => one).ToArray()), asked => asked.getLong("time") * 1000 > _farms.Now);
    }

    /// <summary>Those who play are among the few whom the search shows, so that friends find each other there.</summary>
    [Fact]
    public void TheSearchShowsPlayersFirst()
    {
        play(_ann, "save_game");
        play(_bob, "save_game");
        Assert.Equal([_ann, _bob], listed()[..2].Order());
        Assert.Equal(4, listed().Length); // each sees the other, and two villagers

        play(_ann, "send_neighbourhood_request", ("short_id", _bob));
        settle();
        Assert.InRange(listed().Length, 15, 25); // they have found each other

        play(_bob, "set_invitable_flag", ("new_value", "false"));
        Assert.Equal(_ann, listed()[0]);
        Assert.DoesNotContain(_bob, listed());

        string[] listed() =>
            [.. engine.core.xml.XmlDocument.fromText(_farms.ReadList("invitable_neighbours.xml")!).getFirstElementWithTagName("game_users").childrens.Select(it => it.getAttribute("farm_id").value!)];
    }
}
