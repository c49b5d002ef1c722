/*
 * Command lines are read by Options against homes in a temporary folder, and the real program is
 * started as a host in a process of its own. The first test looks at which options are refused
 * together and whether the refusal names the culprit. The slow ones look at where the host keeps
 * its farm and what it says when it can't listen. All homes lie under _folder, which Dispose
 * deletes with everything in it.
 */
using System.Diagnostics;
using larkmoor.desktop;

namespace larkmoor.tests;

/// <summary>What can be typed together, and what would lose a farm.</summary>
public sealed class OptionsTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("larkmoor-options").FullName;

    public void Dispose() => Directory.Delete(_folder, true);

    /// <summary>"played" is a home where somebody plays, "tried" one where --farm began, and in "new" nobody has played.</summary>
    /// <param name="named">What the refusal speaks of; null when there is none.</param>
    [Theory]
    [InlineData("--farm 18 --open 8080", "--open")]
    [InlineData("--server 192.168.0.5 --farm 18", "--server")]
    [InlineData("--serve 0.0.0.0:8080 --farm 18", "--serve")]
    [InlineData("--was 192.168.0.5", "--was")]
    [InlineData("--was 192.168.0.5 --home played", "--was")]
    [InlineData("--server 192.168.0.5 --open 8080", "--open")]
    [InlineData("--server 192.168.0.5 --open 8080 --home played", "--open")]
    [InlineData("--farm 18 --home played", "played")]
    [InlineData("--home played --open 8080 --farm 18", "played")]
    [InlineData("--home ", "--home")]
    [InlineData("--farm 18", null)]
    [InlineData("--farm 12 --farm 18 --size 1600x900", null)]
    [InlineData("--farm 18 --home new", null)]
    [InlineData("--farm 18 --home tried", null)]
    [InlineData("--farm 18 --home new --open 8080", null)]
    [InlineData("--farm 18 --home tried --open 8080", null)]
    [InlineData("--farm 18 --home played --server 192.168.0.5", null)]
    [InlineData("--farm 18 --home played --serve 0.0.0.0:8080", null)]
    [InlineData("--server 192.168.0.5 --was 192.168.0.4", null)]
    [InlineData("--open 8080 --home played", null)]
    public void WhatWouldLoseAFarmIsRefused(string typed, string? named)
    {
        // An empty farms.db is enough to make a home count as played; the file "begun" beside it
        // is what sets "tried" apart.
        foreach (string home in (string[])["played", "tried"])
            File.WriteAllText(Path.Combine(Directory.CreateDirectory(Path.Combine(_folder, home, "server")).FullName, "farms.db"), "");
        File.WriteAllText(Path.Combine(_folder, "tried", "begun"), "");

        string? refusal = null;
        try
        {
            // The three words stand for folders under _folder, so they are turned into full paths
            // here. "--home " splits into the option and an empty word, which is the case of a
            // home without a name.
            var options = Options.Read([.. typed.Split(' ').Select(word => word is "played" or "tried" or "new" ? Path.Combine(_folder, word) : word)])!;
            // A passing home is removed at once, as it lies outside _folder and Dispose wouldn't
            // reach it. This Delete takes only an empty folder, so it also fails if reading the
            // options has put something there.
            if (options.IsPassing) Directory.Delete(options.Home);
        }
        catch (UserError error)
        {
            refusal = error.Message;
        }
        // Where a refusal is expected and none came, refusal is still null and Contains fails.
        if (named == null) Assert.Null(refusal);
        else Assert.Contains(named, refusal);
    }

    /// <summary>In the terminal of an editor that Ubuntu's store keeps in a place of its own.</summary>
    [Theory, Trait("speed", "slow")]
    [InlineData("snap/code/1/.local/share", false, ".local/share")]
    [InlineData("snap/code/1/.local/share", true, "snap/code/1/.local/share")]
    [InlineData("elsewhere", false, "elsewhere")]
    public void AllTerminalsHaveTheSameFarm(string data, bool hasPlayed, string found)
    {
        if (OperatingSystem.IsWindows()) return;
        if (hasPlayed) Directory.CreateDirectory(Path.Combine(_folder, data, "larkmoor"));
        // Port 0 lets the system choose a free one, so runs don't get in each other's way.
        using var host = Serve("127.0.0.1:0", data);
        // ReadLine waits until the host has printed its address; killing it earlier could come
        // before the folder is made.
        Assert.StartsWith("http", host.StandardOutput.ReadLine());
        host.Kill();
        host.WaitForExit();
        Assert.True(Directory.Exists(Path.Combine(_folder, found, "larkmoor", "server")));
    }

    [Fact, Trait("speed", "slow")]
    public void AHostReadsWhyNobodyCanCome()
    {
        const string another = "192.0.2.1:8080"; // no machine has it
        using var host = Serve(another, "data");
        // This returns only when the host closes its error stream, so the host has to give up by
        // itself for the test to go on.
        string said = host.StandardError.ReadToEnd();
        Assert.Contains(another, said);
        Assert.Contains("0.0.0.0:8080", said);
        // Three spaces and "at" begin the lines of a .NET stack trace; the reader should get a
        // sentence instead.
        Assert.DoesNotContain("   at ", said);
    }

    /// <summary>
    /// HOME and XDG_DATA_HOME both point into _folder, so the host works on these folders and not
    /// on the real ones of whoever runs the tests.
    /// </summary>
    private Process Serve(string address, string data) => Process.Start(new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "larkmoor.desktop.dll"), "--serve", address])
    {
        RedirectStandardOutput = true, RedirectStandardError = true, Environment = { ["HOME"] = _folder, ["XDG_DATA_HOME"] = Path.Combine(_folder, data) },
    })!;
}
