/*
 * Sends rewards through the drop manager, or makes single drop items by hand, and follows them
 * over the map until they are collected or removed. Give wraps rewards in a Gift action and loads
 * it; a target makes them start from that object, null from none. The manager's count of what is
 * on its way and its dropInProgress flag are what most tests watch, with Settle running the game
 * until they change. Tests of single items read the children of the map's "drop" node instead.
 */
using engine.core.managers.drop;
using engine.core.ui.controls.dropicons;
using larkmoor.businesslogic.building.views.factory.icons;
using larkmoor.businesslogic.drop.models;

namespace larkmoor.tests;

/// <summary>Rewards on their way to the player, over the real farm.</summary>
public sealed class DropTests : IDisposable
{
    private readonly FarmGame game = new();

    public DropTests()
    {
        game.Manager.initManagers();
        game.GoHome();
    }

    public void Dispose() => game.Dispose();

    private DropManager Drops => game.Manager.dropManager!;

    private static RewardItem Reward(string name, int quantity) => new(ObjectManager.getMetaByName(name), quantity, 1);

    private void Give(ObjectBase? from, params RewardItem[] rewards) => Drops.loadState(new Gift { target = from, rewards = [.. rewards] });

    [Fact]
    public void GoodsHopOutLieAMomentAndFlyHome()
    {
        game.Answer("<field><cow id='7' x='30' y='20'/></field>");
        Give(game.World.objects.getById(7), Reward("wheat", 2), Reward("exp", 3), Reward("coins", -5));
        // Counted at once, before a frame has run. The cost of 5 coins is not on its way to the
        // player and counts as 0.
        Assert.Equal((2L, 3L, 0L), (Drops.getCurrentDropCount("wheat"), Drops.getCurrentDropCount("exp"), Drops.getCurrentDropCount("coins")));
        game.Settle(() => !Drops.dropInProgress);
        Assert.Equal(0, Drops.getCurrentDropCount("exp"));
    }

    /// <summary>Whoever is quick begins with his cake before all of its card is there.</summary>
    [Fact]
    public void AnIngredientRisesAlsoBeforeItsIconIsDrawn()
    {
        var icon = new FactoryIngredientItemIcon();
        icon.attachIcon(UIContext.gui);
        icon.visible = true;
        // The icon is attached and visible, but loadIcon was not called, so something must rise
        // although there is no picture yet.
        Assert.Single(DropHelper.riseFrom([icon], Vec3.zero));
    }

    /// <summary>A counter doesn't tell what is in a chest before it is open, and goes by nothing that has left with its chest.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatLiesInAChestThatOpensIsOnItsWay(bool opens)
    {
        game.Answer("<field><cow id='7' x='30' y='20'/></field>");
        var chest = game.World.objects.getById(7)!;
        // no_drop holds the rewards back: they are announced for the chest, but nothing flies yet.
        var gift = new Gift { target = chest, rewards = [Reward("coins", 50), Reward("wheat", -1)], urlVars = new("no_drop", "True") };
        Drops.loadState(gift);
        // The 50 coins are already counted while no drop is in progress, and the negative wheat
        // counts as 0.
        Assert.Equal((50L, 0L, false), (Drops.getCurrentDropCount("coins"), Drops.getCurrentDropCount("wheat"), Drops.dropInProgress));
        // Without no_drop the same gift, loaded a second time, is really handed out.
        gift.urlVars = [];
        if (opens) Drops.loadState(gift);
        else game.World.removeObject(chest);
        // Both ways must bring the count back to 0: opening by letting the coins fly home,
        // removing the chest by forgetting them.
        game.Settle(() => !Drops.dropInProgress && Drops.getCurrentDropCount("coins") == 0);
    }

    [Theory]
    [InlineData(null, true)]
    [InlineData(null, false)]
    [InlineData("nowhere/nothing.png", true)]
    [InlineData("nowhere/nothing.png", false)]
    public void WhatHasNoPictureKeepsNobodyWaiting(string? picture, bool isFromMap)
    {
        game.Answer("<field><cow id='7' x='30' y='20'/></field>");
        var meta = ObjectManager.getMetaByName("wheat")!;
        string? icon = meta.iconName;
        // The meta belongs to the game's shared tables, so the picture is put back in the finally
        // block even when the wait fails.
        meta.iconName = picture;
        try
        {
            Give(isFromMap ? game.World.objects.getById(7) : null, Reward("wheat", 1));
            game.Settle(() => !Drops.dropInProgress);
        }
        finally
        {
            meta.iconName = icon;
        }
    }

    [Theory]
    [InlineData(0, false, false)]
    [InlineData(0, true, true)] // a window lets a thing fly of which it names no amount
    [InlineData(-3, false, false)]
    [InlineData(-3, true, true)]
    public void CostsAndMereThingsFlyOnlyWhereAskedFor(int quantity, bool isAsked, bool flies)
    {
        var reward = Reward("wheat", quantity);
        // The flag has to be set before the reward is given. Without it amounts of 0 and -3 start
        // nothing; with it both fly.
        reward.dropParams.visualizeNegative = isAsked;
        Give(null, reward);
        Assert.Equal(flies, Drops.dropInProgress);
        Drops.removeAllDrop();
    }

    [Fact]
    public void ACrowdIsThinnedOutAndATripLeavesNothingBehind()
    {
        game.Answer("<field><cow id='7' x='30' y='20'/></field>");
        var cow = game.World.objects.getById(7);
        // Thirty gifts of one, not one of thirty, so that many separate things lie about at the
        // same time.
        for (int i = 0; i < 30; i++)
            Give(cow, Reward("wheat", 1));
        game.Run(2);
        game.Settle(() => Drops.getCurrentDropCount("wheat") <= 16);
        Drops.removeAllDrop();
        Assert.False(Drops.dropInProgress);
        // Runs on after the removal, so that anything still moving a removed item would show
        // itself here.
        game.Run(1);
    }

    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(1, 0, -1)] // along the map's y axis
    public void ThrownGoodsFlyInAnArcInEveryDirection(float quarterTurns, float towardsX, float towardsY)
    {
        // The item puts itself on the map, so the result isn't kept; it is found again below the
        // "drop" node.
        _ = new LarkmoorDropItem(new ThrownOneWay(quarterTurns), new DropParams(new Vec3(30, 20, 0)), ObjectManager.getMetaByName("wheat")!, 1, true);
        var lying = game.World.world.getChild("drop")!.children;
        // The pattern asks for exactly one child, and an active one, so the flight is measured
        // from the moment it shows.
        game.Settle(() => lying is [{ active: true }]);
        var way = new List<(float x, float height, float y)>();
        for (int i = 0; i < 30; i++)
        {
            game.Frame();
            // The second coordinate is the height and the third the map's y. Taking off 30 and 20
            // leaves the way from the starting point.
            var (x, height, y) = lying[0].getPosition();
            way.Add((x - 30, height, y - 20));
        }
        // Measured from the highest point down to where it is after 30 frames, so the height it
        // started from doesn't matter.
        Assert.InRange(way.Max(point => point.height) - way[^1].height, 0.9f, 1);
        // The part of the way that lies in the expected direction. For one quarter turn, an end at
        // (0, -2.5) gives 0 * 0 + -2.5 * -1 = 2.5.
        float distance = way[^1].x * towardsX + way[^1].y * towardsY;
        Assert.InRange(distance, 2 - 0.01f, 3 + 0.01f);
        // Rebuilds the end point from the distance alone; any drift to the side makes the two
        // differ by more than 0.01.
        Assert.Equal((distance * towardsX, distance * towardsY), (way[^1].x, way[^1].y), (a, b) => Math.Abs(a.Item1 - b.Item1) + Math.Abs(a.Item2 - b.Item2) < 0.01f);
    }

    [Fact]
    public void AThingThatWaitsForATapGoesByItselfInTheEnd()
    {
        int taken = 0;
        var waiting = new DropParams(new Vec3(30, 20, 0)) { needClickToDropForCollect = true, onCollectHandler = () => taken++ };
        _ = new LarkmoorDropItem(new Drop3DIcon(0.3f), waiting, ObjectManager.getMetaByName("wheat")!, 1, true);
        var lying = game.World.world.getChild("drop")!.children;
        game.Settle(() => lying is [{ active: true }]);
        // Long enough to show that it waits: the handler hasn't been called and the thing still
        // lies there.
        game.Run(3);
        Assert.Equal((0, true), (taken, lying[0].active));
        Assert.InRange(lying[0].getPosition().y, 0.4f, 1); // it hops about, and never far up or into the ground
        // Nobody taps, yet by now the handler has run, and just once, and the thing is gone from
        // the map.
        game.Run(14);
        Assert.Equal((1, false), (taken, lying[0].active));
    }

    [Theory]
    [InlineData(10, 3)]
    [InlineData(1, 3)]
    [InlineData(1000, 5)]
    [InlineData(7, 0)]
    public void PiecesAddUp(int quantity, int parts)
    {
        var meta = new engine.core.gameobject.generates.ItemMeta { dropSplitParts = parts };
        // Repeated, so that a split that varies from call to call is tried more than once.
        for (int i = 0; i < 50; i++)
        {
            var pieces = DropManager.splitDrop(meta, quantity, new RewardItem(meta, quantity));
            Assert.Equal(quantity, pieces.Sum());
            // Zero parts still give one piece, so 7 stays 7. A quantity of 1 can't fill 3 parts,
            // as no piece may be empty, and comes as one piece too.
            Assert.InRange(pieces.Count, 1, Math.Max(parts, 1));
            Assert.All(pieces, piece => Assert.True(piece > 0));
        }
    }

    [Fact]
    public void WhatAMemberEarnsHisClanHasEarned()
    {
        game.Manager.unionManager!.loadState(new Told("""<user_union_data value='{"union_info":{"union_creator_id":"5","union_id":"1","total_score":100}}'/>"""));
        Reward("union_like", 3).applyReward(new Gift());
        // One reward of 3 has to raise both: the player's own score from 0 to 3 and the clan's
        // total from 100 to 103.
        Assert.Equal((3L, 103L), (game.Manager.userManager.player.unionScore, game.Manager.unionManager.playerUnion!.totalScore));
    }

    private sealed class ThrownOneWay(float quarterTurns) : Drop3DIcon(1)
    {
        /// <summary>
        /// Fixes the direction of the throw in quarter turns, so that the test knows where the
        /// goods must land.
        /// </summary>
        protected override float direction => quarterTurns;
    }

    /// <summary>
    /// Only carries the target, the rewards and the variables to the drop manager; it does nothing
    /// when processed.
    /// </summary>
    private sealed class Gift : GameAction
    {
        public override string name => "gift";
        public override void processLocal()
        {
        }
    }
}
