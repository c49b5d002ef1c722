/*
 * Measures what the bubbles over hungry animals add to a frame. Milliseconds fills the world with
 * animals, turns the camera to them and moves the farm until all bubbles are up. It then times the
 * same drag with and without an extra update of the bubbles' positions, and takes the median of
 * the differences.
 */
using engine.core;
using engine.core.gameobject.core;
using engine.core.gameobject.display;
using engine.core.ui;
using engine.core.utils;
using engine.core.world;

namespace larkmoor.bench;

/// <summary>Four hundred hungry animals, and the map is dragged.</summary>
/// <param name="move">Moves the farm by one frame.</param>
public sealed class BubbleMeasure(Action move)
{
    const int Animals = 400, InARow = 20, Frames = 12, Runs = 40;

    /// <summary>What a frame costs more because their bubbles go along.</summary>
    public double Milliseconds()
    {
        var world = GameContext.world;
        var camera = world.controller.camera;
        for (int i = 0; i < Animals; i++)
        {
            var animal = ObjectManager.createNewObjectBase(ObjectManager.getMetaByName(i % 2 == 0 ? "cow" : "chicken")!.id);
            animal.init(WorldObjectsManager.instance.getNextFreeId());
            // Twenty in a row, two apart: number 21 stands at 22, 12, and the last, 399, at 58,
            // 48. The camera below looks at about the middle of this square.
            animal.setPosition(20 + i % InARow * 2, 10 + i / InARow * 2, 0);
            world.registerObject(animal);
            animal.setState(0);
        }
        camera.centerCameraOnPos(camera.worldToScreenPoint(new Vec3(40, 0, 30)), 0, helpZoomIndex: 4);
        while (UIContext.staticsTooltips.children.Count(bubble => bubble.active) < Animals) move();
        return Measure.Median(Runs, () => Drag(GameObjectUI.updateUIItemsPositions) - Drag(static () => { }));
    }

    /// <summary>
    /// Gives the time of one frame, averaged over twelve. The empty action runs through the same
    /// loop, so subtracting it takes out the loop and the move.
    /// </summary>
    double Drag(Action bubbles) => Measure.Milliseconds(() =>
    {
        for (int i = 0; i < Frames; i++)
        {
            bubbles();
            move();
        }
    }) / Frames;
}
