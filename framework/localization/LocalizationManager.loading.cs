using engine.core.config;
using engine.core.localstorage;

namespace engine.core.localization;

/// <summary>How the texts come into the game, and how the player changes to another language.</summary>
public partial class LocalizationManager
{
    private const string TRANSLATION_FILE = "text.gz";
    private const string REVISION_KEY = "localization_revision";

    private LoadItem? _file;
    private string? _loadedLocale;

    public event Action? onInit;
    public event Action<string>? onFailed;

    private static LocalStorageProvider storage => GameContext.localStorageProvider;
    private static DynamicConfig config => GameContext.dynamicConfig;
    private static bool isStorageEnabled => GameContext.apiManager.platform.isEnabledStorage;
    private static bool keepsCopy => isStorageEnabled && StaticConfig.LOADER_PARAMS.saveDataConfigToLocalStore;

    /// <summary>The texts on the device are older than those of the server, or the player reads another language by now.</summary>
    public virtual bool needLoadLocalization =>
        storage.lastLocalizationRev != config.l10nRevision || (storage.lastLocalizationLocale is { } locale && locale != getUserLocale());

    public virtual void loadAndInit(Action onInit, Action<string> onFailed)
    {
        this.onInit = onInit;
        this.onFailed = onFailed;
        tell(new GameLoadingState(getLoaderLoadingResourceString(), 0, "start_load_localization"));
        if (keepsCopy && !needLoadLocalization && storage.localizationData is { } copy && textsOf(copy) is { } stored && hasRightRevision(stored))
        {
            Log.i("Localization load: taking old from divice", LogTag.L10N);
            onLocalizationLoad("", stored);
            return;
        }
        string url = ResourcePaths.getLocalizationUrl($"{getUserLocale()}/{TRANSLATION_FILE}");
        Log.i("Localization load:" + url, LogTag.L10N);
        _file = GameContext.resourceManager.load(
            url, null, ResourceType.ZIP_TEXT, LoadPriority.LOW, onLocalizationLoad, onLocalizationFailed, onLocalizationProgressHandler);
    }

    private void onLocalizationProgressHandler(IResourceProvider source) => tell(
        new GameLoadingState(getLoaderLoadingResourceString(), config.l10nSize > 0 ? Math.Min(source.bytesDownloaded * 100f / config.l10nSize, 100) : 0));

    private void onLocalizationFailed(string message) => onFailed?.Invoke(message);

    private void onLocalizationLoad(string url, object? data)
    {
        if (loadState(data) is { } trouble)
        {
            _file?.setForceExpired(); // the next try needs another one
            onFailed?.Invoke(trouble);
            return;
        }
        loadGameFonts();
        onInit?.Invoke();
    }

    /// <summary>Takes over a table of texts, as JSON or as its text. Gives what is wrong with it, or none.</summary>
    public string? loadState(object? data)
    {
        if (textsOf(data) is not { } texts)
            return "Localizazation loading->failed, no texts in loaded locales";
        if (isStorageEnabled && !hasRightRevision(texts))
            return "Localizazation loading->failed, not corrected revision on loaded locales";
        string locale = getUserLocale();
        if (keepsCopy && !(storage.lastLocalizationRev == config.l10nRevision && ReferenceEquals(storage.localizationData, texts)))
        {
            storage.keepLocalization(texts, data as string);
            storage.lastLocalizationLocale = locale;
            storage.lastLocalizationRev = config.l10nRevision;
        }
        if (_loadedLocale != null && _loadedLocale != locale)
        {
            _translationKeyValues.Clear(); // the first text of a key stays, and it would be one of the former language
            restart(); // the HUD and the windows have written theirs already
        }
        _loadedLocale = locale;
        foreach (var (key, text) in texts.members)
            addItemToText(key, text.isNull ? null : text.asText().Replace("\\n", "\n"));
        GameContext.eventManager.dispatchOnLocalizationLoaded(locale);
        return null;
    }

    private static Json? textsOf(object? data) => data switch
    {
        Json { isObject: true } node => node,
        string text when Json.tryParse(text, out var parsed) && parsed.isObject => parsed,
        _ => null,
    };

    /// <summary>A table that says no version is taken as it is.</summary>
    private static bool hasRightRevision(Json texts) =>
        texts[REVISION_KEY].isNull || (texts[REVISION_KEY].isText && texts[REVISION_KEY].asText() == config.l10nRevision);

    /// <summary>So that the first window finds them.</summary>
    private static void loadGameFonts()
    {
        foreach (string font in LanguageHelper.currentGameFonts)
            GameContext.resourceManager.load(ResourcePaths.getRootUrl(font), null, ResourceType.FONT, LoadPriority.LOW, null, null, null);
    }

    private static void tell(GameLoadingState state) => GameContext.eventManager.dispatchGameLoadingState(state);

    // ---- another language ----

    internal static readonly CommandRow[] commands =
    [
        new(Command.CHANGE_LANGUAGE, action => instance.processLocalChangeGameLocale(action))
        {
            waits = true, progressDelay = 200, changes = [], whenOver = restart,
        },
    ];

    public void changeGameLocale(string locale)
    {
        if (isLocaleAvailable(locale))
            GameContext.gameManager.gameActionProcessor.actionsQueue.enqueueAction(Command.CHANGE_LANGUAGE, new URLVariables("user_lang", locale));
        else
            GameContext.uiContext.showErrorMessage(this["locale_not_supported"].Replace("{0}", locale));
    }

    private void processLocalChangeGameLocale(GameAction action)
    {
        string locale = action.urlVars["user_lang"] ?? "";
        Log.i("Changing user locale to " + locale, LogTag.L10N);
        storage.userLocale = locale;
        storage.lastLocalizationRev = ""; // the next start fetches its texts
        storage.save();
    }

    /// <summary>Texts that are on the screen already can't be exchanged. After a refusal the language changes with the next start.</summary>
    private static void restart(GameAction action)
    {
        if (action.xml is { } answer && !answer.hasElementWithTag("error"))
            restart();
    }

    private static void restart() => GameContext.game?.restartApplication(null, null, true);

    /// <summary>The language of a platform that has only one. No choice of a language asks for it.</summary>
    public static string? getPlatformLocale(GamePlatform platform) => platform switch
    {
        GamePlatform._MB_ or GamePlatform._MBWG_ or GamePlatform._MXWG_ => "ja_JP",
        GamePlatform._CB_ => "ar_DZ",
        _ => null,
    };
}
