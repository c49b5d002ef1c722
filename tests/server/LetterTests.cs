/*
 * Tries letters, questions and replies between farms with a small book of example features. A
 * command in one farm sends a letter or asks a question, the handler in the receiver's inbox
 * changes the receiver, and a reply goes back to the one who asked. The tests follow these through
 * refusals, two farms asking each other, a server that ends midway, damaged rows and a clock that
 * was wrong. start opens store and farms over the same file, so calling it again stands for a
 * restart; the clock and the batch numbers live on.
 */
using larkmoor.server;
using Microsoft.Data.Sqlite;

namespace larkmoor.tests;

/// <summary>
/// What players do to each other, on an example: gifts, a stall that sells one apple, a club with a door that closes.
/// </summary>
public sealed class LetterTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("letters").FullName;
    private readonly ManualClock _clock = new();
    /// <summary>
    /// The number of the last batch for each farm; lowering it by one makes play send the same
    /// batch again.
    /// </summary>
    private readonly Dictionary<string, int> _batches = [];
    private FarmStore _store = null!;
    private Farms _farms = null!;
    private readonly string _ann, _bob;

    public LetterTests()
    {
        start();
        (_ann, _bob) = (_farms.Found(), _farms.Found());
    }

    /// <summary>
    /// The store goes first, since it holds a file in the folder.
    /// </summary>
    public void Dispose()
    {
        _store.Dispose();
        Directory.Delete(_folder, true);
    }

    private static FeatureBook exampleBook()
    {
        var book = new FeatureBook();
        book.Element("gifts", turn => turn.Farm.Part("gifts"));
        book.Element("apples", turn => turn.Farm.Part("apples"));
        book.Element("club", turn => turn.Farm.Part("club"));

        book.Command("give", (turn, command) => turn.Send(command.Text("to"), "gift", Json.obj(("what", command.Text("what")))));
        book.Inbox.Letter("gift", (turn, letter) =>
        {
            if (letter.Content.getText("what") == "junk") throw new Refused("No, thanks.");
            // The gift's name is the key, so a second hat would replace the sender of the first.
            turn.Farm.Part("gifts")[letter.Content.getText("what")] = letter.From;
            turn.Tell("gifts");
        });

        // The coin is gone when one asks, and comes back when there was no apple.
        book.Command("buy", (turn, command) =>
        {
            // Nothing here looks whether there is a coin, so the purse can go below zero; the test
            // with the ended server relies on that.
            Turn.Change(turn.Farm.Purse, "coins", -1);
            turn.Ask(command.Text("from"), "apple", Json.obj());
        });
        book.Inbox.Question("apple", (turn, _) =>
        {
            if (turn.Farm.Part("apples").getInt("ripe") == 0) throw new Refused("Sold out.");
            turn.Farm.Part("apples")["ripe"] = turn.Farm.Part("apples").getInt("ripe") - 1;
            return Json.obj(("colour", "red"));
        });
        book.Inbox.Reply("apple", (turn, reply) =>
        {
            // Exactly one of the two happens: the colour is noted, or the coin comes back.
            if (reply.Refusal == null) turn.Farm.Part("apples")["bought"] = reply.Content["colour"];
            else Turn.Change(turn.Farm.Purse, "coins", 1);
            turn.Tell("apples");
        });

        book.Command("join", (turn, command) => turn.Ask(command.Text("club"), "join", Json.obj()));
        book.Place("club").Question("join", (turn, letter) =>
        {
            var members = turn.Place.Part("members");
            // When one member is inside and another asks, the club writes to itself, due in 60
            // seconds. With two inside the count no longer fits, so later visitors don't put
            // another closing on its way.
            if (members.count == 1) turn.Send(turn.Place.Id, "close", Json.obj(), turn.Now + 60_000);
            if (turn.Place.Part("door").getBool("closed")) throw new Refused("The door is closed.");
            members[letter.From] = true;
            return Json.obj(("members", members.count));
        });
        book.Place("club").Letter("close", (turn, _) => turn.Place.Part("door")["closed"] = true);
        book.Inbox.Reply("join", (turn, reply) =>
        {
            // Holds a number after joining, or the text of the refusal.
            turn.Farm.Part("club")["members"] = reply.Refusal ?? reply.Content["members"];
            turn.Tell("club");
        });
        return book;
    }

    [Fact]
    public async Task AGiftIsToldWithTheNextAnswer()
    {
        play(_ann, "give", ("to", _bob), ("what", "hat"));
        // Refused by the receiver, not by the sender's command; the scarf after it must still
        // arrive.
        play(_ann, "give", ("to", _bob), ("what", "junk"));
        play(_ann, "give", ("to", _bob), ("what", "scarf"));
        Assert.StartsWith("<error>", play(_ann, "give", ("to", "7"), ("what", "hat")));
        Assert.StartsWith("<error>", play(_ann, "give", ("to", "castle/7"), ("what", "hat")));
        await _farms.Delivered();
        Assert.Contains("<gifts value='{\"hat\":\"" + _ann + "\",\"scarf\":\"" + _ann + "\"}'/>", play(_bob, "save_game"));
        // What was told once isn't told again.
        Assert.DoesNotContain("gifts", play(_bob, "save_game"));
        Assert.Equal(_ann, _farms.Work(_ann, turn => turn.Look(_bob).Part("gifts").getText("hat")));
        Assert.Equal(1, _farms.Work(_ann, turn => turn.Visit(_bob).level));
    }

    [Fact]
    public void WhoBuysHearsWhatCameOfIt()
    {
        _farms.Work(_ann, turn => turn.Farm.Part("apples")["ripe"] = 1);
        _farms.Work(_bob, turn => turn.Farm.Purse["coins"] = 5);
        Assert.Contains("<apples value='{\"bought\":\"red\"}'/>", play(_bob, "buy", ("from", _ann)));
        Assert.Equal(4, coinsOf(_bob));
        play(_bob, "buy", ("from", _ann));
        // The second purchase takes a coin and gives it back, 4 - 1 + 1 = 4, and the apples stay
        // at 0.
        Assert.Equal((4, 0), (coinsOf(_bob), _farms.Work(_ann, turn => turn.Farm.Part("apples").getInt("ripe"))));
    }

    [Fact]
    public void TwoWhoBuyFromEachOtherDontWaitForEver()
    {
        foreach (string farm in new[] { _ann, _bob })
        {
            _farms.Work(farm, turn =>
            {
                turn.Farm.Purse["coins"] = 100;
                turn.Farm.Part("apples")["ripe"] = 50;
            });
        }
        Parallel.Invoke(() => shop(_ann, _bob), () => shop(_bob, _ann));
        // Each tries 60 times for 50 apples: 50 coins are spent and the other 10 come back, so 100
        // becomes 50. If the two blocked each other, the test wouldn't get here.
        Assert.Equal((50, 50), (coinsOf(_ann), coinsOf(_bob)));

        void shop(string buyer, string seller)
        {
            for (int i = 0; i < 60; i++)
                play(buyer, "buy", ("from", seller));
        }
    }

    /// <summary>Unless the disk has lost it. Then its sender waits no longer, and hears how things are.</summary>
    [Theory]
    [InlineData(false, "<apples value='{\"bought\":\"red\"}'/>")]
    [InlineData(true, "<apples value='{}'/>")]
    public async Task WhatWasOnItsWayWhenTheServerEndedArrives(bool isLost, string told)
    {
        _farms.Work(_ann, turn => turn.Farm.Part("apples")["ripe"] = 1);
        // The seller is busy until the server is gone.
        using var busy = new ManualResetEventSlim();
        var begun = new TaskCompletionSource();
        var work = Task.Run(() => _farms.Work(_ann, _ =>
        {
            begun.SetResult();
            busy.Wait();
        }), TestContext.Current.CancellationToken);
        // From here on the seller's farm is surely occupied, so the question can't be answered
        // before the store closes.
        await begun.Task;
        _ = Task.Run(() => play(_bob, "buy", ("from", _ann)), TestContext.Current.CancellationToken);
        // Waits until the question is in the store; ending earlier would test nothing.
        while (_store.Receivers(_farms.Now).Count == 0)
            await Task.Delay(1, TestContext.Current.CancellationToken);
        _store.Dispose();
        busy.Set();
        await work;
        start();
        if (isLost)
            spoil("DELETE FROM letters");
        _farms.Deliver();
        // The buyer had no answer, so he sends batch 1.1 again instead of a new one.
        _batches[_bob]--;
        Assert.Contains(told, play(_bob, "buy", ("from", _ann)));
        // He began with no coins, and the repeated batch took only one. When the question is lost,
        // that coin doesn't come back either.
        Assert.Equal(-1, coinsOf(_bob));
    }

    [Fact]
    public async Task NobodyKnocksForEverWhereNothingOpens()
    {
        // "mice" isn't JSON, so the farm's parts can't be read.
        spoil($"UPDATE parts SET value = 'mice' WHERE farm = {_bob}");
        play(_ann, "give", ("to", _bob), ("what", "hat"));
        await _farms.Delivered().WaitAsync(TimeSpan.FromSeconds(90), TestContext.Current.CancellationToken);
        // Delivery gives up for now, but the gift is kept and still waits for its receiver.
        Assert.Equal([_bob], _store.Receivers(_farms.Now));
    }

    [Fact]
    public void WhoAsksWhereNothingOpensPlaysOn()
    {
        spoil($"UPDATE parts SET value = 'mice' WHERE farm = {_ann}");
        _farms.Work(_bob, turn =>
        {
            for (int i = 0; i < 200; i++) turn.Send(_ann, "gift", Json.obj(("what", $"hat {i}")));
        });
        Assert.Contains("<apples value='{}'/>", play(_bob, "buy", ("from", _ann)));
        // The coin was taken and came back, 0 - 1 + 1 = 0, and the 200 gifts still wait, without
        // the question among them.
        Assert.Equal((0, 200), (coinsOf(_bob), _store.Inbox(_ann, _farms.Now, int.MaxValue).Count));
    }

    [Fact]
    public async Task ASpoiltLetterKeepsNoOtherWaiting()
    {
        spoil($"INSERT INTO letters (sender, receiver, kind, content, due, asks, answers) VALUES ({_ann}, {_bob}, 'gift', 'mice', 0, 0, 0)");
        play(_ann, "give", ("to", _bob), ("what", "hat"));
        await _farms.Delivered().WaitAsync(TimeSpan.FromSeconds(90), TestContext.Current.CancellationToken);
        // Nothing waits any more, so the unreadable letter is gone as well and not only passed
        // over.
        Assert.Empty(_store.Receivers(_farms.Now));
        Assert.Equal("""{"hat":"$"}""".Replace("$", _ann), _farms.Work(_bob, turn => turn.Farm.Part("gifts").toText()));
    }

    [Fact]
    public async Task AClubClosesWhenItsMomentHasCome()
    {
        string club = _farms.Work(_ann, turn => turn.NewPlace("club"));
        Assert.Contains("{\"members\":1}", play(_ann, "join", ("club", club)));
        Assert.Contains("{\"members\":2}", play(_bob, "join", ("club", club)));
        // One second after the closing letter is due.
        _clock.Move(61);
        _farms.Deliver();
        await _farms.Delivered();
        Assert.Contains("{\"members\":\"The door is closed.\"}", play(_farms.Found(), "join", ("club", club)));
    }

    /// <summary>The clock was a day ahead, so that it comes a day earlier then; also when what the player does first is refused, again and again.</summary>
    [Fact]
    public async Task AMomentToComeMovesOnceWithAWrongClock()
    {
        const int day = 24 * 3600;
        _farms.Work(_ann, turn => turn.Send(_ann, "gift", Json.obj(("what", "hat")), turn.Now + (3 * day * 1000)));
        _clock.Move(-day);
        for (int i = 0; i < 3; i++) play(_ann, "unheard_of");
        play(_ann, "give", ("to", _bob), ("what", "scarf"));
        // Counted from the sending, the hat is due on day 3, and on day 2 once it has moved with
        // the clock, which now stands at day -1. The two steps lead to day 0.6, too early, and day
        // 2.2, when only a moved letter has come. Had each of the four batches moved it by a day,
        // it would be due at day -1 and arrive in the first step.
        foreach (bool hasCome in new[] { false, true })
        {
            _clock.Move(1.6 * day);
            _farms.Deliver();
            await _farms.Delivered();
            Assert.Equal(hasCome, _farms.Work(_ann, turn => turn.Farm.Part("gifts").has("hat")));
        }
    }

    private void start()
    {
        _store = new(Path.Combine(_folder, "farms.db"));
        _farms = new(_store, new Content(Json.obj()), exampleBook(), "salt", _clock);
    }

    /// <summary>
    /// Changes the file behind the server's back. The store is closed before and opened after, and
    /// without pooling the connection really lets go of the file. Damage that hits no row fails the
    /// test, so that a statement without effect can't pass for a survived one.
    /// </summary>
    private void spoil(string damage)
    {
        _store.Dispose();
        using (var file = new SqliteConnection($"Data Source={Path.Combine(_folder, "farms.db")};Pooling=False"))
        {
            file.Open();
            using var command = file.CreateCommand();
            command.CommandText = damage;
            Assert.NotEqual(0, command.ExecuteNonQuery());
        }
        start();
    }

    private long coinsOf(string farm) => _farms.Work(farm, turn => turn.Farm.Amount("coins"));

    private string play(string farm, string command, params (string name, string value)[] fields)
    {
        var all = fields.ToDictionary(field => field.name, field => field.value);
        all["command"] = command;
        all["batch"] = $"1.{_batches[farm] = _batches.GetValueOrDefault(farm) + 1}";
        return _farms.Play(farm, new Batch(all))!;
    }
}
