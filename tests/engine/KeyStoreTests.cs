using System.Diagnostics;
using tamvik;

namespace larkmoor.tests;

public sealed class KeyStoreTests : IDisposable
{
    const string FolderVariable = "LARKMOOR_TEST_STORE";

    readonly string? given = Environment.GetEnvironmentVariable(FolderVariable);
    readonly string folder;

    /// <summary>On the disk, even where other tests write into memory: there hardly a saving lasts long enough to be cut off.</summary>
    public KeyStoreTests() => folder = given ?? Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "stores", Path.GetRandomFileName())).FullName;

    public void Dispose()
    {
        if (given == null) Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void ValuesOutliveTheProgram()
    {
        using (var store = new KeyStore(folder))
        {
            store.Set("profile/näme 1", "Grüße\n");
            store.Set("gone", "1");
            store.Save();
            store.Set("profile/näme 1", "Grüße 2\n");
            Assert.Equal("Grüße 2\n", store.Get("profile/näme 1"));
            store.Delete("gone");
            Assert.False(store.Has("gone"));
            Assert.Null(store.Get("gone"));
        }
        using var again = new KeyStore(folder);
        Assert.Equal(["profile/näme 1"], again.Keys);
        Assert.Equal("Grüße 2\n", again.Get("profile/näme 1"));
        Assert.Single(Directory.GetFiles(folder, "*.value"));
        Assert.Throws<IOException>(() => new KeyStore(folder));
    }

    /// <summary>The player closes the game, and starts it again at once.</summary>
    [Fact]
    public void WhoIsAboutToCloseIsWaitedFor()
    {
        var last = new KeyStore(folder);
        using var closing = new Timer(_ => last.Dispose(), null, 150, Timeout.Infinite);
        new KeyStore(folder).Dispose();
    }

    [Fact]
    public void DamagedValueReadsAsNone()
    {
        using (var store = new KeyStore(folder)) store.Set("a", "text");
        File.WriteAllText(Directory.GetFiles(folder, "*.value").Single(), "tex");
        using var again = new KeyStore(folder);
        Assert.Null(again.Get("a"));
        again.Set("a", "new");
        Assert.Equal("new", again.Get("a"));
    }

    [Fact]
    public void WhatCouldNotBeWrittenIsTriedAgain()
    {
        using var store = new KeyStore(folder);
        Directory.Delete(folder, recursive: true);
        store.Set("a", "text");
        store.Flush();
        Assert.Equal((true, false), (store.IsWritten, store.IsStored));
        Directory.CreateDirectory(folder);
        store.Flush();
        Assert.True(store.IsStored);
    }

    /// <summary>Another program has the index open for a moment. A folder in its place can't be replaced either.</summary>
    [Fact]
    public void WhoHasTheIndexOpenForAMomentIsWaitedFor()
    {
        using var store = new KeyStore(folder);
        string obstacle = Directory.CreateDirectory(Path.Combine(folder, "index")).FullName;
        using var closing = new Timer(_ => Directory.Delete(obstacle), null, 150, Timeout.Infinite);
        store.Set("a", "text");
        store.Flush();
        Assert.True(store.IsStored);
    }

    /// <summary>On a full disk each try would take some more of it.</summary>
    [Fact]
    public void AFailedSavingLeavesNothingBehind()
    {
        using var store = new KeyStore(folder);
        string obstacle = Directory.CreateDirectory(Path.Combine(folder, "index.new")).FullName;
        store.Set("a", "text");
        store.Flush();
        Assert.Equal((false, 0), (store.IsStored, Directory.GetFiles(folder, "*.value").Length));
        Directory.Delete(obstacle);
        store.Flush();
        Assert.Equal(("text", true), (store.Get("a"), store.IsStored));
    }

    /// <summary>Another program may have the old file open, as one that looks for viruses does. A folder in its place can't be deleted either.</summary>
    [Fact]
    public void AnOldValueThatStaysStopsNobody()
    {
        using var store = new KeyStore(folder);
        store.Set("a", "old");
        store.Flush();
        string old = Directory.GetFiles(folder, "*.value").Single();
        File.Delete(old);
        Directory.CreateDirectory(old);
        store.Set("a", "new");
        store.Flush();
        Assert.Equal(("new", true), (store.Get("a"), store.IsStored));
    }

    /// <summary>Kills a program in the middle of its savings, again and again. All values of one saving have the same number. CUT_OFF=100 lets it go on for long.</summary>
    [Fact, Trait("speed", "slow")]
    public void KilledProgramLeavesTheOldOrTheNewStore()
    {
        int wanted = int.Parse(Environment.GetEnvironmentVariable("CUT_OFF") ?? "5"); // a kill between two savings proves little
        var random = new Random(7);
        int last = 0, cutOff = 0;
        for (int kills = 0; cutOff < wanted; kills++)
        {
            Assert.True(kills < wanted * 20, $"Only {cutOff} of {kills} savings were cut off.");
            var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true, Environment = { [FolderVariable] = folder } };
            if (Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet") start.ArgumentList.Add(typeof(KeyStoreTests).Assembly.Location);
            foreach (string argument in (string[])["-explicit", "only", "-method", $"{typeof(KeyStoreTests)}.{nameof(WriteUntilKilled)}"]) start.ArgumentList.Add(argument);
            using var writer = Process.Start(start)!;
            while (!File.Exists(Path.Combine(folder, "ready")) && !writer.HasExited) Thread.Sleep(1);
            Thread.Sleep(random.Next(60));
            writer.Kill();
            writer.WaitForExit();
            File.Delete(Path.Combine(folder, "ready"));

            bool isCutOff = Directory.GetFiles(folder, "*.value").Length != 5 || File.Exists(Path.Combine(folder, "index.new"));
            using var store = new KeyStore(folder);
            var values = store.Keys.Select(key => store.Get(key)).ToArray();
            Assert.Equal(5, values.Length);
            Assert.Single(values.Distinct());
            int number = int.Parse(values[0]!.TrimEnd('.'));
            Assert.True(number >= last, "An older store came back.");
            last = number;
            if (isCutOff) cutOff++;
        }
    }

    [Fact(Explicit = true)]
    public void WriteUntilKilled()
    {
        if (given == null) return;
        using var store = new KeyStore(folder);
        for (int i = store.Get("key 0") is { } before ? int.Parse(before.TrimEnd('.')) : 0; ; i++)
        {
            for (int key = 0; key < 5; key++) store.Set($"key {key}", i + new string('.', 50_000));
            store.Flush();
            if (!File.Exists(Path.Combine(folder, "ready"))) File.WriteAllText(Path.Combine(folder, "ready"), "");
        }
    }
}
