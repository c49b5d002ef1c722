/*
 * Carries the game's calls to the portal's library: invoke for data and uiInvoke for windows, each
 * naming a page function and passing the method with its parameters. Profiles and friends are
 * checked for the shape they should have before the caller sees them. Payments and invitations
 * report through optional callbacks, and a payment also dispatches a balance change.
 */
namespace engine.core.social.wrappers.od;

/// <summary>The portal's library in the page. Requests are signed there.</summary>
public sealed class OdJsApi : PageBridge<OdJsApi>
{
    private const int LONGEST_TEXT = 250;

    protected override Logger logger { get; } = Logger.get(LogTag.OD);
    protected override string startFunction => "FApiInit";

    public void invoke(string methodName, Json parameters, Action<Json> onSuccess, Action<string>? onError) =>
        page.call("EnqueueFApiClientCall", Json.array(methodName, parameters), onSuccess, onError);

    public void uiInvoke(string methodName, Json parameters, Action<Json> onSuccess, Action<string>? onError) =>
        page.call("FApiUiCall", Json.array(methodName, parameters), onSuccess, onError);

    /// <summary>
    /// A text of 250 characters passes unchanged; one of 251 loses its last.
    /// </summary>
    public static string trimText(string text) => text.Length > LONGEST_TEXT ? text[..LONGEST_TEXT] : text;

    // ---- people ----

    /// <summary>Who can't be read is left out; there is always an answer.</summary>
    public void getProfiles(List<string> uids, IReadOnlyList<string> fields, Action<List<SocialProfile>> cb)
    {
        invoke("users.getInfo", Json.obj(("uids", string.Join(',', uids)), ("fields", string.Join(',', fields))), answer =>
        {
            // loadProfile gives null for an entry without a uid, and OfType drops those nulls, so
            // the list can be shorter than uids.
            if (answer.isArray)
                cb([.. answer.Select(loadProfile).OfType<SocialProfile>()]);
            else
                fail($"invalid format ({answer.toText()})");
        }, fail);

        // Used for a failed call and for an answer of the wrong shape, so both end in an empty
        // list.
        void fail(string error)
        {
            logger.error("Profile loading failed: " + error);
            cb([]);
        }
    }

    public SocialProfile? loadProfile(Json data)
    {
        if (data.getTextOrNull("uid") is not { } uid)
            return null;
        var profile = SocialProfile.get(uid, SocialPlatform.OD);
        // An unknown or missing gender keeps the value the profile already had.
        profile.sex = data.getText("gender") switch { "male" => SocialProfile.SEX_MALE, "female" => SocialProfile.SEX_FEMALE, _ => profile.sex };
        // Only a full date is taken; one without a year leaves birthdate untouched. The day counts
        // as midnight UTC in milliseconds, so 1970-01-02 gives 86400000 whatever the local time
        // zone.
        if (DateTime.TryParseExact(data.getText("birthday"), "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var birthday))
            profile.birthdate = new(new DateTimeOffset(birthday, TimeSpan.Zero).ToUnixTimeMilliseconds());
        PortalTexts.read(data, "first_name", name => profile.firstName = name);
        PortalTexts.read(data, "last_name", name => profile.lastName = name);
        PortalTexts.read(data, "url_profile", url => profile.profileUrl = url);
        PortalTexts.read(data, "pic128x128", url => profile.photoUrl = url);
        logger.info($"Profile data loaded: firstName:{profile.firstName}, lastName:{profile.lastName}, socialUID:{uid}, photoUrl:{profile.photoUrl}");
        return profile;
    }

    public void loadFriends(FriendState listing, Action<List<string>> cb, Action<string>? er)
    {
        bool playing = listing == FriendState.PLAYING;
        string method = playing ? "friends.getAppUsers" : "friends.get";
        invoke(method, Json.obj(), answer =>
        {
            // Friends who play come in an object under uids, while the full list is the answer
            // itself. Anything that is no array goes to the error callback.
            if ((playing ? answer["uids"] : answer) is { isArray: true } ids)
                cb([.. ids.Select(id => id.asText())]);
            else
                er?.Invoke($"invalid response format ({method}): {answer.toText()}");
        }, er);
    }

    // ---- the portal's windows ----

    public void showPaymentBox(string? name, string description, string? code, decimal price, Action? onSuccess, Action<string>? onError)
    {
        // The price is sent as a whole number, so 12.5 is logged here and goes out as 12.
        if (price != decimal.Truncate(price))
            logger.warn($"Invoking payment with fractional cost price={price}, name={name}");
        uiInvoke("showPayment", Json.obj(("name", name), ("description", description), ("code", code), ("price", (int)price)), _ =>
        {
            // The caller's callback runs before the balance change, which is dispatched without
            // the portal's answer.
            onSuccess?.Invoke();
            dispatchBalanceChanged();
        }, onError);
    }

    /// <summary>
    /// Only the text is cut to the portal's length; requestKey goes out whole as args.
    /// </summary>
    public void showInviteWindow(string text, string requestKey, Action? cb, Action? er) => uiInvoke("showInvite", Json.obj(("text", trimText(text)), ("args", requestKey)), answer =>
    {
        logger.info("invitation success: " + answer.toText());
        cb?.Invoke();
    }, error =>
    {
        logger.info("invitation failed: " + error);
        er?.Invoke();
    });
}
