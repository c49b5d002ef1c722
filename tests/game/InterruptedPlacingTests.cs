/*
 * Tests things that lie on the map without being placed yet, as ghosts, and the one held in the
 * hand. Ghost makes such a thing on row 20, and the drag manager or a user action puts it in the
 * hand. The tests then check what is taken back, when the hand is emptied, what stands in front of
 * a held thing and where the pointer can grasp it. Picking is tested through an input provider
 * that sends camera rays into the world's root node, so the models must be loaded first.
 */
using engine.core.world;
using larkmoor.world.useractions;
using tamvik;
using tamvikwrapper.input;
using tamvikwrapper.world.camera;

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
        // Only the second ghost is put in the hand; this alone separates it from the fallen one.
        hand.startDrag(held, 0, true, false, false, true);
        farm.World.restoreUnfinishedMovedObjects();
        Assert.False(fallen.isInWorld);
        Assert.True(held.isInWorld);
        hand.stopDrag(false);
        // The same call now takes back the other ghost too, because the hand no longer holds it.
        farm.World.restoreUnfinishedMovedObjects();
        Assert.False(held.isInWorld);
        Assert.Empty(farm.World._ghostObjects.objects);
    }

    /// <summary>The last one still falls, and he has taken it out of the shed once more. What he has from the shop he goes on buying.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void WhatIsNoLongerInTheShedLeavesTheHand(int inShed, bool isFree)
    {
        var (bench, shed, hand) = (ObjectManager.getMetaByName("bench")!, farm.Manager.shedManager!, farm.World.actionManager);
        // With 0 the bench counts as coming from the shop, and the hand keeps it. With 1 the
        // receipt below takes the last one and empties the hand; with 2 one remains and the hand
        // stays full.
        if (inShed > 0) shed.addItemToShed(bench, inShed);
        hand.takeInHand(new LarkmoorUserActionBuyTool(), ObjectManager.getObjectBaseCacheById(bench.id)!);
        farm.Run(1);
        Assert.False(hand.isHandFree);
        shed.receiveItemFromShed(bench);
        farm.Run(1);
        Assert.Equal(isFree, hand.isHandFree);
    }

    /// <summary>Lifted, it looks over what will hide it.</summary>
    [Theory]
    [InlineData(38, 35, true)]
    [InlineData(40, 30, true)]
    [InlineData(42, 30, true)]
    [InlineData(39, 39, true)]
    [InlineData(36, 35, false)]
    [InlineData(44, 30, false)]
    public void WhatHidesThePlaceOfAHeldThingIsFound(int x, int y, bool isHidden)
    {
        farm.Answer("<field><mill_old id='50' x='40' y='30'/></field>");
        var mill = farm.World.objects.getById(50)!;
        farm.Settle(() => mill.loaded);
        var input = new TamvikUserInputProvider3D(new(new App()), MainCamera.instance.rayThrough, () => (Node)World3DLayers.root.rawData!);
        var held = Ghost(12);
        farm.Settle(() => held.loaded);
        // Moved from its first place to the case's tile before it is lifted. With the mill at 40,
        // 30, a thing at 38, 35 is hidden and one at 36, 35 is not.
        held.setPosition(x, y, 0);
        held.lift();
        Assert.Equal(isHidden, input.getObjectsBefore(held).Contains(mill));
    }

    /// <summary>Between thin posts, too, and at the edge of its tiles; beside them the hand moves the map.</summary>
    [Fact]
    public void AHeldThingIsTakenAnywhereOverItsPlace()
    {
        var arch = Ghost(30, "flower_arch");
        farm.Settle(() => arch.loaded);
        farm.World.actionManager.dragDropManager.startDrag(arch, 0, true, false, false, true);
        arch.setPosition(30, 20, 0);
        arch.lift();
        farm.Run(1);
        Assert.Equal(
            [arch, arch, arch, arch, null, null, null],
            new[] { (0f, 0f), (.5f, .5f), (1, 1), (0, 1), (1.3f, 1.3f), (1.3f, -.3f), (-.3f, -.3f) }.Select(at => Under(arch.x + arch.fieldWidth * at.Item1, arch.y + arch.fieldHeight * at.Item2)));

        ObjectBase? Under(float x, float y)
        {
            // The field's y is the world's z, with height 0. The point goes to a pixel and back
            // through the camera, and the ray ignores the coordinates it is handed, so no real
            // pointer is needed.
            var pixel = MainCamera.instance.toScreen(new(x, 0, y));
            var input = new TamvikUserInputProvider3D(new(new App()), (_, _) => MainCamera.instance.rayThrough(pixel.X, pixel.Y), () => (Node)World3DLayers.root.rawData!);
            return input.getObjectUnderMousePointer(farm.World, true, [arch]);
        }
    }

    private ObjectBase Ghost(int x, string name = "bench")
    {
        var ghost = ObjectManager.createNewObjectBase(ObjectManager.getMetaByName(name)!.id);
        // It needs an id of its own and a position before it joins the world's ghosts.
        ghost.init(WorldObjectsManager.instance.getNextFreeId());
        ghost.setPosition(x, 20, 0);
        farm.World.addGhostObject(ghost);
        return ghost;
    }
}
