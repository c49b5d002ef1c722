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

    [Theory]
    [InlineData("drawing_office_1")]
    [InlineData("exchange_post_1")]
    public void TheMissingLevelIsNamed(string name)
    {
        var item = ObjectManager.getMetaByName(name)!;
        var player = windows.Farm.Manager.userManager.player;
        (player.level, player.game_coins) = (item.requiredLevel - 1, 1_000_000);
        windows.Farm.Answer($"<field><{name} id='7' x='30' y='50' state='0'/></field>");
        var house = (BuildingBase)windows.Farm.World.objects.getById(7)!;
        foreach (var material in house.materialsData)
            windows.Farm.Manager.storageManager.addItemToStorage(material.meta!, (int)Math.Abs(material.requiredQuantity));
        windows.Open("BuildingWindow", new() { ["target"] = house });
        windows.Click("ButtonComplete");
        Assert.Contains($"{item.requiredLevel}", windows.Text("TextTitle"));
        Assert.Same(house, windows.Farm.World.objects.getById(7));
    }
}
