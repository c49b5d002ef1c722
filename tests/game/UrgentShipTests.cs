using larkmoor.businesslogic.shipment.controllers;

namespace larkmoor.tests;

/// <summary>A ship that is served soon brings a tonic for the haste.</summary>
public sealed class UrgentShipTests : IDisposable
{
    private readonly PlayedServer server = new();

    public void Dispose() => server.Dispose();

    /// <summary>The clocks differ by seconds. Whoever was just in time by his own gets what he was promised, and whoever was late gets nothing.</summary>
    [Theory]
    [InlineData(15, -40)]
    [InlineData(-15, 40)]
    public void TheServerGivesWhatThePlayerSaw(int secondsToSpare, int moreOnTheServer)
    {
        server.Change(turn =>
        {
            turn.Farm.Part("shipment")["pirates"] = true; // he knows them, and this time they don't come
            turn.Farm.Rolls = 2;
        });
        using var farm = new PlayedFarm(server);
        var ships = ShipmentManager.instance;
        farm.RunUntil(() => ships.orders.Any(ship => ship.orderItems?.Count > 0));
        var order = ships.orders.First(ship => ship.orderItems?.Count > 0);
        long sooner = order.getStatusTime() - order.Config.getLong("time") * 30 - secondsToSpare;
        order.addTime(-sooner * 1000);
        long tonics() => server.Look(turn => turn.Storage.getLong("speed_mixture"));
        server.Change(turn =>
        {
            var told = turn.Farm.Part("shipment")["orders"][$"{order.orderID}"];
            told["until"] = told.getLong("until") + (moreOnTheServer - sooner) * 1000;
        });
        long before = tonics();
        ships.completeOrder(order, null);
        farm.Settle();
        Assert.True(order.isCompleted);
        Assert.Equal(secondsToSpare > 0 ? 1 : 0, tonics() - before);
        Assert.Empty(server.Complaints);
    }
}
