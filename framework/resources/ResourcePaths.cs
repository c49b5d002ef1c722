namespace engine.core.resources;

/// <summary>The address of every file that the game loads.</summary>
public static class ResourcePaths
{
    private const string PRODUCT = StaticConfig.GAME_NAME;

    // Below the server of static files. The game's own assets lie in ROOT.
    private const string BUNDLES = "mobilestamvik/";
    private const string ROOT = BUNDLES + PRODUCT;
    private const string GUI_ROOT = "/gui/";
    private const string ITEMS_ROOT = "/items/";
    private const string OTHER_ROOT = "/other/";
    private const string GFX_ROOT = "/gfx/";
    private const string MODELS3D_ROOT = GFX_ROOT + "3d_models/";
    private const string MODELS2D_ROOT = GFX_ROOT + "2d_models/";
    private const string UI_ROOT = GFX_ROOT + "ui/";
    private const string AVATAR_ANIMATION_FOLDER = MODELS3D_ROOT + "avatar/animations/";
    private const string AVATAR_TOOL_FOLDER = MODELS3D_ROOT + "avatar/tools/";
    private const string SOUND_ROOT = PRODUCT + "/sounds/";
    private const string USERS_ROOT = PRODUCT + "/users/";

    // Below the configuration server.
    private const string BUNDLES_CONFIG_ROOT = "assets/mobilestamvik/";
    private const string CONFIG_ROOT = "assets/" + PRODUCT + "/config/";
    private const string LOCALIZATION_ROOT = "assets/" + PRODUCT + "/localization/";

    // Below the items.
    private const string EVENTS = "events/";
    private const string DAILY = "daily/";

    public static string getFileStaticUrl(string relativePath) => GameContext.apiManager.platform.getFileStaticUrl(relativePath);
    public static string getConfigServerUrl(string relativePath) => GameContext.apiManager.platform.getFileConfigUrl(relativePath);

    public static string getBundlesConfigUrl(string relativePath) => getConfigServerUrl(BUNDLES_CONFIG_ROOT + relativePath);
    public static string getConfigUrl(string relativePath) => getConfigServerUrl(CONFIG_ROOT + relativePath);

    /// <summary>An address that the configuration gives: anywhere, or beside itself.</summary>
    public static string getNamedUrl(string address) => address.Contains("//", StringComparison.Ordinal) ? address : getConfigUrl(address);

    public static string getLocalizationUrl(string relativePath) => getConfigServerUrl(LOCALIZATION_ROOT + relativePath);

    public static string getBundlesUrl(string relativePath) => getFileStaticUrl(BUNDLES + relativePath);
    public static string getSoundUrl(string relativePath) => getFileStaticUrl(SOUND_ROOT + relativePath);
    public static string getUsersUrl(string relativePath) => getFileStaticUrl(USERS_ROOT + relativePath);

    /// <summary>Below the place where all assets of the game lie; the path starts with a slash.</summary>
    public static string getRootUrl(string relativePath) => getFileStaticUrl(ROOT + relativePath);

    public static string getGuiUrl(string relativePath) => getRootUrl(GUI_ROOT + relativePath);
    public static string getOtherUrl(string relativePath) => getRootUrl(OTHER_ROOT + relativePath);
    public static string get3dModelUrl(string relativePath) => getRootUrl(MODELS3D_ROOT + relativePath);
    public static string get2dModelUrl(string relativePath) => getRootUrl(MODELS2D_ROOT + relativePath);
    public static string getUiModelUrl(string relativePath) => getRootUrl(UI_ROOT + relativePath);
    public static string getAvatarToolUrl(string relativePath) => getRootUrl(AVATAR_TOOL_FOLDER + relativePath);
    public static string getAvatarAnimationUrl(string relativePath) => getRootUrl(AVATAR_ANIMATION_FOLDER + relativePath);

    // ---- pictures of items ----

    /// <summary>An item's picture. One that lies deeper than a folder is kept in that folder, under the joined names.</summary>
    public static string? getItemBundleSpecificUrl(string? relativePath)
    {
        if (relativePath is null)
            return null;
        int name = relativePath.IndexOf('/') + 1;
        string path = relativePath.IndexOf('/', name) < 0 ? relativePath : relativePath[..name] + relativePath[name..].Replace('/', '-');
        return getRootUrl(ITEMS_ROOT + path);
    }

    public static string? getTaskIllustrationUrl(string itemRelativeUrl) => getItemBundleSpecificUrl(EVENTS + itemRelativeUrl);
    public static string? getDailyItemUrl(string itemRelativeUrl) => getItemBundleSpecificUrl(DAILY + itemRelativeUrl);

    /// <param name="debugKey">Names who asked, for the log line about a missing path.</param>
    public static string getItemUrl(string? relativePath, string debugKey)
    {
        if (relativePath is null)
            Log.e("RelativePath is null for logic:" + debugKey, LogTag._);
        return getRootUrl(ITEMS_ROOT + relativePath);
    }

    public static string? getUrlByResourceName(string resourceName) => getItemBundleSpecificUrl(ObjectManager.getMetaByName(resourceName)?.iconName);
    public static string? getUrlById(int itemId) => getItemBundleSpecificUrl(ObjectManager.getMetaById(itemId).iconName);

    /// <summary>The large picture where the item has one.</summary>
    public static string? getBigImageUrlByResourceNameIfHash(string resourceName)
    {
        var item = ObjectManager.getMetaByName(resourceName);
        return getItemBundleSpecificUrl(string.IsNullOrEmpty(item?.bigIconName) ? item?.iconName : item.bigIconName);
    }
}
