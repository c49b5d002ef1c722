using System.Globalization;
using larkmoor.desktop;
using larkmoor.server;
using larkmoor.stage;

// More than that, and it isn't the company.
const int MostDisturbed = 8;

FarmStore.OutlivesTheMachine = false;
Environment.SetEnvironmentVariable("TZ", "UTC"); // a script's morning is one everywhere
string? home = null;
int atOnce = 1;
bool quick = false;
var files = new Queue<string>();
for (int i = 0; i < args.Length; i++)
{
    if (args[i] == "--home" && i + 1 < args.Length) home = Path.GetFullPath(args[++i]);
    else if (args[i] == "--at-once" && i + 1 < args.Length) atOnce = Math.Max(1, int.Parse(args[++i]));
    else if (args[i] == "--quick") quick = true;
    else if (args[i] == "--program" && i + 1 < args.Length) GameProgram.Given = Path.GetFullPath(args[++i]);
    else if (args[i] == "--account" && i + 1 < args.Length) GameProgram.Account = Path.GetFullPath(args[++i]);
    else if (args[i] == "--heard" && i + 1 < args.Length) Record(Path.GetFullPath(args[++i]));
    else files.Enqueue(args[i]);
}
if (files.Count == 0 || files.Contains("--help"))
{
    Console.WriteLine("""
        Usage: ./stage [options] FILE...

          --home FOLDER   where the player's data is kept
          --at-once N     plays so many scripts at the same time
          --program FILE  plays against this program instead of the one that was built here, such as one of ./release; Wine runs the one for Windows
          --account FOLDER  tells that program no home: it finds its own among these files of somebody's, from wherever it is started
          --heard FILE    keeps what a player would hear, for "larkmoor.art.dll listen FILE"
          --quick         only to see what fails: draws each script's first picture, and a program that has played goes on with the next script

        Plays scripts against the real program. Their lines:

        """);
    foreach (var kind in LineKinds.All) Console.WriteLine($"  {kind.Pattern}");
    Console.WriteLine($"  {Script.Include}");
    Console.WriteLine("  # comment");
    return files.Count == 0 ? 1 : 0;
}

using var wine = GameProgram.Wine = Wine.Runs(GameProgram.Given) ? new() : null;
using var programs = new Programs();
var failed = new List<Failure>();
var players = Enumerable.Range(0, atOnce).Select(_ => new Thread(PlayAll)).ToList();
players.ForEach(player => player.Start());
players.ForEach(player => player.Join());
// Games that share a screen and its clipboard can disturb each other, and so can one with what it left behind in its program.
// What fails alone and in a program of its own, too, has failed.
foreach (var first in failed.Where(first => first.DeservesAnother).ToArray())
{
    var still = failed.Count > MostDisturbed ? first : Play(first.File, Console.Out, null, "-again"); // what the first try left tells why it failed
    if (still == null) failed.Remove(first);
    Console.WriteLine(still != null ? $"FAILED {still.Why}" : first.WasShared ? $"PASSED {first.File}, but only in a program of its own" : $"PASSED {first.File}");
}
return failed.Count == 0 ? 0 : 1;

// The system's sound library can write into a file what it would play, at the pace at which a script lives.
static void Record(string file)
{
    File.Delete(file);
    string pace = (1 / StageDriver.Pace).ToString(CultureInfo.InvariantCulture);
    foreach (var (name, value) in new[] { ("DRIVER", "disk"), ("DISK_OUTPUT_FILE", file), ("DISK_TIMESCALE", pace) }) Environment.SetEnvironmentVariable("SDL_AUDIO_" + name, value);
}

void PlayAll()
{
    while (true)
    {
        string? file;
        lock (files)
            if (!files.TryDequeue(out file)) return;
        // Of several at once each is told whole, when it is over.
        var output = atOnce == 1 ? Console.Out : new StringWriter();
        var miss = Play(file, output, quick ? programs : null);
        lock (files)
        {
            if (miss != null) failed.Add(miss);
            string end = miss == null ? $"PASSED {file}"
                : !miss.DeservesAnother ? $"FAILED {miss.Why}"
                : $"Once more, alone{(miss.WasShared ? " and in a program of its own" : "")}: {miss.Why}";
            Console.WriteLine($"{(atOnce == 1 ? "" : output)}{end}");
        }
    }
}

// Null when every line held.
Failure? Play(string file, TextWriter output, Programs? shared, string ending = "")
{
    Stage? stage = null;
    try
    {
        var script = new Script(file);
        using (stage = new(Path.Combine(AppContext.BaseDirectory, "../../../stage", Path.GetFileNameWithoutExtension(file) + ending), home, output, shared) { IsUnseen = quick })
            return stage.Play(script) is { } end ? Failed($"{end.Line.Place}: {end.Miss}") : null;
    }
    catch (FormatException error)
    {
        return Failed(error.Message);
    }
    catch (Exception error)
    {
        return Failed($"{file}: {(error is IOException or UnauthorizedAccessException ? error.Message : error.ToString())}");
    }

    Failure Failed(string why) => new(file, why, stage is { WasShared: true }, atOnce > 1 || stage is { WasShared: true });
}

/// <param name="Why">The file, the line and what went wrong in it.</param>
/// <param name="WasShared">A program played that had played for other scripts.</param>
/// <param name="DeservesAnother">It may have been the fault of others.</param>
sealed record Failure(string File, string Why, bool WasShared, bool DeservesAnother);
