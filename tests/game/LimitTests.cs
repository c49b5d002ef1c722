namespace larkmoor.tests;

public sealed class LimitTests : IDisposable
{
    private readonly PlayedServer server = new();

    public void Dispose() => server.Dispose();

    /// <summary>The game sees one place at a time, and hears from the server what stands on the others.</summary>
    [Fact]
    public void TheShopKnowsWhatStandsOnAnIsland()
    {
        server.Change(turn => turn.Lay(turn.Item("clock_tower"), 2, new(0, 0)));
        using var farm = new PlayedFarm(server);
        var tower = ObjectManager.getMetaByName("clock_tower")!;
        Assert.DoesNotContain(farm.All<ObjectBase>(), it => it.meta == tower);
        Assert.True(GameContext.gameShopUtils.limitIsReached(tower));
    }

    [Fact]
    public void BothSidesCountAKindAlike()
    {
        server.Change(turn => turn.Lay(turn.Item("friends_club_building1"), 0, new(0, 0)));
        using var farm = new PlayedFarm(server);
        var clubhouse = ObjectManager.getMetaByName("friends_club_building1")!;
        Assert.Equal((1, 1), (Limits.placedOfType(FarmFacts.instance, clubhouse), server.Look(turn => Limits.placedOfType(turn, clubhouse))));
    }

    /// <summary>The clubhouse stands at home, and makes room for neighbours wherever the player is.</summary>
    [Fact]
    public void TheClubhouseCountsEverywhere()
    {
        server.Change(turn => turn.Lay(turn.Item("friends_club_building3"), 2, new(0, 0)));
        using var farm = new PlayedFarm(server);
        var neighbours = larkmoor.businesslogic.neighbors.controllers.LarkmoorNeighborsManager.instance;
        Assert.Equal((3, 15 + 9), (neighbours.friendClubLevel, neighbours.effectiveNeighbourLimit));
        server.Change(turn => turn.Farm.Part("neighbours")["slots"] = neighbours.purchasedNeighborsSlotsLimit[3]);
        farm.Reload();
        Assert.Equal((false, true), (neighbours.canBuyNeighborsSlots, neighbours.isLimitPurchasedSlots)); // no larger house is promised
    }
}
