using System.Diagnostics;
using larkmoor.stage;

namespace larkmoor.tests;

/// <summary>The program as players start it, in a folder where nobody has played yet.</summary>
public sealed class StartedTwiceTests
{
    private const string HasFarm = "hiding splash", IsTold = "another server has them open";

    /// <summary>
    /// He has clicked twice. One window has his farm, and the other one tells him so, also where the farm lies on somebody else's server. When
    /// the terminal is closed, both end in good order.
    /// </summary>
    [Theory, Trait("speed", "slow")]
    [InlineData(false)]
    [InlineData(true)]
    public void OfTwoGamesAtOnceOneHasTheFarm(bool isGuest)
    {
        string folder = Directory.CreateTempSubdirectory("larkmoor-starts").FullName;
        using var friend = isGuest ? new StageServer(Path.Combine(folder, "friend")) : null;
        string[] options = friend == null ? [] : ["--server", $"{friend.Address}"];
        var said = new string?[2];
        Process[] games = [.. said.Select(_ => Start(Path.Combine(folder, "home"), options))];
        try
        {
            for (int i = 0; i < games.Length; i++) Listen(games[i], i);
            Patience.Until(() => said.All(word => word != null) || games.Any(game => game.HasExited), static () => { });
            Assert.Equal([IsTold, HasFarm], said.Order());
            if (OperatingSystem.IsWindows()) return;
            foreach (var game in games)
            {
                using var closing = Process.Start("kill", ["-HUP", $"{game.Id}"]);
                Assert.True(game.WaitForExit(TimeSpan.FromMinutes(2)), "it goes on without its terminal");
            }
            Assert.All(games, game => Assert.Equal(0, game.ExitCode));
        }
        finally
        {
            foreach (var game in games)
            {
                game.Kill();
                game.WaitForExit();
                game.Dispose();
            }
            Directory.Delete(folder, true);
        }

        void Listen(Process game, int i)
        {
            game.OutputDataReceived += Hear;
            game.ErrorDataReceived += Hear;
            game.BeginOutputReadLine();
            game.BeginErrorReadLine();

            // Both streams may speak at once: only what was found is written, or one could take away what the other has said.
            void Hear(object sender, DataReceivedEventArgs line)
            {
                if (new[] { HasFarm, IsTold }.FirstOrDefault(words => line.Data?.Contains(words) == true) is { } heard) said[i] ??= heard;
            }
        }
    }

    private static Process Start(string home, string[] options)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "larkmoor.desktop.dll");
        // These tests may run under "nohup", and then it would outlive its terminal, too.
        string[] hearsOfTerminal = OperatingSystem.IsLinux() ? ["env", "--default-signal=HUP"] : [];
        string[] line = [.. hearsOfTerminal, "dotnet", program, "--home", home, "--size", "320x240", "--log", .. options];
        var start = new ProcessStartInfo(line[0], line[1..]) { RedirectStandardOutput = true, RedirectStandardError = true };
        start.Environment["SDL_AUDIO_DRIVER"] = "dummy";
        return Process.Start(start)!;
    }
}
