/*
 * Plays purchases in a PlayedFarm against a PlayedServer and compares what the server has booked
 * with what the game shows. Begin hooks Carry into the network of a new farm, and from then on
 * Carry passes its requests to the server, or hands the one that holds the chosen command to a
 * fault. Buy sets that command and fault, taps the pack and lets Finish run until the packs are
 * opened. The server lives through a whole test while the farm may be replaced, so whatever a new
 * farm shows comes from the server.
 */
using engine.core.analytics;
using larkmoor.businesslogic.payments.controllers;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>Somebody buys a pocket of gems, and the road breaks at every place where it can: he gets what he paid for, once, and sees it.</summary>
public sealed class PurchaseTests : IDisposable
{
    private const string Pack = "gems_pocket";
    private const int Gems = 25;

    /// <summary>
    /// Names as they stand in a batch, because Carry compares them with command.Name. They are
    /// broken one after the other, with four faults at each, which makes twelve purchases.
    /// </summary>
    private static readonly string[] Steps = ["add_set_by_item_and_invoke", "refresh_game_on_balance", "use_payment"];

    private readonly PlayedServer server = new() { Sells = true };
    /// <summary>
    /// Null means that nothing breaks. Carry sets it back to null when it strikes, so a value
    /// serves for one fault only.
    /// </summary>
    private string? breaksAt;
    /// <summary>
    /// Stays set after it has struck. Tests may hand it to Buy again with a null command, and then
    /// it isn't called.
    /// </summary>
    private Action<SentRequest> fault = _ => { };
    /// <summary>
    /// Set by a fault. It tells OpenPacks to stop, and it keeps Buy from starting the new farm that
    /// the test wants to start itself.
    /// </summary>
    private bool isKilled;
    private PlayedFarm farm;

    public PurchaseTests() => farm = Begin();

    public void Dispose()
    {
        farm.Dispose();
        server.Dispose();
    }

    private static LarkmoorPaymentsSetManager Packs => LarkmoorPaymentsSetManager.instance;
    /// <summary>
    /// Read from the server and not from the game. Tests that compare it with player.premium show
    /// that both sides agree.
    /// </summary>
    private long Owned => server.Look(turn => turn.Farm.Amount("gold"));

    private PlayedFarm Begin()
    {
        var begun = new PlayedFarm(server);
        // The hook belongs to the network of this one farm. A farm made without Begin would go
        // past Carry, and no fault could reach it.
        begun.Farm.Network!.OnSent = Carry;
        return begun;
    }

    private void Carry(SentRequest request)
    {
        // One request may carry several commands. The fault hits the whole batch as soon as one of
        // them has the chosen name.
        var commands = new Batch(request.Fields.ToDictionary(field => field.Key, field => field.Value ?? "")).Commands;
        if (breaksAt is null || !commands.Any(command => command.Name == breaksAt))
        {
            request.Answer(server.Answer(request)!);
            return;
        }
        // Cleared before the fault runs, so that the game's next try with the same command gets a
        // plain answer. Otherwise the line would stay broken and no purchase could end.
        breaksAt = null;
        fault(request);
    }

    /// <summary>
    /// The fault has to be in place before the tap, since the tap may send the first command. A
    /// farm that is over is replaced by a new one on the same server, which finishes what is still
    /// open; a killed one is left as it is for the test.
    /// </summary>
    private void Buy(string? breaksAt, Action<SentRequest> fault)
    {
        (this.breaksAt, this.fault) = (breaksAt, fault);
        Packs.addSetByItemAndInvoke(ObjectManager.getMetaByName(Pack)!);
        Finish();
        if (!farm.IsOver || isKilled) return;
        // A machine that pauses for long makes the game give up the line. It loads itself anew, and goes on there.
        farm.Dispose();
        farm = Begin();
        Finish();
    }

    /// <summary>
    /// Returns what OpenPacks counts: the tests expect 1 for one pack that was shown and 0 where
    /// nothing came.
    /// </summary>
    private int Finish() => farm.OpenPacks(() => isKilled);

    [Fact]
    public void ALineThatBreaksLosesAndDoublesNothing()
    {
        // The faults differ in what the server knows. With a lost question it has heard nothing;
        // with a lost or spoilt answer it has done the work and the game doesn't know. The spoilt
        // answer is cut after 40 characters, so the real one must be at least that long.
        var faults = new Dictionary<string, Action<SentRequest>>
        {
            ["the question is lost"] = request => request.Fail(),
            ["the answer is lost"] = request =>
            {
                server.Answer(request);
                request.Fail();
            },
            ["the answer is spoilt"] = request => request.Answer(server.Answer(request)![..40]),
            ["the answer comes twice"] = request =>
            {
                // The server is asked once and its answer is delivered twice. Gems doubled in the
                // game alone would not show in Owned, only in the comparison with player.premium.
                string answer = server.Answer(request)!;
                request.Answer(answer);
                request.Answer(answer);
            },
        };
        foreach (string step in Steps)
        {
            foreach (var (name, break_) in faults)
            {
                // Taken anew for each purchase, because all twelve share one server and the gems
                // add up.
                long before = Owned;
                Buy(step, break_);
                Assert.True(Owned == before + Gems, $"{name} at {step}: {Owned - before} gems");
                Assert.Equal(Owned, farm.Farm.Manager.userManager.player.premium);
            }
        }
    }

    /// <summary>Who counts players that pay counts each of them once.</summary>
    [Fact]
    public void OnlyTheFirstPurchaseIsAFirstOne()
    {
        var counted = new List<double>();
        Analytics.addCore(Stub.Make<IAnalyticPlatform>(("isSupported", true), ("firstUniquePayment", (double price) => counted.Add(price))));
        // Two purchases without a fault. A hook called for both would leave [99, 99].
        for (int i = 0; i < 2; i++) Buy(null, _ => { });
        Assert.Equal([99], counted);
    }

    [Fact]
    public void TheHistoryTellsThePriceAndTheGems()
    {
        Buy(null, _ => { });
        // One purchase writes two entries: the payment with its price and no gems (180, 99, 0),
        // then the gems with no price (181, 0, 25). The server's list has the latest at its end,
        // so the last two are compared.
        var entries = server.Look(turn => turn.Farm.Part("gold_history")["entries"].Select(entry => (entry.getInt("transaction_type_id"), entry.getInt("money"), entry.getInt("add_premium_value"))).ToArray());
        Assert.Equal([(180, 99, 0), (181, 0, Gems)], entries[^2..]);
    }

    /// <summary>Several changes of one second are in order, too: the first line ends with what he has.</summary>
    [Fact]
    public void TheHistoryBeginsWithTheLatest()
    {
        string[] parcels = ["000001", "000002", "000003"];
        server.Change(turn =>
        {
            foreach (string id in parcels)
                turn.Farm.Part("compensations").objectAt("owed")[id] = Json.obj(("c_id", id), ("lf", "-1"), ("mes", "newsKeptForYou"), ("rew", Json.array(Json.obj(("item_name", "gold"), ("quantity", 1)))));
        });
        farm.Reload();
        // Three rewards of one gem are asked for in a row. If he had 10, the entries are 10 + 1,
        // 11 + 1 and 12 + 1, and only the last sum equals the 13 he owns now. Any other entry in
        // front would fail.
        foreach (string id in parcels) farm.Queue.enqueueAction("compensation_reward", new URLVariables("compensation_id", id));
        farm.Settle();
        farm.Game.transactionManager!.loadTransactionList();
        farm.RunUntil(() => farm.Game.transactionManager.transactionItems != null);
        var latest = farm.Game.transactionManager.transactionItems![0];
        Assert.Equal(Owned, latest.beforeTransactionPremium + latest.addPremiumValue);
    }

    /// <summary>
    /// Each step is tried with the request lost and with the request heard, and the sum must be the
    /// same. A kill at the first command brings no gems, a kill at either later one still brings
    /// all 25.
    /// </summary>
    [Theory]
    [InlineData("add_set_by_item_and_invoke", false, 0)]
    [InlineData("add_set_by_item_and_invoke", true, 0)]
    [InlineData("refresh_game_on_balance", false, Gems)]
    [InlineData("refresh_game_on_balance", true, Gems)]
    [InlineData("use_payment", false, Gems)]
    [InlineData("use_payment", true, Gems)]
    public void AProgramThatIsKilledGoesOnWhereItWas(string step, bool arrives, int gems)
    {
        long before = Owned;
        Buy(step, request =>
        {
            // The request is neither answered nor failed, so the game learns nothing before it
            // ends.
            if (arrives) server.Answer(request);
            isKilled = true;
        });
        // Shows that the step was reached at all. Without it the rows that expect 0 gems could
        // pass with no kill.
        Assert.True(isKilled);
        farm.Dispose();
        // Has to be taken back before Finish, which would otherwise tell OpenPacks to stop at
        // once.
        isKilled = false;
        farm = Begin();
        Finish();
        Assert.Equal(before + gems, Owned);
        Assert.Equal(Owned, farm.Farm.Manager.userManager.player.premium);
    }

    [Fact]
    public void TwoTapsBuyOnePackAndAReloadGivesItOnce()
    {
        long before = Owned;
        var item = ObjectManager.getMetaByName(Pack)!;
        // Both taps come before the game runs on, so the second meets a purchase that is still
        // under way. One pack is shown and 25 gems are booked.
        Packs.addSetByItemAndInvoke(item);
        Packs.addSetByItemAndInvoke(item);
        Assert.Equal(1, Finish());
        Assert.Equal(before + Gems, Owned);

        // The game loads itself anew while the window is open, and shows it again.
        Packs.addSetByItemAndInvoke(item);
        farm.SeePack();
        farm.Reload();
        Finish();
        Assert.Equal(before + (2 * Gems), Owned);
    }

    [Fact]
    public void WhatWasNotSeenIsShownAgain()
    {
        Packs.addSetByItemAndInvoke(ObjectManager.getMetaByName(Pack)!);
        var manager = GameContext.windowsManager;
        // The window has to be caught on its way, because callOffOpening must still find something
        // to call off. The next refresh must then bring the pack again.
        Assert.True(Patience.Until(() => manager.openedOrOpeningWindowNames.Contains("VisitFriendBonusWindow"), farm.Frame), "it never comes");
        Assert.True(manager.callOffOpening());
        farm.Queue.enqueueAction("refresh_game_on_balance");
        Assert.Equal(1, Finish());
    }

    /// <summary>Some portals say late who has paid, and so the game goes on asking; but not for a page that the player has left for the next one.</summary>
    [Fact]
    public void AtTheNextTillNobodyAsksForTheLastOne()
    {
        StaticConfig.useSettings(Json.obj());
        GameContext.apiManager.platform.initPayments(null, null);
        open();
        server.Sells = false; // the page has closed, and nobody has paid
        farm.Queue.enqueueAction("refresh_game_on_balance");
        farm.Settle();
        Assert.Equal(1, questions(6));
        server.Sells = true;
        open();
        // Ten times as long as the stretch that brought one question, so an asker left over from
        // the first page would be heard.
        Assert.Equal(0, questions(60));

        void open()
        {
            Packs.addSetByItemAndInvoke(ObjectManager.getMetaByName(Pack)!);
            farm.Settle();
        }

        int questions(int seconds)
        {
            // Only batches heard after this point are counted, and of those only the ones that
            // hold save_game.
            int before = server.Heard.Count;
            farm.Run(seconds);
            return server.Heard.Skip(before).Count(batch => batch.Contains("save_game"));
        }
    }

    /// <summary>A minute before it goes, at a level that is offered everything.</summary>
    private void BeginAtTheEndOf(string pack)
    {
        const long day = 86_400;
        server.Clock.Move(server.Look(turn =>
        {
            var times = turn.Content.Settings["packs"][pack];
            // Seconds to one minute before the end. Say every is 30, from 3, days 2, and today is
            // day 6: 432,000 - 60 - 518,400 = -86,460. The remainder keeps its minus sign in C#,
            // so the length of 2,592,000 is added, giving 2,505,540, which leads to a minute
            // before the end on day 35. The clock thus never goes back.
            long length = times.getInt("every") * day, left = ((times.getInt("from") + times.getInt("days")) * day) - 60 - (turn.Now / 1000);
            return ((left % length) + length) % length;
        }));
        server.Change(turn => turn.Farm.Purse["level"] = 15);
        farm.Dispose();
        farm = Begin();
        farm.Settle();
    }

    /// <summary>
    /// Two minutes pass before the server looks at the request. The pack had one minute left, so it
    /// has ended when the answer is made.
    /// </summary>
    private void ArriveAfterTheEnd(SentRequest request)
    {
        server.Clock.Move(120);
        request.Answer(server.Answer(request)!);
    }

    [Fact]
    public void ASaleThatEndsAtTheTillGivesWhatTheCardHasShown()
    {
        BeginAtTheEndOf("more_gems_x1.5");
        long before = Owned;
        // The tap is for the same gems_pocket both times. It gives 37 when it was made before the
        // end, and 25 in the next purchase, when the clock is past it.
        Buy("refresh_game_on_balance", ArriveAfterTheEnd);
        Assert.Equal(before + 37, Owned);
        Buy(null, fault);
        Assert.Equal(before + 37 + Gems, Owned);
    }

    [Fact]
    public void TheLastChanceOfAPackIsOneChance()
    {
        BeginAtTheEndOf("pack_long_winter");
        long before = Owned;
        var offer = Packs.paymentSetItems["pack_long_winter"];
        (breaksAt, fault) = ("payments_buy_invoke", ArriveAfterTheEnd);
        // The first round gets the late answer and the 180 gems. The second uses the same offer
        // without a fault and must add nothing, so the expected sum is the same.
        for (int i = 0; i < 2; i++)
        {
            offer.buy(false, 1, false);
            Finish();
            Assert.Equal(before + 180, Owned);
        }
    }

    [Fact]
    public void APackThatWasWithdrawnIsNotPaidForAndTheNextOneIsSold()
    {
        long before = Owned;
        server.Change(turn => turn.Farm.Purse["level"] = 9);
        farm.Dispose();
        farm = Begin();
        farm.Settle();
        var offer = Packs.paymentSetItems.Values.First();
        // Changed on the server only. The game still holds the offer from level 9 and can press
        // it.
        server.Change(turn => turn.Farm.Purse["level"] = 1); // nothing is offered to beginners
        offer.buy(false, 1, false);
        Assert.Equal(0, Finish());
        // A refusal must not leave the game waiting for a pack; the purchase that follows has to
        // go through.
        Assert.False(Packs.isGettingInvokeInstance);
        Assert.Equal(before, Owned);
        Buy(null, fault);
        Assert.Equal(before + Gems, Owned);
    }

    /// <summary>Both sides take the price that is tried out on him, and remember what he has.</summary>
    [Fact]
    public void APassIsSoldOnceAtThePlayersOwnPrice()
    {
        // The server picks one of two variants and the test accepts either: 30 gems for 299 or 40
        // for 699. The next check then asks the game for the same price.
        int variant = server.Look(turn => turn.variants.numberIn("prices", 2));
        var (gems, money) = variant == 0 ? (30, 299) : (40, 699);
        long before = Owned;
        var pass = ObjectManager.getMetaByName("tried_pass")!;
        Assert.Equal(money, engine.core.managers.payments.PaymentsSetManager.getCostValueByName(GameContext.gameManager.gameShopManager!.shopItems[pass.id].paymentCost!, 1));
        Packs.addSetByItemAndInvoke(pass);
        Assert.Equal(1, Finish());
        Assert.Equal((before + gems, money), (Owned, server.Look(turn => turn.Farm.Part("payments")["payer_data"].getInt("lpc"))));
        // The first round asks the farm that bought the pass, the second a new one, so the refusal
        // must also hold after a new start.
        for (int i = 0; i < 2; i++)
        {
            Assert.False(GameContext.gameManager.gameShopManager!.shopItems[pass.id].isEnoughByPseudoCount);
            farm.Queue.enqueueActionWithObject("add_set_by_item_and_invoke", new URLVariables { ["item_name"] = pass.itemName }, Packs); // whatever the card says
            Assert.Equal(0, Finish());
            farm.Dispose();
            farm = Begin();
            farm.Settle();
        }
        Assert.Equal(before + gems, Owned);
    }

    /// <summary>No store has to be there for that.</summary>
    [Fact]
    public void WhatCostsGemsIsSoldToEverybodyAndCounted()
    {
        server.Sells = false;
        farm.Dispose();
        farm = Begin();
        farm.Settle();
        // Complaints from the start are dropped, so that the last check speaks of the two
        // purchases alone.
        server.Complaints.Clear();
        long before = Owned;
        var chest = ObjectManager.getMetaByName("tried_chest")!;
        for (int i = 0; i < 2; i++)
        {
            GameContext.gameShopUtils.buyPseudoItem(chest, 1, false);
            farm.Settle();
            // Both rounds expect 5 gems less than at the beginning: someone with 100 has 95 after
            // the first and still 95 after the second, on a new farm.
            Assert.Equal((before - 5, before - 5), (Owned, farm.Farm.Manager.userManager.player.premium));
            farm.Dispose();
            farm = Begin();
            farm.Settle();
        }
        Assert.Equal("", string.Join("\n", server.Complaints));
    }

    /// <summary>A feature has something to sell as long as a ship lies there.</summary>
    [Fact]
    public void AFeatureSellsAPackOfItsOwn()
    {
        bool isShipHere = true;
        // The list is made whenever it is asked for and reads isShipHere at that moment. Setting
        // the variable to false later withdraws the pack.
        server.Features.Packs.Add((_, _) => isShipHere ? [new Pack("cargo_of_pier_1", "cost1", [("gold", 12), ("coins", 100)]) { Group = "shipment_set", Limit = 2 }] : []);
        long before = Owned;
        farm.Queue.enqueueAction("refresh_game_on_balance");
        Finish();
        for (int i = 1; i <= 3; i++)
        {
            Packs.paymentSetItems["cargo_of_pier_1"].buy(false, 1, false);
            Finish();
            // With a limit of 2 the three purchases bring 12, 24 and again 24 gems in all.
            Assert.Equal(before + (12 * Math.Min(i, 2)), Owned);
        }
        isShipHere = false;
        farm.Queue.enqueueAction("refresh_game_on_balance");
        Finish();
        Assert.DoesNotContain("cargo_of_pier_1", Packs.paymentSetItems.Keys);
    }
}
