using larkmoor.stage;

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

int failed = 0;
var players = Enumerable.Range(0, atOnce).Select(_ => new Thread(PlayAll)).ToList();
players.ForEach(player => player.Start());
players.ForEach(player => player.Join());
return failed == 0 ? 0 : 1;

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
        if (!passed) Interlocked.Increment(ref failed);
        lock (files) Console.WriteLine($"{(atOnce == 1 ? "" : output)}{(passed ? "PASSED" : "FAILED")} {file}");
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
