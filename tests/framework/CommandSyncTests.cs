/*
 * Plays commands in a CommandGame over a fake network and disk, and checks what is sent, when, and
 * what an answer changes. A test adds commands, lets time run, then answers or fails requests by
 * hand. "add" changes the purse at once and may wait for a pause before it is sent, while "ask"
 * goes out as soon as no other answer is awaited. Requests carry a batch of the form
 * series.number, by which a repeat can be told from new play. Network and disk outlive a game, so
 * a second CommandGame over them acts as the next start.
 */
using engine.core.actionProcessor;
using engine.core.events;

namespace larkmoor.tests;

public sealed class CommandSyncTests : IDisposable
{
    /// <summary>
    /// Has no coins attribute, so Purse leaves the coins alone: the request is confirmed and
    /// nothing else changes.
    /// </summary>
    private const string NOTHING_NEW = "<game_data server_time='1766462160'/><game_status value='OK'/>";

    private readonly FakeNetwork network = new();
    private readonly FakeDisk disk = new();
    private readonly CommandGame game;

    public CommandSyncTests() => game = new CommandGame(network, disk);

    public void Dispose() => game.Dispose();

    [Fact]
    public void APauseInThePlaySendsWhatHappenedInOneRequest()
    {
        game.Add(1);
        game.Run(2);
        game.Add(2);
        Assert.Empty(network.Sent);
        // The request leaves 4 seconds after the last command. The first happened at 0, the second
        // at 2, and it goes at 6, which gives "ago" 6 and 4. happened_at counts in milliseconds,
        // so the two differ by 2000.
        game.Run(5);

        var sent = Assert.Single(network.Sent);
        Assert.Equal(3, game.Coins);
        Assert.StartsWith("http://farm.test/process_action?config_revision=", sent.Url);
        Assert.Contains("&auth_key_cash=secret&version=2&session_key_cash=&server_user_id_cash=farm1&game_family_name_cash=kelvarn", sent.Url);
        Assert.Equal("save_game", sent.Fields["command"]);
        Assert.Equal(["add", "1", "6"], new[] { "command", "n", "ago" }.Select(name => sent.Fields[$"data_cmd[0][{name}]"]));
        Assert.Equal(["add", "2", "4"], new[] { "command", "n", "ago" }.Select(name => sent.Fields[$"data_cmd[1][{name}]"]));
        Assert.Equal(2000, long.Parse(sent.Fields["data_cmd[1][happened_at]"]!) - long.Parse(sent.Fields["data_cmd[0][happened_at]"]!));
        Assert.Null(sent.Fields["session_key"]);
    }

    [Fact]
    public void ARequestIsRepeatedWithGrowingPausesAndThenKeptForTheNextGame()
    {
        game.Add(5, "ask");
        var gaps = new List<double>();
        long last = game.Time.Now;
        while (game.Flow.Messages.Count == 0)
        {
            int count = network.Sent.Count;
            network.Last.Fail();
            // Small steps find the moment of the next request to a tenth of a second; rounding to
            // whole seconds removes the overshoot.
            while (network.Sent.Count == count && game.Flow.Messages.Count == 0)
                game.Run(0.1);
            gaps.Add(Math.Round((game.Time.Now - last) / 1000.0));
            last = game.Time.Now;
        }

        Assert.Equal(["msgServerFailNeedRestart"], game.Flow.Messages);
        // Six pauses follow seven sends. The seventh failure brings the message instead of a
        // repeat, so its gap is left out.
        Assert.Equal([1, 2, 4, 8, 16, 32], gaps.Take(6));
        var sends = network.Sent.Take(7).ToList();
        // Batch and time stay the same through all repeats, or the server would take a repeat for
        // new play. The version in the address does grow with each send, from 2 to 8.
        Assert.Single(sends.Select(sent => sent.Fields["batch"]).Distinct());
        Assert.Single(sends.Select(sent => sent.Fields["happened_at"]).Distinct());
        Assert.Equal(["2", "3", "4", "5", "6", "7", "8"], sends.Select(sent => sent.Url.Split("&version=")[1].Split('&')[0]));

        // The new game tells it before it asks for its state.
        Assert.Equal((8, "ask", sends[0].Fields["batch"]), (network.Sent.Count, network.Last.Fields["command"], network.Last.Fields["batch"]));
        network.Last.Answer(NOTHING_NEW);
        Assert.Equal("get_user_data", network.Last.Fields["command"]);
    }

    [Fact]
    public void AServerThatWentBackToACopyGetsNumbersFromOneOn()
    {
        game.Add(1, "ask");
        network.Last.Answer(NOTHING_NEW);
        game.Add(2, "ask");
        game.Add(3, "ask");
        string[] before = network.Last.Fields["batch"]!.Split('.');
        Assert.Equal("2", before[1]);
        // 409 means that the server misses an earlier batch. The command that was number 2 goes
        // out again as number 1 of a new series, and the one waiting behind it becomes number 2
        // there.
        network.Last.Fail("409 error");
        string[] after = network.Last.Fields["batch"]!.Split('.');
        Assert.Equal("1", after[1]);
        Assert.NotEqual(before[0], after[0]);
        network.Last.Answer(NOTHING_NEW);
        Assert.Equal($"{after[0]}.2", network.Last.Fields["batch"]);
    }

    [Fact]
    public void AServerThatKnowsTheKeyNoMoreGetsThePlayWithTheNextOne()
    {
        game.Add(1, "ask");
        network.Last.Fail("401 error");
        Assert.Equal(["msgServerFailNeedRestart"], game.Flow.Messages);
        Assert.Null(GameContext.apiManager.loginInfo);
        // Without a login nothing more is sent, not even by the restart; the command stays stored.
        Assert.Single(network.Sent);
        GameContext.apiManager.loginInfo = new LoginInfo { authKey = "newer", farmID = "farm1" };
        game.Processor.loadOldRequest();
        // The key is taken when the request is sent, not when the command was given, so old play
        // goes out with the new key.
        Assert.Equal(("ask", "newer"), (network.Last.Fields["command"], network.Last.Fields["auth_key"]));
    }

    [Fact]
    public void AFullDiskIsToldAtOnceAndThePlayGoesOutAgain()
    {
        game.Add(1, "ask");
        network.Last.Fail("507 error");
        Assert.Equal(["msg_play_has_no_room"], game.Flow.Messages);
        // No growing pauses here: the message comes with the first failure, and the second request
        // is already that of the restarted game.
        Assert.Equal(("ask", 2), (network.Last.Fields["command"], network.Sent.Count));
    }

    /// <summary>Pressed twice, it happens once. Another wish, and the same one later, are taken.</summary>
    [Fact]
    public void WhatIsTakenOnceWaitsForItsAnswer()
    {
        GameActions.instance.register(new CommandRow("found", action => game.Coins -= int.Parse(action.urlVars["n"]!)) { waits = true, once = true });
        bool[] taken = [game.Add(600, "found"), game.Add(600, "found"), game.Add(1, "found")];
        network.Last.Answer(NOTHING_NEW);
        // Two answers, as 600 and 1 go out one after the other. Then the same 600 is free to be
        // taken again, and the three that were taken make -600 - 1 - 600 = -1201.
        network.Last.Answer(NOTHING_NEW);
        Assert.Equal([true, false, true, true], [.. taken, game.Add(600, "found")]);
        Assert.Equal(-1201, game.Coins);
    }

    /// <summary>After a kill its number would go to other commands, and the server would pass them over.</summary>
    [Fact]
    public void NoBatchGoesOutBeforeItsNumberIsOnTheDisk()
    {
        // The write of the batch number fails, so the command must not be sent yet. The single
        // request below comes after the restart.
        disk.IsFullOnce = true;
        game.Add(1, "ask");
        Assert.Equal(["msg_play_has_no_room"], game.Flow.Messages);
        Assert.Equal(("ask", 1), (network.Last.Fields["command"], network.Sent.Count)); // sent by the game that began anew
    }

    [Theory]
    [InlineData("")]
    [InlineData("<html><body>502 Bad Gateway</body></html>")]
    [InlineData("<game_data coins='7'><field><bed id='1'/>")]
    [InlineData("<game_data coins='7")]
    public void WhatIsNoAnswerIsAskedAgain(string spoiled)
    {
        game.Add(5, "ask");
        network.Last.Answer(spoiled);
        // Just over the first pause of one second: a spoiled answer counts as a failure and starts
        // the same repeats.
        game.Run(1.1);
        Assert.Equal(2, network.Sent.Count);
        network.Last.Answer("<game_data coins='9'/>");
        Assert.Equal(9, game.Coins);
        // A readable answer also clears the stored batches, or the next start would send this one
        // again.
        Assert.Equal(0, disk.Open().getData("unsent_play_farm1")["b"].count);
    }

    [Fact]
    public void AnAnswerNeverUndoesWhatHappenedSince()
    {
        game.Add(10, "ask");
        game.Add(-4);
        network.Last.Answer("<game_data coins='10' level='3'><energy_data value='{}'/></game_data>");
        // The answer knows of the 10 but not of the -4 that came after it. Taking it would set the
        // purse back to 10, so its values are left unread and asked for again by name: attributes
        // and elements alike, in alphabetical order.
        Assert.Equal(6, game.Coins);

        game.Run(0.1); // the player waits for it
        Assert.Equal("coins,energy_data,level", network.Last.Fields["reload"]);
        network.Last.Answer("<game_data coins='7'/>");
        Assert.Equal(7, game.Coins); // nothing newer is under way: the server has the last word
    }

    /// <summary>A film was seen to its end while everything waits for a slow answer, and the player closes the window. A pause leaves it where it is.</summary>
    [Fact]
    public void WhatOutlivesATripIsDoneBeforeTheProgramEnds()
    {
        GameActions.instance.register(new CommandRow("see") { staysOnStop = true });
        // The load holds the queue, so both commands below are still waiting when the program
        // ends.
        game.Start();
        game.Add(1);
        game.Add(2, "see");
        game.Processor.onAplicationQuit();
        Assert.Single(network.Sent);
        game.Processor.sendPending(() => { });
        // Only "see" is sent. The "add" before it was waiting for the new state and is left out,
        // so "see" takes index 0.
        Assert.Equal(("see", null), (network.Last.Fields["data_cmd[0][command]"], network.Last.Fields["data_cmd[1][command]"]));
    }

    /// <summary>On phones the pause is long. What happens together is asked for together, and what going on keeps the player from hearing comes as soon, too.</summary>
    [Theory]
    [InlineData(4, 4.1)]
    [InlineData(300, 0.1)]
    public void WhatOnlyTheAnswerBringsIsSoonThere(int pause, double soon)
    {
        using var game = new CommandGame(network, pause: pause);
        GameActions.instance.register(new CommandRow("buy", action =>
        {
            // With an empty purse the first "buy" skips itself and leaves no trace in the request.
            // After the 5 coins both later ones count, which gives add, buy, buy.
            if (game.Coins == 0) action.skip();
        }) { fetches = true });
        game.Commands.enqueueAction("buy");
        game.Add(5);
        game.Run(0.1);
        game.Commands.enqueueAction("buy");
        game.Commands.enqueueAction("buy");
        Assert.Empty(network.Sent);
        // With a pause of 4 the request waits that pause out; with 300 it leaves after a moment
        // instead.
        game.Run(soon);
        Assert.Equal(["add", "buy", "buy", null], Enumerable.Range(0, 4).Select(i => Assert.Single(network.Sent).Fields[$"data_cmd[{i}][command]"]));
        game.Add(1);
        // A newer "add" is under way, so this level can't be taken and is asked for again, as soon
        // as the "buy" was.
        network.Last.Answer("<game_data level='3'/>");
        game.Run(soon);
        Assert.Equal((2, "level"), (network.Sent.Count, network.Last.Fields["reload"]));
    }

    /// <summary>The ship is due while his farmer fells tree after tree.</summary>
    [Fact]
    public void WhatIsDueComesAlsoToWhoNeverRests()
    {
        GameActions.instance.register(new CommandRow("due") { fetches = true });
        game.Commands.enqueueAction("due");
        // Nine rounds of half a second make 4.5, and no gap between commands reaches the 4 seconds
        // of quiet. The request has to come from "due" itself, and just once.
        for (int i = 0; i < 9; i++)
        {
            game.Add(1);
            game.Run(0.5);
        }
        Assert.Equal("due", Assert.Single(network.Sent).Fields["data_cmd[0][command]"]);
    }

    /// <summary>Each answer comes too late for all that it brings, and the player never rests.</summary>
    [Theory]
    [InlineData(4)]
    [InlineData(300)]
    public void WhoGoesOnAndOnHearsOfItAllTheSame(int pause)
    {
        using var game = new CommandGame(network, pause: pause);
        game.Add(1, "ask");
        for (int i = 0, answered = 0; i < 60; i++)
        {
            game.Add(1);
            // One answer a round at most, oldest first, and always after a new "add", so each
            // comes too late to be taken. Six seconds of this bring three requests for the level,
            // whichever pause is set: it is neither forgotten nor asked for at each answer.
            if (answered < network.Sent.Count) network.Sent[answered++].Answer("<game_data level='3'/>");
            game.Run(0.1);
        }
        Assert.Equal(3, network.Sent.Count(sent => sent.Fields["reload"] == "level"));
    }

    /// <summary>He reads that the server can't be reached, looks away, and plays on with another program before he presses "OK" here.</summary>
    [Fact]
    public void WhatWaitsBehindAMessageIsPlayOfAnEarlierGame()
    {
        game.Flow.ReadsMessages = true;
        game.Add(1, "ask");
        game.Add(2, "ask");
        network.Last.Fail("507 error");
        // The game is stopped but "OK" isn't pressed yet. Leaving now must not lose the second
        // command or count it as play of the coming game.
        game.Processor.onAplicationQuit();
        game.Flow.PressOk();
        network.Last.Answer(NOTHING_NEW);
        // The first command was confirmed by the answer above; the second travels inside the
        // request for the state, so that the state already includes it.
        Assert.Equal(("get_user_data", "2"), (network.Last.Fields["command"], network.Last.Fields["data_cmd[0][n]"]));
    }

    [Fact]
    public void APauseSendsEverythingBesideWhatIsOnItsWay()
    {
        game.Add(1, "ask");
        game.Add(2);
        game.Add(3, "ask"); // waits for the first answer
        game.Add(4);
        game.Processor.onAplicationQuit();

        Assert.Equal(2, network.Sent.Count);
        var (first, pause) = (network.Sent[0], network.Sent[1]);
        Assert.Equal(["2", "3", "4"], Enumerable.Range(0, 3).Select(i => pause.Fields[$"data_cmd[{i}][n]"]));
        // The second request doesn't wait for the first: it takes the next number of the same
        // series and carries all that was left, the waiting "ask" too.
        Assert.Equal([1, 2], new[] { first, pause }.Select(sent => int.Parse(sent.Fields["batch"]!.Split('.')[1])));

        pause.Answer("<game_data coins='10'/>");
        // 1 + 2 + 3 + 4: the later batch's answer covers all four commands. That of the earlier
        // batch, coming afterwards, would throw the purse back to 1 and is passed over.
        Assert.Equal(10, game.Coins);
        first.Answer("<game_data coins='1'/>"); // late, and of before
        Assert.Equal(10, game.Coins);
        game.Run(5);
        network.Last.Answer("<game_data coins='10'/>"); // it has asked again
        Assert.True(game.Processor.isAllAnswered);
    }

    [Fact]
    public void AKilledGameTellsAfterItsNextStart()
    {
        game.Add(1);
        game.Add(2, "ask");
        game.Add(3);
        string batch = network.Last.Fields["batch"]!;

        // The first game isn't closed in any way, as after a kill. What the next one knows can
        // only come from the disk.
        using var next = new CommandGame(network, disk);
        next.Start();
        Assert.Equal((batch, "2"), (network.Last.Fields["batch"], network.Last.Fields["n"]));
        network.Last.Answer("<game_data coins='3'/>");
        Assert.Equal(0, next.Coins); // that was for a game that is gone
        // The 3 was never sent before, so it goes along with the request for the state. The answer
        // then holds 1 + 2 + 3 = 6.
        Assert.Equal(("get_user_data", "3"), (network.Last.Fields["command"], network.Last.Fields["data_cmd[0][n]"]));
        network.Last.Answer("<game_data coins='6'/>");
        Assert.Equal(6, next.Coins);
    }

    [Fact]
    public void AnotherFarmNeverGetsThePlay()
    {
        game.Add(1);
        using (var other = new CommandGame(network, disk, "farm2"))
        {
            other.Start();
            // Unsent play is stored by farm, so farm2 finds nothing on the same disk, and farm1
            // still gets its command afterwards.
            Assert.Null(network.Last.Fields["data_cmd[0][n]"]);
        }
        using var again = new CommandGame(network, disk);
        again.Start();
        Assert.Equal("1", network.Last.Fields["data_cmd[0][n]"]);
    }

    [Fact]
    public void CommandsWaitUntilAllHaveReadAnAnswer()
    {
        var order = new List<string>();
        // Added first and without a place in the order, yet it reads after the ones that have one.
        game.Manager.addReader(new Reader(() => order.Add("last")));
        game.Manager.addReader(AnswerOrder.abtest, new Reader(() =>
        {
            // Given in the middle of reading, this waits until readers and callbacks are through.
            // That's why "late 0" and "after 0" still see an empty purse, and the coin is there
            // only at the end.
            game.Add(1);
            game.Manager.whenAllHaveRead(() => throw new InvalidOperationException("too late"));
            game.Manager.whenAllHaveRead(() => order.Add($"after {game.Coins}"));
            order.Add("early");
        }));
        game.Manager.onAllHaveRead += () => throw new InvalidOperationException("never mind");
        game.Manager.onAllHaveRead += () => order.Add("all");
        // A reader that throws doesn't stop the next ones: gamePromo still reads after it.
        game.Manager.addReader(AnswerOrder.union, new Reader(() => throw new InvalidOperationException("broken")));
        game.Manager.addReader(AnswerOrder.gamePromo, new Reader(() => order.Add($"late {game.Coins}")));
        game.Add(0, "ask");
        network.Last.Answer("<game_data/>");
        Assert.Equal(["early", "late 0", "last", "all", "after 0"], order);
        Assert.Throws<InvalidOperationException>(() => game.Manager.addReader(AnswerOrder.union, new Reader(() => { }))); // nobody pushes another one out
        string[] failed = [.. game.Time.Logged.Select(record => record.message).Where(message => message.Contains("too late") || message.Contains("never mind"))];
        Assert.Equal((2, 0), (failed.Length, failed.Count(message => message.Contains("gamePromo")))); // which has nothing to do with it
        Assert.Equal(1, game.Coins);
        Assert.True(game.Add(1)); // the failure held nobody up
        Assert.Equal(2, game.Coins);
    }

    [Fact]
    public void NothingIsPlayedOnAStateThatIsAboutToBeReplaced()
    {
        game.Start();
        Assert.True(game.Add(1));
        // The command is accepted but not carried out. Done now, it would be overwritten by the
        // 100; done after the answer it makes 101.
        Assert.Equal(0, game.Coins);
        network.Last.Answer("<game_data coins='100'/>");
        Assert.Equal(101, game.Coins);
    }

    [Fact]
    public void ARefusedRequestLoadsTheGameAnewAndIsNotRepeated()
    {
        game.Add(5, "ask");
        network.Last.Answer("<game_data coins='1'/><error>no such bed</error>");
        Assert.Equal(["UiServerErrorMessage"], game.Flow.Messages);
        Assert.Equal("get_user_data", network.Last.Fields["command"]);
        // The refused command is gone for good. Sent again with the state, it would be refused
        // again and the game would reload without end.
        Assert.DoesNotContain(network.Last.Fields.Keys, field => field.StartsWith("data_cmd"));
    }

    [Fact]
    public void ACommandThatBreaksTakesItsRollsBackAndReloads()
    {
        GameActions.instance.register(
            new CommandRow("broken", action =>
            {
                // Raises the roll before the command breaks. The roll must return to 0, or later
                // random numbers would no longer match those of the server.
                game.Manager.randomManager.getRandom(1, 6);
                throw new InvalidOperationException("no");
            }));
        game.Add(1);
        game.Commands.enqueueAction("broken");
        Assert.Equal(0, game.Manager.randomManager.roll);
        Assert.Equal(["UiServerErrorMessage"], game.Flow.Messages);
        Assert.Equal(("get_user_data", "1"), (network.Last.Fields["command"], network.Last.Fields["data_cmd[0][n]"]));
        // The "add" done before stays in the play and goes along with the request for the state;
        // the broken command is taken out.
        Assert.Null(network.Last.Fields["data_cmd[1][command]"]);
    }

    [Fact]
    public void OneBrokenRewardHoldsNobodyUp()
    {
        GameActions.instance.register(
            new CommandRow("gift", action => action.rewards.Add(new RewardItem(new ItemMeta { itemName = "x", itemType = "?" }, 1))));
        game.Manager.addChangeListener(ChangeOrder.drop, _ => throw new InvalidOperationException("broken"));
        game.Commands.enqueueAction("gift");
        Assert.Contains(game.Time.Logged, record => record.message.Contains("applyReward of command gift failed"));
        game.Add(2);
        game.Run(5);
        // Unlike a command that breaks, one whose reward fails stays in the request. The failure
        // is just logged, there is no reload, and the next command follows.
        Assert.Equal((2, "gift", "add"), (game.Coins, network.Last.Fields["data_cmd[0][command]"], network.Last.Fields["data_cmd[1][command]"]));
    }

    [Fact]
    public void ListenersThatFailKeepNoCommandFromItsTurn()
    {
        GameEventManager.instance.onCommandAddedToQueue += _ => throw new InvalidOperationException("broken");
        GameEventManager.instance.onCommandRemovedFromQueue += _ => throw new InvalidOperationException("broken");
        Assert.True(game.Add(1));
        // isIdle shows that the queue isn't stuck on the command after both listeners threw.
        Assert.Equal((1, true), (game.Coins, game.Commands.isIdle));
    }

    [Fact]
    public void AskingAnotherDoorNeedsOneQuestionMark()
    {
        game.Processor.invokeController(Controller.GET_UNION_INFO, null, null, new URLVariables("id", "7"));
        // Counts the question marks in the address: a second one would make the server read the
        // parameters after it as part of a value.
        Assert.Single(network.Last.Url, '?');
        Assert.Contains("assync_invoke=get_union_info", network.Last.Url);
        Assert.Contains("&config_revision=", network.Last.Url);
        // "secret" is the login's key, which must not get into the log along with an address.
        Assert.DoesNotContain(game.Time.Logged, record => record.message.Contains("secret"));
    }

    private sealed class Reader(Action read) : IGameUpdatePipeline
    {
        public void loadState(GameAction action) => read();
    }
}
