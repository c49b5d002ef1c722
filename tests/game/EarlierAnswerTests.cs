using engine.core.actionProcessor;
using larkmoor.businesslogic.gifts.controllers;
using larkmoor.businesslogic.rates.controllers;
using larkmoor.businesslogic.relics.models;

namespace larkmoor.tests;

/// <summary>The player goes on while the answers to what he has done are on their way.</summary>
public sealed class EarlierAnswerTests : IDisposable
{
    private readonly PlayedServer server = new();

    public void Dispose() => server.Dispose();

    private PlayedFarm Begin()
    {
        var farm = new PlayedFarm(server);
        farm.Settle();
        return farm;
    }

    private void Prepare(Action<larkmoor.server.Turn> prepare) => server.Change(turn =>
    {
        turn.Farm.Purse["level"] = 15;
        prepare(turn);
    });

    /// <summary>Two quick taps, and parts enough for two spoons.</summary>
    [Fact]
    public void ThereIsOnlyOneSpoon()
    {
        Prepare(turn =>
        {
            foreach (string part in (string[])["spoon_bowl", "spoon_handle", "spoon_band"]) turn.Storage[part] = 9;
        });
        using var farm = Begin();
        var spoon = new RelicWindowIconData(new RelicItem("relic_spoon", 0), new());
        farm.Queue.enqueueAction(Command.GET_USER_DATA); // everything else waits for the answer
        for (int tap = 0; tap < 2; tap++)
        {
            if (spoon.canRestore) GameContext.gameShopUtils.buyPseudoItem(spoon.relicItem.itemMeta, 1);
        }
        farm.Settle();
        Assert.Equal((true, ""), (spoon.relicItem.isCompleted, string.Join('\n', server.Complaints)));
    }

    /// <summary>What was said before the prize was taken speaks of it as still waiting.</summary>
    [Fact]
    public void APrizeIsTakenOnce()
    {
        Prepare(turn => turn.Farm.Part("rates")["won"] = Json.obj(("coins_week", Json.obj(("number", 1), ("items", Json.obj(("gold", 8)))))));
        using var farm = Begin();
        var contest = LarkmoorRateManager.instance.itemOf("earned_game_coins")!.contests.Single(one => one.contestKey == "coins_week");
        Prepare(turn => turn.Farm.Part("rates").remove("told"));
        farm.Queue.enqueueAction(Command.SAVE_GAME);
        for (int window = 0; window < 2; window++)
        {
            contest.receiveCustomerReward([]);
            farm.Frame();
            farm.Run(5);
        }
        farm.Settle();
        Assert.Equal((false, ""), (contest.hasCustomerReward, string.Join('\n', server.Complaints)));
    }

    /// <summary>All of one kind are being taken out of the mailbox, and the others stay where they are.</summary>
    [Fact]
    public void AGiftIsTakenOutOnce()
    {
        using var farm = Begin();
        var gifts = LarkmoorGiftManager.instance;
        gifts.loadState(new Told("<gifts_data value='{}'><gift id='7' item_id='20101' quantity='1' free_gift='true'/><gift id='8' item_id='20101' quantity='1' free_gift='false'/></gifts_data>"));
        farm.Queue.enqueueAction(Command.GET_USER_DATA);
        gifts.onAcceptGiftAll();
        Assert.Equal((false, true), (gifts.canAccept(7), gifts.canAccept(8)));
    }

    /// <summary>The first tap still waited for the server to hear that the sticker is his. The second one asks anew.</summary>
    [Fact]
    public void AStickerCanBeTappedAgainAfterAReload()
    {
        using var farm = Begin();
        Tap("before");
        farm.Reload();
        farm.Settle();
        Tap("after");
        Assert.True(farm.Processor.isSending);

        void Tap(string untold)
        {
            RandomPlayer.Order(Command.TRACK_UNIQUE_TASK_WINDOW_OPEN, ("task_name", untold));
            farm.Game.chatManager!.sendStickerMessage(new(ObjectManager.getMetaByName("sticker_hen")!.id));
        }
    }

    /// <summary>Another one asks while the owner's word about the first is under way.</summary>
    [Fact]
    public void AnOwnerDecidesOnOneAfterTheOther()
    {
        using var farm = Begin();
        farm.Queue.enqueueAction(Command.CREATE_UNION, new URLVariables
        {
            ["union_name"] = "Quick", ["union_description"] = "", ["union_level"] = "8", ["union_type"] = "1", ["union_priority_language"] = "1", ["union_frame"] = "0", ["union_background"] = "0",
            ["union_picture"] = "0",
        });
        farm.Settle();
        var clans = farm.Farm.Manager.unionManager!;
        for (int hour = 0; hour < 4; hour++)
        {
            farm.Wait(TimeSpan.FromHours(1));
            clans.updateUnionInfo();
            farm.Settle();
        }
        Assert.True(asking().Count > 1);
        foreach (var next in asking())
        {
            clans.unionProcessPendingUser(next, isAccept: false);
            clans.updateUnionInfo();
            farm.Settle();
            Assert.DoesNotContain(next, asking());
        }
        Assert.Empty(server.Complaints);

        List<GameUser> asking() => [.. farm.Farm.Manager.userManager.player.union!.unionCandidatesUsers];
    }
}
