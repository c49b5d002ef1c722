/*
 * Drives a running StageServer over HTTP and checks what a script can do to it: preset values,
 * spoil answers and downloads, move the clock, stop and restart it. xUnit builds a new instance
 * for each test, so none shares a server or folder with another. Commands go through Send, which
 * adds the login fields and the next batch number before Post delivers them, so LogIn has to run
 * first. Fetch gets files and needs no login.
 */
using larkmoor.stage;

namespace larkmoor.tests;

/// <summary>What a script may do to the server, done to it.</summary>
public sealed class StageServerTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("stage").FullName;
    private readonly StageServer _server;
    private readonly HttpClient _client = new();
    private Dictionary<string, string> _login = [];
    private int _batches;

    public StageServerTests() => _server = new(_folder);

    public void Dispose()
    {
        _client.Dispose();
        _server.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public async Task AScriptSpoilsAnswersAndMovesTime()
    {
        _server.Set("purse/coins", "77");
        // Before the login there is no state to read, yet the value set is not lost: it is there
        // after LogIn.
        Assert.Null(_server.State("purse/coins"));
        await LogIn();
        Assert.Equal("77", _server.State("purse/coins"));
        _server.Set("unlocks/17/name", "barn 2");
        Assert.Equal("{\"name\":\"barn 2\"}", _server.State("unlocks/17"));
        Assert.Throws<StageBroken>(() => _server.State("map/999999/x"));

        _server.Drop(1);
        await Assert.ThrowsAsync<HttpRequestException>(() => Send("save_game"));
        _server.AnswerEmpty();
        Assert.Equal("", await Send("save_game"));
        _server.AnswerError("not today");
        Assert.Equal("<error>not today</error>", await Send("change_language", "user_lang", "de"));
        // The error took the place of the command, so no language was stored.
        Assert.Null(_server.State("player/language"));
        Assert.Null(_server.Refusal); // nobody wished for another one
        await Send("fly");
        Assert.Contains("fly", _server.Refusal);
        // Spoiled requests count as received: the dropped save_game and the one answered with
        // nothing make 2.
        Assert.Equal((2, 1), (_server.Received("save_game").Count(), _server.Received("change_language").Count()));

        _server.MoveClock(TimeSpan.FromDays(2));
        Assert.Contains("days_in_game='3'", await Send("get_user_data"));

        Task<string> answer = null!;
        // Answers are held back until this callback returns. Waiting in here for the request it
        // starts would therefore block, so it is awaited only afterwards.
        _server.MoveClock(TimeSpan.FromHours(2), () =>
        {
            answer = Send("save_game");
            Thread.Sleep(300);
            Assert.False(answer.IsCompleted); // or a game would hear of the new time before its own clock has moved
            return null;
        });
        Assert.Contains("server_time", await answer);

        var address = _server.Address;
        _server.Stop();
        await Assert.ThrowsAsync<HttpRequestException>(() => Send("save_game"));
        // Send had already counted the batch that the stopped server never got. Taking it back
        // lets the next save_game go out as 1.7 again, without a gap.
        _batches--;
        _server.Start();
        Assert.Equal(address, _server.Address);
        Assert.Contains("server_time", await Send("save_game"));
    }

    [Fact]
    public async Task TheLoaderFileKnowsTheAddress()
    {
        var address = new Uri(_server.Address, "assets/kelvarn/config/loader.tamvik.prod.json");
        string loader = await _client.GetStringAsync(address, TestContext.Current.CancellationToken);
        Assert.Contains($"//{_server.Address.Authority}/auth/", loader);
        Assert.Contains($"\"ws://{_server.Address.Authority}/", loader);

        // Whoever asked safely goes on so.
        using var question = new HttpRequestMessage(System.Net.Http.HttpMethod.Get, address) { Headers = { { "X-Forwarded-Proto", "https" } } };
        using var answer = await _client.SendAsync(question, TestContext.Current.CancellationToken);
        var safe = Json.parse(await answer.Content.ReadAsStringAsync(TestContext.Current.CancellationToken));
        Assert.Equal((true, $"wss://{_server.Address.Authority}/"), (safe.getBool("https"), safe["chat_servers"][0].asText().Split("socket.io")[0]));
        // The query must not keep the server from finding the file.
        var config = await _client.GetAsync(
            new Uri(_server.Address, "assets/kelvarn/config/client.tamvik.prod.gz?rand=5"), TestContext.Current.CancellationToken);
        Assert.True(config.IsSuccessStatusCode);
    }

    [Fact]
    public async Task AScriptSeesAndSpoilsDownloads()
    {
        byte[] whole = await Fetch("revisions.tamvik.prod.json");
        _server.Files.Damage("revisions", 1);
        // The damage flips the lowest bit of the last byte, and for one download only; the next is
        // whole again.
        Assert.Equal(whole[^1] ^ 1, (await Fetch("revisions.tamvik.prod.json"))[^1]);
        Assert.Equal(whole, await Fetch("revisions.tamvik.prod.json"));

        _server.Files.LoseOne();
        var servers = Json.parse(await Fetch("loader.tamvik.prod.json"))["config_servers"];
        Assert.Equal(2, servers.count);
        await Assert.ThrowsAsync<HttpRequestException>(() => Fetch("client.tamvik.prod.gz"));
        await Assert.ThrowsAsync<HttpRequestException>(() => Fetch("loader.tamvik.prod.json"));
        Assert.Equal(whole, await Fetch("revisions.tamvik.prod.json", "localhost"));
        // Failed downloads are listed too, in the order asked: loader, client, loader. The range
        // skips the first.
        Assert.Equal(["client", "loader"], _server.Files.Asked(["loader", "client"])[1..]);
    }

    private Task<byte[]> Fetch(string file, string host = "127.0.0.1") => _client.GetByteArrayAsync($"http://{host}:{_server.Address.Port}/assets/kelvarn/config/{file}");

    private async Task LogIn()
    {
        string answer = await Post("auth/login", new() { ["method"] = "device_id", ["uid"] = "me", ["secret"] = "mine" });
        var login = Json.parse(answer);
        _login = new() { ["server_user_id"] = login.getText("farm_id"), ["auth_key"] = login.getText("auth_key") };
    }

    /// <summary>
    /// The login is copied, so fields of one command don't leak into the next. The number rises
    /// even when the request fails.
    /// </summary>
    private Task<string> Send(string command, string field = "n", string value = "1") =>
        Post("process", new(_login) { ["command"] = command, [field] = value, ["batch"] = $"1.{++_batches}" });

    private async Task<string> Post(string path, Dictionary<string, string> fields)
    {
        // An error status doesn't throw here, only a failed connection does.
        var answer = await _client.PostAsync(new Uri(_server.Address, path), new FormUrlEncodedContent(fields));
        return await answer.Content.ReadAsStringAsync();
    }
}
