using System.Net;
using System.Net.Sockets;
using System.Text;
using engine.core;
using engine.core.utils;
using tamvikwrapper;
using tamvikwrapper.network;
using HttpMethod = engine.core.interfaces.HttpMethod;

namespace larkmoor.tests;

/// <summary>Calls to an outside service that answers as the test says.</summary>
public sealed class TransportTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly HttpListener service = new();
    private readonly string address;
    private readonly List<(long at, string query)> asked = [];
    private readonly List<string> heard = [];
    private readonly TamvikUrlTransportProvider transport = new();

    public TransportTests()
    {
        GameContext.asyncExecutor = new TamvikAsyncExecutor();
        var free = new TcpListener(IPAddress.Loopback, 0);
        free.Start();
        address = $"http://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}/";
        free.Stop();
        service.Prefixes.Add(address);
        service.Start();
    }

    public void Dispose()
    {
        service.Close();
        game.Dispose();
    }

    [Fact]
    public void CallsGoOutOneByOneAndABusyServiceIsAskedAgain()
    {
        Ask("a");
        Ask("b");
        Serve((200, "Too many requests per second"), (200, "for b"), (200, "for a"));

        Assert.Equal(["?n=a&sig=hush", "?n=b&sig=hush", "?n=a&sig=hush"], asked.Select(it => it.query));
        Assert.Equal(["for b", "for a"], heard);
        Assert.All(asked.Zip(asked.Skip(1)), pair => Assert.True(pair.Second.at - pair.First.at >= 100)); // a busy machine notices the first of them late
        Assert.DoesNotContain(game.Logged, record => record.message.Contains("hush"));
    }

    [Fact]
    public void AfterTenFailuresTheCallerHearsTheLastOne()
    {
        Ask("a");
        Serve([.. Enumerable.Range(1, 10).Select(i => (500, $"broken {i}"))]);
        Assert.Equal(["error broken 10"], heard);
    }

    private void Ask(string name) => transport.invokeApiRequest(
        HttpMethod.GET, address, new URLVariables { ["n"] = name, ["sig"] = "hush" }, heard.Add, error => heard.Add("error " + error));

    private void Serve(params (int status, string text)[] answers)
    {
        foreach (var (status, text) in answers)
        {
            var call = service.GetContextAsync();
            RunUntil(() => call.IsCompleted);
            asked.Add((game.Now, call.Result.Request.Url!.Query));
            int before = heard.Count, logged = game.Logged.Count;
            call.Result.Response.StatusCode = status;
            call.Result.Response.Close(Encoding.UTF8.GetBytes(text), true);
            RunUntil(() => game.Logged.Count > logged || heard.Count > before);
        }
    }

    /// <summary>The game's clock hardly moves while the network works, so that no call runs out of time on a slow machine.</summary>
    private void RunUntil(Func<bool> isSo)
    {
        for (var clock = System.Diagnostics.Stopwatch.StartNew(); !isSo() && clock.Elapsed.TotalSeconds < 60;)
        {
            game.Frame(.001f);
            Thread.Sleep(1);
        }
        Assert.True(isSo());
    }
}
