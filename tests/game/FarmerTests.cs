/*
 * Each test plays a farm over a server of its own, so one test leaves nothing on the server for
 * the next. The first two put a Wants in place of the game's helper for missing goods and give
 * orders without letting time pass, so that what is queued but not yet done has to be counted. The
 * last closes one farm and starts another on the same server: what the second knows of the harvest
 * it has from there.
 */
using engine.core.actionProcessor;
using larkmoor.businesslogic.energy.controllers;

namespace larkmoor.tests;

/// <summary>The farmer walks to his work; and what he has done counts, whatever happens to the game.</summary>
public sealed class FarmerTests : IDisposable
{
    private readonly PlayedServer server = new();

    public void Dispose() => server.Dispose();

    private PlayedFarm Start() => new(server);

    [Fact]
    public void FeedThatOneCowWasPromisedIsNotPromisedToTheNext()
    {
        using var farm = Start();
        var wants = new Wants();
        GameContext.enoughResourceInfoHelper = wants;
        farm.Queue.enqueueAction(Command.CREATE, new URLVariables("className", "product_cow_feed"));
        AnimalBase[] cows = [.. farm.All<AnimalBase>().Where(cow => cow.itemName == "cow" && cow.isWaiting)];
        cows[0].executeSmartAction();
        // Asked before any time has passed: the feed is promised to the first cow but need not be
        // eaten yet, and the second must already go without.
        Assert.Empty(wants.Heard);
        cows[1].executeSmartAction();
        Assert.Single(wants.Heard);
        farm.Settle();
        Assert.Equal((true, true), (cows[0].isWorking, cows[1].isWaiting));
    }

    [Fact]
    public void TheNextTreeAsksForTheEnergyThatOthersLeave()
    {
        using var farm = Start();
        var wants = new Wants();
        GameContext.enoughResourceInfoHelper = wants;
        EnergyManager.instance.energy = 8;
        WildObjectBase First(string name) => farm.All<WildObjectBase>().First(it => it.itemName == name);
        var (small, large) = (First("tree_1"), First("tree_2"));
        small.executeSmartAction(new ParametersCollection { ["force_all"] = true });
        // Eight of energy less the four chops just queued on the small tree leave four for the
        // large one, though no time has passed for chopping.
        Assert.Equal(4, large.getClickTooltipDescriptor(null)!.items[0].quantity);
        large.executeSmartAction(new ParametersCollection { ["force_all"] = true });
        Assert.Equal((4, 4), (small.chopsInQueue, large.chopsInQueue));
        Assert.Empty(wants.Heard);
    }

    /// <param name="seconds">From the harvest until the game is gone.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(5)]
    public void TheHarvestThatBroughtANewLevelCountsWhenTheGameIsClosedInTheMiddleOfIt(double seconds)
    {
        server.Change(turn => turn.Farm.Purse["level"] = 1);
        // One point short of the next level, so that a single harvest reaches it.
        server.Change(turn => turn.Farm.Purse["exp"] = turn.Content.Settings["levels"][1].asLong() - 1);
        long exp;
        int id;
        using (var farm = Start())
        {
            var ripe = farm.All<GardenBedBase>().First(bed => bed.isCOMPLETED);
            ripe.executeSmartAction();
            Assert.True(farm.Farm.Manager.levelUpManager.isInProcess);
            farm.Run(seconds);
            (id, exp) = (ripe.objectDBID, farm.Farm.Manager.userManager.player.exp);
        }
        // Starts only after the first farm is disposed of, with the same server behind it.
        using (var farm = Start())
        {
            Assert.True(((GardenBedBase)farm.Farm.World.objects.getById(id)!).isWait);
            Assert.Equal(exp, farm.Farm.Manager.userManager.player.exp);
            // The level was reached but its celebration cut short, so it has to come again.
            Assert.True(farm.Farm.Manager.levelUpManager.isInProcess);
        }
        Assert.Empty(server.Complaints);
    }
}
