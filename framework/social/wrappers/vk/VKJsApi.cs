using engine.core.analytics;
using engine.core.utils.log;

namespace engine.core.social.wrappers.vk;

/// <summary>The portal's library in the page: questions to the portal, its windows over the game, and what it tells by itself.</summary>
public sealed class VKJsApi : PageBridge<VKJsApi>
{
    private const string QUEUED = "enqueue_vk_api_call", AT_ONCE = "vk_api_call";

    /// <summary>A request that was asked of a friend ends with one of these.</summary>
    private const string SENT = "onRequestSuccess", CANCELLED = "onRequestCancel", FAILED = "onRequestFail";

    protected override Logger logger { get; } = Logger.get(LogTag.VK);
    protected override string? startFunction => "api_vk_init";

    /// <summary>What the player allows.</summary>
    public VKPermissions userSettings { get; set; }

    public event Action<VKPermissions>? onSettingsChanged;
    public event Action? onWindowFocus;
    public event Action? onApplicationAdded;

    /// <summary>Everything that the portal's windows tell, by its name.</summary>
    public event Action<string, Json>? onVkCallback;

    // ---- questions ----

    /// <param name="noQueue">The page may let others wait.</param>
    public void invokeApi(string method, Json parameters, Action<Json> callback, Action<string>? errback = null, bool noQueue = false)
    {
        string function = noQueue ? AT_ONCE : QUEUED;
        logger.info($"invoking {function} {method}({parameters.toText()})");
        page.call(function, Json.array(method, parameters), callback, errback ?? (error => logger.error("VK Api request failed: " + error)));
    }

    public void getProfiles(List<string> uids, IReadOnlyList<string> fields, Action<List<Json>> callback) => invokeApi(
        "users.get", Json.obj(("user_ids", string.Join(',', uids)), ("fields", string.Join(',', fields))), answer => callback([.. answer]));

    public void getFriendIds(FriendState listing, Action<List<string>> callback, Action<string>? errback)
    {
        bool playing = listing == FriendState.PLAYING;
        invokeApi(playing ? "friends.getAppUsers" : "friends.get", playing ? Json.obj() : Json.obj(("order", "hints")), answer => callback([.. answer.Select(id => id.asText())]), errback);
    }

    public void wallPost(string? wallType, int userID, string text, string? photoID, Action? cb, Action<string>? er) => invokeApi(
        "wall.post", Json.obj(("owner_id", userID), ("message", text), ("attachments", "photo" + photoID), ("services", "twitter, facebook")), answer =>
        {
            bool isPosted = answer.has("post_id");
            Analytics.trackWallAds(wallType ?? "", isPosted ? "post_send" : "post_reject", 1);
            if (isPosted)
                cb?.Invoke();
            else
                er?.Invoke("post rejected");
        }, er, noQueue: true);

    // ---- the portal's windows ----

    public void invokeClientApi(string method, Json? args = null)
    {
        args ??= Json.array();
        logger.info($"invoking vk_call_method({args.toText()})");
        page.call("vk_call_method", Json.array(method, args));
    }

    public void invokePaymentClientApi(Action<Json> onSuccess, Json? args, Action<string> onError)
    {
        args ??= Json.array();
        logger.info($"invoking vk_payment_call_method({args.toText()})");
        page.call("vk_payment_call_method", Json.array(args), onSuccess, onError);
    }

    public void showOrderBox(string productID, Action? cb, Action<string>? er) => invokePaymentClientApi(_ =>
    {
        cb?.Invoke();
        dispatchBalanceChanged();
    }, Json.array(Json.obj(("type", "item"), ("item", productID))), error => er?.Invoke(error));

    public void showSubscriptionBox(string action, string productID) => invokeClientApi("showSubscriptionBox", Json.array(action, Json.obj(("item", productID))));
    public void showInviteBox() => invokeClientApi("VKWebAppShowInviteBox");
    public void showInstallBox() => invokeClientApi("showInstallBox");
    public void showPaymentBox(uint votes) => invokeClientApi("showPaymentBox", Json.array(votes));
    public void showNewPaymentBox(string productID) => invokeClientApi("showOrderBox", Json.array(productID));
    public void saveWallPost(string hash) => invokeClientApi("saveWallPost", Json.array(hash));

    public void showRequestBox(uint userID, string text, string key, Action<List<string>>? cb, Action<string>? er)
    {
        logger.info($"showRequestBox, {userID}, {text}, {key}");
        onVkCallback += hear;
        invokeClientApi("showRequestBox", Json.array(userID, text, key));

        void hear(string name, Json _)
        {
            if (name is not (SENT or CANCELLED or FAILED))
                return;
            onVkCallback -= hear;
            if (name == SENT)
                cb?.Invoke([$"{userID}"]);
            else
                er?.Invoke(name == CANCELLED ? "request cancelled" : "request failed");
        }
    }

    public void showSettingsBox(VKPermissions settings)
    {
        if ((settings & userSettings) != 0)
            logger.info("settings are correct already");
        else
            invokeClientApi("showSettingsBox", Json.array((uint)settings));
    }

    // ---- what the portal tells by itself ----

    protected override void addListeners()
    {
        logger.info("initializing external vk api");
        logger.info("adding listeners for vk events");
        page.addCallback("onWindowFocus", _ => onWindowFocus?.Invoke());
        page.addCallback("onApplicationAdded", _ => onApplicationAdded?.Invoke());
        page.addCallback("onBalanceChanged", _ => dispatchBalanceChanged());
        page.addCallback("onSettingsChanged", settings =>
        {
            userSettings = (VKPermissions)settings.asInt();
            onSettingsChanged?.Invoke(userSettings);
            onVkCallback?.Invoke("onSettingsChanged", settings);
        });
        foreach (string name in new[] { "onOrderSuccess", "onSubscriptionSuccess" })
        {
            page.addCallback(name, value =>
            {
                dispatchBalanceChanged();
                onVkCallback?.Invoke(name, value);
            });
        }
        foreach (string name in new[] { "onWallPostSave", "onWallPostCancel", SENT, CANCELLED, FAILED })
            page.addCallback(name, value => onVkCallback?.Invoke(name, value));
    }
}
