/*
 * Takes the figures of the running game on a small farm and a large one. The constructor does all
 * the work, and its order matters, because the measures share one program and one world: the farm
 * on show is whatever was laid last. Take fills the figures of the current farm at several heights
 * of the camera. Lay replaces the farm by building an answer in XML and loading it as the game's
 * state.
 */
using System.Text;
using engine.core;
using engine.core.actionProcessor.actions.bases;
using engine.core.gameobject.core;
using engine.core.managers.location;
using engine.core.rules;
using engine.core.utils;
using engine.core.xml;
using larkmoor.desktop;
using larkmoor.managers.location;
using tamvik;

namespace larkmoor.bench;

/// <summary>The real program on its real farm, and on one of twelve times the size.</summary>
public sealed class FarmMeasures : MeasuredFarm
{
    const int Few = 600, Many = 5000, Wide = 300, Frames = 40, Measuring = 90;

    /// <summary>Steps of the zoom: near, as one usually looks, and far.</summary>
    static readonly int[] heights = [1, 2, 4];

    public FarmMeasures()
    {
        Small.LoadMs = LoadMs;
        WindowFirstFrames = WindowsMeasure.FirstFrames(App);
        Take(Small);
        // The time covers building the text in Lay as well as loading it, up to the moment when
        // the farm is there.
        Large.LoadMs = Measure.Milliseconds(() =>
        {
            Lay(Many);
            Until(() => Farm.HasFarm);
        });
        Take(Large);
        // These two still run on the large farm; the small one is laid again only after them.
        SpreadFrameRatio = new SpreadMeasure(WholeFrame).Ratio();
        QuestCheckUs = QuestMeasure.CheckUs();
        Lay(Few); // what these leave to do would slow down the frames after them
        Until(() => Farm.HasFarm);
        Shop = new(App);
        Shop.Take();
        SwipeRatio = new SwipeMeasure(WholeFrame, Point).Ratio();
        BubblesMs = new BubbleMeasure(() => Farm.Move(1 / 60f)).Milliseconds();
    }

    public Figures Small { get; } = new();
    public Figures Large { get; } = new();
    public double QuestCheckUs { get; }
    public double SwipeRatio { get; }
    public double SpreadFrameRatio { get; }
    public double WindowFirstFrames { get; }
    public double BubblesMs { get; }
    public ShopMeasure Shop { get; }

    /// <summary>Of one farm, the worst of all heights.</summary>
    public sealed class Figures
    {
        public double LoadMs, MemoryMb, FrameMs, Ratio;
    }

    /// <summary>
    /// Measures whatever farm is loaded now, so it has to run before the next Lay. The slowest
    /// height wins through Math.Max, for which the figures start at zero.
    /// </summary>
    void Take(Figures figures)
    {
        var camera = GameContext.world.controller.camera;
        foreach (int height in heights)
        {
            camera.centerCameraOnPos(camera.worldToScreenPoint(new Vec3(28, 0, 20)), 0, helpZoomIndex: height);
            // Thirty frames go by untimed, so that the move of the camera is not part of the
            // figures.
            for (int i = 0; i < 30; i++) App.Step();
            figures.FrameMs = Math.Max(figures.FrameMs, Measure.Median(Frames, () => Measure.Milliseconds(WholeFrame)));
            // One step is recorded and then replayed as bare draws for comparison. Record must be
            // null again before the ratio is taken, or the measured frames would go on recording.
            App.Graphics.Record = [];
            App.Step();
            var straight = new StraightFrame(App.Graphics, App.Graphics.Record);
            App.Graphics.Record = null;
            figures.Ratio = Math.Max(figures.Ratio, Measure.Ratio(Frames, WholeFrame, () =>
            {
                straight.Draw();
                App.Graphics.Gl!.Finish();
            }));
        }
        GC.Collect();
        // This is the memory of the whole process, so the figure for the large farm also holds
        // what earlier measures have left in it.
        figures.MemoryMb = Environment.WorkingSet / 1024.0 / 1024;
    }

    /// <summary>
    /// The move of the pointer is only queued by Add; the step after it lets the program run a
    /// frame with it.
    /// </summary>
    void Point(int x, int y)
    {
        App.Input.Add(new(InputKind.PointerMove) { Position = new(x, y) });
        App.Step();
    }

    /// <summary>The starting farm over and over on a larger map, so that it lies as close everywhere.</summary>
    static void Lay(int count)
    {
        GameLocations.LOCATIONS.Add(new LarkmoorLocation(Measuring, "home", Wide, Wide, [], [new("everywhere", 0, 0, Wide, Wide)], []));
        // The answer names the location that was just added by its number, so that the field is
        // loaded onto the wide map.
        var field = new StringBuilder($"<answer><location_data value='{{\"cla\":{Measuring}}}'/><field>");
        var plan = StartingFarm.objects(GameContext.dynamicConfig.gameSettings["new_farm"]["map"]).ToArray();
        var land = HomeLand.farm;
        for (int id = 0; id < count; id++)
        {
            // Copies fill a row from the left and then start the next. Were the land 50 wide, six
            // would fit into 300, and copy 7 would lie one width to the right and one height down.
            // The numbers of the objects start at 1 and run on across the copies, so that none
            // occurs twice.
            int copy = id / plan.Length, columns = Wide / land.width;
            field.Append(StartingFarm.element(plan[id % plan.Length], id + 1, ObjectManager.getMetaByName, copy % columns * land.width, copy / columns * land.height));
        }
        var answer = new Answer { xml = XmlDocument.fromText(field.Append("</field></answer>").ToString()) };
        // The old objects go first, and the location is loaded before the world.
        GameContext.world.destroyObjects();
        GameContext.gameManager.locationManager.loadState(answer);
        GameContext.world.loadState(answer);
        GameContext.world.map.updateWorldFog();
        GameContext.world.map.addFogSpawnPoint(new(0, 0)); // nothing of it lies under fog
        GameContext.world.map.updateWorldFog();
    }
}

/// <summary>A command that does nothing of its own.</summary>
sealed class Answer : GameAction
{
    public override string name => "answer";

    /// <summary>
    /// Empty because this action only carries its XML to the two loadState calls.
    /// </summary>
    public override void processLocal()
    {
    }
}
