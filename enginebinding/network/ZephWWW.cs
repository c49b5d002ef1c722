/*
 * Runs one HTTP, file or cached bundle request on a background task and offers its state to a
 * caller that polls. The constructors start the task, guard turns exceptions into an error text,
 * and transfer or take fills in the answer and the byte counts. Results are meant to be read once
 * isDone is true, since the task writes those fields without a lock; only the two counters are
 * read while it runs. Dispose cancels the transfer but leaves an answer that has already arrived
 * readable.
 */
using System.Net;
using System.Net.Http.Headers;
using HttpMethod = System.Net.Http.HttpMethod;

namespace tamvikwrapper.network;

/// <summary>
/// One request, sent as soon as it is made. Whoever made it asks every frame whether it is done and then reads the answer
/// or the error. The bytes travel on another thread.
/// </summary>
public sealed class ZephWWW : IDisposable
{
    /// <summary>A server that says nothing for so long has gone.</summary>
    private static readonly TimeSpan SILENCE = TimeSpan.FromSeconds(60);

    private const string NOT_READY =
        "You are trying to load data from a www stream which has not completed the download yet.\n" +
        "You need to yield the download or wait until isDone returns true.";

    private static readonly HttpClient CLIENT = new(new SocketsHttpHandler { PooledConnectionLifetime = TimeSpan.FromMinutes(5) })
    {
        // HttpClient's own timeout would limit the request as a whole and could cut off a long
        // download that is still moving. The silence timer in transfer takes its place.
        Timeout = Timeout.InfiniteTimeSpan,
    };

    private readonly CancellationTokenSource _stop = new();
    private readonly Task _transfer;
    private byte[]? _answer;
    private string? _connectionError;
    /// <summary>
    /// Local files and cached bundles never set a status, so this start value lets them count as
    /// successful.
    /// </summary>
    private HttpStatusCode _status = HttpStatusCode.OK;
    private Dictionary<string, string> _headers = [];
    private Package? _assetBundle;
    /// <summary>
    /// Written by the transfer and read by the polling thread at the same time, hence the
    /// Interlocked access to both counters.
    /// </summary>
    private long _received;
    private long _expected;

    public ZephWWW(string url) : this(url, HttpMethod.Get, null)
    {
    }

    /// <summary>Posts a form.</summary>
    public ZephWWW(string url, IEnumerable<KeyValuePair<string, string?>> form)
        : this(url, HttpMethod.Post, new FormUrlEncodedContent(form.Select(field => KeyValuePair.Create(field.Key, field.Value ?? ""))))
    {
    }

    /// <summary>Posts a body that is a form already; without one it only fetches.</summary>
    public ZephWWW(string url, byte[]? postData, IReadOnlyDictionary<string, string>? headers = null)
        : this(url, postData == null ? HttpMethod.Get : HttpMethod.Post, bodyOf(postData), headers)
    {
    }

    private ZephWWW(string url, HttpMethod method, HttpContent? body, IReadOnlyDictionary<string, string>? headers = null)
    {
        this.url = url;
        // The address must be set before this, because the task may read it immediately.
        _transfer = GameRoot.runAside(() => guard(() => transfer(method, body, headers)));
    }

    /// <summary>A bundle from the device's cache, or from the network into the cache.</summary>
    private ZephWWW(string url, string name, uint version, uint crc)
    {
        this.url = url;
        var cache = GameRoot.current.find<BundleCache>();
        _transfer = GameRoot.runAside(() => guard(async () =>
        {
            if (cache?.get(name, version, crc) is { } kept)
            {
                take(kept);
                return;
            }
            await transfer(HttpMethod.Get, null, null);
            // A status such as 404 doesn't throw, so it is checked here; otherwise the server's
            // error page would be stored as a bundle.
            if (failure != null)
                return;
            // Throwing makes guard record the message as the error, which also keeps the damaged
            // bytes out of the cache and makes the readers return nothing.
            if (crc != 0 && Package.Checksum(_answer) != crc)
                throw new InvalidDataException("The bundle was damaged on its way");
            cache?.put(name, version, _answer!);
        }));
    }

    /// <summary>The cache knows the bundle by the last part of its address. A checksum of 0 checks nothing.</summary>
    public static ZephWWW LoadFromCacheOrDownload(string url, uint version, uint crc = 0) =>
        new(url, UrlHelper.getFileName(UrlHelper.withoutQuery(url)), version, crc);

    public static string EscapeURL(string s) => WebUtility.UrlEncode(s);

    public static string UnEscapeURL(string s) => WebUtility.UrlDecode(s);

    // ---- while it runs ----

    public string url { get; }
    public bool isDone => _transfer.IsCompleted;
    public bool keepWaiting => !isDone;
    public long bytesDownloaded => Interlocked.Read(ref _received);

    /// <summary>From 0 to 1; 0 as long as nobody knows how much will come.</summary>
    public float progress => isDone ? 1 : Interlocked.Read(ref _expected) is > 0 and var all ? (float)bytesDownloaded / all : 0;

    /// <summary>Ends the transfer too.</summary>
    public void Dispose() => _stop.Cancel();

    // ---- when it is done ----

    public string? error => isDone ? failure : null;

    /// <summary>
    /// A connection error comes before the status. A 404 without one gives "404 error", while 399
    /// and below give null.
    /// </summary>
    private string? failure => _connectionError ?? ((int)_status >= 400 ? $"{(int)_status} error" : null);

    /// <summary>
    /// The body of an answer with an error status is still returned, because mayRead looks only at
    /// connection errors. That is how a service's own explanation reaches the caller.
    /// </summary>
    public string text => mayRead() && _answer != null ? System.Text.Encoding.UTF8.GetString(_answer) : "";

    public byte[] bytes => mayRead() && _answer != null ? _answer : [];

    /// <summary>
    /// An unreadable request gives a blank 2 by 2 texture, whereas a readable one without content
    /// gives null. Each call decodes again, so keep the result.
    /// </summary>
    public Texture? texture => !mayRead() ? new Texture(2, 2) : _answer == null ? null : Texture.Decode(_answer, UrlHelper.getFileName(url), shrinks: true);

    /// <summary>
    /// The package is made on the first successful read and the same one is returned afterwards. A
    /// null isn't remembered, so a call that came too early can be repeated.
    /// </summary>
    public Package? assetBundle => _assetBundle ??= mayRead() && _answer != null
        ? new Package(_answer) { Name = UrlHelper.getFileName(UrlHelper.withoutQuery(url)) }
        : null;

    public IReadOnlyDictionary<string, string> responseHeaders => isDone ? _headers : new Dictionary<string, string>();

    /// <summary>A local file is waited for, everything else is none of a frame's business.</summary>
    private bool mayRead()
    {
        // This blocks the calling thread until the file is read. A failed read doesn't throw here,
        // since guard has already turned it into an error text.
        if (!isDone && isLocal)
            _transfer.Wait();
        if (!isDone)
            EngineLog.Write(LogType.Error, NOT_READY);
        return isDone && _connectionError == null;
    }

    private bool isLocal => url.StartsWith("file://", StringComparison.OrdinalIgnoreCase);

    // ---- the transfer, on another thread ----

    private async Task guard(Func<Task> work)
    {
        try
        {
            await work();
        }
        catch (OperationCanceledException)
        {
            // Dispose cancels _stop, which gives "Request aborted". If only the silence timer ran
            // out, _stop is untouched and the text is "Request timeout".
            _connectionError = _stop.IsCancellationRequested ? "Request aborted" : "Request timeout";
        }
        catch (Exception error)
        {
            _connectionError = error.Message;
        }
    }

    private async Task transfer(HttpMethod method, HttpContent? body, IReadOnlyDictionary<string, string>? headers)
    {
        if (isLocal)
        {
            take(await File.ReadAllBytesAsync(new Uri(url).LocalPath, _stop.Token));
            return;
        }
        using var request = new HttpRequestMessage(method, url) { Content = body };
        foreach (var (name, value) in headers ?? new Dictionary<string, string>())
            request.Headers.TryAddWithoutValidation(name, value);
        // Linked to _stop, so one token ends the transfer both on disposal and on silence.
        using var silence = CancellationTokenSource.CreateLinkedTokenSource(_stop.Token);
        silence.CancelAfter(SILENCE);
        // Returning at the headers lets the body be read in parts below, so that progress moves
        // and silence can be noticed.
        using var response = await CLIENT.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, silence.Token);
        _status = response.StatusCode;
        _headers = response.Headers.Concat(response.Content.Headers).ToDictionary(header => header.Key, header => string.Join(", ", header.Value));
        _headers["STATUS"] = $"HTTP/1.1 {(int)_status} error";
        // Without a stated length this is 0, which keeps progress at 0 until the end.
        Interlocked.Exchange(ref _expected, response.Content.Headers.ContentLength ?? 0);

        using var content = await response.Content.ReadAsStreamAsync(silence.Token);
        // The length is only a starting capacity, capped at about a gigabyte; the stream grows
        // when more arrives.
        var received = new MemoryStream((int)Math.Min(_expected, int.MaxValue / 2));
        byte[] part = new byte[32 * 1024];
        int length;
        while ((length = await content.ReadAsync(part, silence.Token)) > 0)
        {
            received.Write(part, 0, length);
            Interlocked.Add(ref _received, length);
            // Each part that arrives starts the 60 seconds anew, so a slow download may take far
            // longer in total.
            silence.CancelAfter(SILENCE);
        }
        // Set only after the last part, so a transfer that breaks off leaves no partial answer.
        _answer = received.ToArray();
    }

    /// <summary>
    /// For content that arrives in one piece; both counters get its full length, as if it had been
    /// downloaded.
    /// </summary>
    private void take(byte[] content)
    {
        _answer = content;
        Interlocked.Exchange(ref _expected, content.Length);
        Interlocked.Exchange(ref _received, content.Length);
    }

    private static ByteArrayContent? bodyOf(byte[]? postData) =>
        postData == null ? null : new(postData) { Headers = { ContentType = new MediaTypeHeaderValue("application/x-www-form-urlencoded") } };
}
