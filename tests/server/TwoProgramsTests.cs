using larkmoor.server;
using larkmoor.server.features;

namespace larkmoor.tests;

/// <summary>
/// On a trip without a network the player began with another program. When the first one is back on the line, what he did with it counts. The
/// second one hears of it, once, together with all that was said meanwhile, and he stays where he is.
/// </summary>
public sealed class TwoProgramsTests() : SeveralFarms(2)
{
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

    /// <summary>Both count on from the same number, and a start tells no moment by which the server could tell one from the other.</summary>
    [Fact]
    public void TheFirstHearsOfTheSecondAlsoInACopyOfItsFolder()
    {
        send(1, "get_user_data", PHONE);
        send(1, "get_user_data", LAPTOP);
        Assert.Equal(["multy_session"], codes(send(2, "save_game", PHONE)));

        string send(int number, string command, string key) =>
            _farms.Play(_all[0], new Batch(new Dictionary<string, string> { ["batch"] = $"copied.{number}", ["command"] = command, [KEY] = key, ["happened_at"] = "0" }))!;
    }
}
