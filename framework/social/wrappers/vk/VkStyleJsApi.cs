namespace engine.core.social.wrappers.vk;

/// <summary>A portal's library in the page that is asked as VK's is.</summary>
/// <typeparam name="T">The portal's own bridge.</typeparam>
/// <typeparam name="TPermissions">What players can allow there.</typeparam>
public abstract class VkStyleJsApi<T, TPermissions> : PageBridge<T> where T : VkStyleJsApi<T, TPermissions>, new() where TPermissions : struct, Enum
{
    /// <summary>As the page's functions call the portal: "vk".</summary>
    protected abstract string portal { get; }
    protected override string? startFunction => $"api_{portal}_init";

    /// <summary>What the player allows.</summary>
    public TPermissions userSettings { get; set; }

    public event Action<TPermissions>? onSettingsChanged;
    public event Action? onWindowFocus;
    public event Action? onApplicationAdded;

    /// <summary>Everything that the portal's windows tell, by its name.</summary>
    public event Action<string, Json>? onVkCallback;

    /// <param name="noQueue">The page may let others wait.</param>
    public void invokeApi(string method, Json parameters, Action<Json> callback, Action<string>? errback = null, bool noQueue = false)
    {
        string function = noQueue ? $"{portal}_api_call" : $"enqueue_{portal}_api_call";
        logger.info($"invoking helperName {function}({parameters.toText()})");
        page.call(function, Json.array(method, parameters), callback, errback ?? logFailure);
    }

    private void logFailure(string error) => logger.error($"{portal.ToUpperInvariant()} Api request failed: {error}");

    /// <summary>There is always an answer: the login waits for the player's own.</summary>
    public void getProfiles(List<string> uids, IReadOnlyList<string> fields, Action<List<Json>> callback) => invokeApi(
        "users.get", Json.obj(("user_ids", string.Join(',', uids)), ("fields", string.Join(',', fields))), answer => callback([.. answer]), error =>
        {
            logFailure(error);
            callback([]);
        });

    // ---- what the portal tells by itself ----

    protected override void addListeners()
    {
        logger.info($"initializing external {portal} api");
        logger.info($"adding listeners for {portal} events");
        page.addCallback("onWindowFocus", _ => onWindowFocus?.Invoke());
        page.addCallback("onApplicationAdded", _ => onApplicationAdded?.Invoke());
        page.addCallback("onBalanceChanged", _ => dispatchBalanceChanged());
        page.addCallback("onSettingsChanged", settings =>
        {
            userSettings = (TPermissions)Enum.ToObject(typeof(TPermissions), settings.asInt());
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
        foreach (string name in new[] { "onWallPostSave", "onWallPostCancel", "onRequestSuccess", "onRequestCancel", "onRequestFail" })
            page.addCallback(name, value => onVkCallback?.Invoke(name, value));
    }
}
