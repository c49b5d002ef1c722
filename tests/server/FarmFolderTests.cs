/*
 * Damages, fills or locks a folder of farms and checks which coins, accounts and letters survive.
 * The constructor leaves a copy in which the farm has 5 coins and a file in which it has 6, so the
 * balance tells where a farm came from. A typical test spoils the file while no FarmFolder has it
 * open, sees the next opening fail with a FolderTrouble, calls GoBackTo and opens the folder
 * again. The helpers spoil, lose and run change a file behind the server's back, while play puts a
 * Farms with a few countable commands on top of a folder.
 */
using System.Text;
using larkmoor.server;
using Microsoft.Data.Sqlite;

namespace larkmoor.tests;

/// <summary>What may befall the folder with the farms, and what is left of them.</summary>
public sealed class FarmFolderTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("folder").FullName;
    private readonly string _file, _farm;

    public FarmFolderTests()
    {
        _file = Path.Combine(_folder, "farms.db");
        // Closed again when the constructor ends, since a folder that is still open would refuse
        // each test that opens it.
        using var folder = new FarmFolder(_folder);
        folder.KeepCopy();
        Assert.Empty(FarmFolder.CopiesOf(_folder)); // of nothing
        var farms = play(folder);
        _farm = farms.Found();
        farms.Work(_farm, turn => turn.Farm.Purse["coins"] = 5);
        // Of many pages, so that one may be lost in the middle.
        farms.Work(_farm, turn => turn.Farm.Part("diary")["text"] = new string('x', 100_000));
        folder.KeepCopy();
        farms.Work(_farm, turn => turn.Farm.Purse["coins"] = 6);
    }

    /// <summary>
    /// Runs after each test case, by which time the using declarations have let go of the files.
    /// </summary>
    public void Dispose() => Directory.Delete(_folder, true);

    [Fact]
    public void OnlyOneServerHasIt()
    {
        // The first folder is closed at the end of this statement, so the opening below also shows
        // that the claim ends with its holder.
        using (new FarmFolder(_folder))
            Assert.Equal(FolderFault.InUse, Assert.Throws<FolderTrouble>(() => new FarmFolder(_folder)).Fault);
        using var next = new FarmFolder(_folder);
        Assert.Equal(6, coins(next));
    }

    /// <summary>Whoever plays as a guest elsewhere opens no farms here, and yet no second game may use his things.</summary>
    [Fact]
    public void AGuestsHomeIsTakenToo()
    {
        using var leave = new GameRoot().enter();
        using (new tamvik.KeyStore(Path.Combine(_folder, "store")))
            Assert.Equal(FolderFault.InUse, desktop.TroubleScene.Claim(_folder)?.Fault);
        // Null means that the claim succeeded. From here on GameContext.localStorageProvider holds
        // the store, which is why a second KeyStore must fail until the provider is disposed.
        Assert.Null(desktop.TroubleScene.Claim(_folder));
        using (GameContext.localStorageProvider as IDisposable)
            Assert.Throws<IOException>(() => new tamvik.KeyStore(Path.Combine(_folder, "store")));
    }

    [Theory]
    [InlineData("gone")]
    [InlineData("empty")]
    [InlineData("cut off")]
    [InlineData("bad in the middle")]
    [InlineData("something else")]
    public void ADamagedFileIsKeptAndTheCopyTakesItsPlace(string damage)
    {
        string lost;
        // This farm is founded after the copy was made, so the copy knows nothing of its number.
        using (var whole = new FarmFolder(_folder))
            lost = whole.Store.NewFarm(0);
        long length = new FileInfo(_file).Length;
        switch (damage)
        {
            case "gone": File.Delete(_file); break;
            case "empty": File.WriteAllText(_file, ""); break;
            case "something else": File.WriteAllText(_file, new string('?', 5000)); break;
            default:
                // OpenWrite keeps what is in the file, so only the length or the bytes written
                // below change.
                using (var stream = File.OpenWrite(_file))
                {
                    // Half of a file of whole pages plus 100 bytes is never a multiple of 4096, so
                    // the file ends within a page.
                    if (damage == "cut off")
                        stream.SetLength(length / 2 + 100);
                    stream.Position = damage == "cut off" ? 0 : length / 2;
                    // 9000 bytes cover at least one whole page of 4096, even if the middle of the
                    // file lies within a page.
                    if (damage != "cut off")
                        stream.Write(Enumerable.Repeat((byte)7, 9000).ToArray());
                }
                break;
        }
        // Null when the file is gone, as then there is nothing to be put aside. Otherwise the
        // bytes are compared at the end with the one file that was set aside.
        byte[]? damaged = File.Exists(_file) ? File.ReadAllBytes(_file) : null;
        Assert.Equal(FolderFault.Damaged, Assert.Throws<FolderTrouble>(() => new FarmFolder(_folder)).Fault);

        FarmFolder.GoBackTo(_folder, FarmFolder.CopiesOf(_folder)[0].File);
        using var folder = new FarmFolder(_folder);
        Assert.Equal(1, folder.Store.Read(_farm, "put_back").count); // its player will hear of it
        Assert.Equal(5, coins(folder));
        // The number of the lost farm must not be given out again, even though the copy has never
        // seen it.
        Assert.True(long.Parse(folder.Store.NewFarm(0)) > long.Parse(lost));
        if (damaged != null)
            Assert.Equal(damaged, File.ReadAllBytes(Assert.Single(Directory.GetFiles(_folder, "damaged*.db"))));
    }

    /// <summary>Ann's farm lies where the disk is bad. Bob has played on since the copy, and Cem came after it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task OnlyWhoseFarmIsDamagedGoesBack(bool hasCopy)
    {
        var clock = new ManualClock();
        var (ann, bob, cem) = (new Identity("device_id", "ann", "1"), new Identity("device_id", "bob", "2"), new Identity("device_id", "cem", "3"));
        var batch = new Batch(new Dictionary<string, string> { ["command"] = "earn", ["batch"] = "1.1" });
        string bobs, cems;
        using (var folder = new FarmFolder(_folder))
        {
            var farms = play(folder, clock);
            bobs = farms.Found();
            folder.Store.Bind(_farm, ann);
            folder.Store.Bind(bobs, bob);
            farms.Work(_farm, turn => turn.Send(bobs, "gift", Json.obj(), turn.Now + 1000));
            // A copy made just now keeps KeepCopy from making another, so the old one has to go
            // before Bob and the letter on its way can get into one.
            File.Delete(Assert.Single(FarmFolder.CopiesOf(_folder)).File);
            folder.KeepCopy();
            clock.Move(2);
            farms.Deliver();
            await farms.Delivered();
            // With the delivered gift of 10 this makes 11. The same batch is played again after
            // the repair.
            farms.Play(bobs, batch);
            farms.Work(_farm, turn => turn.Send(bobs, "gift", Json.obj(), turn.Now + 1000));
            cems = farms.Found();
            folder.Store.Bind(cems, cem);
            Assert.Equal(11, coins(farms, bobs));
        }
        // Without copies BestCopyOf gives null, and GoBackTo has only the damaged file to draw on.
        if (!hasCopy)
            Directory.Delete(Path.Combine(_folder, "copies"), true);
        // The cleared page belongs to the long diary of Ann's farm, so the farms of the others
        // stay readable.
        spoil(_file);
        Assert.Equal(FolderFault.Damaged, Assert.Throws<FolderTrouble>(() => new FarmFolder(_folder)).Fault);

        FarmFolder.GoBackTo(_folder, FarmFolder.BestCopyOf(_folder)?.File);
        using (var folder = new FarmFolder(_folder))
        {
            var farms = play(folder, clock);
            // Ann's account leads nowhere if no copy has her farm. Bob and Cem keep theirs in both
            // cases, though Cem isn't in the copy.
            Assert.Equal([hasCopy ? _farm : null, bobs, cems], new[] { ann, bob, cem }.Select(folder.Store.FindFarm));
            farms.Play(bobs, batch); // its answer got lost, and it comes again
            Assert.Equal(11, coins(farms, bobs));
            clock.Move(2);
            farms.Deliver();
            await farms.Delivered();
            // Only the second gift may still arrive: 11 + 10 = 21. The copy still has the first
            // one on its way, and delivering that again would give 31. Ann has the 6 coins of the
            // copy, or 0 where there was none.
            Assert.Equal((hasCopy ? 6 : 0, 21), (coins(farms, _farm), coins(farms, bobs)));
            Assert.True(long.Parse(farms.Found()) > long.Parse(cems));
        }
    }

    /// <summary>
    /// Ann's farm is spoilt in the only copy, or that of Bob, who plays alone. Here it is the accounts, where anything is, or the whole file. Bob has played on since.
    /// </summary>
    [Theory]
    [InlineData("bob", 4096, false)]
    [InlineData("SQLite format 3", 4096, false)]
    [InlineData("CREATE TABLE parts", 512, false)]
    [InlineData("", 0, false)]
    [InlineData("bob", 4096, true)]
    public void WhatIsLostHereASpoiltCopyMayStillHave(string lost, int length, bool isAlone)
    {
        var bob = new Identity("device_id", "bob", "2");
        string bobs;
        using (var folder = new FarmFolder(_folder))
        {
            var farms = play(folder);
            // Alone, Bob owns the very farm whose diary is spoilt in the copy; otherwise he has a
            // farm beside it.
            folder.Store.Bind(bobs = isAlone ? _farm : farms.Found(), bob);
            farms.Work(bobs, turn => turn.Farm.Purse["coins"] = 5);
            File.Delete(Assert.Single(FarmFolder.CopiesOf(_folder)).File);
            folder.KeepCopy();
            farms.Work(bobs, turn => turn.Farm.Purse["coins"] = 6);
        }
        // Spoils the diary in the copy, while the purses and accounts in it stay as they were.
        spoil(FarmFolder.CopiesOf(_folder)[0].File);
        if (length == 0)
            File.Delete(_file);
        else
            lose(_file, lost, length);
        // A copy with a spoilt farm is not offered as a whole one, so GoBackTo is called with null
        // and must find by itself what is usable in it.
        Assert.Null(FarmFolder.BestCopyOf(_folder));

        FarmFolder.GoBackTo(_folder, null);
        using var mended = new FarmFolder(_folder);
        Assert.Equal(bobs, mended.Store.FindFarm(bob));
        // The copy has 5 coins and the file 6. Only where the file was deleted may the older
        // balance come back.
        Assert.Equal(length == 0 ? 5 : 6, coins(play(mended), bobs));
    }

    /// <summary>Where the only copy doesn't know any more where its accounts begin, that must not take the place of what is known here.</summary>
    [Fact]
    public void ACopyWithoutNamesTakesNoneAway()
    {
        var ann = new Identity("device_id", "ann", "1");
        using (var folder = new FarmFolder(_folder))
            folder.Store.Bind(_farm, ann);
        // Ann was bound after the copy was made, and the copy now loses the definition of its
        // accounts as well. Her name can come only from the file, which is damaged elsewhere.
        lose(FarmFolder.CopiesOf(_folder)[0].File, "CREATE TABLE accounts", 512);
        lose(_file, "CREATE TABLE letters", 512);

        FarmFolder.GoBackTo(_folder, null);
        using var mended = new FarmFolder(_folder);
        Assert.Equal(_farm, mended.Store.FindFarm(ann));
        Assert.Equal(6, coins(mended));
    }

    /// <summary>
    /// The disk has written only the beginning of a page. Some of what lies there has no name any more, and nobody would miss it: the rest must not
    /// pass for the whole farm.
    /// </summary>
    [Theory]
    [InlineData(396)]
    [InlineData(1777)]
    [InlineData(3331)]
    public void HalfAPageIsNoFarm(int written)
    {
        const int things = 20;
        string[] neighbours;
        using (var folder = new FarmFolder(_folder))
        {
            var farms = play(folder);
            neighbours = [.. Enumerable.Range(0, 12).Select(_ => farms.Found())];
            // Gives each farm a row in parts, from which write below takes the farms it fills.
            foreach (string farm in neighbours)
                farms.Work(farm, turn => turn.Farm.Purse["coins"] = 5);
        }
        // The copy gets "kept" and the file "last" under the same ids, so each object shows later
        // which of the two it came from.
        write("kept");
        File.Delete(Assert.Single(FarmFolder.CopiesOf(_folder)).File);
        using (var folder = new FarmFolder(_folder))
            folder.KeepCopy();
        write("last");
        byte[] bytes = File.ReadAllBytes(_file);
        // Finds the page with the most objects: splitting at "last" gives one piece more than
        // there are matches. The first page is left out.
        int page = Enumerable.Range(1, bytes.Length / 4096 - 1).MaxBy(page => Encoding.ASCII.GetString(bytes, page * 4096, 4096).Split("last").Length);
        // Keeps the first bytes of the page and clears the rest. SQLite puts the list of a page's
        // rows at its front and fills in the rows from its end, so the list survives while rows it
        // points to are gone.
        bytes.AsSpan((page * 4096 + written)..((page + 1) * 4096)).Clear();
        File.WriteAllBytes(_file, bytes);
        Assert.Equal(FolderFault.Damaged, Assert.Throws<FolderTrouble>(() => new FarmFolder(_folder)).Fault);

        FarmFolder.GoBackTo(_folder, FarmFolder.BestCopyOf(_folder)!.File);
        using var store = new FarmStore(_file);
        string[] found = [.. neighbours.Select(farm => string.Join(' ', store.Copy(farm)["objects"].GroupBy(it => it.getText("text")).Select(alike => $"{alike.Count()} {alike.Key}")))];
        // A farm must have all 20 objects from one source. A mix such as "12 kept 8 last", or
        // fewer than 20, would be a third text here. Both texts have to occur, so some farms went
        // back and others did not.
        Assert.Equal([$"{things} kept", $"{things} last"], found.Distinct().Order());

        // The numbers run from 1 to 20, and DISTINCT makes one set per farm, however many parts it
        // has. OR REPLACE lets the second call overwrite the objects of the first.
        void write(string text) => run(
            $$"""
            WITH numbers(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM numbers WHERE i < {{things}})
            INSERT OR REPLACE INTO objects SELECT DISTINCT farm, i, '{"text":"{{text}}"}' FROM parts, numbers
            """);
    }

    /// <summary>The damaged file was put aside already, and what was to take its place not yet there.</summary>
    [Fact]
    public void WhoIsKilledOnTheWayBackArrives()
    {
        // Builds by hand what a killed process would leave: the replacement ready under ".new" and
        // no farms.db. Opening the folder must finish the move without another GoBackTo.
        File.Copy(FarmFolder.CopiesOf(_folder)[0].File, _file + ".new");
        File.Move(_file, Path.Combine(_folder, "damaged.db"));
        using var folder = new FarmFolder(_folder);
        Assert.Equal(5, coins(folder));
    }

    [Fact]
    public void WhatCannotBeginOnAFullDiskSaysSo()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Elsewhere no folder is always full.");
        var cause = new SqliteException("unable to open database file", 14);
        // SQLite's error 14 only says that the file could not be opened. The same cause has to
        // give two faults, so the folder itself must decide between them.
        Assert.Equal((FolderFault.Full, FolderFault.Closed), (new FolderTrouble("/proc", cause).Fault, new FolderTrouble(_folder, cause).Fault));
    }

    /// <summary>The server's own turn for a copy may come while somebody else asks for one.</summary>
    [Fact]
    public void WhoeverAsksMeanwhileFindsTheSameCopy()
    {
        using var folder = new FarmFolder(_folder);
        // Ten rounds give the four threads several chances to get in each other's way. Single
        // fails in the next round, or after the last one, if they left two copies or none.
        for (int i = 0; i < 10; i++)
        {
            File.Delete(Assert.Single(FarmFolder.CopiesOf(_folder)).File);
            Parallel.For(0, 4, _ => folder.KeepCopy());
        }
        Assert.True(Assert.Single(FarmFolder.CopiesOf(_folder)).IsWhole);
    }

    /// <summary>Most of what is lost with a young server was founded after its first copy.</summary>
    [Fact]
    public void OnTheFirstDayTheCopyIsOfTheLastHour()
    {
        using (var folder = new FarmFolder(_folder))
        {
            // Makes no new copy, as the one from the constructor is too young: the file has 6
            // coins by now, but the copy still 5.
            folder.KeepCopy();
            Assert.Equal(5, kept());
            foreach (int coins in (int[])[7, 8])
            {
                play(folder).Work(_farm, turn => turn.Farm.Purse["coins"] = coins);
                // Dates the copy back by an hour instead of waiting, so that the next call
                // replaces it.
                File.SetLastWriteTimeUtc(FarmFolder.CopiesOf(_folder)[0].File, DateTime.UtcNow.AddHours(-1));
                folder.KeepCopy();
                Assert.Equal(coins, kept());
            }
        }

        // Opens a duplicate of the copy in a folder of its own, because _folder is in use by the
        // test. Single also checks that the older copy was replaced and not joined by a second.
        long kept()
        {
            string copy = Directory.CreateTempSubdirectory("copy").FullName;
            try
            {
                File.Copy(Assert.Single(FarmFolder.CopiesOf(_folder)).File, Path.Combine(copy, "farms.db"));
                using var folder = new FarmFolder(copy);
                return coins(folder);
            }
            finally
            {
                Directory.Delete(copy, true);
            }
        }
    }

    [Fact]
    public void WithoutACopyAllBeginsAnew()
    {
        Directory.Delete(Path.Combine(_folder, "copies"), true);
        File.WriteAllText(_file, "no database");
        Assert.Throws<FolderTrouble>(() => new FarmFolder(_folder));
        // With beginsAnew false and nothing to go back to, GoBackTo must refuse and leave the file
        // as it is. Only the call further down may start with no farms.
        Assert.Equal(FolderFault.Damaged, Assert.Throws<FolderTrouble>(() => FarmFolder.GoBackTo(_folder, null, beginsAnew: false)).Fault);
        Assert.Equal("no database", File.ReadAllText(_file));
        FarmFolder.GoBackTo(_folder, null);
        using var folder = new FarmFolder(_folder);
        Assert.False(folder.Store.HasFarms);
    }

    [Fact]
    public void AFullDiskThrowsNoPlayAway()
    {
        var letter = new Batch(new Dictionary<string, string> { ["command"] = "write", ["batch"] = "1.1" });
        // The limit is the present size of the file, so it can't grow by the 200,000 characters
        // that "write" stores.
        using (var full = new FarmFolder(_folder, new FileInfo(_file).Length))
        {
            var farms = play(full);
            var fault = Assert.ThrowsAny<Exception>(() => farms.Play(_farm, letter));
            Assert.Equal(FolderFault.Full, FolderTrouble.FaultOf(fault));
            // The failed command must neither change the farm nor keep it from being read.
            Assert.Equal(6, coins(full));
            // New keys must be made and recognised even while the disk is full.
            for (int i = 0; i < 1000; i++)
                Assert.True(full.Store.Fits(full.Store.NewKey($"{1_000_000 + i}", 0), $"{1_000_000 + i}"));
        }
        using var roomy = new FarmFolder(_folder);
        // The same batch, with the same number, is answered once there is room.
        Assert.StartsWith("<game_data", play(roomy).Play(_farm, letter));
    }

    /// <summary>It would keep its farms without a table, and open none.</summary>
    [Fact]
    public void AnUpdateWithoutRoomWaitsForIt()
    {
        run("DROP TABLE moments");
        // Dropping a table leaves free pages in the file, in which the table could be made again
        // without growth. VACUUM removes them, so that the limit is really felt.
        run("VACUUM");
        Assert.Equal(FolderFault.Full, Assert.Throws<FolderTrouble>(() => new FarmFolder(_folder, new FileInfo(_file).Length)).Fault);
        using var roomy = new FarmFolder(_folder);
        Assert.StartsWith("<game_data", play(roomy).Play(_farm, new Batch(new Dictionary<string, string> { ["command"] = "earn", ["batch"] = "1.1" })));
    }

    /// <summary>The last thing that a server writes is who was in the chat. Where that has no room, it ends all the same.</summary>
    [Fact]
    public async Task AFullDiskKeepsNobodyFromClosingTheGame()
    {
        const string swell = "swell";
        // A million bytes are enough for the server to start and a guest to enter, but not for the
        // two million characters of the door below.
        var server = await GameServer.Start(new ServerSettings
        {
            DataFolder = _folder, MostBytes = new FileInfo(_file).Length + 1_000_000,
            Extend = static book => book.Door(swell, static (turn, _) => turn.Farm.Part("diary").set("text", new string('y', 2_000_000)).getText("none")),
        });
        using var guest = await ChatGuest.Enter(server, "ann");
        await server.Farms.Ask(guest.Farm, swell, new Command(new Dictionary<string, string>()));
        // Closed by hand, as the end itself is being tested: it must not throw, and it must free
        // the folder for the opening that follows.
        await server.DisposeAsync();
        using var next = new FarmFolder(_folder);
        Assert.Equal(6, coins(next));
    }

    /// <summary>Not everybody who keeps copies of his own knows that something lies beside it.</summary>
    [Fact]
    public void TheFileAloneHasWhatWasSaved()
    {
        using var folder = new FarmFolder(_folder);
        play(folder).Work(_farm, turn => turn.Farm.Purse["coins"] = 7);
        // Brings into the file itself what was saved but may still lie beside it. Only then does a
        // plain copy of the file, made while the folder is open, have the 7 coins.
        folder.Store.FillFile();
        string alone = Path.Combine(_folder, "alone.db");
        File.Copy(_file, alone);
        using var copy = new FarmStore(alone);
        Assert.Equal(7, copy.Read(_farm, "purse").getInt("coins"));
    }

    /// <summary>A few bytes went bad where the database itself sees nothing wrong.</summary>
    [Theory]
    [InlineData("UPDATE parts SET value = replace(value, '}', char(7)) WHERE name = 'purse'")]
    [InlineData("INSERT INTO objects SELECT id, 1, 'mice' FROM farms")]
    public void ASpoiltFarmGoesOnFromItsCopyAndHarmsNoOther(string damage)
    {
        // Exactly one row may change, so the damage is known to have hit. Both commands leave a
        // sound database with a value that is no longer valid JSON.
        Assert.Equal(1, run(damage));
        using var folder = new FarmFolder(_folder);
        var farms = play(folder);
        // A visitor may come before the owner does. The visit must not fail, but its balance may
        // be anything from 0 to 6.
        Assert.InRange(farms.Work(farms.Found(), turn => turn.Visit(_farm).Farm.Amount("coins")), 0, 6);
        // The owner's own turn has the 5 coins of the copy, not the 6 that were in the file.
        Assert.Equal(5, coins(folder));
    }

    /// <summary>Clears a page that has nothing but one "x" after the other.</summary>
    internal static void spoil(string file)
    {
        byte[] bytes = File.ReadAllBytes(file);
        // An overflow page of SQLite begins with 4 bytes that name the next page, so only the 4092
        // after them are compared. The 100,000 characters of the diary fill some two dozen such
        // pages. First throws if the file has none.
        int page = Enumerable.Range(1, bytes.Length / 4096 - 1).First(page => bytes.AsSpan(page * 4096 + 4, 4092).IndexOfAnyExcept((byte)'x') < 0);
        bytes.AsSpan(page * 4096, 4096).Clear();
        File.WriteAllBytes(file, bytes);
    }

    /// <summary>Clears the page or sector with this text.</summary>
    private static void lose(string file, string text, int length)
    {
        byte[] bytes = File.ReadAllBytes(file);
        // Rounds the position down to the start of its block: text at byte 5000 clears from 4096
        // with a length of 4096, and from 4608 with 512. Only the first occurrence counts, and the
        // text has to be in the file.
        bytes.AsSpan(bytes.AsSpan().IndexOf(Encoding.ASCII.GetBytes(text)) / length * length, length).Clear();
        File.WriteAllBytes(file, bytes);
    }

    private int run(string command) => run(_file, command);

    /// <summary>Says how many rows it has changed.</summary>
    internal static int run(string file, string command)
    {
        // Without pooling the connection lets go of the file when it is disposed, so the tests can
        // move, damage or open it right after.
        using var connection = new SqliteConnection($"Data Source={file};Pooling=False");
        connection.Open();
        using var question = connection.CreateCommand();
        question.CommandText = command;
        return question.ExecuteNonQuery();
    }

    /// <summary>
    /// Each call builds a new Farms on the same store, so what a test finds there was saved and not
    /// merely remembered. A command earns 1 and a gift 10, so a sum shows which of them took effect
    /// and how often.
    /// </summary>
    private static Farms play(FarmFolder folder, TimeProvider? clock = null)
    {
        var book = new FeatureBook();
        book.Command("write", (turn, _) => turn.Farm.Part("letter")["text"] = new string('y', 200_000));
        book.Command("earn", (turn, _) => Turn.Change(turn.Farm.Purse, "coins", 1));
        book.Inbox.Letter("gift", (turn, _) => Turn.Change(turn.Farm.Purse, "coins", 10));
        return new(folder.Store, new Content(Json.obj()), book, "salt", clock ?? TimeProvider.System);
    }

    private long coins(FarmFolder folder) => coins(play(folder), _farm);

    /// <summary>
    /// Asks through a turn, as a player's command would, so a spoilt farm has to be readable by
    /// then or the test fails.
    /// </summary>
    private static long coins(Farms farms, string farm) => farms.Work(farm, turn => turn.Farm.Amount("coins"));
}
