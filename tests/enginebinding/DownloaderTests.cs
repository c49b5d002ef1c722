/*
 * Tries the retry, reporting and address rules of DownloaderBase without a network. Transfer only
 * notes each address it would ask for, and the tests play the server by calling Fail or Succeed.
 * What the caller is told goes to `heard`, and what analytics is told goes to `reports`. The
 * constructor has to fill the shared settings first, since addresses and delays depend on them.
 */
using engine.core.analytics;
using engine.core.network;

namespace larkmoor.tests;

/// <summary>How often a download is tried, what its address says, and what the log may know of it.</summary>
public sealed class DownloaderTests : IDisposable
{
    private const string Server = "http://farm.test/";

    private readonly TestGame game = new();
    private readonly List<string> reports = [];
    private readonly Transfer transfer = new();
    private readonly List<string> heard = [];

    public DownloaderTests()
    {
        GameContext.asyncExecutor = new TamvikAsyncExecutor();
        GameContext.dynamicConfig = new PlainConfig();
        GameContext.apiManager = new ApiManager { platform = Stub.Make<IPlatformApiWrapper>(("analyticsID", "me")) };
        // Makes Server the game's own. Its addresses get extra parameters, while one on another
        // host is sent unchanged.
        StaticConfig.LOADER_PARAMS.startFrom(new Uri(Server));
        Analytics.addCore(Stub.Make<IAnalyticPlatform>(("isSupported", true), ("newErrorEvent", (int _, string message) => reports.Add(message))));
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Retries of -1 leave the number to the downloader. With `own` the caller looks after errors
    /// himself, and a failure is not reported to analytics.
    /// </summary>
    private void Load(string url, int retries = -1, bool own = false, ResourceType type = ResourceType.TEXT) =>
        transfer.load(url, null, type, "7", _ => heard.Add("done"), heard.Add, null, retries, own);

    [Fact]
    public void ADeadServerIsAskedFourTimesAndReportedOnceWithoutTheKeys()
    {
        Load(Server + "process?auth_key=secret&uid=5");
        for (int i = 0; i < 4; i++)
        {
            Assert.Equal(i + 1, transfer.Sent.Count);
            transfer.Fail("down");
            // Lets the pause before the next try go by. After the fourth failure the same wait
            // must bring no fifth request.
            game.Run(1.1);
        }
        Assert.Equal(4, transfer.Sent.Count);
        Assert.Equal(["down"], heard);
        // The report names the address only up to the question mark, so neither the key nor the
        // uid gets into it.
        Assert.Equal($"Download of '{Server}process' failed: down", Assert.Single(reports));
        // The first three characters of each log line give the tries left and the retries made,
        // from 3:0 to 0:3.
        Assert.Equal(["3:0", "2:1", "1:2", "0:3"], game.Logged.Select(record => record.message).Where(line => line.Contains("IO error")).Select(line => line[..3]));
        Assert.DoesNotContain(game.Logged, record => record.message.Contains("secret"));
        Assert.DoesNotContain("ret_n", transfer.Sent[0]);
        // The first request carries no ret_n, and the third is the second retry. The parameters
        // are joined with & because the address has a query already.
        Assert.Contains("&ret_n=2&asset_rev=me_", transfer.Sent[2]);
    }

    [Fact]
    public void WhoCountsHisOwnErrorsIsLeftAlone()
    {
        Load(Server + "x", 0, own: true);
        transfer.Fail("down");
        Assert.Equal((1, 0), (heard.Count, reports.Count));
    }

    [Fact]
    public void WhatComesAfterAnAbortIsThrownAway()
    {
        Load("http://elsewhere.test/x");
        Assert.Equal(["http://elsewhere.test/x"], transfer.Sent);
        transfer.Fail("down");
        // The abort falls into the wait before a retry. The planned request must not go out, and a
        // success that comes in late must reach nobody.
        transfer.abort();
        game.Run(2);
        Assert.Single(transfer.Sent);
        transfer.Succeed("late");
        Assert.Empty(heard);
    }

    [Fact]
    public void ABundlesAddressNamesItsVersion()
    {
        Load(Server + "assets/b", type: ResourceType.BUNDLE);
        // The 7 is the version that Load passes on. Here the address has no query yet, so the
        // parameter starts with a question mark.
        Assert.Equal(Server + "assets/b?asset_rev=bundlecrcrev7", transfer.Sent[0]);
    }

    private sealed class Transfer : DownloaderBase
    {
        public List<string> Sent { get; } = [];
        public void Fail(string error) => onError(error);
        public void Succeed(object data) => onComplete(data);
        protected override void onStartDownload() => Sent.Add(makeCdnUrl(url!));

        protected override void onCleanUp()
        {
        }
    }
}
