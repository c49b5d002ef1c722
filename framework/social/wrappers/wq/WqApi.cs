/*
 * Speaks for Mobage and Mixi to the library in their pages, through the one page function
 * Game.wizqCall. Most answers carry a returnCode: isSuccess accepts 200 alone, and faultOf words
 * the rest for the log and the errbacks. An answer can also be null, which each method checks
 * before it reads anything. addListeners must have run before a post is written, because the
 * post's link is built on goHomeUrl.
 */
namespace engine.core.social.wrappers.wq;

/// <summary>Two Japanese portals have the same library in their pages.</summary>
public sealed class WqApi : OneFunctionBridge<WqApi>
{
    private const int LONGEST_NAME = 50;

    /// <summary>
    /// Chosen once, when the bridge is built. Any platform but _MXWG_, or none yet, logs under the
    /// MBWG tag.
    /// </summary>
    protected override Logger logger { get; } = Logger.get(GameContext.apiManager?.platform?.gamePlatform == GamePlatform._MXWG_ ? LogTag.MXWG : LogTag.MBWG);
    protected override string pageFunction => "Game.wizqCall";

    /// <summary>Where whoever clicks a post arrives.</summary>
    public string? goHomeUrl { get; private set; }

    protected override void addListeners()
    {
        // Unlike the logger above, this needs apiManager and its platform to be there already.
        // Launch parameters without the key leave the address null.
        goHomeUrl = GameContext.apiManager.platform.launchParams?.getTextOrNull("go_home_url");
        logger.info("goHomeUrl = " + goHomeUrl);
    }

    private static bool isSuccess(Json answer) => answer.getInt("returnCode") == ReturnCode.SUCCESS;
    /// <summary>
    /// A refusal reads like "Forbidden code=(403)", with the portal's own message in front.
    /// </summary>
    private static string faultOf(Json answer) => $"{answer.getText("returnMessage")} code=({answer.getText("returnCode")})";

    // ---- people ----

    public void getOwnerProfile(Action<SocialProfile> callback, SocialPlatform socialPlatform) => _invokeApi("getOwner", null, answer =>
    {
        if (answer != null)
            callback(_loadProfile(answer, socialPlatform));
    });

    public void getProfiles(IEnumerable<string> uids, IReadOnlyList<string> fields, Action<List<SocialProfile>> callback, SocialPlatform socialPlatform) => getProfiles(
        uids, socialPlatform, "getUsersProfile", unknown => Json.obj(("userIDList", unknown), ("params", string.Join(',', fields))), data => _loadProfile(data, socialPlatform), callback);

    private static SocialProfile _loadProfile(Json data, SocialPlatform socialPlatform)
    {
        var profile = SocialProfile.get(data.getText("userID"), socialPlatform);
        (profile.firstName, profile.photoUrl, profile.appInstalled) = (data.getText("displayName"), data.getText("profileImageURL"), data.getBool("hasApp"));
        // "1" is female and "2" male, the other way round from PlJsApi.loadProfile. Any other text
        // leaves the sex as it was.
        profile.sex = data.getText("gender") switch { "1" => SocialProfile.SEX_FEMALE, "2" => SocialProfile.SEX_MALE, _ => profile.sex };
        return profile;
    }

    public void loadFriends(FriendState friendState, Action<List<string>> callback, Action<string>? errback)
    {
        // The state becomes the hasApp filter: true for PLAYING, false for NOT_PLAYING. Other
        // states are refused without asking the portal.
        if (friendState is FriendState.NOT_PLAYING or FriendState.PLAYING)
            askForUsers("getFriendsID", Json.obj(("hasApp", friendState == FriendState.PLAYING)), callback, errback);
        else
            errback?.Invoke($"Unable to fetch user friends: unknown friends state '{friendState}'");
    }

    /// <summary>The message is the portal's own.</summary>
    public void showInviteBox(Action<List<string>>? callback) => askForUsers("inviteFriends", Json.obj(), callback, null);

    /// <summary>
    /// Shared by the friends' list and the invitation window, since both answer with a returnCode
    /// and a userIDList.
    /// </summary>
    private void askForUsers(string method, Json args, Action<List<string>>? callback, Action<string>? errback) => _invokeApi(method, args, answer =>
    {
        if (answer == null)
        {
            errback?.Invoke($"{method} failed");
            return;
        }
        if (isSuccess(answer))
        {
            logger.info("friendsData[userIDList]: " + answer["userIDList"].toText());
            callback?.Invoke([.. answer["userIDList"].Select(id => id.asText())]);
            return;
        }
        logger.info("Cant friends: " + faultOf(answer));
        // Without an errback a refusal becomes an empty list, so for showInviteBox it looks the
        // same as nobody having been invited.
        if (errback != null)
            errback(faultOf(answer));
        else
            callback?.Invoke([]);
    });

    // ---- what players write ----

    public string wallPostUrl(URLVariables? parameters) => PortalTexts.linkTo(goHomeUrl, parameters);

    /// <summary>
    /// The link carries wall_type, so that whoever arrives by it brings along which kind of post he
    /// clicked.
    /// </summary>
    public void wallPost(string text, string? imgUrl, string? wallType, Action? callback, Action<string>? errback, string priority) => _invokeApi("postFeed", Json.obj(
        ("title", GameContext.text["uiWallPlayText"]), ("body", text), ("media", Json.obj(("mediaType", "PNG"), ("mediaUrl", imgUrl))), ("priority", priority),
        ("link", wallPostUrl(new() { ["wall_type"] = wallType }))), answer =>
    {
        // No answer counts as a rejected post, and errback then gets an empty text.
        bool isPosted = answer != null && isSuccess(answer);
        Analytics.trackWallAds(wallType ?? "", isPosted ? "post_send" : "post_reject", 1);
        if (isPosted)
            callback?.Invoke();
        else
            errback?.Invoke(answer?.getText("message") ?? "");
    });

    /// <param name="inputText">The portal reads it before anybody else does.</param>
    /// <param name="onComplete">Gets the text, or null when it is refused.</param>
    /// <param name="onError">The portal can't say.</param>
    public void validateUserInput(string inputText, Action<string?>? onComplete, Action<string>? onError) => _invokeApi("validateUserInput", Json.obj(("input", inputText)), answer =>
    {
        logger.info($"WqApi->validateUserInput: {answer?.toText()}");
        if (answer != null && isSuccess(answer))
        {
            // The return code says only that the check took place; the verdict is in "result". So
            // 200 with true gives the text back, 200 with false gives null, and any other code
            // goes to onError.
            onComplete?.Invoke(answer.getBool("result") ? inputText : null);
            return;
        }
        string fault = "Cant set that text: " + (answer == null ? "" : faultOf(answer));
        logger.info(fault);
        onError?.Invoke(fault);
    });

    // ---- purchases ----

    public void showPaymentBox(int productID, int networkCurrencyCost, string? paymentName, string iconName, Action<Json?>? callback)
    {
        string picture = $"{StaticConfig.LOADER_PARAMS.staticServerUrl}kelvarn{iconName}";
        logger.info("WqApi->showPaymentBox");
        logger.info($"skuID -> {productID}; skuName -> {paymentName}; skuImageURL -> {picture}; skuUnitPrice -> {networkCurrencyCost}");
        // A name of 60 characters keeps its first 50, while the log line above still shows it
        // whole. For a null name the comparison is false, and it is sent as null.
        if (paymentName?.Length > LONGEST_NAME)
            paymentName = paymentName[..LONGEST_NAME];
        _invokeApi("requestPayment", Json.obj(
            ("skuID", productID), ("skuQuantity", 1), ("skuName", paymentName), ("skuImageURL", picture), ("skuUnitPrice", networkCurrencyCost)), answer =>
        {
            // Without an answer there is no return code to read, so neither the callback nor a
            // message box follows.
            if (answer is { isNull: false })
                handlePaymentResponse(answer, productID, callback);
        });
    }

    /// <summary>
    /// The callback runs for SUCCESS alone, and its null carries no data. Every other ending is
    /// told to the player in a message box, and the callback stays silent.
    /// </summary>
    public void handlePaymentResponse(Json data, int productID, Action<Json?>? callback)
    {
        int code = data.getInt("returnCode");
        string message = data.getText("returnMessage");
        logger.info("WqApi->handlePaymentResponse");
        logger.info($"{code} {message}");
        switch (code)
        {
            case ReturnCode.SUCCESS:
                callback?.Invoke(null);
                break;
            case ReturnCode.PAYMENT_CANCELED:
                logger.info("onPaymentCanceled: user has canceled payment of product " + productID);
                MessageBoxUtil.showMessage(GameContext.text["msgPaymentCanceled"]);
                break;
            default:
                // The log gets both wordings, the one from getMessage and the portal's own; the
                // player sees only the game's general text.
                logger.info($"onPaymentFailed: user has unable to buy product {productID}: {code} ({ReturnCode.getMessage(code)}): {message}");
                MessageBoxUtil.showMessage(GameContext.text["msgPaymentFailed"]);
                break;
        }
    }
}
