using System.Globalization;
using larkmoor.bench;

// A name on the command line measures only what begins with it.
var scene = new Lazy<FrameScene>();
Measure[] all =
[
    new("frame_ratio", "", () => scene.Value.FrameRatio()),
    new("frame_ms", "ms", () => scene.Value.FrameTime()),
    new("idle_bytes_per_frame", "bytes", () => scene.Value.IdleBytes()),
    new("models_2000_ratio", "", () => scene.Value.ManyModelsRatio()),
    new("text_1000_ms", "ms", () => scene.Value.NewTexts()),
    new("memory_mb", "MB", () => scene.Value.Memory),
];
foreach (var measure in all.Where(measure => args.Length == 0 || args.Any(measure.Name.StartsWith)))
    Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{measure.Name} {measure.Take():0.###} {measure.Unit}").TrimEnd());
if (scene.IsValueCreated) scene.Value.Dispose();
