using larkmoor.server;
using larkmoor.stage;

// More than that, and it isn't the company.
const int MostDisturbed = 8;

FarmStore.OutlivesTheMachine = false;
Environment.SetEnvironmentVariable("TZ", "UTC"); // a script's morning is one everywhere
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

var failed = new List<(string File, string Why)>();
var players = Enumerable.Range(0, atOnce).Select(_ => new Thread(PlayAll)).ToList();
players.ForEach(player => player.Start());
players.ForEach(player => player.Join());
// Games that share a screen and its clipboard can disturb each other. What fails alone, too, has failed.
if (atOnce > 1)
{
    foreach (var (file, why) in failed.ToArray())
    {
        string? still = failed.Count > MostDisturbed ? why : Play(file, Console.Out);
        if (still == null) failed.Remove((file, why));
        Console.WriteLine(still == null ? $"PASSED {file}" : $"FAILED {still}");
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
        string? miss = Play(file, output);
        lock (files)
        {
            if (miss != null) failed.Add((file, miss));
            Console.WriteLine($"{(atOnce == 1 ? "" : output)}{(miss == null ? $"PASSED {file}" : $"{(atOnce == 1 ? "FAILED" : "Once more, alone:")} {miss}")}");
        }
    }
}

// Null when every line held, otherwise the file and what went wrong in it.
string? Play(string file, TextWriter output)
{
    try
    {
        var script = new Script(file);
        using var stage = new Stage(Path.Combine(AppContext.BaseDirectory, "../../../stage", Path.GetFileNameWithoutExtension(file)), home, output);
        return stage.Play(script) is { } end ? $"{file}:{end.Line.Number}: {end.Miss}" : null;
    }
    catch (FormatException error)
    {
        return error.Message;
    }
    catch (Exception error)
    {
        return $"{file}: {(error is IOException or UnauthorizedAccessException ? error.Message : error.ToString())}";
    }
}
