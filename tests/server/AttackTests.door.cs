using System.Net;
using System.Net.NetworkInformation;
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

    /// <summary>Hundreds of forms that never end take neither much room here nor that of a player who comes home from a long trip.</summary>
    [Theory]
    [InlineData("auth/login", 900_000, "400")]
    [InlineData("api/android/confirm_purchase", 900_000, "503")]
    [InlineData("process", 900_000, "503")]
    [InlineData("process", 250_000, "503")]
    public async Task HalfSentFormsShutNobodyOut(string door, int length, string answer)
    {
        const int strangers = 260; // who have more to say together than all players
        var patience = TimeSpan.FromMinutes(5); // that is much to carry for a busy machine
        var end = TestContext.Current.CancellationToken;
        await using var server = await GameServer.Start(new());
        var (farm, key) = await ChatGuest.LogIn(server, "ann");
        var lines = new List<NetworkStream>();
        var sent = new List<Task>();
        for (int i = 0; i < strangers; i++)
        {
            lines.Add(new TcpClient(server.Address.Host, server.Address.Port).GetStream());
            byte[] half = Encoding.ASCII.GetBytes($"POST /{door} HTTP/1.1\r\nHost: here\r\nContent-Type: application/x-www-form-urlencoded\r\nContent-Length: {length}\r\n\r\n{new string('x', length - 1)}");
            sent.Add(lines[i].WriteAsync(half, end).AsTask().ContinueWith(static _ => { }, TaskScheduler.Default));
        }
        await Task.WhenAll(sent).WaitAsync(patience, end);
        using var client = new HttpClient();
        using var trip = new StringContent($"server_user_id={farm}&auth_key={key}&command=save_game&{string.Join('&', Enumerable.Range(0, 2000).Select(i => $"{i}={new string('x', 990)}"))}", Encoding.ASCII, "application/x-www-form-urlencoded");
        using var home = await client.PostAsync(new Uri(server.Address, $"process?server_user_id_cash={farm}&auth_key_cash={key}"), trip, end);
        Assert.Equal(HttpStatusCode.OK, home.StatusCode);
        // Where a system throws away what a line that was hung up on had still to say, another one has heard it.
        string? heard = null;
        await foreach (var line in Task.WhenEach(lines.Select(hear)).WithCancellation(end))
        {
            heard = await line;
            if (heard != null) break;
        }
        Assert.Contains(answer, heard);
        lines.ForEach(line => line.Dispose());
    }

    /// <summary>Whoever sends his form drop by drop is heard for a minute, and no longer. Here it is a second.</summary>
    [Theory]
    [InlineData("auth/login", 12_000)]
    [InlineData("api/android/confirm_purchase", 12_000)]
    [InlineData("api/android/confirm_purchase", 100_000, "503")]
    [InlineData("process", 12_000)]
    [InlineData("process", 100_000, "503")]
    [InlineData("process?{player}", 100_000)]
    [InlineData("process?{player}", 1_000_000, "503")]
    public async Task NoFormIsOnItsWayForEver(string door, int length, string? answer = null)
    {
        var end = TestContext.Current.CancellationToken;
        bool isPlayer = door.Contains("{player}"); // whose login is a form, too, and the machine may be busy
        await using var server = await GameServer.Start(new() { Patience = TimeSpan.FromSeconds(isPlayer ? 5 : 1) });
        var (farm, key) = isPlayer ? await ChatGuest.LogIn(server, "ann") : ("", "");
        using var line = new TcpClient(server.Address.Host, server.Address.Port).GetStream();
        await line.WriteAsync(Encoding.ASCII.GetBytes(
            $"POST /{door.Replace("{player}", $"server_user_id_cash={farm}&auth_key_cash={key}")} HTTP/1.1\r\nHost: here\r\nContent-Type: application/x-www-form-urlencoded\r\nContent-Length: {length}\r\n\r\n"), end);
        var heard = hear(line);
        for (int drop = 0; drop < 100 && !heard.IsCompleted; drop++)
        {
            await Task.WhenAny(heard, Task.Delay(100, end));
            await line.WriteAsync(new byte[100], end).AsTask().ContinueWith(static _ => { }, TaskScheduler.Default); // no line is as slow as that
        }
        Assert.True(heard.IsCompleted);
        if (answer == null) Assert.Null(await heard);
        else Assert.Contains(answer, await heard);
    }

    /// <summary>Null when he was only hung up on.</summary>
    private static async Task<string?> hear(NetworkStream line)
    {
        try
        {
            return await new StreamReader(line).ReadLineAsync(TestContext.Current.CancellationToken);
        }
        catch (IOException)
        {
            return null;
        }
    }

    /// <summary>Behind a proxy everybody seems to sit at this machine, and so does a page that its owner has open.</summary>
    [Theory]
    [InlineData("X-Forwarded-For", "127.0.0.1, 203.0.113.7", 40)]
    [InlineData("Origin", "http://elsewhere.example", 40)]
    [InlineData("Origin", "http://{host}", 60)]
    public async Task OnlyTheOwnerFoundsAsManyFarmsAsHeLikes(string header, string value, int most)
    {
        var clock = new ManualClock();
        await using var server = await GameServer.Start(new() { Clock = clock });
        using var client = new HttpClient();
        client.DefaultRequestHeaders.Add(header, value.Replace("{host}", server.Address.Authority));
        Assert.Equal(most, await letIn());
        clock.Move(4 * 60);
        Assert.Equal(60, await letIn()); // another class waits for minutes, not for the whole lesson

        async Task<int> letIn()
        {
            int count = 0;
            for (int i = 0; i < 60; i++)
            {
                using var login = new FormUrlEncodedContent(new Dictionary<string, string> { ["method"] = "device_id", ["uid"] = $"{i}", ["secret"] = "secret" });
                using var answer = await client.PostAsync(new Uri(server.Address, "auth/login"), login, TestContext.Current.CancellationToken);
                if ((await answer.Content.ReadAsStringAsync(TestContext.Current.CancellationToken)).Contains("farm_id")) count++;
            }
            return count;
        }
    }

    /// <summary>The system gives a program only so many, and ends one that runs out of them.</summary>
    [Fact]
    public async Task NobodyTakesAllTheLines()
    {
        const int most = 200;
        var end = TestContext.Current.CancellationToken;
        await using var server = await GameServer.Start(new() { Address = "0.0.0.0" });
        var outside = NetworkInterface.GetAllNetworkInterfaces().Where(card => card.OperationalStatus == OperationalStatus.Up).SelectMany(card => card.GetIPProperties().UnicastAddresses)
            .FirstOrDefault(own => own.Address.AddressFamily == AddressFamily.InterNetwork && !IPAddress.IsLoopback(own.Address));
        Assert.SkipWhen(outside == null, "Nobody comes to this machine from elsewhere.");
        var door = new IPEndPoint(outside!.Address, server.Address.Port);

        var lines = new List<TcpClient>();
        for (int i = 0; i < most + 100; i++)
        {
            lines.Add(new());
            await lines[i].ConnectAsync(door, end);
        }
        Assert.Equal(most, (await Task.WhenAll(lines.Select(isHeard))).Count(heard => heard));
        using var host = new TcpClient("127.0.0.1", door.Port);
        Assert.True(await isHeard(host));
        lines.ForEach(line => line.Dispose());
        Assert.True(Patience.Until(() =>
        {
            using var friend = new TcpClient();
            friend.Connect(door);
            return isHeard(friend).GetAwaiter().GetResult();
        }, static () => { }), "their places are free again");

        async Task<bool> isHeard(TcpClient line)
        {
            await line.GetStream().WriteAsync("GET /nothing HTTP/1.1\r\nHost: here\r\n\r\n"u8.ToArray(), end).AsTask().ContinueWith(static _ => { }, TaskScheduler.Default);
            return await hear(line.GetStream()) != null;
        }
    }

    /// <summary>What somebody has asked for and doesn't read waits in the server's memory.</summary>
    [Fact]
    public async Task NoFileIsHandedOverAtOnce()
    {
        await using var server = await GameServer.Start(new() { WebFolder = TriedContent.Own });
        var line = new BrokenLine();
        server.Between = (context, next) =>
        {
            context.Response.Body = line;
            return next(context);
        };
        using var client = new HttpClient();
        await client.GetAsync(new Uri(server.Address, "assets/kelvarn/config/client.tamvik.prod.gz"), TestContext.Current.CancellationToken);
        Assert.InRange(line.Taken, 1, 64 * 1024);
    }

    /// <summary>Ends with the first piece.</summary>
    private sealed class BrokenLine : MemoryStream
    {
        public int Taken { get; private set; }

        public override ValueTask WriteAsync(ReadOnlyMemory<byte> bytes, CancellationToken stop = default)
        {
            Taken = bytes.Length;
            throw new IOException();
        }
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
