/*
 * Connects the game to the network's script in the page. Graph questions go through callGraphApi
 * and windows through callUIApi; both turn an answer that is no object into null, which the
 * methods above them treat as failure. addListeners fills the launch values, getMyProfile later
 * fills currency and locale, and askFBPermission can replace the granted permissions. Friend lists
 * also fill the profiles they name, which is why getProfiles asks the graph only about the player.
 * Payments, requests and posts build their parameters here and judge success from the answer's
 * fields.
 */
using engine.core.managers.random;
using engine.core.utils.log;

namespace engine.core.social.wrappers.fb;

/// <summary>The network's library in the page: questions to its graph of people and things, and its windows over the game.</summary>
public sealed class FBJsApi : PageBridge<FBJsApi>
{
    public const string MAIN_FB_PAGE = "https://apps.facebook.com/";
    public const string PUBLISH_ACTIONS_PERMISSION = "publish_actions";
    public const string DEFAULT_PAYMENT_CURRENCY = "usd";

    private const string ME = "/me", GET = "GET", POST = "POST", OPENED = "FB fbApiUICallResult";
    /// <summary>
    /// The first is how many ids one request window is given, the second the upper bound for the
    /// random number in a payment address.
    /// </summary>
    private const int MOST_RECIPIENTS = 25, PAY_VERSIONS = 10_000_000;

    protected override Logger logger { get; } = Logger.get(LogTag.FB);
    protected override string? startFunction => null;

    // ---- what the page was opened with ----

    public string userId { get; private set; } = "";
    public string? apiId { get; private set; }
    public string? accessToken { get; private set; }
    public string? goHomeUrl { get; private set; }
    /// <summary>
    /// Permission names in one text, first from the launch parameters and later from the login
    /// answer. It is searched as text, not split into names.
    /// </summary>
    public string grantedPermissions { get; private set; } = "";
    public string? canvasName { get; private set; }

    protected override void addListeners()
    {
        logger.info("reading data from launchParams");
        // Without launch parameters an empty object is read in their place, so nothing here has to
        // deal with null.
        var given = GameContext.apiManager.platform.launchParams ?? Json.empty;
        (userId, apiId, goHomeUrl) = (given.getText("viewer_id"), given.getTextOrNull("app_id"), given.getTextOrNull("go_home_url"));
        (grantedPermissions, canvasName, accessToken) = (given.getText("permissions"), given.getTextOrNull("canvas_name"), given.getTextOrNull("access_token"));
        // The access token is left out of this list so that it doesn't reach the log.
        foreach (string value in (string[])[$"userId = {userId}", $"apiId = {apiId}", $"goHomeUrl = {goHomeUrl}", $"grantedPermissions = {grantedPermissions}", $"canvasName = {canvasName}"])
            logger.info(value);
    }

    // ---- what the network says of the player's money ----

    public string userCurrency { get; private set; } = DEFAULT_PAYMENT_CURRENCY;

    /// <summary>What a dollar is in it. Most are no whole number.</summary>
    public float usdExchangeInverse { get; private set; } = 1;
    /// <summary>
    /// Stays 1 until getMyProfile has read the currency, and returns to 1 if the answer carries
    /// none.
    /// </summary>
    public int currencyOffset { get; private set; } = 1;
    public string userLocale { get; private set; } = "en_US";

    // ---- questions ----

    /// <param name="method">The path in the graph.</param>
    /// <param name="cb">Hears nothing but null when there is no usable answer.</param>
    /// <param name="parameters">As the graph knows them.</param>
    /// <param name="type">GET or POST.</param>
    public void callGraphApi(string method, Action<Json?> cb, Json parameters, string type = GET)
    {
        logger.info($"{parameters.toText()} {method}");
        // A failed call and an answer that is no object, such as an array, both reach the callback
        // as null. Only the first is logged here, so callers log the failure of their own request.
        page.call("Game.FBApiGraphCall2", Json.array(method, parameters, type), answer => cb(answer.isObject ? answer : null), error =>
        {
            logger.error($"{method} failed: {error}");
            cb(null);
        });
    }

    /// <summary>Only the player himself is asked about. Friends are known since their list came.</summary>
    public void getProfiles(List<string> uids, IReadOnlyList<string> fields, Action<List<SocialProfile>> cb)
    {
        // The graph is asked only if the list holds exactly one id and it is the player's. For two
        // ids, even with the player's among them, the profiles are taken from SocialProfile.get
        // without a request, and fields plays no part.
        if (uids is [var only] && only == userId)
            getMyProfile(fields, cb);
        else
            cb(uids.ConvertAll(static uid => SocialProfile.get(uid, SocialPlatform.FB)));
    }

    public void getMyProfile(IReadOnlyList<string> fields, Action<List<SocialProfile>> cb) => callGraphApi(ME, answer =>
    {
        // A null answer fails this test as well, since null is not true. The caller then gets an
        // empty list, and currency and locale keep their earlier values.
        if (answer?.has("id") != true)
        {
            logger.error("Request Graph Me failed");
            cb([]);
            return;
        }
        logger.info("Request Graph Me");
        // Currency, exchange rate, offset and locale are set before the callback, so the caller
        // can already use them there.
        var money = answer["currency"];
        userCurrency = money.exists ? money.getText("user_currency").ToUpperInvariant() : DEFAULT_PAYMENT_CURRENCY;
        (usdExchangeInverse, currencyOffset) = (money.getFloat("usd_exchange_inverse", 1), money.getInt("currency_offset", 1));
        userLocale = answer.getText("locale", "en_US");
        cb([loadProfile(answer)]);
    }, Json.obj(("fields", string.Join(',', fields))));

    /// <summary>
    /// Writes into the profile that SocialProfile.get gives for this id, so the data must have an
    /// id; getMyProfile and getFriends both check for it first.
    /// </summary>
    public SocialProfile loadProfile(Json userData)
    {
        var profile = SocialProfile.get(userData.getText("id"), SocialPlatform.FB);
        profile.photoUrl = userData["picture"]["data"].getText("url");
        profile.sex = SocialProfile.SEX_FEMALE;
        PortalTexts.read(userData, "name", name => profile.fullName = name);
        PortalTexts.read(userData, "first_name", name => profile.firstName = name);
        PortalTexts.read(userData, "last_name", name => profile.lastName = name);
        PortalTexts.read(userData, "email", mail => profile.userMail = mail);
        logger.info($"Profile data loaded: photoUrl:{profile.photoUrl}, firstName:{profile.firstName}, lastName:{profile.lastName}, socialUID:{profile.socialUID}");
        return profile;
    }

    public void loadFriends(FriendState listing, IReadOnlyList<string> fields, Action<List<string>> cb, Action<string>? er)
    {
        // Any state other than PLAYING leads to the friends who can be invited.
        if (listing == FriendState.PLAYING)
            getAppFriends(fields, cb, er);
        else
            getInvitableFriends(fields, cb, er);
    }

    public void getAppFriends(IReadOnlyList<string> fields, Action<List<string>> cb, Action<string>? er) =>
        getFriends("friends", 2000, fields, "getAppFriends", "{0} friend profiles loaded", cb, er);

    public void getInvitableFriends(IReadOnlyList<string> fields, Action<List<string>> cb, Action<string>? er) =>
        getFriends("invitable_friends", 1000, fields, "getInvitableFriends", "Request Graph getInvitableFriends successed", cb, er);

    /// <summary>
    /// Serves both friend lists with a single request and no further pages. The success text is a
    /// format: {0} takes the number of friends, and a text without it is logged as it stands.
    /// </summary>
    private void getFriends(string list, int limit, IReadOnlyList<string> fields, string request, string success, Action<List<string>> cb, Action<string>? er) =>
        callGraphApi($"{ME}/{list}", answer =>
        {
            if (answer == null)
            {
                logger.error($"Request Graph {request} failed");
                // The reason is passed as an empty text, because callGraphApi has already logged
                // the error and hands on only null.
                er?.Invoke("");
                return;
            }
            // Entries without an id are skipped. loadProfile is called for its effect as much as
            // for the id, since getProfiles makes no request for friends later.
            List<string> ids = [.. answer["data"].Where(friend => friend.has("id")).Select(friend => loadProfile(friend).socialUID)];
            logger.info(string.Format(CultureInfo.InvariantCulture, success, ids.Count));
            cb(ids);
        }, Json.obj(("fields", string.Join(',', fields)), ("limit", $"{limit}")));

    // ---- the network's windows ----

    /// <summary>A window that fails says nothing to whoever opened it.</summary>
    public void callUIApi(Json data, Action<Json?> cb) =>
        page.call("Game.FBApiUICall2", Json.array(data), answer => cb(answer.isObject ? answer : null), error => logger.error("Call fail" + error));

    public void showInviteWindow(string message, Action<List<string>>? callback)
    {
        logger.info("call showInviteWindow in FBJsApi message:" + message);
        // No recipients are given, so who was asked is known only from the answer.
        callUIApi(Json.obj(("method", "apprequests"), ("message", message)), answer =>
        {
            logger.info("call showInviteWindowAction completed");
            // An answer without an array of recipients gives an empty list, so the callback can't
            // tell a closed window from a failed invitation.
            callback?.Invoke(answer?["to"] is { isArray: true } asked ? [.. asked.Select(id => id.asText())] : []);
        });
    }

    /// <summary>A window has room for so many; the others are asked in the next one.</summary>
    public void sendFBRequest(List<string> userIds, string text, string? requestKey, Action<List<string>> cb)
    {
        string key = "request_key=" + requestKey;
        var data = Json.obj(("method", "apprequests"), ("message", text), ("data", key), ("display", "iframe"), ("ref", key));
        // For 60 ids the windows get 25, 25 and 10. The queue is a copy, so the caller's list is
        // left unchanged, and sent gathers the recipients over all windows.
        var (left, sent) = (new Queue<string>(userIds), new List<string>());
        askNext();

        // Each window is opened from the answer to the one before, so only one is asked for at a
        // time. The queue is checked after a window, so an empty list still opens one.
        void askNext()
        {
            var batch = new List<string>();
            while (batch.Count < MOST_RECIPIENTS && left.TryDequeue(out string? id))
                batch.Add(id);
            logger.info(OPENED);
            // Each window gets its own copy with its own recipients, and the shared parameters
            // stay as they were.
            callUIApi(data.clone().set("to", string.Join(',', batch)), answer =>
            {
                // A null answer counts as an error too, since null is not false. An error only
                // leaves that batch out of the result; the next window still follows.
                if (answer?.getBool("error_message") != false)
                {
                    logger.info(OPENED + " error");
                    Analytics.trackWallAds(requestKey ?? "", "post_error", 1);
                }
                else
                {
                    logger.info(OPENED + " result");
                    // The recipients may come as an array or as one text such as 1,2, which is
                    // split at the commas.
                    sent.AddRange(answer["to"].isArray ? answer["to"].Select(id => id.asText()) : answer.getText("to").Split(','));
                }
                if (left.Count == 0)
                    cb(sent);
                else
                    askNext();
            });
        }
    }

    public void showPaymentBox(string? productID, Action? cb)
    {
        logger.info("Invoking payment box for prodictID=" + productID);
        // The product is named to the network by an address on the canvas page that carries the
        // product and the player. The random payver makes it unlikely that two purchases share the
        // same address.
        string url = $"{MAIN_FB_PAGE}{canvasName}/?og_request=1&og_object=payment&product_id={productID}&user_id={GameContext.gameManager.userManager.player.profile.socialUID}"
            + $"&payver={RandomManager.instance.getUnsafeRandom(0, PAY_VERSIONS)}";
        logger.info("showPaymentBox product url " + url);
        callUIApi(Json.obj(("method", "pay"), ("action", "purchaseitem"), ("product", url)), answer =>
        {
            logger.info($"showPaymentBox => {(answer == null ? "" : LogSecrets.mask(answer, "pay").toText())}");
            // Anything but a completed status, a null answer included, ends here without a word to
            // the caller.
            if (answer?.getText("status") != "completed")
                return;
            // The caller hears of the purchase before the balance change is dispatched.
            cb?.Invoke();
            dispatchBalanceChanged(answer);
        });
    }

    // ---- posts ----

    public string wallPostUrl(URLVariables? parameters) => PortalTexts.linkTo(goHomeUrl, parameters);

    /// <summary>
    /// Marks the link with the kind of post and the player's advMarker, so that a visit through it
    /// can be told apart.
    /// </summary>
    private string makePostUrl(string? wallType) =>
        wallPostUrl(new() { ["wall_type"] = wallType, ["userm"] = GameContext.gameManager.userManager.player.advMarker });

    public void feedDialogPost(string title, string text, string? imgUrl, Action? cb, Action<string>? er, string? wallType)
    {
        var post = Json.obj(("og:url", makePostUrl(wallType)), ("og:title", inOneLine(title)), ("og:description", inOneLine(text)), ("og:image", imgUrl));
        // The post goes in as JSON text inside the parameters, not as a nested object.
        callUIApi(Json.obj(("method", "share_open_graph"), ("action_type", "og.shares"), ("action_properties", Json.obj(("object", post)).toText())), answer =>
        {
            // Only an answer that exists and has no error_message counts as posted; null compares
            // as not equal to false and is taken as rejected.
            bool isPosted = answer?.has("error_message") == false;
            logger.info(isPosted ? "FB feedDialogPost result" : "FB feedDialogPost error");
            Analytics.trackWallAds(wallType ?? "", isPosted ? "post_feed_dialog_send" : "post_feed_dialog_reject", 1);
            if (isPosted)
                cb?.Invoke();
            else
                er?.Invoke(answer?.getText("error") ?? "");
        });

        // A line break becomes the two characters backslash and n, so a text of a, break, b turns
        // from three characters into four.
        static string inOneLine(string given) => given.Replace("\n", "\\n");
    }

    /// <summary>Without a window, for players who allow it. Nobody waits for the answer.</summary>
    public void feedGraphDialogPost(string title, string text, string? imgUrl, Action? cb, string? wallType)
    {
        string link = makePostUrl(wallType);
        // The action is turned into text first and then sent as the only entry of an array. Its
        // link is the post's own with two more variables.
        string action = Json.obj(("name", "Larkmoor"), ("link", $"{link}&ad=play_button&rnd={RandomManager.instance.getUnsafeRandom(0, int.MaxValue)}")).toText();
        callGraphApi(ME + "/feed", answer =>
        {
            logger.info(answer == null ? "FB feedGraphDialogPost error" : "FB feedGraphDialogPost result");
            Analytics.trackWallAds(wallType ?? "", answer == null ? "post_graph_feed_dialog_reject" : "post_graph_feed_dialog_send", 1);
        }, Json.obj(("name", title), ("description", text), ("picture", imgUrl), ("link", link), ("ref", wallType), ("action", Json.array(action))), POST);
        // Called as soon as the request is handed over, so it says nothing about success; the
        // outcome shows only in the log and the analytics.
        cb?.Invoke();
    }

    // ---- what the player allows ----

    public bool hasPublishActionPermission() => grantedPermissions.Contains(PUBLISH_ACTIONS_PERMISSION, StringComparison.Ordinal);

    /// <summary>
    /// Success needs both a login answer and the wanted permission among those granted. If the page
    /// call itself fails, neither callback is called, as no failure handler is passed.
    /// </summary>
    public void askFBPermission(string permission, Action? onSuccess, Action? onFail) => page.call("Game.FBLogin", Json.array(permission), answer =>
    {
        logger.info("fbApiLoginResult");
        // The granted scopes replace the earlier text and are not added to it, and this happens
        // before the permission is looked for.
        if (answer["authResponse"] is { isObject: true } allowed)
            grantedPermissions = allowed.getText("grantedScopes");
        (answer.getBool("authResponse") && grantedPermissions.Contains(permission, StringComparison.Ordinal) ? onSuccess : onFail)?.Invoke();
    }, null);
}
