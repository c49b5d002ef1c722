/*
 * Swaps the player's folder for older and newer copies between purchases, and checks that the
 * server counts each purchase and complains of nothing. Each call of buy opens a game of its own
 * and closes it, so no game is running while putBack exchanges the files.
 */
namespace larkmoor.tests;

/// <summary>The player's folder comes from a backup, or goes on at two places. The server has heard more of him than his program remembers.</summary>
public sealed class BackupTests : IDisposable
{
    private const string GOOD = "product_chicken_feed";

    private readonly PlayedServer server = new();

    public void Dispose() => server.Dispose();

    [Theory]
    [InlineData(1)]
    [InlineData(40)]
    public void WhatIsPlayedWithACopyCounts(int since)
    {
        // With since = 40 the copy knows 1 purchase and first knows 41. Two more follow on each,
        // so the server must end with 45 more than before.
        int before = count();
        buy(1);
        var copy = read();
        buy(since);
        var first = read();
        putBack(copy);
        buy(2);
        putBack(first);
        buy(2);
        Assert.Equal((before + since + 5, ""), (count(), string.Join('\n', server.Complaints)));
    }

    /// <summary>Each in a batch of its own.</summary>
    private void buy(int times)
    {
        using var farm = new PlayedFarm(server);
        for (int i = 0; i < times; i++)
        {
            farm.Settle();
            Assert.True(GameContext.gameShopUtils.buyPseudoItem(ObjectManager.getMetaByName(GOOD)!, 1));
        }
        // Sends the last purchase before the game is closed.
        farm.Settle();
    }

    private int count() => server.Look(static turn => turn.Storage.getInt(GOOD));

    private Dictionary<string, byte[]> read() => Directory.GetFiles(server.Folder, "*", SearchOption.AllDirectories).ToDictionary(static file => file, File.ReadAllBytes);

    private void putBack(Dictionary<string, byte[]> files)
    {
        // Files made after the copy must go too, or old and new would mix.
        Directory.Delete(server.Folder, true);
        foreach (var (file, content) in files)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllBytes(file, content);
        }
    }
}
