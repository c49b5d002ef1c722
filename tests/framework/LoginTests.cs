using engine.core.utils.log;
using larkmoor.server;

namespace larkmoor.tests;

public class LoginTests
{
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
        using (var game = new OnlineGame(folder, server.Address))
        {
            const string refused = "Wrong credentials.";
            Uri home = server.Address, moved = new("http://new-name:8080");
            string farm = logIn(); // as all versions did that had one secret
            Assert.Equal([refused, farm, farm], [logInAt(home), logInAt(home, home), logInAt(home)]);
            Assert.Equal([refused, farm, farm], [logInAt(moved), logInAt(moved, home), logInAt(moved)]);
            using var thief = new HttpClient();
            var known = new FormUrlEncodedContent(new Dictionary<string, string> { ["method"] = "device_id", ["uid"] = "guest", ["secret"] = "hush" });
            Assert.Contains(refused, await (await thief.PostAsync(new Uri(home, "auth/login"), known, end)).Content.ReadAsStringAsync(end));

            string logInAt(Uri address, Uri? former = null)
            {
                StaticConfig.LOADER_PARAMS.visit(address, former);
                return logIn();
            }

            string logIn()
            {
                string? outcome = null;
                var guest = new Credentials { userID = "guest", token = "hush", method = AuthMethod.device_id };
                ServerAuth.instance.login(guest, PaymentPlatform._AN_, GamePlatform._AN_, login => outcome = login.farmID, error => outcome = error);
                game.Until(() => outcome != null);
                return outcome!;
            }
        }
        Directory.Delete(folder, true);
    }
}
