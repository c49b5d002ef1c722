using larkmoor.stage;

// More than that, and it isn't the company.
const int MostDisturbed = 8;

string? home = null;
int atOnce = 1;
var files = new Queue<string>();
for (int i = 0; i < args.Length; i++)
{
    if (args[i] == "--home" && i + 1 < args.Length) home = Path.GetFullPath(args[++i]);
    else if (args[i] == "--at-once" && i + 1 < args.Length) atOnce = int.Parse(args[++i]);
    else files.Enqueue(args[i]);
}
if (files.Count == 0 || files.Contains("--help"))
{
    Console.WriteLine("Usage: ./stage [--home FOLDER] [--at-once N] FILE...\n\nPlays scripts against the real program. Their lines:\n");
    foreach (var kind in LineKinds.All) Console.WriteLine($"  {kind.Pattern}");
    Console.WriteLine("  # comment");
    return files.Count == 0 ? 1 : 0;
}

var failed = new List<string>();
var players = Enumerable.Range(0, atOnce).Select(_ => new Thread(PlayAll)).ToList();
players.ForEach(player => player.Start());
players.ForEach(player => player.Join());
// Games that share a screen and its clipboard can disturb each other. What fails alone, too, has failed.
if (atOnce > 1)
{
    foreach (string file in failed.ToArray())
    {
        bool passes = failed.Count <= MostDisturbed && Play(file, Console.Out);
        if (passes) failed.Remove(file);
        Console.WriteLine($"{(passes ? "PASSED" : "FAILED")} {file}");
    }
}
return failed.Count == 0 ? 0 : 1;

void PlayAll()
{
    while (true)
    {
        string? file;
        lock (files)
            if (!files.TryDequeue(out file)) return;
        // Of several at once each is told whole, when it is over.
        var output = atOnce == 1 ? Console.Out : new StringWriter();
        bool passed = Play(file, output);
        lock (files)
        {
            if (!passed) failed.Add(file);
            Console.WriteLine($"{(atOnce == 1 ? "" : output)}{(passed ? "PASSED" : atOnce == 1 ? "FAILED" : "Once more, alone:")} {file}");
        }
    }
}

bool Play(string file, TextWriter output)
{
    try
    {
        var script = new Script(file);
        using var stage = new Stage(Path.Combine(AppContext.BaseDirectory, "../../../stage", Path.GetFileNameWithoutExtension(file)), home, output);
        if (stage.Play(script) is not { } end) return true;
        output.WriteLine($"{file}:{end.Line.Number}: {end.Miss}");
    }
    catch (Exception error)
    {
        output.WriteLine(error is FormatException or IOException or UnauthorizedAccessException ? error.Message : error.ToString());
    }
    return false;
}
