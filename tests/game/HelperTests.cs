/*
 * Tests a helper who chops a tree by himself, puts a piece in his barn for each chop, rests when
 * it is full and may move to a better home. The constructor places one helper and one tree and
 * sets him to work, Chops lets time pass, and Improve exchanges his home. Several tests compare
 * the barn, the tree's chops and the timer together, since these must agree through rests, moves
 * and new answers of the server.
 */
namespace larkmoor.tests;

/// <summary>Who clears the land by himself stops when his barn is full, and goes on when there is room.</summary>
public sealed class HelperTests : IDisposable
{
    private readonly FarmGame game = new();

    public HelperTests()
    {
        game.Manager.initManagers();
        GameFeatures.instance.registerCommands();
        game.GoHome();
        game.Answer("<field><woodman_1 id='7' x='40' y='26' state='0'/><tree_3 id='8' x='50' y='30' state='1'/></field>");
        // Three places against five chops needed: the barn fills before the tree falls, so he has
        // to rest in between.
        Helper.meta.barnSize = 3;
        Tree.meta.needChops = 5;
        Helper.startRemoveWildObject(Tree);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Looked up by id at each use, so after a new answer or a move it may be another object, or
    /// none. Tests that need the old one keep it in a variable.
    /// </summary>
    private FactoryHelperBase Helper => (FactoryHelperBase)game.World.objects.getById(7)!;
    private WildObjectBase Tree => (WildObjectBase)game.World.objects.getById(8)!;

    private void Chops(int count)
    {
        for (int i = 0; i < count; i++)
        {
            // The clock jumps first, which makes a chop due. The seconds run after it let him
            // notice and make it.
            GameRoot.current.clock.moveBy(TimeSpan.FromMinutes(21));
            game.Run(3); // timers are looked at once a second, and he takes his time
        }
    }

    [Fact]
    public void RestsWhileHisBarnIsFull()
    {
        Chops(5);
        // Five rounds, but only three chops. He keeps his tree while resting, and a finish time of
        // 0 means that no chop is coming.
        Assert.Equal((3, 3, true, 0L), (Helper.currentBarnSize, Tree.madeChops, Helper.hasObjectForRemoving, Helper.getFinishStatusTime));
        Helper.removeFromBarn(0, null);
        Assert.Equal(2, Helper.currentBarnSize);
        Assert.True(Helper.getFinishStatusTime > 0);
        // One place is free, so the fourth chop fills the barn again. Once it is emptied, the
        // fifth fells the tree: one piece in the barn and nothing left to remove.
        Chops(1);
        Helper.takeAllFromBarn([]);
        Chops(1);
        Assert.Equal((1, false), (Helper.currentBarnSize, Helper.hasObjectForRemoving));
        game.Settle(() => game.World.objects.getById(8) == null);
    }

    /// <summary>A place of the screen would lie far outside the map, and nobody would see them come.</summary>
    [Fact]
    public void WhatIsTakenAtHisBubbleComesOutOfHisTent()
    {
        Chops(1);
        Assert.NotNull(Helper.view);
        Assert.Null(Helper.getTooltipVisualParams(false).startPoint);
    }

    /// <summary>A better home changes neither what lies in the barn nor when the next piece comes.</summary>
    [Fact]
    public void GoesOnInHisNewHome()
    {
        Chops(1);
        long due = Helper.timerForNextTick!.milliseconds;
        var better = Improve();
        // The 8 is the id of his tree, which he takes along with the piece and the due time.
        Assert.Equal(("woodman_2", 1, due, 8), (better.itemName, better.currentBarnSize, better.timerForNextTick!.milliseconds, better.extraIntData));
    }

    [Fact]
    public void AChopThatIsDueWhenHeMovesIsMadeOnce()
    {
        // Only the time passes here, without the run that Chops adds, so that the chop falls due
        // around the move. Neither home may lose it or make it twice.
        game.Frames.Wait(21 * 60);
        var better = Improve();
        Assert.Equal((1, 1), (better.currentBarnSize, Tree.madeChops));
    }

    [Fact]
    public void WhileTheOldOneFadesTheTreeIsTheNewOnes()
    {
        Chops(1);
        var old = Helper;
        OrderBetterHome();
        game.Settle(() => old.inProcessRemoving);
        Assert.Equal(("woodman_2", 1), (Tree.isBeingRemovedByFactory?.itemName, Tree.isBeingRemovedByFactory?.currentBarnSize));
        // The tree already belongs to the new helper, so emptying the old barn must leave the new
        // one's piece alone.
        old.takeAllFromBarn([]);
        Assert.Equal(1, Tree.isBeingRemovedByFactory?.currentBarnSize);
    }

    /// <summary>
    /// Orders the better home and gives it three seconds. Single fails if the old helper is still
    /// among the objects by then.
    /// </summary>
    private FactoryHelperBase Improve()
    {
        OrderBetterHome();
        game.Run(3);
        return game.World.objects.objects.Values.OfType<FactoryHelperBase>().Single();
    }

    /// <summary>
    /// Gives materials, level and coins in plenty, so that nothing but the building itself is
    /// tried.
    /// </summary>
    private void OrderBetterHome()
    {
        foreach (var material in Helper.materialsData) game.Manager.storageManager.addItemToStorage(material.meta!, 9999);
        game.Manager.userManager.player.level = 20;
        game.Manager.userManager.player.game_coins = 99999;
        Helper.completeBuild();
    }

    /// <summary>The server has told everything anew while a chop was due.</summary>
    [Fact]
    public void TheNextChopCountsFromWhenTheLastOneWasDue()
    {
        long due = GameRoot.current.clock.milliseconds - 300_000;
        game.Answer("<field><woodman_1 id='7' x='40' y='26' state='0' extra_int_data='8' next_tick_time='1' chop_is_late='300000'/><tree_3 id='8' x='50' y='30' state='1'/></field>");
        game.Run(3);
        Assert.Equal(1, Tree.madeChops);
        // The next time is counted from the moment due, five minutes ago, plus the usual span,
        // within 10 milliseconds. Counted from now, the difference would be about 300000.
        Assert.InRange(Helper.timerForNextTick!.milliseconds - due - Helper.timeForCurrentState, 0, 10);
    }

    [Fact]
    public void OneTreeAtATime()
    {
        game.Answer("<field><woodman_1 id='7' x='40' y='26' state='0' extra_int_data='8'/><tree_3 id='8' x='50' y='30' state='1'/><tree_3 id='9' x='54' y='30' state='1'/></field>");
        // He already has tree 8 through extra_int_data, so the order for tree 9 changes nothing
        // until he is reset.
        Helper.startRemoveWildObject(game.World.objects.getById(9) as WildObjectBase);
        Assert.Equal(8, Helper.extraIntData);
        Helper.resetRemovingObject();
        Assert.False(Helper.hasObjectForRemoving);
    }
}
