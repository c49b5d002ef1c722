using engine.core.managers.unlockManager;

namespace larkmoor.tests;

/// <summary>What is open for good: told by the server, bought, or lying in the barn.</summary>
public sealed class UnlockTests : IDisposable
{
    private readonly FarmGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(null, false, false)]
    [InlineData("{\"items\":[]}", false, false)]
    [InlineData("{\"items\":[26001]}", true, true)]
    [InlineData("{\"items\":[26003]}", false, true)]
    [InlineData("{\"items\":[26001]} {}", true, true)] // an answer without a list leaves the last one
    public void WhatLiesInTheBarnCountsBesideAnotherUnlock(string? answers, bool hasPond, bool hasWater)
    {
        var unlocks = UnlockManager.instance;
        foreach (string answer in answers?.Split(' ') ?? []) unlocks.loadState(new Told($"<unlocks_data value='{answer}'/>"));
        var water = ObjectManager.getMetaByName("water")!;
        game.Manager.storageManager.addItemToStorage(water, 1);
        Assert.Equal((hasPond, hasWater), (unlocks.hasUnlock(26001), unlocks.hasUnlock(water.id)));
        unlocks.addNewUnlock(26002);
        unlocks.addNewUnlock(26002);
        Assert.Equal(answers?.Contains("2600") == true ? 2 : 1, unlocks.getUnlocksWithTaskTag("unlock"));
    }
}
