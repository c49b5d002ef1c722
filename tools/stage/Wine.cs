using System.Diagnostics;

namespace larkmoor.stage;

/// <summary>A Windows of its own for the program that Windows players get, on a machine that has another system. Nothing of it stays.</summary>
sealed class Wine : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("larkmoor-wine").FullName;

    public Wine() => Run("wineboot", "--init"); // takes a while, and a script's program mustn't

    public static bool Runs(string? program) => !OperatingSystem.IsWindows() && Path.GetExtension(program) == ".exe";

    public void Settle(ProcessStartInfo start)
    {
        start.Environment["WINEPREFIX"] = folder;
        start.Environment["WINEDEBUG"] = "-all";
        start.Environment["DOTNET_ReadyToRun"] = "0"; // Wine 8 can't load code that was compiled ahead from within a single file
    }

    public void Dispose()
    {
        Run("wineserver", "--kill");
        Run("wineserver", "--wait");
        Directory.Delete(folder, recursive: true);
    }

    void Run(string program, string wish)
    {
        var start = new ProcessStartInfo(program, [wish]);
        Settle(start);
        using var process = Process.Start(start)!;
        process.WaitForExit();
    }
}
