namespace larkmoor.tests;

public sealed class BuildingTests : IDisposable
{
    private readonly FarmGame game = new();

    public BuildingTests()
    {
        game.Manager.initManagers();
        GameFeatures.instance.registerCommands();
        game.GoHome();
    }

    public void Dispose() => game.Dispose();

    /// <summary>The boat has its steps in a list of its own. What one of them takes is what the window shows and asks for.</summary>
    [Fact]
    public void TheBoatLacksWhatItsNextStepTakes()
    {
        game.Manager.userManager.player.level = 30;
        game.Answer($"<field><{BoatRules.BOAT} id='7' x='30' y='50' state='0'/></field>");
        var boat = (BuildingBase)game.World.objects.getById(7)!;
        Assert.NotEmpty(boat.materialsData);
        Assert.False(boat.isReadyToBuild);
        Assert.Equal(boat.materialsData.Select(material => material.meta), game.Manager.rewardManager.collectAllRequirements(boat.buildRewardRoot, "produce_build").errors.Select(missing => missing.meta));
    }
}
