/*
 * Checks the ways by which results of tasks, threads and requests reach the game. Tasks and
 * MainThreadTask hand their callbacks to the next frame, so those tests first find calls empty and
 * then run one frame. ExecutesWaiter counts calls, and HttpRequestHelper moves on to another
 * server after a failure; both act at once, without a frame.
 */
using engine.utils;

namespace larkmoor.tests;

/// <summary>Work that ends elsewhere comes back to the game's own thread.</summary>
public sealed class BackgroundTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly List<string> calls = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_result_from_another_thread_arrives_in_a_frame_of_the_game_that_asked()
    {
        int main = Environment.CurrentManagedThreadId;
        var work = new TaskCompletionSource<int>();
        AsyncHelper.awaitTask(work.Task, result => calls.Add($"{result} {Environment.CurrentManagedThreadId == main}"));
        var tell = () => calls.Add("told");
        var thread = new Thread(() =>
        {
            work.SetResult(5);
            MainThreadTask.run(tell);
            // The same delegate twice must run twice: equal entries aren't merged.
            MainThreadTask.run(tell);
        });
        thread.Start();
        // After Join the result is surely set, so the empty list below means that it waits for a
        // frame, not that the thread was slow.
        thread.Join();
        Assert.Empty(calls);
        game.Frame();
        Assert.Equal(["5 True", "told", "told"], calls);
    }

    [Fact]
    public void A_task_that_fails_says_why()
    {
        var two = new TaskCompletionSource();
        two.SetException([new ApplicationException("first"), new ApplicationException("second")]);
        // Both messages are joined, each with a line break after it, and put into the format's
        // {0}.
        AsyncHelper.awaitTask(two.Task, null, calls.Add, "Errors: {0}");
        AsyncHelper.awaitTask(Task.FromCanceled(new CancellationToken(true)), null, calls.Add);
        // The first word counts: "refused" is told and the later done ignored. The next line does
        // it the other way round, and "late" is never heard.
        AsyncHelper.awaitTask(AsyncHelper.createTask((done, fail) => { fail("refused"); done(); }), () => calls.Add("done"), calls.Add);
        AsyncHelper.awaitTask(AsyncHelper.createTask((done, fail) => { done(); fail("late"); }), () => calls.Add("done"), calls.Add);
        Assert.Empty(calls);
        game.Frame();
        Assert.Equal(["Errors: first\nsecond\n", "task was cancelled", "refused\n", "done"], calls);
    }

    [Theory]
    [InlineData(0, "1 2 3 4")]
    [InlineData(3, "3 4")]
    public void The_last_of_many_calls_counts(int count, string expected)
    {
        int call = 0;
        // The lambda reads call when it runs, so each entry is the number of the call that set it
        // off: with a count of 3, the third and the one after it.
        var waiter = new ExecutesWaiter(count, () => calls.Add($"{call}"));
        for (call = 1; call <= 4; call++)
            waiter.Execute();
        Assert.Equal(expected, string.Join(' ', calls));
    }

    [Fact]
    public void A_request_that_fails_sends_the_next_one_to_the_next_server()
    {
        StaticConfig.LOADER_PARAMS.gameServers.update(["one/", "another/"]);
        string dead = StaticConfig.LOADER_PARAMS.gameServers.selected;
        string? asked = null;
        Action<string>? fail = null;
        var loader = Stub.Make<IResourceProvider>(("getData", (string _) => """{"ok":1}"""), ("load",
            (string url, URLVariables _, ResourceType _, string _, Action<IResourceProvider> done, Action<string> error, Action<IResourceProvider> _, int _, bool _) =>
            {
                asked = url;
                fail = error;
                // The server chosen first stays silent and leaves its error callback in fail; any
                // other answers within the call.
                if (!url.Contains(dead))
                    done(Stub.Make<IResourceProvider>(("getData", (string _) => """{"ok":1}""")));
            }));
        GameContext.downloadersProvider = Stub.Make<IDownloadersProvider>(("getDataLoader", loader));
        HttpRequestHelper.makeRequestToGameServer("/api/x", [], (Json? answer) => calls.Add($"{answer?.getInt("ok")}"), calls.Add, 3);
        // The server ends with a slash and the path begins with one, yet the address holds just
        // one between them.
        Assert.EndsWith(dead + "api/x", asked);
        fail!("down");
        // The failed request isn't repeated by itself. The caller asks again, and only this second
        // request gets the 1.
        HttpRequestHelper.makeRequestToGameServer("/api/x", [], (Json? answer) => calls.Add($"{answer?.getInt("ok")}"), calls.Add, 3);
        Assert.Equal(["down", "1"], calls);
    }
}
