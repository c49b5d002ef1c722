/*
 * Puts the game's wishes to VK's library in the page. Questions with an answer go through the
 * inherited invokeApi, windows through vk_call_method or vk_payment_call_method. A window opened
 * by invokeClientApi returns nothing to its caller: what the player did there arrives later as a
 * named event in onVkCallback, which showRequestBox waits for. The payment function takes
 * callbacks for success and failure instead.
 */
namespace engine.core.social.wrappers.vk;

/// <summary>The portal's library in the page: questions to the portal, its windows over the game, and what it tells by itself.</summary>
public sealed class VKJsApi : VkStyleJsApi<VKJsApi, VKPermissions>
{
    protected override Logger logger { get; } = Logger.get(LogTag.VK);
    protected override string portal => "vk";

    public void getFriendIds(FriendState listing, Action<List<string>> callback, Action<string>? errback)
    {
        // Every state but PLAYING asks for friends.get. The ids are turned into text, which is how
        // the game keeps them.
        bool playing = listing == FriendState.PLAYING;
        invokeApi(playing ? "friends.getAppUsers" : "friends.get", playing ? Json.obj() : Json.obj(("order", "hints")), answer => callback([.. answer.Select(id => id.asText())]), errback);
    }

    /// <summary>
    /// The noQueue flag picks vk_api_call instead of enqueue_vk_api_call. A call that fails goes
    /// straight to er; an answer without post_id is first counted as post_reject and then goes
    /// there too.
    /// </summary>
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
        // The page function gets a method and a list even when there is nothing to say:
        // showInviteBox sends ["VKWebAppShowInviteBox", []].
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

    /// <summary>
    /// The buyer's callback runs before the news of the balance. The page's onOrderSuccess sends
    /// the same news, so listeners may hear twice of one purchase.
    /// </summary>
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
        // Listens before the window opens, so that even an answer given at once is heard.
        onVkCallback += hear;
        invokeClientApi("showRequestBox", Json.array(userID, text, key));

        // The event's data isn't read, so an answer can't be matched to a player. Callers keep to
        // one box at a time, as inviteUsersToGame does by opening the next from the callback of
        // the last.
        void hear(string name, Json _)
        {
            if (name is not ("onRequestSuccess" or "onRequestCancel" or "onRequestFail"))
                return;
            // Stops listening before the callbacks run: they may open the next box, and a listener
            // left behind could take that box's answer for its own.
            onVkCallback -= hear;
            if (name == "onRequestSuccess")
                cb?.Invoke([$"{userID}"]);
            else
                er?.Invoke(name == "onRequestCancel" ? "request cancelled" : "request failed");
        }
    }

    public void showSettingsBox(VKPermissions settings)
    {
        if ((settings & userSettings) != 0)
            logger.info("settings are correct already");
        else
            invokeClientApi("showSettingsBox", Json.array((uint)settings));
    }
}
