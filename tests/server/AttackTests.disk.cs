using larkmoor.server;

namespace larkmoor.tests;

// What strangers, clocks and disks have done to farms that nobody touched.
public sealed partial class AttackTests
{
    /// <summary>A server that is short of memory reads no farm, and each is as good as before when it can again. Only a damaged one goes back.</summary>
    [Theory]
    [InlineData(false, 6)]
    [InlineData(true, 5)]
    public void OnlyADamagedFarmGoesBackToItsCopy(bool isDamaged, int coins)
    {
        using var disk = new Disk();
        disk.keep(coins: 5);
        disk.play(coins: 6);
        if (isDamaged)
            disk.run("UPDATE parts SET value = 'mice' WHERE name = 'purse'");
        using var folder = disk.open();
        var farms = disk.farms(folder);
        var wentBack = new List<string>();
        farms.WentBack += (farm, _) => wentBack.Add(farm);
        folder.Store.Loading = _ => throw new OutOfMemoryException();
        Assert.Throws<OutOfMemoryException>(() => farms.Play(disk.farm, save("1.1")));
        folder.Store.Loading = null;
        string answer = farms.Play(disk.farm, save("1.1"))!;
        Assert.Equal(coins, farms.Work(disk.farm, turn => turn.Farm.Amount("coins")));
        Assert.Equal(isDamaged ? [disk.farm] : [], wentBack);
        Assert.Equal(isDamaged, answer.Contains("raw_text"));
        Assert.DoesNotContain("raw_text", farms.Play(disk.farm, save("1.2"))); // he has heard it
        Assert.Equal(isDamaged ? 1 : 0, disk.run("UPDATE spoilt SET aside = 0 WHERE value = 'mice'"));

        static Batch save(string number) => new(new Dictionary<string, string> { ["command"] = "save_game", ["batch"] = number });
    }

    /// <summary>Six copies later none has his farm as it was. That of somebody else, which was never whole, is no reason to let it go.</summary>
    [Fact]
    public async Task AFarmThatGoesBadWhileItsPlayerIsAwayIsMended()
    {
        using var disk = new Disk();
        disk.run("UPDATE parts SET value = 'mice' WHERE name = 'purse'");
        string farm;
        using (var folder = disk.open())
        {
            var farms = disk.farms(folder);
            farm = farms.Found();
            farms.Work(farm, turn => turn.Farm.Purse["coins"] = 5);
            folder.KeepCopy();
        }
        disk.run("UPDATE parts SET value = 'mice' WHERE name = 'purse'");
        await using var server = await GameServer.Start(new() { DataFolder = disk.folder, WebFolder = TriedContent.Own });
        for (int day = 6; day > 0; day--)
        {
            disk.date(disk.copies[0], -day);
            server.KeepCopy();
        }
        Assert.Equal(5, disk.copies.Length);
        Assert.Equal(5, server.Farms.Work(farm, turn => turn.Farm.Amount("coins")));
    }

    /// <summary>What he has done is no worse for it, so his program sends it again.</summary>
    [Fact]
    public void ABatchThatFoundNoMemoryIsNotCounted()
    {
        using var disk = new Disk();
        using var folder = disk.open();
        bool isShort = true;
        var farms = disk.farms(folder, book => book.Command("hoard", (turn, _) => turn.Farm.Purse["coins"] = isShort ? throw new OutOfMemoryException() : 7));
        var batch = new Batch(new Dictionary<string, string> { ["command"] = "hoard", ["batch"] = "1.1" });
        Assert.Throws<OutOfMemoryException>(() => farms.Play(disk.farm, batch));
        isShort = false;
        farms.Play(disk.farm, batch);
        Assert.Equal(7, farms.Work(disk.farm, turn => turn.Farm.Amount("coins")));
    }

    /// <summary>The daily copy takes no room from those who play. Older ones make way, but for the newest that can be opened.</summary>
    [Theory]
    [InlineData(0, 3, true)]
    [InlineData(.5, 2, true)]
    [InlineData(1.5, 1, true)]
    [InlineData(2.5, 3, false)]
    public void ACopyLeavesRoomToPlay(double missing, int oldOnes, bool isMade)
    {
        using var disk = new Disk();
        foreach (int day in (int[])[4, 3, 2])
        {
            disk.keep(coins: day);
            disk.date(disk.copies[0], -day);
        }
        string[] old = disk.copies;
        File.WriteAllText(old[0], new string('x', (int)new FileInfo(old[0]).Length)); // the newest is spoilt
        File.SetLastWriteTimeUtc(old[0], DateTime.UtcNow.AddDays(-2));
        long copy = new FileInfo(old[1]).Length, needed = new FileInfo(disk.file).Length + (32 << 20);
        File.WriteAllText(disk.draft, "left by a program that was killed");
        using (var folder = disk.open(() => needed - (long)(missing * copy) + (old.Length - old.Count(File.Exists)) * copy))
        {
            Assert.False(File.Exists(disk.draft));
            folder.KeepCopy();
            Assert.Equal(isMade, !folder.LacksCopy);
        }
        Assert.Equal(oldOnes, old.Count(File.Exists));
        Assert.True(File.Exists(old[1]));
        Assert.Equal(oldOnes + (isMade ? 1 : 0), disk.copies.Length);
        Assert.False(File.Exists(disk.draft));
    }

    /// <summary>On a full disk the server asks every few minutes, and to read all farms takes long. So it would not see that a copy is spoilt since.</summary>
    [Fact]
    public void ACopyFoundSoundIsNotReadAgain()
    {
        using var disk = new Disk();
        foreach (int day in (int[])[3, 2])
        {
            disk.keep(coins: day);
            disk.date(disk.copies[0], -day);
        }
        string[] old = disk.copies;
        bool isFull = true;
        long length = new FileInfo(old[0]).Length, needed = new FileInfo(disk.file).Length + (32 << 20);
        using var folder = disk.open(() => isFull ? 0 : needed - (old.Count(File.Exists) - 1) * length);
        folder.KeepCopy();
        var made = File.GetLastWriteTimeUtc(old[0]);
        File.WriteAllText(old[0], new string('x', (int)length));
        File.SetLastWriteTimeUtc(old[0], made);
        isFull = false;
        folder.KeepCopy();
        Assert.Equal([true, false], old.Select(File.Exists));
    }

    /// <summary>On an evening on which the clock was ahead there was a copy, too. It isn't the newest, neither now nor when that day comes.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(30, true)]
    [InlineData(0)]
    public void ACopyFromTomorrowIsNotTheNewest(int days, bool isOld = false)
    {
        using var disk = new Disk();
        disk.keep(coins: 1);
        disk.date(disk.copies[0], 30);
        disk.keep(coins: 2);
        disk.keep(coins: 3); // there is one of today already
        string[] copies = disk.copies;
        Assert.Equal(2, copies.Length);
        disk.date(copies[0], days == 0 ? -30 : 0);
        disk.date(copies[1], days);
        if (isOld) // versions before this one gave them no numbers
            foreach (string copy in copies) File.Move(copy, copy.Replace("(", "").Replace(")", ""));
        File.WriteAllText(disk.file, "no database");
        goBack();
        Assert.Equal(2, disk.coins);

        File.WriteAllText(disk.file, "no database");
        File.WriteAllText(disk.copies[0], "no database, either");
        goBack();
        Assert.Equal(1, disk.coins);

        void goBack() => FarmFolder.GoBackTo(disk.folder, FarmFolder.BestCopyOf(disk.folder)!.File);
    }

    /// <summary>A folder with one farm that was founded some days ago.</summary>
    private sealed class Disk : IDisposable
    {
        public readonly string folder = Directory.CreateTempSubdirectory("disk").FullName, farm;

        public Disk()
        {
            using (var made = open())
                farm = farms(made).Found();
            run("UPDATE farms SET made = 0");
        }

        public string file => Path.Combine(folder, "farms.db");
        public string draft => Path.Combine(folder, "copies", "draft");
        public string[] copies => [.. FarmFolder.CopiesOf(folder).Select(copy => copy.File)];

        public void Dispose() => Directory.Delete(folder, true);

        public FarmFolder open(Func<long>? room = null) => new(folder) { Room = room ?? (() => long.MaxValue) };

        public Farms farms(FarmFolder opened, Action<FeatureBook>? fill = null)
        {
            var book = new FeatureBook();
            fill?.Invoke(book);
            return new(opened.Store, Content.Share(TriedContent.Own), book, "salt", TimeProvider.System);
        }

        public void play(int coins)
        {
            using var opened = open();
            farms(opened).Work(farm, turn => turn.Farm.Purse["coins"] = coins);
        }

        /// <summary>Plays, and keeps the copy of the day.</summary>
        public void keep(int coins)
        {
            play(coins);
            using var opened = open();
            opened.KeepCopy();
        }

        public long coins
        {
            get
            {
                using var opened = open();
                return farms(opened).Work(farm, turn => turn.Farm.Amount("coins"));
            }
        }

        /// <summary>Says when it was made.</summary>
        public void date(string copy, int daysFromNow) => File.SetLastWriteTimeUtc(copy, DateTime.UtcNow.AddDays(daysFromNow));

        public int run(string command) => FarmFolderTests.run(file, command);
    }
}
