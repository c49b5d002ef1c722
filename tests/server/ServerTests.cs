/*
 * Tests a running GameServer through HTTP forms, and reaches into its Farms where a test has to
 * play a batch directly or see what was stored. xUnit makes a new instance for each case, so each
 * begins with its own folder, server and guest farm. LogIn and Ask talk to the auth paths, while
 * Send signs a numbered batch with _farm and _key. Tests with two programs on one farm switch
 * between them by setting _key. Batch numbers have to follow each other within a test, or the
 * server answers with a conflict.
 */
using System.Diagnostics;
using engine.core.xml;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>The real server, asked over its real door.</summary>
public sealed class ServerTests : IAsyncLifetime
{
    private readonly HttpClient _client = new();
    private readonly string _folder = Directory.CreateTempSubdirectory("larkmoor").FullName;
    /// <summary>
    /// Set by InitializeAsync before a test runs, and replaced by Restart, so a test shouldn't hold
    /// on to an older reference.
    /// </summary>
    private GameServer _server = null!;
    private string _farm = "", _key = "";
    /// <summary>
    /// Grows with each Play, so even a repeated batch carries another sending time. A repetition
    /// must therefore be recognised in spite of that field.
    /// </summary>
    private int _sent;

    public async ValueTask InitializeAsync()
    {
        _server = await Start();
        (_farm, _key) = await LogIn("guest", "secret");
    }

    /// <summary>
    /// The server goes before the folder, because it keeps its data there while it runs.
    /// </summary>
    public async ValueTask DisposeAsync()
    {
        _client.Dispose();
        await _server.DisposeAsync();
        Directory.Delete(_folder, true);
    }

    private Task<GameServer> Start() => GameServer.Start(new ServerSettings { DataFolder = _folder, Salt = null });

    /// <summary>
    /// The new server gets the same folder, so whatever a test still finds afterwards was stored
    /// and not just remembered. _farm and _key stay as they were.
    /// </summary>
    private async Task Restart()
    {
        await _server.DisposeAsync();
        _server = await Start();
    }

    [Fact]
    public async Task AGuestComesBackToTheSameFarm()
    {
        var (farm, key) = await LogIn("guest", "secret");
        Assert.Equal(_farm, farm);
        // The farm stays the same, but each login hands out a new key.
        Assert.NotEqual(_key, key);
        Assert.NotEqual(_farm, (await LogIn("other", "secret")).farm);
        // Neither a wrong secret nor the right one under another method opens the guest's farm.
        Assert.Contains("error", (await Ask("login", ("method", "device_id"), ("uid", "guest"), ("secret", "guessed"))).keys);
        Assert.Contains("error", (await Ask("login", ("method", "fb_token"), ("uid", "guest"), ("secret", "secret"))).keys);

        // Binding has to prove the old identity along with naming the new one. Afterwards the
        // laptop's login leads to the same farm.
        Assert.Equal("ok", (await Ask("bind", ("farm_id", _farm), ("old_method", "device_id"), ("old_uid", "guest"), ("old_secret", "secret"),
            ("new_method", "device_id"), ("new_uid", "laptop"), ("new_secret", "new"))).getText("result"));
        Assert.Equal(_farm, (await LogIn("laptop", "new")).farm);
        Assert.Equal(_farm, (await Ask("check", ("method", "device_id"), ("uid", "laptop"), ("secret", "new")))[0].getText("farm_id"));
    }

    /// <summary>A network gives another token each time, and says who has come with it.</summary>
    [Fact]
    public async Task AFeatureBringsAWayToLogIn()
    {
        // The added login accepts a secret that begins with "signed for" and the uid. So Monday's
        // token binds number 7, Tuesday's different one still finds the farm, and one signed for 8
        // is refused for 7.
        await using var server = await GameServer.Start(new ServerSettings
        {
            Extend = book => book.Login("club_key", who => who.Secret.StartsWith($"signed for {who.Uid}") ? Task.FromResult(who with { Secret = "" }) : throw new Refused("Wrong signature.")),
        });
        (string, string)[] guest = [("old_method", "device_id"), ("old_uid", "guest"), ("old_secret", "secret")];
        string farm = (await ask("login", ("method", "device_id"), ("uid", "guest"), ("secret", "secret"))).getText("farm_id");
        Assert.Equal("ok", (await ask("bind", [("farm_id", farm), .. guest, ("new_method", "club_key"), ("new_uid", "7"), ("new_secret", "signed for 7, on Monday")])).getText("result"));
        Assert.Equal(farm, (await ask("login", ("method", "club_key"), ("uid", "7"), ("secret", "signed for 7, on Tuesday"))).getText("farm_id"));
        Assert.Contains("error", (await ask("login", ("method", "club_key"), ("uid", "7"), ("secret", "signed for 8"))).keys);

        // Asks the server of this test, whereas Ask would go to the shared _server, which doesn't
        // know club_key.
        async Task<Json> ask(string request, params (string name, string value)[] fields) =>
            Json.parse(await Post(server, "auth/" + request, fields));
    }

    /// <summary>By this the cloud reaches the player's phone.</summary>
    [Fact]
    public async Task WhatAPhoneIsReachedByIsKept()
    {
        Assert.Equal("ok", (await Ask("update_credentials", ("method", "device_id"), ("uid", "guest"), ("secret", "secret"), ("credentials", "a token"))).getText("result"));
        // The token is kept under the name of the login method it came with.
        Assert.Equal("a token", _server.Farms.Work(_farm, turn => turn.Farm.Part("devices").getText("device_id")));
    }

    /// <summary>The support's way in opens for whom somebody outside knows, and a player's identity doesn't fit there.</summary>
    [Theory]
    [InlineData("admin_auth", "key of 7", true, true)]
    [InlineData("admin_auth", "key of 8", true, false)]
    [InlineData("admin_auth", "key of 7", false, false)]
    [InlineData("device_id", "key of 7", true, false)]
    public async Task OnlyTheSupportComesInByItsWay(string method, string key, bool isKept, bool comesIn)
    {
        // Stands in for the outside authority: it gives back the uid only if the key belongs to
        // it, as "key of 7" does to 7. Without isKept nobody is set to answer, and even a good key
        // must fail. The last case shows that a good key doesn't help under a player's method.
        if (isKept) _server.Farms.Outside = (function, args) => Task.FromResult<Json?>(function == "admin_auth" && args[1].asText() == $"key of {args[0].asText()}" ? args[0] : "");
        var answer = await Ask("admin_login", ("method", method), ("uid", "7"), ("secret", key));
        Assert.Equal(comesIn, answer.has("farm_id"));
    }

    [Fact]
    public async Task WhoKnocksTwiceHasOneFarm()
    {
        // Founding is drawn out by a tenth of a second, so that the second login arrives while the
        // first is still at it.
        _server.Farms.Founded += _ => Thread.Sleep(100);
        var answers = await Task.WhenAll(LogIn("impatient", "secret"), LogIn("impatient", "secret"));
        Assert.Single(answers.Select(answer => answer.farm).Distinct());
    }

    [Fact]
    public async Task TheWholeStateIsReadByTheClientsReader()
    {
        // The odd name has to survive twice over, as a JSON key and inside an XML attribute.
        // Quotes, angle brackets and the ampersand would each break one of them if left unescaped.
        _server.Farms.Work(_farm, turn => turn.Farm.Part("opened_quests")["it's <new> & \"odd\""] = true);
        var document = XmlDocument.fromText(await Send(1, ("command", "get_user_data")));
        var answer = document.getFirstElementWithTagName("game_data");
        Assert.Equal("1", answer.attributes["level"].value);
        Assert.Equal("1", answer.attributes["days_in_game"].value);
        Assert.Equal((_farm, "1"), (answer.attributes["short_id"].value, answer.attributes["played_days"].value));
        // Times are in milliseconds: the farm is at most a minute old, and the day ends within the
        // next 86,400,000, which is one day.
        Assert.InRange(DateTimeOffset.Parse(answer.attributes["created_at"].value!).ToUnixTimeMilliseconds(), _server.Farms.Now - 60_000, _server.Farms.Now);
        Assert.InRange(long.Parse(answer.attributes["end_of_day"].value!), _server.Farms.Now, _server.Farms.Now + 86_400_000);
        var seen = Json.parse(document.getFirstElementWithTagName("analytics_data").attributes["value"].value!);
        Assert.Equal(["it's <new> & \"odd\""], seen["twa"].keys);
    }

    [Fact]
    public async Task ABatchCountsOnceAndInItsTurn()
    {
        // Number 2 before number 1 leaves a gap and is refused with a conflict.
        Assert.Equal(System.Net.HttpStatusCode.Conflict, (await Post("process", Fields(2, ("command", "save_game")))).StatusCode);
        string first = await Send(1, ("command", "change_language"), ("user_lang", "de"));
        await Send(2, ("command", "change_language"), ("user_lang", "ru"));
        // Number 1 comes again after number 2. It gets its first answer word for word but isn't
        // carried out again, or the language would be back at "de".
        Assert.Equal(first, await Send(1, ("command", "change_language"), ("user_lang", "de")));
        Assert.Equal("ru", _server.Farms.Work(_farm, turn => turn.Farm.Player.getText("language")));
    }

    /// <summary>What has come from a backup, or goes on at another place, counts on from an old number. With the 409 its program begins to count anew.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(10)]
    [InlineData(200)]
    [InlineData(2000)]
    public void OtherPlayOfTheSameNumberIsNoRepetition(int since)
    {
        // Plays the numbers 1 to 1 + since, each at a moment equal to its number. Moment 5000
        // below is later than all of them, even after 2001 batches.
        for (int number = 1; number <= 1 + since; number++)
            Assert.NotNull(Play("7", number, number, $"{number}"));
        // The second round shows that a refused batch is refused again, and that series 8, begun
        // anew at 1, gets an answer for its repetition too.
        for (int again = 0; again < 2; again++)
        {
            Assert.Null(Play("7", 2, 5000, "restored"));
            Assert.NotNull(Play("8", 1, 5000, "restored"));
        }
        Assert.NotNull(Play("7", 2 + since, 6000, "first")); // the other place goes on as before
        Assert.NotNull(Play("8", 1, 5000, "restored")); // its answer had got lost
        // The late repetition from series 8 was answered but not played, so the language of series
        // 7 stands.
        Assert.Equal("first", Language);
    }

    /// <summary>A program that starts doesn't know the time yet, so that one start looks like another. What it couldn't send before goes with it.</summary>
    [Fact]
    public void WhatGoesWithAStartIsNoRepetition()
    {
        Assert.NotNull(Play("7", 1, 0, "looked in", 0));
        // Number and moment equal those of the first start. Only the contents tell them apart,
        // among them the earlier deed at 5000 instead of 0, so this must be refused.
        Assert.Null(Play("7", 1, 0, "restored", 5000));
    }

    /// <summary>At school each day begins with the same profile. The phone at home goes on, also when one of its answers got lost.</summary>
    [Fact]
    public void AProfileThatIsPutBackEachDayLosesNothing()
    {
        Assert.NotNull(Play("profile", 1, 1, "first"));
        // On day 2 the phone sends its number 1, the old profile is refused for using its number 1
        // anew, and a fresh series begins. The phone then repeats its number 1: it gets an answer,
        // but "at school" stays. The other days go the same way with higher phone numbers.
        for (int day = 2; day < 20; day++)
        {
            Assert.NotNull(Play("phone", day - 1, day, "at home"));
            Assert.Null(Play("profile", 1, day, "at school"));
            Assert.NotNull(Play($"of day {day}", 1, day, "at school"));
            Assert.NotNull(Play("phone", day - 1, day, "at home"));
            Assert.Equal("at school", Language);
        }
    }

    private string Language => _server.Farms.Work(_farm, turn => turn.Farm.Player.getText("language"));

    /// <param name="earlier">When the deed before it happened.</param>
    private string? Play(string series, int number, int moment, string language, int earlier = 0) => _server.Farms.Play(_farm, new Batch(new Dictionary<string, string>
    {
        ["batch"] = $"{series}.{number}", ["data_cmd[0][command]"] = "save_game", ["data_cmd[0][happened_at]"] = $"{earlier}",
        ["command"] = "change_language", ["user_lang"] = language, ["happened_at"] = $"{moment}", ["sent_server_time_f"] = $"{++_sent}",
    }));

    /// <summary>The farm belongs to the program that began last. The other one hears it with whatever it sends, and what it did until then counts.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task TwoProgramsDontPlayOnOneFarm(bool serverRestarts)
    {
        await Send(1, ("command", "get_user_data"));
        string older = _key;
        (_, string newer) = await LogIn("guest", "secret");
        // LogIn leaves _key alone, so both keys are at hand and the test chooses who speaks.
        _key = newer;
        Assert.DoesNotContain("multy_session", await Send(2, ("command", "change_language"), ("user_lang", "de"))); // what was still under way at the last start
        // Loading the state, not logging in, makes the newer program the owner. After a restart
        // this has to be known still.
        await Send(3, ("command", "get_user_data"));
        if (serverRestarts)
            await Restart();

        _key = older;
        // The older program is told that it is out, yet its change to "ru" counts, as the language
        // shows below.
        Assert.Contains("code='multy_session'", await Send(4, ("command", "change_language"), ("user_lang", "ru")));
        _key = newer;
        Assert.DoesNotContain("multy_session", await Send(4, ("command", "save_game")));
        Assert.Equal("ru", _server.Farms.Work(_farm, turn => turn.Farm.Player.getText("language")));

        _key = older; // begins anew
        // By loading again the older one takes the farm back, and now the newer one is turned
        // away.
        await Send(5, ("command", "get_user_data"));
        Assert.DoesNotContain("multy_session", await Send(6, ("command", "save_game")));
        _key = newer;
        Assert.Contains("code='multy_session'", await Send(7, ("command", "save_game")));
    }

    /// <summary>After a lost connection a program loads itself anew and keeps its key. However often that happens, the other one stays out.</summary>
    [Fact]
    public async Task WhoeverIsOverStaysOver()
    {
        const int reloads = 15;
        await Send(1, ("command", "get_user_data"));
        string older = _key;
        (_, _key) = await LogIn("guest", "secret");
        // Loads with the newer key under the numbers 2 to 16; the older program then follows with
        // 17. Its earlier claim must not be forgotten after so many loads.
        for (int number = 2; number < 2 + reloads; number++)
            await Send(number, ("command", "get_user_data"));
        _key = older;
        Assert.Contains("code='multy_session'", await Send(2 + reloads, ("command", "save_game")));
    }

    [Theory]
    [InlineData("unheard_of", "")]
    [InlineData("set_birth_year", "soon")]
    [InlineData("set_birth_year", "01/01/1990", "auth_key", "of somebody else")]
    [InlineData("set_birth_year", "01/01/1990", "server_user_id", "1")]
    [InlineData("set_birth_year", "01/01/1990", "server_user_id", "01000001")] // the own farm, which would be in memory twice
    [InlineData("set_birth_year", "01/01/1990", "data_cmd[x][command]", "save_game")]
    [InlineData("set_birth_year", "01/01/1990", "happened_at", "yesterday")]
    public async Task WhatNoHonestClientSendsChangesNothing(string command, string date, string? field = null, string value = "")
    {
        // A good language change goes ahead of the bad command in the same batch. Since the
        // language must not be there afterwards, a batch that fails may not leave its first half
        // behind.
        var fields = Fields(
            1, ("data_cmd[0][command]", "change_language"), ("data_cmd[0][user_lang]", "de"), ("command", command), ("user_birthdate", date));
        // Fields writes the key and the farm itself, so a false value has to be put in after it
        // has run.
        if (field != null)
            fields[field] = value;
        var answer = await Post("process", fields);
        Assert.StartsWith("<error>", await answer.Content.ReadAsStringAsync(TestContext.Current.CancellationToken));
        Assert.False(_server.Farms.Work(_farm, turn => turn.Farm.Player.has("language")));
    }

    /// <summary>Long forms take much memory, and lists much time; some send and ask for them without end.</summary>
    [Fact]
    public async Task WhatTakesMuchIsDoneLittleByLittle()
    {
        const int players = 12, allowed = 4;
        int inside = 0, most = 0, lists = 0;
        await using var server = await GameServer.Start(new ServerSettings
        {
            Extend = book =>
            {
                // Each call stays inside for a tenth of a second, and the count of those inside at
                // once is noted. Twelve players together would pass the limit of 4 if nothing held
                // them back.
                book.Command("linger", (_, _) =>
                {
                    int now = Interlocked.Increment(ref inside);
                    // Comparing and storing have to happen under one lock, or a higher count could
                    // be overwritten by a lower one. The client serves merely as an object to lock
                    // on.
                    lock (_client) most = Math.Max(most, now);
                    Thread.Sleep(100);
                    Interlocked.Decrement(ref inside);
                });
                // Counts how often the list is really made, not how often it is asked for.
                book.List("everybody.xml", (_, _, answer) =>
                {
                    Interlocked.Increment(ref lists);
                    answer.Begin("all");
                    answer.End();
                });
            },
        });
        // Starts before the first request, so that the time covers each making of the list.
        var clock = Stopwatch.StartNew();
        await Task.WhenAll(Enumerable.Range(0, players).Select(async i =>
        {
            var login = Json.parse(await Post(server, "auth/login", ("method", "device_id"), ("uid", $"{i}"), ("secret", "secret")));
            string answer = await Post(server, "process", ("server_user_id", login.getText("farm_id")), ("auth_key", login.getText("auth_key")), ("command", "linger"), ("diary", new string('x', 300_000)));
            Assert.StartsWith("<game_data", answer);
            Assert.Equal("<all/>", await _client.GetStringAsync(new Uri(server.Address, "top/assets/kelvarn/top_data/everybody.xml"), TestContext.Current.CancellationToken));
        }));
        Assert.InRange(most, 1, allowed);
        // If the players take 2.3 seconds, the list may be made up to 3 times, though it is asked
        // for 12 times.
        Assert.InRange(lists, 1, (int)clock.Elapsed.TotalSeconds + 1); // each is good for a second
        // The two fields together hold 1,800,000 letters. The server may break off while they are
        // still being sent, so an exception is let pass; what counts is that no farm was founded.
        await Record.ExceptionAsync(() => Post(server, "auth/login", ("method", "device_id"), ("uid", "novelist"), ("secret", "secret"), ("diary", new string('x', 900_000)), ("poems", new string('x', 900_000))));
        Assert.Null(server.Farms.People.FarmOf(["device_id"], "novelist"));
    }

    [Fact]
    public async Task FarmsOutliveTheServer()
    {
        // Start gives no salt, so the second server can match the first one's only by what was
        // stored.
        string salt = _server.RollSalt;
        _server.Farms.Work(_farm, turn => turn.Farm.Purse["coins"] = 5);
        await Restart();
        Assert.Equal(salt, _server.RollSalt);
        Assert.Equal(5, _server.Farms.Work(_farm, turn => turn.Farm.Amount("coins")));
    }

    /// <summary>
    /// Gives back farm and key without touching the fields, so a test decides itself whose key it
    /// goes on with.
    /// </summary>
    private async Task<(string farm, string key)> LogIn(string uid, string secret)
    {
        var answer = await Ask("login", ("method", "device_id"), ("uid", uid), ("secret", secret), ("payment_platform", "_AN_"));
        return (answer.getText("farm_id"), answer.getText("auth_key"));
    }

    private async Task<Json> Ask(string request, params (string name, string value)[] fields) => Json.parse(await Post(_server, "auth/" + request, fields));

    /// <summary>
    /// The status isn't looked at, so a refusal comes back as text like any answer. Two fields of
    /// the same name would throw in ToDictionary.
    /// </summary>
    private async Task<string> Post(GameServer server, string path, params (string name, string value)[] fields) =>
        await (await _client.PostAsync(new Uri(server.Address, path), new FormUrlEncodedContent(fields.ToDictionary(field => field.name, field => field.value)))).Content.ReadAsStringAsync();

    private async Task<string> Send(int number, params (string name, string value)[] fields) =>
        await (await Post("process", Fields(number, fields))).Content.ReadAsStringAsync();

    /// <summary>
    /// Numbers the batch within series 7 and signs it with whatever _key holds at the moment. These
    /// three entries replace fields of the same name.
    /// </summary>
    private Dictionary<string, string> Fields(int number, params (string name, string value)[] fields)
    {
        var all = fields.ToDictionary(field => field.name, field => field.value);
        (all["batch"], all["auth_key"], all["server_user_id"]) = ($"7.{number}", _key, _farm);
        return all;
    }

    /// <summary>
    /// Hands out the whole response, for tests that need its status or have altered the signed
    /// fields.
    /// </summary>
    private Task<HttpResponseMessage> Post(string path, Dictionary<string, string> fields) =>
        _client.PostAsync(new Uri(_server.Address, path), new FormUrlEncodedContent(fields));
}
