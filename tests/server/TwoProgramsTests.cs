using larkmoor.server;
using larkmoor.server.features;

namespace larkmoor.tests;

/// <summary>
/// On a trip without a network the player began with another program. When the first one is back on the line, what he did with it counts. The
/// second one hears of it, once, together with all that was said meanwhile, and he stays where he is.
/// </summary>
public sealed class TwoProgramsTests() : SeveralFarms(2)
{
    private const int HOUR = 60 * MINUTE;
    private const string PHONE = "phone", LAPTOP = "laptop", KEY = "auth_key", NEWS = "union_invitation_sent";

    [Theory]
    [InlineData("change_user_combo", "comboValue", "3")]
    [InlineData("change_user_field", "view_friend_id", Person.Guide)]
    [InlineData("send_neighbourhood_request", "short_id", "")] // he is asked, and replies
    public void WhatWasDoneWithTheFirstCounts(string command, string field, string value)
    {
        string farm = _all[0];
        var heard = new List<string>();
        _book.Before += (_, it) => heard.Add(it.Name);
        play(farm, "get_user_data", (KEY, PHONE));
        play(farm, "get_user_data", (KEY, LAPTOP));
        _farms.Work(farm, turn => turn.Message(NEWS));

        Assert.Equal(["multy_session"], codes(play(farm, command, (KEY, PHONE), (field, value == "" ? _all[1] : value))));
        Assert.Contains(command, heard);
        string next = play(farm, "save_game", (KEY, LAPTOP));
        Assert.Contains(NEWS, codes(next));
        Assert.Contains("<field", next);
        Assert.Null(_farms.Work(farm, Trips.Visited));
        Assert.DoesNotContain("<field", play(farm, "save_game", (KEY, LAPTOP)));
    }

    /// <summary>What can't be done any more costs only itself. The rest counts, and all of it once: things, hours and letters.</summary>
    /// <param name="key">The first program goes on, or has ended and is started again.</param>
    /// <param name="isOfEarlierGame">It was on its way already when it ended.</param>
    [Theory]
    [InlineData("save_game", PHONE, false, "multy_session")]
    [InlineData("get_user_data", "phone, started again", false)]
    [InlineData("save_game", "phone, started again", true)]
    public void OneDeedDoesntCostTheWholeTrip(string command, string key, bool isOfEarlierGame, params string[] heard)
    {
        const int AT_ONCE = 250; // of 600 that one may write
        string farm = _all[0];
        _book.Command("write", (turn, _) =>
        {
            for (int i = 0; i < AT_ONCE; i++) turn.Send(_all[1], "note", Json.obj());
        });
        int read = 0;
        _book.Inbox.Letter("note", (_, _) => read++);
        var (bed, statue, pot, wheat) = _farms.Work(farm, turn =>
        {
            turn.Farm.Purse["coins"] = 1000;
            return (turn.Farm.Map.All.First(it => it.Item.itemName == "garden_bed" && it.State == 0).Id, turn.Lay(turn.Item("great_boots"), 0, new(60, 60)).Id, turn.Item("flower_pot_1"), turn.Item("wheat"));
        });
        var (x, y) = _farms.Work(farm, turn => turn.FindRoom(pot, 60, 60, 20)!.Value);
        (string, string)[] itsBed = [("itemID", $"{bed}")], sown = [("itemID", $"{bed}"), ("plantID", $"{wheat.id}")];
        play(farm, "get_user_data", (KEY, PHONE));
        play(farm, "pick", sown);
        _clock.Move(HOUR);
        play(farm, "pick", itsBed);
        long oneHarvest = harvested();
        play(farm, "pick", sown);
        long left = _farms.Now;
        _clock.Move(10 * HOUR);
        play(farm, "get_user_data", (KEY, LAPTOP));

        (string command, (string, string)[] fields)[] trip =
        [
            ("create", [("className", pot.itemName), ("x", "60"), ("y", "60")]), // something stands there since
            ("write", []),
            ("create", [("className", pot.itemName), ("x", $"{x}"), ("y", $"{y}")]),
            ("sell", [("itemID", $"{statue}"), ("icd", $"{pot.id}")]), // had that number there
            ("pick", itsBed), ("pick", sown), ("pick", itsBed), ("pick", sown), ("pick", itsBed),
            ("create", [("className", pot.itemName), ("x", "60"), ("y", "60")]),
            ("write", []),
        ];
        Assert.Equal(heard, codes(play(farm, command, [(KEY, key), ("earlier_game", isOfEarlierGame ? "true" : ""), .. trip.SelectMany((deed, i) =>
            deed.fields.Append(("command", deed.command)).Append(("happened_at", $"{left + ((i + 1) * HOUR * 1000)}")).Select(field => ($"data_cmd[{i}][{field.Item1}]", field.Item2)))])));
        Assert.Null(_refusal);
        Assert.Equal((1, 1, 2 * oneHarvest), (_farms.Work(farm, turn => turn.placedByName(pot.itemName)), _farms.Work(farm, turn => turn.placedByName("great_boots")), harvested()));
        settle();
        Assert.Equal(2 * AT_ONCE, read);

        long harvested() => _farms.Work(farm, turn => turn.Storage.getLong(wheat.itemName));
    }

    /// <summary>Without it his program would wait for a farm of which nobody tells it.</summary>
    [Fact]
    public void TheStartItselfIsNeverLeftOut()
    {
        const string WHY = "Not today.";
        _book.Before += (_, it) =>
        {
            if (it.Name == "get_user_data") throw new Refused(WHY);
        };
        play(_all[0], "get_user_data", (KEY, PHONE));
        Assert.Equal(WHY, _refusal);
    }

    /// <summary>So much can't be done any more that it isn't tried to the end. What came before it counts nevertheless, and one such deed behind a long day costs only itself.</summary>
    [Theory]
    [InlineData(300, 30, 0)]
    [InlineData(4800, 1, 10)]
    public void WhatWasDoneBeforeTooMuchWasInVainCounts(int before, int inVain, int after)
    {
        _book.Command("work", static (turn, _) => turn.Farm.Part("work")["done"] = turn.Farm.Part("work").getInt("done") + 1);
        _book.Command("miss", static (_, _) => throw new Refused("It is gone."));
        string[] trip = [.. Enumerable.Repeat("work", before), .. Enumerable.Repeat("miss", inVain), .. Enumerable.Repeat("work", after)];
        play(_all[0], "get_user_data", [(KEY, PHONE), .. trip.Select((deed, i) => ($"data_cmd[{i}][command]", deed))]);
        Assert.Null(_refusal);
        Assert.Equal(before + after, _farms.Work(_all[0], turn => turn.Farm.Part("work").getInt("done")));
    }

    /// <summary>Both count on from the same number, and a start tells no moment by which the server could tell one from the other.</summary>
    [Fact]
    public void TheFirstHearsOfTheSecondAlsoInACopyOfItsFolder()
    {
        send("copied.1", "get_user_data", PHONE);
        send("copied.1", "get_user_data", LAPTOP);
        Assert.Equal(["multy_session"], codes(send("copied.2", "save_game", PHONE)));
    }

    /// <summary>
    /// He gave up waiting for the first one, which still asks for the answer to its start. It gets one, but not the farm: that stays as the second one knows it.
    /// </summary>
    [Fact]
    public void WhoHasGivenUpOnTheFirstStaysWithTheSecond()
    {
        send("laptop.1", "get_user_data", LAPTOP);
        send("phone.1", "get_user_data", PHONE);
        _clock.Move(24 * HOUR); // so that something has grown
        string known = _store.Copy(_all[0]).toText();
        Assert.Contains("<field", send("laptop.1", "get_user_data", LAPTOP));
        Assert.Equal(known, _store.Copy(_all[0]).toText());
        Assert.Empty(codes(send("phone.2", "save_game", PHONE)));
        Assert.Equal(["multy_session"], codes(send("laptop.2", "save_game", LAPTOP)));
    }

    private string send(string batch, string command, string key) =>
        _farms.Play(_all[0], new Batch(new Dictionary<string, string> { ["batch"] = batch, ["command"] = command, [KEY] = key, ["happened_at"] = "0" }))!;
}
