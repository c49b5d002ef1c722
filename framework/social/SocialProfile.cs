/*
 * Holds one person's names, sex and photo, and merges what the network, the game's server and the
 * player say about them. Profiles are shared through get, which keeps them by platform and id.
 * loadXml takes the server's values until isProcessedByUserLoader is set. For the player's edits,
 * storeDefaultState first copies the present values; dumpJSON then writes what differs from that
 * copy, loadJSON lays saved edits over the profile, and restoreDefaultState brings chosen fields
 * back. Reading photoUrl also changes state, since it stores the address that it works out.
 */
using engine.core.managers.random;

namespace engine.core.social;

/// <summary>
/// A person as a social network knows them, one object for everybody who speaks of that person. What the player edits
/// lies over the network's own values, which can be restored.
/// </summary>
public class SocialProfile
{
    /// <summary>
    /// Means that nobody has said; dumpJSON leaves it out, and getFakePhotoUrl then draws from the
    /// default portraits, as it does for SEX_NONE.
    /// </summary>
    public const int SEX_UNDEFINED = -1;
    public const int SEX_NONE = 0;
    public const int SEX_FEMALE = 1;
    public const int SEX_MALE = 2;
    public const string DEFAULT_AVATAR_PHOTO_NAME = "nouser.png";
    public const string DEFAULT_AVATAR_PHOTO_URL = "kelvarn/users/" + DEFAULT_AVATAR_PHOTO_NAME;

    private sealed class Known
    {
        public readonly Dictionary<string, SocialProfile> profileCache = [];
    }

    private string? _photoUrl;
    private string _firstName = "";
    private string _lastName = "";
    /// <summary>
    /// Set when a portrait of the game is drawn. From then on getDefaultPhotoUrl returns the stored
    /// address instead of drawing again.
    /// </summary>
    private bool _isFakePhoto;
    /// <summary>
    /// The values beneath the player's edits; null until storeDefaultState is called.
    /// </summary>
    private SocialProfile? _defaultState;

    /// <summary>
    /// Doesn't enter the object in the cache. Use get for a profile that others should share;
    /// storeDefaultState relies on this for its private copy.
    /// </summary>
    public SocialProfile(string socialUID, SocialPlatform? platform = null)
    {
        if (string.IsNullOrEmpty(socialUID))
            throw new ArgumentException("networkPrefix could not be null");
        this.socialUID = socialUID;
        this.platform = platform ?? GameContext.apiManager.socialPlatform;
    }

    public string socialUID { get; }
    public SocialPlatform platform { get; }
    public int sex { get; set; } = SEX_UNDEFINED;
    public bool appInstalled { get; set; }
    public Date? birthdate { get; set; }
    public string? profileUrl { get; set; }
    public string? userMail { get; set; }
    public bool inInvitedWithCurrentSession { get; set; }

    /// <summary>The network itself described this person: what the game's server says no longer counts.</summary>
    public bool isProcessedByUserLoader { get; set; }

    private static Dictionary<string, SocialProfile> profileCache => GameRoot.single<Known>().profileCache;

    public static SocialProfile get(string socialUID, SocialPlatform? platform = null)
    {
        string key = keyOf(socialUID, platform);
        return profileCache.TryGetValue(key, out var known) ? known : profileCache[key] = new(socialUID, platform);
    }

    /// <summary>
    /// Only looks; unlike get it creates no profile. One that exists but wasn't described by the
    /// network counts as absent.
    /// </summary>
    public static bool existsWithSocialProfile(string socialUID, SocialPlatform? platform = null) =>
        profileCache.TryGetValue(keyOf(socialUID, platform), out var known) && known.isProcessedByUserLoader;

    /// <summary>
    /// A missing platform becomes the current one before the key is made, so get("7") and get("7",
    /// VK) meet in "VK:7" while VK is the current network.
    /// </summary>
    private static string keyOf(string socialUID, SocialPlatform? platform)
    {
        platform ??= GameContext.apiManager.socialPlatform;
        return string.IsNullOrEmpty(socialUID) ? throw new ArgumentException("socialUID cant be empty") : $"{platform}:{socialUID}";
    }

    // ---- names ----

    public string firstName
    {
        get => LanguageHelper.getCorrectEditTextForDisplay(_firstName)!;
        // Empty text is ignored, so a first name once known can't be wiped by a source that lacks
        // it. A last name, by contrast, may become empty.
        set => _firstName = string.IsNullOrEmpty(value) ? _firstName : value;
    }

    /// <summary>As it came, without the order in which some scripts are shown.</summary>
    public string originalFirstName => _firstName;

    public string lastName
    {
        get => LanguageHelper.getCorrectEditTextForDisplay(_lastName)!;
        set => _lastName = value;
    }

    public string fullName
    {
        get => getFullAvatarName;
        // "Ann Lee" gives both names; "Ann" alone sets the first and empties the last.
        set
        {
            string[] pieces = value.Split(' ');
            firstName = pieces[0];
            lastName = pieces.Length > 1 ? pieces[1] : "";
        }
    }

    public string getFullAvatarName => nameOf(firstName, lastName);
    public string originalFullName => nameOf(_firstName, _lastName);
    public bool isEmpty => firstName == "" && string.IsNullOrEmpty(profileUrl);

    /// <summary>
    /// Networks' ids may stand where a name should be, so a first name equal to socialUID counts as
    /// none. A last name alone isn't enough either: both cases show the text "your_friend".
    /// </summary>
    private string nameOf(string first, string last) => first != "" && first != socialUID ? $"{first} {last}".Trim() : GameContext.text["your_friend"];

    // ---- the photo ----

    public string photoUrl
    {
        // The order matters: proxies are replaced first, then an unusable address gives way to a
        // default, and the protocol is adapted last so that the default gets it too. Each step
        // writes to _photoUrl, so the next read starts from the result.
        get
        {
            foreach (string proxy in StaticConfig.LOADER_PARAMS.staticProxyServers)
            {
                // An entry reads "from>to". One without ">" is skipped, and so is one with nothing
                // before it, because Replace throws on an empty search text.
                string[] change = proxy.Split('>');
                if (change.Length > 1 && change[0] != "")
                    _photoUrl = _photoUrl?.Replace(change[0], change[1]);
            }
            if (isUnusable(_photoUrl) || GameContext.apiManager?.platform?.gamePlatform == GamePlatform._MXWG_)
                _photoUrl = getDefaultPhotoUrl();
            // "http:" doesn't occur within "https:", so addresses that are secure already stay as
            // they are.
            if (StaticConfig.LOADER_PARAMS.httpProtocol == "https:")
                _photoUrl = _photoUrl!.Replace("http:", "https:");
            else if (GameContext.apiManager is { platform: not null, isJapanWebGLNetwork: true }) // these portals don't mix the two
                _photoUrl = _photoUrl!.Replace("https:", "http:");
            return _photoUrl!;
        }
        // Where no social wrapper exists the address is taken unchecked; the platform's access is
        // asked only if there is one.
        set => _photoUrl = string.IsNullOrEmpty(value) || GameContext.apiManager.social is { } social && !social.hasAccessToSocialImage(platform) ? noPhoto : value;
    }

    /// <summary>
    /// Once a portrait was drawn and stored by photoUrl, it is returned again. Otherwise platforms
    /// that ask for the default at every read would show a new face each time.
    /// </summary>
    public string getDefaultPhotoUrl()
    {
        string? candidate = _isFakePhoto ? _photoUrl : getFakePhotoUrl();
        return string.IsNullOrEmpty(candidate) ? noPhoto : candidate;
    }

    /// <summary>One of the game's own portraits; the person keeps the first one drawn.</summary>
    public string? getFakePhotoUrl()
    {
        var settings = avatarSettings;
        if (!settings.getBool("enabled") || !SocialNetworksHelper.isAvailableOnNetworks(settings.getText("available_on_networks")))
            return null;
        var list = settings[sex switch { SEX_FEMALE => "female_avatars", SEX_MALE => "male_avatars", _ => "default_avatars" }];
        // Leaving before the flag is set lets a later call still draw, for instance after the sex
        // became known and another list applies.
        if (list.count == 0)
            return null;
        _isFakePhoto = true;
        return ResourcePaths.getItemBundleSpecificUrl(list[RandomManager.instance.getUnsafeRandom(0, list.count)].asText());
    }

    public bool isEnabledPlayerAvatar => avatarSettings.getBool("enabled");
    public bool isAvailablePlayerAvatarOnNetwork => avatarSettings.exists && SocialNetworksHelper.isAvailableOnNetworks(avatarSettings.getText("available_on_networks"));

    private static Json avatarSettings => GameContext.dynamicConfig.gameSettings["player_avatar_settings"];
    private static string noPhoto => GameContext.apiManager.platform.getFileStaticUrl(DEFAULT_AVATAR_PHOTO_URL);

    /// <summary>
    /// Finds the networks' placeholder pictures by pieces of their addresses. The gif test is
    /// case-sensitive and looks at the ending only, so a gif address with a query after it passes.
    /// </summary>
    private static bool isUnusable(string? photo) =>
        string.IsNullOrEmpty(photo) || photo.Contains("camera_50") || photo.Contains("deactivated_50") || photo.Contains(DEFAULT_AVATAR_PHOTO_NAME)
        || photo.Length > 3 && photo.EndsWith("gif", StringComparison.Ordinal);

    // ---- what the game's server says ----

    public void loadXml(XmlElement element) => loadXml(element.attributes);

    /// <summary>
    /// Later sources win: first_name and last_name are read first, then the pair in "names" for the
    /// user's language replaces them if it has exactly two entries. A missing attribute keeps the
    /// old name. The sex is taken on Japanese networks only, and only above 0, so that "undefined"
    /// or "none" doesn't overwrite a known one.
    /// </summary>
    public void loadXml(XmlAttributeCollection attributes)
    {
        if (isProcessedByUserLoader)
            return;
        firstName = text("first_name") ?? "";
        lastName = text("last_name") ?? _lastName;
        if (text("names") is { } names && Json.parse(names)[Languages.column(GameContext.text.getUserLocale())] is { count: 2 } ours)
            (firstName, lastName) = (ours[0].asText(), ours[1].asText());
        if (GameContext.apiManager is { platform: not null, isJapanNetwork: true } && int.TryParse(text("sex")?.Trim(), out int given) && given > 0)
            sex = given;
        if (text("user_photo_url") is { Length: > 0 } photo)
            readPhoto(photo);

        string? text(string name) => attributes.find(name)?.value;
    }

    private void readPhoto(string encoded)
    {
        try
        {
            string decoded = Encoding.UTF8.GetString(Convert.FromBase64String(encoded));
            // Whatever precedes "http" is cut off. Without "http" the index is -1, the slice
            // throws ArgumentOutOfRangeException, and the photo stays as it was, just as with
            // broken Base64.
            photoUrl = decoded[decoded.IndexOf("http", StringComparison.Ordinal)..];
        }
        catch (Exception error) when (error is FormatException or ArgumentOutOfRangeException)
        {
            Log.w("Unable to load photo for user: " + error.Message, LogTag._);
        }
    }

    // ---- what the player edits ----

    /// <summary>The name that the player has without one of his own.</summary>
    public string defaultFullName => _defaultState?.fullName ?? fullName;

    /// <summary>
    /// Call it before edits are loaded: it copies whatever is present and replaces an earlier copy.
    /// The names are taken raw, without the reordering for display, so that restoring them doesn't
    /// reorder twice.
    /// </summary>
    public void storeDefaultState()
    {
        var state = new SocialProfile("_internal", platform) { sex = sex, firstName = _firstName, lastName = _lastName };
        state.photoUrl = photoUrl;
        _defaultState = state;
    }

    /// <summary>
    /// With "Ann Lee" stored and the last name changed to "Ray", only lastName is written. If no
    /// defaults were stored, both names count as edited. The photo isn't part of it.
    /// </summary>
    public Json dumpJSON()
    {
        var edited = Json.obj();
        if (_firstName != _defaultState?._firstName)
            edited.set("firstName", _firstName);
        if (_lastName != _defaultState?._lastName)
            edited.set("lastName", _lastName);
        if (sex != SEX_UNDEFINED && sex != _defaultState?.sex)
            edited.set("sex", sex);
        return edited;
    }

    /// <summary>
    /// The counterpart of dumpJSON: a field that was left out there keeps its present value here.
    /// </summary>
    public void loadJSON(Json data)
    {
        firstName = data.getText("firstName");
        lastName = data.getTextOrNull("lastName") ?? _lastName;
        sex = data.has("sex") ? data.getInt("sex") : sex;
    }

    /// <summary>
    /// Takes the names of the fields to bring back. An unknown one is logged and the others are
    /// still restored; without stored defaults nothing changes.
    /// </summary>
    public void restoreDefaultState(params ReadOnlySpan<string> fields)
    {
        if (_defaultState == null)
        {
            Log.w("trying to restore profile default state, but no defaults were stored", LogTag._);
            return;
        }
        foreach (string field in fields)
        {
            switch (field)
            {
                case "sex": sex = _defaultState.sex; break;
                case "firstName": firstName = _defaultState._firstName; break;
                case "lastName": lastName = _defaultState._lastName; break;
                case "fullName": (firstName, lastName) = (_defaultState._firstName, _defaultState._lastName); break;
                case "photoUrl": photoUrl = _defaultState.photoUrl; break;
                default: Log.w($"Restoring of field {field} is not supportrd", LogTag.SOCIAL); break;
            }
        }
    }
}
