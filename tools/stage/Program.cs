using larkmoor.stage;

string? home = null;
var files = new List<string>();
for (int i = 0; i < args.Length; i++)
{
    if (args[i] == "--home" && i + 1 < args.Length) home = Path.GetFullPath(args[++i]);
    else files.Add(args[i]);
}
if (files.Count == 0 || files.Contains("--help"))
{
    Console.WriteLine("Usage: ./stage [--home FOLDER] FILE...\n\nPlays scripts against the real program. Their lines:\n");
    foreach (var kind in LineKinds.All) Console.WriteLine($"  {kind.Pattern}");
    Console.WriteLine("  # comment");
    return files.Count == 0 ? 1 : 0;
}

foreach (string file in files)
{
    try
    {
        var script = new Script(file);
        Console.WriteLine(file);
        using var stage = new Stage(Path.Combine(AppContext.BaseDirectory, "../../../stage", Path.GetFileNameWithoutExtension(file)), home);
        if (stage.Play(script) is not { } end) continue;
        Console.WriteLine($"{file}:{end.Line.Number}: {end.Miss}");
        return 1;
    }
    catch (Exception error) when (error is FormatException or IOException or UnauthorizedAccessException)
    {
        Console.WriteLine(error.Message);
        return 1;
    }
}
return 0;
