using engine.core.gameobject.objects;
using larkmoor.businesslogic.firclicker.controllers;
using larkmoor.businesslogic.gifts.controllers;
using larkmoor.businesslogic.transactions.controllers;
using larkmoor.businesslogic.users.models;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>What people of the winter park want, and what its achievements count: the game and its server together.</summary>
public sealed class ParkBoardTests : IDisposable
{
    private readonly PlayedServer server = new();
    private PlayedFarm? farm;

    public void Dispose()
    {
        farm?.Dispose();
        server.Dispose();
    }

    private static FirClickerOrderManager board => FirClickerOrderManager.instance;
    private static FirClickerOrder second => board.orders[1];

    private PlayedFarm Start(Action<Turn>? prepare = null)
    {
        farm?.Settle();
        farm?.Dispose();
        server.Change(turn =>
        {
            turn.Farm.Location = Conditions.CHRISTMAS_PARK;
            prepare?.Invoke(turn);
        });
        farm = new(server);
        farm.Settle();
        return farm;
    }

    private TaskBase Quest(int id) => farm!.Game.taskManager!.getTaskById(id)!;

    /// <summary>Nobody is asked twice at once. Who isn't ready yet is asked again, or the place would stay empty.</summary>
    [Fact]
    public void SomebodyElseComesInTheEnd()
    {
        Start();
        int refused = second.taskId;
        second.declineOrder();
        farm!.Settle();
        Assert.Equal((0, true, refused), (second.slotState, second.isWaitForRefresh, second.taskId));
        Assert.NotEqual(LarkmoorTransactionManager.SPEEDRUN_TASK_COMPLETE, server.Look(turn => turn.Farm.Part("gold_history")["entries"].Last().getInt("transaction_type_id"))); // gems that he pays are no prize of a race
        server.Change(turn => turn.Farm.Part("park_orders")["places"][1]["until"] = turn.Now + board.refreshTime + 60_000);
        farm.Wait(TimeSpan.FromMilliseconds(board.refreshTime + 1000));
        farm.Run(8);
        farm.Settle();
        Assert.Equal((refused, true), (second.taskId, second.isWaitForRefresh));
        farm.Wait(TimeSpan.FromSeconds(70));
        farm.RunUntil(() => second.taskId != refused);
        Assert.Equal((1, false, true), (second.slotState, second.isWaitForRefresh, board.hasNewOrders));
        Assert.Equal("", string.Join('\n', server.Complaints));
    }

    /// <summary>The story has no price, and is never refused.</summary>
    [Fact]
    public void TheStoryGoesOnAtOnce()
    {
        Start();
        var story = board.orders[0];
        int first = story.taskId;
        story.declineOrder();
        farm!.Settle();
        Assert.Equal((1, first), (story.slotState, story.taskId));
        story.completeOrder(); // nobody has played with the dog yet
        farm.Settle();
        Assert.Equal(0, board.completedOrdersCount);
        farm.Game.taskManager!.getTaskById(first)!.unlockGoal(0);
        server.Change(turn => turn.Farm.Part("quests")[$"{first}"]["counters"] = Json.array(1));
        Start();
        board.orders[0].completeOrder();
        farm.Settle();
        Assert.Equal((1, false, true), (board.completedOrdersCount, board.orders[0].isWaitForRefresh, board.orders[0].taskId != first));
    }

    /// <summary>Whoever had read it to its end finds the next chapter.</summary>
    [Fact]
    public void AStoryThatWasOverGoesOn()
    {
        Start(turn => turn.Farm.Part("park_orders").set("next", 1000));
        server.Change(turn => turn.Farm.Part("park_orders")["places"][0].set("quest", 0).set("state", 2));
        Start();
        Assert.True(board.orders[0].isNoOrdersForThisSlot);
        Start(turn => turn.Farm.Part("park_orders").set("next", 9));
        Assert.Equal((1, false), (board.orders[0].slotState, board.orders[0].isNoOrdersForThisSlot));
    }

    /// <summary>He is born at level 1, and whoever began to count before that was known gets what he was owed.</summary>
    [Fact]
    public void AMedalForTheDogCountsHisFirstLevel()
    {
        const int medal = 7530;
        Start(turn => turn.Farm.Part("quests")[$"{medal}"] = Json.obj(("active", true), ("counters", Json.array(0))));
        Assert.Equal(1, Quest(medal).goalCurrent(0));
    }

    /// <summary>One step each time it is asked.</summary>
    [Fact]
    public void ManyOrdersBringABonus()
    {
        Start(turn => turn.Farm.Part("park_orders").set("done", 30).set("bonus", 5));
        Assert.Equal((10, 15, 15), (board.getTaskBonus(), board.getTaskBonus(), board.getTaskBonus()));
        Start();
        Assert.Equal(15, board.tasksBonus);
    }

    /// <summary>Even when the very deed that ended the step before has been counted already. Whatever else counts such deeds hears nothing of it.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void AStepGoesOnWhereTheOneBeforeEnded(int counted)
    {
        const int ended = 7660, begun = 7661;
        Start(turn =>
        {
            turn.Farm.Part("park_orders")["done"] = 4;
            foreach (var (id, count) in new[] { (ended, 0), (begun, counted) })
                turn.Farm.Part("quests")[$"{id}"] = Json.obj(("active", true), ("counters", Json.array(count)));
        });
        FirClickerManager.instance.increaseCounter(Quest(begun));
        FirClickerManager.instance.increaseCounter(Quest(begun)); // a window that is opened twice
        farm!.Settle();
        Assert.Equal((4, 0), (Quest(begun).goalCurrent(0), Quest(ended).goalCurrent(0)));
        Start();
        Assert.Equal(4, Quest(begun).goalCurrent(0));
        Assert.Equal("", string.Join('\n', server.Complaints));
    }

    /// <summary>Villagers know where one is: they bring something for the park, and a few want something that only grows there.</summary>
    [Fact]
    public void FriendsThinkOfThePark()
    {
        Start(turn =>
        {
            foreach (var villager in turn.People.Villagers.All.Take(12))
                turn.Farm.Part("neighbours").objectAt("with")[villager.Id] = Json.obj(("s", 1), ("ours", true));
        });
        farm!.Wait(TimeSpan.FromDays(1));
        farm.RunUntil(() => LarkmoorGiftManager.instance.freeGiftsStored.Values.Any(gift => ObjectManager.getMetaById(gift.itemID).giftOnLocation == Conditions.CHRISTMAS_PARK));
        int[] wishes = [.. farm.Game.neighborsManager.realNeighbours.OfType<LarkmoorGameUser>().SelectMany(friend => friend.wishItems).Where(id => id > 0)];
        Assert.InRange(wishes.Length, 1, 11);
        Assert.All(wishes, id => Assert.Equal("14", ObjectManager.getMetaById(id).availableOnLocations));
    }

    /// <summary>The seconds on an elf's card end a little before he is there, at worst by almost two.</summary>
    [Fact]
    public void WhoComesHomeWhileOneLooksCanBeThanked()
    {
        const string elf = FirClickerManager.INFO_HOSPITABLE_ELF;
        Start(turn => turn.Farm.Part("park").set(elf, Json.obj((FirClickerManager.INFO_STATE, FirClickerManager.WAIT_STATE), (FirClickerManager.INFO_COUNT, 1))));
        var park = FirClickerManager.instance;
        var windows = new FarmWindows(farm!.Farm);
        windows.Open("FirElfWindow");
        park.elfSearch("hospitable_elf");
        farm.Settle();
        long due = TimeManager.instance.toClientTime(park.getElfDataFromServer(elf).getLong(FirClickerManager.INFO_TIME));
        farm.Wait(TimeSpan.FromMilliseconds(Left() - 60_000));
        farm.Settle();
        farm.Run(Left() / 1000.0 - 5);

        // The shared second ends a tenth after one of the clock, and just before it does the window is drawn anew.
        bool isOver = false;
        GlobalCountDownTimer.instance.addMeOnTick(this, _ => isOver = true);
        while (!isOver) farm.Run(.05, .05f);
        server.Clock.Move((Left() % 1000 + 100) / 1000.0);
        farm.Run(.93, .05f);
        windows.Manager.refreshOpened();
        farm.Run(Left() / 1000.0 + 2, .05f);
        windows.Click("searchBack/collectRewardButton");
        farm.Settle();
        Assert.Equal(FirClickerManager.WAIT_STATE, park.getElfDataFromServer(elf).getInt(FirClickerManager.INFO_STATE));

        long Left() => due - GameRoot.current.clock.milliseconds;
    }
}
