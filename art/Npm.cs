using System.ComponentModel;
using System.Diagnostics;

namespace larkmoor.art;

/// <summary>The pictures and fonts that others drew. They are fetched once, and again when package-lock.json names others.</summary>
public static class Npm
{
    /// <summary>A line to the other end of the world breaks now and then.</summary>
    const int MostTries = 3;

    static readonly string folder = Path.Combine(Folders.Build, "cache", "npm");

    /// <summary>Names exactly which files there are, so that what is made of them is made anew when it changes.</summary>
    public static readonly string Lock = File.ReadAllText(Path.Combine(Folders.Root, "art", "package-lock.json"));

    public static byte[] Read(string file) => File.ReadAllBytes(Path.Combine(folder, "node_modules", file));

    public static bool Has(string file) => File.Exists(Path.Combine(folder, "node_modules", file));

    public static IEnumerable<string> Files(string subfolder) => Directory.GetFiles(Path.Combine(folder, "node_modules", subfolder)).Select(file => Path.GetFileName(file));

    /// <summary>Fetches what is missing. Gives what went wrong, or nothing.</summary>
    public static string? Fetch() => Fetch(Path.Combine(Folders.Root, "art"), folder);

    /// <param name="source">The folder whose package.json and package-lock.json name the packages.</param>
    /// <param name="folder">Where "node_modules" will be.</param>
    public static string? Fetch(string source, string folder)
    {
        string wanted = File.ReadAllText(Path.Combine(source, "package-lock.json")), done = Path.Combine(folder, "done");
        if (File.Exists(done) && File.ReadAllText(done) == wanted) return null;

        Directory.CreateDirectory(folder);
        foreach (var file in new[] { "package.json", "package-lock.json" }) File.Copy(Path.Combine(source, file), Path.Combine(folder, file), true);
        var start = OperatingSystem.IsWindows() ? new ProcessStartInfo("cmd.exe", "/c npm") : new ProcessStartInfo("npm");
        start.Arguments += " ci --ignore-scripts --no-audit --no-fund --loglevel error";
        start.WorkingDirectory = folder;
        start.RedirectStandardOutput = start.RedirectStandardError = true;
        try
        {
            for (int tries = 1; ; tries++)
            {
                using var npm = Process.Start(start)!;
                var errors = npm.StandardError.ReadToEndAsync();
                npm.StandardOutput.ReadToEnd();
                npm.WaitForExit();
                if (npm.ExitCode == 0) break;
                if (tries == MostTries) return $"npm could not fetch what {source} needs: {errors.Result.Trim().ReplaceLineEndings(" ")}";
            }
        }
        catch (Win32Exception)
        {
            return "Icons, fonts and more come from npm packages: please install Node.js with npm (https://nodejs.org; on Debian and Ubuntu: sudo apt install npm), then build again.";
        }
        File.WriteAllText(done, wanted);
        return null;
    }
}
