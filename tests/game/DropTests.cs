using engine.core;
using engine.core.actionProcessor.actions.bases;
using engine.core.gameobject.core;
using engine.core.managers.drop;
using engine.core.rewardmanager;
using engine.core.utils;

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
        Assert.Equal((2L, 3L, 0L), (Drops.getCurrentDropCount("wheat"), Drops.getCurrentDropCount("exp"), Drops.getCurrentDropCount("coins")));
        game.Settle(() => !Drops.dropInProgress);
        Assert.Equal(0, Drops.getCurrentDropCount("exp"));
    }

    [Fact]
    public void WhatHasNoPictureKeepsNobodyWaiting()
    {
        var meta = ObjectManager.getMetaByName("wheat")!;
        string? icon = meta.iconName;
        meta.iconName = "nowhere/nothing.png";
        try
        {
            Give(null, Reward("wheat", 1));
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
        for (int i = 0; i < 30; i++)
            Give(cow, Reward("wheat", 1));
        game.Run(2);
        game.Settle(() => Drops.getCurrentDropCount("wheat") <= 16);
        Drops.removeAllDrop();
        Assert.False(Drops.dropInProgress);
        game.Run(1);
    }

    [Theory]
    [InlineData(10, 3)]
    [InlineData(1, 3)]
    [InlineData(1000, 5)]
    [InlineData(7, 0)]
    public void PiecesAddUp(int quantity, int parts)
    {
        var meta = new engine.core.gameobject.generates.ItemMeta { dropSplitParts = parts };
        for (int i = 0; i < 50; i++)
        {
            var pieces = DropManager.splitDrop(meta, quantity, new RewardItem(meta, quantity));
            Assert.Equal(quantity, pieces.Sum());
            Assert.InRange(pieces.Count, 1, Math.Max(parts, 1));
            Assert.All(pieces, piece => Assert.True(piece > 0));
        }
    }

    private sealed class Gift : GameAction
    {
        public override string name => "gift";
        public override void processLocal()
        {
        }
    }
}
