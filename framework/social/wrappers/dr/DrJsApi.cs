/*
 * Hands the game's requests to two functions of the network's page, callUiDrApi and callJobDrApi,
 * each with an array of a method name and its parameters. The window methods build a parameter
 * object and go through callUiApi, so results and failures come back by callback and not as return
 * values. A payment also announces a changed balance.
 */
namespace engine.core.social.wrappers.dr;

/// <summary>The network's windows over the game.</summary>
public sealed class DrJsApi : PageBridge<DrJsApi>
{
    protected override Logger logger { get; } = Logger.get(LogTag.DR);
    protected override string? startFunction => null;

    public void callUiApi(string method, Json parameters, Action<Json> onComplete, Action<string>? onFail) =>
        page.call("callUiDrApi", Json.array(method, parameters), onComplete, onFail);

    public void callJobApi(string method, Json parameters, Action<Json> onComplete, Action<string>? onFail) =>
        page.call("callJobDrApi", Json.array(method, parameters), onComplete, onFail);

    /// <param name="messageText">What the invited read.</param>
    /// <param name="userIds">Without any the player chooses there.</param>
    /// <param name="onComplete">Hears how many were invited.</param>
    /// <param name="onFail">Hears why none was.</param>
    public void showInviteBox(string messageText, List<string> userIds, Action<int> onComplete, Action<string>? onFail)
    {
        var parameters = Json.obj(("text", messageText), ("extra", ""));
        // The fid key is left out for an empty list; ids 5 and 7 are sent as the text 5,7.
        if (userIds.Count > 0)
            parameters.set("fid", string.Join(',', userIds));
        // The whole answer is read as the number of invited, not a field inside it.
        callUiApi("invite", parameters, answer => onComplete(answer.asInt()), onFail);
    }

    public void sendMessage(string messageText, string messageUrl, string userId, Action onComplete, Action<string>? onFail) => callUiApi(
        "sendmessage", Json.obj(("text", $"{messageText}\n{messageUrl}"), ("topic", GameContext.text["uiGameName"]), ("uid", userId)), _ => onComplete(), onFail);

    public void postUserEventOnWall(string messageText, string postUrl, string? imageUrl, Action onComplete, Action<string>? onFail) => callUiApi("say", Json.obj(
        ("text", messageText), ("picUrl", imageUrl), ("titlePrefix", GameContext.text["uiGameName"]), ("title", GameContext.text["uiWallPlayText"]), ("link", postUrl)),
        _ => onComplete(), onFail);

    public void makePayment(string paymentUrl, int windowWidth, int windowHeight, Action<Json> onComplete, Action<string>? onFail) =>
        callUiApi("infobox", Json.obj(("url", paymentUrl), ("width", windowWidth), ("height", windowHeight)), answer =>
        {
            // The balance change is dispatched first, so it has been announced by the time the
            // caller's callback runs. Both get the same answer.
            dispatchBalanceChanged(answer);
            onComplete(answer);
        }, onFail);
}
