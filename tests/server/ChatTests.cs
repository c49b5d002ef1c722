/*
 * Starts a real server for each test and lets ChatGuest clients talk to it over web sockets, while
 * game time moves only when a test moves the clock. Farms are changed directly through Change and
 * Join, or by commands through Play. Hear throws away whatever came before the event it looks for,
 * so the order of the calls matters. That something was not said is mostly shown by a later
 * message being the next one heard, with Settle making sure that the server has dealt with the
 * earlier words first.
 */
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>Who may say what to whom, what stays of it, and what the server itself says to programs that ask for nothing.</summary>
public sealed class ChatTests : IAsyncLifetime
{
    /// <summary>
    /// It belongs to the test and not to the server: a test that stops the server and calls
    /// InitializeAsync again finds the same data here.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("chat").FullName;
    private readonly ManualClock clock = new();
    private GameServer server = null!;
    /// <summary>
    /// Numbers the commands that Play sends, so that no two in a test carry the same batch key.
    /// </summary>
    private int batches;

    public async ValueTask InitializeAsync()
    {
        // 1000001 is the farm of whoever logs in first, so tests that need a developer let ann
        // enter before anybody else.
        server = await GameServer.Start(new ServerSettings { DataFolder = folder, Clock = clock, WebFolder = TriedContent.Own, Developers = new HashSet<string> { "1000001" } });
        // Villagers who talk unasked would get between the messages that the tests expect. Tests
        // about villagers switch this on themselves, again after each restart.
        server.Chat.HasSmallTalk = false;
    }

    /// <summary>
    /// Tests that restart the server replace the field, so this ends the latest one. The folder
    /// goes only after the server that writes to it.
    /// </summary>
    public async ValueTask DisposeAsync()
    {
        await server.DisposeAsync();
        Directory.Delete(folder, true);
    }

    [Fact]
    public async Task EverybodyHearsWhatSomebodyReallySays()
    {
        using var ann = await ChatGuest.Enter(server, "ann");
        using var bob = await ChatGuest.Enter(server, "bob");
        Change(ann, turn => turn.Farm.Player["name"] = "Ann Reed");
        // What his program claims counts nothing.
        await ann.Emit("messageSendToServer", ("room", ChatGuest.General), ("message", "Hi\n<size=90>all</size> <3\u202E"), ("messageType", "TEXT"), ("userId", bob.Farm), ("userLevel", 99));
        foreach (var guest in (ChatGuest[])[ann, bob])
        {
            var said = guest.HearMessage();
            // The sender and level 5 come from ann's farm, not from the bob and 99 that her
            // program claimed. The line break has become a space, a < before a letter or slash has
            // become ‹, the harmless <3 has stayed, and the invisible direction mark is gone.
            Assert.Equal((ann.Farm, "QW5u", 5, "Hi ‹size=90>all‹/size> <3"), (said.getText("userId"), said.getText("userFirstName"), said.getInt("userLevel"), said.getText("message")));
        }
        await ann.Say("too soon");
        // The clock hasn't moved since her last message, so this one is refused. It must be dealt
        // with before Wait, or it might count as said in time.
        await ann.Settle();
        Wait();
        await ann.Say("29509", type: "SMILE"); // he has no such sticker
        await ann.Say("29501", type: "SMILE");
        // Bob's next message is this one, which shows that neither the hasty words nor the unknown
        // sticker reached him.
        Assert.Equal("29501", bob.HearMessage().getText("message"));
        Wait();
        await ann.Say("somebody else's", type: "ID");
        // For the type ID the server puts the speaker's own farm in place of the text, so nobody
        // can hand round another's.
        Assert.Equal(ann.Farm, bob.HearMessage().getText("message"));
        Wait();
        await ann.Say(new string('x', 5000));
        Assert.Equal(300, bob.HearMessage().getText("message").Length);
    }

    /// <summary>As in the game. Whoever founds farms only to talk would drown the others.</summary>
    [Fact]
    public async Task BeginnersListen()
    {
        const string bees = "1000001_7";
        using var ann = await ChatGuest.Enter(server, "ann");
        using var bob = await ChatGuest.Enter(server, "bob");
        Join(bob);
        // He enters the clan's room while his level still allows him to talk, so that his level
        // alone can stop what follows.
        await bob.Emit("joinRoom", ("room", bees));
        Change(bob, turn => turn.Farm.Purse["level"] = 4);
        await bob.Say("Turnips!");
        await bob.Say("29501", type: "SMILE");
        await bob.Say("Turnips!", bees);
        await bob.Settle();
        await ann.Say("Who has eggs?");
        Assert.Equal("Who has eggs?", bob.HearMessage().getText("message"));
        Change(bob, turn => turn.Farm.Purse["level"] = 5);
        await bob.Say("I have!");
        // Ann's first two messages are these, so nothing that bob said at level 4, in words or
        // stickers, got through. The clock hasn't moved since, so refused words don't make him
        // wait either.
        Assert.Equal(["Who has eggs?", "I have!"], [ann.HearMessage().getText("message"), ann.HearMessage().getText("message")]);
    }

    [Fact]
    public async Task WhoSpeaksOnManyLinesIsHeardOnce()
    {
        using var ann = await ChatGuest.Enter(server, "ann");
        // Eight lines of one farm speak in the same moment of the clock, so the waiting time
        // between messages has to hold for the farm and not for the single line.
        ChatGuest[] lines = await Task.WhenAll(Enumerable.Range(0, 8).Select(_ => ChatGuest.Enter(server, "bob")));
        await Task.WhenAll(lines.Select(line => line.Say("Turnips!")));
        foreach (var line in lines)
        {
            await line.Settle();
            line.Dispose();
        }
        await ann.Settle();
        using var cat = await ChatGuest.Enter(server, "cat");
        // Cat is given the history at the door, and of the eight equal messages it holds one.
        Assert.Single(ChatGuest.Decode(cat.Entered));
    }

    /// <summary>His program counts what is new, and nothing that stands in the history.</summary>
    [Fact]
    public async Task WhatWasSaidWhileHeWasAwayIsNewToHim()
    {
        using var ann = await ChatGuest.Enter(server, "ann");
        string farm = await Come([]);
        await ann.Say("Turnips!");
        ann.HearMessage();
        Wait();
        // On his second visit the message comes as an event and the history is empty. On the third
        // it stands in the history, and no event comes.
        Assert.Equal(farm, await Come([], "Turnips!"));
        await Come(["Turnips!"]);

        async Task<string> Come(string[] known, params string[] news)
        {
            using var bob = await ChatGuest.Enter(server, "bob");
            Assert.Equal(known, ChatGuest.Decode(bob.Entered).Select(message => message.getText("message")));
            Assert.Equal(news, news.Select(_ => bob.HearMessage().getText("message")));
            await bob.Settle();
            Assert.DoesNotContain("messageSendFromServer", bob.Heard);
            // Closed here and not at the end of the method, because the wait below needs the line
            // to be gone. The second Dispose by the using does nothing.
            bob.Dispose();
            long now = clock.GetUtcNow().ToUnixTimeMilliseconds();
            // The clock stands still meanwhile, so the time noted on his farm can be compared
            // exactly. Without this wait the next words could be said before the server has
            // noticed that he left.
            Assert.True(Patience.Until(() => server.Farms.Work(bob.Farm, turn => turn.Farm.Part("chat").getLong("left")) == now, static () => { }), "nobody has seen him go");
            Wait();
            return bob.Farm;
        }
    }

    [Fact]
    public async Task NobodyMakesTheServerRepeatItselfForEver()
    {
        using var ann = await ChatGuest.Enter(server, "ann");
        // Enter adds the general room once more, so he asks 901 times for the same room.
        using var bob = await ChatGuest.Enter(server, "bob", [.. Enumerable.Repeat(ChatGuest.General, 900)]);
        await ann.Say("Turnips!");
        // Heard only looks, while Hear would throw away the very answers that are counted next.
        Assert.True(Patience.Until(() => bob.Heard.Contains("messageSendFromServer"), static () => { }));
        Assert.InRange(bob.Heard.Count(name => name == "meJoinRoom"), 1, 400);
    }

    [Fact]
    public async Task WhoOnlyShoutsIsLetGo()
    {
        using var ann = await ChatGuest.Enter(server, "ann");
        // Shout gives up by itself only at 200 million characters. Staying within 25 million means
        // that the server ended the line after at most 1,666 packets of 15,000.
        Assert.InRange(await ann.Shout(new string('x', 15_000)), 0, 25_000_000);
    }

    [Fact]
    public async Task AClanTalksAmongItself()
    {
        // A clan's room is named after its creator and its number, the same two values that Join
        // writes into a farm.
        const string bees = "1000001_7";
        using var ann = await ChatGuest.Enter(server, "ann");
        using var bob = await ChatGuest.Enter(server, "bob");
        Join(ann);
        await bob.Emit("joinRoom", ("room", bees));
        await ann.Emit("joinRoom", ("room", bees));
        // Bob has asked for the room too, but isn't a member yet, so ann finds only herself there.
        Assert.Equal([ann.Farm], ann.Hear("meJoinRoom")["usersInRoom"].Select(id => id.asText()));
        Join(bob);
        await bob.Emit("joinRoom", ("room", bees));
        Assert.Equal(bob.Farm, ann.Hear("youJoinRoom").getText("userId"));
        await bob.Say("Over here!"); // in one room one needn't wait for the other
        Assert.Equal("Over here!", ann.HearMessage().getText("message"));
        await bob.Say("Honey!", bees);
        // Drops his own "Over here!", which ann has already heard, so that "Honey!" is next for
        // both.
        bob.HearMessage();
        foreach (var guest in (ChatGuest[])[ann, bob])
            Assert.Equal("Honey!", guest.HearMessage().getText("message"));

        Change(bob, turn => turn.Farm.Part("clan").remove("in")); // put out, he hears nothing any more, whatever his program thinks
        Assert.Equal(bob.Farm, ann.Hear("youLeftRoom").getText("userId"));
        Wait();
        await bob.Say("Am I still here?", bees);
        await bob.Settle();
        await ann.Say("Wax!", bees);
        // Ann hears this next, so what bob said after he was put out never came to the room.
        Assert.Equal("Wax!", ann.HearMessage().getText("message"));
        Assert.DoesNotContain("messageSendFromServer", bob.Heard);
    }

    /// <summary>A lost line goes a while after the next one has come. He would stay in the others' lists for ever.</summary>
    [Fact]
    public async Task WhoIsThereOnTwoLinesIsCountedOnce()
    {
        const string bees = "1000001_7";
        using var ann = await ChatGuest.Enter(server, "ann");
        using var bob = await ChatGuest.Enter(server, "bob");
        Join(ann);
        Join(bob);
        await ann.Emit("joinRoom", ("room", bees));
        ann.Hear("meJoinRoom");
        await bob.Emit("joinRoom", ("room", bees));
        ann.Hear("youJoinRoom");
        using var again = await ChatGuest.Enter(server, "bob", bees);
        // Enter has used up the answer for the general room, so this one is for the clan's. It
        // counts ann and bob, though bob has two lines in it.
        Assert.Equal(2, again.Hear("meJoinRoom").getInt("usersOnline"));
        await again.Say("Honey!", bees);
        // Waits without taking anything from the queue, so that the next check still sees all that
        // ann was told since bob first came.
        Assert.True(Patience.Until(() => ann.Heard.Contains("messageSendFromServer"), static () => { }));
        Assert.DoesNotContain("youJoinRoom", ann.Heard);
    }

    /// <summary>His program opens the room's door in the moment in which his farm hears that he is put out.</summary>
    [Fact]
    public async Task NobodyStaysInTheRoomOfAClanThatHeHasLeft()
    {
        const string bees = "1000001_7";
        using var ann = await ChatGuest.Enter(server, "ann");
        using var bob = await ChatGuest.Enter(server, "bob");
        Join(bob);
        // Joining and being put out race each other, and one round may miss the bad moment, hence
        // the many rounds.
        for (int i = 0; i < 200; i++)
        {
            Join(ann);
            await ann.Emit("joinRoom", ("room", bees));
            Change(ann, turn => turn.Farm.Part("clan").remove("in"));
            await ann.Settle();
            await bob.Emit("joinRoom", ("room", bees));
            Assert.Equal([bob.Farm], bob.Hear("meJoinRoom")["usersInRoom"].Select(id => id.asText()));
        }
    }

    [Fact]
    public async Task WhoLeftTheClanCanStillBeVisited()
    {
        const string bees = "1000001_7";
        using var ann = await ChatGuest.Enter(server, "ann");
        using var bob = await ChatGuest.Enter(server, "bob");
        using var cat = await ChatGuest.Enter(server, "cat");
        foreach (var guest in (ChatGuest[])[ann, bob])
        {
            Join(guest);
            await guest.Emit("joinRoom", ("room", bees));
            guest.Hear("meJoinRoom");
        }
        await bob.Say("Farewell!", bees);
        ann.HearMessage();
        Change(bob, turn => turn.Farm.Part("clan").remove("in"));
        // Ann shared the room in which he spoke and may still look him up after he has left the
        // clan. Cat was never in it and may not.
        Assert.True(Reads(ann));
        Assert.False(Reads(cat));

        bool Reads(ChatGuest guest) => server.Farms.Work(guest.Farm, turn => turn.IsHeard(bob.Farm));
    }

    [Fact]
    public async Task WhatWasSaidOutlivesTheServer()
    {
        using (var ann = await ChatGuest.Enter(server, "ann"))
        {
            await ann.Say("Remember me");
            string id = ann.HearMessage().getText("messageId");
            await ann.Emit("translationSendToServer", ("room", ChatGuest.General), ("messageId", id), ("lang", "de_DE"), ("translation", "Denk an mich"));
            // Waits until the translation has been handed round, so that it was surely dealt with
            // before the server stops.
            ann.Hear("sendTranslationToUsers");
        }
        await server.DisposeAsync();
        await InitializeAsync();
        using var bob = await ChatGuest.Enter(server, "bob");
        var history = ChatGuest.Decode(bob.Entered);
        Assert.Equal(["Remember me"], history.Select(one => one.getText("message")));
        Assert.Equal(0, history[0]["translations"].count); // nobody puts words into her mouth
    }

    [Fact]
    public async Task WhoSpoilsTheTalkIsSilenced()
    {
        using var ann = await ChatGuest.Enter(server, "ann");
        using var troll = await ChatGuest.Enter(server, "troll");
        // Three different farms report him. They only log in and never enter the chat.
        foreach (string name in (string[])["1", "2", "3"])
        {
            string neighbour = await Farm(name);
            server.Farms.Work(neighbour, turn => turn.Farm.Purse["level"] = 8);
            Play(neighbour, "report_chat_user", ("userId", troll.Farm), ("senderUserId", "?"), ("roomId", ChatGuest.General), ("reportType", "Spam"), ("messages", "…"));
        }
        // The reports travel between farms, so the troll may speak only after they have arrived.
        await server.Farms.Delivered();
        await troll.Say("Buy my turnips!!!");
        await troll.Settle();
        await ann.Say("Quiet here");
        // Ann hears her own words first, so the troll's were held back.
        Assert.Equal("Quiet here", ann.HearMessage().getText("message"));

        clock.Move(3600);
        await troll.Say("I'm back");
        Assert.Equal("I'm back", ann.HearMessage().getText("message"));
        Assert.Equal("1000001", ann.Farm); // who looks after the server
        Play(ann.Farm, "developer_cheat", ("cheat_cmd", "give_timeout"), ("userId", troll.Farm), ("senderUserId", ann.Farm), ("roomId", ChatGuest.General), ("reportType", "Spam"), ("messages", "…"), ("timeoutTime", "600"));
        await server.Farms.Delivered();
        await troll.Say("Turnips!");
        await troll.Settle();
        // One second more than the 600 of the timeout.
        clock.Move(601);
        await troll.Say("Sorry");
        Assert.Equal("Sorry", ann.HearMessage().getText("message"));

        Play(ann.Farm, "developer_cheat", ("cheat_cmd", "permanent_block"), ("server_id", troll.Farm));
        await server.Farms.Delivered();
        // A hundred days change nothing, unlike the two silences before, which ended by
        // themselves.
        clock.Move(100 * 86400);
        await troll.Say("Turnips?");
        await troll.Settle();
        await ann.Say("Nice weather");
        Assert.Equal("Nice weather", ann.HearMessage().getText("message"));
    }

    [Fact]
    public async Task WhoIsIdleHearsThatSomethingWaits()
    {
        using var ann = await ChatGuest.Enter(server, "ann");
        Play(ann.Farm, "get_user_data");
        Play(await Farm("bob"), "send_neighbourhood_request", ("short_id", ann.Farm));
        await server.Farms.Delivered();
        clock.Move(3);
        const string gift = "60", ask = "50";
        // Notices of the gift kind may come first, but no other kind. Hear fails when nothing more
        // comes, so the loop can't run for ever.
        while (ChatGuest.Decode(ann.Hear("serviceMessageFromServer")).getText("serviceMessageType") is var kind and not ask)
            Assert.Equal(gift, kind);

        using var again = await ChatGuest.Enter(server, "ann"); // her line was down meanwhile
        clock.Move(3);
        // The request is still unanswered, so a new line is told of it again.
        Assert.Equal(ask, ChatGuest.Decode(again.Hear("serviceMessageFromServer")).getText("serviceMessageType"));
    }

    [Fact]
    public async Task OnlyWhoLooksAfterTheServerSpeaksForIt()
    {
        using var ann = await ChatGuest.Enter(server, "ann");
        using var bob = await ChatGuest.Enter(server, "bob");
        await bob.Say("/update 5");
        // From bob the command is ordinary talk and is heard word for word. From ann, the
        // developer, it becomes a notice to all.
        Assert.Equal("/update 5", ann.HearMessage().getText("message"));
        await ann.Say("/update 600");
        var notice = ChatGuest.Decode(bob.Hear("serviceMessageFromServer"));
        Assert.Equal(("10", 600), (notice.getText("serviceMessageType"), notice["serviceJson"].getInt("updateSleepTime")));
    }

    [Fact]
    public async Task VillagersAnswerAndSayWhatTheyAre()
    {
        clock.Move(4 * 3600); // at noon everybody is up
        using var ann = await ChatGuest.Enter(server, "ann");
        server.Chat.HasSmallTalk = true;
        clock.Move(15);
        Assert.NotNull(server.Farms.People.Villagers.Find(ann.HearMessage().getText("userId"))); // a welcome
        await ann.Say("Are you a robot?");
        // Drops the echo of her own question, so that the villager's answer is next.
        ann.HearMessage();
        clock.Move(10);
        Json answer = ann.HearMessage();
        // Only the first ten characters are compared, so the rest of the line may differ from the
        // content.
        Assert.Contains(server.Farms.Work(ann.Farm, turn => turn.Content.Document["small_talk"]["lines"]["real"]), line => line[0].asText()[..10] == answer.getText("message")[..10]);
    }

    /// <summary>Each game brings its server, which begins anew every evening.</summary>
    [Fact]
    public async Task NoEveningBeginsWithTheWordsOfTheLastOnes()
    {
        clock.Move(4 * 3600);
        var heard = new List<string>();
        for (int day = 0; day < 10; day++)
        {
            using (var ann = await ChatGuest.Enter(server, "ann"))
            {
                server.Chat.HasSmallTalk = true;
                await ann.Settle(); // or the clock moves before anybody has noticed who came in
                clock.Move(15);
                heard.Add(ann.HearMessage().getText("message"));
            }
            // Leaves out today's greeting and looks at the three before it: the fifth evening is
            // compared with the second to the fourth.
            Assert.DoesNotContain(heard[^1], heard.SkipLast(1).TakeLast(3));
            await server.DisposeAsync();
            clock.Move(86_400);
            // Also after the last evening, so that DisposeAsync finds a running server.
            await InitializeAsync();
        }
    }

    /// <summary>Whoever plays along hears it before the line goes silent; who was too slow isn't told when the game is open again.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task AHostSaysFarewell(bool asksInTime)
    {
        using var ann = await ChatGuest.Enter(server, "ann");
        using var bob = await ChatGuest.Enter(server, "bob");
        Change(ann, turn => turn.Farm.Player["name"] = "Ann Reed");
        // Not awaited yet, because bob has to play while the farewell is still under way.
        var farewell = server.SayFarewell(ann.Farm);
        bob.Hear("serviceMessageFromServer");
        if (asksInTime)
            Assert.Contains("Ann Reed has closed the game", Play(bob.Farm, "save_game"));
        await farewell;
        // Once the farewell is over nobody is told any more, whether he has heard it before or
        // not.
        Assert.DoesNotContain("Ann Reed has closed the game", Play(bob.Farm, "save_game"));
    }

    /// <summary>Whoever is still at his lessons is not in the chat, and would be cut off as well.</summary>
    [Fact]
    public async Task BeginnersPlayBesideTheHost()
    {
        using var ann = await ChatGuest.Enter(server, "ann");
        using var bob = await ChatGuest.Enter(server, "bob");
        server.Farms.LeadsBeginners = true;
        string cat = await Farm("cat");
        Play(cat, "get_user_data");
        // Cat has no line to the chat and counts because she has just played. The result is
        // sorted, since its order isn't what is tested.
        Assert.Equal([bob.Farm, cat], server.PlayingBeside(ann.Farm).Order());
        clock.Move(10 * 60);
        // Ten minutes without a command, and cat no longer counts. Bob hasn't played either, but
        // his line is still open.
        Assert.Equal([bob.Farm], server.PlayingBeside(ann.Farm));
    }

    /// <summary>Long enough for the next word.</summary>
    private void Wait() => clock.Move(5);

    /// <summary>
    /// Writes the membership straight into the farm, without founding a clan or asking to join one.
    /// </summary>
    private void Join(ChatGuest guest) => Change(guest, turn => turn.Farm.Part("clan").set("in", "7").set("creator", "1000001").set("name", "Bees"));

    private async Task<string> Farm(string name) => (await ChatGuest.LogIn(server, name)).farm;

    /// <summary>
    /// Work wants a result from what it runs, so a change that has none returns 0.
    /// </summary>
    private void Change(ChatGuest guest, Action<Turn> change) => server.Farms.Work(guest.Farm, turn =>
    {
        change(turn);
        return 0;
    });

    private string? Play(string farm, string command, params (string name, string value)[] fields) =>
        server.Farms.Play(farm, new Batch(new Dictionary<string, string>(fields.Select(field => KeyValuePair.Create(field.name, field.value))) { ["command"] = command, ["batch"] = $"t{++batches}.1" }));
}
