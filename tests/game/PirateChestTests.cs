using larkmoor.businesslogic.shipment.controllers;

namespace larkmoor.tests;

/// <summary>The chests of pirates, in the game and on its server.</summary>
public sealed class PirateChestTests : IDisposable
{
    private readonly PlayedServer server = new();

    public void Dispose() => server.Dispose();

    /// <summary>The second one is open before the first has been looked at.</summary>
    [Fact]
    public void TwoChestsOpenedInOneBreathAreBothPaid()
    {
        server.Change(turn =>
        {
            foreach (int number in new[] { 1, 2 })
            {
                turn.Lay(turn.Item("pirate_chest_1"), 0, new(12 + 10 * number, -17));
                turn.Farm.Part("shipment").objectAt("chests").arrayAt("1").add(Json.parse($$"""{ "pirate_locket": {{number}} }"""));
            }
        });
        using var farm = new PlayedFarm(server);
        foreach (var chest in farm.All<PirateGroundChestBase>().ToArray())
            chest.completeBuild();
        foreach (int _ in new[] { 1, 2 }) // as the windows do that show it
            ShipmentManager.instance.getPirateChestReward([]);
        farm.Settle();
        Assert.Equal(3, server.Look(turn => turn.Farm.Part("storage").getInt("pirate_locket")));
        Assert.Empty(farm.All<PirateGroundChestBase>());
        Assert.Empty(server.Complaints);
    }
}
