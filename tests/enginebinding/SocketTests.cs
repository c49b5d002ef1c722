/*
 * Holds both ends of the chat's line against a Node process that runs reference.js. The script
 * gets the server's address and a login, and tells what happens as JSON arrays, one on each line
 * of its output. Start queues those lines in told from a background thread, and Wait picks them
 * out while Until steps the game's frames. The server's half comes first; then the script's "port"
 * line says where our own client has to connect.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using larkmoor.art;
using larkmoor.server;
using tamvikwrapper.socketiowrappers;

namespace larkmoor.tests;

/// <summary>Both ends of the chat's line, each with the other end that the makers of socket.io have written.</summary>
public sealed class SocketTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly List<string> heard = [];
    private readonly ConcurrentQueue<Json> told = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public async Task BothEndsSpeakWhatTheOthersSpeak()
    {
        await using var server = await GameServer.Start(new ServerSettings());
        server.Chat.HasSmallTalk = false;
        var (farm, key) = await ChatGuest.LogIn(server, "guest");
        using var reference = Start(server.Address, farm, key);
        ProvesOurServer();
        ProvesOurClient(Wait("port")[1].asInt());
        // The end of its input is the script's sign to leave; if it stayed, the next line would
        // wait until the test is cancelled.
        reference.StandardInput.Close();
        await reference.WaitForExitAsync(TestContext.Current.CancellationToken);
    }

    private void ProvesOurServer()
    {
        Assert.Equal("This is not your farm.", Wait("stranger")[1].asText());
        Wait("client", "joinedTheServer");
        Assert.Equal(1, Wait("client", "meJoinRoom")[2].getInt("usersOnline"));
        Assert.Equal("Hä?", ChatGuest.Decode(Wait("client", "messageSendFromServer")[2]).getText("message"));
        Wait("client", "heard");
    }

    private void ProvesOurClient(int port)
    {
        GameContext.apiManager = new ApiManager { loginInfo = new LoginInfo { farmID = "7", authKey = "secret" } };
        var socket = new TamvikSocketIO("chat");
        // Name and data are joined into one entry, so an event without data leaves its bare name,
        // as "open" does.
        foreach (string name in (string[])["open", "close", "said", "nothing"])
            socket.On(name, (heardName, data) => heard.Add(heardName + data));
        socket.init($"ws://127.0.0.1:{port}/socket.io/?EIO=4&transport=websocket");
        socket.Connect();
        Until(() => heard.Contains("open"));
        // The key goes along with the first packet, and stands in no address that somebody might log.
        Assert.Equal("""["server","auth",{"server_user_id":"7","auth_key":"secret"},"query",["EIO","transport"]]""", Wait("server", "auth").toText());
        socket.Emit("say", """{"text":"Hä?"}""");
        // Sent after "say", so once "nothing" is heard, the answer to "say" must already stand
        // before it in the list.
        socket.Emit("nothing", "{}");
        Until(() => heard.Contains("nothing"));
        // Nobody calls Connect again: the second "open" must come from the client's own new
        // attempt.
        socket.Emit("break", "{}");
        Until(() => heard.Count(one => one == "open") == 2);
        Assert.Equal(["open", """said{"text":"Hä?"}""", "nothing", "close", "open"], heard);
        socket.Close();
        Until(() => heard[^1] == "close");
        // Each Wait uses up one line, so two are needed: one for the broken connection and one for
        // the closed one.
        Wait("server", "lost");
        Wait("server", "lost");
    }

    /// <summary>The page's client adds its own path, and a secure page opens secure lines only.</summary>
    [Theory]
    [InlineData("https:", "wss://chat.test/?EIO=4")]
    [InlineData("http:", "ws://chat.test/?EIO=4")]
    public void APageKnowsItsOwnWayToTheServer(string protocol, string expected)
    {
        StaticConfig.LOADER_PARAMS.startFrom(new Uri(protocol + "//farm.test"));
        Assert.Equal(expected, TamvikWebGLSocketIO.createUrlForJSSocketIO("ws://chat.test/socket.io/?EIO=4"));
    }

    private void Until(Func<bool> isSo) => Assert.True(Patience.Until(isSo, () => game.Frame()), "heard " + string.Join(", ", heard));

    /// <summary>Takes the next line of the other side that begins so.</summary>
    private Json Wait(params string[] beginning)
    {
        Json? found = null;
        Until(() =>
        {
            // The count is taken once, so a pass looks at each waiting line at most once. Lines
            // that don't fit go to the back: from a, b, c a search for b leaves c, a. Order
            // between different lines is therefore not proved here.
            for (int left = told.Count; found is null && left > 0 && told.TryDequeue(out var line); left--)
            {
                if (beginning.Select((word, i) => line[i].asText() == word).All(fits => fits))
                    found = line;
                else
                    told.Enqueue(line);
            }
            return found != null;
        });
        return found!;
    }

    private Process Start(Uri server, string farm, string key)
    {
        string source = Path.Combine(Folders.Root, "tests", "socketio"), folder = Path.Combine(Folders.Build, "cache", "socketio");
        Assert.Null(Npm.Fetch(source, folder));
        var start = new ProcessStartInfo("node", [Path.Combine(source, "reference.js"), server.ToString(), farm, key]) { RedirectStandardInput = true, RedirectStandardOutput = true };
        // The script lies in the source folder and its modules in the build cache, where Node
        // wouldn't look by itself.
        start.Environment["NODE_PATH"] = Path.Combine(folder, "node_modules");
        var process = Process.Start(start)!;
        process.OutputDataReceived += (_, line) =>
        {
            // Data is null when the output ends.
            if (line.Data != null)
                told.Enqueue(Json.parse(line.Data));
        };
        process.BeginOutputReadLine();
        return process;
    }
}
