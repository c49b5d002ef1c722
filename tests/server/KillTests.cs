/*
 * Runs the real server program as a process of its own and ends, damages or deafens it, to see
 * what survives on disk. In the long test eight players send numbered batches until the connection
 * breaks; then the folder moves, a new server starts there, and each player compares what it finds
 * with what it was answered. The other tests start the server on damaged data, look at its open
 * files, or take its output away. All of them work in temporary folders, which they delete at the
 * end.
 */
using System.Diagnostics;
using engine.core.xml;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>
/// The server ends while it works, again and again: killed, or asked to by its host. Then it goes on with its folder at
/// another place. Whatever it had answered is there, and nothing is there by half or twice. LARKMOOR_KILLS=500 lets it go on
/// for long.
/// </summary>
[Trait("speed", "slow")]
public sealed class KillTests(ITestOutputHelper output)
{
    private const int PLAYERS = 8;
    private const string REMINDER = "max_energy_notification";

    /// <summary>
    /// Three kills unless the environment names another number.
    /// </summary>
    private static readonly int kills = int.Parse(Environment.GetEnvironmentVariable("LARKMOOR_KILLS") ?? "3");
    private static readonly string program = Path.Combine(AppContext.BaseDirectory, "larkmoor.desktop.dll");

    [Fact]
    public async Task NothingIsLostHalvedOrDoubled()
    {
        string folder = Directory.CreateTempSubdirectory("kill").FullName, home = Path.Combine(folder, "first");
        try
        {
            var players = Enumerable.Range(0, PLAYERS).Select(i => new Player($"player{i}")).ToList();
            // A fixed seed gives the same pauses in each run, though not the same point in the
            // server's work.
            var random = new Random(7);
            // One round more than there are kills: the last one only starts the server, lets the
            // players check what they find, and breaks off.
            for (int kill = 0; kill <= kills; kill++)
            {
                using var server = start(home, out var address);
                try
                {
                    foreach (var player in players)
                        await player.Return(address);
                    if (kill == kills)
                        break;
                    var playing = players.Select(player => Task.Run(player.PlayUntilTheEnd)).ToArray();
                    // Between 100 and 999 milliseconds, so that the end comes at different points
                    // of the work.
                    await Task.Delay(random.Next(100, 1000), TestContext.Current.CancellationToken);
                    // Odd rounds ask with the signal that kill sends by default, SIGTERM, which a
                    // program can answer by ending in order; the others give it no chance. With
                    // three kills that is round 1 only. Windows has no such command, so each round
                    // there kills.
                    bool isAsked = kill % 2 == 1 && !OperatingSystem.IsWindows();
                    if (isAsked)
                        Process.Start("kill", $"{server.Id}").WaitForExit();
                    else
                        server.Kill();
                    // Players stop when their connection fails. Waiting for them here makes
                    // Answered final before Return compares it.
                    await Task.WhenAll(playing);
                    if (isAsked)
                        await server.WaitForExitAsync(TestContext.Current.CancellationToken);
                }
                finally
                {
                    if (!server.HasExited)
                        server.Kill();
                    // The folder can be moved or deleted only after the process has gone and let
                    // go of its files; this also holds when a check above has failed.
                    await server.WaitForExitAsync(TestContext.Current.CancellationToken);
                }
                string next = Path.Combine(folder, $"{kill}");
                Directory.Move(home, next);
                home = next;
            }
            output.WriteLine($"{kills} kills, {players.Sum(player => player.Answered)} answered batches");
            Assert.True(players.Sum(player => player.Answered) > 0);
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }

    /// <summary>There is no window that would offer it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task WhoeverRunsItHearsWhatIsLeftOfDamagedFarms(bool hasCopy)
    {
        string home = Directory.CreateTempSubdirectory("damaged").FullName, folder = Path.Combine(home, "server");
        try
        {
            string farm;
            // The folder is closed at the end of this block, before its file is damaged.
            using (var whole = new FarmFolder(folder))
            {
                farm = whole.Store.NewFarm(0);
                foreach (string other in (string[])[farm, .. Enumerable.Range(0, 5).Select(_ => whole.Store.NewFarm(0))])
                    await whole.Store.Save(new(other) { Parts = { ("purse", "{}") } });
                await whole.Store.Save(new(whole.Store.NewFarm(0)) { Parts = { ("diary", $"\"{new string('x', 100_000)}\"") } });
                if (hasCopy) whole.KeepCopy();
            }
            FarmFolderTests.spoil(Path.Combine(folder, "farms.db"));
            using (var refused = run(home))
            {
                // Null means that the output ended without a line: the server gave no address, so
                // it didn't begin to serve.
                Assert.Null(await refused.StandardOutput.ReadLineAsync(TestContext.Current.CancellationToken));
                // With a copy the complaint names the file of the first copy listed; without one
                // it names the option that goes back to what is left.
                Assert.Contains(hasCopy ? FarmFolder.CopiesOf(folder)[0].File : "--go-back", await refused.StandardError.ReadToEndAsync(TestContext.Current.CancellationToken));
            }
            using (var server = run(home, "--go-back"))
            {
                Assert.StartsWith("http", await server.StandardOutput.ReadLineAsync(TestContext.Current.CancellationToken));
                server.Kill();
                // Its files must be free before the folder is opened again below.
                await server.WaitForExitAsync(TestContext.Current.CancellationToken);
            }
            using var again = new FarmFolder(folder);
            // The first farm must still have its purse, whether there was a copy or not.
            Assert.Equal("{}", again.Store.Copy(farm)["parts"]["purse"].toText());
        }
        finally
        {
            Directory.Delete(home, true);
        }
    }

    /// <summary>Editors and containers may have taken all that the system gives to one user.</summary>
    [Fact]
    public void AServerNeedsNoWatchOfFiles()
    {
        // The check reads /proc, which lists a process's open files as links; elsewhere the test
        // passes without looking.
        if (!OperatingSystem.IsLinux())
            return;
        string home = Directory.CreateTempSubdirectory("unwatched").FullName;
        using var server = start(home, out _);
        try
        {
            Assert.DoesNotContain("anon_inode:inotify", new DirectoryInfo($"/proc/{server.Id}/fd").GetFiles().Select(file => file.LinkTarget));
        }
        finally
        {
            server.Kill();
            server.WaitForExit();
            Directory.Delete(home, true);
        }
    }

    /// <summary>Its terminal was closed, or its log has filled the disk.</summary>
    [Fact]
    public void AServerGoesOnWhenNobodyHearsIt()
    {
        if (!OperatingSystem.IsLinux())
            return;
        string home = Directory.CreateTempSubdirectory("unheard").FullName;
        try
        {
            // With exec the server takes the place of the shell and keeps its process id, so that
            // the kill below reaches the server itself. Each write to /dev/full fails as on a full
            // disk.
            using var server = Process.Start("sh", ["-c", "exec dotnet \"$0\" --home \"$1\" --serve http://127.0.0.1:0 >/dev/full 2>&1", program, home]);
            // No address can be read here, so the server's folder is the sign that it has begun.
            // An early exit ends the wait too, and shows in the exit code.
            Patience.Until(() => server.HasExited || Directory.Exists(Path.Combine(home, "server")), static () => { });
            Process.Start("kill", $"{server.Id}").WaitForExit();
            server.WaitForExit();
            Assert.Equal(0, server.ExitCode);
        }
        finally
        {
            Directory.Delete(home, true);
        }
    }

    /// <summary>
    /// Waits for the first line of output, which is the address. If the server ends before it
    /// writes one, ReadLine gives null and this throws.
    /// </summary>
    private static Process start(string home, out Uri address)
    {
        var server = run(home);
        address = new(server.StandardOutput.ReadLine() ?? throw new InvalidOperationException("The server doesn't start."));
        return server;
    }

    /// <summary>
    /// Port 0 lets the system choose a free port, which is why the address has to be read from the
    /// output.
    /// </summary>
    private static Process run(string home, params string[] options) => Process.Start(new ProcessStartInfo(
        "dotnet", [program, "--home", home, "--serve", "http://127.0.0.1:0", .. options])
    {
        RedirectStandardOutput = true, RedirectStandardError = true,
    })!;

    /// <summary>Each of his batches leaves its number in one part of his farm, and whether it is odd in another.</summary>
    private sealed class Player(string name)
    {
        private readonly Dictionary<string, string> _login = [];
        private HttpClient _client = new();
        /// <summary>
        /// Looks count in a series of their own, "2.1", "2.2", apart from the "1." of the played
        /// batches, so that they don't shift the number a lost batch comes again with.
        /// </summary>
        private int _looks;

        public int Answered { get; private set; }

        /// <summary>Finds all that was answered, and at most the one batch more whose answer got lost. That one comes again, and counts once.</summary>
        public async Task Return(Uri address)
        {
            _client = new() { BaseAddress = address };
            var login = Json.parse(await post("auth/login", new() { ["method"] = "device_id", ["uid"] = name, ["secret"] = name }));
            (_login["server_user_id"], _login["auth_key"]) = (login.getText("farm_id"), login.getText("auth_key"));
            int found = login.getInt("user_lang");
            // The language holds the number of the last batch that was kept. After 7 answers it
            // may be 7, or 8 if the server kept the eighth and ended before its answer arrived; 6
            // would be a loss.
            Assert.InRange(found, Answered, Answered + 1);
            var all = XmlDocument.fromText(await post("process", new(_login) { ["batch"] = $"2.{++_looks}", ["command"] = "get_user_data" }));
            var reminders = Json.parse(all.getFirstElementWithTagName("notifications_data").attributes["value"].value!);
            // Both commands of a batch must have been kept together: if the number is odd, the
            // reminder is on. A difference would mean half a batch.
            Assert.Equal(found % 2 == 1, reminders.getBool(REMINDER));
            // Sends number Answered + 1, which is the lost batch once more if there was one.
            await play();
        }

        /// <summary>
        /// Only a broken connection ends this quietly; a wrong answer fails the assertion in play
        /// and reaches the test through Task.WhenAll.
        /// </summary>
        public async Task PlayUntilTheEnd()
        {
            try
            {
                while (true)
                    await play();
            }
            catch (Exception end) when (end is HttpRequestException or IOException)
            {
            }
        }

        private async Task play()
        {
            int next = Answered + 1;
            Assert.StartsWith("<game_data", await post("process", new(_login)
            {
                ["batch"] = $"1.{next}", ["data_cmd[0][command]"] = "change_language", ["data_cmd[0][user_lang]"] = $"{next}",
                ["command"] = "set_notification_enabled", ["notificationType"] = REMINDER, ["isEnabled"] = $"{next % 2 == 1}",
            }));
            // Raised only after the answer has been checked, so a batch without one keeps its
            // number for the next attempt.
            Answered = next;
        }

        private async Task<string> post(string path, Dictionary<string, string> fields)
        {
            var answer = await _client.PostAsync(path, new FormUrlEncodedContent(fields));
            return await answer.Content.ReadAsStringAsync();
        }
    }
}
