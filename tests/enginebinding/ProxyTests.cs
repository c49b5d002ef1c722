using System.Diagnostics;
using System.Net;
using tamvikwrapper.network;

[assembly: AssemblyFixture(typeof(larkmoor.tests.OutwardCalls))]

namespace larkmoor.tests;

/// <summary>Whoever builds the game behind a proxy tests it there, too.</summary>
public sealed class OutwardCalls
{
    public OutwardCalls() => OutwardProxy.settle();
}

/// <summary>Where the system sends all calls to a proxy, which leads into the internet only.</summary>
public sealed class ProxyTests
{
    private const string Proxy = "http://127.0.0.1:9"; // nobody is there

    [Theory]
    [InlineData("http://127.0.0.1:41234/", true)]
    [InlineData("ws://localhost:8080/socket.io/", true)]
    [InlineData("http://[::1]:8080/", true)]
    [InlineData("http://192.168.0.5:8080/", true)]
    [InlineData("http://10.1.2.3:8080/", true)]
    [InlineData("http://172.31.0.1:8080/", true)]
    [InlineData("http://[fe80::1234]:8080/", true)]
    [InlineData("http://[fd12:3456::5]:8080/", true)]
    [InlineData("http://Annas-PC:8080/", true)]
    [InlineData("http://anna.local:8080/", true)]
    [InlineData("http://172.32.0.1:8080/", false)]
    [InlineData("http://[2001:db8::5]:8080/", false)]
    [InlineData("https://farm.test/news", false)]
    [InlineData("https://local.farm.test/", false)]
    public void OnlyCallsIntoTheInternetTakeIt(string address, bool isNear)
    {
        var proxy = new OutwardProxy(new WebProxy(Proxy));
        Assert.Equal((isNear, isNear ? null : new Uri(Proxy)), (proxy.IsBypassed(new(address)), proxy.GetProxy(new(address))));
    }

    /// <summary>The program as a player starts it: farm and chat come from the server in it. His system speaks a language that the game doesn't, and another one besides.</summary>
    [Fact, Trait("speed", "slow")]
    public void TheGameFindsItsOwnServer()
    {
        string home = Directory.CreateTempSubdirectory("larkmoor-proxy").FullName;
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "larkmoor.desktop.dll"), "--home", home, "--farm", "18", "--log"]) { RedirectStandardOutput = true };
        foreach (string name in (string[])["http_proxy", "https_proxy", "all_proxy"]) start.Environment[name] = Proxy;
        foreach (string name in (string[])["no_proxy", "NO_PROXY"]) start.Environment.Remove(name);
        (start.Environment["LANG"], start.Environment["LANGUAGE"], start.Environment["SDL_AUDIO_DRIVER"]) = ("nl_NL.UTF-8", "nl:fr:en", "dummy");
        var awaited = new List<string> { "hiding splash", "onJoinedServer" };
        if (OperatingSystem.IsLinux()) awaited.Add("Using system locale: fr_FR");
        using var game = Process.Start(start)!;
        try
        {
            game.OutputDataReceived += (_, line) =>
            {
                lock (awaited) awaited.RemoveAll(words => line.Data?.Contains(words) == true);
            };
            game.BeginOutputReadLine();
            Patience.Until(() => game.HasExited || awaited.Count == 0, static () => { });
            lock (awaited) Assert.Empty(awaited);
        }
        finally
        {
            game.Kill();
            game.WaitForExit();
            Directory.Delete(home, true);
        }
    }
}
