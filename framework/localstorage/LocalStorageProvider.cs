using engine.core.resources.bundles;

namespace engine.core.localstorage;

/// <summary>
/// What the game keeps on the device: a few named JSON documents, and the asset bundles. How they lie there is the
/// business of whoever derives from it.
/// </summary>
public abstract partial class LocalStorageProvider
{
    public const string GAME_SETTINGS = "game_settings";
    public const string LAST_ANALYTICS_ID = "last_analytics_id";
    public const string LAST_DEVICE_ID = "last_device_id";
    public const string ADV_MARKER = "adv_marker";
    public const string ENABLED_NOTIFICATIONS = "enabled_notifications";
    public const string USER_LOCALE = "usr_locale";
    public const string VISITED_SERVERS = "visited_servers";

    // These two hold volumes, whatever their names say.
    public const string SOUND_VOLUME = "sound_enabled";
    public const string MUSIC_VOLUME = "music_enabled";

    public const string ASSET_SETTINGS = "asset_settings";
    public const string BUNDLE_ASSET_FORCE_REV = "asset_bundle_force_rev";
    public const string CONFIG_REV = "config_rev";
    public const string CLIENT_CONFIG_REV = "client_conf_rev";
    public const string LOCALIZATION_REV = "localization_rev";
    public const string LOCALIZATION_LOCALE = "localization_locale";

    public const string GAME_CONFIG_SETTINGS = "game_config_settings";
    public const string CONFIG_DATA = "config_data";
    public const string LOCALIZATION_CONFIG_SETTINGS = "localization_config_settings";
    public const string LOCALIZATION_DATA = "localization_data";
    public const string CREDENTIALS_SETTINGS = "credential_settings";
    public const string CREDENTIALS_DATA = "credential_data";
    public const string GUEST_DATA = "guest_data";
    public const string USER_PROFILE_DATA = "user_profile";

    protected readonly Logger logger = Log.getLogger(LogTag.STORAGE);

    // ---- the documents ----

    public virtual bool isFirstAppOpen => analyticsID == null;

    /// <summary>Everything that was set goes to the disk together. A program that is killed in between finds the old state.</summary>
    public abstract void save();

    /// <summary>Saves, and goes on when it is on the disk: a moment later, or at once if nothing is left to write.</summary>
    /// <param name="onFailed">In its place, when the disk has taken nothing.</param>
    public virtual void saveAnd(Action then, Action onFailed)
    {
        save();
        then();
    }

    public abstract bool hasKey(string key);
    public abstract void deleteKey(string key);

    /// <summary>An empty object when there is no such document.</summary>
    public abstract Json getData(string key);

    public abstract void setData(string key, Json data);

    /// <summary>The same for who has the document's text, since to write a large one takes long.</summary>
    protected virtual void setData(string key, Json data, string text) => setData(key, data);

    /// <summary>A document that is no object, after an accident on the disk, reads as an empty one.</summary>
    public Json getLocalStore(string name) => getData(name) is { isObject: true } store ? store : Json.obj();

    public void setLocalStore(string name, Json store) => setData(name, store);

    private string? text(string store, string entry) => getLocalStore(store).getTextOrNull(entry);

    private float number(string entry, float absent) => getLocalStore(GAME_SETTINGS).getFloat(entry, absent);

    private void set(string store, string entry, Json value)
    {
        var document = getLocalStore(store);
        document.set(entry, value);
        setLocalStore(store, document);
    }

    // ---- the bundles ----

    public abstract bool isReady { get; }
    public abstract void allBundlesClear();
    public abstract void deleteBundle(string bundleName);

    /// <summary>In its present version.</summary>
    public abstract bool bundleIsLoaded(BundleAsset bundleAsset);

    public void removeBundle(BundleAsset bundle) => deleteBundle(bundle.bundleName);

    // ---- the player's settings ----

    public virtual string? analyticsID
    {
        get => text(GAME_SETTINGS, LAST_ANALYTICS_ID);
        set => set(GAME_SETTINGS, LAST_ANALYTICS_ID, value);
    }

    public virtual string? lastDeviceID
    {
        get => text(GAME_SETTINGS, LAST_DEVICE_ID) ?? analyticsID;
        set => set(GAME_SETTINGS, LAST_DEVICE_ID, value);
    }

    public virtual string? storedAdvMarker
    {
        get => text(GAME_SETTINGS, ADV_MARKER);
        set => set(GAME_SETTINGS, ADV_MARKER, value);
    }

    public virtual string? userLocale
    {
        get => text(GAME_SETTINGS, USER_LOCALE);
        set => set(GAME_SETTINGS, USER_LOCALE, value);
    }

    /// <summary>Where the player has been a guest, the latest first.</summary>
    public virtual IEnumerable<string> visitedServers
    {
        get => getLocalStore(GAME_SETTINGS)[VISITED_SERVERS].Select(address => address.asText());
        set => set(GAME_SETTINGS, VISITED_SERVERS, Json.array(value, address => address));
    }

    public virtual int enabledNotifications
    {
        get => getLocalStore(GAME_SETTINGS).getIntOrDefault(ENABLED_NOTIFICATIONS, 1);
        set => set(GAME_SETTINGS, ENABLED_NOTIFICATIONS, value);
    }

    public virtual float soundVolume
    {
        get => number(SOUND_VOLUME, GameSettings.DEFAULT_SOUND_VOLUME);
        set => set(GAME_SETTINGS, SOUND_VOLUME, value);
    }

    public virtual float musicVolume
    {
        get => number(MUSIC_VOLUME, GameSettings.DEFAULT_MUSIC_VOLUME);
        set => set(GAME_SETTINGS, MUSIC_VOLUME, value);
    }

    // ---- versions and copies of what the server gave ----

    public virtual string? lastAssetBundleForceRev
    {
        get => text(ASSET_SETTINGS, BUNDLE_ASSET_FORCE_REV);
        set => set(ASSET_SETTINGS, BUNDLE_ASSET_FORCE_REV, value);
    }

    public virtual string? lastConfigRev
    {
        get => text(ASSET_SETTINGS, CONFIG_REV);
        set => set(ASSET_SETTINGS, CONFIG_REV, value);
    }

    public virtual string? lastClientConfRev
    {
        get => text(ASSET_SETTINGS, CLIENT_CONFIG_REV);
        set => set(ASSET_SETTINGS, CLIENT_CONFIG_REV, value);
    }

    public virtual string? lastLocalizationRev
    {
        get => text(ASSET_SETTINGS, LOCALIZATION_REV);
        set => set(ASSET_SETTINGS, LOCALIZATION_REV, value);
    }

    /// <summary>The language of the stored texts; none in copies that older versions of the game left.</summary>
    public virtual string? lastLocalizationLocale
    {
        get => text(ASSET_SETTINGS, LOCALIZATION_LOCALE);
        set => set(ASSET_SETTINGS, LOCALIZATION_LOCALE, value);
    }

    public virtual Json? configData
    {
        get => copy(GAME_CONFIG_SETTINGS, CONFIG_DATA);
        set => keepConfig(value, null);
    }

    public virtual Json? localizationData
    {
        get => copy(LOCALIZATION_CONFIG_SETTINGS, LOCALIZATION_DATA);
        set => keepLocalization(value, null);
    }

    /// <summary>As <see cref="configData"/>, and quicker for who still has its text.</summary>
    public void keepConfig(Json? config, string? text) => keep(GAME_CONFIG_SETTINGS, CONFIG_DATA, config, text);

    /// <summary>As <see cref="localizationData"/>, and quicker for who still has their text.</summary>
    public void keepLocalization(Json? texts, string? text) => keep(LOCALIZATION_CONFIG_SETTINGS, LOCALIZATION_DATA, texts, text);

    private void keep(string store, string entry, Json? value, string? text)
    {
        var document = Json.obj((entry, value ?? (string?)null));
        if (text == null)
            setData(store, document);
        else
            setData(store, document, $"{{\"{entry}\":{text.TrimStart('\uFEFF')}}}");
    }

    private Json? copy(string store, string entry) => getLocalStore(store)[entry] is { exists: true } found ? found : null;

    // ---- the player ----

    public virtual Json userProfile
    {
        get => getLocalStore(USER_PROFILE_DATA);
        set => setLocalStore(USER_PROFILE_DATA, value);
    }

    /// <summary>What the player logged in with last.</summary>
    public virtual Credentials? socialPlatformCredentials
    {
        get => credentialsIn(CREDENTIALS_DATA);
        set => keepCredentials(CREDENTIALS_DATA, value);
    }

    /// <summary>What this device's guest logs in with. They stay while the player is with a network, so that the guest's farm is there when he comes back.</summary>
    public virtual Credentials? guestCredentials
    {
        get => credentialsIn(GUEST_DATA) ?? (guestOfDevice is { } kept ? Credentials.fromJSON(Json.parse(kept)) : null);
        set
        {
            keepCredentials(GUEST_DATA, value);
            guestOfDevice = value?.toJSON().toText();
        }
    }

    /// <summary>The same once more, where it outlives all documents here.</summary>
    protected virtual string? guestOfDevice { get => null; set { } }

    /// <summary>Somebody has played here as a guest.</summary>
    public bool hadGuest => getLocalStore(GAME_SETTINGS).has(LAST_DEVICE_ID);

    private Credentials? credentialsIn(string entry)
    {
        var stored = getLocalStore(CREDENTIALS_SETTINGS)[entry];
        if (!stored.exists)
        {
            logger.info("No credentials were stored in local storage");
            return null;
        }
        if (stored.isNull)
        {
            logger.info("Credentials cant be loaded");
            return null;
        }
        try
        {
            var credentials = readCredentials(stored);
            logger.info("Credentials were loaded from local storage");
            return credentials;
        }
        catch (Exception error)
        {
            logger.info($"Credentials cant be loaded ({error.Message})");
            return null;
        }
    }

    private void keepCredentials(string entry, Credentials? value)
    {
        Log.i("Saving the player's credentials", LogTag.AUTH);
        set(CREDENTIALS_SETTINGS, entry, value == null ? (string?)null : protect(value.toJSON().toText()));
        save();
    }

    /// <summary>Written in clear by older versions of the game, and protected by the next writing.</summary>
    private Credentials readCredentials(Json stored) => Credentials.fromJSON(stored.isObject ? stored : Json.parse(unprotect(stored.asText())));

    /// <summary>Encrypts with a key that belongs to this device alone.</summary>
    protected abstract string protect(string secret);

    protected abstract string unprotect(string stored);
}
