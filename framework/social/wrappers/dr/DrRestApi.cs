/*
 * Asks the network for profiles, friends and payment transactions through callApi, which posts the
 * player's keys and the method's parameters to one endpoint of the game server. Each public query
 * wraps callApi and looks for the root entry it expects in the answer. Profiles read once stay in
 * a dictionary that later queries consult first. Failures differ by method: profiles always end in
 * onComplete, friends report to onFail, and a transaction that can't be read becomes INVALID.
 */
using engine.core.utils.log;

namespace engine.core.social.wrappers.dr;

/// <summary>What the network knows. It is asked by way of the game's server, which lets nothing else through.</summary>
public sealed class DrRestApi(DrPlatformParams platformParams)
{
    public const string REST_API_ENDPOINT = "api/dr/request_proxy";

    private const string PREFIX = "[DrRestApi]: ";
    private const int RETRIES = 10, PAGE = 199;

    private static readonly Logger logger = Logger.get(LogTag.DR);

    /// <summary>
    /// Keyed by the uid as text. Only parseUserProfile adds to it and nothing is removed, so a
    /// profile stays as first read for the life of this object.
    /// </summary>
    private readonly Dictionary<string, SocialProfile> _loadedUserProfiles = [];

    /// <summary>An answer is none that can't be read.</summary>
    public void callApi(string apiMethod, Json methodParams, Action<Json> onComplete, Action<string> onFail)
    {
        var variables = new URLVariables
        {
            ["invoke_dr_api"] = "true", ["method"] = apiMethod, ["format"] = "json", ["app_id"] = platformParams.appId, ["api_key"] = platformParams.userApiKey,
            ["auth_key"] = platformParams.authKey, ["api_user_id"] = platformParams.userId,
        };
        // Written after the fixed variables, so a method parameter must not share a name with one
        // of them, or it would replace it.
        foreach (var (name, value) in methodParams.members)
            variables[name] = value.asText();
        // An unreadable answer arrives as null and is passed on as an empty object, so callers
        // test for their root entry and not for null.
        HttpRequestHelper.makeRequestToGameServer(REST_API_ENDPOINT, variables, (Json? answer) => onComplete(answer ?? Json.empty), onFail, RETRIES);
    }

    // ---- people ----

    /// <summary>Who was asked about once is known. There is always an answer.</summary>
    public void queryProfiles(List<string> userIds, Action<List<SocialProfile>> onComplete)
    {
        // Known profiles come first and fetched ones are added behind them, so the result need not
        // follow the order of userIds.
        List<SocialProfile> found = [.. userIds.Where(_loadedUserProfiles.ContainsKey).Select(id => _loadedUserProfiles[id])];
        string missing = string.Join(',', userIds.Where(id => !_loadedUserProfiles.ContainsKey(id)));
        if (missing == "")
        {
            // With everything known, or an empty list, the callback runs before this method
            // returns and no request is made.
            onComplete(found);
            return;
        }
        callApi("userdata", Json.obj(("ids", missing)), answer =>
        {
            if (answer.has("users"))
                found.AddRange(answer["users"].Select(parseUserProfile));
            else
                logger.warn(PREFIX + "Unable to parse user profiles data. No 'users' root entry found.");
            onComplete(found);
        }, error =>
        {
            logger.warn($"{PREFIX}Unable to fetch a list of user profiles: {error}");
            // After a failed request the caller still gets the profiles that were already known.
            onComplete(found);
        });
    }

    private SocialProfile parseUserProfile(Json userData)
    {
        string id = $"{userData.getLong("uid")}";
        // A profile that is already known is returned as it is; the newer data is not copied into
        // it.
        if (_loadedUserProfiles.TryGetValue(id, out var known))
            return known;
        var profile = SocialProfile.get(id, SocialPlatform.DR);
        (profile.firstName, profile.lastName, profile.profileUrl, profile.photoUrl) =
            (userData.getText("name"), userData.getText("surname"), userData.getText("url"), userData.getText("imgi"));
        profile.sex = userData.getText("sex").ToUpperInvariant() switch { "M" => SocialProfile.SEX_MALE, "F" => SocialProfile.SEX_FEMALE, _ => SocialProfile.SEX_UNDEFINED };
        return _loadedUserProfiles[id] = profile;
    }

    /// <summary>The lists come in pages. One that brings nobody new is the last, whatever was promised.</summary>
    public void queryFriends(FriendState friendState, Action<List<string>> onComplete, Action<string> onFail)
    {
        var (method, root, whose) = friendState switch
        {
            FriendState.PLAYING => ("app_friends", "userids", "user in-game friends"),
            FriendState.NOT_PLAYING => ("app_all_friends", "users", "all user friends"),
            _ => ("", "", ""),
        };
        // A state without a method ends here, before any request.
        if (method == "")
        {
            onFail($"Unable to fetch user friends: unknown friends state '{friendState}'");
            return;
        }
        var all = new List<string>();
        ask(1);

        void ask(int page) => callApi(method, Json.obj(("page", page), ("limit", PAGE)), answer =>
        {
            int total = answer.getInt("total");
            logger.info($"{PREFIX}Received {whose} data: '{answer.toText()}'");
            logger.info($"{PREFIX}Total {whose.Replace("all ", "")} found: {total}");
            var friends = answer[root];
            if (!friends.exists)
            {
                onFail($"Unable to parse user friends data. No '{root}' root entry found.");
                return;
            }
            int before = all.Count;
            // An array holds objects with a uid, while an object has the ids as its keys. Except
            // drops ids that earlier pages brought, and ToList finishes that query before the list
            // it reads is changed.
            all.AddRange((friends.isArray ? friends.Select(friend => friend.getText("uid")) : friends.keys).Except(all).ToList());
            // With a total of 450, full pages bring the count to 199, 398 and 450, and the third
            // ends it. If page 2 only repeats known ids, the count stays at 199 and the search
            // ends there, so a total that is too high can't cause endless requests.
            if (all.Count < total && all.Count > before)
                ask(page + 1);
            else
                onComplete(all);
        }, error => onFail($"Unable to fetch {whose} data: {error}"));
    }

    // ---- purchases ----

    public void createPaymentTransaction(
        string? productId, string? productServiceId, string? productType, bool useLowPrice, Action<DrPaymentTransactionData> onComplete, Action<string> onFail) =>
        callApi("transactions/create", Json.obj(
            ("product_id", productId), ("product_service_id", productServiceId), ("product_type", productType), ("use_low_price", useLowPrice)), answer =>
        {
            // The transaction entry is masked before the answer is logged, because it holds the
            // payment link.
            logger.info($"{PREFIX}Received payment transaction create response: '{LogSecrets.mask(answer, "transaction").toText()}'");
            if (answer["transaction"] is { isObject: true } transaction)
            {
                onComplete(new(transaction.getText("id"), transaction.getText("link")));
                return;
            }
            logger.warn(PREFIX + "Unable to parse payment transaction data. No 'transaction' root entry found.");
            // This reaches onComplete, not onFail, so the caller has to compare the result with
            // INVALID before opening its link.
            onComplete(DrPaymentTransactionData.INVALID);
        }, message => onFail("Unable to create payment transaction: " + message));
}
