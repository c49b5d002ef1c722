using engine.core;
using engine.core.gameobject.core;
using engine.core.utils;
using larkmoor.gameobjects.objects;
using larkmoor.world.useractions;

namespace larkmoor.bench;

/// <summary>One finger goes over fifty ripe beds, and nothing may stutter.</summary>
/// <param name="frame">Moves and draws the farm once.</param>
/// <param name="point">Brings the pointer to a place on the screen.</param>
public sealed class SwipeMeasure(Action frame, Action<int, int> point)
{
    const int Beds = 50, Flight = 90, Usual = 40, Runs = 5;

    /// <summary>
    /// The worst frame from the first bed until the goods have landed ÷ the usual one. What comes again in every run is the
    /// game's own doing; what comes once is the machine's.
    /// </summary>
    public double Ratio()
    {
        GameContext.gameManager.userManager.player.level = 99; // no new level comes between
        var camera = GameContext.world.controller.camera;
        var beds = GameContext.world.objects.objects.Values.OfType<GardenBedBase>().Take(Beds).ToArray();
        camera.centerCameraOnPos(camera.worldToScreenPoint(new Vec3(beds[Beds / 2].x, 0, beds[Beds / 2].y)), 0, helpZoomIndex: 2);
        double[][] runs = [.. Enumerable.Range(0, Runs).Select(_ => Swipe(beds))];
        return Enumerable.Range(0, Beds + Flight).Max(i => runs.Min(run => run[i]));
    }

    /// <summary>All its frames, each measured by the usual one.</summary>
    double[] Swipe(GardenBedBase[] beds)
    {
        foreach (var bed in beds)
        {
            bed.extraIntData = ObjectManager.getMetaByName("wheat")!.id;
            bed.timerForNextTick!.reset();
            bed.setState(GardenBedBase.STATE_COMPLETED);
        }
        for (int i = 0; i < Flight; i++) frame();
        double usual = Measure.Median(Usual, () => Measure.Milliseconds(frame));
        var frames = new List<double>();
        var hand = LarkmoorWorldUserActionManager.instance;
        point(600, 300);
        hand.setMultiToolForClickedObject(beds[0], "sickle", bed => bed.executeSmartAction());
        point(640, 20); // into the sky, where it meets nothing by itself
        foreach (var bed in beds)
        {
            frames.Add(Measure.Milliseconds(() =>
            {
                hand.currentAction!.onObjectOver(bed);
                frame();
            }) / usual);
        }
        hand.currentAction!.onMouseUp();
        for (int i = 0; i < Flight; i++) frames.Add(Measure.Milliseconds(frame) / usual);
        if (!beds.All(bed => bed.isWait)) throw new InvalidOperationException("The finger has missed a bed.");
        return [.. frames];
    }
}
