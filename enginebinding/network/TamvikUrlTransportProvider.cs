/*
 * Sends API requests one at a time from a queue and reports each result through the callbacks
 * given with it. A request passes from enqueue to processQueue, which reserves a start time, then
 * to send, which polls until the answer, an error or the deadline. Both endings free the current
 * slot before anything else is queued, because processQueue does nothing while the slot is taken.
 * Failed requests return through enqueue, which also decides when to give up.
 */
using engine.core.timers;
using engine.core.utils.log;
using HttpMethod = engine.core.interfaces.HttpMethod;

namespace tamvikwrapper.network;

/// <summary>
/// Simple calls to outside services. Those count how often they are asked, so that one call goes out after the other, half a
/// second apart at least; one that fails goes to the end of the line, ten times in all.
/// </summary>
public sealed class TamvikUrlTransportProvider : ITransportProvider
{
    private const int TIMEOUT = 10;
    private const int MAX_TRIES = 10;
    private const int GAP = 500;
    private const string TOO_FAST = "Too many requests per second";

    private readonly Queue<QueuedRequestData> requestQueue = [];
    /// <summary>
    /// Set from the moment a request is taken off the queue, so its waiting time before sending
    /// counts as busy too.
    /// </summary>
    private QueuedRequestData? _currentRequestData;
    private long lastRequestTime;

    private static long now => GameRoot.current.clock.milliseconds;

    public void invokeApiRequest(HttpMethod method, string url, URLVariables? params_, Action<string>? callback, Action<string>? errback) =>
        enqueue(new(method, url, params_ ?? [], callback, errback));

    /// <summary>No service here takes files.</summary>
    public bool uploadData(string data, string fname, string dataname, string url, Action? onUploadComplete, Action<string>? onError) =>
        throw new NotImplementedException();

    private void enqueue(QueuedRequestData request)
    {
        // The count starts at 0 and rises after each failure, so the tenth failure arrives here
        // with 10 and is reported instead of queued.
        if (request.tries < MAX_TRIES)
            requestQueue.Enqueue(request);
        else if (request.errback != null)
            CallbackGuard.call(() => request.errback(request.lastError));
        else
            Log.e($"request never completed: '{request}' : {request.lastError}", LogTag._);
        processQueue();
    }

    private void processQueue()
    {
        if (_currentRequestData != null || !requestQueue.TryDequeue(out var next))
            return;
        _currentRequestData = next;
        // With a last start at 1000 and now at 1200, the delay is 300 and 1500 is stored. Storing
        // the planned start, not the present time, keeps the gap right for the next request.
        long delay = Math.Max(0, lastRequestTime + GAP - now);
        lastRequestTime = now + delay;
        Log.i($"Social api request, {delay}, {next}", LogTag._);
        TimerHelper.setTimeout(() => send(next), delay / 1000f, 1);
    }

    private void send(QueuedRequestData request)
    {
        var www = request.method == HttpMethod.POST ? new ZephWWW(request.url, request.params_)
            : new ZephWWW(request.params_.Count == 0 ? request.url : $"{request.url}?{request.params_}");
        long deadline = now + TIMEOUT * 1000;
        // The wait ends on completion or at the deadline. A request still unfinished by then
        // counts as failed, like one with an error.
        GameContext.asyncExecutor.executeAsync(
            null, () => end(() => onAnswer(request, www.text)), () => end(() => onError(request, errorOf(www))), () => www.isDone || now >= deadline,
            () => !www.isDone || www.error != null);

        void end(Action tell)
        {
            // The answer is read before disposal, and disposal then cancels a transfer that ran
            // past the deadline.
            tell();
            www.Dispose();
        }
    }

    /// <summary>What the service itself says explains more than a status.</summary>
    private static string errorOf(ZephWWW www) => !www.isDone ? "Request timeout" : www.text is { Length: > 0 } said ? said : www.error ?? "";

    private void onAnswer(QueuedRequestData request, string answer)
    {
        _currentRequestData = null;
        // A service may refuse with an ordinary answer, so the text is searched too and a match
        // costs one try.
        if (answer.Contains(TOO_FAST, StringComparison.Ordinal))
        {
            Log.w($"{TOO_FAST}: {request}", LogTag._);
            request.tries++;
            enqueue(request);
            return;
        }
        Log.i($"api request result: '{LogSecrets.mask(answer)}'", LogTag._);
        // If the callback queues another request, that one can start at once; the call below then
        // finds the slot taken and returns.
        CallbackGuard.call(() => request.callback?.Invoke(answer));
        processQueue();
    }

    private void onError(QueuedRequestData request, string error)
    {
        Log.i("API request error: " + LogSecrets.mask(error), LogTag._);
        _currentRequestData = null;
        request.tries++;
        request.lastError = error;
        enqueue(request);
    }

    /// <summary>
    /// The same instance goes back into the queue, which is how its tries and last error survive
    /// between attempts.
    /// </summary>
    private sealed record QueuedRequestData(HttpMethod method, string url, URLVariables params_, Action<string>? callback, Action<string>? errback)
    {
        public int tries { get; set; }
        public string lastError { get; set; } = "";

        /// <summary>For logs, where a signature has no business.</summary>
        public override string ToString() => $"{url}?{string.Join('&', params_.Keys)}";
    }
}
