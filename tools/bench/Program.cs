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
    new("tweens_10000_us", "us", ValueMeasures.Tweens10000Us),
    new("config_load_ms", "ms", ContentMeasures.ConfigLoadMs),
    new("resource_1000_ms", "ms", ContentMeasures.Resource1000Ms),
    new("xml_state_ms", "ms", ValueMeasures.XmlStateMs),
    new("price_us", "us", ServerMeasures.PriceUs),
    new("batch_100_ms", "ms", ServerMeasures.Batch100Ms),
    new("server_commands_per_s", "", ServerMeasures.CommandsPerSecond),
    new("memory_mb", "MB", () => scene.Value.Memory),
];
foreach (var measure in all.Where(measure => args.Length == 0 || args.Any(measure.Name.StartsWith)))
    Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{measure.Name} {measure.Take():0.###} {measure.Unit}").TrimEnd());
if (scene.IsValueCreated) scene.Value.Dispose();
