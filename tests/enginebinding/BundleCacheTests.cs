/*
 * Checks a cache that keeps bundles as files, by name and version. Several tests write through one
 * BundleCache and read through a new one on the same folder, so the answer has to come from the
 * disk and not from memory. The cache gets a subfolder of a temporary home, which lets a test
 * notice what is written beside it.
 */
using tamvik;
using tamvikwrapper.network;

namespace larkmoor.tests;

public sealed class BundleCacheTests : IDisposable
{
    private readonly string home = Directory.CreateTempSubdirectory("larkmoor-cache").FullName;

    private string Folder => Path.Combine(home, "bundles");

    public void Dispose() => Directory.Delete(home, true);

    [Fact]
    public void VersionsAreKeptUntilTheirBundleGoes()
    {
        new BundleCache(Folder).put("fence", 1, [1]);
        new BundleCache(Folder).put("fence", 2, [2]);
        new BundleCache(Folder).put("road", 1, [3]);
        // Looks like a third version whose writing was cut short. It must not be listed as a
        // version, and it must be gone when the files are counted below, where just the one of
        // "road" is left.
        File.WriteAllText(Path.Combine(Folder, "fence@3.bundle.cut-off"), "");

        var cache = new BundleCache(Folder);
        Assert.Equal([1u, 2u], cache.versionsOf("fence").Order());
        Assert.Equal([2], cache.get("fence", 2, 0)!);
        cache.delete("fence");
        Assert.Equal((0, 1), (cache.versionsOf("fence").Count, Directory.GetFiles(Folder).Length));
        cache.clear();
        Assert.Empty(Directory.GetFiles(Folder));
    }

    /// <summary>The game loads all the same while another program has the old file open. Here a folder stands in its place.</summary>
    [Fact]
    public void ABundleThatStaysStopsNobody()
    {
        var cache = new BundleCache(Folder);
        cache.put("fence", 1, [1]);
        string old = Directory.GetFiles(Folder).Single();
        File.Delete(old);
        // A folder at this path can be neither deleted nor written as a file, so both delete and
        // the later put meet a failure. Neither may throw, and the version must be forgotten all
        // the same.
        Directory.CreateDirectory(old);
        cache.delete("fence");
        Assert.Empty(cache.versionsOf("fence"));
        cache.put("fence", 1, [1]);
        Assert.Empty(Directory.GetFiles(Folder)); // nor does half a bundle stay
    }

    [Theory]
    [InlineData("../../escaped")]
    [InlineData("..")]
    [InlineData("/etc/passwd")]
    public void NoNameLeadsOutOfTheFolder(string name)
    {
        var cache = new BundleCache(Folder);
        cache.put(name, 7, [1, 2]);
        // The name is not refused but stored in a form that a new cache finds again. Path.Combine
        // alone would not do: it drops the folder when the name starts at the root.
        Assert.Equal([1, 2], new BundleCache(Folder).get(name, 7, 0)!);
        Assert.Equal([Folder], Directory.GetFileSystemEntries(home));
    }

    [Fact]
    public void WhatWasDamagedOnTheDiskIsNotThere()
    {
        var cache = new BundleCache(Folder);
        byte[] content = [1, 2, 3];
        cache.put("fence", 1, content);
        Assert.NotNull(cache.get("fence", 1, Package.Checksum(content)));
        // The length stays the same and one byte differs, so it takes the checksum to notice it.
        File.WriteAllBytes(Directory.GetFiles(Folder).Single(), [1, 2, 4]);
        Assert.Null(cache.get("fence", 1, Package.Checksum(content)));
    }
}
