using System.Collections.Concurrent;
using System.Net.WebSockets;
using System.Text;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Logging;
using tamvikwrapper.socketiowrappers;

namespace larkmoor.tests;

/// <summary>The chat's line to a server that speaks as real ones do.</summary>
public sealed class SocketTests : IAsyncLifetime
{
    private readonly TestGame game = new();
    private readonly List<string> heard = [];
    private readonly ConcurrentQueue<string> received = [];
    private readonly WebApplication server;
    private WebSocket? line;

    public SocketTests()
    {
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        builder.WebHost.UseUrls("http://127.0.0.1:0");
        server = builder.Build();
        server.UseWebSockets();
        server.Run(Answer);
    }

    public async ValueTask InitializeAsync() => await server.StartAsync();

    public async ValueTask DisposeAsync()
    {
        await server.DisposeAsync();
        game.Dispose();
    }

    [Fact]
    public async Task EventsGoBothWaysAndALostLineComesBack()
    {
        var socket = new TamvikSocketIO("chat");
        foreach (string name in (string[])["open", "close", "said"])
            socket.On(name, (heardName, data) => heard.Add(heardName + data));
        socket.init(server.Urls.First().Replace("http", "ws") + "/socket.io/?EIO=4&transport=websocket");
        socket.Connect();
        Until(() => heard.Contains("open"));
        socket.Emit("say", """{"text":"Hä?"}""");
        Until(() => heard.Contains("""said{"text":"Hä?"}"""));
        await Send("2");
        Until(() => received.Contains("3"));

        line!.Abort();
        Until(() => heard.Count(one => one == "open") == 2);
        Assert.Equal(["open", """said{"text":"Hä?"}""", "close", "open"], heard);
        socket.Close();
        Until(() => heard[^1] == "close");
    }

    private void Until(Func<bool> isSo) => Assert.True(Patience.Until(isSo, () => game.Frame()), "heard " + string.Join(", ", heard));

    private Task Send(string packet) => line!.SendAsync(Encoding.UTF8.GetBytes(packet), WebSocketMessageType.Text, true, CancellationToken.None);

    private async Task Answer(HttpContext context)
    {
        line = await context.WebSockets.AcceptWebSocketAsync();
        await Send("""0{"sid":"a","upgrades":[],"pingInterval":25000,"pingTimeout":60000}""");
        byte[] part = new byte[1000];
        try
        {
            while (line.State == WebSocketState.Open)
            {
                string packet = Encoding.UTF8.GetString(part, 0, (await line.ReceiveAsync(part, context.RequestAborted)).Count);
                received.Enqueue(packet);
                if (packet == "40")
                    await Send("""40{"sid":"b"}""");
                else if (packet.StartsWith("42[\"say\""))
                    await Send(packet.Replace("\"say\"", "\"said\""));
            }
        }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException)
        {
            // the other side has gone
        }
    }
}
