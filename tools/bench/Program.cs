/*
 * Takes the measurements chosen on the command line and prints one line for each, with name,
 * number and unit. The measures stand in groups. If the choice touches several groups, this
 * process measures nothing itself but starts the same program once for each group, one after the
 * other, with the chosen names as arguments. If it touches one group, the measures are taken here,
 * and share scenes that are made on first use and disposed of at the end.
 */
using System.Diagnostics;
using System.Globalization;
using larkmoor.bench;
using tamvik;
using tamvikwrapper.network;

OutwardProxy.settle();
EngineLog.Least = LogType.Error; // the measurements stand alone on the screen
// Lazy, so that a scene is made only when a chosen measure asks for its value, and then serves the
// others of its group too.
var scene = new Lazy<FrameScene>();
var farm = new Lazy<FarmMeasures>();
var many = new Lazy<ManyFarms>();
// Both numbers come from a single run with 5000.
var atEase = new Lazy<(double Ms, double Megabytes)>(static () => ManyFarms.AtEase(5000));
var talkers = new Lazy<ManyTalkers>();
var puzzles = new Lazy<PuzzleMeasure>();
var trip = new Lazy<TripMeasure>();
// What stands together is measured by one program. Others start anew, as a game leaves much behind that the next one would stumble over.
Measure[][] all =
[
    [
        new("start_ms", "ms", StartMeasure.StartMs),
    ],
    [
        new("frame_ratio", "", () => scene.Value.FrameRatio()),
        new("frame_ms", "ms", () => scene.Value.FrameTime()),
        new("idle_bytes_per_frame", "bytes", () => scene.Value.IdleBytes()),
        new("models_2000_ratio", "", () => scene.Value.ManyModelsRatio()),
        new("text_1000_ms", "ms", () => scene.Value.NewTexts()),
        new("memory_mb", "MB", () => scene.Value.Memory),
    ],
    [
        new("farm_400_frame_ms", "ms", () => farm.Value.Small.FrameMs),
        new("farm_5000_frame_ms", "ms", () => farm.Value.Large.FrameMs),
        new("farm_ratio", "", () => Math.Max(farm.Value.Small.Ratio, farm.Value.Large.Ratio)),
        new("swipe_frame_ratio", "", () => farm.Value.SwipeRatio),
        new("spread_frame_ratio", "", () => farm.Value.SpreadFrameRatio),
        new("window_first_frames", "", () => farm.Value.WindowFirstFrames),
        new("bubbles_400_ms", "ms", () => farm.Value.BubblesMs),
        new("quest_check_us", "us", () => farm.Value.QuestCheckUs),
        new("shop_open_ms", "ms", () => farm.Value.Shop.OpenMs),
        new("shop_scroll_frame_ratio", "", () => farm.Value.Shop.ScrollRatio),
        new("farm_400_load_ms", "ms", () => farm.Value.Small.LoadMs),
        new("farm_5000_load_ms", "ms", () => farm.Value.Large.LoadMs),
        new("farm_400_memory_mb", "MB", () => farm.Value.Small.MemoryMb),
        new("farm_5000_memory_mb", "MB", () => farm.Value.Large.MemoryMb),
    ],
    [
        new("trip_ms", "ms", () => trip.Value.TripMs),
        new("island_ratio", "", () => trip.Value.IslandRatio),
        new("park_ratio", "", () => trip.Value.ParkRatio),
    ],
    [
        new("pairs_frame_ratio", "", () => puzzles.Value.PairsRatio()),
        new("soap_frame_ratio", "", () => puzzles.Value.BubblesRatio()),
    ],
    [
        new("walkers_60_ratio", "", () => { using var walkers = new WalkersMeasure(); return walkers.Ratio; }),
    ],
    [
        new("server_1000_farms_per_s", "", () => many.Value.PerSecond),
        new("server_1000_farms_per_core_s", "", () => many.Value.PerCoreSecond),
        new("server_p99_ms", "ms", () => many.Value.QuietMs),
    ],
    [
        new("server_5000_players_ms", "ms", () => atEase.Value.Ms),
        new("server_player_mb", "MB", () => atEase.Value.Megabytes),
    ],
    [
        new("chat_1000_ms", "ms", () => talkers.Value.WayMs),
        new("chat_1000_save_ms", "ms", () => talkers.Value.SaveMs),
    ],
    [
        new("display_5000_ratio", "", DisplayMeasures.Display5000Ratio),
        new("list_10000_ratio", "", DisplayMeasures.List10000Ratio),
        new("tweens_10000_us", "us", ValueMeasures.Tweens10000Us),
        new("config_load_ms", "ms", ContentMeasures.ConfigLoadMs),
        new("resource_1000_ms", "ms", ContentMeasures.Resource1000Ms),
        new("xml_state_ms", "ms", ValueMeasures.XmlStateMs),
        new("price_us", "us", ServerMeasures.PriceUs),
        new("top_10000_ms", "ms", ServerMeasures.Top10000Ms),
        new("batch_100_ms", "ms", ServerMeasures.Batch100Ms),
        new("server_commands_per_s", "", ServerMeasures.CommandsPerSecond),
    ],
];
// A name on the command line measures only what begins with it.
var chosen = all.Select(group => group.Where(measure => args.Length == 0 || args.Any(measure.Name.StartsWith)).ToArray()).Where(group => group.Length > 0).ToArray();
// "farm" chooses from one group and is measured here; "server" chooses from three, and so starts
// three programs.
if (chosen.Length > 1)
{
    int failed = 0;
    foreach (var group in chosen)
    {
        // The child chooses by beginnings again, so no measure's name may begin with a name from
        // another group: the child would then find two groups as well and start children without
        // end. Its output isn't redirected and appears on the same console.
        using var program = Process.Start("dotnet", [typeof(Measure).Assembly.Location, .. group.Select(measure => measure.Name)]);
        // Groups running side by side would slow each other and spoil the numbers.
        program.WaitForExit();
        // A group that fails is counted, and the next ones are still measured.
        if (program.ExitCode != 0) failed++;
    }
    // The exit code is the number of failed groups, 0 if none failed.
    return failed;
}
// Take does the work here, so a line appears as soon as its number is known. A ratio of 1.23456 is
// written as "frame_ratio 1.235", with a point in any language of the system; TrimEnd removes the
// blank that an empty unit leaves.
foreach (var measure in chosen.SelectMany(group => group))
    Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{measure.Name} {measure.Take():0.###} {measure.Unit}").TrimEnd());
// Asking for Value without this check would build a whole scene only to dispose of it.
if (scene.IsValueCreated) scene.Value.Dispose();
if (farm.IsValueCreated) farm.Value.Dispose();
if (puzzles.IsValueCreated) puzzles.Value.Dispose();
if (trip.IsValueCreated) trip.Value.Dispose();
return 0;
