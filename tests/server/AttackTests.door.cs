using System.Net;
using System.Net.Sockets;
using System.Text;
using larkmoor.server;

namespace larkmoor.tests;

// What they have tried at the server's own door.
public sealed partial class AttackTests
{
    private const int LONG = 20_000_000;

    /// <summary>Whoever only says that he plays is heard as long as somebody who wants to log in.</summary>
    [Theory]
    [InlineData(true, HttpStatusCode.OK)]
    [InlineData(false, HttpStatusCode.RequestEntityTooLarge)]
    public async Task OnlyPlayersHaveMuchToSay(bool hasKey, HttpStatusCode expected)
    {
        await using var server = await GameServer.Start(new());
        var (farm, key) = await ChatGuest.LogIn(server, "ann");
        using var client = new HttpClient();
        client.DefaultRequestHeaders.ExpectContinue = true; // who isn't heard doesn't begin
        using var form = new StringContent($"server_user_id={farm}&auth_key={key}&command=save_game&" + parts(LONG), Encoding.ASCII, "application/x-www-form-urlencoded");
        using var answer = await client.PostAsync(new Uri(server.Address, $"process?server_user_id_cash={farm}&auth_key_cash={(hasKey ? key : "guessed")}"), form, TestContext.Current.CancellationToken);
        Assert.Equal(expected, answer.StatusCode);

        static string parts(int length) => string.Join('&', Enumerable.Range(0, length / 1000).Select(i => $"{i}={new string('x', 990)}"));
    }

    /// <summary>Each takes room on the disk until all of it is here, which may be never. Whoever sends another has given it up.</summary>
    [Fact]
    public async Task OnePlayerSendsOneLongFormAtATime()
    {
        await using var server = await GameServer.Start(new());
        var (farm, key) = await ChatGuest.LogIn(server, "ann");
        using var first = await begin();
        using var second = await begin();
        Assert.Contains("503", await first.ReadLineAsync(TestContext.Current.CancellationToken).AsTask().WaitAsync(TimeSpan.FromSeconds(60), TestContext.Current.CancellationToken));

        // Until the server has begun to listen.
        async Task<StreamReader> begin()
        {
            var line = new TcpClient(server.Address.Host, server.Address.Port).GetStream();
            await line.WriteAsync(Encoding.ASCII.GetBytes(
                $"POST /process?server_user_id_cash={farm}&auth_key_cash={key} HTTP/1.1\r\nHost: here\r\nExpect: 100-continue\r\nContent-Type: application/x-www-form-urlencoded\r\nContent-Length: {LONG}\r\n\r\n"));
            var answer = new StreamReader(line);
            Assert.Contains("100", await answer.ReadLineAsync());
            Assert.Equal("", await answer.ReadLineAsync());
            return answer;
        }
    }

    /// <summary>One account talks all the time. What others have said stays readable.</summary>
    [Fact]
    public async Task NobodyTalksTheOthersAway()
    {
        var clock = new ManualClock();
        await using var server = await GameServer.Start(new() { Clock = clock, WebFolder = TriedContent.Own });
        server.Chat.HasSmallTalk = false;
        using var ann = await ChatGuest.Enter(server, "ann");
        using var bob = await ChatGuest.Enter(server, "bob");
        using var cheat = await ChatGuest.Enter(server, "cheat");
        foreach (var (guest, text) in new[] { (ann, "Who has eggs?"), (bob, "I have!") })
        {
            await guest.Say(text);
            await guest.Settle();
        }
        for (int i = 0; i < 60; i++)
        {
            clock.Move(60);
            await cheat.Say("", type: "ID");
            await cheat.Settle();
        }
        using var cat = await ChatGuest.Enter(server, "cat");
        var read = ChatGuest.Decode(cat.Entered).Select(message => message.getText("message")).ToList();
        Assert.Equal(50, read.Count);
        Assert.Equal(["Who has eggs?", "I have!"], read.Take(2));
    }
}
