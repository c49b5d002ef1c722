/*
 * Checks how a player logs in with the guest account of his device, and that his secret reaches
 * neither the log nor a server it wasn't meant for. Some tests answer by hand through FakeNetwork;
 * others start a GameServer and let an OnlineGame talk to it. LOADER_PARAMS.visit(address, former)
 * comes before the log-in, because it decides which secret is shown: one made for the address, and
 * the plain one too if a former address is given. The static logIn returns the farm's ID or the
 * error as one string, so both can be compared alike.
 */
using engine.core.utils.log;
using larkmoor.server;
using Microsoft.AspNetCore.Http;
using tamvikwrapper.storage;

namespace larkmoor.tests;

public class LoginTests
{
    /// <summary>
    /// Compared with the server's own answer word for word, so it has to change together with that
    /// text.
    /// </summary>
    private const string REFUSED = "Wrong credentials.";

    /// <summary>An answer that was cut off on its way is logged, but never with its keys.</summary>
    [Theory]
    [InlineData("""{"farm_id":"7","auth_key":"abc123","x":1}""", "abc123")]
    [InlineData("""{"auth_key":"abc12""", "abc12")]
    [InlineData("""{"farm_id":"7","session_token": "t0k","secret":"hush"}""", "hush")]
    [InlineData("""{"data":"{\"purchaseToken\":\"hush\",\"n\":7}"}""", "hush")]
    [InlineData("""{"password":"open, sesame","x":1}""", "sesame")]
    [InlineData("""{"id":7,"auth_sig":"hush","x":""", "hush")]
    [InlineData("""{"id":7,"receipt":"{\"order\":\"hush\",\"n\":""", "hush")]
    [InlineData("""{"data":"{\"verifier\":\"a \\\"hush\\\" b\",\"n\":7}"}""", "hush")]
    public void NoSecretReachesTheLog(string answer, string secret)
    {
        string masked = LogSecrets.mask(answer);
        Assert.DoesNotContain(secret, masked);
        // The harmless beginning has to remain, or a mask that blanked everything would pass too.
        Assert.StartsWith(answer[..8], masked);
    }

    /// <summary>Who comes to a friend's new address has to say the old one, and can read it there.</summary>
    [Fact]
    public void WhoIsRefusedReadsWhereHeHasBeen()
    {
        var network = new FakeNetwork();
        using var game = new CommandGame(network);
        GameContext.game = game.Flow;
        var guest = Stub.Make<ISocialApiWrapper>(
            ("credentials", new Credentials { userID = "guest", token = "hush", method = AuthMethod.device_id }),
            ("getPlayerData", (Action<SocialProfile> ready) => ready(new("guest", SocialPlatform.NONE))));
        GameContext.apiManager = new()
        {
            platform = Stub.Make<IPlatformApiWrapper>(("initSocial", (Credentials? _, Action<ISocialApiWrapper> ready, Action<string>? _) => ready(guest))),
        };
        const string entered = """{"farm_id":"7","auth_key":"k"}""", refused = """{"error":"Wrong credentials."}""";
        logIn(entered); // at home
        // Six friends are visited, "bob" twice. The message lists the latest first and five at
        // most, so "bob" stands once, in front, and "ann" has dropped out. The log-in at home and
        // the refused address aren't listed.
        foreach (string friend in (string[])["ann", "bob", "cleo", "dan", "eve", "fay", "bob"])
            logInAt(friend, entered);
        logInAt("moved", refused);
        Assert.Equal($"{GameContext.text.getKnownElsewhereString()}\nbob:8080\nfay:8080\neve:8080\ndan:8080\ncleo:8080", game.Flow.Messages[0]);

        void logInAt(string friend, string answer)
        {
            StaticConfig.LOADER_PARAMS.visit(new($"http://{friend}:8080"), null);
            logIn(answer);
        }

        void logIn(string answer)
        {
            // This sends the request, so network.Last below is the one that belongs to this
            // log-in.
            GameContext.apiManager.initSocialStuff(_ => { });
            network.Last.Answer(answer);
        }
    }

    /// <summary>Friends who keep farms for each other can't open each other's, and nobody loses one by that.</summary>
    [Fact]
    public async Task EachServerIsShownASecretOfItsOwn()
    {
        var end = TestContext.Current.CancellationToken;
        string folder = Directory.CreateTempSubdirectory("larkmoor-login").FullName;
        await using var server = await GameServer.Start(new ServerSettings());
        // The block ends the game before its folder is deleted.
        using (var game = new OnlineGame(folder, server.Address))
        {
            Uri home = server.Address, moved = new("http://new-name:8080");
            // Nothing has been visited yet, so the farm is opened with the plain secret.
            string farm = logIn(); // as all versions did that had one secret
            // The order counts. The address's own secret is unknown at first; naming the former
            // address proves who he is, and from then on the new secret is enough by itself. The
            // next line repeats this for a second name of the same server.
            Assert.Equal([REFUSED, farm, farm], [logInAt(home), logInAt(home, home), logInAt(home)]);
            Assert.Equal([REFUSED, farm, farm], [logInAt(moved), logInAt(moved, home), logInAt(moved)]);
            using var thief = new HttpClient();
            var known = new FormUrlEncodedContent(new Dictionary<string, string> { ["method"] = "device_id", ["uid"] = "guest", ["secret"] = "hush" });
            // "hush" opened the farm at the beginning. Now that the server knows the other
            // secrets, whoever has seen the plain one gets nothing for it.
            Assert.Contains(REFUSED, await (await thief.PostAsync(new Uri(home, "auth/login"), known, end)).Content.ReadAsStringAsync(end));

            string logInAt(Uri address, Uri? former = null)
            {
                StaticConfig.LOADER_PARAMS.visit(address, former);
                return logIn();
            }

            string logIn() => LoginTests.logIn(game, guest("hush"));
        }
        Directory.Delete(folder, true);
    }

    /// <summary>Who keeps farms for friends has one of his own, whether he plays at home or comes by their address. His name alone leads nobody there.</summary>
    [Theory]
    [InlineData("by address", "at home", "by address", "at home")]
    [InlineData("at home", "by address: refused", "by address --was", "at home", "by address", "as a stranger: refused")]
    public async Task AHostHasOneFarm(params string[] starts)
    {
        string home = Directory.CreateTempSubdirectory("larkmoor-login").FullName, elsewhere = Directory.CreateTempSubdirectory("larkmoor-login").FullName;
        await using (var server = await GameServer.Start(desktop.Game.ServerOf(home) with { WebFolder = null }))
        {
            // The words of a start tell its outcome: "refused" at the end means the error,
            // anything else the one farm, 1000001. ToArray makes each log-in happen once, however
            // often the result is read.
            Assert.Equal(starts.Select(start => start.EndsWith("refused") ? REFUSED : "1000001"), starts.Select(start =>
            {
                bool isStranger = start.StartsWith("as a stranger");
                using var game = new OnlineGame(isStranger ? elsewhere : home, server.Address);
                // "--was" names the server's own address as the former one. In the second row the
                // farm was opened at home, so the first visit by address is refused until this has
                // been said once.
                if (start.StartsWith("by address")) StaticConfig.LOADER_PARAMS.visit(server.Address, start.EndsWith("--was") ? server.Address : null);
                // The credentials are stored before the log-in, because the server knows its host
                // by what lies in the home folder. The stranger's go elsewhere, so his guess isn't
                // taken for the host's secret.
                return logIn(game, GameContext.localStorageProvider.guestCredentials = guest(isStranger ? "guessed" : "hush"));
            }).ToArray());
        }
        Directory.Delete(home, true);
        Directory.Delete(elsewhere, true);
    }

    /// <summary>Whatever has become of the file with his secret, nobody else is taken for the host, and the server goes on.</summary>
    [Theory]
    [InlineData("""{"userID":"guest","token":"hush","method":"device_id"}""", true)]
    [InlineData("""{"userID":"guest","token":"hush","method":"device_id"}""", false, true)]
    [InlineData("""{"userID":"guest","token":"hush","method":"local_auth"}""", false)]
    [InlineData("""{"userID":"another","token":"hush","method":"device_id"}""", false)]
    [InlineData("""{"userID":"guest","token":null,"method":"device_id"}""", false)]
    [InlineData("""{"userID":"guest"}""", false)]
    [InlineData("null", false)]
    [InlineData("hush", false)]
    [InlineData(null, false)]
    public void OnlyWhoHasHisSecretIsTheHost(string? known, bool isHost, bool isBeingWritten = false)
    {
        string home = Directory.CreateTempSubdirectory("larkmoor-login").FullName;
        // The user, token and method in the file must all match those asked about below. Text that
        // can't be read as credentials counts as no match and throws nothing.
        new DeviceFiles(home).guest = known;
        // Holding the file open without sharing makes it unreadable to others. The content is the
        // host's own, yet the answer is false. In the other rows `using` gets null and does
        // nothing.
        using (isBeingWritten ? new FileStream(Path.Combine(home, "guest"), FileMode.Open, FileAccess.Write, FileShare.None) : null)
            Assert.Equal(isHost, desktop.Game.ServerOf(home).IsHost!(new("device_id", "guest", "hush")));
        Directory.Delete(home, true);
    }

    /// <summary>A tunnel to somebody else may end at this machine's own address, and his server may refuse only to be shown more.</summary>
    [Theory]
    [InlineData(null, false)]
    [InlineData("http://old-name:8080", true)]
    public async Task OnlyThePlayerHasTheSecretItselfShown(string? was, bool isShown)
    {
        string folder = Directory.CreateTempSubdirectory("larkmoor-login").FullName;
        var shown = new List<string>();
        await using var server = await GameServer.Start(new ServerSettings());
        // Answers in the server's place and doesn't call the next step, so each request is refused
        // and the game shows every secret it is willing to show.
        server.Between = async (context, _) =>
        {
            shown.Add((await context.Request.ReadFormAsync())["secret"].ToString());
            await context.Response.WriteAsync($$"""{"error":"{{REFUSED}}"}""");
        };
        using (var game = new OnlineGame(folder, server.Address))
        {
            // The same server under a name that looks like home. That alone must not bring out the
            // plain secret; the former address given by the player does.
            StaticConfig.LOADER_PARAMS.visit(new($"http://localhost:{server.Address.Port}"), was == null ? null : new(was));
            Assert.Equal(REFUSED, logIn(game, guest("hush")));
        }
        // Without any request the list would lack "hush" as well, and the first row would pass for
        // nothing.
        Assert.NotEmpty(shown);
        Assert.Equal(isShown, shown.Contains("hush"));
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// The user is the same for everybody, so the token is what tells a host from a stranger.
    /// </summary>
    private static Credentials guest(string token) => new() { userID = "guest", token = token, method = AuthMethod.device_id };

    private static string logIn(OnlineGame game, Credentials who)
    {
        string? outcome = null;
        ServerAuth.instance.login(who, PaymentPlatform._AN_, GamePlatform._AN_, login => outcome = login.farmID, error => outcome = error);
        // Lets the game run until one of the two callbacks has set the outcome; null means that no
        // answer has come yet.
        game.Until(() => outcome != null);
        return outcome!;
    }
}
