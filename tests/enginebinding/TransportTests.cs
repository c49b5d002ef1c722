/*
 * Sends calls through the transport to a small web service on this machine and checks when they
 * are repeated and what the caller hears. Ask hands a call to the transport; Serve then answers a
 * fixed row of requests on a worker thread while the test's thread steps the game. Each request is
 * noted in asked with the game's time, and each result ends up in heard.
 */
using System.Net;
using System.Text;
using tamvikwrapper.network;
using HttpMethod = engine.core.interfaces.HttpMethod;

namespace larkmoor.tests;

/// <summary>Calls to an outside service that answers as the test says.</summary>
public sealed class TransportTests : IDisposable
{
    private readonly TestGame game = new(waitsForFiles: true);
    private readonly HttpListener service;
    private readonly string address;
    /// <summary>
    /// Filled by the worker thread in Serve and read by the tests only after that work is done, so
    /// it needs no lock.
    /// </summary>
    private readonly List<(long at, string query)> asked = [];
    private readonly List<string> heard = [];
    private readonly TamvikUrlTransportProvider transport = new();

    public TransportTests()
    {
        GameContext.asyncExecutor = new TamvikAsyncExecutor();
        (service, address) = Listen();
    }

    public void Dispose()
    {
        service.Close();
        game.Dispose();
    }

    /// <summary>On any port that nobody else has.</summary>
    private static (HttpListener, string) Listen()
    {
        while (true)
        {
            // Ports run from 20000 to 31999, as the upper bound is left out. A port in use makes
            // Start throw, and the loop tries another.
            string address = $"http://127.0.0.1:{Random.Shared.Next(20_000, 32_000)}/";
            var service = new HttpListener { Prefixes = { address } };
            try
            {
                service.Start();
                return (service, address);
            }
            catch (HttpListenerException)
            {
            }
        }
    }

    [Fact]
    public void CallsGoOutOneByOneAndABusyServiceIsAskedAgain()
    {
        Ask("a");
        Ask("b");
        // The busy answer comes with status 200 and is known by its text alone. Call a then goes
        // behind b, so the service sees a, b, a.
        Serve((200, "Too many requests per second"), (200, "for b"), (200, "for a"));

        Assert.Equal(["?n=a&sig=hush", "?n=b&sig=hush", "?n=a&sig=hush"], asked.Select(it => it.query));
        Assert.Equal(["for b", "for a"], heard);
        Assert.All(asked.Zip(asked.Skip(1)), pair => Assert.True(pair.Second.at - pair.First.at >= 400)); // half a second, but for the frame in which the first one went out
        Assert.DoesNotContain(game.Logged, record => record.message.Contains("hush"));
    }

    [Fact]
    public void AfterTenFailuresTheCallerHearsTheLastOne()
    {
        Ask("a");
        // The first nine failures are only repeated; the caller hears the tenth, and hears it
        // once.
        Serve([.. Enumerable.Range(1, 10).Select(i => (500, $"broken {i}"))]);
        Assert.Equal(["error broken 10"], heard);
    }

    /// <summary>
    /// Successes and errors go into one list, told apart by the word "error" in front.
    /// </summary>
    private void Ask(string name) => transport.invokeApiRequest(
        HttpMethod.GET, address, new URLVariables { ["n"] = name, ["sig"] = "hush" }, heard.Add, error => heard.Add("error " + error));

    /// <summary>The game waits for each answer, so that its time is the same on every machine.</summary>
    private void Serve(params (int status, string text)[] answers)
    {
        var serving = Task.Run(() =>
        {
            foreach (var (status, text) in answers)
            {
                var call = service.GetContext();
                asked.Add((game.Now, call.Request.Url!.Query));
                call.Response.StatusCode = status;
                // The last argument makes Close wait until the answer is sent, before the next
                // request is taken.
                call.Response.Close(Encoding.UTF8.GetBytes(text), true);
            }
        });
        Assert.True(Patience.Until(() => serving.IsCompleted, () => game.Frame()));
        // The task is done when the last answer has been sent; the caller hears it only in a later
        // frame.
        game.Run(1);
    }
}
