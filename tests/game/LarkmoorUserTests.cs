/*
 * Tests how a player's record is read from XML and how rewards change it. The read helper loads a
 * record as the server's own word, while one test passes false to load it as an entry of a list.
 * Values pile up on the same user within a test, so a second reading shows what absent attributes
 * leave alone. Broken values are checked through the count of logged lines.
 */
using engine.core.xml;
using larkmoor.businesslogic.rewards.controllers;
using larkmoor.businesslogic.users.controllers;
using larkmoor.businesslogic.users.models;
using larkmoor.managers;
using larkmoor.tutor.steps;

namespace larkmoor.tests;

public sealed class LarkmoorUserTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly LarkmoorGameUser _user = new("5", null!);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void ARecordIsReadAroundItsBrokenParts()
    {
        read("<user level='3' vip_level='2' fir_exp='many' snowball_points=' 7 ' shooting_range_last_jackpot_date='' wish_items='5,-1,x'/>");
        Assert.Equal((3, 2L, 0L, 7L), (_user.level, _user.vipLevel, _user.firExp, _user.snowballPoints));
        // The list has four places. The unreadable x and the missing fourth both become -1.
        Assert.Equal([5, -1, -1, -1], _user.wishItems);
        Assert.Equal(2, _game.Logged.Count);

        read("<user vip_exp='9' wish_items=''/>");
        // The second record doesn't name vip_level, so 2 remains, and its empty wish list leaves
        // the earlier 5 in place.
        Assert.Equal((2L, 9L, 5), (_user.vipLevel, _user.vipExp, _user.wishItems[0]));
    }

    /// <summary>His own clock may be an hour fast.</summary>
    [Fact]
    public void ThePlayersDayEndsWithTheServers()
    {
        // The server's time is set 3,600,000 milliseconds, one hour, behind the local clock. By
        // the local clock this day would have ended 59 minutes ago; by the server's, about 60
        // seconds remain.
        long now = GameRoot.current.clock.milliseconds - 3_600_000;
        TimeManager.instance.learn(now / 1000);
        read($"<user end_of_day='{now + 60_000}'/>");
        Assert.InRange(_user.endOfDayTick!.evalSecondsToFinish, 58, 61);
    }

    [Fact]
    public void WhatAListTellsNeverReplacesWhatTheServerSaid()
    {
        read("<user union_score='9000000000' union_id='7' union_status='1' neighbour_status='x' created_at='no date'/>");
        // The score is beyond 32 bits, whose signed limit is 2,147,483,647, and must arrive whole.
        // The two logged lines stand for 'x' and 'no date'.
        Assert.Equal((9_000_000_000, true, 2), (_user.unionScore, _user.hasUnion, _game.Logged.Count));
        _user.loadXml(XmlDocument.fromText("<user union_score='1' level='9'/>").getFirstElementWithTagName("user"), false);
        // From a list neither the score of 1 nor the level of 9 is taken; -1 is the level of a
        // user whose record never named one.
        Assert.Equal((9_000_000_000, -1), (_user.unionScore, _user.level));
    }

    [Fact]
    public void RewardsFindTheirPlaceByName()
    {
        GameContext.tutorStepsProvider = new LarkmoorTutorStepsProvider();
        GameContext.gameManager = LarkmoorGameManager.instance;
        // Rewards go to the current player, so the user under test has to become that player
        // before anything is given.
        LarkmoorUserManager.instance.setupSocialUserPlayer(_user);
        var rewards = LarkmoorRewardManager.instance;

        give("video_ticket", 3);
        give("vip_level", -4);
        give("hidden_decor_points", 2);
        Assert.Equal((3L, -1L, 2L), (_user.videoTicket, _user.vipLevel, _user.hiddenDecorPoints));
        Assert.Equal(3, rewards.getResourceGetter(item("video_ticket")));
        // Points can be given without there being a getter for them: the reward above arrived as
        // 2, yet asking gives 0 and logs a line.
        Assert.Equal(0, rewards.getResourceGetter(item("hidden_decor_points")));
        Assert.Contains(_game.Logged, line => line.ToString()!.Contains("Resource getter function not found for resource hidden_decor_points"));
        // An unknown item type is not passed over like the missing getter; it throws.
        Assert.Throws<NotImplementedException>(() => rewards.applyResourceThrowGetter(new RewardItem(new ItemMeta { itemType = "?" }, 1), new Nothing()));

        void give(string name, int quantity) => new RewardItem(item(name), quantity).applyReward(new Nothing());
    }

    private static ItemMeta item(string name) => new() { itemName = name, itemType = "reward" };

    private void read(string xml) => _user.loadXml(XmlDocument.fromText(xml).getFirstElementWithTagName("user"), true);

    /// <summary>
    /// Applying a reward needs an action, and this one does nothing of its own, so all changes come
    /// from the reward.
    /// </summary>
    private sealed class Nothing : GameAction
    {
        public override string name => "nothing";

        public override void processLocal()
        {
        }
    }
}
