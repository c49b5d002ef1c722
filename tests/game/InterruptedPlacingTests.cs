using engine.core.world;

namespace larkmoor.tests;

/// <summary>What an order that failed leaves behind on the map.</summary>
public sealed class InterruptedPlacingTests : IDisposable
{
    private readonly FarmGame farm = new();

    public InterruptedPlacingTests() => farm.GoHome();

    public void Dispose() => farm.Dispose();

    [Fact]
    public void WhatFellIsTakenBackAndWhatIsHeldStaysInTheHand()
    {
        ObjectBase fallen = Ghost(12), held = Ghost(20);
        var hand = farm.World.actionManager.dragDropManager;
        hand.startDrag(held, 0, true, false, false, true);
        farm.World.restoreUnfinishedMovedObjects();
        Assert.False(fallen.isInWorld);
        Assert.True(held.isInWorld);
        hand.stopDrag(false);
        farm.World.restoreUnfinishedMovedObjects();
        Assert.False(held.isInWorld);
        Assert.Empty(farm.World._ghostObjects.objects);
    }

    private ObjectBase Ghost(int x)
    {
        var ghost = ObjectManager.createNewObjectBase(ObjectManager.getMetaByName("bench")!.id);
        ghost.init(WorldObjectsManager.instance.getNextFreeId());
        ghost.setPosition(x, 20, 0);
        farm.World.addGhostObject(ghost);
        return ghost;
    }
}
