namespace larkmoor.tests;

/// <summary>All that a house takes is there, and only the player's level is too low.</summary>
public sealed class BuildingLevelTests : IDisposable
{
    private readonly FarmWindows windows = new();

    public BuildingLevelTests()
    {
        GameFeatures.instance.registerCommands();
        windows.Farm.Manager.initManagers();
        windows.Farm.GoHome();
    }

    public void Dispose() => windows.Dispose();

    /// <summary>One house of each kind. Nobody presses its button in vain: he hears which level it takes, and the house waits for him.</summary>
    [Fact]
    public void TheMissingLevelIsNamed()
    {
        var houses = GameContext.dynamicConfig.allItemsByName.Values.Where(item => item is { id: < TriedContent.FirstId, produceBuild: not (null or ""), requiredLevel: > 1 })
            .Where(item => ObjectManager.getObjectBaseCacheById(item.id) is BuildingBase).DistinctBy(item => item.superClass).ToArray();
        Assert.Equal([], houses.Where(house => !Names(house)).Select(house => house.itemName));
    }

    private bool Names(ItemMeta item)
    {
        var player = windows.Farm.Manager.userManager.player;
        (player.level, player.game_coins) = (item.requiredLevel - 1, 1_000_000);
        windows.Farm.Answer($"<field><{item.itemName} id='7' x='30' y='50' state='0'/></field>");
        var house = (BuildingBase)windows.Farm.World.objects.getById(7)!;
        foreach (var material in house.materialsData)
            windows.Farm.Manager.storageManager.addItemToStorage(material.meta!, (int)Math.Abs(material.requiredQuantity));
        windows.Open("BuildingWindow", new() { ["target"] = house });
        windows.Click("ButtonComplete");
        bool isNamed = windows.Manager.activeWindow?.windowName == "MessageWindow" && windows.Text("TextTitle").Contains($"{item.requiredLevel}");
        windows.Manager.closeAll();
        windows.Rest();
        return isNamed && windows.Farm.World.objects.getById(7) == house;
    }
}
