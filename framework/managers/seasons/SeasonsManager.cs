using engine.core.managers.abtestmanager;
using engine.core.ui.controls;

namespace engine.core.managers.seasons;

/// <summary>
/// Which season dresses the game: windows, pictures, models, clothes and offers ask here which of their variants to use. It
/// keeps nothing, so a new configuration counts from the next question on. Several seasons may run at once.
/// </summary>
public class SeasonsManager
{
    // The names of seasons within the names of elements and of parts of models.
    public const string WINTER_SEASON_NAME = "WinterSeason";
    public const string SPRING_SEASON_NAME = "SpringSeason";
    public const string SUMMER_SEASON_NAME = "SummerSeason";
    public const string AUTUMN_SEASON_NAME = "AutumnSeason";
    public const string VALENTINES_SEASON_NAME = "ValentinesSeason";
    public const string HALLOWEEN_SEASON_NAME = "HalloweenSeason";

    private static readonly string[] MARKERS =
        [WINTER_SEASON_NAME, SPRING_SEASON_NAME, SUMMER_SEASON_NAME, AUTUMN_SEASON_NAME, VALENTINES_SEASON_NAME, HALLOWEEN_SEASON_NAME];

    private const string WINTER = "winter_season";
    private const string SPRING = "spring_season";
    private const string VALENTINES = "valentines_season";

    private static Json settings => GameContext.dynamicConfig?.seasonsSettings ?? Json.empty;
    private static string platform => GameContext.apiManager?.gamePlatform.ToString() ?? "";

    public bool isDisabledOnNetwork => Seasons.isDisabledOn(settings, platform);
    public bool isGlobalWinter => isOn("is_winter");
    public bool isGlobalSpring => isOn("is_spring");
    public bool isGlobalSummer => isOn("is_summer");
    public bool isGlobalAutumn => isOn("is_autumn");
    public bool isValentinesSeason => isOn("is_valentines_season");
    public bool isHalloweenSeason => isOn("is_halloween_season");

    private bool isWinterDress => isGlobalWinter || isValentinesSeason;

    private bool isOn(string flag) => Seasons.isOn(settings, flag, platform);

    /// <summary>The season whose drops count, or an empty text.</summary>
    public string giveCurrentSeason() => Seasons.current(settings, platform);

    // ---- variants of an item ----

    public string? giveCorrectIconPathFromMeta(ItemMeta? meta) => meta is null ? null : ResourcePaths.getItemBundleSpecificUrl(
        choose(meta.iconNameValentinesSeason, meta.iconNameWinterSeason, meta.iconNameSpringSeason, ownIcon(meta.iconPathForNetwork, meta.iconName)));

    public string? giveCorrectIconPathFromConfig(ObjectAbTestConfig? config) => config is null ? null : ResourcePaths.getItemBundleSpecificUrl(
        choose(
            config.iconNameValentinesSeason, config.iconNameWinterSeason, config.iconNameSpringSeason,
            ownIcon(config.iconPathForNetwork, config.iconName)));

    // The pictures that a character has in this season, one for each place where it appears.
    public virtual string? giveCorrectCharactersBigIconPath(ItemMeta? meta) => picture(
        meta?.iconBigNameValentinesSeason, meta?.iconBigNameWinter, meta?.iconBigNameSpring, meta?.iconBigName);

    public virtual string? giveCorrectCharactersTaskIconPath(ItemMeta? meta) => picture(
        meta?.iconTaskWindowNameValentinesSeason, meta?.iconTaskWindowNameWinter, meta?.iconTaskWindowNameSpring, meta?.iconTaskWindowName);

    public virtual string? giveCorrectCharactersTutorIconPath(ItemMeta? meta) => picture(
        meta?.iconTutorNameValentinesSeason, meta?.iconTutorNameWinter, meta?.iconTutorNameSpring, meta?.iconTutorName);

    public virtual string? giveCorrectCharactersFullIconPath(ItemMeta? meta) => picture(
        meta?.iconFullCharacterValentinesSeason, meta?.iconFullCharacterWinter, meta?.iconFullCharacterSpring, meta?.iconFullCharacter);

    public virtual string? giveCorrectCharactersTaskpanelIconPath(ItemMeta? meta) => picture(
        meta?.iconTaskpanelNameValentinesSeason, meta?.iconTaskpanelNameWinter, meta?.iconTaskpanelNameSpring, meta?.iconTaskpanelName);

    /// <summary>The parts of the clothes that an avatar wears.</summary>
    public List<string>? giveCorrectCharactersSkin(ItemMeta? meta) =>
        meta is null ? null : [.. (choose(meta.skinFValentinesSeason, meta.skinFWinter, meta.skinFSpring, meta.skinF) ?? "").Split(',')];

    /// <summary>Models alone dress for spring before they dress for winter.</summary>
    public string? giveCorrectModelName(ItemMeta? meta) => meta is null
        ? null
        : isValentinesSeason && !string.IsNullOrEmpty(meta.modelNameValentinesSeason) ? meta.modelNameValentinesSeason
        : isGlobalSpring && !string.IsNullOrEmpty(meta.modelNameSpringSeason) ? meta.modelNameSpringSeason
        : isGlobalWinter && !string.IsNullOrEmpty(meta.modelNameWinterSeason) ? meta.modelNameWinterSeason
        : meta.modelName;

    public string? giveCorrectOfferMainReward(ItemMeta? meta) => meta is null ? null : GameContext.gameManager.abtestManager.mainOfferReward(meta);

    public string? giveCorrectOfferMainRewardFromMeta(ItemMeta? meta) => choose(
        meta?.mainOfferRewardValentines, meta?.mainOfferRewardWinter, meta?.mainOfferRewardSpring, meta?.mainOfferReward);

    public string? giveCorrectOfferMainRewardFromConfig(ObjectAbTestConfig? config) => choose(
        config?.mainOfferRewardValentines, config?.mainOfferRewardWinter, config?.mainOfferRewardSpring, config?.mainOfferReward);

    /// <summary>The first that there is for a season which runs.</summary>
    private string? choose(string? valentines, string? winter, string? spring, string? plain) =>
        !string.IsNullOrEmpty(valentines) && isValentinesSeason ? valentines
        : !string.IsNullOrEmpty(winter) && isGlobalWinter ? winter
        : !string.IsNullOrEmpty(spring) && isGlobalSpring ? spring
        : plain;

    private string? picture(string? valentines, string? winter, string? spring, string? plain) =>
        ResourcePaths.getItemBundleSpecificUrl(choose(valentines, winter, spring, plain));

    private static string? ownIcon(Json iconPathForNetwork, string? iconName) =>
        iconPathForNetwork.exists && IconHelper.iconPathByNetwork(iconPathForNetwork) is { Length: > 0 } path ? path : iconName;

    // ---- elements and parts of models ----

    /// <summary>Before the game has begun nobody knows the season, and none is shown.</summary>
    public static bool isShown(string name) =>
        GameContext.gameManager?.seasonsManager is { } seasons ? seasons.checkSeasonGUI(name) : !name.Contains("Season") || !Array.Exists(MARKERS, name.Contains);

    /// <summary>Whether an element of the interface is for now: false when its name speaks of a season that isn't running.</summary>
    public virtual bool checkSeasonGUI(string name)
    {
        if (!name.Contains("Season"))
            return true;
        foreach (var (marker, isRunning) in seasonsByMarker())
        {
            if (!isRunning && name.Contains(marker))
                return false;
        }
        return isHalloweenSeason || !name.Contains(HALLOWEEN_SEASON_NAME);
    }

    /// <summary>Shows the parts of a model that are for this season, and hides those for others.</summary>
    public void deactivateSeasonsObjects(IZephObject view)
    {
        var seasons = seasonsByMarker();
        foreach (var part in view.children)
        {
            bool isSeasonal = false, isForNow = false;
            foreach (var (marker, isRunning) in seasons)
            {
                if (!part.name.Contains(marker))
                    continue;
                isSeasonal = true;
                isForNow |= isRunning;
            }
            if (isSeasonal)
                part.active = isForNow;
        }
    }

    private (string marker, bool isRunning)[] seasonsByMarker() =>
    [
        (VALENTINES_SEASON_NAME, isValentinesSeason), (WINTER_SEASON_NAME, isGlobalWinter), (SPRING_SEASON_NAME, isGlobalSpring),
        (SUMMER_SEASON_NAME, isGlobalSummer), (AUTUMN_SEASON_NAME, isGlobalAutumn),
    ];

    // ---- what has a variant for winter only ----

    public string giveCorrectSpreadObjectsPool(Json spread) => inWinter(spread, "objects_pool", "objects_pool_winter_season");

    public string giveCorrectSeasonPassWindowBackground(Json seasonPassSettings) => inWinter(seasonPassSettings, "background_image_url", "background_image_url_winter_season");

    private string inWinter(Json source, string key, string winterKey) => source.getText(isGlobalWinter && source.has(winterKey) ? winterKey : key);

    // ---- the button for a film that pays ----

    public string? giveCorrectVideoIconPath()
    {
        if (GameContext.gameManager?.rewardedVideoManager?.buttonIcons is not { exists: true } icons)
            return null;
        string path = icons.getText(isGlobalWinter ? WINTER : isValentinesSeason ? VALENTINES : isGlobalSpring ? SPRING : "default_icon");
        return path.Length == 0 ? null : ResourcePaths.getGuiUrl(path);
    }

    public void loadVideoIcon(ImageItem? image, float width, float height, IZephObject? anchor)
    {
        if (anchor != null && giveCorrectVideoIconPath() is { } url)
            ImageItem.CreateIfNeedAndOldDestroy(image, url, width, height, anchor);
    }

    // ---- the windows of offers ----

    public bool canUseStandartWindow => GameContext.apiManager.gamePlatform == GamePlatform._CB_;

    public string giveOfferActionCustomImageWindow() => dressed("windows/OfferActionCustomImageWindow");
    public string giveOfferActionLionWindow() => dressed("OfferActionLionWindow");
    public string giveOfferActionWindowBase() => dressed("windows/OfferActionWindowBase");
    public string giveOfferWithDecorActionWindow() => "windows/OfferWithDecorActionWindow.json";

    private string dressed(string window) => !canUseStandartWindow && isWinterDress ? window + "Winter.json" : window + ".json";
}
