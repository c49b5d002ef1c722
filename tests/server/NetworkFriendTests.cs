/*
 * Two farms are bound to network accounts 7 and 8, and the tests check what each player is told
 * about the other. Commands go through play, and settle() follows any command whose effect is read
 * on the other farm. Friendship rests on both lists of ids, sent through name. The other tests
 * read the public list of best players and the count of guests.
 */
using engine.core.xml;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>Two players who know each other from a network, where they are called 7 and 8.</summary>
public sealed class NetworkFriendTests : SeveralFarms
{
    private readonly string _ann, _bob;

    public NetworkFriendTests() : base(2)
    {
        (_ann, _bob) = (_all[0], _all[1]);
        foreach (var (farm, id) in new[] { (_ann, "7"), (_bob, "8") })
        {
            // The same id goes to two places: the store binds the farm to the identity, and the
            // player's own record carries network and id.
            _store.Bind(farm, new Identity("fb_token", id, ""));
            _farms.Work(farm, turn => turn.Farm.Player.set("network", "FB").set("network_id", id));
        }
    }

    [Fact]
    public void WhoNameEachOtherAreFriendsAndAskByTheirIdsThere()
    {
        // Nobody here is called 99, so a list may hold ids without a farm.
        name(_ann, "8,99");
        Assert.Null(told(play(_ann, "get_user_data"), "friends", _bob, "neighbour_status")); // the word of one alone is nothing
        play(_ann, "send_request", ("friendID", "8"), ("requestName", "ask_product_feather"));
        settle();
        Assert.DoesNotContain("ask_product_feather", play(_bob, "get_user_data"));

        name(_bob, "7");
        string answer = play(_ann, "get_user_data");
        Assert.Equal(("0", "8", "FB"), (told(answer, "friends", _bob, "neighbour_status"), told(answer, "friends", _bob, "social_id"), told(answer, "friends", _bob, "social_platform")));
        play(_ann, "send_request", ("friendID", "8"), ("requestName", "ask_product_feather"));
        settle();
        Assert.Contains("ask_product_feather", told(play(_bob, "get_user_data"), "friends", _ann, "requests"));

        // An empty list replaces the earlier one, so one side alone can end the friendship.
        name(_bob, "");
        Assert.NotEqual("0", told(play(_ann, "get_user_data"), "friends", _bob, "neighbour_status"));
    }

    /// <summary>One from a network and one without: the game reads the list as a whole, or not at all.</summary>
    [Fact]
    public void AmongTheBestEachIsCalledAsInHisNetwork()
    {
        // Without a network _bob is listed under his farm's own id with platform NONE, while _ann
        // keeps "7 FB".
        _farms.Work(_bob, turn => turn.Farm.Player.remove("network"));
        foreach (string farm in _all)
            _farms.Work(farm, turn =>
            {
                turn.Farm.Purse["level"] = 9;
                turn.Farm.Part("rates")["earned_game_coins"] = Json.obj(("ever", 900_000_000));
            });
        var users = XmlDocument.fromText(_farms.ReadList("top_earned_game_coins.xml")!).getFirstElementWithTagName("game_users").childrens;
        // Rows are picked by farm_id, which is the same with or without a network, so other farms
        // in the list don't matter.
        string[] names = [.. users.Where(user => _all.Contains(user.getAttribute("farm_id").value)).Select(user => $"{user.getAttribute("social_id").value} {user.getAttribute("social_platform").value}")];
        Assert.Equal(["7 FB", $"{_bob} NONE"], names);
    }

    /// <summary>He counts as a guest on his first day, and once.</summary>
    [Theory]
    [InlineData(0, "7", "1")]
    [InlineData(0, "8", "0")]
    [InlineData(0, "99", "0")]
    [InlineData(2 * 1440, "7", "0")]
    public void WhoeverFollowsAnInvitationIsSomebodysGuest(int minutes, string host, string guests)
    {
        _clock.Move(minutes * MINUTE);
        // The second visit with the same host must leave the count at 1.
        for (int i = 0; i < 2; i++)
        {
            play(_bob, "get_user_data", ("invited_by", host));
            settle();
        }
        Assert.Equal(guests, XmlDocument.fromText(play(_ann, "get_user_data")).getFirstElementWithTagName("game_data").attributes.find("invitees")?.value);
    }

    private void name(string farm, string ids)
    {
        play(farm, "sync_user_friends", ("friends_ids", ids));
        settle();
    }
}
