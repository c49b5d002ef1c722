/*
 * Asks the VK API directly by HTTP GET, each request signed with an MD5 digest. The two public
 * questions only choose a method and its parameters; invoke adds the common ones, signs them,
 * sends the request and picks the response or the error out of the XML answer. The constructor's
 * texts never change, so an instance speaks for one game, one player and one visit.
 */
using engine.core.managers.random;
using HttpMethod = engine.core.interfaces.HttpMethod;

namespace engine.core.social.wrappers.vk;

/// <summary>The portal without its page: signed questions to its own address.</summary>
public sealed class VKRestApi
{
    public const string API_VERSION = "5.80";

    private static readonly Logger logger = Logger.get(LogTag.VK);

    private readonly string _apiUrl, _apiID, _viewerID, _apiSecret, _sessionID;

    /// <param name="apiUrl">Where the portal answers.</param>
    /// <param name="apiID">The game's number there.</param>
    /// <param name="viewerID">The player's.</param>
    /// <param name="apiSecret">Signs, and is told to nobody.</param>
    /// <param name="sessionID">The player's visit.</param>
    public VKRestApi(string apiUrl, string apiID, string viewerID, string apiSecret, string sessionID)
    {
        (_apiUrl, _apiID, _viewerID, _apiSecret, _sessionID) = (apiUrl, apiID, viewerID, apiSecret, sessionID);
        logger.info($"application {apiID}, viewer {viewerID}");
    }

    /// <summary>
    /// Passes no errback, so a failure ends in the log and the callback isn't called.
    /// </summary>
    public void getProfiles(List<string> uids, IReadOnlyList<string> fields, Action<XmlElement> callback) =>
        invoke("users.get", new() { ["user_ids"] = string.Join(',', uids), ["fields"] = string.Join(',', fields) }, callback);

    public void getFriendIds(FriendState listing, Action<XmlElement> callback, Action<string>? errback) =>
        invoke(listing == FriendState.PLAYING ? "friends.getAppUsers" : "friends.get", listing == FriendState.PLAYING ? [] : new("order", "hints"), callback, errback);

    /// <summary>
    /// Writes the common parameters into the object it is given. Hand in a fresh one for each call:
    /// a sig or sid left from an earlier call would be signed along with the rest.
    /// </summary>
    public void invoke(string method, URLVariables parameters, Action<XmlElement> callback, Action<string>? errback = null)
    {
        logger.info($"invoking method {method} with params {parameters}");
        parameters["method"] = method;
        parameters["v"] = API_VERSION;
        parameters["random"] = $"{RandomManager.instance.getUnsafeRandom(0, int.MaxValue)}";
        parameters["timestamp"] = $"{GameRoot.current.clock.GetUtcNow().ToUnixTimeSeconds()}";
        parameters["api_id"] = _apiID;
        // Must come after everything that is to be signed and before sid, which the signature
        // doesn't cover.
        parameters["sig"] = calculateSignature(parameters);
        parameters["sid"] = _sessionID;
        // One errback serves both a failed transport and an answer that reports an error.
        errback ??= handleError;
        GameContext.transportProvider.invokeApiRequest(HttpMethod.GET, _apiUrl, parameters, text =>
        {
            var answer = XmlDocument.fromText(text);
            if (answer.hasElementWithTag("response"))
                callback(answer.getFirstElementWithTagName("response"));
            else
                errback(answer.hasElementWithTag("error_msg") ? answer.getFirstElementWithTagName("error_msg").innerText : text);
        }, errback);
    }

    /// <summary>
    /// Viewer, then the pairs sorted by key and joined without separators, then the secret. Viewer
    /// 7 with v=5.80 and api_id=1 and the secret "s" gives "7api_id=1v=5.80s" to hash. The ordinal
    /// order keeps the result the same under every culture.
    /// </summary>
    public string calculateSignature(URLVariables parameters) => GameContext.criptoProvider.getMD5Hash(
        _viewerID + string.Concat(parameters.OrderBy(pair => pair.Key, StringComparer.Ordinal).Select(pair => $"{pair.Key}={pair.Value}")) + _apiSecret);

    private static void handleError(string error) => logger.error("VK request failed: " + error);
}
